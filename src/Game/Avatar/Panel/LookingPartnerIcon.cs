using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells that somebody looks for a partner. It comes with a jump, and leaves with a sigh.</summary>
public class LookingPartnerIcon : Component
{
    private Animator Animator => GetComponent<Animator>()!;

    public void PlayEnableAnimation() => Play("On");

    public void PlayDisableAnimation() => Play("Off");

    private void Play(string state)
    {
        Object.SetActive(true);
        Animator.Play(state);
    }
}
