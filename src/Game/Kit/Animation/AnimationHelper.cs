using Marrowby.Engine;

namespace Marrowby;

public static class AnimationHelper
{
    /// <summary>Back to the beginning, and off until somebody switches the animator on.</summary>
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
