using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// What the avatar does on special occasions: in the nursery, as a visitor, in a parade, on a ship.
public partial class AvatarControl
{
    /// <summary>A shrunken figure is at least so much smaller.</summary>
    private const float sizeThreshold = 0.001f;

    /// <summary>An avatar so near to a point stands on it.</summary>
    private const float onPoint = 0.5f;

    private const string bowSet = "Bow";

    /// <summary>Called when the avatar runs ahead of the parade; the others can't cheer with it then.</summary>
    public Action? onRunAhead;

    /// <summary>The part of the field in which the avatar strolls as a visitor.</summary>
    public VisitedCoordinates? StrollArea { get; set; }

    /// <summary>A neighbour on a visit.</summary>
    public void SetVisitedNeighbor(Vector2 startPos)
    {
        Position = startPos;
        comControl.SetTarget(startPos);
        SetComStatus(ComStatus.VisitedNeighbor);
    }

    /// <summary>A visitor with a cart, who wants to buy something.</summary>
    public void SetVisitedShopper(Vector2 startPos)
    {
        Position = startPos;
        comControl.SetTarget(startPos);
        SetComStatus(ComStatus.VisitedShopper);
        OverrideAnimation(shoppingSet);
    }

    /// <summary>A new member of the family comes into the town and bows before the church.</summary>
    public void JoinFarm()
    {
        PutToTarget(FarmRoot.FixedObjects.FarmEntrance);
        comControl.SetTarget(Flat(FarmRoot.FixedObjects.FrontOfChurch));
        OverrideAnimation(bowSet);
        SetComStatus(ComStatus.JoinFarm);
    }

    /// <summary>Another builder has come: all of them share the site anew.</summary>
    public void AssignedConstruction()
    {
        if (comStatus == ComStatus.Construct)
        {
            SignalToCom(ComSignal.Reset);
        }
    }

    // ---- In the nursery

    public bool IsNurseryPlaying() => comStatus == ComStatus.Nursery;

    /// <summary>A child that has had enough of praise shows it; a glad one just plays on.</summary>
    public void SetNurseryState(NurseryFacilityStudentModel student)
    {
        if (student.State != NurseryFacilityStudentModel.States.Pleasure)
        {
            PraiseReaction(student);
        }
    }

    /// <summary>Shows how it takes praise, looking to the player. Sleeping children don't stroll, and happy ones wait a while.</summary>
    public void PraiseReaction(NurseryFacilityStudentModel student)
    {
        SetDirection(isFront: true, IsLeft);
        switch (student.State)
        {
            case NurseryFacilityStudentModel.States.Angry:
                SetActionStatus(ActionStatus.Sleep);
                break;
            case NurseryFacilityStudentModel.States.Pleasure:
                SetActionStatus(ActionStatus.Happy);
                break;
            default:
                OverrideAnimation("Expressionless");
                ToWait();
                break;
        }

        SignalToCom(ComSignal.Reset);
    }

    public void WakeUpNursery()
    {
        ResetAnimator();
        ToWait();
    }

    /// <summary>A teacher strokes a child.</summary>
    public void TeacherStrokeAction()
    {
        SetActionStatus(ActionStatus.Happy);
        SignalToCom(ComSignal.Reset);
    }

    /// <summary>A teacher teaches.</summary>
    public void TeacherWorkingAction()
    {
        SetActionStatus(ActionStatus.Working);
        SignalToCom(ComSignal.Reset);
    }

    // ---- In a parade

    /// <summary>Goes to a place of the row.</summary>
    public void ParadeStatusAssign(int originNumber)
    {
        comControl.SetTarget(FarmRoot.ParadeGuide.GetMembersPoint(originNumber));
        SetComStatus(ComStatus.ParadeAssign);
    }

    /// <summary>Chatters until the parade comes.</summary>
    public void ParadeStatusNoisy()
    {
        SetDirection(isFront: false, isLeft: true);
        SetComStatus(ComStatus.ParadeNoisy);
        SetActionStatus(ActionStatus.Working);
    }

    /// <summary>Stands ready to cheer.</summary>
    public void ParadeStatusWait()
    {
        if (comStatus != ComStatus.ParadeCheer)
        {
            SetComStatus(ComStatus.ParadeCheer);
        }

        ToWait();
    }

    public void ParadeCheer() => SetActionStatus(ActionStatus.Happy);

    /// <summary>Runs back to its place.</summary>
    public void ParadeCheerReset(int originNumber)
    {
        comControl.SetTarget(FarmRoot.ParadeGuide.GetMembersPoint(originNumber));
        SetComStatus(ComStatus.ParadeCheerReset);
    }

    /// <summary>Leaves the parade; one who hasn't chattered yet leaves the row first.</summary>
    /// <param name="isForeign">The avatar belongs to another player, and goes out of the town.</param>
    public void ParadeStateReturn(bool isForeign, bool immediate)
    {
        if (immediate)
        {
            AvatarManager.Avatars.DestroyControl(this);
        }
        else if (comStatus == ComStatus.ParadeNoisy)
        {
            ReturnFromParade(isForeign);
        }
        else
        {
            comControl.SetTarget(FarmRoot.ParadeGuide.GetMembersPoint(-1));
            onArrivedTarget = control => control.ReturnFromParade(isForeign);
            SetComStatus(ComStatus.ParadeUnassign);
        }
    }

    public void ReturnFromParade(bool isForeign)
    {
        if (!isForeign)
        {
            ReturnToStartPoint(null, immediate: false, 0);
            return;
        }

        GoToTarget(FarmRoot.FixedObjects.FarmEntrance, 0);
        onArrivedTarget = static control => AvatarManager.Avatars.DestroyControl(control);
    }

    // ---- On the water

    /// <summary>The avatar has vanished into the boat.</summary>
    public bool EnteredBoat() => Facility is { HasDoor: true } boat && boat.AvatarControls.Contains(this)
        && comStatus == ComStatus.EnterFacility && actStatus == ActionStatus.Wait
        && (MathF.Abs(MathF.Abs(Scale.X) - 1) >= sizeThreshold || MathF.Abs(MathF.Abs(Scale.Y) - 1) >= sizeThreshold);

    /// <summary>The avatar stands on the trade ship.</summary>
    public bool IsEnteredTradeShip() => comStatus == ComStatus.EnterVoyage && comControl.targetTileObject.Alive() is { } harbor
        && Vector2.Distance(Position, harbor.GetRestoreAvatarParameter(this).Position) < onPoint;

    /// <summary>Is on the ship at once, also when still in the house; without a harbour on the one to which the avatar belongs.</summary>
    public void ForceEnterToTradeShip(TileObject? harbor)
    {
        if ((harbor ?? TileObject.Alive()) is { } target and IShipHarbor)
        {
            PutToTarget(target);
            RestoreFrom(target);
        }
    }

    /// <summary>False while the avatar is on the gangway.</summary>
    public bool IsLeftTradeShip()
    {
        if (comStatus != ComStatus.LeaveVoyage || comControl.fromTileObject.Alive() is not { } harbor
            || (harbor as IShipHarbor)?.GetLeaveShipLocalPath() is not { Count: >= 2 } path)
        {
            return true;
        }

        var here = Flat(harbor.Object.ToLocal(Object.Position));
        for (var i = 0; i < path.Count - 1; i++)
        {
            if (Vector2.Distance(new Quorrel.Segment2D(path[i], path[i + 1]).GetNearestPoint(here), here) < onPoint)
            {
                return false;
            }
        }

        return true;
    }
}
