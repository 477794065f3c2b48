/*
 * Shows one reward and turns the gestures on its picture into streams that carry the reward's id.
 * OnCreated ties the handler's callbacks to the OnSelf methods, which push whatever RewardId the
 * last SetReward left. A list can therefore subscribe once and go on listening while the cell is
 * filled with other rewards.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>A reward in a list. Its streams tell the list what the finger does on its picture.</summary>
public class EventRewardElement : EvtRewardItemBase
{
    private readonly Subject<int> onTapCostumeIcon = new();
    private readonly Subject<int> onPressCostumeIcon = new();
    private readonly Subject<int> onPressUpCostumeIcon = new();
    private readonly Subject<int> onDragCostumeIcon = new();

    [Authored("Around the picture.")]
    private EvtRewardItemHandler itemHandler = null!;

    /// <summary>
    /// -1 until the first SetReward.
    /// </summary>
    public int RewardId { get; private set; } = -1;

    public Observable<int> OnTapCostumeIcon => onTapCostumeIcon;

    public Observable<int> OnPressCostumeIcon => onPressCostumeIcon;

    public Observable<int> OnPressUpCostumeIcon => onPressUpCostumeIcon;

    public Observable<int> OnDragCostumeIcon => onDragCostumeIcon;

    /// <summary>A reward that names nothing leaves the cell as it was.</summary>
    public void SetReward(IEvtRewardStandard reward)
    {
        RewardId = reward.Id;
        // The first value that is set wins, in this order: a reward with both an item and money
        // shows only the item.
        if (reward.MstDecorationFacilityId is { } decoration)
        {
            SetDecorationIcon(decoration, reward.Amount);
        }
        else if (reward.MstItemId is { } item)
        {
            SetItemIcon(item, reward.Amount);
        }
        else if (reward.Money is { } money)
        {
            // Money, like crystal below, is itself the number to show, so Amount isn't used.
            SetMoneyIcon(money);
        }
        else if (reward.Crystal is { } crystal)
        {
            SetCrystalIcon(crystal);
        }
        else if (reward.MstTalismanId is { } talisman)
        {
            SetTalismanIcon(talisman, reward.Amount);
        }
    }

    public override void OnSelfClick()
    {
        base.OnSelfClick();
        onTapCostumeIcon.OnNext(RewardId);
    }

    /// <summary>
    /// EventRollScrollViewBase closes the bubble of a long press on this.
    /// </summary>
    public override void OnSelfPressUp() => onPressUpCostumeIcon.OnNext(RewardId);

    public override void OnSelfDrag()
    {
        base.OnSelfDrag();
        onDragCostumeIcon.OnNext(RewardId);
    }

    public override void OnSelfLongPress()
    {
        base.OnSelfLongPress();
        onPressCostumeIcon.OnNext(RewardId);
    }

    protected override void OnCreated()
    {
        // These are the virtual methods, so an override in a subclass receives the gesture too.
        itemHandler.onTap = OnSelfClick;
        itemHandler.onLongPress = OnSelfLongPress;
        itemHandler.onPressUp = OnSelfPressUp;
        itemHandler.onDrag = OnSelfDrag;
    }
}
