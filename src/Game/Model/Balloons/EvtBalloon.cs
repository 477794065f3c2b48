#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A balloon carries the town's goods away. Answers are read straight into it.</summary>
public class EvtBalloon
{
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>Until when it stands in the town, and rewards can be taken.</summary>
    public GameTime displayUntil;

    public string bannerPath;

    /// <summary>A page that explains it.</summary>
    public string webUrl;

    /// <summary>Flights a day.</summary>
    public int dailyShipCount;

    /// <summary>How long the list of calls for help stays as it is drawn.</summary>
    public int shuffleIntervalSeconds;

    /// <summary>Cargos of one balloon that may ask friends for help.</summary>
    public int maxFriendHelpCount;

    /// <summary>The most cargos that may ask all players at once.</summary>
    public int maxNeighborHelpCount;

    public List<EvtBalloonReward> rewards = [];
    public List<EvtKingTrend> kingTrends = [];
    public List<EvtBalloonFever> fevers = [];

    public static bool Exist => Current is not null;

    public static EvtBalloon Current => Game.Evt?.balloon;

    public bool IsActive => Period.IsNow(startAt, endAt);

    public bool IsDisplay => Period.IsNow(startAt, displayUntil);

    public bool IsFever => CurrentFever is not null;

    /// <summary>Of several that run, the one listed first; null when none does.</summary>
    public EvtBalloonFever CurrentFever => fevers.Find(static fever => fever.IsFever(GameTime.Now));

    public string BannerPath => $"{AssetConfig.BaseUrl}/{bannerPath}";

    /// <summary>What the player's decorations add to a flight of so many points.</summary>
    public int GetTotalKingTrend(int point) => BalloonRules.TrendBonus(point, EvtKingTrend.TotalPoint(kingTrends), EvtKingTrend.TotalRate(kingTrends));

    public bool ExistNotRecievedReward(BalloonRewardModel.CurrentState currentState) =>
        rewards.Exists(reward => reward.IsCompleted(currentState) && !currentState.IsReceived(reward));
}

/// <summary>Hours in which a flight brings more points.</summary>
public class EvtBalloonFever
{
    public int id;
    public int evtBalloonId;
    public float magnification;
    public GameTime startAt;
    public GameTime endAt;

    public bool IsFever(GameTime now) => startAt <= now && now <= endAt;
}

/// <summary>A reward for points, for flights or for a place.</summary>
public class EvtBalloonReward : EvtReward
{
    public int evtBalloonId;
    public Category category;
    public int? point;
    public int? shippingCount;

    public enum Category
    {
        Point = 0,
        Ranking = 1,
        Shipping = 2,
    }

    /// <summary>Places are never reached: what they win comes by letter.</summary>
    public bool IsCompleted(BalloonRewardModel.CurrentState currentState) => category switch
    {
        Category.Shipping => currentState.ShippingCount >= shippingCount,
        Category.Point => currentState.Point >= point,
        _ => false,
    };
}
