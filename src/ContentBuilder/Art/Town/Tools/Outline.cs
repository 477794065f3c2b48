/*
 * Lays a line beneath the edge pixels of a bitmap and in the empty pixels around them. SolidNearby
 * first rules out pixels too far from any shape; for the rest Nearest measures the distance,
 * Average samples the fill there, Hue.Outline deepens it and Over slides it under what is already
 * drawn. All reading is done from one snapshot and all writing goes to a copy, so rows can run in
 * parallel and a fresh line is not taken for part of the shape.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Puts a line around a finished picture, coloured by the fills it runs along.</summary>
public static class Outline
{
    /// <param name="width">In pixels of the bitmap.</param>
    public static void Add(SKBitmap bitmap, float width)
    {
        // Cover falls to 0 at width + 0.5, so a search this far misses nothing: width 4 searches 5
        // pixels, and the line ends at 4.5.
        int w = bitmap.Width, h = bitmap.Height, reach = (int)MathF.Ceiling(width + 1);
        var pixels = bitmap.Pixels;
        var result = (SKColor[])pixels.Clone();
        var solid = SolidNearby(pixels, w, h, reach);
        Parallel.For(0, h, y =>
        {
            for (var x = 0; x < w; x++)
            {
                var own = pixels[y * w + x];
                if (own.Alpha == 255 || !solid[y * w + x])
                {
                    continue;
                }

                var (distance, nx, ny) = Nearest(pixels, w, h, x, y, reach);
                // A one-pixel ramp softens the outer rim: with width 4, distance 3.5 is fully
                // covered, 4 is half covered and 4.5 is bare.
                var cover = Math.Clamp(width + 0.5f - distance, 0, 1);
                if (cover > 0)
                {
                    result[y * w + x] = Over(own, Hue.Outline(Average(pixels, w, h, nx, ny, reach + 2)), cover);
                }
            }
        });
        bitmap.Pixels = result;
    }

    /// <summary>
    /// The way to the shape's true edge: a half-covered pixel counts as half a pixel further off, which keeps slanted lines smooth.
    /// Pixels less than half covered (smoke, glows, thin inner lines) get no outline.
    /// </summary>
    static (float Distance, int X, int Y) Nearest(SKColor[] pixels, int w, int h, int x, int y, int reach)
    {
        var best = (Distance: 1000f, X: x, Y: y);
        for (var v = Math.Max(0, y - reach); v <= Math.Min(h - 1, y + reach); v++)
        {
            for (var u = Math.Max(0, x - reach); u <= Math.Min(w - 1, x + reach); u++)
            {
                var alpha = pixels[v * w + u].Alpha;
                if (alpha < 128)
                {
                    continue;
                }

                var d = MathF.Sqrt((u - x) * (u - x) + (v - y) * (v - y)) + 1 - alpha / 255f;
                if (d < best.Distance)
                {
                    best = (d, u, v);
                }
            }
        }

        return best;
    }

    /// <summary>Marks the pixels worth a closer look: a solid one lies within reach in both directions.</summary>
    static bool[] SolidNearby(SKColor[] pixels, int w, int h, int reach)
    {
        bool[] rows = new bool[w * h], near = new bool[w * h];
        Parallel.For(0, h, y =>
        {
            // Runs past the row's end because each mark is written reach pixels behind x. With
            // reach 5, a solid pixel at 20 sets left to 11, so steps 20 to 30 mark pixels 15 to
            // 25. The countdown must stay before the && so that it also runs while x is below
            // reach.
            for (int x = 0, left = 0; x < w + reach; x++)
            {
                if (x < w && pixels[y * w + x].Alpha >= 128)
                {
                    left = 2 * reach + 1;
                }

                if (left-- > 0 && x >= reach)
                {
                    rows[y * w + x - reach] = true;
                }
            }
        });
        // Spreads the finished row marks down the columns, giving the same square window that
        // Nearest searches, at a cost that does not grow with reach.
        Parallel.For(0, w, x =>
        {
            for (int y = 0, left = 0; y < h + reach; y++)
            {
                if (y < h && rows[y * w + x])
                {
                    left = 2 * reach + 1;
                }

                if (left-- > 0 && y >= reach)
                {
                    near[(y - reach) * w + x] = true;
                }
            }
        });
        return near;
    }

    /// <summary>
    /// Samples every second pixel around the nearest solid one. Faint pixels are skipped, and if
    /// none qualifies that nearest pixel is used, made opaque.
    /// </summary>
    static SKColor Average(SKColor[] pixels, int w, int h, int x, int y, int reach)
    {
        int r = 0, g = 0, b = 0, n = 0;
        for (var v = Math.Max(0, y - reach); v <= Math.Min(h - 1, y + reach); v += 2)
        {
            for (var u = Math.Max(0, x - reach); u <= Math.Min(w - 1, x + reach); u += 2)
            {
                var c = pixels[v * w + u];
                if (c.Alpha < 200)
                {
                    continue;
                }

                r += c.Red; g += c.Green; b += c.Blue; n++;
            }
        }

        return n == 0 ? pixels[y * w + x].WithAlpha(255) : new SKColor((byte)(r / n), (byte)(g / n), (byte)(b / n));
    }

    /// <summary>
    /// The lower colour only fills what the upper leaves open, and dividing by the sum keeps the
    /// result unpremultiplied. The sum must not be 0; Add ensures this by calling only with cover
    /// above 0 and a top that is not opaque.
    /// </summary>
    static SKColor Over(SKColor top, SKColor under, float underAlpha)
    {
        float a = top.Alpha / 255f, rest = underAlpha * (1 - a), sum = a + rest;
        byte Mix(byte t, byte u) => (byte)((t * a + u * rest) / sum + 0.5f);
        return new SKColor(Mix(top.Red, under.Red), Mix(top.Green, under.Green), Mix(top.Blue, under.Blue), (byte)(sum * 255 + 0.5f));
    }
}
