/*
 * Tests how pictures are packed into texture pages, what a bundle holds and which bundles are made
 * again. The packing test works on sizes alone, and the bundle test builds its archive in memory
 * and reads it back with ZipArchive. The last two run a Kitchen on a temporary folder of their
 * own, which the finally block deletes even when an assertion fails. Their recipes hold tiny
 * drafts, so that they show when something is made rather than what.
 */
using System.IO.Compression;
using System.Text.Json;
using Marrowby.ContentBuilder;
using SkiaSharp;

namespace Marrowby.Tests;

public sealed class BundleTests
{
    [Fact]
    public void PicturesShareTexturesWithoutTouchingEachOther()
    {
        // The fixed seed gives the same sizes in each run, so a failure can be repeated. The upper
        // bound of Next is exclusive: sides go from 10 to 299.
        var chance = new Random(7);
        var sizes = Enumerable.Range(0, 400).Select(_ => (Width: chance.Next(10, 300), Height: chance.Next(10, 300))).ToArray();
        var pages = AtlasPacker.Pack(sizes);

        Assert.Equal(400, pages.Sum(page => page.Places.Count));
        // The sums are doubles, since a division of whole numbers would cut the ratio down to 0.
        double used = sizes.Sum(s => (double)s.Width * s.Height), room = pages.Sum(p => (double)p.Width * p.Height);
        Assert.True(used / room > 0.8, $"only {used / room:P0} of the textures is used");
        foreach (var page in pages)
        {
            // One flag for each pixel, stored row by row: on a page 512 wide, column 3 of row 2 is
            // flag 2 * 512 + 3 = 1027. A flag that is already set means that two pictures overlap.
            var covered = new bool[page.Width * page.Height];
            foreach (var (index, x, y) in page.Places)
            {
                for (int row = y; row < y + sizes[index].Height; row++)
                {
                    for (int column = x; column < x + sizes[index].Width; column++)
                    {
                        Assert.False(covered[row * page.Width + column]);
                        covered[row * page.Width + column] = true;
                    }
                }
            }
        }
    }

    [Fact]
    public void ABundleListsItsSpritesAndIsTheSameEachTime()
    {
        // Two separate runs, compared byte by byte: a time of writing or a changing order in the
        // archive would show here.
        byte[] first = Make(), second = Make();
        Assert.Equal(first, second);

        using var archive = new ZipArchive(new MemoryStream(first));
        var index = JsonDocument.Parse(archive.GetEntry("index.json")!.Open()).RootElement.GetProperty("assets");
        var sprite = index.EnumerateArray().Single(a => a.GetProperty("name").GetString() == "dot");
        // The pivot is given in pixels and stored as a share of the size: 2 of 8 is 0.25, 2 of 4
        // is 0.5.
        Assert.Equal([0.25f, 0.5f], sprite.GetProperty("pivot").EnumerateArray().Select(v => v.GetSingle()));
        using var texture = SKBitmap.Decode(archive.GetEntry("test-0.png")!.Open());
        int[] rect = [.. sprite.GetProperty("rect").EnumerateArray().Select(v => v.GetInt32())];
        Assert.Equal([8, 4], rect[2..]);
        // The rect holds x, y, width and height. 7 and 3 are the last column and row of the 8 by 4
        // picture, counted from its corner.
        Assert.Equal(SKColors.Red, texture.GetPixel(rect[0] + 7, rect[1] + 3));

        static byte[] Make()
        {
            using var surface = SKSurface.Create(new SKImageInfo(8, 4));
            surface.Canvas.Clear(SKColors.Red);
            var draft = new BundleDraft("test.bundle");
            draft.AddAtlas("test", [new("dot", surface.Snapshot(), 2) { Pivot = new(2, 2) }, new("other", surface.Snapshot(), 2)]);
            return draft.ToArray();
        }
    }

    [Fact]
    public void OnlyWhatChangedIsMadeAgain()
    {
        string folder = Directory.CreateTempSubdirectory("marrowby-bundles").FullName;
        try
        {
            var made = new List<string>();
            // A recipe adds its name to the list when it runs, so the list shows what was really
            // made. The lock allows for recipes that run on several threads, and the list is
            // sorted before it is compared because their order doesn't matter.
            Recipe Of(string name, string inputs) => new(name, inputs, () =>
            {
                lock (made)
                {
                    made.Add(name);
                }

                var draft = new BundleDraft($"resources/{name}.bundle");
                draft.Add("Text", name, ".txt", [1, 2, 3]);
                return [draft];
            });

            Bake(Of("a", "1"), Of("b", "1"));
            Bake(Of("a", "1"), Of("b", "1"));
            // Two bakes, but each name once: the second found the same inputs and ran nothing.
            Assert.Equal(["a", "b"], made.Order());
            Bake(Of("a", "2"), Of("b", "1"));
            Assert.Equal(["a", "a", "b"], made.Order());
            // The inputs of b stay the same here. The missing file alone has to be reason enough
            // to make it again.
            File.Delete(Path.Combine(folder, "resources/b.bundle"));
            Bake(Of("a", "2"), Of("b", "1"));
            Assert.Equal(["a", "a", "b", "b"], made.Order());
            // A recipe that is no longer in the list takes its bundle out of the folder.
            Bake(Of("a", "2"));
            Assert.False(File.Exists(Path.Combine(folder, "resources/b.bundle")));

            void Bake(params Recipe[] recipes) => new Kitchen(recipes, folder, new(), (_, _, _) => { }).MakeRest();
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    [Fact]
    public void WhatTheHostOffersIsPromisedBeforeItIsMade()
    {
        string folder = Directory.CreateTempSubdirectory("marrowby-bundles").FullName;
        try
        {
            // This name hides the class File within the method, hence System.IO.File below.
            const string File = "assetbundles/song.vbundle";
            Recipe[] recipes = [new("logo", "1", () => [new("resources/logo.bundle")]), new("song", "1", () => [new(File)]) { Offers = [File] }];
            var kitchen = new Kitchen(recipes, folder, new(), (_, _, _) => { });
            kitchen.MakeShipped();
            // The song is still to be made, though it is offered already.
            Assert.True(kitchen.IsBehind);
            var promised = kitchen.Offered.Single(bundle => bundle.File == File);
            Assert.False(System.IO.File.Exists(Path.Combine(folder, File)));

            var made = kitchen.MakeRest().Single(bundle => bundle.File == File);
            Assert.False(kitchen.IsBehind);
            Assert.True(System.IO.File.Exists(Path.Combine(folder, File)));
            // The hash of the promise isn't that of the finished bundle, so it can't be kept to
            // check the file that comes later.
            Assert.NotEqual(promised.Hash, made.Hash);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
