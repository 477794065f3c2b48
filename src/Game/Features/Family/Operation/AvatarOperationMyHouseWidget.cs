using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the player can do for somebody of his own family. Adults and children have different buttons.</summary>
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

    private AvatarWidgetView view = null!;
    private NpcSpouseScheduleModel? npcSpouseSchedule;

    private List<ProposalModel> Offers => Game.User.Proposals.SelectOfferedModels(avatar);

    public override void Initialize(AvatarModel avatar, AvatarWidgetView view) => (this.avatar, this.view) = (avatar, view);

    public override void UpdateWidget()
    {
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
        bringFriendButton.Initialize(null);
        marriageButtonBadge.Count = Offers.Count;
        (retireButton.Enabled, changeClothesButton.Enabled, marriageButton.Enabled) = (false, false, true);
        Tutorial.IndicatorFactory.GenerateForUI(marriageButton.Object, new(0, 30), Indicator.Direction.Down, popOnDestroy: true, Indicator.LabelType.Tap);
    }

    private void SetupForAdult()
    {
        var isGifted = Game.User.GiftedAction.IsGiftedAvatar(avatar);
        npcSpouseSchedule = Game.User.NpcSpouseSchedules.Find(schedule => schedule.AvatarId == avatar.id && schedule.IsVisible);
        bringFriendButton.Initialize(npcSpouseSchedule);
        marriageButtonBadge.Count = Offers.Count;
        retireButton.Enabled = avatar.CanRetire && !isGifted;
        changeClothesButton.Enabled = true;
        marriageButton.Enabled = !(avatar.IsHead || avatar.IsMarried || avatar.IsVoyaging || avatar.IsTooYoungToHaveFamily || isGifted);
    }

    private void SetupForChild()
    {
        futureButton.Object.SetActive(avatar.IsBaby);
        changeClothesChildButton.Object.SetActive(!avatar.IsBaby);
    }
}
