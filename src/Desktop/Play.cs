using System.Runtime.InteropServices;
using Marrowby.Engine;
using Marrowby.Server;
using Quorrel;

namespace Marrowby.Desktop;

/// <summary>The game in its window, with the server that it plays on beside it.</summary>
internal static class Play
{
    private const string Program = "marrowby-folk";

    public static int Run(Options options, string[] args)
    {
        if (AppLinks.HandOver(Program, URLScheme.Scheme, args)) return 0;
        ServerOptions town;
        try
        {
            var root = options.Value("data");
            DataPath.Use(root);
            town = CommandLine.Parse(args) with { ContentFolder = options.ContentFolder, DataFolder = root is null ? CommandLine.DataFolder : Path.Combine(root, "server") };
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }

        // Content is read while the window opens.
        var content = Task.Run(() => GameStart.Read(Path.Combine(options.ContentFolder, "resources")));
        Task<GameServer>? server = null;
        try
        {
            using var host = new WindowHost(new HostOptions { Title = "Marrowby Folk", Size = options.Size, IsFullScreen = options.Has("full-screen") });
            using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
            using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
            using var links = AppLinks.Listen(Program);
            content.GetAwaiter().GetResult();
            GameStart.Run(() => Connect(server = Task.Run(() => GameServer.StartAsync(town))));
            host.Run();
            ApplicationExit.Settle();
            return 0;
        }
        catch (Exception e) when (e is HostException or IOException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        finally
        {
            if (server is not null) Close(server);
        }
    }

    /// <summary>The frame that runs ends first.</summary>
    private static void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        EngineLoop.Quit();
    }

    private static async Task Connect(Task<GameServer> starting)
    {
        var server = await starting;
        Deployment.Current.UseLocalServer(server.Address, server.SharedSecret);
        LocalShelf.Open(server.SharedSecret);
    }

    /// <summary>Requests under way are finished first: what was answered is kept.</summary>
    private static void Close(Task<GameServer> starting) => Task.Run(async () =>
    {
        try
        {
            await (await starting).DisposeAsync();
        }
        catch (IOException)
        {
            // It never ran; the player has been told.
        }
    }).Wait(TimeSpan.FromSeconds(5));
}
