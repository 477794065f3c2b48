using Data;

namespace Marrowby.Server;

/// <summary>What nobles wish for, and how it gets to them: from the player's stores, for crystals, or from friends.</summary>
internal static class NobleDemands
{
    /// <summary>From this rank on the town has a tailor, and the princess knows it.</summary>
    private const int CostumeRank = 11;

    private const int MostPieces = 12;

    /// <summary>The points of a whole wish.</summary>
    private const int Points = 240;

    private static readonly TimeSpan HelpInterval = TimeSpan.FromMinutes(8);

    public static void Map(Routes routes)
    {
        routes.Patch("/api/parade/noble/demand/deliver", call => Deliver(call, buyMissing: false));
        routes.Patch("/api/parade/noble/demand/deliver_with_crystal", call => Deliver(call, buyMissing: true));
        routes.Patch("/api/parade/noble/demand/request_help", call => AskFriends(call, true));
        routes.Patch("/api/parade/noble/demand/cancel_help", call => AskFriends(call, false));
        routes.Get("/api/parade/noble/demand/friend_deliveries", call => Parades.Book(call).Deliveries
            .ConvertAll(delivery => new { id = delivery.Id, deliveredAmount = delivery.Amount, user = Acquaintance.Of(call, delivery.UserId).AsFriend() }));
    }

    public static int Missing(ParadeNobleDemand demand) => demand.requiredAmount - demand.deliveredAmount;

    /// <summary>Draws a wish that differs from the noble's present one.</summary>
    public static ParadeNobleDemand Draw(Call call, ParadeNoble noble)
    {
        var demand = Costume(call, noble) ?? Goods(call, noble.nobleType, call.Home.User.Status.level, call.Dice.Next, noble.demand?.mstItemId);
        (demand.id, demand.paradeNobleId, demand.expireAt) = (call.Home.NewId("demand"), noble.id, Parades.Round(call).EndAt);
        return demand;
    }

    /// <summary>Something made in town that the order board could ask of a player of that level too, and the more of it the later a noble comes.</summary>
    public static ParadeNobleDemand Goods(Call call, ParadeNobleType noble, int level, Func<int, int> lot, int? except = null)
    {
        var known = call.World.Content.Orders.Where(order => order.lowerLevel <= level).SelectMany(order => order.requiredItems, (_, row) => row.mstItemId)
            .Where(id => !call.Master.Item(id).trade).ToHashSet();
        var worth = (20 + (7 * level)) * (4 + Array.IndexOf(Nobles.Train(noble == ParadeNobleType.Prince2), noble)) / 5;

        // Of what is far too dear even one would be too much.
        var products = call.Master.Mst.products.Where(row => row.productType != "Mst::Costume" && row.productId != except && known.Contains(row.productId))
            .GroupBy(row => row.kioskDefaultMoney * 2 <= worth).MaxBy(group => group.Key)!.ToList();
        var product = products[lot(products.Count)];
        var demand = Priced(product, Math.Clamp(worth / product.kioskDefaultMoney, 2, MostPieces));
        demand.mstItemId = product.productId;
        return demand;
    }

    /// <summary>While they have been asked, one friend after the other brings a piece.</summary>
    public static void Settle(Call call, ParadeBook book)
    {
        if (book.Parade is not { finished: false, currentNoble.demand: { helpRequested: true } demand } parade)
        {
            return;
        }

        var friends = FriendParades.FriendsOf(call);
        for (; friends.Count > 0 && demand.helpRequested && book.NextHelpAt <= call.Now && book.NextHelpAt < parade.endAt; book.NextHelpAt += HelpInterval)
        {
            Bring(call, book, friends[call.Dice.Next(friends.Count)], 1);
        }
    }

    /// <summary>A friend has brought some of what the present noble wishes for.</summary>
    public static void Bring(Call call, ParadeBook book, int friendId, int amount)
    {
        var (parade, noble) = (book.Parade!, book.Parade!.currentNoble);
        book.Deliveries.Add(new(call.Home.NewId("parade delivery"), friendId, amount));
        noble.friendDeliveries = [.. book.Deliveries.Select(static delivery => new ParadeNobleDelivery { id = delivery.Id })];
        noble.demand.deliveredAmount += amount;
        noble.demand.helpRequested = Missing(noble.demand) > 0;
        parade.lastChangedAt = call.Now;
    }

    private static ParadeNobleDemand? Costume(Call call, ParadeNoble noble)
    {
        // Asked for something else, she settles for goods.
        if (noble is not { nobleType: ParadeNobleType.Princess, demand: null } || call.Master.RankOf(call.Home.User).level < CostumeRank)
        {
            return null;
        }

        var product = RoyalTaste.Choose(call);
        var colors = call.Master.Costume(product.productId).colors;
        var demand = Priced(product, 1);
        (demand.mstCostumeId, demand.mstCostumeColorId, demand.rankPoint) = (product.productId, colors[call.Dice.Next(colors.Length)], 2);
        return demand;
    }

    /// <summary>Nobles pay a little more than the stall.</summary>
    private static ParadeNobleDemand Priced(MstProduct product, int amount) => new()
    {
        requiredAmount = amount,
        paradePoint = Points / amount,
        money = (product.kioskDefaultMoney * 12 / 10) + 1,
        exp = (product.kioskDefaultMoney / 7) + 1,
    };

    private static object? Deliver(Call call, bool buyMissing)
    {
        var (demand, amount) = (Nobles.Waiting(call).demand, call.Form.Amount("amount"));
        var held = demand.mstItemId is { } itemId ? call.Home.Items.Of(itemId) : call.Home.Wardrobe.Of(demand.mstCostumeId!.Value, demand.mstCostumeColorId!.Value);
        if (amount > Missing(demand) || (held < amount && !buyMissing))
        {
            throw Parades.Changed(call);
        }

        if (demand.mstItemId is { } item)
        {
            call.TakeOrBuy(item, amount);
        }
        else
        {
            call.PayCrystals(Math.Max(0, amount - held) * call.Master.Costume(demand.mstCostumeId!.Value).crystal);
            call.Home.Wardrobe.Add(demand.mstCostumeId.Value, demand.mstCostumeColorId!.Value, -amount);
        }

        demand.deliveredAmount += amount;
        Nobles.Pay(call, Parades.Book(call), amount * demand.paradePoint, amount * demand.rankPoint, amount * demand.exp, amount * demand.money);
        return null;
    }

    private static object? AskFriends(Call call, bool isAsked)
    {
        var demand = Nobles.Wishing(call).demand;
        if (isAsked && !call.Home.Ties.Any(Friends.IsFriend))
        {
            throw Parades.Conflict(call, "Parade.NoFriends");
        }

        demand.helpRequested = isAsked && Missing(demand) > 0;
        call.Home.Books.Parades!.NextHelpAt = call.Now + HelpInterval;
        return null;
    }
}
