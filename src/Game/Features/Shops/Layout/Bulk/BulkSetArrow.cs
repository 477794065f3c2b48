using Marrowby.Engine;
using static Marrowby.FacilitiesDragLineGenerator;

namespace Marrowby;

/// <summary>Four arrows on the ground around a facility. The player draws a line of copies out of one of them.</summary>
public class BulkSetArrow : Component
{
    /// <summary>Tiles between the footprint's edge and the middle of an arrow.</summary>
    private const float distance = 0.62f;

    [Authored("Points to the upper right.")]
    private SceneObject ruArrowSprite = null!;

    [Authored("To the lower left.")]
    private SceneObject ldArrowSprite = null!;

    [Authored("To the upper left.")]
    private SceneObject luArrowSprite = null!;

    [Authored("To the lower right.")]
    private SceneObject rdArrowSprite = null!;

    /// <summary>In the order of the directions.</summary>
    private SceneObject[] Arrows => field ??= [ruArrowSprite, ldArrowSprite, luArrowSprite, rdArrowSprite];

    public bool Owns(SceneObject? selection) => selection?.Parent == Object;

    public void Surround(FacilityBase facility)
    {
        var (tiles, size) = (FarmRoot.Territory.Tiles, facility.GetGridSize());
        var (u, v) = (tiles.AxisU * tiles.TileLength, tiles.AxisV * tiles.TileLength);
        Object.Position = facility.GetTopPoint() + (u * size.u + v * size.v) / 2;
        for (var i = 0; i < Arrows.Length; i++)
        {
            var step = StepOf((Direction)i);
            Arrows[i].LocalPosition = u * step.u * (size.u / 2f + distance) + v * step.v * (size.v / 2f + distance);
        }
    }

    /// <summary>Only this one is seen.</summary>
    public void ChangeDirection(Direction dir)
    {
        for (var i = 0; i < Arrows.Length; i++)
        {
            Arrows[i].SetActive(i == (int)dir);
        }
    }

    public void SetActiveAllArrow(bool flg)
    {
        foreach (var arrow in Arrows)
        {
            arrow.SetActive(flg);
        }
    }

    public void SetSortingOrder(int order)
    {
        foreach (var arrow in Arrows)
        {
            arrow.GetComponentInChildren<SpriteRenderer>()!.SortingOrder = order;
        }
    }
}

/// <summary>An arrow can be taken hold of through the crown of the tree that it belongs to.</summary>
public class BulkSetHandle : Component, IRaycasterPriority
{
    public int RaycastPriority(List<SceneObject> hitObjs) => int.MaxValue;
}
