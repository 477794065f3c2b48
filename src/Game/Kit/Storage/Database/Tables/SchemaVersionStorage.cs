using LocalDataBase;

namespace Marrowby;

/// <summary>A version of the program that has used the file.</summary>
public class SchemaVersionRecord : SqliteRecodeBase<SchemaVersionRecord>
{
    public string? version { get; set; }
}

public class SchemaVersionStorage : BaseSQLiteStorage<SchemaVersionRecord>
{
    /// <summary>This version is not noted yet.</summary>
    public static bool Check()
    {
        var version = BundleInfo.Version;
        return !SchemaVersionRecord.Exist(record => record.version == version);
    }

    public static void Update() => new SchemaVersionRecord { version = BundleInfo.Version }.Save();
}
