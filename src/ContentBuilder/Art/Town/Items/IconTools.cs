/*
 * Paints hand tools, a basket and a horseshoe, one icon per method, straight onto the Art passed
 * in. Nothing is returned or remembered between calls; the marks left on the Art are the result.
 * Statements run from back to front, so a later shape covers an earlier one and reordering lines
 * changes what hides what. Coordinates are icon positions centred near 48, 48, but inside an At
 * block they count from that block's own moved and turned origin. Many thick parts are the same
 * path stroked twice, dark and wide, then lighter and narrower, and the dark remainder becomes the
 * outline.
 */
namespace Marrowby.ContentBuilder.Town;

public static partial class Icon
{
    public static void Hammer(Art art)
    {
        Shaft(art, 22, 86, 58, 34, 10);
        // The head is laid out level around 0, 0, then set at 60, 32 and turned by 35. That origin
        // sits by the shaft's upper end at 58, 34, so the two have to be moved together.
        using (art.At(60, 32, 1, 35))
        {
            // The claw goes first because its root at x 10 lies under the middle block, which
            // reaches to x 14. The striking face overlaps that block by 2 in the same way, so no
            // gap opens at either joint.
            art.Solid(Shape.Smooth(10, -9, 26, -12, 34, -2, 36, 10, 28, 4, 10, 9), Palette.Steel.Tint(-0.1f));
            art.Solid(Shape.Box(-14, -12, 14, 12, 4), Palette.Steel);
            art.Solid(Shape.Box(-31, -15, -12, 15, 5), Palette.Steel);
            art.Shine(-22, -8, 5, 2.2f, 0, 0.8f);
        }
    }

    public static void Axe(Art art)
    {
        // The shaft ends at 62, 12 while the head's upper edge passes 62, 24, so a stub of wood
        // shows above the steel.
        Shaft(art, 24, 88, 62, 12, 10);
        var head = Shape.Smooth(46, 22, 62, 24, 74, 12, 88, 22, 90, 42, 82, 60, 66, 62, 58, 48, 40, 44);
        art.Solid(head, Palette.Steel);
        // Retraces the cutting edge about a unit inside it, 89, 42 against the head's 90, 42, so
        // it must be changed along with the head's points.
        art.Line(Shape.Curve(76, 13, 88, 24, 89, 42, 82, 59, 68, 61), Palette.White[0.5f], 4);
        art.Solid(Shape.Poly(3, 44, 18, 62, 27, 56, 50, 38, 42), Palette.Iron, 0.9f);
    }

    public static void Sickle(Art art)
    {
        // One closed outline: along the inner edge to the tip at 32, 10, then back along the outer
        // edge. The white line below repeats the inner edge only.
        art.Solid(Shape.Smooth(38, 64, 66, 60, 76, 38, 62, 16, 32, 10, 58, 6, 84, 20, 90, 46, 72, 72, 46, 74), Palette.Steel);
        art.Line(Shape.Curve(42, 66, 68, 60, 77, 38, 64, 17), Palette.White[0.4f], 2.4f);
        // Drawn after the blade so that the grip covers the blade's root; the gold band then
        // crosses the joint near 38, 67.
        Shaft(art, 14, 86, 38, 67, 12);
        art.Line(Shape.Lines(false, new(34, 64), new(41, 73)), Palette.Gold[0], 5);
    }

    public static void WateringCan(Art art)
    {
        var tin = Palette.Sky;
        // Widths 9 and 5.6 leave a dark rim of 1.7 on each side. Both strokes need the same
        // points, or the rim becomes uneven.
        art.Line(Shape.Curve(34, 40, 36, 14, 62, 12, 68, 40), tin[-0.9f], 9);
        art.Line(Shape.Curve(34, 40, 36, 14, 62, 12, 68, 40), tin[0.1f], 5.6f);
        art.Solid(Shape.Poly(2, 36, 72, 12, 34, 18, 30, 42, 52), tin.Tint(-0.12f), 0.8f);
        art.Solid(Shape.Turn(Shape.Box(2, 24, 24, 36, 4), -32, 14, 30), tin.Tint(0.15f), 0.8f);
        // The body follows handle and spout because it hides the handle's feet at y 40 and the
        // spout's root at x 30.
        art.Solid(Shape.Smooth(30, 40, 54, 36, 80, 40, 82, 62, 78, 84, 56, 88, 34, 84, 30, 62), tin);
        art.Line(Shape.Curve(31, 74, 56, 79, 81, 74), tin[0.7f], 3);
        art.Shine(40, 54, 3, 10, 6, 0.7f);
    }

    public static void Shovel(Art art)
    {
        // The shaft starts at 74, 18, close to the middle of the cross grip that runs from 64, 10
        // to 82, 26. Its other end at 46, 50 disappears under the blade.
        Shaft(art, 74, 18, 46, 50);
        art.Line(Shape.Lines(false, new(64, 10), new(82, 26)), Palette.Wood[-0.9f], 10);
        art.Line(Shape.Lines(false, new(64, 10), new(82, 26)), Palette.Wood[0.1f], 7);
        art.Solid(Shape.Smooth(34, 42, 54, 60, 44, 78, 14, 86, 20, 56), Palette.Steel);
        art.Line(Shape.Lines(false, new(42, 54), new(30, 68)), Palette.Steel[-0.8f], 3);
    }

    public static void Pickaxe(Art art)
    {
        Shaft(art, 26, 86, 56, 32);
        art.Solid(Shape.Smooth(10, 34, 30, 18, 58, 16, 80, 34, 88, 62, 74, 46, 54, 34, 32, 32), Palette.Steel);
        // The block is turned about 56, 26, almost its own centre, so it tilts in place over the
        // spot where shaft and head meet.
        art.Solid(Shape.Turn(Shape.Box(46, 15, 66, 38, 4), 30, 56, 26), Palette.Iron, 0.9f);
    }

    public static void Scissors(Art art)
    {
        // Each half is mirrored about x 48 by the sign of side. For side 1 the blade tip is at x
        // 72 and the finger loop at x 30, so blade and loop lie on opposite sides and the halves
        // cross. The gold pivot comes after the loop to sit on top of both.
        foreach (var side in new[] { -1, 1 })
        {
            art.Solid(Shape.Smooth(48 - side * 2, 56, 48 + side * 16, 24, 48 + side * 24, 8, 48 + side * 10, 16, 48 - side * 8, 46), Palette.Steel);
            art.Line(Shape.Ellipse(48 - side * 18, 72, 11, 13, side * 18), Palette.Red[-0.9f], 7.4f);
            art.Line(Shape.Ellipse(48 - side * 18, 72, 11, 13, side * 18), Palette.Red[0.1f], 4.4f);
        }

        art.Solid(Shape.Circle(48, 49, 4.5f), Palette.Gold);
    }

    public static void Basket(Art art)
    {
        art.Line(Shape.Curve(18, 48, 28, 14, 68, 14, 78, 48), Palette.Wood[-0.9f], 10);
        art.Line(Shape.Curve(18, 48, 28, 14, 68, 14, 78, 48), Palette.Wood[0.1f], 6.4f);
        // The fruit is painted before the body, which hides the lower part: a circle at y 42 with
        // radius 12 reaches y 54, below the basket's upper edge.
        foreach (var (x, y, ramp) in new[] { (34f, 42f, Palette.Red), (62f, 42f, Palette.Gold), (48f, 38f, Palette.Green) })
        {
            art.Solid(Shape.Circle(x, y, 12), ramp);
        }

        var body = Shape.Smooth(10, 46, 48, 52, 86, 46, 78, 80, 48, 87, 18, 80);
        art.Solid(body, Palette.Straw.Toward(Palette.Wood, 0.3f));
        using (art.In(body))
        {
            // A chequered weave: only cells with an even row plus column are filled, 14 of the 28.
            // Cells are 10 by 7 on a grid of 11.4 by 9. The last column runs to x 88.4, past the
            // body's edge, so the surrounding In block is needed to cut it off.
            for (var r = 0; r < 4; r++)
            {
                for (var c = 0; c < 7; c++)
                {
                    if ((r + c) % 2 == 0)
                    {
                        art.Fill(Shape.Box(10 + c * 11.4f, 53 + r * 9, 20 + c * 11.4f, 60 + r * 9, 3), Palette.Straw[0.3f]);
                    }
                }
            }
        }

        // The rim comes last to cover the body's upper edge and the line where the fruit vanishes
        // behind it.
        art.Line(Shape.Curve(11, 48, 48, 55, 85, 48), Palette.Wood[-0.8f], 8);
        art.Line(Shape.Curve(11, 47, 48, 54, 85, 47), Palette.Wood[0.2f], 5);
    }

    public static void Horseshoe(Art art)
    {
        var bow = Shape.Curve(30, 82, 17, 58, 24, 30, 48, 18, 72, 30, 79, 58, 66, 82);
        // The same open curve serves three strokes: widths 19 and 15.4 leave a dark edge of 1.8 on
        // each side, and a thin light one is shifted up and left as a gleam.
        art.Line(bow, Palette.Iron[-0.9f], 19);
        art.Line(bow, Palette.Iron[0.05f], 15.4f);
        art.Line(bow.Moved(-1.5f, -2), Palette.Iron[0.55f], 4);
        // The nail holes are placed by hand along the bow, so they don't follow when its points
        // change.
        foreach (var (x, y) in new[] { (23f, 58f), (28f, 36f), (48f, 25f), (68f, 36f), (73f, 58f) })
        {
            art.Fill(Shape.Circle(x, y, 2.5f), Palette.Iron[-1.2f]);
        }
    }
}
