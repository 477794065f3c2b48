namespace Marrowby;

/// <summary>The arithmetic of a voyage.</summary>
public static class VoyageRules
{
    /// <summary>To the millisecond.</summary>
    public static TimeSpan SailingTime(int distance, double speedPerMinute) =>
        TimeSpan.FromMilliseconds(Math.Round(distance / speedPerMinute * 60_000));

    /// <summary>Fuel is counted in whole minutes of sailing.</summary>
    public static int RequiredFuel(int distance, double speedPerMinute) => (int)SailingTime(distance, speedPerMinute).TotalMinutes;

    /// <summary>The chance to outrun pirates, in percent; it may lie outside 0 to 100.</summary>
    public static float EscapeProbability(int voyagingSkill, double speedPerMinute, int pirateVelocity) =>
        (float)Math.Floor((voyagingSkill * 5) + ((speedPerMinute - pirateVelocity) * 0.5));
}
