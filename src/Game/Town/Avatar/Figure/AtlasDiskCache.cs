using System.Text;
using Marrowby.Engine;
using Newtonsoft.Json;
using PennyrootIO;

namespace Marrowby;

/// <summary>
/// Keeps the packed parts of the player's family and of heads of families on the device: to read one file takes less than to
/// dye and pack a dozen parts anew. A file that can't be read is deleted, and made anew.
/// </summary>
public static class AtlasDiskCache
{
    public const string Extension = "atlas";

    private const string textureNameTag = "texture.png", rectNameTag = "rects.json";

    public static string CacheDirectory => Path.Combine(DataPath.InternalCachePath, "AvatarAtlasesV2");

    public static string AtlasPath(string hash) => Path.Combine(CacheDirectory, hash + "." + Extension);

    public static bool Exists(string hash) => File.Exists(AtlasPath(hash));

    /// <summary>A picture that can't be written is only missing.</summary>
    /// <param name="picture">A PNG of the texture.</param>
    public static void SaveAtlasToDisk(string hash, byte[] picture, IReadOnlyDictionary<string, PackedParts.Rect> rects)
    {
        if (!AvailableStorageChecker.HasRoomForCopies)
        {
            return;
        }

        Directory.CreateDirectory(CacheDirectory);
        IODispatcher.Instance.WriteTarFile(AtlasPath(hash),
        [
            new TarInfo(textureNameTag, picture),
            new TarInfo(rectNameTag, Encoding.ASCII.GetBytes(JsonConvert.SerializeObject(rects))),
        ]).Fail(e => Drop(hash, "Save Atlas Fail.\n" + e.Message));
    }

    /// <summary>Rejected when there is no such file, or no good one.</summary>
    public static Promise<PackedParts> LoadAtlasFromDisk(string hash)
    {
        var deferred = new Deferred<PackedParts>();
        IODispatcher.Instance.ReadTarFile(AtlasPath(hash))
            .Done(_ => CacheCleaner.MarkUsed(AtlasPath(hash)))
            .Done(entries => Background.Run(() => new PackedParts(CreateTexture(entries), DeserializeRects(entries)), deferred.Resolve, e =>
            {
                Drop(hash, "Load Atlas Faild.\n" + e.Message);
                deferred.Reject(e);
            }))
            .Fail(e =>
            {
                Drop(hash, "Load File Faild.\n" + e.Message);
                deferred.Reject(e);
            });
        return deferred;
    }

    private static Texture CreateTexture(List<TarInfo> entries) => Texture.Decode("Avatar Atlas", Find(entries, textureNameTag));

    private static Dictionary<string, PackedParts.Rect> DeserializeRects(List<TarInfo> entries) =>
        JsonConvert.DeserializeObject<Dictionary<string, PackedParts.Rect>>(Encoding.ASCII.GetString(Find(entries, rectNameTag))) is { Count: > 0 } rects
            ? rects
            : throw new InvalidDataException("There are no parts.");

    private static byte[] Find(List<TarInfo> entries, string name)
    {
        foreach (var entry in entries)
        {
            if (entry.nameTag == name)
            {
                return entry.data;
            }
        }

        throw new InvalidDataException("Not Find Data:" + name);
    }

    private static void Drop(string hash, string reason)
    {
        Debug.LogWarning(reason);
        IODispatcher.Instance.Delete(AtlasPath(hash));
    }
}
