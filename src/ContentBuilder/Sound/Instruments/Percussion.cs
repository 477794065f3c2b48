/*
 * Builds the named bars, bells, drums and rattles that Orchestra copies into its own lookup.
 * Entries made of StruckInstrument follow the note, because their modes are multiples of its
 * frequency; those made of RattledInstrument take only strength and chance from it, so their pitch
 * stays fixed. Two entries mix both kinds through LayeredInstrument. The instruments are built
 * once and shared by all notes, which works because their settings are init-only and Play keeps
 * its working state in local variables.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>Bars, bells and drums. On a drum C is the deep stroke in the middle; higher notes are lighter strokes nearer the rim.</summary>
public static class Percussion
{
    /// <summary>
    /// Each mode gives a ratio to the note, a level in decibels and a share of the ring. A
    /// glockenspiel note of 880 Hz rings 2.6 * (440 / 880)^0.6, about 1.7 s; its second mode then
    /// sounds at 2425 Hz, starts 13 dB down before the mallet muffles it further, and lasts about
    /// 0.6 s. Only the celesta sets Damping, so the other entries ring out however short the
    /// written note is.
    /// </summary>
    public static Dictionary<string, Instrument> All { get; } = new()
    {
        ["glockenspiel"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(2.756, -13, 0.35), new(5.404, -24, 0.14)],
            Ring = 2.6,
            Mallet = 0.12,
            Knock = -30,
            Range = (72, 108),
        },
        ["celesta"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(2.02, -27, 0.5), new(2.756, -21, 0.25), new(5.404, -32, 0.1)],
            Ring = 1.9,
            Mallet = 0.3,
            Knock = -30,
            Damping = 0.22,
            Range = (60, 108),
        },
        ["marimba"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(3.98, -15, 0.28), new(9.6, -25, 0.1)],
            Ring = 0.9,
            Mallet = 0.9,
            Knock = -20,
            Range = (45, 96),
        },
        ["xylophone"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(3, -17, 0.5), new(6.1, -27, 0.3)],
            Ring = 0.26,
            Mallet = 0.85,
            Knock = -24,
            Range = (55, 108),
        },
        ["woodblock"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(1.52, -6, 0.7), new(2.41, -10, 0.5)],
            Ring = 0.14,
            Mallet = 0.5,
            Knock = -14,
            Range = (60, 100),
        },
        ["bell"] = new StruckInstrument
        {
            Modes = [new(0.5, -9, 1.3), new(1, 0, 1), new(1.19, -7, 0.75), new(1.5, -15, 0.5), new(2, -3, 0.6), new(2.51, -14, 0.35), new(3.01, -12, 0.3), new(4.1, -17, 0.2)],
            Ring = 4.5,
            RingFall = 0.5,
            Mallet = 0.4,
            Knock = -34,
            KnockFrequency = 2500,
            Range = (55, 96),
        },
        ["timpani"] = new StruckInstrument
        {
            Modes = [new(1, 0, 1), new(1.5, -5, 0.8), new(1.98, -10, 0.55), new(2.44, -15, 0.4), new(0.63, -12, 0.12), new(2.9, -20, 0.3)],
            Ring = 1.7,
            RingFall = 0.25,
            Mallet = 2.4,
            Knock = -20,
            KnockFrequency = 240,
            KnockSeconds = 0.03,
            Sag = 14,
            Range = (38, 57),
        },
        ["hand-drum"] = new StruckInstrument
        {
            Modes = [new(0.4, 0, 1), new(0.637, -7, 0.6), new(0.854, -11, 0.45), new(0.918, -13, 0.4), new(1.17, -17, 0.3)],
            Ring = 0.34,
            RingFall = 0.7,
            Mallet = 1.6,
            Knock = -17,
            KnockFrequency = 700,
            KnockSeconds = 0.012,
            Sag = 90,
            Unpitched = true,
        },
        ["big-drum"] = new StruckInstrument
        {
            Modes = [new(0.22, 0, 1), new(0.35, -5, 0.7), new(0.47, -11, 0.5), new(0.64, -16, 0.4)],
            Ring = 0.8,
            Mallet = 3.2,
            Knock = -18,
            KnockFrequency = 180,
            KnockSeconds = 0.03,
            Sag = 60,
            Unpitched = true,
        },
        ["side-drum"] = new LayeredInstrument(
            (new StruckInstrument { Modes = [new(0.72, 0, 1), new(1.15, -5, 0.7), new(1.6, -9, 0.5)], Ring = 0.13, Mallet = 0.7, Knock = -20, KnockFrequency = 1800, Sag = 40 }, -6),
            (new RattledInstrument { Grains = [new(2200, 0, 0.8), new(4700, -3, 0.8)], Density = 16000, AttackSeconds = 0.002, Ring = 0.13 }, 0))
        {
            // Belongs on the outer instrument: LayeredInstrument calls just Play on its layers, so
            // a Range, Body or Unpitched set on a layer would have no effect on the whole.
            Unpitched = true,
        },
        ["tambourine"] = new LayeredInstrument(
            (new RattledInstrument { Grains = [new(5300, 0, 18), new(6900, -2, 22), new(8300, -4, 20), new(10400, -8, 15)], Density = 1400, AttackSeconds = 0.006, Ring = 0.22 }, 6),
            (new StruckInstrument { Modes = [new(0.8, 0, 1), new(1.3, -5, 0.6)], Ring = 0.1, Mallet = 1.2 }, -16))
        {
            // The jingles outlast the skin, and the sum is as long as the longer layer. At full
            // strength they take 0.006 + 1.3 * 0.286, about 0.38 s, while the skin of a 440 Hz
            // note is over after 0.1 s.
            Unpitched = true,
        },
        ["shaker"] = new RattledInstrument { Grains = [new(4200, -4, 2), new(6300, 0, 2.5)], Density = 2600, AttackSeconds = 0.035, Ring = 0.09, Unpitched = true },
        ["cymbal"] = new RattledInstrument
        {
            Grains = [new(3100, -5, 3), new(5200, 0, 2), new(8200, 0, 1.5), new(11500, -4, 1.5)],
            Density = 30000,
            AttackSeconds = 0.004,
            Ring = 1.3,
            Unpitched = true,
        },
    };
}
