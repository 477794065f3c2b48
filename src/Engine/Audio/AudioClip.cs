using System.Runtime.InteropServices;
using NVorbis;

namespace Marrowby.Engine;

/// <summary>
/// A sound or a piece of music. One from a file stays packed until it plays: a short one is then decoded once and kept, a
/// long one part by part while it sounds. Freed when it is destroyed, or after the last reference to it is gone.
/// </summary>
public sealed unsafe class AudioClip : EngineObject
{
    /// <summary>Seconds up to which a sound is kept whole.</summary>
    public static float LongestWhole { get; set; } = 6;

    private readonly Func<Stream>? file;
    private Task<nint>? decoding;

    private AudioClip(string name, Func<Stream> file, VorbisReader reader)
    {
        (Name, Channels, SampleRate, Frames, this.file) = (name, reader.Channels, reader.SampleRate, checked((int)reader.TotalSamples), file);
        if (Frames == 0)
        {
            throw new InvalidDataException("it is empty");
        }
    }

    /// <summary>A sound made by code; the channels of one moment lie side by side.</summary>
    public AudioClip(string name, int channels, int sampleRate, ReadOnlySpan<short> samples)
    {
        (Name, Channels, SampleRate, Frames) = (name, channels, sampleRate, samples.Length / channels);
        Keep((nint)Room());
        samples[..(Frames * channels)].CopyTo(new Span<short>(Samples, Frames * channels));
    }

    public int Channels { get; }
    public int SampleRate { get; }

    /// <summary>Exactly what the file holds, in seconds.</summary>
    public float Length => (float)Frames / SampleRate;

    /// <summary>Null while it is packed.</summary>
    internal short* Samples { get; private set; }
    internal int Frames { get; }
    internal int Bytes => Frames * Channels * sizeof(short);

    /// <summary>Whether the clip is too long to be kept decoded: each voice that plays it opens a stream of its own.</summary>
    internal bool IsStreamed => file is not null && Length > LongestWhole;

    /// <summary>Reads an Ogg Vorbis file; any thread may do it. Throws <see cref="InvalidDataException"/> when it is damaged.</summary>
    public static AudioClip Decode(string name, byte[] file) => Decode(name, () => new MemoryStream(file, false));

    /// <summary>Reads an Ogg Vorbis file that is opened anew whenever the sound is decoded.</summary>
    internal static AudioClip Decode(string name, Func<Stream> file)
    {
        try
        {
            using var reader = Open(file);
            return new AudioClip(name, file, reader);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // The decoder fails in many ways on broken data.
            throw new InvalidDataException($"'{name}' is no sound or is damaged: {e.Message}", e);
        }
    }

    internal static VorbisReader Open(Func<Stream> file) => new(file(), true);

    internal AudioStream OpenStream(bool loops) => new(file!, Frames, Channels, SampleRate, loops);

    /// <summary>Whether it can sound now. The first to ask has it decoded.</summary>
    internal bool IsReady()
    {
        if (Samples is not null || IsStreamed)
        {
            return true;
        }

        decoding ??= Task.Run(DecodeWhole);
        if (!decoding.IsCompleted)
        {
            return false;
        }

        Keep(decoding.Result);
        return true;
    }

    /// <summary>What is damaged stays silent.</summary>
    private nint DecodeWhole()
    {
        var samples = Room();
        try
        {
            using var reader = Open(file!);
            var part = new float[4096 * Channels];
            long at = 0, count = (long)Frames * Channels;
            while (at < count && reader.ReadSamples(part, 0, part.Length) is > 0 and var read)
            {
                for (var i = 0; i < read && at < count; i++)
                {
                    samples[at++] = AudioStream.Sample(part[i]);
                }
            }
        }
        catch (Exception e) { Log.Error($"The sound '{Name}' is damaged: {e.Message}"); }

        return (nint)samples;
    }

    private short* Room() => (short*)NativeMemory.AllocZeroed((nuint)Frames * (nuint)Channels, sizeof(short));

    private void Keep(nint samples)
    {
        Samples = (short*)samples;
        GC.AddMemoryPressure(Bytes);
    }

    /// <summary>Frees the memory at once. Whatever still plays it falls silent.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        MarkDestroyed();
        AudioOutput.Silence(this);
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        if (Samples is not null)
        {
            NativeMemory.Free(Samples);
            Samples = null;
            GC.RemoveMemoryPressure(Bytes);
        }
        else
        {
            decoding?.ContinueWith(static done => NativeMemory.Free((void*)done.Result), TaskScheduler.Default);
        }

        decoding = null;
    }

    ~AudioClip() => Free();
}
