using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Tells when the animator on its object has come to another state. It looks at the fixed rate, so a state must last
/// at least one fixed step to be noticed.
/// </summary>
public class AnimatorEventHandler : Component
{
    private Animator? animator;
    private AnimatorStateInfo previousState;
    private AnimatorStateInfo currentState;

    /// <summary>Takes the state that was left and the one that was entered.</summary>
    public Action<AnimatorStateInfo, AnimatorStateInfo>? OnStateChanged;

    /// <summary>Takes the present state as known, so that it isn't reported.</summary>
    public void Reset() => previousState = Animator?.GetState() ?? default;

    protected override void OnEnabled() => Reset();

    protected override void OnFixedUpdate()
    {
        if (Animator is not { } watched)
        {
            return;
        }

        currentState = watched.GetState();
        if (currentState.FullPathHash == previousState.FullPathHash)
        {
            return;
        }

        var old = previousState;
        previousState = currentState;
        if (old.FullPathHash != 0)
        {
            OnStateChanged?.Invoke(old, currentState);
        }
    }

    // The animator may wait for its creation until the object wakes, so it is looked up when it is needed.
    private Animator? Animator => animator ??= Object.GetComponent<Animator>();
}
