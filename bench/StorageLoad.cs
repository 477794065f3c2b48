/*
 * Runs the engine's loop by hand against a server in this same process and prints how long
 * preloading and writing marks take. Run sets up folder, server and environment, then calls
 * Preload six times and Marks once. RunUntil drives the frames while something loads and keeps the
 * longest in a field that Preload sets back to zero before the part it reports.
 */
using System.Diagnostics;
using Api;
using AssetBundler;
using LocalDataBase;
using Marrowby.Engine;
using Marrowby.Server;
using Quorrel;

namespace Marrowby.Bench;

/// <summary>
/// What storage costs a start: the icons and sounds that every screen needs, from the disk, must be there in 300 ms without a
/// frame of more than 16 ms; 1000 marks of things seen must be written in 20 ms. Run it from the solution's folder after
/// "./play" has built the content.
/// </summary>
internal static class StorageLoad
{
    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60.0);
    private static TimeSpan longest;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("marrowby-bench-").FullName;
        // Starting on the thread pool keeps the server's continuations off this thread, which is
        // blocked until the result is there.
        var server = Task.Run(() => GameServer.StartAsync(new ServerOptions { DataFolder = folder })).Result;
        try
        {
            DataPath.Use(folder);
            EngineLoop.Start(TimeProvider.System);
            Deployment.Current.UseLocalServer(server.Address, server.SharedSecret);
            AppConfig.ResetEnvironment();
            GameApi.CheckVersionEndpoint(false).Done(AppConfig.Environment.Update);
            // The answer about the version arrives while frames run, so the loop has to turn
            // before anything is preloaded.
            RunUntil(() => AppConfig.Environment.IsReady);
            for (var i = 0; i < 6; i++)
            {
                Preload(i == 0 ? "preload, first start" : "preload, warm start");
            }

            Marks();
        }
        finally
        {
            EngineLoop.Clear();
            Task.Run(async () => await server.DisposeAsync()).Wait();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Preload(string what)
    {
        // Each round builds its own managers and destroys them at its end, so that no round finds
        // the assets its predecessor holds.
        var managers = new SceneObject("Managers");
        var loader = managers.AddComponent<AssetBundleLoader>();
        var assets = managers.AddComponent<AssetManager>();
        var clock = Stopwatch.StartNew();
        var manifest = loader.Initialize();
        RunUntil(() => manifest.IsDone);
        var listed = clock.Elapsed;

        // The list of bundles is timed by itself; from here on clock and longest frame count only
        // the images.
        clock.Restart();
        longest = TimeSpan.Zero;
        var images = assets.PreloadImageAssets();
        RunUntil(() => images.IsDone);
        Console.WriteLine(
            $"{what,-24} {clock.Elapsed.TotalMilliseconds,6:0} ms, longest frame {longest.TotalMilliseconds:0.0} ms (list of bundles {listed.TotalMilliseconds:0} ms)");
        managers.DestroyNow();
        AssetRequestBase.Manager.Object.DestroyNow();
        // Collecting here keeps this round's garbage from slowing the frames of the next.
        GC.Collect();
    }

    private static void Marks()
    {
        ShoppingCartStorage.Migrate();
        for (var round = 0; round < 6; round++)
        {
            // Each round has its own range of ids, round 2 from 2000 to 2999, so FindOrCreate
            // meets no mark of an earlier round.
            var first = round * 1000;
            var clock = Stopwatch.StartNew();
            // All thousand marks share one transaction, and its end is within the measured time.
            Transaction.Execute(() =>
            {
                for (var i = 0; i < 1000; i++)
                {
                    var mark = ShoppingCartStorage.FindOrCreate(first + i);
                    mark.isShowed = true;
                    mark.Save();
                }
            });
            Console.WriteLine($"1000 new marks {clock.Elapsed.TotalMilliseconds,16:0.0} ms");
        }

        DataService.ClearDBFile();
    }

    private static void RunUntil(Func<bool> isDone)
    {
        while (!isDone())
        {
            var frame = Stopwatch.StartNew();
            EngineLoop.RunFrame();
            // Compared before the sleep, so the pause that fills up the frame does not count as
            // work.
            if (frame.Elapsed > longest)
            {
                longest = frame.Elapsed;
            }

            if (FrameTime > frame.Elapsed)
            {
                Thread.Sleep(FrameTime - frame.Elapsed);
            }
        }
    }
}
