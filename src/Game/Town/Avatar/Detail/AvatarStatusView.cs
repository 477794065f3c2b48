/*
 * Writes one avatar's name, age, sex, abilities and skill levels into labels, pictures and stars.
 * It keeps no reference to the avatar, so a later change shows only after Initialize or
 * SetSkillLevelStars is called again.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What an avatar can do, in little room: for choosing who goes on a journey.</summary>
public class AvatarStatusView : Component
{
    [Authored]
    private Label nameLabel = null!, ageLabel = null!;

    [Authored]
    private Picture maleSprite = null!, femaleSprite = null!;

    [Authored]
    private Label vitalityLabel = null!, intelligenceLabel = null!, charmLabel = null!, personalityLabel = null!;

    [Authored]
    private LevelStars farmingStars = null!, fishingStars = null!, huntingStars = null!, miningStars = null!, smithingStars = null!,
        cookingStars = null!, tailoringStars = null!, talkingStars = null!, voyagingStars = null!;

    /// <summary>Abilities that aren't clarified are told in words. Those of retired avatars always show their numbers.</summary>
    public void Initialize(AvatarModel avatar, bool isOb)
    {
        nameLabel.Text = avatar.name;
        ageLabel.Text = AvatarDecorator.AgeText(avatar, true);
        // Both pictures are set on each call, so a view used again for someone else doesn't keep
        // the former one's sign.
        maleSprite.Enabled = avatar.IsMale;
        femaleSprite.Enabled = avatar.IsFemale;
        // One flag decides for all four abilities. With a Vitality of 62 the label reads "62" if
        // the avatar is clarified or isOb is true; otherwise it gets the word from
        // AvatarDecorator.
        var (isExact, ability) = (avatar.clarified || isOb, avatar.ability);
        vitalityLabel.Text = isExact ? $"{ability.Vitality}" : AvatarDecorator.VitalityText(avatar);
        intelligenceLabel.Text = isExact ? $"{ability.Intelligence}" : AvatarDecorator.IntelligenceText(avatar);
        charmLabel.Text = isExact ? $"{ability.Charm}" : AvatarDecorator.CharmText(avatar);
        personalityLabel.Text = isExact ? $"{ability.Personality}" : AvatarDecorator.PersonalityText(avatar);
        SetSkillLevelStars(avatar.skill);
    }

    /// <summary>
    /// Touches the stars alone, so a caller holding just a Skill can redraw them while name and
    /// abilities stay as they are.
    /// </summary>
    public void SetSkillLevelStars(Skill skill)
    {
        farmingStars.SetSprites(skill.FarmingLevel);
        fishingStars.SetSprites(skill.FishingLevel);
        huntingStars.SetSprites(skill.HuntingLevel);
        miningStars.SetSprites(skill.MiningLevel);
        smithingStars.SetSprites(skill.SmithingLevel);
        cookingStars.SetSprites(skill.CookingLevel);
        tailoringStars.SetSprites(skill.TailoringLevel);
        talkingStars.SetSprites(skill.TalkingLevel);
        voyagingStars.SetSprites(skill.VoyagingLevel);
    }
}
