namespace Marrowby;

/// <summary>Clothes can be given away for a good cause.</summary>
public class EvtCostumeDonation
{
    public GameTime startAt;
    public GameTime endAt;

    public static bool Exist => Current is not null;

    public static EvtCostumeDonation? Current => Game.Evt.costumeDonation;

    public bool IsActive => Period.IsNow(startAt, endAt);
}

/// <summary>Friends can be invited.</summary>
public class EvtInvitation
{
    public GameTime startAt;
    public GameTime endAt;

    public bool IsActive => Period.IsNow(startAt, endAt);
}

/// <summary>Offers of others pay crystals.</summary>
public class EvtWallAd
{
    public GameTime startAt;
    public GameTime endAt;

    public bool IsActive => Period.IsNow(startAt, endAt);
}

/// <summary>Looks can be changed without crystals.</summary>
public class EvtManipulateTrait
{
    public GameTime startAt;
    public GameTime endAt;
    public int CrystalAmount;

    public bool IsActive => Period.IsNow(startAt, endAt);
}
