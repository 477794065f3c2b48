/*
 * Sends the requests about people and facilities to the server and compares its answers with what
 * the client worked out. The constructor opens a town and loads it; after a change, `Load` fetches
 * the state again, so that the checks see what the server has kept. Facilities are refreshed
 * instead by overwriting the user's lists with the server's. The last test sends no request of its
 * own and checks that people's traits and colours are found in the tables.
 */
using Api;
using Model;

namespace Marrowby.Tests;

/// <summary>A family and its town on the real server, with the real tables: both sides must come to the same results.</summary>
public sealed class PeopleRequestTests : TownTest
{
    public PeopleRequestTests()
    {
        new SceneObject("Managers").AddComponent<StopWatchController>();
        OpenTown();
        Load();
    }

    /// <summary>
    /// Starts loading and runs the game until it is done. What is read from `Game.User` afterwards
    /// should be asked for anew, not taken from variables filled before.
    /// </summary>
    private void Load()
    {
        var progress = Game.Load();
        RunUntil(() => !progress.IsLoading);
    }

    [Fact]
    public void AMakeoverCostsWhatTheClientSays()
    {
        var head = Game.User.Avatars.FamilyHead!;
        var owned = Result(AvatarTraitApi.UniqueTraits());
        // The seven shapes the head wears must be among the owned ones.
        Assert.All(head.trait[..7], id => Assert.Contains(id, owned.mstAvatarTraitIds));

        // Two clones, so the head stays untouched and the new looks can reach the game only
        // through the server.
        var (before, after) = (head.Clone(), head.Clone());
        var hair = MstAvatarTrait.FindAllByCategory(MstAvatarTrait.Categories.FrontHair, false).Find(hair => hair.IsAvailable && !head.traits.IsTraitExists(hair))!;
        // Index 8 of the list is the colour of the left eye. Hair and eye must both differ from
        // what is worn, or the price would not be that of two changes.
        var eyes = Game.Mst.AvatarTraitColors.Find(color => color.IsEyeCategory && color.Id != head.trait[8])!;
        after.traits.UpdateTrait(before, hair, owned.mstAvatarTraitIds);
        after.traits.UpdateColorTrait(eyes, AvatarModel.Traits.Option.LeftEye);
        var price = after.traits.DNAChangeSumCrystal(before);
        Assert.Equal(2 * Game.Config.Price.manipulateTrait, price);
        var crystals = Game.User.Crystal;
        Result(after.SaveManipulatedTrait(price));
        // Without loading again, the checks below would not compare with what the server saved and
        // charged.
        Load();
        Assert.Equal(after.trait, Game.User.Avatars.FamilyHead!.trait);
        Assert.Equal(crystals - price, Game.User.Crystal);
    }

    [Fact]
    public void PeopleChangeNamesClothesAndHeads()
    {
        var family = Game.User.Avatars;
        var head = family.FamilyHead!;
        Assert.Equal("すみれ", Result(head.UpdateName("すみれ")));
        var active = head.marriageActivity;
        // The answer is the new state. The second call turns it back, so the activity ends as it
        // began.
        Assert.Equal(!active, Result(head.ToggleMarriageActivity()));
        Assert.Equal(active, Result(head.ToggleMarriageActivity()));
        Result(head.Clarify(head.userId));
        var plain = MstCostume.FindDefaultCostume(head.gender)!;
        Result(Game.User.Costumes.ChangeCostume(head, plain, plain.Colors[0]));
        Result(Game.User.Costumes.Reload());
        Assert.Empty(Result(AvatarApi.Proposals()));

        var shown = Result(AvatarApi.Show(head.id!.Value));
        // The name and the clarified mark come from the requests above, here read back from the
        // server.
        Assert.Equal(("すみれ", true, head.Age), (shown.name, shown.clarified, shown.Age));
        Assert.Equal(family.Select(avatar => avatar.id), Result(AvatarApi.Batch(family.ConvertAll(avatar => avatar.id!.Value))).Select(avatar => avatar.id));

        var heir = family.CollectInheritable()[0];
        Assert.True(Result(heir.Inherit()).increaseRankPoint > 0);
        Load();
        // The old head leaves the family as the heir takes over. `family` is still the list from
        // before loading, hence one less.
        Assert.Equal((heir.id, family.Count - 1), (Game.User.Avatars.FamilyHead!.id, Game.User.Avatars.Count));
    }

    [Fact]
    public void FacilitiesAreBoughtMovedAndStored()
    {
        var user = Game.User;
        // Looks for a decoration that is on sale and within the user's level, since the real
        // tables decide what can be bought.
        var shop = Game.Mst.Shops.Find(shop => MstFacility.FindByID(shop.PurchasableId) is { IsDecoration: true } row && user.Level >= row.RequiredLevel && shop.IsAvailable())!;
        var bench = new FacilityModel(MstFacility.FindByID(shop.PurchasableId)!);
        // The town may hold some of the same kind already, so they are counted before buying.
        var standing = user.Facilities.AmountOfFacility(bench.mstFacilityId);
        bench.SetTransform(20, 21, FacilityModel.Direction.Front);
        user.AddFacility(Result(bench.Create(payWithCrystal: false, editMode: false)));
        bench.SetTransform(22, 23, FacilityModel.Direction.Back);
        Result(bench.Move());
        Result(user.Overwrite(Result(FacilityModel.StoredAndOnTerritory())));
        // Overwriting must update the bench in place; a new object would leave `bench` out of
        // date.
        Assert.Same(bench, user.Facilities.Find(facility => facility.id == bench.id));
        Assert.Equal((22, 23, FacilityModel.Direction.Back), (bench.u, bench.v, bench.direction));

        Result(bench.Unset());
        // The server has stored it, and now the client moves its own bench, before both are
        // brought together by the overwrite.
        user.UnsetFacility(bench);
        Result(user.Overwrite(Result(FacilityModel.StoredAndOnTerritory())));
        // The town is back to its earlier count, with one in store.
        Assert.Equal((standing, 1), (user.Facilities.AmountOfFacility(bench.mstFacilityId), user.StoredFacilities.AmountOfFacility(bench.mstFacilityId)));
        // Places one of the kind by its table id, and the answer holds just that one.
        var placed = Result(FacilityModel.BulkSet(bench.mstFacilityId, [new() { u = 5, v = 6 }]));
        Assert.Equal((5, 6), (placed.Single().u, placed.Single().v));
    }

    [Fact]
    public void EverybodyHasPictures()
    {
        List<AvatarModel> people =
        [
            .. Game.User.Avatars, DummyAvatarModelFactory.Ostrel(),
            DummyAvatarModelFactory.Mannequin(AvatarModelEnums.Gender.Male), DummyAvatarModelFactory.Mannequin(AvatarModelEnums.Gender.Female),
        ];
        foreach (var avatar in people)
        {
            var categories = avatar.trait[..7].Select(id => MstAvatarTrait.FindByID(id)!.Category);
            // The first seven traits must stand in the order of the categories, one for each,
            // because other code finds them by index.
            Assert.Equal(Enum.GetValues<MstAvatarTrait.Categories>(), categories);
            Assert.StartsWith("AvatarTraits/", avatar.resource.CostumeAssetPath());
            // Some categories share colours, so the shape's category is converted before it is
            // compared with the colour's.
            Assert.All(avatar.traits.Genes, gene => Assert.Equal(
                MstAvatarTraitColor.ConvertToUsingTraitCategory(gene.MstAvatarTrait.Category), gene.MstAvatarTraitColor.Category));
        }
    }
}
