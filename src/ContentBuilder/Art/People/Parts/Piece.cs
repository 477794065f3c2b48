/*
 * Turns a picture's drawing into one bitmap per colour channel it uses, and mixes those plates
 * with a dye into one coloured bitmap. Print first measures through a trial run on a canvas that
 * keeps no pixels, then repeats the drawing for each channel at that size. Both runs go through
 * Paint, so measurement and print share one transform. Coloured works later, on finished plates.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowby.ContentBuilder.People;

/// <summary>A finished part: one plate per colour channel, all of one size, the middle of the picture on the slot's middle.</summary>
public sealed record Piece(string Key, IReadOnlyList<Plate> Plates)
{
    private const int Desk = 4096, Border = 2;

    /// <summary>Rasterises a piece around the middle of its slot, as large as it needs to be.</summary>
    public static Piece Print(Picture picture, Vector2 middle, float scale)
    {
        var (width, height, channels) = Measure(picture, middle, scale);
        // The draw action has already run once for measuring and runs again for each channel, so
        // it must draw the same thing every time.
        return new(picture.Key, [.. channels.Order().Select(channel =>
        {
            var pixels = NewPicture(width, height);
            using var canvas = new SKCanvas(pixels);
            Paint(canvas, width, height, channel, picture, middle, scale);
            return new Plate(channel, pixels);
        })]);
    }

    /// <summary>In pixels, as large as the print will be; nothing for a picture without paint.</summary>
    public static Vector2 SizeOf(Picture picture, Vector2 middle, float scale)
    {
        var (width, height, channels) = Measure(picture, middle, scale);
        return channels.Count > 0 ? new(width, height) : default;
    }

    private static (int Width, int Height, IReadOnlySet<Channel> Channels) Measure(Picture picture, Vector2 middle, float scale)
    {
        using var desk = new SKNoDrawCanvas(Desk, Desk);
        var brush = Paint(desk, Desk, Desk, Channel.Own, picture, middle, scale);
        return (Span(brush.Covered.Left, brush.Covered.Right), Span(brush.Covered.Top, brush.Covered.Bottom), brush.Used);

        // Takes the farther side from the desk's middle and doubles it, which keeps the slot's
        // middle central: paint from 2000 to 2100 reaches 48 and 52, giving 2 * (52 + 2) = 108.
        static int Span(float from, float to) => 2 * ((int)MathF.Ceiling(Math.Max(Desk / 2f - from, to - Desk / 2f)) + Border);
    }

    private static Brush Paint(SKCanvas canvas, int width, int height, Channel channel, Picture picture, Vector2 middle, float scale)
    {
        // The transforms reach a point in reverse order: the middle is subtracted, then scale and
        // mirroring apply, then the result moves to the canvas centre. Mirroring therefore turns
        // about the slot's middle.
        canvas.Translate(width / 2f, height / 2f);
        canvas.Scale(picture.IsFlipped ? -scale : scale, scale);
        canvas.Translate(-middle.X, -middle.Y);
        var brush = new Brush(canvas, channel);
        picture.Draw(brush);
        return brush;
    }

    /// <summary>
    /// Needs at least one plate, since the first one gives the size.
    /// </summary>
    public SKBitmap Coloured(Dye dye)
    {
        var result = NewPicture(Plates[0].Pixels.Width, Plates[0].Pixels.Height);
        var sum = new float[result.ByteCount];
        foreach (var plate in Plates)
        {
            dye.Add(plate.Channel, plate.Pixels.GetPixelSpan(), sum);
        }

        var bytes = new byte[sum.Length];
        for (int i = 0; i < sum.Length; i++)
        {
            // Index i | 3 is the alpha byte of the same pixel (4 to 7 all give 7). Premultiplied
            // colour may not exceed its alpha, so a red sum of 130 over alpha 128 is cut to 128.
            bytes[i] = (byte)Math.Clamp(MathF.Round(Math.Min(sum[i], sum[i | 3])), 0, 255);
        }

        Marshal.Copy(bytes, 0, result.GetPixels(), bytes.Length);
        return result;
    }

    private static SKBitmap NewPicture(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
