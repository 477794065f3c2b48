/*
 * Checks how campaigns from the operation and event data change rewards, prices and offers as time
 * passes. Each test writes its campaigns into Operation or Events, and the player's state into
 * Player, before it calls Load, since the game reads them while loading. After that, time is moved
 * with Host.Skip to reach the edge of a period.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Sales and events, and the times at which they hold.</summary>
public sealed class CampaignTests : StateTest
{
    /// <summary>
    /// The sales below refer to these two products by id; "small" gives 120 crystals with its
    /// bonus, "large" 150 without any.
    /// </summary>
    public CampaignTests() => Tables.inAppProducts =
    [
        new() { productId = "small", amount = 100, bonusAmount = 20, price = 500 },
        new() { productId = "large", amount = 150, price = 900 },
    ];

    [Fact]
    public void FeversRaiseRewardsUpToTheirVeryEnd()
    {
        var end = Host.Time.GetUtcNow() + TimeSpan.FromMinutes(5);
        Events["orderFever"] = JObject.FromObject(new { startAt = end - TimeSpan.FromHours(1), endAt = end, multiplier = 1.1 });
        Load();
        // Money of 10 becomes 11, and 15 × 1.1 = 16.5 becomes 17, while 11 points of experience
        // stay 11: an order fever raises money alone.
        Assert.Equal((11, 17, 11), (Game.Evt.GetCampaignMoney(10), Game.Evt.GetCampaignMoney(15), Game.Evt.GetCampaignExpPoint(11)));
        // Skips to the exact end, which still belongs to the fever; one millisecond later the
        // reward is back to 10.
        Host.Skip(Game.Evt.orderFever.endAt - GameTime.Now);
        Assert.True(Game.Evt.IsOrderFever);
        Host.Skip(TimeSpan.FromMilliseconds(1));
        Assert.Equal(10, Game.Evt.GetCampaignMoney(10));
    }

    [Fact]
    public void SalesTellWhatTheySave()
    {
        var now = Host.Time.GetUtcNow();
        // The sale adds 30 to the 100 + 20 crystals of "small", which makes 150, or 30 / 120 = 25
        // percent more.
        Operation["bonusCrystalSales"] = JArray.FromObject(new[] { new { productId = "small", increaseBonusAmount = 30, startAt = now.AddHours(-1), endAt = now.AddHours(1) } });
        // Rows that name the unknown product "gone" must be passed over; otherwise the base price
        // of 9000 would spoil the greatest discount.
        Operation["timeSales"] = JArray.FromObject(new[] { new { beforeProductId = "small", afterProductId = "large" }, new { beforeProductId = "gone", afterProductId = "large" } });
        Operation["assortmentSales"] = JArray.FromObject(new[] { new { productId = "large", basePrice = 1200 }, new { productId = "gone", basePrice = 9000 } });
        Load();
        var bonus = OprBonusCrystalSale.FindByProductId("small");
        Assert.Equal((150, 25, true), (bonus.AfterCrystalAmount, bonus.IncreasePercentage, bonus.IsActive));
        // From 120 to 150 crystals is 25 percent more, and 1200 - 900 saves 300.
        Assert.Equal((25, 300), (OprTimeSale.MaxIncreasePercentage(), OprAssortmentSale.MaxDiscount()));
        // Unlike the fever, this sale is already over at the very moment of its end.
        Host.Skip(bonus.endAt - GameTime.Now);
        Assert.False(bonus.IsActive);
        Assert.Same(Game.Opr.Roulettes, Game.Opr.Roulettes);
    }

    [Theory]
    [InlineData("""["large"]""", false)]
    [InlineData("""["small"]""", true)]
    [InlineData("null", true)]
    public void WhoeverHasBoughtEveryBundleHasNoSale(string purchased, bool isActive)
    {
        // "large" is the only bundle on sale, so having bought it ends the sale although the
        // server says active. Having bought "small", or a null list, leaves it open.
        Operation["assortmentSales"] = JArray.Parse("""[{"productId":"large"}]""");
        Player["assortmentSale"] = JObject.Parse($$"""{"active":true,"purchasedProductIds":{{purchased}}}""");
        Load();
        Assert.Equal(isActive, Game.User.assortmentSale.active);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    [InlineData(3, null)]
    public void TheSupportThatEndsFirstComesFirst(int level, int? limit)
    {
        var now = Host.Time.GetUtcNow();
        // The limits are out of order on purpose, and 9 starts only in an hour. Level 1 gets limit
        // 2; level 2 has reached that one and gets 3; level 3 has reached both and gets none.
        Operation["beginnerSupports"] = JArray.FromObject(new[] { 3, 2, 9 }.Select(upperLimit => new
        {
            upperLimit,
            startAt = now.AddHours(upperLimit == 9 ? 1 : -1),
            endAt = now.AddHours(2),
        }));
        Player["status"]!["level"] = level;
        Load();
        Assert.Equal(limit, OprBeginnerSupport.CurrentExpSupport?.upperLimit);
        Assert.Null(OprBeginnerSupport.CurrentRankSupport);
    }

    [Fact]
    public void LoginGiftsAreTakenOnce()
    {
        // Reward 50 names login bonus 5 rather than 4, so receiving reward 40 must leave it
        // untouched.
        Operation["normalLoginBonus"] = JObject.Parse("""{"id":4,"rewards":[{"id":40,"oprLoginBonusId":4},{"id":50,"oprLoginBonusId":5}]}""");
        Load();
        var rewards = Game.Opr.NormalLoginBonus.rewards;
        // Kept in a local so that the new delegate can pass other requests on; reading
        // Server.Answer inside it would call itself without end.
        var answer = Server.Answer;
        Server.Answer = request => request.Path == "/api/login_bonus/receive" ? Json(new { oprLoginBonusRewardId = 40, createdAt = Host.Time.GetUtcNow() }) : answer(request);
        Assert.False(rewards[0].IsReceived);
        Result(Game.User.loginBonus.AttendNormalLogin());
        Assert.True(Game.User.loginBonus.normalReceived && rewards[0].IsReceived && !rewards[1].IsReceived);
        // The operation data holds no special bonus here, and attending one throws.
        Assert.Throws<InvalidOperationException>(() => Game.User.loginBonus.AttendSpecialLogin());
    }
}
