using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Texts about what an item strengthens. Empty for items that strengthen nothing, and for none.</summary>
public static class ItemDecorator
{
    public static string AbilityText(MstItem? mstItem) => mstItem switch
    {
        { IsVitality: true } => AvatarDecorator.AbilityVitalityText(),
        { IsIntelligence: true } => AvatarDecorator.AbilityIntelligenceText(),
        { IsCharm: true } => AvatarDecorator.AbilityCharmText(),
        { IsPersonality: true } => AvatarDecorator.AbilityPersonalityText(),
        _ => "",
    };

    public static string SkillText(MstItem? mstItem) => AvatarDecorator.SkillText(mstItem?.SkillType ?? Skill.Type.None);

    /// <summary>The ability, or the skill with a word that says so.</summary>
    public static string PowerUpText(MstItem? mstItem) => mstItem switch
    {
        { IsAbilityItem: true } => AbilityText(mstItem),
        { IsSkillItem: true } => string.Format(Localization.Get("Common.Avatar.Skill.Name"), SkillText(mstItem)),
        _ => "",
    };

    public static string AbilityText(ItemModel? item) => AbilityText(item?.Mst);

    public static string SkillText(ItemModel? item) => SkillText(item?.Mst);

    public static string PowerUpText(ItemModel? item) => PowerUpText(item?.Mst);
}
