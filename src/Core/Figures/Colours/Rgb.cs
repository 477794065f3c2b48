/*
 * Reads hex text into bytes and shifts colours by way of lightness, chroma and hue. Shift goes
 * through ToLch, changes the three values and returns through FromLch, which gives up chroma until
 * the screen can show the result.
 */
namespace Marrowby.Figures;

/// <summary>A plain colour. Lights and shades are made in a perceptual space (OKLCH).</summary>
public readonly record struct Rgb(byte R, byte G, byte B)
{
    public static implicit operator Rgb(string hex)
    {
        // "#FFD9B8" becomes 255, 217, 184; text that is not hex throws.
        int v = Convert.ToInt32(hex.TrimStart('#'), 16);
        return new((byte)(v >> 16), (byte)(v >> 8), (byte)v);
    }

    /// <summary>Changes lightness and colourfulness and turns the hue towards a goal, by a number of degrees at most.</summary>
    public Rgb Shift(Func<float, float> lightness, Func<float, float> chroma, float goalHue, float turn)
    {
        var (l, c, h) = ToLch();
        // The shorter way round, from -180 up to 180: from hue 10 to 295 it is -75, so a turn of
        // 30 ends at -20. A negative hue does no harm, as only its sine and cosine are used.
        float gap = (goalHue - h + 540) % 360 - 180;
        float hue = h + Math.Sign(gap) * Math.Min(Math.Abs(gap), turn);
        return FromLch(Math.Clamp(lightness(l), 0, 1), chroma(c), hue);
    }

    private (float L, float C, float H) ToLch()
    {
        float r = Linear(R), g = Linear(G), b = Linear(B);
        float l = MathF.Cbrt(0.4122214708f * r + 0.5363325363f * g + 0.0514459929f * b);
        float m = MathF.Cbrt(0.2119034982f * r + 0.6806995451f * g + 0.1073969566f * b);
        float s = MathF.Cbrt(0.0883024619f * r + 0.2817188376f * g + 0.6299787005f * b);
        float a = 1.9779984951f * l - 2.4285922050f * m + 0.4505937099f * s;
        float k = 0.0259040371f * l + 0.7827717662f * m - 0.8086757660f * s;
        return (0.2104542553f * l + 0.7936177850f * m - 0.0040720468f * s,
            MathF.Sqrt(a * a + k * k), (MathF.Atan2(k, a) * 180 / MathF.PI + 360) % 360);
    }

    private static Rgb FromLch(float light, float c, float h)
    {
        float a = c * MathF.Cos(h * MathF.PI / 180), k = c * MathF.Sin(h * MathF.PI / 180);
        float l = Cube(light + 0.3963377774f * a + 0.2158037573f * k);
        float m = Cube(light - 0.1055613458f * a - 0.0638541728f * k);
        float s = Cube(light - 0.0894841775f * a - 1.2914855480f * k);
        float red = 4.0767416621f * l - 3.3077115913f * m + 0.2309699292f * s;
        float green = -1.2684380046f * l + 2.6097574011f * m - 0.3413193965f * s;
        float blue = -0.0041960863f * l - 0.7034186147f * m + 1.7076147010f * s;
        bool isShowable = MathF.Min(red, MathF.Min(green, blue)) > -0.002f && MathF.Max(red, MathF.Max(green, blue)) < 1.002f;
        // Each round keeps lightness and hue and takes 5 percent off the chroma. Below 0.01 it
        // stops in any case, which ends the recursion.
        return isShowable || c < 0.01f ? new(Gamma(red), Gamma(green), Gamma(blue)) : FromLch(light, c * 0.95f, h);
    }

    private static float Cube(float v) => v * v * v;

    /// <summary>
    /// Undoes the curve of Gamma, because the matrices need linear light.
    /// </summary>
    private static float Linear(byte v) =>
        v / 255f <= 0.04045f ? v / 255f / 12.92f : MathF.Pow((v / 255f + 0.055f) / 1.055f, 2.4f);

    private static byte Gamma(float v)
    {
        // Values may lie slightly outside 0 to 1 here, and the cast to byte needs them inside.
        v = Math.Clamp(v, 0, 1);
        return (byte)MathF.Round(255 * (v <= 0.0031308f ? v * 12.92f : 1.055f * MathF.Pow(v, 1 / 2.4f) - 0.055f));
    }
}
