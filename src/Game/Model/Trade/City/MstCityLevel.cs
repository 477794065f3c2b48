using Marrowby;

namespace Model;

/// <summary>A level of friendship with a city, from its lowest points up to those of the next.</summary>
public sealed class MstCityLevel(Data.MstCityLevel data) : IIdentifiedModel
{
    public int Id => data.id;

    public int MstCityId => data.mstCityId;

    public int Level => data.level;

    public int RangeMin => data.rangeMin;

    public int RangeMax => data.rangeMax;

    public int FriendshipDiscount => data.friendshipDiscountBase;

    /// <summary>Points beyond the last level belong to it.</summary>
    public static MstCityLevel? LevelForPoint(int point, MstCity city)
    {
        var levels = Game.Mst.CityLevels.FindAll(row => row.MstCityId == city.Id);
        return levels.Find(row => row.RangeMin <= point && point < row.RangeMax) ?? levels.LastOrDefault();
    }
}
