/*
 * Computes shapes straight from a phase, with no memory of the frame before, so frames may be
 * drawn in whatever order. Flame, Steam and Smoke return to their first picture when phase reaches
 * 1, which lets a loop close without a jump. Camp paints only the still stones and logs; a caller
 * who wants it burning adds Flame on top.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Flames, glows and steam, at any moment of their endless round (0 to 1).</summary>
public static class Fire
{
    /// <summary>A flame whose foot is at 0, 0.</summary>
    public static void Flame(Art art, float width, float height, float phase = 0)
    {
        // Height of one tip, swinging by 16 percent around its share of the height. The offset at
        // makes the tips flicker out of step. With height 40, the tallest tip stands at about 36
        // at phase 0 and peaks at 46.4, so leave room above the height.
        float Lick(float at, float size) => height * size * (1 + 0.16f * MathF.Sin((phase + at) * MathF.Tau));
        float w = width / 2, sway = width * 0.1f * MathF.Sin(phase * MathF.Tau);
        art.Fill(Shape.Smooth(-w, -2, -w * 0.8f, -Lick(0.3f, 0.5f), -w * 0.42f, -Lick(0, 0.36f), sway, -Lick(0.6f, 1), w * 0.4f, -Lick(0.2f, 0.42f), w * 0.8f, -Lick(0.8f, 0.62f), w, -2, 0, 2), Palette.Orange[0.05f]);
        art.Fill(Shape.Smooth(-w * 0.6f, -1, -w * 0.4f, -Lick(0.5f, 0.3f), sway * 0.6f, -Lick(0.1f, 0.64f), w * 0.42f, -Lick(0.7f, 0.34f), w * 0.6f, -1), Palette.Gold[0.2f]);
        art.Fill(Shape.Ellipse(0, -height * 0.12f, w * 0.34f, height * 0.13f), Palette.Gold[0.85f]);
    }

    /// <summary>A camp fire on crossed logs.</summary>
    public static void Camp(Art art, float size = 1)
    {
        using var here = art.At(0, 0, size);
        for (var i = 0; i < 9; i++)
        {
            float a = i * MathF.Tau / 9;
            // Nine stones on a flattened ring. The tint runs from 0.15 lighter on the left to 0.15
            // darker on the right.
            art.Solid(Shape.Ellipse(MathF.Cos(a) * 22, MathF.Sin(a) * 11, 6, 4.6f), Palette.Stone.Tint(-MathF.Cos(a) * 0.15f), 0.9f, 0.8f);
        }

        foreach (var (x0, y0, x1, y1) in new[] { (-15f, -2f, 12f, -6f), (14f, 2f, -12f, -7f), (-10f, 5f, 8f, -4f) })
        {
            art.Line(Shape.Lines(false, new(x0, y0), new(x1, y1)), Palette.DarkWood[-0.7f], 7);
            art.Line(Shape.Lines(false, new(x0, y0 - 0.8f), new(x1, y1 - 0.8f)), Palette.DarkWood[0.3f], 4);
        }
    }

    /// <summary>Wisps that rise and fade; an effect without outline.</summary>
    public static void Steam(Art art, float phase, float height = 40, float width = 10)
    {
        for (var i = 0; i < 4; i++)
        {
            // The remainder sends a wisp back to the foot once it reaches the top. At phase 0.5
            // the last wisp has 1.25 % 1 = 0.25, a quarter of the way up.
            float k = (phase + i / 4f) % 1, r = width * (0.35f + k * 0.65f);
            // The sine makes alpha zero at both ends of the climb, so the leap back to the foot
            // isn't seen.
            art.Fill(Shape.Circle(MathF.Sin((k * 1.4f + i * 0.3f) * MathF.Tau) * width * 0.35f, -k * height, r), SKColors.White.Alpha(0.5f * MathF.Sin(k * MathF.PI)), 1.6f);
        }
    }

    /// <summary>Smoke of a chimney, rising to the right.</summary>
    public static void Smoke(Art art, float phase)
    {
        for (var i = 0; i < 5; i++)
        {
            // A puff fades in over the first eighth of its way and then thins out. Squaring k
            // bends the path: halfway up it has gone 6.5 to the right of a final 26.
            float k = (phase + i / 5f) % 1, r = 5 + k * 12, x = k * k * 26, y = -4 - k * 62, alpha = 0.75f * (1 - k) * Math.Min(1, k * 8);
            // Fresh dice with a fixed seed give a puff the same outline in each frame; shared dice
            // would make it boil.
            var dice = new Dice(i + 3);
            var puff = Shape.Cloud(dice, x, y, r, r * 0.88f, 8);
            art.Fill(puff.Moved(1.4f, 2), Palette.White[-0.5f].Alpha(alpha * 0.7f), 1);
            art.Fill(puff, SKColors.White.Alpha(alpha), 1);
        }
    }
}
