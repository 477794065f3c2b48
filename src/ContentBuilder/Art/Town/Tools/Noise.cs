/*
 * Hashes whole-number lattice points into repeatable values and blends the four around a sample,
 * first along x, then along y.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Smooth value noise, 0..1. With a period it repeats seamlessly.</summary>
public static class Noise
{
    public static float At(float x, float y, int seed = 0, int period = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = Ease(x - ix), fy = Ease(y - iy);
        float top = Mix(Corner(ix, iy, seed, period), Corner(ix + 1, iy, seed, period), fx);
        float bottom = Mix(Corner(ix, iy + 1, seed, period), Corner(ix + 1, iy + 1, seed, period), fx);
        return Mix(top, bottom, fy);
    }

    public static float Corner(int x, int y, int seed, int period = 0)
    {
        // The period counts lattice cells. The double modulo also wraps negatives: with period 8,
        // -1 becomes 7 and 8 becomes 0, which closes the seam.
        if (period > 0)
        {
            (x, y) = (((x % period) + period) % period, ((y % period) + period) % period);
        }

        // Relies on integer overflow wrapping around, so it must run unchecked.
        var h = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        h = (h ^ (h >> 13)) * 1274126177u;
        return ((h ^ (h >> 16)) & 0xFFFFFF) / 16777215f;
    }

    /// <summary>0 below low, 1 above high, smooth between.</summary>
    public static float Step(float low, float high, float v) => Ease(Math.Clamp((v - low) / (high - low), 0, 1));

    /// <summary>
    /// The slope is 0 at both ends, so neighbouring cells meet without a crease.
    /// </summary>
    public static float Ease(float t) => t * t * (3 - 2 * t);
    public static float Mix(float a, float b, float k) => a + (b - a) * k;
}
