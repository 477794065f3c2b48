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

    public static int Run(Options options, string[] args)
    {
        UnusedMemory.Watch();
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
            town = CommandLine.Parse(args) with { ContentFolder = options.ContentFolder, DataFolder = root is null ? CommandLine.DataFolder : Path.Combine(root, "server"), IsHome = true };
            joined = Joined(options);
        }
        catch (Exception e) when (e is FormatException or IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }

        // Content is read while the window opens.
        Font.Prepare();
        var content = Task.Run(() => GameStart.Read(Path.Combine(options.ContentFolder, "resources")));
        Task<GameServer>? server = null;
        try
        {
            using var host = new WindowHost(new HostOptions { Title = "Marrowby Folk", Size = options.Size, IsFullScreen = options.Has("full-screen") });
            using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
            using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
            using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End); // The terminal was closed.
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
            Console.Error.WriteLine(e.Message);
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

    /// <summary>The frame that runs ends first.</summary>
    private static void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        EngineLoop.Quit();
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
