/*
 * Tests the model of a player's state: money and points kept in range, the tutorial, facilities in
 * town and storage, items, and changes that go through the server. The constructor fills the
 * master tables; a test then edits the player's JSON through Player or Belongings and calls Load,
 * which builds Game.User from both. Such edits must come before Load, since the model is read from
 * them there. Calls that reach the server are brought to their end with Result or Failure, and
 * only then is the state compared.
 */
using Model;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

public sealed class UserModelTests : StateTest
{
    private const int Barn = 1;
    private const int Bench = 2;

    public UserModelTests()
    {
        // Load needs these rows to tell a barn from a decoration and an item from an ability item.
        // Ids used in the JSON but missing here, such as item 77 below, stand for things the
        // master data doesn't know.
        Tables.facilities =
        [
            new() { id = Barn, category = FacilityCategory.Barn },
            new() { id = Bench, category = FacilityCategory.Decoration },
        ];
        Tables.items =
        [
            new() { id = 1, type = "Mst::ProduceItem", crystal = 4 },
            new() { id = 2, type = "Mst::LandItem" },
            new() { id = 3, type = "Mst::CostumePattern", stored = ItemStoreType.InCostumeCabin },
            new() { id = 4, type = "Mst::AbilityItem", keyword = "personality_down", power = -1, limitValue = 20 },
            new() { id = 5, type = "Mst::AbilityItem", keyword = "charm_f_up", power = 1, limitValue = 30 },
        ];
    }

    [Fact]
    public void EarningsStayWithinTheirBounds()
    {
        // A balance over the limit is cut while loading as well: 2000000000 becomes 999999999. The
        // setters below hold both ends, so -1 becomes 0.
        Player["status"]!["money"] = 2000000000;
        Load();
        var user = Game.User;
        Assert.Equal(999999999, user.Money);
        (user.Money, user.Crystal) = (-1, 1000000000);
        Assert.Equal((0, 999999999), (user.Money, user.Crystal));

        user.ExpPoint = 10;
        Assert.Equal((2, false), (user.Level, user.IsLevelRestricted));
        // The rank caps the experience: 10 + 1000 is held at 30, level 3, and the player is marked
        // as restricted. Once the rank has risen, the same gain starts from 30 and is held at 60,
        // level 4. The order of these steps therefore matters.
        user.ExpPoint += 1000;
        Assert.Equal((30, 3, true), (user.ExpPoint, user.Level, user.IsLevelRestricted));

        user.RankPoint = 100;
        Assert.Equal((32, 2, false), (user.Rank.Id, user.Rank.Level, user.IsRankMax));
        // Rank 32 is reached at 100 points but isn't full yet. With the points at their limit the
        // id is still 32, so IsRankMax can't be told from the id alone.
        user.RankPoint = int.MaxValue;
        Assert.Equal((999999999, 32, true), (user.RankPoint, user.Rank.Id, user.IsRankMax));
        user.ExpPoint += 1000;
        Assert.Equal((60, 4), (user.ExpPoint, user.Level));
    }

    [Fact]
    public void WhatTheServerLeavesOutIsEmpty()
    {
        Load();
        var user = Game.User;
        Assert.Empty(user.scenarios);
        Assert.Null(user.VideoReward);
        Assert.False(user.loginBonus.normalReceived || user.IsSocialLink || user.IsHouseExpanded || user.timeSale.IsActive);
        // Built from the bare user data, without the belongings that Load brings, the model has no
        // item list at all: null, not an empty list.
        Assert.Null(new UserModel(Game.Modernize.user, Game.Mst).Items);
    }

    [Fact]
    public void TheTutorialGoesOnStepByStepToItsEnd()
    {
        Load();
        var steps = 0;
        for (; Game.User.InTutorial; steps++)
        {
            Game.User.TutorialCompleteOne();
        }

        // One call beyond the end must leave the state at Done. The loop itself takes one step for
        // each state but the last, hence the number of enum values less one.
        Game.User.TutorialCompleteOne();
        Assert.Equal((Enum.GetValues<TutorialStates>().Length - 1, TutorialStates.Done), (steps, Game.User.TutorialState));
    }

    [Fact]
    public void FacilitiesMoveBetweenTownAndStorage()
    {
        // With two dollar signs only doubled braces are filled in, so the single braces of the
        // JSON stay as they are.
        Belongings["storedFacilities"] = JArray.Parse($$"""[{"id":1,"mstFacilityId":{{Bench}},"amount":1}]""");
        Load();
        var bench = new FacilityModel { id = 5, mstFacilityId = Bench };
        Game.User.SetFacility(bench);
        // The bench comes out of storage, and its entry goes when the amount falls to 0: Count is
        // 0 rather than an entry with nothing in it.
        Assert.Equal((1, 0), (Game.User.Facilities.AmountOfFacility(Bench), Game.User.StoredFacilities.Count));
        Game.User.UnsetFacility(bench);
        Assert.Equal((0, 1), (Game.User.Facilities.AmountOfFacility(Bench), Game.User.StoredFacilities.AmountOfFacility(Bench)));
        // What a player has is town and storage together, here 0 + 1, so moving a facility doesn't
        // change it.
        Assert.Equal(1, Game.User.AmountOfHavingFacility(Bench));
    }

    [Fact]
    public void ARearrangedTownKeepsTheObjectsThatStay()
    {
        Belongings["facilities"] = JArray.Parse($$"""[{"id":1,"mstFacilityId":{{Barn}},"u":1,"v":1},{"id":2,"mstFacilityId":{{Bench}}}]""");
        Belongings["storedFacilities"] = JArray.Parse($$"""[{"mstFacilityId":{{Barn}},"amount":3}]""");
        Belongings["avatars"] = JArray.Parse("""[{"id":1,"work":{"count":2}},{"id":2,"work":{"count":2}}]""");
        Load();
        var user = Game.User;
        // These objects are taken before the overwrite, because others may hold on to them: the
        // test compares the very same instances afterwards.
        var barn = user.Facilities.Barn!;
        var work = user.Avatars[0].work;
        var bench = new FacilityModel { id = 3, mstFacilityId = Bench };

        // Facility 1 is updated in place (u goes from 1 to 8), 2 is missing from the new list and
        // goes, 3 is added. The stored facilities are replaced as a whole, so the three barns
        // vanish. Avatar 1 comes without work, which empties its work object but keeps it; avatar
        // 2 isn't mentioned and keeps its count of 2; the unknown avatar 99 is passed over.
        var merged = user.Overwrite(new()
        {
            facilities = [new() { id = 1, mstFacilityId = Barn, u = 8 }, bench],
            storedFacilities = [new() { mstFacilityId = Bench, amount = 2 }],
            avatarPartials = [new() { avatarId = 1 }, new() { avatarId = 99 }],
        });

        Assert.True(merged.IsResolved);
        Assert.Equal([barn, bench], user.Facilities);
        Assert.Equal((8, 1), (barn.u, user.Facilities.AmountOfFacility(Bench)));
        Assert.Equal((0, 2), (user.StoredFacilities.AmountOfFacility(Barn), user.StoredFacilities.AmountOfFacility(Bench)));
        Assert.Same(work, user.Avatars[0].work);
        Assert.Equal((0, 2), (work.count, user.Avatars[1].work.count));
    }

    [Fact]
    public void BelongingsAreCountedSortedAndBought()
    {
        Belongings["facilities"] = JArray.Parse($$"""[{"id":1,"mstFacilityId":{{Barn}},"capacity":10}]""");
        Belongings["items"] = JArray.Parse("""[{"id":1,"mstItemId":1,"amount":5},{"id":2,"mstItemId":2,"amount":3},{"id":3,"mstItemId":3,"amount":7},{"id":4,"mstItemId":77,"amount":9}]""");
        Load();
        var items = Game.User.Items;
        // Item 3 is kept in the costume cabin and item 77 has no master row, so neither counts for
        // the barn: 5 + 3 = 8. With a capacity of 10 there is room for 2 more, not for 3.
        Assert.Equal([2, 1], items.BarnItems().Select(item => item.mstItemId));
        Assert.Equal((8, 1), (items.BarnCount(), items.WorkshopCount()));
        Assert.True(items.CanObtain(MstItem.FindById(1)!, 2));
        Assert.False(items.CanObtain(MstItem.FindById(1)!, 3));

        // An item the player doesn't have still gives an object, marked as ungained. Raising its
        // amount makes it part of the list, as the second search shows; amounts stay between 0 and
        // 999999999.
        var ungained = items.FindByMstID(50);
        Assert.True(ungained.IsUngained);
        ungained.IncreaseAmount(int.MaxValue);
        Assert.Equal((999999999, false), (ungained.amount, items.FindByMstID(50).IsUngained));
        ungained.DecreaseAmount(int.MaxValue);
        Assert.Equal(0, ungained.amount);

        // Vend adds to the stock. The first call ends without a request and leaves the 5 alone;
        // the second adds 5 to make 10 and is the single request found below.
        Result(items.FindByMstID(1).Vend(6, null));
        Assert.Equal(5, items.AmountOfItem(1));
        Result(items.FindByMstID(1).Vend(5, Barn));
        Assert.Equal(10, items.AmountOfItem(1));
        Assert.Equal("mst_item_id=1&amount=5&mst_facility_id=1", Assert.Single(Server.Requests, request => request.Path == "/api/items/vend").Body);

        // Using more than there is, 11 of 10, takes nothing; the amount isn't driven down to 0.
        items.UseItem(1, 11);
        Assert.Equal(10, items.AmountOfItem(1));
    }

    /// <summary>
    /// The limit itself no longer helps. Item 4 lowers personality down to 20, so 25 can gain and
    /// 20 can't; item 5 raises charm up to 30, so 29 can gain and 30 can't. It also depends on
    /// gender, and item 1 is no ability item.
    /// </summary>
    [Theory]
    [InlineData(4, 25, 0, AvatarModelEnums.Gender.Male, true)]
    [InlineData(4, 20, 0, AvatarModelEnums.Gender.Male, false)]
    [InlineData(5, 0, 29, AvatarModelEnums.Gender.Female, true)]
    [InlineData(5, 0, 30, AvatarModelEnums.Gender.Female, false)]
    [InlineData(5, 0, 10, AvatarModelEnums.Gender.Male, false)]
    [InlineData(1, 0, 0, AvatarModelEnums.Gender.Male, false)]
    public void AnItemHelpsUpToItsLimit(int item, int personality, int charm, AvatarModelEnums.Gender gender, bool helps)
    {
        Load();
        var avatar = new AvatarModel { gender = gender, ability = new() { personality = personality, charm = charm } };
        Assert.Equal(helps, new ItemModel { mstItemId = item }.IsAvailable(avatar));
    }

    [Fact]
    public void ChoicesReachTheServerBeforeTheyHold()
    {
        Load();
        Result(Game.User.subStatus!.PraisableUpdate(true));
        Assert.True(Game.User.subStatus.Praisable);
        Assert.Equal("Ivy", Result(Game.User.ChangeNickname("Ivy")));
        Assert.Equal("Ivy", Game.User.Nickname);
        // From here on the server refuses whatever it is asked, so the nickname must still be the
        // one it accepted before.
        var refuse = new TrialAnswer(409, "{\"message\":\"Taken.\"}");
        Server.Answer = _ => refuse;
        Failure(Game.User.ChangeNickname("Fern"));
        Assert.Equal("Ivy", Game.User.Nickname);
        Assert.Equal("praisable=True", Server.Requests.Find(request => request.Path == "/api/sub_status")!.Body);
    }
}
