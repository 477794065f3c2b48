/*
 * Wraps the master data of one growth step of a facility, with the materials it takes already
 * turned into models. The steps of one facility form a chain by rising id, which NextExpansion
 * follows one link at a time.
 */
using Marrowby;

namespace Model;

/// <summary>A step by which a facility grows.</summary>
public sealed class MstFacilityExpansion(Data.MstFacilityExpansion data) : IIdentifiedModel
{
    public int Id => data.id;

    public int MstFacilityId => data.mstFacilityId;

    public int RequiredLevel => data.requiredLevel;

    public int SizeIncrease => data.sizeIncrease;

    /// <summary>
    /// Built once with the step, so everyone who reads it shares this list.
    /// </summary>
    public List<MstFacilityExpansionIngredient> Ingredients { get; set; } =
        data.ingredients.ToModels(ingredient => new MstFacilityExpansionIngredient(ingredient));

    public static MstFacilityExpansion? FindByID(int? id) => Game.Mst.FacilityExpansions.FindById(id);

    /// <summary>The step after this one; null after the last.</summary>
    public static MstFacilityExpansion? NextExpansion(MstFacilityExpansion? nowExpansion) => nowExpansion is null
        ? null
        : Game.Mst.FacilityExpansions.Find(row =>
            row.MstFacilityId == nowExpansion.MstFacilityId && row.Id > nowExpansion.Id);
}
