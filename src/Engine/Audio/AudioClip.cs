using System.Runtime.InteropServices;
using NVorbis;

namespace Marrowby.Engine;

/// <summary>
/// A sound or a piece of music, whole in memory: a minute and a half takes 15 MB, and loops come round exactly, without
/// any work while it plays. Freed when it is destroyed, or after nobody holds it any more.
/// </summary>
public sealed unsafe class AudioClip : EngineObject
{
    private AudioClip(string name, int channels, int sampleRate, int frames)
    {
        (Name, Channels, SampleRate, Frames) = (name, channels, sampleRate, frames);
        Samples = (short*)NativeMemory.AllocZeroed((nuint)frames * (nuint)channels, sizeof(short));
        GC.AddMemoryPressure(Bytes);
    }

    /// <summary>A sound made by code; the channels of one moment lie side by side.</summary>
    public AudioClip(string name, int channels, int sampleRate, ReadOnlySpan<short> samples) : this(name, channels, sampleRate, samples.Length / channels) =>
        samples[..(Frames * channels)].CopyTo(new Span<short>(Samples, Frames * channels));

    public int Channels { get; }
    public int SampleRate { get; }

    /// <summary>Exactly what the file holds, in seconds.</summary>
    public float Length => (float)Frames / SampleRate;

    internal short* Samples { get; private set; }
    internal int Frames { get; }
    internal int Bytes => Frames * Channels * sizeof(short);

    /// <summary>Decodes an Ogg Vorbis file; any thread may do it. Throws <see cref="InvalidDataException"/> when it is damaged.</summary>
    public static AudioClip Decode(string name, byte[] file)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(file, false), true);
            var frames = checked((int)reader.TotalSamples);
            if (frames == 0) throw new InvalidDataException("it is empty");
            var clip = new AudioClip(name, reader.Channels, reader.SampleRate, frames);
            clip.Fill(reader);
            return clip;
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // The decoder fails in many ways on broken data.
            throw new InvalidDataException($"'{name}' is no sound or is damaged: {e.Message}", e);
        }
    }

    private void Fill(VorbisReader reader)
    {
        var part = new float[4096 * Channels];
        long at = 0, count = (long)Frames * Channels;
        while (at < count && reader.ReadSamples(part, 0, part.Length) is > 0 and var read)
            for (var i = 0; i < read && at < count; i++) Samples[at++] = (short)(Math.Clamp(part[i], -1, 1) * short.MaxValue);
    }

    /// <summary>Frees the memory at once. Whatever still plays it falls silent.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        MarkDestroyed();
        AudioOutput.Silence(this);
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        if (Samples is null) return;
        NativeMemory.Free(Samples);
        Samples = null;
        GC.RemoveMemoryPressure(Bytes);
    }

    ~AudioClip() => Free();
}
