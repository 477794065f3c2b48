namespace Marrowby.Engine;

/// <summary>Letters or a sign on a button, which turn quiet and lose their rim while the button shows that it is disabled.</summary>
public sealed class ButtonInk : Component
{
    [Authored("Colour while the button is disabled.")] private Color disabledColor = Color.White;
    // Copies of a disabled button need to know how they looked, too.
    [Authored] private Color usualColor, usualRim;

    internal void Show(bool isDisabled)
    {
        if (Object.GetComponent<Widget>() is not { } widget)
        {
            return;
        }

        var label = widget as Label;
        if (isDisabled)
        {
            (usualColor, usualRim) = (widget.Color, label?.EffectColor ?? default);
        }

        widget.Color = isDisabled ? disabledColor : usualColor;
        if (label is not null)
        {
            label.EffectColor = isDisabled ? default : usualRim;
        }
    }
}
