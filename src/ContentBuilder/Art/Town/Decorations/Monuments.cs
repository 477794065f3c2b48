/*
 * Builds the large decorations as Building values out of shared parts, props with their own
 * painters and, for some, moving pieces drawn from a phase. Each property makes a new Building
 * whenever it is read. Parts are placed in tiles from the building's corner, while a prop's
 * painter works from the prop's own point. A piece that stands on another repeats the height below
 * it as a plain number, so the two have to change together. Stall and Gate hold layouts that
 * several buildings share, differing in colours and painters.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The large and dear decorations.</summary>
public static class Monuments
{
    /// <summary>
    /// The block leaves 0.42 free on each side, since 0.42 + 1.16 is 1.58 of 2, which centres it on
    /// the plot.
    /// </summary>
    public static Building ClockTower => new(2, 2)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Block(0.42f, 0.42f, 1.16f, 1.16f, 166)
            {
                // Left and Right repeat the band at 112 and the clock at 136, so the band meets
                // itself at the corner and the dials are level. Move them on both sides at once.
                Walls = Walls.Brick, Colour = Palette.Brick.Tint(0.25f), Corners = Palette.White, Roof = new(Palette.Blue, 78) { Form = RoofForm.Hip, Trim = Palette.White, Flare = 0.4f },
                Left = [new Door(0.5f) { Colour = Palette.Blue }, new Window(0.5f, 70) { Flowers = Palette.Red }, new Band(112) { Colour = Palette.White }, new Clock(0.5f, 136)],
                Right = [new Window(0.5f), new Window(0.5f, 70), new Band(112) { Colour = Palette.White }, new Clock(0.5f, 136)],
            },
            new Prop(0.36f, 1.75f, art => Yard.Pot(art, Palette.Red)), new Prop(1.74f, 1.75f, art => Yard.Pot(art, Palette.Gold)),
        ],
    };

    /// <summary>
    /// The tower's Lift of 16 is the height of the terrace under it. If one changes without the
    /// other, the tower sinks in or floats.
    /// </summary>
    public static Building Lighthouse => new(2, 2)
    {
        Parts =
        [
            new Terrace(1, 1, 0.72f, 0, 16) { Corners = 11, Seed = 4 },
            new Tower(1, 1, 0.42f, 152)
            {
                TopRadius = 0.29f, Colour = Palette.White, Smooth = true, Bands = Palette.Red, Lift = 16, Roof = new(Palette.Red, 40) { Overhang = 0.09f },
                Fixtures = [new Door(0.36f) { Colour = Palette.Blue, Height = 38, Width = 22 }, new Window(0.62f, 76) { Width = 12, Height = 18 }, new Lamp(0.42f, 126), new Lamp(0.68f, 126)],
            },
            new Prop(1.62f, 1.5f, art => Shore.Shells(art)) { Up = 2 },
        ],
    };

    /// <summary>A stall along the lower left.</summary>
    internal static Building Stall(Ramp cloth, Ramp other, Action<Art> crest, Action<Art>[] goods, bool lanterns) => new(1, 2)
    {
        Parts =
        [
            new Shelter(0.2f, 0.22f, 0.6f, 1.56f, 76)
            {
                // The counter's Height of 26 matches the box that Counter draws.
                Posts = other, Roof = new(cloth, 26) { Form = RoofForm.Hip, Cover = Cover.Cloth, Overhang = 0.14f, Flare = 0 },
                Inside = [new Prop(0.55f, 1f, art => Counter(art, goods)) { Radius = 30, Height = 26 }],
            },
            new Crest(0.5f, 1f, 96, crest) { Size = 40 },
            .. lanterns ? new Part[] { new Prop(0.88f, 1.86f, art => PaperLantern.Paint(art, 0, -56, Palette.Red)), new Prop(0.88f, 0.5f, art => PaperLantern.Paint(art, 0, -56, Palette.Gold)) } : [],
        ],
    };

    /// <summary>
    /// Draws the counter's box around the prop's own point and then sets the goods along it in a
    /// row. There must be two or more goods: with a single one the spacing divides zero by zero and
    /// gives no usable position. An empty array leaves the counter bare.
    /// </summary>
    static void Counter(Art art, Action<Art>[] goods)
    {
        Solids.Box(art, -0.2f, -0.7f, 0.4f, 1.4f, 0, 26, Palette.Wood);
        for (var i = 0; i < goods.Length; i++)
        {
            // The goods spread evenly from -0.5 to 0.5, so four stand at -0.5, -0.17, 0.17 and
            // 0.5. Height 27 is just above the counter's top at 26, and the shift of 12 is half an
            // icon's drawn width of 24, which centres it.
            var p = Iso.At(0.02f, -0.5f + i / (goods.Length - 1f), 27);
            using (art.At(p.X - 12, p.Y - 20, 24 / Icon.Size))
            {
                goods[i](art);
            }
        }
    }

    /// <summary>
    /// The last argument leaves out the two paper lanterns that the candy stall hangs up.
    /// </summary>
    public static Building MarketTent => Stall(Palette.Orange, Palette.Wood, Icon.Basket, [Icon.Pumpkin, Icon.Cabbage, Icon.Tomato, Icon.Corn], false);
    public static Building CandyStall => Stall(Palette.Blossom, Palette.White, Icon.CottonCandy, [Icon.Candy, Icon.FruitCandy, Icon.CottonCandy, Icon.StarCandy], true);

    /// <summary>
    /// Four props share one point, so their order in the list is what layers them: the floor, the
    /// far pillars, the table, then the near pillars with the dome. Put the table last and it would
    /// cover the pillars in front of it.
    /// </summary>
    public static Building Gazebo => new(3, 3)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Prop(1.5f, 1.5f, art => { Solids.Drum(art, 94, 0, 7, Palette.Stone); Solids.Drum(art, 86, 7, 15, Palette.White); art.Fill(Shape.Ellipse(0, -15, 80, 40), Palette.Wood[0.4f]); }) { Radius = 90, Height = 80 },
            new Prop(1.5f, 1.5f, art => Pillars(art, false)),
            new Prop(1.5f, 1.5f, art =>
            {
                using (art.At(0, -15))
                {
                    Leisure.CafeTable(art);
                }
            }) { Scale = 0.9f },
            new Prop(1.5f, 1.5f, art => { Pillars(art, true); Dome(art); }),
        ],
    };

    /// <summary>
    /// Draws one half of a ring of eight pillars with the railings between them, so that the caller
    /// can put the table between two calls. Both calls together cover the ring once.
    /// </summary>
    static void Pillars(Art art, bool near)
    {
        for (var i = 0; i < 8; i++)
        {
            // The half step keeps pillars off the line between far and near: they stand at 22.5,
            // 67.5 degrees and so on, where the sine is never zero. The ring is half as high as it
            // is wide, like the floor's ellipse, and 15 up on its top.
            float a = (i + 0.5f) * MathF.PI / 4, x = MathF.Cos(a) * 78, y = MathF.Sin(a) * 39 - 15;
            // The comparison with zero comes first and its result is then compared with near. As y
            // grows downwards, a positive sine is the near side: pillars 0 to 3 belong to the near
            // call, 4 to 7 to the far one.
            if (MathF.Sin(a) > 0 != near)
            {
                continue;
            }

            // The railing runs on to the next pillar, which can belong to the other half: the one
            // from pillar 7 ends at pillar 0 but is drawn in the far call.
            float b = a + MathF.PI / 4;
            if (i != 1) // The way in is open.
            {
                SKPoint next = new(MathF.Cos(b) * 78, MathF.Sin(b) * 39 - 15);
                foreach (var up in new[] { 8f, 24f })
                {
                    // A wide dark line under a narrower light one, set 0.6 higher, gives the rail
                    // a shaded lower edge.
                    art.Line(Shape.Lines(false, new(x, y - up), new(next.X, next.Y - up)), Palette.White[-0.8f], 4.4f);
                    art.Line(Shape.Lines(false, new(x, y - up - 0.6f), new(next.X, next.Y - up - 0.6f)), Palette.White[0.2f], 2.6f);
                }

                // Four bars stand at fifths of the way, leaving out both ends because the pillars
                // are there. They fill the space between the rails at 8 and 24.
                for (var k = 1; k < 5; k++)
                {
                    var p = Shape.Between(new(x, y), next, k / 5f);
                    art.Line(Shape.Lines(false, new(p.X, p.Y - 8), new(p.X, p.Y - 24)), Palette.White[-0.3f], 2.2f);
                }
            }

            using (art.At(x, y))
            {
                // Drawn after its own railing, so that the pillar covers the rail's end.
                Solids.Drum(art, 5.5f, 0, 82, Palette.White, 5);
            }
        }
    }

    /// <summary>
    /// Must follow the near pillars, whose tops it hides: pillar 1 stands at 21 and is 82 high, so
    /// it ends at -61, while the dome's front edge hangs down to -48.
    /// </summary>
    static void Dome(Art art)
    {
        art.Solid(Shape.Smooth(-98, -92, -80, -116, -40, -140, 0, -150, 40, -140, 80, -116, 98, -92, 60, -60, 0, -48, -60, -60), Palette.Green.Toward(Palette.Sky, 0.4f));
        foreach (var x in new[] { -62f, -22f, 22f, 62f })
        {
            art.Line(Shape.Curve(0, -149, x * 0.7f, -120, x, -62 - MathF.Abs(x) * 0.08f), Palette.White[0.2f], 3.4f);
        }

        // The rim comes after the ribs to cover them where they meet it. The light curve lies 1
        // higher and is 3 narrower, so the dark one remains as a shadow beneath.
        art.Line(Shape.Curve(-97, -92, -60, -61, 0, -49, 60, -61, 97, -92), Palette.White[-0.5f], 7);
        art.Line(Shape.Curve(-97, -93, -60, -62, 0, -50, 60, -62, 97, -93), Palette.White[0.3f], 4);
        art.Solid(Shape.Circle(0, -154, 7), Palette.Gold);
    }

    /// <summary>
    /// The glasshouse ends at 1.65 across and 2.6 down the plot, and the three pots stand in the
    /// strips left over.
    /// </summary>
    public static Building Greenhouse => new(2, 3)
    {
        Parts =
        [
            new Glasshouse(0.25f, 0.3f, 1.4f, 2.3f, 62),
            new Prop(0.45f, 2.82f, art => Yard.Pot(art, Palette.Blossom)), new Prop(1.45f, 2.84f, art => Yard.Pot(art, Palette.Gold)), new Prop(1.8f, 1.4f, Garden.BigPot) { Scale = 0.7f },
        ],
    };

    public static Building Balloon => new(2, 2)
    {
        Parts =
        [
            new Prop(1, 1, art => { Solids.Drum(art, 40, 0, 8, Palette.Wood); art.Line(Shape.Ellipse(0, -8, 30, 15), Palette.Gold[0], 3); }) { Radius = 40, Crown = 50, Height = 90 },
            new Prop(0.45f, 1.6f, art => Yard.Sack(art)), new Prop(1.6f, 1.55f, art => Yard.Sack(art)),
        ],
        Moving = [new("float", 8, 0.22f, phase => new Prop(1, 1, art =>
        {
            // The basket's height swings between 21 and 31: phase 0.25 gives 31 and 0.75 gives 21.
            // A full turn of the sine makes phase 1 equal phase 0, so the movement repeats without
            // a jump.
            var up = 26 + 5 * MathF.Sin(phase * MathF.Tau);
            foreach (var x in new[] { -20f, 20f })
            {
                art.Line(Shape.Curve(x, -6, x * 0.8f, -14 - up * 0.3f, x * 0.5f, -up), Palette.Straw[-0.4f], 2.4f);
            }

            // The sideways sway is one radian ahead of the rise, so the balloon drifts round a
            // small loop instead of sliding along a line.
            using (art.At(2 * MathF.Sin(phase * MathF.Tau + 1), -up))
            {
                Harbour.Balloon(art, Palette.Red, Palette.Cream);
            }
        })) { Rest = true }],
    };

    /// <summary>
    /// The archway is centred on the plot with 0.12 free at the sides and 0.16 in depth. The
    /// crown's Up of 142 is tied to the arch's height of 132, and its place at 1.5 to the gap that
    /// Archway leaves in its row of balls.
    /// </summary>
    internal static Building Gate(Ramp stone, Ramp trim, Action<Art> crown) => new(3, 1)
    {
        Floor = Floor.Paving,
        Parts = [new Archway(0.12f, 0.16f, 2.76f, 0.68f, 132) { Stone = stone, Trim = trim }, new Prop(1.5f, 0.5f, crown) { Up = 142 }],
    };

    public static Building TriumphArch => Gate(Palette.Stone.Toward(Palette.Path, 0.35f), Palette.White, art =>
    {
        // Both scopes end with the block, so the bronze and the enlargement apply to the cow only.
        using (art.Cast(Statues.Bronze)) using (art.At(8, 2, 1.3f))
        {
            Animals.Cow(art);
        }
    });
    public static Building GoldGate => Gate(Palette.White, Palette.Gold, art =>
    {
        using (art.At(-24, -48, 0.5f))
        {
            Icon.Crown(art);
        }
    });

    /// <summary>
    /// Worked out once and shared by the towers, block and roofs of the palace, so a change here
    /// recolours them together.
    /// </summary>
    static readonly Ramp ice = Palette.Sky.Toward(Palette.White, 0.62f);

    /// <summary>
    /// Towers stand near three corners of the block, which spans 0.6 to 2.4 across and 0.6 to 2.2
    /// down. The crystals take the fourth, nearest corner, and the front tower is listed after the
    /// block because it overlaps it.
    /// </summary>
    public static Building IcePalace => new(3, 3)
    {
        Parts =
        [
            new Tower(0.62f, 0.62f, 0.3f, 120) { TopRadius = 0.27f, Colour = ice, Smooth = true, Roof = new(ice.Toward(Palette.Sky, 0.4f), 74) { Overhang = 0.08f }, Fixtures = [new Window(0.4f, 70) { Width = 14, Height = 24, Frame = Palette.White }] },
            new Tower(2.4f, 0.7f, 0.3f, 104) { TopRadius = 0.27f, Colour = ice, Smooth = true, Roof = new(ice.Toward(Palette.Sky, 0.4f), 70) { Overhang = 0.08f }, Fixtures = [new Window(0.5f, 60) { Width = 14, Height = 24, Frame = Palette.White }] },
            new Block(0.6f, 0.6f, 1.8f, 1.6f, 86)
            {
                Colour = ice, Corners = Palette.White, Roof = new(ice.Toward(Palette.Sky, 0.35f), 70) { Form = RoofForm.Hip, Cover = Cover.Icing, Trim = Palette.White },
                Left = [new Window(0.2f) { Frame = Palette.White }, new Door(0.52f) { Colour = Palette.Sky, Surround = Palette.White, Width = 32, Height = 50 }, new Window(0.84f) { Frame = Palette.White }],
                Right = [new Window(0.3f) { Frame = Palette.White }, new Window(0.7f) { Frame = Palette.White }],
            },
            new Tower(0.66f, 2.2f, 0.28f, 92) { TopRadius = 0.25f, Colour = ice, Smooth = true, Roof = new(ice.Toward(Palette.Sky, 0.4f), 66) { Overhang = 0.08f }, Fixtures = [new Window(0.4f, 44) { Width = 14, Height = 24, Frame = Palette.White }] },
            new Prop(2.45f, 2.3f, art => Wild.Crystals(art, Palette.Sky.Tint(0.3f))) { Scale = 1.2f, Height = 40 },
            new Prop(1.5f, 2.7f, Leisure.Snowman) { Scale = 0.7f, Radius = 18, Height = 60 },
        ],
    };

    /// <summary>
    /// Tower and telescope share the centre 1.45, 1.4. The wall's 92 and the roof's 86 add up to
    /// 178, so an Up of 138 brings the telescope out part way up the dome, and it has to be listed
    /// after the tower.
    /// </summary>
    public static Building Observatory => new(3, 3)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Tower(1.45f, 1.4f, 0.86f, 92)
            {
                TopRadius = 0.84f, Colour = Palette.Plaster.Toward(Palette.White, 0.4f), Roof = new(Palette.Blue, 86) { Overhang = 0.06f, Flare = -0.95f, Cover = Cover.Night },
                Fixtures = [new Door(0.34f) { Colour = Palette.Blue }, new Window(0.62f, 36), new Window(0.8f, 36), new Window(0.14f, 36)],
            },
            new Prop(1.45f, 1.4f, Telescope) { Up = 138 },
            new Prop(2.62f, 2.3f, Statues.SunDial) { Radius = 20, Height = 30 },
            new Prop(0.5f, 2.55f, Yard.Bench) { Radius = 16 },
        ],
    };

    static void Telescope(Art art)
    {
        // The turn holds until the method returns, so everything below is drawn as if the
        // telescope lay flat, pointing right. The negative angle then lifts its far end.
        using var turn = art.At(-16, 4, 1, -38);
        art.Solid(Shape.Poly(2, -14, -10, 46, -13, 46, 13, -14, 10), Palette.Gold);
        // The collar starts at 42, overlapping the tube that ends at 46, so no gap shows between
        // them. The lens sits on the collar's end at 58.
        art.Solid(Shape.Poly(2, 42, -16, 58, -17, 58, 17, 42, 16), Palette.Gold.Tint(0.15f));
        art.Fill(Shape.Ellipse(58, 0, 4.5f, 14), Palette.Glass[0.5f]);
        foreach (var x in new[] { 4f, 26f })
        {
            art.Line(Shape.Lines(false, new(x, -11), new(x, 11)), Palette.Wood[-0.3f], 4);
        }
    }

    /// <summary>Terraces of flowers with water running down.</summary>
    public static Building HangingGarden => new(3, 3)
    {
        Floor = Floor.Paving,
        Parts =
        [
            .. new[] { (0.2f, 0f, 2.6f, 34f), (0.55f, 34f, 1.9f, 72f), (0.9f, 72f, 1.2f, 108f) }.SelectMany((t, i) => new Part[]
            {
                new Step(t.Item1, t.Item1, t.Item3, t.Item2, t.Item4),
                new Greenery(t.Item1, t.Item1, t.Item3, t.Item4, i),
            }),
            new Prop(1.5f, 1.5f, art => new Tree(Palette.Blossom.Tint(0.2f)) { Blossom = Palette.White, Height = 92, Spread = 42 }.Draw(art)) { Up = 108 },
        ],
        Moving = [new("water", 4, 0.12f, phase => new Cascade(phase))],
    };

    /// <summary>
    /// Has a full getter because the towers, walls and gatehouse share two colours and the helper
    /// At.
    /// </summary>
    public static Building Castle
    {
        get
        {
            Ramp wall = Palette.Stone.Toward(Palette.Cream, 0.5f), roof = Palette.Blue;
            // Windows hang 44 and 84 below the top, so a tower of 168 has them at 124 and 84. The
            // lowest towers, 118 high, still have the second at 34; at 84 or less it would reach
            // the ground. The roof adds 70 whatever the height.
            Tower At(float x, float y, float high, float r = 0.38f) => new(x, y, r, high) { TopRadius = r, Colour = wall, Roof = new(roof, 70) { Overhang = 0.1f }, Fixtures = [new Window(0.4f, high - 44) { Width = 14, Height = 24 }, new Window(0.66f, high - 84) { Width = 14, Height = 24 }] };
            // The list goes from the back towers to the front ones. The battlement runs from 0.65
            // to 3.35, the centres of the front towers, so these cover its ends.
            return new(4, 4)
            {
                Floor = Floor.Paving,
                Parts =
                [
                    At(0.65f, 0.65f, 168), At(3.35f, 0.65f, 150),
                    new Block(0.8f, 0.75f, 2.4f, 1.9f, 138)
                    {
                        Walls = Walls.Stone, Colour = wall, Roof = new(roof, 92) { Form = RoofForm.Hip, Trim = Palette.Gold },
                        Left = [new Window(0.2f, 84), new Window(0.5f, 84), new Window(0.8f, 84)], Right = [new Window(0.3f), new Window(0.7f), new Window(0.3f, 84), new Window(0.7f, 84)],
                    },
                    new Battlement(0.65f, 3.1f, 2.7f, 0.3f, 66, wall),
                    new Block(1.5f, 2.85f, 1f, 0.75f, 92)
                    {
                        Walls = Walls.Stone, Colour = wall, Corners = Palette.White, Roof = new(roof, 50) { Gable = Side.Left, Trim = Palette.Gold, Overhang = 0.1f },
                        Left = [new Door(0.5f) { Width = 38, Height = 56, Colour = Palette.Wood }, new Plaque(0.5f, 94, Icon.Crown) { Size = 24, Frame = Palette.Gold }],
                    },
                    At(0.65f, 3.3f, 118), At(3.35f, 3.3f, 118),
                ],
                Moving = [new("flags", 4, 0.16f, phase => new Prop(0, 0, art =>
                {
                    // Each flag's height is its tower's plus the 70 of the roof: 168 gives 238,
                    // 150 gives 220 and 118 gives 188. Positions and heights repeat the At calls
                    // and must follow them. The prop stands at 0, 0, so these are plain plot
                    // positions.
                    foreach (var (x, y, up, ramp) in new[] { (0.65f, 0.65f, 238f, Palette.Red), (3.35f, 0.65f, 220f, Palette.Gold), (0.65f, 3.3f, 188f, Palette.Gold), (3.35f, 3.3f, 188f, Palette.Red) })
                    {
                        using (art.At(Iso.At(x, y, up)))
                        {
                            Ornaments.Flag(art, ramp, phase);
                        }
                    }
                }))],
            };
        }
    }

    /// <summary>
    /// The steps rise from 0 to 8 and from 8 to 16, and the seat's Up of 16 puts it on the upper
    /// one.
    /// </summary>
    public static Building Throne => new(2, 2)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Step(0.2f, 0.2f, 1.6f, 0, 8), new Step(0.4f, 0.4f, 1.2f, 8, 16),
            new Prop(1, 1.05f, art =>
            {
                // The carpet ends flush with the upper step: the prop's 1.05 plus 0.55 is 1.6, the
                // same as 0.4 + 1.2.
                art.Fill(Shape.Lines(true, Iso.At(-0.2f, -0.4f), Iso.At(0.2f, -0.4f), Iso.At(0.2f, 0.55f), Iso.At(-0.2f, 0.55f)), Palette.Red[0.1f]);
                Solids.Box(art, -0.3f, -0.34f, 0.6f, 0.12f, 0, 84, Palette.Gold);
                // The plane lies on the front of the backrest, as -0.34 + 0.12 is -0.22, and is
                // 38.4 long.
                var back = new Facade(Side.Left, Iso.At(-0.3f, -0.22f), 0.6f * 64, 84);
                using (art.In(back.Plane()))
                {
                    // The panel's foot at 22 ends up behind the seat, which is 24 high and drawn
                    // later.
                    art.Solid(Shape.Box(6, -76, back.Length - 6, -22, 5), Palette.Red, 0.7f);
                    foreach (var v in new[] { -64f, -48f })
                    {
                        foreach (var u in new[] { 13f, 25f })
                        {
                            art.Fill(Shape.Circle(u, v, 1.7f), Palette.Gold[0.3f]);
                        }
                    }
                }

                // Seat, cushion and arms follow the backrest because they stand in front of it.
                // The cushion starts at 24, the seat's top, and the arms come last to cover its
                // sides.
                Solids.Box(art, -0.3f, -0.22f, 0.6f, 0.42f, 0, 24, Palette.Gold);
                Solids.Box(art, -0.24f, -0.2f, 0.48f, 0.4f, 24, 30, Palette.Red);
                Solids.Box(art, -0.3f, -0.22f, 0.09f, 0.42f, 24, 40, Palette.Gold);
                Solids.Box(art, 0.21f, -0.22f, 0.09f, 0.42f, 24, 40, Palette.Gold);
                // The crown stands on the middle of the backrest's thickness, halfway between
                // -0.34 and -0.22. Moving it by 17, half its width of 34, centres it, and lifting
                // it by 34 sets its foot on the top.
                var top = Iso.At(0, -0.28f, 84);
                using (art.At(top.X - 17, top.Y - 34, 34 / Icon.Size))
                {
                    Icon.Crown(art);
                }
            }) { Up = 16 },
        ],
    };
}
