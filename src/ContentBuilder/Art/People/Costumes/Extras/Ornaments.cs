/*
 * Draws small pieces of dress: a belt or sash, a pendant, epaulettes and sewn-on patches. Each
 * garment stands alone and hands its drawing steps to the pattern in Cut. Belt and pendant take
 * their centre from Build.MiddleX, while the other two use fixed places. The order of the steps
 * matters, as later shapes cover the ends of earlier ones.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A belt around the waist, or a sash with hanging ends.</summary>
public sealed record Belt(Material Leather, Material Buckle, float Y = Build.WaistY, float Width = 16) : IGarment
{
    public bool IsSash { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("skirt", view, b =>
            {
                float w = build.Waist + 7, x = Build.MiddleX(view, Y);
                // The middle hangs 8 lower than the ends, so the belt bends around the body. With
                // a Width of 16 the ends run from Y - 11 to Y + 5 and the middle from Y - 3 to Y +
                // 13.
                b.Solid(Leather, Curve.Closed(Corner(-w, Y - Width / 2 - 3), (x, Y - Width / 2 + 5), Corner(w, Y - Width / 2 - 3),
                    Corner(w + 1, Y + Width / 2 - 3),
                    (x, Y + Width / 2 + 5), Corner(-w - 1, Y + Width / 2 - 3)), 3.2f, 5);
                if (IsSash && view == View.Front)
                {
                    b.Solid(Leather, Curve.Closed(Corner(x + 2, Y + 6), (x - 10, Y + 40), Corner(x - 14, Y + 72), Corner(x + 4, Y + 70),
                        (x + 8, Y + 36)), 3, 5);
                    b.Solid(Leather, Curve.Closed(Corner(x + 4, Y + 6), (x + 14, Y + 30), Corner(x + 12, Y + 58), Corner(x + 28, Y + 54),
                        (x + 26, Y + 26)), 3, 5);
                    // The knot comes last and hides the tops of both hanging ends.
                    b.Solid(Leather, Curve.Oval(x + 4, Y + 5, 10, 10), 3, 4);
                }
                else if (!IsSash)
                {
                    b.Patch(Buckle, Stuff.Box(x - 12, Y - 9, x + 12, Y + 17, 4), 3);
                }
            });
        }
    }
}

/// <summary>A chain of office with a medal, or a whistle on a cord.</summary>
public sealed record Pendant(Material Chain, Material Medal, float Drop = -62) : IGarment
{
    public void Cut(Pattern pattern, Build build) => pattern.Add("collar", View.Front, b =>
    {
        float x = Build.MiddleX(View.Front, -80);
        b.Wire(Chain, 4, (-34, -150), (-30, -100), (x, Drop), (24, -100), (34, -150));
        // The medal's centre is 10 below the low point of the chain and it is 15 high to each
        // side, so the two overlap by 5 at any Drop.
        b.Solid(Medal, Curve.Oval(x, Drop + 10, 14, 15), 3.2f, 6);
        b.Fill(Curve.Oval(x, Drop + 10, 6, 7), Medal.Shade);
    });
}

/// <summary>Golden fringes on both shoulders.</summary>
public sealed record Epaulettes(Material Gold) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                pattern.Add("tops", view, side, b =>
            {
                float outward = side == 'L' ? -1 : 1;
                // Five strips, each 9 wide, touch without gaps. Their lower ends lie at 8, 11, 14,
                // 11 and 8, longest in the middle.
                for (int i = -2; i <= 2; i++)
                {
                    b.Solid(Gold, Stuff.Box(outward * 6 + i * 9 - 4.5f, -8, outward * 6 + i * 9 + 4.5f,
                        14 - Math.Abs(i) * 3, 4), 2.4f, 3);
                }

                b.Solid(Gold, Curve.Closed((-22 + outward * 6, -8), (outward * 6, -24), (22 + outward * 6, -8), (outward * 6, 0)), 3.2f, 6);
            });
            }
        }
    }
}

/// <summary>Patches sewn on where the cloth gave way.</summary>
public sealed record Patches(Material One, Material Other) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddSided("tops", view, 'C', (b, side) =>
            {
                // Left and right change places when seen from behind, so the back view flips the
                // sign and each patch stays on its side of the body.
                float front = view == View.Front ? side : -side;
                Sew(b, One, front * 22, -60, 12, 8);
                Sew(b, Other, front * -27, -22, 10, -10);
            });
        }
    }

    private static void Sew(Brush b, Material cloth, float x, float y, float size, float turn) => b.Turned(x, y, turn, () =>
    {
        b.Patch(cloth, Stuff.Box(x - size, y - size, x + size, y + size, 2), 3);
        foreach (int side in new[] { -1, 1 })
        {
            // Three stitches cross each edge, from 3 inside it to 4 outside: for a size of 12 they
            // run from 9 to 16.
            for (int i = -1; i <= 1; i++)
            {
                b.Line(Curve.Open((x + i * size * 0.6f, y + side * (size - 3)), (x + i * size * 0.6f, y + side * (size + 4))),
                    cloth.Line.Thin(0.8f), 2.2f);
                b.Line(Curve.Open((x + side * (size - 3), y + i * size * 0.6f), (x + side * (size + 4), y + i * size * 0.6f)),
                    cloth.Line.Thin(0.8f), 2.2f);
            }
        }
    });
}
