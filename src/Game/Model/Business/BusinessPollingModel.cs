namespace Marrowby;

/// <summary>What has changed at the train since the player last looked.</summary>
public interface IBusinessPollingModel
{
    /// <summary>Those who help with all requests of the running train.</summary>
    int HelperAmount { get; }

    /// <summary>When the running train comes back.</summary>
    GameTime EndAt { get; }

    int? CurrentRanking { get; }

    int? CurrentAssistRanking { get; }

    bool UnreceivedThankRewards { get; }

    bool CanThank { get; }
}

/// <inheritdoc cref="IBusinessPollingModel"/>
public class BusinessPollingModel(Data.BusinessPolling data) : IBusinessPollingModel
{
    public int HelperAmount => data.helperAmount;

    public GameTime EndAt => data.endAt;

    public int? CurrentRanking => data.currentRanking;

    public int? CurrentAssistRanking => data.currentAssistRanking;

    public bool UnreceivedThankRewards => data.unreceivedThankRewards;

    public bool CanThank => data.canThank;
}
