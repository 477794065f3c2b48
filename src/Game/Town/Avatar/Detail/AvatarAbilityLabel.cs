/*
 * Shows the name and the value of one ability. Initialize chooses the ability and resets the value
 * to "---", so SetAvatar has to come after it. A clarified avatar shows its number, any other the
 * text from AvatarDecorator.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One ability in little room: its number once that is known, else a word for it.</summary>
public class AvatarAbilityLabel : Component
{
    [Authored]
    private Label abilityName = null!;

    [Authored]
    private Label label = null!;

    private AbilityType abilityType;

    public enum AbilityType
    {
        Vitality = 0,
        Intelligence = 1,
        Charm = 2,
        Personality = 3,
    }

    /// <summary>
    /// The member's name is part of the key: Charm reads Common.Avatar.Ability.Charm, so renaming a
    /// member changes which text is looked up.
    /// </summary>
    public static string TypeToName(AbilityType type) => Localization.Get($"Common.Avatar.Ability.{type}");

    public void Initialize(AbilityType type)
    {
        abilityType = type;
        abilityName.Text = TypeToName(type);
        SetAvatar(null);
    }

    public void InitializeAsCharm() => Initialize(AbilityType.Charm);

    public void SetAvatar(AvatarModel? avatar) => label.Text = avatar is null ? "---" : avatar.IsClarified ? ValueString(avatar) : GradeString(avatar);

    /// <summary>
    /// Personality is the fallback here and in GradeString; a new ability needs an arm in both, or
    /// it shows as Personality.
    /// </summary>
    private string ValueString(AvatarModel avatar) => (abilityType switch
    {
        AbilityType.Vitality => avatar.ability.Vitality,
        AbilityType.Intelligence => avatar.ability.Intelligence,
        AbilityType.Charm => avatar.ability.Charm,
        _ => avatar.ability.Personality,
    }).ToString();

    private string GradeString(AvatarModel avatar) => abilityType switch
    {
        AbilityType.Vitality => AvatarDecorator.VitalityText(avatar),
        AbilityType.Intelligence => AvatarDecorator.IntelligenceText(avatar),
        AbilityType.Charm => AvatarDecorator.CharmText(avatar),
        _ => AvatarDecorator.PersonalityText(avatar),
    };
}
