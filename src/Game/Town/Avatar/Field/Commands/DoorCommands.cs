using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Goes into something, and stays inside.</summary>
    private abstract class ComStateEnterBase(AvatarControl avatar) : ComStateBase(avatar)
    {
        private readonly PathTracer pathTracer = new();

        /// <summary>Length of the innermost segment.</summary>
        public float CurrentPathDistance { get; private set; }

        public bool IsOnInnermostSegment => pathTracer.PathCount >= 2 && pathTracer.CurrentIndex == pathTracer.PathCount - 1;

        public override void Reset()
        {
            if (GetWayIn() is not var (origin, path))
            {
                avatar.SetComStatus(ComStatus.Invalid);
                return;
            }

            CurrentPathDistance = path.Count > 1 ? Vector2.Distance(path[0], path[1]) : Vector2.Distance(avatar.MoveState.Target, avatar.Position);
            pathTracer.SetPath(origin, path);
            pathTracer.Reverse();

            // An avatar that is inside already doesn't come out once more.
            if (Vector2.Distance(pathTracer.GetPoint(path.Count - 1), avatar.Position) < shortestDoorWay)
            {
                while (!pathTracer.IsEndPoint)
                {
                    pathTracer.Next();
                }
            }

            MoveTo(pathTracer.Point);
        }

        public override void ComUpdate()
        {
            if (Follow(pathTracer, ComInput.EnterTarget))
            {
                OnInside();
            }
        }

        /// <summary>The points from the inside outwards, and the object from whose place they count. None: there is nothing to enter.</summary>
        protected abstract (SceneObject? Origin, Path2D Path)? GetWayIn();

        /// <summary>Called every frame while the avatar is inside.</summary>
        protected virtual void OnInside()
        {
        }

        /// <summary>What has no way in is entered where it lies.</summary>
        protected (SceneObject? Origin, Path2D Path)? WayInto(TileObject? target) => target.IsAlive()
            ? (target.Object, target.GetEntranceLocalPath(avatar) ?? new Path2D([avatar.EntranceOf(target)], false))
            : null;
    }

    /// <summary>Waits for the delay, then comes out of something.</summary>
    private abstract class ComStateLeaveBase(AvatarControl avatar) : ComStateBase(avatar)
    {
        protected readonly PathTracer pathTracer = new();

        public int CurrentPathIndex => pathTracer.CurrentIndex;

        /// <summary>Length of the first segment.</summary>
        public float CurrentPathDistance { get; private set; }

        /// <summary>The avatar grows out of a door, instead of just walking off.</summary>
        protected virtual bool CheckLeaveActionFacility() => Com.fromTileObject is { HasDoor: true };

        public override void Reset()
        {
            var (origin, path) = GetWayOut() ?? (null, new Path2D([avatar.Position], false));
            pathTracer.SetPath(origin, path);
            CurrentPathDistance = path.Count > 1 ? Vector2.Distance(path[0], path[1]) : 0;
            MoveTo(pathTracer.Point);
        }

        public override void ComUpdate()
        {
            if (Com.timer >= Com.delaySeconds && Follow(pathTracer, CheckLeaveActionFacility() ? ComInput.LeaveTarget : ComInput.Walk))
            {
                ArrivedEndPoint();
            }
        }

        public override void LeaveCom(ComStatus nextSta)
        {
            ResetScale();
            avatar.Alpha = 1;
        }

        /// <summary>The points from the inside outwards, and the object from whose place they count. Null when the avatar is out already.</summary>
        protected abstract (SceneObject? Origin, Path2D Path)? GetWayOut();

        protected abstract void ArrivedEndPoint();

        protected void ResetScale() => avatar.SetDoorScale(1);

        /// <summary>Without a way the avatar comes straight to where people enter.</summary>
        protected (SceneObject? Origin, Path2D Path)? WayOutOf(TileObject? departure) => departure.IsAlive()
            ? (departure.Object, departure.GetEntranceLocalPath(avatar) is var path && VerifyPath(path) ? path : new Path2D(LocalPosition(departure), avatar.EntranceOf(departure)))
            : null;
    }

    private sealed class ComStateEnterMyHouse(AvatarControl avatar) : ComStateEnterBase(avatar)
    {
        protected override (SceneObject? Origin, Path2D Path)? GetWayIn() => WayInto(FacilityManager.Instance.MyHouse);
    }

    private sealed class ComStateEnterFacility(AvatarControl avatar) : ComStateEnterBase(avatar)
    {
        protected override (SceneObject? Origin, Path2D Path)? GetWayIn() => WayInto(Com.targetTileObject);
    }

    private sealed class ComStateLeaveMyHouse(AvatarControl avatar) : ComStateLeaveBase(avatar)
    {
        public override bool IsWayOut => true;

        protected override (SceneObject? Origin, Path2D Path)? GetWayOut() => WayOutOf(FacilityManager.Instance.MyHouse);

        protected override void ArrivedEndPoint() => avatar.WalkOn();
    }

    /// <summary>Comes out of the place, and walks home.</summary>
    private class ComStateLeaveFacility(AvatarControl avatar) : ComStateLeaveBase(avatar)
    {
        public override bool IsWayOut => Departure is { } departure && departure.IsInside(avatar, pathTracer.Point);

        /// <summary>None when it has gone; then the avatar sets out from where it stands.</summary>
        protected virtual TileObject? Departure => Com.fromTileObject.Alive();

        public override void Reset()
        {
            if (Departure?.GetDepartureCommand(avatar) is { } other and not ComStatus.LeaveFacility)
            {
                avatar.SetComStatus(other);
                return;
            }

            base.Reset();
        }

        public override void ComUpdate()
        {
            if (IsWayOut)
            {
                base.ComUpdate();
            }
            else if (Com.timer >= Com.delaySeconds)
            {
                ArrivedEndPoint();
            }
        }

        /// <summary>The avatar boards a ship unseen.</summary>
        public override void LeaveCom(ComStatus nextSta)
        {
            ResetScale();
            if (nextSta != ComStatus.LeaveVoyage)
            {
                avatar.Alpha = 1;
            }
        }

        protected override (SceneObject? Origin, Path2D Path)? GetWayOut() => WayOutOf(Departure);

        protected override void ArrivedEndPoint() => avatar.SetComStatus(Departure?.GetWayHomeCommand(avatar) ?? ComStatus.ReturnWalk);
    }

    private Vector2 EntranceOf(TileObject target) => Flat(target.Object.ToLocal(Tiles.TileCenter(target.GetEntranceTile(this))));

    /// <summary>The rest of an errand, from where another way ended.</summary>
    private void WalkOn()
    {
        if (comControl.targetTileObject.Alive() is { } target)
        {
            WalkToTarget(target);
        }
        else
        {
            WalkToTarget(comControl.targetPos);
        }
    }
}
