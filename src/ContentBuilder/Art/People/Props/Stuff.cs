/*
 * Holds the palette of materials and the shape helpers that the prop classes share. Pole, Wire and
 * Flower paint straight onto a Brush; Box, Poly, Heart, Crown and Star only build a path, which
 * the caller then fills, outlines or lines. The colours are written as hex strings that convert to
 * Material. The helpers keep no state, and in their coordinates y grows downwards.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>What things are made of, and the shapes that many of them share.</summary>
public static class Stuff
{
    public static readonly Material Steel = "#AFC0D2", Iron = "#7D8AA3", Gold = "#F4C23F", Brass = "#D9A441", Wood = "#B07A48",
        DarkWood = "#7E5138", Straw = "#E8BE62", Paper = "#FFF6E0", Leather = "#9C5B3C", Red = "#D9583F", Blue = "#4F7FC0",
        Green = "#6FB04A", Pink = "#F29AB0", Violet = "#8A63B8", Cream = "#FFF1D6", Water = "#7CC4EC", White = "#FDFBF6";

    /// <summary>A stick through the hand. It runs from a height above the hand (negative) to one below.</summary>
    public static void Pole(this Brush b, Material wood, float top, float bottom, float width = 9, float x = 0)
    {
        float half = width / 2;
        b.Solid(wood, Curve.Closed(Corner(x - half, top), Corner(x + half, top), (x + half + 0.6f, (top + bottom) / 2),
            Corner(x + half, bottom),
            Corner(x - half, bottom), (x - half - 0.6f, (top + bottom) / 2)), 3, width * 0.4f);
    }

    /// <summary>A thin bent thing such as a handle or a string: outline and core.</summary>
    public static void Wire(this Brush b, Material stuff, float width, params Knot[] through)
    {
        var way = Curve.Open(through);
        // The three strokes must stay in this order, widest first. With width 5 the outline is 10
        // wide and shows 2.5 on either side of the core; the highlight is 1.5 wide and sits 0.8
        // left and 1 up.
        b.Line(way, stuff.Line, width + 5);
        b.Line(way, stuff.Base, width);
        b.Line(way.Moved(-width * 0.16f, -width * 0.2f), stuff.Light.Thin(0.8f), width * 0.3f);
    }

    /// <summary>
    /// The radius is cut to half the shorter side, so a box 60 by 6 with round 5 gets a radius of
    /// 3. Left must not exceed right, nor top bottom, or the radius turns negative. The caller
    /// receives the detached path; only the builder is disposed here.
    /// </summary>
    public static SKPath Box(float left, float top, float right, float bottom, float round = 5)
    {
        float r = MathF.Min(round, MathF.Min(right - left, bottom - top) / 2);
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(new SKRoundRect(new(left, top, right, bottom), r));
        return builder.Detach();
    }

    public static SKPath Poly(params (float X, float Y)[] corners) => Curve.Closed([.. corners.Select(p => Corner(p.X, p.Y))]);

    /// <summary>
    /// Measured from (x, y): the notch lies 0.45 of size above, the tip one size below, and the
    /// sides reach one size out.
    /// </summary>
    public static SKPath Heart(float x, float y, float size) => Curve.Closed(
        Corner(x, y - size * 0.45f), (x + size * 0.5f, y - size * 0.85f), (x + size, y - size * 0.35f),
        (x + size * 0.62f, y + size * 0.35f),
        Corner(x, y + size), (x - size * 0.62f, y + size * 0.35f), (x - size, y - size * 0.35f), (x - size * 0.5f, y - size * 0.85f));

    public static SKPath Crown(float x, float y, float size) => Poly((x - size * 0.76f, y + size * 0.64f), (x - size, y - size * 0.5f),
        (x - size * 0.42f, y), (x, y - size * 0.8f), (x + size * 0.42f, y), (x + size, y - size * 0.5f), (x + size * 0.76f, y + size * 0.64f));

    /// <summary>
    /// Corners alternate between the full radius and inner times that radius, starting straight up.
    /// Star(-3, 1, 10) takes ten corners 36 degrees apart: the first at (-3, -9), the next 4.8 from
    /// the centre.
    /// </summary>
    public static SKPath Star(float x, float y, float size, int points = 5, float inner = 0.48f) =>
        Curve.Closed([.. Enumerable.Range(0, points * 2)
        .Select(i => (Turn: MathF.PI * i / points, Far: i % 2 == 0 ? size : size * inner))
        .Select(p => Corner(x + p.Far * MathF.Sin(p.Turn), y - p.Far * MathF.Cos(p.Turn)))]);

    public static void Flower(this Brush b, Material petals, float x, float y, float size)
    {
        var ring = Enumerable.Range(0, 5).Select(i => MathF.Tau * i / 5 - 0.3f)
            .Select(turn => Curve.Oval(x + size * 0.62f * MathF.Cos(turn), y + size * 0.62f * MathF.Sin(turn), size * 0.5f, size * 0.5f));
        // The petals are merged first so that the outline runs around the whole flower and not
        // across each overlap. They leave a small hole in the middle, which the yellow disc
        // covers.
        b.Solid(petals, Curve.Union([.. ring]), 2.6f, size * 0.3f);
        b.Solid("#F7C948", Curve.Oval(x, y, size * 0.33f, size * 0.33f), 1.2f, 2);
    }
}
