using LocalDataBase;

namespace Marrowby;

/// <summary>The operations on one table of marks. Every key has one row at most.</summary>
public abstract class BaseSQLiteStorage<T>
    where T : SqliteRecodeBase<T>, new()
{
    public static void Migrate() => DataService.CreateOrMigrateTable<T>();

    /// <summary>The record with its row.</summary>
    protected static T Stored(T record)
    {
        record.Save();
        return record;
    }
}
