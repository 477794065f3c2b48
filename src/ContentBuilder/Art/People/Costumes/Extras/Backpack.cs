/*
 * Draws a pedlar's load in three pieces: the goods and the edge of the pack on the front, the same
 * goods under the whole pack on the back, and two shoulder straps on the front of the collar. Both
 * tops call Load first and paint the canvas over it, so the pack covers whatever lies behind it.
 * The straps have no piece for the back.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A pedlar's frame with a rolled carpet, a pan, a kettle and everything else that sells.</summary>
public sealed record Backpack(Material Leather, Material Carpet) : IGarment
{
    private static readonly Material Iron = "#7D8AA3", Copper = "#D98A4A", Canvas = "#D8B98A";

    public void Cut(Pattern pattern, Build build)
    {
        pattern.Add("tops", View.Front, 'B', b =>
        {
            Load(b); b.At(0, 0,
            () => b.Solid(Canvas, Stuff.Box(-78, -150, 86, 0, 26), 3.6f, 14));
        });
        pattern.Add("tops", View.Back, 'B', b =>
        {
            Load(b);
            b.Solid(Canvas, Stuff.Box(-74, -150, 74, -4, 24), 3.6f, 14);
            b.Solid(Leather, Curve.Closed(Corner(-76, -146), (0, -156), Corner(76, -146), (72, -92), (0, -78), (-72, -92)), 3.4f, 9);
            foreach (int x in new[] { -36, 36 })
            {
                b.Patch("#F4C23F", Stuff.Box(x - 7, -94, x + 7, -74, 3), 2);
            }

            b.Solid(Copper, Curve.Oval(2, -36, 30, 27), 3.4f, 8);
        });
        pattern.Add("collar", View.Front, b =>
        {
            b.Solid(Leather, Stroke.Along(Curve.Open((-38, -154), (-44, -110), (-48, -70)), _ => 13), 3, 4);
            b.Solid(Leather, Stroke.Along(Curve.Open((40, -154), (46, -110), (50, -70)), _ => 13), 3, 4);
        });
    }

    /// <summary>What towers above the shoulders and dangles at the sides.</summary>
    private void Load(Brush b)
    {
        b.Solid(Carpet, Stuff.Box(-146, -196, 150, -150, 22), 3.6f, 11);
        foreach (int x in new[] { -96, 100 })
        {
            b.Patch(Leather, Stuff.Box(x - 6, -198, x + 6, -148, 2), 3);
        }

        // The roll runs from -146 to 150, so its middle is 2 and its ends are centred at -141 and
        // 145. An oval 13 wide to each side then stands out 8 beyond the box.
        foreach (int side in new[] { -1, 1 })
        {
            b.Solid(Carpet, Curve.Oval(side * 143 + 2, -173, 13, 22), 3.2f, 5);
            b.Line(Curve.Oval(side * 143 + 2, -173, 5, 10), Carpet.Line.Thin(0.7f), 3);
        }

        b.Solid(Iron, Stuff.Box(98, -140, 108, -70, 4), 3, 3);
        b.Solid(Iron, Curve.Oval(104, -48, 25, 27), 3.4f, 8);
        b.Solid(Copper, Curve.Closed((-118, -78), (-100, -96), (-82, -78), (-80, -44), (-100, -36), (-120, -44)), 3.4f, 8);
        b.Wire(Iron, 4, (-116, -84), (-100, -116), (-84, -84));
    }
}
