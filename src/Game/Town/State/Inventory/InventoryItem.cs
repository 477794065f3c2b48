/*
 * Shows one item as a cell with its picture and amount, and picks the detail window that belongs
 * to it. Initialize stores the item and then calls UpdateAmount and UpdateView, which read the
 * stored item again whenever they are called later. The detail window is made from the same item,
 * so Initialize has to come first.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An item with its amount.</summary>
public class InventoryItem : DetailCell
{
    [Authored("Shows the item.")]
    private Picture icon = null!;

    [Authored("How many there are.", Optional = true)]
    private Label? amountLabel;

    private ItemModel? item;
    private SpriteLoader? iconLoader;

    public ItemModel? Item => item;

    public void Initialize(ItemModel? item)
    {
        // The old picture goes before the new one is asked for; a cell that is used again would
        // otherwise keep showing the previous item while the new picture loads, or for good if the
        // new item has no Mst.
        icon.Sprite = null;
        this.item = item;
        UpdateAmount();
        UpdateView();
    }

    /// <summary>
    /// A missing item counts as 0, so the label reads "0" instead of keeping an old amount.
    /// </summary>
    public void UpdateAmount() => SetAmountLabelText((item?.amount ?? 0).ToString());

    public void UpdateView()
    {
        if (item?.Mst is { } mst)
        {
            // Cells of long lists change their items faster than pictures come.
            iconLoader ??= new SpriteLoader(icon, SpriteLoader.LoadingType.None);
            iconLoader.Load(mst.ImagePath);
        }
    }

    public void SetColor(Color color)
    {
        icon.Color = color;
        if (amountLabel.IsAlive())
        {
            amountLabel.Color = color;
        }
    }

    /// <summary>A disabled cell is empty and tells nothing.</summary>
    public void SetEnable(bool enabled)
    {
        icon.Enabled = enabled;
        if (amountLabel.IsAlive())
        {
            amountLabel.Enabled = enabled;
        }

        Enabled = enabled;
    }

    public void SetAmountLabelText(string labelText)
    {
        if (amountLabel.IsAlive())
        {
            amountLabel.Text = labelText;
        }
    }

    public void SetAmountLabelText(string labelText, Color color)
    {
        if (amountLabel.IsAlive())
        {
            amountLabel.Color = Color.White;
            amountLabel.Text = Util.GetColorBBCode(color) + labelText;
        }
    }

    /// <summary>
    /// Without an item or its Mst there is no detail window. Ability and skill items share one
    /// template, and other items get the plain one.
    /// </summary>
    protected override BaseUI? GenerateDetailUI(SceneObject target) => item?.Mst is { } mst
        ? GenerateDetailUI(mst.IsAbilityItem || mst.IsSkillItem ? "ParamUpItemDetailUI" : "InventoryItemDetailUI", mst, target)
        : null;
}
