using Marrowby.Engine;

namespace Marrowby;

public static class AnimationUtil
{
    /// <summary>Jumps to the end of a state and hides what only belongs to the way there.</summary>
    public static void SkipToLastKeyFrame(Animator? animator, IEnumerable<SceneObject>? disableObjs, string stateName)
    {
        if (!animator.IsAlive())
        {
            return;
        }

        foreach (var one in disableObjs ?? [])
        {
            one.SetActive(false);
        }

        animator.Play(stateName, -1, 1);
    }

    /// <summary>Whether the layer's present state has been played to its end at least once.</summary>
    public static bool IsPlayCompleted(Animator? animator, int layerIndex) =>
        animator.IsAlive() && animator.GetState(layerIndex).NormalizedTime >= 1;
}
