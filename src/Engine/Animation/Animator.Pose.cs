/*
 * Turns the layers' states and times into values on the object's nodes. Pose lets Sample and Fade
 * mix each value in memory, layer by layer, and writes it once at the end. Begin saves a value's
 * base when a clip first drives it, and LetGo writes that base back when no clip does any more.
 * Clips that drive the same property share one value object, which is what lets layers and blends
 * mix.
 */
using System.Numerics;

namespace Marrowby.Engine;

public sealed partial class Animator
{
    /// <summary>Clips of this animator with the values that their tracks drive; null where the object has none.</summary>
    private readonly Dictionary<AnimationClip, AnimatedValue?[]> clips = [];

    /// <summary>All values that any clip has driven so far, by node, property and size.</summary>
    private readonly Dictionary<(string, string, int), AnimatedValue> values = [];
    private readonly List<AnimatedValue> driven = [];
    /// <summary>
    /// Number of the present pose. A value with the same stamp has been touched by a clip in this
    /// pose.
    /// </summary>
    private int stamp;

    /// <summary>Applies the clips of this frame. Values that no clip drives any more return to what they were before.</summary>
    private void Pose()
    {
        stamp++;
        foreach (var play in layers)
        {
            if (play.Current is { } current)
            {
                Sample(current, play.Time, 1);
            }

            if (play.Next is { } next)
            {
                // What only the old state drives goes back to its base while the new one comes.
                var part = play.Blend > 0 ? Math.Clamp(play.Blended / play.Blend, 0, 1) : 1;
                // Relies on the Sample of the current state above, which has set this frame's
                // values. At 0.05 of 0.2 seconds, part is 0.25.
                Fade(play.Current, next, part);
                Sample(next, play.NextTime, part);
            }
        }

        // Runs backwards because RemoveAt moves only the items behind the index, which are done
        // already.
        for (var i = driven.Count - 1; i >= 0; i--)
        {
            var value = driven[i];
            if (value.Stamp == stamp && !value.IsGone)
            {
                value.Write(value.Now, value.NowThing);
                continue;
            }

            LetGo(value);
            driven.RemoveAt(i);
        }
    }

    private void Sample(AnimatorState state, double time, float weight)
    {
        if (controller!.Replace(state.Clip) is not { } clip)
        {
            return;
        }

        var values = ValuesOf(clip);
        // A loop uses the fraction, so 2.25 in a 2-second clip reads at 0.5 seconds. Other clips
        // stop at 1 and hold their end.
        var seconds = (float)(clip.Loops ? time - Math.Floor(time) : Math.Min(time, 1)) * clip.Length;
        for (var i = 0; i < values.Length; i++)
        {
            if (values[i] is not { } value || value.IsGone)
            {
                continue;
            }

            // Must come before any mixing, as it sets the value back to its base at its first use
            // in a frame.
            Begin(value);
            var track = clip.Tracks[i];
            if (track.Things is not null)
            {
                // Things can't be mixed, so they change over at half of the blend.
                if (weight >= 0.5f)
                {
                    value.NowThing = track.ThingAt(seconds);
                }
            }
            else
            {
                var number = track.NumberAt(seconds);
                // Adds and Multiplies work on the base, not on what earlier layers made of it:
                // with base 2, a track's 3 becomes 5 or 6.
                if (track.Adds)
                {
                    number += value.Base;
                }

                if (track.Multiplies)
                {
                    number *= value.Base;
                }

                // Full weight replaces what earlier layers left. A partial one mixes with it, or
                // with the base if nothing else drives the value.
                value.Now = weight >= 1 ? number : Vector4.Lerp(value.Now, number, weight);
            }
        }
    }

    /// <summary>
    /// Handles only values that the new clip doesn't drive; Sample blends the others, and fading
    /// them here too would pull them towards the base.
    /// </summary>
    private void Fade(AnimatorState? from, AnimatorState to, float part)
    {
        if (from is null || controller!.Replace(from.Clip) is not { } old)
        {
            return;
        }

        var staying = controller.Replace(to.Clip) is { } coming ? ValuesOf(coming) : [];
        foreach (var value in ValuesOf(old))
        {
            if (value is null || Array.IndexOf(staying, value) >= 0)
            {
                continue;
            }

            value.Now = Vector4.Lerp(value.Now, value.Base, part);
            if (part >= 0.5f)
            {
                value.NowThing = value.BaseThing;
            }
        }
    }

    /// <summary>Makes a value ready for this frame's clips; the first time, what it is now becomes its base.</summary>
    private void Begin(AnimatedValue value)
    {
        if (value.Stamp == stamp)
        {
            return;
        }

        value.Stamp = stamp;
        // The base is read only while no clip drives the value. Reading it later would take an
        // animated value for the base.
        if (!value.IsDriven)
        {
            value.IsDriven = true;
            value.Read(out value.Base, out value.BaseThing);
            driven.Add(value);
        }

        (value.Now, value.NowThing) = (value.Base, value.BaseThing);
    }

    /// <summary>
    /// Leaves the value in the driven list, so callers must remove it. The next Begin then reads a
    /// new base.
    /// </summary>
    private static void LetGo(AnimatedValue value)
    {
        value.IsDriven = false;
        if (!value.IsGone)
        {
            value.Write(value.Base, value.BaseThing);
        }
    }

    private void RestoreValues()
    {
        foreach (var value in driven)
        {
            LetGo(value);
        }

        driven.Clear();
    }

    /// <summary>
    /// Entries match the clip's tracks by index, which Sample relies on. Tracks that find nothing
    /// are remembered as null, so a node added later is missed until Rebind clears the clips.
    /// </summary>
    private AnimatedValue?[] ValuesOf(AnimationClip clip)
    {
        if (clips.TryGetValue(clip, out var known))
        {
            return known;
        }

        var found = new AnimatedValue?[clip.Tracks.Count];
        for (var i = 0; i < found.Length; i++)
        {
            var track = clip.Tracks[i];
            if (values.TryGetValue((track.Path, track.Property, track.Size), out var value) && !value.IsGone)
            {
                found[i] = value;
            }
            else if (AnimatedValue.Find(Object, track) is { } fresh)
            {
                values[(track.Path, track.Property, track.Size)] = found[i] = fresh;
            }

            found[i]?.Prepare(track);
        }

        return clips[clip] = found;
    }

    /// <summary>What the clips change or call, and this object doesn't have; for the check of templates.</summary>
    public IEnumerable<string> FindGaps()
    {
        if (controller is null)
        {
            yield break;
        }

        // Goes through Replace to check the clips that would really play. States without a clip
        // drop out, and a shared clip is checked once.
        var clips = controller.Layers.SelectMany(static l => l.States).Select(s => controller.Replace(s.Clip)).OfType<AnimationClip>().Distinct();
        foreach (var clip in clips)
        {
            foreach (var track in clip.Tracks)
            {
                if (!AnimatedValue.Exists(Object, track))
                {
                    yield return $"Clip '{clip.Name}' changes '{track.Property}' of '{(track.Path.Length == 0 ? Object.Name : track.Path)}', which isn't there.";
                }
            }

            foreach (var call in clip.Events)
            {
                if (!Object.GetComponents<Component>().Exists(c => Messages.Has(c.GetType(), call.Operation)))
                {
                    yield return $"Clip '{clip.Name}' calls '{call.Operation}', which nothing on '{Object.Name}' has.";
                }
            }
        }
    }
}
