/*
 * Draws three trimmings for chest and hip: cords with buttons, letters and a posy. Frogging and
 * Posy exist on the front only and centre themselves with Build.MiddleX; Letters are cut for both
 * views and stand at the hip, where Sash puts its satchel. They share no state, and within each
 * one the later shapes cover loose ends of the earlier ones.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Rows of cord and buttons across the chest, as bandsmen wear them.</summary>
public sealed record Frogging(Material Cord) : IGarment
{
    public void Cut(Pattern pattern, Build build) => pattern.Add("tops", View.Front, 'C', b =>
    {
        for (int i = 0; i < 4; i++)
        {
            // The rows lie at -136, -109, -82 and -55, and their left half shrinks from 30 to 24.
            float y = -136 + i * 27, x = Build.MiddleX(View.Front, y), wide = 30 - i * 2;
            b.Wire(Cord, 5, (x - wide, y + 2), (x, y + 6), (x + wide + 4, y));
            foreach (float side in new[] { -wide, 0, wide + 4 })
            {
                // The middle button sits 6 below y because the cord sags there.
                b.Solid(Cord, Curve.Oval(x + side, y + (side == 0 ? 6 : 1), 6, 6), 2.2f, 3);
            }
        }
    });
}

/// <summary>Letters that look out of a satchel. Cut it before the strap that carries the satchel.</summary>
public sealed record Letters(Material Paper, Material Seal) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddSided("tops", view, 'C', (b, side) =>
            {
                // This must match the hip point in Sash, or the letters would not stand in the
                // satchel, whose flap starts at -34 and covers their lower ends.
                float x = (view == View.Front ? side : -side) * (build.Waist + 6);
                foreach (var (shift, turn) in new[] { (-12f, -14f), (8f, 10f) })
                {
                    b.Turned(x + shift, -48, turn, () =>
                    {
                        b.Solid(Paper, Stuff.Box(x + shift - 18, -78, x + shift + 18, -24, 2), 2.8f, 4);
                        b.Line(Curve.Open(Corner(x + shift - 16, -76), Corner(x + shift, -62), Corner(x + shift + 16, -76)), Paper.Line.Thin(0.7f), 2.4f);
                        b.Fill(Curve.Oval(x + shift, -61, 5, 5), Seal.Base);
                    });
                }
            });
        }
    }
}

/// <summary>Flowers in the pocket of an apron.</summary>
public sealed record Posy(Material One, Material Other) : IGarment
{
    public void Cut(Pattern pattern, Build build) => pattern.Add("tops", View.Front, 'C', b =>
    {
        float x = Build.MiddleX(View.Front, -20);
        Material leaf = "#6FB04A";
        foreach (var (dx, dy) in new[] { (-16f, -86f), (4f, -94f), (22f, -87f) })
        {
            b.Pen(leaf.Line, 5, (x + 3, -56), (x + dx, dy));
            b.Solid(leaf, Curve.Oval(x + dx + 8, dy + 12, 8, 4, 30), 2, 3);
        }

        // The pocket is drawn over the stems to hide their feet at -56.
        b.Solid("#8FBF63", Stuff.Box(x - 22, -74, x + 28, -44, 5), 2.8f, 5);
        b.Flower(One, x - 16, -90, 10);
        b.Flower(Other, x + 22, -91, 10);
        b.Flower("#F7C948", x + 4, -100, 11);
    });
}
