using Api;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// A store, a house or a stall grows step by step. At the last step nothing happens any more.
public partial class FacilityModel
{
    /// <summary>Enlarges the facility with materials, which leave the belongings when the server agrees.</summary>
    public Promise<Unit> Expand(ItemCollection items) => NextExpansion is null
        ? UnitPromise.Resolved
        : FacilityApi.Expand(this).Done(_ => Grow(ingredient => items.UseItem(ingredient.MstItemId, ingredient.Amount)));

    /// <summary>Enlarges the facility with crystals for missing materials. The caller deducts the crystals; materials that are there are used up.</summary>
    public Promise<Unit> ExpandWithCrystal(ItemCollection items) => NextExpansion is null
        ? UnitPromise.Resolved
        : FacilityApi.AlchemizeExpand(this).Done(_ =>
            Grow(ingredient => items.FindByMstID(ingredient.MstItemId).DecreaseAmount(ingredient.Amount)));

    private void Grow(Action<Model.MstFacilityExpansionIngredient> use)
    {
        var step = NextExpansion!;
        Capacity += step.SizeIncrease;
        step.Ingredients.ForEach(use);
        UpdateNextExpansion();
    }

    /// <summary>The step that was next has been taken.</summary>
    public void UpdateNextExpansion()
    {
        mstFacilityExpansion = Model.MstFacilityExpansion.NextExpansion(NextExpansion);
        mstFacilityExpansionId = mstFacilityExpansion?.Id;
    }
}
