/*
 * Draws the icons for the cities' specialities and for the benefits of their friendship, one
 * method per icon, painting from back to front. Toolbox, Repairs, FinerWork and PartySeat build
 * their pictures by calling other icon methods under art.At, which moves, scales and turns
 * whatever is drawn until its using block ends. Fireworks and MoonMushroom use the same means to
 * repeat a figure drawn around its own origin. Detail that must stop at an outline is drawn
 * oversized inside art.In. Changing an icon such as Hammer therefore also changes the icons that
 * borrow it.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The pride of each city, and what its craftsmen work with.</summary>
public static partial class Icon
{
    public static void Whetstone(Art art)
    {
        // Tray, stone and the stone's lighter top face are stacked in that order, each inset from
        // the one below so that a border stays visible. The blade must come after the water patch,
        // which it crosses.
        art.Solid(Shape.Poly(3, 8, 66, 62, 44, 90, 56, 88, 68, 36, 90, 8, 78), Palette.Wood, 0.6f);
        art.Solid(Shape.Poly(4, 14, 56, 58, 37, 84, 48, 82, 60, 38, 80, 14, 68), Palette.Stone.Toward(Palette.Glass, 0.35f), 0.6f);
        art.Fill(Shape.Poly(3, 18, 56, 58, 40, 79, 49, 38, 68), Palette.Stone.Toward(Palette.Glass, 0.3f)[0.6f]);
        art.Fill(Shape.Smooth(26, 56, 44, 47, 60, 46, 54, 54, 38, 61), Palette.Water[0.5f].Alpha(0.7f));
        art.Solid(Shape.Smooth(38, 50, 30, 40, 60, 20, 88, 10, 78, 26, 56, 44), Palette.Steel);
        art.Line(Shape.Curve(36, 46, 56, 32, 84, 13), SKColors.White, 2.4f);
        art.Fill(Shape.Star(30, 28, 10, 2.6f, 4, 0.5f), Palette.Gold[0.6f]);
        art.Fill(Shape.Star(50, 14, 6, 1.8f, 4, 0.5f), Palette.Gold[0.6f]);
    }

    public static void Toolbox(Art art)
    {
        // The borrowed tools and the handle are drawn before the box so that its front, from y =
        // 44 down, hides their lower parts. Each using block closes before the next opens, so the
        // second tool does not inherit the first one's scale and turn.
        using (art.At(8, 2, 0.56f, -12))
        {
            Hammer(art);
        }

        using (art.At(40, -4, 0.56f, 14))
        {
            Scissors(art);
        }

        art.Line(Shape.Lines(false, new(50, 40), new(66, 12)), Palette.Gold[-0.6f], 9);
        art.Line(Shape.Lines(false, new(50, 40), new(66, 12)), Palette.Gold[0.3f], 5.6f);
        art.Solid(Shape.Poly(4, 6, 44, 90, 44, 84, 88, 12, 88), Palette.Red);
        // The lid strip starts at y = 40, above the body's top at 44, and so covers that edge; the
        // clasp then spans both.
        art.Solid(Shape.Box(4, 40, 92, 52, 4), Palette.Red.Tint(0.16f), 0.7f);
        art.Solid(Shape.Box(38, 46, 58, 62, 4), Palette.Gold, 0.9f);
        foreach (var x in new[] { 17f, 79f })
        {
            art.Solid(Shape.Box(x - 4, 54, x + 4, 84, 2), Palette.Steel, 0.6f, 0.8f);
        }

        art.Shine(26, 62, 3, 9, 8, 0.5f);
    }

    public static void ShipPlan(Art art)
    {
        var paper = Shape.Smooth(12, 20, 46, 14, 84, 18, 82, 48, 86, 76, 48, 72, 12, 78, 15, 48);
        art.Solid(paper, Palette.Blue.Toward(Palette.Sky, 0.45f), 0.5f);
        using (art.In(paper))
        {
            // Grid lines fall every 13 units, from 13 to 78, and cross the whole canvas, leaving
            // the clip to end them at the paper's edge. A seventh at 91 would miss the paper,
            // whose outermost points lie at 86.
            for (var i = 1; i < 7; i++)
            {
                art.Line(Shape.Lines(false, new(i * 13f, 0), new(i * 13f, 96)), SKColors.White.Alpha(0.18f), 1.2f);
                art.Line(Shape.Lines(false, new(0, i * 13f), new(96, i * 13f)), SKColors.White.Alpha(0.18f), 1.2f);
            }

            var white = SKColors.White.Alpha(0.95f);
            art.Line(Shape.Smooth(24, 54, 72, 54, 64, 66, 34, 66), white, 3);
            art.Line(Shape.Lines(false, new(48, 53), new(48, 24)), white, 2.6f);
            art.Line(Shape.Lines(true, new(52, 28), new(68, 48), new(52, 48)), white, 2.6f);
            art.Line(Shape.Lines(true, new(44, 32), new(44, 48), new(32, 48)), white, 2.6f);
        }

        // The rolled ends are drawn outside the clip because they reach past the sheet. The light
        // stroke sits 1 unit higher than the dark one, so the dark rim is about 2.8 units wide
        // below and 0.8 above.
        foreach (var y in new[] { 18f, 76f })
        {
            art.Line(Shape.Curve(10, y + 2, 48, y - 3, 87, y + 1), Palette.Cream[-0.8f], 12);
            art.Line(Shape.Curve(10, y + 1, 48, y - 4, 87, y), Palette.Cream[0.2f], 8.4f);
        }
    }

    /// <summary>Rosy crystals that have grown in steps.</summary>
    public static void RockSalt(Art art)
    {
        var salt = Palette.Blossom.Toward(Palette.White, 0.35f);
        // x and y are the left and top of a crystal and s its scale: the outline is 1.1 s wide and
        // 1.16 s high, so s = 32 gives about 35 by 37. Later crystals overlap earlier ones, and
        // their differing tones keep them apart.
        foreach (var (x, y, s, tone) in new[] { (32f, 14f, 32f, 0f), (8f, 40f, 30f, 0.1f), (52f, 44f, 34f, -0.06f), (30f, 56f, 30f, 0.16f) })
        {
            var cube = salt.Tint(tone);
            art.Solid(Shape.Poly(2, x, y + s * 0.28f, x + s * 0.55f, y, x + s * 1.1f, y + s * 0.3f, x + s * 1.1f, y + s * 0.86f, x + s * 0.52f, y + s * 1.16f, x, y + s * 0.84f), cube, 0.4f);
            // Only the top and right faces are painted; the left face is the body colour showing
            // through. The small insets keep the dark outline from being covered.
            art.Fill(Shape.Poly(1, x + 2, y + s * 0.29f, x + s * 0.55f, y + 2, x + s * 1.06f, y + s * 0.31f, x + s * 0.52f, y + s * 0.58f), cube[0.8f]);
            art.Fill(Shape.Poly(1, x + s * 0.55f, y + s * 0.62f, x + s * 1.06f, y + s * 0.36f, x + s * 1.06f, y + s * 0.84f, x + s * 0.55f, y + s * 1.1f), cube[-0.55f]);
        }

        art.Fill(Shape.Star(30, 40, 8, 2, 4, 0.4f), SKColors.White);
    }

    public static void Coral(Art art)
    {
        art.Solid(Shape.Smooth(18, 84, 32, 74, 62, 74, 80, 84, 66, 92, 30, 92), Palette.Path);
        // Each arm is a flat list of x, y pairs running from its root to its tip, so the count
        // must stay even. Side arms start on or near another arm, as the one at (29, 48) does
        // beside the second.
        float[][] arms = [[48, 82, 46, 60, 50, 36, 44, 12], [48, 66, 32, 54, 24, 38, 26, 22], [49, 58, 66, 50, 74, 34, 70, 16], [29, 48, 16, 44, 10, 34], [70, 42, 82, 40, 88, 30], [48, 38, 58, 28, 58, 14]];
        // The three loops must stay separate. Laying every dark rim before any fill lets the
        // branches merge where they join; doing all three strokes arm by arm would draw a rim
        // across a finished branch.
        foreach (var arm in arms)
        {
            art.Line(Shape.Curve(arm), Palette.Red[-0.8f], 14);
        }

        foreach (var arm in arms)
        {
            art.Line(Shape.Curve(arm), Palette.Red.Toward(Palette.Blossom, 0.3f)[0.1f], 10.6f);
        }

        foreach (var arm in arms)
        {
            // Shifted up and left, the 2.8 wide highlight still lies inside the 10.6 wide fill, so
            // it does not touch the rim.
            art.Line(Shape.Curve(arm).Moved(-1.8f, -1), Palette.Blossom[0.5f].Alpha(0.7f), 2.8f);
        }

        foreach (var (x, y) in new[] { (47f, 26f), (30f, 46f), (69f, 30f), (50f, 62f) })
        {
            art.Fill(Shape.Circle(x + 2, y, 1.9f), Palette.White[0.4f]);
        }
    }

    public static void Globe(Art art)
    {
        art.Solid(Shape.Smooth(26, 90, 32, 82, 64, 82, 70, 90), Palette.Wood);
        art.Solid(Shape.Box(44, 70, 52, 86, 2), Palette.Gold, 0.8f);
        // The ring's points lie 34 to 38 units from the ball's centre, against a radius of 31, so
        // it stands clear as an arc. The ball comes later and covers the ring's inner edge and the
        // top of the post.
        var ring = Shape.Curve(74, 16, 84, 40, 74, 64, 48, 76, 26, 70);
        art.Line(ring, Palette.Gold[-0.9f], 7);
        art.Line(ring, Palette.Gold[0.2f], 4);
        var ball = Shape.Circle(46, 42, 31);
        art.Solid(ball, Palette.Sky);
        using (art.In(ball))
        {
            // Some coast points lie beyond the ball, such as (60, 74) at about 35 units from the
            // centre, so the clip is what rounds the land off at the horizon.
            art.Solid(Shape.Smooth(20, 20, 40, 14, 46, 26, 38, 38, 42, 50, 32, 62, 24, 48, 16, 38), Palette.Leaf, 0.4f, 0.8f);
            art.Solid(Shape.Smooth(58, 26, 74, 22, 82, 40, 70, 56, 60, 46), Palette.Leaf, 0.4f, 0.8f);
            art.Solid(Shape.Smooth(50, 62, 62, 60, 60, 74, 50, 72), Palette.Straw, 0.4f, 0.8f);
        }

        art.Solid(Shape.Circle(74, 15, 4.4f), Palette.Gold, 0.8f);
        art.Shine(30, 28, 5, 9, 38, 0.7f);
    }

    public static void StrawDoll(Art art)
    {
        var straw = Palette.Straw;
        art.Solid(Shape.Smooth(36, 46, 60, 46, 74, 88, 48, 92, 22, 88), straw);
        // Seven stalks fan out from the waist, 3 units apart at the top and 7.4 at the hem. The
        // outermost, i = 3, runs from (57, 54) to (70.2, 88), which stays within the skirt.
        for (var i = -3; i <= 3; i++)
        {
            art.Line(Shape.Lines(false, new(48 + i * 3, 54), new(48 + i * 7.4f, 88)), straw[-0.6f], 1.7f);
        }

        art.Solid(Shape.Smooth(10, 46, 34, 40, 62, 40, 86, 46, 88, 56, 62, 53, 34, 53, 8, 56), straw.Tint(0.08f), 0.8f);
        foreach (var x in new[] { 18f, 78f })
        {
            art.Line(Shape.Lines(false, new(x, 43), new(x, 57)), Palette.Red[0], 4.4f);
        }

        // Head, hat and bow follow in this order because the hat covers the crown and the bow
        // covers the chin and the neck.
        art.Solid(Shape.Circle(48, 27, 18), straw.Tint(0.2f));
        art.Solid(Shape.Smooth(28, 24, 34, 8, 48, 2, 62, 8, 68, 24, 48, 17), Palette.Red);
        art.Solid(Shape.Poly(2, 42, 44, 54, 44, 62, 58, 48, 52, 34, 58), Palette.Sky, 0.8f, 0.9f);
        foreach (var x in new[] { 41f, 55f })
        {
            art.Fill(Shape.Ellipse(x, 28, 2.4f, 3.2f), Palette.Ink);
        }

        art.Line(Shape.Curve(43, 35, 48, 38, 53, 35), Palette.Ink, 2);
        foreach (var x in new[] { 36f, 60f })
        {
            art.Fill(Shape.Ellipse(x, 33, 3.2f, 2), Palette.Red[0.2f].Alpha(0.6f));
        }
    }

    public static void Amber(Art art)
    {
        var resin = Palette.Orange.Toward(Palette.Gold, 0.35f);
        var drop = Shape.Smooth(50, 6, 72, 26, 86, 54, 76, 82, 48, 91, 20, 82, 10, 54, 26, 26);
        art.Solid(drop, resin);
        // The last colour is fully transparent, so the glow fades out at 44 units without an edge
        // and the plain resin shows beyond it, for example at the right side some 47 units away.
        art.Glow(drop, new(40, 64), 44, Palette.Gold[0.9f].Alpha(0.85f), Palette.Gold[0.4f].Alpha(0.3f), Palette.Gold.Base.Alpha(0));
        // Somebody fell asleep here long ago.
        foreach (var (dx, turn) in new[] { (-1, -150f), (1, -30f) })
        {
            // Turns of -150 and -30 degrees mirror each other about straight up, and dx sets the
            // roots 3 units to either side. The body is painted next and hides both roots.
            art.Fill(Shape.Leaf(48 + dx * 3, 52, 22, 13, turn), SKColors.White.Alpha(0.55f));
        }

        art.Fill(Shape.Ellipse(48, 60, 6, 11), Palette.DarkWood[-0.5f]);
        art.Fill(Shape.Circle(48, 47, 5), Palette.DarkWood[-0.5f]);
        foreach (var y in new[] { 57f, 63f })
        {
            art.Line(Shape.Lines(false, new(43, y), new(53, y)), resin[0.5f], 1.8f);
        }

        art.Shine(28, 40, 4.4f, 13, 28, 0.8f);
        art.Shine(66, 78, 8, 2.6f, -20, 0.5f);
    }

    public static void Pineapple(Art art)
    {
        // The crown fans out in steps of 24 degrees, shortening by 3 units per step: the middle
        // leaf points straight up at 36 long, the outer ones are 27 long at -162 and -18. The
        // fruit, drawn afterwards, covers their common root.
        for (var i = -3; i <= 3; i++)
        {
            art.Solid(Shape.Leaf(48, 36, 36 - Math.Abs(i) * 3, 11, -90 + i * 24), Palette.Leaf.Tint(i * -0.05f), 0.7f, 0.9f);
        }

        var fruit = Shape.Smooth(48, 30, 70, 40, 76, 62, 66, 84, 48, 91, 30, 84, 20, 62, 26, 40);
        art.Solid(fruit, Palette.Gold.Toward(Palette.Orange, 0.3f));
        using (art.In(fruit))
        {
            // Each line drifts 66 units sideways on its way down, so the loop starts and ends well
            // outside the fruit to fill its corners too. The two families lean opposite ways and
            // form the diamonds; the clip removes the excess.
            for (var i = -4; i < 9; i++)
            {
                art.Line(Shape.Curve(i * 14 - 10, 24, i * 14 + 18, 62, i * 14 + 56, 96), Palette.Orange[-0.7f], 2.2f);
                art.Line(Shape.Curve(i * 14 + 20, 24, i * 14 - 8, 62, i * 14 - 46, 96), Palette.Orange[-0.7f], 2.2f);
            }
        }

        art.Shine(32, 52, 4, 10, 14, 0.6f);
    }

    public static void Porcelain(Art art)
    {
        var vase = Shape.Smooth(36, 8, 60, 8, 57, 22, 66, 32, 80, 52, 72, 76, 60, 90, 36, 90, 24, 76, 16, 52, 30, 32, 39, 22);
        art.Solid(vase, Palette.White);
        using (art.In(vase))
        {
            // The bands run across the full width and rely on the clip to follow the vase's curved
            // sides.
            art.Fill(Shape.Box(0, 12, 96, 18), Palette.Blue[0.15f]);
            art.Fill(Shape.Smooth(0, 78, 48, 84, 96, 78, 96, 86, 48, 92, 0, 86), Palette.Blue[0.15f]);
            Sprig(art, 48, 74, 24, 11, -140, Palette.Blue.Tint(0.15f));
            Sprig(art, 48, 74, 24, 11, -40, Palette.Blue.Tint(0.15f));
            art.Line(Shape.Curve(48, 78, 46, 62, 48, 50), Palette.Blue[-0.1f], 3);
            // Five petals, 72 degrees apart, grow from (48, 48), the first pointing straight up.
            // The gold dot after them hides where they meet.
            for (var i = 0; i < 5; i++)
            {
                art.Fill(Shape.Leaf(48, 48, 13, 9, -90 + i * 72), Palette.Blue[0.3f]);
            }

            art.Fill(Shape.Circle(48, 48, 4.4f), Palette.Gold[0.2f]);
        }

        // The gilt lip is drawn after the clip ends, since its stroke lies on the vase's edge and
        // would otherwise lose its outer part.
        art.Line(Shape.Curve(36, 8.6f, 48, 11, 60, 8.6f), Palette.Gold[0], 4);
        art.Shine(28, 50, 3.4f, 12, 10, 0.9f);
    }

    public static void Fireworks(Art art)
    {
        foreach (var (x, y, turn, ramp) in new[] { (30f, 54f, -16f, Palette.Sky), (64f, 50f, 14f, Palette.Red) })
        {
            // A rocket is drawn upright around the middle of its tube and then placed and tilted
            // as a whole. The stick starts at that middle and comes first, so the tube hides its
            // upper 22 units and 20 remain visible.
            using (art.At(x, y, 1, turn))
            {
                art.Line(Shape.Lines(false, new(6, 0), new(6, 42)), Palette.Wood[-0.6f], 5);
                art.Line(Shape.Lines(false, new(5.6f, 0), new(5.6f, 42)), Palette.Wood[0.3f], 2.6f);
                var tube = Shape.Box(-10, -22, 10, 22, 3);
                art.Solid(tube, ramp);
                using (art.In(tube))
                {
                    foreach (var band in new[] { -14f, 4f })
                    {
                        // Each stripe is 7 units thick and rises 8 from left to right. It spans
                        // -12 to 12 while the tube spans -10 to 10, so the clip cuts its ends
                        // flush.
                        art.Fill(Shape.Poly(0, -12, band + 6, 12, band - 2, 12, band + 5, -12, band + 13), Palette.Cream[0.3f]);
                    }
                }

                art.Solid(Shape.Poly(2, -13, -20, 0, -42, 13, -20), Palette.Gold);
                art.Line(Shape.Curve(0, 22, -4, 30, 2, 36), Palette.Ink, 2.4f);
            }
        }

        foreach (var (x, y, r, colour) in new[] { (12f, 18f, 9f, Palette.Gold[0.4f]), (86f, 16f, 8f, Palette.Blossom[0.2f]), (48f, 12f, 7f, Palette.Green[0.3f]), (88f, 80f, 6f, Palette.Gold[0.4f]) })
        {
            art.Fill(Shape.Star(x, y, r, r * 0.34f, 5, 1), colour);
        }
    }

    public static void MoonMushroom(Art art)
    {
        var cap = Palette.Plum.Toward(Palette.Sky, 0.4f);
        // The halo is painted first and is fully transparent at its rim, so its circle shows no
        // edge.
        art.Glow(Shape.Circle(48, 44, 46), new(48, 44), 46, Palette.Foam.Alpha(0.95f), Palette.Glass[0.5f].Alpha(0.5f), Palette.Glass.Base.Alpha(0));
        // The half-size mushroom comes first so that the large one overlaps it. Everything inside
        // scales along, so a spot's halo, 2 units wide on the large cap, is 1 on the small one.
        foreach (var (x, y, s) in new[] { (76f, 66f, 0.5f), (44f, 44f, 1f) })
        {
            using (art.At(x, y, s))
            {
                art.Solid(Shape.Smooth(-10, 0, 10, 0, 13, 38, 0, 44, -13, 38), Palette.Glass.Toward(Palette.White, 0.65f));
                art.Solid(Shape.Smooth(-38, 6, -30, -20, 0, -36, 30, -20, 38, 6, 18, 11, -18, 11), cap);
                foreach (var (dx, dy, r) in new[] { (-18f, -8f, 5.6f), (4f, -20f, 6.6f), (20f, -4f, 5f) })
                {
                    art.Fill(Shape.Circle(dx, dy, r + 2), Palette.Foam.Alpha(0.5f), 1.6f);
                    art.Fill(Shape.Circle(dx, dy, r), Palette.Foam);
                }
            }
        }

        art.Fill(Shape.Star(16, 20, 7, 2, 4, 0.4f), SKColors.White);
        art.Fill(Shape.Star(82, 26, 6, 1.6f, 4, 0.4f), SKColors.White);
    }

    /// <summary>The town of owls: wise, awake, and a little cross about the noise.</summary>
    public static void Owl(Art art)
    {
        art.Solid(Shape.Smooth(20, 40, 14, 10, 34, 20, 48, 18, 62, 20, 82, 10, 76, 40, 80, 66, 66, 88, 48, 92, 30, 88, 16, 66), Palette.Wood);
        art.Solid(Shape.Smooth(30, 62, 48, 54, 66, 62, 64, 82, 48, 88, 32, 82), Palette.Cream, 0.6f);
        foreach (var (x, y) in new[] { (40f, 66f), (48f, 72f), (56f, 66f), (40f, 78f), (56f, 78f) })
        {
            art.Line(Shape.Curve(x - 4, y, x, y + 3, x + 4, y), Palette.Wood[-0.2f], 2.2f);
        }

        // The eyes mirror each other about x = 48 and just touch there, and the beak, drawn later,
        // starts over that meeting point. The white glints are shifted the same way in both eyes,
        // not mirrored, so the light seems to come from one side.
        foreach (var x in new[] { 33f, 63f })
        {
            art.Solid(Shape.Circle(x, 40, 15), Palette.Cream, 0.4f);
            art.Fill(Shape.Circle(x, 40, 9.6f), Palette.Gold[0]);
            art.Fill(Shape.Circle(x, 40, 6), Palette.Ink);
            art.Fill(Shape.Circle(x - 2.4f, 37, 2.3f), SKColors.White);
        }

        art.Solid(Shape.Poly(2, 42, 46, 54, 46, 48, 58), Palette.Orange, 0.8f);
        // The brows are mirror images that drop from y = 26 outside to 32 near the beak, which
        // gives the cross look.
        art.Line(Shape.Curve(18, 26, 30, 24, 44, 32), Palette.DarkWood[-0.4f], 5);
        art.Line(Shape.Curve(78, 26, 66, 24, 52, 32), Palette.DarkWood[-0.4f], 5);
    }

    /// <summary>What friendship with a city opens, besides goods: repairs, finer work, a place at the party.</summary>
    public static void Repairs(Art art)
    {
        // The two blocks follow one another rather than nest, so the hammer is scaled by 0.74
        // alone and not by 0.74 of 0.78. It comes second in order to lie on top of the planks.
        using (art.At(4, 20, 0.78f))
        {
            Planks(art);
        }

        using (art.At(28, 0, 0.74f))
        {
            Hammer(art);
        }
    }

    public static void FinerWork(Art art)
    {
        using (art.At(6, 22, 0.76f))
        {
            Hammer(art);
        }

        // The stars follow the hammer so that they lie over it; the inner radius is 0.42 of the
        // outer, which keeps large and small ones alike in shape.
        foreach (var (x, y, r) in new[] { (72f, 22f, 18f), (50f, 12f, 9f), (86f, 48f, 9f) })
        {
            art.Solid(Shape.Star(x, y, r, r * 0.42f, 5, 2), Palette.Gold, 0.8f);
        }
    }

    public static void PartySeat(Art art)
    {
        using (art.At(2, 12, 0.82f))
        {
            Love(art);
        }

        using (art.At(50, 44, 0.5f))
        {
            Bouquet(art);
        }
    }
}
