/*
 * Describes the town's houses and public buildings as plain data: a size, a list of parts placed
 * in tiles, and for the windmill a moving part too. Each property builds a fresh Building whenever
 * it is read, so no state is shared between callers. Drawing is left to the parts, and props carry
 * a drawing function that runs later. Positions are written out by hand, so parts that belong
 * together, such as a porch and its hall or sails and their tower, have to be moved together.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The catalogue. A new building is one more entry like these.</summary>
public static class TownBuildings
{
    /// <summary>
    /// The house covers 0.3 to 2.7 by 0.25 to 2.45 tiles, so the bush and pot at 2.62 and 2.66
    /// stand in front of it and the barrel at 2.86 beside it. A prop takes a method by name when it
    /// needs nothing but the art; a lambda is there to pass a colour as well.
    /// </summary>
    public static Building FamilyHouse => new(3, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.25f, 2.4f, 2.2f, 92)
            {
                // Window and door places are fractions of the wall's length, so they keep their
                // spacing if the block is resized. The second number of a window is its height in
                // pixels, and it may be left out.
                Walls = Walls.Timber,
                Roof = new(Palette.Red, 104) { Chimney = 0.2f, Dormers = [0.6f] },
                Left = [new Window(0.2f) { Shutters = Palette.Blue, Flowers = Palette.Blossom }, new Door(0.54f), new Window(0.84f) { Flowers = Palette.Gold }],
                Right = [new Window(0.3f) { Shutters = Palette.Blue }, new Window(0.72f) { Shutters = Palette.Blue }, new Window(0.5f, 112), new Ivy(0.97f)],
            },
            new Prop(0.5f, 2.62f, new Bush(Palette.Leaf) { Size = 17, Blossom = Palette.Blossom }.Draw),
            new Prop(2.25f, 2.66f, art => Yard.Pot(art, Palette.Blossom)),
            new Prop(2.86f, 1.6f, Yard.Barrel),
        ],
    };

    /// <summary>
    /// Crate and sacks lie outside the block, which ends at 2.6 one way and 2.4 the other. A larger
    /// block would swallow them unless they move too.
    /// </summary>
    public static Building Bakery => new(3, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.3f, 2.3f, 2.1f, 94)
            {
                // The upper window at 116 is above the 94 pixel wall and needs the gable on the
                // left side to have wall behind it. Shop window and awning share place 0.32 and
                // must move as a pair.
                Colour = Palette.Plaster.Toward(Palette.Blossom, 0.25f),
                Roof = new(Palette.Straw.Toward(Palette.Orange, 0.4f), 100) { Gable = Side.Left, Chimney = 0.35f, Trim = Palette.White },
                Left = [new ShopWindow(0.32f), new Awning(0.32f, 84) { Cloth = Palette.Red }, new Door(0.78f) { Colour = Palette.Red }, new Window(0.5f, 116) { Flowers = Palette.Blossom }],
                Right = [new Window(0.35f), new Window(0.7f), new HangingSign(0.08f, 86, Icon.Bread)],
            },
            new Prop(0.85f, 2.7f, art => Yard.Crate(art, Palette.Straw)),
            new Prop(2.8f, 1.9f, art => Yard.Sack(art)),
            new Prop(2.85f, 1.5f, art => Yard.Sack(art, Palette.White)),
        ],
    };

    /// <summary>
    /// The anvil at 2.72 stands before the front wall, which ends at 2.3, on the same side as the
    /// hearth. The logs lie along the other wall.
    /// </summary>
    public static Building Smithy => new(3, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.3f, 2.3f, 2f, 84)
            {
                // Walls picks the pattern only. WallArt takes the shade of the stones from Colour,
                // so both are set.
                Walls = Walls.Stone, Colour = Palette.Stone,
                Roof = new(Palette.Blue, 92) { Chimney = 0.28f, Cover = Cover.Shingles },
                Left = [new Hearth(0.3f), new Lantern(0.58f, 50), new Door(0.8f) { Colour = Palette.Wood }],
                Right = [new Window(0.5f), new Window(0.5f, 100), new HangingSign(0.1f, 80, Icon.Horseshoe)],
            },
            new Prop(1.3f, 2.72f, Yard.Anvil),
            new Prop(2.82f, 1.2f, Yard.Logs) { Radius = 16 },
        ],
    };

    /// <summary>
    /// The sails hang at 2.22, which is the tower's centre 1.4 plus its foot radius 0.8 and a
    /// little more. At their height of 158 the hat's rim reaches only 0.56 + 0.14 = 0.7 from the
    /// centre, so the hub clears it. Move or widen the tower and the sails need new numbers. Half a
    /// phase turns them from 18 to 63 degrees.
    /// </summary>
    public static Building Windmill => new(3, 3)
    {
        Parts =
        [
            new Tower(1.4f, 1.4f, 0.8f, 156)
            {
                // Narrower than the foot radius of 0.8, so the wall leans inward and the hat,
                // sized from this radius, shrinks with it.
                TopRadius = 0.56f,
                Roof = new(Palette.Red, 78) { Overhang = 0.14f },
                Fixtures = [new Door(0.42f) { Colour = Palette.Blue }, new Window(0.36f, 92) { Flowers = Palette.Gold }, new Window(0.76f, 66)],
            },
            new Prop(2.5f, 1.9f, art => Yard.Sack(art)),
            new Prop(2.5f, 2.3f, art => Yard.Sack(art, Palette.White)),
        ],
        // Four sails look the same after a quarter turn.
        Moving = [new("sails", 8, 0.1f, phase => new Sails(1.4f, 2.22f, 158) { Turn = 18 + phase * 90 })],
    };

    /// <summary>
    /// Nave and steeple are both centred on 1.5 across. The steeple starts at 2.3 while the nave
    /// runs to 2.6, and this overlap of 0.3 leaves no gap between them.
    /// </summary>
    public static Building Church => new(3, 4)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Block(0.5f, 0.3f, 2f, 2.3f, 92)
            {
                // The nave has no door, since the steeple in front of it holds the entrance. On
                // the steeple, band, upper window and clock have the same heights on both faces,
                // so that they line up around the corner.
                Corners = Palette.Stone, Roof = new(Palette.Blue, 108) { Gable = Side.Left, Trim = Palette.White },
                Right = [new Window(0.3f, 30) { Height = 42, Stained = true }, new Window(0.68f, 30) { Height = 42, Stained = true }],
            },
            new Block(0.95f, 2.3f, 1.1f, 1.1f, 176)
            {
                Corners = Palette.Stone, Roof = new(Palette.Blue, 96) { Form = RoofForm.Hip, Overhang = 0.12f, Flare = 0.4f },
                Left = [new Door(0.5f) { Colour = Palette.Wood }, new Band(66), new Window(0.5f, 80) { Stained = true }, new Clock(0.5f, 138)],
                Right = [new Window(0.5f, 22) { Stained = true }, new Band(66), new Window(0.5f, 80) { Stained = true }, new Clock(0.5f, 138)],
            },
            new Prop(0.5f, 3.4f, new Bush(Palette.Leaf) { Size = 18, Blossom = Palette.White }.Draw),
            new Prop(2.5f, 3.3f, new Bush(Palette.Leaf) { Size = 18, Blossom = Palette.White }.Draw),
        ],
    };

    /// <summary>
    /// The porch begins at 1.6, inside the main block, and comes out to 2.35, which is 0.3 beyond
    /// the main wall at 2.05. It carries the only door.
    /// </summary>
    public static Building School => new(4, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.25f, 3.4f, 1.8f, 90)
            {
                // Windows stop at 0.26 and start again at 0.75, because the porch hides the wall
                // from about 0.32 to 0.65. Wall and roof colours are repeated on the porch and
                // have to be changed in both places.
                Walls = Walls.Brick, Colour = Palette.Brick.Tint(0.25f), Corners = Palette.Cream,
                Roof = new(Palette.Green.Toward(Palette.Sky, 0.45f), 84) { Form = RoofForm.Hip },
                Left = [new Window(0.1f) { Arched = false }, new Window(0.26f) { Arched = false }, new Window(0.75f) { Arched = false }, new Window(0.91f) { Arched = false }],
                Right = [new Window(0.3f) { Arched = false }, new Window(0.7f) { Arched = false }],
            },
            new Block(1.4f, 1.6f, 1.1f, 0.75f, 104)
            {
                Corners = Palette.Cream, Colour = Palette.Brick.Tint(0.25f), Walls = Walls.Brick,
                Roof = new(Palette.Green.Toward(Palette.Sky, 0.45f), 52) { Gable = Side.Left, Trim = Palette.White },
                Left = [new Door(0.5f) { Colour = Palette.Blue, Width = 32 }, new Clock(0.5f, 92)],
            },
            new Prop(0.8f, 2.5f, Yard.Bench) { Radius = 16 },
            new Prop(2.9f, 2.5f, art => Yard.Pot(art, Palette.Gold)),
        ],
    };

    /// <summary>
    /// The entrance wing spans 2.2 to 3.8 of a front that runs from 0.5 to 5.5, so it hides places
    /// 0.34 to 0.66. The main block's window columns keep clear of that stretch.
    /// </summary>
    public static Building TownHall
    {
        get
        {
            // Held once so that the main block and the entrance wing cannot drift apart in colour.
            var wall = Palette.Plaster.Toward(Palette.Gold, 0.15f);
            // Two windows, one above the other, at the same place; just the lower one has
            // shutters. It returns an array, so callers spread it into their own list.
            Fixture[] Column(float place) => [new Window(place) { Shutters = Palette.Blue }, new Window(place, 84)];
            return new(6, 5)
            {
                Floor = Floor.Paving,
                Parts =
                [
                    new Block(0.5f, 0.5f, 5f, 2.6f, 128)
                    {
                        // Four columns spread into eight windows. The band at 70 runs below the
                        // upper row at 84, and the wing repeats it at the same height to carry the
                        // line across.
                        Colour = wall, Corners = Palette.Stone, Roof = new(Palette.Blue, 118) { Form = RoofForm.Hip, Trim = Palette.White },
                        Left = [.. Column(0.09f), .. Column(0.25f), .. Column(0.75f), .. Column(0.91f), new Band(70)],
                        Right = [.. Column(0.25f), .. Column(0.7f), new Band(70)],
                    },
                    new Block(2.2f, 2.2f, 1.6f, 1.7f, 150)
                    {
                        Colour = wall, Corners = Palette.Stone, Roof = new(Palette.Blue, 84) { Gable = Side.Left, Trim = Palette.White },
                        Left = [new Door(0.5f) { Width = 40, Height = 56, Colour = Palette.Red }, new Band(70), new Window(0.3f, 86) { Flowers = Palette.Red }, new Window(0.7f, 86) { Flowers = Palette.Red }, new Clock(0.5f, 160)],
                        Right = [.. Column(0.5f), new Band(70)],
                    },
                    new Prop(1.9f, 4.4f, Yard.Lamp),
                    new Prop(4.1f, 4.4f, Yard.Lamp),
                ],
            };
        }
    }

    /// <summary>
    /// A small plot of two by two tiles. The block ends at 1.72 and 1.62, and there are no props
    /// around it.
    /// </summary>
    public static Building Tailor => new(2, 2)
    {
        Parts =
        [
            new Block(0.22f, 0.22f, 1.5f, 1.4f, 88)
            {
                // The sign at 84 hangs just under the top of the 88 pixel wall, so a lower wall
                // needs a lower sign.
                Colour = Palette.Plaster.Toward(Palette.Sky, 0.22f), Corners = Palette.White,
                Roof = new(Palette.Plum, 84) { Trim = Palette.White, Dormers = [0.5f] },
                Left = [new ShopWindow(0.3f) { Width = 34, Goods = Palette.Blossom }, new Door(0.76f) { Colour = Palette.Plum }],
                Right = [new Window(0.5f) { Flowers = Palette.Blossom }, new HangingSign(0.12f, 84, Icon.Scissors)],
            },
        ],
    };

    /// <summary>
    /// The hay bale stands before the front wall, which ends at 2.4, and the barrels beside the
    /// wall that ends at 2.6.
    /// </summary>
    public static Building Dairy => new(3, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.3f, 2.3f, 2.1f, 86)
            {
                // The window at 96 is higher than the 86 pixel wall and sits in the left gable,
                // above the wide door.
                Walls = Walls.Planks, Colour = Palette.Red.Toward(Palette.Wood, 0.25f), Corners = Palette.White,
                Roof = new(Palette.Straw, 96) { Cover = Cover.Thatch, Gable = Side.Left },
                Left = [new Door(0.5f) { Colour = Palette.White, Width = 44, Height = 52, Surround = Palette.White }, new Window(0.5f, 96)],
                Right = [new Window(0.3f), new Window(0.7f), new HangingSign(0.08f, 78, Icon.Milk)],
            },
            new Prop(0.6f, 2.66f, Yard.HayBale) { Radius = 15 },
            new Prop(2.8f, 1.8f, Yard.Barrel),
            new Prop(2.82f, 1.4f, Yard.Barrel),
        ],
    };

    /// <summary>
    /// The shaft's 0.5, 0.5 is the middle of the shelter, 0.2 + 0.6 / 2 by 0.3 + 0.4 / 2. Things
    /// inside a shelter are placed in the building's tiles, not counted from the shelter's corner.
    /// </summary>
    public static Building Well => new(1, 1)
    {
        Floor = Floor.None,
        Parts =
        [
            new Shelter(0.2f, 0.3f, 0.6f, 0.4f, 68)
            {
                Narrow = true,
                Roof = new(Palette.Red, 28) { Overhang = 0.08f },
                Inside = [new Prop(0.5f, 0.5f, Yard.WellShaft) { Radius = 24 }],
            },
        ],
    };

    /// <summary>
    /// The counter stands at 1, the middle of a shelter that runs from 0.2 to 1.8, and slightly
    /// forward of its centre line at 0.5.
    /// </summary>
    public static Building MarketStall => new(2, 1)
    {
        Parts =
        [
            new Shelter(0.2f, 0.22f, 1.6f, 0.56f, 74)
            {
                Roof = new(Palette.Green, 26) { Form = RoofForm.Hip, Cover = Cover.Cloth, Overhang = 0.16f, Flare = 0 },
                Inside = [new Prop(1f, 0.55f, Yard.Counter) { Radius = 40 }],
            },
            new Prop(1.75f, 1.05f, art => Yard.Crate(art, Palette.Orange)),
        ],
    };
}
