/*
 * Draws trade goods, chests, boilers, sails and ship fittings as small pictures, through calls on
 * the Art passed in. Later calls paint over earlier ones, so the order of statements is the depth
 * of the picture: far parts first, trim and shine last. Pictures that differ in colour or trim
 * share a helper (Plates, Trunk, Kettle, Sail), and their public methods pick the ramps, the flag
 * or the crest. Coordinates are laid out about a middle of 48, with y growing downwards. Using
 * scopes cut strokes to an outline or move the origin, and end before parts that must escape them.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What ships are built of: raw from a city, refined in it, and finished by masters.</summary>
public static partial class Icon
{
    /// <summary>
    /// Blended anew at each read; CopperPlates and Boiler both take it, so a change here recolours
    /// the two together.
    /// </summary>
    static Ramp Copper => Palette.Orange.Toward(Palette.Soil, 0.45f);

    /// <summary>Two squared trunks whose ends show the rings.</summary>
    public static void Oak(Art art)
    {
        // The far trunk comes first, so that the near one, lower and to the left, covers part of
        // it. The last number shades them apart.
        foreach (var (x, y, tone) in new[] { (30f, 22f, -0.08f), (8f, 44f, 0.12f) })
        {
            var wood = Palette.Wood.Toward(Palette.Straw, 0.2f).Tint(tone);
            art.Solid(Shape.Poly(3, x, y + 14, x + 34, y - 2, x + 60, y + 8, x + 60, y + 24, x + 28, y + 42, x, y + 30), wood, 0.4f);
            art.Fill(Shape.Poly(2, x + 3, y + 14, x + 34, y, x + 57, y + 8, x + 27, y + 25), wood[0.45f]);
            art.Line(Shape.Lines(false, new(x + 22, y + 13), new(x + 44, y + 5)), wood[-0.3f], 1.8f);
            var end = Shape.Poly(2, x + 1, y + 15, x + 27, y + 25, x + 27, y + 40, x + 1, y + 29);
            art.Solid(end, Palette.Straw.Toward(Palette.Cream, 0.35f), 0.4f);
            // The rings are round but the sawn end is a slanted four-sided face. In its middle the
            // face runs from y + 20 to y + 34.5, while the largest ring reaches from y + 17.4 to y
            // + 36.6, so the clip has to trim it.
            using (art.In(end))
            {
                foreach (var r in new[] { 4f, 8f, 12f })
                {
                    art.Line(Shape.Ellipse(x + 14, y + 27, r, r * 0.8f, 20), Palette.Wood[-0.1f], 1.5f);
                }
            }
        }

        // Stays outside the loop: there is one sprig, and neither trunk may cover it.
        Sprig(art, 62, 24, 22, 11, -38);
    }

    /// <summary>Sheets of metal, riveted, slid over one another.</summary>
    static void Plates(Art art, Ramp metal)
    {
        // Bottom sheet first. Each next one moves 5 left and 12 up and is lighter, which leaves
        // the lower edges of the sheets beneath in view.
        foreach (var (x, y, tone) in new[] { (14f, 36f, -0.25f), (9f, 24f, -0.05f), (4f, 12f, 0.14f) })
        {
            var sheet = metal.Tint(tone);
            art.Solid(Shape.Poly(3, x, y + 22, x + 46, y, x + 80, y + 16, x + 34, y + 40), sheet, 0.6f);
            // These two strokes run 2 below the near edges of the sheet and give it thickness.
            art.Line(Shape.Lines(false, new(x + 1, y + 24), new(x + 34, y + 42)), sheet[-0.9f], 3);
            art.Line(Shape.Lines(false, new(x + 34, y + 42), new(x + 79, y + 18)), sheet[-0.7f], 3);
        }

        // The rivets are placed for the top sheet alone, the one drawn last at (4, 12). Its
        // corners are (4, 34), (50, 12), (84, 28) and (38, 52), and a rivet sits just inside each.
        // Move that sheet and these must move too.
        foreach (var (x, y) in new[] { (13f, 34f), (49f, 17f), (74f, 28f), (38f, 46f) })
        {
            art.Fill(Shape.Ellipse(x, y, 3, 2.2f), metal[-0.7f]);
            art.Fill(Shape.Ellipse(x - 0.6f, y - 0.7f, 1.8f, 1.2f), metal[0.8f]);
        }

        art.Shine(42, 28, 13, 2.6f, -24, 0.7f);
    }

    public static void CopperPlates(Art art) => Plates(art, Copper);
    public static void SteelPlates(Art art) => Plates(art, Palette.Steel.Toward(Palette.Blue, 0.25f));

    /// <summary>A roll of coarse cloth.</summary>
    public static void Hemp(Art art)
    {
        var cloth = Palette.Path.Toward(Palette.Leaf, 0.18f);
        // The loose end goes down first, so that the roll hides where it begins.
        art.Solid(Shape.Smooth(20, 60, 56, 40, 84, 52, 90, 72, 62, 86, 34, 84), cloth.Tint(-0.12f), 0.6f);
        var roll = Shape.Poly(10, 8, 42, 58, 14, 82, 26, 84, 46, 34, 74, 10, 62);
        art.Solid(roll, cloth);
        using (art.In(roll))
        {
            // The threads start and end beyond the roll and are cut by the clip, so the loop needs
            // no exact bounds. The second set falls 52 in 96, close to the slope of the long edge
            // (28 in 50), and so seems to run along the roll.
            for (var i = -2; i < 8; i++)
            {
                art.Line(Shape.Lines(false, new(i * 12f, 34), new(i * 12f + 30, 82)), cloth[-0.45f].Alpha(0.6f), 1.3f);
                art.Line(Shape.Lines(false, new(0, 30 + i * 9f), new(96, -22 + i * 9f)), cloth[0.6f].Alpha(0.6f), 1.3f);
            }
        }

        art.Solid(Shape.Ellipse(21, 58, 13, 17, -24), cloth.Tint(0.25f), 0.4f);
        // One factor scales both radii, which keeps the turns of cloth the same shape and tilt as
        // the end they lie on: 0.42 gives 5.46 by 7.14.
        foreach (var r in new[] { 0.72f, 0.42f, 0.16f })
        {
            art.Line(Shape.Ellipse(21, 58, 13 * r, 17 * r, -24), cloth[-0.8f], 1.8f);
        }

        // The same curve is drawn twice, wide and then narrow. What is left of the wide one is a
        // border of (7 - 4.4) / 2 = 1.3 on either side; the narrow stroke has to come second.
        art.Line(Shape.Curve(50, 18, 64, 38, 62, 58), Palette.Red[-0.8f], 7);
        art.Line(Shape.Curve(50, 18, 64, 38, 62, 58), Palette.Red[0.1f], 4.4f);
    }

    /// <summary>A chest of boards; iron bands and gold make it a treasure chest.</summary>
    static void Trunk(Art art, Ramp wood, Ramp metal, bool rich)
    {
        art.Solid(Shape.Poly(3, 8, 48, 88, 48, 85, 86, 11, 86), wood);
        foreach (var y in new[] { 60f, 73f })
        {
            art.Line(Shape.Lines(false, new(11, y), new(85, y)), wood[-0.6f], 1.8f);
        }

        var lid = Shape.Smooth(8, 48, 10, 26, 24, 13, 48, 10, 72, 13, 86, 26, 88, 48);
        art.Solid(lid, wood.Tint(0.14f));
        using (art.In(lid))
        {
            art.Line(Shape.Curve(9, 32, 48, 26, 87, 32), wood[-0.5f], 1.8f);
        }

        // Both pairs are even about 48: the rich bands stand 31 from the middle, the plain ones
        // 24.
        foreach (var x in rich ? new[] { 17f, 79f } : [24f, 72f])
        {
            art.Solid(Shape.Poly(1, x - 5, 48, x + 5, 48, x + 5, 86, x - 5, 86), metal, 0.6f, 0.8f);
            // The band on the lid rises to y = 8, above the lid itself, and the clip gives it the
            // curve of the lid. The band on the body, drawn just before, needs no clip.
            using (art.In(lid))
            {
                art.Solid(Shape.Smooth(x - 5, 50, x - 4, 24, x, 8, x + 5, 24, x + 5, 50), metal.Tint(0.1f), 0.6f, 0.8f);
            }

            if (rich)
            {
                foreach (var y in new[] { 56f, 67f, 78f })
                {
                    art.Fill(Shape.Circle(x, y, 2), metal[0.9f]);
                }
            }
        }

        // The rim spans y 43 to 51 and so hides the seam at 48, where lid, body and both halves of
        // the bands meet. It must follow them and come before the lock.
        art.Solid(Shape.Box(6, 43, 90, 51, 3), rich ? metal : wood.Tint(-0.2f), 0.6f);
        art.Solid(Shape.Box(39, 42, 57, 62, 4), Palette.Gold);
        art.Fill(Shape.Circle(48, 50, 3), Palette.Gold[-1.1f]);
        art.Fill(Shape.Poly(1, 46.4f, 50, 49.6f, 50, 50.4f, 58, 45.6f, 58), Palette.Gold[-1.1f]);
        if (rich)
        {
            art.Solid(Shape.Poly(1.5f, 48, 14, 56, 22, 48, 32, 40, 22), Palette.Red, 0.8f, 0.8f);
        }
    }

    public static void SeaChest(Art art)
    {
        Trunk(art, Palette.Wood, Palette.Wood.Tint(-0.35f), false);
        // A full-size icon is shrunk to a quarter and set on the lid: its middle, 48, lands on x =
        // 36 + 48 * 0.25 = 48 and y = 14 + 12 = 26.
        using (art.At(36, 14, 0.25f))
        {
            Anchor(art);
        }
    }

    /// <summary>
    /// The metal is gold a quarter of the way to steel, whatever the name says. The flag moves the
    /// bands outwards and adds studs, a metal rim and the red stone.
    /// </summary>
    public static void IronChest(Art art) => Trunk(art, Palette.DarkWood.Toward(Palette.Red, 0.25f), Palette.Gold.Toward(Palette.Steel, 0.25f), true);

    /// <summary>A kettle with a fire door, a gauge and a puffing pipe.</summary>
    static void Kettle(Art art, Ramp metal, bool royal)
    {
        // Pipes reach down to y = 38 and the drum begins near 28, so the drum, drawn later, hides
        // their feet. The royal kettle has two, set apart to leave the middle free for the crown.
        foreach (var x in royal ? new[] { 30f, 64f } : [62f])
        {
            // Comes before its pipe, so that pipe and cap cover the start of the steam.
            Steam(art, x + 2, 16);
            art.Solid(Shape.Box(x - 6, 12, x + 6, 38, 2), metal.Tint(-0.2f), 0.8f);
            art.Solid(Shape.Box(x - 9, 10, x + 9, 17, 3), Palette.Iron, 0.6f);
        }

        var drum = Shape.Smooth(10, 56, 14, 36, 34, 28, 62, 28, 82, 36, 86, 56, 82, 74, 62, 82, 34, 82, 14, 74);
        art.Solid(drum, metal);
        using (art.In(drum))
        {
            foreach (var x in new[] { 24f, 72f })
            {
                // The hoops bow outwards to make the drum look round: the middle point shifts by
                // (x - 48) * 0.14, which is -3.36 for the left hoop and +3.36 for the right.
                art.Line(Shape.Curve(x, 26, x + (x - 48) * 0.14f, 56, x, 84), metal[-0.8f], 5);
                art.Line(Shape.Curve(x - 1, 26, x - 1 + (x - 48) * 0.14f, 56, x - 1, 84), royal ? Palette.Gold[0.2f] : metal[0.5f], 2.6f);
            }
        }

        art.Solid(Shape.Box(36, 54, 60, 76, 6), Palette.Iron, 0.7f);
        art.Glow(Shape.Box(39, 58, 57, 73, 4), new(48, 70), 14, Palette.Gold[0.6f], Palette.Orange[0], Palette.Red[-0.2f]);
        // The bars must follow the glow, or the fire would cover them.
        foreach (var x in new[] { 43f, 48f, 53f })
        {
            art.Line(Shape.Lines(false, new(x, 58), new(x, 73)), Palette.Iron[-0.8f], 1.8f);
        }

        art.Solid(Shape.Circle(48, 42, 9), Palette.Cream, 0.4f);
        art.Line(Shape.Circle(48, 42, 9), Palette.Gold[-0.2f], 3);
        art.Line(Shape.Lines(false, new(48, 43), new(53, 37)), Palette.Red[-0.2f], 2.2f);
        foreach (var x in new[] { 24f, 72f })
        {
            art.Solid(Shape.Poly(2, x - 7, 78, x + 7, 78, x + 9, 90, x - 9, 90), Palette.Iron, 0.7f);
        }

        if (royal)
        {
            using (art.At(36, 17, 0.25f))
            {
                Crown(art);
            }
        }

        art.Shine(20, 46, 3, 9, 20, 0.65f);
    }

    public static void Boiler(Art art) => Kettle(art, Copper, false);
    public static void GreatBoiler(Art art) => Kettle(art, Palette.Plum.Toward(Palette.Red, 0.35f), true);

    /// <summary>A sail on its yard, swelling to the right.</summary>
    static void Sail(Art art, Ramp cloth, Ramp band, Action<Art> crest)
    {
        var sail = Shape.Smooth(16, 20, 48, 16, 80, 20, 88, 44, 84, 74, 60, 68, 36, 70, 14, 80, 22, 50);
        art.Solid(sail, cloth);
        using (art.In(sail))
        {
            // Both stripes are wider than the sail, from 10 to 92, and the clip gives them its
            // swelling edges.
            art.Fill(Shape.Smooth(10, 24, 48, 20, 92, 24, 92, 33, 48, 29, 10, 33), band[0.1f]);
            art.Fill(Shape.Smooth(10, 66, 40, 59, 92, 64, 92, 73, 40, 68, 10, 76), band[-0.05f]);
            foreach (var x in new[] { 36f, 62f })
            {
                art.Line(Shape.Curve(x, 16, x + 5, 45, x, 76), cloth[-0.6f].Alpha(0.5f), 1.6f);
            }
        }

        // The crest is a whole icon passed as a method. At this scale its middle lands near (50,
        // 47), between the two stripes. The clip to the sail has ended by now, so a crest must fit
        // by its size.
        using (art.At(36, 33, 0.29f))
        {
            crest(art);
        }

        foreach (var (x, y) in new[] { (15f, 80f), (84f, 75f) })
        {
            art.Line(Shape.Curve(x, y, x + 1, y + 6, x - 3, y + 11), Palette.Straw[-0.7f], 2.6f);
        }

        // The yard covers the top edge of the sail, and the lashings after it cross the yard from
        // y = 11 to 23.
        art.Line(Shape.Lines(false, new(6, 17), new(90, 17)), Palette.Wood[-0.9f], 10);
        art.Line(Shape.Lines(false, new(6, 16), new(90, 16)), Palette.Wood[0.2f], 6.4f);
        foreach (var x in new[] { 20f, 48f, 76f })
        {
            art.Line(Shape.Lines(false, new(x, 11), new(x - 1, 23)), Palette.Straw[0.1f], 3.4f);
        }
    }

    public static void Topsail(Art art) => Sail(art, Palette.Cream, Palette.Orange, Feather);
    public static void StarSail(Art art) => Sail(art, Palette.Blue.Toward(Palette.Plum, 0.35f), Palette.Gold, Star);

    /// <summary>A curved shield of plates for the bow.</summary>
    public static void HullPlate(Art art)
    {
        var metal = Palette.Steel.Toward(Palette.Blue, 0.2f);
        var shield = Shape.Smooth(14, 16, 46, 10, 82, 16, 84, 44, 70, 72, 48, 88, 26, 72, 12, 44);
        art.Solid(shield, metal);
        using (art.In(shield))
        {
            foreach (var y in new[] { 34f, 54f })
            {
                art.Line(Shape.Curve(8, y, 48, y + 8, 88, y), metal[-0.9f], 3);
                art.Line(Shape.Curve(8, y + 2.4f, 48, y + 10.4f, 88, y + 2.4f), metal[0.8f], 1.4f);
            }

            art.Line(Shape.Lines(false, new(48, 6), new(48, 90)), metal[-0.9f], 2.4f);
        }

        // Drawn after the clip ends, so that the stroke keeps its full width of 6 astride the
        // outline; inside the clip the outer half would be lost. The lighter stroke is the same
        // outline moved up and left.
        art.Line(shield, Palette.Gold[-0.3f], 6);
        art.Line(shield.Moved(-0.6f, -0.8f), Palette.Gold[0.4f], 2.4f);
        foreach (var (x, y) in new[] { (26f, 25f), (70f, 25f), (24f, 46f), (72f, 46f), (37f, 66f), (59f, 66f) })
        {
            art.Fill(Shape.Circle(x, y, 3.4f), metal[-0.9f]);
            art.Fill(Shape.Circle(x - 0.7f, y - 0.9f, 2.2f), metal[0.9f]);
        }

        art.Shine(32, 18, 11, 2.6f, -6, 0.7f);
    }

    /// <summary>A carved swan that looks ahead of the ship.</summary>
    public static void Figurehead(Art art)
    {
        art.Solid(Shape.Smooth(92, 92, 58, 92, 40, 76, 52, 60, 78, 66, 94, 78), Palette.Wood);
        art.Line(Shape.Curve(50, 82, 68, 78, 92, 86), Palette.Gold[0.1f], 4);
        // The wing comes before the bird, whose body then covers the root of the wing.
        var wing = Shape.Smooth(44, 64, 58, 38, 84, 24, 90, 36, 82, 44, 88, 52, 78, 58, 82, 68, 64, 74, 48, 76);
        art.Solid(wing, Palette.Gold.Tint(-0.08f));
        using (art.In(wing))
        {
            foreach (var (x, y) in new[] { (86f, 40f), (84f, 55f), (78f, 68f) })
            {
                // The feather lines share one start, (52, 62), and fan out to the tips; the clip
                // keeps them within the wing.
                art.Line(Shape.Curve(52, 62, 66, y + 2, x, y), Palette.Gold[-0.8f], 2);
            }
        }

        var bird = Shape.Smooth(34, 84, 28, 64, 40, 50, 42, 36, 36, 24, 26, 26, 20, 36, 8, 38, 14, 24, 26, 10, 44, 10, 58, 26, 56, 46, 58, 66, 52, 84);
        art.Solid(bird, Palette.Gold.Tint(0.12f));
        art.Solid(Shape.Poly(2, 22, 30, 4, 40, 22, 40), Palette.Orange, 0.8f, 0.8f);
        art.Fill(Shape.Circle(32, 21, 3.2f), Palette.Ink);
        art.Fill(Shape.Circle(31, 19.8f, 1.2f), SKColors.White);
        art.Line(Shape.Curve(31, 66, 40, 70, 56, 66), Palette.Red[0], 5);
        art.Solid(Shape.Circle(40, 71, 4.6f), Palette.Sky, 0.8f, 0.8f);
        art.Shine(47, 22, 3, 9, -24, 0.7f);
    }
}
