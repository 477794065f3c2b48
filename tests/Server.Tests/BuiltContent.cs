using Marrowby.ContentBuilder;
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>The tables of the real game, built once for all tests.</summary>
internal static class BuiltContent
{
    private static readonly Lazy<string> Built = new(Build);

    private static readonly Lazy<string> BuiltWhole = new(BuildWhole);

    private static readonly Lazy<MasterData> Tables = new(() => GameContent.Read(Folder, "ja").Master);

    public static string Folder => Built.Value;

    /// <summary>Everything that the game shows and plays, as the program uses it. Built here only where nobody has done it yet.</summary>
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
    public static void Alone(Action build)
    {
        using var turn = new Mutex(false, "marrowby-tests");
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

    private static string Build()
    {
        var output = Path.Combine(AppContext.BaseDirectory, "content");
        Alone(() => TableBuild.Run(Source, output, new ContentBuilder.Faults()));
        return output;
    }
}
