namespace Marrowby.ContentBuilder.People;

public enum SashCut { Plain, Order, Badges, Strap }

/// <summary>
/// A band from the right shoulder to the left hip. It stays there when the figure is mirrored. With an order it has a star,
/// with badges it tells of every course ever passed, and a strap carries a satchel.
/// </summary>
public sealed record Sash(SashCut Kind, Material Cloth, Material Ornament) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddSided("tops", view, 'C',
                (b, side) => Draw(b, build, view, view == View.Front ? side : -side));
        }
    }

    private void Draw(Brush b, Build build, View view, float side)
    {
        float w = build.Waist + 6, width = Kind == SashCut.Strap ? 10 : 21;
        var way = Curve.Open((-side * 44, -158), (-side * 8, -96), (side * w, -26));
        b.Inside(build.Trunk(view, 6, 10), () =>
        {
            b.Patch(Cloth, Stroke.Along(way, _ => width), 5);
            if (Kind == SashCut.Plain || Kind == SashCut.Order)
            {
                b.Line(way, Ornament.Base, 4);
            }
        });
        if (Kind == SashCut.Strap)
        {
            b.Solid(Cloth, Stuff.Box(side * w - 26, -30, side * w + 20, 14, 7), 3.4f, 8);
            b.Solid(Cloth, Stuff.Box(side * w - 28, -34, side * w + 22, -8, 7), 3, 5);
            b.Patch(Ornament, Curve.Oval(side * w - 3, -12, 5, 5), 2);
        }
        else if (view == View.Back)
        {
            return;
        }
        else if (Kind == SashCut.Order)
        {
            b.Solid(Ornament, Stuff.Star(side * 30, -36, 19, 8, 0.62f), 3, 5);
            b.Solid("#D9583F", Curve.Oval(side * 30, -36, 7, 7), 2, 3);
        }
        else if (Kind == SashCut.Badges)
        {
            using var measure = new SKPathMeasure(way);
            Material[] colours = ["#D9583F", "#F7C948", "#4F7FC0", "#F29AB0", "#6FB04A"];
            for (int i = 0; i < colours.Length; i++)
            {
                measure.GetPosition(measure.Length * (0.14f + 0.17f * i), out var at);
                b.Solid(colours[i], i % 2 == 0 ? Curve.Oval(at.X, at.Y, 8.5f, 8.5f) : Stuff.Star(at.X, at.Y, 11), 2.4f, 3);
            }
        }
    }
}
