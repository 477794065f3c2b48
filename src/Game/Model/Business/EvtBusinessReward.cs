namespace Marrowby;

/// <summary>A row of what the train event pays.</summary>
public class EvtBusinessReward : EvtReward
{
    public int evtBusinessId;
    public Category category;

    /// <summary>Points that it asks for.</summary>
    public int? point;

    /// <summary>Departures that it asks for.</summary>
    public int? startCount;

    public int? mvpCount;

    public enum Category
    {
        Point = 0,
        Ranking = 1,
        Starting = 2,
        FriendSupportRanking = 3,
    }

    /// <summary>Those for places never are: they come by letter.</summary>
    public bool IsCompleted(IBusinessModel model) => category switch
    {
        Category.Starting => model.TotalDepartureCount >= startCount,
        Category.Point => model.TotalPoint >= point,
        _ => false,
    };

    /// <summary>Reached, and not taken yet.</summary>
    public bool IsWaiting(IBusinessModel model) => IsCompleted(model) && !model.ReceivedRewardIds.Contains(id);
}
