using Marrowby.Engine;

namespace Marrowby;

/// <summary>A harbour at which a ship lies.</summary>
public interface IShipHarbor
{
    /// <summary>From the ship to the land, from the harbour's place.</summary>
    Path2D? GetLeaveShipLocalPath();
}

public partial class AvatarControl
{
    private static StationTrain? TheTrain => FarmRoot.FixedObjects.Find<StationTrain>();

    /// <summary>Along the route to where people wait for the train. Nobody lets it wait longer than need be.</summary>
    private sealed class ComStateGotoTrain(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        protected override float SpeedScale => TheTrain is { IsWaitStaring: true } ? 2 : 1;

        public override void Reset()
        {
            if (TheTrain is { } train)
            {
                Begin(new Path2D(train.Paths.Select(static point => Flat(point.Position)), false));
            }
            else
            {
                avatar.SetComStatus(ComStatus.Invalid);
            }
        }

        protected override void OnEndPoint() => avatar.SetComStatus(ComStatus.EnterTrain);
    }

    /// <summary>Gets in, and stays in there.</summary>
    private sealed class ComStateEnterTrain(AvatarControl avatar) : ComStateEnterBase(avatar)
    {
        protected override (SceneObject? Origin, Path2D Path)? GetWayIn() =>
            TheTrain is { } train ? (null, new Path2D(Flat(train.EndPos.Position), avatar.Position)) : null;

        protected override void OnInside()
        {
            avatar.OnArrivedTarget();
            avatar.onArrivedTarget = null;
        }
    }

    /// <summary>Gets out after the delay. An avatar that isn't in yet just turns back.</summary>
    private sealed class ComStateLeaveTrain(AvatarControl avatar) : ComStateLeaveBase(avatar)
    {
        public override bool IsWayOut => true;

        protected override bool CheckLeaveActionFacility() => true;

        public override void Reset()
        {
            if (avatar.actStatus != ActionStatus.Wait)
            {
                ArrivedEndPoint();
                return;
            }

            base.Reset();
        }

        protected override (SceneObject? Origin, Path2D Path)? GetWayOut() =>
            TheTrain is { } train ? (null, new Path2D(avatar.Position, Flat(train.WaitPos))) : null;

        protected override void ArrivedEndPoint() => avatar.SetComStatus(ComStatus.ReturnTrain);
    }

    /// <summary>Back along the route, and home.</summary>
    private sealed class ComStateReturnTrain(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        public override bool IsWayOut => true;

        public override void Reset()
        {
            if (TheTrain is { } train)
            {
                var back = new Path2D(train.Paths.Select(static point => Flat(point.LocalPosition)), false);
                back.Reverse();
                if (JoinPath(back, train.Object))
                {
                    return;
                }
            }

            SetUsualPath();
        }

        protected override void OnEndPoint()
        {
            if (Com.isSentOn)
            {
                avatar.WalkOn();
                return;
            }

            avatar.OnArrivedTarget();
            avatar.ReturnAvatar(null, immediate: false, 0);
        }
    }

    /// <summary>Over the gangway onto the ship.</summary>
    private sealed class ComStateEnterVoyage(AvatarControl avatar) : ComStateEnterBase(avatar)
    {
        protected override (SceneObject? Origin, Path2D Path)? GetWayIn() =>
            Com.targetTileObject is IShipHarbor harbor && harbor.GetLeaveShipLocalPath() is { Count: > 0 } path ? (Com.targetTileObject.Object, path) : null;
    }

    /// <summary>Off the ship, and home.</summary>
    private sealed class ComStateLeaveVoyage(AvatarControl avatar) : ComStateLeaveBase(avatar)
    {
        public override bool IsWayOut => Com.fromTileObject.Alive() is { } harbor && harbor.GetEntranceTile(avatar).u < avatar.GetGridPoint().u;

        protected override bool CheckLeaveActionFacility() => true;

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

        protected override (SceneObject? Origin, Path2D Path)? GetWayOut()
        {
            if (Com.fromTileObject.Alive() is not { } place || (place as IShipHarbor)?.GetLeaveShipLocalPath() is not { Count: > 0 } path)
            {
                return null;
            }

            path.Add(avatar.EntranceOf(place));
            return (place.Object, path);
        }

        protected override void ArrivedEndPoint() => avatar.SetComStatus(ComStatus.ReturnWalk);
    }
}
