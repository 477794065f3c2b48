using System.Buffers.Binary;
using System.IO.Hashing;
using System.Runtime.InteropServices;
using SQLite;
using SQLitePCL;

namespace Marrowby.Server;

/// <summary>
/// One SQLite file with the tables of a save, open for this server alone. What is committed survives a kill at any moment. All
/// members throw <see cref="SQLiteException"/> when the file is damaged or can't be written.
/// </summary>
internal sealed class SaveFile : IDisposable
{
    private readonly SQLiteConnection connection;
    private readonly Dictionary<string, sqlite3_stmt> statements = [];
    private readonly XxHash128 hash = new();

    private SaveFile(SQLiteConnection connection)
    {
        this.connection = connection;
        raw.sqlite3_create_function(connection.Handle, "digest", -1, raw.SQLITE_UTF8 | raw.SQLITE_DETERMINISTIC, null, Digest);
        raw.sqlite3_create_function(connection.Handle, "add_up", 2, raw.SQLITE_UTF8, null, AddUp);

        // SQLite would write a log into the file at closing, even one that was left behind by another file.
        raw.sqlite3_db_config(connection.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
    }

    /// <summary>How many changes this save has seen: of two files the higher number is the newer one.</summary>
    public long Progress => Has("setting") ? Count("SELECT CAST(value AS INTEGER) FROM setting WHERE name = 'progress'") : 0;

    /// <summary>The sum of the digests of all rows that must not be lost. It tells two states apart, and shows a missing row.</summary>
    public long Sum { get; set; }

    /// <summary>When the first player came; of two files with another beginning each holds another town. Null in one without players.</summary>
    public string? Began => !Has("setting") ? null : Read("SELECT value FROM setting WHERE name = 'began'", static row => row.Text(0)).FirstOrDefault();

    /// <summary>The number of the sitting in which the file was last written; 0 when an earlier program wrote it.</summary>
    public long Sitting => Has("place") ? Count("SELECT sitting FROM place WHERE progress = ?", Progress) : 0;

    /// <summary>
    /// The file's name leads elsewhere or nowhere: it was deleted, or a cloud drive has put another one there. The system lets a
    /// program write on in the old one, and drops it all at the end. Never on Windows, which doesn't allow that.
    /// </summary>
    public bool HasMoved => sqlite3_file_control(connection.Handle, null, HasMovedQuestion, out var answer) == raw.SQLITE_OK && answer != 0;

    private const int HasMovedQuestion = 20;

    /// <summary>
    /// Keeps a folder for this server alone until the end of the process, or until the result is disposed of. Its files can still
    /// be read and copied. Throws <see cref="IOException"/> like <see cref="Open"/>.
    /// </summary>
    public static IDisposable Hold(string folder)
    {
        var path = Path.Combine(folder, "town.lock");
        SQLiteConnection? connection = null;
        try
        {
            MakePrivate(path);
            connection = new SQLiteConnection(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.FullMutex);
            connection.ExecuteScalar<string>("PRAGMA journal_mode = MEMORY"); // Nothing is ever written.
            connection.Execute("BEGIN EXCLUSIVE");
            return connection;
        }
        catch (SQLiteException refusal)
        {
            connection?.Dispose();
            throw Translate(refusal, path);
        }
    }

    /// <summary>
    /// Opens a file as it is, or an empty one. Throws <see cref="IOException"/> with a reason for the player when another server
    /// has it open or it can't be written, and <see cref="SQLiteException"/> when it is no sound database.
    /// </summary>
    /// <param name="isCutOff">Reads what there is of a file whose end is missing.</param>
    public static SaveFile Open(string path, bool isCutOff = false)
    {
        SaveFile? file = null;
        try
        {
            MakePrivate(path);
            file = new SaveFile(new SQLiteConnection(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.FullMutex));
            if (isCutOff)
            {
                file.Execute("PRAGMA writable_schema = ON");
            }

            file.Execute("PRAGMA locking_mode = EXCLUSIVE");
            file.Execute("PRAGMA journal_mode = WAL");

            // The log reaches the system with every commit and the disk at checkpoints: a killed game loses nothing, a power
            // cut at worst the last moments, and no request waits for the disk.
            file.Execute("PRAGMA synchronous = NORMAL");
            return file;
        }
        catch (Exception fault)
        {
            file?.Dispose();
            throw fault is SQLiteException refusal ? Translate(refusal, path) : fault;
        }
    }

    /// <summary>Makes the tables of a new file. Belongs inside a transaction.</summary>
    public void Lay()
    {
        foreach (var statement in Table.Kept.Select(static table => table.Creation).Concat(Table.Passing))
        {
            Execute(statement);
        }
    }

    /// <summary>Makes ready for changes: from now on <see cref="Sum"/> follows them.</summary>
    public void Watch()
    {
        Execute(Table.Place);
        Execute("PRAGMA temp_store = MEMORY");
        Execute("PRAGMA recursive_triggers = ON"); // Otherwise a replaced row goes unnoticed.
        foreach (var trigger in Table.Kept.SelectMany(static table => table.Triggers))
        {
            Execute(trigger);
        }

        AddUp();
    }

    /// <summary>Whether the file has no tables yet.</summary>
    public bool IsEmpty() => Count("SELECT count(*) FROM sqlite_schema") == 0;

    /// <summary>Whether the file is of the time before rows had digests.</summary>
    public bool IsOfOldForm() => Count("SELECT count(*) FROM pragma_table_info('record') WHERE name IN ('body', 'digest')") == 1;

    /// <summary>Whether all pages hang together.</summary>
    public bool IsSound() => Read("PRAGMA quick_check(1)", static row => row.Text(0)) is ["ok"];

    /// <summary>Whether all pages, tables and rows are as this program wrote them, and none is missing.</summary>
    public bool IsWhole() =>
        IsSound()
        && Table.Kept.Select(static table => table.Creation).Concat(Table.Passing).All(statement => Count("SELECT count(*) FROM sqlite_schema WHERE sql = ?", statement) == 1)
        && Array.TrueForAll(Table.Kept, table => Count(table.DamagedRows) == 0)
        && AddUp() is var sum
        && (!Has("place") || Count("SELECT count(*) FROM place WHERE progress = ? AND sum <> ?", Progress, sum) == 0);

    public void Execute(string sql, params ReadOnlySpan<object?> values)
    {
        var statement = Prepare(sql, values);
        try
        {
            while (Step(statement))
            {
            }
        }
        finally
        {
            raw.sqlite3_reset(statement);
        }
    }

    public List<T> Read<T>(string sql, Func<Row, T> read, params ReadOnlySpan<object?> values)
    {
        var rows = new List<T>();
        var statement = Prepare(sql, values);
        try
        {
            while (Step(statement))
            {
                rows.Add(read(new Row(statement)));
            }
        }
        finally
        {
            raw.sqlite3_reset(statement);
        }

        return rows;
    }

    /// <summary>The number that a query gives; 0 without a row.</summary>
    public long Count(string sql, params ReadOnlySpan<object?> values)
    {
        var statement = Prepare(sql, values);
        try
        {
            return Step(statement) ? raw.sqlite3_column_int64(statement, 0) : 0;
        }
        finally
        {
            raw.sqlite3_reset(statement);
        }
    }

    /// <summary>Brings all changes from the log into the file itself, and onto the disk.</summary>
    public void Checkpoint() => Execute("PRAGMA wal_checkpoint(TRUNCATE)");

    /// <summary>Writes the present state into another file, which appears whole or not at all.</summary>
    public void CopyTo(string path)
    {
        var unfinished = path + ".new";
        Remove(unfinished);
        MakePrivate(unfinished);
        Execute("VACUUM INTO ?", unfinished);
        Replace(path, unfinished);
    }

    /// <summary>
    /// Puts a closed file, whose log is empty, in the place of another closed one. One of them is there at any moment, should the
    /// server be killed.
    /// </summary>
    public static void Replace(string path, string by)
    {
        // A log that outlives its file would be taken for the new one's.
        File.Delete(path + "-wal");
        File.Delete(path + "-shm");
        File.Move(by, path, overwrite: true);
        File.Delete(by + "-wal");
    }

    public void Dispose()
    {
        foreach (var statement in statements.Values)
        {
            raw.sqlite3_finalize(statement);
        }

        connection.Dispose();
    }

    /// <summary>Deletes a closed file with its log.</summary>
    public static void Remove(string path)
    {
        foreach (var suffix in Suffixes)
        {
            File.Delete(path + suffix);
        }
    }

    /// <summary>Endings of the files that make up one database.</summary>
    public static readonly string[] Suffixes = ["-wal", "-shm", ""];

    /// <summary>Lets only the user read the file. SQLite gives its log equal rights.</summary>
    private static void MakePrivate(string path)
    {
        const UnixFileMode own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (!File.Exists(path))
        {
            // Another start may make it at this moment.
            var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite };
            if (!OperatingSystem.IsWindows())
            {
                options.UnixCreateMode = own;
            }

            new FileStream(path, options).Dispose();
        }
        else if (!OperatingSystem.IsWindows() && File.GetUnixFileMode(path) is var mode && (mode & ~own) != 0)
        {
            File.SetUnixFileMode(path, mode & own);
        }
    }

    private static Exception Translate(SQLiteException fault, string path) => fault.Result switch
    {
        SQLite3.Result.Busy or SQLite3.Result.Locked => new IOException($"Another game is using {path}. Close it first.", fault),
        SQLite3.Result.CannotOpen or SQLite3.Result.Full or SQLite3.Result.IOError or SQLite3.Result.Perm => new IOException($"{path} cannot be written: {fault.Message}", fault),
        SQLite3.Result.ReadOnly when new FileInfo(path).IsReadOnly => new IOException($"{path} cannot be written: {fault.Message}", fault),
        _ => fault,
    };

    private sqlite3_stmt Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!statements.TryGetValue(sql, out var statement))
        {
            Check(raw.sqlite3_prepare_v2(connection.Handle, sql, out statement));
            statements[sql] = statement;
        }

        for (var i = 0; i < values.Length; i++)
        {
            Check(values[i] switch
            {
                null => raw.sqlite3_bind_null(statement, i + 1),
                int number => raw.sqlite3_bind_int64(statement, i + 1, number),
                long number => raw.sqlite3_bind_int64(statement, i + 1, number),
                string text => raw.sqlite3_bind_text(statement, i + 1, text),
                byte[] bytes => raw.sqlite3_bind_blob(statement, i + 1, bytes),
                var other => throw new ArgumentException($"{other.GetType()} has no place in the save file."),
            });
        }

        return statement;
    }

    private bool Step(sqlite3_stmt statement)
    {
        var result = raw.sqlite3_step(statement);
        if (result is not (raw.SQLITE_ROW or raw.SQLITE_DONE))
        {
            Check(result);
        }

        return result == raw.SQLITE_ROW;
    }

    private void Check(int result)
    {
        if (result != raw.SQLITE_OK)
        {
            throw SQLiteException.New((SQLite3.Result)(result & 0xFF), raw.sqlite3_errmsg(connection.Handle).utf8_to_string());
        }
    }

    private bool Has(string table) => Count("SELECT count(*) FROM sqlite_schema WHERE name = ?", table) > 0;

    private long AddUp()
    {
        Sum = 0;
        foreach (var table in Table.Kept)
        {
            Count(table.AddUp);
        }

        return Sum;
    }

    /// <summary>The SQL function that brings a row's digest into <see cref="Sum"/>, or takes it out again.</summary>
    private void AddUp(sqlite3_context context, object data, sqlite3_value[] values)
    {
        if (raw.sqlite3_value_blob(values[0]) is { Length: 16 } digest)
        {
            Sum = unchecked(Sum + (raw.sqlite3_value_int(values[1]) * BinaryPrimitives.ReadInt64LittleEndian(digest)));
        }

        raw.sqlite3_result_int(context, 1);
    }

    [DllImport("e_sqlite3")]
    private static extern int sqlite3_file_control(sqlite3 database, string? name, int question, out int answer);

    /// <summary>The SQL function by which a row's digest is made and checked. Each value counts with its kind and length.</summary>
    private void Digest(sqlite3_context context, object data, sqlite3_value[] values)
    {
        Span<byte> head = stackalloc byte[9];
        foreach (var value in values)
        {
            var isNumber = raw.sqlite3_value_type(value) == raw.SQLITE_INTEGER;
            var body = isNumber ? default : raw.sqlite3_value_blob(value);
            head[0] = isNumber ? (byte)1 : (byte)0;
            BinaryPrimitives.WriteInt64LittleEndian(head[1..], isNumber ? raw.sqlite3_value_int64(value) : body.Length);
            hash.Append(head);
            hash.Append(body);
        }

        Span<byte> digest = stackalloc byte[16];
        hash.GetHashAndReset(digest);
        raw.sqlite3_result_blob(context, digest);
    }
}

/// <summary>The present row of a query. Its columns count from 0.</summary>
internal readonly struct Row(sqlite3_stmt statement)
{
    public int Int(int column) => raw.sqlite3_column_int(statement, column);

    public string Text(int column) => raw.sqlite3_column_text(statement, column).utf8_to_string() ?? "";

    /// <summary>A text as it lies in the file. Gone with the next row.</summary>
    public ReadOnlySpan<byte> Utf8(int column) => raw.sqlite3_column_blob(statement, column);

    public byte[] Bytes(int column) => raw.sqlite3_column_blob(statement, column).ToArray();

    /// <summary>A column as it can be written again.</summary>
    public object? Value(int column) => raw.sqlite3_column_type(statement, column) switch
    {
        raw.SQLITE_INTEGER => raw.sqlite3_column_int64(statement, column),
        raw.SQLITE_NULL => null,
        _ => Text(column),
    };
}
