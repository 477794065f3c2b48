/*
 * Fetches a page of a ranking, or the player's own row, as plain records that RankingModel wraps.
 */
using Marrowby;

namespace Api;

/// <summary>Who is ahead. Refuses while the places are being counted.</summary>
public sealed class RankingApi : ServerApi
{
    private const string path = "/api/rankings";

    public static Promise<List<Data.Ranking>> LoadRankings(RankingModel.Genre genre, RankingModel.Category category, int page) =>
        Get<List<Data.Ranking>>(path, Of(genre, category, new HTTPForm { { "page", page } }));

    public static Promise<Data.Ranking> LoadOwnRanking(RankingModel.Genre genre, RankingModel.Category category) =>
        Get<Data.Ranking>(path + "/own", Of(genre, category, []));

    private static HTTPForm Of(RankingModel.Genre genre, RankingModel.Category category, HTTPForm form)
    {
        // The member's name is what gets sent: RankPoint goes out as "rankpoint", so renaming a
        // member of either enum changes the request.
        form.Add("category", category.ToString().ToLowerInvariant());
        form.Add("genre", genre.ToString().ToLowerInvariant());
        return form;
    }
}
