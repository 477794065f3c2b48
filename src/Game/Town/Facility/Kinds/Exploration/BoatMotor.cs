using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells the boat's own animator that it sails, and which way. The boat's journeys switch it on and off.</summary>
public class BoatMotor : Component
{
    [Authored("Below 0 out to the sea, above it to the shore.")]
    private float direction;

    private Animator animator = null!;

    protected override void OnCreated()
    {
        animator = Object.GetComponent<Animator>()!;
        Enabled = false;
    }

    protected override void OnEnabled() => animator?.SetBool("move", true);

    protected override void OnDisabled() => animator?.SetBool("move", false);

    protected override void OnUpdate() => animator.SetFloat("direction", direction);
}
