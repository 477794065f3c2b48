using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A field object that covers tiles of the grid. Its place is the top corner of its footprint. What moves within the
/// footprint is told apart by depth: the object's own parts lie behind, in the middle of and before it.
/// </summary>
public partial class TileObject : FieldObject
{
    private const float epsilon = 0.001f;
    private const float maxZOrder = 0;
    private const float middleZOrder = -50;
    private const float minZOrder = -100;
    private const float deepZOrder = 50;
    private const float shallowZOrder = -99;

    [Authored("Tiles of the footprint, from its top one, on which people may walk.", Optional = true)]
    protected List<GridUV> walkableLocalTile = [];

    [Authored("Parts behind everything that stands within the footprint.", Optional = true)]
    protected List<SceneObject> deepObjects = [];

    [Authored("Parts halfway.", Optional = true)]
    protected List<SceneObject> middleObjects = [];

    [Authored("Parts before everything that stands within the footprint.", Optional = true)]
    protected List<SceneObject> shallowObjects = [];

    /// <summary>The record of its first tile; none while it isn't on the grid.</summary>
    public TerritoryAttribute? GridAttribute { get; set; }

    /// <summary>It may lie on the tiles of one that bears others.</summary>
    public virtual bool IsCaster => false;

    /// <summary>Others may lie on its tiles.</summary>
    public virtual bool IsReceiver => false;

    /// <summary>The middle of the footprint.</summary>
    public override Vector3 GroundPoint => GetCenterPoint();

    private static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

    /// <summary>It is touched all over its picture, and has something to say to a tap.</summary>
    protected virtual bool HidesWhatIsBehind => false;

    /// <summary>
    /// Gives way to everything else on the field. Of two buildings or trees the player means the visible one; of what lies flat, what
    /// lies further back wins.
    /// </summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) => HidesWhatIsBehind ? PriorityOfRank(0) : -base.RaycastPriority(hitObjs);

    /// <summary>It stands before the other one, which doesn't stick out anywhere.</summary>
    public bool Hides(FieldObject other)
    {
        if (!HidesWhatIsBehind || OrderInLayer <= other.OrderInLayer || Object.GetComponent<TouchArea>() is not { } outline
            || other.Object.GetComponent<TouchArea>()?.Bounds is not { } box)
        {
            return false;
        }

        return outline.Contains(new Vector2(box.Left, box.Top)) && outline.Contains(new Vector2(box.Right, box.Top))
            && outline.Contains(new Vector2(box.Left, box.Bottom)) && outline.Contains(new Vector2(box.Right, box.Bottom));
    }

    /// <summary>How many tiles it covers along u and v.</summary>
    public virtual GridUV GetGridSize() => GridUV.one;

    /// <summary>All tiles that it covers, its top one first.</summary>
    public virtual List<GridUV> GetUVList()
    {
        var (start, size) = (GetGridPoint(), GetGridSize());
        var tiles = new List<GridUV>(Math.Max(0, size.u * size.v));
        for (var u = 0; u < size.u; u++)
        {
            for (var v = 0; v < size.v; v++)
            {
                tiles.Add(start + new GridUV(u, v));
            }
        }

        return tiles;
    }

    /// <summary>A tile of the footprint as the object faces now.</summary>
    public virtual GridUV GetLocalUV(GridUV uv) => uv;

    /// <summary>A state of its animator that a tap had started is over.</summary>
    public virtual void OnEndTapAnimation(AnimatorStateInfo previous, AnimatorStateInfo current)
    {
    }

    public bool IsWalkable(GridUV worldUV)
    {
        var local = worldUV - GetGridPoint();
        return local.u >= 0 && local.v >= 0 && walkableLocalTile.Contains(local);
    }

    public Vector3 GetCenterPoint()
    {
        var place = Object.Position;
        var (left, right) = SideTiles();
        return place + (left - place) * 0.5f + (right - place) * 0.5f;
    }

    public Vector3 GetTopPoint() => Object.Position;

    public Vector3 GetBottomPoint()
    {
        var (left, right) = SideTiles();
        return left + right - Object.Position;
    }

    /// <summary>From the middle of a tile to nearly its top corner.</summary>
    public static Vector3 AdjustGridBaseVector() => (Tiles.AxisU + Tiles.AxisV) * (-0.495f * Tiles.TileLength);

    /// <summary>The place of an object whose top tile lies under the point; the depth stays.</summary>
    public Vector3 CalculateGridPosition(Vector3 pos) =>
        (Tiles.UVToWorld(Tiles.WorldToUV(pos)) + AdjustGridBaseVector()) with { Z = pos.Z };

    /// <summary>Moves it onto the top corner of its tile.</summary>
    public void AdjustGridPosition() => Object.Position = CalculateGridPosition(Object.Position);

    public override float CalculateZ(FieldObject child) => CalculateZOrder(child.Object.Position, adjustCenter: false);

    /// <summary>
    /// The depth of a point within the footprint: -1 at its back corner, -50 on the line between its side corners, -99 at
    /// its front corner. With <paramref name="adjustCenter"/> it never falls on the object's own middle parts.
    /// </summary>
    public float CalculateZOrder(Vector3 pos, bool adjustCenter) => CalculateZOrder(pos, GetGridPoint(), GetGridSize(), adjustCenter);

    public static float CalculateZOrder(Vector3 pos, GridUV baseUV, GridUV sizeUV, bool adjustCenter)
    {
        var top = Tiles.TileTop(baseUV);
        var left = top + Tiles.AxisU * (sizeUV.u * Tiles.TileLength);
        var right = top + Tiles.AxisV * (sizeUV.v * Tiles.TileLength);
        var slope = right.X - left.X > epsilon ? (right.Y - left.Y) / (right.X - left.X) : 0;
        var above = pos.Y - left.Y - slope * (pos.X - left.X);
        var height = top.Y - left.Y - slope * (top.X - left.X);
        if (height < epsilon)
        {
            return above >= 0 ? maxZOrder : minZOrder;
        }

        var z = above / height * 49 + middleZOrder;
        if (!adjustCenter)
        {
            return z;
        }

        return z switch
        {
            > middleZOrder and < middleZOrder + 1 => middleZOrder + 1,
            > middleZOrder - 1 and <= middleZOrder => middleZOrder - 1,
            _ => z,
        };
    }

    /// <summary>A copy of the sprites that lie flat on the ground.</summary>
    public List<SpriteRenderer> GetBgSprites() => [.. bgSprites];

    protected override void OnCreated()
    {
        base.OnCreated();
        InitializeLocalZOrder();
    }

    protected override void OnStarted() => UpdateOrders();

    protected void InitializeLocalZOrder()
    {
        AddZOrder(deepObjects, deepZOrder);
        AddZOrder(middleObjects, middleZOrder);
        AddZOrder(shallowObjects, shallowZOrder);
    }

    protected static void AddZOrder(List<SceneObject> objects, float zOrder)
    {
        foreach (var part in objects)
        {
            part.LocalPosition = part.LocalPosition with { Z = Math.Clamp(part.LocalPosition.Z + zOrder, minZOrder, deepZOrder) };
        }
    }

    /// <summary>The middles of the footprint's left and right corner tiles.</summary>
    private (Vector3 Left, Vector3 Right) SideTiles()
    {
        var (start, size) = (GetGridPoint(), GetGridSize());
        return (Tiles.UVToWorld(new GridUV(start.u + size.u - 1, start.v)), Tiles.UVToWorld(new GridUV(start.u, start.v + size.v - 1)));
    }
}
