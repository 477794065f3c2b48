/*
 * Writes each change of a gain into its own label through AbilityGain.Text, so that 3 reads +3, a
 * loss of 2 reads -2 and no change reads +0.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The changes of the three abilities, side by side.</summary>
public class AbilityGainView : Component
{
    [Authored]
    private Label vitalityLabel = null!;

    [Authored]
    private Label intelligenceLabel = null!;

    [Authored]
    private Label charmLabel = null!;

    public void Show(AbilityGain gain) =>
        (vitalityLabel.Text, intelligenceLabel.Text, charmLabel.Text) = (AbilityGain.Text(gain.Vitality), AbilityGain.Text(gain.Intelligence), AbilityGain.Text(gain.Charm));
}
