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
    /// <summary>Seconds for which the town may stay dim without a screen.</summary>
    private const float longestDusk = 4;

    private static readonly Vector2 everything = new(10_000);

    /// <summary>The backdrop of a screen that has gone. The next one takes it over.</summary>
    private static Halftone? leftBehind;

    /// <summary>A screen that closes for another one, until that opens.</summary>
    private static HalftoneBaseUI? makesRoom;

    protected Halftone? halftone;

    [Authored("Taps on the backdrop do nothing.")]
    public bool disableHalftoneClose;

    private SceneObject? shield;
    private bool cacheOpenAnimFlag;
    private bool closesWhenShown;
    private bool isClosingFor;

    /// <summary>Another such screen follows at once. The town stays dim between the two, because it would flash up.</summary>
    public virtual bool IsFollowed { get; set; }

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
            closesWhenShown = navigation is null;
            return;
        }

        var backdrop = halftone.Alive();
        if (backdrop is not null)
        {
            backdrop.OnDisappeared = () => halftone = null;
        }

        if (backdrop is not null && IsFollowed)
        {
            LeaveBehind(backdrop);
            backdrop = null;
        }

        base.Close(animation);
        if (isClosingFor)
        {
            makesRoom = this;
        }
        else
        {
            backdrop?.Close(animation);
        }
    }

    /// <summary>
    /// Closes, then calls the operation. Another such screen that it opens takes this one's place: this one stays until that can be
    /// seen, and leaves it the backdrop. So nothing below them flashes up. It also waits for a page that opens in a window below.
    /// </summary>
    protected void CloseFor(Action next)
    {
        isClosingFor = true;
        try
        {
            Close();
            var stack = UIManager.Instance.RootNavigationController;
            var below = stack.AllTopUI;
            next();
            if (makesRoom == this && stack.AllTopUI is { } page && page != below)
            {
                StayUntilSeen(page);
            }
        }
        finally
        {
            isClosingFor = false;
            if (makesRoom == this)
            {
                makesRoom = null;
                halftone.Alive()?.Close();
            }
        }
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

    /// <summary>Another such screen follows before this one has closed, and takes over its backdrop.</summary>
    public void GiveBackdropAway()
    {
        if (halftone.Alive() is { } backdrop)
        {
            LeaveBehind(backdrop);
        }
    }

    protected void InitializeHalftone()
    {
        BaseDepth += 1;
        BaseRenderQueue += 1;
        if (makesRoom is { } former && former.halftone.IsAlive())
        {
            // It stays below the former one, which would be dimmed otherwise.
            (halftone, former.halftone, makesRoom) = (former.halftone, null, null);
            Util.Reparent(Object, halftone.Object);
            former.StayUntilSeen(this);
        }
        else if (leftBehind.IsAlive())
        {
            halftone = leftBehind;
            UIManager.PutBelow(this, halftone);
        }
        else
        {
            halftone = UIManager.Instance.InstantiateHalftoneTo(this, false);
        }

        leftBehind = null;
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
        if (halftone.Alive() is { IsOpen: false } backdrop)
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

    private void LeaveBehind(Halftone backdrop)
    {
        leftBehind = backdrop;
        halftone = null;
        backdrop.OnClicked = null;
        Util.Reparent(UIManager.Instance.Camera.Object, backdrop.Object);
        backdrop.StartRoutine(LiftAtLast(backdrop));
    }

    private static IEnumerator LiftAtLast(Halftone backdrop)
    {
        yield return new WaitForSeconds(longestDusk);
        if (leftBehind == backdrop)
        {
            leftBehind = null;
            backdrop.Close();
        }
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
