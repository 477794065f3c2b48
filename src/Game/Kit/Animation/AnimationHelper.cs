using Marrowby.Engine;

namespace Marrowby;

public static class AnimationHelper
{
    /// <summary>Takes the animator back to its first state and switches it off; the caller enables it again.</summary>
    public static void ResetAnime(Animator animator)
    {
        var controller = animator.Controller;
        animator.Controller = null;
        animator.Controller = controller;
        animator.Enabled = false;
    }

    public static void ResetAnimes(IEnumerable<Animator> animators)
    {
        foreach (var animator in animators)
        {
            ResetAnime(animator);
        }
    }
}
