#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A roulette and what can be won.</summary>
public class OprRoulette
{
    public int id;
    public Type rouletteType;

    /// <summary>In crystals or tickets.</summary>
    public int price;

    public string bannerImagePath;
    public GameTime startAt;
    public GameTime? endAt;
    public List<Assignment> assignments;
    public string flavorText;
    public OprRoulettePrize[] roulettePrizes;
    public int[] limitedMstShops;
    public OprRouletteSale sale;
    public bool kingTrendFlg;
    public RelatedEvent relatedEvent;

    public static List<OprRoulette> ActiveRoulettes => Game.Opr.Roulettes.FindAll(static roulette => roulette.IsActive);

    public static List<OprRoulette> ActiveCrystalRoulettes => ActiveRoulettes.FindAll(static roulette => roulette.rouletteType == Type.Crystal);

    public static bool ExistActiveCrystalRoulettes => ActiveCrystalRoulettes.Count > 0;

    public bool IsActive => startAt <= GameTime.Now && !(endAt < GameTime.Now);

    public bool IsSaleActive => sale is not null;

    /// <summary>The sale has begun anew since the server last told. Asked only while there is a sale.</summary>
    public bool ExistsPassedResetAt => sale.resetAts.Exists(static time => time <= GameTime.Now);

    public OprRouletteSale Sale => sale;

    public enum Type
    {
        Crystal = 0,
        Ticket = 1,
    }

    public enum Category
    {
        Newie = 0,
        Limited = 1,
        Standard = 2,
    }

    public enum RelatedEventType
    {
        NoEvent = 0,
        Balloon = 1,
        Business = 2,
        Parade = 3,
    }

    /// <summary>A tab that lists the roulette.</summary>
    public class Assignment
    {
        public Category category;

        /// <summary>Larger comes first.</summary>
        public int displayOrder;
    }

    /// <summary>The event that the prizes help with.</summary>
    public struct RelatedEvent
    {
        public RelatedEventType eventType;
        public List<EvtKingTrend> kingTrends;
        public string kingTrendBannerPath;
        public string kingTrendBannerForListPath;
        public string announcementBannerPath;
    }
}
