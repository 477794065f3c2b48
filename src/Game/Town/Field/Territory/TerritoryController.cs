using Marrowby.Engine;

namespace Marrowby;

/// <summary>The grid of the town on the field. Features reach it as <see cref="FarmRoot.Territory"/>.</summary>
public class TerritoryController : Component
{
    [Authored("The town's grid.")]
    private TerritoryTileData tileData = null!;

    private TerritoryWork? territoryWork;
    private TerritoryTiles? tiles;

    public TerritoryTiles Tiles => tiles ??= new TerritoryTiles(tileData);

    /// <summary>Empties the grid. Until it was called once, no tile has a record.</summary>
    public void Initialize()
    {
        DestroyEditMesh();
        territoryWork = new TerritoryWork(Tiles);
    }

    /// <summary>Takes off the picture of the grid that helps those who lay out the town.</summary>
    public void DestroyEditMesh() => Object.GetComponent<MeshRenderer>()?.DestroyNow();

    /// <summary>None outside the grid.</summary>
    public TerritoryAttribute? GetAttribute(int u, int v) => territoryWork?.Get(u, v);

    public TerritoryAttribute? GetAttribute(GridUV point) => GetAttribute(point.u, point.v);

    /// <summary>The tiles of a rectangle, as far as it lies in the grid, v faster than u.</summary>
    public List<TerritoryAttribute> GetAttributes(GridUV point, GridUV size)
    {
        var found = new List<TerritoryAttribute>();
        for (var u = point.u; u < point.u + size.u; u++)
        {
            for (var v = point.v; v < point.v + size.v; v++)
            {
                if (GetAttribute(u, v) is { } attribute)
                {
                    found.Add(attribute);
                }
            }
        }

        return found;
    }

    /// <summary>Marks the object's tiles. One that is registered already must be taken off first.</summary>
    public void Register(TileObject tileObj)
    {
        var group = new TileGroup(tileObj);
        tileObj.GridAttribute = group.Attributes.Count > 0 ? group.Attributes[0] : null;
    }

    public void Unregister(TileObject tileObj)
    {
        if (tileObj.GridAttribute is not { } attribute)
        {
            return;
        }

        if (attribute.FindGroupByObject(tileObj) is { } group)
        {
            foreach (var covered in group.Attributes)
            {
                covered.RemoveGroup(group);
            }
        }

        tileObj.GridAttribute = null;
    }

    /// <summary>Any tile of the rectangle that fits, all with the same chance; (-1, -1) when none does.</summary>
    public GridUV SamplingUV(GridUV start, GridUV size, Predicate<TerritoryAttribute> pred)
    {
        var found = new List<GridUV>();
        Tiles.ForEachTile(start, size, uv =>
        {
            if (GetAttribute(uv) is { } attribute && pred(attribute))
            {
                found.Add(uv);
            }
        });
        return found.Count == 0 ? new GridUV(-1, -1) : found[Dice.Range(0, found.Count)];
    }
}
