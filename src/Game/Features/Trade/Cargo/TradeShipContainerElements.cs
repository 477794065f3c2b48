/*
 * Draws one container of the trade ship, a sailor or goods, and dims it while its component is
 * disabled. Initialize of an element stores the typed model, fills the view and ends with
 * AppyTone, which picks ToneUp or ToneDown from Enabled. The two sailor elements share one
 * Initialize and differ in SetupView and in how they change tone; the goods element leaves both to
 * its widget. Nothing here watches Enabled, so whoever changes it later has to call AppyTone
 * again.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows what is in a container; greyed while it is disabled.</summary>
public abstract class TradeShipContainerBaseElement : Component
{
    public abstract TradeShipContainerModel? Container { get; }

    public abstract void ToneUp();

    public abstract void ToneDown();

    public void AppyTone()
    {
        if (Enabled)
        {
            ToneUp();
        }
        else
        {
            ToneDown();
        }
    }
}

/// <summary>Shows a sailor.</summary>
public abstract class TradeShipContainerAvatarBaseElement : TradeShipContainerBaseElement
{
    [Authored]
    private SceneObject captainMark = null!;

    private TradeShipAvatarContainerModel? container;

    /// <summary>
    /// Null until Initialize has run. The override narrows the base type, so SetupView gets a
    /// sailor without a cast.
    /// </summary>
    public override TradeShipAvatarContainerModel? Container => container;

    public void Initialize(TradeShipAvatarContainerModel avatarContainer)
    {
        // Stored before SetupView, which reads it back through Container.
        container = avatarContainer;
        captainMark.SetActive(container.IsCaptain);
        SetupView();
        AppyTone();
    }

    protected abstract void SetupView();
}

/// <summary>A sailor from head to foot.</summary>
public class TradeShipContainerAvatarElement : TradeShipContainerAvatarBaseElement
{
    private static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    [Authored]
    private AvatarPanel avatarPanel = null!;

    /// <summary>
    /// Without a Control the assignment is skipped, so a tone set before the panel is filled may be
    /// lost.
    /// </summary>
    public override void ToneUp() => avatarPanel.Control?.Color = Color.White;

    public override void ToneDown() => avatarPanel.Control?.Color = grey;

    protected override void SetupView()
    {
        avatarPanel.Option = AvatarPanel.IconOption.None;
        avatarPanel.Initialize(Container!.Avatar!, null, false, null);
    }
}

/// <summary>A sailor's face.</summary>
public class TradeShipContainerAvatarIconElement : TradeShipContainerAvatarBaseElement
{
    [Authored]
    private AvatarIconView avatarIconView = null!;

    public override void ToneUp() => avatarIconView.ToneUp();

    public override void ToneDown() => avatarIconView.ToneDown();

    protected override void SetupView()
    {
        // An empty container releases the icon, so that an element used again doesn't keep the
        // last sailor's face.
        if (Container!.Avatar is { } avatar)
        {
            avatarIconView.GenerateIcon(avatar);
        }
        else
        {
            avatarIconView.ReleaseIcon();
        }
    }
}

/// <summary>Shows goods.</summary>
public class TradeShipContainerProductElement : TradeShipContainerBaseElement
{
    [Authored]
    private TradeShipProductContainerWidget containerWidget = null!;

    private TradeShipProductContainerModel? container;

    public override TradeShipProductContainerModel? Container => container;

    public void Initialize(TradeShipProductContainerModel container)
    {
        this.container = container;
        containerWidget.Initialize(container);
        // Has to follow the widget's Initialize, which ends in ToneUp: the other way round, a
        // disabled element would look lit.
        AppyTone();
    }

    public override void ToneUp() => containerWidget.ToneUp();

    public override void ToneDown() => containerWidget.ToneDown();
}
