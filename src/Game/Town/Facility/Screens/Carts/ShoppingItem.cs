using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that can be bought in other towns, and how much of it the player has. A costume tells more when it is held.</summary>
public class ShoppingItem : DetailCell
{
    [Authored("Shown for goods.")]
    private SceneObject goodsCell = null!;

    [Authored]
    private InventoryItem inventory = null!;

    [Authored]
    private InventoryCostumeItem inventoryCostume = null!;

    [Authored("Shown while it is chosen.")]
    private SceneObject selectItem = null!;

    public Action<ShoppingItem>? OnTap { get; set; }

    /// <summary>The words about a costume open.</summary>
    public Action? OnLongPress { get; set; }

    public ItemModel? Item { get; private set; }

    public CostumeItemModel? CostumeItem { get; private set; }

    public void Initialize(ItemModel item) => inventory.Initialize(Item = item);

    public void Initialize(CostumeItemModel costume) => ShowCostume().Initialize(CostumeItem = costume);

    /// <summary>Stands for all that the princess asks for.</summary>
    public void InitializePrincess()
    {
        CostumeItem = null;
        ShowCostume().InitializePrincess();
    }

    public void SetActiveSelectCursor(bool isActive) => selectItem.SetActive(isActive);

    public void SelectItem() => OnTap?.Invoke(this);

    protected override BaseUI? GenerateDetailUI(SceneObject target)
    {
        if (CostumeItem is null)
        {
            return null;
        }

        OnLongPress?.Invoke();
        return CostumeDetailView.Generate(CostumeItem.MstCostume, target, CostumeDetailView.ShowType.Description);
    }

    private InventoryCostumeItem ShowCostume()
    {
        goodsCell.SetActive(false);
        inventoryCostume.Object.SetActive(true);
        return inventoryCostume;
    }
}
