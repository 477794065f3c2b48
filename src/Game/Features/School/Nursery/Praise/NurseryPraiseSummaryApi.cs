/*
 * Asks the server for a page of praise summaries or a single one, or takes the rewards of several.
 * Select wraps the raw data of each answer, so callers get models.
 */
using Marrowby;

namespace Api;

/// <summary>What visitors' praise has done for the children.</summary>
public sealed class NurseryPraiseSummaryApi : ServerApi
{
    private const string path = "/api/nursery_praise_summaries";

    public static Promise<NurseryPraisePagerModel> Index(bool received, int page)
    {
        var form = new HTTPForm();
        form.AddFlag("received", received, "True");
        form.Add("page", page);
        return Get<Data.Pager<Data.NurseryPraiseSummary>>(path, form).Select(static data => new NurseryPraisePagerModel(data));
    }

    /// <summary>
    /// The id becomes the last part of the path: 7 asks for path/7.
    /// </summary>
    public static Promise<NurseryPraiseSummaryModel> Show(int id) =>
        Get<Data.NurseryPraiseSummary>($"{path}/{id}").Select(static data => new NurseryPraiseSummaryModel(data));

    /// <summary>The answer is the sum of all of them.</summary>
    public static Promise<NurseryPraiseSummaryModel> ReceiveReward(List<int> ids)
    {
        var form = new HTTPForm();
        // The field is added once for each id, so 3 and 5 send two fields of the same name.
        ids.ForEach(id => form.Add("nursery_praise_summary_ids[]", id));
        return Post<Data.NurseryPraiseSummary>(path + "/receive_reward", form).Select(static data => new NurseryPraiseSummaryModel(data));
    }
}
