using Api;

namespace Marrowby;

/// <summary>A line of the knights' ranking.</summary>
public class GiftedRankingModel(Data.GiftedRanking data) : IEventRankingModel
{
    public int Point => data.point;

    public int RankNumber => data.rankNumber;

    public UserProfileModel? User { get; } = data.user is null ? null : new UserProfileModel(data.user);

    /// <summary>The page with that number, or the one with that player.</summary>
    public static Promise<GiftedRankingPagerModel> Index(int? page, int? userId) => GiftedRankingApi.Index(page, userId);
}

/// <summary>A page of it.</summary>
public class GiftedRankingPagerModel(Data.Pager<Data.GiftedRanking> data)
{
    /// <summary>Null while the places are being counted.</summary>
    public List<GiftedRankingModel>? Entries { get; } = data.entries?.Select(static row => new GiftedRankingModel(row)).ToList();

    public int TotalPages => data.totalPages;

    public int CurrentPage => data.currentPage;
}
