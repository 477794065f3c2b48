#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>The train event: the town's people go to work in other towns. Answers are read straight into it.</summary>
public class EvtBusiness
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>Until then results are shown and rewards can be taken.</summary>
    public GameTime displayUntil;

    public string bannerPath;
    public string webUrl;

    /// <summary>Departures a day.</summary>
    public int dailyBusinessStartCount;

    public Setting setting;
    public List<EvtBusinessReward> rewards = [];
    public List<EvtBusinessRequest> requests = [];
    public List<EvtKingTrend> kingTrends = [];

    public static bool Exist => Current is not null;

    /// <summary>Null when there is none.</summary>
    public static EvtBusiness Current => Game.Evt?.business;

    public bool IsActive => Period.IsNow(startAt, endAt);

    public bool IsDisplay => Period.IsNow(startAt, displayUntil);

    public string BannerPath => AssetConfig.BaseUrl + "/" + bannerPath;

    /// <summary>How things stand with so many seconds of work left.</summary>
    public static Setting.State CheckStateByTime(double remainTime)
    {
        var limits = Current.setting.secondByState;
        return remainTime < limits.swift ? Setting.State.Swift
            : remainTime < limits.fine ? Setting.State.Fine
            : remainTime < limits.normal ? Setting.State.Normal
            : remainTime < limits.trouble ? Setting.State.Trouble
            : Setting.State.DeathMarch;
    }

    /// <summary>What the player's decorations add to a departure that is worth so many points.</summary>
    public int GetTotalKingTrend(int point) => BalloonRules.TrendBonus(point, EvtKingTrend.TotalPoint(kingTrends), EvtKingTrend.TotalRate(kingTrends));

    /// <summary>What thanking so many helpers brings. After the event thanks bring nothing, because the places stand.</summary>
    public int PointsForThanks(int helpers) => IsActive ? helpers * setting.assistPointPerThank : 0;

    public bool ExistNotRecievedReward(IBusinessModel model) => rewards.Exists(reward => reward.IsWaiting(model));

    public struct Setting
    {
        public StateSecond secondByState;

        /// <summary>One more departure costs so many coins, or so many crystals.</summary>
        public int moneyForActivate, crystalForActivate;

        /// <summary>The price in crystals of a retired avatar for one request.</summary>
        public int crystalForOb;

        /// <summary>In seconds.</summary>
        public int pollingInterval;

        /// <summary>Assist points for each helper who is thanked.</summary>
        public int assistPointPerThank;

        public enum State
        {
            DeathMarch = 0,
            Trouble = 1,
            Normal = 2,
            Fine = 3,
            Swift = 4,
        }

        /// <summary>Each state holds while less than its seconds are left; the worst has no bound.</summary>
        public struct StateSecond
        {
            public int deathMarch, trouble, normal, fine, swift;
        }
    }

    /// <summary>A job that trains are asked to do.</summary>
    public struct EvtBusinessRequest
    {
        public int id;
        public string name;
        public string description;

        /// <summary>Those of all grades.</summary>
        public List<Condition> conditions;

        /// <summary>An empty one when the event has none with that id.</summary>
        public static EvtBusinessRequest FindById(int id) => Current.requests.Find(request => request.id == id);

        public class Condition : BusinessCondition;
    }
}
