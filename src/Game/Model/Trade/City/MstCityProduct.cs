/*
 * Describes one offer of a city: the good, the talking skill and friendship it asks for, and what
 * it is worth in barter or crystals. Questions about the good itself go to a TradeProduct, and the
 * level that opens it comes from an MstCityFriendshipActivation; both are fetched on first use and
 * kept. City, activation and coal lookups go through Game.Mst, so its tables must be loaded before
 * those members are read.
 */
using Marrowby;

namespace Model;

/// <summary>Something a city offers.</summary>
public sealed class MstCityProduct(Data.MstCityProduct data) : MstCityProductEnums, IIdentifiedModel
{
    private TradeProduct? tradeProduct;
    /// <summary>
    /// Only a row that was found is kept. While the search gives null, each read goes through the
    /// activations again.
    /// </summary>
    private MstCityFriendshipActivation? activation;

    public int Id => data.id;

    public int MstCityId => data.mstCityId;

    public Category ProductCategory => data.category;

    /// <summary>What one of it is worth in barter.</summary>
    public int LocalPrice => data.localPrice;

    public bool IsTopDisplay => data.topDisplay;

    /// <summary>How well the crew must talk to get it.</summary>
    public int RequireTalkingSkill => data.requiredTalkingLevel;

    public Payment ProductPayment => data.payment;

    public MstCity? MstCity => Game.Mst.Cities.FindById(MstCityId);

    /// <summary>
    /// The null stands where an order line passes its costume colour; a city's offer names none.
    /// </summary>
    public TradeProduct TradeProduct => tradeProduct ??= new TradeProduct(data.category, data.productId, null);

    public MstItem MstItem => TradeProduct.MstItem;

    public MstFacility MstFacility => TradeProduct.MstFacility;

    public MstCostume MstCostume => TradeProduct.MstCostume;

    public MstCostumeColor? MstCostumeColor => TradeProduct.MstCostumeColor;

    public MstItemRecipe? MstItemRecipe => TradeProduct.MstItemRecipe;

    public bool IsItem => TradeProduct.IsItem;

    public bool IsCostume => TradeProduct.IsCostume;

    public bool IsDecoration => TradeProduct.IsDecoration;

    public string ImagePath => TradeProduct.ImagePath;

    public bool IsKioskDisposable => TradeProduct.IsKioskDisposable;

    /// <summary>The friendship that opens it. Without one it is never given.</summary>
    public MstCityFriendshipActivation? MstCityFriendShipActivation => activation ??= MstCityFriendshipActivation.GetActivation(this);

    /// <summary>
    /// 0 also stands for a product that no activation opens. It doesn't mean open from the start,
    /// as IsExchangable answers false for such a product.
    /// </summary>
    public int RequireFriendship => MstCityFriendShipActivation?.RequiredLevel ?? 0;

    public bool IsCoal => IsItem && Game.Mst.TradeSetting.IsCoalItem(MstItem);

    public int FuelPerUnit => IsItem ? Game.Mst.TradeSetting.FuelPerItem(MstItem) : 0;

    /// <summary>Throws for animals, buildings and trees.</summary>
    public int Crystal => IsItem || IsCostume || IsDecoration ? TradeProduct.Crystal : throw new InvalidOperationException("invalid category");

    private int ProductId => data.productId;

    /// <summary>
    /// A null productId equals no row's id, so nothing is found for it.
    /// </summary>
    public static MstCityProduct? FindBy(Category category, int? productId, TradeShipCityModel city) =>
        Game.Mst.CityProducts.Find(row => row.ProductCategory == category && row.ProductId == productId && row.MstCityId == city.MstCity.Id);

    /// <summary>
    /// The category is checked along with the id, because the id alone doesn't tell which kind of
    /// good it names.
    /// </summary>
    public bool Sells(MstItem item) => ProductCategory == Category.Item && ProductId == item.Id && ProductPayment != Payment.Nothing;

    /// <summary>Its price is told only from the level after the one that opens it.</summary>
    public bool IsUnknown(int currentLevel) => MstCityFriendShipActivation?.RequiredLevel >= currentLevel;

    public bool IsUnknown(TradeShipCityModel city) => IsUnknown(city.FriendshipLevel);

    /// <summary>
    /// A comparison with null is false, so without an activation no level is enough. With a
    /// required level of 3, level 2 is refused and level 3 passes, though IsUnknown still holds at
    /// 3 and ends at 4.
    /// </summary>
    public bool IsExchangable(int currentLevel) => currentLevel >= MstCityFriendShipActivation?.RequiredLevel;

    public bool IsExchangable(TradeShipCityModel city) => IsExchangable(city.FriendshipLevel);

    /// <summary>
    /// The city decides how much the money adds to LocalPrice. It has to be in the table, since the
    /// ! checks nothing at run time.
    /// </summary>
    public int GetMoneyRaisedValue(int money) => LocalPrice + MstCity!.GetMoneyRaisingValue(money);

    public bool IsExchangableTalk(int talkingSkillLevel) => talkingSkillLevel >= RequireTalkingSkill;
}
