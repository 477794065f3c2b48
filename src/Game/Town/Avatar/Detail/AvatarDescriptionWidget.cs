/*
 * Fills the lines about an avatar: family, degree, relation to the player, last visit and dress
 * code. Callers pick lines through the Set, Show and Hide methods, which store flags, and
 * Initialize brings the avatar. UpdateView then runs the Setup methods, each of which weighs its
 * flag against the data and switches its line on or off. Setup methods that a Show method calls
 * directly cope with a missing avatar or owner, so lines can be asked for before Initialize. The
 * name on the owner button arrives later, from a request.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Where an avatar comes from and what there is to tell. The caller says which lines are wanted; each line then
/// shows when it has something to say.
/// </summary>
public class AvatarDescriptionWidget : Component
{
    [Authored("The avatar's family, when there is nothing more to learn about it.")]
    private Label ownerNameLabel = null!;

    [Authored("That line.")]
    private SceneObject ownerObject = null!;

    [Authored("Leads to the family that the avatar comes from.")]
    private Button ownerButton = null!;

    [Authored]
    private Label ownerButtonLabel = null!;

    [Authored("Opens the list of the avatar's relatives.")]
    private Button familyButton = null!;

    [Authored]
    private Label graduationUniversityLabel = null!;

    [Authored]
    private SceneObject graduationUniversityObject = null!;

    [Authored("Marks the best of a year.")]
    private SceneObject topIcon = null!;

    [Authored("How the player stands to the owner.")]
    private Label relationLabel = null!;

    [Authored]
    private SceneObject relationObject = null!;

    [Authored("Both have each other among their friends.")]
    private SceneObject relationBothObject = null!;

    [Authored("Only one of them has the other.")]
    private SceneObject relationFriendObject = null!;

    [Authored("When the owner was here last.")]
    private Label lastAccessedAt = null!;

    [Authored]
    private SceneObject lastAccessedAtObj = null!;

    [Authored("What the extra line is about.")]
    private Label generatePositionSubjectLabel = null!;

    [Authored("What it says.")]
    private Label generatePositionLabel = null!;

    [Authored]
    private SceneObject generatePositionObject = null!;

    [Authored("How a candidate appears to the butler.")]
    private Label npcRelationshipLabel = null!;

    [Authored]
    private SceneObject npcRelationshipObject = null!;

    [Authored("Holds the lines.")]
    private Grid facts = null!;

    [Authored("How fine the avatar's clothes are.")]
    private Label dressCodeLabel = null!;

    [Authored]
    private SceneObject dressCodeObject = null!;

    private AvatarModel? avatar;
    private UserProfileModel? owner;
    private UserProfileModel? neigborOwner;
    private bool isNeigbor;
    /// <summary>
    /// Set by SetOwner for good; Initialize then keeps that owner. Otherwise it takes the owner
    /// anew from each avatar.
    /// </summary>
    private bool isOwnerSet;
    private bool isShowOwnerButton;
    private bool isShowFamily;
    private bool isShowRelationship;
    private bool isShowLastAccessedAt;
    private bool isDressCode;

    /// <summary>What the button to the relatives does.</summary>
    public Action<AvatarModel>? OpenFamilyWindow { get; set; }

    /// <summary>
    /// The family name and the relation follow this; the last visit reads owner itself, even while
    /// a neighbour is set.
    /// </summary>
    public UserProfileModel? Owner => isNeigbor ? neigborOwner : owner;

    private static int UserId => Game.User.Id;

    /// <summary>
    /// Only stores the owner and ends the neighbour's turn; the lines change when their Setup
    /// methods next run.
    /// </summary>
    public void SetOwner(UserProfileModel owner) => (isNeigbor, isOwnerSet, this.owner) = (false, true, owner);

    /// <summary>
    /// Leaves owner untouched, so the line about the last visit still tells of that one.
    /// </summary>
    public void SetNeigbor(UserProfileModel neigbor) => (isNeigbor, neigborOwner) = (true, neigbor);

    public void ShowFamily(Action<AvatarModel>? open)
    {
        // Null keeps the action that was set before.
        OpenFamilyWindow = open ?? OpenFamilyWindow;
        SetFamily(true);
    }

    public void HideFamily() => SetFamily(false);

    public void ShowRelationship()
    {
        isShowRelationship = true;
        SetupRelationshipWidget();
    }

    public void ShowLastAccesedAt()
    {
        isShowLastAccessedAt = true;
        SetupLastAccessedAtWidget();
    }

    public void ShowOwnerButton()
    {
        isShowOwnerButton = true;
        SetupOwnerWidget();
    }

    /// <summary>Seen from the next change on.</summary>
    public void ShowDressCode() => isDressCode = true;

    /// <inheritdoc cref="ShowDressCode"/>
    public void HideDressCode() => isDressCode = false;

    /// <summary>One more line.</summary>
    public void AddGeneratePosition(string subject, string value)
    {
        // There is a single extra line, so a second call replaces its text. Before Initialize,
        // UpdateView returns early and the grid is laid out once the avatar is there.
        generatePositionObject.SetActive(true);
        generatePositionSubjectLabel.Text = subject;
        generatePositionLabel.Text = value;
        UpdateView();
    }

    public void Initialize(AvatarModel avatar)
    {
        this.avatar = avatar;
        if (!isOwnerSet)
        {
            // An avatar without a profile counts as the player's own.
            owner = avatar.UserProfile ?? Game.User.AsPlayer();
        }

        UpdateView();
    }

    public void OnFamilyButton() => OpenFamilyWindow?.Invoke(avatar!);

    private void UpdateView()
    {
        if (avatar is null)
        {
            return;
        }

        SetupOwnerWidget();
        SetupUniversityWidget(avatar);
        SetupRelationshipWidget();
        SetupLastAccessedAtWidget();
        SetupDressCode(avatar);
        // Comes last, when it is settled which lines are on, so that the grid is arranged for
        // those.
        facts.Reposition();
    }

    /// <summary>
    /// Switches the button at once, whoever the avatar is. SetupOwnerWidget applies the rule for
    /// made-up people when it next runs, and needs the flag for that.
    /// </summary>
    private void SetFamily(bool isShown)
    {
        isShowFamily = isShown;
        familyButton.Object.SetActive(isShown);
    }

    private void SetupOwnerWidget()
    {
        if (avatar is null)
        {
            return;
        }

        // Candidates and dummies have no relatives to list and no family to name, so neither the
        // button nor the owner line is shown for them.
        var isMadeUp = avatar is NpcAvatarModel or DummyAvatarModel;
        npcRelationshipObject.SetActive(avatar is NpcAvatarModel);
        familyButton.Object.SetActive(isShowFamily && !isMadeUp);
        // Both go off first, so that nothing stays from the avatar before when this one is made up
        // or has no familyId. ShowOwnerNameWidget then turns on exactly one of them.
        ownerObject.SetActive(false);
        ownerButton.Object.SetActive(false);
        if (avatar is NpcAvatarModel candidate)
        {
            npcRelationshipLabel.Text = BringFriendDecorator.GetRelationshipString(candidate.relationship);
        }
        else if (!isMadeUp && avatar.familyId is { } family)
        {
            ShowOwnerNameWidget(avatar, family);
        }
    }

    /// <summary>A button where the family is another one than the owner's, and there is more to learn about it.</summary>
    private void ShowOwnerNameWidget(AvatarModel avatar, int family)
    {
        // With isShowOwnerButton, any family but the player's gets a button: for UserId 7, family
        // 9 gives a button and family 7 a plain name. Without it isShowFamily is needed too; then
        // the button is for the player's own family while a neighbour is set, and otherwise for
        // avatars of Foreign origin.
        var isButton = isShowOwnerButton ? family != UserId
            : isShowFamily && (isNeigbor ? family == UserId : avatar.origin == AvatarModel.Origin.Foreign);
        ownerObject.SetActive(!isButton);
        ownerButton.Object.SetActive(isButton);
        if (!isButton)
        {
            ownerNameLabel.Text = Owner is null ? "" : UserDecorator.FamilyName(Owner);
            return;
        }

        // The former name and click are cleared before the request, so the button doesn't lead to
        // the previous family while the answer is under way.
        ownerButtonLabel.Text = "";
        ownerButton.Click.Clear();
        NeighborUserModel.PlayerInfo(family).AddTo(this).Done(player =>
        {
            // Another avatar may have been set while the request ran; its late answer is dropped,
            // or it would put the wrong family on the button.
            if (avatar == this.avatar)
            {
                ownerButtonLabel.Text = UserDecorator.FamilyName(player);
                ownerButton.Click.Set(() => UIManager.Instance.PresentUI<OwnerInfoWindow>(window => window.Initialize(player)));
                SetupRelationshipWidget();
            }
        });
    }

    private void SetupUniversityWidget(AvatarModel avatar)
    {
        // A degree in any state but Received counts as none, and hides the line.
        var degree = avatar.universityDegree is { state: UniversityDegreeModel.State.Received } received ? received : null;
        graduationUniversityObject.SetActive(degree is not null);
        if (degree is not null && MstUniversity.FindByID(degree.mstUniversityId) is { } university)
        {
            graduationUniversityLabel.Text = string.Format(Localization.Get("Common.Avatar.GraduateUniversity"), university.FullName);
            topIcon.SetActive(degree.IsTop);
        }
    }

    private void SetupRelationshipWidget()
    {
        // A missing owner fails the pattern just as one who isn't a friend does, so Owner is not
        // null wherever isShown is true.
        var isShown = isShowRelationship && Owner is { IsFriend: true };
        relationObject.SetActive(isShown);
        if (isShown)
        {
            relationBothObject.SetActive(Owner!.IsBothFriend);
            relationFriendObject.SetActive(!Owner.IsBothFriend);
            relationLabel.Text = UserDecorator.FriendRelationshipText(Owner);
        }
    }

    private void SetupLastAccessedAtWidget()
    {
        lastAccessedAtObj.SetActive(isShowLastAccessedAt && owner is not null);
        if (isShowLastAccessedAt && owner is not null)
        {
            lastAccessedAt.Text = UserDecorator.LastAccessedAtText(owner);
        }
    }

    private void SetupDressCode(AvatarModel avatar)
    {
        // ShowDressCode alone isn't enough: the line also needs the home scene and an avatar that
        // isn't a dummy. What it shows is the rarity of the costume being worn.
        var isShown = isDressCode && avatar is not DummyAvatarModel && SceneContext.IsHome;
        dressCodeObject.SetActive(isShown);
        if (isShown)
        {
            dressCodeLabel.Text = avatar.costume.Mst.Rarity.ToString();
        }
    }
}
