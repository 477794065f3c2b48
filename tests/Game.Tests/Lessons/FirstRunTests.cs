/*
 * Plays the tutorial from the title to the open town and checks Game.User.TutorialState along the
 * way. A step mostly runs in the same order: Listen hears the butler out, a helper such as Begin,
 * Buy or Draw does what the lesson asks, and Comes or Reaches waits for the next state. Comes also
 * leaves the game and returns if isImpatient is set, so one script serves several kinds of player.
 * Scene objects are looked up anew after such a return, because the town has been restarted.
 */
using Marrowby.Server;
using Model;

namespace Marrowby.Tests;

/// <summary>A new player's way from the title to freedom, with nothing but what the butler offers.</summary>
public class FirstRunTests : FlowTest
{
    /// <summary>The train comes in the player's first week.</summary>
    private const int TrainWeek = 20;

    /// <summary>The player leaves the game at every step and comes back.</summary>
    private bool isImpatient;

    /// <summary>Days that the player stays away each time.</summary>
    private int daysAway;

    /// <summary>The player taps everything in sight while the butler is still to come.</summary>
    private bool isHasty;

    /// <summary>
    /// Runs before the test's body, so the household and the day are set by the time Open starts
    /// the game.
    /// </summary>
    public FirstRunTests() => (FirstHousehold, CalendarDay) = (FirstHousehold.New, TrainWeek);

    /// <summary>
    /// The four runs are a patient player, one who restarts at every Comes, one who also stays away
    /// two days each time, and a patient one who taps too early.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(true, 2)]
    [InlineData(false, 0, true)]
    public void LeadsToFreedom(bool isImpatient, int daysAway = 0, bool isHasty = false)
    {
        (this.isImpatient, this.daysAway, this.isHasty) = (isImpatient, daysAway, isHasty);
        Open();
        Player.Tap("startButton");
        Player.Tap(Localization.Get("TOSWindow.Agree"));
        FoundFamily();
        Listen();
        // ChooseHead types "Mil" and leaves "ler" in composition, so the full "Miller" shows that
        // the unfinished end was kept.
        Assert.Equal(("Miller", 3), (Game.User.Nickname, Game.User.Avatars.Count));

        // Sows all fields in one round stroke, and nothing else answers meanwhile.
        var fields = Enumerable.Range(0, 4).Select(i => Thing(FacilityCategory.Field, i)).ToArray();
        TapField(Thing(FacilityCategory.Poultry, 0));
        TapField(fields[1]);
        Assert.Equal(0, UIManager.Instance.UICount);
        Look("first-fields");
        Begin(fields[0]);
        Look("first-seeds");
        Draw(Wait<ItemChooseDialog>().Object.GetComponentInChildren<ItemChooseContent>()!.Object, fields[0], fields[2], fields[3], fields[1]);
        Reaches(TutorialStates.Collect1);

        // A player who leaves now goes on here.
        LeaveAndComeBack();
        Listen();
        Player.WaitUntil(() => Facility<PlowFieldFacility>(FacilityCategory.Field).FacilitySlot.IsCompleted, "The harvest");
        // The town was restarted since the fields were first found, so they are looked up again.
        fields = [.. Enumerable.Range(0, 4).Select(i => Thing(FacilityCategory.Field, i))];
        TapField(fields[0]);
        Draw(Wait<SickleDialog>().Object.GetComponentInChildren<CollectContent>()!.Object, fields);
        Comes(TutorialStates.BuyChicken);

        Listen();
        Buy(FacilityCategory.Poultry, Thing(FacilityCategory.Poultry, 0));
        Comes(TutorialStates.FeedChicken);
        Listen();
        var hen = Facility<StockFarmFacility>(FacilityCategory.Poultry).Slots[0].Object;
        Begin(hen);
        Look("first-feed");
        Draw(Wait<ItemChooseDialog>("FeedDialog").Object.GetComponentInChildren<ItemChooseContent>()!.Object, hen);
        Comes(TutorialStates.CollectEgg);
        Listen();
        // After two days away the egg is ready by itself. Without them the wait has to be
        // shortened by hand, or the next tap on the hen house would collect nothing.
        if (daysAway == 0)
        {
            TapField(Facility<StockFarmFacility>(FacilityCategory.Poultry).Slots[0].Object);
            Player.Tap("shortenButton");
            Player.Tap("okButton");
        }

        Listen();
        TapField(Thing(FacilityCategory.Poultry, 0));

        Comes(TutorialStates.BuyBakery);
        Listen();
        Look("first-place");
        // The building goes where the lesson points, so the place is read from the current step
        // and not fixed here.
        Buy(FacilityCategory.Bakery, TutorialManager.Instance.CurrentStepGroup!.Target.GetObject()!);
        Player.Tap("okButton");
        Comes(TutorialStates.BuildBakery);
        Listen();
        Begin(Thing(FacilityCategory.Bakery, 0));
        Comes(TutorialStates.ActivateBakery);
        Listen();
        // The end of the building time is not enough: the call that completes the builders must
        // have been answered too, before the bakery is tapped.
        Player.WaitUntil(() => Facility<FacilityBase>(FacilityCategory.Bakery).Model is { IsBuildEnded: true, IsConnectingCompleteBuilders: false }, "The bakery", 60);
        Host.RunFor(2);
        TapField(Thing(FacilityCategory.Bakery, 0));
        Comes(TutorialStates.CookBread);
        Listen();
        Begin(Thing(FacilityCategory.Bakery, 0));
        var bench = Wait<ProduceItemChooseView>().Object;
        Player.Drag(Driver.PointOf(bench.GetComponentInChildren<ProduceItemContent>()!.Object), Driver.PointOf(bench.GetComponentInChildren<ProduceStock>()!.Object));
        Comes(TutorialStates.CollectBread);
        Listen();
        // The truck belongs to the lesson after the bread. It must be missing here, and be there
        // and decidable after the butler's next words and a restart.
        Assert.Null(Scenes.FindFirst<Truck>());
        TapField(Thing(FacilityCategory.Bakery, 0));

        // A player who leaves now sees the truck come once more.
        Listen();
        LeaveAndComeBack();
        Listen();
        Assert.True(Scenes.FindFirst<Truck>()!.IsDecidable);
        TapField(Thing(FacilityCategory.Board, 0));
        Wait<OrderBoardWindow>();
        Player.Tap("OrderItem02");
        Player.Tap("truckButtonObj");
        Comes(TutorialStates.ReceiveOrder);
        Wait<ButlerMessageWindow>();
        Assert.False(Scenes.FindFirst<Truck>()!.IsSettingOff, "The butler covers the truck's first departure.");
        Listen();
        Player.WaitUntil(() => Scenes.FindFirst<Truck>()!.ActionState == Truck.ActionStateType.Arrived, "The truck", 60);
        TapField(Scenes.FindFirst<Truck>()!.Object, beside: new(-30, 10));

        Comes(TutorialStates.BuyFeedMill);
        Listen();
        Buy(FacilityCategory.FeedMill, TutorialManager.Instance.CurrentStepGroup!.Target.GetObject()!);
        Player.Tap("okButton");
        Comes(TutorialStates.BuildFeedMill);
        Look("first-mill", 2);
        Begin(Thing(FacilityCategory.FeedMill, 0));
        Comes(TutorialStates.Marriage);

        // The head marries, and the aunt goes to another family.
        Listen(untilFree: false);
        Look("first-suitors");

        // There is no way out but through the game's end, from the list as from a suitor's page.
        Player.Tap("detailButton");
        // Closing a suitor's page must lead back to the list without a question, and the proposal
        // is then made from that list.
        Wait<AvatarWidgetView>().OnCloseButtonClicked();
        Player.WaitUntil(static () => Scenes.FindFirst<AvatarWidgetView>() is null, "The list");
        Assert.Null(Scenes.FindFirst<ConfirmWindow>());
        Player.Tap("proposalButton");
        Look("first-friend");
        Player.Tap(Localization.Get("ProposeApproachWindow.Propose.OK"));
        Look("first-ring");
        Player.Tap("ringButton");
        // The impatient player leaves as soon as the cut-in shows, the other sees it through to
        // the next state. Both then restart, and both must come back married and in the state
        // Proposal.
        if (isImpatient)
        {
            // Who leaves in the middle of the scene is married all the same.
            Wait<CutinAvatarWindow>();
        }
        else
        {
            Reaches(TutorialStates.Proposal, SeeCutin);
        }

        LeaveAndComeBack();
        Assert.Equal((TutorialStates.Proposal, true), (Game.User.TutorialState, AvatarManager.Instance.FamilyHead!.IsMarried));
        Wait<ButlerMessageWindow>();
        Look("first-proposal", 2);
        Listen();
        TapField(Thing(FacilityCategory.House, 0));
        Wait<AvatarListWindow>();
        Look("first-family");
        // Single is a check as well: it throws unless exactly one member of the family can be
        // chosen.
        Player.Tap(Scenes.FindFirst<AvatarListView>()!.GetComponentsInChildren<AvatarListItem>().Single(static item => item.OnSelect is not null).Object);
        Look("first-aunt");
        Player.Tap("marriageButton");
        Look("first-menu");
        Player.Tap("offerButton");
        Look("first-offer");
        Player.Tap("acceptButton");
        Player.Tap("okButton");
        Wait<ConfirmWindow>("ProposeAcceptWindow");
        // Both this window and the one before it are answered by "okButton". Waiting for the first
        // to go keeps the second tap from landing on it.
        Player.WaitUntil(static () => Scenes.FindFirst<AvatarConfirmWindow>() is null, "The last question");
        Player.Tap("okButton");
        Comes(TutorialStates.Church);
        // SeeCutin returns true whatever it finds, so the wait really ends when the sequence is
        // empty. Until then it closes the cut-ins that come up.
        Player.WaitUntil(() => SeeCutin() && SequenceManager.Instance.Empty, "The wedding's end", 60);
        Assert.True(AvatarManager.Instance.FamilyHead!.IsMarried);
        // The number of messages is left open: one tap and half a second for each round, until the
        // game itself says that the tutorial is over.
        while (Game.User.InTutorial)
        {
            Wait<ButlerMessageWindow>();
            Player.Tap("tapArea");
            Host.RunFor(0.5);
        }

        Wait<ChurchWindow>();
        Look("first-church");
        Assert.NotNull(Scenes.FindFirst<ChurchNotApproach>());
        Player.Tap("closeButton");
        Player.WaitFor("waitingPanel");

        // The town opens itself to the world, with all that the lessons held back.
        Wait<ButlerMessagePopup>();
        Player.Tap(Localization.Get("Common.Button.Thanks"));
        // The old town has to go first. Without this wait the following ones could be met by what
        // was there before the move.
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        Player.WaitUntil(static () => Scenes.FindFirst<CalendarWindow>() is not null, "The gift of the day", 60);
        WaitForTown();
        // Range(2, 7) covers the places 2 to 8, and exactly three of them must hold an order.
        Assert.Equal(3, Enumerable.Range(2, 7).Count(static place => !OrderBoardManager.Instance.FindOrInitializeByIndex(place).IsDisAppeared));
        Assert.True(Game.User.popularity.friendCount > 0);
        Assert.True(Game.User.popularity.unreadLetterCount > 0);

        // Everything answers now, at once and after the player has been away.
        Player.Tap(Localization.Get("IngamePanel.Menu"));
        TapField(Thing(FacilityCategory.Kiosk, 0));
        LeaveAndComeBack();
        Assert.False(Game.User.InTutorial);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AFaultAfterTheFamilyWasFoundedLeadsIntoTheTown()
    {
        Open();
        Player.Tap("startButton");
        Player.Tap(Localization.Get("TOSWindow.Agree"));
        ChooseHead();
        Player.WaitFor(Localization.Get("AvatarCreate.Family.OK"));
        // The restart comes in place of the two taps that end FoundFamily. The family of three
        // exists by then, so the game must go on with the first seed instead of asking for a
        // family again.
        ErrorHandler.Screens.Restart();
        Listen();
        Assert.Equal((TutorialStates.Seed1, 3), (Game.User.TutorialState, Game.User.Avatars.Count));
        Assert.Empty(Complaints);
    }

    /// <summary>Sows and reaps two fields at a time, past the one that the lesson points at next, and leaves the game in between.</summary>
    [Fact]
    public void TakesTheFirstFieldsInAnyOrder()
    {
        Open();
        Player.Tap("startButton");
        Player.Tap(Localization.Get("TOSWindow.Agree"));
        FoundFamily();
        Listen();
        // Two sown fields move the lesson on by two, to Seed3, although field 1 was skipped. After
        // the restart the lesson must point at field 1, the first one still empty, and not at
        // field 2.
        Sow(0, 2);
        Reaches(TutorialStates.Seed3);
        Assert.Equal([false, true, false, true], Fields.Select(static field => field.FacilitySlot.IsWaiting));
        LeaveAndComeBack();
        Assert.Equal(Fields[1].Object, TutorialManager.Instance.CurrentStepGroup!.Target.GetObject());
        Sow(1, 3);
        Reaches(TutorialStates.Collect1);

        Listen();
        Player.WaitUntil(() => Array.TrueForAll(Fields, static field => field.FacilitySlot.IsCompleted), "The harvest");
        // Here IsWaiting turns true for the reaped fields: 0 and 2 are empty again while 1 and 3
        // still hold their harvest, and the state has moved on by two to Collect3.
        Reap(0, 2);
        Reaches(TutorialStates.Collect3);
        Assert.Equal([true, false, true, false], Fields.Select(static field => field.FacilitySlot.IsWaiting));
        LeaveAndComeBack();
        Reap(1, 3);
        Reaches(TutorialStates.BuyChicken);
        // The state must come back from the server as well, with the four fields still empty.
        LeaveAndComeBack();
        Assert.Equal(TutorialStates.BuyChicken, Game.User.TutorialState);
        Assert.All(Fields, static field => Assert.True(field.FacilitySlot.IsWaiting));
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Looked up at each reading, so it stays right after a restart. Keep no copy of it across
    /// LeaveAndComeBack.
    /// </summary>
    private static PlowFieldFacility[] Fields => [.. Enumerable.Range(0, 4).Select(static i => Thing(FacilityCategory.Field, i).GetComponent<PlowFieldFacility>()!)];

    /// <summary>
    /// Needs at least one index. The first field opens the choice of worker, and the stroke then
    /// passes over the given fields in their order, the first one included.
    /// </summary>
    private void Sow(params int[] fields)
    {
        Begin(Fields[fields[0]].Object);
        Draw(Wait<ItemChooseDialog>().Object.GetComponentInChildren<ItemChooseContent>()!.Object, [.. fields.Select(static i => Fields[i].Object)]);
    }

    /// <summary>
    /// Like Sow, but a ripe field opens the sickle at once, with no worker to choose.
    /// </summary>
    private void Reap(params int[] fields)
    {
        TapField(Fields[fields[0]].Object);
        Draw(Wait<SickleDialog>().Object.GetComponentInChildren<CollectContent>()!.Object, [.. fields.Select(static i => Fields[i].Object)]);
    }

    /// <summary>
    /// Takes up where ChooseHead stops. The two are apart so that a test can break in before the
    /// family is confirmed.
    /// </summary>
    private void FoundFamily()
    {
        ChooseHead();
        Player.Tap(Localization.Get("AvatarCreate.Family.OK"));
        Player.Tap(Localization.Get("AvatarCreate.Start.OK"));
    }

    private void ChooseHead()
    {
        // The pages are turned by tap, Enter, tap and Space, so each way of going on is tried. The
        // wait for "words1" to "words4" makes sure that a page is there before it is turned.
        for (var page = 0; page < 4; page++)
        {
            Player.WaitFor("words" + (page + 1));
            Host.RunFor(1.5);
            if (page % 2 == 0)
            {
                Player.Tap("nextObj");
            }
            else
            {
                Player.Press(page == 1 ? Key.Enter : Key.Space);
            }
        }

        Player.Tap("input");
        // An input method still has the end of it underlined when the player goes on.
        Player.Type("Mil");
        Host.Send(new InputEvent(InputKind.Composition) { Text = "ler", Cursor = 3 });
        Host.Step();
        Player.Tap(Localization.Get("AvatarCreate.Name.OK"));
        Player.Tap("femaleButton");
        Player.Tap(Localization.Get("AvatarCreate.Head.OK"));
    }

    /// <summary>Hears the butler out. New levels are celebrated before.</summary>
    private void Listen(bool untilFree = true)
    {
        // The condition also acts each time it is asked: it closes a finished level-up window,
        // which would otherwise stand before the butler, and makes the hasty taps. A complaint
        // ends the wait early, so that the fault is not hidden behind a timeout.
        Player.WaitUntil(
            () =>
            {
                if (Scenes.FindFirst<CutinLevelUpWindow>() is { IsAnimating: false } && Player.Sees(Localization.Get("Cutin.Close")))
                {
                    Player.Tap(Localization.Get("Cutin.Close"));
                }

                TapTooEarly();
                return Complaints.Count > 0 || Scenes.FindFirst<ButlerMessageWindow>() is { IsOpen: true, IsAnimating: false };
            },
            "The butler",
            60);
        // One tap may only turn to the next message, so tapping goes on until the window closes or
        // starts to move.
        while (Scenes.FindFirst<ButlerMessageWindow>() is { IsOpen: true, IsAnimating: false })
        {
            Player.Tap("tapArea");
            Host.RunFor(0.1);
        }

        // A window in motion ends the loop above but still exists, hence this wait. With untilFree
        // the field must take gestures again too, since the next step is usually a tap on it.
        Player.WaitUntil(() => Complaints.Count > 0 || (Scenes.FindFirst<ButlerMessageWindow>() is null && (!untilFree || GestureInput.Current is { Object.IsActive: true })), "The butler's step aside");
        Host.RunFor(0.5);
    }

    /// <summary>
    /// Does nothing unless the player is hasty and the town is loaded with its farm. It is called
    /// from Listen's wait, so the taps fall before the butler has opened his window.
    /// </summary>
    private void TapTooEarly()
    {
        if (!isHasty || IngameController.Instance is not { Loaded: true } || !FarmRoot.Exist)
        {
            return;
        }

        var meant = TutorialManager.Instance.CurrentStepGroup?.Target.GetObject();
        foreach (var thing in FarmRoot.Instance.GetComponentsInChildren<FieldObject>())
        {
            // Life, sight and the butler's absence are asked again for each thing, because the tap
            // before may have changed them.
            if (thing.IsAlive() && (thing is FacilityProduct or Truck or StockSlot or ManufacturerFacility or ConstructionFacility or OrderBoardFacility || thing.Object == meant)
                && FieldPoints.IsInSight(thing.Object.Position) && Scenes.FindFirst<ButlerMessageWindow>() is null)
            {
                Player.TapAt(Driver.PointOf(thing.Object));
            }
        }
    }

    /// <summary>Sends the head of the family to work at something.</summary>
    private void Begin(SceneObject thing)
    {
        TapField(thing);
        Wait<AvatarSelectWindow>();
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        // The choice must be gone before the caller looks for the dialog that follows or draws
        // across the field.
        Player.WaitUntil(() => Scenes.FindFirst<AvatarSelectWindow>() is null, "The choice");
    }

    /// <summary>
    /// Toggle 1 is the shop's page for poultry, and toggle 2 serves the other categories bought
    /// here. The page must offer exactly one item of the category, or Single throws.
    /// </summary>
    private void Buy(FacilityCategory what, SceneObject where)
    {
        Player.Tap("shopButton");
        var shop = Wait<Shop>();
        Player.Tap(shop.GetComponentsInChildren<Toggle>()[what == FacilityCategory.Poultry ? 1 : 2].Object);
        Host.RunFor(0.3);
        Look("first-shop-" + what);
        Draw(shop.GetComponentsInChildren<ShopContent>().Single(item => item.mstShop.MstFacility!.Category == what).GetComponentInChildren<ShopItemIcon>()!.Object, where);
    }

    private void LeaveAndComeBack()
    {
        // A restart with requests still under way could lose the step just taken, so the queue has
        // to be empty first.
        Player.WaitUntil(static () => SlotRequestQueue.RequestCount == 0, "The server's answer");
        Host.Skip(TimeSpan.FromDays(daysAway));
        IngameController.Instance!.Restart();
        // The old town still counts as loaded right after Restart. Without this wait the next one
        // would be met at once by the scene that is about to go.
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        // Complaints end the wait as well, so the assertion can print them in place of a bare
        // timeout.
        Player.WaitUntil(() => IngameController.Instance?.Loaded == true || Complaints.Any(), "The town", 60);
        Assert.True(!Complaints.Any(), string.Join("\n", Complaints));
    }

    /// <summary>
    /// Closes the top window if it is a cut-in or a butler's popup that has stopped moving. It
    /// returns true in either case, so it can stand inside a wait's condition without deciding it.
    /// </summary>
    private static bool SeeCutin()
    {
        if (UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: false } top and (CutinWindowBase or ButlerMessagePopup))
        {
            top.Close();
        }

        return true;
    }

    /// <summary>
    /// Reaches the state and, for the impatient player, checks that it outlives a restart. Where
    /// every player has to leave, the script calls Reaches and LeaveAndComeBack itself.
    /// </summary>
    private void Comes(TutorialStates state)
    {
        Reaches(state);
        if (isImpatient)
        {
            LeaveAndComeBack();
            Assert.Equal(state, Game.User.TutorialState);
        }
    }

    /// <summary>
    /// meanwhile runs before the state is compared, each time the condition is asked. With none
    /// given, null != false holds and the state alone decides.
    /// </summary>
    private void Reaches(TutorialStates state, Func<bool>? meanwhile = null) =>
        Player.WaitUntil(() => meanwhile?.Invoke() != false && Game.User.TutorialState == state, state.ToString(), 60);

    private static T Facility<T>(FacilityCategory category)
        where T : class => Thing(category, 0).GetComponent<T>()!;

    /// <summary>
    /// Uses the tutorial's own search, so the test finds a thing by the same category and index as
    /// a lesson does.
    /// </summary>
    private static SceneObject Thing(FacilityCategory category, int index) => Tutorial.Target.FindGameObject(category, index)!;

    /// <param name="beside">No finger hits the very middle.</param>
    private void TapField(SceneObject thing, System.Numerics.Vector2 beside = default)
    {
        Host.RunFor(0.3);
        // The point is worked out only after the camera has come to rest. Taken earlier, it would
        // miss the thing by as much as the view still moves.
        Player.WaitUntil(static () => GestureInput.Current is { Object.IsActive: true } && !IngameCamera.Instance.IsAiming, "The camera's arrival");
        Player.TapAt(Driver.PointOf(thing) + beside);
        Host.RunFor(0.3);
    }

    private T Wait<T>(string? name = null)
        where T : BaseUI
    {
        // The name only labels a timeout, the window is found by its type. A complaint ends the
        // wait and fails the test with its own text.
        Player.WaitUntil(() => Complaints.Count > 0 || Scenes.FindFirst<T>() is { IsOpen: true, IsAnimating: false }, name ?? typeof(T).Name, 60);
        Assert.True(Complaints.Count == 0, string.Join("\n", Complaints.Take(1)));
        return Scenes.FindFirst<T>()!;
    }

    /// <summary>
    /// One unbroken drag that starts on the thing and passes the places in the given order.
    /// </summary>
    private void Draw(SceneObject thing, params SceneObject[] places) =>
        Player.Drag([Driver.PointOf(thing), .. places.Select(Driver.PointOf)], 1.5);
}
