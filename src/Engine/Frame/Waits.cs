namespace Marrowby.Engine;

/// <summary>Anything a routine can wait for: loads, downloads, time-outs, other routines.</summary>
public interface IWait
{
    bool IsDone { get; }
}

/// <summary>Waits for engine time to pass; at least until the next frame. One will do for all rounds of a loop.</summary>
public sealed class WaitForSeconds(float seconds)
{
    public float Seconds { get; } = seconds;
}

/// <summary>Waits until this frame has been drawn.</summary>
public sealed class WaitForEndOfFrame
{
    public static readonly WaitForEndOfFrame Instance = new();
}

/// <summary>Waits until a condition holds; asked once a frame.</summary>
public sealed class WaitUntil(Func<bool> condition) : IWait
{
    public bool IsDone => condition();
}
