using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Data;
using Marrowby.Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;
using Quorrel;

namespace Marrowby.Bench;

/// <summary>
/// The client's road on loopback. A master document of 2 MB must be read in under 60 ms, off the main thread; a whole GET
/// should take about a millisecond, of which the main thread has only a part; and no frame may wait for twenty downloads,
/// whose longest one is printed at the end.
/// </summary>
[MemoryDiagnoser]
public class NetBench
{
    private readonly string folder = Directory.CreateTempSubdirectory("marrowby").FullName;
    private WebApplication server = null!;
    private byte[] document = [];
    private double longestFrame;

    [GlobalSetup]
    public void Setup()
    {
        var item = new MstItem { id = 12345, name = "A loaf of bread", type = "Mst::ProduceItem", keyword = "bread", imagePath = "items/bread", crystal = 3 };
        document = MstDocument.Write(new Mst { items = [.. Enumerable.Repeat(item, 11_500)] });

        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        server = builder.Build();
        var file = new byte[1 << 20];
        server.MapGet("/api/lands", () => Results.Text("[{\"landId\":1},{\"landId\":2}]", "application/json"));
        server.MapGet("/file", () => Results.Bytes(file));
        server.StartAsync().Wait();

        DataPath.Use(folder);
        EngineLoop.Start(TimeProvider.System);
        Deployment.Current.UseLocalServer(server.Urls.First(), "secret");
        AppConfig.ResetEnvironment();
    }

    [GlobalCleanup]
    public void Cleanup()
    {
        if (longestFrame > 0)
        {
            Console.WriteLine($"// Longest frame during downloads: {longestFrame:0.00} ms");
        }

        EngineLoop.Clear();
        Task.Run(async () => await server.DisposeAsync()).Wait();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark]
    public Mst ReadMasterData() => MstDocument.Read(document);

    [Benchmark]
    public void GetLands()
    {
        var answer = ServerApi.Get<List<TappedLand>>("/api/lands");
        while (answer.IsPending)
        {
            EngineLoop.RunFrame();
        }
    }

    [Benchmark]
    public void TwentyDownloads()
    {
        var left = 20;
        for (var i = 0; i < 20; i++)
        {
            new AssetHTTPRequest(new Uri(AssetConfig.BaseUrl + "/file"), _ => left--, static e => throw new HTTPException(e)).Send();
        }

        while (left > 0)
        {
            var begin = Stopwatch.GetTimestamp();
            EngineLoop.RunFrame();
            longestFrame = Math.Max(longestFrame, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
            Thread.Sleep(1);
        }
    }
}
