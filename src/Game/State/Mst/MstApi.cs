using Marrowby;
using Marrowby.Engine;
using Model;
using R3;
using Vowline;
using Vowline.StreamBridge;

namespace Api;

/// <summary>Brings the master data of the revision that the server wants.</summary>
public sealed class MstApi : ServerApi
{
    private const string path = "/api/master_data.mpac";
    private const string cdnPath = "/assets/api/master_data.mpac.gz";

    /// <summary>
    /// From the game server; or, where content comes from a delivery network, from there, once for each revision. A kept
    /// copy that is damaged is fetched anew. A document that lacks something leaves the promise pending, and the player is
    /// told what is wrong.
    /// </summary>
    public static Promise<Mst> Load(string revision)
    {
        if (!AppConfig.Environment.IsCloufFront)
        {
            return Get<Data.Mst>(path).Select(data => new Mst(data, revision));
        }

        return MstCaching.IsExistFileCahce(revision)
            ? MstCaching.ReadFile(revision).Then(bytes => Read(bytes, revision).ThrowOnFail(), _ => LoadFromCloudFront(revision, true))
            : LoadFromCloudFront(revision, true);
    }

    /// <summary>A failure goes to whoever watches over exceptions: no request of the game server stands behind it.</summary>
    public static Promise<Mst> LoadFromCloudFront(string revision, bool writeFileCache)
    {
        var packed = new Deferred<byte[]>();
        new AssetHTTPRequest(
            new Uri(AppConfig.Environment.AssetHost + cdnPath),
            packed.Resolve,
            answer => packed.Reject(answer.Exception ?? new Exception($"{answer.StatusCode} {answer.Request.Url}"))).Send();
        return packed
            .Then(static bytes => GZipService.UngzipObserber(bytes).PromiseOnNext())
            .ThenWithCatch(bytes =>
            {
                MstCaching.ValidateCrc(bytes, revision);
                if (writeFileCache)
                {
                    MstCaching.WriteFile(bytes);
                }

                return Read(bytes, revision);
            })
            .Fail(static e => throw new Exception(" Failed mst error : " + e.Message, e));
    }

    private static Promise<Mst> Read(byte[] bytes, string revision) =>
        MsgPackDeserializer.UnpackObserber<Data.Mst>(bytes).PromiseOnNext().Select(data => new Mst(data, revision));
}
