/*
 * Fills a box of labels and ingredient cells from one recipe and, if given, the avatar that would
 * do the work. Initialize can be called again and again on the same instance: it clears the old
 * cells and writes each label anew. It also remembers its arguments, so that Refresh can run it
 * once more with the same recipe when stocks have changed.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What a recipe takes, what it makes, who can do it, and how long it takes.</summary>
public class ProduceDetailUI : Component
{
    [Authored("Holds the ingredients.")]
    private Container grid = null!;

    [Authored("An ingredient.")]
    private Prefab ingredientItem = null!;

    [Authored("What it makes.")]
    private Label itemLabel = null!;

    [Authored("The skill that it asks for.")]
    private Label skillNameLabel = null!;

    [Authored]
    private Label durationLabel = null!;

    [Authored("How many of them there are already.")]
    private Label inventoryItemAmountLabel = null!;

    [Authored("How rare a costume is.")]
    private Label dressCodeLabel = null!;

    [Authored("Only shown for costumes.")]
    private SceneObject dressCode = null!;

    [Authored("Its size is the size of the whole.", Optional = true)]
    private Widget? background;

    [Authored("At its lower edge.", Optional = true)]
    private SceneObject? tail;

    [Authored("At its upper edge, for a bubble below what it is about.", Optional = true)]
    private SceneObject? upperTail;

    private Color? skillColor;
    private (MstItemRecipe Recipe, AvatarModel? Avatar)? shown;

    /// <summary>-1 without a background.</summary>
    public float BackgroundWidth => background.IsAlive() ? background.Size.X : -1;

    /// <inheritdoc cref="BackgroundWidth"/>
    public float BackgroundHeight => background.IsAlive() ? background.Size.Y : -1;

    /// <summary>Without an avatar the time is that of an avatar with ordinary intelligence.</summary>
    public void Initialize(MstItemRecipe recipe, AvatarModel? avatar)
    {
        shown = (recipe, avatar);
        // Without this the ingredients of the recipe shown before would stay in the grid beside
        // the new ones.
        Util.DeleteAllChildren(grid.Object);
        foreach (var ingredient in recipe.Ingredients)
        {
            ingredientItem.InstantiateTo<IngredientItem>(grid.Object)
                .Initialize(Game.User.Items.FindByMstID(ingredient.MstItemId), ingredient.Amount);
        }

        grid.Reposition();
        var (name, amount) = Product(recipe);
        itemLabel.Text = name;
        inventoryItemAmountLabel.Text = amount.ToString();
        // The first call stores the label's own colour and later calls put it back, so ShowSkill
        // starts from the same colour for each recipe.
        skillNameLabel.Color = skillColor ??= skillNameLabel.Color;
        RecipeTexts.ShowSkill(skillNameLabel, recipe, recipe.RequiredSkillLevel != 0);
        // The cast drops any fraction of a second: 90.8 becomes 90.
        durationLabel.Text = GameTimeHelper.GetTimeText((int)recipe.CompleteSeconds(avatar));
        dressCode.SetActive(recipe.IsCostumeType);
        dressCodeLabel.Text = recipe.IsCostumeType ? recipe.MstCostume!.Rarity.ToString() : "";
    }

    public void PointUp()
    {
        tail?.SetActive(false);
        upperTail?.SetActive(true);
    }

    /// <summary>The player's stocks have changed.</summary>
    public void Refresh()
    {
        // Before the first Initialize there is nothing to repeat, and the call does nothing.
        if (shown is { } last)
        {
            Initialize(last.Recipe, last.Avatar);
        }
    }

    /// <summary>
    /// A costume that the player doesn't have yet counts as 0. A recipe that is neither item nor
    /// costume gives an empty name and 0. A costume recipe must have its MstCostume, while a
    /// missing MstItem only leaves the name empty.
    /// </summary>
    private static (string Name, int Amount) Product(MstItemRecipe recipe) =>
        recipe.IsItemType ? (recipe.MstItem?.Name ?? "", Game.User.Items.AmountOfItem(recipe.ProductId))
        : recipe.IsCostumeType ? (recipe.MstCostume!.Name, Game.User.Costumes.FindByMstCostume(recipe.MstCostume)?.TotalAmount ?? 0)
        : ("", 0);
}
