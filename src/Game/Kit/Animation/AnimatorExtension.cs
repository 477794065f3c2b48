using Marrowby.Engine;
using R3;

namespace Marrowby;

public static class AnimatorExtension
{
    public enum State
    {
        Wait = 0,
        Update = 1,
        Completed = 2,
    }

    /// <summary>
    /// Plays a state at once. The stream gives one value when the state has come to its end; it looks once a frame while the
    /// object is active. What happened belongs to the call: a second subscription after the end hears nothing.
    /// </summary>
    public static Observable<Unit> PlayAsObservable(this Animator animator, string stateName, int layerIndex = 0)
    {
        animator.Play(stateName, layerIndex);
        var state = State.Wait;
        return Observable.EveryUpdate()
            .TakeWhile(_ => animator.IsAlive() && state != State.Completed)
            .Where(_ => animator.Object.IsActive && IsCompleted())
            .Take(1);

        bool IsCompleted()
        {
            // The new state takes effect at the end of the frame, so the first look would see the old one.
            if (state == State.Wait)
            {
                state = State.Update;
                return false;
            }

            if (!AnimationUtil.IsPlayCompleted(animator, layerIndex))
            {
                return false;
            }

            state = State.Completed;
            return true;
        }
    }

    /// <summary>The states that the first layer leaves and enters, from now on, for as long as the animator lives.</summary>
    public static Observable<(AnimatorStateInfo Previous, AnimatorStateInfo Current)> AsTransitionObserable(this Animator animator)
    {
        var previous = animator.GetState();
        return Observable.Create<(AnimatorStateInfo, AnimatorStateInfo)>(observer =>
            Observable.EveryUpdate(EngineLoop.FixedFrames).TakeWhile(_ => animator.IsAlive()).Subscribe(_ =>
            {
                if (!animator.Object.IsActive)
                {
                    return;
                }

                var current = animator.GetState();
                if (current.FullPathHash == previous.FullPathHash)
                {
                    return;
                }

                var old = previous;
                previous = current;
                if (old.FullPathHash != 0)
                {
                    observer.OnNext((old, current));
                }
            }));
    }
}
