namespace Marrowby.Figures;

/// <summary>The way of a foot through one walking cycle: heel, flat, toe, and through the air.</summary>
public static class Gait
{
    private static readonly (float Time, Bend Bend)[] Way =
    [
        (0, new(-18, Ahead: 36)), (0.1f, new(0, Ahead: 24)), (0.25f, new(0, Ahead: 2)), (0.42f, new(12, Ahead: -24, Up: 2)),
        (0.54f, new(38, Ahead: -37, Up: 10)), (0.72f, new(26, Ahead: -6, Up: 22)), (0.88f, new(-14, Ahead: 32, Up: 12)),
    ];

    public static IEnumerable<Key> Steps(Bone foot, float from, float stride = 1, float height = 1) => Way.Select(step =>
        new Key((step.Time + from) % 1)
        {
            Bends = { [foot] = step.Bend with { Ahead = step.Bend.Ahead * stride, Up = step.Bend.Up * height,
                Turn = step.Bend.Turn * height } },
        });
}
