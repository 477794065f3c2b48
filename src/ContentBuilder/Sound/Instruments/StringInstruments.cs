/*
 * Sets up the plucked and bowed strings that Orchestra offers by name. Plucked entries are
 * PluckedInstrument objects with their own string settings; bowed ones come from Bowed, which
 * fixes the shared bow sound and varies attack, vibrato, body and range. Play leaves the body out
 * of the sound; the resonances given here are heard only once ApplyBody has run.
 */
namespace Marrowby.ContentBuilder.Sound;

public static class StringInstruments
{
    /// <summary>
    /// Frequency, decibels and sharpness of each region. The centres stay put while notes move, so
    /// the boost at 460 Hz lifts the fundamental of a 460 Hz note but the second harmonic of a 230
    /// Hz one.
    /// </summary>
    private static readonly Resonance[] ViolinBody =
    [
        new(275, 3, 5), new(460, 4, 7), new(555, 3, 8), new(700, -3, 9), new(870, 3, 9), new(1080, -3, 8),
        new(1420, -3, 3), new(1900, 3, 8), new(2500, 4, 1.6), new(3300, -3, 9), new(7000, -5, 0.7),
    ];

    private static readonly Resonance[] ViolaBody =
    [
        new(220, 3, 5), new(360, 4, 7), new(430, 3, 8), new(600, -3, 9), new(760, 3, 9),
        new(1000, -3, 6), new(1900, 4, 1.6), new(2700, -3, 9), new(6000, -6, 0.7),
    ];

    private static readonly Resonance[] CelloBody =
    [
        new(102, 3, 5), new(176, 4, 7), new(215, 3, 8), new(300, -3, 8), new(390, 3, 9),
        new(600, -3, 5), new(1300, 4, 1.5), new(2100, -3, 8), new(5000, -7, 0.7),
    ];

    /// <summary>
    /// Must stay below the three body arrays. Static initialisers run from top to bottom, so placed
    /// above them this table would hand null bodies to Bowed, and ApplyBody would throw.
    /// </summary>
    public static Dictionary<string, Instrument> All { get; } = new()
    {
        ["lute"] = new PluckedInstrument
        {
            Ring = 3.2,
            BrightRing = 1.1,
            PluckPoint = 0.14,
            Finger = 0.12,
            Damping = 0.7,
            Body = PluckedBody(95, 205, 410),
            Range = (38, 84),
        },
        ["harp"] = new PluckedInstrument
        {
            Ring = 4.5,
            BrightRing = 1.3,
            PluckPoint = 0.3,
            Finger = 0.17,
            Damping = 1.6,
            Chorus = 0.8,
            Body = PluckedBody(150, 240, 460),
            Range = (36, 98),
        },
        ["harpsichord"] = new PluckedInstrument
        {
            Ring = 4,
            BrightRing = 1.8,
            PluckPoint = 0.085,
            Finger = 0.05,
            Damping = 0.16,
            Chorus = 3.5,
            Touch = -30,
            Body = [new(130, 3, 3), new(260, 3, 4), new(2400, 7, 0.5), new(8000, -5, 0.7)],
            Range = (36, 86),
        },
        ["double-bass"] = new PluckedInstrument
        {
            Ring = 1.9,
            BrightRing = 0.3,
            PluckPoint = 0.22,
            Finger = 0.45,
            Damping = 0.22,
            Touch = -15,
            Body = PluckedBody(62, 118, 230),
            Range = (28, 60),
        },
        ["pizzicato"] = new PluckedInstrument
        {
            Ring = 0.75,
            BrightRing = 0.3,
            PluckPoint = 0.24,
            Finger = 0.28,
            Damping = 0.3,
            Touch = -17,
            Body = PluckedBody(280, 460, 560),
            Range = (36, 90),
        },
        ["fiddle"] = Bowed(attack: 0.045, vibrato: 14, ViolinBody, range: (55, 98)),
        ["violin"] = Bowed(attack: 0.085, vibrato: 11, ViolinBody, range: (55, 100)),
        ["viola"] = Bowed(attack: 0.09, vibrato: 10, ViolaBody, range: (48, 84)),
        ["cello"] = Bowed(attack: 0.08, vibrato: 10, CelloBody, range: (36, 74)),
    };

    /// <summary>The resonances of the enclosed air, the top and the back.</summary>
    private static Resonance[] PluckedBody(double air, double top, double back) =>
        [new(air, 5, 3.5), new(top, 6, 4), new(back, 4, 4), new(back * 1.7, 2, 5), new(back * 2.6, -3, 4), new(2700, 6, 0.7)];

    /// <summary>
    /// Attack also sets the release and, through Lead, the early start: the violin's 0.085 s gives
    /// a release of 0.1275 s and a lead of 0.034 s. Each call makes a new instrument, so no two
    /// share cached waves.
    /// </summary>
    private static SustainedInstrument Bowed(double attack, double vibrato, Resonance[] body, (int, int) range) => new()
    {
        Timbre = new() { Slope = 6, SoftSlope = 3.5, Highest = 11000 },
        AttackSeconds = attack,
        ReleaseSeconds = 1.5 * attack,
        Scoop = 10,
        VibratoCents = vibrato,
        VibratoRate = 5.5,
        VibratoAfter = 0.2,
        Throb = 0.04,
        Breath = -35,
        Chiff = -27,
        NoiseFrequency = 2300,
        Body = body,
        Range = range,
    };
}
