using SDL;
using static SDL.SDL3;

namespace Marrowby.Engine;

/// <summary>
/// The sound device and the voices on it; the system's library mixes. The device is opened on a worker, because a sound
/// service may take its time to answer; sounds started meanwhile wait for it. When there is no device, one line in the log
/// says so, and the next one plugged in is taken: what loops is heard from then on. Main thread only.
/// </summary>
internal static unsafe class AudioOutput
{
    /// <summary>What is kept queued of a loop: a frame may take that long before it would be heard.</summary>
    private const int SecondsAhead = 3;

    /// <summary>Seconds kept queued of a sound that is decoded while it plays.</summary>
    private const int SecondsDecoded = 2;
    private const int MostVoices = 48;

    /// <summary>A one-shot that had to wait longer would only confuse.</summary>
    private const double LongestWait = 0.3;

    private sealed class Voice
    {
        public SDL_AudioStream* Stream;
        public AudioSource Source = null!;
        public AudioClip Clip = null!;
        public double Since;
        public float Scale;
        public float Pitch;
        public AudioStream? Parts;
        public bool Loops, IsOneShot, IsBound;
    }

    private static readonly List<Voice> Playing = [];
    private static readonly Stack<Voice> Resting = [];
    private static Task<(SDL_AudioDeviceID Device, string Error)>? opening;
    private static SDL_AudioDeviceID device;
    private static bool hasFailed, isAbandoned;

    static AudioOutput()
    {
        EngineLoop.Add(FramePhase.EndOfFrame, Refill);
        EngineLoop.PauseChanged += static paused =>
        {
            if (device == 0)
            {
                return;
            }

            if (paused)
            {
                SDL_PauseAudioDevice(device);
            }
            else
            {
                SDL_ResumeAudioDevice(device);
            }
        };
    }

    /// <summary>Begins to open the device, so that it is there when the first sound comes.</summary>
    public static void Prepare()
    {
        if (isAbandoned && opening!.IsCompleted)
        {
            Forget();
        }

        opening ??= Task.Run(static () =>
        {
            AlsaRemarks.Silence();
            SDL_AudioDeviceID device = 0;
            if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0 || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            {
                device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
            }

            return (device, device == 0 ? SDL_GetError() ?? "" : "");
        });
    }

    public static void Play(AudioSource source, AudioClip clip, float scale, bool loops, bool isOneShot)
    {
        if (Host.Current is not WindowHost || Playing.Count >= MostVoices || !IsHopeful() && !loops)
        {
            return;
        }

        var voice = Resting.Count > 0 ? Resting.Pop() : new Voice();
        (voice.Source, voice.Clip, voice.Scale, voice.Pitch, voice.Loops, voice.IsOneShot) = (source, clip, scale, source.Pitch, loops, isOneShot);
        voice.Since = FrameClock.RealTime;
        Playing.Add(voice);
        if (device != 0)
        {
            Begin(voice);
        }
    }

    private static void Begin(Voice voice)
    {
        var clip = voice.Clip;
        if (!clip.IsReady())
        {
            return;
        }

        if (voice.Stream is null)
        {
            voice.Stream = SDL_CreateAudioStream(null, null);
        }

        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.SampleRate };
        SDL_SetAudioStreamFormat(voice.Stream, &format, null);
        // Only a bound stream knows what to turn its data into.
        voice.IsBound = SDL_BindAudioStream(device, voice.Stream);
        Tune(voice);
        if (clip.IsStreamed)
        {
            voice.Parts = clip.OpenStream(voice.Loops);
        }

        if (voice.Loops || clip.IsStreamed)
        {
            Refill(voice);
            return;
        }

        SDL_PutAudioStreamDataNoCopy(voice.Stream, (nint)clip.Samples, clip.Bytes, null, 0);
        SDL_FlushAudioStream(voice.Stream);
    }

    public static void Stop(AudioSource source, bool oneShotsToo)
    {
        for (var i = Playing.Count - 1; i >= 0; i--)
        {
            if (Playing[i].Source == source && (oneShotsToo || !Playing[i].IsOneShot))
            {
                Rest(i);
            }
        }
    }

    /// <summary>The clip's memory goes away.</summary>
    public static void Silence(AudioClip clip)
    {
        for (var i = Playing.Count - 1; i >= 0; i--)
        {
            if (Playing[i].Clip == clip)
            {
                Rest(i);
            }
        }
    }

    /// <summary>Volume, mute or pitch of a channel have changed.</summary>
    public static void Tune(AudioSource source)
    {
        foreach (var voice in Playing)
        {
            if (voice.Source == source && voice.IsBound)
            {
                Tune(voice);
            }
        }
    }

    private static void Tune(Voice voice)
    {
        SDL_SetAudioStreamGain(voice.Stream, voice.Source.Mute ? 0 : voice.Source.Volume * voice.Scale);
        SDL_SetAudioStreamFrequencyRatio(voice.Stream, voice.IsOneShot ? voice.Pitch : voice.Source.Pitch);
    }

    private static void Refill()
    {
        if (Playing.Count == 0 || !IsHopeful() || device == 0)
        {
            return;
        }

        for (var i = Playing.Count - 1; i >= 0; i--)
        {
            var voice = Playing[i];
            if (!voice.IsBound)
            {
                if (voice.IsOneShot && FrameClock.RealTime - voice.Since > LongestWait)
                {
                    Rest(i);
                }
                else
                {
                    Begin(voice);
                }
            }
            else if (voice.Loops || voice.Parts is { HasEnded: false })
            {
                Refill(voice);
            }
            else if (SDL_GetAudioStreamAvailable(voice.Stream) == 0)
            {
                Rest(i);
            }
        }
    }

    /// <summary>Lines the clip up behind itself. Nothing is copied: the library reads the clip's own memory.</summary>
    private static void Refill(Voice voice)
    {
        var clip = voice.Clip;
        if (voice.Parts is { } parts)
        {
            RefillFrom(parts, voice);
            return;
        }

        var enough = clip.SampleRate * clip.Channels * sizeof(short) * SecondsAhead * Math.Max(1, voice.Source.Pitch);
        while (SDL_GetAudioStreamQueued(voice.Stream) < enough)
        {
            if (!SDL_PutAudioStreamDataNoCopy(voice.Stream, (nint)clip.Samples, clip.Bytes, null, 0))
            {
                return;
            }
        }
    }

    private static void RefillFrom(AudioStream parts, Voice voice)
    {
        var clip = voice.Clip;
        if (SDL_GetAudioStreamQueued(voice.Stream) > clip.SampleRate * clip.Channels * sizeof(short) * SecondsDecoded * Math.Max(1, voice.Source.Pitch))
        {
            return;
        }

        var samples = parts.Next();
        fixed (short* part = samples)
        {
            if (part is not null)
            {
                SDL_PutAudioStreamData(voice.Stream, (nint)part, samples.Length * sizeof(short));
            }
        }

        if (parts.HasEnded)
        {
            SDL_FlushAudioStream(voice.Stream);
        }
    }

    private static void Rest(int index)
    {
        var voice = Playing[index];
        Playing.RemoveAt(index);
        if (voice.IsBound)
        {
            SDL_UnbindAudioStream(voice.Stream);
            SDL_ClearAudioStream(voice.Stream);
        }

        (voice.Source, voice.Clip, voice.Parts, voice.IsBound) = (null!, null!, null, false);
        Resting.Push(voice);
    }

    /// <summary>True while there is a device or one may still come.</summary>
    private static bool IsHopeful()
    {
        Prepare();
        if (device != 0 || isAbandoned || !opening!.IsCompleted)
        {
            return true;
        }

        if (hasFailed)
        {
            return false;
        }

        (device, var error) = opening.Result;
        if (device != 0)
        {
            return true;
        }

        hasFailed = true;
        Log.Warning($"No sound device was found ({error}): the game stays silent.");
        for (var i = Playing.Count - 1; i >= 0; i--)
        {
            if (!Playing[i].Loops)
            {
                Rest(i);
            }
        }

        return false;
    }

    /// <summary>A device was plugged in: it is worth another try.</summary>
    public static void Retry()
    {
        if (!hasFailed)
        {
            return;
        }

        hasFailed = false;
        opening = null;
    }

    /// <summary>The host ends.</summary>
    public static void Close()
    {
        while (Playing.Count > 0)
        {
            Rest(Playing.Count - 1);
        }

        while (Resting.TryPop(out var voice))
        {
            if (voice.Stream is not null)
            {
                SDL_DestroyAudioStream(voice.Stream);
            }
        }
        // A sound service that doesn't answer must not hold up the end of the program.
        if (opening is null || opening.Wait(TimeSpan.FromSeconds(1)))
        {
            Forget();
        }
        else
        {
            isAbandoned = true;
        }
    }

    private static void Forget()
    {
        if (opening?.Result.Device is { } device && device != 0)
        {
            SDL_CloseAudioDevice(device);
        }

        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }

        AudioOutput.device = 0;
        opening = null;
        hasFailed = isAbandoned = false;
    }
}
