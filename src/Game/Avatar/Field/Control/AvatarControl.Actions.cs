/*
 * Turns the command level's wishes into the action the body performs. ActionUpdate asks
 * SelectAction, which reads the ComInput flags of comControl and answers Invalid when nothing
 * should change; a new status goes through SetActionStatus, which ends the old state and starts
 * the next. The isMoving set there decides which of the two selectors is asked next time.
 * CreateActionStates has to fill the table before a status is used.
 */
namespace Marrowby;

// The lower level: what the body does. The command only leaves wishes.
public partial class AvatarControl
{
    /// <summary>Does something at once. The same again begins anew.</summary>
    public void SetActionStatus(ActionStatus next)
    {
        // The old action ends before actStatus changes, and the new one begins only once isMoving
        // and the target are set.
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
        Add(ActionStatus.Wait, new ActionStateBase(this, AnimationRequest.idleTag, false, ActionStatus.Invalid, ActionGroup.CanTap));
        Add(ActionStatus.Walk, new ActionStateBase(this, AnimationRequest.walkTag, true, ActionStatus.Invalid, ActionGroup.CanTap));
        Add(ActionStatus.LeaveFacility, new ActionStateLeaveFacility(this));
        Add(ActionStatus.EnterFacility, new ActionStateEnterFacility(this));
        Add(ActionStatus.Working, new ActionStateBase(this, AnimationRequest.workingTag, false, ActionStatus.Invalid, ActionGroup.Working, ActionGroup.CanTap));
        Add(ActionStatus.Working2, new ActionStateBase(this, AnimationRequest.working2Tag, false, ActionStatus.Invalid, ActionGroup.Working, ActionGroup.CanTap));
        Add(ActionStatus.Working3, new ActionStateBase(this, AnimationRequest.working3Tag, false, ActionStatus.Invalid, ActionGroup.Working, ActionGroup.CanTap));
        Add(ActionStatus.Happy, new ActionStateBase(this, AnimationRequest.happyTag, false, ActionStatus.Invalid, ActionGroup.Unique));
        Add(ActionStatus.Sleep, new ActionStateBase(this, AnimationRequest.sleepTag, false, ActionStatus.Invalid, ActionGroup.Unique));
        Add(ActionStatus.Invisible, new ActionStateInvisible(this));
        // Names Wait as the action to follow, so the stagger ends by itself; the other plain
        // ActionStateBase entries here name Invalid.
        Add(ActionStatus.Totter, new ActionStateBase(this, AnimationRequest.totterTag, false, ActionStatus.Wait, ActionGroup.Working));
        Add(ActionStatus.Tired, new ActionStateBase(this, AnimationRequest.tiredTag, false, ActionStatus.Invalid));

        void Add(ActionStatus status, ActionStateBase state) => actStateTable[(int)status] = state;
    }

    private void ActionUpdate()
    {
        var next = SelectAction();
        if (next == ActionStatus.Invalid || next == prevActStatus)
        {
            // Without a new wish, an animation that has ended may lead on by itself: a walk wished
            // during Totter is held back, Totter ends in Wait, and Walk can be chosen after that.
            next = animControl.IsPlayEnd ? ActState.ConnectStatus : ActionStatus.Invalid;
            if (next == ActionStatus.Invalid || next == prevActStatus)
            {
                return;
            }
        }

        SetActionStatus(next);
        // Having entered with no TileObject means he went into the house, not a facility.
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

        // One of these flags is enough to keep the present movement. EnterTarget doesn't switch to
        // EnterFacility here; SelectActionStop does that when he isn't moving.
        var getsOn = (comControl.comInput & (ComInput.Walk | ComInput.EnterTarget | ComInput.LeaveTarget)) != 0;
        return getsOn ? ActionStatus.Invalid : ActionStatus.Wait;
    }

    /// <summary>Whoever staggers doesn't walk off before he stands again.</summary>
    private ActionStatus SelectActionStop() =>
        comControl.ContainsInput(ComInput.EnterTarget) ? ActionStatus.EnterFacility
        : comControl.ContainsInput(ComInput.LeaveTarget) ? ActionStatus.LeaveFacility
        : comControl.ContainsInput(ComInput.Working) ? GetWorkingStatus()
        : comControl.ContainsInput(ComInput.Walk) && actStatus != ActionStatus.Totter ? ActionStatus.Walk
        : ActionStatus.Invalid;

    /// <summary>
    /// Both callers check Working first, so Down only picks between the two: Working2 with it,
    /// Working without.
    /// </summary>
    private ActionStatus GetWorkingStatus() => comControl.ContainsInput(ComInput.Down) ? ActionStatus.Working2 : ActionStatus.Working;
}
