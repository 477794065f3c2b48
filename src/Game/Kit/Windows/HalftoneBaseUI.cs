using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A screen that lies above all others, with a dimmed backdrop of its own. A tap on the backdrop closes it. It lives until
/// the backdrop has gone, too.
/// </summary>
public class HalftoneBaseUI : BaseUI
{
    /// <summary>Beyond the edges of any window, even while the screen is still small.</summary>
    private const float FarOut = 10_000;

    protected Halftone? halftone;

    [Authored("Taps on the backdrop do nothing.")]
    public bool disableHalftoneClose;

    private bool cacheOpenAnimFlag;
    private bool closesWhenShown;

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

        base.Close(animation);
        backdrop?.Close(animation);
    }

    /// <summary>
    /// Closes the screen as soon as it has come. For the game itself, when what the screen is about ends: the player can only close
    /// what is there already.
    /// </summary>
    public void CloseWhenShown()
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
        halftone.Alive()?.Open(cacheOpenAnimFlag);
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
    /// Everything, because the backdrop comes only when the screen has come: until then a quick second tap would reach what lies below.
    /// </summary>
    protected override Box? GetLockedArea() => new Box(-FarOut, -FarOut, FarOut, FarOut);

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
