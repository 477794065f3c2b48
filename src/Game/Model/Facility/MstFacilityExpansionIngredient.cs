/*
 * Pairs a material with the amount an expansion takes, and looks the item up only when first
 * asked.
 */
namespace Model;

/// <summary>A material that an expansion takes.</summary>
public sealed class MstFacilityExpansionIngredient(Data.MstFacilityExpansionIngredient data)
{
    private MstItem? item;

    public int MstItemId => data.mstItemId;

    public int Amount => data.amount;

    public MstItem? MstItem => item ??= Model.MstItem.FindById(MstItemId);
}
