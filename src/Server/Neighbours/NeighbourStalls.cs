using Model;

namespace Marrowby.Server;

/// <summary>Computer-run households at the stalls: what they offer at their own, and when they buy at a player's.</summary>
internal static class NeighbourStalls
{
    private const int FirstBaskets = 3;

    /// <summary>Each basket is filled anew after that time, one after the other.</summary>
    private const int SecondsOfAFilling = 3 * 3600;

    /// <summary>How many times as long the dearest basket waits for a passer-by as one at the usual price.</summary>
    private const int LongestWait = 8;

    /// <summary>Buyers are drawn from so many households that are about as far as the seller.</summary>
    private const int Customers = 12;

    /// <summary>They widen their stalls as soon as their level allows it.</summary>
    public static int Capacity(Call call, Neighbour owner) => FirstBaskets + call.Master.Mst.facilityExpansions.Count(
        row => row.requiredLevel <= owner.Level && call.Master.Facility(row.mstFacilityId).category == FacilityCategory.Kiosk);

    /// <summary>
    /// Things that the neighbour can make, never under the usual price. Every second basket holds something that the player's level
    /// allows to buy, because most friends of a newcomer are far ahead. Nothing is kept of them but what the player has bought.
    /// </summary>
    public static List<Basket> BasketsOf(Call call, Neighbour owner)
    {
        var known = call.Master.Mst.itemRecipes.Where(row => row.productType == "Mst::Item" && row.mstFacilityId is not null && row.requiredLevel <= owner.Level)
            .Select(row => row.productId).ToHashSet();
        var goods = Array.FindAll(call.Master.Mst.products, row => row is { productType: "Mst::Item", kioskSellStyle: KioskSellStyle.Sellable } && known.Contains(row.productId));
        var modest = Array.FindAll(goods, row => call.Master.LevelOf(row.productId) <= call.Home.User.Status.level);
        var baskets = new List<Basket>();
        foreach (var number in Enumerable.Range(0, Capacity(call, owner)))
        {
            var id = Basket.IdOf(owner.Id, number);
            var chance = new Chance((Filling(call.Now, id).Number << 20) + id);

            // The first basket is never empty, so that no visit is in vain.
            if (number > 0 && chance.Next(0, 5) == 0)
            {
                continue;
            }

            var choice = number % 2 == 0 ? modest : goods;
            var (product, amount) = (choice[chance.Next(1, choice.Length)], 2 + chance.Next(2, KioskRules.MostPieces - 1));
            var isBought = call.Home.Stall.Bought.TryGetValue(id, out var until) && until > call.Now;
            baskets.Add(new Basket
            {
                Id = id,
                BasketNumber = number,
                MstItemId = product.productId,
                Amount = amount,
                Price = amount * (product.kioskDefaultMoney + chance.Next(3, product.kioskMaxMoney - product.kioskDefaultMoney + 1)),
                FriendOnly = number > 0 && chance.Next(4, 5) == 0,
                Purchased = isBought,
                PurchasedUserName = isBought ? call.Home.User.Nickname : null,
            });
        }

        return baskets;
    }

    public static void NoteBought(Call call, Basket basket)
    {
        var stall = call.Home.Stall;
        stall.Bought = stall.Bought.Where(bought => bought.Value > call.Now).ToDictionary();
        stall.Bought[basket.Id] = call.Now.AddSeconds(Filling(call.Now, basket.Id).SecondsLeft);
    }

    /// <summary>
    /// Decides when a basket is bought. At the usual price a passer-by takes it after some hours, and a neighbour comes within the
    /// hour for every second one, more often for cheap ones. Dear baskets wait for a day or two, so that no player gets rich by selling
    /// what a cart has brought.
    /// </summary>
    /// <param name="dearness">The price against the usual one.</param>
    /// <param name="surcharge">From 0 at the usual price or below it to 1 at the highest.</param>
    public static void AwaitBuyers(Random dice, GameTime now, Basket basket, double dearness = 1, double surcharge = 0)
    {
        basket.NpcPurchasedAt = now.AddMinutes(dice.Next(2 * 60, (7 * 60) + 1) * (1 + (surcharge * (LongestWait - 1))));
        basket.CallerAt = dice.NextDouble() < 1 - (dearness / 2) - surcharge ? now.AddMinutes(dice.Next(10, 41)) : (GameTime?)null;
    }

    /// <summary>Lets the neighbours buy whose time has come. Where all of them are blocked, the basket waits for the passer-by.</summary>
    public static void SendBuyers(Call call, Household seller)
    {
        foreach (var basket in seller.Stall.Baskets.Where(basket => basket.CallerAt <= call.Now).OrderBy(basket => basket.CallerAt))
        {
            var friends = seller.Ties.Where(Friends.IsFriend).Select(tie => tie.UserId).Where(Neighbourhood.IsNeighbour);
            var strangers = basket.FriendOnly ? [] : call.World.Neighbours.Near(seller.User.Status.level, Customers, call.Dice, call.Now);
            var welcome = friends.Union(strangers.Select(neighbour => neighbour.Id)).Except(seller.Stall.Blocked).ToList();
            basket.CallerAt = null;
            if (welcome.Count > 0)
            {
                var buyer = call.World.Neighbours.At(welcome[call.Dice.Next(welcome.Count)], call.Now);
                Kiosks.Sell(call.Master, seller.Stall, basket, buyer.Id, buyer.Nickname);
            }
        }
    }

    private static (long Number, long SecondsLeft) Filling(GameTime now, int basketId)
    {
        var (number, passed) = Math.DivRem(now.DateTimeOffset.ToUnixTimeSeconds() + new Chance(basketId).Next(0, SecondsOfAFilling), SecondsOfAFilling);
        return (number, SecondsOfAFilling - passed);
    }
}
