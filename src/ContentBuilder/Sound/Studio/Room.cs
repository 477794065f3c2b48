/*
 * Adds the echo of a place by convolving a sound with an artificial echo made of filtered noise.
 * Each Room builds its echo once, in the constructor, and keeps only its spectrum; the rooms are
 * created together when the class is first used. Named picks one, and the public Echo sends the
 * sound through it block by block with Fourier transforms. The caller mixes the result with the
 * dry sound, which is not included.
 */
using System.Numerics;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>An echoing place: a few early reflections, then a dense echo whose highs die first.</summary>
public sealed class Room
{
    private static readonly Dictionary<string, Room> Rooms = new()
    {
        ["parlour"] = new("parlour", seconds: 0.55, firstEcho: 0.006, warmth: 1.0, level: -15),
        ["square"] = new("square", seconds: 1.25, firstEcho: 0.014, warmth: 1.1, level: -13),
        ["hall"] = new("hall", seconds: 2.1, firstEcho: 0.022, warmth: 1.25, level: -11.5),
        ["street"] = new("street", seconds: 0.9, firstEcho: 0.028, warmth: 0.9, level: -13),
    };

    private readonly int length;
    private readonly Fourier fourier;
    private readonly float[] real, imaginary;

    private Room(string name, double seconds, double firstEcho, double warmth, double level)
    {
        length = Stereo.Samples(seconds * 1.2);
        // At least three times the echo's length leaves room for a long block beside its tail. For
        // the hall at 44100 Hz, 2.1 s * 1.2 gives 111132 samples, three times that is 333396, and
        // the size becomes 524288.
        fourier = new Fourier((int)BitOperations.RoundUpToPowerOf2((uint)length * 3));
        real = new float[fourier.Size];
        imaginary = new float[fourier.Size];
        Echo(new Chance(name, 0), seconds, firstEcho, warmth, level).CopyTo(real, 0);
        Echo(new Chance(name, 1), seconds, firstEcho, warmth, level).CopyTo(imaginary, 0);
        fourier.Forward(real, imaginary);
    }

    public static Room Named(string name) => Rooms.TryGetValue(name, out Room? room) ? room
        : throw new FormatException($"no room '{name}'; there are {string.Join(", ", Rooms.Keys)}");

    /// <summary>The echo alone, ringing on past the end of the sound.</summary>
    public Stereo Echo(Stereo dry)
    {
        // Left and right travel as the real and imaginary part of one signal; multiplied by an echo
        // that is complex too, each side answers on both, never twice in the same way.
        var wet = new Stereo(dry.Length + length);
        // A block plus its ringing must fit into one transform, or the tail would wrap round onto
        // the block's start. For the hall that leaves 413156 samples a block.
        int hop = fourier.Size - length;
        float[] a = new float[fourier.Size], b = new float[fourier.Size];
        for (int start = 0; start < dry.Length; start += hop)
        {
            int count = Math.Min(hop, dry.Length - start);
            Array.Clear(a);
            Array.Clear(b);
            dry.Left.AsSpan(start, count).CopyTo(a);
            dry.Right.AsSpan(start, count).CopyTo(b);
            fourier.Forward(a, b);
            for (int i = 0; i < a.Length; i++)
            {
                (a[i], b[i]) = ((a[i] * real[i]) - (b[i] * imaginary[i]), (a[i] * imaginary[i]) + (b[i] * real[i]));
            }

            fourier.Backward(a, b);
            // The tail of the last block can reach past the result, so it is cut there.
            int end = Math.Min(a.Length, wet.Length - start);
            for (int i = 0; i < end; i++)
            {
                // Tails overlap the next block and therefore add up. The division undoes the scale
                // gained by transforming forward and back.
                wet.Left[start + i] += a[i] / a.Length;
                wet.Right[start + i] += b[i] / b.Length;
            }
        }

        return wet;
    }

    private float[] Echo(Chance chance, double seconds, double firstEcho, double warmth, double level)
    {
        var echo = new float[length];
        (double Frequency, double Ring)[] bands = [(120, warmth), (300, warmth), (750, 1), (1800, 0.9), (4000, 0.6), (8500, 0.33)];
        foreach (var (frequency, ring) in bands)
        {
            var band = Filter.Band(frequency, 0.75);
            for (int i = 0; i < length; i++)
            {
                // Time stands at zero until the first echo, which makes the swell zero and keeps
                // the start silent.
                double time = Math.Max(0, ((double)i / Stereo.Rate) - firstEcho);
                double swell = 1 - Math.Exp(-time / 0.012);
                // As exp(-6.9) is about 0.001, a band has fallen by 60 dB after seconds * ring: in
                // the hall 2.6 s for the lowest, 0.7 s for the highest.
                echo[i] += (float)(band.Next(chance.Noise()) * swell * Math.Exp(-6.9 * time / (seconds * ring)));
            }
        }

        // Brings the echo's total energy to the level, whatever the noise and filters gave. The
        // reflections come afterwards and so lie on top of it.
        double scale = Decibel.ToGain(level) / Math.Sqrt(echo.Sum(sample => (double)sample * sample));
        for (int i = 0; i < length; i++)
        {
            echo[i] *= (float)scale;
        }

        for (int reflection = 0; reflection < 7; reflection++)
        {
            double time = firstEcho * (1 + (reflection * 0.55) + (0.4 * chance.Unit()));
            double height = 0.3 * Decibel.ToGain(level) * Math.Pow(0.82, reflection);
            echo[Stereo.Samples(time)] += (float)(chance.Unit() < 0.5 ? -height : height);
        }

        return echo;
    }
}
