/*
 * Asks for the current standings and for two rankings, by points and by average time. The ranking
 * calls meet in GetRanking, where the path picks the ranking and a single field picks a page or a
 * user.
 */
using Marrowby;

namespace Api;

/// <summary>Who has the most points, and whose parades are the quickest.</summary>
public sealed class ParadeRankingApi : ServerApi
{
    private const string basePath = "/api/parade/ranking";
    private const string averageTime = "/average_time";

    public static Promise<Data.ParadeCurrentRanking> Current() => Get<Data.ParadeCurrentRanking>(basePath + "/current");

    public static Promise<Data.ParadeRanking> PointRanking(int page) => GetRanking("", "page", page);

    public static Promise<Data.ParadeRanking> AverageTimeRanking(int page) => GetRanking(averageTime, "page", page);

    public static Promise<Data.ParadeRanking> OwnPointRanking(int userId) => GetRanking("", "user_id", userId);

    public static Promise<Data.ParadeRanking> OwnAverageTimeRanking(int userId) => GetRanking(averageTime, "user_id", userId);

    /// <summary>
    /// OwnAverageTimeRanking(7), for example, adds the average time path to the base and sends
    /// user_id 7.
    /// </summary>
    private static Promise<Data.ParadeRanking> GetRanking(string apiPath, string field, int value) =>
        Get<Data.ParadeRanking>(basePath + apiPath, new() { { field, value } });
}
