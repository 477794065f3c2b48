namespace Marrowby.ContentBuilder.Sound;

/// <summary>The last hand on a recording: evens out its loudness and keeps its peaks below the ceiling.</summary>
public static class Mastering
{
    private const double Ceiling = -1.5, LookAhead = 0.004, LoudestEffect = -14;

    /// <summary>Brings music to the wanted loudness. Every step here runs round twice and keeps the second, so that a loop has no seam.</summary>
    public static void FinishMusic(Stereo sound, double lufs)
    {
        CutRumble(sound);
        Centre(sound);
        sound.Scale(Decibel.ToGain(lufs - Loudness.Integrated(sound)));
        Compress(sound, threshold: lufs + 1, ratio: 2);
        sound.Scale(Decibel.ToGain(lufs - Loudness.Integrated(sound)));
        Limit(sound);
    }

    /// <summary>Brings an effect to its peak, but never so far that a long note drowns the music.</summary>
    public static void FinishEffect(Stereo sound, double peak)
    {
        CutRumble(sound);
        Centre(sound);
        sound.Scale(Decibel.ToGain(peak) / Math.Max(sound.Peak(), 1e-6));
        sound.Scale(Decibel.ToGain(Math.Min(0, LoudestEffect - Loudness.Integrated(sound))));
    }

    /// <summary>Gives both sides the same weight, because a piece that leans is felt as a fault of the loudspeakers.</summary>
    private static void Centre(Stereo sound)
    {
        double left = Power(sound.Left), right = Power(sound.Right);
        if (left > 0 && right > 0)
        {
            double gain = Math.Pow(left / right, 0.25);
            Scale(sound.Left, 1 / gain);
            Scale(sound.Right, gain);
        }

        static double Power(float[] channel) => channel.Sum(static sample => (double)sample * sample);

        static void Scale(float[] channel, double gain)
        {
            for (int i = 0; i < channel.Length; i++)
            {
                channel[i] *= (float)gain;
            }
        }
    }

    private static void CutRumble(Stereo sound)
    {
        foreach (float[] channel in sound.Channels)
        {
            var lowCut = Filter.HighPass(32);
            lowCut.Apply(channel.ToArray());
            lowCut.Apply(channel);
        }
    }

    private static void Compress(Stereo sound, double threshold, double ratio)
    {
        double attack = Math.Exp(-1 / (0.03 * Stereo.Rate)), release = Math.Exp(-1 / (0.35 * Stereo.Rate));
        double power = 0;
        for (int i = -sound.Length; i < sound.Length; i++)
        {
            int at = i < 0 ? i + sound.Length : i;
            double now = (sound.Left[at] * sound.Left[at]) + (sound.Right[at] * sound.Right[at]);
            double keep = now > power ? attack : release;
            power = (keep * power) + ((1 - keep) * now);
            if (i >= 0)
            {
                double over = (10 * Math.Log10(power + 1e-12)) - threshold;
                float gain = over > 0 ? (float)Decibel.ToGain(-over * (1 - (1 / ratio))) : 1;
                sound.Left[at] *= gain;
                sound.Right[at] *= gain;
            }
        }
    }

    private static void Limit(Stereo sound)
    {
        int ahead = Stereo.Samples(LookAhead), hold = 0;
        double ceiling = Decibel.ToGain(Ceiling), release = 1 - Math.Exp(-1 / (0.08 * Stereo.Rate)), gain = 1;
        var gains = new float[sound.Length];
        for (int i = -sound.Length; i < sound.Length; i++)
        {
            int coming = (i + ahead + sound.Length) % sound.Length;
            double peak = Math.Max(Math.Abs(sound.Left[coming]), Math.Abs(sound.Right[coming]));
            double wanted = Math.Min(1, ceiling / Math.Max(peak, 1e-6));
            if (wanted <= gain)
            {
                (gain, hold) = (wanted, 2 * ahead);
            }
            else if (--hold < 0)
            {
                gain += (1 - gain) * release;
            }

            gains[(i + sound.Length) % sound.Length] = (float)gain;
        }

        // Averaging over the look-ahead turns each step down into a slope that is complete when its peak arrives.
        double sum = gains[^ahead..].Sum(g => (double)g);
        for (int i = 0; i < sound.Length; i++)
        {
            sum += gains[i] - gains[(i - ahead + sound.Length) % sound.Length];
            sound.Left[i] *= (float)(sum / ahead);
            sound.Right[i] *= (float)(sum / ahead);
        }
    }
}
