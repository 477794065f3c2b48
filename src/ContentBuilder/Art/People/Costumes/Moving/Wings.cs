/*
 * Draws three animated garments: flapping wings, a swaying tail and hovering butterflies. Each Cut
 * hands AddFrames a drawing callback for both views, and each callback derives its shapes from the
 * phase t alone, so no frame depends on another. All motion repeats when t grows by 1, which lets
 * a cycle close without a jump.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Beating wings on the back: a butterfly's, or the short round ones of a bee.</summary>
public sealed record Wings(Material Cloth, Material Spots, bool Round = false) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddFrames("bfloat", view, 'B', 6, 100, (b, t) =>
            {
                // Swings between 1 at t = 0 and 0.56 at t = 0.5; it never reaches zero, so a wing
                // never collapses to a line.
                float spread = 0.78f + 0.22f * MathF.Cos(t * MathF.Tau);
                // The wing on one side is drawn at 86 percent width, and the side changes with the
                // view, so the narrower wing stays the same one when the figure turns round.
                Wing(b, -1, spread * (view == View.Front ? 0.86f : 1));
                Wing(b, 1, spread * (view == View.Front ? 1 : 0.86f));
            });
        }
    }

    private void Wing(Brush b, float side, float spread)
    {
        // Mirrors x by side and narrows it by spread but leaves y alone, so one set of points
        // serves both wings.
        Knot At(float x, float y, bool corner = false) => new(side * x * spread, y, corner);
        // Makes up for lost width with height: at spread 1 it is 0, at 0.56 it is 22. Subtracting
        // it raises a point, since y grows downwards, and adding it lowers one.
        float lift = (1 - spread) * 50;
        if (Round)
        {
            b.Solid(Cloth, Curve.Closed(At(8, -96, true), At(84, -156 - lift), At(142, -138 - lift), At(148, -92 - lift), At(88, -66)),
                3.4f, 9);
            b.Line(Curve.Open(At(16, -98), At(80, -118 - lift), At(130, -112 - lift)), Spots.Line.Thin(0.5f), 3);
            return;
        }

        // The lower wing comes first so that the upper one overlaps it near the back.
        b.Solid(Cloth, Curve.Closed(At(8, -84, true), At(58, -62), At(104, -24 + lift), At(96, 18 + lift), At(60, 28 + lift), At(22, -20)),
            3.4f, 10);
        b.Solid(Cloth, Curve.Closed(At(8, -92, true), At(52, -168 - lift), At(118, -210 - lift), At(156, -176 - lift),
            At(140, -110 - lift), At(70, -72)), 3.4f, 12);
        b.Patch(Spots, Curve.Closed(At(84, -150 - lift), At(116, -176 - lift), At(134, -152 - lift), At(112, -118 - lift)), 5);
        // The oval takes plain numbers, not the knots that At makes, so side and spread are
        // applied by hand to its centre and its width.
        b.Patch(Spots, Curve.Oval(side * 74 * spread, -8 + lift, 15 * spread, 15), 4);
        b.Line(Curve.Open(At(14, -92), At(54, -130 - lift * 0.6f), At(84, -138 - lift)), Cloth.Line.Thin(0.5f), 3);
    }
}

/// <summary>A tail that has a mind of its own.</summary>
public sealed record Tail(Material Fur, Material Tip) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddFrames("hfloat", view, 'B', 6, 130, (b, t) => b.Mirrored(view == View.Back, () =>
            {
                // The two swings are a quarter turn apart, so the tip travels round a loop instead
                // of back and forth on one line.
                float s = 14 * MathF.Sin(t * MathF.Tau), c = 9 * MathF.Cos(t * MathF.Tau);
                var way = Curve.Open((6, -4), (64, 30), (108 + c, 0), (104 + s, -62), (134 + s * 1.6f, -92 + c));
                b.Solid(Fur, Stroke.Along(way, at => 25 - 4 * at), 3.6f, 7);
                // The oval's centre repeats the last point of the curve above; change both
                // together or the round tip comes off the tail.
                b.Solid(Tip, Curve.Union(Stroke.Part(way, 0.8f, 1, _ => 23, _ => 0), Curve.Oval(134 + s * 1.6f, -92 + c, 12, 12)), 3.4f, 6);
            }));
        }
    }
}

/// <summary>Butterflies that keep the wearer company.</summary>
public sealed record Butterflies(Material One, Material Other) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddFrames("rfloat", view, 'F', 4, 90, (b, t) =>
            {
                Fly(b, -128, -150, 26, t, One);
                // The offsets 0.3 and 0.6 keep the three butterflies from beating in step.
                Fly(b, 120, -66, 20, t + 0.3f, Other);
            });
            pattern.AddFrames("rfloat", view, 'B', 4, 90, (b, t) => Fly(b, 136, -330, 24, t + 0.6f, One));
        }
    }

    private static void Fly(Brush b, float x, float y, float size, float time, Material wings)
    {
        // The absolute value makes one beat per unit of time: open is 1 at time 0, 0.3 at 0.5 and
        // 1 again at 1.
        float open = 0.3f + 0.7f * MathF.Abs(MathF.Cos(time * MathF.PI));
        foreach (int side in new[] { -1, 1 })
        {
            b.Solid(wings, Curve.Closed((x, y), (x + side * size * open, y - size), (x + side * size * 1.3f * open, y - size * 0.3f)),
                2.8f, 5);
            b.Solid(wings, Curve.Closed((x, y), (x + side * size * open, y + size * 0.2f),
                (x + side * size * 0.7f * open, y + size * 0.9f)), 2.8f, 4);
        }

        // The body is drawn last to cover the point where the four wing shapes meet.
        b.Pole("#5A3A50", y - size * 0.5f, y + size * 0.7f, 5, x);
    }
}
