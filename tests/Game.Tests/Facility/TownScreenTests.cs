/*
 * Plays a day in town through screen input: sowing, reaping, crafting, schooling, deliveries, and
 * the messages and counters that answer the player. Tests enter the town, bring a facility into a
 * known state and open its window. Then they use Player.Drag for whole strokes or Touch where
 * single frames matter. Wait returns a window only when it is open and at rest, so points taken
 * from it do not shift with its animation. Some tests change data on the client alone; they switch
 * off ComparesBooks or undo the change before they end.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Model;

namespace Marrowby.Tests;

/// <summary>A day's work, done by hand: what is drawn out of bubbles and windows does what the player expects.</summary>
public sealed class TownScreenTests : TownFacilityTest
{
    /// <summary>
    /// Searches the town anew on each use, so it must not be read before the town is entered.
    /// </summary>
    private static List<PlowFieldFacility> Fields => Facilities.FindAll<PlowFieldFacility>();

    [Fact]
    public void SeedsAreDrawnOverTheFieldsAndTheSickleReapsThem()
    {
        EnterTown();
        // Two waiting fields are needed, as the amounts below reckon with exactly two sowings.
        var fields = Fields.FindAll(static field => field.FacilitySlot.IsWaiting).Take(2).ToList();
        Worker();
        fields[0].OnTap(isHome: true);
        if (Player.Sees(Localization.Get("Common.Button.Thanks")))
        {
            // The family has lost a crop, and the butler helps out.
            Player.Tap(Localization.Get("Common.Button.Thanks"));
            Player.WaitForEnd(Localization.Get("Common.Button.Thanks"));
            fields[0].OnTap(isHome: true);
        }

        Choose();
        var dialog = Wait<ItemChooseDialog>();
        var seed = dialog.Object.GetComponentInChildren<ItemChooseContent>()!;
        var (recipe, owned) = (seed.Recipe, Game.User.Items.AmountOfItem(seed.Recipe.Ingredients[0].MstItemId));
        Draw(seed.Object, fields);
        Assert.All(fields, field => Assert.Same(recipe, field.FacilitySlot.SlotModel?.MstItemRecipe));
        Assert.Equal(owned - 2, Game.User.Items.AmountOfItem(recipe.Ingredients[0].MstItemId));
        // A closed dialog may already be destroyed, so IsAlive is asked before IsOpen.
        Assert.False(dialog.IsAlive() && dialog.IsOpen);

        Player.WaitUntil(() => fields.TrueForAll(static field => field.FacilitySlot.IsCompleted), "The harvest", recipe.RequiredDuration + 10);
        fields[0].OnTap(isHome: true);
        Draw(Wait<SickleDialog>().Object.GetComponentInChildren<CollectContent>()!.Object, fields);
        Assert.All(fields, static field => Assert.True(field.FacilitySlot.IsWaiting));
        // Seed and crop are the same item here. With 10 owned and 2 produced per field, sowing
        // leaves 8 and reaping brings 12.
        Assert.Equal(owned - 2 + 2 * recipe.ProducedAmount, Game.User.Items.AmountOfItem(recipe.Ingredients[0].MstItemId));
        Assert.Empty(Complaints);
    }

    /// <summary>It passes over all fields between two frames, and lifts in the next one.</summary>
    [Fact]
    public void AQuickStrokeReapsTheWholeRow()
    {
        EnterTown();
        // Groups the ripe fields by their u coordinate, takes the largest group and sorts it by v,
        // so the first and last entries are the ends of the row. Fields at (4,3), (4,1), (4,2) and
        // (7,1) give the row u = 4 with v = 1, 2, 3.
        var row = Fields.FindAll(static field => field.FacilitySlot.IsCompleted).GroupBy(static field => field.GetGridPoint().u).MaxBy(static row => row.Count())!
            .OrderBy(static field => field.GetGridPoint().v).ToList();
        // With three or more fields at least one lies between the ends, where the finger never
        // reports a position.
        Assert.True(row.Count > 2);
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, row[0].GroundPoint, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.5);
        row[0].OnTap(isHome: true);
        var sickle = Driver.PointOf(Wait<SickleDialog>().Object.GetComponentInChildren<CollectContent>()!.Object);
        Touch(InputKind.Press, sickle);
        Touch(InputKind.Move, Driver.PointOf(row[0].Object));
        // The finger is released at the far end without a move there first, so the fields in
        // between are reaped only if the whole line from the last point is taken into account.
        Touch(InputKind.Release, Driver.PointOf(row[^1].Object));
        Assert.All(row, static field => Assert.True(field.FacilitySlot.IsWaiting));
        Assert.Empty(Complaints);
    }

    /// <summary>The roof can be tapped while the foot, from where the words rise, is out of sight.</summary>
    [Fact]
    public void TheAnswerToATapIsReadWhereverTheFootStands()
    {
        EnterTown();
        var (field, camera, window) = (Fields[0], IngameCamera.Instance, WidgetRoot.Current!);
        // Looks 1.2 orthographic sizes above the foot, which pushes it out of the view. The check
        // after the wait makes sure of that, since the test would prove nothing with the foot in
        // sight.
        camera.ToNormalCamera(NormalCamera.Mode.Drag, field.GroundPoint + new Vector3(0, camera.Camera.OrthographicSize * 1.2f, 0), FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(1);
        Assert.False(FieldPoints.IsInSight(field.GroundPoint));
        field.NoticeFieldMessage("Not open yet");
        Host.RunFor(0.5);
        var words = Widget.BoundsOf(Scenes.FindFirst<PopupMessage>()!.Object, window.Object)!.Value;
        // The window's coordinates have their origin in its middle: a width of 1000 reaches from
        // -500 to 500.
        Assert.True(words.IsWithin(new Box(-window.Width / 2, -window.Height / 2, window.Width / 2, window.Height / 2)), $"{words}");
    }

    /// <summary>Elsewhere another building would seem to have answered.</summary>
    [Fact]
    public void TheAnswerToATapStaysNearItAndOffThePlatesOfTheHud()
    {
        EnterTown();
        var window = WidgetRoot.Current!.Object;
        var hud = IngameController.IngamePanel!.Normal;
        // The plates are measured once, as the boxes that take touches in the rank and status
        // corners, in the same window coordinates as the words below.
        List<Box> plates = [.. new[] { hud.Rank.Object, hud.Status.Object }.SelectMany(static corner => corner.GetComponentsInChildren<TouchBox>()).Select(plate => Widget.BoundsOf(plate.Object, window)!.Value)];
        foreach (var foot in (Vector3[])[new(200, 250, 0), new(300, 200, 0), new(430, 130, 0), new(-300, 200, 0), new(-430, 160, 0)])
        {
            PopupMessageNotifier.Instance.NoticeMessageOnUI(Localization.Get("DoesNotHaveAnyWorkableAvatar"), window.ToWorld(foot), AwakeSeType.SeType.Normal, isInTown: true);
            Host.RunFor(0.1);
            Look($"words-{foot.X}");
            var words = Scenes.FindFirst<PopupMessage>()!;
            // Twenty looks, a tenth of a second apart, follow the words for two seconds, so that
            // they may not drift over a plate or away from the tap while they rise.
            for (var time = 0; time < 20; time++)
            {
                var seen = Widget.BoundsOf(words.Object, window)!.Value;
                Assert.InRange(Vector2.Distance(seen.Center, foot.AsVector2()), 0, 150);
                Assert.DoesNotContain(plates, plate => plate.Overlaps(seen));
                Host.RunFor(0.1);
            }

            // The old words must be gone before the next round, or FindFirst could return them
            // instead of the new ones.
            Player.WaitUntil(() => !words.IsAlive(), "The end of the words");
        }
    }

    [Fact]
    public void WhoHasNothingToDoTellsWhereTheFamilyIsLookedAfter()
    {
        EnterTown();
        AvatarControl? idler = null;
        // Somebody suits who is visible and at no tile object. A worker without an avatar in the
        // scene yields null, which the pattern rejects as well. The match is kept in idler for use
        // after the wait.
        Player.WaitUntil(
            () => (idler = AvatarManager.Instance.Workers.Select(static one => AvatarManager.Avatars.FindByID(one.id)).FirstOrDefault(static one => one is { Alpha: > 0, TileObject: null })) is not null,
            "A member of the family in the streets",
            60);
        idler!.OnTap(isHome: true);
        Host.RunFor(0.3);
        Assert.True(Player.Sees(string.Format(Localization.Get("FamilyMember.SeeHouse"), idler.ModelData.name)));
        Assert.Empty(Complaints);
    }

    /// <summary>The town makes room for the sickle: above it are the plates, and a finger that carries something there drives the town on.</summary>
    [Fact]
    public void AFieldAtTheEdgeOfTheWindowIsReapedWhereItIs()
    {
        EnterTown();
        var (field, camera) = (Fields.Find(static field => field.FacilitySlot.IsCompleted)!, IngameCamera.Instance);
        // Looking below the field puts it in the upper part of the window, where the sickle would
        // otherwise come up among the plates.
        camera.ToNormalCamera(NormalCamera.Mode.Drag, field.GroundPoint - new Vector3(0, camera.Camera.OrthographicSize * 0.55f, 0), FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(1);
        field.OnTap(isHome: true);
        var sickle = Wait<SickleDialog>().Object.GetComponentInChildren<CollectContent>()!.Object;
        // The town needs time to slide before the sickle and the field are measured, because the
        // finger's way is worked out only once.
        Host.RunFor(2);
        var plates = UIManager.ScreenCorners(IngameController.IngamePanel!.Normal.Rank.Object.GetComponent<Widget>()!)[0].Y;
        // The sickle's corner may lie up to 40 below that of the rank plate, but not above it:
        // with the plate at 600, from 560 to 600.
        Assert.InRange(UIManager.ScreenCorners(sickle.GetComponent<Widget>()!)[1].Y, plates - 40, plates);
        var finger = Driver.PointOf(sickle);
        var way = (Driver.PointOf(field.Object) - finger) / 20;
        Touch(InputKind.Press, finger);
        // Twenty equal steps of 0.04 seconds make a slow stroke of 0.8 seconds. It ends where the
        // field stood at the start, so it misses if the town drives on meanwhile.
        for (var step = 0; step < 20; step++)
        {
            Touch(InputKind.Move, finger += way);
            Host.RunFor(0.04);
        }

        // Checked before the finger lifts, so the field must have been reaped by the stroke itself
        // and not by the release.
        Assert.True(field.FacilitySlot.IsWaiting);
        Touch(InputKind.Release, finger);
    }

    /// <summary>It slides into sight when the sickle was offered at the edge of the window.</summary>
    [Fact]
    public void TheSickleStaysAtTheFingerWhileTheTownMoves()
    {
        EnterTown();
        var field = Fields.Find(static field => field.FacilitySlot.IsCompleted)!;
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, field.GroundPoint, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.5);
        field.OnTap(isHome: true);
        var sickle = Wait<SickleDialog>().Object.GetComponentInChildren<CollectContent>()!.Object;
        var finger = Driver.PointOf(sickle);
        Touch(InputKind.Press, finger);
        Touch(InputKind.Move, finger += new Vector2(30, 30));
        // Keeps the sickle's offset from the finger. With the finger at (400, 300) and the sickle
        // at (405, 290) the grip is (5, -10), and it must be the same after the town has moved.
        var (grip, place) = (Driver.PointOf(sickle) - finger, Driver.PointOf(field.Object));
        // Moves the camera without sending any touch, so the sickle has to keep its place on the
        // screen without a new finger position.
        IngameCamera.Instance.Object.Position += new Vector3(0, 90, 0);
        Host.RunFor(0.1);
        // Makes sure that the town really moved on the screen; otherwise the next check would pass
        // without meaning anything.
        Assert.True(Vector2.Distance(place, Driver.PointOf(field.Object)) > 20);
        Assert.True(Vector2.Distance(finger + grip, Driver.PointOf(sickle)) < 1, $"{finger + grip} {Driver.PointOf(sickle)}");
        Touch(InputKind.Release, finger);
    }

    /// <summary>
    /// Sends one event and runs one frame, so successive calls land in successive frames. This lets
    /// a test decide what happens between two of them.
    /// </summary>
    private void Touch(InputKind kind, Vector2 point)
    {
        Host.Send(new InputEvent(kind) { Position = point, Time = FrameClock.RealTime });
        Host.Step();
    }

    [Fact]
    public void ARecipeIsDrawnOntoTheBenchAndItsProductFetched()
    {
        EnterTown();
        // A shop with finished goods is left out, because a tap on it fetches them instead of
        // opening the choice of a worker.
        var shop = Facilities.FindAll<ManufacturerFacility>(static shop => shop is not ApparelFacility && !shop.IsExistCompletedSlot())[0];
        // Orders by level first and by id within a level, as long as ids stay below 1000: level 1
        // with id 900 gives 1900 and comes before level 2 with id 5, which gives 2005.
        var recipe = MstItemRecipe.FindAllRecipeByFacilityID(shop.MstData!.Id).MinBy(static recipe => recipe.RequiredLevel * 1000 + recipe.Id)!;
        ComparesBooks = false; // The ingredients are a present that only the client knows of.
        recipe.Ingredients.ForEach(static need => Game.User.Items.FindByMstID(need.MstItemId).amount += 2 * need.Amount);
        Worker().work.Clear();
        shop.OnTap(isHome: true);
        Choose();
        var view = Wait<ProduceItemChooseView>();
        var stocks = view.Object.GetComponentsInChildren<ProduceStock>().Take(2).ToList();
        foreach (var stock in stocks)
        {
            // Takes the first recipe shown each time. The check below therefore also demands that
            // the window lists the recipe with the lowest level and id first.
            Player.Drag(Driver.PointOf(view.Object.GetComponentInChildren<ProduceItemContent>()!.Object), Driver.PointOf(stock.Object));
            Assert.Same(recipe, stock.Slot.SlotModel?.MstItemRecipe);
        }

        Assert.NotNull(shop.BelongMainAvatar);
        Player.Tap("closeButton");

        // They shine before the server has confirmed them, and each tap counts as soon as that has happened.
        Player.WaitUntil(() => stocks[0].IsDestroyed, "The end of the window");
        // Jumps over the production time instead of playing it, so both products become due
        // together.
        Host.Skip(TimeSpan.FromSeconds(recipe.RequiredDuration));
        Player.WaitUntil(() => shop.Slots.Count(static slot => slot.IsUpdating) == 2, "The products");
        var owned = Game.User.Items.AmountOfItem(recipe.ProductId);
        shop.OnTap(isHome: true);
        shop.OnTap(isHome: true);
        Player.WaitUntil(() => Game.User.Items.AmountOfItem(recipe.ProductId) == owned + (2 * recipe.ProducedAmount), "The products in the barn", 5);
        Assert.Null(Scenes.FindFirst<ProduceItemChooseView>());
        // Waits for open requests to be answered, because a refusal could otherwise arrive after
        // the complaints were checked.
        Player.WaitUntil(static () => SlotRequestQueue.RequestCount == 0, "The server's answer");
        Player.Host.RunFor(2);
        Assert.Empty(Complaints);
    }

    /// <summary>The player thinks about the crystals for a place at school, or for what a workshop lacks.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NothingIsPaidForWhoeverGrowsTooOldWhileThePlayerThinks(bool isSchool)
    {
        // Without money and items, both the school place and the workshop's ingredients lead to
        // the question about crystals.
        ChangeTown(static town => (town["user"]!["status"]!["money"], town["items"]) = (0, new JsonArray()));
        EnterTown();
        var (school, shop) = (Facilities.Find<SchoolFacility>()!, Facilities.FindAll<ManufacturerFacility>(static shop => shop is not ApparelFacility && !shop.IsExistCompletedSlot())[0]);
        Worker(SchoolFacility.CanGotoSchool).work.Clear();
        if (isSchool)
        {
            school.OnTap(isHome: true);
            Player.Tap("0000_SchoolAvatarItem");
            Player.Tap(AvatarDecorator.SkillText(Skill.Type.Mining));
            Player.Tap("goSchoolButton");
        }
        else
        {
            shop.OnTap(isHome: true);
            Choose();
            var bench = Wait<ProduceItemChooseView>().Object;
            Player.Drag(Driver.PointOf(bench.GetComponentInChildren<ProduceItemContent>()!.Object), Driver.PointOf(bench.GetComponentInChildren<ProduceStock>()!.Object));
        }

        Player.WaitFor("okButton");
        var before = Count();
        // Everybody ages while the question is open, so the choice was valid when it was made and
        // is no longer so when it is confirmed. Crystals, pupils and running slots must all stay
        // as they were counted before.
        Grow(LifeStages.RetireAgeMax);
        Player.Tap("okButton");
        Player.WaitForEnd("okButton");
        Assert.Equal(before, Count());
        // The birthdays were changed only on the client, so the same number of years is taken back
        // before the test ends.
        Grow(-LifeStages.RetireAgeMax);
        Assert.Empty(Complaints);
        Assert.Empty(Refusals);

        (int, int, int) Count() => (Game.User.Crystal, school.Students.Count, shop.Slots.Count(static slot => slot.IsUtilizing));
    }

    /// <summary>A crop is still on its way to the silo when the player fetches bread.</summary>
    [Fact]
    public void TheCounterOfAStoreNeverShowsMoreThanThereIs()
    {
        EnterTown();
        ComparesBooks = false; // The goods are a present that only the client knows of.
        // Takes one item for each store from those the player already owns, so the two deliveries
        // below belong to different counters.
        var (crop, bread) = (Stored(ItemStoreType.InSilo), Stored(ItemStoreType.InBarn));
        IngameController.ObtainItemWithHomingIcon(crop, 5, default);
        Host.RunFor(0.3);
        IngameController.ObtainItemWithHomingIcon(bread, 1, default);
        Host.RunFor(1.6);
        // Read while both deliveries are recent: the label must agree with the barn's own count,
        // whatever is under way to the silo.
        Assert.Equal(Game.User.Items.BarnCount().ToString(), IngameController.ReapUI!.Object.FindDeep("capacityNumLabel")!.GetComponent<Label>()!.Text);
        Assert.Empty(Complaints);

        static MstItem Stored(ItemStoreType store) => Game.User.Items.First(item => item.amount > 0 && item.Mst?.Stored == store).Mst!;
    }

    [Fact]
    public void TheTruckTakesAnOrderAwayAndBringsThePayment()
    {
        EnterTown();
        // Tries the places 2 to 8 and takes the first that is enabled; First throws if there is
        // none.
        var place = Enumerable.Range(2, 7).First(static i => OrderBoardManager.Instance.FindOrInitializeByIndex(i).IsEnabled);
        var order = OrderBoardManager.Instance.FindOrInitializeByIndex(place);
        Assert.NotEmpty(order.Mst!.RequiredItems);
        var board = Facilities.FindAll<OrderBoardFacility>()[0];

        // The truck keeps to the road when the player carries the board elsewhere.
        board.MoveStart();
        board.Position = Tiles.UVToWorld(new GridUV(36, 60));
        board.MoveEnd();
        board.OnTap(isHome: true);
        Wait<OrderBoardWindow>();
        // The place is padded to two digits to match the item's name, so 2 becomes OrderItem02.
        Player.Tap($"OrderItem{place:00}");
        Player.Tap("truckButtonObj");
        if (!order.IsPossible(Game.User.Items))
        {
            // What is missing can be had for crystals.
            Player.Tap("okButton");
        }

        // Both conditions are needed: the order must be complete and the window gone before the
        // truck is looked up and the road examined.
        Player.WaitUntil(() => order.IsComplete && Scenes.FindFirst<OrderBoardWindow>() is null, "The delivery");
        var truck = Scenes.FindFirst<Truck>()!;
        Assert.True(Tiles[truck.GetGridPoint()]!.tileType == TerritoryTileType.ROAD, "The player could build where the truck stands.");

        // Somebody who stands on the road makes room, and then stands there again.
        var (bystander, nearest) = (FarmRoot.Instance.CommandableAvatar!, float.MaxValue);
        bystander.SetComStatus(ComStatus.Invalid);
        bystander.SetGridPoint(new GridUV(32, 56));
        // The condition also measures: each time it is evaluated, it keeps the smallest distance
        // between truck and bystander. Starting from the largest float, the first measurement
        // always replaces it.
        Player.WaitUntil(
            () =>
            {
                nearest = MathF.Min(nearest, Vector2.Distance(truck.GroundPoint.AsVector2(), bystander.GroundPoint.AsVector2()));
                return truck.ActionState == Truck.ActionStateType.Arrived;
            },
            "The truck's return",
            60);
        // Below 40 the truck would have driven through him, and above 60 it would not have come
        // near enough to test whether he steps aside.
        Assert.InRange(nearest, 40, 60);
        Host.RunFor(1);
        // While he steps aside, his object is off his ground point; equality shows that he is
        // back.
        Assert.Equal(bystander.Object.Position, bystander.GroundPoint);
        var money = Game.User.Money;
        // The money is noted just before this tap, so the difference is the order's payment alone.
        board.OnTap(isHome: true);
        Assert.Equal(money + order.Mst.Money, Game.User.Money);
        Player.WaitUntil(static () => OrderBoardManager.Instance.GetCompleteOrder() is null, "The payment");
        Assert.Empty(Complaints);
    }

    /// <summary>Sends the first who offers himself.</summary>
    private void Choose()
    {
        Wait<AvatarSelectWindow>();
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
    }

    private T Wait<T>()
        where T : BaseUI
    {
        // Complaints end the wait too, so that a failure is reported with its first complaint
        // rather than as a window that never came.
        Player.WaitUntil(() => Complaints.Count > 0 || Scenes.FindFirst<T>() is { IsOpen: true, IsAnimating: false }, typeof(T).Name);
        Assert.True(Complaints.Count == 0, string.Join("\n", Complaints.Take(1)));
        return Scenes.FindFirst<T>()!;
    }

    /// <summary>Draws a thing from its place over the fields, one after the other, and lets go.</summary>
    private void Draw(SceneObject thing, List<PlowFieldFacility> fields)
    {
        // The points are read before the stroke begins, so the fields have to stay where they are
        // on the screen until it ends.
        var points = fields.ConvertAll(static field => Driver.PointOf(field.Object));
        Player.Drag([Driver.PointOf(thing), .. points]);
    }
}
