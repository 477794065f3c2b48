/*
 * Lets the test's own server stand in for the delivery network and follows one revision of the
 * master data through download, reuse, damage and cleaning. Answer serves the packed tables and
 * gives their CRC32 as the revision, and the test works out the same number itself to find the
 * kept file. The steps share that file and a growing count of downloads, so they can't be
 * reordered.
 */
using Api;

namespace Marrowby.Tests;

/// <summary>Master data that comes from a delivery network and is kept on this device.</summary>
public sealed class MasterDataCacheTests : StateTest
{
    private const string Packed = "/assets/api/master_data.mpac.gz";

    private int Downloads => Server.Requests.Count(request => request.Path == Packed);

    [Fact]
    public void ARevisionIsDownloadedOnceUnlessItIsDamaged()
    {
        // The addresses are set before Load, because the download it starts has to go to the local
        // server.
        Deployment.Current = new Deployment { DeliveryNetwork = "127.0.0.1" };
        Deployment.Current.UseLocalServer(Server.Address, Secret);
        AppConfig.Environment.Update(new Data.AppEnvironment { assetHost = Server.Address });
        var document = Data.MstDocument.Write(Tables);
        var revision = new CRC32().Calc(document).ToString();
        Load();
        var kept = MstCaching.GetCachePath(revision);
        RunUntil(() => File.Exists(kept));
        Assert.Equal(document, File.ReadAllBytes(kept));
        Assert.Equal(4, Game.Mst.Levels.Count);

        Result(MstApi.Load(revision));
        // Still one, made during Load: the second request was met from the kept file.
        Assert.Equal(1, Downloads);

        var damaged = document.ToArray();
        // One flipped bit leaves the length as it was, so only a check of the content can notice
        // it.
        damaged[^1] ^= 1;
        File.WriteAllBytes(kept, damaged);
        Assert.Equal(revision, Result(MstApi.Load(revision)).Revision);
        RunUntil(() => File.Exists(kept));
        Assert.Equal(2, Downloads);
        Assert.Equal(document, File.ReadAllBytes(kept));
        Assert.Empty(Exceptions);

        // What isn't the promised revision is never used.
        MstApi.Load("5");
        // Answer sends the same document whatever revision is wanted, so its checksum can't match
        // 5.
        RunUntil(() => Exceptions.Count == 1);
        Assert.StartsWith(" Failed mst error : CRC32 NotMatched: expect=5", Exceptions[0].Message);
        Assert.False(MstCaching.IsExistFileCahce("5"));
        Assert.Throws<ArgumentException>(() => MstCaching.ReadFile("../" + revision));

        var isClean = MstCaching.CleaningYield();
        RunUntil(() => isClean.IsDone);
        Assert.False(Directory.Exists(MstCaching.DirectoryPath));
    }

    protected override TrialAnswer Answer(TrialRequest request)
    {
        var document = Data.MstDocument.Write(Tables);
        switch (request.Path)
        {
            case "/api/game/environment":
                return Json(new { serverTime = Host.Time.GetUtcNow().ToString("O"), mstRevision = new CRC32().Calc(document).ToString() });
            case Packed:
                var packed = new MemoryStream();
                GZipService.Compress(packed, document);
                return new TrialAnswer(200, Headers: "Content-Type: application/gzip\r\n") { Bytes = packed.ToArray() };
            default:
                return base.Answer(request);
        }
    }
}
