/*
 * Paints treasures, gifts and symbols, one icon per method, onto the Art it receives, building
 * each picture from back to front. Some methods are also parts of others: Ring shrinks the whole
 * Crystal icon onto its band, and Heart only returns a path, which Love fills as a full icon and
 * Letter presses into its seal. A change to Crystal or Heart therefore shows in more than one
 * picture. No state is kept here, though the seal's outline also depends on the Art's Dice.
 */
namespace Marrowby.ContentBuilder.Town;

public static partial class Icon
{
    public static void Crystal(Art art)
    {
        var gem = Palette.Sky.Toward(Palette.Blossom, 0.18f);
        var whole = Shape.Poly(3, 48, 6, 76, 30, 76, 60, 48, 92, 20, 60, 20, 30);
        // The whole stone is filled first so that no background shows through the seams between
        // facets. Its corners are rounded while the facets' corners are sharp, so the In block
        // trims the facets to the outline.
        art.Fill(whole, gem[0]);
        using (art.In(whole))
        {
            // Nine facets tile the stone, lightest at the upper left and darkest at the lower
            // right. They share corners by repeated numbers: 36, 38 appears in four facets and as
            // the start of the front gradient, so moving it in one place tears a gap.
            art.Fill(Shape.Lines(true, new(48, 6), new(20, 30), new(36, 38)), gem[0.85f]);
            art.Fill(Shape.Lines(true, new(48, 6), new(36, 38), new(60, 38)), gem[0.55f]);
            art.Fill(Shape.Lines(true, new(48, 6), new(60, 38), new(76, 30)), gem[0.1f]);
            art.Fill(Shape.Lines(true, new(20, 30), new(36, 38), new(36, 62), new(20, 60)), gem[0.5f]);
            art.Fill(Shape.Lines(true, new(60, 38), new(76, 30), new(76, 60), new(60, 62)), gem[-0.5f]);
            art.Fill(Shape.Lines(true, new(36, 38), new(60, 38), new(60, 62), new(36, 62)), new(36, 38), new(60, 62), gem[0.4f], gem[-0.1f]);
            art.Fill(Shape.Lines(true, new(20, 60), new(36, 62), new(48, 92)), gem[0.05f]);
            art.Fill(Shape.Lines(true, new(36, 62), new(60, 62), new(48, 92)), gem[-0.35f]);
            art.Fill(Shape.Lines(true, new(60, 62), new(76, 60), new(48, 92)), gem[-0.8f]);
        }

        // The sparkles stand outside the In block on purpose: the larger one reaches past the
        // stone's upper left edge and would be cut off there.
        art.Fill(Shape.Star(30, 28, 10, 2.6f, 4, 0.5f), SKColors.White);
        art.Fill(Shape.Star(66, 70, 6, 1.6f, 4, 0.5f), SKColors.White.Alpha(0.9f));
    }

    public static void Coin(Art art)
    {
        // The darker disc lies 4 right and 3 down from the face, and the strip left uncovered
        // reads as the coin's thickness.
        art.Solid(Shape.Circle(50, 51, 38), Palette.Gold.Tint(-0.35f), 0.6f);
        art.Solid(Shape.Circle(46, 48, 38), Palette.Gold);
        art.Line(Shape.Circle(46, 48, 29), Palette.Gold[-0.55f], 2.6f);
        art.Line(Shape.Circle(46.8f, 49, 29), Palette.Gold[0.7f], 1.4f);
        // The town's mark: a little house.
        var house = Shape.Poly(2, 46, 28, 66, 46, 60, 46, 60, 64, 32, 64, 32, 46, 26, 46);
        // The light house is set 1.4 left and 1.6 up and then covered by the dark one, so only a
        // thin bright lip remains and the mark looks stamped into the gold.
        art.Fill(house.Moved(-1.4f, -1.6f), Palette.Gold[0.85f]);
        art.Fill(house, Palette.Gold[-0.6f]);
        art.Fill(Shape.Box(42, 52, 50, 64, 3), Palette.Gold[0.2f]);
        art.Shine(26, 28, 4, 10, 42);
    }

    /// <summary>Blue, so that it shows on cream boards and bubbles; white with a red seal, a small one would look like a flag.</summary>
    public static void Letter(Art art)
    {
        var paper = Palette.Sky.Toward(Palette.White, 0.55f);
        art.Solid(Shape.Box(8, 24, 88, 78, 5), paper, 0.8f);
        art.Line(Shape.Lines(false, new(11, 76), new(38, 52)), paper[-0.8f], 2.2f);
        art.Line(Shape.Lines(false, new(85, 76), new(58, 52)), paper[-0.8f], 2.2f);
        // The flap must follow the two fold lines and precede the seal, whose centre at 48, 54
        // covers the flap's blunt tip at y 58.
        art.Solid(Shape.Poly(5, 8, 24, 88, 24, 50, 58, 46, 58), paper.Tint(0.4f), 0.5f);
        art.Solid(Shape.Blob(art.Dice, 48, 54, 12, 12, 0.06f), Palette.Plum);
        art.Fill(Heart(48, 54, 6), Palette.Plum[0.8f]);
    }

    public static void RedGift(Art art) => Gift(art, Palette.Red, Palette.Gold);
    public static void BlueGift(Art art) => Gift(art, Palette.Sky, Palette.White);
    public static void GreenGift(Art art) => Gift(art, Palette.Green, Palette.Red);

    public static void Key(Art art)
    {
        // The key is laid out upright around 0, 0, bow above and bits at the lower right, and
        // turned by 45 as a whole.
        using (art.At(48, 48, 1, 45))
        {
            art.Solid(Shape.Box(-4, -12, 5, 42, 2), Palette.Gold, 0.8f);
            art.Solid(Shape.Poly(1.5f, 4, 22, 17, 22, 17, 30, 4, 30), Palette.Gold, 0.8f);
            art.Solid(Shape.Poly(1.5f, 4, 34, 14, 34, 14, 42, 4, 42), Palette.Gold, 0.8f);
            // The hole is cut out of the path, so whatever lies behind shows through it. The
            // shaft's end at y -12 falls between the hole's lower edge at -17.5 and the bow's at
            // -7, which keeps it hidden under the metal.
            var bow = Shape.Circle(0, -26, 19).Minus(Shape.Circle(0, -26, 8.5f));
            art.Solid(bow, Palette.Gold);
        }
    }

    public static void Potion(Art art)
    {
        Bottle(art, Palette.Plum.Tint(0.25f), 52);
        foreach (var (x, y, r) in new[] { (42f, 68f, 3.4f), (56f, 74f, 4.4f), (54f, 60f, 2.4f) })
        {
            art.Fill(Shape.Circle(x, y, r), Palette.Plum[0.85f].Alpha(0.8f));
        }
    }

    public static void Book(Art art)
    {
        // Stacked from the back: rear cover, page block, one page line, front cover, star. The
        // front cover hides the left and upper parts of the pages, leaving only their lower edge
        // visible.
        art.Solid(Shape.Poly(4, 16, 20, 68, 10, 84, 18, 84, 74, 32, 88, 16, 80), Palette.Blue, 0.8f);
        art.Fill(Shape.Poly(2, 32, 82, 82, 69, 82, 75, 33, 88), Palette.Cream[0]);
        art.Line(Shape.Lines(false, new(34, 85), new(82, 72)), Palette.Cream[-0.7f], 1.4f);
        art.Solid(Shape.Poly(4, 30, 24, 84, 12, 84, 68, 30, 82), Palette.Blue.Tint(0.1f), 0.8f);
        art.Solid(Shape.Star(57, 46, 14, 6.5f, 5, 2), Palette.Gold, 0.8f);
    }

    public static void Ring(Art art)
    {
        art.Line(Shape.Ellipse(48, 62, 25, 23), Palette.Gold[-1], 11);
        art.Line(Shape.Ellipse(48, 62, 25, 23), Palette.Gold[0], 8);
        art.Line(Shape.Ellipse(47.4f, 61, 25, 23), Palette.Gold[0.8f], 2.2f);
        // Crystal paints in its own full-size coordinates and the block shrinks them. Its top at
        // 48, 6 lands at about 48, 5.8 and its bottom at 48, 92 at about 48, 45.3, which overlaps
        // the band's top at y 39, so the stone looks set into the ring.
        using (art.At(26, 3, 0.46f))
        {
            Crystal(art);
        }
    }

    public static void Crown(Art art)
    {
        art.Solid(Shape.Poly(4, 12, 76, 8, 30, 28, 48, 48, 16, 68, 48, 88, 30, 84, 76), Palette.Gold);
        art.Solid(Shape.Smooth(12, 72, 48, 78, 84, 72, 84, 82, 48, 88, 12, 82), Palette.Gold.Tint(-0.15f), 0.8f);
        foreach (var (x, y, ramp) in new[] { (8f, 27f, Palette.Red), (48f, 13f, Palette.Sky), (88f, 27f, Palette.Red) })
        {
            // Each ball sits 3 above a crown tip. The outer two are pulled inwards, from x 8 to 11
            // and from 88 to 85, while the middle one keeps its x. The exact comparison works
            // because the values are the same whole-number literals as in the list.
            art.Solid(Shape.Circle(x == 8 ? 11 : x == 88 ? 85 : x, y, 6.5f), ramp);
        }

        art.Solid(Shape.Ellipse(48, 60, 8, 9), Palette.Red);
        art.Shine(46, 57, 2, 3, 10);
    }

    public static void Star(Art art)
    {
        art.Solid(Shape.Star(48, 51, 43, 21, 5, 10), Palette.Gold);
        art.Shine(32, 40, 4, 9, 50);
    }

    public static void Love(Art art)
    {
        art.Solid(Heart(48, 48, 39), Palette.Warning.Toward(Palette.Blossom, 0.2f));
        art.Shine(26, 34, 5, 9, 40);
    }

    public static void Hourglass(Art art)
    {
        // The glass runs from y 20 to 78, and the wooden plates painted last reach to 21 and from
        // 76, so they hide its ends and the foot of the lower sand.
        art.Solid(Shape.Smooth(28, 20, 68, 20, 66, 36, 53, 49, 66, 62, 68, 78, 28, 78, 30, 62, 43, 49, 30, 36), Palette.Glass.Tint(0.7f), 0.7f);
        art.Fill(Shape.Smooth(33, 32, 63, 32, 56, 42, 48, 47, 40, 42), Palette.Gold[0]);
        art.Fill(Shape.Smooth(32, 77, 36, 68, 48, 62, 60, 68, 64, 77), Palette.Gold[0]);
        art.Line(Shape.Lines(false, new(48, 46), new(48, 66)), Palette.Gold[0], 2);
        art.Solid(Shape.Box(20, 8, 76, 21, 5), Palette.Wood);
        art.Solid(Shape.Box(20, 76, 76, 89, 5), Palette.Wood);
    }

    /// <summary>
    /// Builds a closed heart around x, y with half-width of about r. It isn't centred vertically:
    /// the tip lies 0.92 r below y, the notch 0.42 r above. With 48, 48, 39, as Love uses it, the
    /// tip is at y 83.9 and the notch at 31.6.
    /// </summary>
    public static SKPath Heart(float x, float y, float r)
    {
        var b = new SKPathBuilder();
        b.MoveTo(x, y + r * 0.92f);
        // The outline climbs the left side from the tip, rounds the left lobe to the notch, and
        // returns down the right. The last two curves mirror the first two in reverse order, so a
        // changed factor needs its partner changed too. The lobes peak near 0.83 r above y, since
        // a curve doesn't reach its control points.
        b.CubicTo(x - r * 0.5f, y + r * 0.5f, x - r * 1.05f, y + r * 0.1f, x - r, y - r * 0.38f);
        b.CubicTo(x - r * 0.95f, y - r * 0.95f, x - r * 0.2f, y - r, x, y - r * 0.42f);
        b.CubicTo(x + r * 0.2f, y - r, x + r * 0.95f, y - r * 0.95f, x + r, y - r * 0.38f);
        b.CubicTo(x + r * 1.05f, y + r * 0.1f, x + r * 0.5f, y + r * 0.5f, x, y + r * 0.92f);
        b.Close();
        return b.Detach();
    }
}
