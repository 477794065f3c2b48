using System.Globalization;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Keeps the master data on this device, a file for each revision. The revision is the checksum of the data, so whatever is
/// read proves itself.
/// </summary>
public static class MstCaching
{
    public static readonly string DirectoryName = "Mst";

    static MstCaching()
    {
        Cleaner.TryCleanup();
        Debug.Log("MstCaching TryCleanup");
    }

    public static string DirectoryPath => FileCaching.GetDirectoryPath(DirectoryName);

    private static CacheCleaner Cleaner => new(DirectoryPath, "");

    public static bool IsExistFileCahce(string revision) => File.Exists(GetCachePath(revision));

    /// <summary>Throws for anything but a number: the text comes from outside, and must not lead out of the directory.</summary>
    public static string GetCachePath(string revision) => uint.TryParse(revision, NumberStyles.None, CultureInfo.InvariantCulture, out _)
        ? FileCaching.GetCacheFilePath(DirectoryName, revision)
        : throw new ArgumentException($"'{revision}' is no revision.");

    /// <summary>Throws <see cref="CRC32.NotMatchedException"/> when the data is not that revision.</summary>
    public static void ValidateCrc(byte[] bytes, string expectRevision)
    {
        var actual = RevisionOf(bytes);
        if (actual != expectRevision)
        {
            throw new CRC32.NotMatchedException($"CRC32 NotMatched: expect={expectRevision} actual={actual}");
        }
    }

    /// <summary>
    /// Rejected when the file is missing or damaged. A damaged one is removed first, so that <see cref="IsExistFileCahce"/>
    /// sends the next load to the network.
    /// </summary>
    public static Promise<byte[]> ReadFile(string revision)
    {
        var path = GetCachePath(revision);
        Debug.Log("begin ReadCache: path = " + path);
        return FileCaching.ReadFile(DirectoryName, revision).Then(bytes =>
        {
            try
            {
                ValidateCrc(bytes, revision);
            }
            catch (CRC32.NotMatchedException e)
            {
                Log.Warning($"The kept master data is damaged and will be fetched anew: {e.Message}");
                return FileCaching.DeleteFile(DirectoryName, revision).Then(_ => Promises.Rejected<byte[]>(e));
            }

            CacheCleaner.MarkUsed(path);
            Debug.Log("done ReadCache: path = " + path);
            return Promises.Resolved(bytes);
        });
    }

    /// <summary>The name of the file is the revision of the data. A failure costs a download at the next start, nothing more.</summary>
    public static Promise<Unit> WriteFile(byte[] bytes)
    {
        var name = RevisionOf(bytes);
        Debug.Log("begin WriteCache: path = " + GetCachePath(name));
        try
        {
            FileCaching.MakeCacheDirectory(DirectoryName);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The master data could not be kept on this device: {e.Message}");
            return Promises.Rejected<Unit>(e);
        }

        return FileCaching.WriteFile(DirectoryName, name, bytes)
            .Done(_ => Debug.Log("done WriteCache: path = " + GetCachePath(name)))
            .Fail(static e => Log.Warning($"The master data could not be kept on this device: {e.Message}"));
    }

    /// <summary>Deletes everything on a worker; sends one value when it is done.</summary>
    public static Observable<Unit> CleaningObserber() => Observable.FromAsync(static async _ =>
    {
        await OutsideWork.Track(Task.Run(Cleaner.CacheAllClear));
    });

    /// <summary>For routines: done when everything is deleted that can be.</summary>
    public static IWait CleaningYield()
    {
        var cleaned = false;
        CleaningObserber().Take(1).Subscribe(static _ => { }, result =>
        {
            if (result.IsFailure)
            {
                Log.Warning($"Some of the kept master data could not be deleted: {result.Exception.Message}");
            }

            cleaned = true;
        });
        return new WaitUntil(() => cleaned);
    }

    private static string RevisionOf(byte[] bytes) => new CRC32().Calc(bytes).ToString(CultureInfo.InvariantCulture);
}
