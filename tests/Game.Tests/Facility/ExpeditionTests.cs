using Model;

namespace Marrowby.Tests;

/// <summary>A party to the mine, from the choice of its people to the last find, through the screens that the player sees.</summary>
public sealed class ExpeditionTests : TownFacilityTest
{
    [Fact]
    public void APartyComesBackWithFinds()
    {
        EnterTown();
        Game.User.Facilities.Silo!.Capacity = Game.User.Facilities.Barn!.Capacity = 9999;
        var mine = Facilities.FindAll<ExplorationFacility>(static place => place.Category == FacilityCategory.Mine).Single();
        var tool = FacilityModel.Explorer.ToolItemId(mine.MstData!.Id);
        Worker();
        mine.OnTap(isHome: true);
        Player.Tap("checkIconToggle");
        var tools = Game.User.Items.AmountOfItem(tool);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap(Localization.Get("ExplorationWindow.Go"));
        Host.RunFor(2);
        var explorer = mine.Model.explorers.Single();
        Assert.Equal((tools - 1, true, true, true), (Game.User.Items.AmountOfItem(tool), mine.IsExploring, explorer.id is not null, explorer.Avatar!.IsBusy));
        Assert.Same(mine, AvatarManager.Avatars.FindByID(explorer.avatarId)!.Facility);

        Pass(() => !mine.IsExploring, "Their return", 3700);
        Host.RunFor(3);
        Assert.False(explorer.Avatar.IsBusy);
        var (found, owned) = (explorer.ObtainRecipe!, Game.User.Items.AmountOfItem(explorer.ObtainRecipe!.ProductId));
        mine.OnTap(isHome: true);
        Assert.True(Game.User.Items.AmountOfItem(found.ProductId) >= owned + found.ProducedAmount);
        Host.RunFor(1);
        while (explorer.IsExistDropItem)
        {
            mine.OnTap(isHome: true);
            Host.RunFor(1);
        }

        Assert.False(explorer.IsExistObtainItem);
        Assert.Empty(Complaints);
    }
}
