namespace Marrowby.Figures;

/// <summary>
/// A named state of an animation set, and its key drawings in order of time. A loop returns to its first key; a clip that is
/// played once stays at its last.
/// </summary>
public sealed record Clip(string Name, float Seconds, params Key[] Keys)
{
    private readonly Dictionary<Bone, Track> tracks = Keys.SelectMany(key => key.Bends.Keys).Distinct().ToDictionary(bone => bone,
        bone => new Track([.. Keys.Where(key => key.Bends.ContainsKey(bone)).OrderBy(key => key.Time)
            .Select(key => (key.Time, key[bone]))]));

    /// <summary>The animation set that this clip belongs to; empty for the standard one.</summary>
    public string Set { get; init; } = "";

    public bool IsLoop { get; init; } = true;

    /// <summary>
    /// The far hand reaches ahead, to point or to shake hands. In the back view the near arm is the one ahead, so the hands change
    /// their parts.
    /// </summary>
    public bool ReachesAhead { get; init; }

    public Pose At(float seconds, View view = View.Front)
    {
        float time = IsLoop ? seconds / Seconds % 1 : Math.Clamp(seconds / Seconds, 0, Keys[^1].Time);
        var pose = new Pose { Seconds = seconds, Round = Seconds };
        var (near, far) = ReachesAhead && view == View.Back ? (Bone.HandL, Bone.HandR) : (Bone.HandR, Bone.HandL);
        foreach (var (bone, track) in tracks)
        {
            pose[bone == Bone.HandR ? near : bone == Bone.HandL ? far : bone] = track.At(time);
        }

        Drag.Add(pose, tracks, time, Seconds);
        pose.Eyes = Latest(time, key => key.Eyes) ?? "";
        pose.Mouth = Latest(time, key => key.Mouth) ?? "";
        pose.Mark = Latest(time, key => key.Effect) ?? "";
        Hold(pose, near, Latest(time, key => key.Holds), Latest(time, key => key.Near));
        Hold(pose, far, Latest(time, key => key.HoldsFar), Latest(time, key => key.Far));
        return pose;
    }

    /// <summary>
    /// The same movement in another set, with other hands, another face or something to carry: the bones of the new keys take
    /// the place of the old ones.
    /// </summary>
    public Clip In(string set, params Key[] keys)
    {
        var changed = keys.SelectMany(key => key.Bends.Keys).ToHashSet();
        return new(Name, Seconds, [.. Keys.Select(key => key with
        {
            Bends = key.Bends.Where(bend => !changed.Contains(bend.Key)).ToDictionary(),
        }).Concat(keys).OrderBy(key => key.Time)])
        { Set = set, IsLoop = IsLoop, ReachesAhead = ReachesAhead };
    }

    /// <summary>
    /// Adds the bones of this clip to a pose that another one made, which takes so many seconds. It is played as many whole times
    /// as suits that, so that both begin anew together.
    /// </summary>
    public void Join(Pose pose, float seconds)
    {
        float times = MathF.Max(1, MathF.Round(seconds / Seconds));
        foreach (var (bone, track) in tracks)
        {
            pose[bone] = track.At(pose.Seconds / seconds * times % 1);
        }
    }

    private static void Hold(Pose pose, Bone hand, string? thing, Hand? shape)
    {
        if (!string.IsNullOrEmpty(thing))
        {
            pose.Things[hand] = thing;
        }

        if (shape is { } told)
        {
            pose.Hands[hand] = told;
        }
        else if (pose.Things.ContainsKey(hand))
        {
            pose.Hands[hand] = Hand.Fist;
        }
    }

    /// <summary>What a key says stays until a later key says something else; at the start of a loop that may be the last key.</summary>
    private T? Latest<T>(float time, Func<Key, T?> said)
    {
        Key? last = null, latest = null;
        foreach (var key in Keys)
        {
            if (said(key) is null)
            {
                continue;
            }

            last = key;
            latest = key.Time <= time ? key : latest;
        }

        return (latest ?? last) is { } found ? said(found) : default;
    }
}
