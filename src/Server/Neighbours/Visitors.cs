using Data;

namespace Marrowby.Server;

/// <summary>Neighbours who come by: some to look, some to buy.</summary>
internal static class Visitors
{
    private const int Strollers = 3;
    private const int Buyers = 2;

    /// <summary>Shoppers leave the town the last pieces of a thing.</summary>
    private const int FewThings = 3;
    private const int MostThings = 5;

    /// <summary>How long a player who has looked at the town strolls there.</summary>
    private static readonly TimeSpan Stroll = TimeSpan.FromDays(1);

    /// <summary>A shopper comes by every ten minutes.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(10);

    public static void Map(Routes routes)
    {
        routes.Get("/api/user/visitor_bundle", Bundle);
        routes.Post("/api/shopping_carts/sell", Sell);
        routes.Get("/api/neighbor/{id:int}", Profile);
        routes.Get("/api/polling", call => new PollingResult
        {
            purchasedShoppingCartNumbers = CartRequests.Filled(call),
            balloonCargoExists = Balloons.Waiting(call) is { Shipping: false } balloon && balloon.Cargos.TrueForAll(cargo => cargo.Packed),
            balloonHelperAmount = Balloons.Waiting(call)?.Cargos.Count(cargo => cargo is { Packed: true, HelpType: not HelpType.NoHelp }) ?? 0,
            proposal = Proposals.Settle(call).HasNews,
            choppedTreeExist = call.Home.Books.Choppers.Count > 0,
            soldoutKioskProductExist = Kiosks.HasSold(call),
            praiseExist = Praises.Waits(call),
            popularity = Friends.Popularity(call),
        });
    }

    /// <summary>The player looks at another player's town, and will be met there.</summary>
    public static void Note(Call call, Household other)
    {
        if (other != call.Home)
        {
            other.Books.VisitedBy = other.Books.VisitedBy.Where(visit => visit.Value + Stroll > call.Now).ToDictionary();
            other.Books.Visits += other.Books.VisitedBy.ContainsKey(call.Home.Id) ? 0 : 1;
            other.Books.VisitedBy[call.Home.Id] = call.Now;
        }
    }

    private static object Profile(Call call)
    {
        var who = Acquaintance.Of(call, call.Id());
        var relationship = Friends.Relationship(call, who.Id);
        return new
        {
            id = who.Id,
            nickname = who.Nickname,
            mstRankId = who.MstRankId,
            lastAccessedAt = who.LastAccessedAt,
            level = who.Level,
            relationship.isGameFriend,
            relationship.isRealFriend,
            headAvatar = who.Head(),
        };
    }

    private static object Bundle(Call call)
    {
        if (call.Home.InTutorial)
        {
            return new { visitors = Array.Empty<object>(), shoppers = Array.Empty<object>(), choppers = call.Home.Books.Choppers };
        }

        var wishes = Wishes(call);

        // Nobody comes twice at once. Players come before neighbours, who are there every day.
        var people = call.World.Neighbours.Near(call.Home.User.Status.level, Strollers + Buyers, call.Dice, call.Now)
            .Where(neighbour => !wishes.Exists(wish => wish.UserId == neighbour.Id)).Select(neighbour => Guest(neighbour, null));
        return new
        {
            visitors = Players(call).Concat(people).Take(Strollers),
            shoppers = wishes.Select(wish => Guest(call.World.Neighbours.At(wish.UserId, call.Now), wish.Request)),
            choppers = call.Home.Books.Choppers,
        };
    }

    /// <summary>Heads of other players' families who have looked at the town, the latest first. One who stands at the roadside of a parade here isn't met twice.</summary>
    private static IEnumerable<object> Players(Call call) =>
        from visit in call.Home.Books.VisitedBy
        where visit.Value + Stroll > call.Now
        orderby visit.Value.Ticks descending
        let home = call.World.Find(visit.Key)
        let head = home?.Avatars.FirstOrDefault(static avatar => avatar.IsHead)
        where head is not null && call.Home.Books.Parades?.Parade?.members.Exists(guest => guest.avatarId == head.Id) != true
        select new
        {
            id = home.Id,
            nickname = home.User.Nickname,
            generationNumber = Math.Max(1, head.HeadGeneration),
            mstRankId = home.User.Status.mstRankId,
            avatar = head,
        };

    private static object Guest(Neighbour neighbour, VisitingShopperRequest? cart) => new
    {
        id = neighbour.Id,
        nickname = neighbour.Nickname,
        generationNumber = neighbour.GenerationNumber,
        mstRankId = neighbour.MstRankId,
        avatar = neighbour.HeadAvatar,
        cart,
    };

    /// <summary>Shoppers ask for things and clothes that the town has. New ones come when the old ones have had their time.</summary>
    private static List<Wish> Wishes(Call call)
    {
        var books = call.Home.Books;
        if (books.WishedAt is { } last && last + Pause > call.Now)
        {
            return books.Wishes;
        }

        books.WishedAt = call.Now;
        var goods = call.Master.Mst.products.Where(static row => row.shoppingCartFlg).SelectMany(row => Asked(call, row)).ToArray();
        call.Dice.Shuffle(goods);
        var buyers = call.World.Neighbours.Near(call.Home.User.Status.level, Buyers, call.Dice, call.Now);
        return books.Wishes = [.. goods.Zip(buyers, (request, buyer) =>
        {
            request.id = call.Home.NewId("wish");
            return new Wish { UserId = buyer.Id, Request = request };
        })];
    }

    /// <summary>What a shopper could ask for: some of a thing of which there are a few, or a piece of clothing in each colour in the cabin.</summary>
    private static IEnumerable<VisitingShopperRequest> Asked(Call call, MstProduct product)
    {
        if (product.productType == "Mst::Item")
        {
            var held = call.Home.Items.Of(product.productId);
            return held < FewThings ? [] : [new VisitingShopperRequest { mstProductId = product.id, amount = call.Dice.Next(1, Math.Min(MostThings, held - 1) + 1) }];
        }

        return call.Master.Costume(product.productId).rarity == 0 || !call.Home.Wardrobe.Costumes.TryGetValue(product.productId, out var colors)
            ? []
            : colors.Where(static color => color.Value > 0).Select(color => new VisitingShopperRequest { mstProductId = product.id, mstCostumeColorId = color.Key, amount = 1 });
    }

    private static object? Sell(Call call)
    {
        var id = call.Form.Int("id");
        var wish = call.Home.Books.Wishes.Find(wish => wish.Request.id == id) ?? throw Refusal.Conflict($"nobody asks for {id}");
        var product = call.Master.Product(wish.Request.mstProductId);
        if (wish.Request.mstCostumeColorId is { } color)
        {
            CostumeRequests.TakeOut(call, call.Master.Costume(product.productId), color, wish.Request.amount);
        }
        else
        {
            call.Take(product.productId, wish.Request.amount);
        }

        call.Earn(product.shoppingCartMoney * wish.Request.amount);
        call.Achieve(Model.MstAchievementEnums.Categories.PurchaseFriendCart);
        call.Home.Books.Wishes.Remove(wish);
        return null;
    }
}
