namespace Marrowby;

/// <summary>Bags full of unknown clothes are sold.</summary>
public class EvtLuckyBagSale
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>The lowest rank that may buy.</summary>
    public int requiredRank;

    public bool IsActive => Period.IsNow(startAt, endAt);
}
