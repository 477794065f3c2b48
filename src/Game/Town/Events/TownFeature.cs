using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// What one feature does at the great moments of the town. The town tells every feature in the order of <see cref="All"/>, and
/// knows none of them.
/// </summary>
public abstract class TownFeature
{
    /// <summary>Named once, when the program starts.</summary>
    public static IReadOnlyList<TownFeature> All { get; set; } = [];

    /// <summary>Looks after the feature's event while a town is shown; null when there is none.</summary>
    public virtual EventManager? Manager => null;

    /// <summary>The town is being loaded: its buildings and people are there. It is uncovered when all features are ready.</summary>
    public virtual Promise<Unit> Load(IngameController town) => UnitPromise.Resolved;

    /// <summary>The field is complete, and about to be uncovered.</summary>
    public virtual void OnFieldReady()
    {
    }

    /// <summary>Gives a scenario that plays before the player may do anything in the town just loaded, or null.</summary>
    public virtual IScenarioFlow? GetLoadingScenario() => null;

    /// <summary>The town is uncovered, and the news of the day come next.</summary>
    public virtual void OnShown()
    {
    }

    /// <summary>The player is at home with nothing open, so scenes may begin.</summary>
    public virtual void OnPlayerFree()
    {
    }

    /// <summary>Something is open again, or the player leaves.</summary>
    public virtual void OnPlayerBusy()
    {
    }

    /// <summary>The server has told what is new in the player's own town.</summary>
    public virtual void OnPolled(Data.PollingResult news)
    {
    }

    /// <summary>The player's rank has risen. It may have done so in any scene.</summary>
    public virtual void OnRankRisen(UserModel user)
    {
    }

    /// <summary>The player has closed the window that celebrates the new rank.</summary>
    public virtual void OnRankCelebrated()
    {
    }

    /// <summary>The player has been taught something new about the town.</summary>
    public virtual void OnTaught(SupplementalTutorialModel.Categories lesson)
    {
    }

    /// <summary>The first lessons are over. That may happen in any scene.</summary>
    public virtual void OnLessonsEnded()
    {
    }
}
