using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A screen that lies above all others, with a dimmed backdrop of its own. A tap on the backdrop closes it. It lives until
/// the backdrop has gone, too.
/// </summary>
public class HalftoneBaseUI : BaseUI
{
    private static readonly Vector2 everything = new(10_000);

    protected Halftone? halftone;

    [Authored("Taps on the backdrop do nothing.")]
    public bool disableHalftoneClose;

    private SceneObject? shield;
    private bool cacheOpenAnimFlag;

    /// <summary>What comes after the movement: it is to close, though nobody will ask for that again.</summary>
    private bool closesWhenShown;

    /// <summary>What dims everything below the screen; null while it is closed.</summary>
    internal Halftone? Backdrop => halftone.Alive();

    /// <summary>What lies below is to stay dim: the screen comes, and its backdrop after it; or it goes, and leads on.</summary>
    internal bool KeepsDusk => Object.IsActive && (IsGoing ? LeadsOn : IsAnimating || Backdrop is { IsAnimating: true });

    /// <summary>Somebody waits for its end, and may open the next screen then.</summary>
    protected virtual bool LeadsOn => OnDisappeared is not null;

    /// <summary>Ignored while the screen moves. Each opening takes a new place above all others.</summary>
    public override void Open(bool animation)
    {
        if (IsAnimating)
        {
            return;
        }

        closesWhenShown = false;
        BaseDepth = UIManager.NextUnusedPanelDepth();
        if (MainPanel is { Queues: QueueMode.Automatic })
        {
            BaseRenderQueue = UIManager.NextUnusedRenderQueue();
        }

        if (!halftone.IsAlive())
        {
            InitializeHalftone();
        }

        RaiseShield();
        cacheOpenAnimFlag = animation;
        UIManager.Instance.Dusk.Watch(this);
        base.Open(animation);
    }

    /// <summary>
    /// Ignored while the screen moves. But one that was taken from its stack while it opened closes as soon as it has:
    /// no stack is left to close it.
    /// </summary>
    public override void Close(bool animation)
    {
        if (IsAnimating)
        {
            closesWhenShown |= navigation is null;
            return;
        }

        var backdrop = Backdrop;
        if (backdrop is not null)
        {
            backdrop.OnDisappeared = () => halftone = null;
        }

        UIManager.Instance.Dusk.AwaitNext();
        base.Close(animation);
        backdrop?.Close(animation);
    }

    public override void CloseWhenShown()
    {
        closesWhenShown = IsAnimating;
        if (!IsAnimating)
        {
            Close();
        }
    }

    public virtual void OnCloseButtonClicked() => Close();

    protected void InitializeHalftone()
    {
        BaseDepth += 1;
        BaseRenderQueue += 1;
        halftone = UIManager.Instance.InstantiateHalftoneTo(this, false);
        halftone.OnClicked = () =>
        {
            if (!disableHalftoneClose)
            {
                OnCloseButtonClicked();
            }
        };
    }

    protected override void OnAppear()
    {
        if (Backdrop is { IsOpen: false } backdrop)
        {
            backdrop.Open(cacheOpenAnimFlag);
        }

        shield.Alive()?.Destroy();
        base.OnAppear();
        if (closesWhenShown)
        {
            closesWhenShown = false;
            Close(cacheOpenAnimFlag);
        }
    }

    protected override void OnDisappear()
    {
        if (Object.IsActive)
        {
            StartRoutine(EndAfterBackdrop());
        }
        else
        {
            End();
        }
    }

    /// <summary>Screen and backdrop have gone.</summary>
    protected virtual void OnGone()
    {
    }

    /// <summary>
    /// Swallows the touches beside the screen until the backdrop comes, because a quick second tap would reach what lies below.
    /// </summary>
    private void RaiseShield()
    {
        if (MainPanel is not { } panel)
        {
            return;
        }

        shield = new SceneObject("Shield", Object) { Layer = Layers.UI };
        shield.AddComponent<Panel>().Depth = panel.Depth - 1;
        var area = new SceneObject("Collider", shield) { Layer = Layers.UI };
        area.AddComponent<Widget>().Size = everything;
        area.AddComponent<TouchBox>();
    }

    private IEnumerator EndAfterBackdrop()
    {
        while (halftone.IsAlive())
        {
            yield return null;
        }

        End();
    }

    private void End()
    {
        base.OnDisappear();
        OnGone();
    }
}
