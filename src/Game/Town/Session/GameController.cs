using System.Collections;
using AssetBundler;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Starts the game's services once, loads what every town needs as often as the town asks for it, and leads whatever goes wrong
/// to the player. Outlives all scenes.
/// </summary>
public partial class GameController : SingletonBehaviour<GameController>
{
    /// <summary>One for each thing that a game initialisation waits for.</summary>
    private const int chunkSize = 4;

    private static readonly WaitForSeconds longestManifestLoad = new(60);

    private CompositeDisposable disposables = new();
    private ChunkedProgresses progresses = new(chunkSize);
    private bool isReady;
    private GameTime lastLoggedAt;

    /// <summary>A game initialisation has come to its end.</summary>
    public static bool IsReady => Exist && Instance.isReady;

    /// <summary>When that was.</summary>
    public static GameTime LastLoggedAt => Instance.lastLoggedAt;

    /// <summary>Throws away all that is loaded and loads it anew. <see cref="IsReady"/> tells the end.</summary>
    public static ChunkedProgresses Initialize()
    {
        Instance.Reset();
        Instance.StartRoutine(Instance._Initialize());
        return Instance.progresses;
    }

    /// <summary>Leaves a line in the server's log.</summary>
    public static Promise<Unit> RecordLog(string key, string val) => Api.LogClientApi.Create(key, val);

    /// <summary>Stops everything under way and begins with nothing.</summary>
    public void Reset()
    {
        AbortAll();
        AvatarIconManager.Instance.Cleanup();
        UIManager.Instance.Clear();
        progresses = new(chunkSize);
        isReady = false;
        inPurchase = false;
    }

    /// <summary>Stops all running work here, in the network and among the downloads. What is loaded stays.</summary>
    public void AbortAll()
    {
        StopAllRoutines();
        NetworkManager.Reset();
        AssetBundleLoader.Instance.AbortAll();
        inPurchase = false;
        disposables.Dispose();
        disposables = new();
    }

    protected override void SingleAwake()
    {
        Debug.Log("language : " + AppConfig.Language);
        Log.Written += OnLogCallback;
        NetworkManager.Initialize();
        AssetBundler.CustomCaching.Initialize(DataPath.InternalCachePath);
        ConversionHelper.SendInstall(ConversionHelper.ConversionEnvironment.Production);
        LocalizeSdkInitiator.Initialize();
        FullDiskNotice.Initialize(Tell);
        var gestures = new SceneObject(nameof(GestureInput));
        gestures.AddComponent<GestureInput>();
        Scenes.Keep(gestures);
        SharedManagers.Create();
        LocalNotificationManager.Instance.Initialize(Localization.Get("AppName"));
    }

    protected override void OnDestroyed() => Log.Written -= OnLogCallback;

    /// <summary>News in the town, or a window elsewhere.</summary>
    private static void Tell(string message)
    {
        if (SimpleMessageNotifier.Exist)
        {
            SimpleMessageNotifier.Instance.Add(message, SimpleMessage.Pattern.Default);
        }
        else if (UIManager.Exist)
        {
            ConfirmWindow.GenerateOK(message);
        }
    }

    private IEnumerator _Initialize()
    {
        yield return LoadDataAndAssets();
        SceneContext.Reset();
        SceneContext.userId = Game.User.Id;
        Game.User.achievementTrackers.CreateAll(Game.Mst.Achievements);
        TutorialManager.Instance.Initialize(Game.User);
        LocalStorage.Initialize();
        if (!Game.User.InTutorial)
        {
            PushNotification.Instance.RegisterPushToken();
        }

        lastLoggedAt = GameTime.Now;
        isReady = true;
    }

    private IEnumerator LoadDataAndAssets()
    {
        if (!AppConfig.Environment.IsReady)
        {
            Game.UpdateAppEnvironment(false).AddTo(disposables);
            while (!AppConfig.Environment.IsReady)
            {
                yield return null;
            }
        }

        var game = progresses.Add(Game.Load(), "Game.Load");
        var assets = progresses.Add(AssetBundleLoader.Instance.Initialize(), "AssetBundleLoader.Init");
        var watchdog = StartRoutine(CheckAssetBundleLoadTime(assets));
        while (game.IsLoading || assets.IsLoading)
        {
            yield return null;
        }

        StopRoutine(watchdog);
        Resources.UnloadUnused();
        progresses.Add(AssetManager.Instance.PreloadImageAssets(), "AssetManager.PreloadImage");
        progresses.Add(AssetManager.Instance.PreloadSoundAssets(), "AssetManager.PreloadSound");
        while (progresses.IsLoading)
        {
            yield return null;
        }
    }

    /// <summary>A list of bundles that takes this long is worth a line in the server's log; the load goes on.</summary>
    private static IEnumerator CheckAssetBundleLoadTime(IProgressive assetProgress)
    {
        yield return longestManifestLoad;
        if (assetProgress.IsLoading)
        {
            RecordLog("LoadingError/AssetBundleManifest", $"waited for over 60 seconds.\nPath: {AssetBundlePath.Manifest}");
        }
    }
}
