using Marrowby;

namespace Model;

/// <summary>The work that building a facility takes.</summary>
public sealed class MstFacilityConstruction(Data.MstFacilityConstruction data) : IIdentifiedModel
{
    /// <summary>It has no id of its own, and is found by its facility's.</summary>
    int IIdentifiedModel.Id => MstFacilityId;

    /// <summary>The row itself, for rules that the server shares.</summary>
    public Data.MstFacilityConstruction Data => data;

    public int MstFacilityId => data.mstFacilityId;

    /// <summary>Work that the builders must deliver. Below 1 the facility needs no builders.</summary>
    public int WorkLoad => data.workLoad;

    public double IntelligenceMultiplier => data.intelligenceMultiplier;

    public double VitalityMultiplier => data.vitalityMultiplier;

    /// <summary>Crystals for the whole work.</summary>
    public int CrystalMultiplier => data.crystalMultiplier;

    public static MstFacilityConstruction? FindByMstFacilityID(int mstFacilityId) =>
        Game.Mst.FacilityConstructions.FindById(mstFacilityId);
}
