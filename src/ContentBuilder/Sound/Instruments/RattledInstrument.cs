namespace Marrowby.ContentBuilder.Sound;

/// <summary>Many small things that hit each other: seeds in a gourd, jingles on a hoop, snares on a drum.</summary>
public sealed class RattledInstrument : Instrument
{
    /// <summary>The regions in which the small things ring.</summary>
    public required IReadOnlyList<Resonance> Grains { get; init; }

    /// <summary>Collisions per second at the height of the stroke; fewer sounds coarser.</summary>
    public double Density { get; init; } = 3000;

    /// <summary>Everything above this frequency is muffled.</summary>
    public double Highest { get; init; } = 18000;

    public double AttackSeconds { get; init; } = 0.01;
    public double Ring { get; init; } = 0.12;

    public override float[] Play(Tone tone)
    {
        double ring = Ring * (0.7 + (0.6 * tone.Strength));
        var sound = new float[Stereo.Samples(AttackSeconds + (ring * 1.3))];
        var bands = Grains.Select(grain => (Band: Filter.Band(grain.Frequency * (1 + (0.04 * tone.Chance.Slip())), grain.Sharpness), Gain: Decibel.ToGain(grain.Decibels))).ToArray();
        Filter muffle = Filter.LowPass(Highest);
        double loudness = tone.Loudness, chance = Density / Stereo.Rate;

        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Stereo.Rate;
            double energy = time < AttackSeconds ? time / AttackSeconds : Math.Exp(-6.9 * (time - AttackSeconds) / ring);
            double hit = tone.Chance.Unit() < chance ? tone.Chance.Noise() * energy : 0;
            double sum = 0;
            foreach (var (band, gain) in bands)
            {
                sum += gain * band.Next(hit);
            }

            sound[i] = (float)(3 * loudness * muffle.Next(sum));
        }

        return sound;
    }
}
