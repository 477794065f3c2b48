using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>Whether the player has read why the ship turned back by itself during a voyage.</summary>
public class TradeVoyageRecord : SqliteRecodeBase<TradeVoyageRecord>
{
    [Indexed]
    public int voyageId { get; set; }

    public bool isReadAutoRetire { get; set; }

    public static TradeVoyageRecord? FindByVoyageId(int voyageId) => DataService.FindBy<TradeVoyageRecord>(nameof(voyageId), voyageId);

    /// <summary>The caller saves.</summary>
    public void ReadAutoRetire() => isReadAutoRetire = true;
}

public class TradeVoyageStorage : BaseSQLiteStorage<TradeVoyageRecord>
{
    public static TradeVoyageRecord FindOrCreate(int voyageId) =>
        TradeVoyageRecord.FindByVoyageId(voyageId) ?? Stored(new TradeVoyageRecord { voyageId = voyageId });

    public static void Clear() => DataService.ResetTable<TradeVoyageRecord>();
}
