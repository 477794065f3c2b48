/*
 * Finds the two keys around a time and joins them with a cubic curve, each value of the Bend by
 * itself. It needs at least one key, and times that rise without repeats within one loop, since it
 * divides by the gaps.
 */
namespace Marrowby.Figures;

/// <summary>The way of one bone through a loop: smooth, at rest at its turning points, never beyond them.</summary>
public sealed class Track(IReadOnlyList<(float Time, Bend Bend)> keys)
{
    public Bend At(float time) => new(
        Value(time, bend => bend.Turn), Value(time, bend => bend.Ahead), Value(time, bend => bend.Up), Value(time, bend => bend.Out),
        Value(time, bend => bend.ScaleX), Value(time, bend => bend.ScaleY))
    { Elbow = Value(time, bend => bend.Elbow) };

    private float Value(float time, Func<Bend, float> of)
    {
        int next = 0;
        while (next < keys.Count && keys[next].Time <= time)
        {
            next++;
        }

        var (from, to) = (Key(next - 1), Key(next));
        float span = to.Time - from.Time, t = (time - from.Time) / span;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * Slope(next - 1)
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * Slope(next);

        (float Time, float Value) Key(int i)
        {
            // Indices outside the list wrap into the neighbouring loop: of four keys, -1 is the
            // last one a loop earlier and 4 the first one a loop later.
            int turn = (int)MathF.Floor((float)i / keys.Count);
            var (at, bend) = keys[i - turn * keys.Count];
            return (at + turn, of(bend));
        }

        float Slope(int i)
        {
            var (before, here, after) = (Key(i - 1), Key(i), Key(i + 1));
            float rise = (here.Value - before.Value) / (here.Time - before.Time),
                fall = (after.Value - here.Value) / (after.Time - here.Time);
            // Slopes of 2 and 6 give 3, nearer the gentler one; opposite signs give 0.
            return rise * fall > 0 ? 2 * rise * fall / (rise + fall) : 0;
        }
    }
}
