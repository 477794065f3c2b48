namespace Marrowby.Engine;

/// <summary>How a value goes from one key to the next.</summary>
public enum Ease
{
    Linear,
    /// <summary>Starts at rest.</summary>
    In,
    /// <summary>Comes to rest.</summary>
    Out,
    /// <summary>Starts and ends at rest.</summary>
    Smooth,
    /// <summary>Runs a little past the end and comes back.</summary>
    Pop,
    /// <summary>Falls, and bounces twice.</summary>
    Bounce,
    /// <summary>Stays, and jumps at the end.</summary>
    Hold,
}

public static class Easing
{
    /// <summary>The part of the way done at a part of the time; 0 gives 0 and 1 gives 1.</summary>
    public static float Apply(this Ease ease, float t)
    {
        switch (ease)
        {
            case Ease.In: return t * t * t;
            case Ease.Out:
                t = 1 - t;
                return 1 - t * t * t;
            case Ease.Smooth: return t * t * (3 - 2 * t);
            case Ease.Pop:
                t -= 1;
                return 1 + t * t * (2.7f * t + 1.7f);
            case Ease.Bounce:
                if (t < 0.5f)
                {
                    return 4 * t * t;
                }

                if (t < 0.82f)
                {
                    return 1 - 0.16f + 6.25f * (t - 0.66f) * (t - 0.66f);
                }

                return 1 - 0.04f + 4.938f * (t - 0.91f) * (t - 0.91f);
            case Ease.Hold: return t < 1 ? 0 : 1;
            default: return t;
        }
    }
}
