using R3;

namespace Marrowby;

/// <summary>What the HUD tells of the player's ship. The trade enters itself at the HUD when it stands.</summary>
public interface ITradeShipNews
{
    bool IsHome { get; }

    /// <summary>The last voyage's reward waits in the harbour.</summary>
    bool HasReward { get; }

    /// <summary>The ship comes into the harbour just now; nothing can be done with it until it lies there.</summary>
    bool IsComingBack { get; }

    /// <summary>Where it lies, or lay last.</summary>
    string CurrentCity { get; }

    string DestinationCity { get; }

    /// <summary>What is going on at sea; null while nothing is.</summary>
    VoyageNews? CurrentEvent { get; }

    /// <summary>Time until it arrives.</summary>
    TimeSpan RemainedTime { get; }

    /// <summary>Since when it has sailed without anything happening.</summary>
    GameTime QuietSince { get; }

    /// <summary>These three tell their present value at once, then each change.</summary>
    ReadOnlyReactiveProperty<bool> IsVoyaging { get; }

    ReadOnlyReactiveProperty<bool> IsRepairing { get; }

    /// <summary>The player is at the ship's own screens.</summary>
    ReadOnlyReactiveProperty<bool> IsTradeMode { get; }

    /// <summary>Something at sea has come to its end.</summary>
    Observable<Unit> EventEnded { get; }

    void LaunchTradeMode();

    /// <summary>Tells the player that the ship is still coming in.</summary>
    void TellComingBack();
}

/// <summary>Something that happens at sea.</summary>
/// <param name="IsWaiting">It takes its course; the captain has nothing to decide.</param>
/// <param name="RemainedTime">Until it ends, or until the captain must have decided.</param>
public sealed record VoyageNews(VoyageNews.Kind Category, bool IsWaiting, TimeSpan RemainedTime)
{
    public enum Kind
    {
        /// <summary>The ship can't go on, because it has no fuel, fetches some from its hold, or is broken.</summary>
        Impossible = 0,

        /// <summary>The ship turns back.</summary>
        Retire = 1,

        Other = 2,
    }
}
