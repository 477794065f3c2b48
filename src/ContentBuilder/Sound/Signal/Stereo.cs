/*
 * Holds a stereo sound and the basic operations for mixing it. Both Add methods go through Mix,
 * which clips whatever falls outside the target, so a sound never grows: its length is fixed when
 * it is made. Add and Scale change the samples in place, while Cut and FoldedTo return a new
 * sound. Left, Right and Channels hand out the arrays themselves, so writing to them changes the
 * sound.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>Two channels of samples, all at one rate.</summary>
public sealed class Stereo(int length)
{
    public const int Rate = 44100;

    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => Left.Length;
    public IEnumerable<float[]> Channels => [Left, Right];

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>Mixes a mono sound in; <paramref name="place"/> runs from -1 (left) to 1 (right).</summary>
    public void Add(ReadOnlySpan<float> sound, int start, double gain, double place)
    {
        // Maps place to an angle from 0 to 90 degrees, so the squares of the two gains add up to 1
        // and loudness holds as a sound moves. In the middle both channels get 0.707.
        double angle = (Math.Clamp(place, -1, 1) + 1) * Math.PI / 4;
        Mix(sound, Left, start, (float)(gain * Math.Cos(angle)));
        Mix(sound, Right, start, (float)(gain * Math.Sin(angle)));
    }

    public void Add(Stereo other, double gain = 1, int start = 0)
    {
        Mix(other.Left, Left, start, (float)gain);
        Mix(other.Right, Right, start, (float)gain);
    }

    public void Scale(double gain)
    {
        foreach (float[] channel in Channels)
        {
            for (int i = 0; i < channel.Length; i++)
            {
                channel[i] *= (float)gain;
            }
        }
    }

    public Stereo Cut(int start, int length)
    {
        var cut = new Stereo(length);
        // The negative start skips the first samples. Where the cut reaches past the end of this
        // sound it stays silent.
        cut.Add(this, 1, -start);
        return cut;
    }

    /// <summary>A circle of <paramref name="length"/> samples: what sounds before its start or after its end is mixed into the other side.</summary>
    public Stereo FoldedTo(int length, int start = 0)
    {
        var loop = new Stereo(length);
        for (int i = 0; i < Length; i++)
        {
            // Adding length keeps the remainder from going negative for samples before start,
            // provided start is at most length. With length 100 and start 10, sample 3 lands at 93
            // and sample 115 at 5.
            int at = (i - start + length) % length;
            loop.Left[at] += Left[i];
            loop.Right[at] += Right[i];
        }

        return loop;
    }

    public float Peak()
    {
        float peak = 0;
        foreach (float[] channel in Channels)
        {
            foreach (float sample in channel)
            {
                peak = Math.Max(peak, Math.Abs(sample));
            }
        }

        return peak;
    }

    private static void Mix(ReadOnlySpan<float> source, float[] target, int start, float gain)
    {
        // Limits the loop to the overlap. A start of -5 skips five source samples; a start of 90
        // in a target of 100 takes at most ten. Without overlap the loop doesn't run.
        int from = Math.Max(0, -start);
        int to = Math.Min(source.Length, target.Length - start);
        for (int i = from; i < to; i++)
        {
            target[start + i] += source[i] * gain;
        }
    }
}
