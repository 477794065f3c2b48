/*
 * Tests the static pool that shares loaded assets among their users, the sprite loader of a
 * display, and the manager that keeps the game's icons. A test puts bundles on the server with
 * Serve and then loads by path. The CompositeDisposable given to a load holds the asset; clearing
 * it only lets go, and Cleanup does the freeing. Because the pool is static, it is emptied before
 * and after each test.
 */
using R3;

namespace Marrowby.Tests;

public sealed class AssetPoolTests : BundleTest
{
    /// <summary>Tests of other classes may have left something in the pool.</summary>
    public AssetPoolTests() => EmptyPool();

    public override void Dispose()
    {
        EmptyPool();
        base.Dispose();
    }

    private static void EmptyPool()
    {
        // Cleanup frees what its holders have let go of. Assets loaded without a holder survive it
        // and need the second call, so both are needed for an empty pool.
        AssetPool.Cleanup();
        AssetPool.UnloadUntouchedAssets();
    }

    [Fact]
    public void UsersShareAnAssetUntilTheLastOneGoes()
    {
        Serve(BundleFolder.Texture("icons/wide.vbundle", 64, 32));
        using var holders = new CompositeDisposable();
        var order = new List<string>();
        var sprite = AssetPool.Load<Sprite>("Icons/Wide", holders).Done(_ => order.Add("first"));
        var texture = AssetPool.Load<Texture>("Icons/Wide", holders).Done(_ => order.Add("second"));
        // Two loads of one path, even for different types, make a single request. The sprite is
        // cut from the same texture object that the other load gets.
        Assert.Equal(1, AssetBundler.AssetRequestBase.BusyNum);
        Assert.Same(Result(texture), Result(sprite)!.Texture);
        Assert.Equal(["first", "second"], order);

        // Cleanup does nothing to a held asset, and letting go doesn't free it yet. Only both, in
        // this order, destroy the texture.
        AssetPool.Cleanup();
        Assert.True(AssetPool.IsLoaded("Icons/Wide"));
        holders.Clear();
        Assert.True(AssetPool.IsLoaded("Icons/Wide"));
        AssetPool.Cleanup();
        Assert.True(!AssetPool.IsLoaded("Icons/Wide") && Result(texture)!.IsDestroyed);
    }

    [Fact]
    public void AWithdrawnLoadIsGivenUp()
    {
        Serve(BundleFolder.Texture("t.vbundle"));
        using var holders = new CompositeDisposable();
        var first = AssetPool.Load<Texture>("T", holders);
        var second = AssetPool.Load<Texture>("T");
        // Only the first load hangs on the holders. The shared request must go on for the second,
        // which is still waiting.
        holders.Clear();
        Assert.True(first.IsDisposed && second.IsPending);
        Assert.Equal("t", Result(second)!.Name);

        // This texture was loaded without an owner that could let go of it, so only a scene that doesn't want it frees it.
        AssetPool.Cleanup();
        Assert.True(AssetPool.IsLoaded("T"));
        AssetPool.UnloadUntouchedAssets();
        Assert.Empty(AssetPool.Assets);
    }

    [Fact]
    public void ALoadThatAChangeOfSceneBreaksOffEndsAndCanBeAskedForAnew()
    {
        Serve(BundleFolder.Texture("t.vbundle"));
        using var holders = new CompositeDisposable();
        var broken = AssetPool.Load<Texture>("T", holders);
        AssetBundler.AssetRequestBase.AbortAll();
        Assert.True(broken.IsDisposed);
        // The aborted load must not stay behind in the pool, or this one would be tied to a
        // request that never ends.
        Assert.Equal("t", Result(AssetPool.Load<Texture>("T", holders))!.Name);
    }

    [Fact]
    public void TheLeastWantedAssetsGoFirst()
    {
        Serve();
        ResourceTextures(201);
        using var holders = new CompositeDisposable();
        for (var i = 0; i < 200; i++)
        {
            AssetPool.Load<TextAsset>($"Text/{i}", holders);
        }

        // A second use makes Text/0 more wanted than its neighbours. 200 released assets may stay;
        // the 201st makes the pool shrink to 180, so 21 go: Text/1 to Text/21. Text/22 is the
        // first of the others that stays.
        AssetPool.Load<TextAsset>("Text/0", holders);
        holders.Clear();
        Assert.Equal(200, AssetPool.Assets.Count);
        AssetPool.Load<TextAsset>("Text/200", holders);
        Assert.Equal(180, AssetPool.Assets.Count);
        Assert.True(AssetPool.IsLoaded("Text/0") && AssetPool.IsLoaded("Text/22") && !AssetPool.IsLoaded("Text/21"));
        AssetPool.Cleanup();
        Assert.Equal(["Text/200"], AssetPool.Assets);
        // The failure comes out of the call itself, not through the object it would return.
        // Assert.Throws accepts just this exact exception type, not a derived one.
        Assert.Throws<Exception>(() => AssetPool.Load<TextAsset>("Prefabs/RankFacility/0/Castle_in_the_air"));
    }

    [Fact]
    public void ADisplayShowsOnlyTheLastSpriteAskedFor()
    {
        Serve(
            BundleFolder.Texture("slow.vbundle"),
            BundleFolder.Texture("banner.vbundle", 128, 64),
            BundleFolder.Table("thumbnail/costume/m0001/m0001_thumb.vbundle", "m0001_a_thumb", "m0001_b_thumb"));
        UiTest.Open(Host, "");
        var display = new SceneObject("Icon").AddComponent<SpriteRenderer>();
        var loader = new SpriteLoader(display);
        var slow = loader.Load("Slow");
        var next = loader.Load("Banner");
        // The second load withdraws the first, so there is one loading icon, not two. It is gone
        // from the display after the next step.
        Assert.Single(display.Object.GetComponentsInChildren<LoadingIcon>());
        var banner = Result(next)!;
        Host.Step();
        Assert.Equal(0, display.Object.ChildCount);
        Assert.True(slow.IsDisposed);
        Assert.Same(banner, display.Sprite);
        Assert.Equal((128, 64, 0.5f), (banner.Size.X, banner.Size.Y, banner.Pivot.X));

        // Colours of a costume lie in one table.
        Assert.Equal("m0001_b_thumb", Result(loader.Load("Thumbnail/Costume/m0001/m0001_b_thumb"))!.Name);
        display.Object.DestroyNow();
        // Once the display is destroyed there is nothing left to show a sprite, so the load is
        // over before it is returned.
        Assert.True(loader.Load("Slow").IsDisposed);
    }

    [Fact]
    public void IconsOfTheWholeGameAreLoadedOnceAndStay()
    {
        string[] bundles = ["icons/item", "icons/shop", "icons/facility", "trade/icons/tradecity", "trade/icons/tradeitem", "trade/worldmap"];
        Serve([.. bundles.Select(name => BundleFolder.Table(name + ".vbundle", "corn", "wheat"))]);
        var manager = Loader.Object.AddComponent<AssetManager>();
        var progress = manager.PreloadImageAssets();
        Assert.True(progress.IsLoading);
        RunUntil(() => progress.IsDone);
        Sprite? icon = null;
        manager.Get<Sprite>("Icons/Item/wheat", found => icon = found);
        Assert.Equal("wheat", icon!.Name);
        // The manager holds these icons itself, outside the pool, so a Cleanup can't take them.
        // With nothing new on the host a second preload is done at once.
        Assert.Empty(AssetPool.Assets);
        Assert.True(manager.PreloadImageAssets().IsDone);

        // A newer version on the host is fetched at the next start of a game; what it has no more is done without.
        Serve([.. bundles[..^1].Select(name => BundleFolder.Table(name + ".vbundle", name == "icons/item" ? "plum" : "corn", "wheat"))]);
        progress = manager.PreloadImageAssets();
        RunUntil(() => progress.IsDone);
        Assert.True(icon.Texture.IsDestroyed);
        manager.Get<Sprite>("Icons/Item/plum", found => icon = found);
        Assert.Equal("plum", icon!.Name);
        Assert.Empty(Exceptions);
    }

    /// <summary>
    /// Adds small text assets, Text/0 and up, to the built-in resources, so that loading them needs
    /// no server and is over within the call.
    /// </summary>
    private static void ResourceTextures(int count)
    {
        var draft = new ContentBuilder.BundleDraft("texts.bundle");
        for (var i = 0; i < count; i++)
        {
            draft.Add("Text", $"Text/{i}", ".txt", [65]);
        }

        Resources.Add(Bundle.Open("texts", draft.ToArray()));
    }
}
