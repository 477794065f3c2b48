/*
 * Holds the table that gives each kind of flying reward its picture and its arrival sound. Launch
 * reads the sprite from it when the flight starts, and Arrive reads the sound at the end unless
 * getSE names another, as it does for apparel.
 */
namespace Marrowby;

public partial class HomingIcon
{
    /// <summary>
    /// Each Mode needs an entry, since Launch uses the indexer, which throws on a missing key; a
    /// new mode has to be added here as well. Some modes share both picture and sound, such as
    /// ExpPoint and PoolingExpPoint, yet stay apart because the counters are given the mode itself.
    /// </summary>
    private static readonly Dictionary<Mode, Kind> kinds = new()
    {
        [Mode.Money] = new("Icon/coin", "se_common_coin get"),
        [Mode.ExpPoint] = new("Icon/star", "se_common_exp get"),
        [Mode.RankPoint] = new("Icon/crown", "se_common_family_point"),
        [Mode.Crystal] = new("Icon/crystal", "se_common_pay_get"),
        [Mode.Product] = new("", "se_common_item_receip"),
        [Mode.Costume] = new("", "se_common_item_receip"),
        [Mode.Decoration] = new("", "se_common_exp get"),
        [Mode.PoolingExpPoint] = new("Icon/star", "se_common_exp get"),
        [Mode.PoolingRankPoint] = new("Icon/crown", "se_common_family_point"),
        [Mode.PoolingGiftedPoint] = new("Point/gifted", "se_trade_get_friendship"),
        [Mode.BalloonPoint] = new("Point/balloon", "se_common_pay_get"),
        [Mode.NeighborBalloonPoint] = new("Point/balloon", "se_common_pay_get"),
        [Mode.BusinessPoint] = new("Point/business", "se_common_pay_get"),
        [Mode.ParadeCheerPoint] = new("Point/cheer", "se_common_pay_get"),
        [Mode.ParadeBonusCheerPoint] = new("Point/cheer-bonus", "se_common_pay_get"),
        [Mode.BestFriendPoint] = new("Point/friend", "se_common_pay_get"),
        [Mode.ParadePoint] = new("", ""),
        [Mode.GiftedPoint] = new("Point/gifted", "se_trade_get_friendship"),
        [Mode.TradeShipCityFriendShipPoint] = new("Icon/heart", "se_trade_get_friendship"),
    };

    /// <summary>
    /// Passed to IRewardCounters to find the target and to refresh it. The numbers differ from
    /// those of IconEffect.Mode, where Crystal is 1 and not 3, so the two can't be cast into each
    /// other; IconEffect translates through its own table.
    /// </summary>
    public enum Mode
    {
        Money = 0,
        ExpPoint = 1,
        RankPoint = 2,
        Crystal = 3,
        Product = 4,
        Costume = 5,
        Decoration = 6,
        PoolingExpPoint = 7,
        PoolingRankPoint = 8,
        PoolingGiftedPoint = 9,
        BalloonPoint = 10,
        NeighborBalloonPoint = 11,
        BusinessPoint = 12,
        ParadeCheerPoint = 13,
        ParadeBonusCheerPoint = 14,
        BestFriendPoint = 15,
        ParadePoint = 16,
        GiftedPoint = 17,
        TradeShipCityFriendShipPoint = 18,
    }

    /// <param name="Sprite">Empty when the picture is loaded.</param>
    /// <param name="Sound">Heard when it arrives.</param>
    private sealed record Kind(string Sprite, string Sound);
}
