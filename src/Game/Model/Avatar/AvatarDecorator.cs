/*
 * Turns facts about avatars and skills into localized texts, mostly by building a key and looking
 * it up. Ability values pass through RankText, which counts the bounds of a table that the value
 * has reached and puts the result in the key. Family relations pass through RelationBetween, where
 * the first test that fits supplies the key's last word. Apart from its constants and tables the
 * class keeps no state, so calls may come in any order.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Texts about people. Avatars that aren't clarified show a word in place of each ability.</summary>
public static class AvatarDecorator
{
    /// <summary>
    /// Inclusive: 99 is shown as a number, 100 as unknown.
    /// </summary>
    private const int oldestKnownAge = 99;

    /// <summary>
    /// Lowest values of ranks 2 to 9; what is below the first is rank 1. Another bound needs
    /// another Rank text for each ability that uses the table.
    /// </summary>
    private static readonly int[] abilityRanks = [1, 20, 50, 80, 110, 140, 170, 200];
    private static readonly int[] personalityRanks = [1, 30, 60, 90, 100];

    /// <summary>Unknown for avatars that have retired.</summary>
    public static string AgeText(AvatarModel avatar, bool postFix)
    {
        var age = avatar.Age;
        var text = avatar.retired || age is < 0 or > oldestKnownAge ? Localization.Get("Common.Avatar.UnknownAgeText") : $"{age}";
        // The word for an unknown age goes through the format as well.
        return postFix ? string.Format(Localization.Get("Common.Avatar.AgeText"), text) : text;
    }

    public static string VitalityText(AvatarModel avatar) => RankText("Vitality", avatar.ability.Vitality, abilityRanks);

    public static string IntelligenceText(AvatarModel avatar) => RankText("Intelligence", avatar.ability.Intelligence, abilityRanks);

    public static string CharmText(AvatarModel avatar) => RankText("Charm", avatar.ability.Charm, abilityRanks);

    public static string PersonalityText(AvatarModel avatar) => RankText("Personality", avatar.ability.Personality, personalityRanks);

    public static string AbilityVitalityText() => Localization.Get("Common.Avatar.Ability.Vitality");

    public static string AbilityIntelligenceText() => Localization.Get("Common.Avatar.Ability.Intelligence");

    public static string AbilityCharmText() => Localization.Get("Common.Avatar.Ability.Charm");

    public static string AbilityPersonalityText() => Localization.Get("Common.Avatar.Ability.Personality");

    /// <summary>The picture of the tool by which a skill is known.</summary>
    public static string SkillSign(Skill.Type type) => "Icon/" + type switch
    {
        Skill.Type.Farming => "sickle",
        Skill.Type.Fishing => "fish",
        Skill.Type.Hunting => "feather",
        Skill.Type.Mining => "pickaxe",
        Skill.Type.Smithing => "smiths_hammer",
        Skill.Type.Cooking => "veggie_soup",
        Skill.Type.Tailoring => "scissors",
        Skill.Type.Talking => "letter",
        _ => "rope",
    };

    /// <summary>Empty for what is no skill.</summary>
    public static string SkillText(Skill.Type type) =>
        type is >= Skill.Type.BeginType and <= Skill.Type.LastType ? Localization.Get($"Common.Avatar.Skill.{type}") : "";

    /// <summary>Stars; none for level 0.</summary>
    public static string SkillLevelText(int skillLevel)
    {
        if (skillLevel is >= 1 and <= Skill.levelMax)
        {
            return Localization.Get($"Common.Avatar.Skill.Star{skillLevel}");
        }

        // Level 0 stays silent; negative levels and those above the maximum are logged, and give
        // empty text too.
        if (skillLevel != 0)
        {
            Debug.LogWarning("Skill Level Max Over!!!");
        }

        return "";
    }

    /// <summary>What the target is to the perspective; null when they aren't related.</summary>
    public static string? FamilyRelationBetweenText(AvatarModel perspective, AvatarModel target) =>
        RelationBetween(perspective, target) is { } relation ? Localization.Get("Common.Avatar.Relation." + relation) : null;

    private static string? RelationBetween(AvatarModel perspective, AvatarModel target)
    {
        if (perspective.IsNew)
        {
            return null;
        }

        // Compared by id, so a clone counts as the avatar itself.
        if (perspective.id == target.id)
        {
            return "Myself";
        }

        // Without the check for a new target, a target whose id is null would pass for the father
        // of anyone whose fatherId is null.
        if (!perspective.IsFamilyRelationExcept && !target.IsNew)
        {
            if (perspective.fatherId == target.id)
            {
                return "Father";
            }

            if (perspective.motherId == target.id)
            {
                return "Mother";
            }
        }

        if (perspective.IsSpouseOf(target))
        {
            return target.IsFemale ? "Wife" : "Husband";
        }

        if (target.IsChildOf(perspective))
        {
            return target.IsFemale ? "Daughter" : "Son";
        }

        if (!target.IsSiblingOf(perspective))
        {
            return null;
        }

        // Of twins, the one with the greater id counts as the older.
        var isYounger = perspective.birthday < target.birthday || (perspective.birthday == target.birthday && target.id <= perspective.id);
        // Twins with ids 7 and 9: seen from 7, 9 <= 7 is false, so 9 is the older; seen from 9, 7
        // is the younger.
        return (isYounger ? "Younger" : "Older") + (target.IsFemale ? "Sister" : "Brother");
    }

    private static string RankText(string ability, int value, int[] ranks)
    {
        // Vitality 60 reaches 1, 20 and 50, so its rank is 1 + 3 = 4 and the key ends in
        // Vitality.Rank4. Personality 100 reaches all five bounds and gets rank 6.
        var rank = 1;
        foreach (var bound in ranks)
        {
            rank += value >= bound ? 1 : 0;
        }

        return Localization.Get($"Common.Avatar.Ability.{ability}.Rank{rank}");
    }
}
