using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The princess and her wishes for clothes. The gladder she is, the more a delivery counts.</summary>
internal static class PrincessOrders
{
    private const int RequiredRank = 11;
    private const int FirstEnjoyment = 100;
    private const int MostPieces = 2;

    public static void Map(Routes routes)
    {
        routes.Post("/api/princess_order", call => Open(call) is { } open && !HasRecovered(call, open) ? open : Wish(call, Enjoyment(call, Open(call))));
        routes.Patch("/api/princess_order/activate", Accept);
        routes.Patch("/api/princess_order/recover", Recover);
        routes.Patch("/api/princess_order/deliver", call => Deliver(call, buyMissing: false));
        routes.Patch("/api/princess_order/alchemize", call => Deliver(call, buyMissing: true));
        routes.Patch("/api/princess_order/reward", Reward);
    }

    private static PrincessOrder? Open(Call call) =>
        call.Home.PrincessOrders.FirstOrDefault(order => order.princessOrderState != PrincessOrderModelEnums.PrincessOrderStates.Delivered);

    /// <summary>A new wish in the place of any that is still open.</summary>
    private static PrincessOrder Wish(Call call, int enjoyment)
    {
        if (call.Master.RankOf(call.Home.User).level < RequiredRank)
        {
            throw new Refusal("the princess does not know this house yet");
        }

        var today = DeliveredToday(call);
        if (Open(call) is { } old)
        {
            call.Home.PrincessOrders.Remove(old);
        }

        var rank = call.Master.RankOf(call.Home.User).level;
        var products = Array.FindAll(call.Master.Mst.products, row => row.productType == "Mst::Costume" && call.Master.Costume(row.productId) is { rarity: > 0 } costume && costume.requiredRankLevel <= rank);
        var product = products[call.Dice.Next(products.Length)];
        var dress = call.Master.Costume(product.productId);
        return call.Home.PrincessOrders.Add(new PrincessOrder
        {
            id = call.Home.NewId("princess"),
            title = dress.name,
            createdAt = call.Now,
            enabledAt = call.Now,
            enjoyment = enjoyment,
            todayDeliveredCount = today,
            products =
            [
                new PrincessOrderProduct
                {
                    id = 1,
                    mstProductId = product.id,
                    mstCostumeColorId = dress.colors[call.Dice.Next(dress.colors.Length)],
                    amount = call.Dice.Next(1, MostPieces + 1),
                },
            ],
        });
    }

    private static object? Accept(Call call)
    {
        var order = Open(call) ?? throw new Refusal("the princess has no wish");
        if (order.princessOrderState != PrincessOrderModelEnums.PrincessOrderStates.Ready || DeliveredToday(call) >= call.Master.Mst.princessOrderSetting.activateLimitCount)
        {
            throw new Refusal("no more wishes can be taken today");
        }

        order.princessOrderState = PrincessOrderModelEnums.PrincessOrderStates.Activated;
        order.activatedAt = call.Now;
        order.todayDeliveredCount = DeliveredToday(call) + 1;
        call.Home.Books.PrincessAt = call.Now;
        call.Home.Books.PrincessCount = order.todayDeliveredCount;
        return null;
    }

    private static PrincessOrder Recover(Call call)
    {
        var order = Open(call) ?? throw new Refusal("the princess has no wish");
        call.PayCrystals(call.Master.Config.price.princessOrderRecoverPrice);
        return Wish(call, Enjoyment(call, order));
    }

    private static PrincessOrder Deliver(Call call, bool buyMissing)
    {
        var setting = call.Master.Mst.princessOrderSetting;
        if (Open(call) is not { activatedAt: { } since } order || call.IsOver(since.AddSeconds(setting.failSecond)))
        {
            throw new Refusal("the princess waits for nothing");
        }

        foreach (var wish in order.products)
        {
            var costume = call.Master.Costume(call.Master.Product(wish.mstProductId).productId);
            var held = Math.Min(wish.amount, call.Home.Wardrobe.Of(costume.id, wish.mstCostumeColorId));
            if (held < wish.amount && !buyMissing)
            {
                throw new Refusal($"there are not {wish.amount} of costume {costume.id}");
            }

            call.PayCrystals((wish.amount - held) * costume.crystal);
            call.Home.Wardrobe.Add(costume.id, wish.mstCostumeColorId, -held);
        }

        order.princessOrderState = PrincessOrderModelEnums.PrincessOrderStates.Delivered;
        call.Achieve(MstAchievementEnums.Categories.CompletePrincessOrder);
        var left = (since.AddSeconds(setting.failSecond) - call.Now).TotalSeconds;
        var bonus = (int)Math.Ceiling(setting.addEnjoymentBase * left / setting.failSecond);
        return Wish(call, Math.Min(Math.Max(order.enjoyment, setting.minEnjoyment) + bonus, setting.maxEnjoyment));
    }

    private static PrincessOrderReward Reward(Call call)
    {
        var order = call.Home.PrincessOrders.FirstOrDefault(order => order.princessOrderState == PrincessOrderModelEnums.PrincessOrderStates.Delivered)
            ?? throw new Refusal("nothing was delivered to the princess");
        call.Home.PrincessOrders.Remove(order);
        var worth = Math.Floor(call.Master.RankOf(call.Home.User).level * call.Master.Mst.princessOrderSetting.rewardRankPointCoef);
        var points = (int)Math.Ceiling((decimal)worth * Math.Max(order.enjoyment, call.Master.Mst.princessOrderSetting.minEnjoyment) / 100);
        call.GainRank(points);
        return new PrincessOrderReward { rankPoint = points, enjoyment = Open(call)?.enjoyment ?? order.enjoyment };
    }

    /// <summary>What the next wish inherits from one that was not delivered.</summary>
    private static int Enjoyment(Call call, PrincessOrder? order)
    {
        var setting = call.Master.Mst.princessOrderSetting;
        return order == null ? FirstEnjoyment
            : order.activatedAt == null ? order.enjoyment
            : Math.Max(order.enjoyment - setting.reduceEnjoyment, setting.minEnjoyment);
    }

    private static bool HasRecovered(Call call, PrincessOrder order)
    {
        var setting = call.Master.Mst.princessOrderSetting;
        return order.activatedAt is { } since && call.HasCome(since.AddSeconds(setting.failSecond + setting.recoverSecond));
    }

    private static int DeliveredToday(Call call) =>
        call.Home.Books.PrincessAt is { } last && call.World.Clock.DayOf(last) == call.World.Clock.DayOf(call.Now) ? call.Home.Books.PrincessCount : 0;
}
