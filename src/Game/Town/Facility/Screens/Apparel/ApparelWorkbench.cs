using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The places at which costumes are sewn.</summary>
public class ApparelWorkbench : ProduceItemWorkbench
{
    [Authored("Moves the places.")]
    private ScrollView places = null!;

    /// <summary>Begins in the first free place of the page; does nothing without one.</summary>
    public void StartProduce(MstItemRecipe recipe, MstCostumeColor mstCostumeColor, bool isPrincessOrder)
    {
        if (FreeStock is { Slot: ApparelWorkshopSlot slot } stock)
        {
            slot.CostumeUtilize(recipe, avatar, mstCostumeColor, isPrincessOrder, () => ShowBegun(stock, recipe), null, () => ShowBegun(stock, recipe));
        }
    }

    /// <summary>The place may lie outside the view.</summary>
    private void ShowBegun(ProduceStock stock, MstItemRecipe recipe)
    {
        ExecuteAfterUtilize(stock, recipe);
        if (!IsDestroyed)
        {
            places.GlideTo(stock.GetComponent<Widget>()!.BoxIn(places.Object).Center);
        }
    }
}
