namespace Marrowby;

/// <summary>Trains leave the town with its people.</summary>
public class EvtBusiness
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;
}
