using Marrowby;
using Marrowby.Engine;
using SQLite;
using SQLitePCL;
using Debug = Marrowby.Debug;

namespace LocalDataBase;

/// <summary>
/// The file in which this device remembers what the player has seen. Main thread only. It opens at the first use; a damaged file
/// is put aside, and a new one filled from the player's state.
/// </summary>
public sealed class DataService : IDisposable
{
    private static DataService? instance;

    private readonly HashSet<string> migratedList = [];
    private SQLiteConnection connection = null!;

    private DataService() => LoadDB();

    public static DataService Instance => instance ??= new DataService();

    public static string FilePath => DataPath.InternalFilesPath + "/LocalStorage.db";

    /// <summary>Of an earlier way of storing; removed.</summary>
    public static string OldDirectory => DataPath.InternalFilesPath + "/LocalStorage";

    /// <summary>Opens the file anew, if it was open.</summary>
    public static void ReLoadDB()
    {
        if (instance is not null)
        {
            instance.CloseConnection();
            Debug.LogWarning("ReLoadDB");
        }

        instance = new DataService();
    }

    /// <summary>A file that can't be written must not keep the player from playing: from now on the marks last until the game ends.</summary>
    public static void DoWithout(Exception cause)
    {
        Instance.connection.Dispose();
        Instance.migratedList.Clear();
        Instance.connection = Forgetful(cause);
    }

    /// <summary>The disk's or another program's doing, not the game's.</summary>
    internal static bool IsUnwritable(Exception e) => e is SQLiteException
    {
        Result: SQLite3.Result.Full or SQLite3.Result.IOError or SQLite3.Result.ReadOnly or SQLite3.Result.CannotOpen or SQLite3.Result.Busy or SQLite3.Result.Locked,
    };

    /// <summary>Only a full disk is something that the player should do something about.</summary>
    internal static void Forgive(Exception e)
    {
        Log.Warning($"A mark of what was seen is lost: {e.Message}");
        if (e is SQLiteException { Result: SQLite3.Result.Full })
        {
            FullDisk.Report();
        }
    }

    /// <summary>Closes the file and deletes it.</summary>
    public static void ClearDBFile()
    {
        instance?.CloseConnection();
        foreach (var path in Files)
        {
            File.Delete(path);
        }
    }

    public static void Begin() => Instance.connection.BeginTransaction();

    /// <summary>Does nothing when there is no transaction any more.</summary>
    public static void Commit() => Instance.connection.Commit();

    /// <inheritdoc cref="Commit"/>
    public static void Rollback()
    {
        // On a full disk SQLite undoes everything by itself, and then refuses to do it again.
        var connection = Instance.connection;
        var isUndone = raw.sqlite3_get_autocommit(connection.Handle) != 0;
        try
        {
            connection.Rollback();
        }
        catch (SQLiteException) when (isUndone)
        {
        }
    }

    /// <summary>Looks into the file each time it is walked.</summary>
    public static TableQuery<T> Table<T>()
        where T : new() => Instance.connection.Table<T>();

    /// <summary>The table is known to have all its columns.</summary>
    public static bool CheckTable<T>() => Instance.migratedList.Contains(typeof(T).FullName!);

    /// <summary>Makes the table, or adds the columns that it lacks; once for each opening of the file.</summary>
    public static void CreateOrMigrateTable<T>()
    {
        if (Instance.migratedList.Add(typeof(T).FullName!))
        {
            Instance.connection.CreateTable<T>();
        }
    }

    public static T? Find<T>(int primaryKey)
        where T : class, new() => Instance.connection.Find<T>(primaryKey);

    /// <summary>The first row whose column has that value.</summary>
    public static T? FindBy<T>(string column, int value)
        where T : class, new() =>
        Instance.connection.FindWithQuery<T>($"select * from {typeof(T).Name} where {column} = ? limit 1", value);

    /// <summary>The record gets its key.</summary>
    public static void Insert<T>(T record) => Write(connection => connection.Insert(record));

    public static void Update<T>(T record) => Write(connection => connection.Update(record));

    public static void Delete<T>(int primaryKey) => Write(connection => connection.Delete<T>(primaryKey));

    /// <summary>Empties the table; its keys begin at 1 again.</summary>
    public static void ResetTable<T>() => Write(static connection =>
    {
        connection.DropTable<T>();
        connection.CreateTable<T>();
    });

    public void CloseConnection()
    {
        connection.Dispose();
        if (instance == this)
        {
            instance = null;
        }
    }

    public void Dispose() => CloseConnection();

    /// <summary>The database with the files that it keeps beside itself while it is open.</summary>
    private static string[] Files => [FilePath, FilePath + "-wal", FilePath + "-shm"];

    /// <summary>
    /// Where the file can't be written a mark is lost and the game goes on; the player sees something once more. A transaction
    /// must know, since it is all or nothing.
    /// </summary>
    private static void Write(Action<SQLiteConnection> work)
    {
        var connection = Instance.connection;
        try
        {
            work(connection);
        }
        catch (SQLiteException e) when (IsUnwritable(e) && !connection.IsInTransaction)
        {
            Forgive(e);
        }
    }

    private void LoadDB()
    {
        if (Directory.Exists(OldDirectory))
        {
            Directory.Delete(OldDirectory, recursive: true);
        }

        try
        {
            connection = Connect(FilePath);
        }
        catch (SQLiteException e) when (e.Result is SQLite3.Result.NonDBFile or SQLite3.Result.Corrupt)
        {
            DamagedFile.PutAside(FilePath, e);
            File.Delete(FilePath + "-wal");
            File.Delete(FilePath + "-shm");
            connection = ConnectOrDoWithout();
        }
        catch (SQLiteException)
        {
            connection = ConnectOrDoWithout();
        }
    }

    private static SQLiteConnection ConnectOrDoWithout()
    {
        try
        {
            return Connect(FilePath);
        }
        catch (SQLiteException e)
        {
            return Forgetful(e);
        }
    }

    private static SQLiteConnection Forgetful(Exception cause)
    {
        Forgive(cause);
        return Connect(":memory:");
    }

    private static SQLiteConnection Connect(string path)
    {
        var connection = new SQLiteConnection(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create);
        try
        {
            // With a log, no mark waits for the disk: a killed game loses nothing, a power cut the last moments at worst.
            connection.ExecuteScalar<string>("PRAGMA journal_mode = WAL");
            connection.Execute("PRAGMA synchronous = NORMAL");
            return connection.ExecuteScalar<string>("PRAGMA quick_check(1)") == "ok"
                ? connection
                : throw SQLiteException.New(SQLite3.Result.Corrupt, "it fails its own check");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
