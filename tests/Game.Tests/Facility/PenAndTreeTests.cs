using Model;

namespace Marrowby.Tests;

/// <summary>Animals and fruit, from one harvest to the next, and what the server makes of it.</summary>
public sealed class PenAndTreeTests : TownFacilityTest
{
    [Fact]
    public void HungryAnimalsAreFedAndGiveTheirProduct()
    {
        EnterTown();
        var pen = Facilities.FindAll<StockFarmFacility>(static pen => pen.Category == FacilityCategory.Pasture)[0];
        Assert.Equal(pen.Model.Capacity, pen.SlotCount);
        var recipe = MstItemRecipe.FindAllRecipeByFacilityID(pen.MstData!.Id)[0];
        var milk = Game.User.Items.AmountOfItem(recipe.ProductId);
        while (pen.IsExistCompletedSlot())
        {
            pen.OnTap(isHome: true);
        }

        Assert.True(Game.User.Items.AmountOfItem(recipe.ProductId) > milk);
        var cow = (StockSlot)pen.Slots.Find(static animal => animal.IsWaiting)!;
        var place = cow.Object.LocalPosition;
        cow.Utilize(recipe, Worker(), allowAlchemize: false, null, static () => Assert.Fail("Refused"), null);
        Host.RunFor(20);
        Assert.NotEqual(place, cow.Object.LocalPosition);
        Assert.True(cow.IsUtilizing);
        Pass(() => cow.IsCompleted, "The milk", recipe.RequiredDuration + 10);
        Assert.True(cow.Collect());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void FruitGrowsAgainAfterEachHarvestUntilTheTreeWithers()
    {
        EnterTown();
        var tree = Facilities.FindAll<TreeFacility>(static tree => tree.Slots.TrueForAll(static fruit => fruit.IsCompleted))[0];
        var (recipe, harvests) = (tree.GetTreeItemRecipe(), tree.Model.totalCollected);
        Game.User.Facilities.Silo!.Capacity = Game.User.Facilities.Barn!.Capacity = 9999;
        var owned = Game.User.Items.AmountOfItem(recipe.ProductId);
        tree.Slots.ForEach(static fruit => Assert.True(fruit.Collect()));
        Assert.Equal(owned + 5 * recipe.ProducedAmount, Game.User.Items.AmountOfItem(recipe.ProductId));
        Assert.True(tree.Slots.TrueForAll(static fruit => fruit.IsUtilizing));
        Host.RunFor(2);
        Pass(() => tree.Slots.TrueForAll(static fruit => fruit.IsCompleted), "The next harvest", recipe.RequiredDuration + 10);
        tree.Model.totalCollected = FacilityModel.FETCH_LIMIT - 1;
        tree.Slots[0].Collect();
        Assert.False(tree.Slots.Exists(static fruit => fruit.Collect()));
        Assert.Empty(Complaints);
    }
}
