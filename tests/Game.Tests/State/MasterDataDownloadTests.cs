/*
 * Checks that master data is downloaded packed, compared with the revision that the environment
 * names, and kept on disk for later starts. Open must run before the first load: it writes the
 * tables to bytes and takes their CRC32 as the revision. Tests then change the served bytes, the
 * revision or the kept file, and count downloads or exceptions.
 */
using System.Globalization;
using System.IO.Compression;

namespace Marrowby.Tests;

/// <summary>The master data as it comes from a delivery network.</summary>
public sealed class MasterDataDownloadTests : StateTest
{
    /// <summary>
    /// The unpacked bytes that the server sends. Changing them without Revision makes a download
    /// that doesn't match.
    /// </summary>
    private byte[] document = [];

    public MasterDataDownloadTests() => Deployment.Current = new Deployment { DeliveryNetwork = "127.0.0.1" };

    [Fact]
    public void ARevisionIsFetchedOnceAndAgainWhenItsFileIsDamaged()
    {
        Open();
        Load();
        Load();
        Assert.Equal((1, 2), (Downloads, Game.Mst.Ranks.Count));

        // Three bytes cannot match the revision, so the next load downloads once more and the one
        // after it uses the renewed file: two downloads for four loads.
        File.WriteAllBytes(MstCaching.GetCachePath(Game.Mst.Revision), [1, 2, 3]);
        Load();
        Load();
        Assert.Equal(2, Downloads);
    }

    [Fact]
    public void DataOfAnotherRevisionIsNeitherUsedNorKept()
    {
        Open();
        // One more byte changes the checksum while the revision stays the same.
        document = [.. document, 0];
        Game.Load();
        RunUntil(() => Exceptions.Count > 0);
        Host.RunFor(1);

        Assert.Matches("^ Failed mst error : CRC32 NotMatched: expect=\\d+ actual=\\d+$", Assert.Single(Exceptions).Message);
        Assert.False(Game.IsReady);
        // The directory may not exist yet, and listing it would then throw, so its existence is
        // tested first.
        Assert.False(Directory.Exists(MstCaching.DirectoryPath) && Directory.EnumerateFiles(MstCaching.DirectoryPath).Any());
    }

    /// <summary>Newer tables than the program knows: the kept file is whole, but no good.</summary>
    [Fact]
    public void TablesThatCannotBeReadAreToldAtEachStart()
    {
        Open();
        document = "not what this program reads"u8.ToArray();
        // The revision fits the useless bytes, so the checksum passes and the load fails only when
        // it reads them.
        Revision = new CRC32().Calc(document).ToString(CultureInfo.InvariantCulture);
        for (var start = 1; start <= 2; start++)
        {
            Game.Load();
            // Exceptions add up over both starts, so each start must bring exactly one more.
            RunUntil(() => Exceptions.Count == start);
            Host.RunFor(1);
        }

        Assert.Equal(2, Exceptions.Count);
        Assert.False(Game.IsReady);
    }

    private int Downloads => Server.Requests.Count(request => request.Path == "/assets/api/master_data.mpac.gz");

    protected override TrialAnswer Answer(TrialRequest request) => request.Path switch
    {
        "/api/game/environment" => Json(new { serverTime = Host.Time.GetUtcNow().ToString("O"), mstRevision = Revision }),
        "/assets/api/master_data.mpac.gz" => new TrialAnswer(200) { Bytes = Pack(document) },
        _ => base.Answer(request),
    };

    private string Revision { get; set; } = "";

    private void Open()
    {
        Deployment.Current.UseLocalServer(Server.Address, Secret);
        AppConfig.Environment.Update(new() { endpoint = "release", assetHost = Server.Address });
        // The bytes have to be written first, since the revision is their checksum as a decimal
        // number.
        document = Data.MstDocument.Write(Tables);
        Revision = new CRC32().Calc(document).ToString(CultureInfo.InvariantCulture);
    }

    private static byte[] Pack(byte[] plain)
    {
        var packed = new MemoryStream();
        // The packer has to be closed before the bytes are taken, or the end of the gzip data
        // would be missing; ToArray still works on the closed stream.
        using (var packer = new GZipStream(packed, CompressionLevel.Fastest))
        {
            packer.Write(plain);
        }

        return packed.ToArray();
    }
}
