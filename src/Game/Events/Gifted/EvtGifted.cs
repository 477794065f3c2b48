namespace Marrowby;

/// <summary>Families bring up a gifted child.</summary>
public class EvtGifted
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;
}
