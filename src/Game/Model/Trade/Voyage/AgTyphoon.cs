using Marrowby;

namespace Model;

/// <summary>A typhoon on its way.</summary>
public class AgTyphoon(Data.AgTyphoon data)
{
    public int Id => data.id;

    public MstTyphoonRoute MstTyphoonRoute { get; } = new(data.mstTyphoonRoute);

    public GameTime StartAt => data.startAt;

    public GameTime EndAt => data.endAt;

    /// <summary>Whether the typhoon blows now; at the moment of its end it doesn't.</summary>
    public bool IsActive
    {
        get
        {
            var now = GameTime.Now;
            return StartAt <= now && now < EndAt;
        }
    }

    /// <summary>From 0 to 1 while it lasts; below and above before and after.</summary>
    public float CurrentProgress => (float)((GameTime.Now - StartAt).TotalSeconds / (EndAt - StartAt).TotalSeconds);
}

/// <summary>Where a typhoon passes, and how large it grows.</summary>
public class MstTyphoonRoute(Data.MstTyphoonRoute data)
{
    public int MinRadius => data.minRadius;

    public int MaxRadius => data.maxRadius;

    /// <summary>From the first to the second.</summary>
    public (int X, int Y)[] Points { get; } = [(data.x1, data.y1), (data.x2, data.y2)];
}
