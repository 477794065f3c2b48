using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells that an avatar looks for a partner. It comes with a jump, and leaves with a sigh.</summary>
public class LookingPartnerIcon : Component
{
    private Animator Animator => GetComponent<Animator>()!;

    public void PlayEnableAnimation() => Play("On");

    public void PlayDisableAnimation() => Play("Off");

    protected override void OnCreated() => Object.NeedComponent<AnimatorEventHandler>().OnStateChanged = OnStateChanged;

    /// <summary>Shows it at once, without the jump.</summary>
    protected override void OnEnabled() => Animator.Play("Shown");

    private void Play(string state)
    {
        Object.SetActive(true);
        Animator.Play(state);
    }

    /// <summary>The signs beside it close up when it has gone.</summary>
    private void OnStateChanged(AnimatorStateInfo previous, AnimatorStateInfo current)
    {
        if (current.FullPathHash == BaseUI.hideState)
        {
            Object.SetActive(false);
        }
    }
}
