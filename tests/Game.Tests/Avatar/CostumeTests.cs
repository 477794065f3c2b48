/*
 * Checks the stock of clothes in a user's belongings: what the cabin holds, how amounts change,
 * what the server is told, and how thumbnail paths and equality work out. The constructor writes
 * facilities and costumes into Belongings before Load, and the tests then take their stock from
 * Game.User.Costumes. xUnit builds a new instance for each test, so amounts changed in one don't
 * reach another.
 */
using Model;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

public sealed class CostumeTests : PeopleTest
{
    private readonly CostumeItemCollection costumes;
    private readonly MstCostume fine;
    private readonly MstCostumeColor red;
    private readonly MstCostumeColor blue;

    public CostumeTests()
    {
        Belongings["facilities"] = JArray.Parse($$"""[{"id":1,"mstFacilityId":{{Cabin}},"capacity":5}]""");
        Belongings["costumes"] = JArray.Parse("""[{"mstCostumeId":12,"colors":[{"mstCostumeColorId":2,"amount":4}]},{"mstCostumeId":1,"colors":[{"mstCostumeColorId":1,"amount":999}]}]""");
        Load();
        costumes = Game.User.Costumes;
        fine = MstCostume.FindByID(12)!;
        (red, blue) = (fine.Colors[0], fine.Colors[1]);
    }

    [Fact]
    public void TheCabinHoldsWhatNotEverybodyHas()
    {
        // Only the 4 blue pieces count, not the 999 of costume 1. With a capacity of 5, one more
        // fits (4 + 1) but two don't (4 + 2).
        Assert.Equal((4, true, false), (costumes.TotalAmount, costumes.CanObtain(1), costumes.CanObtain(2)));
        var available = costumes.Avilable;
        var copy = costumes.Clone();
        // An increase through Avilable reaches the collection itself, whereas the clone taken
        // before it keeps its 4.
        available.IncreaseAmount(fine, red, 1);
        Assert.Equal((5, 4, false), (costumes.TotalAmount, copy.TotalAmount, costumes.CanObtain(1)));
        Assert.Equal([(1, 1), (2, 4)], costumes[0].ItemTuples.Select(tuple => (tuple.Color.Id, tuple.Amount)));

        // Amounts stop at both ends: 4 - 9 gives 0, and 1 + int.MaxValue gives 999999999 instead
        // of overflowing.
        costumes.DecreaseAmount(fine, blue, 9);
        costumes.IncreaseAmount(fine, red, int.MaxValue);
        Assert.Equal((0, 999999999), (costumes.AmountOfColor(fine, blue), costumes.AmountOfColor(fine, red)));
        var other = MstCostume.FindByID(5)!;
        Assert.Same(costumes.FindByMstCostume(other), costumes.FindByMstCostume(other));
        // Blue is a colour of costume 12, so asking for it under costume 5 has to throw.
        Assert.Throws<ArgumentException>(() => costumes.AmountOfColor(other, blue));
    }

    [Fact]
    public void ChangedClothesChangePlaces()
    {
        var avatar = Person(1);
        (avatar.costume.Mst, avatar.costume.Color) = (fine, red);
        // The red piece taken off goes into stock (0 to 1) and the blue one put on leaves it (4 to
        // 3).
        Result(costumes.ChangeCostume(avatar, fine, blue));
        Assert.Equal((1, 3, 1), (costumes.AmountOfColor(fine, red), costumes.AmountOfColor(fine, blue), avatar.costume.mstCostumeColorId));
        Assert.Equal("avatar_id=1&mst_costume_id=12&mst_costume_color_id=2", Server.Requests[^1].Body);

        Server.Answer = _ => new TrialAnswer(409, "{\"message\":\"Gone.\"}");
        // Neither a refused change nor a refused reload may touch the stock, so blue stays at 3.
        Failure(costumes.ChangeCostume(avatar, fine, blue));
        Failure(costumes.Reload());
        Assert.Equal(3, costumes.AmountOfColor(fine, blue));
        // A reload that succeeds replaces the whole list: costumes 12 and 1 are gone afterwards.
        Server.Answer = _ => Json(new[] { new { mstCostumeId = 5, colors = Array.Empty<int>() } });
        Result(costumes.Reload());
        Assert.Equal([5], costumes.Select(item => item.MstCostume.Id));
    }

    [Fact]
    public void ThumbnailsOfColoursShareAnAsset()
    {
        var path = fine.ThumbnailPath(blue);
        Assert.Equal("Thumbnail/Costume/m0012/m0012_03_thumb", path);
        // The asset's path drops the colour's part, \_03, which survives only in the name of the
        // picture inside it.
        Assert.Equal(("Thumbnail/Costume/m0012/m0012_thumb", "m0012_03_thumb"), (MstCostume.ThumbnailAssetPath(path), MstCostume.ThumbnailName(path)));
        var leader = MstCostume.FindByID(5)!.ThumbnailPath(null);
        Assert.Equal("Thumbnail/Costume/f0005/f0005_leader_thumb", leader);
        Assert.Equal((true, false), (MstCostume.IsBindThumbnailAsset(path), MstCostume.IsBindThumbnailAsset(leader)));
        Assert.Equal("Icons/Item/CostumeFemale", CostumeItemModel.ExtractGenderIconPath(leader));
        Assert.Throws<ArgumentException>(() => CostumeItemModel.ExtractGenderIconPath("Icons/Item/wheat"));
    }

    [Fact]
    public void TheSameClothesAreEqual()
    {
        var tuple = new CostumeTuple(fine, red);
        Assert.True(tuple == new CostumeTuple(new CostumeItemTuple(fine, red, 3).Tuple) && tuple != new CostumeTuple(fine, blue));
        // The costume's id sits above the lower 16 bits and the colour's id within them: 12 *
        // 65536 + 1 = 786433.
        Assert.Equal((12 * 65536) + 1, tuple.GetHashCode());
        Assert.False(tuple.Equals("clothes"));
    }
}
