using System.Collections;
using AssetBundler;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Plays one piece of music at a time, round and round. Another piece comes through a short silence. Pieces that aren't
/// wanted any more are unloaded after some seconds.
/// </summary>
public class BgmManager : SingletonBehaviour<BgmManager>
{
    private const string volumeKey = AppConfig.PlayerPrefsKeyPrefix + "BGM";
    private const string muteKey = AppConfig.PlayerPrefsKeyPrefix + "BgmMute";
    private const float usualFade = 0.5f;
    private const float secondsKept = 5;

    /// <summary>What is left of the music below a jingle, and the seconds in which it goes down and comes back.</summary>
    private const float loweredVolume = 0.18f, secondsDown = 0.15f, secondsUp = 1;

    private readonly Subject<Unit> onPlayLoadComplete = new();

    [Authored("Pieces that ship with the program. They are only loaded when they are played: each takes 15 MB.")]
    private List<string> embededBgms = [];

    private AudioSource mAudio = null!;
    private float mGlobalVolume = 1;
    private float fadeSeconds = usualFade;
    private double loweredUntil;

    /// <summary>Something else is to be heard, such as a jingle or a video.</summary>
    private bool isSuspended;

    /// <summary>The piece that plays makes way for another one, or for silence.</summary>
    private bool isChanging;

    /// <summary>The piece that was asked for last; empty for silence. It may still be on its way.</summary>
    private string currentPath = "";
    private readonly List<string> loadingPathList = [];

    /// <summary>Pieces on their way of which another one has taken the place. They are let go when they come.</summary>
    private readonly HashSet<string> overtaken = [];
    private readonly List<PlayInfo> loadedPlayInfoList = [];
    private PlayInfo? request;
    private PlayInfo? current;
    private Routine? changeRoutine;

    /// <summary>A piece that was asked for is ready, or plays already.</summary>
    public Observable<Unit> OnPlayLoadComplete => onPlayLoadComplete;

    public float SoundVolume
    {
        get => mGlobalVolume;
        set
        {
            mGlobalVolume = value;
            mAudio.Volume = value;
        }
    }

    public bool IsMute
    {
        get => mAudio.Mute;
        set => mAudio.Mute = value;
    }

    private string CurrentName => currentPath.Length == 0 ? "[silent]" : currentPath;

    // ---- Playing

    /// <summary>Loads the piece if need be, and plays it as soon as it is there. One that plays already just goes on.</summary>
    public void Play(string path, bool fade)
    {
        if (path == currentPath)
        {
            // One that didn't come the last time is asked for once more.
            LoadBgm(path);
            onPlayLoadComplete.OnNext(Unit.Default);
            return;
        }

        Debug.LogFormat("[<color=cyan>BGMManager</color>] Play: {0} to {1}", CurrentName, path);
        BeginChange(path, PlayRoutine(path, fade));
    }

    public void Stop()
    {
        Debug.LogFormat("[<color=cyan>BGMManager</color>] Stop: {0}", CurrentName);
        BeginChange("", StopSteps());
    }

    /// <summary>Fades the music out. It goes on unheard, and may even change, until <see cref="Resume"/>.</summary>
    public void Suspend(float fadeTime)
    {
        Debug.LogFormat("[<color=cyan>BGMManager</color>] Suspend: {0}", CurrentName);
        isSuspended = true;
        Fade(fadeTime);
    }

    public void Resume(float fadeTime)
    {
        Debug.LogFormat("[<color=cyan>BGMManager</color>] Resume: {0}", CurrentName);
        isSuspended = false;
        Fade(fadeTime);
    }

    /// <summary>Keeps the music low while a jingle is heard above it. Where there is none, the piece that comes next begins at its full volume.</summary>
    public void Lower(float seconds)
    {
        if (isSuspended || currentPath.Length == 0)
        {
            return;
        }

        loweredUntil = Math.Max(loweredUntil, FrameClock.RealTime + seconds);
        fadeSeconds = secondsDown;
    }

    /// <summary>Makes a piece ready without playing it.</summary>
    public void LoadBgm(string path)
    {
        if (FindLoaded(path) is not null || loadingPathList.Contains(path))
        {
            return;
        }

        loadingPathList.Add(path);
        if (embededBgms.Contains(path))
        {
            _ = LoadEmbedded(path);
        }
        else
        {
            new AssetRequest<AudioClip>(path.ToLowerInvariant())
            {
                OnComplete = clip => Keep(path, clip),
                OnError = e =>
                {
                    Debug.LogWarning($"The music {path} can't be loaded: {e.Message}");
                    loadingPathList.Remove(path);
                },
                OnAbort = () => loadingPathList.Remove(path),
            }.Load();
        }
    }

    // ---- Preferences

    public void SaveMute()
    {
        Preferences.SetInt(muteKey, IsMute ? 1 : 0);
        Preferences.Save();
    }

    public void LoadMute() => IsMute = Preferences.GetInt(muteKey, 0) == 1;

    public void SaveVolume()
    {
        Preferences.SetFloat(volumeKey, mGlobalVolume);
        Preferences.Save();
    }

    /// <summary>Music can only be muted: its volume is always full.</summary>
    public void LoadVolume() => SoundVolume = 1;

    protected override void SingleAwake()
    {
        mAudio = Object.NeedComponent<AudioSource>();
        LoadVolume();
        LoadMute();
    }

    /// <summary>Moves the volume a step towards its goal. A new goal takes effect at once, without waiting for the end of the last fade.</summary>
    protected override void OnUpdate()
    {
        var goal = isSuspended || isChanging ? 0 : mGlobalVolume;
        if (loweredUntil > 0 && !isChanging)
        {
            if (FrameClock.RealTime < loweredUntil)
            {
                goal *= loweredVolume;
            }
            else
            {
                loweredUntil = 0;
                fadeSeconds = secondsUp;
            }
        }

        if (mAudio.Volume != goal)
        {
            var step = FrameClock.RealDelta / fadeSeconds * mGlobalVolume;
            mAudio.Volume = mAudio.Volume < goal ? Math.Min(goal, mAudio.Volume + step) : Math.Max(goal, mAudio.Volume - step);
        }
    }

    // ---- Steps

    private void Fade(float seconds)
    {
        fadeSeconds = Math.Max(seconds, 0.001f);
        if (seconds <= 0.001f)
        {
            mAudio.Volume = isSuspended || isChanging ? 0 : mGlobalVolume;
        }
    }

    /// <summary>The latest wish wins, also over a piece that is still being loaded.</summary>
    private void BeginChange(string path, IEnumerator steps)
    {
        if (loadingPathList.Contains(currentPath))
        {
            overtaken.Add(currentPath);
        }

        currentPath = path;
        StopRoutine(changeRoutine);
        isChanging = false;

        // The piece that plays may have been wanted back. It is let go when another one takes its place.
        if (request != current)
        {
            UnloadBgm(request);
        }

        request = null;
        changeRoutine = StartRoutine(steps);
    }

    private IEnumerator PlayRoutine(string path, bool fade)
    {
        LoadBgm(path);
        PlayInfo? info;
        while ((info = FindLoaded(path)) is null)
        {
            yield return null;
        }

        request = info;
        info.IsUsing = true;
        onPlayLoadComplete.OnNext(Unit.Default);
        if (fade)
        {
            yield return FadeOut();
        }

        Change(info);
        request = null;
        if (!fade)
        {
            Fade(0);
        }
    }

    private IEnumerator StopSteps()
    {
        yield return FadeOut();
        Change(PlayInfo.Invalid);
        Fade(0);
    }

    private IEnumerator FadeOut()
    {
        isChanging = true;
        Fade(usualFade);
        while (mAudio.Volume > 0)
        {
            yield return null;
        }
    }

    private void Change(PlayInfo next)
    {
        if (current is not null && current.Path != next.Path)
        {
            UnloadBgm(current);
        }

        isChanging = false;
        current = next;
        mAudio.Clip = next.Clip;
        mAudio.Loop = true;
        mAudio.Play();
    }

    // ---- Pieces

    private PlayInfo? FindLoaded(string path) => loadedPlayInfoList.Find(info => info.Path == path);

    private async Task LoadEmbedded(string path)
    {
        try
        {
            Keep(path, await Resources.LoadAsync<AudioClip>(path));
        }
        catch (Exception e)
        {
            loadingPathList.Remove(path);
            Debug.LogException(e);
        }
    }

    private void Keep(string path, AudioClip? clip)
    {
        loadingPathList.Remove(path);
        var isOvertaken = overtaken.Remove(path) && path != currentPath;
        if (clip is null)
        {
            return;
        }

        var info = new PlayInfo { Clip = clip, Path = path, IsAssetBundle = true };
        loadedPlayInfoList.Add(info);
        if (isOvertaken)
        {
            UnloadBgm(info);
        }
    }

    private void UnloadBgm(PlayInfo? info)
    {
        if (info is { IsAssetBundle: true })
        {
            info.IsUsing = false;
            StartRoutine(UnloadLater(info));
        }
    }

    private IEnumerator UnloadLater(PlayInfo info)
    {
        yield return new WaitForSeconds(secondsKept);
        if (!info.IsUsing && loadedPlayInfoList.Remove(info))
        {
            AssetUtil.Unload(info.Clip);
        }
    }

    public sealed class PlayInfo
    {
        public static PlayInfo Invalid => new();

        public AudioClip? Clip { get; init; }

        public string Path { get; init; } = "";

        /// <summary>It was loaded for this, so it must be let go.</summary>
        public bool IsAssetBundle { get; init; }

        /// <summary>Asked for, or playing.</summary>
        public bool IsUsing { get; set; }
    }
}
