namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// Roads the player lays tile by tile. A road picture sits on the corner where four tiles meet and depends only on which
/// of the four are road (16 pictures), so borders always join and bends come out round.
/// </summary>
public sealed record PathTiles(Ramp Ramp)
{
    /// <summary>Cobbles along one side of a tile; 0 leaves bare sand.</summary>
    public int Cobbles { get; init; } = 5;

    /// <param name="mask">1 back, 2 right, 4 left, 8 front tile is road.</param>
    public Picture Draw(int mask)
    {
        const int s = (int)Picture.Scale, w = 132 * s, h = 68 * s;
        using var bitmap = new SKBitmap(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var pixels = new SKColor[w * h];
        for (var py = 0; py < h; py++)
        {
            for (var px = 0; px < w; px++)
            {
                float sx = (px + 0.5f) / s - 66, sy = (py + 0.5f) / s - 2;
                float u = (sx / 64 + sy / 32) / 2, v = (sy / 32 - sx / 64) / 2;
                // One pixel over the edge hides the seams between neighbours.
                if (u < -0.012f || v < -0.012f || u > 1.012f || v > 1.012f)
                {
                    continue;
                }

                pixels[py * w + px] = Colour(mask, Math.Clamp(u, 0, 1), Math.Clamp(v, 0, 1));
            }
        }

        bitmap.Pixels = pixels;
        return new(Picture.ToImage(bitmap), new(66 * s, 2 * s));
    }

    SKColor Colour(int mask, float u, float v)
    {
        float eu = Noise.Ease(u), ev = Noise.Ease(v);
        float Bit(int bit) => (mask & bit) != 0 ? 1 : 0;
        float road = Noise.Mix(Noise.Mix(Bit(1), Bit(2), eu), Noise.Mix(Bit(4), Bit(8), eu), ev);
        float wobble = (Noise.At(u * 4, v * 4, 3, 4) - 0.5f) * 0.16f + (Noise.At(u * 12, v * 12, 5, 12) - 0.5f) * 0.1f;
        float inside = road - 0.52f + (mask == 15 ? 0 : wobble);
        if (inside < -0.09f)
        {
            return SKColors.Transparent;
        }

        if (inside < 0)
        {
            return Hue.Mix(Palette.Grass.Base, Palette.Grass.Deep, 0.55f).Alpha(0.65f * Noise.Step(-0.09f, 0, inside));
        }

        var sand = Hue.Mix(Ramp[-0.75f], Ramp[-0.05f], Noise.Step(0.01f, 0.055f, inside));
        return Cobbles == 0 ? Hue.Mix(sand, Ramp[0.4f], 0.5f * Noise.Step(0.55f, 0.65f, Noise.At(u * 3, v * 3, 8, 3))) : Cobble(sand, u, v, inside);
    }

    SKColor Cobble(SKColor sand, float u, float v, float inside)
    {
        float x = u * Cobbles, y = v * Cobbles, first = 9, second = 9, fx = 0, fy = 0;
        int id = 0;
        for (var j = -1; j <= 1; j++)
        {
            for (var i = -1; i <= 1; i++)
            {
                int cx = (int)MathF.Floor(x) + i, cy = (int)MathF.Floor(y) + j;
                float px = cx + 0.5f + (Noise.Corner(cx, cy, 1, Cobbles) - 0.5f) * 0.55f, py = cy + 0.5f + (Noise.Corner(cx, cy, 2, Cobbles) - 0.5f) * 0.55f;
                float d = MathF.Sqrt((px - x) * (px - x) + (py - y) * (py - y));
                if (d < first)
                {
                    (second, first, fx, fy, id) = (first, d, x - px, y - py, (int)(Noise.Corner(cx, cy, 3, Cobbles) * 100));
                }
                else if (d < second)
                {
                    second = d;
                }
            }
        }

        float gap = second - first;
        float stone = Noise.Step(0.1f, 0.2f, gap) * Noise.Step(0.03f, 0.12f, inside - (id % 7) * 0.012f);
        var colour = Ramp[(id - 50) / 260f + 0.12f];
        colour = Hue.Mix(colour, Ramp[0.75f], 0.5f * Noise.Step(0.1f, 0.4f, -fx) * Noise.Step(0.5f, 0.2f, gap));
        return Hue.Mix(Hue.Mix(sand, Ramp.Deep, 0.34f * Noise.Step(0.04f, 0.12f, inside)), colour, stone);
    }
}
