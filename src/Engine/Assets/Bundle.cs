using System.IO.Compression;
using System.Text.Json;

namespace Marrowby.Engine;

/// <summary>An asset's file, read and decoded on a worker whenever that is wanted.</summary>
public sealed class LateFile(Func<Task<object?>> read)
{
    public Task<object?> Read() => read();
}

/// <summary>The file is no bundle, or a damaged one.</summary>
public sealed class BundleException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>
/// Assets in one file: a ZIP archive with their index in <c>index.json</c>. Assets are decoded on workers and handed over
/// on the main thread; who asks twice gets the same one. They stay usable after the bundle is closed: its file stays open
/// for those that are read when they are used.
/// An asset that can't be read is named in the log as an error and comes out as none.
/// </summary>
public sealed class Bundle : IDisposable
{
    /// <summary>A damaged length must not ask for all the memory there is.</summary>
    private const long LargestFile = 256 << 20;

    private readonly Stream stream;
    private readonly ZipArchive archive;
    private readonly Dictionary<string, List<AssetEntry>> byName = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<AssetEntry> entries = [];
    private static readonly List<Bundle> OpenOnes = [];
    private readonly Lock reading = new();
    private bool isClosed, isReadLate;

    private Bundle(string name, Stream stream)
    {
        (Name, this.stream) = (name, stream);
        try
        {
            archive = new ZipArchive(stream, ZipArchiveMode.Read);
            // Entries read their values when asked. A clone takes no more room than they need; the document borrows twice that.
            using var index = JsonDocument.Parse(Read("index.json"));
            foreach (var values in index.RootElement.GetProperty("assets").Clone().EnumerateArray())
            {
                Add(new AssetEntry(values));
            }
        }
        catch (Exception e) when (e is InvalidDataException or JsonException or InvalidOperationException or KeyNotFoundException or FormatException or IOException)
        {
            stream.Dispose();
            throw new BundleException($"'{name}' is no bundle or is damaged: {e.Message}", e);
        }

        lock (OpenOnes)
        {
            OpenOnes.Add(this);
        }
    }

    public string Name { get; }
    public IReadOnlyList<AssetEntry> Entries => entries;

    /// <summary>Throws <see cref="BundleException"/> for a damaged file, <see cref="IOException"/> for one that can't be read.</summary>
    public static Bundle Open(string path) =>
        new(Path.GetFileName(path), new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, 4096));

    public static Bundle Open(string name, byte[] data) => new(name, new MemoryStream(data, false));

    /// <summary>Opens it on a worker.</summary>
    public static Task<Bundle> OpenAsync(string path) => OutsideWork.Track(Task.Run(() => Open(path)));

    public static Task<Bundle> OpenAsync(string name, byte[] data) => OutsideWork.Track(Task.Run(() => Open(name, data)));

    private void Add(AssetEntry entry)
    {
        entries.Add(entry);
        if (!byName.TryGetValue(entry.Name, out var same))
        {
            byName.Add(entry.Name, same = new(1));
        }

        same.Add(entry);
    }

    /// <summary>The entry of that name whose asset would be of that class.</summary>
    public AssetEntry? Find(string name, Type type)
    {
        foreach (var entry in byName.GetValueOrDefault(name) ?? [])
        {
            if (AssetLoaders.Find(entry.Type) is { } loader && loader.Makes.IsAssignableTo(type))
            {
                return entry;
            }
        }

        return null;
    }

    /// <summary>What an asset is made of may lie in a bundle that this one depends on; that one must be open then.</summary>
    private (Bundle, AssetEntry) FindNeeded(string name, Type type)
    {
        if (Find(name, type) is { } own)
        {
            return (this, own);
        }

        lock (OpenOnes)
        {
            foreach (var bundle in OpenOnes)
            {
                if (bundle.Find(name, type) is { } other)
                {
                    return (bundle, other);
                }
            }
        }

        throw Missing(name);
    }

    public async Task<T?> Load<T>(string name) where T : class => (T?)await Load(name, typeof(T));

    /// <summary>Loads an asset; none if there is none of that name and class. Already there, it comes at once.</summary>
    public Task<object?> Load(string name, Type type) => Find(name, type) is { } entry ? Load(entry) : Task.FromResult<object?>(null);

    public Task<object?> Load(AssetEntry entry)
    {
        if (Present(entry) is { } made)
        {
            return Task.FromResult<object?>(made);
        }

        if (entry.Loading is { } running)
        {
            return running;
        }

        var loading = LoadOutside(entry);
        if (!loading.IsCompleted)
        {
            entry.Loading = loading;
        }

        return loading;
    }

    /// <summary>Never done at once, however quick the worker is: what the caller does next always comes first.</summary>
    private async Task<object?> DecodeOutside(AssetEntry entry, IAssetLoader loader, string file) =>
        await Task.Run(() => Decode(entry, loader, file)).ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.ForceYielding);

    private async Task<object?> LoadOutside(AssetEntry entry)
    {
        try
        {
            var loader = LoaderOf(entry);
            // All at once, so that several workers decode the pictures of a table.
            var loads = new List<(string Name, Task<object?> Load)>();
            foreach (var (name, type) in loader.Needs(entry))
            {
                var (bundle, other) = FindNeeded(name, type);
                loads.Add((name, bundle.Load(other)));
            }

            var needed = new List<object>(loads.Count);
            foreach (var (name, load) in loads)
            {
                needed.Add(await load ?? throw Missing(name));
            }

            object? decoded = null;
            if (loader.ReadsLate(entry))
            {
                decoded = ReadLate(entry, loader);
            }
            else if (entry.File is { } file)
            {
                decoded = await OutsideWork.Track(TakeAhead(entry) ?? DecodeOutside(entry, loader, file));
                await HandOver.Turn();
            }

            return Finish(entry, loader, decoded, [.. needed]);
        }
        catch (Exception e) { return Fail(entry, e); }
        finally { entry.Loading = null; }
    }

    public T? LoadNow<T>(string name) where T : class => Find(name, typeof(T)) is { } entry ? (T?)LoadNow(entry) : null;

    /// <summary>
    /// Loads an asset in one go on the calling thread, which must be the main one: for small assets needed at once.
    /// </summary>
    public object? LoadNow(AssetEntry entry)
    {
        if (Present(entry) is { } made)
        {
            return made;
        }

        try
        {
            var loader = LoaderOf(entry);
            var needed = new List<object>();
            foreach (var (name, type) in loader.Needs(entry))
            {
                var (bundle, other) = FindNeeded(name, type);
                needed.Add(bundle.LoadNow(other) ?? throw Missing(name));
            }

            var decoded = loader.ReadsLate(entry) ? ReadLate(entry, loader) : entry.File is not { } file ? null : TakeAhead(entry)?.GetAwaiter().GetResult() ?? Decode(entry, loader, file);
            return Finish(entry, loader, decoded, [.. needed]);
        }
        catch (Exception e) { return Fail(entry, e); }
    }

    /// <summary>
    /// Decodes an asset on a worker before it is wanted, so that loading it takes less time. The result is kept until then.
    /// </summary>
    public void DecodeAhead(AssetEntry entry)
    {
        if (Present(entry) is not null || entry.Loading is not null || entry.Ahead is not null)
        {
            return;
        }

        var loader = LoaderOf(entry);
        foreach (var (name, type) in loader.Needs(entry))
        {
            var (bundle, other) = FindNeeded(name, type);
            bundle.DecodeAhead(other);
        }

        if (entry.File is { } file)
        {
            entry.Ahead = Task.Run(() => Decode(entry, loader, file));
        }
    }

    private LateFile ReadLate(AssetEntry entry, IAssetLoader loader)
    {
        isReadLate = true;
        return new LateFile(() => TakeAhead(entry) ?? Task.Run(() => Decode(entry, loader, entry.File!)));
    }

    private static Task<object?>? TakeAhead(AssetEntry entry) => Interlocked.Exchange(ref entry.Ahead, null);

    private static IAssetLoader LoaderOf(AssetEntry entry) =>
        AssetLoaders.Find(entry.Type) ?? throw new FormatException($"assets of type '{entry.Type}' are unknown");

    private static FormatException Missing(string name) => new($"it needs '{name}', which is missing");

    private static object? Present(AssetEntry entry) =>
        entry.Made is { } made && made.TryGetTarget(out var asset) && asset is not EngineObject { IsDestroyed: true } ? asset : null;

    private static object Finish(AssetEntry entry, IAssetLoader loader, object? decoded, object[] needed)
    {
        // Another caller may have loaded it in one go while the worker was decoding.
        if (Present(entry) is { } made)
        {
            return made;
        }

        var asset = loader.Make(entry, decoded, needed);
        entry.Made = new(asset);
        return asset;
    }

    private object? Fail(AssetEntry entry, Exception e)
    {
        if (!isClosed)
        {
            Log.Error($"{entry.Type} '{entry.Name}' in '{Name}' can't be read: {e.Message}");
        }

        return null;
    }

    private object? Decode(AssetEntry entry, IAssetLoader loader, string file) =>
        (PlaceOf(file) is var (path, offset, length) ? loader.DecodeInPlace(entry, path, offset, length) : null) ?? loader.Decode(entry, Read(file));

    /// <summary>Where a file that isn't packed lies on the disk.</summary>
    private (string Path, long Offset, long Length)? PlaceOf(string file)
    {
        if (stream is not FileStream disk)
        {
            return null;
        }

        lock (reading)
        {
            if (isClosed && !isReadLate || archive.GetEntry(file) is not { Length: > 0 } entry || entry.CompressedLength != entry.Length)
            {
                return null;
            }

            using var content = entry.Open();
            // The archive doesn't tell where its files begin; after the first byte the stream does.
            return content.ReadByte() < 0 ? null : (disk.Name, disk.Position - 1, entry.Length);
        }
    }

    /// <summary>A file of the archive. Any thread; one at a time.</summary>
    private byte[] Read(string file)
    {
        lock (reading)
        {
            ObjectDisposedException.ThrowIf(isClosed && !isReadLate, this);
            var entry = archive.GetEntry(file) ?? throw new FormatException($"the file '{file}' is missing");
            if (entry.Length > LargestFile)
            {
                throw new FormatException($"the file '{file}' is too large");
            }

            var data = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(data);
            return data;
        }
    }

    /// <summary>Closes the file. Assets taken from it stay; loads still under way give none.</summary>
    public void Dispose()
    {
        lock (OpenOnes)
        {
            OpenOnes.Remove(this);
        }

        lock (reading)
        {
            isClosed = true;
            if (!isReadLate)
            {
                archive.Dispose();
            }
        }
    }
}
