/*
 * Lets the player put together a crew and sends the change to the ship. Three lists carry the
 * state: the crew on board, the crew as chosen, and the inherited list of all rows shown. A tap
 * changes only the chosen list, and OnDecide leads to Decide, which compares it with the crew on
 * board. A crew without a captain goes on to the captain page, which saves both together; on
 * return this page reloads, calls onDecide and goes back by itself.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;
using Sailor = Marrowby.TradeShipAvatarContainerModel;

namespace Marrowby;

/// <summary>Chooses the crew among those on board and all who are free. Each takes a container.</summary>
public class TradeShipAvatarSelectView : TradeShipCrewPage
{
    [Authored]
    private Label decideButtonLabel = null!, selectedAvatarlabel = null!, availableLabel = null!;

    [Authored("Nobody can sail.")]
    private SceneObject nothingLabel = null!;

    private List<Sailor> selectedContainers = [];
    private List<Sailor> originalSelectedContainers = [];
    private Action? onDecide;
    /// <summary>
    /// Kept after the push, because IsDone is read from it when this page comes back.
    /// </summary>
    private TradeShipCaptainSelectView? captainSelectView;

    /// <summary>The choice of a captain has saved the crew. Then nothing is left to choose here, and the page is passed unseen.</summary>
    private bool IsSavedWithCaptain => captainSelectView is { IsDone: true };

    /// <summary>
    /// An empty crew needs no captain, so all may be sent ashore directly.
    /// </summary>
    private bool IsCaptainSelectRequired => selectedContainers.Count > 0 && !selectedContainers.Exists(static place => place.IsCaptain);

    /// <param name="onDecide">The crew has been changed.</param>
    public void Initialize(Action? onDecide)
    {
        this.onDecide = onDecide;
        InitializeScrollView(InitializeContainers);
        InitializeContainers(null);
    }

    public override void Resume(bool animation)
    {
        // Hidden before the base class resumes the page, so that it does not flash up on the way
        // back from a saved captain.
        MainPanel!.Object.SetActive(!IsSavedWithCaptain);
        base.Resume(animation && !IsSavedWithCaptain);
    }

    public override void OnSelect(TradeShipAvatarSelectElement element) => SelectAction(element.Container, element.Object.Position);

    public override void OnDetailAvatar(TradeShipAvatarSelectElement element)
    {
        var window = ShowDetail<TradeShipAvatarSelectDetailWindow>(element, "UI.Ingame.Trade.Container.AvatarContainer.TradeShipAvatarSelectDetailWindow.AssignLabel");
        void Show(Sailor shown)
        {
            window.UpdateSelection(IsSelected(shown));
            window.ButtonText = TradeDecorator.Text(IsSelected(shown) ? "AvatarSelectView.Leave" : "AvatarSelectView.Board");
            window.UpdateCountLabel(selectedContainers.Count, GetEmptyCount());
        }

        // The window emits nothing for the avatar it opens with, so the first one is filled in by
        // hand.
        Show(element.Container);
        window.ChangeIndexObservable.Subscribe(Show).AddTo(window);
        window.SelectionObservable.Subscribe(shown =>
        {
            // The choice must change first, since Show reads it for the mark, the button's text
            // and the counts. On a full ship the choice stays as it was, and so do they.
            SelectAction(shown, window.PopupMessagePivot);
            Show(shown);
        }).AddTo(window);
    }

    /// <summary>Those who are chosen or on board stay before the others.</summary>
    public void OnSortButton()
    {
        var window = UIManager.Instance.PresentUI<AvatarSortWindow>();
        window.Initialize(availableContainers.ConvertAll(static place => place.Avatar!), "TradeShipAvatarSortView");
        window.OnSortObservable.Subscribe(sorted =>
        {
            // True sorts after false, hence the descending order to put chosen and boarded first.
            // ToList is needed before Clear: the query is lazy and would otherwise read the
            // emptied list.
            var rows = availableContainers.OrderByDescending(place => IsSelected(place) || IsJoined(place)).ThenBy(place => sorted.IndexOf(place.Avatar!)).ToList();
            availableContainers.Clear();
            availableContainers.AddRange(rows);
            RefreshView();
        }).AddTo(this);
    }

    public void OnDecide()
    {
        // Exactly the restricted number is still allowed; only more than that is refused.
        if (Ship.Tutorial.RestrictAvatarContainer && selectedContainers.Count > TradeShipTutorialStatus.RestrictAvatarContainers)
        {
            AvatarConfirmWindow.GenerateOKAsButler(TradeDecorator.Text("Tutorial.RestrictAvatarContainers"));
            return;
        }

        AvatarEventChecker.Instance.CheckTradeEvent(hasRetired =>
        {
            // If someone has retired, nothing is sent, and the player has to decide again.
            if (!hasRetired)
            {
                Decide();
            }
        });
    }

    protected override bool IsSelected(Sailor container) => selectedContainers.Contains(container);

    protected override bool IsJoined(Sailor container) => originalSelectedContainers.Contains(container);

    protected override void UpdateDecideButton()
    {
        decideButtonLabel.Text = TradeDecorator.Text(IsCaptainSelectRequired ? "AvatarSelectView.Decide.SelectCaptain" : "AvatarSelectView.Decide.Excecute");
        // Without a captain the button leads on to the captain page, even if the crew is
        // unchanged. Otherwise the crew must differ as a set, whatever the order: choosing C and
        // dropping C again disables the button.
        decideButton.Enabled = IsCaptainSelectRequired || !originalSelectedContainers.ToHashSet().SetEquals(selectedContainers);
        (selectedAvatarlabel.Text, availableLabel.Text) = ($"{selectedContainers.Count}", $"{GetEmptyCount()}");
    }

    protected override void WillAppear()
    {
        base.WillAppear();
        if (IsSavedWithCaptain)
        {
            // Makes the saved crew the original one before the page appears and Done is called.
            InitializeContainers(null);
        }
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        if (IsSavedWithCaptain)
        {
            Done();
        }
    }

    /// <summary>
    /// Any one of the four is enough: a visible visit of a spouse, marriage activity, a proposal
    /// made or one received.
    /// </summary>
    private static bool HasMarriageBusiness(AvatarModel avatar) =>
        Game.User.NpcSpouseSchedules.Exists(visit => visit.IsVisible && visit.AvatarId == avatar.id)
        || avatar.MarriageActivity || Game.User.Proposals.Proposing(avatar) || Game.User.Proposals.SelectOfferedModels(avatar).Count > 0;

    /// <summary>
    /// Sailors and goods share the capacity. With 10 places, 3 chosen and 4 goods, 3 are left. The
    /// chosen crew is counted, not the one on board, so dropping a sailor frees a place before
    /// anything is saved.
    /// </summary>
    private int GetEmptyCount() => Ship.ContainerCapacity - selectedContainers.Count - Ship.ProductContainers.Count;

    /// <summary>
    /// Also the callback for an avatar who is gone, who is then left out. With null, the comparison
    /// holds for every place, and all are kept. Choices not yet saved are lost in both cases.
    /// </summary>
    private void InitializeContainers(AvatarModel? gone)
    {
        originalSelectedContainers = Ship.AvatarContainers.FindAll(place => place.AvatarId != gone?.id);
        // A copy, because the choice is edited in place and the original must stay for comparison.
        selectedContainers = [.. originalSelectedContainers];
        availableContainers.Clear();
        availableContainers.AddRange(originalSelectedContainers);
        // Adds free avatars who can work and were not gifted. Those on board are already in the
        // list and would otherwise appear twice. The new containers exist only here until Decide
        // sends them.
        availableContainers.AddRange(Game.User.Avatars
            .Where(avatar => avatar != gone && avatar is { IsAvailable: true, Workable: true } && !Game.User.GiftedAction.IsGiftedAvatar(avatar))
            .Where(avatar => !originalSelectedContainers.Exists(place => place.AvatarId == avatar.id))
            .Select(static avatar => new Sailor(avatar.id!.Value, false)));
        nothingLabel.SetActive(availableContainers.Count == 0);
        RefreshView();
    }

    private void SelectAction(Sailor container, Vector3 messagePosition)
    {
        // Remove tells whether the container was chosen, which makes this a toggle. Room is needed
        // only for adding, so a sailor can leave a full ship.
        if (!selectedContainers.Remove(container))
        {
            if (GetEmptyCount() > 0)
            {
                selectedContainers.Add(container);
            }
            else
            {
                PopupMessageNotifier.Instance.NoticeMessageOnUI(TradeDecorator.Text("ContainerView.CapacityOver"), messagePosition, AwakeSeType.SeType.Normal);
            }
        }

        ShowSelection();
    }

    private void Decide()
    {
        // Comes before the question of a captain, and looks at the whole chosen crew, those
        // already on board included.
        if (selectedContainers.Exists(static place => HasMarriageBusiness(place.Avatar!)))
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("AvatarSelectView.RemainProposals"), new AnimationRequest(AnimationRequest.unskillful));
        }
        else if (IsCaptainSelectRequired)
        {
            captainSelectView = Navigation!.Push<TradeShipCaptainSelectView>();
            captainSelectView.InitializeWithPendingContainers(selectedContainers);
        }
        else
        {
            // Sends only the difference, those who join first and those who leave second. With A
            // and B on board and B and C chosen, C joins and A leaves.
            Edit([.. selectedContainers.Except(originalSelectedContainers)], [.. originalSelectedContainers.Except(selectedContainers)], Done);
        }
    }

    private void Done()
    {
        onDecide?.Invoke();
        // After the captain page has saved, the page goes back with false, as it was never shown
        // again.
        Navigation?.Back(!IsSavedWithCaptain);
    }
}
