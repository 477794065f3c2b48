using System.IO.Pipes;
using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// Links that open the program. When it runs already, the second start hands its link to the first one and ends.
/// </summary>
public static class AppLinks
{
    private const int LongestLink = 4096;

    /// <summary>The link the program was last opened with; null if there was none.</summary>
    public static string? Last { get; private set; }

    /// <summary>A link came while the program runs; on the main thread.</summary>
    public static event Action<string>? Opened;

    /// <summary>
    /// Takes the program's arguments. True: another start of the program runs and has got the link, so this one can end.
    /// </summary>
    public static bool HandOver(string program, string scheme, IReadOnlyList<string> arguments)
    {
        var link = arguments.FirstOrDefault(a => a.StartsWith(scheme + "://", StringComparison.OrdinalIgnoreCase));
        if (link is null)
        {
            return false;
        }

        try
        {
            using var pipe = new NamedPipeClientStream(".", PipeName(program), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(200);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException)
        {
            Last = link;
            return false;
        }
    }

    /// <summary>Listens for links of later starts until it is disposed of.</summary>
    public static IDisposable Listen(string program)
    {
        var stop = new CancellationTokenSource();
        _ = Task.Run(() => Receive(PipeName(program), stop.Token));
        return new Ending(stop);
    }

    private static async Task Receive(string name, CancellationToken stop)
    {
        var buffer = new byte[LongestLink];
        while (!stop.IsCancellationRequested)
        {
            try
            {
                await using var pipe = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
                await pipe.WaitForConnectionAsync(stop);
                var length = await pipe.ReadAtLeastAsync(buffer, buffer.Length, false, stop);
                var link = Encoding.UTF8.GetString(buffer, 0, length);
                Host.Current?.Raise();
                MainThread.Post(() =>
                {
                    Last = link;
                    Opened?.Invoke(link);
                });
            }
            catch (OperationCanceledException) { return; }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // Another start listens already.
                Log.Info($"Links can't be received: {e.Message}");
                return;
            }
        }
    }

    private static string PipeName(string program) => program.ToLowerInvariant() + "-links";

    private sealed class Ending(CancellationTokenSource stop) : IDisposable
    {
        public void Dispose() => stop.Cancel();
    }
}
