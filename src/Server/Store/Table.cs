namespace Marrowby.Server;

/// <summary>
/// A table of the save file. Rows of what must not be lost carry a digest of their other columns, by which a damaged one shows,
/// and are written into both files.
/// </summary>
internal sealed class Table
{
    /// <summary>Documents of the households, one for each thing that they own: a request writes only what it changed.</summary>
    public static readonly Table Record = new("record", "household, kind, id", "household INTEGER", "kind TEXT", "id INTEGER", "body TEXT NOT NULL");

    /// <summary>What the server keeps for all players.</summary>
    public static readonly Table Setting = new("setting", "name", "name TEXT", "value TEXT NOT NULL");

    /// <summary>Which device plays which household.</summary>
    public static readonly Table Account = new("account", "device", "device TEXT", "household INTEGER NOT NULL");

    /// <summary>Codes with which another device takes a household over.</summary>
    public static readonly Table Transfer = new("transfer", "code", "code TEXT", "pass TEXT NOT NULL", "household INTEGER NOT NULL");

    /// <summary>Which account elsewhere belongs to which household.</summary>
    public static readonly Table Social = new("social", "account", "account TEXT", "household INTEGER NOT NULL");

    /// <summary>The tables whose rows must not be lost.</summary>
    public static readonly Table[] Kept = [Record, Setting, Account, Transfer, Social];

    /// <summary>Tables of what can be had again: who is signed in, and the latest answers in case they have to be repeated.</summary>
    public static readonly string[] Passing =
    [
        "CREATE TABLE session (token TEXT PRIMARY KEY, household INTEGER NOT NULL, expires INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE answer (number INTEGER PRIMARY KEY, household INTEGER, request TEXT, question BLOB, status INTEGER, body BLOB, UNIQUE (household, request))",
    ];

    /// <summary>
    /// Where the save stands in time, in one row. Each start of a server begins a sitting with a number of its own, so of two files of
    /// one sitting the newer knows all that the older does.
    /// </summary>
    public const string Place = "CREATE TABLE IF NOT EXISTS place (id INTEGER PRIMARY KEY, progress INTEGER, sitting INTEGER, sum INTEGER)";

    public const string PutPlace = "INSERT OR REPLACE INTO place VALUES (1, ?, ?, ?)";

    private Table(string name, string key, params string[] columns)
    {
        var names = columns.Select(static column => column.Split(' ')[0]).ToList();
        var places = string.Join(", ", Enumerable.Range(1, columns.Length).Select(static place => $"?{place}"));
        Width = columns.Length;
        Creation = $"CREATE TABLE {name} ({string.Join(", ", columns)}, digest BLOB, PRIMARY KEY ({key})) WITHOUT ROWID";
        Put = $"INSERT OR REPLACE INTO {name} VALUES ({places}, digest({places}))";
        PutIfMissing = Put.Replace("REPLACE", "IGNORE", StringComparison.Ordinal);
        Rows = $"SELECT {string.Join(", ", names)} FROM {name}";
        WholeRows = $"{Rows} WHERE digest IS digest({string.Join(", ", names)})";
        AddUp = $"SELECT count(add_up(digest, 1)) FROM {name}";
        Triggers =
        [
            $"CREATE TEMP TRIGGER {name}_in AFTER INSERT ON main.{name} BEGIN SELECT add_up(new.digest, 1); END",
            $"CREATE TEMP TRIGGER {name}_out AFTER DELETE ON main.{name} BEGIN SELECT add_up(old.digest, -1); END",
        ];
        DamagedRows = $"SELECT count(*) FROM {name} WHERE digest IS NOT digest({string.Join(", ", names)})";
    }

    /// <summary>The number of columns without the digest.</summary>
    public int Width { get; }

    public string Creation { get; }

    /// <summary>Writes a row; takes its columns in order.</summary>
    public string Put { get; }

    /// <summary>Writes a row unless there is one with its key.</summary>
    public string PutIfMissing { get; }

    /// <summary>Reads all rows without their digests.</summary>
    public string Rows { get; }

    /// <summary>Reads the rows whose digests fit.</summary>
    public string WholeRows { get; }

    /// <summary>Brings the digests of all rows into <see cref="SaveFile.Sum"/>.</summary>
    public string AddUp { get; }

    /// <summary>Let <see cref="SaveFile.Sum"/> follow each change. Rows are put and deleted, never updated.</summary>
    public IReadOnlyList<string> Triggers { get; }

    /// <summary>Counts the rows whose digests don't fit.</summary>
    public string DamagedRows { get; }
}
