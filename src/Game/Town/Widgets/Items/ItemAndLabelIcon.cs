/*
 * Passes an item or a coloured costume on to a ProductItemIcon, writes its name, and leaves an
 * optional further text to SetLabel.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A thing with a word below it.</summary>
public class ItemAndLabelIcon : Component
{
    [Authored]
    private ProductItemIcon icon = null!;

    [Authored("What it is called.")]
    private Label nameLabel = null!;

    [Authored("How many there are.")]
    private Label label = null!;

    public void Initialize(MstItem item, string? label)
    {
        icon.Initialize(item);
        nameLabel.Text = item.Name;
        SetLabel(label);
    }

    public void Initialize(MstCostume costume, MstCostumeColor costumeColor, string? label)
    {
        icon.Initialize(costume, costumeColor);
        nameLabel.Text = costume.Name;
        SetLabel(label);
    }

    private void SetLabel(string? text)
    {
        // Null and empty text both hide the label's object; other text shows it again, so a cell
        // can be initialized more than once.
        label.Text = text ?? "";
        label.Object.SetActive(!string.IsNullOrEmpty(text));
    }
}
