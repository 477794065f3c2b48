using System.Globalization;

namespace Marrowby.Engine;

/// <summary>The layers by which cameras and queries choose, by name. 0 is "Default"; the game names the others.</summary>
public static class Layers
{
    private static readonly Dictionary<string, int> Numbers = new() { ["Default"] = 0, ["UI"] = 8 };

    public const int UI = 8;

    public static void Name(int number, string name) => Numbers[name] = number;

    public static int Number(string name) =>
        Numbers.TryGetValue(name, out var number) ? number
        : int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out number) && number < 32 ? number
        : throw new FormatException($"There is no layer '{name}'.");

    /// <summary>The bit mask of some layers.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
        {
            mask |= 1 << Number(name);
        }

        return mask;
    }
}
