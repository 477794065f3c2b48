using System.Text.Json;
using Data;

namespace Marrowby.Server;

/// <summary>The games of luck as their authors wrote them.</summary>
/// <param name="Garapon">The drum, with its prizes and what its hostesses say.</param>
/// <param name="RecommendedRouletteId">The roulette that the machine in town opens with.</param>
/// <param name="Roulettes">All wheels; they never end.</param>
/// <param name="LuckyBags">What each bag of the sale may hold.</param>
/// <param name="VideoRewards">What a mushroom may hold; each row is as likely as any other.</param>
public sealed record DrawPlan(
    OprGarapon Garapon, int RecommendedRouletteId, List<DrawPlan.Wheel> Roulettes, List<DrawPlan.Bag> LuckyBags, List<VideoReward> VideoRewards)
{
    /// <summary>A roulette. What the server doesn't decide by is passed on as it was written.</summary>
    public sealed record Wheel(
        int Id,
        string RouletteType,
        int Price,
        string BannerImagePath,
        JsonElement Assignments,
        string FlavorText,
        List<Prize> RoulettePrizes,
        int[] LimitedMstShops,
        Sale? Sale,
        bool KingTrendFlg,
        Related RelatedEvent)
    {
        public GameTime StartAt { get; init; }
    }

    /// <summary>The event that prizes of a wheel help with, and the banners that tell of it.</summary>
    public sealed record Related(string EventType, List<KingTrend> KingTrends, string KingTrendBannerPath, string KingTrendBannerForListPath, string AnnouncementBannerPath);

    public sealed record Prize(int WheelIndex, int? MstDecorationFacilityId, int? MstItemId);

    /// <summary>A lower price, once a day.</summary>
    public sealed record Sale(int Id, int SinglePlayPrice, int MultiplePlayPrice, int MultiplePlayCount)
    {
        public List<GameTime> ResetAts { get; init; } = [];

        public GameTime? LastResetedAt { get; init; }
    }

    public sealed record Bag(int Id, int[] Costumes);
}
