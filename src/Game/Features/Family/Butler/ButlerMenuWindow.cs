using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Shows the butler at the desk, with the services for the family. During a collaboration a guest may take the butler's place.
/// </summary>
public class ButlerMenuWindow : WindowUI
{
    [Authored]
    private Label titleLabel = null!;

    [Authored("The avatar's comment.")]
    private Label butlerSpeechLebel = null!;

    [Authored("Where the avatar stands.")]
    private UIAvatarView WidgetAvatar = null!;

    [Authored("Where a guest stands instead.")]
    private UIAvatarView WidgetCollaboAvatar = null!;

    [Authored]
    private SceneObject butlerDeskObj = null!;

    [Authored("Takes the place of the desk while there is a guest.")]
    private ButlerEventView butlerEventView = null!;

    /// <summary>What is said while the services are shown.</summary>
    public static string MenuMessage => Guest?.menuMessage ?? Localization.Get("ButlerMenu.TopButler.Message");

    /// <summary>None while the butler is there himself.</summary>
    public static EvtCollaboration? Guest => Game.Evt.IsCollaboration && EvtCollaboration.Current.category != EvtCollaboration.Category.Butler ? EvtCollaboration.Current : null;

    /// <summary>The services come with the window, and can't be pressed before it stands.</summary>
    public override void Open(bool animation)
    {
        if (localNavigation!.Count == 0 && Game.IsReady)
        {
            this.MakeRoot<ButlerMenuView>().Initialize(butlerSpeechLebel);
        }

        base.Open(animation);
    }

    protected override void OnStarted()
    {
        // The gallery shows it without a player.
        if (!Game.IsReady)
        {
            return;
        }

        if (Guest is not { } guest || NpcAvatarControlManager.CallWidgetCollaborationButler(guest.category, WidgetCollaboAvatar) is null)
        {
            WidgetAvatar.Load(DummyAvatarModelFactory.Butler());
        }

        titleLabel.Text = Game.Evt.IsCollaboration ? EvtCollaboration.Current.characterName : Localization.Get("ButlerMenu.Title.Default");
        butlerSpeechLebel.Text = MenuMessage;
        butlerDeskObj.SetActive(Guest is null);
        butlerEventView.Initialize(Guest);
    }
}

/// <summary>Who is the guest of the town, and for how long.</summary>
public class ButlerEventView : Component
{
    [Authored]
    private Label eventNameLabel = null!;

    [Authored]
    private Label eventPeriodLabel = null!;

    [Authored("Leads to the guest's own page, if there is one.")]
    private SceneObject helpButton = null!;

    private EvtCollaboration? collaboration;

    /// <summary>Hidden without a guest.</summary>
    public void Initialize(EvtCollaboration? guest)
    {
        collaboration = guest;
        Object.SetActive(guest is not null);
        if (guest is null)
        {
            return;
        }

        helpButton.SetActive(!string.IsNullOrEmpty(guest.webUrl));
        eventNameLabel.Text = guest.title;
        eventPeriodLabel.Text = string.Format(
            Localization.Get("ButlerMenuWindow.ButlerEventView.EventPeriod"), GameTimeHelper.GetMMDDTimeText(guest.startAt), GameTimeHelper.GetMMDDTimeText(guest.endAt));
    }

    public void OnGoToHelpButton()
    {
        if (collaboration?.webUrl is { Length: > 0 } address)
        {
            Platform.Browser.Open(address);
        }
    }
}
