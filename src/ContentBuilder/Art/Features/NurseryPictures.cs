/*
 * Draws five stamps for the "nursery" bundle as plain red strokes. All pairs a name with its
 * paths, and Stamp strokes them one by one in the same square room. Petals and Spiral place their
 * points through At, which turns a distance and an angle in radians into x and y.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The marks that a tutor draws on a report with red ink, from the flower for the best to a dash.</summary>
public static class NurseryPictures
{
    private const float Scale = 2;

    public static IEnumerable<AtlasPicture> All() =>
    [
        Stamp("Great", [Petals(), Spiral()]),
        Stamp("Tolerably", [Shape.Circle(0, 0, 40), Shape.Circle(0, 0, 23)]),
        Stamp("Bad", [Shape.Poly(6, 0, -40, 42, 34, -42, 34)]),
        Stamp("ring", [Shape.Circle(0, 0, 46)]),
        Stamp("None", [Shape.Curve(-34, 3, -12, -4, 12, 4, 34, -3)]),
    ];

    private static AtlasPicture Stamp(string name, SKPath[] strokes) =>
        Picture.Draw(new(-56, -56, 56, 56), art => Array.ForEach(strokes, stroke => art.Line(stroke, Palette.Warning[0], 5.5f)), Scale).ToAtlas($"Nursery/stamp-{name}", Scale);

    /// <summary>
    /// Joining the petals to the core leaves one outline without inner lines. It reaches 36 + 15 =
    /// 51, which with half the stroke stays within the room's 56.
    /// </summary>
    private static SKPath Petals() =>
        Enumerable.Range(0, 8).Select(i => At(36, i * MathF.PI / 4)).Aggregate(Shape.Circle(0, 0, 36), (flower, at) => flower.Plus(Shape.Circle(at.X, at.Y, 15)));

    /// <summary>
    /// Steps of 45 degrees make just over two and a half turns, ending at radius 29.3, inside the
    /// petals.
    /// </summary>
    private static SKPath Spiral() => Shape.Smooth([.. Enumerable.Range(0, 22).Select(i => At(2 + (i * 1.3f), i * MathF.PI / 4))], closed: false);

    private static SKPoint At(float distance, float angle) => new(distance * MathF.Cos(angle), distance * MathF.Sin(angle));
}
