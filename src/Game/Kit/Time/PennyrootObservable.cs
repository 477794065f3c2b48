using R3;

namespace Marrowby;

/// <summary>Countdowns as streams, for labels.</summary>
public static class PennyrootObservable
{
    /// <summary>The seconds left, rounded up, at once and then every second; ends after 1.</summary>
    public static Observable<int> EverySecondUntil(GameTime endAt) => Observable
        .Timer(TimeSpan.Zero, TimeSpan.FromSeconds(1))
        .Select(endAt, static (_, end) => (end - GameTime.Now).TotalSeconds)
        .TakeWhile(static left => left > 0)
        .Select(static left => (int)Math.Ceiling(left));

    /// <summary>
    /// One value when the game clock reaches that time; at the next frame if it has passed. It looks at the clock itself:
    /// a timer would miss the time for which the device slept.
    /// </summary>
    public static Observable<Unit> CreateGameTimer(GameTime endAt) => Observable
        .EveryUpdate()
        .Where(endAt, static (_, end) => GameTime.Now >= end)
        .Take(1);
}
