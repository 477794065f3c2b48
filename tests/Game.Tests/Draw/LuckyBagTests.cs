/*
 * Buys a lucky bag at its stall as a player would, and checks the windows against the client's
 * crystals and costumes and against the server. A second test compares the prints of one mannequin
 * at three sizes, with no stall involved. The last one enters with the lowest rank and finds the
 * stalls absent or shut. The calendar day is set before Enter and the rank is handed to it, so
 * both hold from the first frame of the town.
 */
namespace Marrowby.Tests;

public sealed class LuckyBagTests : FairTest
{
    [Fact]
    public void AllOfABagIsThePlayersEvenIfHeSkipsSome()
    {
        CalendarDay = 21;
        Enter();
        var (crystal, costumes) = (Game.User.Crystal, Game.User.Costumes.TotalAmount);
        var stall = Approach<LuckyBagShop>();
        Look("bags-field");
        Touch(stall);
        var window = Await<LuckyBagWindow>();
        Look("bags", 1);

        Player.Tap("lineupButton");
        var lineup = Await<LuckyBagLineupWindow>();
        Player.Tap(lineup.Object.GetComponentsInChildren<SmallTab>()[3].Object);
        Await<LuckyBagLineupWindow>();
        Player.Tap(lineup.Object.GetComponentInChildren<InventoryCostumeItem>()!.Object);
        Player.WaitFor("MannequinPanel");
        Look("bags-lineup", 1);
        Player.Tap("percentageButton");
        var chances = Await<LuckyBagLineupPercentageWindow>().Object.GetComponentsInChildren<Label>().Where(static label => label.Object.Name == "percentageLabel");
        // The shares are read back from their labels, so rounding may move the sum a little away
        // from 100.
        Assert.InRange(chances.Sum(static label => GameController.GetPriceValue(label.Text)), 99.9, 100.1);
        Look("bags-chances");
        Player.Press(Key.Escape);
        Await<LuckyBagLineupWindow>();
        Player.Press(Key.Escape);
        Await<LuckyBagWindow>();

        Player.Tap(Util.FindInChildren(window.Object.GetComponentsInChildren<LuckyBagItem>()[3].Object, "buyButton")!);
        Confirm<UseDiamondWindow>();
        Await<CutinLuckyBagWindow>();
        Look("bag-closed");
        // Two of the eleven are opened by hand and the skip button shows the rest. The total still
        // has to rise by 11, so a skip must lose nothing.
        foreach (var count in new[] { "1 / 11", "2 / 11" })
        {
            Player.Tap("tapButton");
            Player.WaitFor(count);
            Host.RunFor(0.6);
        }

        Look("bag-open");
        Player.Tap("skipButton");
        Player.WaitFor(Localization.Get("Garapon.Take"));
        Look("bag-all");
        Player.Tap(Localization.Get("Garapon.Take"));
        Player.WaitUntil(() => Game.User.Costumes.TotalAmount == costumes + 11, "The clothes");
        Assert.Equal(crystal - 100, Game.User.Crystal);
        AssertServerAgrees();
    }

    /// <summary>Wings that move have the most pictures of all clothes.</summary>
    [Fact]
    public void TheLargePrintOfAMannequinHasTheSmallOnesShape()
    {
        Enter();
        var costume = Game.Mst.Costumes.First(static costume => costume.Name == Localization.Get("Mst.Costume.Name.butterfly"));
        var mannequin = DummyAvatarModelFactory.Mannequin(costume.Gender, costume, Game.Mst.CostumeColors.FetchById(2));
        var small = Compose(FigurePrint.Field);
        // Widths are compared in units, not pixels: 300 pixels at 3 per unit equal 100 at 1. The
        // 12f is a tolerance in units, so 100 and 111 pass as well. A part that the field print
        // lacks throws at the lookup.
        Assert.All(Compose(FigurePrint.Card).Concat(Compose(FigurePrint.Page)), large => Assert.Equal(small[large.Key].width / small[large.Key].pixelsPerUnit, large.Value.width / large.Value.pixelsPerUnit, 12f));

        IReadOnlyDictionary<string, PackedParts.Rect> Compose(FigurePrint print)
        {
            PackedParts? parts = null;
            // The callback sets parts in a later frame, so frames must run until then. The rects
            // are read after Dispose and have to outlive it.
            FamilyLooks.Compose(mannequin, print, isBaby: false, onPacked: null).Done(packed => parts = packed);
            Player.WaitUntil(() => parts is not null, "The mannequin");
            parts!.Dispose();
            return parts.Rects;
        }
    }

    [Fact]
    public void OutsideTheirTimesAndBelowTheirRankTheStallsAreShut()
    {
        Enter(static user => (user["status"]!["mstRankId"], user["status"]!["rankPoint"]) = (1, 0));
        // These two aren't placed at all, while the bag stall stands there and answers a tap with
        // a message.
        Assert.Null(FarmRoot.FixedObjects.Find<SlotMachine>());
        Assert.Null(FarmRoot.FixedObjects.Find<Garapon>());
        Touch(Approach<LuckyBagShop>());
        Player.WaitFor(Localization.Get("LuckyBag.FieldMessage.Closed"));
        Assert.Empty(Complaints);
    }
}
