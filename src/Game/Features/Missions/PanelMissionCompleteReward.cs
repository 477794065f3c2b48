/*
 * Shows the costume of a board with its name, and one cell for each ingredient of its recipe.
 * Initliaze looks the costume up by the board's pattern and refills both areas, so it can be
 * called again. NameOf and Show are also used by PanelMissionView for its butler and costume icon,
 * and they accept a missing costume.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a finished board gives: the pattern of a costume and all that is needed to sew it.</summary>
public class PanelMissionCompleteReward : Component
{
    [Authored]
    private Label costumeNameLabel = null!;

    [Authored]
    private Grid recipeItemsGrid = null!;

    [Authored]
    private Prefab costumeItemPrefab = null!;

    [Authored]
    private SceneObject costumeItemPosition = null!;

    [Authored]
    private Prefab inventoryItemPrefab = null!;

    [Authored("Size of the things, against that of their cells elsewhere.")]
    private float recipeItemsScale = 0.6f;

    private InventoryCostumeItem? costumeItem;
    private MstCostume? mstCostume;

    public void Initliaze(OprPanelMissionBoard board)
    {
        mstCostume = MstCostume.FindByPatternID(board.mstCostumePatternId);
        UpdateCostumeArea();
        UpdateRecipeItemsArea();
    }

    internal static string NameOf(MstCostume? costume) => costume is null ? "" : string.Format(
        Localization.Get(costume.Gender == AvatarModel.Gender.Male ? "PanelMissionView.CostumeName.Male" : "PanelMissionView.CostumeName.Female"), costume.Name);

    /// <summary>Only the costume itself, in the colour that the mannequin wears, without what the player owns of it.</summary>
    internal static void Show(MstCostume? costume, InventoryCostumeItem cell)
    {
        cell.Initialize(costume is null ? null : Game.User.Costumes.FindByMstCostume(costume), costume?.Colors.FirstOrDefault());
        cell.EnabledAmountLabel = false;
    }

    /// <summary>
    /// No costume, or a costume without a recipe, gives an empty list, so the grid just stays
    /// empty.
    /// </summary>
    internal static List<MstItemRecipeIngredient> ClothOf(MstCostume? costume) =>
        costume is null ? [] : MstItemRecipe.FindByMstCostumeId(costume.Id)?.Ingredients ?? [];

    private void UpdateCostumeArea()
    {
        // The cell is created once and refilled on later calls.
        costumeItem ??= costumeItemPrefab.InstantiateTo<InventoryCostumeItem>(costumeItemPosition);
        Show(mstCostume, costumeItem);
        costumeNameLabel.Text = NameOf(mstCostume);
    }

    private void UpdateRecipeItemsArea()
    {
        // Without this a second call would add its cells to those of the first.
        Util.DeleteAllChildren(recipeItemsGrid.Object);
        foreach (var ingredient in ClothOf(mstCostume))
        {
            var cell = inventoryItemPrefab.InstantiateTo<InventoryItem>(recipeItemsGrid.Object);
            cell.Initialize(Game.User.Items.FindByMstID(ingredient.MstItemId));
            // The label tells how many the recipe needs, whatever amount the player owns, so it is
            // written after Initialize has had the player's item.
            cell.SetAmountLabelText(ingredient.Amount.ToString());
            cell.Object.LocalScale *= recipeItemsScale;
        }

        recipeItemsGrid.Reposition();
    }
}
