/*
 * Runs the stalls, the household's own and those of others. Exhibit moves goods into a basket, a
 * sale marks it, and Collect pays the coins and clears it. Requests look baskets up through
 * BasketsOf, which sends buyers to a household's stall before handing out its list, so even a
 * plain look can change the stall. Owners are either households with a stored stall or neighbours,
 * whose baskets come from NeighbourStalls; Purchase handles both.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Stalls: put goods out, wait for buyers, take the coins. And buy at those of others.</summary>
internal static class Kiosks
{
    private const int SalesKept = 30;

    public static void Map(Routes routes)
    {
        routes.Get("/api/kiosks", call => BasketsOf(call, call.Form.Int("user_id")));
        routes.Get("/api/kiosks/neighbor_kiosk_products", Show);
        routes.Get("/api/kiosks/purchase_history", History);
        routes.Post("/api/kiosks", Exhibit);
        routes.Patch("/api/kiosks/block", Block);
        routes.Patch("/api/kiosks/{id:int}/purchase", Purchase);
        routes.Patch("/api/kiosks/{id:int}/collect", Collect);
        routes.Patch("/api/kiosks/{id:int}/switch_sell_type", Switch);
        routes.Delete("/api/kiosks/dispose", Dispose);
        routes.Delete("/api/kiosks/{id:int}", Cancel);
    }

    /// <summary>Coins wait in a basket.</summary>
    public static bool HasSold(Call call) => BasketsOf(call, call.Home.Id).Exists(basket => basket.IsSoldAt(call.Now));

    /// <summary>
    /// True while at least one basket of this owner is still unsold at this moment.
    /// </summary>
    public static bool HasGoods(Call call, int owner) => BasketsOf(call, owner).Exists(basket => !basket.IsSoldAt(call.Now));

    /// <summary>Notes that another household has bought a basket.</summary>
    public static void Sell(MasterData master, Stall stall, Basket basket, int buyer, string nickname)
    {
        (basket.Purchased, basket.PurchasedUserName, basket.NpcPurchasedAt, basket.CallerAt) = (true, nickname, null, null);
        // A colour means something only for costumes, so the sale of an item notes none.
        var color = basket.MstCostumeId == 0 ? (int?)null : basket.MstCostumeColorId;
        // The newest sale goes to the front and 29 older ones are kept, 30 in all. The basket
        // stays in the stall until its owner collects the coins.
        stall.Sales = [new StallSale(buyer, ProductOf(master, basket).id, color, basket.Amount, basket.Price, basket.FriendOnly), .. stall.Sales.Take(SalesKept - 1)];
    }

    /// <summary>
    /// For a household this hands out the stall's own list, not a copy, so a change to a basket
    /// found in it is a change to the stall. Buyers are sent first, so that callers judge the
    /// baskets after their visit.
    /// </summary>
    private static List<Basket> BasketsOf(Call call, int owner)
    {
        if (Neighbourhood.IsNeighbour(owner))
        {
            return NeighbourStalls.BasketsOf(call, call.World.Neighbours.At(owner, call.Now));
        }

        var home = call.World.Household(owner);
        NeighbourStalls.SendBuyers(call, home);
        return home.Stall.Baskets;
    }

    /// <summary>
    /// A household must own a kiosk, as First throws without one. A kiosk without a capacity counts
    /// as 0, and Exhibit then refuses each basket number.
    /// </summary>
    private static int CapacityOf(Call call, int owner) => Neighbourhood.IsNeighbour(owner)
        ? NeighbourStalls.Capacity(call, call.World.Neighbours.At(owner, call.Now))
        : call.World.Household(owner).Facilities.First(facility => call.Master.CategoryOf(facility) == FacilityCategory.Kiosk).Capacity ?? 0;

    private static object Show(Call call)
    {
        var owner = Acquaintance.Of(call, call.Form.Int("owner_user_id"));
        return new
        {
            capacity = CapacityOf(call, owner.Id),
            realOrGameFriend = Friends.AreFriends(call, owner.Id),
            headAvatar = owner.Head(),
            kioskProducts = BasketsOf(call, owner.Id),
        };
    }

    private static IEnumerable<object> History(Call call)
    {
        // Buyers are sent before the sales are read, as BasketsOf does, because this request goes
        // to the stall directly.
        NeighbourStalls.SendBuyers(call, call.Home);
        return call.Home.Stall.Sales.Select(sale =>
        {
            var (buyer, relationship) = (Acquaintance.Of(call, sale.UserId), Friends.Relationship(call, sale.UserId));
            return new
            {
                sale.MstProductId,
                sale.MstCostumeColorId,
                sale.Amount,
                sale.Price,
                purchaseUserId = buyer.Id,
                headAvatar = buyer.Head(),
                purchaseUserRankId = buyer.MstRankId,
                purchaseUserNickname = buyer.Nickname,
                purchaseUserlLastAccessedAt = buyer.LastAccessedAt,
                relationship.isGameFriend,
                relationship.isRealFriend,
                isFriendOnly = sale.FriendOnly,
            };
        });
    }

    private static Basket Exhibit(Call call)
    {
        var basket = ReadGoods(call.Form);
        var number = call.Form.Int("basket_number");
        var product = ProductOf(call.Master, basket);
        // Numbers run from 0 to one below the capacity, and each holds one basket. The price is
        // for the whole basket: with limits of 10 and 50 a piece, four pieces may cost 40 to 200.
        if (number < 0 || number >= CapacityOf(call, call.Home.Id) || call.Home.Stall.Baskets.Exists(other => other.BasketNumber == number) ||
            product.kioskSellStyle != KioskSellStyle.Sellable || basket.Amount > KioskRules.MostPieces ||
            basket.Price < product.kioskMinMoney * basket.Amount || basket.Price > product.kioskMaxMoney * basket.Amount)
        {
            throw new Refusal($"basket {number} cannot be filled like that");
        }

        // Taken before the basket joins the stall, so goods that the player lacks throw here and
        // nothing is put on sale.
        TakeGoods(call, product, basket.MstCostumeColorId, basket.Amount);
        (basket.Id, basket.BasketNumber, basket.FriendOnly) = (Basket.IdOf(call.Home.Id, number), number, call.Form.Int("friend_only") != 0);
        var (usual, highest) = (product.kioskDefaultMoney * basket.Amount, product.kioskMaxMoney * basket.Amount);
        // How far the price lies between the usual and the highest, from 0 to 1: usual 100,
        // highest 150 and price 125 give 0.5. A price at or below the usual gives 0, and so does a
        // product without room above it, which also avoids a division by zero.
        var surcharge = highest > usual ? Math.Max(0, basket.Price - usual) / (double)(highest - usual) : 0;
        // Sets up the wait for buyers from the price as a share of the usual one, 1.25 in that
        // example, and from the surcharge.
        NeighbourStalls.AwaitBuyers(call.Dice, call.Now, basket, basket.Price / (double)usual, surcharge);
        call.Home.Stall.Baskets.Add(basket);
        return basket;
    }

    /// <summary>Sells a basket. The request names the goods that the buyer saw, because the basket may hold others by now.</summary>
    private static object? Purchase(Call call)
    {
        var (id, seen) = (call.Id(), ReadGoods(call.Form));
        // The basket's id carries its owner, so the request need not name one.
        var owner = Basket.OwnerOf(id);
        var basket = BasketsOf(call, owner).Find(basket => basket.Id == id);
        // The goods are compared by item, costume, colour, amount and price, so a basket refilled
        // at another price is a conflict too. Nobody buys from their own stall.
        if (owner == call.Home.Id || basket is null || basket.IsSoldAt(call.Now) || GoodsOf(basket) != GoodsOf(seen))
        {
            throw Conflict(call, "Server.Kiosk.Sold");
        }

        // A null stall stands for a neighbour from here on: there is no list of blocked players to
        // ask, and the sale is noted elsewhere.
        var stall = Neighbourhood.IsNeighbour(owner) ? null : call.World.Household(owner).Stall;
        if ((basket.FriendOnly && !Friends.AreFriends(call, owner)) || stall?.Blocked.Contains(call.Home.Id) == true)
        {
            throw Conflict(call, "Server.Kiosk.NotForYou");
        }

        if (call.Master.LevelOf(basket.MstItemId) > call.Home.User.Status.level)
        {
            throw new Refusal($"item {basket.MstItemId} is not for sale to a player of this level");
        }

        // The last check is behind, and neither goods nor basket have changed yet, so a payment
        // that throws leaves the basket on sale.
        call.PayMoney(basket.Price);
        if (basket.MstCostumeId == 0)
        {
            call.Store(basket.MstItemId, basket.Amount);
        }
        else
        {
            call.Home.Wardrobe.Add(basket.MstCostumeId, basket.MstCostumeColorId, basket.Amount);
        }

        // A neighbour's basket is noted through NeighbourStalls. A household's basket is marked as
        // sold, and its owner gets the coins only with Collect.
        if (stall is null)
        {
            NeighbourStalls.NoteBought(call, basket);
        }
        else
        {
            Sell(call.Master, stall, basket, call.Home.Id, call.Home.User.Nickname);
        }

        return null;

        static (int, int, int, int, int) GoodsOf(Basket basket) => (basket.MstItemId, basket.MstCostumeId, basket.MstCostumeColorId, basket.Amount, basket.Price);
    }

    private static object? Collect(Call call)
    {
        // A sale due within the early tolerance counts already, so a client slightly ahead of the
        // server is not turned away.
        if (Own(call) is not { } basket || !basket.IsSoldAt(call.Now + Tolerance.Early))
        {
            throw new Refusal($"no coins lie in basket {call.Id()}");
        }

        call.Earn(basket.Price);
        call.Achieve(MstAchievementEnums.Categories.KioskRevenue, basket.Price);
        // Removing the basket frees its number for Exhibit and keeps its coins from being
        // collected again.
        call.Home.Stall.Baskets.Remove(basket);
        return null;
    }

    private static Basket Switch(Call call)
    {
        var basket = OnSale(call);
        basket.FriendOnly = !basket.FriendOnly;
        return basket;
    }

    /// <summary>The goods are lost: a stall is no second barn.</summary>
    private static object? Cancel(Call call)
    {
        // OnSale throws for a basket that is already sold, so waiting coins cannot be thrown away
        // with it.
        call.Home.Stall.Baskets.Remove(OnSale(call));
        call.PayCrystals(call.Master.Config.price.kioskDestroy);
        return null;
    }

    private static object Dispose(Call call)
    {
        var (product, amount) = (call.Master.Product(call.Form.Int("mst_product_id")), call.Form.Amount("amount"));
        // Takes only disposable products, which Exhibit refuses because it wants sellable ones.
        // The coins come at once, at the usual price: three pieces at 20 bring 60.
        if (product.kioskSellStyle != KioskSellStyle.Disposable || amount > KioskRules.MostPieces)
        {
            throw new Refusal($"nobody takes product {product.id} like that");
        }

        TakeGoods(call, product, call.Form.OptionalInt("mst_costume_color_id") ?? 0, amount);
        var money = product.kioskDefaultMoney * amount;
        call.Earn(money);
        return new { money };
    }

    private static object? Block(Call call)
    {
        var (stall, id) = (call.Home.Stall, Acquaintance.Of(call, call.Form.Int("user_id")).Id);
        // The union keeps an id once, so blocking the same player again changes nothing. Purchase
        // reads this list, and the player's past purchases vanish from the history.
        stall.Blocked = [.. stall.Blocked.Union([id])];
        stall.Sales.RemoveAll(sale => sale.UserId == id);
        return null;
    }

    private static Basket? Own(Call call) => BasketsOf(call, call.Home.Id).Find(basket => basket.Id == call.Id());

    /// <summary>
    /// A missing basket and a sold one get the same conflict.
    /// </summary>
    private static Basket OnSale(Call call) => Own(call) is { } basket && !basket.IsSoldAt(call.Now) ? basket : throw Conflict(call, "Server.Kiosk.Sold");

    /// <summary>
    /// Makes a loose basket from the form. Exhibit completes it and puts it in the stall; Purchase
    /// only compares it with the real one.
    /// </summary>
    private static Basket ReadGoods(Form form) => new()
    {
        MstItemId = form.Int("mst_item_id"),
        MstCostumeId = form.Int("mst_costume_id"),
        MstCostumeColorId = form.Int("mst_costume_color_id"),
        Amount = form.Amount("amount"),
        Price = form.Int("price"),
    };

    private static MstProduct ProductOf(MasterData master, Basket basket)
    {
        var (type, id) = basket.MstCostumeId == 0 ? ("Mst::Item", basket.MstItemId) : ("Mst::Costume", basket.MstCostumeId);
        var product = Array.Find(master.Mst.products, row => row.productType == type && row.productId == id);
        // A product that is not found is a default row with id 0. Exactly one of the two ids must
        // be set: item 5 with costume 0 passes, while both or neither are refused.
        return product.id != 0 && (basket.MstItemId == 0) != (basket.MstCostumeId == 0) ? product : throw new Refusal("no such goods are sold");
    }

    private static void TakeGoods(Call call, MstProduct product, int color, int amount)
    {
        if (product.productType == "Mst::Item")
        {
            call.Take(product.productId, amount);
        }
        else if (call.Home.Wardrobe.Of(product.productId, color) >= amount)
        {
            // The wardrobe is emptied by adding a negative amount, so the count has to be checked
            // first.
            call.Home.Wardrobe.Add(product.productId, color, -amount);
        }
        else
        {
            throw new Refusal($"{amount} of costume {product.productId} are too many");
        }
    }

    private static Refusal Conflict(Call call, string key) => Refusal.Conflict(call.World.Content.Texts[key]);
}
