using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Half widths of the trunk. The origin of body space is the middle of the hips, the neck ends at -168.</summary>
public sealed record Build(float Shoulder, float Waist, float Hip, float Arms = 1)
{
    public const float WaistY = -42;

    public static readonly Build Male = new(48, 52, 48), Female = new(43, 38, 48),
        Strong = new(60, 47, 45, 1.35f), Stout = new(50, 66, 60), Lean = new(42, 42, 40);

    /// <summary>The outline of the trunk, and of every garment that follows it, <paramref name="room"/> wider than the skin.</summary>
    public SKPath Trunk(View view, float room = 0, float hem = 4)
    {
        float s = Shoulder + room, w = Waist + room, h = Hip + room;
        var front = Curve.Closed((-17, -160 - room), (-s + 8, -147 - room), (-s - 1, -118), (-w - 4, -62), (-h - 2, -14),
            Corner(-h, hem - 2), (0, hem + 5), Corner(h, hem + 2), (h + 1, -14), (w + 1, -62), (s + 1, -116),
            (s - 5, -147 - room), (20, -160 - room));
        return view == View.Front ? front : front.Mirrored();
    }

    /// <summary>Where buttons and seams run: the chest turns with the face, the back the other way.</summary>
    public static float MiddleX(View view, float y) => (view == View.Front ? -1 : 1) * (9 + 4 * MathF.Sin(-y / 150 * MathF.PI));

    public static SKPath Middle(View view, float from, float to) => Curve.Open(
        (MiddleX(view, from), from), (MiddleX(view, (from + to) / 2), (from + to) / 2), (MiddleX(view, to), to));
}
