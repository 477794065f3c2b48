using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Looks after an event for as long as a town is shown. The town makes one from the template of its name while the event runs.
/// </summary>
public abstract class EventManager : Component
{
    /// <summary>The town is uncovered when all are ready.</summary>
    public abstract Promise<Unit> Initialize();

    /// <summary>Called when the town is rearranged, or belongs to a scene: nothing of the event may happen in it.</summary>
    public virtual void SuspendObserve()
    {
    }

    public virtual void ResumeObserve()
    {
    }

    /// <summary>Shows what has happened while the player was away. Resolves when the player has seen it.</summary>
    public virtual Promise<Unit> ShowPendingEvent() => UnitPromise.Resolved;

    /// <summary>Tells in the town that a reward waits.</summary>
    public virtual void ShowReceivableReward()
    {
    }
}
