/*
 * Checks the disk cache for packed atlases and the counting of those who hold an AvatarAtlas. The
 * first test reads a good entry back, then plants three broken archives. The second follows one
 * atlas from its waiting callbacks through Pack to the last Release. Both cut the same single
 * rectangle, and Dispose resets the IO dispatcher before the base class cleans up.
 */
using PennyrootIO;

namespace Marrowby.Tests;

public sealed class AtlasTests : NetTest
{
    private static readonly Dictionary<string, PackedParts.Rect> places = new() { ["m_0_mouth_000_00"] = new(1, 2, 3, 4, 0.5f) };

    public override void Dispose()
    {
        IODispatcher.Reset();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void PackedPartsComeBackFromTheDeviceAndBadFilesGo()
    {
        AtlasDiskCache.SaveAtlasToDisk("good", new Texture(8, 6).EncodePng(), places);
        var parts = Result(AtlasDiskCache.LoadAtlasFromDisk("good"));
        Assert.Equal((8, 6), (parts.Texture.Width, parts.Texture.Height));
        Assert.Equal(places, parts.Rects);
        var sprite = parts.ToSprites()["m_0_mouth_000_00"];
        // The rectangle's third number, 3, is the width and its last, 0.5, the pixels per unit.
        Assert.Equal((3f, 0.5f), (sprite.Area.Width, sprite.PixelsPerUnit));

        foreach (var (hash, entries) in new Dictionary<string, TarInfo[]>
        {
            ["no-picture"] = [new("rects.json", "{}"u8.ToArray())],
            ["no-json"] = [new("texture.png", new Texture(1, 1).EncodePng()), new("rects.json", "?"u8.ToArray())],
            ["bad-picture"] = [new("texture.png", [1, 2, 3]), new("rects.json", "{}"u8.ToArray())],
        })
        {
            Result(IODispatcher.Instance.WriteTarFile(AtlasDiskCache.AtlasPath(hash), entries));
            var bad = AtlasDiskCache.LoadAtlasFromDisk(hash);
            // A broken entry must both reject its reader and vanish from the device, so the test
            // runs until the two hold together.
            RunUntil(() => bad.IsRejected && !AtlasDiskCache.Exists(hash));
        }
    }

    [Fact]
    public void WhoeverWaitsForPicturesHearsOnceAndTheLastOneFreesThem()
    {
        var (atlas, calls) = (new AvatarAtlas("one"), 0);
        void Count() => calls++;
        atlas.Retain();
        atlas.PackedCallback = Count;
        // Assigning adds a callback and doesn't replace the one before: two added and one removed
        // leave one call for Pack. The assignment after Pack is answered at once, which makes two.
        atlas.PackedCallback = Count;
        atlas.RemovePackedCallback(Count);
        Assert.False(atlas.IsReady);
        var pictures = new R3.CompositeDisposable();
        var (texture, freed) = (new Texture(1, 1), 0);
        pictures.Add(R3.Disposable.Create(() => freed++));
        atlas.Pack(new FigureLooks(new PackedParts(texture, places).ToSprites(), null, Figures.Stature.Of(20)), pictures);
        atlas.PackedCallback = Count;
        Assert.Equal((2, true), (calls, atlas.IsReady));

        // Children and grown-ups share the pictures, and each size is worked out once.
        Assert.Same(atlas.LooksAt(8), atlas.LooksAt(8));
        Assert.True(atlas.LooksAt(8)!.Stature.Scale < atlas.LooksAt(30)!.Stature.Scale);
        atlas.Retain();
        // Two holders are counted by now, so this release leaves one and the pictures stay.
        atlas.Release();
        Assert.Equal(0, freed);
        atlas.Release();
        Assert.Equal((1, false), (freed, atlas.IsReady));
    }
}
