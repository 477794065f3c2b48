/*
 * Carries the princess's wishes from the first to the reward. Accept starts the time limit of a
 * wish; Deliver takes the clothes or has the missing ones paid for, marks the wish Delivered and
 * makes the next one at once. Delivered wishes wait in the list until Reward turns them into rank
 * points. Enjoyment passes from wish to wish, with a bonus reckoned from the time left or a loss
 * after a broken promise. The day's count is kept in Books, because the wishes themselves are
 * replaced.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The princess and her wishes for clothes. The gladder she is, the more a delivery counts.</summary>
internal static class PrincessOrders
{
    private const int FirstEnjoyment = 100;
    /// <summary>
    /// The draw in Wish leaves out its upper bound, hence the + 1 there: the amount is 1 or 2.
    /// </summary>
    private const int MostPieces = 2;

    public static void Map(Routes routes)
    {
        // Makes a first wish only if none is open; otherwise the player gets the one that Refresh
        // returns, and asking again does not draw another.
        routes.Post("/api/princess_order", call => Refresh(call) ?? Wish(call, FirstEnjoyment));
        routes.Patch("/api/princess_order/activate", Accept);
        routes.Patch("/api/princess_order/recover", Recover);
        routes.Patch("/api/princess_order/deliver", call => Deliver(call, buyMissing: false));
        routes.Patch("/api/princess_order/alchemize", call => Deliver(call, buyMissing: true));
        routes.Patch("/api/princess_order/reward", Reward);
    }

    /// <summary>
    /// Brings her wish up to date and returns it: a new one follows when she has got over a broken promise, and each day begins
    /// without promises. Null before her first wish.
    /// </summary>
    public static PrincessOrder? Refresh(Call call)
    {
        if (Open(call) is not { } order)
        {
            return null;
        }

        if (HasRecovered(call, order))
        {
            return Wish(call, Enjoyment(call, order));
        }

        // Worked out anew, because a wish that stays open past midnight still carries yesterday's
        // count.
        order.todayDeliveredCount = DeliveredToday(call);
        return order;
    }

    private static PrincessOrder? Open(Call call) =>
        call.Home.PrincessOrders.FirstOrDefault(order => order.princessOrderState != PrincessOrderModelEnums.PrincessOrderStates.Delivered);

    /// <summary>A new wish in the place of any that is still open.</summary>
    private static PrincessOrder Wish(Call call, int enjoyment)
    {
        if (call.Master.RankOf(call.Home.User).level < OrderRules.PrincessRank)
        {
            throw new Refusal("the princess does not know this house yet");
        }

        var today = DeliveredToday(call);
        if (Open(call) is { } old)
        {
            // Keeps a single undelivered wish in the list, on which Open relies when it takes the
            // first it finds.
            call.Home.PrincessOrders.Remove(old);
        }

        var product = RoyalTaste.Choose(call);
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
        // The count rises when a wish is accepted, not when it is delivered, so a broken promise
        // uses up one of the day's too.
        order.todayDeliveredCount = DeliveredToday(call) + 1;
        // Time and count belong together, since DeliveredToday trusts the count only if the time
        // falls on today. After 3 wishes yesterday it reads 0, and 1 is stored here.
        call.Home.Books.PrincessAt = call.Now;
        call.Home.Books.PrincessCount = order.todayDeliveredCount;
        return null;
    }

    /// <summary>
    /// Brings for crystals and without the wait what Refresh brings after it; both take the new
    /// enjoyment from the same rule.
    /// </summary>
    private static PrincessOrder Recover(Call call)
    {
        var order = Open(call) ?? throw new Refusal("the princess has no wish");
        call.PayCrystals(call.Master.Config.price.princessOrderRecoverPrice);
        return Wish(call, Enjoyment(call, order));
    }

    private static PrincessOrder Deliver(Call call, bool buyMissing)
    {
        var setting = call.Master.Mst.princessOrderSetting;
        // A wish not yet accepted has no activatedAt and fails the pattern, so it is refused just
        // like one whose time has run out.
        if (Open(call) is not { activatedAt: { } since } order || call.IsOver(since.AddSeconds(setting.failSecond)))
        {
            throw new Refusal("the princess waits for nothing");
        }

        foreach (var wish in order.products)
        {
            var costume = call.Master.Costume(call.Master.Product(wish.mstProductId).productId);
            // Counts no more pieces than are wished for. With 2 wished, 1 held and a price of 30
            // crystals, 30 are paid and the one piece leaves the wardrobe; with enough held, the
            // payment is 0.
            var held = Math.Min(wish.amount, call.Home.Wardrobe.Of(costume.id, wish.mstCostumeColorId));
            if (held < wish.amount && !buyMissing)
            {
                throw new Refusal($"there are not {wish.amount} of costume {costume.id}");
            }

            call.PayCrystals((wish.amount - held) * costume.crystal);
            call.Home.Wardrobe.Add(costume.id, wish.mstCostumeColorId, -held);
        }

        // Must come before Wish, which removes whatever is still open: this order would vanish,
        // and Reward would find nothing to pay.
        order.princessOrderState = PrincessOrderModelEnums.PrincessOrderStates.Delivered;
        call.Achieve(MstAchievementEnums.Categories.CompletePrincessOrder);
        var bonus = PrincessRules.Bonus((since.AddSeconds(setting.failSecond) - call.Now).TotalSeconds, setting.failSecond, setting.addEnjoymentBase);
        // Lifts the old enjoyment to the minimum, adds the bonus and caps the sum: with bounds of
        // 50 and 200, 190 and a bonus of 20 make 200.
        return Wish(call, Math.Min(Math.Max(order.enjoyment, setting.minEnjoyment) + bonus, setting.maxEnjoyment));
    }

    private static PrincessOrderReward Reward(Call call)
    {
        var order = call.Home.PrincessOrders.FirstOrDefault(order => order.princessOrderState == PrincessOrderModelEnums.PrincessOrderStates.Delivered)
            ?? throw new Refusal("nothing was delivered to the princess");
        call.Home.PrincessOrders.Remove(order);
        var setting = call.Master.Mst.princessOrderSetting;
        // Reckons with the enjoyment of the delivered wish, while the answer below reports that of
        // the wish now open, if there is one.
        var points = PrincessRules.Reward(call.Master.RankOf(call.Home.User).level, setting.rewardRankPointCoef, Math.Max(order.enjoyment, setting.minEnjoyment));
        call.GainRank(points);
        return new PrincessOrderReward { rankPoint = points, enjoyment = Open(call)?.enjoyment ?? order.enjoyment };
    }

    /// <summary>The joy that the next wish inherits from one that was not delivered.</summary>
    private static int Enjoyment(Call call, PrincessOrder order)
    {
        var setting = call.Master.Mst.princessOrderSetting;
        // A wish never accepted costs no joy. For an accepted one, 100 less a reduction of 30
        // gives 70, or 80 if that is the minimum.
        return order.activatedAt is null ? order.enjoyment : Math.Max(order.enjoyment - setting.reduceEnjoyment, setting.minEnjoyment);
    }

    private static bool HasRecovered(Call call, PrincessOrder order)
    {
        var setting = call.Master.Mst.princessOrderSetting;
        // Both spans run from acceptance: with 3600 seconds to deliver and 1800 to recover, a new
        // wish comes after 5400. Until then Refresh goes on returning the old one.
        return order.activatedAt is { } since && call.HasCome(since.AddSeconds(setting.failSecond + setting.recoverSecond));
    }

    /// <summary>
    /// The stored count is not reset at midnight; a count from another day simply reads as 0.
    /// </summary>
    private static int DeliveredToday(Call call) =>
        call.Home.Books.PrincessAt is { } last && call.World.Clock.DayOf(last) == call.World.Clock.DayOf(call.Now) ? call.Home.Books.PrincessCount : 0;
}
