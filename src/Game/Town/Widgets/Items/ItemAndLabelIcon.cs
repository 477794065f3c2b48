using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A thing with a word below it.</summary>
public class ItemAndLabelIcon : Component
{
    [Authored]
    private ProductItemIcon icon = null!;

    [Authored]
    private Label label = null!;

    public void Initialize(MstItem item, string? label)
    {
        icon.Initialize(item);
        SetLabel(label);
    }

    public void Initialize(MstCostume costume, MstCostumeColor costumeColor, string? label)
    {
        icon.Initialize(costume, costumeColor);
        SetLabel(label);
    }

    private void SetLabel(string? text)
    {
        label.Text = text ?? "";
        label.Object.SetActive(!string.IsNullOrEmpty(text));
    }
}
