/*
 * Moves an avatar through the entrance of an object, inwards or outwards, as states of its
 * command. The two base states get the object from their subclass, lay a path in that object's
 * local coordinates and follow it in ComUpdate; the subclasses choose the house or a facility, and
 * what comes after leaving. A way in runs from the inside outwards, so entering reverses it. The
 * ComInput passed along while following is what the action level reads to pick the body's action.
 */
using System.Numerics;
using Marrowby.Engine;
using Quorrel;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Goes into an object, from its entrance to the innermost point of the way.</summary>
    private abstract class ComStateEnterBase(AvatarControl avatar) : ComStateBase(avatar)
    {
        private readonly PathTracer pathTracer = new();

        /// <summary>Length of the innermost segment.</summary>
        public float CurrentPathDistance { get; private set; }

        /// <summary>
        /// After the reversal the last index is the innermost point: of three points, index 2
        /// counts. A one-point path never does.
        /// </summary>
        public bool IsOnInnermostSegment => pathTracer.PathCount >= 2 && pathTracer.CurrentIndex == pathTracer.PathCount - 1;

        public override void Reset()
        {
            if (GetArriveTarget() is not { } target)
            {
                avatar.SetComStatus(ComStatus.Invalid);
                return;
            }

            // What has no way in is entered where it lies.
            var path = target.GetEntranceLocalPath(avatar) ?? new Path2D([Flat(target.Object.ToLocal(Tiles.TileCenter(target.GetEntranceTile(avatar))))], false);
            // Measured before the reversal, while path[0] is still the innermost point. A lone
            // point has no segment, so the distance from the avatar to its move target is used.
            CurrentPathDistance = path.Count > 1 ? Vector2.Distance(path[0], path[1]) : Vector2.Distance(avatar.MoveState.Target, avatar.Position);
            pathTracer.SetPath(target.Object, path);
            pathTracer.Reverse();
            MoveTo(pathTracer.Point);
        }

        public override void ComUpdate() => Follow(pathTracer, ComInput.EnterTarget);

        protected abstract TileObject? GetArriveTarget();
    }

    /// <summary>Waits for the delay, then comes out of an object along its way in.</summary>
    private abstract class ComStateLeaveBase(AvatarControl avatar) : ComStateBase(avatar)
    {
        protected readonly PathTracer pathTracer = new();

        public int CurrentPathIndex => pathTracer.CurrentIndex;

        /// <summary>Length of the first segment.</summary>
        public float CurrentPathDistance { get; private set; }

        public override void Reset()
        {
            if (GetDepartureTileObject() is not { } departure)
            {
                // With nothing to come out of, the path is the single point where he stands, and
                // its length is 0.
                pathTracer.SetPath(null, new Path2D([avatar.Position], false));
                CurrentPathDistance = 0;
                MoveTo(avatar.Position);
                return;
            }

            var path = GetPath(departure);
            // Since path[1] is read below, a missing or one-point path is replaced by a two-point
            // line that ends at the entrance tile.
            if (path is not { Count: >= 2 })
            {
                var entrance = Tiles.TileCenter(departure.GetEntranceTile(avatar));
                path = new Path2D(LocalPosition(departure), Flat(departure.Object.ToLocal(entrance)));
            }

            pathTracer.SetPath(departure.Object, path);
            CurrentPathDistance = Vector2.Distance(path[0], path[1]);
            MoveTo(pathTracer.Point);
        }

        public override void ComUpdate()
        {
            if (Com.timer < Com.delaySeconds)
            {
                return;
            }

            // LeaveTarget makes the action level choose LeaveFacility; Walk gives an ordinary
            // walk.
            if (Follow(pathTracer, IsOutOfDoor() ? ComInput.LeaveTarget : ComInput.Walk))
            {
                ArrivedEndPoint();
            }
        }

        public override void LeaveCom(ComStatus nextSta)
        {
            // Puts back full size and opacity, so that leaving broken off in the doorway doesn't
            // keep him small or faded.
            avatar.SetDoorScale(1);
            avatar.Alpha = 1;
        }

        protected abstract TileObject? GetDepartureTileObject();

        protected abstract void ArrivedEndPoint();

        /// <summary>From the inside outwards, from the object's place.</summary>
        protected virtual Path2D? GetPath(TileObject departure) => departure.GetEntranceLocalPath(avatar);

        /// <summary>He grows out of a door, instead of just walking off.</summary>
        private bool IsOutOfDoor() => Com.fromTileObject is { HasDoor: true };
    }

    private sealed class ComStateEnterMyHouse(AvatarControl avatar) : ComStateEnterBase(avatar)
    {
        protected override TileObject? GetArriveTarget() => FacilityManager.Instance.MyHouse;
    }

    private sealed class ComStateEnterFacility(AvatarControl avatar) : ComStateEnterBase(avatar)
    {
        protected override TileObject? GetArriveTarget() => Com.targetTileObject;
    }

    private sealed class ComStateLeaveMyHouse(AvatarControl avatar) : ComStateLeaveBase(avatar)
    {
        protected override TileObject? GetDepartureTileObject() => FacilityManager.Instance.MyHouse;

        protected override void ArrivedEndPoint()
        {
            // The target may have gone while he was coming out; then the stored position serves.
            if (Com.targetTileObject.IsAlive())
            {
                avatar.WalkToTarget(Com.targetTileObject);
            }
            else
            {
                avatar.WalkToTarget(Com.targetPos);
            }
        }
    }

    /// <summary>Comes out of where he was, and walks home.</summary>
    private class ComStateLeaveFacility(AvatarControl avatar) : ComStateLeaveBase(avatar)
    {
        public override void Reset()
        {
            // The object may name another command for leaving, which takes over before a path is
            // laid. LeaveFacility is excluded because it is the state already running.
            if (Com.fromTileObject.Alive()?.GetDepartureCommand(avatar) is { } other and not ComStatus.LeaveFacility)
            {
                avatar.SetComStatus(other);
                return;
            }

            base.Reset();
        }

        public override void ComUpdate()
        {
            // Leaving ends as soon as the current path point lies outside the object, even with
            // points left, or when the object is gone; in both cases not before the delay is over.
            if (Com.fromTileObject.Alive() is { } departure && departure.IsInside(avatar, pathTracer.Point))
            {
                base.ComUpdate();
            }
            else if (Com.timer >= Com.delaySeconds)
            {
                ArrivedEndPoint();
            }
        }

        /// <summary>He boards a ship unseen.</summary>
        public override void LeaveCom(ComStatus nextSta)
        {
            avatar.SetDoorScale(1);
            // The door scale is reset whatever comes next; alpha is left as it is for LeaveVoyage
            // alone.
            if (nextSta != ComStatus.LeaveVoyage)
            {
                avatar.Alpha = 1;
            }
        }

        protected override TileObject? GetDepartureTileObject() => Com.fromTileObject.Alive();

        protected override void ArrivedEndPoint() => avatar.SetComStatus(ComStatus.ReturnWalk);
    }
}
