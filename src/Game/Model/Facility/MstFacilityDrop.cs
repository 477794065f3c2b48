using Marrowby;

namespace Model;

/// <summary>What a felled tree leaves, and the tool that fells it.</summary>
public sealed class MstFacilityDrop(Data.MstFacilityDrop data) : IIdentifiedModel
{
    public int Id => data.id;

    public int? MstItemId => data.mstItemId;

    public int? Money => data.money;

    public int? Crystal => data.crystal;

    public int RequiredMstItemId => data.requiredMstItemId;

    public static MstFacilityDrop? FindByID(int id) => Game.Mst.FacilityDrops.FindById(id);
}
