/*
 * Adjusts 8-bit sRGB colours by taking them through linear light into OKLab, changing lightness,
 * chroma or hue there, and converting back. Mix blends along the plain Lab axes, while Shade,
 * Sunlit and Outline need a hue angle and so read the colour through ToLch. FromLab yields an
 * opaque colour, so Mix, Shade and Sunlit put the alpha back themselves; Outline leaves its result
 * opaque.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Colour arithmetic in OKLab, where equal steps look equal and hues survive darkening.</summary>
public static class Hue
{
    const float Violet = 288, Sun = 92;

    public static SKColor Hex(uint rgb) => new(0xFF000000 | rgb);

    /// <summary>
    /// Alpha is mixed apart from the colour, so a fully transparent input still pulls the hue. k is
    /// not clamped here; outside 0..1 it extrapolates.
    /// </summary>
    public static SKColor Mix(SKColor a, SKColor b, float k)
    {
        var (l1, a1, b1) = ToLab(a);
        var (l2, a2, b2) = ToLab(b);
        var mixed = FromLab(l1 + (l2 - l1) * k, a1 + (a2 - a1) * k, b1 + (b2 - b1) * k);
        return mixed.WithAlpha((byte)(a.Alpha + (b.Alpha - a.Alpha) * k));
    }

    /// <summary>Out of the sun: darker, turned towards violet-blue, a little more saturated. Never grey.</summary>
    public static SKColor Shade(SKColor c, float k)
    {
        var (l, chroma, h) = ToLch(c);
        var (turned, strong) = (Toward(h, Violet, 20 * k) * MathF.PI / 180, chroma * (1 + 0.08f * k));
        // Pale stone and plaster have no hue to turn, so the sky's blue is added to them.
        return FromLab(l * (1 - 0.29f * k), strong * MathF.Cos(turned) + 0.008f * k, strong * MathF.Sin(turned) - 0.026f * k).WithAlpha(c.Alpha);
    }

    /// <summary>Into the sun: lighter, turned towards warm yellow.</summary>
    public static SKColor Sunlit(SKColor c, float k)
    {
        var (l, chroma, h) = ToLch(c);
        // At k = 1 lightness closes 62% of its gap to 0.985: 0.6 becomes about 0.84.
        return FromLch(l + (0.985f - l) * 0.62f * k, chroma * (1 - 0.12f * k), Toward(h, Sun, 17 * k)).WithAlpha(c.Alpha);
    }

    /// <summary>The silhouette line of a fill: its own hue, much deeper.</summary>
    public static SKColor Outline(SKColor c)
    {
        var (l, chroma, h) = ToLch(c);
        // Lightness 0..1 is squeezed into 0.15..0.46, and the chroma floor keeps the line around a
        // grey fill tinted.
        return FromLch(0.15f + l * 0.31f, Math.Clamp(chroma * 0.75f, 0.045f, 0.11f), Toward(h, Violet, 7));
    }

    /// <summary>
    /// Replaces the alpha instead of scaling it, and truncates: 0.5 gives 127.
    /// </summary>
    public static SKColor Alpha(this SKColor c, float alpha) => c.WithAlpha((byte)Math.Clamp(alpha * 255, 0, 255));

    static float Toward(float h, float target, float degrees)
    {
        // The signed shortest way round the circle. From 30 to 288 it is (258 + 540) % 360 - 180 =
        // -102, so the hue turns down through 0 instead of up.
        var way = ((target - h + 540) % 360) - 180;
        return h + Math.Clamp(way, -degrees, degrees);
    }

    static (float, float, float) ToLch(SKColor c)
    {
        var (l, a, b) = ToLab(c);
        return (l, MathF.Sqrt(a * a + b * b), MathF.Atan2(b, a) * 180 / MathF.PI);
    }

    static SKColor FromLch(float l, float chroma, float h) =>
        FromLab(l, chroma * MathF.Cos(h * MathF.PI / 180), chroma * MathF.Sin(h * MathF.PI / 180));

    static (float L, float A, float B) ToLab(SKColor c)
    {
        float r = Linear(c.Red), g = Linear(c.Green), b = Linear(c.Blue);
        var l = MathF.Cbrt(0.4122215f * r + 0.5363325f * g + 0.0514460f * b);
        var m = MathF.Cbrt(0.2119035f * r + 0.6806995f * g + 0.1073970f * b);
        var s = MathF.Cbrt(0.0883025f * r + 0.2817188f * g + 0.6299787f * b);
        return (0.2104543f * l + 0.7936178f * m - 0.0040720f * s,
                1.9779985f * l - 2.4285922f * m + 0.4505937f * s,
                0.0259040f * l + 0.7827718f * m - 0.8086758f * s);
    }

    static SKColor FromLab(float lightness, float a, float b)
    {
        float l = Cube(lightness + 0.3963378f * a + 0.2158038f * b);
        float m = Cube(lightness - 0.1055613f * a - 0.0638542f * b);
        float s = Cube(lightness - 0.0894842f * a - 1.2914855f * b);
        return new SKColor(Byte(4.0767417f * l - 3.3077116f * m + 0.2309699f * s),
                           Byte(-1.2684380f * l + 2.6097574f * m - 0.3413194f * s),
                           Byte(-0.0041961f * l - 0.7034186f * m + 1.7076147f * s));
    }

    static float Cube(float v) => v * v * v;
    static float Linear(byte v) => v <= 10 ? v / 3294.6f : MathF.Pow((v / 255f + 0.055f) / 1.055f, 2.4f);
    /// <summary>
    /// Negative channels take the linear branch, so Pow gets no negative base. Colours outside sRGB
    /// are clipped channel by channel, and the 0.5 makes the cast round to nearest.
    /// </summary>
    static byte Byte(float v) =>
        (byte)Math.Clamp(255 * (v <= 0.0031308f ? 12.92f * v : 1.055f * MathF.Pow(v, 1 / 2.4f) - 0.055f) + 0.5f, 0, 255);
}
