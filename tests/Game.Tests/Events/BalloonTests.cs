/*
 * Plays the balloon event against the server: packing cargos, flying, collecting rewards,
 * swapping, calling helpers and helping other families. EnterWithGoods prepares the town and
 * enters it, OpenBalloon or HelpSomebody opens a balloon, and Choose followed by Pack loads one
 * cargo. The tests compare the windows, the client's models and the server's answers with each
 * other. Rewards that a test changes are written to the server's events file before the town is
 * entered. Windows have to be closed before OpenBalloon, which takes an open one for its own.
 */
using System.Text.Json.Nodes;
using Api;
using R3;
using HelpType = Marrowby.BalloonCargoModel.HelpType;

namespace Marrowby.Tests;

/// <summary>The balloon event, from the first cargo to the letter with the prize.</summary>
public sealed class BalloonTests : EventTest
{
    private static BalloonManager Manager => IngameController.Balloon!;

    /// <summary>
    /// Collected anew at each call from the first balloon view in the scene, so one must be open. A
    /// test that follows a cargo through a change keeps its cell.
    /// </summary>
    private static List<CargoItem> Cells => [.. Scenes.FindFirst<BalloonView>()!.Object.GetComponentsInChildren<CargoItem>()];

    [Fact]
    public void AFullBalloonFliesAndEarnsRewardsAndAPlace()
    {
        EnterWithGoods();
        Look("hud");
        OpenBalloon(isFirstTime: true);
        Look("balloon");
        var points = 0;
        foreach (var cell in Cells)
        {
            // The stock is noted before packing, because the number in the model falls by the
            // amount of the cargo.
            var (stock, cargo) = (cell.Model.Stock.amount, cell.Model);
            Choose(cell);
            Look("chosen", 0.1);
            Pack(cell);
            Assert.Equal(stock - cargo.amount, cargo.Stock.amount);
            points += cargo.RewardPoint;
        }

        Player.WaitUntil(() => Driver.TextOf(Player.WaitFor("balloonRewardPointLabel")) == string.Format(Localization.Get("BalloonView.Campaign.Point"), points), "What the flight will bring");
        Look("full", 2);
        Player.Tap("showKingTrendButton");
        Look("trends");
        Player.Tap("backButton");
        Player.Tap("flightBalloonButton");
        Player.WaitUntil(() => BalloonManager.FieldBalloon!.IsMoving, "The flight");
        Look("flight", 1.5);
        Player.WaitUntil(() => Settle() && !BalloonManager.FieldBalloon!.IsMoving, "The next balloon", 40);
        var state = Answer(BalloonRewardModel.Index());
        // The cargos bring their points when they are packed and the flight brings the same sum
        // again, plus the share of the trend. With 100 points of cargo that is 200 and the trend
        // reckoned from 100.
        Assert.Equal((1, (2 * points) + EvtBalloon.Current.GetTotalKingTrend(points)), (state.ShippingCount, state.Point));
        Assert.Equal(state.UnreceivedRewardCount, Manager.LastUnreceivedRewardCount);

        OpenBalloon();
        // The balloon that came after the flight is a new one, so none of its cargos may be
        // packed.
        Assert.DoesNotContain(Cells, static cell => cell.Model.IsPacked);
        Player.Tap("showRewardButton");
        var money = Game.User.Money;
        Player.WaitFor("receiveButtonContent");
        Look("rewards");
        Player.Tap("receiveButtonContent");
        Player.WaitFor("receivedContent");
        Assert.Equal(money + 300, Game.User.Money);
        Assert.Equal(state.UnreceivedPointRewardCount, Manager.LastUnreceivedRewardCount);
        Assert.IsType<ServerConflict>(Refusal(state.Receive(101)));
        Player.Tap("rankingTab");
        Player.WaitFor(string.Format(Localization.Get("EventReward.Place"), state.currentRanking));
        Look("rewards-ranking");

        // Among them is something to wear: a tap shows its colours, a resting finger what it is sewn from.
        var costume = Player.WaitFor("EventRewardCostume");
        Player.Tap(costume);
        Player.WaitFor("CostumeColorPicker");
        Look("rewards-costume");
        Player.Tap(costume);
        Player.WaitForEnd("CostumeColorPicker");
        // The explanation is gone when the finger is lifted, so it can't be looked for after Hold
        // returns. Each frame is watched during the hold instead, and one sighting is enough to
        // set the flag for good.
        var isExplained = false;
        using (Observable.EveryUpdate().Subscribe(_ => isExplained |= Player.Sees("ProduceDetailUI")))
        {
            Player.Hold("EventRewardCostume", 1);
        }

        Assert.True(isExplained && !Player.Sees("ProduceDetailUI"));
        CloseWindows();

        FarmRoot.FixedObjects.Find<BalloonRankingBoard>()!.OnTap(true);
        Player.WaitFor("userNameLabel");
        Look("ranking");
        Player.Tap("myRankingButton");
        Player.WaitFor("myRankingBg");
        Look("ranking-own");
        CloseWindows();
        AssertServerAgrees();

        // On the day after the event the points can still be cashed in, and the place is paid by letter, once.
        Host.Skip(TimeSpan.FromDays(6));
        Reload();
        Reload();
        Assert.Null(BalloonManager.FieldBalloon);
        Assert.False(Player.Sees("BalloonSummaryView"));
        // The town was loaded twice after the end, so a prize sent at each visit would show here
        // as two letters.
        Assert.Single(Answer(Model.LetterModel.Load()), static letter => letter.Title.Contains(Localization.Get("Banner.balloon.Title")));
        Player.WaitFor("MessagePlate");
        FarmRoot.FixedObjects.Find<BalloonPort>()!.OnTap(true);
        Player.WaitFor("receivedContent");
        Player.Tap("pointTab");
        Player.WaitFor("eventTermination");
        Player.WaitFor("receiveButtonContent");
        Look("rewards-after");
        Assert.False(Player.Sees("backButton"));
        Assert.Empty(Complaints);
    }

    /// <summary>The first help pays a pattern. The card shows what the family gets, and the purse is the server's.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APatternThatTheFamilyHasIsPaidInCrystals(bool hasPattern)
    {
        const int pattern = 1126;
        var file = Path.Combine(ServerContent, BuiltContent.Edition, "events.json");
        var events = JsonNode.Parse(File.ReadAllText(file))!;
        // The first reward becomes one pattern for one point, so a single help reaches it. This
        // has to be in the file before the town is entered.
        var first = events["balloon"]!["rewards"]!.AsArray().Single(static reward => (int)reward!["id"]! == 1)!;
        (first["money"], first["mstItemId"], first["amount"], first["point"]) = (null, pattern, 1, 1);
        File.WriteAllText(file, events.ToJsonString());
        EnterWithGoods(pattern: hasPattern ? pattern : null);
        HelpSomebody();
        CloseWindows();
        OpenBalloon();
        Player.Tap("showRewardButton");
        Player.Tap("pointTab");
        Player.WaitFor("receiveButtonContent");
        Look($"pattern-{hasPattern}");
        var crystals = Game.User.Crystal;
        Player.Tap("receiveButtonContent");
        Player.WaitFor("receivedContent");
        // The family ends with one pattern in both cases. The crystals rise only if it had the
        // pattern before, in place of a second copy.
        Assert.Equal((hasPattern, 1), (Game.User.Crystal > crystals, Game.User.Items.AmountOfItem(pattern)));
        Look($"pattern-{hasPattern}-after");
        CloseWindows();
        AssertServerAgrees();
    }

    /// <summary>Two goals pay the same one, and the first help reaches both.</summary>
    [Fact]
    public void ASecondTalismanIsPaidInCrystals()
    {
        var file = Path.Combine(ServerContent, BuiltContent.Edition, "events.json");
        var events = JsonNode.Parse(File.ReadAllText(file))!;
        // Goals 1 and 2 both pay talisman 3, for as many points as their number: one point and
        // two.
        foreach (var goal in events["balloon"]!["rewards"]!.AsArray().Where(static reward => (int)reward!["id"]! is 1 or 2))
        {
            (goal!["money"], goal["mstDecorationFacilityId"], goal["mstTalismanId"], goal["amount"], goal["point"]) = (null, null, 3, 1, (int)goal["id"]!);
        }

        File.WriteAllText(file, events.ToJsonString());
        EnterWithGoods();
        HelpSomebody();
        CloseWindows();
        var crystals = Game.User.Crystal;
        // The first round gives the talisman and no crystals, the second gives crystals and leaves
        // the count at 1. The balance is noted once for both rounds, which works because the first
        // adds 0.
        foreach (var paid in new[] { 0, PrizeRules.CrystalsForCopy })
        {
            OpenBalloon();
            Player.Tap("showRewardButton");
            Player.Tap("pointTab");
            Player.WaitFor("receiveButtonContent");
            Look($"talisman-{paid}");
            Player.Tap("receiveButtonContent");
            Player.WaitFor("receivedContent");
            CloseWindows();
            Assert.Equal((crystals + paid, 1), (Game.User.Crystal, Game.User.Talismans.Count));
            AssertServerAgrees();
        }
    }

    [Fact]
    public void CargosAreSwappedBoughtAndPackedByHelpers()
    {
        // With nothing in stock the whole cargo is missing, which leads to the shortage dialog.
        EnterWithGoods(each: 0);
        OpenBalloon(isFirstTime: true);
        var cells = Cells;

        // What is missing is paid in crystals.
        var crystals = Game.User.Crystal - (cells[0].Model.MstItem.Crystal * cells[0].Model.amount);
        Choose(cells[0]);
        Player.Tap("sellbutton");
        Player.WaitFor("ShortageItemDialog");
        Player.Tap("okButton");
        Player.WaitUntil(() => cells[0].Model.IsPacked, "The bought cargo");
        Assert.Equal(crystals, Game.User.Crystal);

        // A swapped cargo takes a while, unless the player pays.
        var unwanted = cells[1].Model.mstProductId;
        Choose(cells[1]);
        Player.Tap("changeCargoButton");
        Player.Tap("okButton");
        Player.WaitFor("shortenButton");
        Assert.False(cells[1].Model.IsEnable);
        Assert.NotEqual(unwanted, cells[1].Model.mstProductId);

        // Cargos 2 to 4 ask for help and two of the calls are taken. The third brings up a
        // confirmation instead, which the wait accepts too, and cargo 4 stays without help.
        foreach (var cell in cells.Skip(2).Take(3))
        {
            Choose(cell);
            Player.Tap("globalHelpButton");
            Player.WaitUntil(() => cell.Model.helpType == HelpType.GlobalHelp || Player.Sees("ConfirmWindow"), "The call");
            Look("calls", 0.1);
        }

        Assert.Equal(HelpType.NoHelp, cells[4].Model.helpType);
        Player.Tap("okButton");
        // The wait of the swapped cargo is bought off here. The balance in crystals dates from
        // after the first purchase, so a fall below it is the price of this wait.
        Player.Tap("shortenButton");
        Player.Tap("okButton");
        Player.WaitForEnd("shortenButton");
        Player.WaitUntil(() => Game.User.Crystal < crystals, "The price of the wait");
        Host.Skip(TimeSpan.FromHours(2));
        Player.WaitUntil(() => Cells.Count(static cell => cell.Model.IsHelped) == 2, "The helpers, before the player's eyes", 120);
        CloseWindows();
        AssertServerAgrees();
        Reload();
        // Of ten cargos one was bought and two were packed by helpers, which leaves 7. The swapped
        // one is still unpacked.
        Player.WaitUntil(() => Manager.Model is { HelpedCount: 2, UnpackedCount: 7 }, "The helpers");
        OpenBalloon();
        Look("helped");
        CloseWindows();

        // After a night the balloon can be given back, which is offered once.
        var old = Manager.Model!.id;
        Host.Skip(TimeSpan.FromDays(1));
        Reload();
        OpenBalloon();
        Player.WaitFor("BalloonRefreshConfirmWindow");
        Look("refresh");
        Player.Tap("okButton");
        Player.WaitUntil(() => Manager.Model is { UnpackedCount: 10 } fresh && fresh.id != old, "A new balloon");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void HelpingOthersBringsMorePoints()
    {
        EnterWithGoods();
        var cell = HelpSomebody();
        // Points per piece times the amount is the plain worth of a cargo: 4 pieces at 3 points
        // make 12, and a helper must get more than that.
        Assert.True(cell.Model.point > cell.Model.MstProduct.BalloonPoint * cell.Model.amount);
        Assert.Equal(cell.Model.point, Answer(BalloonRewardModel.Index()).Point);

        // What isn't open to helpers, or is packed already, can't be packed by asking anyway.
        BalloonCargoModel.Conflict? conflict = null;
        // HelpSomebody has just packed this cargo, so packing it again is refused. The refusal
        // comes later through the callback and names who packed it, here the player himself.
        cell.Model.Pack(true, told => conflict = told);
        Player.WaitUntil(() => conflict is not null, "The refusal");
        Assert.Equal((false, Game.User.Nickname), (conflict!.Value.IsCommon, conflict.Value.nickname));
        AssertServerAgrees();
    }

    [Fact]
    public void BeginnersBringHomeWhatTheIconsPromisedThemInOtherTowns()
    {
        ChangeTown(static town =>
        {
            // At this level and rank the support for beginners applies, which the last check
            // relies on.
            var status = town["user"]!["status"]!;
            (status["level"], status["expPoint"], status["mstRankId"], status["rankPoint"]) = (9, 700, 3, 40);
        });
        EnterWithGoods();
        OpenBalloon(isFirstTime: true);
        // The cargo must give experience, since 0 raised by any share is still 0. Pack tells the
        // plain gain, while the points that wait for the player's return are raised already.
        var gain = Answer(Cells.Find(static cell => cell.Model.MstProduct.BalloonExpPoint > 0)!.Model.Pack(isHome: false, static _ => { }));
        var waiting = Answer(UserApi.FlushPoolingPoint());
        Assert.Equal(
            (OprBeginnerSupport.Raise(gain.expPoint, OprBeginnerSupport.CurrentExpSupport), OprBeginnerSupport.Raise(gain.rankPoint, OprBeginnerSupport.CurrentRankSupport)),
            (waiting.expPoint, waiting.rankPoint));
        // Without any support the equality above would hold for plain points too, so this shows
        // that something was added.
        Assert.True(waiting.expPoint > gain.expPoint);
    }

    /// <summary>
    /// Takes the place of a plain Enter. The items of the town are replaced by the products that
    /// balloons ask for up to level 20, each in the given amount, and a pattern is added only if
    /// one is passed. The first tap on the balloon is struck from the lessons seen, so the lesson
    /// shows again and must be read, by OpenBalloon with isFirstTime or by HelpSomebody.
    /// </summary>
    private void EnterWithGoods(int each = 40, int? pattern = null)
    {
        ChangeTown(town =>
        {
            town["items"] = new JsonArray([.. BuiltContent.Master.Mst.products.Where(static row => row is { balloonPoint: > 0, balloonRequiredLevel: <= 20 })
                .Select(row => new JsonObject { ["mstItemId"] = row.productId, ["amount"] = each })]);
            if (pattern is not null)
            {
                town["items"]!.AsArray().Add(new JsonObject { ["mstItemId"] = pattern, ["amount"] = 1 });
            }

            town["user"]!["status"]!["crystal"] = 500;
            town["user"]!["supplementalTutorials"]!.AsArray().RemoveAll(static seen => (int)seen!["category"]! == (int)SupplementalTutorialModel.Categories.BalloonTap);
        });
        EnterInTheMorning();
    }

    /// <summary>Packs a cargo of another family's balloon.</summary>
    private CargoItem HelpSomebody()
    {
        // Reads the lesson on the way, so OpenBalloon is called without isFirstTime afterwards.
        // The windows stay open for the caller, who may still look at the cell and has to close
        // them.
        FarmRoot.FixedObjects.Find<BalloonHelpBoard>()!.OnTap(true);
        ReadLesson("lesson");
        Player.Tap("globalTab");
        Player.WaitUntil(() => Scenes.FindFirst<BalloonHelpView>()!.HelpModelList is [{ cargo.helpType: HelpType.GlobalHelp }, ..], "The calls");
        Look("helps");
        var view = Scenes.FindFirst<BalloonHelpView>()!;
        var calls = view.HelpModelList.Count;
        Player.Tap("helpButton");
        Player.WaitFor("CargoItem");
        // Another family's balloon may hold cargos that aren't open to helpers, so the first one
        // that is gets picked.
        var cell = Cells.First(static cell => cell.Model.helpType == HelpType.GlobalHelp);
        Choose(cell);
        Look("assist");
        Pack(cell);
        // The answered call has to leave the list, which is still held by the view from before.
        Assert.Equal(calls - 1, view.HelpModelList.Count);
        return cell;
    }

    /// <summary>The first tap on the plate brings the camera there.</summary>
    private void OpenBalloon(bool isFirstTime = false)
    {
        // A tap may do no more than move the camera, so there are up to three, each with 3 seconds
        // for a window to open. If one is open already, nothing is tapped.
        for (var tries = 0; tries < 3 && UIManager.Instance.UICount == 0; tries++)
        {
            Look("port", 0);
            Player.Tap("BalloonSummaryView");
            Host.RunUntil(static () => UIManager.Instance.UICount > 0, 3);
        }

        if (isFirstTime)
        {
            ReadLesson("lesson");
        }

        Player.WaitFor("CargoItem");
    }

    /// <summary>
    /// The cell is tapped only while the balloon window is on top, unlocked and at rest, because a
    /// tap during an animation could be lost. The tap is repeated at each look until the mark of
    /// the selection is active.
    /// </summary>
    private void Choose(CargoItem cell) => Player.WaitUntil(
        () =>
        {
            if (Settle() && !UIManager.Instance.IsLocked && UIManager.Instance.RootNavigationController.TopUI is BalloonWindow { IsAnimating: false })
            {
                cell.OnTap();
            }

            return cell.Object.FindDeep("select")!.IsActiveSelf;
        },
        "The chosen cargo",
        40);

    /// <summary>
    /// Acts on the cargo that Choose has selected, so that has to come first. Waiting for the scene
    /// as well as the model lets the next Choose begin from rest.
    /// </summary>
    private void Pack(CargoItem cell)
    {
        Player.Tap("sellbutton");
        Player.WaitUntil(() => cell.Model.IsPacked && Settle(), "The packed cargo", 40);
    }
}
