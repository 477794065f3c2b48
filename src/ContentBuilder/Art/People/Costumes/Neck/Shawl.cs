/*
 * Draws a shawl in three parts: a front, a back and the pieces over the upper arms, which Wrap
 * makes. Front and back get the same shoulder measure, so both widen together with the build. Each
 * builds its outline once and uses it for the cloth and again as the clip for the border.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A fringed cloth around the shoulders, pinned on the chest.</summary>
public sealed record Shawl(Material Cloth) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        float s = build.Shoulder + 9;
        pattern.Add("collar", View.Front, b => Front(b, s));
        pattern.Add("collar", View.Back, b => Back(b, s));
        Wrap.OverShoulders(pattern, Cloth, Cloth.Light, fringe: true);
    }

    private void Front(Brush b, float s)
    {
        const float x = -11;
        var shawl = Curve.Closed((-26, -168), (-s + 4, -150), (-s - 3, -116), Corner(-s + 2, -90), (-36, -78), Corner(x, -56),
            (26, -74), Corner(s, -86), (s + 4, -116), (s - 2, -150), (28, -168), (0, -150));
        b.Solid(Cloth, shawl, 3.6f, 9);
        // The line is centred on the outline and the clip removes its outer half, which leaves a
        // border of about 6.5 inside the cloth.
        b.Inside(shawl, () => b.Line(shawl, Cloth.Light, 13));
        b.Line(Curve.Open((x, -58), (-16, -104), (-4, -150)), Cloth.Line.Thin(0.8f), 3.2f);
        b.Solid("#F7C948", Curve.Oval(x + 2, -132, 6, 7), 2.4f, 3);
    }

    private void Back(Brush b, float s)
    {
        var shawl = Curve.Closed((-26, -168), (-s + 2, -150), (-s - 6, -112), (-44, -74), Corner(10, -26), (48, -78), (s + 4, -114),
            (s - 2, -150), (28, -168));
        b.Solid(Cloth, shawl, 3.6f, 9);
        b.Inside(shawl, () => b.Line(shawl, Cloth.Light, 13));
        // Five threads on either side follow the lower edges to the point at (10, -26): the left
        // ones start from (-38, -68) to (2, -32), the right ones from (18, -32) to (50, -72).
        // Moving the outline means moving these numbers too.
        for (int i = 0; i < 5; i++)
        {
            b.Pen(Cloth.Line, 4, (-38 + i * 10, -68 + i * 9), (-40 + i * 10, -58 + i * 9), (-42 + i * 10, -52 + i * 9));
            b.Pen(Cloth.Line, 4, (18 + i * 8, -32 - i * 10), (19 + i * 8, -22 - i * 10), (18 + i * 8, -16 - i * 10));
        }
    }
}
