namespace Marrowby.ContentBuilder.People;

/// <summary>A leg with its foot. The origin is the hip joint, the sole lies at 148.</summary>
public static class Leg
{
    public const float Ankle = 124;

    public static readonly SKPath Way = Curve.Open((0, 0), (1, 60), (0, Ankle));

    /// <summary>The foot points down left in the front view and up right in the back view.</summary>
    public static SKPath Foot(View view, float room = 0) => view == View.Front
        ? Curve.Closed((15 + room, 114), (19 + room, 134), (14 + room, 145 + room), (-10, 149 + room), (-32 - room, 147 + room),
            (-41 - room, 138), (-34 - room, 126 - room), (-16 - room, 116))
        : Curve.Closed((-15 - room, 114), (-19 - room, 134), (-13 - room, 147 + room), (8, 149 + room), (26 + room, 142 + room),
            (31 + room, 131), (23 + room, 123 - room), (14 + room, 114));

    public static void Draw(Brush b, View view) =>
        b.Solid(Material.Skin, Curve.Union(Stroke.Along(Way, t => 42 - 12 * t), Foot(view)), 3.4f);
}
