namespace Marrowby;

/// <summary>A balloon carries the town's goods away.</summary>
public class EvtBalloon
{
    public GameTime startAt;
    public GameTime endAt;

    public bool IsActive => Period.IsNow(startAt, endAt);
}
