using SQLite;

namespace LocalDataBase;

/// <summary>
/// A row of the table that is named like its class. Public properties that can be written are its columns. Nothing is stored
/// before <see cref="Save"/>.
/// </summary>
public abstract class SqliteRecodeBase<T>
    where T : SqliteRecodeBase<T>, new()
{
    [PrimaryKey, AutoIncrement]
    public int id { get; set; }

    /// <summary>Not stored yet.</summary>
    public bool IsNew => id == 0;

    /// <summary>Looks into the file each time it is walked.</summary>
    public static TableQuery<T> Table => DataService.Table<T>();

    /// <summary>Makes the table whole, unless that is known already.</summary>
    public static void Migrate()
    {
        if (!DataService.CheckTable<T>())
        {
            Transaction.Execute(DataService.CreateOrMigrateTable<T>);
        }
    }

    public static T? Find(int id) => DataService.Find<T>(id);

    /// <summary>A new record that is stored already.</summary>
    public static T Create()
    {
        var record = new T();
        record.Save();
        return record;
    }

    public static void Delete(int id) => DataService.Delete<T>(id);

    public static bool Exist(System.Linq.Expressions.Expression<Func<T, bool>> condition) => Table.Count(condition) > 0;

    /// <summary>Adds the row, or writes all of its columns. A row that was deleted meanwhile stays away.</summary>
    public void Save()
    {
        if (IsNew)
        {
            DataService.Insert((T)this);
        }
        else
        {
            DataService.Update((T)this);
        }
    }

    public void Delete() => Delete(id);
}
