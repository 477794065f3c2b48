using NVorbis;

namespace Marrowby.Engine;

/// <summary>A long sound on its way to the device: a worker decodes one part while the one before it sounds.</summary>
internal sealed class AudioStream(Func<Stream> file, int frames, int channels, int rate, bool loops)
{
    private const float SecondsOfPart = 0.5f;

    private readonly float[] decoded = new float[(int)(rate * SecondsOfPart) * channels];
    private readonly short[] part = new short[(int)(rate * SecondsOfPart) * channels];
    private VorbisReader? reader;
    private Task<int>? decoding;
    private long left;

    /// <summary>All parts have been taken. A loop never ends.</summary>
    public bool HasEnded { get; private set; }

    public static short Sample(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);

    /// <summary>The next part, which holds until the next call; empty while it isn't decoded yet.</summary>
    public ReadOnlySpan<short> Next()
    {
        if (HasEnded)
        {
            return default;
        }

        if (decoding is { IsCompleted: true })
        {
            var count = decoding.Result;
            decoding = null;
            HasEnded = count == 0;
            return part.AsSpan(0, count);
        }

        decoding ??= Task.Run(Decode);
        return default;
    }

    private int Decode()
    {
        try
        {
            var count = 0;
            while (count < part.Length)
            {
                if (left == 0 && !Begin())
                {
                    break;
                }

                var read = reader!.ReadSamples(decoded, 0, (int)Math.Min(part.Length - count, left));
                if (read == 0)
                {
                    // Less is there than the file says. Nothing at all would begin anew for ever.
                    if (left == All)
                    {
                        break;
                    }

                    left = 0;
                }

                for (var i = 0; i < read; i++)
                {
                    part[count++] = Sample(decoded[i]);
                }

                left -= read;
            }

            return count;
        }
        catch (Exception e)
        {
            Log.Error($"A piece of music is damaged: {e.Message}");
            return 0;
        }
    }

    private long All => (long)frames * channels;

    /// <summary>From the beginning, for the first time or once more.</summary>
    private bool Begin()
    {
        if (reader is not null && !loops)
        {
            return false;
        }

        reader?.Dispose();
        reader = AudioClip.Open(file);
        left = All;
        return true;
    }
}
