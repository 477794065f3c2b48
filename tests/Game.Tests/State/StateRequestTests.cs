/*
 * Sends the loaded game's requests to the real server one after another and then loads again to
 * compare. The first half checks that each answer can be read; the second spends and expands.
 * Gifts are also added to the player in memory, because the end compares his items with those that
 * the server has kept.
 */
using Api;

namespace Marrowby.Tests;

/// <summary>What the loaded game asks of the real server, and what becomes of the answers.</summary>
public sealed class StateRequestTests : TownTest
{
    [Fact]
    public void TheServerUnderstandsEveryWish()
    {
        new SceneObject("Managers").AddComponent<StopWatchController>();
        OpenTown();
        var progress = Game.Load();
        RunUntil(() => !progress.IsLoading);
        var user = Game.User;

        Assert.Equal("ひだまり", Result(user.ChangeNickname("ひだまり")));
        Result(user.AgreeToTerms());
        Assert.True(Result(UserApi.CheckReceipt()) >= 0);
        // The pattern always matches and only gives the answer a name within the expression; free
        // and paid crystals together make up the player's total.
        Assert.Equal(user.Crystal, Result(UserApi.CrystalDistribution()) is var crystals ? crystals.freeCrystal + crystals.paidCrystal : 0);
        Assert.NotNull(Result(UserApi.FlushPoolingPoint()));
        Assert.NotNull(Result(UserApi.VisitorBundle()).visitors);
        Result(UserApi.UpdatePushNotification(false));
        Result(UserApi.UpdatePushNotification(true));
        Result(user.subStatus!.PraisableUpdate(false));
        // The server has already booked these gifts, so the player in memory has to follow or the
        // last comparison would fail.
        Array.ForEach(Result(UserApi.ButlerAid()), gift => user.Items.ObtainItem(gift.mstItemId, gift.amount));

        // The bonus may have been received already, and then there is nothing to attend.
        if (!user.loginBonus.normalReceived)
        {
            var received = Result(user.loginBonus.AttendNormalLogin()).oprLoginBonusRewardId;
            var gift = Game.Opr.NormalLoginBonus.rewards.Find(reward => reward.id == received)!;
            // A reward need not be an item; without an item id there is nothing to add.
            if (gift.mstItemId is { } item)
            {
                user.Items.ObtainItem(item, gift.amount);
            }
        }

        Assert.Contains(Game.Opr.NormalLoginBonus.rewards, reward => reward.IsReceived);
        Assert.NotNull(Result(LoginBonusApi.Index()));
        Result(Game.Opr.UpdateSale());

        var plank = Game.Mst.Items.Find(item => item is { Type: "Mst::ExpansionItem", Crystal: > 0 })!;
        Result(user.Items.FindByMstID(plank.Id).Vend(1, user.Facilities.Barn!.Id));
        var until = Result(user.HouseBonusExpand(Game.Config.HouseBonusExpansion.options[0].category, false));
        Assert.True(user.IsHouseExpanded && until > GameTime.Now);
        var barn = user.Facilities.Barn!;
        // Read before the expansion, after which NextExpansion would speak of the following one.
        var room = barn.Capacity + barn.NextExpansion.SizeIncrease;
        Result(barn.ExpandWithCrystal(user.Items));
        Assert.Empty(Errors);

        // Game.User is a new object from here on, while user and barn still hold the state that
        // the requests left in memory.
        progress = Game.Load();
        RunUntil(() => !progress.IsLoading);
        Assert.Equal(("ひだまり", until), (Game.User.Nickname, Game.User.HouseExpandUntil));
        Assert.Equal((room, room), (barn.Capacity, Game.User.Facilities.Barn!.Capacity));
        Assert.Equal(barn.mstFacilityExpansionId, Game.User.Facilities.Barn.mstFacilityExpansionId);
        // Each amount counted in memory must be the one that the server gives.
        Assert.All(user.Items, item => Assert.Equal(item.amount, Game.User.Items.AmountOfItem(item.mstItemId)));
        Assert.True(Game.User.loginBonus.normalReceived);
        Assert.Empty(Exceptions);
    }
}
