/*
 * Follows crystals through the two dialogs that spend them, UseDiamondWindow and
 * ShortageItemDialog. The constructor opens the interface, fills the item and recipe tables and
 * the player's belongings, and then calls Load. The tests start from a purse of 20 and compare it
 * with the price before and after a tap. The driver is made here because the base class is
 * StateTest, not UiTest.
 */
using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Crystals leave the purse when the server has agreed, and never before.</summary>
public sealed class CrystalTests : StateTest
{
    private readonly Driver player;

    public CrystalTests()
    {
        UiTest.Open(Host, "");
        player = new Driver(Host);
        Tables.items =
        [
            new() { id = 1, type = "Mst::ProduceItem", name = "wood", imagePath = "wood", crystal = 3 },
            new() { id = 2, type = "Mst::ProduceItem", name = "nail", imagePath = "nail", crystal = 10 },
            new() { id = 3, type = "Mst::ProduceItem", name = "rope", imagePath = "rope", crystal = 50 },
        ];
        Tables.itemRecipes =
        [
            new()
            {
                id = 1, productId = 1, productType = "Mst::Item",
                ingredients = [new() { mstItemId = 1, amount = 5 }, new() { mstItemId = 2, amount = 1 }, new() { mstItemId = 3, amount = 1 }],
            },
        ];
        // The recipe asks for 5 wood, 1 nail and 1 rope. The player holds 2 wood and 9 rope and
        // has no entry for nails, which covers the partly missing, the wholly missing and the
        // plentiful case.
        Belongings["items"] = JArray.Parse("""[{"id":1,"mstItemId":1,"amount":2},{"id":2,"mstItemId":3,"amount":9}]""");
        Load();
    }

    [Fact]
    public void WithEnoughCrystalsTheCallerTakesThemWhenHisActionSucceeded()
    {
        Action<int, Vector3>? apply = null;
        var window = UseDiamondWindow.GenerateYesNo("faster", 20);
        window.onUseCrystal = take => apply = take;
        Host.RunFor(0.5);
        player.Tap(window.OkButton);
        // The tap only hands over the callback that takes the crystals. The purse stays at 20
        // until that callback is called.
        Assert.Equal(20, Game.User.Crystal);

        // It failed the first time.
        window.CancelUseCrystal();
        // CancelUseCrystal makes the button answer again, and this tap hands over the callback
        // that is used next.
        player.Tap(window.OkButton);
        apply!(20, Vector3.Zero);
        Assert.Equal(0, Game.User.Crystal);
        player.WaitForEnd("faster");
    }

    [Fact]
    public void WithTooFewTheShopOpensAndTheQuestionStays()
    {
        var shopped = 0;
        // One crystal more than the purse holds, so the shop must open instead.
        var window = UseDiamondWindow.GenerateYesNo("faster", 21);
        window.onUseCrystal = _ => Assert.Fail("There are only 20.");
        window.onChargeCrystal = () => shopped++;
        Host.RunFor(0.5);
        player.Tap(window.OkButton);
        Host.RunFor(0.5);
        Assert.Equal(0, shopped);
        player.Tap("closeButton");
        Host.RunFor(0.5);
        Assert.Equal((1, false, 20), (shopped, window.AlreadyDestroyed(), Game.User.Crystal));
        Assert.True(window.OkButton.GetComponent<Button>()!.Enabled);
    }

    [Fact]
    public void APriceFallsWithTheTimeAndEndsWithIt()
    {
        var counter = new RemainingCounter();
        counter.Initialize(GameTime.Now.AddSeconds(125), 125);
        var window = UseDiamondWindow.GenerateYesNo("wait", counter);
        Host.RunFor(0.5);
        // About 124 seconds are left here, two full minutes. After 6 more seconds about 118 are
        // left, one full minute, and the price drops to 1.
        Assert.Equal("2", TextOf(window, "diamondLabel"));
        Host.RunFor(6);
        Assert.Equal("1", TextOf(window, "diamondLabel"));
        counter.ExecuteShortenTime();
        player.WaitForEnd("wait");
    }

    [Fact]
    public void OnlyWhatIsMissingIsListedAndPriced()
    {
        var dialog = ShortageItemDialog.GenerateYesNo("", MstItemRecipe.FindById(1)!);
        Host.RunFor(0.5);
        // Three wood at 3 and one nail at 10 make 19. Rope is in stock, so it adds nothing and
        // gets no cell.
        Assert.Equal(19, dialog.NeedCrystalAmount);
        Assert.Equal("19", TextOf(dialog, "diamondLabel"));
        var cells = dialog.Object.GetComponentsInChildren<IngredientItem>();
        Assert.Equal(["[C14444]2[-]/5", "[C14444]0[-]/1"], cells.Select(cell => TextOf(cell, "numLabel")));
    }

    private static string TextOf(Component window, string label) => window.Object.FindDeep(label)!.GetComponent<Label>()!.Text;
}
