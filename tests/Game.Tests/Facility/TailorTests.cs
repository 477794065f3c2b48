/*
 * Plays the tailor's table in two ways: opened after a princess's order was accepted, and used to
 * sew a costume that ends up in the cabin. Both tests prepare the saved town with ChangeTown,
 * enter it and then work through the windows by taps and drags. The table's current page is shared
 * static state, so each test checks it before relying on what the table shows.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>From a pattern to the costume in the cabin.</summary>
public sealed class TailorTests : TownFacilityTest
{
    [Fact]
    public void TheTableOpensWithWhatThePrincessWasPromised()
    {
        ChangeTown(static town =>
        {
            FreeEverybody(town);
            (town["user"]!["status"]!["mstRankId"], town["user"]!["status"]!["rankPoint"]) = (12, 600);
            // Builds one entry for each value of the enum, so that all supplemental lessons are
            // listed in the user's data.
            var lessons = Enum.GetValues<SupplementalTutorialModel.Categories>().Select(static lesson => new { category = (int)lesson });
            town["user"]!["supplementalTutorials"] = System.Text.Json.JsonSerializer.SerializeToNode(lessons);
        });
        EnterTown();
        Facilities.Find<OrderBoardFacility>()!.OnTap(isHome: true);
        Player.WaitFor("countLabel");
        Look("order-board");
        Player.Tap("OrderItem01");
        Player.Tap("okButton");
        Player.WaitForEnd("countLabel");
        Host.RunFor(1);
        Player.Tap("closeButton");
        Player.WaitForEnd("OrderBoardWindow");

        Facilities.Find<ApparelFacility>()!.OnTap(isHome: true);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        var table = Player.WaitFor("ApparelToolTip");
        Look("tailor-princess");
        Assert.Equal(ApparelToolTip.Page.Princess, ApparelToolTip.CurrentPage);
        // Compares the ids in sequence, so the table has to show the wished costumes in the
        // order's own succession and nothing besides.
        Assert.Equal(
            OrderBoardManager.Instance.GetPrincessOrder()!.Products!.Select(static wish => wish.MstCostume.Id),
            table.GetComponentsInChildren<ApparelColorItem>().Select(static item => item.Recipe.MstCostume!.Id));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ACostumeIsSewnInTheChosenColour()
    {
        var costume = BuiltContent.Master.Mst.costumes.First(static row => row.rarity == 1 && row.gender == AvatarModelEnums.Gender.Female);
        // A recipe without a required skill level can be sewn by whichever worker the selection
        // window offers.
        var recipe = BuiltContent.Master.Mst.itemRecipes.First(row => row.productType == "Mst::Costume" && row.productId == costume.id && row.requiredSkillLevel == 0);
        ChangeTown(town =>
        {
            // The pattern is added to the ingredients, because the costume needs both. Fifty of
            // each is ample for one piece.
            foreach (var id in recipe.ingredients.Select(static need => need.mstItemId).Append(costume.costumePatternId))
            {
                town["items"]!.AsArray().Add(new JsonObject { ["mstItemId"] = id, ["amount"] = 50 });
            }
        });
        EnterTown();
        Worker();
        var workshop = Facilities.Find<ApparelFacility>()!;
        workshop.OnTap(isHome: true);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.WaitUntil(static () => Scenes.FindFirst<ApparelToolTip>() is { IsOpen: true, IsAnimating: false }, "The table");
        Assert.Equal(ApparelToolTip.Page.Male, ApparelToolTip.CurrentPage);
        // The table opens on the male page, but the costume chosen above is a female one, so the
        // page has to be turned first.
        Player.Tap("pagerButton");
        var table = Scenes.FindFirst<ApparelToolTip>()!.Object;
        Player.Tap(table.GetComponentsInChildren<ApparelCostumeItem>().First(item => item.MstCostume!.Id == costume.id).Object);
        Host.RunFor(0.3);
        // Index 1 is the second colour on the table, and the check below expects the second entry
        // of the costume's colours. The first one would not show whether the choice was heeded.
        Player.Drag(Driver.PointOf(table.GetComponentsInChildren<ApparelColorItem>().ElementAt(1).Object), Driver.PointOf(table.GetComponentInChildren<CostumeStock>()!.Object));
        Look("tailor");
        Assert.Equal(costume.colors[1], ((ApparelWorkshopSlot)workshop.Slots.Single(static slot => slot.IsUtilizing)).ProducingCostumeColor!.Id);
        var slot = (ApparelWorkshopSlot)workshop.Slots.Single(static slot => slot.IsUtilizing);
        var (made, color) = (slot.ProducingCostume!, slot.ProducingCostumeColor!);
        Player.Tap("closeButton");
        Pass(() => slot.IsCompleted, "The costume", slot.SlotModel!.MstItemRecipe.RequiredDuration + 60);
        // Counted before the workshop is tapped, so that the single costume fetched below shows up
        // as exactly one more.
        var owned = Game.User.Costumes.FindByMstCostume(made).AmountOfColor(color);

        // While the cabin is full, it waits in the workshop.
        var cabin = Game.User.Facilities.CostumeCabin!;
        var room = cabin.Capacity;
        // A capacity of zero makes the cabin full whatever it holds. The old value is kept in room
        // and put back before the second tap, which must then succeed.
        cabin.Capacity = 0;
        workshop.OnTap(isHome: true);
        Assert.True(slot.IsCompleted);
        cabin.Capacity = room;
        workshop.OnTap(isHome: true);
        Assert.Equal(owned + 1, Game.User.Costumes.FindByMstCostume(made).AmountOfColor(color));
        Host.RunFor(2);
        Assert.Empty(Complaints);
    }
}
