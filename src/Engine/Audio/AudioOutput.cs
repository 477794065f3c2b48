using SDL;
using static SDL.SDL3;

namespace Marrowby.Engine;

/// <summary>
/// The sound device and the voices on it. Opened with the first sound; the system's library mixes. When there is no
/// device, one line says so, and the next one plugged in is taken. Main thread only.
/// </summary>
internal static unsafe class AudioOutput
{
    /// <summary>What is kept queued of a loop: a frame may take that long before it would be heard.</summary>
    private const int SecondsAhead = 3;
    private const int MostVoices = 48;

    private sealed class Voice
    {
        public SDL_AudioStream* Stream;
        public AudioSource Source = null!;
        public AudioClip Clip = null!;
        public float Scale;
        public bool Loops, IsOneShot;
    }

    private static readonly List<Voice> Playing = [];
    private static readonly Stack<Voice> Resting = [];
    private static SDL_AudioDeviceID _device;
    private static bool _hasFailed, _isBegun;

    static AudioOutput()
    {
        EngineLoop.Add(FramePhase.EndOfFrame, Refill);
        EngineLoop.PauseChanged += static paused =>
        {
            if (_device == 0) return;
            if (paused) SDL_PauseAudioDevice(_device);
            else SDL_ResumeAudioDevice(_device);
        };
    }

    public static void Play(AudioSource source, AudioClip clip, float scale, bool loops, bool isOneShot)
    {
        if (!Open() || Playing.Count >= MostVoices) return;
        var voice = Resting.Count > 0 ? Resting.Pop() : new Voice { Stream = SDL_CreateAudioStream(null, null) };
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.SampleRate };
        SDL_SetAudioStreamFormat(voice.Stream, &format, null);
        (voice.Source, voice.Clip, voice.Scale, voice.Loops, voice.IsOneShot) = (source, clip, scale, loops, isOneShot);
        Tune(voice);
        // Only a bound stream knows what to turn its data into.
        SDL_BindAudioStream(_device, voice.Stream);
        if (loops) Refill(voice);
        else
        {
            SDL_PutAudioStreamDataNoCopy(voice.Stream, (nint)clip.Samples, clip.Bytes, null, 0);
            SDL_FlushAudioStream(voice.Stream);
        }
        Playing.Add(voice);
    }

    public static void Stop(AudioSource source, bool oneShotsToo)
    {
        for (var i = Playing.Count - 1; i >= 0; i--)
            if (Playing[i].Source == source && (oneShotsToo || !Playing[i].IsOneShot)) Rest(i);
    }

    /// <summary>The clip's memory goes away.</summary>
    public static void Silence(AudioClip clip)
    {
        for (var i = Playing.Count - 1; i >= 0; i--)
            if (Playing[i].Clip == clip) Rest(i);
    }

    /// <summary>Volume, mute or pitch of a channel have changed.</summary>
    public static void Tune(AudioSource source)
    {
        foreach (var voice in Playing)
            if (voice.Source == source) Tune(voice);
    }

    private static void Tune(Voice voice)
    {
        SDL_SetAudioStreamGain(voice.Stream, voice.Source.Mute ? 0 : voice.Source.Volume * voice.Scale);
        SDL_SetAudioStreamFrequencyRatio(voice.Stream, voice.Source.Pitch);
    }

    private static void Refill()
    {
        for (var i = Playing.Count - 1; i >= 0; i--)
        {
            if (Playing[i].Loops) Refill(Playing[i]);
            else if (SDL_GetAudioStreamAvailable(Playing[i].Stream) == 0) Rest(i);
        }
    }

    /// <summary>Lines the clip up behind itself. Nothing is copied: the library reads the clip's own memory.</summary>
    private static void Refill(Voice voice)
    {
        var clip = voice.Clip;
        var enough = clip.SampleRate * clip.Channels * sizeof(short) * SecondsAhead * Math.Max(1, voice.Source.Pitch);
        while (SDL_GetAudioStreamQueued(voice.Stream) < enough)
            if (!SDL_PutAudioStreamDataNoCopy(voice.Stream, (nint)clip.Samples, clip.Bytes, null, 0)) return;
    }

    private static void Rest(int index)
    {
        var voice = Playing[index];
        Playing.RemoveAt(index);
        SDL_UnbindAudioStream(voice.Stream);
        SDL_ClearAudioStream(voice.Stream);
        (voice.Source, voice.Clip) = (null!, null!);
        Resting.Push(voice);
    }

    private static bool Open()
    {
        if (_device != 0) return true;
        if (_hasFailed || Host.Current is not WindowHost) return false;
        _isBegun = _isBegun || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (_isBegun) _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (_device != 0) return true;
        _hasFailed = true;
        Log.Warning($"No sound device was found ({SDL_GetError()}): the game stays silent.");
        return false;
    }

    /// <summary>A device was plugged in: it is worth another try.</summary>
    public static void Retry() => _hasFailed = false;

    /// <summary>The host ends.</summary>
    public static void Close()
    {
        while (Playing.Count > 0) Rest(Playing.Count - 1);
        while (Resting.TryPop(out var voice)) SDL_DestroyAudioStream(voice.Stream);
        if (_device != 0) SDL_CloseAudioDevice(_device);
        _device = 0;
        if (_isBegun) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        _hasFailed = _isBegun = false;
    }
}
