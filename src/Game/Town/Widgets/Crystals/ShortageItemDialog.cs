/*
 * Each factory wraps its kind of input in a lambda that calls the matching Add, and YesNo or Own
 * builds the window and passes the lambda to Fill. The Add overloads for a single item or costume
 * create a cell in the grid and raise needCrystalNum; the others loop and end there. Fill then
 * gives the sum to the base class, which shows it and handles the answer and the spending.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lists what is missing for something, and offers it for crystals.</summary>
public class ShortageItemDialog : UseDiamondWindow
{
    [Authored("What is missing.")]
    private Container grid = null!;

    [Authored("A missing item.")]
    private Prefab ingredientItem = null!;

    [Authored("A missing costume.")]
    private Prefab costumeItem = null!;

    /// <summary>
    /// A running sum that starts at 0 and isn't reset, so a dialog is filled once.
    /// </summary>
    private int needCrystalNum;

    /// <summary>The price of all that is missing.</summary>
    public int NeedCrystalAmount => needCrystalNum;

    // ---- Factories. The message is the common one unless another is given.

    public static ShortageItemDialog GenerateYesNo(string noticeMessage, MstItemRecipe recipe, string detailText = "") =>
        YesNo(noticeMessage, detailText, dialog => dialog.Add(recipe));

    public static ShortageItemDialog GenerateYesNo(string noticeMessage, IReadOnlyDictionary<ItemModel, int> items, string detailText = "") =>
        YesNo(noticeMessage, detailText, dialog => dialog.Add(items));

    /// <summary>
    /// The amount is the total needed, not the part that is missing; what the player owns is
    /// subtracted later.
    /// </summary>
    public static ShortageItemDialog GenerateYesNo(string noticeMessage, ItemModel itemModel, int amount, string detailText = "") =>
        YesNo(noticeMessage, detailText, dialog => dialog.Add(itemModel, amount));

    /// <summary>Costumes by the ids of costume and colour.</summary>
    public static ShortageItemDialog GenerateYesNo(string noticeMessage, IReadOnlyDictionary<(int, int), int> costumes, string detailText = "") =>
        YesNo(noticeMessage, detailText, dialog => dialog.Add(costumes));

    public static ShortageItemDialog GenerateYesNo(
        string noticeMessage, int mstCostumeId, int mstCostumeColorId, int amount, string detailText = "") =>
        YesNo(noticeMessage, detailText, dialog => dialog.Add(mstCostumeId, mstCostumeColorId, amount));

    public static ShortageItemDialog Generate(
        string noticeMessage, string okString, string cancelString, MstItemRecipe recipe, string detailText = "") =>
        Own(noticeMessage, okString, cancelString, detailText, dialog => dialog.Add(recipe));

    public static ShortageItemDialog Generate(
        string noticeMessage, string okString, string cancelString, IReadOnlyDictionary<ItemModel, int> items, string detailText = "") =>
        Own(noticeMessage, okString, cancelString, detailText, dialog => dialog.Add(items));

    public static ShortageItemDialog Generate(
        string noticeMessage, string okString, string cancelString, IReadOnlyDictionary<(int, int), int> costumes, string detailText = "") =>
        Own(noticeMessage, okString, cancelString, detailText, dialog => dialog.Add(costumes));

    // ---- How the list is filled

    private static ShortageItemDialog YesNo(string notice, string detailText, Action<ShortageItemDialog> fill) =>
        GenerateYesNo<ShortageItemDialog>(MessageOf(detailText)).Fill(notice, fill);

    private static ShortageItemDialog Own(
        string notice, string okString, string cancelString, string detailText, Action<ShortageItemDialog> fill) =>
        Generate<ShortageItemDialog>(MessageOf(detailText), okString, cancelString).Fill(notice, fill);

    /// <summary>
    /// The detail text takes the place of the common message, while the notice goes to the base
    /// class's extra line.
    /// </summary>
    private static string MessageOf(string? detailText) =>
        string.IsNullOrEmpty(detailText) ? Localization.Get("ShortageItemDialog.Message") : detailText;

    private ShortageItemDialog Fill(string noticeMessage, Action<ShortageItemDialog> fill)
    {
        // This must come first: it creates the cells that Reposition lays out and sums the price
        // that Initialize shows.
        fill(this);
        grid.Reposition();
        Initialize(needCrystalNum, noticeMessage);
        return this;
    }

    /// <summary>Only what the player hasn't enough of.</summary>
    private void Add(MstItemRecipe recipe)
    {
        foreach (var ingredient in recipe.Ingredients)
        {
            var item = Game.User.Items.FindByMstID(ingredient.MstItemId);
            // Only recipes are filtered here. The other inputs are listed as given, so their
            // callers pass only what the player is short of.
            if (!item.IsEnough(ingredient.Amount))
            {
                Add(item, ingredient.Amount);
            }
        }
    }

    /// <summary>
    /// An entry the player has plenty of would lower the total: 3 needed and 5 owned counts as -2
    /// pieces.
    /// </summary>
    private void Add(IReadOnlyDictionary<ItemModel, int> items)
    {
        foreach (var (item, amount) in items)
        {
            Add(item, amount);
        }
    }

    /// <summary>
    /// The key holds the costume id first and the colour id second; the factories take it as an
    /// unnamed pair, so the order matters.
    /// </summary>
    private void Add(IReadOnlyDictionary<(int Costume, int Color), int> costumes)
    {
        foreach (var (ids, amount) in costumes)
        {
            Add(ids.Costume, ids.Color, amount);
        }
    }

    private void Add(ItemModel item, int amount)
    {
        var cell = ingredientItem.InstantiateTo<IngredientItem>(grid.Object);
        cell.Initialize(item, amount);
        cell.SetIconColor(Color.White);
        // The cell gets the full amount needed, but only the gap is priced. With 8 needed, 3 owned
        // and a price of 5 crystals each, this adds 5 * (8 - 3) = 25.
        needCrystalNum += item.Mst!.Crystal * (amount - item.amount);
    }

    private void Add(int mstCostumeId, int mstCostumeColorId, int amount)
    {
        var costume = Game.Mst.Costumes.FetchById(mstCostumeId);
        var color = Game.Mst.CostumeColors.FetchById(mstCostumeColorId);
        var owned = Game.User.Costumes.FindByMstCostume(costume);
        // Counts only pieces of the wanted colour, so the same costume in another colour doesn't
        // reduce what is missing.
        var missing = amount - owned.AmountOfColor(color);
        var cell = costumeItem.InstantiateTo<InventoryCostumeItem>(grid.Object);
        cell.Initialize(owned, color);
        // The label shows the missing number, not the total needed: 4 needed and 1 owned shows 3,
        // and three times the costume's price is added below.
        cell.SetAmountLabelText(missing.ToString());
        cell.IconColor = Color.White;
        needCrystalNum += costume.Crystal * missing;
    }
}
