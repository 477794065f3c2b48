/*
 * Lists goods or costumes in a scroll view that reuses its cells, and reports the choice to the
 * callback given to Initialize. Both forms of Initialize build a fixed list and give Fill a
 * function that ties an entry's index to a cell. The choice is kept by index, because a cell shows
 * other entries as the list moves. A tapped costume opens a colour picker through TogglePicker,
 * and the colour goes out through OnColorChange. The owner reads IsInitialize to fill a list once.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What other towns sell for one of the stores: goods that the town could make itself, or clothes that its rank allows.</summary>
public class ShoppingItemListView : Component
{
    /// <summary>Cells that exist: two lines more than there is room for.</summary>
    private const int cellCount = 42;

    private static readonly Vector2 pickerPlace = new(0, 60);

    [Authored("A cell.")]
    private Prefab inventoryItemPrefab = null!;

    [Authored("Holds the cells.")]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("Says that there is nothing to buy yet.")]
    private SceneObject emptyNote = null!;

    private Action<MstCostume, MstCostumeColor>? onCostumeSelect;
    /// <summary>
    /// The cell that last showed the chosen entry; it may show another one by now.
    /// </summary>
    private ShoppingItem? currentSelection;

    /// <summary>The number of what is chosen. It stays chosen while its cell shows something else.</summary>
    private int? current;
    private CostumeColorPicker? picker;

    /// <summary>What was chosen last in the current cell.</summary>
    private (MstCostume Costume, MstCostumeColor Color)? currentColor;

    public bool IsInitialize { get; private set; }

    public void Initialize(ItemCollection inventory, ItemStoreType store, Action<MstItem> onSelect)
    {
        // The list is fixed here, so an index keeps its meaning while cells come and go; a level
        // gained later shows only after another fill.
        var goods = FilterAndCreateItem(store).ToList();
        Fill(goods.Count, (index, cell) =>
        {
            cell.Initialize(inventory.FindByMstID(goods[index].Id));
            // Replaces the handler of the cell's former entry, so that a tap reports the entry now
            // shown.
            cell.OnTap = _ =>
            {
                SetCurrentItem(index, cell);
                onSelect(goods[index]);
            };
        });
    }

    /// <summary>What the princess waits for comes first, unless other towns don't sell it.</summary>
    public void Initialize(CostumeItemCollection costumes, Action<MstCostume, MstCostumeColor> onCostumeSelect)
    {
        this.onCostumeSelect = onCostumeSelect;
        // Without an enabled order, or with no wish that can be bought, the list is empty and the
        // princess gets no cell.
        var wishes = OrderBoardManager.Instance.GetPrincessOrder() is { IsEnabled: true, Products: { } products }
            ? products.FindAll(static wish => MstProduct.FindByMstCostume(wish.MstCostume)!.IsAvailableForShopping)
            : [];
        // The princess's cell shifts the clothes by one: with wishes and 10 clothes there are 11
        // entries, and index 1 shows clothes[0].
        var (clothes, first) = (FilterAndCreateItem().ToList(), wishes.Count > 0 ? 1 : 0);
        Fill(clothes.Count + first, (index, cell) =>
        {
            if (index < first)
            {
                cell.InitializePrincess();
                cell.OnTap = _ => OnPrincessTap(index, cell, wishes);
            }
            else
            {
                cell.Initialize(costumes.FindByMstCostume(clothes[index - first]));
                cell.OnTap = _ => OnCostumeSelect(index, cell);
            }
        });
    }

    /// <summary>Lets go of what was chosen.</summary>
    public void ResetSelecting() => SetCurrentItem(null, null);

    public void ClosePicker()
    {
        picker.Alive()?.Close();
        picker = null;
    }

    /// <summary>
    /// A product without a recipe is left out, as is one whose recipe needs a higher level than the
    /// player's.
    /// </summary>
    private static IEnumerable<MstItem> FilterAndCreateItem(ItemStoreType store) =>
        from product in MstProduct.Items
        where product.IsAvailableForShopping && product.MstItem!.Stored == store
        let recipe = MstItemRecipe.FindByMstItemId(product.ProductId)
        where recipe is not null && recipe.RequiredLevel <= Game.User.Level
        orderby recipe.RequiredLevel, product.ProductId
        select product.MstItem!;

    private static IEnumerable<MstCostume> FilterAndCreateItem() =>
        from product in MstProduct.Costumes
        let costume = product.MstCostume!
        where product.IsAvailableForShopping && !costume.IsDefaultCostume && costume.IsActivatedByRank(Game.User.Rank.Level)
        orderby costume.Rarity, costume.Id
        select costume;

    private void Fill(int count, Action<int, ShoppingItem> initialize)
    {
        IsInitialize = true;
        emptyNote.SetActive(count == 0);
        // The function runs whenever a cell takes on an entry, not just once for each cell.
        scrollView.Initialize<ShoppingItem>(count, inventoryItemPrefab!, cellCount, (index, cell) =>
        {
            initialize(index, cell);
            cell.OnLongPress = ClosePicker;
            // Set both ways, because a reused cell may still carry the cursor of its former entry.
            cell.SetActiveSelectCursor(index == current);
            // When the chosen entry returns in another cell, the reference moves there, so that
            // SetCurrentItem later clears the right cursor.
            currentSelection = index == current ? cell : currentSelection;
        });
        scrollView.ResetPosition();
    }

    private void SetCurrentItem(int? index, ShoppingItem? cell)
    {
        // The old cursor goes first; if both cells are the same, it is switched on again below.
        currentSelection.Alive()?.SetActiveSelectCursor(false);
        (current, currentSelection) = (index, cell);
        cell?.SetActiveSelectCursor(true);
    }

    private void OnCostumeSelect(int index, ShoppingItem cell) =>
        TogglePicker(index, cell, [.. cell.CostumeItem!.ItemTuples.OrderBy(static tuple => tuple.Color.Id).Select(static tuple => new CostumeColorPicker.PickerCostume(tuple))]);

    private void OnPrincessTap(int index, ShoppingItem cell, List<PrincessOrderProductModel> wishes) => TogglePicker(index, cell, wishes.ConvertAll(static wish =>
        new CostumeColorPicker.PickerCostume(Game.User.Costumes.FindByMstCostume(wish.MstCostume).ItemTuple(wish.MstCostumeColor), wish.Amount)));

    /// <summary>One of the colours is always chosen, so that the right side never tells of another cell.</summary>
    private void TogglePicker(int index, ShoppingItem cell, List<CostumeColorPicker.PickerCostume> entries)
    {
        // Both are read before ClosePicker, which sets picker to null.
        var (isSame, wasOpen) = (index == current, picker.IsAlive());
        ClosePicker();
        // A second tap on the chosen cell only closes the picker; the choice stays.
        if (isSame && wasOpen)
        {
            return;
        }

        SetCurrentItem(index, cell);
        picker = UIManager.Instance.GenerateUI<CostumeColorPicker>();
        picker.offset = pickerPlace;
        // Attached before SelectAt, so that it is in place when the first colour is selected.
        picker.OnColorSelected = OnColorChange;
        picker.Initialize(entries, cell.Object, cell.Object);
        picker.Open();
        // Reopening the same cell returns to its last colour, and a negative index, for a colour
        // not found, becomes 0. Another cell starts with its first entry.
        picker.SelectAt(isSame ? Math.Max(0, picker.IndexOf(tuple => (tuple.Costume, tuple.Color) == currentColor)) : 0);
    }

    private void OnColorChange(MstCostume costume, MstCostumeColor color)
    {
        currentColor = (costume, color);
        onCostumeSelect!(costume, color);
    }
}
