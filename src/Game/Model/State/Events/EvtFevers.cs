namespace Marrowby;

/// <summary>Orders bring more coins.</summary>
public class EvtOrderFever
{
    public GameTime startAt;
    public GameTime endAt;
    public float multiplier;

    public bool IsFever => Period.IsNow(startAt, endAt);
}

/// <summary>Orders bring more rank points.</summary>
public class EvtKingOrderFever
{
    public GameTime startAt;
    public GameTime endAt;
    public float multiplier;

    public bool IsFever => Period.IsNow(startAt, endAt);
}

/// <summary>Orders bring more experience.</summary>
public class EvtExpOrderFever
{
    public GameTime startAt;
    public GameTime endAt;
    public float multiplier;

    public bool IsFever => Period.IsNow(startAt, endAt);
}
