/*
 * Prepares small tables and loads the game with them, so that derived tests can work with known
 * numbers. The constructor fills the tables first and calls `Load` last. `Person` then makes
 * people whose age is counted back from the game's present time.
 */
using Model;
using Type = Marrowby.SkillEnums.Type;

namespace Marrowby.Tests;

/// <summary>A loaded game in which a year lasts an hour, with tables for skills, looks and clothes.</summary>
public abstract class PeopleTest : StateTest
{
    /// <summary>
    /// Seconds in a year of the game.
    /// </summary>
    protected const int Year = 3600;
    protected const int Field = 1;
    protected const int Mine = 2;
    protected const int Cabin = 3;

    protected PeopleTest()
    {
        Tables.config.gameYear = Year;
        Tables.config.university = new() { ageMin = 20, ageMax = 30 };
        Tables.config.price.manipulateTrait = 10;
        // For each skill, the levels 1, 2 and 3 need 10, 20 and 30 points.
        Tables.skillPoints =
        [
            .. from type in Enumerable.Range((int)Type.BeginType, (int)Type.LastType)
               from level in Enumerable.Range(1, 3)
               select new Data.MstSkillPoint { skillType = (Type)type, level = level, requiredPoint = level * 10 },
        ];
        Tables.facilities =
        [
            new() { id = Field, category = FacilityCategory.Field, manneriCheckSkillType = Type.Farming },
            new() { id = Mine, category = FacilityCategory.Mine },
            new() { id = Cabin, category = FacilityCategory.CostumeCabin },
        ];
        // The second colour has the picture 03, so a test that mixes up id and picture fails.
        Tables.costumeColors = [new() { id = 1, imagePath = "01" }, new() { id = 2, imagePath = "03" }];
        Tables.costumes =
        [
            new() { id = 12, gender = AvatarModelEnums.Gender.Male, imagePath = "012", colors = [1, 2], rarity = 2 },
            new() { id = 1, gender = AvatarModelEnums.Gender.Male, imagePath = "001", colors = [1] },
            new() { id = 5, gender = AvatarModelEnums.Gender.Female, imagePath = "5", colors = [1] },
        ];
        Load();
    }

    /// <summary>
    /// At 30 years, the birthday lies 30 times 3600, or 108,000, seconds back. The clothes are
    /// costume 1 in colour 1, both in the tables above.
    /// </summary>
    protected static AvatarModel Person(int? id, double age = 30) => new()
    {
        id = id,
        birthday = GameTime.Now.AddSeconds(-age * Year),
        costume = { mstCostumeId = 1, mstCostumeColorId = 1 },
    };
}
