/*
 * Runs the cycle of video, reward and next video. PrepareMushroom loads a video, has the server
 * prepare a reward and grows the mushroom; a tap leads through a confirmation to the video
 * sequence, which is given PutReward and ReloadMushroom as its ways on. A tap on the reward icon
 * receives it and starts the cycle again. The ad service answers through callbacks, which
 * loadPromise turns into a promise, while refreshDisposable holds the watch over a video that is
 * ready.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Lets the mushroom grow when a video is ready, and puts the reward in its place when that has been watched. It lives as long as
/// the player's own town is shown, and sleeps once the day's videos are used up.
/// </summary>
public class VideoRewardManager : Component
{
    /// <summary>
    /// Three minutes, both for the retry after a failure and for the check whether a loaded video
    /// can still be shown.
    /// </summary>
    private const int RefreshSeconds = 180;

    private static VideoRewardManager? instance;

    private readonly CompositeDisposable refreshDisposable = new();
    private IVideoRewardAd videoRewardAd = null!;
    private VideoRewardMushroom mushroom = null!;
    /// <summary>
    /// The load that still waits for its answer, or null if there is none.
    /// </summary>
    private Deferred<Unit>? loadPromise;

    /// <summary>Makes the service. A program with real advertisements sets its own here before the town is loaded.</summary>
    public static Func<IVideoRewardAd> NewAd { get; set; } =
        static () => AppConfig.Environment.Current == AppEnvironment.Option.Local ? new LocalVideoRewardAd() : new DummyVideoRewardAd();

    private static TimeSpan RefreshSpan => TimeSpan.FromSeconds(RefreshSeconds);

    /// <summary>
    /// A living manager is kept, so repeated calls are harmless to a running cycle; one that has
    /// been destroyed is replaced.
    /// </summary>
    public static void Initialize() => instance = instance.Alive() ?? new SceneObject(nameof(VideoRewardManager)).AddComponent<VideoRewardManager>();

    protected override void OnCreated()
    {
        Own(refreshDisposable);
        videoRewardAd = NewAd();
        videoRewardAd.Init(NativeConfig.VideoAd.MediaId, NativeConfig.VideoAd.SpotId);
        mushroom = FarmRoot.FixedObjects.Find<VideoRewardMushroom>()!;
        mushroom.Setup(OnTapMushroom);
    }

    protected override void OnEnabled()
    {
        videoRewardAd.OnLoad += OnLoad;
        videoRewardAd.OnFailToLoad += OnFailToLoad;
    }

    protected override void OnStarted()
    {
        // A video watched earlier whose reward was not fetched comes first: the reward is put out
        // again before another video is loaded.
        if (Game.User.VideoReward is { IsCompleted: true, IsReceived: false })
        {
            PutReward();
        }
        else
        {
            PrepareMushroom();
        }
    }

    protected override void OnDisabled()
    {
        videoRewardAd.OnLoad -= OnLoad;
        videoRewardAd.OnFailToLoad -= OnFailToLoad;
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (paused)
        {
            videoRewardAd.Pause();
        }
        else
        {
            videoRewardAd.Resume();
        }
    }

    // ---- Waiting for a video

    private Promise<Unit> Load()
    {
        // One load is awaited at a time; a new one drops the promise of the one before.
        loadPromise?.Dispose();
        var load = loadPromise = new Deferred<Unit>();
        videoRewardAd.Load();
        return load;
    }

    private void OnLoad() => TakeLoad()?.Resolve(Unit.Default);

    private void OnFailToLoad() => TakeLoad()?.Reject(new InvalidOperationException("VideoReward FailToLoad"));

    /// <summary>
    /// Empties the field before the promise is settled. A second answer to the same load then finds
    /// null and does nothing, and a new load started by a failure handler isn't wiped out.
    /// </summary>
    private Deferred<Unit>? TakeLoad() => Interlocked.Exchange(ref loadPromise, null);

    private void PrepareMushroom()
    {
        mushroom.Hide();

        // An offer that has not been watched yet stands, even if it is the day's last.
        if (!Game.Env.VideoAdEnabled || Game.User.VideoReward is { IsLastOfDay: true, IsCompleted: true })
        {
            Object.SetActive(false);
            return;
        }

        // The mushroom grows when both the video and the server's reward are there. If either
        // fails, the whole preparation is tried again after the interval.
        Load().Then(static _ => Game.User.PrepareVideoReward()).AddTo(this)
            .Done(model =>
            {
                mushroom.Grow(model);
                RefreshVideoInterval();
            })
            .Fail(_ => WaitForNextVideo());
    }

    private void WaitForNextVideo() => Observable.Timer(RefreshSpan).Subscribe(_ => PrepareMushroom()).AddTo(this);

    /// <summary>A video that has waited too long may have gone stale.</summary>
    private void RefreshVideoInterval()
    {
        refreshDisposable.Clear();
        // Looks every 180 seconds and reloads at the first look that finds no showable video. One
        // that expires after 200 seconds passes the look at 180 and is replaced at 360. Take(1)
        // ends the watch, and a successful reload starts a new one.
        Observable.Interval(RefreshSpan).Where(_ => !videoRewardAd.CanShow()).Take(1).Subscribe(_ => RefreshVideo()).AddTo(refreshDisposable);
    }

    private void RefreshVideo() => Load().AddTo(refreshDisposable).Done(_ => RefreshVideoInterval()).Fail(_ => ReloadMushroom());

    private void ReloadMushroom()
    {
        // Recede comes first: the Hide in PrepareMushroom then finds the mushroom already gone and
        // sends no second trigger.
        mushroom.Recede();
        PrepareMushroom();
    }

    // ---- Watching it

    private void OnTapMushroom()
    {
        var window = VideoRewardConfirmWindow.GenerateYesNo(
            Localization.Get("VideoRewardConfirmWindow.Message.Text"),
            Localization.Get("VideoRewardConfirmWindow.OK.Text"),
            Localization.Get("VideoRewardConfirmWindow.Cancel.Text"));
        window.OnDisappeared = () =>
        {
            if (window.IsOK)
            {
                ShowVideo();
            }
        };
    }

    private void ShowVideo()
    {
        // Stops the watch and a reload under way, so that neither disturbs the mushroom or the
        // service while the video plays.
        refreshDisposable.Clear();
        SequenceManager.Instance.Generate<SequenceVideoReward>().Initialize(videoRewardAd, PutReward, ReloadMushroom);
        SequenceManager.Instance.StartSequence();
    }

    private void PutReward()
    {
        var reward = Game.User.VideoReward!;
        // Checked before anything is hidden. Further down, a reward without an item is taken to be
        // crystals, which holds because of this check.
        if (!reward.IsItemReward && !reward.IsCrystalReward)
        {
            throw new InvalidOperationException("VideoReward Type is Invalid");
        }

        mushroom.Hide();
        var icon = FacilityProduct.InstantiateTo(mushroom.Object, null)!;
        _ = reward.MstItem is { } item ? icon.Initialize(item, OnTapReward) : icon.InitializeAsCrystal(OnTapReward);
    }

    private void OnTapReward(FacilityProduct icon) => ReceiveReward(icon).Done(_ => PrepareMushroom());

    private Promise<VideoRewardModel> ReceiveReward(FacilityProduct icon)
    {
        // The icon goes before the server is asked, so it can't be tapped again while the request
        // runs. The flying icon starts when the answer is there, from the mushroom's place.
        icon.Object.Destroy();
        SoundManager.Instance.PlaySound("se_common_item_get");
        return Game.User.VideoReward!.Receive().WithLock().AddTo(this).Done(reward =>
        {
            var place = IconLauncher.WorldToUIPoint(mushroom.Object);
            _ = reward.MstItem is { } item
                ? IngameController.ObtainItemWithHomingIcon(item, reward.ItemAmount, place)
                : IngameController.ObtainCrystalWithHomingIcon(reward.CrystalAmount, place);
        });
    }
}
