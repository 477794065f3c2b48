namespace Marrowby.Server;

/// <summary>One time that an event is held. All three moments belong to it.</summary>
/// <param name="Id">Counts the times that the event has come round, from 1.</param>
/// <param name="StartAt">When it opens.</param>
/// <param name="EndAt">The last second in which points are won.</param>
/// <param name="DisplayEndAt">The last second in which results are shown.</param>
public sealed record EventRound(int Id, GameTime StartAt, GameTime EndAt, GameTime DisplayEndAt)
{
    public bool IsRunning(GameTime now) => StartAt <= now && now <= EndAt;

    public bool IsShown(GameTime now) => StartAt <= now && now <= DisplayEndAt;
}
