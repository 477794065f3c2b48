using Marrowby.Engine;

namespace Marrowby;

// The upper level: the errand that the avatar is on.
public partial class AvatarControl
{
    /// <summary>
    /// Begins a command. Set its target and the action before. The same again ends and begins anew; a command may pass the errand
    /// on to another one at once.
    /// </summary>
    public void SetComStatus(ComStatus next)
    {
        ComState?.LeaveCom(next);
        comStatus = next;
        comControl.timer = 0;
        SignalToCom(ComSignal.Reset);
    }

    public void SignalToCom(ComSignal signal)
    {
        if (signal == ComSignal.Reset)
        {
            ComState?.Reset();
        }
    }

    /// <summary>What suits the place to which the avatar was sent.</summary>
    public ComStatus GetComStatusFromTarget() => comControl.targetTileObject.Alive()?.GetArrivalCommand(this) ?? ComStatus.Invalid;

    /// <summary>Seconds before the avatar leaves.</summary>
    public void SetDelaySeconds(float seconds) => comControl.delaySeconds = seconds;

    private void ComUpdate()
    {
        comControl.ClearInput();
        ComState?.ComUpdate();
    }

    private void CreateCommandStates()
    {
        Add(ComStatus.GotoWalk, new ComStateGotoWalk(this));
        Add(ComStatus.GotoRun, new ComStateGotoRun(this));
        Add(ComStatus.ReturnWalk, new ComStateReturnWalk(this));
        Add(ComStatus.LeaveMyHouse, new ComStateLeaveMyHouse(this));
        Add(ComStatus.EnterMyHouse, new ComStateEnterMyHouse(this));
        Add(ComStatus.EnterFacility, new ComStateEnterFacility(this));
        Add(ComStatus.LeaveFacility, new ComStateLeaveFacility(this));
        Add(ComStatus.PlowField, new ComStatePlowField(this));
        Add(ComStatus.StockFarm, new ComStateStockFarm(this));
        Add(ComStatus.Manufacturer, new ComStateManufacturer(this));
        Add(ComStatus.Apparel, new ComStateApparel(this));
        Add(ComStatus.FeedMill, new ComStateFeedMill(this));
        Add(ComStatus.Construct, new ComStateConstruct(this));
        Add(ComStatus.ActionDecoration, new ComStateActionDecoration(this));
        Add(ComStatus.GotoSchool, new ComStateGotoSchool(this));
        Add(ComStatus.ReturnSchool, new ComStateReturnSchool(this));
        Add(ComStatus.GotoUniversity, new ComStateGotoUniversity(this));
        Add(ComStatus.ReturnUniversity, new ComStateReturnUniversity(this));
        Add(ComStatus.Nursery, new ComStateNursery(this));
        Add(ComStatus.GoToTutor, new ComStateGotoTutor(this));
        Add(ComStatus.LeaveTutor, new ComStateLeaveTutor(this));
        Add(ComStatus.ReturnTutor, new ComStateReturnTutor(this));
        Add(ComStatus.MaidWalk, new ComStateMaidWalk(this));
        Add(ComStatus.GoToPraingBaby, new ComStateGotoPraingBaby(this));
        Add(ComStatus.WaitPraingBaby, new ComStateWaitPraingBaby(this));
        Add(ComStatus.ReturnPraingBaby, new ComStateReturnPraingBaby(this));
        Add(ComStatus.GoToShopping, new ComStateGotoShopping(this));
        Add(ComStatus.ReturnShopping, new ComStateReturnShopping(this));
        Add(ComStatus.VisitedNeighbor, new ComStateVisitedNeighbor(this));
        Add(ComStatus.VisitedShopper, new ComStateVisitedShopper(this));
        Add(ComStatus.JoinFarm, new ComStateJoinFarm(this));
        Add(ComStatus.GotoTrain, new ComStateGotoTrain(this));
        Add(ComStatus.EnterTrain, new ComStateEnterTrain(this));
        Add(ComStatus.LeaveTrain, new ComStateLeaveTrain(this));
        Add(ComStatus.ReturnTrain, new ComStateReturnTrain(this));
        Add(ComStatus.EnterVoyage, new ComStateEnterVoyage(this));
        Add(ComStatus.LeaveVoyage, new ComStateLeaveVoyage(this));
        Add(ComStatus.ParadeAssign, new ComStateParadeAssign(this));
        Add(ComStatus.ParadeNoisy, new ComStateParadeNoisy(this));
        Add(ComStatus.ParadeCheer, new ComStateParadeCheer(this));
        Add(ComStatus.ParadeCheerReset, new ComStateParadeCheerReset(this));
        Add(ComStatus.ParadeUnassign, new ComStateParadeUnassign(this));

        void Add(ComStatus status, ComStateBase state) => comStateTable[(int)status] = state;
    }
}
