/*
 * Paints the sea chart in units of the screen and holds the isles, their harbours and the lanes
 * between them. Sea and Draw both go through Paint, which lays the water, scales the canvas to
 * units and then runs the things it was given; Draw adds isles and lanes to the compass. An Isle
 * paints itself into a picture with a transparent rim, so it can be placed on any sea. Lanes find
 * their ends through the isles' moorings, so moving an isle moves the lanes' ends, but not the two
 * points between. Typhoon and Whale are separate pictures around their own origin.
 */
using Marrowby.ContentBuilder.Town;
using Picture = Marrowby.ContentBuilder.Town.Picture;
using Ramp = Marrowby.ContentBuilder.Town.Ramp;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>
/// The sea with all the isles one can trade with, in units of the screen. Cities take their place by keyword; the route's ends
/// lie at the harbours.
/// </summary>
public static class WorldMap
{
    /// <summary>Below the last isles and lanes lies open sea, so that no isle or ship hides behind what lies at the lower edge of a screen.</summary>
    public const int Width = 1707, Height = 1180;

    /// <summary>Field pixels for each unit.</summary>
    const float zoom = 0.26f, house = 0.37f;

    /// <param name="Wide">Radius in tiles of the field.</param>
    public sealed record Isle(string City, Ramp Colour, Action<Art> Emblem, float X, float Y, float Wide, params (Func<Building> House, float X, float Y)[] Town)
    {
        /// <summary>Where ships moor, beside the isle.</summary>
        public SKPoint Mooring => new(X + HarbourSide * (Wide * 20 + 14), Y + 34);
        /// <summary>
        /// Only 1 (right) or -1 (left) makes sense, as it is multiplied into distances. With 1,
        /// my_city moors at 330 + 7.2 * 20 + 14 = 488; with -1 it would be 172.
        /// </summary>
        public int HarbourSide { get; init; } = 1;

        /// <summary>The city's flag, with its emblem.</summary>
        public Picture Flag => Icon.Draw(art =>
        {
            var pole = Shape.Lines(false, new(17, 8), new(17, 90));
            art.Line(pole, Palette.Wood[-0.9f], 8);
            art.Line(pole.Moved(-0.8f, 0), Palette.Wood[0.2f], 5);
            art.Solid(Shape.Circle(17, 9, 6), Palette.Gold);
            // One outline serves as fill, as clip for the folds and as gold hem, so the three stay
            // in line when the cloth changes.
            var cloth = Shape.Smooth(20, 17, 38, 12, 58, 18, 76, 20, 91, 15, 89, 42, 92, 68, 76, 73, 58, 70, 38, 65, 20, 70);
            art.Solid(cloth, Colour, 0.8f);
            using (art.In(cloth))
            {
                // Half of this wide line falls outside the cloth and is cut off, which leaves a
                // hem inside the edge.
                art.Line(cloth, Palette.Gold[0.1f], 8);
                art.Fill(Shape.Smooth(34, 23, 55, 20, 76, 23, 76, 46, 55, 67, 34, 46), Palette.Cream[0.3f]);
                art.Line(Shape.Curve(40, 8, 37, 40, 41, 72), Colour.Deep.Alpha(0.25f), 5, 2);
                art.Line(Shape.Curve(77, 12, 74, 44, 78, 78), Colour.Deep.Alpha(0.25f), 5, 2);
            }

            // Starting 17, half of the emblem's 34 units, left of and above (55, 43) centres it on
            // the pale shield.
            using (art.At(55 - 17, 43 - 17, 34 / Icon.Size))
            {
                Emblem(art);
            }
        });

        /// <summary>The isle with its surf, fading out into any sea, around its middle.</summary>
        public Picture Draw()
        {
            // Half the width in units. A circle of tiles seen at a slant reaches the square root
            // of 2 times 64 pixels sideways for each tile, which 1.42 rounds up, and half as far
            // up and down. The 3.4 tiles are room for the surf, the 100 units on top are for
            // houses. Wide 5 gives a room of about 198, a high of 99 and a top of 199.
            float room = (Wide + 3.4f) * 64 * 1.42f * zoom, high = room / 2, top = high + 100, scale = Picture.Scale;
            int width = (int)(room * 2 * scale), height = (int)((high + top) * scale);
            // The isle's middle in pixels of the picture, not in units. It serves the field, the
            // fading and the canvas alike, so they have to share it.
            var origin = new SKPoint(room * scale, top * scale);
            // Some other place of the noise gives each isle a shore of its own.
            var field = new Field((x, y) => MathF.Pow(x + 0.5f, 2) + MathF.Pow(y + 0.5f, 2) > Wide * Wide * (1 + 0.24f * (Noise.At(x * 0.31f + X, y * 0.31f + Y, 4) - 0.5f)), (int)X);
            // The field's test is true where there is water, just as Paint gets open sea from a
            // test that is true everywhere.
            using var ground = SKBitmap.FromImage(field.Paint(width, height, origin, zoom * scale));
            var pixels = ground.Pixels;
            // Rows can run side by side without a lock, because each one writes only its own
            // stretch of the array.
            Parallel.For(0, height, y =>
            {
                for (var x = 0; x < width; x++)
                {
                    // Full up to 1.5 tiles beyond the shore's mean radius and gone at 3.4, so for
                    // Wide 5 the surf fades between 6.5 and 8.4 tiles. Away turns pixels back into
                    // tiles by undoing the slant, the zoom and the picture's scale; it must follow
                    // any change to those. The room above uses the same 3.4, or the fade would be
                    // cut by the picture's edge.
                    pixels[y * width + x] = pixels[y * width + x].Alpha(Noise.Step(Wide + 3.4f, Wide + 1.5f, Away(x - origin.X, y - origin.Y)));
                }
            });
            // The colours are not yet multiplied by their alpha, so the bitmap has to say
            // Unpremul; drawing it on the surface below converts them.
            using var faded = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul)) { Pixels = pixels };
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            surface.Canvas.DrawImage(Picture.ToImage(faded), 0, 0, SKSamplingOptions.Default);
            // The ground went down pixel for pixel before this. Now the origin is in pixels, so
            // the move has to come before the scaling; from here on (0, 0) is the isle's middle
            // and one step is one unit.
            surface.Canvas.Translate(origin);
            surface.Canvas.Scale(scale);
            Build(new Art(surface.Canvas, (int)X));
            return new(surface.Snapshot(), origin);
        }

        /// <summary>Tiles from the middle.</summary>
        static float Away(float px, float py) => new SKPoint(px / 64, py / 32).Length / MathF.Sqrt(2) / zoom / Picture.Scale;

        /// <summary>
        /// Painted from back to front: trees, jetty, then the houses in the order of Town. A house
        /// covers those listed before it, so Town has to run from the rear to the front, by growing
        /// Y.
        /// </summary>
        void Build(Art art)
        {
            Trees(art);
            using (art.At(HarbourSide * (Wide * 14 + 6), Wide * 6 - 4, house))
            {
                // The jetty is mirrored for a harbour on the right. The flip ends with the using
                // around it, so the houses keep their sides.
                if (HarbourSide > 0)
                {
                    art.Canvas.Scale(-1, 1);
                }

                Harbour.Jetty(art, 2.2f);
            }

            foreach (var (make, x, y) in Town)
            {
                // Town holds functions instead of buildings, so a house is made only when its isle
                // is drawn.
                var building = make();
                // A sprite is anchored at the back corner of its footprint, but Town gives places
                // for the front corner. Taking off the shrunken distance between the two sets the
                // front corner at (x, y + 26), whatever the size of the house.
                var foot = Iso.At(building.Width, building.Depth);
                Put(art, building.Draw(), new(x - foot.X * house, y + 26 - foot.Y * house), house);
            }
        }

        /// <summary>A few trees along the shore behind the houses.</summary>
        void Trees(Art art)
        {
            // Three sprites are drawn once and then used in turn, as drawing one for each tree
            // would cost far more.
            Sprite[] kinds = [new Conifer(Palette.Pine).Sprite(2), new Tree(Palette.Leaf).Sprite(4), new Conifer(Palette.Pine) { Height = 112, Spread = 36, Skirts = 3 }.Sprite(6)];
            for (var i = 0; i < Wide * 1.6f; i++)
            {
                // With y pointing down, angles between one and two half turns lie on the far side.
                // For Wide 5 there are 8 trees, from 1.02 to 1.86 times pi before the wobble, on a
                // radius of 77 units that is halved in height for the slant.
                float a = MathF.PI * (1.02f + 0.96f * i / (Wide * 1.6f)) + art.Dice.Wobble(0.1f), r = Wide * 15.4f;
                Put(art, kinds[i % 3], new(MathF.Cos(a) * r, MathF.Sin(a) * r * 0.5f + 4), 0.26f);
            }
        }
    }

    public static readonly IReadOnlyList<Isle> Isles =
    [
        new("my_city", Palette.Orange, Icon.Love, 330, 478, 7.2f, (() => TownBuildings.Windmill, -76, -44), (() => Homes.House(1), 12, -20), (() => TownBuildings.Bakery, 78, 6)),
        new("hilminer", Palette.Soil, Icon.Pickaxe, 712, 312, 5.6f, (() => Places.Mine, -16, 0), (() => TownBuildings.Smithy, 62, 12)) { HarbourSide = -1 },
        new("albatross", Palette.Sky, Icon.Fish, 878, 706, 6f, (() => Monuments.Lighthouse, -66, -10), (() => Workshops.SmokedFactory, 22, 6)) { HarbourSide = -1 },
        new("hornedowl", Palette.Plum, Icon.Owl, 1152, 500, 8f, (() => TownBuildings.School, 86, -10), (() => TownBuildings.TownHall, -24, 26)) { HarbourSide = -1 },
        new("corn_isle", Palette.Straw, Icon.Corn, 379, 162, 5f, (() => TownBuildings.Dairy, -34, -14), (() => Homes.Silo(4), 40, 0)),
        new("nordheim", Palette.Glass, Icon.Crystal, 1129, 150, 5.4f, (() => Monuments.IcePalace, 0, 0)) { HarbourSide = -1 },
        new("sunny_bay", Palette.Orange, Icon.Coconut, 573, 814, 4.8f, (() => Orchard.All["CoconutTrees"].Building, -44, 4), (() => Kitchens.Juicer, 30, 8)),
        new("royal_port", Palette.Plum.Toward(Palette.Red, 0.4f), Icon.Crown, 1457, 213, 6.8f, (() => Monuments.Castle, 0, 14)) { HarbourSide = -1 },
        new("fair_isle", Palette.Blossom, Icon.Candy, 1511, 806, 6.2f, (() => Rides.FerrisWheel, -34, 0), (() => Workshops.Confectionary, 66, 18)) { HarbourSide = -1 },
        new("mushroom_rock", Palette.Leaf, Icon.Mushroom, 1090, 862, 4.4f, (() => Places.Mountain, 0, 6)) { HarbourSide = -1 },
    ];

    /// <summary>
    /// The lanes on which ships sail, by the number that routes name them with: from harbour to harbour, drawn towards two points
    /// so that they pass by the isles between. None crosses another one.
    /// </summary>
    static readonly (string From, string To, float X1, float Y1, float X2, float Y2)[] lanes =
    [
        ("my_city", "hilminer", 562, 450, 555, 435), ("my_city", "albatross", 670, 671, 456, 481), ("hilminer", "corn_isle", 529, 252, 515, 228),
        ("albatross", "sunny_bay", 704, 830, 717, 805), ("hilminer", "nordheim", 751, 483, 818, 363), ("albatross", "hornedowl", 646, 560, 800, 590),
        ("albatross", "mushroom_rock", 808, 796, 823, 808), ("hornedowl", "fair_isle", 1153, 772, 1148, 715), ("hornedowl", "royal_port", 873, 415, 1034, 420),
        ("nordheim", "royal_port", 1097, 244, 1050, 232),
        ("corn_isle", "my_city", 549, 452, 516, 464), ("sunny_bay", "my_city", 746, 711, 591, 731), ("nordheim", "my_city", 845, 521, 743, 384),
        ("hornedowl", "my_city", 778, 529, 1025, 563), ("mushroom_rock", "my_city", 389, 920, 406, 910), ("fair_isle", "my_city", 125, 1294, 421, 570),
        ("royal_port", "my_city", 772, 377, 1121, 433),
    ];

    /// <summary>The two ends of each lane and the points between.</summary>
    public static IEnumerable<(int Number, string From, string To, SKPoint[] Curve)> Lanes => lanes.Select((lane, i) =>
        (i + 1, lane.From, lane.To, new[] { MooringOf(lane.From), new(lane.X1, lane.Y1), new(lane.X2, lane.Y2), MooringOf(lane.To) }));

    /// <summary>
    /// Throws if no isle has that name, so both names of a lane must match a City exactly. As Lanes
    /// is computed while it is walked through, a misspelt name shows only then.
    /// </summary>
    static SKPoint MooringOf(string city) => Isles.First(isle => isle.City == city).Mooring;

    /// <summary>The open sea with a compass, under isles, routes and ships.</summary>
    public static SKImage Sea(float scale) => Paint(scale, art => Compass(art, 128, 848));

    /// <summary>Sea, isles and lanes as they are first laid out.</summary>
    public static SKImage Draw(float scale) => Paint(scale, art =>
    {
        // Keep this place the same as in Sea, or the compass jumps between the two pictures.
        Compass(art, 128, 848);
        foreach (var isle in Isles)
        {
            isle.Draw().Place(art.Canvas, new(isle.X, isle.Y));
        }

        foreach (var (_, _, _, c) in Lanes)
        {
            var way = new SKPathBuilder();
            way.MoveTo(c[0]);
            // The curve starts and ends at the moorings and only leans towards the two middle
            // points, without passing through them.
            way.CubicTo(c[1], c[2], c[3]);
            art.Line(way.Detach(), Palette.Foam, 3);
        }
    });

    /// <summary>A typhoon from above, of a radius of 256.</summary>
    public static Picture Typhoon => Picture.Draw(new(-270, -270, 270, 270), art =>
    {
        // The haze reaches zero alpha at 256, inside the picture's 270, so no hard edge shows.
        art.Glow(Shape.Circle(0, 0, 256), default, 256, Palette.Foam.Alpha(0.5f), Palette.Foam.Alpha(0.34f), Palette.Foam.Alpha(0));
        // Five arms at 72 degrees make a full turn.
        for (var arm = 0; arm < 5; arm++)
        {
            using (art.At(0, 0, 1, arm * 72))
            {
                // A point on the spiral: k from 0 to 1 turns by 3.6 radians and moves from radius
                // 34 out to 239, with wide pushing it off that middle line.
                SKPoint At(float k, float wide) { var a = k * 3.6f; var r = 34 + k * 205 + wide; return new(MathF.Cos(a) * r, MathF.Sin(a) * r); }

                // Out along the inner edge, then back along the outer one, so the points go once
                // round the arm. The sines swell it in the middle and narrow it at the ends: at k
                // = 0.5 the middle line is at 136.5 and the edges at about 105 and 172.
                var cloud = Shape.Smooth([.. Enumerable.Range(0, 13).Select(i => At(i / 12f, -30 * MathF.Sin(i / 12f * 3) - 2)), .. Enumerable.Range(0, 12).Select(i => At(1 - i / 12f, 34 * MathF.Sin((1 - i / 12f) * 3.1f) + 2))], true);
                art.Fill(cloud.Moved(4, 9), Palette.Water.Deep.Alpha(0.35f), 6);
                art.Fill(cloud, default(SKPoint), new SKPoint(0, 230), Hue.Hex(0xC9D5E6), SKColors.White);
                art.Line(Shape.Smooth([.. Enumerable.Range(0, 13).Select(i => At(i / 12f, 2))], false), Hue.Hex(0x8EA3C4).Alpha(0.6f), 5);
            }
        }

        // Comes after the arms because it covers their inner ends, which start at the same radius
        // of 34.
        art.Fill(Shape.Circle(0, 0, 34), Palette.Water[-0.3f]);
        art.Line(Shape.Circle(0, 0, 35), SKColors.White, 6);
    }, 0);

    public static Picture Whale => Picture.Draw(new(-110, -110, 110, 60), art =>
    {
        // Only what is over the water shows, and has an outline.
        float[] lap = [-96, 14, -60, 9, -20, 15, 20, 9, 62, 14];
        // The clip follows the water line and closes high above the whale. The usings end in
        // reverse order, so the outline is finished while the clip still holds and stops at the
        // water as well.
        using (art.In(Shape.Curve([-120, 20, .. lap, 110, 18, 110, -110, -120, -110, -120, 20])))
        using (art.Edged(Hue.Outline(Palette.Blue.Base), new SKRect(-120, -110, 120, 60), 2))
        {
            Surfacing(art);
        }

        // The same points as the clip's lower edge, so the foam lies right on the cut.
        art.Line(Shape.Curve(lap), Palette.Foam, 3.4f);
        art.Line(Shape.Curve(-64, 22, -30, 19, 8, 23, 40, 19), Palette.Foam.Alpha(0.6f), 2.2f);
    }, 0);

    static void Surfacing(Art art)
    {
        var body = Shape.Smooth(-84, 6, -76, -22, -40, -36, 4, -30, 44, -14, 62, -22, 58, -46, 74, -40, 84, -50, 92, -36, 84, -14, 66, 6, 40, 16, -10, 20, -60, 18);
        art.Solid(body, Palette.Blue.Toward(Palette.Sky, 0.4f));
        // The belly and its grooves reach past the body on purpose and are cut to its shape.
        using (art.In(body))
        {
            art.Fill(Shape.Smooth(-90, 4, -50, 6, -10, 8, 30, 14, 20, 34, -90, 34), Palette.Foam);
            foreach (var x in new[] { -52f, -38f, -24f })
            {
                art.Line(Shape.Curve(x, 8, x + 3, 14, x + 2, 22), Palette.Water[-0.2f], 1.8f);
            }
        }

        art.Fill(Shape.Ellipse(-56, -8, 4.6f, 5.4f), Palette.Ink);
        art.Fill(Shape.Circle(-57.4f, -10, 1.7f), SKColors.White);
        art.Line(Shape.Curve(-80, 2, -70, 6, -62, 2), Palette.Ink, 2.4f);
        art.Fill(Shape.Ellipse(-46, -1, 6, 3.6f), Palette.Blossom[0].Alpha(0.7f));
        // Outside the clip, so the fin may stand out below the body.
        art.Solid(Shape.Smooth(-22, 4, -2, 2, 8, 16, -4, 22, -18, 14), Palette.Blue.Toward(Palette.Sky, 0.3f), 0.8f);
        // The two jets mirror each other around x = -34, where both leave the back.
        foreach (var side in new[] { -1, 1 })
        {
            var jet = Shape.Curve(-34, -38, -34 + side * 3, -58, -34 + side * 14, -66, -34 + side * 22, -56);
            // The broad dark line stays visible for 1.7 units on either side of the foam, as a
            // rim.
            art.Line(jet, Palette.Water[-0.2f], 9);
            art.Line(jet, Palette.Foam, 5.6f);
        }
    }

    /// <summary>
    /// Hands out an image that outlives the surface it was painted on; it belongs to the caller.
    /// Things are drawn in units, over the water and the darkened corners.
    /// </summary>
    static SKImage Paint(float scale, Action<Art> things)
    {
        int width = (int)(Width * scale), height = (int)(Height * scale);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        // Drawn before the canvas is scaled, so the scale goes into the field's zoom instead. That
        // keeps the waves equally large in units at any scale.
        surface.Canvas.DrawImage(new Field((_, _) => true).Paint(width, height, default, zoom * scale), 0, 0, SKSamplingOptions.Default);
        surface.Canvas.Scale(scale);
        var art = new Art(surface.Canvas, 5);
        // Deeper towards the corners, like an old map.
        art.Glow(Shape.Box(0, 0, Width, Height), new(Width / 2f, Height / 2f), Width * 0.62f, Palette.Water.Deep.Alpha(0), Palette.Water.Deep.Alpha(0.04f), Palette.Water.Deep.Alpha(0.4f));
        things(art);
        return surface.Snapshot();
    }

    /// <summary>
    /// Stacks a sprite as it looks at rest: shadow, body, the first frame of whatever moves without
    /// work, then the front. Motions that show only at work are left out. Each remaining motion
    /// needs at least one frame, or this throws.
    /// </summary>
    static void Put(Art art, Sprite sprite, SKPoint at, float size)
    {
        sprite.Shadow?.Place(art.Canvas, at, size);
        sprite.Body.Place(art.Canvas, at, size);
        foreach (var motion in sprite.Motions.Where(m => !m.Working))
        {
            motion.Frames[0].Place(art.Canvas, at, size);
        }

        sprite.Front?.Place(art.Canvas, at, size);
    }

    static void Compass(Art art, float x, float y)
    {
        using var here = art.At(x, y);
        art.Fill(Shape.Circle(0, 0, 62), Palette.Foam.Alpha(0.16f));
        art.Line(Shape.Circle(0, 0, 52), Palette.Foam.Alpha(0.7f), 3);
        // The short diagonal points come first so that the four long ones cover their roots.
        foreach (var (turn, length) in new[] { (45f, 36f), (135f, 36f), (225f, 36f), (315f, 36f), (0f, 58f), (90f, 58f), (180f, 58f), (270f, 58f) })
        {
            using (art.At(0, 0, 1, turn))
            {
                // Each point is two triangles, the left one light and the right one dark, which
                // makes it look folded. Turn 0 points up, as y grows downwards, and is the red
                // one.
                art.Fill(Shape.Lines(true, new(0, 0), new(-9, -9), new(0, -length)), turn == 0 ? Palette.Red[0.2f] : Palette.Cream[0.2f]);
                art.Fill(Shape.Lines(true, new(0, 0), new(9, -9), new(0, -length)), turn == 0 ? Palette.Red[-0.5f] : Palette.Cream[-0.9f]);
            }
        }

        art.Solid(Shape.Circle(0, 0, 8), Palette.Gold);
    }
}
