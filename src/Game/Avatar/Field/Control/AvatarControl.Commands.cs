using Marrowby.Engine;

namespace Marrowby;

// The upper level: the errand that he is on.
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

    /// <summary>What suits the place to which he was sent.</summary>
    public ComStatus GetComStatusFromTarget() => comControl.targetTileObject.Alive()?.GetArrivalCommand(this) ?? ComStatus.Invalid;

    /// <summary>Seconds before he leaves.</summary>
    public void SetDelaySeconds(float seconds) => comControl.delaySeconds = seconds;

    private void ComUpdate()
    {
        comControl.comInput = ComInput.Invalid;
        ComState?.ComUpdate();
    }

    private void CreateCommandStates()
    {
        Add(ComStatus.GotoWalk, new ComStateGotoWalk(this));
        Add(ComStatus.GotoRun, new ComStateGotoWalk(this, speedScale: 2));
        Add(ComStatus.ReturnWalk, new ComStateReturnWalk(this));
        Add(ComStatus.LeaveMyHouse, new ComStateLeaveMyHouse(this));
        Add(ComStatus.EnterMyHouse, new ComStateEnterMyHouse(this));
        Add(ComStatus.EnterFacility, new ComStateEnterFacility(this));
        Add(ComStatus.LeaveFacility, new ComStateLeaveFacility(this));
        Add(ComStatus.PlowField, new ComStatePlowField(this));
        Add(ComStatus.StockFarm, new ComStateWorking(this));
        Add(ComStatus.Manufacturer, new ComStateWorking(this));
        Add(ComStatus.Apparel, new ComStateWorking(this));
        Add(ComStatus.FeedMill, new ComStateFeedMill(this));

        void Add(ComStatus status, ComStateBase state) => comStateTable[(int)status] = state;
    }
}
