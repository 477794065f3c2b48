using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The counters of the HUD, to which rewards fly. The HUD enters itself at the launcher when it stands.</summary>
public interface IRewardCounters
{
    /// <summary>The counter of goods that shows up when something is harvested; null while there is none.</summary>
    Panel? FacilityPanel { get; }

    /// <summary>What counts a kind of reward; null when the HUD shows nothing of the kind.</summary>
    SceneObject? FindTarget(HomingIcon.Mode mode);

    /// <summary>Shows how full a store is, while goods fly there.</summary>
    void OpenStore(ItemStoreType store);

    /// <summary>A reward has arrived: the counter shows what the player has now.</summary>
    void Refresh(HomingIcon.Mode mode, int amount);
}
