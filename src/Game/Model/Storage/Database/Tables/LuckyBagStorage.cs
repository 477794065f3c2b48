using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>Whether the player has looked at the lucky bags of a sale.</summary>
public class LuckyBagRecord : SqliteRecodeBase<LuckyBagRecord>
{
    [Indexed]
    public int eventId { get; set; }

    public bool isChecked { get; set; }

    public static LuckyBagRecord? FindByEventId(int eventId) => DataService.FindBy<LuckyBagRecord>(nameof(eventId), eventId);
}

/// <summary>About the present sale; only asked while there is one.</summary>
public class LuckyBagStorage : BaseSQLiteStorage<LuckyBagRecord>
{
    private static int SaleId => Game.Evt.luckyBagSale.id;

    public static bool IsLuckyBagChecked() => FindOrCreate().isChecked;

    /// <summary>The player has looked.</summary>
    public static void CheckLuckyBag()
    {
        var record = FindOrCreate();
        record.isChecked = true;
        record.Save();
    }

    public static void Restore()
    {
        if (Game.Evt.luckyBagSale is not null)
        {
            LuckyBagRecord.FindByEventId(SaleId)?.Delete();
        }
    }

    private static LuckyBagRecord FindOrCreate() => LuckyBagRecord.FindByEventId(SaleId) ?? Stored(new LuckyBagRecord { eventId = SaleId });
}
