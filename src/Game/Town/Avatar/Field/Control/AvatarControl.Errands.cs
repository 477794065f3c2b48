using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// Errands. What waits until an avatar is through a door runs on the manager, and so goes on while the avatar sleeps.
public partial class AvatarControl
{
    /// <summary>How often the avatar was sent somewhere. What waits for a door is off when that has happened again.</summary>
    private int errandCount;

    /// <summary>It has been sent to work and isn't there yet.</summary>
    public bool IsComingToWork => comStatus is ComStatus.GotoWalk or ComStatus.LeaveMyHouse && comControl.targetTileObject.IsAlive();

    private bool IsOnWayOut => ComState is { IsWayOut: true };

    /// <summary>Walks to the object, out of the house first if the avatar is in there; only then the delay counts.</summary>
    public void GoToTarget(TileObject target, float delaySeconds) => GoToTarget(new Goal(target, default), delaySeconds);

    /// <summary>Walks to a place.</summary>
    public void GoToTarget(Vector3 position, float delaySeconds) => GoToTarget(new Goal(null, Flat(position)), delaySeconds);

    public void WalkToTarget(TileObject target)
    {
        SetActionStatus(ActionStatus.Walk);
        comControl.SetTarget(target, null, 0);
        SetComStatus(ComStatus.GotoWalk);
    }

    public void WalkToTarget(Vector2 position)
    {
        SetActionStatus(ActionStatus.Walk);
        comControl.SetTarget(position);
        SetComStatus(ComStatus.GotoWalk);
    }

    /// <summary>Twice as fast as walking.</summary>
    public void RunToTarget(Vector2 position)
    {
        SetActionStatus(ActionStatus.Walk);
        comControl.SetTarget(position);
        SetComStatus(ComStatus.GotoRun);
    }

    public void RunGifted(Vector2 position) => RunToTarget(position);

    public void StartFromMyHouse(TileObject target, float delaySeconds) => StartFromMyHouse(new Goal(target, default), delaySeconds);

    public void StartFromMyHouse(Vector2 position, float delaySeconds) => StartFromMyHouse(new Goal(null, position), delaySeconds);

    /// <summary>
    /// Goes back to the start: the head of the family to its place before the house, all others into the house,
    /// where they vanish. An avatar in a door, or on the way out of a place, gets through with that first.
    /// </summary>
    public void ReturnToStartPoint(TileObject? fromTileObj, bool immediate, float delaySeconds)
    {
        Object.SetActive(true);
        if (isEnterHouse)
        {
            StayAtHome();
            return;
        }

        if (!IsActionGroup(ActionGroup.EnterFacility) && !IsOnWayOut)
        {
            ReturnAvatar(fromTileObj, immediate, delaySeconds);
            return;
        }

        // A building site may be gone by then.
        AvatarManager.Avatars.StartRoutine(ReturnToStartPointRoutine(fromTileObj?.IsBuildingSite == true ? null : fromTileObj, immediate, errandCount));
    }

    public void ReturnAvatar(TileObject? fromTileObj, bool immediate, float delaySeconds)
    {
        var waits = SceneContext.IsHome && ModelData.IsHead;
        if (waits && immediate)
        {
            PutToTarget(new Vector3(AvatarManager.Instance.WaitPointForHead, 0));
        }
        else if (waits)
        {
            ReturnToHeadPoint(AvatarManager.Instance.WaitPointForHead, fromTileObj, delaySeconds);
        }
        else if (immediate)
        {
            AvatarManager.Avatars.DestroyControl(this);
        }
        else
        {
            ReturnToMyHouse(fromTileObj, delaySeconds);
            onArrivedToHome = static control => control.VanishAtHome();
        }
    }

    public void ReturnToHeadPoint(Vector2 waitPoint, TileObject? fromTileObj, float delaySeconds)
    {
        ToWait();
        comControl.SetTarget(waitPoint, fromTileObj, delaySeconds);
        SetComStatus(ComStatus.LeaveFacility);
    }

    public void ReturnToMyHouse(TileObject? fromTileObj, float delaySeconds)
    {
        ToWait();
        comControl.SetTarget(FacilityManager.Instance.MyHouse, fromTileObj, delaySeconds);
        SetComStatus(ComStatus.LeaveFacility);
    }

    /// <summary>An object was built anew: an avatar on the way to it goes on to the new one, and one in the door of the house takes the new door.</summary>
    public void FollowRebuilt(TileObject before, TileObject after)
    {
        if (comControl.targetTileObject == before)
        {
            comControl.targetTileObject = after;
        }

        if (after is MyHouseFacility && comStatus is ComStatus.EnterMyHouse or ComStatus.LeaveMyHouse)
        {
            SignalToCom(ComSignal.Reset);
        }
    }

    /// <summary>False while the avatar still comes out of the house.</summary>
    public bool IsAppearedFromMyHouse() => comStatus != ComStatus.LeaveMyHouse;

    /// <summary>Called once when the avatar gets to its target.</summary>
    public void SetArrivedTarget(Action<AvatarControl>? callback) => onArrivedTarget = callback;

    /// <summary>Called when the avatar has gone into the house, or is back at its place before it.</summary>
    public void SetArrivedToHome(Action<AvatarControl>? callback) => onArrivedToHome = callback;

    private void OnArrivedTarget()
    {
        var callback = onArrivedTarget;
        onArrivedTarget = null;
        callback?.Invoke(this);
    }

    private void OnArrivedToHome() => onArrivedToHome?.Invoke(this);

    /// <summary>The avatar turns to something new, so that nothing follows the errand before: it neither vanishes in a door nor turns back.</summary>
    private void BeginErrand()
    {
        errandCount++;
        (onArrivedTarget, onArrivedToHome) = (null, null);
    }

    private void GoToTarget(Goal goal, float delaySeconds)
    {
        BeginErrand();
        var errand = errandCount;
        if (IsActionGroup(ActionGroup.EnterFacility))
        {
            AvatarManager.Avatars.StartRoutine(GotoTargetRoutine(goal, errand));
        }
        else if (isEnterHouse)
        {
            onReady = () =>
            {
                if (errand == errandCount)
                {
                    StartFromMyHouse(goal, delaySeconds);
                }
            };
        }
        else if (IsOnWayOut)
        {
            SetGoal(goal, comControl.fromTileObject, 0);
            comControl.isSentOn = true;
        }
        else
        {
            WalkTo(goal);
        }
    }

    /// <summary>An avatar that has become the head of the family on its way home comes out again, to its place before the house.</summary>
    private void VanishAtHome()
    {
        if (SceneContext.IsHome && ModelData.IsHead)
        {
            BeginErrand();
            StartFromMyHouse(AvatarManager.Instance.WaitPointForHead, 0);
        }
        else
        {
            AvatarManager.Avatars.DestroyControl(this);
        }
    }

    /// <summary>Called back while its pictures were still on their way. Only the head of the family comes out all the same.</summary>
    private void StayAtHome()
    {
        if (ModelData.IsHead)
        {
            GoToTarget(new Vector3(AvatarManager.Instance.WaitPointForHead, 0), 0);
        }
        else
        {
            isEnterHouse = false;
            AvatarManager.Avatars.DestroyControl(this);
        }
    }

    private void WalkTo(Goal goal)
    {
        if (goal.Object is { } target)
        {
            WalkToTarget(target);
        }
        else
        {
            WalkToTarget(goal.Place);
        }
    }

    /// <summary>Stands unseen in the door for the delay, then comes out.</summary>
    private void StartFromMyHouse(Goal goal, float delaySeconds)
    {
        isEnterHouse = false;
        Position = GetMyHouseEntrancePos();
        SetDirection(isFront: true, isLeft: false);
        SetActionStatus(ActionStatus.Invisible);
        SetGoal(goal, FacilityManager.Instance.MyHouse, delaySeconds);
        SetComStatus(ComStatus.LeaveMyHouse);
    }

    /// <summary>Where an avatar goes when it has come out of a place.</summary>
    private void SetGoal(Goal goal, TileObject? from, float delaySeconds)
    {
        if (goal.Object is { } target)
        {
            comControl.SetTarget(target, from, delaySeconds);
        }
        else
        {
            comControl.SetTarget(goal.Place, from, delaySeconds);
        }
    }

    private IEnumerator GotoTargetRoutine(Goal goal, int errand)
    {
        while (this.IsAlive() && IsActionGroup(ActionGroup.EnterFacility))
        {
            yield return null;
        }

        if (this.IsAlive() && errand == errandCount)
        {
            StartFromMyHouse(goal, 0);
        }
    }

    private IEnumerator ReturnToStartPointRoutine(TileObject? fromTileObj, bool immediate, int errand)
    {
        while (this.IsAlive() && IsActionGroup(ActionGroup.EnterFacility))
        {
            yield return null;
        }

        while (this.IsAlive() && IsOnWayOut)
        {
            yield return null;
        }

        if (this.IsAlive() && errand == errandCount)
        {
            ReturnAvatar(fromTileObj.Alive(), immediate, 0);
        }
    }

    /// <summary>An object, or a place on the field.</summary>
    private readonly record struct Goal(TileObject? Object, Vector2 Place);
}
