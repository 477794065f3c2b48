/*
 * Shows one item in the power-up window and reports taps on it. The window decides whether the
 * item is available and which one bears the cursor; the cell only keeps and shows the answer.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that strengthens, grey where it can do no more.</summary>
public class UseAvatarPowerUpItem : Component
{
    [Authored("Marks the chosen one.")]
    private SceneObject selectCursor = null!;

    [Authored("The thing.")]
    private InventoryItem inventoryItem = null!;

    [Authored("Its name.")]
    private Label nameLabel = null!;

    public ItemModel Model { get; private set; } = null!;

    public bool IsAvailable { get; private set; }

    public Action<UseAvatarPowerUpItem>? onTap { get; set; }

    public void Initialize(ItemModel model, bool isAvailable)
    {
        Model = model;
        nameLabel.Text = model.Mst!.Name;
        UpdateView(isAvailable);
    }

    public void UpdateView(bool isAvailable)
    {
        // Set before the colour, which is chosen by it.
        IsAvailable = isAvailable;
        inventoryItem.Initialize(Model);
        UpdateIconColor();
    }

    public void SetActiveSelectCursor(bool active) => selectCursor.SetActive(active);

    /// <summary>
    /// Grey items report taps too, so they can be chosen; the window then keeps its use button
    /// disabled.
    /// </summary>
    public void OnUseAvatarPowerUpItem() => onTap?.Invoke(this);

    private void UpdateIconColor() => inventoryItem.SetColor(IsAvailable ? Color.White : Color.Grey);
}
