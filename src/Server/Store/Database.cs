using SQLite;

namespace Marrowby.Server;

/// <summary>
/// The save file: one SQLite database that this server alone has open. What is committed survives a kill at any moment.
/// </summary>
internal sealed class Database : IDisposable
{
    // Every household is a set of small documents, so that a request writes only what it changed and a new kind of state
    // needs no new table.
    private static readonly string[] Schema =
    [
        "CREATE TABLE IF NOT EXISTS record (household INTEGER, kind TEXT, id INTEGER, body TEXT NOT NULL, PRIMARY KEY (household, kind, id)) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS setting (name TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS account (device TEXT PRIMARY KEY, household INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS transfer (code TEXT PRIMARY KEY, pass TEXT NOT NULL, household INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS social (account TEXT PRIMARY KEY, household INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS session (token TEXT PRIMARY KEY, household INTEGER NOT NULL, expires INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS answer (number INTEGER PRIMARY KEY, household INTEGER, request TEXT, question BLOB, status INTEGER, body BLOB, UNIQUE (household, request))",
    ];

    private const int FormOfAnswers = 1;

    private Database(SQLiteConnection connection) => Connection = connection;

    public SQLiteConnection Connection { get; }

    /// <summary>Where a damaged save file went when this one was opened in its place; null when all was well.</summary>
    public string? SetAside { get; private init; }

    /// <summary>
    /// Opens the save file of a folder or begins one. A file that cannot be read is set aside under another name, never
    /// written to. Throws <see cref="IOException"/> when another server has it open or the folder cannot be written.
    /// </summary>
    public static Database Open(string folder, DateTimeOffset now)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, "town.db");
        try
        {
            return new Database(Connect(path));
        }
        catch (SQLiteException damage) when (damage.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            var aside = $"{path}.damaged-{now:yyyyMMdd-HHmmss}";
            foreach (var suffix in new[] { "", "-wal", "-shm" })
            {
                if (File.Exists(path + suffix))
                {
                    File.Move(path + suffix, aside + suffix);
                }
            }

            return new Database(Connect(path)) { SetAside = aside };
        }
    }

    /// <summary>Runs all of <paramref name="work"/> or, when it throws, none of it.</summary>
    public void Transact(Action work)
    {
        Connection.Execute("BEGIN IMMEDIATE");
        try
        {
            work();
            Connection.Execute("COMMIT");
        }
        catch
        {
            try
            {
                Connection.Execute("ROLLBACK");
            }
            catch (SQLiteException)
            {
                // A full disk has rolled back already.
            }

            throw;
        }
    }

    /// <summary>A value that is set once, when it is first asked for.</summary>
    public string Keep(string name, string first)
    {
        Connection.Execute("INSERT OR IGNORE INTO setting VALUES (?, ?)", name, first);
        return Connection.ExecuteScalar<string>("SELECT value FROM setting WHERE name = ?", name);
    }

    public void Dispose() => Connection.Dispose();

    private static SQLiteConnection Connect(string path)
    {
        SQLiteConnection? connection = null;
        try
        {
            connection = new SQLiteConnection(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex);
            connection.ExecuteScalar<string>("PRAGMA locking_mode = EXCLUSIVE");
            connection.ExecuteScalar<string>("PRAGMA journal_mode = WAL");

            // The log reaches the system with every commit and the disk at checkpoints: a killed game loses nothing, a power
            // cut at worst the last moments, and no request waits for the disk.
            connection.Execute("PRAGMA synchronous = NORMAL");
            if (connection.ExecuteScalar<string>("PRAGMA quick_check(1)") != "ok")
            {
                throw SQLiteException.New(SQLite3.Result.Corrupt, "the save file is damaged");
            }

            // Answers are for writes that are sent again at once. Those of an older program are no use.
            if (connection.ExecuteScalar<int>("PRAGMA user_version") != FormOfAnswers)
            {
                connection.Execute("DROP TABLE IF EXISTS answer");
                connection.Execute($"PRAGMA user_version = {FormOfAnswers}");
            }

            foreach (var statement in Schema)
            {
                connection.Execute(statement);
            }

            return connection;
        }
        catch (SQLiteException busy) when (busy.Result is SQLite3.Result.Busy or SQLite3.Result.Locked)
        {
            connection?.Dispose();
            throw new IOException($"Another game is using {path}. Close it first.", busy);
        }
        catch (SQLiteException closed) when (closed.Result is SQLite3.Result.CannotOpen or SQLite3.Result.ReadOnly or SQLite3.Result.Full or SQLite3.Result.IOError)
        {
            connection?.Dispose();
            throw new IOException($"{path} cannot be written: {closed.Message}", closed);
        }
        catch
        {
            connection?.Dispose();
            throw;
        }
    }
}
