/*
 * Paints metal goods, glass, tools and tokens of land, one icon per method, onto the Art handed
 * in. Each method places its shapes from back to front, and joints are hidden by letting a later
 * part overlap an earlier one, so both order and overlap matter. Loops repeat a part from a small
 * table of positions, where the last entry ends up on top. Tilted things are drawn straight around
 * 0, 0 inside an At block, and pictures within a shape are cut to it by an In block. Stake and
 * LandDeed borrow Heart for their emblems.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What smith and smelter make, and the tools of field, hill and sea.</summary>
public static partial class Icon
{
    public static void Nails(Art art)
    {
        // Each nail points straight down from its own origin, tip at 0, 56, before it is turned.
        // The last entry lies over the other two.
        foreach (var (x, y, turn) in new[] { (62f, 18f, 20f), (30f, 22f, -16f), (46f, 30f, 4f) })
        {
            using (art.At(x, y, 1, turn))
            {
                art.Solid(Shape.Poly(1, -5.4f, 4, 5.4f, 4, 4.2f, 44, 0, 56, -4.2f, 44), Palette.Steel.Tint(-0.1f));
                art.Solid(Shape.Ellipse(0, 2, 14, 6), Palette.Steel, 0.9f);
                art.Shine(-4, 0.5f, 4, 1.4f, 0, 0.8f);
            }
        }
    }

    public static void Bell(Art art)
    {
        art.Line(Shape.Ellipse(48, 16, 8, 8), Palette.Gold[-1], 7);
        art.Line(Shape.Ellipse(48, 16, 8, 8), Palette.Gold[0], 4.4f);
        // The clapper spans y 73 to 91, and the body painted next covers its upper half, so it
        // seems to hang inside. The body also hides the lower part of the loop on top.
        art.Solid(Shape.Circle(48, 82, 9), Palette.Gold.Tint(-0.3f));
        art.Solid(Shape.Smooth(48, 18, 68, 28, 73, 54, 84, 72, 80, 79, 48, 82, 16, 79, 12, 72, 23, 54, 28, 28), Palette.Gold);
        art.Line(Shape.Curve(18, 69, 48, 74, 78, 69), Palette.Gold[-0.65f], 3);
        art.Line(Shape.Curve(26, 46, 48, 50, 70, 46), Palette.Gold[-0.5f], 2.2f);
        art.Shine(34, 40, 4, 12, 12);
    }

    public static void Button(Art art)
    {
        // Red comes second and overlaps blue. Most of a button is measured by r, so a new size
        // needs only a new entry: with r 30 the groove has radius 21.6, the holes sit 6.6 from the
        // centre each way and are 3.6 in radius. Stroke widths stay fixed.
        foreach (var (x, y, r, ramp) in new[] { (62f, 34f, 24f, Palette.Sky), (36f, 60f, 30f, Palette.Red) })
        {
            art.Solid(Shape.Circle(x, y, r), ramp);
            art.Line(Shape.Circle(x, y, r * 0.72f), ramp[-0.6f], 2.4f);
            art.Line(Shape.Circle(x + 0.6f, y + 1, r * 0.72f), ramp[0.6f].Alpha(0.7f), 1.2f);
            foreach (var (dx, dy) in new[] { (-1, -1), (1, -1), (-1, 1), (1, 1) })
            {
                art.Fill(Shape.Circle(x + dx * r * 0.22f, y + dy * r * 0.22f, r * 0.12f), ramp[-1.2f]);
            }

            // The thread joins the upper left hole to the lower right one and repeats the 0.22 of
            // the holes, so both have to change together.
            art.Line(Shape.Lines(false, new(x - r * 0.22f, y - r * 0.22f), new(x + r * 0.22f, y + r * 0.22f)), Palette.Cream[0], 2.4f);
            art.Shine(x - r * 0.6f, y - r * 0.6f, r * 0.2f, r * 0.1f, -45);
        }
    }

    /// <summary>
    /// The ramp is mixed on the spot: its base from white and plum, its deep colour from plum and
    /// steel. Ingot does the drawing.
    /// </summary>
    public static void Silver(Art art) => Ingot(art, new Ramp(Hue.Mix(Palette.White.Base, Palette.Plum.Base, 0.16f), Hue.Mix(Palette.Plum.Deep, Palette.Steel.Deep, 0.5f)));

    /// <summary>Three panes, leaning on each other.</summary>
    public static void Glass(Art art)
    {
        var glass = Palette.Glass.Tint(0.35f);
        // Ordered from the rearmost pane at x 30 to the front one at x 6, each lighter than the
        // one behind.
        foreach (var (x, tone) in new[] { (30f, -0.15f), (18f, 0f), (6f, 0.2f) })
        {
            var pane = Shape.Poly(2.5f, x, 26, x + 50, 10, x + 54, 68, x + 4, 86);
            art.Solid(pane, glass.Tint(tone), 0.5f);
            using (art.In(pane))
            {
                // The gleam runs from y 4 to 94, well beyond the pane's 10 to 86, and relies on
                // the In block to end at the slanted edges. The outline is stroked after the block
                // so that the gleam doesn't wash over it.
                art.Fill(Shape.Poly(0, x + 22, 6, x + 36, 4, x + 14, 94, x, 94), SKColors.White.Alpha(0.5f));
            }

            art.Line(pane, glass[-0.9f], 1.6f);
        }
    }

    /// <summary>Shoots a cork on a string, so that nobody gets hurt.</summary>
    public static void CorkGun(Art art)
    {
        // The string goes first because the gold muzzle, from x 22 to 34, later covers both its
        // ends. The same muzzle hides the inner end of the cork.
        art.Line(Shape.Curve(22, 27, 10, 34, 12, 50, 26, 48), Palette.Cream[-0.9f], 3.4f);
        art.Solid(Shape.Turn(Shape.Poly(3, 8, 16, 24, 18, 24, 32, 8, 34), -14, 16, 25), Palette.Wood.Toward(Palette.Straw, 0.5f));
        art.Solid(Shape.Smooth(60, 38, 88, 42, 90, 64, 82, 84, 68, 80, 70, 60, 54, 54), Palette.Wood);
        art.Line(Shape.Curve(50, 52, 50, 64, 60, 66, 66, 58), Palette.Iron[-0.4f], 4);
        // The barrel follows stock and trigger guard and covers their upper ends.
        art.Solid(Shape.Turn(Shape.Box(26, 30, 80, 48, 5), 4, 50, 40), Palette.Red, 0.9f);
        art.Solid(Shape.Smooth(22, 24, 34, 28, 34, 46, 22, 50), Palette.Gold, 0.8f);
        art.Line(Shape.Lines(false, new(58, 33), new(57, 50)), Palette.Gold[0.1f], 4);
        art.Shine(46, 35, 9, 2, 4);
    }

    public static void FishingRod(Art art)
    {
        art.Line(Shape.Curve(12, 88, 40, 48, 82, 8), Palette.Wood[-1], 8);
        art.Line(Shape.Curve(12, 88, 40, 48, 82, 8), Palette.Wood[0.1f], 5);
        Shaft(art, 12, 88, 28, 65, 12);
        // The line is drawn before the float, which hides its middle, and comes out again below,
        // down to y 58, where the hook takes over at y 56.
        art.Line(Shape.Curve(82, 8, 84, 34, 82, 58), Palette.Steel[-0.5f], 2);
        art.Solid(Shape.Ellipse(82, 44, 8.5f, 10), Palette.Red, 1);
        // The white part is the overlap of two ellipses. At y 49 the lower one is 8 wide to each
        // side but the float's inner shape only about 6.8, so without Within the white would spill
        // over the red rim.
        art.Fill(Shape.Ellipse(82, 49, 8, 5).Within(Shape.Ellipse(82, 44, 8, 9.6f)), Palette.White[0.2f]);
        art.Line(Shape.Curve(82, 56, 82, 70, 74, 74, 68, 68), Palette.Iron[-0.5f], 3.6f);
        art.Solid(Shape.Circle(36, 68, 11), Palette.Steel, 0.9f);
        art.Solid(Shape.Circle(36, 68, 4.5f), Palette.Gold, 0.8f);
    }

    /// <summary>A miner's sledge, beside the smith's hammer.</summary>
    public static void MiningHammer(Art art)
    {
        Shaft(art, 24, 88, 56, 36, 11);
        // The head is symmetrical about its origin, with equal faces at both ends, and is turned
        // there beside the shaft's end at 56, 36.
        using (art.At(60, 30, 1, 32))
        {
            art.Solid(Shape.Poly(4, -32, -13, -24, -17, 24, -17, 32, -13, 32, 13, 24, 17, -24, 17, -32, 13), Palette.Iron.Toward(Palette.Steel, 0.35f));
            // The gold band reaches 18 up and down against the head's 17, so it stands out by 1
            // and looks wrapped around it.
            art.Solid(Shape.Box(-9, -18, 9, 18, 3), Palette.Gold, 0.7f);
            art.Shine(-20, -9, 6, 2.2f, 0, 0.7f);
        }
    }

    /// <summary>Marks the border of new land.</summary>
    public static void Stake(Art art)
    {
        art.Fill(Shape.Ellipse(50, 83, 28, 7), Palette.Soil[-0.4f]);
        art.Solid(Shape.Poly(2, 40, 20, 58, 20, 58, 80, 49, 90, 40, 80), Palette.Wood);
        art.Solid(Shape.Ellipse(49, 20, 9.6f, 4), Palette.Wood.Tint(0.45f), 0.4f);
        // The flag starts at x 57, 1 inside the post's right edge, so no gap shows between cloth
        // and wood.
        art.Solid(Shape.Smooth(57, 24, 74, 30, 90, 24, 88, 40, 90, 52, 74, 48, 57, 54), Palette.Orange, 0.9f);
        art.Fill(Heart(73, 37.5f, 7), Palette.Cream[0.3f]);
        foreach (var y in new[] { 62f, 67f })
        {
            // Each cord spans x 39 to 59, 1 beyond the post on both sides, and dips by 3 in the
            // middle, which makes it look wound around a round post.
            art.Line(Shape.Curve(39, y, 49, y + 3, 59, y), Palette.Straw[-0.2f], 4);
        }

        Foliage.Tuft(art, 30, 88, Palette.Grass, 16, 4);
        Foliage.Tuft(art, 70, 88, Palette.Grass, 14, 4);
    }

    /// <summary>A sealed deed with the land's picture on it.</summary>
    public static void LandDeed(Art art)
    {
        art.Solid(Shape.Smooth(18, 14, 48, 12, 78, 14, 76, 48, 78, 82, 48, 80, 18, 82, 20, 48), Palette.Cream, 0.7f);
        // The rolls are centred on the sheet's ends at y 14 and 82 and drawn after it, so they
        // hide the raw edges of the paper.
        foreach (var y in new[] { 14f, 82f })
        {
            art.Solid(Shape.Box(12, y - 6, 84, y + 6, 6), Palette.Cream.Tint(-0.15f), 0.9f);
            art.Fill(Shape.Circle(13, y, 4), Palette.Wood[-0.2f]);
            art.Fill(Shape.Circle(83, y, 4), Palette.Wood[-0.2f]);
        }

        var view = Shape.Box(28, 26, 68, 52, 3);
        art.Fill(view, Palette.Sky[0.7f]);
        using (art.In(view))
        {
            // The hills are big ellipses centred below the picture's lower edge at y 52, so only
            // their tops appear once the In block cuts them. The frame is stroked after the block
            // to cover the cut edges.
            art.Fill(Shape.Ellipse(38, 56, 26, 16), Palette.Grass[0.1f]);
            art.Fill(Shape.Ellipse(62, 58, 22, 13), Palette.Grass[-0.3f]);
            art.Fill(Shape.Circle(58, 33, 4), Palette.Gold[0.3f]);
        }

        art.Line(view, Palette.Frame[-0.2f], 1.8f);
        foreach (var y in new[] { 60f, 67f })
        {
            // The lines of writing stop at x 50 to leave room for the seal, which begins near x
            // 52.
            art.Line(Shape.Lines(false, new(28, y), new(50, y)), Palette.Cream[-1], 2.6f);
        }

        art.Solid(Shape.Poly(1, 58, 66, 66, 66, 68, 86, 62, 80, 56, 86), Palette.Red.Tint(-0.2f), 0.6f);
        // Covers the tops of both ribbon tails. Its outline takes art.Dice, so it isn't fixed by
        // the numbers here alone.
        art.Solid(Shape.Blob(art.Dice, 62, 66, 10, 10, 0.06f), Palette.Red);
        art.Fill(Heart(62, 66, 5), Palette.Red[-0.7f]);
    }
}
