/*
 * Harvests pens and trees in the running town and compares the player's stock and the slots with
 * what the recipes promise. The tests drive facility objects directly through OnTap, Utilize and
 * Collect, and Pass lets the production time go by. Changes to the saved town have to be made
 * through ChangeTown before EnterTown, since the facilities are looked up only after entering.
 * Three tests end by checking that no complaints were gathered on the way, while the last one
 * waits for the stump's model to disappear.
 */
using System.Text.Json.Nodes;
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
        // Taps until no slot is complete, because the animals that are harvested here are the ones
        // found waiting for feed below.
        while (pen.IsExistCompletedSlot())
        {
            pen.OnTap(isHome: true);
        }

        Assert.True(Game.User.Items.AmountOfItem(recipe.ProductId) > milk);
        var cow = (StockSlot)pen.Slots.Find(static animal => animal.IsWaiting)!;
        var place = cow.Object.LocalPosition;
        cow.Utilize(recipe, Worker(), allowAlchemize: false, null, static () => Assert.Fail("Refused"), null);
        // Twenty seconds at the normal frame rate give the fed cow time to walk, so its place must
        // differ while the slot is still in use.
        Host.RunFor(20);
        Assert.NotEqual(place, cow.Object.LocalPosition);
        Assert.True(cow.IsUtilizing);
        Pass(() => cow.IsCompleted, "The milk", recipe.RequiredDuration + 10);
        Assert.True(cow.Collect());
        Assert.Empty(Complaints);
    }

    /// <summary>The worker is free then, but the player is about to give out the next work.</summary>
    [Fact]
    public void TheFeedStaysOpenWhenTheWorkersLastAnimalIsReady()
    {
        EnterTown();
        var pen = Facilities.FindAll<StockFarmFacility>(static pen => pen.Category == FacilityCategory.Pasture)[0];
        while (pen.IsExistCompletedSlot())
        {
            pen.OnTap(isHome: true);
        }

        var hungry = pen.Slots.FindAll(static animal => animal.IsWaiting);
        var (recipe, worker) = (MstItemRecipe.FindAllRecipeByFacilityID(pen.MstData!.Id)[0], Worker());
        Feed(hungry[0]);
        pen.OpenFeedDialog(worker);
        // The dialog was opened while the worker was busy with the first animal. His work ends
        // here with the dialog open, and the extra second afterwards would reveal a late closing.
        Pass(() => hungry[0].IsCompleted, "The milk", recipe.RequiredDuration + 10);
        Host.RunFor(1);
        Assert.NotNull(Scenes.FindFirst<ItemChooseDialog>());
        Feed(hungry[1]);
        Assert.True(worker.IsBusy);
        Assert.Empty(Complaints);

        void Feed(FacilitySlot animal) => animal.Utilize(recipe, worker, allowAlchemize: false, null, static () => Assert.Fail("Refused"), null);
    }

    [Fact]
    public void FruitGrowsAgainAfterEachHarvestUntilTheTreeWithers()
    {
        EnterTown();
        var tree = Facilities.FindAll<TreeFacility>(static tree => tree.Slots.TrueForAll(static fruit => fruit.IsCompleted))[0];
        var (recipe, harvests) = (tree.GetTreeItemRecipe(), tree.Model.totalCollected);
        // Room for 9999 in both stores keeps a full silo or barn from refusing the fruit.
        Game.User.Facilities.Silo!.Capacity = Game.User.Facilities.Barn!.Capacity = 9999;
        var owned = Game.User.Items.AmountOfItem(recipe.ProductId);
        tree.Slots.ForEach(static fruit => Assert.True(fruit.Collect()));
        Assert.Equal(owned + 5 * recipe.ProducedAmount, Game.User.Items.AmountOfItem(recipe.ProductId));
        Assert.True(tree.Slots.TrueForAll(static fruit => fruit.IsUtilizing));
        Host.RunFor(2);
        Pass(() => tree.Slots.TrueForAll(static fruit => fruit.IsCompleted), "The next harvest", recipe.RequiredDuration + 10);
        // One harvest below the limit, so the next Collect is the last that counts and the
        // remaining fruit must refuse.
        tree.Model.totalCollected = FacilityModel.FETCH_LIMIT - 1;
        tree.Slots[0].Collect();
        Assert.False(tree.Slots.Exists(static fruit => fruit.Collect()));
        Assert.Empty(Complaints);
    }

    /// <summary>The news of it comes while the player is still asked for crystals.</summary>
    [Fact]
    public void AStumpCanBeClearedAwayWhenAFriendWasQuickerThanThePlayersCrystals()
    {
        ChangeTown(static town =>
        {
            // The check for at least one slot matters, because All is also true for an empty list
            // and would let facilities without slots through.
            var tree = town["facilities"]!.AsArray().First(static one => one!["slots"]!.AsArray() is { Count: > 0 } fruit && fruit.All(static slot => slot!["avatarId"] is null))!;
            (tree["totalCollected"], tree["activated"], tree["slots"]) = (FacilityModel.FETCH_LIMIT, false, new JsonArray());
        });
        EnterTown();
        var tree = Facilities.FindAll<TreeFacility>(static tree => tree.Model.IsWithered)[0];
        tree.ChopDownByCrystal(isHome: true);
        var question = Player.WaitFor("UseDiamondWindow");
        Host.RunFor(0.6);
        // The helper is announced between the question and the tap on its button, so the answer is
        // given for a tree that has already been dealt with.
        Facilities.InitializeChoppers([new ChopperModel(new Data.Chopper { facilityId = tree.Model.Id, chopperNickname = "ミーナ" })]);
        Player.Tap(question.FindDeep("okButton")!);
        Player.WaitForEnd("UseDiamondWindow");
        Player.Tap("okButton");
        Player.WaitForEnd("AvatarConfirmWindow");
        // OnTap below bypasses the touch handling, so this checks separately that a real finger
        // could still reach the stump.
        Assert.True(tree.Object.GetComponent<TouchShape>()!.Enabled);
        tree.OnTap(isHome: true);
        Player.WaitUntil(() => Facilities.FindModelById(tree.Model.Id) is null, "The cleared ground");
    }
}
