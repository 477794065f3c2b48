namespace Marrowby.Engine;

/// <summary>A layer's state as it was at the end of the last animation phase.</summary>
public readonly record struct AnimatorStateInfo(int FullPathHash, int NameHash, float NormalizedTime, float Length, bool Loops)
{
    /// <summary>By the state's own name or by the full one: "Base Layer.Shown".</summary>
    public bool IsName(string name) => AnimatorController.HashOf(name) is var hash && (hash == FullPathHash || hash == NameHash);
}

/// <summary>
/// Code that belongs to a state. Each animator has its own object of it. Called after the frame's pose has been applied.
/// </summary>
public abstract class StateBehaviour
{
    protected internal virtual void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) { }

    /// <summary>Each later frame in which the state still plays.</summary>
    protected internal virtual void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer) { }
}
