namespace Marrowby;

// The lower level: what the body does. The command only leaves wishes.
public partial class AvatarControl
{
    /// <summary>Does something at once. The same again begins anew.</summary>
    public void SetActionStatus(ActionStatus next)
    {
        ActState.LeaveAction();
        actStatus = next;
        isMoving = ActState.IsMoveAction;

        // A walk goes on towards the same point.
        MoveState.SetTarget(moveControl.Target);
        ActState.ChangeAction();
    }

    public void ToWait() => SetActionStatus(ActionStatus.Wait);

    public bool IsActionGroup(ActionGroup group) => ActState.IsGroup(group);

    private void CreateActionStates()
    {
        Add(ActionStatus.Wait, new ActionStateWait(this));
        Add(ActionStatus.Walk, new ActionStateWalk(this));
        Add(ActionStatus.LeaveFacility, new ActionStateLeaveFacility(this));
        Add(ActionStatus.EnterFacility, new ActionStateEnterFacility(this));
        Add(ActionStatus.Working, new ActionStateWorking(this));
        Add(ActionStatus.Working2, new ActionStateWorking2(this));
        Add(ActionStatus.Working3, new ActionStateWorking3(this));
        Add(ActionStatus.Happy, new ActionStateHappy(this));
        Add(ActionStatus.Sleep, new ActionStateSleep(this));
        Add(ActionStatus.Invisible, new ActionStateInvisible(this));
        Add(ActionStatus.Totter, new ActionStateTotter(this));
        Add(ActionStatus.Tired, new ActionStateTired(this));

        void Add(ActionStatus status, ActionStateBase state) => actStateTable[(int)status] = state;
    }

    private void ActionUpdate()
    {
        var next = SelectAction();
        if (next == ActionStatus.Invalid || next == prevActStatus)
        {
            next = animControl.IsPlayEnd ? ActState.ConnectStatus : ActionStatus.Invalid;
            if (next == ActionStatus.Invalid || next == prevActStatus)
            {
                return;
            }
        }

        SetActionStatus(next);
        if (prevActStatus == ActionStatus.EnterFacility && TileObject is null)
        {
            OnArrivedToHome();
        }
    }

    private ActionStatus SelectAction() => isMoving ? SelectActionMove() : SelectActionStop();

    private ActionStatus SelectActionMove()
    {
        if (comControl.ContainsInput(ComInput.Working))
        {
            return GetWorkingStatus();
        }

        var getsOn = (comControl.comInput & (ComInput.Walk | ComInput.EnterTarget | ComInput.LeaveTarget)) != 0;
        return getsOn ? ActionStatus.Invalid : ActionStatus.Wait;
    }

    /// <summary>A staggering avatar doesn't walk off before it stands again.</summary>
    private ActionStatus SelectActionStop() =>
        comControl.ContainsInput(ComInput.EnterTarget) ? ActionStatus.EnterFacility
        : comControl.ContainsInput(ComInput.LeaveTarget) ? ActionStatus.LeaveFacility
        : comControl.ContainsInput(ComInput.Working) ? GetWorkingStatus()
        : comControl.ContainsInput(ComInput.Walk) && actStatus != ActionStatus.Totter ? ActionStatus.Walk
        : ActionStatus.Invalid;

    private ActionStatus GetWorkingStatus() => comControl.ContainsInput(ComInput.Down) ? ActionStatus.Working2 : ActionStatus.Working;
}
