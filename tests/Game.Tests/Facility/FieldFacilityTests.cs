/*
 * Checks where facilities stand on the grid of a town: their places and sides, how they are moved,
 * how roads join and how a layout is put in place. The tests enter a town and compare each
 * facility with its model and with the territory. Make creates a facility from a model and waits
 * for it, and PutRoad also puts it to the field. Removals and new layouts need steps of the host
 * before their results can be read.
 */
using System.Numerics;
using Model;

namespace Marrowby.Tests;

public sealed class FieldFacilityTests : TownFacilityTest
{
    private const int Road = 204, Bench = 254, Mailbox = 10, Plaza = 282;

    [Fact]
    public void EverythingStandsWhereThePlayerPutIt()
    {
        EnterTown();
        var owned = Game.User.Facilities;
        // With equal counts, the loop over the models also rules out facilities that no model
        // stands for.
        Assert.Equal(owned.Count, Facilities.FindAll(static _ => true).Count);
        foreach (var model in owned)
        {
            var facility = FarmRoot.Territory.GetAttribute(model.U, model.V)!.Facility;
            Assert.True(facility?.Model == model, $"{model.mstFacilityId} isn't at {model.U}, {model.V}");
            Assert.Equal((new GridUV(model.U, model.V), model.direction), (facility!.GetGridPoint(), facility.Direction));
        }

        Assert.True(owned.MyHouse == Facilities.Find<RankUpFacilityBase>()!.Model);
        Assert.True(Facilities.FindModelById(-1) is null);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ATurnedFacilityChangesItsSidesAndFitsOnlyOnFreePlainGround()
    {
        EnterTown();
        // The id matters: without one the bench couldn't be moved, as the end of the test shows.
        var model = new FacilityModel(MstFacility.FindByID(Bench)!) { id = 99999 };
        // A town that has been lived in for weeks is full: something large makes room.
        var large = Facilities.Find(static facility => facility.MstData is { IsDecoration: true, SizeU: > 1, SizeV: > 1 })!;
        var free = large.GetGridPoint();
        Facilities.LayoutRemove(large);
        // Lets the removal take effect before the bench is put on the same ground.
        Host.Step();
        model.SetTransform(free.u, free.v, FacilityModel.Direction.Front);
        var bench = Make(model);
        Assert.Equal((new GridUV(1, 2), new GridUV(0, 1)), (bench.GetGridSize(), bench.GetLocalUV(new GridUV(0, 1))));
        // Turned acts on the bench itself, so from here on it faces back: x changes its sign in
        // paths, and u and v change places in sizes and tiles.
        Assert.Equal(new Vector2(-3, 4), Turned(bench).GetLocalPath(new[] { new Vector2(3, 4) })[0]);
        Assert.Equal((new GridUV(2, 1), new GridUV(1, 0)), (bench.GetGridSize(), bench.GetLocalUV(new GridUV(0, 1))));

        Assert.Equal((true, true, true), (bench.IsPutable(), bench.IsMovable(), bench.IsPutbackable()));
        var house = Facilities.Find<RankUpFacilityBase>()!;
        Assert.False(house.IsPutbackable());
        // The house fits on its own ground because it is passed as the one to be ignored; the
        // bench doesn't fit there, and nothing fits outside the grid.
        Assert.True(FacilityManager.IsPutable(house.MstData!, house.GetGridPoint(), house));
        Assert.False(FacilityManager.IsPutable(bench.MstData!, house.GetGridPoint(), bench));
        Assert.False(FacilityManager.IsPutable(bench.MstData!, new GridUV(-1, 0), null));

        bench.MoveStart();
        // A second start must not add a second blinking effect.
        bench.MoveStart();
        Assert.Single(bench.Object.GetComponents<MoveBlinkEffect>());
        Assert.Equal(OrderInLayerManager.maxOrderNum, bench.OrderInLayer);
        bench.Position = Tiles.UVToWorld(free + GridUV.one);
        bench.MoveEnd();
        // Writes the new place and direction into the model, which is compared next.
        bench.UpdateModelTransform();
        Assert.Equal((free.u + 1, free.v + 1, FacilityModel.Direction.Back, false), (model.U, model.V, model.direction, bench.IsMoving()));
        Assert.True(bench.OrderInLayer < OrderInLayerManager.maxOrderNum);

        // A model without a place doesn't move the bench; it stays on the tile where it was.
        model.u = model.v = null;
        bench.Model = model;
        Assert.Equal(free + GridUV.one, bench.GetGridPoint());
        model.id = null;
        Assert.False(bench.IsMovable());
    }

    [Fact]
    public void RoadsGrowTogetherAndPartAgain()
    {
        EnterTown();
        // Three roads in a row on u = 20, with v from 20 to 22, so only the second has a neighbour
        // on both sides.
        var (first, second, third) = (PutRoad(1, 20), PutRoad(2, 21), PutRoad(3, 22));
        Host.Step();
        Assert.Equal((false, true), (Shows(first.LTShowParts), Shows(first.RBShowParts)));
        Assert.Equal((true, true, false), (Shows(second.LTShowParts), Shows(second.RBShowParts), Shows(second.LBShowParts)));

        // Mirrored pictures show the other side's parts.
        second.Direction = FacilityModel.Direction.Back;
        Assert.True(Shows(second.RTShowParts) && Shows(second.LBShowParts));

        second.MoveStart();
        // The neighbours part and join again while the road is still being carried, without a step
        // in between.
        second.Position = Tiles.UVToWorld(new GridUV(24, 22));
        Assert.False(Shows(first.RBShowParts) || Shows(third.LTShowParts));
        second.Position = Tiles.UVToWorld(new GridUV(20, 21));
        Assert.True(Shows(first.RBShowParts) && Shows(third.LTShowParts));
        second.MoveEnd();

        Facilities.LayoutRemove(second);
        // Unlike the carrying above, the removal is given a step before the neighbours are
        // checked.
        Host.Step();
        Assert.False(Shows(first.RBShowParts) || Shows(third.LTShowParts));
    }

    [Fact]
    public void ALayoutMovesWhatItKnowsAndCreatesTheRest()
    {
        EnterTown();
        var mailbox = Facilities.Find(static facility => facility.Model.mstFacilityId == Mailbox)!;
        var (home, count) = (mailbox.GetGridPoint(), Game.User.Facilities.Count);
        var layout = new LayoutModel(new Data.Layout
        {
            positions =
            [
                new() { facilityId = mailbox.Model.Id, mstFacilityId = Mailbox, u = 20, v = 20 },
                .. Enumerable.Range(0, 250).Select(i => new LayoutPosition { facilityId = 900000 + i, mstFacilityId = Road, u = 15 + i / 25, v = 21 + i % 25 }),
            ],
            stocks = [.. Game.User.Facilities.Where(static model => model.mstFacilityId != Mailbox).Select(static model => new LayoutStock { facilityId = model.Id, mstFacilityId = model.mstFacilityId })],
        });

        var ready = Facilities.SwitchLayoutEdit(layout);
        // The mailbox and the first 100 roads are there at once. The other 150 come with the next
        // two steps, and the promise is still pending until the step after.
        Assert.Equal((101, true), (Facilities.FindAll(static _ => true).Count, ready.IsPending));
        Host.Step();
        Host.Step();
        Assert.Equal(251, Facilities.FindAll(static _ => true).Count);
        Host.Step();
        Assert.False(ready.IsPending);
        Assert.Equal(new GridUV(20, 20), mailbox.GetGridPoint());
        // The mailbox must be the same object in a new place, not a copy made for the layout.
        Assert.Same(mailbox, FarmRoot.Territory.GetAttribute(20, 20)!.Facility);

        // The mockups have to be gone before the town is switched back, and again before the
        // facilities are counted.
        Player.WaitUntil(() => Facilities.FindAll<FacilityShopMockup>().Count == 0, "The layout", 60);
        var back = Facilities.SwitchUserData(Game.User);
        Player.WaitUntil(() => !back.IsPending && Facilities.FindAll<FacilityShopMockup>().Count == 0, "The town", 60);
        Assert.Equal((home, count), (mailbox.GetGridPoint(), Facilities.FindAll(static _ => true).Count));
    }

    /// <summary>
    /// Returns the facility it has turned, so the turn can be part of an expression.
    /// </summary>
    private static FacilityBase Turned(FacilityBase facility)
    {
        facility.Direction = FacilityModel.Direction.Back;
        return facility;
    }

    /// <summary>
    /// Expects exactly one part on the side and fails for none or several.
    /// </summary>
    private static bool Shows(SceneObject[] parts) => Assert.Single(parts).IsActiveSelf;

    /// <summary>
    /// The facility is handed over by a callback, so this waits until it has arrived.
    /// </summary>
    private FacilityBase Make(FacilityModel model)
    {
        FacilityBase? made = null;
        Facilities.InstantiateFacility(Tiles.UVToWorld(new GridUV(model.U, model.V)), model, facility => made = facility, applyConstruction: false, create: false, hide: false);
        Player.WaitUntil(() => made is not null, "The facility");
        return made!;
    }

    /// <summary>
    /// The number only keeps the ids apart, 800001 and so on. PutToField follows Make, so that the
    /// road is on the field and its neighbours can join it.
    /// </summary>
    private ConnectableFacility PutRoad(int number, int v)
    {
        var model = new FacilityModel(MstFacility.FindByID(Road)!) { id = 800000 + number };
        model.SetTransform(20, v, FacilityModel.Direction.Front);
        var road = (ConnectableFacility)Make(model);
        Facilities.PutToField(road);
        return road;
    }
}
