namespace Marrowby.ContentBuilder.Sound;

/// <summary>One way in which a struck body swings: its pitch against the note, its level, and how long it lasts against the note.</summary>
public readonly record struct Mode(double Ratio, double Decibels, double Ring);

/// <summary>Bars, bells and skins: a handful of modes that die away, woken by a mallet.</summary>
public sealed class StruckInstrument : Instrument
{
    public required IReadOnlyList<Mode> Modes { get; init; }

    /// <summary>Seconds until the A of 440 Hz has died away.</summary>
    public double Ring { get; init; } = 2;

    /// <summary>How much shorter higher notes ring; 0 is not at all.</summary>
    public double RingFall { get; init; } = 0.6;

    /// <summary>Milliseconds for which the mallet touches; longer is softer and darker.</summary>
    public double Mallet { get; init; } = 0.6;

    /// <summary>Decibels and centre of the noise of the stroke itself.</summary>
    public double Knock { get; init; } = -26;
    public double KnockFrequency { get; init; } = 1500;
    public double KnockSeconds { get; init; } = 0.02;

    /// <summary>Cents by which a slack skin starts too high.</summary>
    public double Sag { get; init; }

    /// <summary>Seconds in which the sound stops once the note ends; 0 lets it ring.</summary>
    public double Damping { get; init; }

    public override float[] Play(Tone tone)
    {
        double ring = Ring * Math.Pow(440 / tone.Frequency, RingFall);
        double length = Damping > 0 ? Math.Min(ring, tone.Seconds + Damping) : ring;
        var sound = new float[Stereo.Samples(Math.Max(length, 0.05))];
        double contact = Mallet * (1.6 - tone.Strength) / 1000, loudness = 0.5 * tone.Loudness;

        foreach (Mode mode in Modes)
        {
            double frequency = tone.Frequency * mode.Ratio;
            double muffled = Math.Min(1, Math.Exp((Math.Pow(tone.Frequency, 2) - Math.Pow(frequency, 2)) * Math.Pow(1.1 * contact, 2)));
            double level = loudness * muffled * Decibel.ToGain(mode.Decibels + (1.5 * tone.Chance.Slip()));
            if (frequency < 17000 && level > 1e-5)
            {
                Swing(sound, frequency, ring * mode.Ring, level);
            }
        }

        AddKnock(sound, tone, loudness);
        Soften(sound, contact, tone.Seconds);
        return sound;
    }

    private void Swing(float[] sound, double frequency, double ring, double level)
    {
        double decay = Math.Pow(10, -3 / (ring * Stereo.Rate)), phase = 0, sag = Sag;
        int length = Math.Min(sound.Length, Stereo.Samples(ring * 1.1));
        for (int i = 0; i < length; i++)
        {
            sound[i] += (float)(level * Math.Sin(phase));
            phase += 2 * Math.PI * frequency * (1 + (sag * 0.000578)) / Stereo.Rate;
            sag *= 0.9992;
            level *= decay;
        }
    }

    private void AddKnock(float[] sound, Tone tone, double loudness)
    {
        var band = Filter.Band(KnockFrequency, 0.9);
        double level = 6 * loudness * Decibel.ToGain(Knock);
        int length = Math.Min(sound.Length, Stereo.Samples(KnockSeconds * 5));
        for (int i = 0; i < length; i++)
        {
            level *= 1 - (1 / (KnockSeconds * Stereo.Rate));
            sound[i] += (float)(level * band.Next(tone.Chance.Noise()));
        }
    }

    private void Soften(float[] sound, double contact, double held)
    {
        int rise = Stereo.Samples(Math.Max(0.0008, contact));
        for (int i = 0; i < rise && i < sound.Length; i++)
        {
            sound[i] *= (float)((1 - Math.Cos(Math.PI * i / rise)) / 2);
        }

        for (int i = Stereo.Samples(held); Damping > 0 && i < sound.Length; i++)
        {
            sound[i] *= (float)Math.Exp(-4 * (((double)i / Stereo.Rate) - held) / Damping);
        }

        const int Fade = 600;
        for (int i = 0; i < Fade && i < sound.Length; i++)
        {
            sound[^(i + 1)] *= (float)i / Fade;
        }
    }
}
