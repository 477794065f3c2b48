using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A part of the HUD that fades out and in. Its animator only runs meanwhile.</summary>
public class FadeWidget : Component
{
    public const string showTrigger = "show";
    public const string hideTrigger = "hide";
    public const string showStateName = "Base Layer.Shown";
    public const string hideStateName = "Base Layer.Hidden";

    public static readonly int showState = AnimatorController.HashOf(showStateName);
    public static readonly int hideState = AnimatorController.HashOf(hideStateName);

    private Animator? animator;
    private Deferred<Unit>? deferred;

    /// <summary>Where the last fade leads.</summary>
    private int wantedState;

    /// <summary>Resolves when it has come; at once when it can't be seen anyway.</summary>
    public Promise<Unit> Show() => Fade(showTrigger, hideTrigger, showState);

    /// <summary>Resolves when it has gone; at once when it can't be seen anyway.</summary>
    public Promise<Unit> Hide() => Fade(hideTrigger, showTrigger, hideState);

    protected override void OnCreated()
    {
        animator = Object.NeedComponent<Animator>();
        animator.Enabled = false;
        Object.NeedComponent<AnimatorEventHandler>().OnStateChanged = OnStateChanged;
    }

    protected override void OnDestroyed() => deferred?.Dispose();

    private Promise<Unit> Fade(string trigger, string overtaken, int state)
    {
        if (IsDestroyed || !Object.IsActive)
        {
            return UnitPromise.Resolved;
        }

        wantedState = state;
        animator!.Enabled = true;
        animator.ResetTrigger(overtaken);
        animator.SetTrigger(trigger);

        // A promise of an earlier fade that this one replaces resolves with this one.
        var replaced = deferred;
        var fade = new Deferred<Unit>();
        deferred = fade;
        if (replaced is not null)
        {
            fade.Done(replaced.Resolve).Disposed(replaced.Dispose);
        }

        return fade;
    }

    private void OnStateChanged(AnimatorStateInfo previous, AnimatorStateInfo current)
    {
        // A fade that ends as the next one begins must not stop that.
        if (current.FullPathHash == wantedState)
        {
            animator!.Enabled = false;
            var ended = deferred;
            deferred = null;
            ended?.Resolve(Unit.Default);
        }
    }
}
