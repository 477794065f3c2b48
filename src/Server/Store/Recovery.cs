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

    /// <summary>Two towns, or two states of one, lay in the folder. The one that was played longer is open.</summary>
    Other,
}

/// <summary>
/// Opens the save at the start of the server. It lies in two files, but a player, or a cloud drive, may have copied others over them
/// or beside them. The newest whole one counts. Where none is whole, a new one is made of all rows that can still be read. Nothing
/// that can be read is overwritten, unless all of it stands in the newest file as well: it gets another name.
/// </summary>
internal sealed class Recovery(string path, DateTimeOffset now, Action<string> log)
{
    /// <summary>Stands in the name of each file that a server has written beside a place that was taken from it.</summary>
    public const string Rescued = ".rescued-";

    private readonly string twinPath = path + Quorrel.TwinFile.TwinExtension;

    /// <summary>The later ones go before the earlier.</summary>
    private enum State
    {
        Missing,
        Damaged,
        Whole,

        /// <summary>
        /// Written before rows had digests, and sound as far as can be told. Since then each town has two files, so where one of these
        /// lies beside a newer one, somebody has put it there.
        /// </summary>
        Old,
    }

    public Loss Loss { get; private set; }

    /// <summary>Where a file went that the player should know of; null when there was none.</summary>
    public string? SetAside { get; private set; }

    /// <summary>
    /// The save, and its twin where that says the same. Throws <see cref="IOException"/> when another server has the save open or
    /// the folder cannot be written.
    /// </summary>
    /// <param name="wasHere">There has been a save in this folder before.</param>
    public (SaveFile Town, SaveFile? Twin) Open(bool wasHere)
    {
        Resume();
        var (town, twin) = (Look(path), Look(twinPath));
        var newest = twin.IsNewerThan(town) ? twin : town;
        newest = LookForCopy(newest) ?? newest;
        if (newest.State == State.Whole)
        {
            PutRescuedAway(newest);
            if (newest == town && twin.State == State.Whole && twin.Sum == town.Sum && twin.Progress == town.Progress)
            {
                return (SaveFile.Open(path), SaveFile.Open(twinPath));
            }

            foreach (var other in new[] { twin, town }.Where(other => other != newest && !newest.Knows(other)))
            {
                PutAside(other, newest);
            }

            if (newest != town)
            {
                log($"{newest.Path} is the newest save and takes the place of {path}.");
                using var source = SaveFile.Open(newest.Path);
                source.CopyTo(path);
            }

            if (newest != town && newest != twin)
            {
                Loss = town.State == State.Missing && twin.State == State.Missing ? Loss.None : Loss.Other;
                PutAside(newest, newest);
            }

            return (SaveFile.Open(path), null);
        }

        Rebuild(newest, newest == town ? twin : town);
        if (town.State == State.Missing && twin.State == State.Missing)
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

    /// <summary>Looks at a file, and leaves it as it is unless its log belongs to another one.</summary>
    private Found Look(string file)
    {
        var found = LookAt(file);
        if (found.State != State.Damaged || !File.Exists(file + "-wal") || new FileInfo(file + "-wal").Length == 0)
        {
            return found;
        }

        // The log of a killed game stays behind when a kept file is copied over that game's own. Read together they make neither town.
        var alone = file + ".alone";
        SaveFile.Remove(alone);
        File.Copy(file, alone);
        var withoutLog = LookAt(alone);
        SaveFile.Remove(alone);
        if (withoutLog.State is State.Damaged or State.Missing)
        {
            return found;
        }

        log($"The log of {file} belongs to another file.");
        File.Move(file + "-wal", NewName(file, "kept") + "-wal");
        File.Delete(file + "-shm");
        return withoutLog with { Path = file };
    }

    private static Found LookAt(string path)
    {
        if (!File.Exists(path))
        {
            return new Found(path, State.Missing);
        }

        var found = new Found(path, State.Damaged);
        try
        {
            using var file = SaveFile.Open(path);
            if (file.IsEmpty())
            {
                return found with { State = State.Missing };
            }

            found = found with { Began = file.Began, Progress = file.Progress, Sitting = file.Sitting };
            var state = file.IsOfOldForm() ? file.IsSound() ? State.Old : State.Damaged : file.IsWhole() ? State.Whole : State.Damaged;
            return found with { State = state, Sum = file.Sum };
        }
        catch (SQLiteException)
        {
            return found;
        }
    }

    /// <summary>
    /// A state of the same town that lies beside it under another name and is newer. Cloud drives make such files when two machines
    /// have played on with one save. Who has put both files away wants to begin anew: then only what a server has rescued counts.
    /// </summary>
    private Found? LookForCopy(Found present)
    {
        // Whoever has put a town away begins anew, even if the first start of the new one was broken off.
        var isNew = present is { State: State.Missing } or { State: State.Whole, Began: null };
        return Directory.GetFiles(Path.GetDirectoryName(path)!, "town*")
            .Where(file => file != path && file != twinPath && Path.GetExtension(file) is ".db" or Quorrel.TwinFile.TwinExtension)
            .Where(file => !isNew || Path.GetFileName(file).Contains(Rescued, StringComparison.Ordinal))
            .Select(LookAt)
            .Where(copy => copy.State == State.Whole && copy.IsNewerThan(present) && !copy.IsOfAnotherTown(present))
            .MaxBy(static copy => copy.Progress);
    }

    /// <summary>Makes a new save of what the files still tell, those of the first before those of the second.</summary>
    private void Rebuild(Found first, Found second)
    {
        var unfinished = path + ".new";
        SaveFile.Remove(unfinished);
        var rows = 0;
        using (var fresh = SaveFile.Open(unfinished))
        {
            // Tables without their rows would look like a sound save, should the server be killed here.
            fresh.Execute("BEGIN IMMEDIATE");
            fresh.Lay();
            rows += TakeOver(fresh, first);
            if (first.State != State.Old && (rows == 0 || !second.IsOfAnotherTown(first)))
            {
                rows += TakeOver(fresh, second);
            }

            fresh.Execute("COMMIT");

            // Throws on a full disk. Closing the file would leave its rows in the log without a word, and the log doesn't move along.
            fresh.Checkpoint();
        }

        if (first.State == State.Damaged)
        {
            Loss = rows > 0 ? Loss.Part : Loss.All;
        }

        // The town's own place goes first: from then on the new save is taken, should the server be killed here.
        foreach (var file in new[] { first, second }.OrderByDescending(file => file.Path == path))
        {
            PutAside(file, first);
        }

        SaveFile.Replace(path, unfinished);
    }

    /// <summary>Copies what can be read of a file, and returns how many records that was.</summary>
    private int TakeOver(SaveFile fresh, Found source)
    {
        if (source.State == State.Missing)
        {
            return 0;
        }

        try
        {
            using var file = SaveFile.Open(source.Path, isCutOff: true);
            var state = file.IsOfOldForm() ? State.Old : source.State;
            return Table.Kept.Sum(table => TakeOver(fresh, file, table, source.Path, state));
        }
        catch (SQLiteException damage) when (damage.Result != SQLite3.Result.Full)
        {
            NotePart(source.Path, damage);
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

    /// <summary>Keeps a file under another name. The player is told of one that knew something of its own.</summary>
    private void PutAside(Found file, Found opened)
    {
        if (file.State == State.Missing)
        {
            return;
        }

        var aside = NewName(file.Path, file.State == State.Damaged ? "damaged" : "kept");
        foreach (var suffix in SaveFile.Suffixes.Where(suffix => File.Exists(file.Path + suffix)))
        {
            File.Move(file.Path + suffix, aside + suffix);
        }

        log($"{file.Path} lies in {aside} now.");
        if (Loss == Loss.None && file.IsOfAnotherSitting(opened))
        {
            Loss = Loss.Other;
        }

        if (Loss != Loss.None)
        {
            SetAside ??= aside;
        }
    }

    /// <summary>What was rescued once and is older now must not come back when the player begins anew.</summary>
    private void PutRescuedAway(Found opened)
    {
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(path)!, $"town*{Rescued}*.db").Where(file => file != opened.Path))
        {
            File.Move(file, NewName(file, "kept"));
        }
    }

    /// <summary>A name that no file has yet.</summary>
    private string NewName(string file, string why)
    {
        var name = $"{file}.{why}-{now:yyyyMMdd-HHmmss}";
        return Enumerable.Range(1, int.MaxValue).Select(number => number == 1 ? name : $"{name}-{number}").First(static free => !SaveFile.Suffixes.Any(suffix => File.Exists(free + suffix)));
    }

    /// <summary>What a look at a file has shown.</summary>
    private sealed record Found(string Path, State State)
    {
        public string? Began { get; init; }

        public long Progress { get; init; }

        public long Sitting { get; init; }

        public long Sum { get; init; }

        /// <summary>Whether this file is the one to open.</summary>
        public bool IsNewerThan(Found other) => (State, Progress).CompareTo((other.State, other.Progress)) > 0;

        /// <summary>Whether all that the other file tells stands in this one as well.</summary>
        public bool Knows(Found other) => other.State == State.Whole && (other.Sum == Sum || (other.Sitting == Sitting && Sitting != 0));

        public bool IsOfAnotherTown(Found other) => Began is not null && other.Began is not null && Began != other.Began;

        public bool IsOfAnotherSitting(Found other) => IsOfAnotherTown(other) || (Sitting != other.Sitting && Sitting != 0 && other.Sitting != 0);
    }
}
