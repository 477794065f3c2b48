/*
 * Lifts facilities with a resting finger, carries them over the town's tiles, and checks which
 * object a touch at a given point reaches. The carrying tests share the field stand: Lift chooses
 * it, Near looks for a tile around it, and CarryTo drags it there. Show and the camera calls come
 * before a touch, because points on the screen hold only for the camera's present place. A lifted
 * facility must be put down or given up before the town is back in its normal state.
 */
using System.Numerics;
using Model;

namespace Marrowby.Tests;

/// <summary>A finger lifts a facility and carries it to another place.</summary>
public sealed class CarryingTests : TownFacilityTest
{
    /// <summary>
    /// The facility being carried. Lift sets it, so Near and CarryTo can be called only afterwards.
    /// </summary>
    private FacilityBase stand = null!;

    [Fact]
    public void AFacilityStandsWhereThePlayerHasPutItAlsoAfterANewLoad()
    {
        EnterTown();
        Lift();
        // Noted before the carrying: the reload destroys the object, and then only the id leads to
        // the facility.
        var (id, from) = (stand.Model.id, stand.GetGridPoint());
        var to = Near(isFree: true);
        CarryTo(to);
        Assert.Equal(to, stand.GetGridPoint());
        Player.Tap("okButton");
        Player.WaitUntil(() => IngameController.IsNormalState, "Freedom");
        // The model is asked only after the okButton; before that, it is the lifted object that
        // has moved.
        Assert.Equal((to.u, to.v), (stand.Model.U, stand.Model.V));
        // The tile it came from must be plain ground again, or nothing else could be built there.
        Assert.Equal(TerritoryTileType.PLAIN, FarmRoot.Territory.GetAttribute(from)!.GetTileType(null));

        SceneController.Current.Restart();
        Player.WaitUntil(() => !stand.IsAlive(), "The move");
        WaitForTown();
        var again = Facilities.FindModelById(id!.Value)!;
        Assert.Equal((to.u, to.v), (again.U, again.V));
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WithoutRoomOrWithoutConsentItGoesBack(bool agrees)
    {
        EnterTown();
        Lift();
        // Taken before the turn and the carrying, since both the place and the direction must come
        // back.
        var (from, direction) = (stand.GetGridPoint(), stand.Direction);
        Player.Tap("rotateButton");
        Assert.NotEqual(direction, stand.Direction);
        CarryTo(Near(isFree: false));
        if (agrees)
        {
            // Consent doesn't help on a tile that is taken: the player reads that there is no
            // space, and the facility returns.
            Player.Tap("okButton");
            Assert.True(Player.Sees(Localization.Get("TransferUI.NoSpace")));
        }
        else
        {
            Host.RunFor(0.2);
            // A tap sent to the scene itself, instead of one on the okButton, gives the move up.
            SceneController.Current.Object.SendMessage("OnTap", new TapGesture());
        }

        Player.WaitUntil(() => IngameController.IsNormalState, "Freedom");
        Assert.Equal((from, direction), (stand.GetGridPoint(), stand.Direction));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ARoofBelongsToItsBuildingWhateverStandsBehindIt()
    {
        EnterTown();
        var kiosk = Facilities.Find(static facility => facility.Category == FacilityCategory.Kiosk)!;
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, kiosk.GroundPoint, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.5);
        var awning = IngameCamera.Instance.Camera.WorldToScreen(Flat(kiosk.GetTopPoint() + new Vector3(0, 40, 0)));
        // Makes sure that the player's house lies under this point too. Otherwise the tap would
        // reach the kiosk without any choice between the two.
        Assert.True(Facilities.MyHouse!.Object.GetComponent<PolygonShape>()!.Contains(IngameCamera.Instance.Camera.ScreenToWorld(awning)));
        Player.TapAt(awning);
        Assert.Same(kiosk, IngameController.Instance!.FocusedObject);
    }

    /// <summary>Beside the barrels of the harbour's house lies a field, which the player sees whole; and a pen's fence belongs to the pen.</summary>
    [Fact]
    public void ABuildingIsTouchedWhereItIsPainted()
    {
        EnterTown();
        var harbor = Facilities.Find<HarborFacility>()!;
        // Looks only at fields that are drawn before the harbour is and lie more than 110 to its
        // left. The middle of such a field must not count as a touch on the harbour.
        Assert.DoesNotContain(Facilities.FindAll<PlowFieldFacility>(field => field.OrderInLayer < harbor.OrderInLayer && field.GroundPoint.X < harbor.GroundPoint.X - 110),
            field => harbor.Object.GetComponent<TouchArea>()!.Contains(Flat(field.GroundPoint)));
        // A point 12 above the lowest one of the pen, where the fence is.
        Assert.All(Facilities.FindAll<StockFarmFacility>(), static pen => Assert.True(pen.Object.GetComponent<TouchArea>()!.Contains(Flat(pen.GetBottomPoint() + new Vector3(0, 12, 0)))));
    }

    /// <summary>One who walks behind a house doesn't take its taps, but takes those on the own figure once it can be seen.</summary>
    [Theory]
    [InlineData(12, false)]
    [InlineData(-260, true)]
    public void SomebodyBehindAHouseIsNotMeant(float above, bool isMeant)
    {
        EnterTown();
        var (house, stroller) = (Facilities.MyHouse!, FarmRoot.Instance.CommandableAvatar!);
        var answered = false;
        // Tells whether the stroller got the tap, apart from what has the focus afterwards.
        stroller.extraTapTrigger = (_, _) => answered = true;
        stroller.PutToTarget(house.GetTopPoint() + new Vector3(0, above, 0));
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, stroller.Object.Position, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.3);
        Player.Tap(stroller.Object);
        // At 12 from the house's top point the house takes the focus and the stroller stays
        // silent; at -260 the stroller answers and has the focus.
        Assert.Equal((isMeant, isMeant ? stroller : house), (answered, IngameController.Instance!.FocusedObject));
    }

    [Fact]
    public void EverythingInTheTownCanBeTouchedWhoeverStandsBeforeIt()
    {
        EnterTown();
        // A width of 8 or less would leave next to nothing to touch; the name tells which facility
        // failed.
        Assert.All(Facilities.FindAll<FacilityBase>(), static facility => Assert.True(facility.RectForUIOffset.Width > 8, facility.Object.Name));

        // Who is inside the mountain can't be seen, and is no dead spot on it.
        var explorer = Facilities.FindAll<ExplorationFacility>(static facility => facility.IsExploring)[0].AvatarControls[0];
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, explorer.Object.Position, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.5);
        // The tap goes to the explorer's own place, yet it must open the window of the
        // exploration.
        Player.Tap(explorer.Object);
        Player.WaitUntil(static () => Scenes.FindFirst<ExplorationWindow>() is not null, "Where the party is");
    }

    /// <summary>A tap on fruit offers the basket, and one on a lamp before a house means the house. A finger that rests there lifts the tree and the lamp.</summary>
    [Fact]
    public void ARestingFingerLiftsWhatThePlayerSees()
    {
        EnterTown();
        var tree = Facilities.FindAll<TreeFacility>(static tree => tree.Slots.Exists(static fruit => fruit.IsCompleted))[0];
        // The finger rests on the fruit, but it is the tree that must be lifted.
        Hold(tree.Slots.Find(static fruit => fruit.IsCompleted)!, tree);

        // Looks for a movable ornament whose middle also lies in the touch area of a house drawn
        // behind it, so that both are under the finger.
        var ornament = Facilities.FindAll<DecorationFacility>().First(static ornament => ornament is { IsUpright: true } and not ActionDecorationFacility && ornament.IsMovable()
            && Facilities.FindAll<ManufacturerFacility>().Exists(house => house.OrderInLayer < ornament.OrderInLayer
                && house.Object.GetComponent<TouchArea>()!.Contains(ornament.Object.GetComponent<TouchArea>()!.Bounds.Center)));
        Hold(ornament, ornament);
    }

    private void Hold(FieldObject touched, FacilityBase lifted)
    {
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, lifted.GroundPoint, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.5);
        var point = Driver.PointOf(touched.Object);
        // A drag from a point to the same point is a finger that rests there for 0.6 seconds, long
        // enough to lift.
        Player.Drag([point, point], 0.6);
        Assert.Equal(IngameController.SceneState.State.FacilityMove, IngameController.CurrentState);
        Assert.True(lifted.IsMoving());
        // Gives the move up, so that the next call finds the town in its normal state.
        SceneController.Current.Object.SendMessage("OnTap", new TapGesture());
        Player.WaitUntil(static () => IngameController.IsNormalState, "Freedom");
    }

    [Fact]
    public void ATapThatOffersTheSickleLeavesNoSignForLifting()
    {
        EnterTown();
        var point = Show(Facilities.FindAll<PlowFieldFacility>(static field => field.FacilitySlot.IsCompleted)[0]);
        // Press and release are sent one by one, so that the test can look between them. After 0.1
        // seconds the sign is there, but nothing is lifted yet.
        Host.Send(new InputEvent(InputKind.Press) { Position = point, Time = FrameClock.RealTime });
        Host.RunFor(0.1);
        Assert.Single(Signs());
        Host.Send(new InputEvent(InputKind.Release) { Position = point, Time = FrameClock.RealTime });
        Player.WaitUntil(static () => !IngameController.IsNormalState, "The sickle");
        Host.RunFor(0.5);
        Assert.Empty(Signs());
        Assert.Empty(Complaints);
    }

    private static List<TransferDelayUI> Signs() => [.. UIManager.Instance.Camera.Object.GetComponentsInChildren<TransferDelayUI>()];

    /// <summary>Something movable.</summary>
    private void Lift()
    {
        stand = Facilities.Find(static facility => facility.Category == FacilityCategory.PopcornMaker && facility.IsMovable())!;
        var point = Show(stand);
        Player.Drag([point, point], 0.6);
        Assert.Equal(IngameController.SceneState.State.FacilityMove, IngameController.CurrentState);
    }

    /// <summary>Brings it into the middle of the window, and tells where that is.</summary>
    private Vector2 Show(FacilityBase facility)
    {
        // The camera follows the facility for three seconds to get there, and is then set back to
        // the normal one for dragging. The point returned is good only until the camera moves
        // again.
        var camera = IngameCamera.Instance;
        camera.ToFollowCamera(facility.Object);
        Host.RunFor(3);
        camera.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        return camera.Camera.WorldToScreen(Flat(facility.GroundPoint));
    }

    /// <summary>Near the window's edge the town goes along, so it may take more than one go.</summary>
    private void CarryTo(GridUV tile)
    {
        var camera = IngameCamera.Instance.Camera;
        // Ends as soon as the tile is reached, and after four goes in any case, so the caller has
        // to check where the facility stands.
        for (var go = 0; go < 4 && stand.GetGridPoint() != tile; go++)
        {
            Host.RunFor(1.5);
            // Reckoned anew each time from where it stands now. If the first go ends two tiles
            // short, the second covers just those two.
            var way = Tiles.UVToWorld(tile) - Tiles.UVToWorld(stand.GetGridPoint());
            Player.Drag(camera.WorldToScreen(Flat(stand.GroundPoint)), camera.WorldToScreen(Flat(stand.GroundPoint + way)));
        }
    }

    /// <summary>The nearest place where it fits, or where it doesn't.</summary>
    private GridUV Near(bool isFree)
    {
        var here = stand.GetGridPoint();
        // Each range runs from -8 to 8. A sum above 1 leaves out the present tile and its four
        // direct neighbours: (1, 0) is out, (1, 1) is in. The smallest sum comes first, and First
        // throws if no tile will do.
        return (from u in Enumerable.Range(-8, 17)
                from v in Enumerable.Range(-8, 17)
                let tile = here + new GridUV(u, v)
                where Math.Abs(u) + Math.Abs(v) > 1 && FacilityManager.IsPutable(stand.MstData!, tile, stand) == isFree
                orderby Math.Abs(u) + Math.Abs(v)
                select tile).First();
    }

    /// <summary>
    /// Drops Z, as the camera and the touch areas work with points in the plane.
    /// </summary>
    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
