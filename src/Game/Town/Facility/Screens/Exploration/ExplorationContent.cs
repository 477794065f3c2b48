/*
 * Fills one cell of the exploration window's list with the product of a recipe, grey when the
 * family's skill falls short, and with the skill level it asks for.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that explorers can find.</summary>
public class ExplorationContent : Component
{
    private static readonly Color missed = new(0.45f, 0.45f, 0.45f);

    [Authored("The thing itself, and how many the player has.")]
    private InventoryItem cell = null!;

    [Authored("Nobody of the family is good enough for it.")]
    private SceneObject skillPoor = null!;

    [Authored("How good somebody must be; nothing for what everybody finds.")]
    private Label rareLabel = null!;

    public MstItemRecipe Recipe { get; private set; } = null!;

    public bool IsSkillFul { get; private set; }

    public void Initialize(MstItemRecipe recipe, bool isSkillFul)
    {
        (Recipe, IsSkillFul) = (recipe, isSkillFul);
        cell.Initialize(Game.User.Items.FindByMstID(recipe.ProductId));
        // isSkillFul comes from the caller, which compares the family's level with
        // RequiredSkillLevel, so a family at 2 facing a 3 gets the grey cell.
        cell.SetColor(isSkillFul ? Color.White : missed);
        skillPoor.SetActive(!isSkillFul);
        SetRareLabel();
    }

    /// <summary>
    /// Reads Recipe, so Initialize must have stored one first.
    /// </summary>
    public void SetRareLabel()
    {
        // Level 0 hides the label.
        rareLabel.Object.SetActive(Recipe.RequiredSkillLevel > 0);
        rareLabel.Text = string.Format(Localization.Get("ExplorationContent.Rare"), Recipe.RequiredSkillLevel);
    }
}
