/*
 * Wraps the server's page of assistance users for reading; BusinessModel builds one for the
 * listing and for the answer to thanks.
 */
namespace Marrowby;

/// <summary>A player who has helped the player, or was helped.</summary>
public interface IBusinessAssistanceUserModel
{
    int AssistCount { get; }

    UserProfileModel User { get; }

    bool IsThanked { get; }

    /// <summary>The place by how often.</summary>
    int RankNumber { get; }
}

/// <summary>A page of them.</summary>
public interface IBusinessAssistanceUserPagerModel
{
    int TotalPages { get; }

    int CurrentPage { get; }

    int PerPage { get; }

    List<IBusinessAssistanceUserModel> Entries { get; }
}

public class BusinessAssistanceUserModel(Data.BusinessAssistanceUser data) : IBusinessAssistanceUserModel
{
    public int AssistCount => data.assistCount;

    /// <summary>
    /// Made anew at each read, so hold on to one result if it is needed more than once.
    /// </summary>
    public UserProfileModel User => new(data.user);

    public bool IsThanked => data.isThanked;

    public int RankNumber => data.rankNumber;
}

public class BusinessAssistanceUserPagerModel(Data.Pager<Data.BusinessAssistanceUser> data) : IBusinessAssistanceUserPagerModel
{
    public int TotalPages => data.totalPages;

    public int CurrentPage => data.currentPage;

    public int PerPage => data.perPage;

    /// <summary>
    /// Wrapped once, at construction. A page without entries gives an empty list and not null,
    /// unlike BusinessRankingPagerModel, where null has a meaning of its own.
    /// </summary>
    public List<IBusinessAssistanceUserModel> Entries { get; } = [.. (data.entries ?? []).Select(static entry => new BusinessAssistanceUserModel(entry))];
}
