/*
 * Draws crops, fruit, mushrooms and a bunch of flowers as small pictures on the Art passed in, one
 * public method to a picture. Each paints from back to front: leaves or stalks that grow from
 * behind come before the fruit, while a calyx or leaf that lies on top comes after it. Stem, Sprig
 * and Calyx supply the shared greenery, and Cap the mushroom shape that Mushroom and Toadstool
 * colour in their own way. Loops over small tables of positions place the repeated parts, and the
 * order of the rows in a table decides which part overlaps which.
 */
namespace Marrowby.ContentBuilder.Town;

public static partial class Icon
{
    public static void Wheat(Art art)
    {
        foreach (var (turn, tone) in new[] { (-26f, 0f), (24f, -0.15f), (-9f, 0.15f), (8f, 0.1f) })
        {
            // The origin moves to the foot of the sheaf, and the stalk is drawn upwards along
            // negative y. Turning the whole stalk about that point makes the four cross there.
            using (art.At(48, 78, 1, turn))
            {
                var ramp = Palette.Straw.Toward(Palette.Gold, 0.6f).Tint(tone);
                art.Line(Shape.Lines(false, new(0, 10), new(0, -40)), ramp[-0.7f], 4);
                for (var i = 0; i < 4; i++)
                {
                    foreach (var side in new[] { -1, 1 })
                    {
                        // Upwards is -90 degrees, so the pair of grains points to -128 and -52,
                        // one to each side. The four pairs sit at y = -28, -37, -46 and -55, and
                        // the single grain after the loop closes the ear.
                        art.Solid(Shape.Leaf(0, -28 - i * 9, 15, 9.5f, -90 + side * 38), ramp, 0.9f, 0.8f);
                    }
                }

                art.Solid(Shape.Leaf(0, -60, 15, 9, -90), ramp, 0.9f, 0.8f);
            }
        }

        // The band goes on last, just above the point where the stalks turn, and ties them
        // together.
        art.Solid(Shape.Box(35, 66, 61, 76, 4), Palette.Red, 0.8f);
    }

    public static void Carrot(Art art)
    {
        // The outer leaves of the fan come first and the inner ones overlap them. The root is
        // drawn afterwards and hides the point they grow from.
        foreach (var turn in new[] { -95f, -20f, -70f, -45f })
        {
            Sprig(art, 60, 34, 30, 13, turn);
        }

        art.Solid(Shape.Smooth(66, 28, 70, 42, 50, 64, 22, 86, 14, 84, 18, 72, 36, 42, 54, 24), Palette.Orange);
        // These creases are not clipped, so their places must stay inside the root.
        foreach (var (x, y) in new[] { (44f, 44f), (52f, 52f), (32f, 62f), (36f, 70f) })
        {
            art.Line(Shape.Curve(x - 5, y - 2, x, y + 1, x + 3, y + 4), Palette.Orange[-0.8f], 2);
        }

        art.Shine(50, 34, 3, 7, 42);
    }

    public static void Cabbage(Art art)
    {
        var outer = Palette.Leaf;
        // This leaf and the next are mirror images about x = 48 (10 and 86, 24 and 72). Change a
        // point in one and its partner needs the same change; the tint alone tells the sides
        // apart.
        art.Solid(Shape.Smooth(10, 52, 8, 34, 24, 22, 40, 30, 34, 62, 30, 82, 16, 72), outer, 0.8f);
        art.Solid(Shape.Smooth(86, 52, 88, 34, 72, 22, 56, 30, 62, 62, 66, 82, 80, 72), outer.Tint(-0.18f), 0.8f);
        art.Solid(Shape.Circle(48, 48, 32), outer.Toward(Palette.Cream, 0.45f));
        // The front leaf covers the lower part of the head, so it has to follow the circle.
        art.Solid(Shape.Smooth(18, 60, 30, 56, 48, 70, 66, 56, 78, 60, 72, 82, 48, 90, 24, 82), outer.Tint(0.12f), 0.8f);
        foreach (var (x, y) in new[] { (30f, 34f), (48f, 26f), (66f, 34f) })
        {
            // The bend of a vein lies halfway between its start and (48, 56): from (30, 34) that
            // is (39, 45). The middle vein stays straight. They end at y = 62, short of the front
            // leaf, whose edge dips to about 70.
            art.Line(Shape.Curve(x, y, (x + 48) / 2, (y + 56) / 2, 48, 62), Palette.Cream[0.2f].Alpha(0.85f), 2.4f);
        }

        art.Line(Shape.Curve(48, 84, 47, 76, 48, 71), Palette.Cream[0.1f], 2.6f);
    }

    public static void Tomato(Art art)
    {
        art.Solid(Shape.Smooth(12, 54, 22, 30, 48, 28, 74, 30, 84, 54, 74, 78, 48, 86, 22, 78), Palette.Red);
        Calyx(art, 48, 30, 23);
        art.Shine(28, 48, 5, 9, 28);
    }

    public static void Corn(Art art)
    {
        var cob = Shape.Leaf(48, 84, 76, 42, -90, 0.5f);
        art.Solid(cob, Palette.Gold);
        using (art.In(cob))
        {
            for (var r = 0; r < 9; r++)
            {
                for (var c = -2; c <= 2; c++)
                {
                    // Grains stand 8.4 apart and are 6.6 wide, in rows 7.6 apart and 6 high, which
                    // leaves narrow gaps of cob. Odd rows shift right by 1.2. The tone falls to
                    // the right and downwards, from 0.63 at the top left to -0.09 at the bottom
                    // right, so the cob looks round. Grains that pass the edge are clipped.
                    art.Fill(Shape.Box(45 + c * 8.4f + r % 2 * 1.2f, 12 + r * 7.6f, 51.6f + c * 8.4f + r % 2 * 1.2f, 18 + r * 7.6f, 2.6f), Palette.Gold[0.35f - c * 0.14f - r * 0.02f]);
                }
            }
        }

        // The husks are mirrored about x = 48 and come after the cob, to wrap its lower part.
        art.Solid(Shape.Smooth(46, 88, 28, 80, 16, 56, 20, 38, 36, 56, 46, 76), Palette.Leaf);
        art.Solid(Shape.Smooth(50, 88, 68, 80, 80, 56, 76, 38, 60, 56, 50, 76), Palette.Leaf.Tint(-0.2f));
        art.Line(Shape.Curve(24, 48, 32, 66, 44, 82), Palette.Leaf[0.55f], 1.8f);
    }

    public static void Pumpkin(Art art)
    {
        Crop.Ribbed(art, 48, 57, 37, 29, Palette.Orange);
        // Follows the body, so that the foot of the stem rests on top of the ribs.
        Stem(art, 48, 32, 48, 22, 56, 16);
        Sprig(art, 50, 28, 24, 15, 12);
        art.Shine(40, 44, 3, 8, 12);
    }

    public static void Strawberry(Art art)
    {
        art.Solid(Shape.Smooth(18, 38, 34, 26, 62, 26, 78, 38, 74, 60, 48, 88, 22, 60), Palette.Red.Toward(Palette.Warning, 0.5f));
        // Rows of four, three and two seeds, 12 apart. Each row starts 6 further in, so its seeds
        // sit between those above, and the middle ones hang a little lower to follow the round
        // front.
        foreach (var (x, y) in new[] { (30f, 50f), (42f, 53f), (54f, 53f), (66f, 50f), (36f, 63f), (48f, 65f), (60f, 63f), (42f, 75f), (54f, 75f) })
        {
            art.Fill(Shape.Leaf(x, y, 5.4f, 3.6f, 80), Palette.Gold[0.4f]);
        }

        Calyx(art, 48, 28, 26, 6);
        art.Shine(27, 43, 2.6f, 6, 20, 0.6f);
    }

    public static void Turnip(Art art)
    {
        // Pairs even about straight up, -90: first the outer leaves, 40 to either side, then the
        // inner ones, 15 to either side.
        foreach (var turn in new[] { -130f, -50f, -105f, -75f })
        {
            Sprig(art, 48, 40, 34, 16, turn);
        }

        var root = Shape.Smooth(16, 54, 28, 36, 48, 34, 68, 36, 80, 54, 68, 74, 52, 82, 47, 92, 44, 82, 28, 74);
        art.Solid(root, Palette.White);
        using (art.In(root))
        {
            // The purple patch is wider than the root and gets its sides from the clip; just its
            // wavy lower edge, at y 50 to 56, is drawn as it stands.
            art.Fill(Shape.Smooth(8, 52, 10, 26, 86, 26, 88, 52, 66, 50, 48, 56, 30, 50), new(20, 30), new(76, 56), Palette.Plum[0.5f], Palette.Plum[0]);
        }

        art.Shine(30, 46, 3, 7, 40);
    }

    public static void Potato(Art art)
    {
        var skin = Palette.Wood.Toward(Palette.Straw, 0.55f);
        foreach (var (x, y, turn) in new[] { (60f, 42f, 24f), (38f, 60f, -18f) })
        {
            // The outline is given about (x, y) and turned about the same point, so turning does
            // not move the potato.
            art.Solid(Shape.Turn(Shape.Smooth(x - 28, y, x - 18, y - 17, x + 8, y - 19, x + 27, y - 6, x + 22, y + 14, x - 6, y + 19), turn, x, y), skin);
            foreach (var (dx, dy) in new[] { (-10f, -4f), (6f, 6f), (12f, -7f) })
            {
                // The eyes are offsets from the middle that do not turn with the skin; they are
                // small enough to stay inside at both angles.
                art.Line(Shape.Curve(x + dx - 3, y + dy, x + dx, y + dy + 2, x + dx + 3, y + dy), skin[-0.9f], 2);
            }
        }
    }

    public static void Grapes(Art art)
    {
        Stem(art, 50, 30, 50, 18, 42, 11);
        Sprig(art, 52, 24, 30, 22, 8);
        // Rows of four, three, two and one, from the top down, so that lower berries overlap upper
        // ones. Each shine belongs to its berry and may be covered by the next.
        foreach (var (x, y) in new[] { (26f, 38f), (42f, 35f), (58f, 36f), (73f, 40f), (34f, 51f), (50f, 50f), (65f, 53f), (42f, 65f), (57f, 66f), (49f, 79f) })
        {
            art.Solid(Shape.Circle(x, y, 10), Palette.Plum, 1.1f);
            art.Shine(x - 3.4f, y - 3.8f, 2.6f, 1.8f);
        }
    }

    public static void Apple(Art art)
    {
        // The stem goes behind the apple, which hides its foot; the leaf and the dark dimple come
        // after.
        Stem(art, 48, 34, 48, 22, 54, 12);
        art.Solid(Shape.Smooth(12, 52, 18, 32, 34, 27, 48, 32, 62, 27, 78, 32, 84, 52, 74, 76, 58, 87, 48, 83, 38, 87, 22, 76), Palette.Red);
        Sprig(art, 51, 23, 27, 17, -12);
        art.Line(Shape.Curve(38, 33, 48, 37, 58, 33), Palette.Red[-1].Alpha(0.7f), 2.2f);
        art.Shine(26, 46, 5, 9, 26);
    }

    public static void Lemon(Art art)
    {
        var peel = Palette.Gold;
        art.Solid(Shape.Turn(Shape.Smooth(6, 50, 18, 40, 36, 26, 62, 26, 80, 40, 92, 50, 80, 62, 62, 76, 36, 76, 18, 62), -24, 48, 50), peel);
        Sprig(art, 76, 30, 24, 15, -150);
        foreach (var (x, y) in new[] { (44f, 62f), (56f, 58f), (62f, 46f), (50f, 48f) })
        {
            // The pores are given where they finally lie, not turned along with the peel.
            art.Fill(Shape.Circle(x, y, 1.3f), peel[-0.6f]);
        }

        art.Shine(36, 46, 4, 10, 40);
    }

    public static void Cherries(Art art)
    {
        // Both stems meet at (58, 14). Their lower ends, at y = 60 and 66, disappear under the
        // cherries drawn later, whose tops dip to 55 and 60.
        Stem(art, 30, 60, 38, 34, 58, 14);
        Stem(art, 68, 66, 66, 38, 58, 14);
        Sprig(art, 57, 16, 32, 18, 168);
        foreach (var (x, y) in new[] { (29f, 67f), (67f, 72f) })
        {
            art.Solid(Shape.Smooth(x - 17, y, x - 10, y - 14, x, y - 12, x + 10, y - 14, x + 17, y, x + 9, y + 15, x - 9, y + 15), Palette.Red.Toward(Palette.Plum, 0.15f));
            art.Shine(x - 7, y - 5, 3, 5, 26);
        }
    }

    /// <summary>Brown as on the skewer: nobody cooks the red ones with white dots.</summary>
    public static void Mushroom(Art art)
    {
        Cap(art, Palette.Wood.Toward(Palette.Orange, 0.15f));
        art.Shine(30, 30, 5, 12, 40);
    }

    static void Cap(Art art, Ramp cap)
    {
        // The stalk starts at y = 50 and the cap reaches down to about 60, so the cap must be
        // drawn second to sit on it.
        art.Solid(Shape.Smooth(36, 50, 60, 50, 60, 70, 66, 86, 48, 90, 30, 86, 36, 70), Palette.Cream);
        art.Solid(Shape.Smooth(8, 52, 14, 30, 34, 13, 62, 13, 82, 30, 88, 52, 70, 59, 48, 60, 26, 59), cap);
    }

    static void Toadstool(Art art, Ramp cap)
    {
        Cap(art, cap);
        foreach (var (x, y, r) in new[] { (30f, 32f, 7f), (54f, 24f, 6f), (70f, 42f, 6.5f), (46f, 46f, 5.5f), (20f, 48f, 4f) })
        {
            // Centre and size come from the table, the uneven rim from art.Dice. Nothing clips the
            // spots, so they have to fit on the cap.
            art.Fill(Shape.Blob(art.Dice, x, y, r, r * 0.85f), Palette.Cream[0.4f]);
        }
    }

    public static void Bouquet(Art art)
    {
        foreach (var turn in new[] { -140f, -40f, -115f, -65f })
        {
            Sprig(art, 48, 58, 40, 16, turn);
        }

        foreach (var (x, y, ramp) in new[] { (28f, 36f, Palette.Blossom), (68f, 36f, Palette.Gold), (48f, 24f, Palette.White), (38f, 48f, Palette.Red), (60f, 48f, Palette.Sky) })
        {
            // The edge colour is taken from the flower's own ramp, so it has to be set anew for
            // each flower; the scope ends it before the paper is drawn.
            using (art.Edged(Hue.Outline(ramp.Base).Alpha(0.6f), 1))
            {
                Foliage.Flower(art, x, y, 15, ramp);
            }
        }

        // The paper hides the point at (48, 58) where the stalks spread, and the ribbon then goes
        // over the paper.
        art.Solid(Shape.Poly(4, 26, 56, 70, 56, 54, 90, 42, 90), Palette.Cream, 0.8f);
        art.Solid(Shape.Smooth(34, 68, 48, 72, 62, 68, 62, 76, 48, 80, 34, 76), Palette.Blossom, 0.8f);
    }
}
