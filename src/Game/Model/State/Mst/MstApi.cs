using Marrowby;
using Model;
using Vowline.StreamBridge;

namespace Api;

/// <summary>
/// Brings the master data of the revision that the server wants. Where content comes from a delivery network, so does this,
/// packed, and each revision only once.
/// </summary>
public sealed class MstApi : ServerApi
{
    private const string path = "/api/master_data.mpac";
    private const string contentPath = "/assets/api/master_data.mpac.gz";

    /// <summary>Tables that lack something leave the promise pending, and the player is told what is wrong.</summary>
    public static Promise<Mst> Load(string revision)
    {
        if (!AppConfig.Environment.IsCloufFront)
        {
            return Get<Data.Mst>(path).Select(data => new Mst(data, revision));
        }

        return MstCaching.IsExistFileCahce(revision)
            ? MstCaching.ReadFile(revision).Then(document => Read(document, revision), _ => LoadFromCloudFront(revision, true))
            : LoadFromCloudFront(revision, true);
    }

    /// <summary>
    /// Throws out of the step that failed, so that the player is told: no other part of the game watches over this download.
    /// </summary>
    public static Promise<Mst> LoadFromCloudFront(string revision, bool writeFileCache) => Fetch()
        .Then(static packed => GZipService.UngzipObserber(packed).PromiseOnNext())
        .ThenWithCatch(document =>
        {
            MstCaching.ValidateCrc(document, revision);
            if (writeFileCache)
            {
                MstCaching.WriteFile(document);
            }

            return Read(document, revision);
        })
        .Fail(static e => throw new InvalidDataException($" Failed mst error : {e.Message}", e));

    private static Promise<byte[]> Fetch()
    {
        var packed = new Deferred<byte[]>();
        new AssetHTTPRequest(
            new Uri(AppConfig.Environment.AssetHost + contentPath),
            packed.Resolve,
            refusal => packed.Reject(new HTTPException(refusal))).Send();
        return packed;
    }

    private static Promise<Mst> Read(byte[] document, string revision) =>
        MsgPackDeserializer.UnpackObserber<Data.Mst>(document).PromiseOnNext().Select(data => new Mst(data, revision));
}
