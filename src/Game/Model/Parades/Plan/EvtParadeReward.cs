namespace Marrowby;

/// <summary>What is given for points, for nobles received, or for a place in a ranking.</summary>
public class EvtParadeReward : EvtReward
{
    public int evtParadeId;
    public Category category;
    public int? totalPoint;
    public int? nobleFinishedCount;

    public enum Category
    {
        TotalPoint = 0,
        NobleFinishedCount = 1,
        TotalPointRanking = 2,
        AverageTimeRanking = 3,
    }

    /// <summary>The goal is reached, whether or not the reward has been fetched. Those of rankings come by themselves.</summary>
    public bool CanReceive(ParadeSummaryModel summary) => category switch
    {
        Category.TotalPoint => summary.TotalPoint >= totalPoint,
        Category.NobleFinishedCount => summary.NobleFinishedCount >= nobleFinishedCount,
        _ => false,
    };
}
