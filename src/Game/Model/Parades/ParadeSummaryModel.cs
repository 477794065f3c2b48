namespace Marrowby;

/// <summary>What a player has reached in the event.</summary>
public class ParadeSummaryModel(Data.ParadeSummary data)
{
    private Data.ParadeSummary data = data;

    public int TotalPoint => data.totalPoint;

    /// <summary>Parades held to their end.</summary>
    public int TotalCount => data.totalCount;

    public int NobleFinishedCount => data.nobleFinishedCount;

    public TimeSpan AverageTime => TimeSpan.FromSeconds(data.averageTime);

    public TimeSpan TotalTime => TimeSpan.FromSeconds(data.totalTime);

    public void Update(Data.ParadeSummary data) => this.data = data;

    public void AddTotalPoint(int point) => data.totalPoint += point;

    public void IncrementTotalCount() => data.totalCount++;

    /// <summary>Counts the parade if the visit has ended it. One that the end of the event cut short doesn't count.</summary>
    public void ApplyTotalCount(ParadeNobleResultModel result)
    {
        if (result.IsFinal && !result.IsEventEnd)
        {
            IncrementTotalCount();
        }
    }
}
