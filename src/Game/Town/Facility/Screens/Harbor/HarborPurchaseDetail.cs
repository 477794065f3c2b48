/*
 * Shows the price of the chosen pattern beside the skill needed to sew its costume. HarborWindow
 * hands over a cell through SelectItem, which stores it and lets CheckItem draw everything from
 * it. CheckItem can run again for the same cell when the player's belongings have changed, and
 * ClearItem brings back the empty view.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a pattern costs, and whether a family member can sew by it.</summary>
public class HarborPurchaseDetail : Component
{
    [Authored]
    private Label titleLabel = null!;

    [Authored("How good somebody must be to sew it.")]
    private Label requirementSkillLabel = null!;

    [Authored("How good the best of the family is.")]
    private Label avatarFamilySkillLabel = null!;

    [Authored("How fine the clothes are.")]
    private Label dressCodeLabel = null!;

    [Authored("Out of sight while nothing is chosen.")]
    private SceneObject skillLabels = null!;

    [Authored("Holds the price.")]
    private Container grid = null!;

    [Authored("A part of the price.")]
    private Prefab materialPrefab = null!;

    public HarborItem? Item { get; private set; }

    public void SelectItem(HarborItem item)
    {
        Item = item;
        CheckItem();
    }

    /// <summary>
    /// Empties only the view. Item keeps the last cell, so a later CheckItem can still draw it.
    /// </summary>
    public void ClearItem()
    {
        titleLabel.Text = Localization.Get("HarborWindow.Detail.TitleLabel");
        skillLabels.SetActive(false);
        Util.DeleteAllChildren(grid.Object);
    }

    /// <summary>
    /// Needs an Item from an earlier SelectItem. It clears first, because the price rows are added
    /// anew each time and would otherwise pile up.
    /// </summary>
    public void CheckItem()
    {
        ClearItem();
        skillLabels.SetActive(true);
        var (pattern, costume) = (Item!.Model, Item.Costume.MstCostume);
        titleLabel.Text = pattern.MstItem.Name;
        ShowSewing(costume, requirementSkillLabel, avatarFamilySkillLabel, dressCodeLabel);
        foreach (var price in pattern.MstItemRecipe.Ingredients)
        {
            // A model made just for this row, so that goods the player has none of get a row too.
            // With 3 owned of 5 needed, MaterialItem leaves out the tick.
            var owned = new ItemModel { mstItemId = price.MstItemId, amount = CostumePatternLineupModel.OwnedOf(price.MstItemId) };
            materialPrefab.InstantiateTo<MaterialItem>(grid.Object).Initialize(owned, price.Amount);
        }

        grid.Reposition();
    }

    /// <summary>The skill that sewing a costume takes, the best of the family in it, and how fine the costume is.</summary>
    internal static void ShowSewing(MstCostume costume, Label requirementSkillLabel, Label avatarFamilySkillLabel, Label dressCodeLabel)
    {
        dressCodeLabel.Text = costume.Rarity.ToString();
        // This is the recipe for sewing the costume, not the pattern's own recipe, whose
        // ingredients are the price.
        if (MstItemRecipe.FindByMstCostumeId(costume.Id) is { } sewing)
        {
            var level = new FamilySkillCalculator(AvatarManager.Instance.Collection)[sewing.SkillType];
            // The colour code in front turns the family's skill red when isSkillOk says that
            // nobody is good enough.
            avatarFamilySkillLabel.Text = (sewing.isSkillOk(AvatarManager.Instance.Collection) ? "" : "[C14444]") + SkillText(sewing.SkillType, level);
            requirementSkillLabel.Text = SkillText(sewing.SkillType, sewing.RequiredSkillLevel);
        }
    }

    /// <summary>
    /// Level 0 gives the word for no skill, without the skill's name.
    /// </summary>
    private static string SkillText(Skill.Type skill, int level) =>
        level == 0 ? Localization.Get("SkillName.None") : AvatarDecorator.SkillText(skill) + AvatarDecorator.SkillLevelText(level);
}
