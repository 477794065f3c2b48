#nullable disable // What the document leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A tree, stone or weed that stands in the way.</summary>
public struct MstObstacle
{
    public int id;
    public int mstItemId;
    public int posU;
    public int posV;
    public Model.MstObstacleEnums.Categories category;
    public Model.MstObstacleEnums.Directions direction;
}

/// <summary>What clearing an obstacle may give.</summary>
public struct MstObstacleDrop
{
    public int id;
    public int? mstItemId;
    public int? money;
    public int? crystal;
}

/// <summary>A block of land that can be opened.</summary>
public struct MstUntappedLand
{
    public int id;
    public int[] adjoinId;
    public GridUV[] uv;
    public GridUV startUv;
    public bool initial;
    public string prefab;
    public int itemAmountCoef;
}

/// <summary>What opening land takes.</summary>
public struct MstUntappedLandSetting
{
    public int requiredRankLevel;
    public RequiredItem[] requiredItems;

    /// <summary>An item that opening land takes.</summary>
    public sealed class RequiredItem
    {
        public int mstItemId;
        public int amount;
    }
}

/// <summary>The price of one more town layout.</summary>
public struct MstLayoutSetting
{
    public int crystal;
}
