/*
 * Carries a button's disabled tint over to its labels. OnStarted records each label's colours and
 * the button's disabled colour; OnUpdate then compares the button's enabled flag with the one last
 * applied and recolours only on a change. Without a button nothing is recorded or tinted.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tints the words on a button like the button itself while it is disabled.</summary>
public class UIButtonDisableColor : Component
{
    [Authored("The words to tint.")]
    private List<Label> labels = [];

    private readonly List<LabelColorChanger> colorChangerList = [];
    private Button? button;
    private bool wasEnabled;

    protected override void OnStarted()
    {
        button = Object.GetComponent<Button>();
        if (button is null)
        {
            return;
        }

        foreach (var label in labels)
        {
            colorChangerList.Add(new LabelColorChanger(label, label.Color, label.EffectColor, button.DisabledColor));
        }

        // Applied at once, so that a button that starts disabled is tinted and wasEnabled holds
        // its real state before the first comparison.
        SetLabelColor(button.Enabled);
    }

    protected override void OnUpdate()
    {
        if (button.IsAlive() && button.Enabled != wasEnabled)
        {
            SetLabelColor(button.Enabled);
        }
    }

    private void SetLabelColor(bool isEnabled)
    {
        wasEnabled = isEnabled;
        foreach (var changer in colorChangerList)
        {
            changer.Change(isEnabled);
        }
    }

    private sealed record LabelColorChanger(Label label, Color labelColor, Color effectColor, Color buttonDisableColor)
    {
        public void Change(bool isEnabled)
        {
            // Computed from the recorded colour, not the present one, so repeated switching
            // doesn't darken the label further.
            label.Color = isEnabled ? labelColor : labelColor * buttonDisableColor;
            if (label.Effect != TextEffect.None)
            {
                label.EffectColor = isEnabled ? effectColor : effectColor * buttonDisableColor;
            }
        }
    }
}
