/*
 * Filters audio one sample at a time with a second-order recursion. The factory methods work out
 * the coefficients for a shape from Angle, and the constructor scales them. Next and Apply keep
 * their memory in z1 and z2 between calls, so an instance belongs to one continuous signal; using
 * it for a second channel would mix their histories. ApplyAll takes only the coefficients and
 * keeps its own memory, starting from silence and leaving that of the filters untouched.
 */
using System.Runtime.Intrinsics;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>A second-order filter with the usual audio shapes.</summary>
public sealed class Filter
{
    private readonly double b0, b1, b2, a1, a2;
    private double z1, z2;

    /// <summary>
    /// Dividing by a0 here makes the leading feedback coefficient 1, which saves Next a division
    /// for each sample.
    /// </summary>
    public Filter(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        (this.b0, this.b1, this.b2, this.a1, this.a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);
    }

    public static Filter LowPass(double frequency, double q = 0.707)
    {
        // At frequency 0 both coefficient sums are 2 - 2cos, so low sounds pass at gain 1. In
        // HighPass the b sum is 0 instead, which blocks a constant offset.
        var (cos, alpha) = Angle(frequency, q);
        return new Filter((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter HighPass(double frequency, double q = 0.707)
    {
        var (cos, alpha) = Angle(frequency, q);
        return new Filter((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter Band(double frequency, double q)
    {
        var (cos, alpha) = Angle(frequency, q);
        return new Filter(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Raises or lowers one region by the given decibels.</summary>
    public static Filter Bell(double frequency, double decibels, double q)
    {
        var (cos, alpha) = Angle(frequency, q);
        // The gain at the centre is a squared, hence 40 rather than 20: for 6 dB, a is 1.41 and
        // the gain 2.0. Negative decibels give the mirrored cut.
        double a = Math.Pow(10, decibels / 40);
        return new Filter(1 + (alpha * a), -2 * cos, 1 - (alpha * a), 1 + (alpha / a), -2 * cos, 1 - (alpha / a));
    }

    public double Next(double x)
    {
        double y = (b0 * x) + z1;
        // Needs the z2 of the previous sample, so it must run before z2 is replaced.
        z1 = (b1 * x) - (a1 * y) + z2;
        z2 = (b2 * x) - (a2 * y);
        return y;
    }

    public void Apply(Span<float> sound)
    {
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] = (float)Next(sound[i]);
        }
    }

    /// <summary>Sends a sound through many filters in one go, both channels side by side.</summary>
    public static void ApplyAll(IReadOnlyList<Filter> filters, Stereo sound)
    {
        var state1 = new Vector128<double>[filters.Count];
        var state2 = new Vector128<double>[filters.Count];
        Filter[] chain = [.. filters];
        for (int i = 0; i < sound.Length; i++)
        {
            // Left and right share one vector, so each step of the chain filters both at once. The
            // output of one filter is the input of the next.
            Vector128<double> x = Vector128.Create((double)sound.Left[i], sound.Right[i]);
            for (int f = 0; f < chain.Length; f++)
            {
                Filter filter = chain[f];
                Vector128<double> y = (x * filter.b0) + state1[f];
                state1[f] = (x * filter.b1) - (y * filter.a1) + state2[f];
                state2[f] = (x * filter.b2) - (y * filter.a2);
                x = y;
            }

            sound.Left[i] = (float)x[0];
            sound.Right[i] = (float)x[1];
        }
    }

    private static (double Cos, double Alpha) Angle(double frequency, double q)
    {
        // Capped at 47 % of the sample rate, about 20.7 kHz. Above half the rate the sine would
        // turn negative, and alpha with it, which would make the filter unstable.
        double w = 2 * Math.PI * Math.Min(frequency, Stereo.Rate * 0.47) / Stereo.Rate;
        return (Math.Cos(w), Math.Sin(w) / (2 * q));
    }
}
