using Marrowby.Engine;

namespace Brackwood;

/// <summary>A colour by hue (degrees), saturation and value (0 to 255 each).</summary>
public class HSVColor(int h, int s, int v)
{
    private readonly int h = h;
    private readonly int s = s;
    private readonly int v = v;

    public int H => h;

    public int S => s;

    public int V => v;

    public static implicit operator Color(HSVColor color) => InnerToColor(color.h, color.s / 255f, color.v / 255f);

    /// <summary>Ignores alpha. Hues just below 360 round up to it; greys have the hue 0.</summary>
    public static HSVColor FromRGBColor(Color color)
    {
        var max = MathF.Max(color.R, MathF.Max(color.G, color.B));
        var min = MathF.Min(color.R, MathF.Min(color.G, color.B));
        return max == 0
            ? new HSVColor(0, 0, 0)
            : new HSVColor((int)MathF.Round(Hue(color, max, max - min)), (int)((max - min) * 255 / max), (int)(max * 255));
    }

    /// <summary>Turns the hue by any number of degrees, back too.</summary>
    public HSVColor AddH(int n) => new((((h + n) % 360) + 360) % 360, s, v);

    /// <summary>Takes the hue as it is, even outside 0 to 360.</summary>
    public HSVColor ChangeH(int newH) => new(newH, s, v);

    private static float Hue(Color color, float max, float range)
    {
        if (range == 0)
        {
            return 0;
        }

        float hue;
        if (color.R == max)
        {
            hue = 60 * (color.G - color.B) / range;
        }
        else if (color.G == max)
        {
            hue = 60 * (color.B - color.R) / range + 120;
        }
        else
        {
            hue = 60 * (color.R - color.G) / range + 240;
        }

        return hue < 0 ? hue + 360 : hue;
    }

    private static Color InnerToColor(float h, float s, float v)
    {
        if (s == 0)
        {
            return new Color(v, v, v);
        }

        var x = h / 60;
        var f = x - MathF.Floor(x);
        var p = v * (1 - s);
        var q = v * (1 - f * s);
        var t = v * (1 - (1 - f) * s);
        return ((int)MathF.Floor(x) % 6) switch
        {
            0 => new Color(v, t, p),
            1 => new Color(q, v, p),
            2 => new Color(p, v, t),
            3 => new Color(p, q, v),
            4 => new Color(t, p, v),
            5 => new Color(v, p, q),
            _ => new Color(0, 0, 0),
        };
    }
}
