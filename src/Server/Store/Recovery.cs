using SQLite;

namespace Marrowby.Server;

/// <summary>What the player has to be told about the save that was found at the start.</summary>
internal enum Loss
{
    None,

    /// <summary>There was a save once, and none of its files is left.</summary>
    Gone,

    /// <summary>A few records could not be read, and the town goes on without them.</summary>
    Part,

    /// <summary>Nothing could be read, and a new save has been begun.</summary>
    All,
}

/// <summary>
/// Opens the save at the start of the server. It lies in two files, and the newest whole one counts. Where neither is whole, a
/// new one is made of all rows that can still be read.
/// </summary>
internal sealed class Recovery(string path, DateTimeOffset now, Action<string> log)
{
    private readonly string twinPath = path + Quorrel.TwinFile.TwinExtension;

    private enum State
    {
        Missing,
        Whole,
        Damaged,

        /// <summary>Written before rows had digests.</summary>
        Old,
    }

    public Loss Loss { get; private set; }

    /// <summary>Where a damaged file went; null when there was none.</summary>
    public string? SetAside { get; private set; }

    /// <summary>
    /// The save, and its twin where that says the same. Throws <see cref="IOException"/> when another server has the save open or
    /// the folder cannot be written.
    /// </summary>
    /// <param name="wasHere">There has been a save in this folder before.</param>
    public (SaveFile Town, SaveFile? Twin) Open(bool wasHere)
    {
        Resume();
        var (town, state) = Look(path);
        var (twin, twinState) = Look(twinPath);
        if (state == State.Whole && (twinState != State.Whole || twin!.Progress <= town!.Progress))
        {
            if (twinState == State.Whole && twin!.Progress == town!.Progress)
            {
                return (town, twin);
            }

            twin?.Dispose();
            return (town!, null);
        }

        town?.Dispose();
        if (twinState == State.Whole)
        {
            log($"The save file is {state} and gives way to its twin.");
            PutAside(path, state);
            twin!.CopyTo(path);
            return (SaveFile.Open(path), twin);
        }

        twin?.Dispose();
        Rebuild((path, state), (twinPath, twinState));
        if (state == State.Missing && twinState == State.Missing)
        {
            Loss = wasHere ? Loss.Gone : Loss.None;
        }

        return (SaveFile.Open(path), null);
    }

    /// <summary>Takes the new save where the server was killed after it had put the damaged one aside.</summary>
    private void Resume()
    {
        var unfinished = path + ".new";
        if (File.Exists(path) || !File.Exists(unfinished))
        {
            return;
        }

        // The log goes first, so that this can be interrupted as well.
        foreach (var suffix in SaveFile.Suffixes.Where(suffix => File.Exists(unfinished + suffix)))
        {
            File.Move(unfinished + suffix, path + suffix, overwrite: true);
        }
    }

    private static (SaveFile? File, State State) Look(string path)
    {
        if (!File.Exists(path))
        {
            return (null, State.Missing);
        }

        SaveFile? file = null;
        try
        {
            file = SaveFile.Open(path);
            return (file, file.IsEmpty() ? State.Missing : file.IsOfOldForm() ? State.Old : file.IsWhole() ? State.Whole : State.Damaged);
        }
        catch (SQLiteException)
        {
            file?.Dispose();
            return (null, State.Damaged);
        }
    }

    /// <summary>Makes a new save of what the files still tell, those of the first before those of the second.</summary>
    private void Rebuild(params (string Path, State State)[] sources)
    {
        var unfinished = path + ".new";
        SaveFile.Remove(unfinished);
        var rows = 0;
        using (var fresh = SaveFile.Open(unfinished))
        {
            // Tables without their rows would look like a sound save, should the server be killed here.
            fresh.Execute("BEGIN IMMEDIATE");
            fresh.Lay();
            foreach (var source in sources.Where(static source => source.State is State.Old or State.Damaged))
            {
                rows += TakeOver(fresh, source.Path, source.State);
            }

            fresh.Execute("COMMIT");

            // Throws on a full disk. Closing the file would leave its rows in the log without a word, and the log doesn't move along.
            fresh.Checkpoint();
        }

        if (Array.Exists(sources, static source => source.State == State.Damaged))
        {
            Loss = rows > 0 ? Loss.Part : Loss.All;
        }

        foreach (var source in sources)
        {
            // An old file that could be read in part only may still tell more to a patient reader.
            PutAside(source.Path, source.State == State.Old && Loss != Loss.None ? State.Damaged : source.State);
        }

        SaveFile.Replace(path, unfinished);
    }

    /// <summary>Copies what can be read of a file, and returns how many records that was.</summary>
    private int TakeOver(SaveFile fresh, string source, State state)
    {
        try
        {
            using var file = SaveFile.Open(source);
            return Table.Kept.Sum(table => TakeOver(fresh, file, table, source, state));
        }
        catch (SQLiteException damage) when (damage.Result != SQLite3.Result.Full)
        {
            NotePart(source, damage);
            return 0;
        }
    }

    /// <summary>Copies what can be read of one table, because the next may be sound where this one is not.</summary>
    private int TakeOver(SaveFile fresh, SaveFile file, Table table, string source, State state)
    {
        var records = 0;
        try
        {
            file.Read(state == State.Old ? table.Rows : table.WholeRows, row =>
            {
                fresh.Execute(table.PutIfMissing, [.. Enumerable.Range(0, table.Width).Select(row.Value)]);
                return records += table == Table.Record ? 1 : 0;
            });
        }
        catch (SQLiteException missing) when (state == State.Old && missing.Result == SQLite3.Result.Error)
        {
            log($"{source} is older than one of the tables: {missing.Message}");
        }
        catch (SQLiteException damage) when (damage.Result != SQLite3.Result.Full)
        {
            NotePart(source, damage);
        }

        return records;
    }

    private void NotePart(string source, SQLiteException damage)
    {
        log($"{source} can be read in part only: {damage.Message}");
        Loss = Loss.Part;
    }

    /// <summary>Keeps a damaged file under another name, in case that more can be saved by hand.</summary>
    private void PutAside(string file, State state)
    {
        if (state != State.Damaged)
        {
            return;
        }

        var aside = $"{file}.damaged-{now:yyyyMMdd-HHmmss}";
        SetAside ??= aside;
        foreach (var suffix in SaveFile.Suffixes.Where(suffix => File.Exists(file + suffix)))
        {
            File.Move(file + suffix, aside + suffix, overwrite: true);
        }
    }
}
