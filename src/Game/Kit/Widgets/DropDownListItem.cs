/*
 * Shows one text and, when chosen, hands back the index it was given; DropDownList creates it and
 * passes its own OnSelectValue as the callback.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A text of a drop-down list.</summary>
public class DropDownListItem : Component
{
    [Authored]
    private Label label = null!;

    private int index;

    public Action<int>? onSelect;

    public void Initialize(int index, string text, Action<int>? onSelect = null)
    {
        this.index = index;
        this.onSelect = onSelect;
        label.Text = text;
    }

    public void OnSelect() => onSelect?.Invoke(index);
}
