using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>Whether the player has seen that a facility is built.</summary>
public class FacilityRecord : SqliteRecodeBase<FacilityRecord>
{
    [Indexed]
    public int facilityId { get; set; }

    public bool activated { get; set; }

    public static FacilityRecord? FindByFacilityId(int facilityId) => DataService.FindBy<FacilityRecord>(nameof(facilityId), facilityId);
}

/// <summary>Throws for a facility that the server doesn't know yet.</summary>
public class FacilityStorage : BaseSQLiteStorage<FacilityRecord>
{
    public static FacilityRecord FindOrCreate(FacilityModel facility) =>
        FacilityRecord.FindByFacilityId(facility.id!.Value) ?? Stored(new FacilityRecord { facilityId = facility.id.Value });

    /// <summary>Takes all facilities in use for shown, up to the first that isn't.</summary>
    public static void Restore(FacilityCollection facilities) => Transaction.Execute(() =>
    {
        var known = FacilityRecord.Table.ToDictionary(static record => record.facilityId);
        foreach (var facility in facilities)
        {
            known.GetValueOrDefault(facility.id!.Value)?.Delete();
        }

        foreach (var facility in facilities.TakeWhile(static facility => facility.activated))
        {
            new FacilityRecord { facilityId = facility.id!.Value, activated = true }.Save();
        }
    });
}
