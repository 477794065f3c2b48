namespace Marrowby.ContentBuilder.Sound;

/// <summary>How strong each harmonic of a blown or bowed note is.</summary>
public sealed record Timbre
{
    private const int TableSize = 4096;

    /// <summary>Decibels lost per octave above the fundamental, played loud.</summary>
    public required double Slope { get; init; }

    /// <summary>Further decibels lost per octave when played softly.</summary>
    public double SoftSlope { get; init; } = 5;

    /// <summary>Decibels added to the 2nd, 4th, 6th... harmonic; below 0 for pipes with a hollow sound.</summary>
    public double Even { get; init; }

    public double Highest { get; init; } = 9000;

    public IReadOnlyList<Resonance> Formants { get; init; } = [];

    /// <summary>One period of the wave for a note of this frequency, always equally strong.</summary>
    public float[] Wave(double frequency, bool soft)
    {
        var wave = new float[TableSize + 1];
        double power = 0;
        for (int n = 1; n * frequency < Math.Min(Highest * 1.3, 18000); n++)
        {
            // Harmonics that all start together would buzz; a wooden body or a room scatters them.
            int scattered = (int)(n * n * 0.618034 * TableSize % TableSize);
            double level = Decibel.ToGain(Level(n, frequency, soft));
            power += level * level / 2;
            for (int i = 0; i <= TableSize; i++)
            {
                wave[i] += (float)(level * Sine((n * i) + scattered));
            }
        }

        float scale = (float)(0.25 / Math.Sqrt(power));
        for (int i = 0; i <= TableSize; i++)
        {
            wave[i] *= scale;
        }

        return wave;
    }

    public static double Read(float[] wave, double phase)
    {
        double at = phase * TableSize;
        int i = (int)at;
        return wave[i] + ((wave[i + 1] - wave[i]) * (at - i));
    }

    private double Level(int harmonic, double frequency, bool soft)
    {
        double at = harmonic * frequency;
        double level = -(Slope + (soft ? SoftSlope : 0)) * Math.Log2(harmonic);
        level += harmonic % 2 == 0 ? Even : 0;
        foreach (Resonance formant in Formants)
        {
            double octaves = Math.Log2(at / formant.Frequency) * formant.Sharpness;
            level += formant.Decibels * Math.Exp(-octaves * octaves);
        }

        return level - (at > Highest ? 40 * Math.Log2(at / Highest) : 0);
    }

    private static readonly float[] SineTable = [.. Enumerable.Range(0, TableSize).Select(i => (float)Math.Sin(2 * Math.PI * i / TableSize))];

    private static float Sine(int step) => SineTable[step % TableSize];
}
