using Marrowby.Engine;

namespace Marrowby;

/// <summary>Covers the whole window and keeps all touches from what lies below.</summary>
public class ScreenLock : BaseUI
{
    [Authored("Shows that something is being waited for.")]
    private bool copyLodingIcon;

    [Authored("Dims everything once the wait is felt.", Optional = true)]
    private Picture? cover;

    private bool forefront = true;
    private bool hasPlace;

    /// <summary>The share of light that comes through now, as backdrops count it: their colour lies there twice, and the lock's once.</summary>
    internal float Light => cover.IsAlive() && MainPanel is { HasAppeared: true } panel ? MathF.Sqrt(1 - (cover.Color.A * panel.FinalAlpha)) : 1;

    /// <summary>Called when the player taps in spite of the lock.</summary>
    public Action? onTap { get; set; }

    /// <summary>Call it right after making the lock: above everything, or only above the screens that are open now.</summary>
    public void Initialize(bool forefront) => this.forefront = forefront;

    /// <summary>Stays below whatever opens next, such as a window that tells why the wait is long.</summary>
    public void MakeRoom()
    {
        forefront = false;
        TakePlace();
    }

    public void OnScreenTap() => onTap?.Invoke();

    protected override void OnStarted()
    {
        if (!hasPlace)
        {
            TakePlace();
        }

        if (copyLodingIcon && MainPanel is { } panel)
        {
            LoadingIcon.InstantiateTo(panel.Object);
        }
    }

    private void TakePlace()
    {
        hasPlace = true;
        if (UIManager.Instance.WaitNotice.Alive() is { } notice)
        {
            BaseDepth = notice.BaseDepth - (UIManager.incrementDepth / 2);
            BaseRenderQueue = notice.BaseRenderQueue - (UIManager.incrementRenderQueue / 2);
            return;
        }

        BaseDepth = forefront ? UIManager.screenLockDepth : UIManager.NextUnusedPanelDepth();
        BaseRenderQueue = UIManager.NextUnusedRenderQueue();
    }
}
