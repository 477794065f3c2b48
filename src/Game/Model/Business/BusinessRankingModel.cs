/*
 * Wraps a page of a ranking for reading. Null data stands for no page: it reads as page 1 of 0,
 * with null entries.
 */
namespace Marrowby;

/// <summary>A page of one of the train event's rankings.</summary>
public interface IBusinessRankingPagerModel
{
    int TotalPages { get; }

    /// <summary>From 1.</summary>
    int CurrentPage { get; }

    int PerPage { get; }

    /// <summary>Null while the places are being counted.</summary>
    List<IEventRankingModel>? Entries { get; }
}

public class BusinessRankingPagerModel(Data.Pager<Data.BusinessRanking>? data) : IBusinessRankingPagerModel
{
    public int TotalPages => data?.totalPages ?? 0;

    public int CurrentPage => data?.currentPage ?? 1;

    public int PerPage => data?.perPage ?? 0;

    /// <summary>
    /// Null is passed on and not turned into an empty list, so that a screen can tell a ranking
    /// still being counted from a page without players.
    /// </summary>
    public List<IEventRankingModel>? Entries { get; } = data?.entries?.Select(static IEventRankingModel (entry) => new BusinessRankingModel(entry)).ToList();
}

public class BusinessRankingModel(Data.BusinessRanking data) : IEventRankingModel
{
    public int Point => data.point;

    public int RankNumber => data.rankNumber;

    public UserProfileModel? User => data.user is null ? null : new(data.user);
}
