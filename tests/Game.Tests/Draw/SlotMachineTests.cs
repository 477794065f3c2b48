/*
 * Plays the slot machine on chosen days of its season. A play costs 12 crystals or five daily
 * charges, and the pattern that it wins leaves the reel. OpenMachine returns the model behind the
 * window, in which the tests follow the charges and the remaining prizes, and TakePrize tells what
 * the reel stopped on and closes the result. The day and the patterns that the player owns have to
 * be set before Enter.
 */
namespace Marrowby.Tests;

public sealed class SlotMachineTests : FairTest
{
    /// <summary>
    /// The machine can be opened on both days. On the day after LastDay the server refuses a play.
    /// </summary>
    private const int FirstDay = 3, LastDay = 13;

    [Fact]
    public void APaidPlayWinsWhatTheReelStopsOn()
    {
        CalendarDay = FirstDay;
        Enter();
        var crystal = Game.User.Crystal;
        var model = OpenMachine();
        Look("slot");
        Player.Tap("useCrystalStartButton");
        Confirm<UseDiamondWindow>();
        Look("slot-spins", 1);
        var won = TakePrize();
        Assert.DoesNotContain(won.id, model.RemainPrizeIds);
        Assert.Equal((crystal - 12, 1), (Game.User.Crystal, Game.User.Items.AmountOfItem(won.mstCostumePatternId)));
        Look("slot-won");

        Player.Tap("lineupButton");
        var items = Await<PatternLineupWindow>().Object.GetComponentsInChildren<PatternLineupListItem>();
        Look("slot-lineup");
        Player.Tap(items[7].Object);
        Player.WaitFor("CostumeColorPicker");
        Look("slot-colours");
        // A long press on another pattern closes the colours, and nothing that it explains may
        // stay once the finger is lifted.
        Player.Hold(Model.MstCostume.FindByPatternID(items[0].MstItemId)!.Name, 0.6);
        Player.WaitForEnd("CostumeColorPicker");
        Assert.False(Player.Sees("ProduceDetailUI"));
        AssertServerAgrees();
    }

    [Fact]
    public void FiveDaysOfChargingPayAPlay()
    {
        // This is day 5, so the five charges fall on days 5 to 9. Days 10 to 13 remain, one short
        // of what another free play needs.
        CalendarDay = LastDay - 8;
        Enter();
        var model = OpenMachine();
        var crystal = Game.User.Crystal;
        for (var day = 1; day <= 5; day++)
        {
            // A day allows one charge, so each round waits until the model has noticed the new
            // date.
            Player.WaitUntil(() => model.CanCharge, "A new day");
            Host.RunFor(0.5);
            Player.Tap("chargeButton");
            Player.WaitUntil(() => model.ChargeCount == day, "The charge");
            Assert.False(model.CanCharge);
            Look("slot-charged", 0.3);
            // No day is skipped after the fifth charge, so the free play still happens on day 9.
            Host.Skip(TimeSpan.FromDays(day < 5 ? 1 : 0));
        }

        Player.Tap("freePlayButton");
        TakePrize();
        Assert.Equal((0, crystal), (model.ChargeCount, Game.User.Crystal));

        // Four days are left, too few for another play, though today is the fifth.
        Assert.True(Player.Sees(Localization.Get("SlotMachineView.FreePlayField.EndOfCharge")));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void NoChargeIsOfferedThatCannotEndInAPlayAndAClosedMachineTakesNothing()
    {
        CalendarDay = LastDay;
        Enter();
        OpenMachine();
        Assert.True(Player.Sees(Localization.Get("SlotMachineView.FreePlayField.EndOfCharge")));
        var crystal = Game.User.Crystal;
        // The season ends while the window is open. The button and the confirmation still work,
        // and the refusal comes from the server with no crystals taken.
        Host.Skip(TimeSpan.FromDays(1));
        Player.Tap("useCrystalStartButton");
        Confirm<UseDiamondWindow>();
        Player.WaitFor(Localization.Get("Server.SlotMachine.Ended"));
        Assert.Equal(crystal, Game.User.Crystal);
    }

    [Fact]
    public void PatternsThatThePlayerHasAreNotOnTheReelAndTheLastOneEmptiesIt()
    {
        CalendarDay = FirstDay;
        ChangeTown(static town =>
        {
            // Nineteen patterns are given as items numbered 1000 higher, so 8 becomes 1008. 128 is
            // left out, which makes 1128 the single prize on the reel.
            foreach (var pattern in new[] { 8, 9, 10, 11, 24, 25, 26, 27, 28, 29, 30, 108, 109, 110, 111, 124, 125, 126, 127 })
            {
                town["items"]!.AsArray().Add(new System.Text.Json.Nodes.JsonObject { ["id"] = 1000 + pattern, ["mstItemId"] = 1000 + pattern, ["amount"] = 1 });
            }
        });
        Enter();
        Assert.Single(OpenMachine().RemainPrizeIds);
        Player.Tap("useCrystalStartButton");
        Confirm<UseDiamondWindow>();
        Assert.Equal(1128, TakePrize().mstCostumePatternId);
        Player.WaitFor("completedLabel");
        Assert.False(Player.Sees("useCrystalStartButton"));
        Look("slot-complete");
        Assert.Empty(Complaints);
    }

    private SlotMachineModel OpenMachine()
    {
        var machine = Approach<SlotMachine>();
        // The machine can stand in the town before its model is there, and the callers need the
        // model.
        Player.WaitUntil(() => machine.Model is not null, "The machine");
        Look("slot-field");
        Touch(machine);
        Await<SlotMachineWindow>();
        return machine.Model!;
    }

    private EvtSlotMachinePrize TakePrize()
    {
        var result = Await<SlotMachineResultView>();
        // The prize is taken from the reel before the tap that ends the result.
        var won = Player.Find("reel")!.GetComponent<SlotMachineReel>()!.PrizeOnLine!;
        Assert.True(Player.Sees(won.Pattern!.Name));
        Assert.False(result.Object.FindDeep("amountLabel")!.GetComponent<Label>()!.Enabled);
        Look("slot-result");
        Player.Tap(result.Object);
        Player.WaitUntil(() => !result.IsAlive(), "The end of the prize");
        return won;
    }
}
