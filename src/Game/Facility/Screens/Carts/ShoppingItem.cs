using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Something that can be bought in other towns, and how much of it the player has.</summary>
public class ShoppingItem : Component
{
    [Authored]
    private InventoryItem inventoryItem = null!;

    [Authored("Shown while it is chosen.")]
    private SceneObject selectItem = null!;

    public MstProduct Product { get; private set; } = null!;

    public Action<ShoppingItem>? onTap { get; set; }

    public void Initialize(MstProduct product, ItemModel owned)
    {
        Product = product;
        inventoryItem.Initialize(owned);
    }

    public void SetActiveSelectCursor(bool isActive) => selectItem.SetActive(isActive);

    public void OnTap() => onTap?.Invoke(this);
}
