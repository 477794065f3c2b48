namespace Marrowby.Tests;

/// <summary>
/// Ends the test that runs. A test whose constructor has thrown is never disposed of, so the next one ends it first: it fails
/// alone.
/// </summary>
internal static class Unfinished
{
    private static Action? end;

    /// <summary>From now on there is something to end.</summary>
    public static void Begin(Action end) => Unfinished.end = end;

    public static void End()
    {
        var last = end;
        end = null;
        last?.Invoke();
    }
}
