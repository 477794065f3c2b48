/*
 * Sets up the client before a test and takes it down afterwards, as xUnit creates a new instance
 * for each test. Much of the client's state is static, so the constructor replaces or resets it in
 * a fixed order and Close undoes it. Tests start calls and then use RunUntil, Result or Failure,
 * which move the host on until the promise settles. Errors, Timeouts and Exceptions gather what
 * the client reports meanwhile.
 */
namespace Marrowby.Tests;

/// <summary>A game without window on simulated time, in folders of its own, whose server is a <see cref="TrialServer"/>.</summary>
public abstract class NetTest : IDisposable
{
    public const string Secret = "0123456789abcdef";

    private readonly string folder = Directory.CreateTempSubdirectory("marrowby").FullName;

    protected NetTest()
    {
        Unfinished.End();
        Host = new HeadlessHost(new HostOptions { Draws = false });
        // Registered once the host exists, because Close disposes of it, but before the remaining
        // steps. If one of those throws, Dispose is not called, and the End at the start of the
        // next constructor cleans up. Close therefore allows for a Server that is still null.
        Unfinished.Begin(Close);
        GameTime.BaseTime = DeviceClock.UtcNow.ToOffset(TimeSpan.FromHours(9)); // The last test may have left its own.
        DataPath.Use(folder);
        Server = new TrialServer(_ => new TrialAnswer(200, "{}"));
        Deployment.Current = new Deployment();

        // A file that an earlier test was still writing when it ended would hold up all others.
        IODispatcher.Reset();
        // The address is known only once the server runs. The environment is reset after that,
        // before anything sends a request.
        Deployment.Current.UseLocalServer(Server.Address, Secret);
        AppConfig.ResetEnvironment();
        NetworkManager.Initialize();
        ServerApi.Initialize(Errors.Add, Timeouts.Add);
        ServerApi.SetAccessToken(new ApiSession("first", "2030-01-01T00:00:00+00:00"));
        Log.Written += Listen;
    }

    protected HeadlessHost Host { get; }

    protected TrialServer Server { get; }

    /// <summary>What the player would have been told.</summary>
    protected List<HTTPErrorResponse> Errors { get; } = [];

    protected List<HTTPErrorResponse> Timeouts { get; } = [];

    protected List<Exception> Exceptions { get; } = [];

    public virtual void Dispose()
    {
        Unfinished.End();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Log.Written is static and would keep this instance listening, so it is released first. The
    /// folder goes last, after the steps that may still touch its files.
    /// </summary>
    private void Close()
    {
        Log.Written -= Listen;
        ServerApi.Clear();
        HTTPConnectionPool.ClearConnections();
        Server?.Dispose();
        Host.Dispose();
        LocalDataBase.DataService.ClearDBFile();
        SceneContext.Reset();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The limit counts simulated seconds. Logged exceptions are added to the message, since they
    /// often tell why the condition was not met.
    /// </summary>
    protected void RunUntil(Func<bool> condition, double seconds = 30) =>
        Assert.True(Host.RunUntil(condition, seconds), "It never happened. " + string.Join("\n", Exceptions));

    /// <summary>
    /// Waits until the promise settles either way, then reads the value through Done, which has to
    /// call back at once on a settled promise. A rejection fails the test with the status and
    /// address of the answer.
    /// </summary>
    protected T Result<T>(Promise<T> promise)
    {
        RunUntil(() => promise.IsNotPending);
        T? result = default;
        promise.Done(value => result = value).Fail(static e => Assert.Fail(
            e is HTTPException { response: var answer } ? $"{answer.StatusCode} {answer.Request.Url} {answer.Exception}" : e.ToString()));
        return result!;
    }

    /// <summary>
    /// Waits for a rejection only, so a promise that is fulfilled instead runs into the time limit.
    /// </summary>
    protected Exception Failure<T>(Promise<T> promise)
    {
        RunUntil(() => promise.IsRejected);
        Exception? failure = null;
        promise.Fail(e => failure = e);
        return failure!;
    }

    private void Listen(LogEntry entry)
    {
        if (entry.Exception is not null)
        {
            Exceptions.Add(entry.Exception);
        }
    }
}
