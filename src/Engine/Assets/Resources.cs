namespace Marrowby.Engine;

/// <summary>
/// Assets shipped with the program, by path. Later bundles go first, so that an edition can replace what is common.
/// </summary>
public static class Resources
{
    private const string Ending = ".bundle";

    private static readonly List<Bundle> Shipped = [];

    /// <summary>
    /// Bundles that haven't been opened yet, because nothing in them was asked for; by the path of what they hold.
    /// </summary>
    private static readonly Dictionary<string, string> Closed = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Adds all bundles of a folder, in the order of their names. Those in folders below are opened when they are wanted:
    /// Figures/Things.bundle holds Figures/Things and what lies right under it. A second call takes up what has come since.
    /// </summary>
    public static void Add(string folder)
    {
        var paths = Array.FindAll(Directory.GetFiles(folder, "*" + Ending), IsNew);
        Array.Sort(paths, StringComparer.Ordinal);
        var bundles = new Bundle[paths.Length];
        Parallel.For(0, paths.Length, i => bundles[i] = Bundle.Open(paths[i]));
        foreach (var bundle in bundles)
        {
            Add(bundle);
        }

        foreach (var below in Directory.GetDirectories(folder))
        {
            foreach (var path in Directory.GetFiles(below, "*" + Ending, SearchOption.AllDirectories).Where(IsNew))
            {
                Closed[Path.GetRelativePath(folder, path)[..^Ending.Length].Replace('\\', '/')] = path;
            }
        }

        static bool IsNew(string path) => !Shipped.Exists(bundle => bundle.Name == Path.GetFileName(path));
    }

    public static void Add(Bundle bundle) => Shipped.Insert(0, bundle);

    public static bool Has(string path, Type type) => Find(path, type) is not null;

    /// <summary>Loads at once, on the main thread. None if there is nothing of that path and class.</summary>
    public static T? Load<T>(string path) where T : class => (T?)Load(path, typeof(T));

    public static object? Load(string path, Type type) => Find(path, type) is var (bundle, entry) ? bundle.LoadNow(entry) : null;

    public static async Task<T?> LoadAsync<T>(string path) where T : class =>
        Find(path, typeof(T)) is var (bundle, entry) ? (T?)await bundle.Load(entry) : null;

    /// <inheritdoc cref="Bundle.DecodeAhead"/>
    public static void DecodeAhead<T>(params ReadOnlySpan<string> paths) where T : class
    {
        foreach (var path in paths)
        {
            if (Find(path, typeof(T)) is var (bundle, entry))
            {
                bundle.DecodeAhead(entry);
            }
        }
    }

    /// <summary>Everything of a class in a folder and below, in the order of the paths.</summary>
    public static List<T> LoadAll<T>(string folder) where T : class
    {
        var prefix = folder.Length == 0 || folder.EndsWith('/') ? folder : folder + "/";
        foreach (var path in Closed.Keys.Where(path => path.StartsWith(prefix, StringComparison.OrdinalIgnoreCase)).ToArray())
        {
            Open(path);
        }

        var paths = new SortedSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var bundle in Shipped)
        {
            foreach (var entry in bundle.Entries)
            {
                if (entry.Name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase))
                {
                    paths.Add(entry.Name);
                }
            }
        }

        var found = new List<T>();
        foreach (var path in paths)
        {
            if (Load<T>(path) is { } asset)
            {
                found.Add(asset);
            }
        }

        return found;
    }

    /// <summary>
    /// Frees assets that are no longer referred to. The garbage collector does that anyway; this only asks it to look soon,
    /// without making the caller wait.
    /// </summary>
    public static void UnloadUnused() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    /// <summary>
    /// Frees one asset at once, even while it is shown: a sprite's texture, a texture, a sound. Templates and texts are left
    /// alone.
    /// </summary>
    public static void Unload(object? asset)
    {
        switch (asset)
        {
            case Sprite sprite: sprite.Unload(); break;
            case Texture texture: texture.Destroy(); break;
            case AudioClip clip: clip.Destroy(); break;
            case Material material: material.Destroy(); break;
        }
    }

    private static (Bundle, AssetEntry)? Find(string path, Type type)
    {
        foreach (var bundle in Shipped)
        {
            if (bundle.Find(path, type) is { } entry)
            {
                return (bundle, entry);
            }
        }

        return Open(path) || path.LastIndexOf('/') is > 0 and var end && Open(path[..end]) ? Find(path, type) : null;
    }

    private static bool Open(string path)
    {
        if (!Closed.Remove(path, out var file))
        {
            return false;
        }

        try
        {
            Shipped.Add(Bundle.Open(file));
            return true;
        }
        catch (Exception e) when (e is BundleException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{path}' can't be read: {e.Message}");
            return false;
        }
    }

    /// <summary>Closes all bundles: what is asked for after the next <see cref="Add(string)"/> is read anew.</summary>
    public static void Clear()
    {
        foreach (var bundle in Shipped)
        {
            bundle.Dispose();
        }

        Shipped.Clear();
        Closed.Clear();
    }
}
