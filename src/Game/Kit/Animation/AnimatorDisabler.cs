/*
 * Disables the animator, and the AnimatorEventHandler beside it, when that handler reports that
 * the resting state was entered. Once other code enables the animator, OnUpdate notices it and
 * wakes the handler too, so that the next rest is caught. Without a handler only the switching off
 * at creation remains.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Switches the animator off while it rests, so that it costs nothing and leaves its object to others. Who needs it switches
/// it on again.
/// </summary>
public class AnimatorDisabler : Component
{
    [Authored("Layer of the resting state.")]
    private string baseLayer = "Base Layer";

    [Authored("The resting state.")]
    private string disableState = "";

    [Authored("Off from the beginning.")]
    private bool firstDisabled = true;

    private Animator? animator;
    private AnimatorEventHandler? eventHandler;
    private bool disabled;

    protected override void OnCreated()
    {
        animator = Object.GetComponent<Animator>();
        eventHandler = Object.GetComponent<AnimatorEventHandler>();
        if (eventHandler is not null)
        {
            eventHandler.OnStateChanged = OnStateChanged;
        }

        if (firstDisabled)
        {
            Disable();
        }
    }

    protected override void OnUpdate()
    {
        if (!disabled || animator is not { Enabled: true })
        {
            return;
        }

        disabled = false;
        if (eventHandler.IsAlive())
        {
            // Its OnEnabled takes the present state as known, so a resting state that the animator
            // is still in doesn't switch it off again.
            eventHandler.Enabled = true;
        }
    }

    private void OnStateChanged(AnimatorStateInfo previous, AnimatorStateInfo current)
    {
        // Layer and state are joined by a dot: "Idle" on the default layer is looked for as "Base
        // Layer.Idle".
        if (current.FullPathHash == AnimatorController.HashOf(baseLayer + "." + disableState))
        {
            Disable();
        }
    }

    private void Disable()
    {
        disabled = true;
        if (animator.IsAlive())
        {
            animator.Enabled = false;
        }

        if (eventHandler.IsAlive())
        {
            eventHandler.Enabled = false;
        }
    }
}
