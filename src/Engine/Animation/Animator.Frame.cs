/*
 * Moves an animator on by one step and tells others what happened. Evaluate runs Advance for each
 * layer, which handles requests, time, blends and transitions, while Fire collects clip events in
 * a shared list. Pose then writes the values, and only after that Tell calls behaviours and sends
 * the events, so they find the finished pose. Layers share the parameters, so a trigger used by
 * one layer is gone for those after it.
 */
namespace Marrowby.Engine;

public sealed partial class Animator
{
    private readonly List<ClipEvent> fired = [];

    /// <summary>Runs the animation phase for this animator, with its own step of time.</summary>
    public void Evaluate(float seconds)
    {
        if (!Ready(isFrame: true) || controller is null)
        {
            return;
        }

        fired.Clear();
        for (var i = 0; i < layers.Length; i++)
        {
            Advance(layers[i], controller.Layers[i], seconds * speed);
        }

        Pose();
        Tell();
    }

    private void Advance(LayerPlay play, AnimatorLayer layer, float seconds)
    {
        // A request comes first and is used up here. If it starts a state, the step ends without
        // moving time or testing transitions.
        if (play.Wanted is { } wanted)
        {
            play.Wanted = null;
            if (wanted != play.Current || play.WantedTime is not null)
            {
                play.Fade(wanted, play.WantedTime ?? 0, play.WantedBlend);
                // Where it begins counts as passed, so that a jump to the end still brings what waits there.
                if (play.Next is null)
                {
                    Fire(wanted, play.Time - 1e-6, play.Time);
                }

                return;
            }

            // The wanted state plays already and no time was given, so only a blend away from it
            // is dropped.
            play.Next = null;
        }

        if (play.Current is not { } current)
        {
            return;
        }

        var before = play.Time;
        // The frame of entering a state shows its beginning.
        if (!play.IsNew)
        {
            play.Time = Later(current, before, seconds);
        }

        // Fire leaves out its lower bound. From -1e-6 to 0 an event at 0 counts; from 0 to 0 it
        // wouldn't.
        Fire(current, play.IsNew ? before - 1e-6 : before, play.Time);

        if (play.Next is { } next)
        {
            var nextBefore = play.NextTime;
            play.NextTime = Later(next, nextBefore, seconds);
            Fire(next, play.Blended == 0 ? nextBefore - 1e-6 : nextBefore, play.NextTime);
            play.Blended += seconds;
            // The new state keeps the time it reached during the blend. Until then the return
            // below holds back all transitions.
            if (play.Blended >= play.Blend)
            {
                play.Enter(next, play.NextTime);
            }

            return;
        }

        foreach (var way in layer.FromAny)
        {
            if (Takes(way, play, before, fromAny: true))
            {
                return;
            }
        }

        foreach (var way in current.Transitions)
        {
            if (Takes(way, play, before, fromAny: false))
            {
                return;
            }
        }
    }

    /// <summary>The normalised time after a step. A state without a clip is through at once.</summary>
    private double Later(AnimatorState state, double time, float seconds)
    {
        var length = controller!.Replace(state.Clip)?.Length ?? 0;
        // Counts in clip lengths: 0.5 seconds of a 2-second clip at speed 1 add 0.25. Without a
        // length the result is at least 1, so an exit time up to 1 is reached in one step.
        return length > 0 ? time + seconds * state.Speed / length : Math.Max(1, time + seconds);
    }

    /// <summary>
    /// Tests everything before changing anything, so a transition that fails leaves its triggers
    /// set for the next one.
    /// </summary>
    private bool Takes(AnimatorTransition way, LayerPlay play, double before, bool fromAny)
    {
        var current = play.Current!;
        if (way.At is { } at && !HasPassed(at, before, play.Time, controller!.Replace(current.Clip)?.Loops ?? false))
        {
            return false;
        }

        var usesTrigger = false;
        foreach (var condition in way.Conditions)
        {
            if (!Holds(condition))
            {
                return false;
            }

            usesTrigger |= controller!.Parameters[condition.Parameter].Kind is ParameterKind.Trigger;
        }
        // A flag that stays set must not enter its own state again and again.
        if (fromAny && way.To == current && !usesTrigger)
        {
            return false;
        }

        if (way.Conditions.Length == 0 && way.At is null)
        {
            return false;
        }

        foreach (var condition in way.Conditions)
        {
            if (controller!.Parameters[condition.Parameter].Kind is ParameterKind.Trigger)
            {
                parameters[condition.Parameter] = 0;
            }
        }

        play.Fade(way.To, 0, way.Blend);
        // Without a blend the events at the start are noted now; otherwise Advance does it in the
        // blend's first step.
        if (play.Next is null)
        {
            Fire(way.To, -1e-6, 0);
        }

        return true;
    }

    /// <summary>
    /// In a loop, a time up to 1 holds only in the step that crosses it: for 0.75, going from 1.7
    /// to 1.8 gives 1 &gt; 0, but from 1.8 to 1.9 gives 1 &gt; 1. The last test lets a time of 0
    /// count at the very start. In other cases it stays true once reached.
    /// </summary>
    private static bool HasPassed(float at, double before, double now, bool loops)
    {
        if (!loops || at > 1)
        {
            return now >= at;
        }

        return Math.Floor(now - at) > Math.Floor(before - at) || now >= at && before == 0;
    }

    /// <summary>
    /// The condition holds an index into the parameters, not a hash. All kinds are kept as floats,
    /// and Is compares exactly.
    /// </summary>
    private bool Holds(AnimatorCondition condition)
    {
        var value = parameters[condition.Parameter];
        return condition.Comparison switch
        {
            Comparison.IsTrue => value != 0,
            Comparison.IsFalse => value == 0,
            Comparison.Is => value == condition.Value,
            Comparison.IsNot => value != condition.Value,
            Comparison.Greater => value > condition.Value,
            _ => value < condition.Value,
        };
    }

    /// <summary>Notes the events that lie after one time and up to another; in loops once for each pass.</summary>
    private void Fire(AnimatorState state, double from, double to)
    {
        if (controller!.Replace(state.Clip) is not { Events.Count: > 0 } clip)
        {
            return;
        }

        for (var i = 0; i < clip.Events.Count; i++)
        {
            var at = clip.Length > 0 ? clip.Events[i].Time / clip.Length : 0;
            // Excluding the lower bound keeps adjoining steps from sending an event twice. In a
            // loop, 0.25 between 0.9 and 2.3 gives 2 - 0 = 2 passes, at 1.25 and 2.25.
            var passes = clip.Loops ? Math.Floor(to - at) - Math.Floor(from - at) : from < at && at <= to ? 1 : 0;
            // After a hitch a short loop doesn't send a volley.
            for (var pass = Math.Min(passes, 2); pass > 0; pass--)
            {
                fired.Add(clip.Events[i]);
            }
        }
    }

    /// <summary>Behaviours and clip events. Any of them may end the animator; then the rest stays away.</summary>
    private void Tell()
    {
        for (var i = 0; i < layers.Length; i++)
        {
            var isNew = layers[i].IsNew;
            layers[i].IsNew = false;
            if (layers[i].Current is not { Behaviours.Count: > 0 } current)
            {
                continue;
            }

            foreach (var behaviour in BehavioursOf(current))
            {
                if (!IsActiveAndEnabled)
                {
                    return;
                }

                if (isNew)
                {
                    behaviour.OnStateEnter(this, GetState(i), i);
                }
                else
                {
                    behaviour.OnStateUpdate(this, GetState(i), i);
                }
            }
        }

        // Disabling only the animator in one of these calls doesn't stop the remaining messages.
        for (var i = 0; i < fired.Count && !IsDestroyed && Object.IsActive; i++)
        {
            Object.SendMessage(fired[i].Operation, fired[i].Text);
        }
    }
}
