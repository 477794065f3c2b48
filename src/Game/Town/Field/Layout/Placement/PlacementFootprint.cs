using Marrowby.Engine;

namespace Marrowby;

/// <summary>Marks the tiles on which a carried facility would stand: bright where it may, red where it may not.</summary>
internal sealed class PlacementFootprint(FacilityBase facility, Prefab tile)
{
    private static readonly Color free = Color.White, taken = new(1, 0.36f, 0.33f);

    private readonly List<SpriteRenderer> marks = [];
    private (GridUV Point, FacilityModel.Direction Direction)? shown;

    /// <summary>Changes nothing until the facility has come to other tiles.</summary>
    public void Refresh()
    {
        var place = (facility.GetGridPoint(), facility.Direction);
        if (place == shown)
        {
            return;
        }

        shown = place;
        var tiles = facility.GetUVList();
        while (marks.Count < tiles.Count)
        {
            var mark = FarmRoot.Instance.Instantiate<SpriteRenderer>(tile.gameObject!);
            mark.SortingLayer = OrderInLayerManager.DefaultLayerName;
            mark.SortingOrder = OrderInLayerManager.maxOrderNum - 2;
            marks.Add(mark);
        }

        for (var i = 0; i < tiles.Count; i++)
        {
            marks[i].Object.Position = FarmRoot.Territory.Tiles.UVToWorld(tiles[i]);
            marks[i].Color = FarmRoot.Territory.GetAttribute(tiles[i])?.GetTileType(facility) == TerritoryTileType.PLAIN ? free : taken;
        }
    }

    public void Remove()
    {
        foreach (var mark in marks)
        {
            mark.Alive()?.Object.DestroyNow();
        }

        marks.Clear();
    }
}
