/*
 * Draws a suit of plate over mail and, as a separate garment, a tabard with an emblem. Armour
 * registers a chest, two sleeves and two legs for each view. In all of them the lower layer is
 * drawn first and the plates lie over its edges, so the order of calls is what makes the suit look
 * layered. Tabard draws a plain cloth and gets the shape of its emblem from the caller.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Plate armour from neck to toe, over mail.</summary>
public sealed record Armour(Material Plate, Material Mail, Material Rivets) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("tops", view, 'C', b => Chest(b, build, view));
            foreach (char side in "LR")
            {
                pattern.Add("tops", view, side, b => Sleeve(b, side));
                pattern.Add("btms", view, side, b => Greave(b, view));
            }
        }
    }

    private void Chest(Brush b, Build build, View view)
    {
        float h = build.Hip + 8, x = Build.MiddleX(view, -80);
        // Counts down so that the lowest hip plate is drawn first and each higher one overlaps the
        // one below. The plates lie 17 apart, and the lowest flares 4 units more on each side than
        // the top one.
        for (int i = 2; i >= 0; i--)
        {
            b.Solid(Plate, Curve.Closed(Corner(-h + 4, -36 + i * 17), (x, -28 + i * 17), Corner(h - 4, -36 + i * 17),
                Corner(h + i * 2, -10 + i * 17), (x, -1 + i * 17),
                Corner(-h - i * 2, -10 + i * 17)), 3, 6);
        }

        // The breastplate follows the hip plates to cover the top of the uppermost one.
        b.Solid(Plate, build.Trunk(view, 6, -30), 3.6f, 14);
        b.Line(Build.Middle(view, -146, -32), Plate.Line.Thin(0.55f), 3);
        b.Pen(Plate.Light, 8, (-32, -122), (-36, -96), (-32, -70));
        foreach (int side in new[] { -1, 1 })
        {
            b.Patch(Rivets, Curve.Oval(x + side * 33, -42, 3.6f, 3.6f), 1);
        }
    }

    private void Sleeve(Brush b, char side)
    {
        // Only the right arm passes a seam; the left passes null.
        var seam = side == 'R' ? Arm.Seam : null;
        b.Solid(Mail, Stroke.Part(Arm.Way, 0, 0.98f, _ => 37, _ => 0), 3.2f, 6, seam);
        // Starts at 0.58 of the arm and runs to 1.02, beyond the mail's end at 0.98, so no mail
        // shows past the plate.
        b.Solid(Plate, Stroke.Part(Arm.Way, 0.58f, 1.02f, t => 42 - 3 * t, _ => 0), 3.2f, 7, seam);
        // The elbow cap goes over the upper rim of the forearm plate; the shoulder plate after it
        // is the topmost shape.
        b.Solid(Plate, Curve.Oval(0, Arm.Elbow, 20, 12), 3, 6);
        b.Solid(Plate, Curve.Closed((-28, -2), (-18, -26), (4, -30), (24, -22), (30, 2), Corner(26, 20), (0, 25), Corner(-26, 18)), 3.4f,
            9);
        b.Line(Curve.Open((-27, 8), (0, 14), (28, 9)), Plate.Line.Thin(0.6f), 2.8f);
    }

    private void Greave(Brush b, View view)
    {
        b.Solid(Mail, Stroke.Part(Leg.Way, 0, 0.6f, _ => 48, _ => 0), 3.2f, 7);
        // The plate starts at 0.55 while the mail runs on to 0.6, so the overlap leaves no gap at
        // the knee. Foot and shin are joined to share one outline.
        b.Solid(Plate, Curve.Union(Leg.Foot(view, 3), Stroke.Part(Leg.Way, 0.55f, 1, t => 49 - 6 * t, _ => 0)), 3.4f, 9);
        b.Solid(Plate, Curve.Oval(0, 64, 25, 14), 3, 6);
        SKPath foot = Leg.Foot(view, 3);
        b.Inside(foot, () =>
        {
            foreach (int x in new[] { -22, -10 })
            {
                // The back view negates x, since the foot points the other way: a line from -22 to
                // -26 in front becomes 22 to 26 behind.
                b.Line(Curve.Open((view == View.Front ? x : -x, 112),
                    (view == View.Front ? x - 4 : 4 - x, 152)), Plate.Line.Thin(0.6f), 2.6f);
            }
        });
    }
}

/// <summary>A cloth with a coat of arms, worn over armour or livery.</summary>
public sealed record Tabard(Material Cloth, Material Emblem, Func<float, float, SKPath> Arms) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("skirt", view, b =>
            {
                float x = Build.MiddleX(view, -60);
                b.Solid(Cloth, Curve.Closed(Corner(x - 31, -146), (x, -132), Corner(x + 33, -146), (x + 34, -60), Corner(x + 40, 44),
                    (x + 2, 52), Corner(x - 36, 42), (x - 32, -60)), 3.4f, 9);
                // Arms is called with the middle of the cloth in this view, so the path it returns
                // has to be placed around that point.
                b.Solid(Emblem, Arms(x, -82), 2.8f, 5);
            });
        }
    }
}
