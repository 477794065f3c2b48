using System.Security.Cryptography;
using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// Downloaded bundles on disk, by the path of their address and their version. Bundles unused for long are deleted, and so
/// are the least recently used when the folder grows too large. A kill at any moment leaves whole files only.
/// </summary>
public static class BundleCache
{
    private static readonly Lock Files = new();
    private static string? folder;
    private static Task tidying = Task.CompletedTask;

    public static TimeSpan ExpirationDelay { get; set; } = TimeSpan.FromDays(60);
    public static long MaximumSize { get; set; } = 500L << 20;

    /// <summary>Left free on the disk for what can't be fetched again: a player's own files.</summary>
    public static long Reserve { get; set; } = 64L << 20;

    /// <summary>The folder is known, and what was too old in it is gone.</summary>
    public static bool IsReady => folder is not null && tidying.IsCompleted;

    /// <summary>Takes a folder, made if need be, and tidies it on a worker.</summary>
    public static void Open(string folder)
    {
        BundleCache.folder = folder;
        tidying = OutsideWork.Track(Task.Run(Tidy));
    }

    public static bool Has(string address, Hash128 version) => folder is not null && File.Exists(PathOf(address, version));

    /// <summary>The bundle's file, which thereby counts as used now; or null.</summary>
    public static string? Find(string address, Hash128 version)
    {
        if (!Has(address, version))
        {
            return null;
        }

        var path = PathOf(address, version);
        try
        {
            File.SetLastWriteTimeUtc(path, Now);
            return path;
        }
        catch (IOException) { return null; }
        catch (UnauthorizedAccessException)
        {
            // It is another user's, and can be read all the same.
            return path;
        }
    }

    /// <summary>Keeps a bundle; it replaces other versions of the same. Throws <see cref="IOException"/> when the disk is full but for the <see cref="Reserve"/>.</summary>
    public static string Store(string address, Hash128 version, ReadOnlySpan<byte> data)
    {
        var folder = BundleCache.folder ?? throw new InvalidOperationException("The bundle cache has no folder yet.");
        lock (Files)
        {
            Directory.CreateDirectory(folder);
            if (new DriveInfo(folder).AvailableFreeSpace - data.Length < Reserve)
            {
                throw new IOException("the disk is nearly full.");
            }

            MakeRoom(data.Length);
            var path = PathOf(address, version);
            AtomicFile.Write(path, data);
            File.SetLastWriteTimeUtc(path, Now);
            foreach (var other in Directory.GetFiles(folder, KeyOf(address) + "-*.bundle"))
            {
                if (other != path)
                {
                    Delete(other);
                }
            }

            return path;
        }
    }

    /// <summary>Forgets one version, for instance because its file is damaged.</summary>
    public static void Remove(string address, Hash128 version)
    {
        if (folder is not null)
        {
            Delete(PathOf(address, version));
        }
    }

    public static void Clear()
    {
        if (folder is null)
        {
            return;
        }

        lock (Files)
        {
            foreach (var path in Bundles(folder))
            {
                Delete(path.FullName);
            }
        }
    }

    private static DateTime Now => FrameClock.Provider.GetUtcNow().UtcDateTime;

    /// <summary>Hosts change and the local one takes another port each time, so only the path of an address counts.</summary>
    private static string KeyOf(string address)
    {
        var name = new Uri(address).AbsolutePath.ToLowerInvariant();
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name)).AsSpan(0, 12));
    }

    private static string PathOf(string address, Hash128 version) => Path.Combine(folder!, $"{KeyOf(address)}-{version}.bundle");

    private static IEnumerable<FileInfo> Bundles(string folder) =>
        Directory.Exists(folder) ? new DirectoryInfo(folder).GetFiles("*.bundle") : [];

    private static void Tidy()
    {
        lock (Files)
        {
            // Drafts are what a kill left behind.
            if (Directory.Exists(folder))
            {
                foreach (var draft in Directory.GetFiles(folder, "*.new"))
                {
                    Delete(draft);
                }
            }

            var oldest = Now - ExpirationDelay;
            foreach (var file in Bundles(folder!))
            {
                if (file.LastWriteTimeUtc < oldest)
                {
                    Delete(file.FullName);
                }
            }

            MakeRoom(0);
        }
    }

    private static void MakeRoom(long coming)
    {
        var files = Bundles(folder!).OrderBy(static f => f.LastWriteTimeUtc).ToList();
        var size = coming + files.Sum(static f => f.Length);
        foreach (var file in files)
        {
            if (size <= MaximumSize)
            {
                return;
            }

            size -= file.Length;
            Delete(file.FullName);
        }
    }

    private static void Delete(string path)
    {
        // A bundle that is open somewhere stays for now on systems that protect open files.
        try { File.Delete(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }
}
