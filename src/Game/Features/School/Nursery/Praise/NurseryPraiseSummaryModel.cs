/*
 * Wraps the server's praise data for the windows and lists. A summary reads its values from the
 * raw data, and its static methods pass requests on to the API class. The pager model holds the
 * summaries of one page and draws the id lists from them.
 */
using Api;

namespace Marrowby;

/// <summary>How often a visitor has praised the children, and what has come of it.</summary>
public sealed class NurseryPraiseSummaryModel(Data.NurseryPraiseSummary data)
{
    public int Id => data.id;

    public int UserId => data.userId;

    public string UserNickname => data.userNickname;

    public int PraiseCount => data.praiseCount;

    public int GiftedPoint => data.giftedPoint;

    public int ExpPoint => data.expPoint;

    /// <summary>Of all children together.</summary>
    public AbilityGain Gain => new(data.vitality, data.intelligence, data.charm);

    public GameTime ExpiresAt => data.expiresAt;

    /// <summary>
    /// Null becomes an empty list, so callers can loop without a check. That list is new at each
    /// read, so nothing added to it would stay.
    /// </summary>
    public List<Data.NurseryPraiseDetail> Details => data.details ?? [];

    public AvatarModel? HeadAvatar => data.headAvatar;

    /// <summary>
    /// One child's share, where Gain is the sum.
    /// </summary>
    public static AbilityGain GainOf(Data.NurseryPraiseDetail detail) => new(detail.vitality, detail.intelligence, detail.charm);

    public static Promise<NurseryPraisePagerModel> Index(bool received, int page) => NurseryPraiseSummaryApi.Index(received, page);

    public static Promise<NurseryPraiseSummaryModel> Show(int id) => NurseryPraiseSummaryApi.Show(id);

    public static Promise<NurseryPraiseSummaryModel> ReceiveReward(List<int> ids) => NurseryPraiseSummaryApi.ReceiveReward(ids);
}

/// <summary>One page of them.</summary>
public sealed class NurseryPraisePagerModel(Data.Pager<Data.NurseryPraiseSummary> data)
{
    public int TotalPages => data.totalPages;

    public int CurrentPage => data.currentPage;

    /// <summary>
    /// Built once with the model, so each read gives the same summaries; null entries give an empty
    /// page.
    /// </summary>
    public List<NurseryPraiseSummaryModel> Entries { get; } = [.. (data.entries ?? []).Select(static entry => new NurseryPraiseSummaryModel(entry))];

    /// <summary>
    /// In the order of Entries, as PraiserIds is.
    /// </summary>
    public List<int> SummaryIds => Entries.ConvertAll(static entry => entry.Id);

    /// <summary>Who came twice is named twice.</summary>
    public List<int> PraiserIds => Entries.ConvertAll(static entry => entry.UserId);
}
