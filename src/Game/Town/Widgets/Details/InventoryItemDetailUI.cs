/*
 * Fills the bubble of an item when the base class calls UpdateView. Two recipes may be in play:
 * "recipe" makes the item itself, while "work" is the costume's recipe when the item is a pattern
 * with a known costume. Skill and duration are read from "work", the required level and the
 * facility from "recipe".
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>An item, and what it takes to make it.</summary>
public class InventoryItemDetailUI : DetailUI<MstItem>
{
    private const string nothing = "-";

    [Authored]
    private Label itemNameLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored("The skill that it takes.")]
    private Label skillLabel = null!;

    [Authored("How long it takes.")]
    private Label produceDurationLabel = null!;

    [Authored("The player's level from which on it can be made.")]
    private Label requiredLevelLabel = null!;

    [Authored("Where it is made.")]
    private Label facilityNameLabel = null!;

    protected override void UpdateView(MstItem mst)
    {
        itemNameLabel.Text = mst.Name;
        descriptionLabel.Text = mst.Description;
        var recipe = MstItemRecipe.FindByMstItemId(mst.Id);

        // A pattern tells about the costume that is sewn from it.
        var work = mst.IsCostumePattern && MstCostume.FindByPatternID(mst.Id) is { } costume
            ? MstItemRecipe.FindByMstCostumeId(costume.Id)
            : recipe;
        if (work is null)
        {
            skillLabel.Text = Localization.Get("SkillName.None");
        }
        else
        {
            // When the last argument is false, ShowSkill writes the same "None" text as the branch
            // above.
            RecipeTexts.ShowSkill(skillLabel, work, work.SkillType != Skill.Type.None && work.RequiredSkillLevel != 0);
        }

        produceDurationLabel.Text = work is null || work.RequiredDuration < 1 ? nothing : GameTimeHelper.GetTimeText((int)work.CompleteSeconds(null));
        requiredLevelLabel.Text = recipe is null || recipe.RequiredLevel < 1 ? nothing : recipe.RequiredLevel.ToString();
        // The first match wins: a pattern shows the dash, then comes the recipe's facility, then
        // the city that sells a trade item. A facility id that finds no record falls through to
        // the city.
        facilityNameLabel.Text = mst.IsCostumePattern ? nothing
            : recipe?.MstFacilityId is { } facility && MstFacility.FindByID(facility) is { } place ? place.Name
            : mst.TradeItem && MstCity.SourceOf(mst) is { } city ? city.Name
            : Localization.Get(mst.TradeItem ? "TradeShip.InvevntoryItemDetail.TradeItem" : "InventoryItemDetailUI.ProductionFacility.None");
    }
}
