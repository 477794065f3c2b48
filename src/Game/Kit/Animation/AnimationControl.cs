using Marrowby.Engine;

namespace Marrowby;

/// <summary>Operations for the events of clips that end something.</summary>
public class AnimationControl : Component
{
    public Action? onDestroyDeadTree { get; set; }

    public void FinishAndDestory() => Object.Destroy();

    /// <summary>Called by the clip when the tree lies on the ground. The tree itself clears the rest away.</summary>
    public void FinishAndDestoryDeadTree() => onDestroyDeadTree?.Invoke();
}
