/*
 * Draws a pair of shoes, the same drawing serving the left and right piece. Draw lays down the
 * foot, adds what the kind calls for, and finishes with sole and gloss. A rabbit slipper returns
 * before that finish, and a plain Shoe has no branch of its own.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

public enum ShoeCut { Shoe, Buckled, Boot, Clog, Rabbit }

public sealed record Shoes(Material Leather, ShoeCut Kind = ShoeCut.Shoe) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                pattern.Add("btms", view, side, b => Draw(b, view));
            }
        }
    }

    private void Draw(Brush b, View view)
    {
        // The toe points to negative x in front and to positive x behind; details multiplied by
        // this follow it.
        float ahead = view == View.Front ? -1 : 1;
        var foot = Leg.Foot(view, 3);
        if (Kind == ShoeCut.Boot)
        {
            // The shaft joins the foot in one path, so there is no line between them and the
            // sole's clip below uses the joined shape.
            foot = Curve.Union(foot, Stroke.Part(Leg.Way, 0.62f, 1.02f, t => 50 - 8 * t, _ => 0));
            b.Solid(Leather, foot);
            b.Solid(Leather, Stroke.Part(Leg.Way, 0.56f, 0.7f, _ => 50, _ => 0), 3, 4);
        }
        else
        {
            b.Solid(Leather, foot);
        }

        if (Kind == ShoeCut.Rabbit)
        {
            foreach (int ear in new[] { 0, 9 })
            {
                b.Solid(Leather,
                    Curve.Closed((ahead * (18 - ear), 124), (ahead * (8 - ear), 104), (ahead * (2 - ear), 96), (ahead * (4 - ear), 112),
                    (ahead * (8 - ear), 126)), 3, 4);
            }

            // Painted again over the ears, so that they seem to rise from behind the foot.
            b.Solid(Leather, foot);
            if (view == View.Front)
            {
                foreach (int x in new[] { -33, -20 })
                {
                    b.Fill(Curve.Oval(x, 132, 2.4f, 3), "#4A2C38");
                }
            }

            b.Fill(Curve.Oval(ahead * 29, 138, 3, 2.4f), "#C2346A");
            return;
        }

        if (Kind == ShoeCut.Clog)
        {
            // The raised tip is listed per view because the two outlines are not exact mirror
            // images.
            b.Solid(Leather, view == View.Front
                ? Curve.Closed((-24, 130), (-42, 122), Corner(-54, 112), (-50, 134), (-34, 146))
                    : Curve.Closed((18, 126), (34, 118), Corner(44, 108), (42, 130), (28, 142)), 3, 4);
        }

        // A plain slab wider than the foot; the clip to the foot gives it its shape.
        var sole = Curve.Closed(Corner(-60, 145), (0, 147), Corner(60, 143), Corner(60, 160), Corner(-60, 160));
        b.Inside(foot, () => b.Fill(sole, Leather.Line.Thin(0.75f)));
        b.Fill(Curve.Oval(ahead * 24 - 2, 130, 7, 3.4f, ahead * 20), Leather.Light.Thin(0.9f));
        if (Kind == ShoeCut.Buckled && view == View.Front)
        {
            b.Patch("#F7C948", Curve.Closed(Corner(-20, 117), Corner(-6, 115),
                Corner(-5, 126), Corner(-20, 128)), 2);
        }
    }
}
