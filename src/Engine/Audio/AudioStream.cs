using NVorbis;

namespace Marrowby.Engine;

/// <summary>A long sound on its way to the device: a worker decodes one part while the one before it sounds.</summary>
internal sealed class AudioStream(Func<Stream> file, int frames, int channels, int rate, bool loops)
{
    private const float SecondsOfPart = 0.5f;

    private readonly float[] _decoded = new float[(int)(rate * SecondsOfPart) * channels];
    private readonly short[] _part = new short[(int)(rate * SecondsOfPart) * channels];
    private VorbisReader? _reader;
    private Task<int>? _decoding;
    private long _left;

    /// <summary>All parts have been taken. A loop never ends.</summary>
    public bool HasEnded { get; private set; }

    public static short Sample(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);

    /// <summary>The next part, which holds until the next call; empty while it isn't decoded yet.</summary>
    public ReadOnlySpan<short> Next()
    {
        if (HasEnded) return default;
        if (_decoding is { IsCompleted: true })
        {
            var count = _decoding.Result;
            _decoding = null;
            HasEnded = count == 0;
            return _part.AsSpan(0, count);
        }
        _decoding ??= Task.Run(Decode);
        return default;
    }

    private int Decode()
    {
        try
        {
            var count = 0;
            while (count < _part.Length)
            {
                if (_left == 0 && !Begin()) break;
                var read = _reader!.ReadSamples(_decoded, 0, (int)Math.Min(_part.Length - count, _left));
                if (read == 0)
                {
                    // Less is there than the file says. Nothing at all would begin anew for ever.
                    if (_left == All) break;
                    _left = 0;
                }
                for (var i = 0; i < read; i++) _part[count++] = Sample(_decoded[i]);
                _left -= read;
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
        if (_reader is not null && !loops) return false;
        _reader?.Dispose();
        _reader = AudioClip.Open(file);
        _left = All;
        return true;
    }
}
