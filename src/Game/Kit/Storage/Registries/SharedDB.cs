using Marrowby.Engine;

namespace Marrowby;

/// <summary>A table of assets under one name. Typed look-ups expect it to bear the name of its class.</summary>
public abstract class DataAsset : EngineObject
{
    protected DataAsset() => Name = GetType().Name;
}

/// <summary>The tables that ship with the program, by name.</summary>
public class SharedDB : SingletonBehaviour<SharedDB>
{
    private List<DataAsset> dbs = [];

    /// <summary>Makes the tables. The game names them before the first one is asked for.</summary>
    public static Func<List<DataAsset>> Shipped { get; set; } = static () => [];

    /// <summary>Null, with an error in the log, when there is no such table.</summary>
    public static DataAsset? Find(string name)
    {
        var found = Instance.dbs.Find(db => db.Name == name);
        if (found is null)
        {
            Debug.LogError("Not found DB - " + name);
        }

        return found;
    }

    public static T? Find<T>()
        where T : DataAsset => Find<T>(typeof(T).Name);

    /// <summary>Null when the table of that name is of another class.</summary>
    public static T? Find<T>(string name)
        where T : DataAsset => Find(name) as T;

    public static bool Contains(string name) => Instance.dbs.Exists(db => db.Name == name);

    public static bool Contains<T>()
        where T : DataAsset => Contains(typeof(T).Name);

    /// <summary>Forgets a table that is needed no more.</summary>
    public static void Remove<T>()
        where T : DataAsset => Instance.dbs.RemoveAll(static db => db is T);

    protected override void SingleAwake() => dbs = Shipped();
}
