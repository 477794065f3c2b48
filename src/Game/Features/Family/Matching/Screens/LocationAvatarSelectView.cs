/*
 * Shows the avatars that the player can offer, keeps both sides' choices in two placeholders and
 * has the pair react to each other. Initialize starts an attempt: it drops the old subscriptions,
 * listens to the new selector and shows the contents once Start resolves. A choice of either side
 * passes through SetMyAvatar or SetTheirAvatar and ends in ShowRelations. OnMarriageButton then
 * takes the attempt on to its outcome, after which Initialize runs again with a new selector.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Two players who have met each choose an avatar, and see which one the other has chosen. They can go on marrying until one player
/// leaves.
/// </summary>
public partial class LocationAvatarSelectView : WindowPage
{
    [Authored("Shown when both know the other's people.")]
    private SceneObject contents = null!;

    [Authored("An avatar that could be chosen.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid itemGrid = null!;

    [Authored("Moves the list.")]
    private ScrollView itemScrollView = null!;

    [Authored("Shown when there is no avatar of that gender.")]
    private SceneObject itemEmpty = null!;

    [Authored]
    private LocationAvatarSelectTab maleTab = null!;

    [Authored]
    private LocationAvatarSelectTab femaleTab = null!;

    /// <summary>
    /// Holds the sender's avatar on both players' screens; Mine and Theirs tell whose it is here.
    /// </summary>
    [Authored]
    private LocationAvatarSelectPlaceHolder sendingAvatarPlaceHolder = null!;

    [Authored]
    private LocationAvatarSelectPlaceHolder receivingAvatarPlaceHolder = null!;

    /// <summary>What listens to the present attempt.</summary>
    private readonly CompositeDisposable attempt = new();
    /// <summary>
    /// Replaced with each attempt. The attempt owns it, so clearing that disposes of it too.
    /// </summary>
    private LocationMatchingAvatarSelectModel selector = null!;
    private LocationMatchingUserModel me = null!;
    private LocationMatchingUserModel them = null!;
    /// <summary>
    /// Both genders together; the tabs and the detail page filter it.
    /// </summary>
    private List<AvatarModel> myAvatarCandidates = [];
    /// <summary>
    /// Outlives an attempt, so the player comes back to the same tab after a wedding.
    /// </summary>
    private AvatarModel.Gender selectedGender;

    public enum Relation
    {
        /// <summary>
        /// Also the answer while one of the two has not been chosen.
        /// </summary>
        Normal = 0,
        SameGender = 1,
        Hate = 2,
    }

    private LocationAvatarSelectPlaceHolder Mine => selector.IsSender ? sendingAvatarPlaceHolder : receivingAvatarPlaceHolder;

    private LocationAvatarSelectPlaceHolder Theirs => selector.IsSender ? receivingAvatarPlaceHolder : sendingAvatarPlaceHolder;

    /// <summary>
    /// The first argument names the side that may refuse. For a receiver with an affinity of -3
    /// this gives Hate, unless it is a first meeting of the families or the genders match, which is
    /// tested earlier. For a sender it doesn't give Hate.
    /// </summary>
    private Relation MyRelation => CheckRelation(selector.IsReceiver, me, them, Mine.Avatar, Theirs.Avatar);

    /// <summary>
    /// The same question with the sides swapped, so here IsSender stands for the other player being
    /// the receiver. It lets the sender see the refusal that the receiver's own screen works out as
    /// MyRelation.
    /// </summary>
    private Relation TheirRelation => CheckRelation(selector.IsSender, them, me, Theirs.Avatar, Mine.Avatar);

    /// <summary>What one thinks of the other. Only who would propose may refuse, and not at the first wedding of two families.</summary>
    public static Relation CheckRelation(bool isReceiver, LocationMatchingUserModel fromUser, LocationMatchingUserModel toUser, AvatarModel? fromAvatar, AvatarModel? toAvatar) =>
        fromAvatar is null || toAvatar is null ? Relation.Normal
        : fromAvatar.gender == toAvatar.gender ? Relation.SameGender
        : isReceiver && !fromUser.IsFirstTime && !toUser.IsFirstTime && ProposalModel.AffinityPoint(fromAvatar, toAvatar, fromUser.MstRank, toUser.MstRank) < 0 ? Relation.Hate
        : Relation.Normal;

    /// <summary>
    /// Only Hate changes the pose; SameGender looks like Normal here and is explained when the
    /// player tries to marry.
    /// </summary>
    public static AnimationRequest RelationToAnimationRequest(Relation relation) =>
        new(AnimationRequest.idleTag, relation == Relation.Hate ? "HateMaybe" : "");

    /// <summary>Begins an attempt.</summary>
    public void Initialize(LocationMatchingAvatarSelectModel matching, LocationMatchingUserModel them)
    {
        // Clear and not Dispose: a disposed CompositeDisposable would at once dispose of whatever
        // is added for the next attempt.
        attempt.Clear();
        (selector, me, this.them) = (matching, new LocationMatchingUserModel(Game.User), them);
        myAvatarCandidates = FindCandidates();
        // Moves to a tab that has people. If Male was open and just women are left, the first
        // candidate switches it to Female; with no candidates the tab stays and shows the empty
        // note.
        if (myAvatarCandidates.Count > 0 && !myAvatarCandidates.Exists(avatar => avatar.gender == selectedGender))
        {
            selectedGender = myAvatarCandidates[0].gender;
        }

        // The panel stays until Start resolves, with its timeout off, and cancelling it leaves the
        // whole meeting.
        var panel = UIManager.Instance.PresentUI<LocationWaitPanel>();
        (panel.EnableTimeout, panel.onCancel) = (false, UIManager.Instance.CloseAllUI);
        contents.SetActive(false);
        attempt.Add(selector);
        attempt.Add(selector.SelectedAsObservable().Subscribe(SetTheirAvatar));
        // The confirmation carries the avatar it was given for, so that one is shown before the
        // badge is set on it.
        attempt.Add(selector.ConfirmedAsObservable().Subscribe(avatar =>
        {
            SetTheirAvatar(avatar);
            Theirs.SetConfirmed();
        }));
        attempt.Add(selector.DisconfirmedAsObservable().Subscribe(_ => OnTheyDisconfirmed()));
        selector.LeftAsPromise().AddTo(attempt).Done(_ => OnTheyLeft());
        // Started after the subscriptions above, so that what the other does from the first moment
        // on is heard.
        selector.Start().Done(_ =>
        {
            panel.Close();
            contents.SetActive(true);
            Mine.SetMine(me);
            Theirs.SetTheirs(them);
            UpdateTabView(selectedGender);
        });
    }

    /// <summary>There is no way back but out of the window.</summary>
    public override bool OnEscapeKeyPress(bool animation)
    {
        OnCloseButtonClicked();
        return true;
    }

    public void OnMaleTabButton() => UpdateTabView(AvatarModel.Gender.Male);

    public void OnFemaleTabButton() => UpdateTabView(AvatarModel.Gender.Female);

    public void OnSentDetailButton() => OpenDetailView(sendingAvatarPlaceHolder.Avatar!);

    public void OnReceivedDetailButton() => OpenDetailView(receivingAvatarPlaceHolder.Avatar!);

    /// <summary>
    /// Ends the subscriptions and the selector for good, after which no attempt can begin on this
    /// view.
    /// </summary>
    protected override void OnDestroyed() => attempt.Dispose();

    /// <summary>The head can't leave the house.</summary>
    private List<AvatarModel> FindCandidates() => LocationSearchMatchingView.Candidates.FindAll(avatar => !(selector.IsSender && avatar.IsHead));

    /// <summary>
    /// Rebuilds the list from nothing for one gender. The grid is laid out before the scroll
    /// position is reset, because the reset depends on where the new items stand.
    /// </summary>
    private void UpdateTabView(AvatarModel.Gender gender)
    {
        selectedGender = gender;
        maleTab.SetActive(gender == AvatarModel.Gender.Male);
        femaleTab.SetActive(gender == AvatarModel.Gender.Female);
        Util.DeleteAllChildren(itemGrid.Object);
        var people = myAvatarCandidates.FindAll(avatar => avatar.gender == gender);
        foreach (var avatar in people)
        {
            var item = itemPrefab.InstantiateTo<LocationAvatarSelectItem>(itemGrid.Object);
            item.Initialize(avatar);
            (item.onSelect, item.onTabDetail) = (OnSelect, OpenDetailView);
        }

        itemEmpty.SetActive(people.Count == 0);
        itemGrid.Reposition();
        itemScrollView.ResetPosition();
    }

    private void OnSelect(AvatarModel avatar)
    {
        // Tells the selector and then shows the choice here, for a tap in the list as well as a
        // decision on the detail page.
        selector.Select(avatar);
        SetMyAvatar(avatar);
    }

    private void SetMyAvatar(AvatarModel avatar)
    {
        Mine.SetAvatar(avatar);
        ShowRelations();
    }

    private void SetTheirAvatar(AvatarModel? avatar)
    {
        Theirs.SetAvatar(avatar);
        ShowRelations();
    }

    /// <summary>
    /// Both sides are worked out anew whichever avatar changed, since each relation depends on the
    /// pair.
    /// </summary>
    private void ShowRelations()
    {
        Mine.ChangeAnimation(RelationToAnimationRequest(MyRelation));
        Theirs.ChangeAnimation(RelationToAnimationRequest(TheirRelation));
    }

    private void OpenDetailView(AvatarModel avatar)
    {
        var page = Push<AvatarWidgetView>();
        // The other's avatar is shown alone and can't be chosen. An own avatar opens among the
        // candidates of its gender, starting at its place in that list, and can be decided on
        // there.
        if (avatar.userId != Game.User.Id)
        {
            page.InitializeForLocation([avatar], 0, them.ToPlayer(), null, null);
            return;
        }

        var people = myAvatarCandidates.FindAll(other => other.gender == avatar.gender);
        page.InitializeForLocation(people, people.IndexOf(avatar), Game.User.AsPlayer(), Localization.Get("LocationAvatarSelectView.Detail.Decide"), chosen =>
        {
            // Returns to this view before the choice is made, so that the reaction plays where the
            // player can see it.
            navigation?.PopToUI(this, true);
            OnSelect(chosen);
        });
    }
}
