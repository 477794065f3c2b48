/*
 * Paints a closed sack for both views in a fixed order: cloth, then quilting, then ribbons on top.
 * Draw adds the upper ribbon and the bow for the front alone; the back gets the sack, the quilting
 * and the band. No sleeves are cut here.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A baby's bundle: a quilted sack, tied with a ribbon, from which only hands and toes peep out.</summary>
public sealed record Swaddle(Material Cloth, Material Ribbon) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("tops", view, 'C', b => Draw(b, view));
        }
    }

    private void Draw(Brush b, View view)
    {
        var sack = Curve.Closed((0, -168), (-50, -152), (-80, -100), (-94, -34), (-86, 26), (-46, 58), (0, 63), (48, 58), (88, 26),
            (96, -34), (82, -100), (54, -152));
        b.Solid(Cloth, sack, 4, 14);
        float x = Build.MiddleX(view, -60);
        b.Inside(sack, () =>
        {
            // Two slanting lines meet at each foot point and cross their neighbours into diamonds.
            // With i from -6 to 7 the feet run from -228 to 266, far enough past the sack to fill
            // it despite the slant of 90.
            for (int i = -6; i < 8; i++)
            {
                b.Line(Curve.Open((i * 38 - 90, -170), (i * 38, 70)), Cloth.Shade.Thin(0.6f), 3);
                b.Line(Curve.Open((i * 38 + 90, -170), (i * 38, 70)), Cloth.Shade.Thin(0.6f), 3);
            }
        });
        if (view == View.Front)
        {
            b.Solid(Ribbon, Curve.Closed(Corner(-62, -146), (-26, -96), Corner(x + 6, -66), (36, -100), Corner(62, -146), (0, -166)), 3, 7);
            b.Pen(Ribbon.Line.Thin(0.6f), 3.4f, (-50, -146), (-18, -106), (x + 4, -68));
        }

        // The band runs from -104 to 106, wider than the sack, and the clip trims its ends to the
        // outline.
        b.Inside(sack, () => b.Solid(Ribbon, Stroke.Along(Curve.Open((-104, -46), (0, -30), (106, -46)), _ => 16), 3, 4));
        if (view == View.Back)
        {
            return;
        }

        b.Solid(Ribbon, Curve.Closed(Corner(x, -34), (x - 30, -56), (x - 40, -36), (x - 28, -18)), 3, 5);
        b.Solid(Ribbon, Curve.Closed(Corner(x, -34), (x + 30, -56), (x + 40, -36), (x + 28, -18)), 3, 5);
        // The knot goes on last, to hide the point where both loops meet.
        b.Solid(Ribbon, Curve.Oval(x, -35, 10, 10), 3, 3);
    }
}
