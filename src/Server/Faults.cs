using System.Globalization;

namespace Marrowby.Server;

/// <summary>Trouble made on purpose, to try what the client does about it.</summary>
/// <param name="Latency">Wait before each answer.</param>
/// <param name="Drop">Share of the connections that break, half of them after the work was done.</param>
/// <param name="Status">Answered instead of any work. Files come all the same.</param>
public sealed record Faults(TimeSpan Latency = default, double Drop = 0, int? Status = null)
{
    public static readonly Faults None = new();

    /// <summary>
    /// Reads "latency=800ms,drop=5%,status=503", any of them. Throws <see cref="FormatException"/> that names the bad part.
    /// </summary>
    public static Faults Parse(string text)
    {
        var faults = None;
        foreach (var part in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            faults = part.Split('=', 2) switch
            {
                ["latency", var wait] when Number(wait, "ms") is { } ms => faults with { Latency = TimeSpan.FromMilliseconds(ms) },
                ["drop", var share] when Number(share, "%") is { } percent and <= 100 => faults with { Drop = percent / 100 },
                ["status", var code] when Number(code, "") is { } status and >= 400 and < 600 => faults with { Status = (int)status },
                _ => throw new FormatException($"\"{part}\" is no fault: latency=800ms, drop=5% or status=503."),
            };
        }

        return faults;
    }

    private static double? Number(string text, string unit) =>
        text.EndsWith(unit, StringComparison.Ordinal) &&
        double.TryParse(text.AsSpan(0, text.Length - unit.Length), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;
}
