/*
 * Decides which buttons an avatar of the family gets, which of them can be pressed, and why the
 * others can't. Initialize only stores the avatar and its view; UpdateWidget then does the work
 * and can be called again whenever the avatar changes. It hides both button grids for a retired
 * avatar, and otherwise branches into the setup for a child, for the tutorial or for an adult. The
 * adult setup also finds the friend's schedule that a later press on the bring-friend button
 * relies on.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the player can do for an avatar of the own family. Adults and children have different buttons.</summary>
public partial class AvatarOperationMyHouseWidget : OwnAvatarOperation
{
    [Authored("The buttons of those who work.")]
    private SceneObject adultButtonGrid = null!;

    [Authored]
    private Button retireButton = null!;

    [Authored]
    private BringFriendButton bringFriendButton = null!;

    [Authored]
    private Button changeClothesButton = null!;

    [Authored]
    private Button marriageButton = null!;

    [Authored("How many have proposed.")]
    private Badge marriageButtonBadge = null!;

    [Authored("The buttons of children.")]
    private SceneObject childButtonGrid = null!;

    [Authored]
    private Button futureButton = null!;

    [Authored]
    private Button changeClothesChildButton = null!;

    [Authored("Why the avatar can't retire, be brought to meet a friend, or marry.")]
    private ReasonTag retireReason = null!, bringFriendReason = null!, marriageReason = null!;

    private AvatarWidgetView view = null!;
    /// <summary>
    /// Set by SetupForAdult alone; null while no friend is waiting for this avatar.
    /// </summary>
    private NpcSpouseScheduleModel? npcSpouseSchedule;

    /// <summary>
    /// Selected anew at each reading, so the badge follows proposals that have come or gone since
    /// the last update.
    /// </summary>
    private List<ProposalModel> Offers => Game.User.Proposals.SelectOfferedModels(avatar);

    public override void Initialize(AvatarModel avatar, AvatarWidgetView view) => (this.avatar, this.view) = (avatar, view);

    public override void UpdateWidget()
    {
        // Being able to work is what makes an adult here, and a retired avatar gets neither grid.
        var isAdult = avatar.CanBeginWork;
        adultButtonGrid.SetActive(!avatar.retired && isAdult);
        childButtonGrid.SetActive(!avatar.retired && !isAdult);
        if (avatar.retired)
        {
            return;
        }

        if (!isAdult)
        {
            SetupForChild();
        }
        else if (Game.User.InTutorial)
        {
            SetupForTutorial();
        }
        else
        {
            SetupForAdult();
        }
    }

    /// <summary>The first lessons only lead to the wedding.</summary>
    private void SetupForTutorial()
    {
        // No schedule is handed over, so no friend can be brought during the lessons.
        bringFriendButton.Initialize(null);
        marriageButtonBadge.Count = Offers.Count;
        (retireButton.Enabled, changeClothesButton.Enabled, marriageButton.Enabled) = (false, false, true);
        ShowReasons(null, null, null);
        Tutorial.IndicatorFactory.GenerateForUI(marriageButton.Object, new(0, 30), Indicator.Direction.Down, popOnDestroy: true, Indicator.LabelType.Tap);
    }

    private void SetupForAdult()
    {
        var isGifted = Game.User.GiftedAction.IsGiftedAvatar(avatar);
        // An invisible schedule is passed over, so it counts as no friend at all.
        npcSpouseSchedule = Game.User.NpcSpouseSchedules.Find(schedule => schedule.AvatarId == avatar.id && schedule.IsVisible);
        bringFriendButton.Initialize(npcSpouseSchedule);
        marriageButtonBadge.Count = Offers.Count;
        retireButton.Enabled = avatar.CanRetire && !isGifted;
        // Needed because SetupForTutorial switches this button off, and the same widget may be
        // updated after the lessons.
        changeClothesButton.Enabled = true;
        marriageButton.Enabled = !(avatar.IsHead || avatar.IsMarried || avatar.IsVoyaging || avatar.IsTooYoungToHaveFamily || isGifted);
        // The first reason that fits wins. A married avatar at sea without a friend is told
        // "Married" for the visit, since ReasonToStaySingle comes before ReasonToStayAlone. For
        // marriage, what remains after ReasonToStaySingle is a voyage or being the head, so an
        // unmarried head at home gets "Head".
        ShowReasons(
            retireButton.Enabled ? null : isGifted ? Reason("Gifted") : avatar.IsVoyaging ? Reason("Voyaging") : avatar.CanForceRetire ? null : Reason("Age", LifeStages.RetireAgeMin),
            npcSpouseSchedule is not null ? null : ReasonToStaySingle(isGifted) ?? ReasonToStayAlone(),
            marriageButton.Enabled ? null : ReasonToStaySingle(isGifted) ?? Reason(avatar.IsVoyaging ? "Voyaging" : "Head"));
    }

    /// <summary>
    /// The age fills a placeholder in texts that have one; string.Format ignores it in the others,
    /// so they can leave it at 0.
    /// </summary>
    private static string Reason(string key, int age = 0) => string.Format(Localization.Get("AvatarOperation.WhyNot." + key), age);

    /// <summary>Null for an avatar that can marry in one way or another.</summary>
    private string? ReasonToStaySingle(bool isGifted) => isGifted ? Reason("Gifted")
        : avatar.IsMarried ? Reason("Married")
        : avatar.IsTooYoungToHaveFamily ? Reason("Age", LifeStages.FamilyAgeMin)
        : null;

    /// <summary>Friends visit neither sailors nor avatars that have grown too old for a family.</summary>
    private string ReasonToStayAlone() => avatar.IsVoyaging ? Reason("Voyaging")
        : avatar.IsTooOldToHaveFamily ? Reason("Old", LifeStages.FamilyAgeMax)
        : Reason("NoFriend");

    private void ShowReasons(string? retire, string? bringFriend, string? marriage)
    {
        retireReason.Show(retire);
        bringFriendReason.Show(bringFriend);
        marriageReason.Show(marriage);
    }

    /// <summary>
    /// The two buttons exclude each other: a baby has the look at its future, an older child has
    /// the clothes.
    /// </summary>
    private void SetupForChild()
    {
        futureButton.Object.SetActive(avatar.IsBaby);
        changeClothesChildButton.Object.SetActive(!avatar.IsBaby);
    }
}
