using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>
/// Cloth that lies over both shoulders, such as a shawl or a cape. The arms are drawn above the collar, so each sleeve has to
/// carry its own share of the cloth.
/// </summary>
public static class Wrap
{
    public static void OverShoulders(Pattern pattern, Material cloth, Ink hem, bool fringe = false, bool spots = false)
    {
        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                pattern.Add("tops", view, side, b => Draw(b, side, cloth, hem, fringe, spots));
            }
        }
    }

    private static void Draw(Brush b, char side, Material cloth, Ink hem, bool fringe, bool spots)
    {
        float outward = side == 'L' ? -1 : 1;
        var share = Curve.Closed((0, -25), (outward * 22, -16), (outward * 32, 14), Corner(outward * 33, 42), (outward * 4, 46),
            Corner(outward * -23, 38), (outward * -24, 4), (outward * -16, -18));
        for (int i = -2; fringe && i <= 3; i++)
        {
            b.Pen(cloth.Line, 4, (outward * i * 10, 42), (outward * i * 10.5f, 52), (outward * i * 10.5f, 60));
        }

        b.Solid(cloth, share, 3.6f, 8, side == 'R' ? Arm.Seam : null);
        b.Inside(share, () =>
        {
            for (int i = 0; spots && i < 6; i++)
            {
                b.Fill(Curve.Oval(outward * (i % 2 * 22 - 8 + i / 4 * 8), -8 + i / 2 * 20, 3, 6),
                    "#4A2C38");
            }
        });
        b.Inside(share, () => b.Line(Curve.Open((outward * -30, 34), (outward * 4, 42), (outward * 36, 37)), hem, 7));
    }
}
