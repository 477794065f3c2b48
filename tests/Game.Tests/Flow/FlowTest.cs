using Marrowby.ContentBuilder;
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>The whole game without a window, from its title on, on simulated time and with its real server.</summary>
public abstract class FlowTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("marrowby").FullName;
    private readonly List<string> complaints = [];
    private GameServer town = null!;

    protected FlowTest()
    {
        Host = new HeadlessHost(new HostOptions { Draws = false });
        Player = new Driver(Host);
        DataPath.Use(folder);
        Deployment.Current = new Deployment();
        AppConfig.ResetEnvironment();
        Log.Written += Listen;
    }

    protected HeadlessHost Host { get; }

    protected Driver Player { get; }

    protected GameServer Town => town;

    protected FirstHousehold FirstHousehold { get; init; } = FirstHousehold.Sample;

    public virtual void Dispose()
    {
        Log.Written -= Listen;
        Host.Dispose();
        Task.Run(async () => await (town?.DisposeAsync() ?? default)).GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.Empty(complaints);
    }

    /// <summary>Opens the game as the program does.</summary>
    protected void Open()
    {
        // There is nothing to download, but the list must say so.
        ContentBuild.WriteManifest([], BuiltContent.Folder);
        GameStart.Run(UiTest.ShippedFolder, Task.Run(async () =>
    {
        town = await GameServer.StartAsync(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "server"),
            ContentFolder = BuiltContent.Folder,
            Time = Host.Time,
            FirstHousehold = FirstHousehold,
        });
        Deployment.Current.UseLocalServer(town.Address, town.SharedSecret);
        }));
    }

    /// <summary>From the title into the town.</summary>
    protected void Enter()
    {
        Open();
        Player.Tap("startButton");
        Player.WaitUntil(() => IngameController.Instance?.Loaded == true, "The town", 60);
    }

    private void Listen(LogEntry entry)
    {
        if (entry.Kind is LogKind.Error or LogKind.Exception)
        {
            complaints.Add(entry.Text + "\n" + entry.Trace);
        }
    }
}
