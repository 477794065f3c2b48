using Model;

namespace Marrowby;

/// <summary>The places at which costumes are sewn.</summary>
public class ApparelWorkbench : ProduceItemWorkbench
{
    /// <summary>Begins in the first free place of the page; does nothing without one.</summary>
    public void StartProduce(MstItemRecipe recipe, MstCostumeColor mstCostumeColor, bool isPrincessOrder)
    {
        if (FreeStock is { Slot: ApparelWorkshopSlot slot } stock)
        {
            slot.CostumeUtilize(recipe, avatar, mstCostumeColor, isPrincessOrder, () => ExecuteAfterUtilize(stock, recipe), null, () => ExecuteAfterUtilize(stock, recipe));
        }
    }
}
