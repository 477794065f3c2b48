using Marrowby.ContentBuilder;
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>The tables of the real game, built once for all tests.</summary>
internal static class BuiltContent
{
    private static readonly Lazy<string> Built = new(Build);

    private static readonly Lazy<MasterData> Tables = new(() => GameContent.Read(Folder, "ja").Master);

    public static string Folder => Built.Value;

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

    private static string Build()
    {
        var output = Path.Combine(AppContext.BaseDirectory, "content");
        TableBuild.Run(Source, output, new ContentBuilder.Faults());
        return output;
    }
}
