/*
 * Checks the words that AvatarDecorator and ItemDecorator choose for ages, abilities, items and
 * relatives. The constructor loads just three texts, and a key without a text comes back as
 * itself, so most expected strings are plain keys. Dispose loads an empty table so that these
 * texts don't reach other tests.
 */
namespace Marrowby.Tests;

public sealed class AvatarTextTests : PeopleTest
{
    public AvatarTextTests()
    {
        Localization.LoadCsv("""
            Common.Avatar.AgeText,{0} years
            Common.Avatar.UnknownAgeText,?
            Common.Avatar.Skill.Name,({0})
            """);
        // The third item is a skill item whose keyword names no skill, and the fourth names a
        // skill but is of another type. Tables are filled before Load, which makes them available.
        Tables.items =
        [
            new() { id = 1, type = "Mst::AbilityItem", keyword = "charm_m_up" },
            new() { id = 2, type = "Mst::SkillItem", keyword = "mining_up" },
            new() { id = 3, type = "Mst::SkillItem", keyword = "wheat" },
            new() { id = 4, type = "Mst::ProduceItem", keyword = "mining_up" },
        ];
        Load();
    }

    public override void Dispose()
    {
        Localization.LoadCsv("");
        base.Dispose();
    }

    /// <summary>
    /// An age is told from birth to 99. From 100 on, before birth and after retirement the question
    /// mark takes the number's place in the same pattern.
    /// </summary>
    [Theory]
    [InlineData(99, false, "99 years")]
    [InlineData(100, false, "? years")]
    [InlineData(-1.5, false, "? years")]
    [InlineData(60, true, "? years")]
    public void AgesAreToldAsLongAsTheyAreKnown(double age, bool retired, string text)
    {
        var avatar = Person(1, age);
        avatar.retired = retired;
        Assert.Equal(text, AvatarDecorator.AgeText(avatar, true));
    }

    /// <summary>
    /// Personality has fewer ranks with borders of its own: at 20 it is still rank 2 where vitality
    /// has reached 3, and it stops at 6 while vitality climbs to 9.
    /// </summary>
    [Theory]
    [InlineData(-5, 1, 1)]
    [InlineData(1, 2, 2)]
    [InlineData(19, 2, 2)]
    [InlineData(20, 3, 2)]
    [InlineData(99, 5, 5)]
    [InlineData(100, 5, 6)]
    [InlineData(199, 8, 6)]
    [InlineData(200, 9, 6)]
    public void WordsStandForAbilities(int value, int rank, int personalityRank)
    {
        var avatar = Person(1);
        avatar.ability.Update(value, value, value, value);
        Assert.Equal($"Common.Avatar.Ability.Vitality.Rank{rank}", AvatarDecorator.VitalityText(avatar));
        Assert.Equal($"Common.Avatar.Ability.Personality.Rank{personalityRank}", AvatarDecorator.PersonalityText(avatar));
    }

    [Fact]
    public void ItemsTellWhatTheyRaise()
    {
        // Without a known skill the pattern is filled with nothing, which leaves "()". The fourth
        // item raises nothing and gets no text, though SkillText still reads its keyword.
        Assert.Equal(
            ["Common.Avatar.Ability.Charm", "(Common.Avatar.Skill.Mining)", "()", ""],
            Game.Mst.Items.Select(ItemDecorator.PowerUpText));
        Assert.Equal("Common.Avatar.Skill.Mining", ItemDecorator.SkillText(new ItemModel { mstItemId = 4 }));
        Assert.Equal("", ItemDecorator.PowerUpText((ItemModel?)null) + AvatarDecorator.SkillLevelText(0) + AvatarDecorator.SkillLevelText(4));
    }

    [Fact]
    public void EverybodyIsSomethingToSomebody()
    {
        var (father, son, twin, adopted) = (Person(1, 40), Person(2, 12), Person(3, 12), Person(4, 10));
        var mother = Person(5, 40);
        (mother.gender, twin.gender, mother.spouseId, father.spouseId) = (AvatarModelEnums.Gender.Female, AvatarModelEnums.Gender.Female, 1, 5);
        (son.fatherId, twin.fatherId, twin.motherId, adopted.fatherId, adopted.origin) = (1, 1, 5, 1, AvatarModel.Origin.Adopted);

        Assert.Equal("Myself", Between(son, son));
        Assert.Equal(("Father", "Son", "Mother", "Daughter"), (Between(son, father), Between(father, son), Between(twin, mother), Between(mother, twin)));
        Assert.Equal(("Wife", "Husband"), (Between(father, mother), Between(mother, father)));
        // Both are made 12 years old, and still the two answers agree on who is the older.
        Assert.Equal(("OlderSister", "YoungerBrother"), (Between(son, twin), Between(twin, son)));
        // An adopted child is a brother to the son but gets no word for the father. The father's
        // wife is nobody to the son, whose own mother isn't set.
        Assert.Equal(("YoungerBrother", null, null), (Between(son, adopted), Between(adopted, father), Between(son, mother)));
        // Two people without ids must not be taken for one and the same.
        Assert.Null(Between(Person(null), Person(null)));
        Assert.Null(Between(Person(9), Person(null)));

        // Only the last part of the key is compared, and null passes through for people who aren't
        // related.
        static string? Between(AvatarModel perspective, AvatarModel target) =>
            AvatarDecorator.FamilyRelationBetweenText(perspective, target)?.Split('.')[^1];
    }
}
