/*
 * Merges the name tables of the four instrument families into one lookup, matched exactly and by
 * case.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>Every instrument that scores and effects can name.</summary>
public static class Orchestra
{
    /// <summary>
    /// A name used by two tables throws here, before anything can be looked up.
    /// </summary>
    private static readonly Dictionary<string, Instrument> Instruments =
        new([.. StringInstruments.All, .. WindInstruments.All, .. Percussion.All, .. TownThings.All]);

    public static Instrument Named(string name) =>
        Instruments.TryGetValue(name, out Instrument? instrument) ? instrument
            : throw new FormatException($"no instrument '{name}'; there are {string.Join(", ", Instruments.Keys)}");
}
