using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The town swirls away while a video is shown, and comes back afterwards.</summary>
public class SequenceVideoReward : SequenceBase
{
    private IVideoRewardAd videoRewardAd = null!;
    private Action onComplete = null!;
    private Action onFail = null!;
    private bool completed;
    private bool showFinish;
    private bool completeTransaction;

    /// <summary>A video is being shown: coming back from its player is no reason to load the town anew.</summary>
    public static bool InFlow { get; private set; }

    /// <param name="videoRewardAd">Shows it.</param>
    /// <param name="onComplete">The server has heard that it was watched.</param>
    /// <param name="onFail">There was none, or it was not watched to its end.</param>
    public void Initialize(IVideoRewardAd videoRewardAd, Action onComplete, Action onFail)
    {
        (this.videoRewardAd, this.onComplete, this.onFail) = (videoRewardAd, onComplete, onFail);
        videoRewardAd.OnComplete += OnComplete;
        videoRewardAd.OnCancel += OnClose;
        videoRewardAd.OnClose += OnClose;
    }

    protected override IEnumerator Flow()
    {
        if (!videoRewardAd.CanShow())
        {
            yield return FailShowVideo();
            yield break;
        }

        InFlow = true;
        UIManager.Instance.Lock(UIManager.LockType.Transparent, forefront: false);
        IngameCamera.ScreenEffect.Enabled = true;
        yield return FadeoutWithImageEffect();
        if (videoRewardAd.CanShow())
        {
            yield return ShowVideo();
        }

        if (!completed)
        {
            yield return FailShowVideo();
        }

        yield return FadeinWithImageEffect();
        IngameCamera.ScreenEffect.ClearFilter();
        IngameCamera.ScreenEffect.Enabled = false;
        UIManager.Instance.Unlock();
    }

    protected override void OnDestroyed()
    {
        InFlow = false;
        videoRewardAd.OnComplete -= OnComplete;
        videoRewardAd.OnCancel -= OnClose;
        videoRewardAd.OnClose -= OnClose;
        base.OnDestroyed();
    }

    private static IEnumerator FadeoutWithImageEffect()
    {
        IngameController.IngamePanel?.Close();
        return Twirl(reverse: false, BgmManager.Instance.Suspend);
    }

    private static IEnumerator FadeinWithImageEffect()
    {
        IngameController.IngamePanel?.Open();
        return Twirl(reverse: true, BgmManager.Instance.Resume);
    }

    /// <summary>Where pictures can't be filtered, only the music fades.</summary>
    private static IEnumerator Twirl(bool reverse, Action<float> fadeMusic)
    {
        var filter = IngameCamera.ScreenEffect.Generate<TwirlFilter>();
        filter?.Initialize(null, reverse);
        IngameCamera.ScreenEffect.ChangeFilter(filter);
        fadeMusic(filter?.AnimeSecond ?? 1);
        // The lock takes its place in the next frame; a window opened before that would lie under it.
        yield return null;
        while (filter is { Anime: true })
        {
            yield return null;
        }
    }

    private IEnumerator ShowVideo()
    {
        videoRewardAd.Show();
        while (!showFinish || completeTransaction)
        {
            yield return null;
        }
    }

    private IEnumerator FailShowVideo()
    {
        onFail();
        var dialog = ConfirmWindow.GenerateOK(Localization.Get("VideoRewardEvent.CanNotShow"));
        while (dialog.IsAlive())
        {
            yield return null;
        }
    }

    /// <summary>A report that fails must not keep the town away for ever.</summary>
    private void OnComplete()
    {
        completed = completeTransaction = true;
        Game.User.VideoReward!.Complete().AddTo(this)
            .Done(_ =>
            {
                onComplete();
                completeTransaction = false;
            })
            .Fail(_ => completeTransaction = false);
    }

    private void OnClose() => showFinish = true;
}
