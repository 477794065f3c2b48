using System.Diagnostics;
using SQLite;

namespace Marrowby.Server;

/// <summary>
/// The save of all players. Two files hold the same, so that no damage to one of them costs anything: every change goes into the
/// first within the request, and into its twin right after.
/// </summary>
internal sealed class Database : IDisposable
{
    private static readonly TimeSpan BetweenCheckpoints = TimeSpan.FromMinutes(1);

    private readonly string path;
    private readonly Action<string> log;
    private readonly IDisposable hold;
    private readonly SaveFile town;
    private readonly List<(string Sql, object?[] Values)> changes = [];
    private long sitting;
    private SaveFile? twin;
    private long progress;
    private long sumBefore;
    private long tidiedAt;
    private bool isChanging;
    private bool isClosed;

    private Database(string path, IDisposable hold, SaveFile town, SaveFile? twin, Action<string> log)
    {
        this.path = path;
        this.hold = hold;
        this.town = town;
        this.twin = twin;
        this.log = log;
        progress = town.Progress;
        tidiedAt = Stopwatch.GetTimestamp();
    }

    /// <summary>What the player has to be told about the save that was found at the start.</summary>
    public Loss Loss { get; private init; }

    /// <inheritdoc cref="Recovery.SetAside"/>
    public string? SetAside { get; private init; }

    /// <summary>Whether <see cref="Tidy"/> has something to do.</summary>
    public bool IsUntidy => tidiedAt == 0 || Stopwatch.GetElapsedTime(tidiedAt) >= BetweenCheckpoints;

    private string TwinPath => path + Quorrel.TwinFile.TwinExtension;

    private string RescuePath => Path.ChangeExtension(path, $"{Recovery.Rescued}{sitting:x}.db");

    /// <summary>
    /// Opens the save of a folder or begins one. Throws <see cref="IOException"/> when another server has it open or the folder
    /// cannot be written.
    /// </summary>
    /// <param name="wasHere">Whether there has been a save in this folder before.</param>
    public static Database Open(string folder, DateTimeOffset now, Func<bool> wasHere, Action<string> log)
    {
        var path = Path.Combine(folder, "town.db");
        MakePrivate(folder, isOurs: File.Exists(path));

        // Of two starts at the same moment, the second must not even look while the first one mends.
        var hold = SaveFile.Hold(folder);
        try
        {
            var recovery = new Recovery(path, now, log);
            var (town, twin) = recovery.Open(wasHere());
            var database = new Database(path, hold, town, twin, log) { Loss = recovery.Loss, SetAside = recovery.SetAside };
            database.SitDown();
            return database;
        }
        catch
        {
            hold.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Runs all of <paramref name="work"/> or, when it throws, none of it. Work that writes nothing costs nothing.
    /// </summary>
    public void Transact(Action work)
    {
        try
        {
            work();
            if (isChanging)
            {
                Write(Table.Setting.Put, "progress", $"{++progress}");
                Write(Table.PutPlace, progress, sitting, town.Sum);
                town.Execute("COMMIT");
                isChanging = false;
            }
        }
        catch
        {
            Undo();
            throw;
        }

        Follow();
    }

    /// <summary>Changes rows that must not be lost. Belongs inside <see cref="Transact"/>.</summary>
    public void Write(string sql, params object?[] values)
    {
        WritePassing(sql, values);
        changes.Add((sql, values));
    }

    /// <summary>Changes rows that can be had again. Belongs inside <see cref="Transact"/>.</summary>
    public void WritePassing(string sql, params ReadOnlySpan<object?> values)
    {
        if (!isChanging)
        {
            LookForFile();
            town.Execute("BEGIN IMMEDIATE");
            sumBefore = town.Sum;
            isChanging = true;
        }

        town.Execute(sql, values);
    }

    /// <inheritdoc cref="SaveFile.Read"/>
    public List<T> Read<T>(string sql, Func<Row, T> read, params ReadOnlySpan<object?> values) => town.Read(sql, read, values);

    /// <inheritdoc cref="SaveFile.Count"/>
    public long Count(string sql, params ReadOnlySpan<object?> values) => town.Count(sql, values);

    /// <summary>A value that is set when it is first asked for, and again when the kept one can't be true.</summary>
    public string Keep(string name, string first, Predicate<string> isPossible)
    {
        if (Find(name) is { } kept && isPossible(kept))
        {
            return kept;
        }

        Transact(() => Write(Table.Setting.Put, name, first));
        return first;
    }

    /// <summary>A value of <see cref="Table.Setting"/>, or null.</summary>
    public string? Find(string name) => town.Read("SELECT value FROM setting WHERE name = ?", static row => row.Text(0), name).FirstOrDefault();

    /// <summary>Lets the next <see cref="Tidy"/> come at once: something was written that there was no file of yet.</summary>
    public void TidySoon() => tidiedAt = 0;

    /// <summary>
    /// Brings what was answered from the logs into the files themselves, once a minute, because a log that is damaged or left
    /// behind is dropped without a word. Makes a new twin where the old one has failed.
    /// </summary>
    public void Tidy()
    {
        if (!IsUntidy)
        {
            return;
        }

        tidiedAt = Stopwatch.GetTimestamp();
        MakeTwin();
        EmptyLogs();
    }

    public void Dispose()
    {
        if (isClosed)
        {
            return;
        }

        isClosed = true;
        EmptyLogs();
        town.Dispose();
        twin?.Dispose();
        hold.Dispose();
    }

    /// <summary>Lets only the user into a new folder, or into one that has held a save already.</summary>
    private static void MakePrivate(string folder, bool isOurs)
    {
        const UnixFileMode own = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
        }
        else if (!Directory.Exists(folder))
        {
            Directory.CreateDirectory(folder, own);
        }
        else if (isOurs && (File.GetUnixFileMode(folder) & ~own) != 0)
        {
            File.SetUnixFileMode(folder, own);
        }
    }

    /// <summary>
    /// Notes the new sitting, and on the disk at once: whoever finds one of the files with another one's log or twin can then tell.
    /// Where the twin can't be written, on a full disk, it stays as the last sitting left it. That one then goes on, or the next start
    /// would take the two for different towns.
    /// </summary>
    private void SitDown()
    {
        town.Watch();
        MakeTwin();
        var last = town.Sitting;
        var next = Random.Shared.NextInt64(1, long.MaxValue);
        sitting = last == 0 ? next : last;
        try
        {
            if (twin is not null)
            {
                twin.Execute(Table.Place);
                twin.Execute(Table.PutPlace, progress, next, town.Sum);
                sitting = next;
            }

            town.Execute(Table.PutPlace, progress, sitting, town.Sum);
        }
        catch (SQLiteException fault)
        {
            log($"The save file can't be written for now: {fault.Message}");
        }

        EmptyLogs();
    }

    private void EmptyLogs()
    {
        try
        {
            town.Checkpoint();
            twin?.Checkpoint();
        }
        catch (SQLiteException fault)
        {
            log($"The save file stays in its log for now: {fault.Message}");
        }
    }

    private void Undo()
    {
        changes.Clear();
        if (!isChanging)
        {
            return;
        }

        isChanging = false;
        town.Sum = sumBefore;
        try
        {
            town.Execute("ROLLBACK");
        }
        catch (SQLiteException)
        {
            // A full disk has rolled back already.
        }
    }

    /// <summary>
    /// Tells the twin what has been committed. Where it can't be written the game goes on without it, until <see cref="Tidy"/>
    /// makes a new one.
    /// </summary>
    private void Follow()
    {
        if (changes.Count == 0)
        {
            return;
        }

        try
        {
            twin?.Execute("BEGIN IMMEDIATE");
            foreach (var (sql, values) in changes)
            {
                twin?.Execute(sql, values);
            }

            twin?.Execute("COMMIT");
        }
        catch (SQLiteException fault)
        {
            log($"The save file has lost its twin: {fault.Message}");
            twin!.Dispose();
            twin = null;
        }

        changes.Clear();
    }

    private void MakeTwin()
    {
        if (twin is not null)
        {
            return;
        }

        try
        {
            town.CopyTo(TwinPath);
            twin = SaveFile.Open(TwinPath);
        }
        catch (Exception fault) when (fault is SQLiteException or IOException or UnauthorizedAccessException)
        {
            log($"The save file has no twin: {fault.Message}");
        }
    }

    /// <summary>
    /// Refuses to write where nothing would last. What was answered until now is kept beside the place that was taken, where the next
    /// start finds it.
    /// </summary>
    private void LookForFile()
    {
        if (!town.HasMoved)
        {
            return;
        }

        try
        {
            if (!File.Exists(RescuePath))
            {
                town.CopyTo(RescuePath);
            }
        }
        catch (Exception fault) when (fault is SQLiteException or IOException or UnauthorizedAccessException)
        {
            log($"The town can't be kept: {fault.Message}");
        }

        throw SQLiteException.New(SQLite3.Result.CannotOpen, $"{path} has been deleted or replaced");
    }
}
