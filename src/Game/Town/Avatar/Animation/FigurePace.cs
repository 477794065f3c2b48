using Marrowby.Figures;

namespace Marrowby;

/// <summary>How far into its movement a figure is. Each idles at a pace of its own, so that people side by side don't blink together.</summary>
public sealed class FigurePace
{
    private static int count;

    /// <summary>Share of the idle movement that the figure is ahead. Steps of the golden ratio keep neighbours far apart.</summary>
    private readonly double lead = ++count * 0.618 % 1;

    /// <summary>Counts from the first figure again, so that a picture doesn't depend on what was drawn before it.</summary>
    public static void Restart() => count = 0;

    /// <summary>Seconds into the clip, so long after its begin. One that is played once stays at its end.</summary>
    public double SecondsInto(Clip clip, double elapsed) =>
        !clip.IsLoop ? Math.Min(elapsed, clip.Seconds)
        : clip.Name == AnimationRequest.idleTag ? (elapsed + (lead * clip.Seconds)) % clip.Seconds
        : elapsed % clip.Seconds;
}
