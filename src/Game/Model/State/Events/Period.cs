namespace Marrowby;

/// <summary>The time in which something runs. Both ends belong to it.</summary>
internal static class Period
{
    public static bool IsNow(GameTime startAt, GameTime endAt)
    {
        var now = GameTime.Now;
        return startAt <= now && now <= endAt;
    }
}
