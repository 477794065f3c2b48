using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The gifted child, as far as the rest of the town has to do with it.</summary>
public abstract class GiftedEvent : EventManager
{
    /// <summary>The knight still brings children.</summary>
    public static bool EventCreatable => !TutorialManager.InTutorial && EvtGifted.Current is { IsCreatable: true };

    public static bool EventActive => !TutorialManager.InTutorial && EvtGifted.Current is { IsActive: true };

    public static bool EventVisible => !TutorialManager.InTutorial && EvtGifted.Current is { IsVisible: true };

    /// <summary>Where points fly to; null while the HUD doesn't show them.</summary>
    public abstract SceneObject? PointTarget { get; }

    /// <summary>The child of a town that is visited only counts for those who have one themselves.</summary>
    public abstract bool IsGifted(AvatarModel? avatar);

    /// <summary>False, and nothing happens, for other children and when the event is over.</summary>
    public abstract bool TryAddPoint(AvatarModel? avatar, int addPoint, Vector3 startPos);
}
