using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Marrowby.Engine;
using Marrowby.Server;
using Quorrel;

namespace Marrowby.Desktop;

/// <summary>The game in its window, with the server that it plays on beside it.</summary>
internal static class Play
{
    private const string Program = "marrowby-folk";

    /// <summary>
    /// Optional file in which an operator names other servers. Without it the game plays on the server that it brings along.
    /// </summary>
    private static readonly string Settings = Path.Combine(AppContext.BaseDirectory, "deployment.json");

    /// <summary>Told of the program's end. They last as long as the program.</summary>
    private static PosixSignalRegistration[] signals = [];

    public static int Run(Options options, string[] args)
    {
        Terminal.LetGoOfOwn();
        SystemHeap.GiveBackLargePieces();
        var game = NameOf(options.Value("data"));
        if (AppLinks.HandOver(game, URLScheme.Scheme, args))
        {
            return 0;
        }

        ServerOptions town;
        (string Address, string Secret)? joined;
        try
        {
            var root = options.Value("data");
            DataPath.Use(root);
            Preferences.Open(Path.Combine(DataPath.InternalFilesPath, "preferences.json"));
            if (File.Exists(Settings))
            {
                Deployment.Current = Deployment.Load(Settings);
            }

            town = CommandLine.Parse(args) with { ContentFolder = options.ContentFolder, DataFolder = root is null ? CommandLine.DataFolder : Path.Combine(root, "server"), IsHome = !options.Has("port") && !options.Has("listen") };
            joined = Joined(options);
        }
        catch (Exception e) when (e is FormatException or IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Terminal.Tell(e.Message);
            return 1;
        }

        var shipped = Path.Combine(options.ContentFolder, "resources");
        if (!Directory.Exists(shipped))
        {
            Terminal.Tell($"""
                {Path.GetFullPath(options.ContentFolder)} has no content for the game. In the project's folder, this builds it:
                dotnet run --project src/ContentBuilder -c Release -- build content out/content
                """);
            return 1;
        }

        // Content is read while the window opens.
        Font.Prepare();
        var content = Task.Run(() => GameStart.Read(shipped));
        Task<GameServer>? server = null;
        try
        {
            using var host = new WindowHost(new HostOptions { Title = "Marrowby Folk", Size = options.Size, IsFullScreen = options.Has("full-screen") });
            GiveIcon(host);
            signals = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(static signal => PosixSignalRegistration.Create(signal, End))];
            using var links = AppLinks.Listen(game);
            content.GetAwaiter().GetResult();
            GameStart.Run(() => joined is var (address, secret) ? Task.Run(() => Use(address, secret, isShared: true)) : Connect(server = Task.Run(() => GameServer.StartAsync(town))));
            host.Run();
            Preferences.Save();
            ApplicationExit.Settle();
            return 0;
        }
        catch (Exception e) when (e is HostException or IOException)
        {
            Terminal.Tell(e.Message);
            return 1;
        }
        finally
        {
            if (server is not null)
            {
                Close(server);
            }
        }
    }

    /// <summary>By this name a later start finds the game that runs with the same folder. Several players may play on one machine.</summary>
    private static string NameOf(string? folder) => string.IsNullOrEmpty(folder) ? Program
        : $"{Program}-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)))))[..12]}";

    /// <summary>Windows takes it from the program's file, in whatever size it needs.</summary>
    private static void GiveIcon(Host host)
    {
        if (!OperatingSystem.IsWindows())
        {
            using var file = new MemoryStream();
            typeof(Play).Assembly.GetManifestResourceStream("marrowby.png")!.CopyTo(file);
            host.SetIcon(Texture.Decode("Icon", file.ToArray(), readable: true));
        }
    }

    /// <summary>The frame that runs ends first.</summary>
    private static void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        EngineLoop.Quit();
        if (OperatingSystem.IsWindows() && signal.Signal is not PosixSignal.SIGINT)
        {
            // The terminal was closed, or the computer is. Windows ends the program as soon as it returns from here: it ends by itself before.
            Thread.Sleep(Timeout.Infinite);
        }
    }

    private static async Task Connect(Task<GameServer> starting)
    {
        var server = await starting;
        Use(server.Address, server.SharedSecret, isShared: false);
        server.Rehearse();
    }

    private static void Use(string address, string secret, bool isShared)
    {
        Deployment.Current.UseLocalServer(address, secret, isShared);
        LocalShelf.Open(secret, givesAllowance: true);
    }

    /// <summary>A server that runs already, in place of the player's own. The account there needs a folder apart from the one at home.</summary>
    private static (string Address, string Secret)? Joined(Options options)
    {
        if (options.Value("join") is not { } address)
        {
            return null;
        }

        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttp)
        {
            throw new FormatException("--join wants an address such as http://127.0.0.1:8080.");
        }

        if (options.Value("secret") is not { Length: > 0 } file)
        {
            throw new FormatException("--join wants --secret FILE: a copy of secret.txt from the server's folder.");
        }

        if (options.Has("sample-household") || options.Has("new-household"))
        {
            throw new FormatException("What a new player begins with is for the server to say: give it --sample-household or --new-household.");
        }

        if (!options.Has("data"))
        {
            throw new FormatException("--join wants --data FOLDER: the town on that server is another than your own.");
        }

        return (address.TrimEnd('/'), File.ReadAllText(file).Trim());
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
