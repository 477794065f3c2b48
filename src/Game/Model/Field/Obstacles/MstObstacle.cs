namespace Model;

/// <summary>A tree, stone or weed that stands on the land from the beginning.</summary>
public sealed class MstObstacle(Data.MstObstacle data) : MstObstacleEnums, IIdentifiedModel
{
    public int Id => data.id;

    /// <summary>The tool that clears it.</summary>
    public int MstItemId => data.mstItemId;

    public int PosU => data.posU;

    public int PosV => data.posV;

    public Categories Category => data.category;

    public bool IsFont => data.direction == Directions.Front;

    public bool IsBack => data.direction == Directions.Back;

    public bool IsStone => Category == Categories.Stone;

    public bool IsWeed => Category == Categories.Weed;
}
