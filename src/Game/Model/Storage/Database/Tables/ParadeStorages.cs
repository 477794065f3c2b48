using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>How much the player has cheered a noble of the parade. The cheering goes on while there is a record.</summary>
public class ParadeNobleRecord : SqliteRecodeBase<ParadeNobleRecord>
{
    [Indexed]
    public int paradeNobleId { get; set; }

    public int cheerPoint { get; set; }

    public int CheerPoint => cheerPoint;

    public static ParadeNobleRecord? FindByParadeNobleId(int paradeNobleId) =>
        DataService.FindBy<ParadeNobleRecord>(nameof(paradeNobleId), paradeNobleId);

    /// <summary>The caller saves.</summary>
    public void IncreaseCheerPoint(int points) => cheerPoint += points;
}

/// <summary>Whether the player has read how a delivery to the parade ended.</summary>
public class ParadeDeliveryRecord : SqliteRecodeBase<ParadeDeliveryRecord>
{
    [Indexed]
    public int paradeDeliveryId { get; set; }

    public bool read { get; set; }

    public bool IsRead => read;

    public static ParadeDeliveryRecord? FindByParadeDeliveryId(int paradeDeliveryId) =>
        DataService.FindBy<ParadeDeliveryRecord>(nameof(paradeDeliveryId), paradeDeliveryId);

    /// <summary>The caller saves.</summary>
    public void Read() => read = true;
}

public class ParadeNobleStorage : BaseSQLiteStorage<ParadeNobleRecord>
{
    public static ParadeNobleRecord FindOrCreate(int paradeNobleId) =>
        ParadeNobleRecord.FindByParadeNobleId(paradeNobleId) ?? Stored(new ParadeNobleRecord { paradeNobleId = paradeNobleId });

    public static void Clear() => DataService.ResetTable<ParadeNobleRecord>();

    /// <summary>The parade of the noble is over: forgets the cheers and the deliveries.</summary>
    public static void DeleteNoble()
    {
        Clear();
        ParadeDeliveryStorage.Crear();
    }
}

public class ParadeDeliveryStorage : BaseSQLiteStorage<ParadeDeliveryRecord>
{
    public static ParadeDeliveryRecord FindOrCreate(int paradeDeliveryId) =>
        ParadeDeliveryRecord.FindByParadeDeliveryId(paradeDeliveryId) ?? Stored(new ParadeDeliveryRecord { paradeDeliveryId = paradeDeliveryId });

    public static void Crear() => DataService.ResetTable<ParadeDeliveryRecord>();
}
