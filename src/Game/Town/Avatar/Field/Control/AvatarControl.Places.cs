using System.Numerics;

namespace Marrowby;

// Where the avatar stands, and what covers it there.
public partial class AvatarControl
{
    /// <summary>An avatar that is pushed out of an object stands so far from it.</summary>
    private const float pushDistance = 3;

    /// <summary>About the side of a tile.</summary>
    private const float longestDetour = 75;

    private const float epsilon = 0.001f;

    /// <summary>Stands at the object at once, and does there what suits it.</summary>
    public void PutToTarget(TileObject target)
    {
        isEnterHouse = false;
        BeginErrand();
        RestoreFrom(target);
        ToWait();
        comControl.SetTarget(target, null, 0);
        SetComStatus(GetComStatusFromTarget());
    }

    /// <summary>Stands at a place at once, in full size also when the avatar was just vanishing in a door.</summary>
    public void PutToTarget(Vector3 position)
    {
        isEnterHouse = false;
        BeginErrand();
        Position = Flat(position);
        Alpha = 1;
        SetDoorScale(1);
        ToWait();
        comControl.SetTarget(Position);
        SetComStatus(ComStatus.Invalid);
    }

    public void RestoreFrom(TileObject target)
    {
        var parameter = target.GetRestoreAvatarParameter(this);
        (Position, Alpha) = (parameter.Position, parameter.Alpha);
        Scale = new Vector2(MathF.CopySign(parameter.Scale.X, Object.LocalScale.X), parameter.Scale.Y);
    }

    /// <summary>The avatar's facility was carried elsewhere: goes on from there. Who was on the way to it is there now, and who is away stays so.</summary>
    public void FacilityMoveEnd()
    {
        if (comStatus == ComStatus.Invalid)
        {
            return;
        }

        ToWait();
        if (comStatus is ComStatus.GotoWalk or ComStatus.LeaveMyHouse || comControl.isSentOn)
        {
            SetComStatus(GetComStatusFromTarget());
        }
        else
        {
            SignalToCom(ComSignal.Reset);
        }
    }

    /// <summary>The innermost point of the way into the house. The player may have turned the house, and its door with it.</summary>
    public Vector2 GetMyHouseEntrancePos() =>
        FacilityManager.Instance.MyHouse is not { } house ? Vector2.Zero
        : house.GetEntranceLocalPath(this) is { Count: > 0 } path ? house.Object.ToWorld(path[0])
        : Flat(house.Object.Position);

    /// <summary>The avatar stands where an object was just put that has no room for it.</summary>
    public bool IsPiledUp(TileObject obj)
    {
        var tile = GetGridPoint();
        return FarmRoot.Territory.GetAttribute(tile)?.TileObj == obj && !obj.IsWalkable(tile) && TileObject != obj;
    }

    /// <summary>Staggers out of the object over its nearest side. An errand goes on from there; one that led into the object ends.</summary>
    public void PushOutFromTileObject(TileObject obj)
    {
        var way = WayOutOf(obj);
        Position += way + (way == Vector2.Zero ? way : Vector2.Normalize(way) * pushDistance);
        SetDirection(
            MathF.Abs(way.Y) > epsilon ? way.Y < 0 : IsFront,
            MathF.Abs(way.X) > epsilon ? way.X < 0 : IsLeft);
        SetActionStatus(ActionStatus.Totter);
        if (comStatus == ComStatus.GotoWalk && comControl.targetTileObject is null
            && GetTerritoryAttribute(comControl.targetPos)?.TileObj == obj)
        {
            comControl.SetTarget(Position);
            SetComStatus(ComStatus.Invalid);
        }

        SignalToCom(ComSignal.Reset);
    }

    /// <summary>Within its object the object's own parts cover the avatar or not; everywhere else the position decides.</summary>
    public override void UpdateOrders()
    {
        var under = FarmRoot.Territory.GetAttribute(GetGridPoint())?.TileObj;
        var isInside = under is not null && (under == TileObject || comStatus is ComStatus.LeaveFacility or ComStatus.LeaveTutor or ComStatus.LeaveVoyage);
        var around = isInside ? under : comStatus == ComStatus.ActionDecoration ? Facility : null;
        if (around is null)
        {
            base.UpdateOrders();
            return;
        }

        SetOrderInLayer(around.OrderInLayer);
        SetDepth(TileObject.CalculateZOrder(Object.Position, around.GetGridPoint(), around.GetGridSize(), adjustCenter: true));
    }

    /// <summary>What lies on the tile at a point of the world.</summary>
    private static TerritoryAttribute? GetTerritoryAttribute(Vector2 pos) => FarmRoot.Territory.GetAttribute(Tiles.WorldToUV(new Vector3(pos, 0)));

    /// <summary>
    /// To the nearest side, or to one beyond which the ground is free if that is hardly further. Otherwise builders would jump
    /// across the house that was just opened, because flowers stand before it.
    /// </summary>
    private Vector2 WayOutOf(TileObject obj)
    {
        var (here, top, bottom) = (Grid(Object.Position), Grid(obj.GetTopPoint()), Grid(obj.GetBottomPoint()));
        var (nearest, free) = (new Vector2(float.PositiveInfinity), new Vector2(float.PositiveInfinity));
        foreach (var side in (ReadOnlySpan<Vector2>)[new(bottom.X, here.Y), new(here.X, bottom.Y), new(top.X, here.Y), new(here.X, top.Y)])
        {
            var way = Flat(Tiles.GridPositionToWorld(side.X, side.Y)) - Position;
            var beyond = Position + way + (way == Vector2.Zero ? way : Vector2.Normalize(way) * pushDistance);
            nearest = way.Length() < nearest.Length() ? way : nearest;
            free = way.Length() < free.Length() && GetTerritoryAttribute(beyond) is { IsMovable: true } ? way : free;
        }

        return free.Length() <= nearest.Length() + longestDetour ? free : nearest;

        static Vector2 Grid(Vector3 point) => Flat(Tiles.WorldToGridPosition(point));
    }
}
