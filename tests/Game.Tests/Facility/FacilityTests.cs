/*
 * Checks the models of facilities, their collections and their requests without showing a town.
 * The constructor fills the tables with a silo, a tree and a bench and loads them, and the tests
 * build models on these rows. The test of the crops reads the built master data instead. Where a
 * request is sent, the test sets Server.Answer first and then compares the model, and in places
 * the body that was sent.
 */
using Model;
using Newtonsoft.Json;

namespace Marrowby.Tests;

public sealed class FacilityTests : StateTest
{
    /// <summary>
    /// Ids of the rows that the constructor adds. The JSON texts and the expected request bodies
    /// repeat them as plain digits, so a change here has to be made there too.
    /// </summary>
    private const int Silo = 40;
    private const int Tree = 41;
    private const int Bench = 42;

    public FacilityTests()
    {
        // xUnit creates the class anew for every test, so each one starts from these rows. They
        // must be in place before Load.
        Tables.facilities =
        [
            new() { id = Silo, category = FacilityCategory.Silo, requiredLevel = 1, requiredRankLevel = 2 },
            new() { id = Tree, category = FacilityCategory.AppleTree, preactivated = true },
            new() { id = Bench, category = FacilityCategory.Decoration },
        ];
        // The silo's steps have the ids 1 and 3 with the tree's 2 between them, so the next step
        // can't be found by just adding one.
        Tables.facilityExpansions =
        [
            new() { id = 1, mstFacilityId = Silo, ingredients = [] }, new() { id = 2, mstFacilityId = Tree, ingredients = [] },
            new() { id = 3, mstFacilityId = Silo, ingredients = [] },
        ];
        Load();
    }

    private static FacilityModel Read(string json) => JsonConvert.DeserializeObject<FacilityModel>(json)!;

    [Fact]
    public void AnAnswerIsMergedIntoTheObjectsThatOthersHold()
    {
        var own = Read("""
            {"id":7,"mstFacilityId":40,"u":1,"v":2,"slots":[{"id":701},{"id":702}],"explorers":[{"avatarId":1},{"avatarId":2}],
             "builders":[{"avatarId":1},{"avatarId":0,"facilityId":7,"velocity":1.5},{"avatarId":3}]}
            """);
        // Holds on to the lists and entries from before the answer, so that the checks can tell a
        // merge from a replacement.
        var (slots, slot, builders, explorer) = (own.slots, own.slots[0], own.builders, own.explorers[1]);
        var (first, second) = (builders[0], builders[1]);
        Assert.Equal(FacilityCategory.Silo, own.MstFacility.Category);

        // Slot 701 is in both texts and is updated, 702 is gone and 703 is new. Builder 1 is found
        // by its avatar; the one with avatar 0 shares facility and velocity with the answer's
        // avatar 5 and becomes it.
        own.Overwrite(Read("""
            {"id":7,"mstFacilityId":41,"u":3,"v":null,"slots":[{"id":703},{"id":701,"slotNumber":9}],"explorers":[{"avatarId":2,"useTool":true}],
             "builders":[{"avatarId":5,"facilityId":7,"velocity":1.5},{"avatarId":1,"velocity":4}]}
            """));

        // The null in the answer counts: v goes from 2 to null and doesn't keep its old value.
        Assert.Equal((FacilityCategory.AppleTree, 3, null), (own.MstFacility.Category, own.u, own.v));
        Assert.Same(slots, own.slots);
        Assert.Same(slot, slots[0]);
        // Slot 701 comes first although the answer names 703 before it, while the builders below
        // follow the order of the answer.
        Assert.Equal([(701, 9), (703, 0)], slots.Select(slot => (slot.id, slot.slotNumber)));
        Assert.Equal((9, true), (own.MaxSlotNumber(), own.IsExistUtilizingSlotModel));
        Assert.Equal([second, first], own.builders);
        Assert.Same(builders, own.builders);
        Assert.Equal((5, 4.0), (second.avatarId, first.velocity));
        Assert.Same(explorer, Assert.Single(own.explorers));
        Assert.True(explorer.useTool);
    }

    [Fact]
    public void EveryCropHasPicturesOfItsOwn()
    {
        var master = BuiltContent.Master;
        // Only recipes made on a field count, and a product with several recipes is taken once.
        string[] crops = [.. master.Mst.itemRecipes
            .Where(row => row.mstFacilityId is { } place && master.Facility(place).category == FacilityCategory.Field)
            .Select(row => master.Item(row.productId).keyword).Distinct()];
        // Without any crops the comparison below would be 0 with 0 and pass, so one known crop has
        // to be there.
        Assert.Contains("pineapple", crops);
        Assert.Equal(crops.Length, crops.Select(PlowFieldSlotResource.GetSeedType).Distinct().Count());
    }

    [Fact]
    public void NewWorkGetsANumberThatNothingElseAtThePlaceHas()
    {
        var shop = new FacilityModel(MstFacility.FindByID(Silo)!) { id = 7 };
        shop.slots.AddRange([new FacilitySlotModel { id = 701, slotNumber = 1 }, new FacilitySlotModel { id = 700, slotNumber = 100 }]);
        var recipe = new MstItemRecipe(new Data.MstItemRecipe { ingredients = [] });
        // The id goes on from the highest, 701, but the slot number doesn't: 100 is taken, and
        // still 2 and 3 are given. The second call gets the next pair because the first slot
        // counts already.
        Assert.Equal([(702, 2), (703, 3)], new[] { Begin(), Begin() }.Select(static slot => ((int)slot.id, slot.slotNumber)));

        FacilitySlotModel Begin() => FacilitySlotModel.CreateTo(shop, null, recipe);
    }

    [Fact]
    public void TreesWitherAndFallAndOtherThingsDont()
    {
        // 14 is the last count at which the tree still stands; with 15 it is withered.
        var tree = new FacilityModel(MstFacility.FindByID(Tree)!) { totalCollected = 14 };
        Assert.False(tree.IsWithered || tree.IsFelled || tree.IsOperational || tree.IsUnseted);
        (tree.totalCollected, tree.activated, tree.operationalAt) = (15, false, GameTime.Now);
        Assert.True(tree.IsWithered && tree.IsFelled && tree.IsOperational);
        // 99 is far beyond the tree's limit, but a silo doesn't wither.
        var silo = new FacilityModel(MstFacility.FindByID(Silo)!) { totalCollected = 99, id = 5 };
        Assert.False(silo.IsWithered || silo.IsFelled || silo.CanBuild(Game.User));
        Assert.Equal((true, 0, 0, 0), (silo.IsUnseted, silo.U, silo.Capacity, silo.MaxSlotNumber()));
        // Nothing but the rank points changes between the two calls of CanBuild, and the silo's
        // row asks for rank level 2.
        Game.User.RankPoint = 100;
        Assert.True(silo.CanBuild(Game.User));
    }

    [Fact]
    public void StepsOfExpansionFollowEachOther()
    {
        var first = MstFacilityExpansion.FindByID(1);
        Assert.Equal(3, MstFacilityExpansion.NextExpansion(first)!.Id);
        Assert.Null(MstFacilityExpansion.NextExpansion(MstFacilityExpansion.FindByID(3)));
        Assert.Null(MstFacilityExpansion.FindByID(null));
    }

    [Fact]
    public void CollectionsKnowTheirKinds()
    {
        // The first silo stands at 0, 0, which is a place like any other; only null means that a
        // facility isn't set.
        var (silo, other, unset) = (new FacilityModel { id = 1, mstFacilityId = Silo, u = 0, v = 0 }, new FacilityModel { id = 2, mstFacilityId = Silo }, new FacilityModel { mstFacilityId = Tree });
        FacilityCollection facilities = new([silo, other, unset]);
        Assert.Equal((2, 1, 0), (facilities.AmountOfFacility(Silo), facilities.AmountOfFacility(Tree), facilities.AmountOfFacility(Bench)));
        Assert.Equal((silo, other, null, null), (facilities.Silo, facilities.FindUnset(Silo), facilities.FindUnset(Tree), facilities.Kiosk));
        facilities.Remove(unset);
        // Adding a silo that is there already doesn't double it but leaves it at the end, and null
        // is passed over.
        facilities.Add(silo);
        facilities.Add(null);
        Assert.Equal([other, silo], facilities);
        // The tree is no longer in the list, yet its amount stays at 1.
        Assert.Equal((2, 1), (facilities.AmountOfFacility(Silo), facilities.AmountOfFacility(Tree)));

        StoredFacilityCollection stored = [];
        stored.IncreaseAmount(Bench, 3);
        stored.IncreaseAmount(new StoredFacilityModel { mstFacilityId = Tree, amount = 2 });
        // Copied before the amounts go down, so the copy must keep its 3 benches and 2 trees, 5 in
        // all.
        var copy = stored.Clone();
        // Taking 5 of 3 ends at 0 and not at -2, and taking a silo that was never stored changes
        // nothing.
        stored.DecreaseAmount(Bench, 5);
        stored.DecreaseAmount(Silo, 1);
        Assert.Equal((0, 2, 5), (stored.AmountOfFacility(Bench), stored.AmountOfAllFacility(), copy.AmountOfAllFacility()));
        Assert.Equal((Bench, Tree), (copy.DecoFacilities.Single().mstFacilityId, copy.TreeFacilities.Single().mstFacilityId));
        Assert.Equal(GameTime.Now, stored[0].createdAt);
    }

    [Fact]
    public void WhatLayoutsHaveInStockComesBackAsItWas()
    {
        var layout = new LayoutModel(new Data.Layout
        {
            stocks = [new() { facilityId = 42, mstFacilityId = Tree }, new() { facilityId = 17, mstFacilityId = Tree }, new() { facilityId = 3, mstFacilityId = Silo }],
            slots = [new() { id = 1701, facilityId = 17, completed = true }, new() { id = 4201, facilityId = 42 }],
            treeFacilities = [new() { facilityId = 17, totalCollected = 8 }],
            animalFacilities = [new() { facilityId = 17, capacity = 2 }],
        });
        // Two trees are in stock and 42 is listed first, but 17 is the one that comes back, with
        // its slot 1701, its 8 collected and its capacity of 2.
        var tree = FacilityModel.CreateDummyModel(MstFacility.FindByID(Tree)!, layout);
        Assert.Equal((17, false, 8, 2), (tree.id, tree.activated, tree.totalCollected, tree.Capacity));
        // Slot 1701 is completed, so it is there without being in use.
        Assert.Equal((1701, false), (Assert.Single(tree.slots).id, tree.IsExistUtilizingSlotModel));
        // The layout has no bench in stock, so a new one is made.
        Assert.True(FacilityModel.CreateDummyModel(MstFacility.FindByID(Bench)!, layout).IsNew);
        Assert.True(FacilityModel.CreateDummyModel(MstFacility.FindByID(Tree)!, null).activated);
    }

    [Fact]
    public void PlacingAsksForWhatTheModelSays()
    {
        var bench = new FacilityModel(MstFacility.FindByID(Bench)!);
        // Without a place the call itself throws; it doesn't return a promise that fails.
        Assert.Throws<InvalidOperationException>(() => { bench.Create(false, false); });
        bench.SetTransform(3, 4, FacilityModel.Direction.Back);
        Server.Answer = _ => Json(new { id = 9, mstFacilityDropId = 6, slots = new[] { new { id = 901 } } });
        var heard = 0;
        // Notes the id at the moment of the callback: the 9 below shows that the answer is in the
        // model before onCreated runs.
        bench.onCreated = () => heard = bench.Id;
        Assert.Same(bench, Result(bench.Create(payWithCrystal: false, editMode: true)));
        Assert.Equal((9, 9, 6, 901), (bench.Id, heard, bench.mstFacilityDropId, bench.slots[0].id));
        Assert.Equal("mst_facility_id=42&u=3&v=4&direction=1&pay_with=money&edit_mode=", Server.Requests[^1].Body);

        Server.Answer = _ => Json(new[] { new { id = 10 }, new { id = 11 } });
        // One entry is a bare place and the other a model. The first has no direction and is sent
        // with 0, the bench with its own 1 for Back.
        var placed = Result(FacilityModel.BulkSet(Bench, [new() { u = 3, v = 4 }, bench]));
        Assert.Equal([10, 11], placed.Select(facility => facility.Id));
        // The brackets are escaped in the body, so it is unescaped before it is compared.
        Assert.Equal(
            "mst_facility_id=42&u_v_array[0][u]=3&u_v_array[0][v]=4&u_v_array[0][direction]=0&u_v_array[1][u]=3&u_v_array[1][v]=4&u_v_array[1][direction]=1",
            Uri.UnescapeDataString(Server.Requests[^1].Body));

        // Both requests are refused. The bench isn't activated, but its u is null even so: Unset
        // clears the place although the server says no.
        Server.Answer = _ => new TrialAnswer(409, "{\"message\":\"No.\"}");
        Failure(bench.Activate());
        Failure(bench.Unset());
        Assert.Equal((false, null), (bench.activated, bench.u));
    }
}
