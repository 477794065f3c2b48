/*
 * Plays through the order board in places 00 for the king, 01 for the princess and 02 for a
 * townsperson, and buys one of the locked places. Most tests shape the saved town with SetRank or
 * ChangeTown, enter it, open the board and tap an order by its place. Time is then moved to the
 * moment when a promise breaks, a sulk ends or the king's order runs out, often with a window
 * still open. The orders come from the shared OrderBoardManager, so an order that may be replaced
 * has to be kept in a local for comparison.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>The places of the order board that aren't the townspeople's: the princess's, and those for sale.</summary>
public sealed class OrderBoardTests : TownFacilityTest
{
    private const int RankOfThePrincess = 12;

    /// <summary>
    /// Asks the manager at each use, so it follows the princess to her new order after a reload or
    /// an exchange. It needs a board that has a princess's order.
    /// </summary>
    private static PrincessOrderModel Princess => OrderBoardManager.Instance.GetPrincessOrder()!;

    [Fact]
    public void APromiseThatWasForgottenGivesWayToANewWish()
    {
        // Takes the first costume of rarity 1 that the rank allows. SetRank leaves this pattern as
        // the single one in the town, which makes the wish predictable.
        var pattern = BuiltContent.Master.Mst.costumes.First(static row => row.rarity == 1 && row.requiredRankLevel <= RankOfThePrincess).costumePatternId;
        SetRank(RankOfThePrincess, 600, pattern);
        EnterTown();
        var (patience, anger) = (Game.Mst.PrincessOrderSetting.FailSecond, Game.Mst.PrincessOrderSetting.RecoverSecond);
        // Uses up each promise of the day. The limit is checked at the start of every round, so it
        // must not be reached before the last promise is made.
        for (var promise = 1; promise <= Game.Mst.PrincessOrderSetting.ActivateLimitCount; promise++)
        {
            // She only wishes for what the town can sew.
            Assert.Equal(pattern, Princess.Products!.Single().MstCostume.CostumePatternId);
            Assert.Equal(OrderModelEnums.PrincessOrderStates.Ready, Princess.PrincessOrderState);
            Assert.False(Princess.IsLimitOverTodayActivate);
            OpenBoard();
            Player.Tap("OrderItem01");
            Player.Tap("okButton");
            Host.RunFor(1);
            Assert.Equal(OrderModelEnums.PrincessOrderStates.Activated, Princess.PrincessOrderState);
            Player.Tap("closeButton");
            Player.WaitForEnd("OrderBoardWindow");
            // Stays away for longer than her patience and her anger together. The promise breaks
            // and the anger passes in the meantime, so the next round finds her ready with a new
            // wish.
            Reload(after: TimeSpan.FromSeconds(patience + anger + 60));
        }

        Assert.Empty(Complaints);
    }

    [Fact]
    public void ThePrincessShowsHerselfAndHerWishWhileSheWaitsForTomorrow()
    {
        SetRank(RankOfThePrincess, 600, pattern: null);
        ChangeTown(static town => town["user"]!["status"]!["crystal"] = 500);
        EnterTown();
        for (var promise = 1; promise <= Game.Mst.PrincessOrderSetting.ActivateLimitCount; promise++)
        {
            // Promising and paying for a new wish go through the models here, without the board
            // being open.
            Princess.Activate();
            // Puts the answer in the place of the present order; otherwise the next round would
            // activate the same order again.
            PrincessOrderModel.Recover().Done(next => OrderBoardManager.Instance.ChangeOrder(Princess, next));
            // The request is made without the window that asks for payment, so the test takes the
            // price off itself. The 500 crystals have to last for all rounds.
            Game.User.Crystal -= Game.Config.Price.princessOrderRecoverPrice;
            // Leaves time for the answer, so that the next read of Princess gives the new order.
            Host.RunFor(0.5);
        }

        Assert.True(Princess.IsLimitOverTodayActivate);
        OpenBoard();
        Look("PrincessRests");
        Assert.True(Player.Sees("restingFace"));
        Assert.True(Player.Sees("rankRow"));
        Assert.Empty(Complaints);
    }

    /// <summary>The ship brings some patterns long before the silk for them grows.</summary>
    [Theory]
    [InlineData(29, false)]
    [InlineData(30, true)]
    public void ThePrincessWishesForClothesWhoseClothThePlayerCanMake(int level, bool hasSilk)
    {
        const int cotton = 1003, silk = 1023;
        // Has to come before the silk is added, because SetRank removes the patterns of the saved
        // town.
        SetRank(16, 1110, cotton);
        ChangeTown(town =>
        {
            town["items"]!.AsArray().Add(new JsonObject { ["mstItemId"] = silk, ["amount"] = 1 });
            // The skill is the same in both cases, so the level alone decides between them.
            town["avatars"]![0]!["skill"]!["tailoringPoint"] = 1000;
            // The experience is read from the level table, so that it fits the level that is set
            // beside it.
            var status = town["user"]!["status"]!;
            (status["level"], status["expPoint"], status["crystal"]) = (level, BuiltContent.Master.Mst.levels.First(row => row.level == level).expPoint, 5000);
        });
        EnterTown();
        var wishes = new HashSet<int>();
        // One wish shows one pattern, so twenty are drawn to see the whole choice. They are just
        // noted and not put on the board, and the 5000 crystals have to pay for them.
        for (var i = 0; i < 20; i++)
        {
            PrincessOrderModel.Recover().Done(next => wishes.Add(next.Products!.Single().MstCostume.CostumePatternId));
            Game.User.Crystal -= Game.Config.Price.princessOrderRecoverPrice;
            Host.RunFor(0.2);
        }

        // The set keeps each pattern once, and Order makes the result independent of which came
        // first.
        Assert.Equal(hasSilk ? [cotton, silk] : [cotton], wishes.Order());
    }

    /// <summary>A new rank, for instance, has the board loaded anew.</summary>
    [Fact]
    public void APromiseCountsThatIsGivenWhileTheBoardIsLoadedAnew()
    {
        var pattern = BuiltContent.Master.Mst.costumes.First(static row => row.rarity == 1 && row.requiredRankLevel <= RankOfThePrincess).costumePatternId;
        SetRank(RankOfThePrincess, 600, pattern);
        EnterTown();
        OpenBoard();
        Player.Tap("OrderItem01");
        Player.WaitFor("ConfirmWindow");
        Host.RunFor(1);
        // The reload starts while the question is already open, so the window still holds the
        // order from before it.
        OrderBoardManager.Instance.ReloadIndex();
        // Calls the button's handler directly, so no game step lies between the reload and the
        // promise.
        Scenes.FindFirst<ConfirmWindow>()!.OnOKButtonClicked();
        Host.RunFor(2);
        Assert.Equal(OrderModelEnums.PrincessOrderStates.Activated, Princess.PrincessOrderState);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void NobodyPaysToCheerUpAPrincessWhoIsGladAgain()
    {
        var pattern = BuiltContent.Master.Mst.costumes.First(static row => row.rarity == 1 && row.requiredRankLevel <= RankOfThePrincess).costumePatternId;
        SetRank(RankOfThePrincess, 600, pattern);
        ChangeTown(static town => town["user"]!["status"]!["crystal"] = 500);
        EnterTown();
        OpenBoard();
        Player.Tap("OrderItem01");
        Player.Tap("okButton");
        Host.RunFor(1);
        // Goes to the moment at which the promise runs out, with the board still open.
        Host.Skip(Princess.FailAt - GameTime.Now);
        Player.WaitUntil(static () => Princess.IsFailed, "The broken promise");
        Host.RunFor(2);
        Assert.True(Player.Sees("sadGraphic"));
        Look("PrincessIsSad");
        Player.Tap("failedOrderGraphic");
        Player.WaitFor("UseDiamondWindow");
        // She recovers by herself while the question about payment is open. The window has to
        // close without an answer from the player.
        Host.Skip(Princess.RecoverAt - GameTime.Now);
        Player.WaitForEnd("UseDiamondWindow");
        Player.WaitUntil(static () => Princess.PrincessOrderState == OrderModelEnums.PrincessOrderStates.Ready, "A new wish");
        // The full 500 are still there, so neither the question nor its closing cost anything.
        Assert.Equal(500, Game.User.Crystal);
        Assert.Empty(Complaints);
    }

    /// <summary>The promise is broken while the board is closed and the game lies behind another window.</summary>
    [Fact]
    public void ThePlayerHearsWhenThePrincessCanBePromisedSomethingAgain()
    {
        var pattern = BuiltContent.Master.Mst.costumes.First(static row => row.rarity == 1 && row.requiredRankLevel <= RankOfThePrincess).costumePatternId;
        SetRank(RankOfThePrincess, 600, pattern);
        ChangeTown(static town => town["user"]!["notification"]!["princessOrder"] = true);
        ComparesBooks = false; // A suitor comes on that day, of whom the client hears within the next minute.
        EnterTown();
        OpenBoard();
        Player.Tap("OrderItem01");
        Player.Tap("okButton");
        Host.RunFor(1);
        Player.Tap("closeButton");
        Player.WaitForEnd("OrderBoardWindow");
        // Listening starts after the promise, so notices from before it don't count.
        var notices = HearNotices();
        // Two jumps, first to the broken promise and then to the recovery. Each gets two seconds
        // for a notice, but just the recovery may bring one, as the list is compared as a whole.
        Host.Skip(Princess.FailAt - GameTime.Now);
        Player.WaitUntil(static () => Princess.IsFailed, "The broken promise");
        Host.RunFor(2);
        Host.Skip(Princess.RecoverAt - GameTime.Now);
        Host.RunFor(2);
        Assert.Equal([Localization.Get("PrincessOrder.LimitOver.Notification")], notices);
        Assert.Empty(Complaints);
    }

    /// <summary>She may have a new wish after the player was in another town, on a day without any promise left.</summary>
    [Fact]
    public void ANewDayIsAnnouncedOnce()
    {
        ChangeTown(static town =>
        {
            // The quiet hours are switched off, because the notice is due at the beginning of the
            // day and could otherwise be held back.
            var wanted = town["user"]!["notification"]!;
            (wanted["princessOrder"], wanted["silentFlg"]) = (true, false);
        });
        EnterTown();
        var notices = HearNotices();
        for (var wish = 1; wish <= 2; wish++)
        {
            // Two different wishes, both with the promises of the day used up, each ask for a
            // notice.
            OrderBoardWindow.GenerateNotification(new PrincessOrderModel(new Data.PrincessOrder { id = wish, todayDeliveredCount = Game.Mst.PrincessOrderSetting.ActivateLimitCount }));
        }

        Host.Skip(GameTimeHelper.BeginningOfDay(1) - GameTime.Now);
        Host.RunFor(2);
        // Both requests fall due at the same beginning of the day, yet the text may occur just
        // once.
        Assert.Single(notices, Localization.Get("PrincessOrder.LimitOver.Notification"));
    }

    [Fact]
    public void APromiseCountsThatWasGivenAfterTheKingsOrderRanOut()
    {
        var pattern = BuiltContent.Master.Mst.costumes.First(static row => row.rarity == 1 && row.requiredRankLevel <= RankOfThePrincess).costumePatternId;
        SetRank(RankOfThePrincess, 600, pattern);
        EnterTown();
        OpenBoard();
        // Kept from before the jump, since its id is the means of telling that the king has a new
        // order.
        var king = OrderBoardManager.Instance.GetKingOrder()!;
        // The king's order lasts for effectiveTime hours from EnabledAt. The board stays open
        // meanwhile, so the promise below is made on a board that has changed under the player's
        // eyes.
        Host.Skip(king.EnabledAt!.Value.AddHours(OrderModel.effectiveTime) - GameTime.Now);
        Player.WaitUntil(() => OrderBoardManager.Instance.GetKingOrder()!.Id != king.Id, "The king's next order");
        Player.Tap("OrderItem01");
        Player.Tap("okButton");
        Host.RunFor(1);
        Assert.Equal(OrderModelEnums.PrincessOrderStates.Activated, Princess.PrincessOrderState);
        Assert.Empty(Complaints);
    }

    /// <summary>The sheet on the field would go on telling that the old order can be delivered.</summary>
    [Fact]
    public void TheKingsNextOrderComesAlsoWhenTheBoardStaysClosed()
    {
        EnterTown();
        var king = OrderBoardManager.Instance.GetKingOrder()!;
        Host.Skip(king.EnabledAt!.Value.AddHours(OrderModel.effectiveTime) - GameTime.Now);
        Player.WaitUntil(() => OrderBoardManager.Instance.GetKingOrder()!.Id != king.Id, "The king's next order");
        // The next order starts at a later time, so it has arrived before it can be delivered.
        Assert.True(OrderBoardManager.Instance.GetKingOrder()!.EnabledAt > GameTime.Now);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void NothingIsSoldForAKingsOrderThatHasRunOut()
    {
        // With nothing in store the order can't be filled, which brings up the offer to buy what
        // is missing.
        ChangeTown(static town => town["items"] = new JsonArray());
        EnterTown();
        OpenBoard();
        var king = OrderBoardManager.Instance.GetKingOrder()!;
        Player.Tap("OrderItem00");
        Player.Tap("truckButtonObj");
        Player.WaitFor("ShortageItemDialog");
        Host.Skip(king.EnabledAt!.Value.AddHours(OrderModel.effectiveTime) - GameTime.Now);
        // Nobody taps here: the dialog has to go away by itself together with the order.
        Player.WaitForEnd("ShortageItemDialog");
        Assert.Empty(Complaints);
    }

    /// <summary>The truck comes back with the payment of the order before while the player looks at the board.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void NothingIsTakenForAKingWhoLeavesWhileTheTruckIsPaid(int stock)
    {
        ChangeTown(town =>
        {
            town["user"]!["status"]!["crystal"] = 5000;
            // Each product other than clothes gets the same amount. With 0 the missing goods must
            // be bought for crystals, with 40 they are taken from the store, so both kinds of
            // payment are covered.
            town["items"] = new JsonArray([.. BuiltContent.Master.Mst.products.Where(static row => row.productType != "Mst::Costume")
                .Select(row => new JsonObject { ["mstItemId"] = row.productId, ["amount"] = stock })]);
        });
        EnterTown();
        Send(2);
        Player.WaitForEnd("OrderBoardWindow");
        OpenBoard();
        // The truck is back but its payment hasn't been fetched, which leaves that step to the
        // next sending.
        Player.WaitUntil(static () => Scenes.FindFirst<Truck>()!.ActionState == Truck.ActionStateType.Arrived, "The truck's return", 60);
        var king = OrderBoardManager.Instance.GetKingOrder()!;
        // Leaves the king's order ten seconds to live.
        Host.Skip(king.EnabledAt!.Value.AddHours(OrderModel.effectiveTime) - GameTime.Now - TimeSpan.FromSeconds(10));
        var crystals = Game.User.Crystal;
        // The answer about the payment takes 15 seconds and the king leaves after about 10, so his
        // order is gone some 5 seconds before the truck is free for it.
        Line.Delay("orders/receive", 15);
        Send(0);
        Player.WaitFor(Localization.Get("OrderBoardWindow.NotEnabled.Message"), 30);
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        Host.RunFor(2);
        // Crystals unchanged, the king's order not fulfilled, no offer to buy still open, and the
        // board itself still there.
        Assert.Equal((crystals, false, false, true), (Game.User.Crystal, king.IsComplete, Player.Sees("ShortageItemDialog"), Player.Sees("OrderItem02")));
        Assert.Empty(Complaints);
        Assert.Empty(Refusals);

        void Send(int place)
        {
            // The board may be open already, as it is before the king's order is sent.
            OpenBoard();
            Player.Tap($"OrderItem{place:00}");
            Player.Tap("truckButtonObj");
            if (stock == 0)
            {
                Player.Tap("okButton");
            }
        }
    }

    [Theory]
    [InlineData(4)]
    [InlineData(25)]
    public void KingAndPrincessPayInRankWhateverFeverThereIs(int day)
    {
        CalendarDay = day;
        PausedEvents.AddRange(["parade", "balloon", "business"]);
        var pattern = BuiltContent.Master.Mst.costumes.First(static row => row.rarity == 1 && row.requiredRankLevel <= RankOfThePrincess).costumePatternId;
        SetRank(RankOfThePrincess, 600, pattern);
        ChangeTown(static town => town["user"]!["status"]!["crystal"] = 5000);
        EnterTown();
        // The king comes first, then the princess, whose order must be promised before it can be
        // sent, then a townsperson.
        Send(0);
        Send(1, isPromised: true);
        Send(2);
        Assert.Empty(Complaints);

        void Send(int place, bool isPromised = false)
        {
            // Read before the truck leaves, since the payment at the end is judged by the
            // difference.
            var (rank, money) = (Game.User.RankPoint, Game.User.Money);
            OpenBoard();
            Player.Tap($"OrderItem{place:00}");
            if (isPromised)
            {
                Player.Tap("okButton");
                Host.RunFor(1);
            }

            var order = OrderBoardManager.Instance.FindOrInitializeByIndex(place);
            Player.Tap("truckButtonObj");
            // The princess is served from the costumes and the others from the items. If something
            // is missing, the purchase has to be confirmed before the truck leaves.
            if (!(order is PrincessOrderModel princess ? princess.IsPossible(Game.User.Costumes) : order.IsPossible(Game.User.Items)))
            {
                Player.Tap("okButton");
            }

            Player.WaitForEnd("OrderBoardWindow");
            var truck = Scenes.FindFirst<Truck>()!;
            Player.WaitUntil(() => truck.ActionState == Truck.ActionStateType.Arrived, "The truck's return", 60);
            // A tap on the board fetches the payment of the truck that has come back; the order is
            // cleared after that.
            Facilities.Find<OrderBoardFacility>()!.OnTap(isHome: true);
            Player.WaitUntil(static () => OrderBoardManager.Instance.GetCompleteOrder() is null, "The payment");
            Host.RunFor(3);
            // Rank rises for places 0 and 1, money for 0 and 2. So the king gives both, the
            // princess rank without money, and the townsperson money without rank.
            Assert.Equal((place < 2, !isPromised), (Game.User.RankPoint > rank, Game.User.Money > money));
        }
    }

    [Fact]
    public void ThePrincessCantBePromisedAnythingBeforeSheKnowsTheTown()
    {
        // At this lower rank the place can be tapped, but no button for a promise may appear.
        SetRank(9, 330, pattern: null);
        EnterTown();
        OpenBoard();
        Player.Tap("OrderItem01");
        Host.RunFor(1);
        Assert.False(Player.Sees("okButton"));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void EachPlaceThatIsBoughtMakesTheNextDearer()
    {
        ChangeTown(static town => town["user"]!["status"]!["crystal"] = 500);
        EnterTown();
        OpenBoard();
        var prices = Game.Mst.FacilityExpansions.FindAll(static step => step.MstFacilityId == Game.User.Facilities.OrderBoard!.mstFacilityId).ConvertAll(static step => step.Ingredients[0].Amount);
        // Three places are locked at first, and each shows the price of the first step, not one of
        // its own.
        Assert.Equal([prices[0], prices[0], prices[0]], Prices());
        Player.Tap(Locks().First().Object.GetComponentInChildren<UseDiamondButton>()!.Object);
        Player.Tap(Localization.Get("OrderBoard.UseDiamondWindow.ExpandOrder.OK"));
        // One purchase leaves two locked places, and both go over to the price of the second step.
        Player.WaitUntil(static () => Locks().Count() == 2, "The new place");
        Assert.Equal([prices[1], prices[1]], Prices());
        Assert.Equal(500 - prices[0], Game.User.Crystal);
        Assert.Empty(Complaints);

        // Counts the locks that carry a button for payment. The query is lazy, so each call looks
        // at the board as it is then, which the wait above relies on.
        static IEnumerable<OrderItemLockView> Locks() =>
            Scenes.FindFirst<OrderBoardWindow>()!.Object.GetComponentsInChildren<OrderItemLockView>().Where(static view => view.Object.GetComponentInChildren<UseDiamondButton>() is not null);

        static IEnumerable<int> Prices() => Locks().Select(static view => int.Parse(Driver.TextOf(view.Object.FindDeep("priceLabel")!)!));
    }

    /// <summary>
    /// Changes the saved town, so it has to be called before EnterTown.
    /// </summary>
    private void SetRank(int rank, int points, int? pattern) => ChangeTown(town =>
    {
        FreeEverybody(town);
        var user = town["user"]!;
        (user["status"]!["mstRankId"], user["status"]!["rankPoint"]) = (rank, points);
        // Lists each supplemental lesson for the user, so that none of them should come between
        // the player and the board.
        user["supplementalTutorials"] = JsonSerializer.SerializeToNode(Enum.GetValues<SupplementalTutorialModel.Categories>().Select(static lesson => new { category = (int)lesson }));
        var items = town["items"]!.AsArray();
        // The patterns are cleared before the wanted one is added. With null the town is left
        // without any.
        items.RemoveAll(static item => BuiltContent.Master.Item((int)item!["mstItemId"]!).type.EndsWith("CostumePattern"));
        if (pattern is { } id)
        {
            items.Add(new JsonObject { ["mstItemId"] = id, ["amount"] = 1 });
        }
    });

    private void OpenBoard()
    {
        Facilities.Find<OrderBoardFacility>()!.OnTap(isHome: true);
        // Waits for the end of the animation too, so that the taps that follow meet a board at
        // rest.
        Player.WaitUntil(static () => Scenes.FindFirst<OrderBoardWindow>() is { IsOpen: true, IsAnimating: false }, "The board");
    }
}
