/*
 * Every sort here ends in the private Sort, which is given one whole number to read from each
 * avatar and a direction. SkillSort and AbilitySort only choose the matching public sort by type,
 * and an unknown type throws before the list is touched. Nothing is kept between calls, but the
 * caller's list is rewritten, so whoever shares that list sees the new order too.
 */
namespace Marrowby;

/// <summary>
/// Sorts lists of people by one thing. The list itself is put in order, and a new one in the same order comes back.
/// </summary>
public static class AvatarSortHelper
{
    /// <summary>Throws for what is no skill.</summary>
    public static List<AvatarModel> SkillSort(List<AvatarModel> avatarList, Skill.Type type, bool isAscend) => type switch
    {
        Skill.Type.Farming => SortFarming(avatarList, isAscend),
        Skill.Type.Fishing => SortFishing(avatarList, isAscend),
        Skill.Type.Hunting => SortHunting(avatarList, isAscend),
        Skill.Type.Mining => SortMining(avatarList, isAscend),
        Skill.Type.Smithing => SortSmithing(avatarList, isAscend),
        Skill.Type.Cooking => SortCooking(avatarList, isAscend),
        Skill.Type.Tailoring => SortTailoring(avatarList, isAscend),
        Skill.Type.Talking => SortTalking(avatarList, isAscend),
        Skill.Type.Voyaging => SortVoyaging(avatarList, isAscend),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "SkillSortに実装されていない項目です"),
    };

    /// <summary>Throws for what is no ability.</summary>
    public static List<AvatarModel> AbilitySort(List<AvatarModel> avatarList, AvatarModel.Ability.Type type, bool isAscend) => type switch
    {
        AvatarModel.Ability.Type.Personality => SortPersonality(avatarList, isAscend),
        AvatarModel.Ability.Type.Intelligence => SortIntelligence(avatarList, isAscend),
        AvatarModel.Ability.Type.Vitality => SortVitality(avatarList, isAscend),
        AvatarModel.Ability.Type.Charm => SortCharm(avatarList, isAscend),
        AvatarModel.Ability.Type.Favorite => SortFavorite(avatarList, isAscend),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "AbilitySortに実装されていない項目です"),
    };

    /// <summary>
    /// With levels 4, 1 and 3, a true isAscend gives 1, 3, 4, and false gives 4, 3, 1.
    /// </summary>
    public static List<AvatarModel> SortFarming(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.FarmingLevel);

    public static List<AvatarModel> SortFishing(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.FishingLevel);

    public static List<AvatarModel> SortHunting(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.HuntingLevel);

    public static List<AvatarModel> SortMining(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.MiningLevel);

    public static List<AvatarModel> SortSmithing(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.SmithingLevel);

    public static List<AvatarModel> SortCooking(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.CookingLevel);

    public static List<AvatarModel> SortTailoring(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.TailoringLevel);

    public static List<AvatarModel> SortTalking(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.TalkingLevel);

    /// <summary>
    /// Only the skill level counts; whether an avatar is away on a voyage now plays no part.
    /// </summary>
    public static List<AvatarModel> SortVoyaging(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.skill.VoyagingLevel);

    /// <summary>
    /// The ability sorts read the avatar's ability object, where the ones above read its skill.
    /// </summary>
    public static List<AvatarModel> SortPersonality(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.ability.Personality);

    public static List<AvatarModel> SortIntelligence(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.ability.Intelligence);

    public static List<AvatarModel> SortVitality(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.ability.Vitality);

    public static List<AvatarModel> SortCharm(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.ability.Charm);

    public static List<AvatarModel> SortFavorite(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.ability.Favorite);

    /// <summary>By the rarity of what they wear. Throws when the tables lack an avatar's costume.</summary>
    public static List<AvatarModel> SortDressCode(List<AvatarModel> avatarList, bool isAscend) =>
        Sort(avatarList, isAscend, static avatar => avatar.costume.Mst.Rarity);

    /// <summary>
    /// Avatars with equal keys keep their earlier order in both directions, so descending is not
    /// simply ascending reversed: A3, B5, C3 becomes A, C, B or B, A, C. To order by two things,
    /// sort by the lesser one first and then by the main one.
    /// </summary>
    private static List<AvatarModel> Sort(List<AvatarModel> avatarList, bool isAscend, Func<AvatarModel, int> key)
    {
        // The spread runs the lazy query to its end here. It must do so before the list is
        // cleared, or there would be nothing left to read. A key that throws also does so here,
        // while the caller's list is still whole.
        List<AvatarModel> sorted = [.. isAscend ? avatarList.OrderBy(key) : avatarList.OrderByDescending(key)];
        // Refilling the same list changes it under any loop over it, so don't sort inside a
        // foreach of that list.
        avatarList.Clear();
        avatarList.AddRange(sorted);
        // A separate list with the same avatar objects: adding or removing entries in one leaves
        // the other alone, while a change to an avatar shows in both.
        return sorted;
    }
}
