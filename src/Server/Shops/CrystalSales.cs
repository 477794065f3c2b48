namespace Marrowby.Server;

/// <summary>
/// The offers of the crystal shop: fuller packs for a first purchase, and three sales that come round with the calendar. What a
/// household has used of them follows from what it has paid for.
/// </summary>
internal static class CrystalSales
{
    /// <summary>The sales of the calendar. They aren't held, nor told of, where nothing is sold.</summary>
    public static readonly string[] Events = [Time, Assortment, Bonus];

    private const string Time = "timeSale", Assortment = "assortmentSale", Bonus = "bonusCrystalSale";

    /// <summary>So long before its end a time sale turns urgent.</summary>
    private static readonly TimeSpan LastCall = TimeSpan.FromHours(1);

    public static List<Swap> FirstSales(Call call) => call.World.SellsCrystals ? Plan(call, "firstCrystalSale").Swaps : [];

    public static List<Swap> TimeSales(Call call) => Running(call, Time) is null ? [] : Plan(call, Time).Swaps;

    public static IEnumerable<Pack> Assortments(Call call) => Packs(call, Assortment);

    public static IEnumerable<Pack> BonusSales(Call call) => Packs(call, Bonus);

    /// <summary>What a bundle holds besides its crystals. One that is paid for is delivered even when its sale has ended meanwhile.</summary>
    public static Pack? BundleOf(Call call, string productId) => Plan(call, Assortment).Packs.Find(pack => pack.ProductId == productId);

    /// <summary>The packs that are not on the usual shelf and can be had now.</summary>
    public static IEnumerable<string> Offered(Call call) =>
        FirstSales(call).Concat(TimeSales(call)).Select(swap => swap.AfterProductId).Concat(Assortments(call).Select(pack => pack.ProductId));

    /// <summary>Writes into the player's record which offers are still open.</summary>
    public static void Tell(Call call)
    {
        var user = call.Home.User;
        user.FirstCrystalSales = [.. Bought(call, FirstSales(call).Select(swap => swap.AfterProductId), null).Select(id => new Data.UserFirstCrystalSale { productId = id })];
        user.TimeSale = Running(call, Time) is { } time
            ? new OwnSale(time.StartAt, time.EndAt, Bought(call, TimeSales(call).Select(swap => swap.AfterProductId), time).Count == 0) { InflameAt = time.EndAt - LastCall }
            : null;
        user.AssortmentSale = Running(call, Assortment) is { } round && Bought(call, Assortments(call).Select(pack => pack.ProductId), round) is var bought
            ? new OwnSale(round.StartAt, round.EndAt, bought.Count < Assortments(call).Count()) { PurchasedProductIds = bought }
            : null;
    }

    private static EventRound? Running(Call call, string sale) => call.World.Events.Running(sale, call.Now);

    private static Offers Plan(Call call, string sale) => call.World.Content.Events.Record<Offers>(sale);

    private static IEnumerable<Pack> Packs(Call call, string sale) =>
        Running(call, sale) is { } round ? Plan(call, sale).Packs.Select(pack => pack with { StartAt = round.StartAt, EndAt = round.EndAt }) : [];

    private static List<string> Bought(Call call, IEnumerable<string> products, EventRound? round) =>
        [.. products.Where(id => call.Home.Books.PaidOrders.Exists(order => order.ProductId == id && round?.IsRunning(order.At) != false))];

    /// <summary>A fuller pack takes the place of a usual one.</summary>
    public sealed record Swap(string BeforeProductId, string AfterProductId);

    /// <summary>A pack with more in it: crystals, or coins and things that would cost the base price one by one.</summary>
    public sealed record Pack(string ProductId, int IncreaseBonusAmount, int BasePrice, int Money, List<Thing>? AssortmentItems, GameTime StartAt, GameTime EndAt);

    public sealed record Thing(int MstItemId, int Amount);

    private sealed record Offers(List<Swap> Swaps, List<Pack> Packs);
}

/// <summary>A sale as it stands for one player.</summary>
public sealed record OwnSale(GameTime StartAt, GameTime EndAt, bool Active)
{
    public GameTime? InflameAt { get; init; }

    public List<string>? PurchasedProductIds { get; init; }
}
