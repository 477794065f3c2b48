using Api;

namespace Marrowby;

/// <summary>A line of the balloon ranking.</summary>
public class BalloonRankingModel(Data.BalloonRanking data) : IEventRankingModel
{
    public int Point => data.point;

    public int RankNumber => data.rankNum;

    public UserProfileModel? User { get; } = data.player is null ? null : new UserProfileModel(data.player);
}

/// <summary>A page of it.</summary>
public class BalloonRankingPagerModel(Data.BalloonRankingPage data)
{
    public int Max => data.max;

    public int Current => data.current;

    /// <summary>Null while the places are being counted.</summary>
    public List<BalloonRankingModel>? Rankings { get; } = data.rankings?.ConvertAll(static row => new BalloonRankingModel(row));

    /// <summary>The page with that number, or the one with that player.</summary>
    public static Promise<BalloonRankingPagerModel> Index(int? page, int? userId) =>
        BalloonRankingApi.Index(page, userId).Select(static answer => new BalloonRankingPagerModel(answer));
}
