using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Marrowby.Server;

/// <summary>
/// Packs of crystals that were bought in the store. Its receipts are signed with the server's own secret, and each is worth its
/// crystals once, however often a client has to report it.
/// </summary>
internal sealed class Purchases(string secret)
{
    /// <summary>The only pack where the store takes no money.</summary>
    private const string Allowance = "crystal_10";

    private const int DaysBetweenAllowances = 7;

    private readonly byte[] key = Encoding.UTF8.GetBytes(secret);

    public void Map(Routes routes)
    {
        routes.Get("/in_app_purchase", OnOffer);
        routes.Post("/in_app_purchase/dispense.json", Dispense);
        routes.Get("/api/user/receipt", SpentThisMonth);
    }

    private static IEnumerable<string> OnOffer(Call call)
    {
        if (!call.World.SellsCrystals)
        {
            return IsDue(call, Allowance) ? [Allowance] : [];
        }

        return call.Master.Mst.inAppProducts
            .Where(pack => pack.enabled && (pack.category == Model.MstInAppProductEnums.Category.Normal || CrystalSales.Offered(call).Contains(pack.productId)))
            .Select(pack => pack.productId);
    }

    /// <summary>
    /// The pack is this week's allowance, and the household hasn't had it yet. Days count, not hours, because a player who always comes
    /// on one evening of the week may be some minutes earlier this time.
    /// </summary>
    private static bool IsDue(Call call, string product) => product == Allowance
        && !call.Home.Books.PaidOrders.Exists(order => call.World.Clock.DayOf(order.At).AddDays(DaysBetweenAllowances) > call.World.Clock.DayOf(call.Now));

    private static object SpentThisMonth(Call call)
    {
        var today = call.World.Clock.DayOf(call.Now);
        return new
        {
            amount = call.Home.Books.PaidOrders
                .Where(order => call.World.Clock.DayOf(order.At) is var day && (day.Year, day.Month) == (today.Year, today.Month))
                .Sum(order => order.Price),
        };
    }

    private object Dispense(Call call)
    {
        var text = call.Form.Required("receipt");
        var signature = Convert.ToBase64String(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(text)));
        if (!CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(signature), Encoding.ASCII.GetBytes(call.Form.Required("signature"))))
        {
            throw new Refusal("the receipt is not signed by the store");
        }

        var (order, product) = Read(text);
        var pack = Array.Find(call.Master.Mst.inAppProducts, row => row.enabled && row.productId == product);
        if (pack.id == 0)
        {
            throw new Refusal($"{product} is not for sale");
        }

        var books = call.Home.Books;
        var paid = books.PaidOrders.Find(known => known.OrderId == order);
        if (paid is null && !call.World.SellsCrystals)
        {
            // The store reports a pack until it is settled, so one that isn't due is settled for nothing.
            if (!IsDue(call, product))
            {
                return new { amount = 0, bonusAmount = 0 };
            }

            books.PaidOrders.Add(paid = new PaidOrder { OrderId = order, ProductId = product, At = call.Now });
            call.Give(MasterData.CrystalItem, pack.amount);
        }
        else if (paid is null)
        {
            var extra = CrystalSales.BonusSales(call).FirstOrDefault(sale => sale.ProductId == product)?.IncreaseBonusAmount ?? 0;
            books.PaidOrders.Add(paid = new PaidOrder { OrderId = order, ProductId = product, Extra = extra, Price = pack.price, At = call.Now });
            call.Give(MasterData.CrystalItem, pack.amount + pack.bonusAmount + extra);
            books.PaidCrystals = Math.Min(books.PaidCrystals + pack.amount, call.Home.User.Status.crystal);
            if (CrystalSales.BundleOf(call, product) is { } bundle)
            {
                call.Earn(bundle.Money);
                bundle.AssortmentItems?.ForEach(thing => call.Give(thing.MstItemId, thing.Amount));
            }
        }

        // A client that has read its purse since then has them already, and would count them twice.
        return paid.At < books.SnapshotAt ? new { amount = 0, bonusAmount = 0 } : new { pack.amount, bonusAmount = pack.bonusAmount + paid.Extra };
    }

    private static (string Order, string Product) Read(string receipt)
    {
        try
        {
            using var document = JsonDocument.Parse(receipt);
            return (document.RootElement.GetProperty("orderId").GetString()!, document.RootElement.GetProperty("productId").GetString()!);
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            throw new Refusal("the receipt can't be read");
        }
    }
}
