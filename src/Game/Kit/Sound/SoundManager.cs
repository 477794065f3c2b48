using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Plays sound effects by name. Of all that is asked for in a frame one is heard: the one of the highest priority, and among
/// equals the last. A name that no table holds stays silent.
/// </summary>
[LateRank(LateRanks.Sounds)]
public class SoundManager : SingletonBehaviour<SoundManager>
{
    private const string volumeKey = AppConfig.PlayerPrefsKeyPrefix + "SE";
    private const string muteKey = AppConfig.PlayerPrefsKeyPrefix + "SeMute";

    /// <summary>How the names of short pieces begin. The music makes way for them, since they are in another key and time.</summary>
    private const string jinglePrefix = "jingle_";

    /// <summary>The volume below which an effect can't be heard and isn't played.</summary>
    private const float leastVolume = 0.01f;

    [Authored("Effects that are heard once.")]
    private AudioSource mAudio = null!;

    [Authored("The one effect that goes on until it is stopped.")]
    private AudioSource mLoopAudio = null!;

    private readonly List<SEDB> sedbs = [];
    private readonly List<SEDB> additionalSEDBs = [];
    private float mGlobalVolume = 1;
    private bool mMute;
    private readonly SoundRepeats repeats = new();
    private Request? request;
    private Request? loopRequest;
    private IDisposable? bgmEvacuateSePlayer;

    public float soundVolume
    {
        get => mGlobalVolume;
        set
        {
            mGlobalVolume = value;
            mAudio.Volume = value;
            mLoopAudio.Volume = value;
        }
    }

    /// <summary>Acts at once, on what sounds already, too.</summary>
    public bool isMute
    {
        get => mMute;
        set
        {
            mMute = value;
            mAudio.Mute = value;
            mLoopAudio.Mute = value;
        }
    }

    // ---- Playing

    public void PlaySound(string clipName, int priority = 0) => PlaySound(clipName, 1, 1, priority);

    public void PlaySound(string clipName, float volume, float pitch, int priority) =>
        Register(ref request, clipName, volume, pitch, priority);

    /// <summary>Something at least as important has been asked for in this frame.</summary>
    public bool IsAskedFor(int priority) => request?.priority >= priority;

    /// <summary>Plays an effect that goes on until it is stopped. It replaces the one before.</summary>
    public void PlaySoundLoop(string clipName, float volume = 1, float pitch = 1, int priority = 0) =>
        Register(ref loopRequest, clipName, volume, pitch, priority);

    /// <summary>Plays now, whatever else is asked for in this frame.</summary>
    public void PlaySoundImmediate(string clipName, float volume = 1, float pitch = 1)
    {
        if (Find(clipName) is { } clip)
        {
            Play(new Request(clip, clipName, volume, pitch, 0));
        }
    }

    /// <summary>
    /// Silences the music while an effect is heard. It comes back so that it is whole when the effect ends. Without such an
    /// effect the music stays silent until the caller resumes it.
    /// </summary>
    public void PlaySoundEvacuateBgm(string clipName, float fadeSeconds)
    {
        BgmManager.Instance.Suspend(fadeSeconds);
        PlaySound(clipName);
        if (Find(clipName) is not { } clip)
        {
            Debug.LogWarning("Load fail:" + clipName);
            return;
        }

        bgmEvacuateSePlayer?.Dispose();
        bgmEvacuateSePlayer = Observable.Timer(TimeSpan.FromSeconds(Math.Max(0, clip.Length - fadeSeconds)))
            .Subscribe(_ => BgmManager.Instance.Resume(fadeSeconds));
    }

    /// <summary>Ends the effect that goes on; or everything, with what is asked for in this frame.</summary>
    public void Stop(bool loopOnly)
    {
        if (!loopOnly)
        {
            request = null;
            mAudio.Stop();
        }

        loopRequest = null;
        mLoopAudio.Stop();
    }

    // ---- Tables

    public AudioClip? Find(string clipName) => FindIn(sedbs, clipName) ?? FindIn(additionalSEDBs, clipName);

    /// <summary>Adds a table that came with downloaded content; none when there was no table in it.</summary>
    public void AddSEDB(SEDB? sedb)
    {
        if (sedb is not null)
        {
            additionalSEDBs.Add(sedb);
        }
    }

    public void ClearAdditionalSEDB() => additionalSEDBs.Clear();

    // ---- Preferences

    public void LoadVolume()
    {
        soundVolume = Preferences.GetFloat(volumeKey, 1);
        isMute = Preferences.GetInt(muteKey, 0) == 1;
    }

    public void SaveVolume()
    {
        Preferences.SetFloat(volumeKey, mGlobalVolume);
        Preferences.SetInt(muteKey, mMute ? 1 : 0);
        Preferences.Save();
    }

    protected override void SingleAwake()
    {
        Scenes.Keep(Object);
        if (SharedDB.Find<SEDB>() is { } shared)
        {
            sedbs.Add(shared);
        }

        LoadVolume();
    }

    protected override void OnLateUpdate()
    {
        if (request is { } once)
        {
            request = null;
            Play(once);
        }

        if (loopRequest is { } loop)
        {
            loopRequest = null;
            PlayLoop(loop);
        }
    }

    protected override void OnDestroyed() => bgmEvacuateSePlayer?.Dispose();

    private static AudioClip? FindIn(List<SEDB> tables, string clipName)
    {
        foreach (var table in tables)
        {
            if (table.FindByClip(clipName) is { } clip)
            {
                return clip;
            }
        }

        return null;
    }

    private void Register(ref Request? pending, string clipName, float volume, float pitch, int priority)
    {
        if (Find(clipName) is { } clip && !(pending?.priority > priority))
        {
            pending = new Request(clip, clipName, volume, pitch, priority);
        }
    }

    private void Play(Request request)
    {
        var volume = request.volume * mGlobalVolume;

        // The tones of a scale are no repeats.
        if (volume <= leastVolume || !request.clip.IsAlive() || (request.pitch == 1 && (volume *= repeats.VolumeOf(request.clipName, FrameClock.RealTime)) <= leastVolume))
        {
            return;
        }

        mAudio.Pitch = request.pitch;
        mAudio.PlayOneShot(request.clip, volume);
        if (!mMute && request.clipName.StartsWith(jinglePrefix, StringComparison.Ordinal))
        {
            BgmManager.Instance.Lower(request.clip.Length);
        }
    }

    private void PlayLoop(Request request)
    {
        var volume = request.volume * mGlobalVolume;
        if (volume <= leastVolume || !request.clip.IsAlive())
        {
            return;
        }

        mLoopAudio.Clip = request.clip;
        mLoopAudio.Volume = volume;
        mLoopAudio.Pitch = request.pitch;
        mLoopAudio.Loop = true;
        mLoopAudio.Play();
    }

    public readonly record struct Request(AudioClip clip, string clipName, float volume, float pitch, int priority);
}
