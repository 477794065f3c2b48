using System.Globalization;
using Marrowby;

namespace Model;

/// <summary>A city of the trade world.</summary>
public sealed class MstCity(Data.MstCity data) : IIdentifiedModel
{
    public const int HomeId = 1;

    public int Id => data.id;

    /// <summary>The player's own harbour is called by the town's name.</summary>
    public string Name => IsHome ? TradeDecorator.HomeCityName() : data.name;

    public string Description => data.description;

    public string AssetPath => data.assetPath;

    /// <summary>What a coin is worth in barter.</summary>
    public float moneyRate => float.Parse(data.moneyRate, CultureInfo.InvariantCulture);

    /// <summary>No price depends on it.</summary>
    public int SkillDiscount => data.skillDiscountBase;

    /// <summary>The lowest rarity of clothes that the city respects.</summary>
    public int DressCode => data.dressCode;

    public bool IsHome => data.keyword == "my_city";

    public bool IsHilminer => data.keyword == "hilminer";

    public bool IsAlbatross => data.keyword == "albatross";

    public bool IsHornedowl => data.keyword == "hornedowl";

    public MstEnhanceCategory EnhanceCategory => data.enhanceCategory;

    public int PartyBasePrice => data.partyBasePrice;

    /// <summary>For every year outside the recommended ages.</summary>
    public int PartyAdditionalPrice => data.partyAdditionalPrice;

    public int PartyBaseCrystal => data.partyBaseCrystal;

    /// <summary>For every year outside the recommended ages.</summary>
    public int PartyAdditionalCrystal => data.partyAdditionalCrystal;

    public int PartyRecommendedMaxAge => data.partyRecommendedMaxAge;

    public int PartyRecommendedMinAge => data.partyRecommendedMinAge;

    public string OceanRouteOpenDescription => data.oceanRouteOpenDescription;

    /// <summary>Ships may sail there.</summary>
    public bool Activation => data.activation;

    public string CityMenuAssetPath => data.cityMenuAssetPath;

    /// <summary>Whether the city sells for coins instead of goods.</summary>
    public bool CanMoneyTrade => data.canMoneyTrade;

    public string CityIconPath => $"Trade/Icons/TradeCity/City{Id:000}";

    public string MapCityIconPath => $"Trade/Icons/TradeCity/CityIcon{Id:000}";

    public CityEnhanceGroup EnhanceGroup => EnhanceCategory switch
    {
        MstEnhanceCategory.NoneMenu => CityEnhanceGroup.None,
        MstEnhanceCategory.Advance => CityEnhanceGroup.Advance,
        _ => CityEnhanceGroup.Process,
    };

    public List<MstCityProduct> Products => Game.Mst.CityProducts.FindAll(row => row.MstCityId == Id);

    /// <summary>What it gives in barter.</summary>
    public List<MstCityProduct> AvailableExchangeProducts => Products.FindAll(static row => row.ProductPayment == MstCityProduct.Payment.LocalPrice);

    public List<MstCityProduct> CoinShopProducts => Products.FindAll(static row => row.ProductPayment == MstCityProduct.Payment.Money);

    /// <summary>All cities of one craft refine the same goods.</summary>
    public List<MstEnhanceProduct> EnhanceProducts => Game.Mst.EnhanceProducts.FindAll(row => row.Category == EnhanceCategory);

    public List<MstCitySouvenir> Souvenirs => Game.Mst.CitySouvenirs.FindAll(row => row.MstCity == this);

    public List<MstCitySouvenir> CostumePatternSouvenirs => Souvenirs.FindAll(static row => row.IsCostumePattern);

    public List<MstCitySouvenir> DecorationFacilitySouvenirs => Souvenirs.FindAll(static row => row.IsDecorationFacility);

    /// <summary>The player's level of friendship; 0 while the ship doesn't know the city.</summary>
    public int FriendShipLevel => Game.User.TradeShip.CityOf(this)?.FriendshipLevel ?? 0;

    /// <summary>The first city that sells an item or refines it; null for what comes from none.</summary>
    public static MstCity? SourceOf(MstItem item) =>
        Game.Mst.CityProducts.Find(row => row.Sells(item))?.MstCity
        ?? (Game.Mst.EnhanceProducts.Find(row => row.ResultMstItem == item) is { } refined ? Game.Mst.Cities.Find(city => city.EnhanceCategory == refined.Category) : null);

    public int CalcPartyPrice(AvatarModel avatar) => CityRules.PartyMoney(data, avatar.Age);

    public int CalcPartyCrystal(AvatarModel avatar) => CityRules.PartyCrystal(data, avatar.Age);

    public int GetMoneyRaisingValue(int money) => (int)MathF.Floor(money * moneyRate);
}
