namespace Marrowby.ContentBuilder.Sound;

/// <summary>A plucked string: a short displacement runs round a delay line and loses its brightness first (Karplus-Strong).</summary>
public sealed class PluckedInstrument : Instrument
{
    /// <summary>Seconds until the A of 220 Hz has died away; higher strings ring shorter.</summary>
    public double Ring { get; init; } = 3;

    /// <summary>Seconds until the overtones near 3000 Hz have died away.</summary>
    public double BrightRing { get; init; } = 0.5;

    /// <summary>Where the string is plucked, as a part of its length; near 0 sounds thin, 0.5 hollow.</summary>
    public double PluckPoint { get; init; } = 0.2;

    /// <summary>Width of the finger or quill in milliseconds of the wave; wider is rounder.</summary>
    public double Finger { get; init; } = 0.35;

    /// <summary>Seconds in which the string falls silent once it is let go.</summary>
    public double Damping { get; init; } = 0.5;

    /// <summary>Decibels of the fingertip's own little noise.</summary>
    public double Touch { get; init; } = -24;

    /// <summary>Cents between the two strings, or the two directions of swing, of one note.</summary>
    public double Chorus { get; init; } = 1.2;

    public override float[] Play(Tone tone)
    {
        double ring = Ring * Math.Pow(220 / tone.Frequency, 0.45);
        double length = Math.Min(tone.Seconds + (Damping * 1.6), ring * 1.1);
        var sound = new float[Stereo.Samples(Math.Max(0.08, length))];
        double loudness = 0.5 * tone.Loudness;
        double finger = Finger * (1.5 - tone.Strength) * (1 + (0.15 * tone.Chance.Slip()));
        double point = PluckPoint * (1 + (0.12 * tone.Chance.Slip()));

        Swing(sound, tone, tone.Frequency * Cents(-Chorus / 2), ring, finger, point, loudness * 0.62);
        Swing(sound, tone, tone.Frequency * Cents(Chorus / 2), ring * 0.55, finger, point, loudness * 0.38);
        AddTouch(sound, tone, loudness);
        LetGo(sound, tone.Seconds);
        return sound;
    }

    private void Swing(float[] sound, Tone tone, double frequency, double ring, double finger, double point, double loudness)
    {
        double period = Stereo.Rate / frequency;
        double angle = 2 * Math.PI / period, brightAngle = 2 * Math.PI * Math.Max(3000, 2 * frequency) / Stereo.Rate;
        double keep = Math.Pow(10, -3 / (frequency * ring));
        double keepBright = Math.Pow(10, -3 / (frequency * Math.Min(BrightRing, ring * 0.8)));
        double need = Math.Min(0.25, (1 - Math.Pow(keepBright / keep, 2)) / (2 * (1 - Math.Cos(brightAngle))));
        double dull = (1 - Math.Sqrt(1 - (4 * need))) / 2;

        // The dulling filter delays the wave a little; an all-pass makes up the fraction that is left, so the note is in tune.
        double filterDelay = Math.Atan2(dull * Math.Sin(angle), 1 - dull + (dull * Math.Cos(angle))) / angle;
        int line = (int)(period - filterDelay - 0.3);
        double fraction = period - filterDelay - line;
        double allPass = Math.Sin((1 - fraction) * angle / 2) / Math.Sin((1 + fraction) * angle / 2);

        double[] wave = Displacement(line, period, finger, point, tone.Chance);
        double previous = wave[^1], allPassIn = previous, allPassOut = previous;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            double now = wave[at];
            sound[i] += (float)(now * loudness);
            double dulled = keep * (((1 - dull) * now) + (dull * previous));
            previous = now;
            allPassOut = (allPass * (dulled - allPassOut)) + allPassIn;
            allPassIn = dulled;
            wave[at] = allPassOut;
            at = at + 1 == line ? 0 : at + 1;
        }
    }

    private static double[] Displacement(int line, double period, double finger, double point, Chance chance)
    {
        var wave = new double[line];
        double softness = Math.Max(1.5, finger * Stereo.Rate / 1000), width = point * period;
        double mean = 0;
        for (int i = 0; i < line; i++)
        {
            double edge = Math.Tanh(2 * (i - (1.5 * softness)) / softness) - Math.Tanh(2 * (i - (1.5 * softness) - width) / softness);
            wave[i] = (edge / 2) + (0.01 * chance.Noise());
            mean += wave[i] / line;
        }

        for (int i = 0; i < line; i++)
        {
            wave[i] -= mean;
        }

        return wave;
    }

    private void AddTouch(float[] sound, Tone tone, double loudness)
    {
        var thump = Filter.LowPass(900);
        double level = 4 * loudness * Decibel.ToGain(Touch);
        int length = Math.Min(sound.Length, Stereo.Samples(0.04));
        for (int i = 0; i < length; i++)
        {
            double envelope = Math.Sin(Math.PI * i / length) * (1 - ((double)i / length));
            sound[i] += (float)(level * envelope * thump.Next(tone.Chance.Noise()));
        }
    }

    private void LetGo(float[] sound, double after)
    {
        for (int i = Stereo.Samples(after); i < sound.Length; i++)
        {
            sound[i] *= (float)Math.Exp(-5 * ((double)i / Stereo.Rate - after) / Damping);
        }

        const int Rise = 40, Fade = 400;
        for (int i = 0; i < Fade && i < sound.Length; i++)
        {
            sound[i] *= Math.Min(1, (float)i / Rise);
            sound[^(i + 1)] *= (float)i / Fade;
        }
    }
}
