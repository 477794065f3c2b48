using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells when an animation of the tutorial has come to its end.</summary>
public class TutorialAnimation : Component
{
    public Action? animationEnd { get; set; }

    /// <summary>Called by the animation.</summary>
    public void OnAnimationEnd() => animationEnd?.Invoke();
}
