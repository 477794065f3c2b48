using System.Runtime.CompilerServices;

namespace Marrowby.Tests;

/// <summary>The texts of the tests are set in a typeface of the game's that has all their letters: every machine has other fonts.</summary>
internal static class TestFont
{
    [ModuleInitializer]
    internal static void Use()
    {
        var solution = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(solution.FullName, "MarrowbyFolk.slnx")))
        {
            solution = solution.Parent!;
        }

        var folder = Path.Combine(solution.FullName, "out", "content", "resources");
        _ = Bundle.Open(Path.Combine(folder, "fonts-ja.bundle")); // has letters that the other one falls back on
        var typefaces = Bundle.Open(Path.Combine(folder, "fonts-zh-tw.bundle"));
        Font.Usual = typefaces.LoadNow<Font>("Fonts/zh-tw/Medium") ?? throw new InvalidOperationException("The tests' typeface can't be read.");
    }
}
