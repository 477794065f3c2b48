namespace Marrowby;

/// <summary>One tile and what stands on it.</summary>
public sealed class TerritoryAttribute(GridUV point, TerritoryTileInfo tileInfo)
{
    private readonly TerritoryTileInfo tileInfo = tileInfo;
    private readonly GridUV point = point;

    // The first one is the tile's object for all who ask.
    private readonly List<TileGroup> groups = [];

    public GridUV Point => point;

    public TileObject? TileObj => groups.Count > 0 ? groups[0].Object : null;

    public UntappedLandBlock? UntappedBlock => TileObj as UntappedLandBlock;

    public FacilityBase? Facility => TileObj as FacilityBase;

    /// <summary>Weeds count, too.</summary>
    public ObstacleObject? Obstacle => TileObj as ObstacleObject;

    /// <summary>An empty plain or road tile.</summary>
    public bool IsMovable => GetTileType(null) is TerritoryTileType.PLAIN or TerritoryTileType.ROAD;

    /// <summary>The ground as the object finds it: invalid where something else is in its way.</summary>
    public TerritoryTileType GetTileType(TileObject? target) => AlreadyPut(target) ? TerritoryTileType.INVALID : tileInfo.tileType;

    /// <summary>
    /// Whether the tile is taken as far as the object is concerned. Nothing blocks itself, and a thing that may lie on others
    /// shares a tile with one that bears others, whichever came first.
    /// </summary>
    public bool AlreadyPut(TileObject? tileObj)
    {
        if (groups.Count == 0)
        {
            return false;
        }

        if (tileObj is null)
        {
            return true;
        }

        if (FindGroupByObject(tileObj) is not null)
        {
            return false;
        }

        return !(groups[0].Object.IsReceiver && tileObj.IsCaster) && !(groups[^1].Object.IsCaster && tileObj.IsReceiver);
    }

    /// <summary>The newcomer becomes the tile's object, unless it is slid under one that lies on others.</summary>
    public void AddGroup(TileGroup group)
    {
        if (groups.Count > 0 && !(groups[0].Object.IsCaster && group.Object.IsReceiver))
        {
            groups.Insert(0, group);
        }
        else
        {
            groups.Add(group);
        }
    }

    public void RemoveGroup(TileGroup group) => groups.RemoveAll(g => g == group);

    public TileGroup? FindGroupByObject(TileObject tileObj)
    {
        foreach (var group in groups)
        {
            if (group.Object == tileObj)
            {
                return group;
            }
        }

        return null;
    }

    /// <summary>All objects of a kind on this tile, the topmost first.</summary>
    public List<T> CollectObject<T>()
        where T : class
    {
        var found = new List<T>();
        foreach (var group in groups)
        {
            if (group.Object is T one)
            {
                found.Add(one);
            }
        }

        return found;
    }
}

/// <summary>An object on the grid with the tiles that it covers.</summary>
public sealed class TileGroup
{
    private readonly List<TerritoryAttribute> attributes = [];
    private TileObject tileObj = null!;

    public TileGroup(TileObject tileObj) => Put(tileObj);

    public TileObject Object => tileObj;

    public List<TerritoryAttribute> Attributes => attributes;

    /// <summary>Marks the object's tiles. Those outside the grid are left out.</summary>
    public void Put(TileObject tileObj)
    {
        attributes.Clear();
        this.tileObj = tileObj;
        foreach (var uv in tileObj.GetUVList())
        {
            if (FarmRoot.Territory.GetAttribute(uv) is { } attribute)
            {
                attribute.AddGroup(this);
                attributes.Add(attribute);
            }
        }
    }
}
