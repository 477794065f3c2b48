using Marrowby.Engine;

namespace Marrowby;

/// <summary>The videos of a game on the player's own machine: no network is asked for one, because the fair advertises itself.</summary>
public sealed class LocalVideoRewardAd : DummyVideoRewardAd
{
    public override void Load() => MainThread.Post(() => OnLoad?.Invoke());

    public override bool CanShow() => true;

    public override void Show()
    {
        var show = UIManager.Instance.PresentUI<FairCommercialWindow>();
        OnStart?.Invoke();
        show.OnDisappeared = () =>
        {
            (show.WasWatched ? OnComplete : OnCancel)?.Invoke();
            OnClose?.Invoke();
        };
    }
}

/// <summary>A few seconds of puppet theatre. It closes by itself.</summary>
public class FairCommercialWindow : WindowUI
{
    [Authored("As long as its clip.")]
    private float seconds;

    [Authored]
    private Bar progress = null!;

    private float shown;

    public bool WasWatched => shown >= seconds;

    protected override void OnUpdate()
    {
        if (IsAnimating || WasWatched || navigation is null)
        {
            return;
        }

        shown += FrameClock.Delta;
        progress.Value = shown / seconds;
        if (WasWatched)
        {
            Close();
        }
    }
}
