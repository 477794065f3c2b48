namespace Model;

/// <summary>A friend who has felled one of the player's trees.</summary>
public sealed class ChopperModel(Data.Chopper data)
{
    public int FacilityId => data.facilityId;

    public string ChopperNickname => data.chopperNickname;

    public static Promise<List<ChopperModel>> All() => Api.ChopperApi.Index().Select(static rows => rows.ConvertAll(static row => new ChopperModel(row)));
}
