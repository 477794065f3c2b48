/*
 * Defines wind, accordion and brass voices as data: a table from instrument name to a ready
 * SustainedInstrument. Three factory methods hold what a family has in common, and the table
 * passes in what sets each member apart; the accordion belongs to none of them and is spelled out
 * in full. The table is built once, so its instrument objects are shared by whoever looks them up.
 */
namespace Marrowby.ContentBuilder.Sound;

public static class WindInstruments
{
    /// <summary>
    /// Names match by exact case. A name listed twice would not fail: the later entry would
    /// silently replace the earlier one. Each range gives the lowest and highest MIDI note, both
    /// included.
    /// </summary>
    public static Dictionary<string, Instrument> All { get; } = new()
    {
        ["whistle"] = Pipe(slope: 12, even: 1, attack: 0.028, breath: -28, vibrato: 9, range: (66, 100)),
        ["recorder"] = Pipe(slope: 9, even: -7, attack: 0.035, breath: -32, vibrato: 8, range: (65, 98)),
        ["flute"] = Pipe(slope: 9, even: 1, attack: 0.055, breath: -29, vibrato: 13, range: (60, 96)),
        ["oboe"] = Reed(slope: 5, even: 0, vibrato: 11, [new(1150, 12, 1.6), new(2900, 8, 1.8)], range: (58, 91)),
        ["clarinet"] = Reed(slope: 8, even: -22, vibrato: 5, [new(1500, 5, 1.2)], range: (50, 89)),
        ["bassoon"] = Reed(slope: 7, even: 0, vibrato: 7, [new(470, 14, 1.5), new(1200, 6, 1.8)], range: (34, 72)),
        ["accordion"] = new SustainedInstrument
        {
            Timbre = new() { Slope = 6, SoftSlope = 3, Highest = 5200, Formants = [new(900, 6, 0.9), new(2200, 4, 1.2)] },
            Unison = [-7, 0, 8],
            AttackSeconds = 0.03,
            ReleaseSeconds = 0.06,
            Scoop = 3,
            VibratoCents = 0,
            Throb = 0,
            Breath = -46,
            Chiff = -36,
            Range = (41, 93),
        },
        ["horn"] = Brass(slope: 6, softSlope: 6, attack: 0.075, new(480, 6, 1), highest: 4200, range: (41, 77)),
        ["trumpet"] = Brass(slope: 7, softSlope: 8, attack: 0.045, new(1250, 7, 1), highest: 6500, range: (54, 86)),
    };

    /// <summary>
    /// Chiff stays 9 above breath, so the whistle's -28 gives -19 and changing a pipe's breath
    /// moves both.
    /// </summary>
    private static SustainedInstrument Pipe(double slope, double even, double attack, double breath, double vibrato, (int, int) range) => new()
    {
        Timbre = new() { Slope = slope, SoftSlope = 4, Even = even, Highest = 9000 },
        AttackSeconds = attack,
        ReleaseSeconds = 0.07,
        Scoop = 18,
        VibratoCents = vibrato,
        VibratoRate = 4.9,
        VibratoAfter = 0.34,
        Throb = 0.13,
        Breath = breath,
        Chiff = breath + 9,
        NoiseFrequency = 3800,
        Range = range,
    };

    /// <summary>
    /// Throb, VibratoRate and NoiseFrequency are not set here, so reeds take the defaults of
    /// SustainedInstrument.
    /// </summary>
    private static SustainedInstrument Reed(double slope, double even, double vibrato, Resonance[] formants, (int, int) range) => new()
    {
        Timbre = new() { Slope = slope, SoftSlope = 3, Even = even, Formants = formants, Highest = 6000 },
        AttackSeconds = 0.04,
        ReleaseSeconds = 0.07,
        Scoop = 10,
        VibratoCents = vibrato,
        VibratoAfter = 0.3,
        Breath = -46,
        Chiff = -34,
        Range = range,
    };

    /// <summary>
    /// The one formant is wrapped in a list because Timbre takes several.
    /// </summary>
    private static SustainedInstrument Brass(double slope, double softSlope, double attack, Resonance formant, double highest, (int, int) range) => new()
    {
        Timbre = new() { Slope = slope, SoftSlope = softSlope, Formants = [formant], Highest = highest },
        AttackSeconds = attack,
        ReleaseSeconds = 0.11,
        Scoop = 22,
        VibratoCents = 4,
        VibratoAfter = 0.5,
        Throb = 0.03,
        Breath = -48,
        Chiff = -36,
        NoiseFrequency = 900,
        Range = range,
    };
}
