/*
 * Shows a single ability, picked by abilityType, as a word, a number and a bar. UpdateAbilityLabel
 * reads the avatar, while ShowBonus reads only the talisman's effect; neither calls the other, so
 * a caller that changes avatars has to see to both.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One ability: a word for how strong it is and, once it is known exactly, its number.</summary>
public class AvatarWidgetAbilityLabels : Component
{
    /// <summary>What fills the bar.</summary>
    private const float most = 100;

    [Authored("Which one it is.")]
    private AbilityType abilityType;

    [Authored("The word.")]
    private Label decorationLabel = null!;

    [Authored("The number.")]
    private Label valueLabel = null!;

    [Authored("Shown in place of the number while it isn't clarified.", Optional = true)]
    private SceneObject? unknown;

    [Authored("Filled by the number.", Optional = true)]
    private Bar? bar;

    [Authored("What a charm adds for a time.", Optional = true)]
    private Label? bonusLabel;

    public enum AbilityType
    {
        Vitality = 0,
        Intelligence = 1,
        Charm = 2,
        Personality = 3,
    }

    public void UpdateAbilityLabel(AvatarModel avatar)
    {
        // Personality is the fallback, so a value outside the enum would also show it.
        var (word, value) = abilityType switch
        {
            AbilityType.Vitality => (AvatarDecorator.VitalityText(avatar), avatar.ability.Vitality),
            AbilityType.Intelligence => (AvatarDecorator.IntelligenceText(avatar), avatar.ability.Intelligence),
            AbilityType.Charm => (AvatarDecorator.CharmText(avatar), avatar.ability.Charm),
            _ => (AvatarDecorator.PersonalityText(avatar), avatar.ability.Personality),
        };
        decorationLabel.Text = word;
        valueLabel.Text = value.ToString();
        // The number is written either way and only hidden until the avatar is clarified.
        valueLabel.Object.SetActive(avatar.IsClarified);
        unknown?.SetActive(!avatar.IsClarified);
        if (bar.IsAlive())
        {
            // A value of 62 fills 0.62 of the bar and 130 stops at 1. An unclarified avatar gets
            // 0, as a filled bar would give the hidden number away.
            bar.Value = avatar.IsClarified ? Math.Clamp(value / most, 0, 1) : 0;
        }
    }

    /// <summary>A bonus of 0 isn't shown. Nothing adds to the personality.</summary>
    public void ShowBonus(Data.AvatarTalismanEffect? effect)
    {
        if (!bonusLabel.IsAlive())
        {
            return;
        }

        // No effect counts as 0, which hides a bonus left from an earlier avatar.
        var bonus = effect is null ? 0 : abilityType switch
        {
            AbilityType.Vitality => effect.vitality,
            AbilityType.Intelligence => effect.intelligence,
            AbilityType.Charm => effect.charm,
            _ => 0,
        };
        // A bonus of 5 reads "+5"; at 0 or below the label is hidden, though its text is still
        // written.
        bonusLabel.Object.SetActive(bonus > 0);
        bonusLabel.Text = "+" + bonus;
    }
}
