/*
 * Keeps one watch on the ship's repair timer and tells the server when the time is up. Initialize
 * must come first, since it sets the user and the ship that the rest reads. It and the accepted
 * repair requests end in Follow, which drops the old watch and then either reports a finished
 * repair at once or starts a new countdown.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Counts a repair down, and reports its end to the server.</summary>
public class TradeRepairController
{
    /// <summary>
    /// Holds the one timer subscription. It is cleared and not disposed, so that it can take the
    /// next one.
    /// </summary>
    private readonly CompositeDisposable timerDisposer = new();
    private UserModel user = null!;
    private TradeShipModel tradeShip = null!;

    /// <summary>Null before the first repair; another one whenever the end has moved.</summary>
    public RemainingCounter? RepairCounter { get; private set; }

    public void Initialize(UserModel user)
    {
        this.user = user;
        tradeShip = user.TradeShip;
        Follow();
    }

    public Promise<Unit> RepairShip(List<int> assignAvatarIds) => TradeManager.Locked(user.TradeShipRepairAction.CreateRepair(assignAvatarIds)).Done(_ => Follow());

    public Promise<Unit> RepairShipAddAvatars(List<int> assignAvatarIds) =>
        TradeManager.Locked(user.TradeShipRepairAction.RepairAddAvatar(assignAvatarIds)).Done(_ => Follow());

    /// <summary>When it is refused the repair goes on, and must still come to its end.</summary>
    public Promise<Unit> RepairCompleteWithCrystal()
    {
        // With the watch still on, the timer could run out while the request is under way, and the
        // end would be reported a second time.
        ClearRepairObserver();
        return TradeManager.Locked(user.TradeShipAction.RepairCompleteWithCrystal()).Done(TellEnd).Conflict(_ => Follow());
    }

    public void ClearRepairObserver() => timerDisposer.Clear();

    private static void TellEnd(Unit _) => TradeManager.MessageNotifier.CreateMessage(TradeMessageType.RepairComplete);

    private void Follow()
    {
        ClearRepairObserver();
        // Tested first, so that a repair which is ready to end is reported without a new counter.
        // RepairCounter then keeps its former value.
        if (tradeShip.IsRepairCompleteReady)
        {
            RepairComplete();
        }
        else if (tradeShip.IsRepairing.CurrentValue)
        {
            CreateRepairObserver();
        }
    }

    private void CreateRepairObserver()
    {
        RepairCounter = new RemainingCounter();
        RepairCounter.Initialize(tradeShip.Repair.StartAt, tradeShip.Repair.EndAt);
        // Ticks are ignored, and the timer's completion makes the report. Clearing the
        // subscription doesn't complete it, so a watch that was replaced reports nothing.
        tradeShip.Repair.RepairingTimer.Subscribe(static _ => { }, _ => OnRepairCompleted()).AddTo(timerDisposer);
    }

    private void OnRepairCompleted()
    {
        ClearRepairObserver();
        RepairComplete();
    }

    private void RepairComplete() => user.TradeShipAction.RepairComplete().AddTo(TradeManager.Instance).Done(TellEnd);
}
