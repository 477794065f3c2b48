/*
 * Leads the princess's place through its states: locked below a rank, ready to be promised,
 * promised with a deadline, sad after a failure, or resting when the day's promises are used up.
 * UpdateView derives the graphics from the order and, unless it is locked or delivered, restarts
 * the countdown, whose end leads through OnComplete back to UpdateView. ReceiveOrder and Accept
 * make a promise, while AskToRecover and OnDiamondUsed end her sadness. The base class keeps the
 * counter and swaps orders in Follow.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The princess's wish for clothes. She must be promised them first, as often a day as she allows; a promise that isn't kept makes
/// her sad for a while.
/// </summary>
public class PrincessOrderBoardItem : OrderBoardItem
{
    [Authored("How much rank it brings.")]
    private Label rankLabel = null!;

    [Authored("Shown with a wish.")]
    private SceneObject rankRow = null!;

    [Authored("Beside the wish that waits for tomorrow.")]
    private SceneObject restingFace = null!;

    [Authored("Shown while a broken promise saddens her.")]
    private SceneObject sadGraphic = null!;

    [Authored("How glad she is.")]
    private Label activePercentageLabel = null!;

    [Authored("The same while she waits or is sad.")]
    private Label failedPercentageLabel = null!;

    [Authored("How often she can still be promised something today.")]
    private Label countLabel = null!;

    [Authored("How long is left.")]
    private Label timeLabel = null!;

    [Authored("Shown while a promise can be made.")]
    private SceneObject activeBadge = null!;

    [Authored("Cheers her up for crystals.")]
    private SceneObject failedOrderGraphic = null!;

    [Authored]
    private Label needCrystalLabel = null!;

    /// <summary>
    /// The counter that Count returned last, kept so that its remaining time can be written; null
    /// until SetRemainingTimer has run.
    /// </summary>
    private RemainingCounter? time;

    /// <summary>Asks whether to cheer her up for crystals.</summary>
    private UseDiamondWindow? recoverOffer;

    private static int RecoverPrice => Game.Config.Price.princessOrderRecoverPrice;

    /// <summary>
    /// The cast throws for another kind of order, so this cell has to stand at the princess's
    /// number on the board.
    /// </summary>
    private PrincessOrderModel Princess => (PrincessOrderModel)Order;

    public override void UpdateView()
    {
        var rank = Game.User.Rank.Level;
        // Both go off before the early returns, and only a full pass further down can switch them
        // on again.
        failedOrderGraphic.SetActive(false);
        activeBadge.SetActive(false);
        if (rank < PrincessOrderModel.activateRankLevel || Princess.Products is null)
        {
            StopCounter();
            Show(isActive: false, isStandby: false);
            rankRow.SetActive(false);
            return;
        }

        if (Princess.PrincessOrderState == PrincessOrderModel.PrincessOrderStates.Delivered)
        {
            // A delivered order keeps its last look, apart from the two objects switched off
            // above.
            return;
        }

        // Sadness goes before resting: a failed order with no promise left shows the sad graphic,
        // not the resting face, and isn't offered.
        var isSad = Princess.IsFailed || Princess.IsRecovered;
        var isWaiting = isSad || Princess.IsLimitOverTodayActivate;
        var isOffered = !isWaiting && Princess.PrincessOrderState == PrincessOrderModel.PrincessOrderStates.Ready;
        Show(isActive: !isWaiting, isStandby: isWaiting);
        sadGraphic.SetActive(isSad);
        restingFace.SetActive(isWaiting && !isSad);
        rankRow.SetActive(!isSad);
        // Show has just hidden the picture and the count of further goods. They come back here,
        // except while she is sad.
        if (!isSad)
        {
            ShowGoods(Princess.Products.ConvertAll(static wish => wish.MstCostume.ThumbnailPath(wish.MstCostumeColor)));
        }

        ShowCheck(Princess.IsEnabled && Princess.IsPossible(Game.User.Costumes));
        rankLabel.Text = Princess.GainedRankPoint(rank).ToString();
        activePercentageLabel.Text = failedPercentageLabel.Text = string.Format(Localization.Get("PrincessOrder.Enjoyment.Parcent"), Princess.CurrentEnjoyment);
        activeBadge.SetActive(isOffered);
        countLabel.Object.SetActive(isOffered);
        countLabel.Text = string.Format(Localization.Get("PrincessOrderItem.CountLabel"), Princess.TodayRemainCount);

        // It would bring nothing on a day on which she can't be promised anything more.
        failedOrderGraphic.SetActive(isSad && Princess.TodayRemainCount > 0);
        needCrystalLabel.Text = $"{RecoverPrice}";
        // Unlike the townspeople's orders, an open wish counts down too, because its promise has a
        // deadline.
        SetRemainingTimer();
    }

    public void OnUseCryStalButton() => TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.PrincessOrderUseCrystal, AskToRecover, extraTerm: true);

    /// <summary>A wish that waits is only promised after a question, and when the town has a tailor.</summary>
    public override void ReceiveOrder()
    {
        if (Game.User.Rank.Level < PrincessOrderModel.activateRankLevel || Princess.Products is null)
        {
            return; // She doesn't know the town yet.
        }

        // A missing Workshop fails this pattern just as one that isn't activated does.
        if (Game.User.Facilities.Workshop is not { activated: true })
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("PrincessOrder.Confirm.Message.ApparelNotActivated"));
        }
        else if (Princess.PrincessOrderState != PrincessOrderModel.PrincessOrderStates.Ready)
        {
            base.ReceiveOrder();
        }
        else if (!Princess.IsLimitOverTodayActivate)
        {
            var question = ConfirmWindow.GenerateYesNo(Localization.Get("OrderBoardWindow.ReceivePrincessOrder.Message"));
            question.onOK = _ => Accept();
            // The window is told even so: a wish that is still Ready makes it clear the detail and
            // the earlier choice.
            question.onCancel = _ => onSelect?.Invoke(this);
        }
    }

    /// <summary>Only shows the butler's refusal: the princess's order can't be thrown away.</summary>
    public override void ThrowDustBox() => ButlerMessagePopup.Generate(Localization.Get("OrderBoardItem.ThrowPrincessOrderMessage"));

    protected override void SetRemainingTimer()
    {
        // A failed order counts to its recovery, a promised one to its deadline, and a Ready one
        // to the start of the next day, when OnComplete resets the day's count. Failure is asked
        // first, whatever PrincessOrderState says.
        var end = Princess.IsFailed ? Princess.RecoverAt
            : Princess.PrincessOrderState != PrincessOrderModel.PrincessOrderStates.Ready ? Princess.FailAt
            : GameTimeHelper.BeginningOfDay(1);
        time = Count(GameTime.Now, end);
        time.OnProgress = UpdateDiscription;
        // Written at once, as the label would otherwise keep its old text until the first progress
        // call.
        UpdateDiscription();
        // A Ready wish with promises left counts to the next day as well, but without showing the
        // time.
        timeLabel.Object.SetActive(Princess.PrincessOrderState != PrincessOrderModel.PrincessOrderStates.Ready || Princess.IsLimitOverTodayActivate);
    }

    protected override void OnComplete()
    {
        LocalNotificationManager.CancelNotification(NotificationModel.PrincessOrderNotificationID);

        // She has got over it by herself: nobody pays for that any more.
        recoverOffer.Alive()?.CloseWhenShown();
        if (Princess.IsRecovered)
        {
            Order = OrderBoardManager.Instance.FindOrInitializeByIndex(PrincessOrderModel.orderNumber);
        }
        else if (Princess.IsFailed)
        {
            // The promise has run out. The window now sets a notification for her recovery, so
            // this has to follow the cancel above, which would remove it again.
            onSelect?.Invoke(this);
        }
        else
        {
            Princess.resetTodayDeliveredCountInChangeDay();
        }

        UpdateView();
    }

    private void Accept()
    {
        // Comes first, since the board and the view take over the state that it sets, and
        // base.ReceiveOrder lets only an enabled order through.
        Princess.Activate();
        OrderBoardManager.Instance.ChangeOrder(Order, Order);
        UpdateView();
        ApparelToolTip.StartPrincessOrder();
        base.ReceiveOrder();
    }

    private void AskToRecover()
    {
        // Kept in the field so that OnComplete can close the question when she recovers by
        // herself.
        recoverOffer = UseDiamondWindow.GenerateYesNo(Localization.Get("PrincessOrder.UseDiamondWindow.Message"), RecoverPrice);
        recoverOffer.onUseCrystal = apply => OnDiamondUsed(RecoverPrice, apply);
    }

    private void OnDiamondUsed(int crystal, Action<int, Vector3> applyMethod)
    {
        LocalNotificationManager.CancelNotification(NotificationModel.PrincessOrderNotificationID);
        // Held for the answer: a reload may put another Order here meanwhile, and Follow has to
        // name the one for which was paid. Unlike the base class's cells, this one changes only
        // after the server has answered.
        var before = Order;
        PrincessOrderModel.Recover().WithLock(UIManager.LockType.Transparent).AddTo(this).Done(next =>
        {
            Follow(before, next);
            applyMethod(crystal, Vector3.Zero);
        });
    }

    private void UpdateDiscription() => timeLabel.Text = TextOf(time!);
}
