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

    private static string Build()
    {
        var solution = new DirectoryInfo(AppContext.BaseDirectory);
        while (solution != null && !File.Exists(Path.Combine(solution.FullName, "MarrowbyFolk.slnx")))
        {
            solution = solution.Parent;
        }

        var output = Path.Combine(AppContext.BaseDirectory, "content");
        TableBuild.Run(new ContentFolder(Path.Combine(solution!.FullName, "content")), output, new ContentBuilder.Faults());
        return output;
    }
}
