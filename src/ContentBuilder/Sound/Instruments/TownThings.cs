/*
 * Supplies effect sounds to Orchestra in the same form as the musical instruments. Coin, log,
 * stone and iron are struck and follow the requested frequency; leaves, surf and thunder are
 * rattled and keep their own fixed bands. No entry sets Range or Body, so the defaults of
 * Instrument apply.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>Things of the town that sound when they are hit or moved, for effects.</summary>
public static class TownThings
{
    /// <summary>
    /// Written length does not matter here, since no struck entry sets Damping and rattles do not
    /// read it; strength does change a rattle's length. Surf lasts 1.6 + 1.3 * 4.16, about 7 s, at
    /// strength 1, but about 4.5 s at strength 0. A stone at 880 Hz would ring for 0.045 s, so the
    /// 0.05 s minimum in StruckInstrument sets its length.
    /// </summary>
    public static Dictionary<string, Instrument> All { get; } = new()
    {
        ["coin"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(1.48, -3, 0.8), new(2.12, -8, 0.6), new(2.9, -13, 0.4)],
            Ring = 0.9,
            Mallet = 0.25,
            Knock = -30,
            KnockFrequency = 4000,
            KnockSeconds = 0.004,
        },
        ["log"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(1.73, -4, 0.7), new(2.6, -9, 0.5), new(4.2, -14, 0.3)],
            Ring = 0.1,
            RingFall = 0.4,
            Mallet = 1.1,
            Knock = -8,
            KnockFrequency = 1100,
            KnockSeconds = 0.012,
        },
        ["stone"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(1.41, -2, 0.8), new(2.27, -5, 0.6), new(3.6, -9, 0.5)],
            Ring = 0.055,
            RingFall = 0.3,
            Mallet = 0.7,
            Knock = -9,
            KnockFrequency = 1900,
            KnockSeconds = 0.007,
        },
        ["iron"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(2.71, -6, 0.5), new(1.52, -10, 0.7), new(5.1, -16, 0.25)],
            Ring = 0.42,
            RingFall = 0.5,
            Mallet = 0.4,
            Knock = -16,
            KnockFrequency = 2600,
            KnockSeconds = 0.006,
        },
        ["leaves"] = new RattledInstrument { Grains = [new(1900, 0, 0.9), new(4200, -5, 0.9)], Density = 5000, AttackSeconds = 0.03, Ring = 0.16, Unpitched = true },
        ["surf"] = new RattledInstrument
        {
            Grains = [new(420, 0, 0.5), new(1500, -5, 0.6), new(4200, -12, 0.7)],
            Density = 40000,
            Highest = 5000,
            AttackSeconds = 1.6,
            Ring = 3.2,
            Unpitched = true,
        },
        ["thunder"] = new RattledInstrument
        {
            Grains = [new(65, 0, 0.9), new(140, -1, 0.8), new(330, -7, 0.7)],
            Density = 5000,
            Highest = 350,
            AttackSeconds = 0.12,
            Ring = 2.6,
            Unpitched = true,
        },
    };
}
