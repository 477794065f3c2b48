using Model;

namespace Marrowby;

/// <summary>How the player stands with a city. Every answer about the whole ship replaces these, so don't keep one over a request.</summary>
public class TradeShipCityModel
{
    private const int usualRepairLevel = 5;

    private Data.TradeShipCity data = null!;
    private List<MstCityLevel> levels = [];
    private List<MstCityFriendshipActivation> friendShipActivations = [];

    public TradeShipCityModel(Data.TradeShipCity data) => Update(data);

    public MstCity MstCity { get; private set; } = null!;

    public MstCityLevel? MstCityLevel => LevelRow(FriendshipLevel);

    /// <summary>Null at the top.</summary>
    public MstCityLevel? MstCityLevelNext => LevelRow(FriendshipLevel + 1);

    public bool IsExistNextLevel => MstCityLevelNext is not null;

    public MstCityOrder? SmallMstOrder { get; private set; }

    public MstCityOrder? MediumMstOrder { get; private set; }

    public MstCityOrder? LargeMstOrder { get; private set; }

    public int FriendshipLevel => data.friendshipLevel;

    /// <summary>Stays between 0 and <see cref="MaxFriendshipPoint"/>. The level rises with it, but never falls.</summary>
    public int FriendshipPoint
    {
        get => data.friendshipPoint;
        set
        {
            data.friendshipPoint = Math.Clamp(value, 0, MaxFriendshipPoint);
            data.friendshipLevel = Math.Max(data.friendshipLevel, MstCityLevel.LevelForPoint(data.friendshipPoint, MstCity)?.Level ?? 0);
        }
    }

    public int TrustPoint => data.trustPoint;

    public bool OrderDrawn => data.orderDrawn;

    public int ArrivalCount => data.arrivalCount;

    /// <summary>Whether the player has been told that the city can be reached.</summary>
    public bool IsActivated => data.activated;

    public int MaxFriendshipPoint { get; private set; }

    public int MaxFriendshipLevel { get; private set; }

    public int CityLevelMax => MaxFriendshipLevel;

    public bool IsMaxFriendshipLevel => FriendshipLevel >= MaxFriendshipLevel;

    /// <summary>No price depends on it: what friends pay stands in <see cref="TradeDecorator.CalculateCoinShopPrice"/>.</summary>
    public int FriendshipDiscountValue => (MstCityLevel?.FriendshipDiscount ?? 0) * FriendshipLevel;

    public bool IsAvailableEnhance => MstCity.EnhanceCategory != MstEnhanceCategory.NoneMenu;

    public int RepairUnlockLevel => friendShipActivations.Find(static row => row.IsCityRepair)?.RequiredLevel ?? usualRepairLevel;

    public bool IsReairUnlocked => FriendshipLevel >= RepairUnlockLevel;

    /// <summary>The ship carries something that is refined here.</summary>
    public bool HasAnyEnhancableProduct =>
        MstCity.EnhanceProducts.Exists(static row => Game.User.TradeShip.ProductContainers.Exists(cargo => cargo.IsItem && cargo.MstItem == row.BaseMstItem));

    /// <summary>Throws when the city is unknown.</summary>
    public void Update(Data.TradeShipCity data)
    {
        this.data = data;
        MstCity = Game.Mst.Cities.FetchById(data.mstCityId);
        levels = Game.Mst.CityLevels.FindAll(row => row.MstCityId == data.mstCityId);
        friendShipActivations = Game.Mst.CityFriendshipActivations.FindAll(row => row.MstCity == MstCity);
        SmallMstOrder = OrderOf(data.smallMstOrder);
        MediumMstOrder = OrderOf(data.mediumMstOrder);
        LargeMstOrder = OrderOf(data.largeMstOrder);
        MaxFriendshipLevel = levels.Select(static row => row.Level).DefaultIfEmpty().Max();
        MaxFriendshipPoint = levels.Select(static row => row.RangeMax).DefaultIfEmpty().Max();
    }

    public void ClearOrder() => SmallMstOrder = MediumMstOrder = LargeMstOrder = null;

    public void IncrementArrivalCount() => data.arrivalCount++;

    public void Activate() => data.activated = true;

    public int GetMoneyRaisingValue(int money) => MstCity.GetMoneyRaisingValue(money);

    /// <summary>An order that the answer leaves out is an empty record.</summary>
    private static MstCityOrder? OrderOf(Data.MstCityOrder order) =>
        order.requests is null ? null : new MstCityOrder(order, Game.Mst.CityOrderSheets, Game.Mst.Cities);

    private MstCityLevel? LevelRow(int level) => levels.Find(row => row.Level == level);
}
