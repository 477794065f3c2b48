/*
 * Checks textures by what can be read back: the pixels of an atlas after Pack, of an image after
 * EncodePng and Decode, and of the screen after Draw. The memory tests compare
 * DrawReport.TextureMemory before and after a picture is hidden or forgotten. Host.RunFor lets
 * simulated time go by between two looks at the same picture, so a test sees whether its pixels
 * survive being left alone.
 */
using System.Drawing;
using System.Runtime.CompilerServices;
using Color = Marrowby.Engine.Color;

namespace Marrowby.Tests;

public class TextureTests : DrawingTest
{
    /// <summary>
    /// The red byte carries the number, so a pixel found in an atlas tells which piece it came
    /// from. The cast keeps numbers apart only from 0 to 255.
    /// </summary>
    private static Texture Numbered(int number, int width, int height)
    {
        var texture = new Texture(width, height);
        texture.Fill(Color.FromBytes((byte)number, 100, 200));
        return texture;
    }

    [Theory]
    [InlineData(40, 2048)]
    // Too much for the largest size: everything gets smaller.
    [InlineData(40, 64)]
    public void PackedPiecesKeepTheirPicturesAndDistance(int count, int largest)
    {
        // The fixed seed gives the same sizes on each run: widths from 1 to 59 and heights from 1
        // to 39, as the upper bounds are exclusive.
        var dice = new Random(3);
        var pieces = Enumerable.Range(0, count).Select(i => Numbered(i, dice.Next(1, 60), dice.Next(1, 40))).ToList();
        var atlas = new Texture(1, 1);
        var shares = atlas.Pack(pieces, 1, largest);
        Assert.InRange(Math.Max(atlas.Width, atlas.Height), 1, largest);
        // Pack answers in fractions of the finished atlas, so its size must be read after packing.
        // A share of 0.25 in an atlas 256 wide begins at pixel 64.
        var places = shares.Select(s => Rectangle.Round(new RectangleF(s.X * atlas.Width, s.Y * atlas.Height, s.Width * atlas.Width, s.Height * atlas.Height))).ToList();
        for (var i = 0; i < count; i++)
        {
            // At 64 the atlas has 4,096 pixels for about 24,000 of pieces, so only colour and
            // distance can be checked there.
            if (largest == 2048)
            {
                Assert.Equal(new Size(pieces[i].Width, pieces[i].Height), places[i].Size);
            }

            // Right and Bottom lie one past the last pixel, hence the - 1.
            foreach (var corner in new[] { places[i].Location, new Point(places[i].Right - 1, places[i].Bottom - 1) })
            {
                AssertNear(Color.FromBytes((byte)i, 100, 200), atlas.GetPixel(corner.X, corner.Y), 0.001f);
            }

            for (var j = 0; j < i; j++)
            {
                // A piece over 10 to 20 grows to 9 to 21, so a neighbour beginning at 20 fails and
                // one at 21 passes: one pixel stays free.
                Assert.False(Rectangle.Inflate(places[i], 1, 1).IntersectsWith(places[j]));
            }
        }
    }

    [Fact]
    public void FilesComeBackAsTheyWereAndDamagedOnesChangeNothing()
    {
        var texture = new Texture(3, 2);
        texture.SetPixels(new Rectangle(1, 0, 1, 1), [100, 50, 0, 200]);
        var file = texture.EncodePng();
        var copy = Texture.Decode("copy", file, readable: true);
        Assert.Equal(texture.GetPixels(new Rectangle(0, 0, 3, 2)), copy.GetPixels(new Rectangle(0, 0, 3, 2)));

        // What is logged about the damaged files below no longer reaches Keep.
        Log.Written -= Keep;
        Assert.False(copy.Load(file.AsSpan(0, file.Length / 2)));
        Assert.False(copy.Load([1, 2, 3]));
        Assert.Equal(3, copy.Width);
        // Decode has no earlier picture to keep, so it throws where Load answers false. Forty
        // bytes hold the PNG signature and header chunk (8 + 25), but not the pixels.
        Assert.Throws<InvalidDataException>(() => Texture.Decode("", file[..40]));

        var solid = new Texture(1, 1, TextureFormat.Rgb24);
        solid.SetPixels(new Rectangle(0, 0, 1, 1), [9, 9, 9, 0]);
        Assert.Equal(1, solid.GetPixel(0, 0).A);
        Assert.Throws<ArgumentOutOfRangeException>(() => solid.GetPixels(new Rectangle(0, 0, 2, 1)));
    }

    [Fact]
    public void PicturesFromFilesAreReadAgainWhenTheirPixelsWerePackedUp()
    {
        var file = Plain(Blue, 9, 5).EncodePng();
        var picture = Texture.Decode("blue", file, readable: true);
        Host.RunFor(30);
        AssertNear(Blue, picture.GetPixel(8, 4));

        // The file is still all blue, so reading it again after this change would lose the red
        // pixel.
        picture.SetPixels(new Rectangle(0, 0, 1, 1), [255, 0, 0, 255]);
        Host.RunFor(30);
        AssertNear(Red, picture.GetPixel(0, 0));
        picture.Finish();
        Show(new Sprite(picture), 20, 20);
        AssertNear(Blue, At(Draw(), 20, 20));
        Assert.Throws<InvalidOperationException>(() => picture.GetPixel(0, 0));
    }

    [Fact]
    public void LargePicturesFromFilesAreInGraphicsMemoryOnlyWhileTheyAreSeen()
    {
        const int side = 300;
        var picture = Texture.Decode("green", Plain(Green, side, side).EncodePng());
        var renderer = Show(new Sprite(picture, pixelsPerUnit: 10), 20, 20);
        AssertNear(Green, At(Draw(), 20, 20));
        var memory = DrawReport.TextureMemory;

        renderer.Object.SetActive(false);
        Host.RunFor(30);
        // The drop must be at least 300 x 300 x 3 = 270,000 bytes.
        Assert.InRange(DrawReport.TextureMemory, 0, memory - side * side * 3);

        renderer.Object.SetActive(true);
        AssertNear(Green, At(Draw(), 20, 20));
    }

    [Fact]
    public void ForgottenTexturesFreeTheirGraphicsMemory()
    {
        const long size = 1024 * 1024 * 4;
        var before = Collected();
        ShowAndForget();
        // Shows that the texture did take up memory, without which the next check would prove
        // nothing.
        Assert.True(DrawReport.TextureMemory >= size);
        Assert.InRange(Collected(), 0, before + size / 2);

        long Collected()
        {
            // Each round draws after the finalizers of the round before, so memory that is given
            // back only during a frame counts too.
            for (var i = 0; i < 3; i++)
            {
                Draw();
                GC.Collect();
                GC.WaitForPendingFinalizers();
            }

            return DrawReport.TextureMemory;
        }
    }

    /// <summary>
    /// Inlined, the locals could stay alive in the calling test, and the collector would keep the
    /// texture.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private void ShowAndForget()
    {
        var renderer = Show(new Sprite(Texture.Decode("large", new Texture(1024, 1024).EncodePng())), 20, 20);
        Draw();
        renderer.Object.DestroyNow();
    }
}
