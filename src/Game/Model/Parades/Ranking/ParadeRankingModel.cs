/*
 * Fetches the rankings by points and by average time and wraps the answers for the screens. The
 * four requests for a page share Read and the same kind of line, so the request alone decides
 * which ranking a page belongs to. The player's own places in both come from a separate request.
 */
using Api;

namespace Marrowby;

/// <summary>A page of one of the two rankings.</summary>
public class ParadeRankingModel(Data.ParadeRanking data)
{
    public int Max => data.max;

    public int Current => data.current;

    /// <summary>
    /// The lines are built once with the page, so each read returns the same list and objects.
    /// </summary>
    public List<ParadeRankingRecordModel> Rankings { get; } = data.rankings.ConvertAll(static record => new ParadeRankingRecordModel(record));

    public static Promise<ParadeRankingModel> PointRanking(int page) => Read(ParadeRankingApi.PointRanking(page));

    public static Promise<ParadeRankingModel> AverageTimeRanking(int page) => Read(ParadeRankingApi.AverageTimeRanking(page));

    /// <summary>
    /// Sends the player's id instead of a page number; Current then tells which page came back.
    /// </summary>
    public static Promise<ParadeRankingModel> OwnPointRanking() => Read(ParadeRankingApi.OwnPointRanking(Game.User.Id));

    public static Promise<ParadeRankingModel> OwnAverageTimeRanking() => Read(ParadeRankingApi.OwnAverageTimeRanking(Game.User.Id));

    private static Promise<ParadeRankingModel> Read(Promise<Data.ParadeRanking> request) => request.Select(static data => new ParadeRankingModel(data));
}

/// <summary>A line of it.</summary>
public class ParadeRankingRecordModel(Data.ParadeRankingRecord data) : IEventRankingModel
{
    public int Point => data.totalPoint;

    public int RankNumber => data.rankNum;

    /// <summary>Seconds.</summary>
    public int AverageTime => data.averageTime;

    /// <summary>Parades held.</summary>
    public int TotalCount => data.totalCount;

    /// <summary>
    /// Stays null when the answer names no player, so check it before showing a profile.
    /// </summary>
    public UserProfileModel? User { get; } = data.player is null ? null : new UserProfileModel(data.player);
}

/// <summary>The player's places; 0 for none.</summary>
public class ParadeCurrentRankingModel(Data.ParadeCurrentRanking data)
{
    public int CurrentTotalPointRanking => data.currentTotalPointRanking;

    public int CurrentAverageTimeRanking => data.currentAverageTimeRanking;

    public static Promise<ParadeCurrentRankingModel> Current() => ParadeRankingApi.Current().Select(static data => new ParadeCurrentRankingModel(data));
}
