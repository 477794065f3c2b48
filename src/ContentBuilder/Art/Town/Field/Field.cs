namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// The ground under a town: grass, and water behind a soil bank. Painted per pixel from a map of tiles,
/// whose corners are smoothed into natural shores.
/// </summary>
/// <param name="water">Is the tile at x, y water?</param>
public sealed class Field(Func<int, int, bool> water, int seed = 7)
{
    const float BankHeight = 17;

    static readonly SKColor grass = Palette.Grass.Base, grassLight = Hue.Mix(Palette.Grass.Base, Palette.GrassLight, 0.5f),
        grassDeep = Hue.Mix(Palette.Grass.Base, Palette.Grass.Deep, 0.13f), lip = Hue.Mix(Palette.Grass.Base, Palette.GrassLight, 0.85f),
        shallow = Hue.Mix(Palette.Water.Base, Palette.Foam, 0.3f), open = Palette.Water.Base, deep = Hue.Mix(Palette.Water.Base, Palette.Water.Deep, 0.38f);

    /// <summary>Paints the part of the field that shows in a picture; origin is where field point 0, 0 falls in it.</summary>
    public SKImage Paint(int width, int height, SKPoint origin, float scale)
    {
        var pixels = new SKColor[width * height];
        // Far from any shore colours change slowly: there every few pixels are enough, and a mean of the corners for the rest.
        const int step = 4;
        int columns = (width - 1) / step + 2, rows = (height - 1) / step + 2;
        var corners = new SKColor[columns * rows];
        Parallel.For(0, rows, row =>
        {
            for (var column = 0; column < columns; column++)
            {
                float x = (column * step - origin.X) / scale, y = (row * step - origin.Y) / scale;
                // Transparent marks a corner that is too near to a shore.
                corners[row * columns + column] = HasEdges(x, y) ? default : Colour(x, y);
            }
        });
        Parallel.For(0, height, py =>
        {
            var v = py % step / (float)step;
            for (var px = 0; px < width; px++)
            {
                var at = py / step * columns + px / step;
                SKColor a = corners[at], b = corners[at + 1], c = corners[at + columns], d = corners[at + columns + 1];
                pixels[py * width + px] = a.Alpha > 0 && b.Alpha > 0 && c.Alpha > 0 && d.Alpha > 0
                    ? Between(Between(a, b, px % step / (float)step), Between(c, d, px % step / (float)step), v)
                    : Smooth((px - origin.X) / scale, (py - origin.Y) / scale, 1 / scale);
            }
        });
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul)) { Pixels = pixels };
        using var surface = SKSurface.Create(bitmap.Info);
        surface.Canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default);
        surface.Canvas.Translate(origin);
        surface.Canvas.Scale(scale);
        Marks(new Art(surface.Canvas, seed), new(-origin.X / scale, -origin.Y / scale, (width - origin.X) / scale, (height - origin.Y) / scale));
        return surface.Snapshot();
    }

    /// <summary>Plain and quick; good enough for colours that are nearly the same.</summary>
    static SKColor Between(SKColor a, SKColor b, float k) =>
        new((byte)(a.Red + (b.Red - a.Red) * k + 0.5f), (byte)(a.Green + (b.Green - a.Green) * k + 0.5f), (byte)(a.Blue + (b.Blue - a.Blue) * k + 0.5f));

    /// <summary>How far out in the water a field pixel lies, in pixels; negative on land.</summary>
    public float Offshore(float sx, float sy)
    {
        float gx = (sx / 64 + sy / 32) / 2, gy = (sy / 32 - sx / 64) / 2;
        float wobble = (Noise.At(gx * 1.4f, gy * 1.4f, seed + 1) - 0.5f) * 0.22f;
        return (Smoothed(gx - 0.5f, gy - 0.5f) - 0.5f + wobble) * 80;
    }

    /// <summary>From the lip of the grass over bank and foam to the last ripple.</summary>
    bool HasEdges(float sx, float sy) => Offshore(sx, sy) is > -9 and < 30;

    /// <summary>Nine samples a pixel near the shore, where edges are sharp; one elsewhere.</summary>
    SKColor Smooth(float sx, float sy, float pixel)
    {
        if (!HasEdges(sx, sy))
        {
            return Colour(sx, sy);
        }

        int r = 0, g = 0, b = 0;
        for (var i = 0; i < 9; i++)
        {
            var c = Colour(sx + (i % 3 - 1) * pixel / 3, sy + (i / 3 - 1) * pixel / 3);
            r += c.Red; g += c.Green; b += c.Blue;
        }

        return new((byte)(r / 9), (byte)(g / 9), (byte)(b / 9));
    }

    float Smoothed(float x, float y)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float sum = 0;
        for (var j = -1; j <= 2; j++)
        {
            for (var i = -1; i <= 2; i++)
            {
                if (water(ix + i, iy + j))
                {
                    sum += Spline(x - ix - i) * Spline(y - iy - j);
                }
            }
        }

        return sum;
    }

    static float Spline(float t)
    {
        t = Math.Abs(t);
        return t < 1 ? (4 - 6 * t * t + 3 * t * t * t) / 6 : t < 2 ? (2 - t) * (2 - t) * (2 - t) / 6 : 0;
    }

    SKColor Colour(float sx, float sy)
    {
        // Blades of grass hang over the edge.
        float fringe = (Noise.At(sx / 6, sy / 8, seed + 2) - 0.5f) * 3;
        float here = Offshore(sx, sy) - fringe;
        if (here < 0)
        {
            return Grass(sx, sy, here);
        }

        float above = Offshore(sx, sy - BankHeight);
        if (above < 0)
        {
            // The drop's face: shade under the lip, wet foot. The side turned to the sun is lighter.
            float slope = Offshore(sx + 3, sy) - Offshore(sx - 3, sy);
            float down = Math.Clamp(here / 10, 0, 1);
            var soil = Palette.Soil[0.1f - Math.Clamp(slope * 0.12f, -0.3f, 0.4f)];
            soil = Hue.Mix(soil, Hue.Shade(Palette.Soil.Deep, 0.6f), 0.7f * (1 - Noise.Step(0, 0.45f, down)));
            if (Noise.At(sx / 9, sy / 6, seed + 5) > 0.7f)
            {
                soil = Hue.Mix(soil, Palette.Stone[0.2f], 0.75f);
            }

            return Hue.Mix(soil, Palette.Water.Deep, 0.45f * Noise.Step(-4, 0, above));
        }

        float ripple = (Noise.At(sx / 30, sy / 18, seed + 3) - 0.5f) * 7;
        var c = Hue.Mix(shallow, open, Noise.Step(8, 11, above + ripple));
        c = Hue.Mix(c, deep, Noise.Step(22, 26, above + ripple * 1.2f));
        float foam = Noise.Step(3.6f, 2.6f, above) + 0.6f * Noise.Step(1.4f, 0.5f, Math.Abs(above - 7.5f - ripple * 0.4f)) * Noise.Step(0.42f, 0.5f, Noise.At(sx / 24, sy / 20, seed + 4));
        return Hue.Mix(c, Palette.Foam, Math.Min(1, foam));
    }

    SKColor Grass(float sx, float sy, float shore)
    {
        float gx = (sx / 64 + sy / 32) / 2, gy = (sy / 32 - sx / 64) / 2;
        float broad = Noise.At(gx * 0.42f, gy * 0.42f, seed), fine = Noise.At(gx * 1.7f, gy * 1.7f, seed + 9);
        var c = Hue.Mix(grass, grassLight, 0.75f * Noise.Step(0.5f, 0.6f, broad + (fine - 0.5f) * 0.22f));
        c = Hue.Mix(c, grassDeep, Noise.Step(0.62f, 0.7f, Noise.At(gx * 0.6f + 40, gy * 0.6f, seed + 8) + (fine - 0.5f) * 0.25f));
        return shore > -5 ? Hue.Mix(c, lip, Noise.Step(-5, -2.5f, shore)) : c;
    }

    /// <summary>Tufts, clover and flowers on land, glints on the water.</summary>
    void Marks(Art art, SKRect view)
    {
        const float cell = 34;
        for (var j = (int)(view.Top / cell) - 1; j <= view.Bottom / cell + 1; j++)
        {
            for (var i = (int)(view.Left / cell) - 1; i <= view.Right / cell + 1; i++)
            {
                var dice = new Dice(i * 7919 + j * 104729 + seed);
                float x = (i + dice.Next()) * cell, y = (j + dice.Next()) * cell, shore = Offshore(x, y), kind = dice.Next();
                if (shore > 26 && kind < 0.3f)
                {
                    var w = dice.Between(7, 14);
                    art.Line(Shape.Curve(x - w, y, x - w * 0.4f, y - 1.8f, x, y, x + w * 0.5f, y + 1.6f, x + w, y), Palette.Foam.Alpha(0.6f), 1.6f);
                }

                if (shore > -9)
                {
                    continue;
                }

                float meadow = Noise.At(x / 150, y / 100, seed + 20);
                if (kind < 0.3f)
                {
                    for (var b = -1; b <= 1; b++)
                    {
                        art.Line(Shape.Curve(x + b * 2.4f, y, x + b * 4.2f, y - 5 + Math.Abs(b) * 1.2f), Palette.Grass[-0.42f].Alpha(0.75f), 1.7f);
                    }
                }
                else if (kind < 0.42f)
                {
                    for (var b = -1; b <= 1; b++)
                    {
                        art.Line(Shape.Curve(x + b * 2.4f, y, x + b * 4, y - 4.5f), Palette.GrassLight.Alpha(0.9f), 1.7f);
                    }
                }
                else if (meadow > 0.6f && kind < 0.86f)
                {
                    var petal = dice.Pick(Palette.White, Palette.White, Palette.Gold, Palette.Blossom);
                    art.Fill(Shape.Ellipse(x + 1, y + 2.6f, 3, 1.4f), Palette.Grass[-0.5f].Alpha(0.6f));
                    Foliage.Flower(art, x, y, dice.Between(3.4f, 4.6f), petal);
                }
            }
        }
    }
}
