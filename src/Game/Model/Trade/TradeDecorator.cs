/*
 * Formats the ship's state, the friendship of cities and the prices of goods for display. Text
 * leads to the trade's wording: it puts the common prefix before a key and fills in the values.
 * Several status methods end in Tagged, which picks the colour, and the friendship methods measure
 * points against the range of a level's row, found by LevelOf. Names, level rows and the coin
 * shop's price come from Game.User and Game.Mst at the moment of the call, so these have to be
 * loaded by then.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Texts of the sea trade: the ship, the cities and their prices.</summary>
public static partial class TradeDecorator
{
    private const string unknown = "?";

    /// <summary>A text of the trade by the rest of its key, with its values put in.</summary>
    public static string Text(string key, params object[] values) =>
        values.Length == 0 ? Localization.Get("TradeShip." + key) : string.Format(Localization.Get("TradeShip." + key), values);

    /// <summary>The player's own harbour bears the family's name.</summary>
    public static string HomeCityName() => Text("WorldMap.HomeCityName", Game.User.Nickname);

    /// <summary>
    /// The hex code opens the colour and [-] closes it, so that tagged pieces can be joined without
    /// one colouring the next.
    /// </summary>
    public static string WarningTag(string str) => "[C14444]" + str + "[-]";

    public static string NormalTag(string str) => "[5a3420]" + str + "[-]";

    // ---- The ship

    public static string StatusLevel(int level) => string.Format(Localization.Get("Common.Level"), level);

    /// <param name="fuel">Minutes.</param>
    public static string StatusFuel(int fuel) => GameTimeHelper.GetHourMiniteText(fuel * 60, true);

    /// <summary>
    /// Warns only when a destination is set and the present fuel doesn't reach it; without a
    /// destination any amount counts as enough.
    /// </summary>
    public static string StatusFuel(TradeShipModel tradeShip, bool colorTag) =>
        Tagged(StatusFuel(tradeShip.CurrentFuel), colorTag, tradeShip.DestinationCity is null || tradeShip.IsDestinationReachableByCurrentFuel());

    public static string StatusMaxFuel(TradeShipModel tradeShip, bool colorTag) => Tagged(StatusFuel(tradeShip.MaxFuel), colorTag, true);

    public static string StatusRequiredFuel(TradeShipModel tradeShip) =>
        tradeShip.FuelToDestination is { } minutes ? StatusFuel(minutes) : Text("ChargeFuel.Required.NoDestination");

    /// <summary>
    /// Divided as a float to keep the tenth: 125 is shown as 12.5.
    /// </summary>
    public static string StatusVelocityLabel(int velocity) => Text("TradeShipStatusView.SpeedLabel", velocity / 10f);

    /// <summary>
    /// The halves are tagged apart, so that low durability colours the present value and leaves the
    /// maximum in the normal colour.
    /// </summary>
    public static string StatusDurability(TradeShipModel tradeShip, bool colorTag) =>
        Tagged($"{tradeShip.CurrentDurability}", colorTag, tradeShip.IsVoyagableDurability) + Tagged($"/{tradeShip.MaxDurability}", colorTag, true);

    /// <summary>
    /// An empty crew list is shown as a warning.
    /// </summary>
    public static string AvatarContainerCount(List<TradeShipAvatarContainerModel> avatarContainers) =>
        Tagged(Text("ContainerView.Status.AvatarCount", avatarContainers.Count), true, avatarContainers.Count > 0);

    public static string GetTradeTimeText(int seconds) => GameTimeHelper.GetTimeText(seconds, false, true);

    /// <summary>
    /// An undefined value would put its bare number in the key, so it is refused before a text is
    /// sought.
    /// </summary>
    public static string UpgradeCategoryToText(UpgradeCategory category) => Enum.IsDefined(category)
        ? Text($"UpgradeCategory.{category}Text")
        : throw new ArgumentOutOfRangeException(nameof(category), "undefined enum, actual : " + (int)category);

    // ---- Cities

    public static string EnhanceCategoryToText(MstEnhanceCategory category) => category == MstEnhanceCategory.NoneMenu ? "-" : Text("CityEnhance.Category." + category);

    public static string EnhanceGroupToText(CityEnhanceGroup group) => Text("CityEnhance.Group." + group);

    public static string EnhanceGroupToText(TradeShipCityModel city) => EnhanceGroupToText(city.MstCity.EnhanceGroup);

    /// <summary>
    /// Counts from the start of the present level: 130 points in a level that begins at 100 are 30.
    /// </summary>
    public static int FriendshipPointCurrent(TradeShipCityModel city) => city.FriendshipPoint - LevelOf(city, city.FriendshipLevel).RangeMin;

    /// <summary>
    /// The width of the level's range, not its end: 100 to 250 gives 150.
    /// </summary>
    public static int FriendshipPointMax(TradeShipCityModel city) => SpanOf(city, city.FriendshipLevel);

    /// <summary>A full level counts as the beginning of the next.</summary>
    public static float FriendshipPointRate(TradeShipCityModel city) => !city.IsExistNextLevel ? 0 : (float)FriendshipPointCurrent(city) / FriendshipPointMax(city) % 1;

    /// <summary>
    /// The whole part is the level and the fraction the way through it: 30 of 150 points at level 2
    /// give 2.2. At the last level the rate is 0, so the bare level is returned.
    /// </summary>
    public static float FriendshipSliderPoint(TradeShipCityModel city) => city.FriendshipLevel + FriendshipPointRate(city);

    /// <summary>
    /// Without a next level there is nothing to fill, so the word replaces the numbers.
    /// </summary>
    public static string FriendshipPointRateText(TradeShipCityModel city) => !city.IsExistNextLevel ? "MAX" : $"{FriendshipPointCurrent(city)}/{FriendshipPointMax(city)}";

    /// <summary>For a gauge on its way through the levels.</summary>
    public static string FriendshipPointRateText(TradeShipCityModel city, int currentLevel, int currentPoint) =>
        !city.IsExistNextLevel ? "MAX" : $"{Math.Clamp(currentPoint, 0, SpanOf(city, currentLevel))}/{SpanOf(city, currentLevel)}";

    /// <summary>
    /// Turns a gauge's fraction back into points, rounding up so that the least progress shows: a
    /// rate of 0.001 in a span of 150 gives 1, not 0.
    /// </summary>
    public static int FriendshipCurrentPoint(TradeShipCityModel city, int currentLevel, float currentRate) => (int)MathF.Ceiling(SpanOf(city, currentLevel) * currentRate);

    public static string LocalPrice(TradeShipProductContainerModel container, TradeShipCityModel city) =>
        container.IsUnknownPrice(city) ? unknown : $"{container.LocalPrice(city):N0}";

    /// <summary>What a city gives for a container: coins where it trades in them, else its worth in barter.</summary>
    public static string Proceeds(TradeShipProductContainerModel container, TradeShipCityModel city) =>
        city.MstCity.CanMoneyTrade ? $"{ShipRules.SalePrice(container.LocalPrice(city)):N0}" : LocalPrice(container, city);

    public static string LocalPrice(MstCityProduct cityProduct, TradeShipCityModel city) => LocalPrices(cityProduct, city, 1);

    /// <summary>
    /// An unknown product hides the whole sum, whatever the amount, for the total would give the
    /// unit price away.
    /// </summary>
    public static string LocalPrices(MstCityProduct cityProduct, TradeShipCityModel city, int amount) =>
        cityProduct.IsUnknown(city) ? unknown : $"{amount * cityProduct.LocalPrice:N0}";

    /// <summary>In the city where the ship lies.</summary>
    public static int CalculateCoinShopPrice(MstCityProduct? product) =>
        product is null ? 0 : ShipRules.CoinShopPrice(product.LocalPrice, Game.User.TradeShip.CurrentCity.FriendshipLevel);

    /// <summary>
    /// Without colorTag the text comes back bare and isWell plays no part.
    /// </summary>
    private static string Tagged(string text, bool colorTag, bool isWell) => !colorTag ? text : isWell ? NormalTag(text) : WarningTag(text);

    /// <summary>
    /// The callers read the row at once, so the tables need one for each city and level that is
    /// asked for.
    /// </summary>
    private static MstCityLevel LevelOf(TradeShipCityModel city, int level) => Game.Mst.CityLevels.Find(row => row.MstCityId == city.MstCity.Id && row.Level == level)!;

    /// <summary>
    /// Serves as a divisor in FriendshipPointRate, so a level that has a next one needs a range
    /// wider than 0.
    /// </summary>
    private static int SpanOf(TradeShipCityModel city, int level) => LevelOf(city, level).RangeMax - LevelOf(city, level).RangeMin;
}
