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

    public static OprRoulette ActiveTicketRoulette => ActiveRoulettes.Find(static roulette => roulette.rouletteType == Type.Ticket);

    public bool IsActive => startAt <= GameTime.Now && !(endAt < GameTime.Now);

    public bool IsSaleActive => sale is not null;

    /// <summary>The sale has begun anew since the server last told. Asked only while there is a sale.</summary>
    public bool ExistsPassedResetAt => sale.resetAts.Exists(static time => time <= GameTime.Now);

    public OprRouletteSale Sale => sale;

    /// <summary>The player can have the lower price now.</summary>
    public bool IsSaleOpen => IsSaleActive && !Game.User.IsPlayedRouletteSale(this);

    /// <summary>Its prizes help with an event.</summary>
    public bool HasKingTrend => kingTrendFlg && relatedEvent.eventType != RelatedEventType.NoEvent;

    public string BannerPath => OnContentHost(bannerImagePath);

    /// <summary>What the shop sells while it runs.</summary>
    public List<Model.MstShop> LimitedMstShops => [.. (limitedMstShops ?? []).Select(Model.MstShop.FindByID).OfType<Model.MstShop>()];

    public bool ContainsCategory(Category category) => assignments?.Exists(assignment => assignment.category == category) == true;

    /// <summary>Only for a category that it has.</summary>
    public int GetDisplayOrder(Category category) => assignments.First(assignment => assignment.category == category).displayOrder;

    /// <summary>The sale has been used: the times at which it began anew count no more.</summary>
    public void RemovePlayedResetAt() => sale?.resetAts.RemoveAll(static time => time <= GameTime.Now);

    /// <summary>Plays the wheel. Returns the prizes in the order of its stops; the caller books price and prizes.</summary>
    public Promise<List<Result>> Play(bool isMultiple) => Api.OprRouletteApi.Play(this, isMultiple).Done(_ => RemovePlayedResetAt());

    private static string OnContentHost(string path) => $"{AssetConfig.BaseUrl}/{path}";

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

        public readonly string KingTrendBannerPath => OnContentHost(kingTrendBannerPath);

        public readonly string KingTrendBannerForListPath => OnContentHost(kingTrendBannerForListPath);

        public readonly string AnnouncementBannerPath => OnContentHost(announcementBannerPath);
    }

    /// <summary>A prize that the server has drawn.</summary>
    public class Result
    {
        public int wheelIndex;
    }
}
