using Marrowby.Engine;

namespace Marrowby;

/// <summary>Operations for the events of clips that end something.</summary>
public class AnimationControl : Component
{
    public Action? onDestroyDeadTree { get; set; }

    public void FinishAndDestory() => Object.Destroy();

    /// <summary>The tree lies on the ground; whoever felled it does the rest.</summary>
    public void FinishAndDestoryDeadTree() => onDestroyDeadTree?.Invoke();
}
