/*
 * Shows one ability as a name and a value. Initialize picks the ability and writes the name;
 * SetAvatar then fills in the value for whichever avatar is shown, so it relies on Initialize
 * having run first.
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

    public void Initialize(AbilityType type)
    {
        abilityType = type;
        // The member's name ends the key, so Charm reads Common.Avatar.Ability.Charm; renaming a
        // member changes the key too.
        abilityName.Text = Localization.Get($"Common.Avatar.Ability.{type}");
        SetAvatar(null);
    }

    public void InitializeAsCharm() => Initialize(AbilityType.Charm);

    /// <summary>
    /// Null gives dashes. Personality also serves as the fallback for a value outside the enum.
    /// </summary>
    public void SetAvatar(AvatarModel? avatar) => label.Text = avatar is null ? "---" : abilityType switch
    {
        AbilityType.Vitality => avatar.IsClarified ? $"{avatar.ability.Vitality}" : AvatarDecorator.VitalityText(avatar),
        AbilityType.Intelligence => avatar.IsClarified ? $"{avatar.ability.Intelligence}" : AvatarDecorator.IntelligenceText(avatar),
        AbilityType.Charm => avatar.IsClarified ? $"{avatar.ability.Charm}" : AvatarDecorator.CharmText(avatar),
        _ => avatar.IsClarified ? $"{avatar.ability.Personality}" : AvatarDecorator.PersonalityText(avatar),
    };
}
