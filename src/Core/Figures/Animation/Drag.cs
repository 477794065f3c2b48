/*
 * Compares the body now with the body a moment earlier and lays the difference on the hair and
 * skirt already in the pose, so the pose must be filled first.
 */
namespace Marrowby.Figures;

/// <summary>Hair and skirts come after the body: they hang back when it sets off and swing on when it stops.</summary>
public static class Drag
{
    private const float Delay = 0.09f;

    public static void Add(Pose pose, IReadOnlyDictionary<Bone, Track> tracks, float time, float seconds)
    {
        // Adding 1 before the remainder keeps the earlier time inside the loop: at 0.05 of a 0.9
        // second clip it is 0.95.
        float before = (time - Delay / seconds + 1) % 1;
        float turn = Gain(Bone.Body, bend => bend.Turn) + Gain(Bone.Hips, bend => bend.Turn);
        float ahead = Gain(Bone.Hips, bend => bend.Ahead), up = Gain(Bone.Hips, bend => bend.Up) + Gain(Bone.Head, bend => bend.Up);
        var (hair, skirt) = (pose[Bone.Hair], pose[Bone.Skirt]);
        float nod = Gain(Bone.Head, bend => bend.Turn);
        pose[Bone.Hair] = hair with
        {
            Turn = hair.Turn + Soft(0.55f * (turn + nod) + 0.3f * ahead, 9),
            ScaleY = hair.ScaleY * (1 + Soft(up * 0.004f, 0.06f)),
        };
        pose[Bone.Skirt] = skirt with
        {
            Turn = skirt.Turn + Soft(0.4f * turn + 0.3f * ahead, 8),
            ScaleX = skirt.ScaleX * (1 - Soft(up * 0.004f, 0.06f)),
            ScaleY = skirt.ScaleY * (1 + Soft(up * 0.005f, 0.07f)),
        };

        // A bone without a track has not moved and adds nothing.
        float Gain(Bone bone, Func<Bend, float> of) => tracks.TryGetValue(bone, out var track) ? of(track.At(time)) - of(track.At(before))
            : 0;
    }

    /// <summary>
    /// Small values pass almost unchanged and large ones level off: with a limit of 9, 3 gives 2.9
    /// and 90 gives 9.
    /// </summary>
    private static float Soft(float value, float limit) => limit * MathF.Tanh(value / limit);
}
