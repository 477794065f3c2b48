/*
 * Fills a grid with goods of one store or with costumes, depending on which Initialize is called,
 * and reports what the player picks. A tap on goods marks the cell and reports at once. A tap on a
 * costume, or on the princess's cell, goes through TogglePicker, which opens a picker of colours,
 * and OnColorChange reports the colour chosen there. The current cell and the last colour are kept
 * between taps, so that a picker opened again for the same cell returns to that colour.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What other towns sell for one of the stores: goods that the town could make itself, or clothes that its rank allows.</summary>
public class ShoppingItemListView : Component
{
    private static readonly Vector2 pickerPlace = new(0, 60);

    private readonly List<ShoppingItem> shoppingItems = [];

    [Authored("A cell.")]
    private Prefab inventoryItemPrefab = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    /// <summary>
    /// Set only by the costume Initialize, and needed only by cells made there.
    /// </summary>
    private Action<MstCostume, MstCostumeColor>? onCostumeSelect;
    private ShoppingItem? currentSelection;
    private CostumeColorPicker? picker;

    /// <summary>What was chosen last in the current cell.</summary>
    private (MstCostume Costume, MstCostumeColor Color)? currentColor;

    public bool IsInitialize { get; private set; }

    public void Initialize(ItemCollection inventory, ItemStoreType store, Action<MstItem> onSelect)
    {
        foreach (var item in FilterAndCreateItem(store))
        {
            InstantiateItem(cell =>
            {
                SetCurrentItem(cell);
                onSelect(item);
            }).Initialize(inventory.FindByMstID(item.Id));
        }

        Arrange();
    }

    /// <summary>What the princess waits for comes first.</summary>
    public void Initialize(CostumeItemCollection costumes, Action<MstCostume, MstCostumeColor> onCostumeSelect)
    {
        this.onCostumeSelect = onCostumeSelect;
        // Without an enabled order that has products there is no such cell. It comes first because
        // it is added to the grid before the others.
        if (OrderBoardManager.Instance.GetPrincessOrder() is { IsEnabled: true, Products: { } wishes })
        {
            InstantiateItem(cell => OnPrincessTap(cell, wishes)).InitializePrincess();
        }

        foreach (var costume in FilterAndCreateItem())
        {
            InstantiateItem(OnCostumeSelect).Initialize(costumes.FindByMstCostume(costume));
        }

        Arrange();
    }

    /// <summary>
    /// Marks exactly the given cell and clears the rest; null clears them all.
    /// </summary>
    public void SetCurrentItem(ShoppingItem? cell)
    {
        currentSelection = cell;
        shoppingItems.ForEach(one => one.SetActiveSelectCursor(one == cell));
    }

    public void ClosePicker()
    {
        // The picker may have been destroyed already, so it is closed only if alive, and forgotten
        // either way.
        picker.Alive()?.Close();
        picker = null;
    }

    /// <summary>
    /// Goods need a recipe, and one within the player's level: at level 5, a recipe for level 6 is
    /// left out. Lower levels come first, and the product's id settles ties.
    /// </summary>
    private static IEnumerable<MstItem> FilterAndCreateItem(ItemStoreType store) =>
        from product in MstProduct.Items
        where product.IsAvailableForShopping && product.MstItem!.Stored == store
        let recipe = MstItemRecipe.FindByMstItemId(product.ProductId)
        where recipe is not null && recipe.RequiredLevel <= Game.User.Level
        orderby recipe.RequiredLevel, product.ProductId
        select product.MstItem!;

    /// <summary>
    /// Default costumes and those above the town's rank are left out; the rest go by rarity, then
    /// by id.
    /// </summary>
    private static IEnumerable<MstCostume> FilterAndCreateItem() =>
        from product in MstProduct.Costumes
        let costume = product.MstCostume!
        where product.IsAvailableForShopping && !costume.IsDefaultCostume && costume.IsActivatedByRank(Game.User.Rank.Level)
        orderby costume.Rarity, costume.Id
        select costume;

    private ShoppingItem InstantiateItem(Action<ShoppingItem> onTap)
    {
        var cell = inventoryItemPrefab.InstantiateTo<ShoppingItem>(grid.Object);
        (cell.OnTap, cell.OnLongPress) = (onTap, ClosePicker);
        shoppingItems.Add(cell);
        return cell;
    }

    private void Arrange()
    {
        IsInitialize = true;
        grid.Reposition();
        scrollView.ResetPosition();
    }

    /// <summary>
    /// Sorted by colour id, so that the first entry, which a fresh picker selects, is the one with
    /// the lowest id.
    /// </summary>
    private void OnCostumeSelect(ShoppingItem cell) =>
        TogglePicker(cell, [.. cell.CostumeItem!.ItemTuples.OrderBy(static tuple => tuple.Color.Id).Select(static tuple => new CostumeColorPicker.PickerCostume(tuple))]);

    private void OnPrincessTap(ShoppingItem cell, List<PrincessOrderProductModel> wishes) => TogglePicker(cell, wishes.ConvertAll(static wish =>
        new CostumeColorPicker.PickerCostume(Game.User.Costumes.FindByMstCostume(wish.MstCostume).ItemTuple(wish.MstCostumeColor), wish.Amount)));

    /// <summary>One of the colours is always chosen, so that the right side never tells of another cell.</summary>
    private void TogglePicker(ShoppingItem cell, List<CostumeColorPicker.PickerCostume> entries)
    {
        // Both must be read before ClosePicker clears the picker. Read afterwards, wasOpen would
        // be false, and a second tap on the same cell would open the picker again and not close
        // it.
        var (isSame, wasOpen) = (cell == currentSelection, picker.IsAlive());
        ClosePicker();
        if (isSame && wasOpen)
        {
            return;
        }

        SetCurrentItem(cell);
        picker = UIManager.Instance.GenerateUI<CostumeColorPicker>();
        picker.offset = pickerPlace;
        // Attached before SelectAt below, so that a choice made there can be reported too.
        picker.OnColorSelected = OnColorChange;
        picker.Initialize(entries, cell.Object, cell.Object);
        picker.Open();
        // Another cell starts at its first colour. The same cell looks for the last one, and if
        // IndexOf gives -1, Max turns it into 0.
        picker.SelectAt(isSame ? Math.Max(0, picker.IndexOf(tuple => (tuple.Costume, tuple.Color) == currentColor)) : 0);
    }

    private void OnColorChange(MstCostume costume, MstCostumeColor color)
    {
        // Kept after the picker closes, for the next time this cell is opened.
        currentColor = (costume, color);
        onCostumeSelect!(costume, color);
    }
}
