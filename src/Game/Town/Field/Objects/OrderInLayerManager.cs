using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// What covers what on the field: first the sorting layer, then an order that grows from the top of the field to its bottom,
/// and to the right within a row.
/// </summary>
public static class OrderInLayerManager
{
    /// <summary>The ground itself; nothing lies under it.</summary>
    public const string GroundLayerName = "Ground";
    public const string FacilityGroundLayerName = "FacilityGround";
    public const string FacilityCasterLayerName = "FacilityCaster";
    public const string ProjToGroundLayerName = "ProjectionToGround";
    public const string DefaultLayerName = "Default";
    public const string FacilityProductLayerName = "FacilityProduct";
    public const string ParticleLayerName = "Particle";

    public const int minOrderNum = -28000;
    public const int maxOrderNum = 32000;

    /// <summary>Above everything that stands on the field.</summary>
    public const int bulkSetArrowOrderNum = 32001;

    private const int xSplit = 244;
    private const int ySplit = 245;

    private static Bounds bounds = new(Vector3.Zero, Vector3.One);
    private static Vector2 basePos;

    /// <summary>Takes the field's size. Must run before the first order is asked for.</summary>
    public static void Initialize()
    {
        var area = FarmRoot.Instance.MoveArea.Bounds;
        if (area.Width < 1 || area.Height < 1)
        {
            Log.Error("Error: FarmRoot.Collider.bounds is invalid.");
            return;
        }

        bounds = Bounds.Between(new Vector3(area.Left, area.Bottom, 0), new Vector3(area.Right, area.Top, 0));
        basePos = new Vector2(area.Left, area.Top);
    }

    /// <summary>The order of what stands at a point. Points outside the field are mirrored into it.</summary>
    public static int CalculateOrderInLayer(Vector2 pos)
    {
        var way = pos - basePos;
        var column = (int)(MathF.Abs(way.X) / bounds.Size.X * xSplit);
        var row = (int)(MathF.Abs(way.Y) / bounds.Size.Y * ySplit);
        return Math.Clamp(row * xSplit + column + minOrderNum, minOrderNum, maxOrderNum);
    }

    /// <summary>The highest order among the sprites that show on the object and below it; at least 0.</summary>
    public static int GetMaxOrderInLayer(SceneObject gameObj)
    {
        var highest = 0;
        foreach (var renderer in gameObj.GetComponentsInChildren<SpriteRenderer>())
        {
            highest = Math.Max(highest, renderer.SortingOrder);
        }

        return highest;
    }
}
