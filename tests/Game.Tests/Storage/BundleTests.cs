/*
 * Tests requests for asset bundles: fetching with dependencies, sharing open bundles, the disk
 * cache, failures and aborts. Start from the base class writes each outcome into the log, and the
 * tests run the game until the expected number of entries is there. BusyNum shows how many bundles
 * are being fetched, which tells a fetch from the reuse of an open bundle. The request classes
 * keep static state, so a test has to finish or abort what it starts.
 */
using AssetBundler;

namespace Marrowby.Tests;

public sealed class BundleTests : BundleTest
{
    private readonly List<string> log = [];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AssetsComeWithAllTheirBundlesNeed(bool custom)
    {
        // The same expectations must hold for both managers; the custom one needs its cache folder
        // before it is set up.
        if (custom)
        {
            CustomCaching.Initialize(DataPath.InternalCachePath);
            AssetRequestBase.Setup<WWWCustomAssetBundleManager>();
        }

        var shared = BundleFolder.Texture("shared.vbundle");
        Serve(shared, BundleFolder.SpriteOf("icons/a.vbundle", shared), BundleFolder.SpriteOf("b.vbundle", shared));

        // Both want the same texture: it is fetched once and closed when both have what they want.
        Start<Sprite>("icons/a", log);
        Start<Sprite>("b.png", log);
        // Three bundles are under way: the two sprites' own and the shared texture, which counts
        // once although both need it.
        Assert.Equal((3, 2), (AssetRequestBase.BusyNum, AssetRequestBase.BusySemaphoreNum));
        RunUntil(() => log.Count == 2);
        // Sorted, since either may be ready first. The request for b.png finds b.vbundle: the
        // extension asked for doesn't matter.
        Assert.Equal(["b.png b", "icons/a a"], log.Order());
        RunUntil(() => !AssetRequestBase.IsBusy);
        // Writing to the cache may end later than the requests do. The server must not be closed
        // before this holds, as the next part lives on the cache alone.
        RunUntil(() => AssetRequestBase.IsCached("icons/a") && AssetRequestBase.IsCached("shared"));

        // From now on the disk is enough.
        CloseTown();
        log.Clear();
        Start<Sprite>("icons/a", log);
        RunUntil(() => log.Count == 1);
        Assert.Equal("icons/a a", log[0]);

        AssetRequestBase.CleanCache(() => log.Add("clean"));
        RunUntil(() => log.Count == 2);
        Assert.False(AssetRequestBase.IsCached("shared"));
        Assert.Empty(Exceptions);
        // The manager set up above is reached through a static member; destroyed here, it isn't
        // left to the next test.
        AssetRequestBase.Manager.Object.DestroyNow();
    }

    [Fact]
    public void AHeldBundleIsSharedUntilItsLastRequestGoes()
    {
        var texture = BundleFolder.Texture("t.vbundle");
        Serve(texture);
        // Such a request keeps its bundle open after completion, until it is disposed.
        var first = new AssetRequest<Texture>("t") { UnloadWhenComplete = false };
        var progress = new List<float>();
        first.OnProgress = progress.Add;
        first.Load();
        RunUntil(() => first.IsCompleted);
        Assert.Equal([0.99f, 1], progress);

        // Nothing to fetch: the bundle is open.
        var second = new AssetRequest<Texture>("t") { UnloadWhenComplete = false };
        second.Load();
        Assert.Equal(0, AssetRequestBase.BusyNum);
        RunUntil(() => second.IsCompleted);
        first.Dispose();
        // The second Dispose must not count. Otherwise it would use up the hold of the second
        // request, and the next Start would have to fetch the bundle again instead of leaving
        // BusyNum at 0.
        first.Dispose();
        Start<Texture>("t", log);
        Assert.Equal(0, AssetRequestBase.BusyNum);
        RunUntil(() => log.Count == 1 && !AssetRequestBase.IsBusy);
        second.Dispose();

        // It has to be opened again, however fast that goes.
        progress.Clear();
        new AssetRequest<Texture>("t") { OnProgress = progress.Add }.Load();
        RunUntil(() => progress.Contains(1));
        Assert.Equal([0.99f, 1], progress);
    }

    [Fact]
    public void FailuresAndAbortsLeaveNothingBehind()
    {
        // Without a manifest the request fails within Load, so the log can be read without running
        // the game.
        Start<Texture>("early", log);
        Assert.Equal("early failed: AssetBundle Manager: No Manifest", log[0]);

        var shared = BundleFolder.Texture("shared.vbundle");
        Serve([shared, BundleFolder.SpriteOf("a.vbundle", shared), .. Enumerable.Range(0, 8).Select(i => BundleFolder.Texture($"t{i}.vbundle"))]);
        log.Clear();
        Start<Texture>("none", log);
        RunUntil(() => log.Count == 1);
        Assert.Contains("/none.vbundle : 404", log[0]);
        Assert.False(AssetRequestBase.IsBusy);

        // The eighth waits until one of the seven before it is there.
        log.Clear();
        for (var i = 0; i < 8; i++)
        {
            Start<Texture>($"t{i}", log);
        }

        Assert.Equal(7, AssetRequestBase.BusyNum);
        RunUntil(() => log.Count == 8);

        log.Clear();
        Start<Sprite>("a", log);
        // A download that is aborted calls neither OnComplete nor OnError, so it leaves no entry.
        // The disposed texture request still gets its OnAbort, after that of the sprite.
        new DownloadRequest("a") { OnComplete = () => log.Add("downloaded"), OnError = e => log.Add(e.Message) }.Load();
        var forgotten = Start<Texture>("shared", log);
        forgotten.Dispose();
        AssetRequestBase.AbortAll();
        Host.RunFor(1);
        Assert.Equal(["a aborted", "shared aborted"], log);
        Assert.False(AssetRequestBase.IsBusy);

        // An abort must not block its bundle: the same sprite loads afterwards, as the third entry
        // after the two aborts.
        Start<Sprite>("a", log);
        RunUntil(() => log.Count == 3);
        Assert.Equal("a a", log[2]);
    }

    [Fact]
    public void DownloadsFillTheCacheOnly()
    {
        var shared = BundleFolder.Texture("shared.vbundle");
        Serve(shared, BundleFolder.SpriteOf("a.vbundle", shared));
        var progress = new List<float>();
        // Names are taken regardless of case, and the dependency is fetched along with the bundle.
        // Progress may repeat a value but doesn't go back.
        Loader.UpdateCache("A", progress.Add);
        RunUntil(() => progress.Contains(1));
        Assert.True(Loader.IsCacheExists("a") && Loader.IsCacheExists("Shared"));
        Assert.Equal(progress.Order(), progress);

        // All there: done within the call.
        progress.Clear();
        Loader.UpdateCache("A", progress.Add);
        Assert.Equal([1], progress);
    }
}
