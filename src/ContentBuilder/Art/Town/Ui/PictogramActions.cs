/*
 * Adds further builders to the same class, made from the shapes and the Thick helper that the main
 * sign table's half also uses. Most details are gaps: a part is cut with a slightly larger shape
 * and then put back smaller, or two parts are kept a few units apart, because a sign is filled as
 * one path and touching parts would merge. Strokes that should join end inside their neighbour for
 * the same reason. Keep the order of Plus and Minus when changing a chain, and recheck these
 * distances when moving a part.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The signs that the windows need, beside those of the main menu.</summary>
public static partial class Pictogram
{
    /// <summary>
    /// Takes x and y in turn, so the count of numbers must be even: Stroke(8, 32, 32, 42, 42) is
    /// one line from (32, 32) to (42, 42). Segments are straight; bent lines use Thick with
    /// Shape.Curve instead.
    /// </summary>
    static SKPath Stroke(float width, params float[] xy) => Thick(Shape.Lines(false, Shape.Points(xy)), width);

    /// <summary>
    /// Follows Back: half a turn about the centre takes its tip from (3, 24) to (45, 24), so a
    /// change there shows here too.
    /// </summary>
    static SKPath Next() => Shape.Turn(Back(), 180, 24, 24);

    static SKPath Check() => Thick(Shape.Curve(8, 25, 19, 37, 41, 11), 9);

    /// <summary>
    /// The handle starts 17 from the lens's centre and its round end reaches back 4, to 13. That
    /// lies within the ring between 9.5 and 16, so it joins the rim and stays out of the glass.
    /// </summary>
    static SKPath Search() => Shape.Circle(20, 20, 16).Minus(Shape.Circle(20, 20, 9.5f)).Plus(Stroke(8, 32, 32, 42, 42));

    static SKPath Sort() => Stroke(6.5f, 15, 9, 15, 38).Plus(Stroke(6.5f, 6, 29, 15, 39, 24, 29)).Plus(Stroke(6.5f, 34, 10, 34, 39)).Plus(Stroke(6.5f, 25, 19, 34, 9, 43, 19));

    /// <summary>
    /// The lid ends at y 14 and the body starts at 17; the gap of 3 is what separates them.
    /// </summary>
    static SKPath Bin() => Shape.Poly(3, 9, 17, 39, 17, 36, 45, 12, 45).Plus(Shape.Box(5, 8, 43, 14, 3)).Plus(Shape.Box(18, 3, 30, 11, 3))
        .Minus(Stroke(3.2f, 18, 23, 19, 39)).Minus(Stroke(3.2f, 24, 23, 24, 39)).Minus(Stroke(3.2f, 30, 23, 29, 39));

    /// <summary>
    /// The wheel wells of radius 7.5 are cut first and wheels of 5 put back, which leaves a gap of
    /// 2.5 around them.
    /// </summary>
    static SKPath Truck() => Shape.Box(2, 12, 28, 33, 3).Plus(Shape.Poly(3, 30, 17, 39, 17, 46, 26, 46, 33, 30, 33)).Minus(Shape.Poly(1, 34, 20.5f, 38, 20.5f, 41.5f, 26, 34, 26))
        .Minus(Shape.Circle(13, 35, 7.5f)).Minus(Shape.Circle(36, 35, 7.5f)).Plus(Shape.Circle(13, 35, 5)).Plus(Shape.Circle(36, 35, 5));

    static SKPath Note() => Shape.Ellipse(13, 37, 8.5f, 6.5f, -16).Plus(Shape.Ellipse(35, 33, 8.5f, 6.5f, -16)).Plus(Stroke(4.4f, 19, 36, 19, 10)).Plus(Stroke(4.4f, 41, 32, 41, 6))
        .Plus(Shape.Poly(1.5f, 17, 8, 43, 3, 43, 12, 17, 17));

    static SKPath Bell() => Shape.Smooth(24, 5, 35, 12, 37, 25, 43, 36, 24, 38, 5, 36, 11, 25, 13, 12).Plus(Shape.Circle(24, 5.5f, 3.6f)).Plus(Shape.Circle(24, 41, 4.6f));

    /// <summary>
    /// Built upright, where the gaps at y 10 to 13 and 34 to 36 are easy to set, then turned as a
    /// whole.
    /// </summary>
    static SKPath Pencil() => Shape.Turn(Shape.Box(18, 2, 30, 10, 3).Plus(Shape.Box(18, 13, 30, 34)).Plus(Shape.Poly(1.5f, 18, 36, 30, 36, 24, 47)), 45, 24, 24);

    /// <summary>
    /// The rear sheet is cut with a box that begins 3 left of and above the front sheet, so a gap
    /// of 3 parts the two once the front one is added.
    /// </summary>
    static SKPath Copy() => Shape.Box(5, 3, 31, 33, 4).Minus(Shape.Box(13, 11, 45, 48, 5)).Plus(Shape.Box(16, 14, 43, 45, 4)).Minus(Stroke(3, 22, 24, 37, 24)).Minus(Stroke(3, 22, 31, 37, 31));

    static SKPath Gift() => Shape.Box(6, 22, 42, 45, 3).Plus(Shape.Box(3, 13, 45, 22, 3)).Minus(Shape.Box(21.5f, 13, 26.5f, 45))
        .Plus(Thick(Shape.Curve(24, 13, 14, 4, 9, 10, 24, 13), 3.6f)).Plus(Thick(Shape.Curve(24, 13, 34, 4, 39, 10, 24, 13), 3.6f));

    static SKPath Calendar() => Shape.Box(4, 8, 44, 44, 5).Minus(Shape.Box(9, 18, 39, 39, 2)).Plus(Stroke(5, 14, 5, 14, 10)).Plus(Stroke(5, 34, 5, 34, 10))
        .Plus(Thick(Shape.Curve(16, 28, 22, 34, 32, 22), 4));

    /// <summary>
    /// The lower branch is one line from child to child, with ends hidden inside their circles.
    /// </summary>
    static SKPath FamilyTree() => Shape.Circle(24, 9, 7.5f).Plus(Shape.Circle(10, 38, 7.5f)).Plus(Shape.Circle(38, 38, 7.5f)).Plus(Stroke(3.8f, 24, 12, 24, 24))
        .Plus(Stroke(3.8f, 10, 34, 10, 24, 38, 24, 38, 34));

    static SKPath Bookmark() => Shape.Poly(2.5f, 10, 3, 38, 3, 38, 45, 24, 34, 10, 45);

    static SKPath Menu() => Shape.Box(5, 8, 43, 15.5f, 3.7f).Plus(Shape.Box(5, 20.2f, 43, 27.8f, 3.7f)).Plus(Shape.Box(5, 32.5f, 43, 40, 3.7f));

    /// <summary>
    /// The hook's round end reaches 31 + 3.7 = 34.7 and the dot starts at 37.4, so 2.7 stays open
    /// between them.
    /// </summary>
    static SKPath Question() => Thick(Shape.Curve(14, 16, 16, 8, 25, 5.5f, 34, 10, 33, 19, 25, 25, 24, 31), 7.4f).Plus(Shape.Circle(24, 42, 4.6f));

    static SKPath Talk() => Shape.Smooth(4, 21, 9, 9, 24, 6, 39, 9, 44, 21, 39, 33, 24, 36, 20, 36, 10, 44, 11, 34)
        .Minus(Shape.Circle(15, 21, 3)).Minus(Shape.Circle(24, 21, 3)).Minus(Shape.Circle(33, 21, 3));

    static SKPath Plot() => Shape.Poly(3, 24, 4, 45, 15, 24, 26, 3, 15).Plus(Shape.Poly(2, 4, 21, 24, 32, 44, 21, 44, 27, 24, 38, 4, 27)).Plus(Shape.Poly(2, 4, 32, 24, 43, 44, 32, 44, 35, 24, 46, 4, 35));

    static SKPath Horn() => Shape.Poly(2.5f, 5, 18, 18, 18, 38, 6, 38, 40, 18, 29, 5, 29).Plus(Shape.Poly(2, 11, 31, 18, 31, 21, 43, 14, 43)).Plus(Thick(Shape.Curve(42, 17, 44.5f, 23, 42, 29), 3.6f));

    static SKPath Bolt() => Shape.Poly(2.5f, 28, 3, 9, 27, 22, 27, 18, 45, 39, 19, 26, 19);

    static SKPath Book() => Shape.Smooth(24, 11, 14, 7, 3, 9, 3, 38, 14, 37, 24, 42, 34, 37, 45, 38, 45, 9, 34, 7).Minus(Stroke(3, 24, 13, 24, 42))
        .Minus(Stroke(2.6f, 9, 18, 18, 19)).Minus(Stroke(2.6f, 9, 26, 18, 27)).Minus(Stroke(2.6f, 39, 18, 30, 19)).Minus(Stroke(2.6f, 39, 26, 30, 27));

    static SKPath Shirt() => Shape.Poly(2.5f, 16, 6, 32, 6, 46, 15, 41, 25, 35, 22, 35, 43, 13, 43, 13, 22, 7, 25, 2, 15).Minus(Shape.Ellipse(24, 6, 6.5f, 6));

    /// <summary>
    /// Ears, horns, eyes and nostrils are mirrored about x 24, with 172 degrees as the mirror of 8.
    /// Change both halves together.
    /// </summary>
    static SKPath Cow() => Shape.Smooth(24, 9, 35, 12, 36, 25, 32, 42, 24, 45, 16, 42, 12, 25, 13, 12).Plus(Shape.Leaf(34, 18, 13, 9, 8)).Plus(Shape.Leaf(14, 18, 13, 9, 172))
        .Plus(Thick(Shape.Curve(15, 13, 9, 10, 10, 3), 4)).Plus(Thick(Shape.Curve(33, 13, 39, 10, 38, 3), 4))
        .Minus(Shape.Ellipse(19, 23, 2.2f, 3)).Minus(Shape.Ellipse(29, 23, 2.2f, 3)).Minus(Shape.Ellipse(20.5f, 37, 1.8f, 2.6f)).Minus(Shape.Ellipse(27.5f, 37, 1.8f, 2.6f));

    static SKPath Apple() => Shape.Smooth(24, 17, 33, 13, 43, 20, 42, 34, 33, 45, 24, 43, 15, 45, 6, 34, 5, 20, 15, 13).Plus(Stroke(4, 24, 15, 26, 6)).Plus(Shape.Leaf(27, 10, 14, 9, -18));

    static SKPath Lamp() => Shape.Poly(2, 15, 12, 33, 12, 30, 28, 18, 28).Plus(Shape.Poly(2, 12, 11, 24, 2, 36, 11)).Plus(Stroke(5, 24, 28, 24, 42)).Plus(Shape.Box(15, 40, 33, 46, 2.5f));

    /// <summary>
    /// Lid and box are 3 apart. The latch is added after its recess is cut; it starts inside the
    /// lid at y 20 and hangs into the recess.
    /// </summary>
    static SKPath Chest() => Shape.Smooth(4, 21, 7, 9, 24, 7, 41, 9, 44, 21).Plus(Shape.Box(4, 24, 44, 43, 3)).Minus(Shape.Box(19, 24, 29, 33, 2)).Plus(Shape.Box(21.5f, 20, 26.5f, 30, 2));

    public static SKPath Male() => Shape.Circle(19, 29, 15).Minus(Shape.Circle(19, 29, 8.6f)).Plus(Stroke(6, 29, 19, 41, 7)).Plus(Stroke(6, 30, 6, 42, 6, 42, 18));

    public static SKPath Female() => Shape.Circle(24, 17, 14.5f).Minus(Shape.Circle(24, 17, 8.2f)).Plus(Stroke(6, 24, 31, 24, 45)).Plus(Stroke(6, 16, 38, 32, 38));

    static SKPath Drop() => Shape.Smooth(24, 3, 33, 17, 38, 30, 33, 41, 24, 45, 15, 41, 10, 30, 15, 17).Minus(Thick(Shape.Curve(17, 31, 19, 37, 24, 39), 3.4f));

    static SKPath Flame() => Shape.Smooth(27, 2, 30, 13, 39, 24, 38, 38, 24, 45, 10, 38, 9, 25, 15, 16, 19, 22).Minus(Shape.Smooth(25, 25, 31, 34, 24, 41, 17, 34));

    static SKPath Shield() => Shape.Smooth(24, 3, 33, 8, 43, 8, 42, 25, 36, 37, 24, 46, 12, 37, 6, 25, 5, 8, 15, 8).Minus(Thick(Shape.Curve(15, 23, 22, 30, 34, 16), 4.6f));

    static SKPath Cap() => Shape.Poly(2, 24, 6, 47, 17, 24, 28, 1, 17).Plus(Shape.Smooth(11, 25, 24, 31, 37, 25, 37, 36, 24, 41, 11, 36)).Plus(Stroke(3.4f, 43, 19, 43, 34)).Plus(Shape.Circle(43, 36, 3.6f));

    static SKPath Door() => Shape.Box(5, 4, 29, 45, 3).Minus(Shape.Circle(23, 25, 2.8f)).Plus(Stroke(5.4f, 33, 24.5f, 44, 24.5f)).Plus(Stroke(5.4f, 38, 17, 45, 24.5f, 38, 32));

    static SKPath Meet() => Shape.Circle(24, 24, 6).Plus(Ripple(13)).Plus(Ripple(21));

    /// <summary>
    /// A ring 4 wide, less two wedges from the centre that open upwards and downwards, which leaves
    /// an arc on the left and one on the right. The wedges reach 48 from the centre, well past the
    /// largest ring; Ripple(13) covers 11 to 15 and Ripple(21) covers 19 to 23.
    /// </summary>
    static SKPath Ripple(float r) => Shape.Circle(24, 24, r + 2).Minus(Shape.Circle(24, 24, r - 2)).Minus(Shape.Poly(0, 24, 24, 0, -24, 48, -24)).Minus(Shape.Poly(0, 24, 24, 0, 72, 48, 72));

    /// <summary>
    /// Rows are 10 apart. The clip at the top is joined last, after the cuts.
    /// </summary>
    static SKPath Tasks() => Shape.Box(7, 5, 41, 45, 4).Minus(Stroke(3.2f, 24, 17, 34, 17)).Minus(Stroke(3.2f, 24, 27, 34, 27)).Minus(Stroke(3.2f, 24, 37, 34, 37))
        .Minus(Thick(Shape.Curve(12.5f, 16, 15, 19, 19, 14), 2.8f)).Minus(Thick(Shape.Curve(12.5f, 26, 15, 29, 19, 24), 2.8f)).Minus(Shape.Circle(15.5f, 37, 2.4f)).Plus(Shape.Box(17, 1.5f, 31, 9, 3));

    /// <summary>
    /// The slash ends 18.4 from the centre, inside the band between 14 and 21, and so meets the
    /// ring on both sides.
    /// </summary>
    static SKPath No() => Shape.Circle(24, 24, 21).Minus(Shape.Circle(24, 24, 14)).Plus(Stroke(7, 11, 11, 37, 37));

    /// <summary>Turns something round.</summary>
    static SKPath Turn() => Thick(Shape.Curve(38.1f, 29.1f, 33.6f, 35.5f, 26.6f, 38.8f, 18.9f, 38.1f, 12.5f, 33.6f, 9.2f, 26.6f, 9.9f, 18.9f, 14.4f, 12.5f, 21.4f, 9.2f, 29.1f, 9.9f), 7)
        .Plus(Shape.Poly(1.5f, 40.5f, 14, 32.6f, 0.5f, 25.6f, 19.5f));
}
