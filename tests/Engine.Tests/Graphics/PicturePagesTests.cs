/*
 * Checks that sprites loaded from a bundle share one texture, survive the closing of the bundle,
 * and return after their memory was given up. Make packs three plain pictures and their index into
 * a zip in memory, and the tests load from it and compare colours through the base class.
 */
using System.IO.Compression;
using Color = Marrowby.Engine.Color;

namespace Marrowby.Tests;

/// <summary>Sprites that have a file of their own and no texture until they are drawn.</summary>
public class PicturePagesTests : DrawingTest
{
    private static readonly (string Name, Color Color)[] Pictures = [("red", Red), ("green", Green), ("blue", Blue)];

    private static Bundle Make()
    {
        var data = new MemoryStream();
        // The stream stays open after the archive, which must be closed before ToArray because it
        // writes its directory only then.
        using (var zip = new ZipArchive(data, ZipArchiveMode.Create, true))
        {
            var assets = Pictures.Select(static p => $$"""{"name":"{{p.Name}}","type":"Sprite","file":"{{p.Name}}.png","rect":[0,0,9,6],"pages":"test"}""");
            Write("index.json", System.Text.Encoding.UTF8.GetBytes($$"""{"assets":[{{string.Join(',', assets)}}]}"""));
            foreach (var (name, color) in Pictures)
            {
                Write(name + ".png", Plain(color, 9, 6).EncodePng());
            }

            void Write(string file, byte[] bytes)
            {
                // An archive being created allows one open entry at a time, so it is closed before
                // the next begins.
                using var entry = zip.CreateEntry(file).Open();
                entry.Write(bytes);
            }
        }

        return Bundle.Open("test", data.ToArray());
    }

    [Fact]
    public void PicturesShareAPageAndOutliveTheirBundle()
    {
        var bundle = Make();
        var sprites = Pictures.Select(p => bundle.LoadNow<Sprite>(p.Name)!).ToArray();
        // Nothing is drawn yet, so the sprites must get their pictures without the open bundle.
        bundle.Dispose();
        for (var i = 0; i < sprites.Length; i++)
        {
            Show(sprites[i], 10 + i * 20, 20);
        }

        var seen = Draw();
        for (var i = 0; i < sprites.Length; i++)
        {
            AssertNear(Pictures[i].Color, At(seen, 10 + i * 20, 20));
            AssertNear(Pictures[i].Color, At(seen, 6 + i * 20, 18));
            // A sprite ends at 4.5 from its middle, so 6 further right must be black; a neighbour
            // on the shared page would show here.
            AssertNear(Color.Black, At(seen, 16 + i * 20, 20));
        }

        Assert.Single(sprites.Select(static s => s.Texture).Distinct());
        Assert.Equal(1, DrawReport.Batches);
    }

    [Fact]
    public void WhatNobodySeesForLongIsLetGoOfAndComesBack()
    {
        var sprite = Make().LoadNow<Sprite>("green")!;
        var renderer = Show(sprite, 10, 20);
        Draw();
        // Measured after a drawing, while the texture is in memory.
        var memory = DrawReport.TextureMemory;

        renderer.Object.SetActive(false);
        Host.RunFor(90);
        Assert.True(DrawReport.TextureMemory < memory);

        renderer.Object.SetActive(true);
        // The very first frame after the return must show the picture again.
        AssertNear(Green, At(Draw(), 10, 20));
    }

    [Fact]
    public void AWidgetThatWasHiddenMeanwhileGetsItsPictureBack()
    {
        var panel = new SceneObject("panel") { Position = new(10, 20, 0) }.AddComponent<Panel>();
        var picture = new SceneObject("picture", panel.Object).AddComponent<Picture>();
        picture.Sprite = Make().LoadNow<Sprite>("green")!;
        AssertNear(Green, At(Draw(), 10, 20));

        // Only the picture is hidden and the panel stays active, so the widget must get its
        // texture back under a panel that was there all along.
        picture.Object.SetActive(false);
        Host.RunFor(90);
        picture.Object.SetActive(true);
        AssertNear(Green, At(Draw(), 10, 20));
    }
}
