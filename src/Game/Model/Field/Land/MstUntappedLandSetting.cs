namespace Model;

/// <summary>What opening a block of land takes.</summary>
public sealed class MstUntappedLandSetting(Data.MstUntappedLandSetting data)
{
    /// <summary>Rank points that an opened block brings.</summary>
    public static readonly int obtainRankPoint = Marrowby.TownRules.PointsForOpening;

    public int RequiredRankLevel => data.requiredRankLevel;

    /// <summary>For a block of factor 1.</summary>
    public List<RequiredItem> RequiredItems { get; } = data.requiredItems.ToModels(item => new RequiredItem(item));

    public sealed class RequiredItem(Data.MstUntappedLandSetting.RequiredItem data)
    {
        public int MstItemId => data.mstItemId;

        public int Amount => data.amount;
    }
}
