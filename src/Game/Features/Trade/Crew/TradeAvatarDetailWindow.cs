/*
 * Pages through a list of containers and shows the avatar of the current one. Initialize sets the
 * list and the starting index, and the arrows move the index, redraw and then emit on changeIndex.
 * The button only emits the current container on selection, so callers subscribe to both streams
 * and set the button's text and state themselves. The derived window adds the mark of choice and
 * the counts, which its caller must also keep up to date.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Shows an avatar of a list, with arrows to the others. The caller decides what the button does.</summary>
public class TradeAvatarDetailWindow : WindowUI
{
    private readonly Subject<TradeShipAvatarContainerModel> selection = new();
    private readonly Subject<TradeShipAvatarContainerModel> changeIndex = new();

    [Authored]
    private TradeAvatarPanel tradeAvatarPanel = null!;

    [Authored]
    private AvatarStatusView avatarStatusView = null!;

    [Authored]
    private Label dressCodeLabel = null!;

    [Authored]
    private Label buttonTextLabel = null!;

    [Authored]
    private Button selectionButton = null!;

    /// <summary>
    /// The caller's own list, not a copy: if it shrinks while the window is open, index may point
    /// past its end.
    /// </summary>
    private List<TradeShipAvatarContainerModel> avatarContainers = [];
    private int index;

    /// <summary>
    /// Throws while the list is empty, so Initialize must come first, with at least one container.
    /// </summary>
    public TradeShipAvatarContainerModel CurrentContainer => avatarContainers[index];

    /// <summary>Emits the avatar shown when the player presses the button.</summary>
    public Observable<TradeShipAvatarContainerModel> SelectionObservable => selection;

    /// <summary>Emits the avatar shown when the player turns the page.</summary>
    public Observable<TradeShipAvatarContainerModel> ChangeIndexObservable => changeIndex;

    public string ButtonText
    {
        set => buttonTextLabel.Text = value;
    }

    public bool IsEnabledButton
    {
        set => selectionButton.Enabled = value;
    }

    /// <summary>
    /// The index must lie within the list. The first avatar is drawn but not emitted on
    /// changeIndex, so the caller has to set up its own labels for it.
    /// </summary>
    public void Initialize(List<TradeShipAvatarContainerModel> avatarContainers, int initIndex, bool isShowDecideButton)
    {
        (this.avatarContainers, index) = (avatarContainers, initIndex);
        selectionButton.Object.SetActive(isShowDecideButton);
        UpdateView();
    }

    public void SetTheme(UITheme? theme) => Theme = theme;

    public void OnSelection() => selection.OnNext(CurrentContainer);

    public void OnLeftAvatarButton() => Turn(-1);

    public void OnRightAvatarButton() => Turn(1);

    private void Turn(int pages)
    {
        // Adding the count keeps the left turn from going negative. With 5 avatars, left from 0
        // gives (0 - 1 + 5) % 5 = 4, and right from 4 gives (4 + 1 + 5) % 5 = 0.
        index = (index + pages + avatarContainers.Count) % avatarContainers.Count;
        UpdateView();
        changeIndex.OnNext(CurrentContainer);
    }

    private void UpdateView()
    {
        // A container without an avatar leaves the former figure in place, though the index has
        // moved and the turn is still emitted.
        if (CurrentContainer.Avatar is not { } avatar)
        {
            return;
        }

        // Asks the player's ship by avatar id, not the list shown, so someone merely chosen for
        // the crew does not bear the sailor's sign yet.
        var isSailor = Game.User.TradeShip.AvatarContainers.Exists(place => place.AvatarId == avatar.id);
        tradeAvatarPanel.Initialize(avatar, CurrentContainer.IsCaptain, isSailor, null, false, null);
        avatarStatusView.Initialize(avatar, false);
        dressCodeLabel.Text = $"{avatar.costume.Mst.Rarity}";
    }
}

/// <summary>Shows an avatar while the player chooses a crew: whether the avatar is chosen, and how much room is left.</summary>
public class TradeShipAvatarSelectDetailWindow : TradeAvatarDetailWindow
{
    [Authored]
    private Label containerCountLabel = null!;

    [Authored]
    private Label emptyCountLabel = null!;

    [Authored("Where it says that the ship is full.")]
    private SceneObject popupMessagePivot = null!;

    [Authored]
    private SceneObject selectionIcon = null!;

    public System.Numerics.Vector3 PopupMessagePivot => popupMessagePivot.Position;

    public void UpdateSelection(bool isSelected) => selectionIcon.SetActive(isSelected);

    public void UpdateCountLabel(int containerCount, int emptyCount) => (containerCountLabel.Text, emptyCountLabel.Text) = ($"{containerCount}", $"{emptyCount}");
}
