using Marrowby.ContentBuilder;
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>The tables of the real game, built once for all tests.</summary>
internal static class BuiltContent
{
    private static readonly Lazy<string> Built = new(Build);

    private static readonly Lazy<string> BuiltWhole = new(BuildWhole);

    private static readonly Lazy<MasterData> Tables = new(() => GameContent.Read(Folder, "ja").Master);

    /// <summary>./test builds the whole content before it starts the tests; a test that is started by hand builds the tables itself.</summary>
    private static bool IsJustBuilt => Environment.GetEnvironmentVariable("MARROWBY_SHARED") is not null;

    public static string Folder => Built.Value;

    /// <summary>The edition that program and tests are built for, and so its folder in the content.</summary>
    public static string Edition { get; } = new ServerOptions { DataFolder = "" }.Edition;

    /// <summary>Folder of everything that the game shows and plays, as the program uses it. Built here only if it isn't there yet.</summary>
    public static string Whole => BuiltWhole.Value;

    public static MasterData Master => Tables.Value;

    /// <summary>What its authors wrote.</summary>
    public static ContentFolder Source
    {
        get
        {
            var solution = new DirectoryInfo(AppContext.BaseDirectory);
            while (!File.Exists(Path.Combine(solution.FullName, "MarrowbyFolk.slnx")))
            {
                solution = solution.Parent!;
            }

            return new ContentFolder(Path.Combine(solution.FullName, "content"));
        }
    }

    /// <summary>Several processes share out the tests, and build in the same folders: one at a time.</summary>
    /// <param name="place">What is built, if others needn't wait for it who build something else.</param>
    public static void Alone(Action build, string place = "tests")
    {
        using var turn = new Mutex(false, "marrowby-" + place);
        turn.WaitOne();
        try
        {
            build();
        }
        finally
        {
            turn.ReleaseMutex();
        }
    }

    private static string BuildWhole()
    {
        var output = Path.Combine(Source.Path, "..", "out", "content");
        Alone(() =>
        {
            if (!File.Exists(Path.Combine(output, ".built")))
            {
                ContentBuild.Run(Source, output, new ContentBuilder.Faults(), static (_, _, _) => { });
            }
        });
        return output;
    }

    /// <summary>A folder for this process alone, because tests write bundles beside the tables.</summary>
    private static string Build()
    {
        var folder = Directory.CreateTempSubdirectory("marrowby-tables").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        if (!IsJustBuilt)
        {
            TableBuild.Run(Source, folder, new ContentBuilder.Faults());
            return folder;
        }

        foreach (var edition in Directory.GetDirectories(Whole).Where(static one => File.Exists(Path.Combine(one, "Localization.txt"))))
        {
            var copy = Directory.CreateDirectory(Path.Combine(folder, Path.GetFileName(edition))).FullName;
            foreach (var file in Directory.GetFiles(edition))
            {
                File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
            }
        }

        return folder;
    }
}
