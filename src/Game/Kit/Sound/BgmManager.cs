using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Plays one piece of music at a time, round and round. Another piece comes through a short silence. Pieces that nobody wants
/// any more are let go after some seconds.
/// </summary>
public class BgmManager : SingletonBehaviour<BgmManager>
{
    private const string VolumeKey = AppConfig.PlayerPrefsKeyPrefix + "BGM";
    private const string MuteKey = AppConfig.PlayerPrefsKeyPrefix + "BgmMute";
    private const float UsualFade = 0.5f;
    private const float SecondsKept = 5;

    private readonly Subject<Unit> onPlayLoadComplete = new();

    [Authored("Pieces that ship with the program. They are only loaded when they are played: each takes 15 MB.")]
    private List<string> embededBgms = [];

    private AudioSource mAudio = null!;
    private float mGlobalVolume = 1;
    private bool isFading;
    private double startFadeTime;
    private string currentPath = "";
    private readonly List<string> loadingPathList = [];
    private readonly List<PlayInfo> loadedPlayInfoList = [];
    private PlayInfo? request;
    private PlayInfo? current;
    private Routine? playRoutine;
    private Routine? stopRoutine;
    private Routine? fadeRoutine;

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
            onPlayLoadComplete.OnNext(Unit.Default);
            return;
        }

        Debug.LogFormat("[<color=cyan>BGMManager</color>] Play: {0} to {1}", CurrentName, path);
        currentPath = path;
        var earlier = playRoutine;
        playRoutine = StartRoutine(PlayRoutine(path, fade, earlier));
    }

    public void Stop()
    {
        Debug.LogFormat("[<color=cyan>BGMManager</color>] Stop: {0}", CurrentName);
        StopRoutines();
        stopRoutine = StartRoutine(StopSteps());
        currentPath = "";
    }

    /// <summary>Fades the music out; it goes on unheard.</summary>
    public void Suspend(float fadeTime)
    {
        Debug.LogFormat("[<color=cyan>BGMManager</color>] Suspend: {0}", CurrentName);
        StopRoutines();
        fadeRoutine = StartRoutine(FadeOut(fadeTime));
    }

    public void Resume(float fadeTime)
    {
        Debug.LogFormat("[<color=cyan>BGMManager</color>] Resume: {0}", CurrentName);
        StopRoutines();
        fadeRoutine = StartRoutine(FadeIn(fadeTime));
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
            AssetBundleLoader.Instance.Load<AudioClip>(path, clip => Keep(path, clip));
        }
    }

    // ---- Preferences

    public void SaveMute()
    {
        Preferences.SetInt(MuteKey, IsMute ? 1 : 0);
        Preferences.Save();
    }

    public void LoadMute() => IsMute = Preferences.GetInt(MuteKey, 0) == 1;

    public void SaveVolume()
    {
        Preferences.SetFloat(VolumeKey, mGlobalVolume);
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

    // ---- Steps

    private IEnumerator PlayRoutine(string path, bool fade, Routine? earlier)
    {
        // Whoever comes later wins, also over a piece that is still being loaded.
        StopRoutine(earlier);
        StopRoutine(stopRoutine);
        StopRoutine(fadeRoutine);
        isFading = false;
        UnloadBgm(request);
        request = null;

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
            yield return FadeOut(UsualFade);
        }

        Change(info);
        request = null;
        if (fade)
        {
            yield return FadeIn(UsualFade);
        }
        else
        {
            mAudio.Volume = mGlobalVolume;
        }
    }

    private IEnumerator StopSteps()
    {
        yield return FadeOut(UsualFade);
        Change(PlayInfo.Invalid);
        mAudio.Volume = mGlobalVolume;
    }

    private void Change(PlayInfo next)
    {
        if (current is not null && current.Path != next.Path)
        {
            UnloadBgm(current);
        }

        current = next;
        mAudio.Clip = next.Clip;
        mAudio.Loop = true;
        mAudio.Play();
    }

    // Fades begin where the volume is: music that was faded out already must not flare up when the next piece comes.
    private IEnumerator FadeIn(float fadeTime)
    {
        startFadeTime = FrameClock.RealTime;
        isFading = true;
        for (var part = 0f; fadeTime >= 0.001f && part < 1;)
        {
            part = FadedPart(fadeTime);
            mAudio.Volume = Math.Max(mAudio.Volume, part * mGlobalVolume);
            yield return null;
        }

        mAudio.Volume = mGlobalVolume;
        isFading = false;
    }

    private IEnumerator FadeOut(float fadeTime)
    {
        // A fade that takes over from another one goes on where that one was.
        if (!isFading)
        {
            startFadeTime = FrameClock.RealTime;
        }

        isFading = true;
        for (var part = 0f; fadeTime >= 0.001f && part < 1;)
        {
            part = FadedPart(fadeTime);
            mAudio.Volume = Math.Min(mAudio.Volume, (1 - part) * mGlobalVolume);
            yield return null;
        }

        mAudio.Volume = 0;
        isFading = false;
    }

    private float FadedPart(float fadeTime) => Math.Clamp((float)(FrameClock.RealTime - startFadeTime) / fadeTime, 0, 1);

    private void StopRoutines()
    {
        StopRoutine(playRoutine);
        StopRoutine(stopRoutine);
        StopRoutine(fadeRoutine);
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
            Debug.LogException(e);
        }
    }

    private void Keep(string path, AudioClip? clip)
    {
        loadingPathList.Remove(path);
        if (clip is not null)
        {
            loadedPlayInfoList.Add(new PlayInfo { Clip = clip, Path = path, IsAssetBundle = true });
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
        yield return new WaitForSeconds(SecondsKept);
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
