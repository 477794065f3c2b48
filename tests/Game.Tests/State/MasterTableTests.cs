/*
 * Checks what the loaded master tables answer: finding rows by id, sorting items into groups by
 * keyword and type, judging recipes and naming rank icons. Most tests write a few rows into
 * Tables, call Load and ask the models. The rank icons are worked out from the number alone and
 * need no load.
 */
using Model;

namespace Marrowby.Tests;

public sealed class MasterTableTests : StateTest
{
    [Fact]
    public void TheFirstOfTwoRowsHolds()
    {
        // Both rows stay in the list, so the count is 2, but the id leads to the first.
        Tables.items = [new() { id = 5, name = "first" }, new() { id = 5, name = "second" }];
        Load();
        Assert.Equal((2, "first"), (Game.Mst.Items.Count, MstItem.FindById(5)!.Name));
        // For an unknown id FindById gives null, while FetchById throws and names the id.
        Assert.Null(MstItem.FindById(6));
        Assert.Equal("6 not found", Assert.Throws<KeyNotFoundException>(() => Game.Mst.Items.FetchById(6)).Message);
        // The tables written here set no tutors, yet the loaded game has four.
        Assert.Equal(4, Game.Mst.Tutors.Count);
    }

    [Fact]
    public void KeywordsPutItemsIntoGroups()
    {
        // The keyword alone makes the first item a vitality item for women only, the type makes
        // the second an expansion item, and the third has no keyword, which must not throw.
        Tables.items =
        [
            new() { id = 1, keyword = "vitality_f_up_large" },
            new() { id = 2, keyword = "roulette_ticket_gold", type = "Mst::LandItem" },
            new() { id = 3 },
        ];
        Load();
        var (potion, ticket, bare) = (Game.Mst.Items[0], Game.Mst.Items[1], Game.Mst.Items[2]);
        Assert.True(potion is { IsVitality: true, IsAbilityUp: true, IsUsableOnlyFemale: true, IsUsableOnlyMale: false, IsSkillUp: false });
        Assert.True(ticket is { IsRouletteTicket: false, IsExpansionItem: true });
        Assert.False(bare.IsAbilityUp || bare.IsSkillUp || bare.IsCostumePattern);
    }

    [Fact]
    public void RecipesNeedAFamilyThatKnowsHow()
    {
        Tables.itemRecipes =
        [
            new() { id = 1, productType = "Mst::Item", requiredDuration = 3600, skillType = Skill.Type.Cooking, requiredSkillLevel = 2, mstFacilityId = 5, ingredients = [] },
            new() { id = 2, productType = "Mst::Costume", productId = 8, ingredients = [] },
        ];
        // Skill level 2, which the bread asks for, begins at 50 points.
        Tables.skillPoints = [new() { skillType = Skill.Type.Cooking, level = 1, requiredPoint = 10 }, new() { skillType = Skill.Type.Cooking, level = 2, requiredPoint = 50 }];
        Load();
        var (bread, gown) = (Game.Mst.ItemRecipes[0], Game.Mst.ItemRecipes[1]);
        AvatarModel Cook(int points, int intelligence) => new() { skill = new() { cookingPoint = points }, ability = new() { intelligence = intelligence } };

        Assert.False(bread.isSkillOk([Cook(49, 0)]));
        // One able member is enough, and a recipe that asks for no skill is fine even without a
        // family.
        Assert.True(bread.isSkillOk([Cook(10, 0), Cook(50, 0)]) && gown.isSkillOk([]));
        // Without a cook the time stays 3600. Intelligence 59 gives 3600 / 1.5 = 2400, and -30
        // gives 3600 / 0.7 = 5142.86, cut to 5142.
        Assert.Equal((3600, 2400, 5142), (bread.CompleteSeconds(null), bread.CompleteSeconds(Cook(0, 59)), bread.CompleteSeconds(Cook(0, -30))));
        Assert.Equal([bread], MstItemRecipe.FindAllRecipeByFacilityID(5));
        // The gown makes a costume, so it has no item; costume 8 is in no table, and asking for it
        // throws.
        Assert.Null(gown.MstItem);
        Assert.Equal("8 not found", Assert.Throws<KeyNotFoundException>(() => gown.MstCostume).Message);
    }

    [Theory]
    [InlineData(1, "UserRank01Ico", "UserRankStar01Ico")]
    [InlineData(7, "UserRank02Ico", "UserRankStar02Ico")]
    [InlineData(60, "UserRank012Ico", "UserRankStar05Ico")]
    public void FiveRanksMakeAClass(int rank, string icon, string star)
    {
        // Rank 7 is the second rank of the second class, rank 60 the fifth of the twelfth. The 0
        // before the class is fixed, hence 012.
        Assert.Equal((icon, star), (MstRank.GetRankIconPath(rank), MstRank.GetRankStarIconPath(rank)));
        // The value of a rank is where it ends: one point less gives at most this rank, the value
        // itself a higher one.
        Assert.InRange(rank, MstRank.CalcRank(MstRank.CalcRankValue(rank) - 1), MstRank.CalcRank(MstRank.CalcRankValue(rank)) - 1);
    }
}
