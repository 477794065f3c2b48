using Api;
using Model;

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
        Assert.Equal(user.Crystal, Result(UserApi.CrystalDistribution()) is var crystals ? crystals.freeCrystal + crystals.paidCrystal : 0);
        Assert.NotNull(Result(UserApi.FlushPoolingPoint()));
        Assert.NotNull(Result(UserApi.VisitorBundle()).visitors);
        Result(UserApi.UpdatePushNotification(false));
        Result(UserApi.UpdatePushNotification(true));
        Result(user.subStatus!.PraisableUpdate(false));
        Assert.NotEmpty(Result(UserApi.ButlerAid()));

        if (!user.loginBonus.normalReceived)
        {
            Result(user.loginBonus.AttendNormalLogin());
        }

        Assert.Contains(Game.Opr.NormalLoginBonus.rewards, reward => reward.IsReceived);
        Assert.NotNull(Result(LoginBonusApi.Index()));
        Result(Game.Opr.UpdateSale());

        var plank = Game.Mst.Items.Find(item => item is { Type: "Mst::ExpansionItem", Crystal: > 0 })!;
        var amount = user.Items.AmountOfItem(plank.Id);
        Result(user.Items.FindByMstID(plank.Id).Vend(1, user.Facilities.Barn!.Id));
        var until = Result(user.HouseBonusExpand(Game.Config.HouseBonusExpansion.options[0].category, false));
        Assert.True(user.IsHouseExpanded && until > GameTime.Now);
        Assert.Empty(Errors);

        progress = Game.Load();
        RunUntil(() => !progress.IsLoading);
        Assert.Equal(("ひだまり", amount + 1, until), (Game.User.Nickname, Game.User.Items.AmountOfItem(plank.Id), Game.User.HouseExpandUntil));
        Assert.True(Game.User.loginBonus.normalReceived);
        Assert.Empty(Exceptions);
    }
}
