/*
 * Turns a rank into a Building description: a footprint in tiles, a list of parts and, for the
 * highest houses, a moving layer. Each builder first derives storeys, wall height and colours from
 * the rank, then uses them throughout the parts list, so that roofs, signs and towers follow the
 * walls when these grow. When adds parts from a given rank on, and At spreads a row of colours
 * over the ranks. The records at the end are wall fixtures used by these buildings, and paint
 * themselves when their Draw is called with a wall.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// The family's own buildings grow with the town's rank: sixteen looks each, from a cottage to a palace. A step brings one
/// thing that can be seen from afar, and the old house stays recognisable in the new one.
/// </summary>
public static class Homes
{
    /// <summary>Ranks come in sixteen classes.</summary>
    public const int Classes = 16;

    /// <summary>
    /// Made for spreading into a collection expression, where an empty array adds nothing. The
    /// arguments are built before the test, so they must be constructible at ranks where they are
    /// left out. Naming T at the call lets different kinds, such as Band and Window, share one
    /// list.
    /// </summary>
    static T[] When<T>(bool so, params T[] things) => so ? things : [];

    /// <summary>
    /// Integer division gives each step a nearly equal run of ranks. Four steps change at ranks 4,
    /// 8 and 12; six change at 3, 6, 8, 11 and 14, as rank 8 gives 8 * 6 / 16 = 3. Min holds the
    /// last step for ranks of 16 and above. At least one step is needed, and adding one moves the
    /// other changes too.
    /// </summary>
    static T At<T>(int rank, params ReadOnlySpan<T> steps) => steps[Math.Min(steps.Length - 1, rank * steps.Length / Classes)];

    /// <summary>
    /// Tones shared by several builders, mixed once so that the buildings match each other.
    /// </summary>
    static readonly Ramp ivory = Palette.Plaster.Toward(Palette.White, 0.5f), teal = Palette.Green.Toward(Palette.Sky, 0.5f), royal = Palette.Blue.Toward(Palette.Plum, 0.45f);

    /// <summary>A window over every other, as many as the wall has storeys.</summary>
    static Fixture[] Column(float place, int storeys, Ramp shutters, Ramp? flowers = null) =>
        [.. Enumerable.Range(0, storeys).Select(i => new Window(place, 34 + i * 50) { Shutters = shutters, Flowers = i == storeys - 1 ? flowers : null })];

    /// <summary>
    /// Rank 0 is the cottage, 1 to 8 the family house and 9 upward the manor, so the thresholds
    /// inside each builder matter only within its own range.
    /// </summary>
    public static Building House(int rank) => rank == 0 ? Cottage : rank < 9 ? FamilyHouse(rank) : Manor(rank);

    static Building Cottage => new(3, 3)
    {
        Parts =
        [
            new Block(0.45f, 0.45f, 2f, 1.75f, 86)
            {
                // The second window on the right starts at 100, above the wall top at 86, and so
                // lies in the end of the roof; it is smaller to fit there.
                Walls = Walls.Timber, Roof = new(Palette.Red, 92) { Chimney = 0.24f },
                Left = [new Window(0.24f) { Shutters = Palette.Blue }, new Door(0.68f)], Right = [new Window(0.5f), new Window(0.5f, 100) { Width = 18, Height = 22 }],
            },
            new Prop(0.55f, 2.5f, new Bush(Palette.Leaf) { Size = 15, Blossom = Palette.White }.Draw),
            new Prop(2.72f, 1.4f, Yard.Barrel), new Prop(2.3f, 2.62f, art => Yard.Pot(art, Palette.Gold)),
        ],
    };

    /// <summary>Dormers first, then a second storey, then a gabled front, then white corners and lamps.</summary>
    static Building FamilyHouse(int rank)
    {
        // The second storey arrives at rank 4 and lifts the wall from 92 to 132. Window rows are
        // 50 apart, so the upper one spans 84 to 114 and still clears the wall top.
        var storeys = rank < 4 ? 1 : 2;
        float high = storeys == 1 ? 92 : 132;
        // Timber gives way to plaster at rank 5, together with the first corner stones; the
        // corners turn white at rank 8.
        var walls = rank < 5 ? Walls.Timber : Walls.Plaster;
        Ramp? corners = rank < 5 ? null : rank < 8 ? Palette.Stone : Palette.White;
        var trim = rank < 7 ? Palette.Wood : Palette.White;
        // From rank 6 the door moves out of the main wall into a gabled block in front of it. The
        // flag must therefore switch several things at once: the main door and the barrel go, and
        // the left window column shifts from 0.2 to 0.12 to make room. The new block begins at y
        // 2.1, inside the main one, which ends at 2.45, so no gap opens between them.
        var front = rank >= 6;
        return new(3, 3)
        {
            Parts =
            [
                new Block(0.3f, 0.25f, 2.4f, 2.2f, high)
                {
                    // Column puts windows at 34 and 84, and the band at 70 runs between the lower
                    // row, which ends at 64, and the upper. The gable window follows the wall as
                    // high + 20, 112 or 152. Dormers go from one to two at rank 2, and the ivy
                    // climbs from 54 at rank 1 to 82 at rank 8.
                    Walls = walls, Corners = corners, Roof = new(Palette.Red, 104) { Chimney = 0.2f, Dormers = rank < 2 ? [0.6f] : [0.32f, 0.72f], Trim = trim },
                    Left = [.. Column(front ? 0.12f : 0.2f, storeys, Palette.Blue, Palette.Blossom), .. When<Fixture>(!front, new Door(0.54f)), .. Column(0.86f, storeys, Palette.Blue, Palette.Gold), .. When<Fixture>(storeys > 1, new Band(70))],
                    Right = [.. Column(0.3f, storeys, Palette.Blue), .. Column(0.72f, storeys, Palette.Blue), new Window(0.5f, high + 20), new Ivy(0.97f) { Height = 50 + rank * 4 }, .. When<Fixture>(storeys > 1, new Band(70))],
                },
                .. When<Part>(front, new Block(0.95f, 2.1f, 1.05f, 0.5f, high + 10)
                {
                    Corners = corners, Walls = rank < 7 ? Walls.Timber : Walls.Plaster, Roof = new(Palette.Red, 52) { Gable = Side.Left, Trim = trim, Overhang = 0.12f },
                    Left = [new Door(0.5f) { Width = 32, Height = 50 }, new Window(0.5f, 84) { Flowers = Palette.Red }], Right = [new Window(0.5f, 84)],
                }),
                new Prop(0.5f, 2.72f, new Bush(Palette.Leaf) { Size = 16, Blossom = Palette.Blossom }.Draw),
                new Prop(2.25f, 2.78f, art => Yard.Pot(art, Palette.Blossom)),
                .. When<Part>(!front, new Prop(2.86f, 1.6f, Yard.Barrel)),
                .. When<Part>(rank >= 8, new Prop(1.0f, 2.9f, Yard.Lamp) { Radius = 7, Height = 60 }),
            ],
        };
    }

    /// <summary>A tower, a clock, a third storey, more towers, gold on every edge, and at last the crown.</summary>
    static Building Manor(int rank)
    {
        // Rank 12 brings the third storey. Its windows span 134 to 164, which is why high rises to
        // 178 with it; the other heights below are offsets from high and move along.
        var storeys = rank < 12 ? 2 : 3;
        float high = storeys == 2 ? 132 : 178;
        var roof = rank < 12 ? Palette.Red : Palette.Red.Toward(Palette.Plum, 0.25f);
        var trim = rank < 13 ? Palette.White : Palette.Gold;
        // Corner stones take a paler gold than the trim, though both change at rank 13.
        var edges = rank < 13 ? Palette.White : Palette.Gold.Toward(Palette.White, 0.62f);
        // Turret repeats this rule for its own colour; change both, or the towers and the house
        // drift apart.
        var walls = rank < 14 ? ivory : ivory.Toward(Palette.Blossom, 0.16f);
        // The parts arrive one rank after another: the clock at 10, the rear turret at 11, the
        // right front turret at 13, the cupola at 14 and the flags at 15. The left front turret is
        // there from the start. The cupola stands at high + 66, a little under the top of the 74
        // high roof, so its foot sinks into the tiles.
        return new(3, 3)
        {
            Floor = Floor.Paving,
            Parts =
            [
                .. When<Part>(rank >= 11, Turret(2.5f, 0.5f, high + 34, roof, trim, rank)),
                new Block(0.3f, 0.3f, 2.35f, 2f, high)
                {
                    Colour = walls, Corners = edges, Roof = new(roof, 74) { Trim = trim, Form = RoofForm.Hip },
                    Left = [.. Column(0.86f, storeys, Palette.Blue, Palette.Gold), .. Bands(storeys, trim)],
                    Right = [.. Column(0.28f, storeys, Palette.Blue, Palette.Blossom), .. Column(0.72f, storeys, Palette.Blue, Palette.Blossom), .. Bands(storeys, trim)],
                },
                .. When<Part>(rank >= 14, new Prop(1.48f, 1.3f, art => Ornaments.Cupola(art, roof, trim)) { Up = high + 66 }),
                new Block(0.98f, 2.06f, 1.02f, 0.5f, high + 8)
                {
                    Colour = walls, Corners = edges, Roof = new(roof, 54) { Gable = Side.Left, Trim = trim, Overhang = 0.12f },
                    Left = [new Door(0.5f) { Width = 32, Height = 50, Colour = rank < 12 ? Palette.Green : royal }, .. Enumerable.Range(1, storeys - 1).Select(i => new Window(0.5f, 34 + i * 50) { Flowers = Palette.Red }), .. When<Fixture>(rank >= 10, new Clock(0.5f, high + 26))],
                    Right = [new Window(0.5f, 84)],
                },
                Turret(0.4f, 2.24f, high + 24, roof, trim, rank),
                .. When<Part>(rank >= 13, Turret(2.56f, 2.2f, high + 24, roof, trim, rank)),
                new Prop(0.95f, 2.86f, Yard.Lamp) { Radius = 7, Height = 60 }, new Prop(2.06f, 2.86f, Yard.Lamp) { Radius = 7, Height = 60 },
            ],
            Moving = rank < 15 ? [] : [new("flags", 4, 0.16f, phase => new Prop(0, 0, art =>
            {
                // The positions repeat those of the three turrets, and each height is the turret's
                // wall plus its 66 high roof plus 2: high + 24 + 66 + 2 = high + 92, and high +
                // 102 for the rear one. Moving or resizing a turret means changing its entry here.
                // At rank 15 all three turrets exist, so no flag hangs in the air.
                foreach (var (x, y, up) in new[] { (0.4f, 2.24f, high + 92), (2.56f, 2.2f, high + 92), (2.5f, 0.5f, high + 102) })
                {
                    // The prop itself sits at the origin, so each flag gets its full place from
                    // Iso.At; closing the scope returns to that origin before the next one.
                    using (art.At(Iso.At(x, y, up)))
                    {
                        Ornaments.Flag(art, Palette.Gold, phase);
                    }
                }
            }))],
        };
    }

    /// <summary>
    /// One band fewer than storeys, at 70 and 120, in the gaps between window rows that start at
    /// 34, 84 and 134. One storey yields none; zero would make Range throw on a negative count.
    /// </summary>
    static IEnumerable<Fixture> Bands(int storeys, Ramp trim) => Enumerable.Range(1, storeys - 1).Select(i => new Band(20 + i * 50) { Colour = trim });

    /// <summary>
    /// Windows are counted down from the top, 46 apart, so they keep their distance to the roof
    /// whatever the height: 156 gives 110 and 64. Switching between 0.4 and 0.62 suggests a winding
    /// stair. The third window comes at rank 12, when the manor and with it the turret grow by 46.
    /// TopRadius equals the base radius, which keeps the sides straight.
    /// </summary>
    static Tower Turret(float x, float y, float height, Ramp roof, Ramp trim, int rank) => new(x, y, 0.32f, height)
    {
        TopRadius = 0.32f,
        Colour = rank < 14 ? ivory : ivory.Toward(Palette.Blossom, 0.16f),
        Smooth = rank >= 12,
        Roof = new(roof, 66) { Overhang = 0.1f, Trim = trim },
        Fixtures = [.. Enumerable.Range(0, rank < 12 ? 2 : 3).Select(i => new Window(i % 2 == 0 ? 0.4f : 0.62f, height - 46 - i * 46) { Width = 15, Height = 24, Frame = trim })],
    };

    public static Building Barn(int rank)
    {
        var tone = At(rank, Palette.Red.Toward(Palette.Wood, 0.55f), Palette.Red.Toward(Palette.Wood, 0.25f), Palette.Blue.Toward(Palette.Wood, 0.2f), Palette.Plum.Tint(0.1f));
        // Six colours change at ranks 3, 6, 8, 11 and 14. The straw tone ends at rank 3, just
        // where the cover below stops being thatch, so the length of this row and that threshold
        // belong together.
        var roof = At(rank, Palette.Straw, Palette.Wood.Toward(Palette.Brick, 0.3f), Palette.Brick, teal, Palette.Blue, royal);
        // Growth stops at rank 12, where the wall reaches 107.2; at rank 0 it is 76, enough for
        // the 64 high barn door.
        float high = 76 + Math.Min(rank, 12) * 2.6f;
        var trim = rank < 13 ? Palette.White : Palette.Gold;
        return new(3, 3)
        {
            Parts =
            [
                new Block(0.35f, 0.3f, 2.1f + Math.Min(rank, 8) * 0.03f, 1.9f, high)
                {
                    // Rank 3 ends the simple barn: corners appear, the plinth rises from 8 to 14
                    // and shingles replace thatch. From rank 12 the walls are brick with their own
                    // colour, and the door turns green instead of sharing the wall's tone.
                    Walls = rank < 12 ? Walls.Planks : Walls.Brick, Colour = rank < 12 ? tone : Palette.Brick.Tint(0.25f), Corners = rank < 3 ? null : trim, Plinth = rank < 3 ? 8 : 14,
                    Roof = new(roof, 88) { Gable = Side.Left, Cover = rank < 3 ? Cover.Thatch : rank < 9 ? Cover.Shingles : Cover.Tiles, Trim = trim, Dormers = rank is >= 6 ? [0.5f] : [] },
                    Left = [new BarnDoor(0.5f) { Trim = trim, Colour = rank < 12 ? tone : Palette.Green }, new Plaque(0.5f, high + 34, Icon.Basket) { Size = 26 + rank * 0.5f, Frame = trim }, .. When<Fixture>(rank >= 8, new Lantern(0.16f, 56), new Lantern(0.84f, 56))],
                    Right = [new Window(0.28f) { Arched = false }, new Window(0.72f) { Arched = false }, .. When<Fixture>(rank >= 10, new Window(0.5f, 82) { Arched = false })],
                },
                .. When<Part>(rank >= 5, new Tower(2.62f, 2.2f, 0.27f + rank * 0.005f, 84 + rank * 3) { TopRadius = 0.27f + rank * 0.005f, Colour = Palette.Steel, Smooth = true, Bands = Palette.Stone, Roof = new(roof, 34) { Overhang = 0.06f, Flare = -0.5f } }),
                new Prop(0.5f, 2.52f, Yard.HayBale) { Radius = 15 },
                .. When<Part>(rank >= 2, new Prop(0.95f, 2.74f, Yard.HayBale) { Radius = 15 }),
                new Prop(2.2f, 2.72f, rank < 4 ? Yard.Barrel : art => Yard.Crate(art, Palette.Orange)),
            ],
        };
    }

    /// <summary>
    /// The wall rises by 4.4 per rank, from 92 to 158 at rank 15.
    /// </summary>
    public static Building Silo(int rank)
    {
        // Five colours change at ranks 4, 7, 10 and 13, so the body and the roof mostly take turns
        // in changing.
        var body = At(rank, Palette.Straw.Toward(Palette.Wood, 0.35f), Palette.Wood.Tint(0.15f), Palette.Cream.Toward(Palette.Gold, 0.2f), Palette.Steel, ivory);
        // Red stands twice to make it last from rank 3 to 7. As on the barn, straw ends at rank 3
        // together with the thatch.
        var roof = At(rank, Palette.Straw, Palette.Red, Palette.Red, Palette.Green, Palette.Blue, royal);
        float high = 92 + rank * 4.4f;
        var trim = rank < 13 ? Palette.Wood : Palette.Gold;
        // A second tower joins at rank 7 at 0.8 of the main height, 98.24 by then, so it stays the
        // smaller one as both grow. Both use equal radii at foot and top and are therefore
        // straight cylinders.
        return new(2, 2)
        {
            Parts =
            [
                .. When<Part>(rank >= 7, new Tower(1.46f, 0.62f, 0.34f, high * 0.8f) { TopRadius = 0.34f, Colour = body, Smooth = true, Bands = rank >= 10 ? Palette.Sky : null, Roof = new(roof, 44) { Overhang = 0.07f, Flare = -0.35f, Trim = trim } }),
                new Tower(0.9f, 0.95f, 0.54f, high)
                {
                    TopRadius = 0.54f, Colour = body, Smooth = true, Bands = rank < 2 ? null : rank < 7 ? Palette.Gold.Tint(0.2f) : Palette.Sky,
                    Roof = new(roof, 58 + rank * 1.6f) { Overhang = 0.1f, Flare = rank < 3 ? 0.1f : -0.4f, Cover = rank < 3 ? Cover.Thatch : Cover.Tiles, Trim = trim },
                    Fixtures = [new Door(0.34f) { Width = 22, Height = 36, Colour = rank < 8 ? Palette.Wood : Palette.Blue }, new Plaque(0.42f, 84, Icon.Wheat) { Size = 25 }, new Ladder(0.78f)],
                },
                new Prop(0.45f, 1.66f, art => Yard.Sack(art)), new Prop(0.72f, 1.8f, art => Yard.Sack(art, Palette.White)),
                .. When<Part>(rank >= 4, new Prop(1.7f, 1.5f, art => Yard.Crate(art, Palette.Gold))),
            ],
        };
    }

    public static Building CostumeCabin(int rank)
    {
        // The wood tone covers ranks 0 to 3, the same ranks that use planks below; from rank 4 the
        // tones are meant for plaster.
        var wall = At(rank, Palette.Wood.Tint(0.3f), Palette.Plaster.Toward(Palette.Blossom, 0.35f), Palette.Plaster.Toward(Palette.Sky, 0.25f), ivory);
        var roof = At(rank, Palette.Blossom.Toward(Palette.Red, 0.35f), Palette.Plum, teal, royal);
        var storeys = rank < 8 ? 1 : 2;
        // With one storey the wall gains a pixel per rank, 82 to 89, then jumps to 122 at rank 8
        // to hold the windows at 84, which end at 114.
        float high = storeys == 1 ? 82 + rank : 122;
        var trim = rank < 13 ? Palette.White : Palette.Gold;
        return new(2, 2)
        {
            Parts =
            [
                new Block(0.26f, 0.26f, 1.46f, 1.32f, high)
                {
                    // The sign alternates with the rank, a dress on even ranks and a hat on odd
                    // ones, so even a step without new parts shows. Its height follows the wall as
                    // high + 24, which puts it in the gable above the eave.
                    Walls = rank < 4 ? Walls.Planks : Walls.Plaster, Colour = wall, Corners = rank < 4 ? null : trim, Plinth = 10,
                    Roof = new(roof, 74) { Gable = Side.Left, Trim = trim, Flare = 0.34f, Dormers = rank >= 5 ? [0.5f] : [] },
                    Left = [new Wardrobe(0.3f), new Door(0.74f) { Colour = roof, Surround = trim }, new Plaque(0.5f, high + 24, rank % 2 == 0 ? Icon.Dress : Icon.Hat) { Size = 27, Frame = trim }, .. When<Fixture>(storeys > 1, new Window(0.3f, 84) { Flowers = Palette.Blossom }, new Window(0.72f, 84) { Flowers = Palette.Blossom })],
                    Right = [new Window(0.5f) { Flowers = Palette.Gold }, .. When<Fixture>(storeys > 1, new Window(0.5f, 84))],
                },
                .. When<Part>(rank >= 11, new Tower(1.72f, 1.5f, 0.22f, high + 8) { TopRadius = 0.22f, Colour = wall, Roof = new(roof, 46) { Overhang = 0.07f, Trim = trim }, Fixtures = [new Window(0.4f, 74) { Width = 12, Height = 20 }] }),
                new Prop(0.4f, 1.72f, Tailoring.Dummy) { Radius = 8, Height = 40 },
                .. When<Part>(rank >= 3, new Prop(1.5f, 1.82f, art => Yard.Pot(art, Palette.Blossom))),
            ],
        };
    }

    public static Building Nursery(int rank)
    {
        var wall = At(rank, Palette.Plaster.Toward(Palette.Gold, 0.3f), Palette.Plaster.Toward(Palette.Sky, 0.25f), ivory);
        var roof = At(rank, Palette.Orange, Palette.Sky.Toward(Palette.Blue, 0.3f), Palette.Green, Palette.Plum.Tint(0.1f));
        var storeys = rank < 7 ? 1 : 2;
        float high = storeys == 1 ? 84 : 128;
        var trim = rank < 13 ? Palette.White : Palette.Gold;
        // At rank 7 the second storey lifts the bear sign from 46 to 92 and a window takes its old
        // place. At rank 3 the single middle dormer becomes two at the sides, which frees 0.5 for
        // the chimney.
        return new(3, 3)
        {
            Parts =
            [
                .. When<Part>(rank >= 10, new Tower(2.52f, 0.6f, 0.3f, high + 26) { TopRadius = 0.3f, Colour = wall, Roof = new(roof, 56) { Overhang = 0.09f, Trim = trim } }),
                new Block(0.3f, 0.3f, 2.1f, 1.5f, high)
                {
                    Colour = wall, Corners = trim, Plinth = 12,
                    Roof = new(roof, 78) { Trim = trim, Dormers = rank < 3 ? [0.5f] : [0.28f, 0.74f], Chimney = rank < 3 ? null : 0.5f },
                    Left = [new Window(0.16f) { Shutters = Palette.Green }, new Door(0.48f) { Colour = Palette.Red, Width = 30 }, new Window(0.82f) { Shutters = Palette.Green }, .. When<Fixture>(storeys > 1, new Band(68), new Window(0.16f, 82), new Window(0.48f, 82) { Flowers = Palette.Red }, new Window(0.82f, 82))],
                    Right = [new Plaque(0.5f, storeys > 1 ? 92 : 46, Tailoring.Bear) { Size = 36, Frame = roof }, .. When<Fixture>(storeys > 1, new Window(0.5f))],
                },
                new Prop(0.62f, 2.42f, Play.Sandpit) { Radius = 26, Height = 6 },
                .. When<Part>(rank >= 2, new Prop(1.66f, 2.05f, art => Play.Blocks(art)) { Radius = 12, Height = 18 }),
                new Prop(2.2f, 2.05f, art => Play.RockingHorse(art)) { Radius = 14, Height = 26 },
                .. When<Part>(rank >= 5, new Prop(2.78f, 1.75f, art => Play.Slide(art, roof)) { Radius = 18, Height = 40 }),
            ],
        };
    }
}

/// <summary>Double doors with a white cross, high enough for a hay cart.</summary>
public sealed record BarnDoor(float Place) : Fixture(Place, 0)
{
    public Ramp Colour { get; init; } = Palette.Red;
    public Ramp Trim { get; init; } = Palette.White;

    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        // The door has fixed measures, 64 by 64 with its frame, so the wall must be at least that
        // high and wide.
        var frame = Shape.Box(u - 32, -64, u + 32, 0, 3);
        wall.Shadow(art, frame);
        art.Solid(frame, wall.Lit(Trim), 0.5f);
        foreach (var side in new[] { -1, 1 })
        {
            // near is the edge at the middle gap and far the outer one. Side -1 mirrors them, so
            // the same lines below draw both leaves, but the boxes need Min and Max to keep left
            // before right. The leaves end at 28 and the frame at 32, which leaves a rim of 4.
            float near = u + side * 1.4f, far = u + side * 28;
            var leaf = Shape.Box(Math.Min(near, far), -59, Math.Max(near, far), 0, 1.5f);
            art.Solid(leaf, wall.Lit(Colour), 0.5f);
            art.Line(Shape.Lines(false, new(near + side * 2, -57), new(far - side * 2, -2)), wall.Lit(Trim)[0], 3.4f);
            art.Line(Shape.Lines(false, new(far - side * 2, -57), new(near + side * 2, -2)), wall.Lit(Trim)[0], 3.4f);
            art.Line(Shape.Box(Math.Min(near, far) + 2, -57, Math.Max(near, far) - 2, -2, 1), wall.Lit(Trim)[0], 3);
        }
    }
}

/// <summary>Rungs up a tower's side.</summary>
public sealed record Ladder(float Place) : Fixture(Place, 0)
{
    protected override void Draw(Art art, Facade wall, float u)
    {
        SKPoint P(float side, float v) => wall.At(side * 7, v, 3);
        // Rungs start at 10 and repeat every 11 while below Height - 8: a wall 92 high gets seven,
        // the last at 76. A wall of 18 or less gets none.
        for (var v = 10f; v < wall.Height - 8; v += 11)
        {
            art.Line(Shape.Lines(false, P(-1, v), P(1, v)), Palette.Wood[-0.2f], 3);
        }

        foreach (var side in new[] { -1f, 1f })
        {
            art.Line(Shape.Lines(false, P(side, 2), P(side, wall.Height - 6)), Palette.Wood[-0.9f], 4);
            art.Line(Shape.Lines(false, P(side, 2), P(side, wall.Height - 6)), Palette.Wood[0.2f], 2);
        }
    }
}

/// <summary>A shop window with clothes on hangers.</summary>
public sealed record Wardrobe(float Place, float Up = 26) : Fixture(Place, Up)
{
    protected override void Draw(Art art, Facade wall, float u)
    {
        using (art.In(wall.Plane()))
        {
            // The pane is 38 by 38. The frame is 4 wider on each side, 5 higher and 3 lower, and
            // the ledge at the end hides its bottom edge.
            var pane = Window.Arch(u - 19, -Up - 38, u + 19, -Up, true);
            var frame = Window.Arch(u - 23, -Up - 43, u + 23, -Up + 3, true);
            wall.Shadow(art, frame);
            art.Solid(frame, wall.Lit(Palette.White), 0.5f);
            art.Fill(pane, new(u, -Up - 38), new(u, -Up), wall.Lit(Palette.DarkWood)[-0.3f], wall.Lit(Palette.Gold)[0.1f]);
            using (art.In(pane))
            {
                art.Line(Shape.Lines(false, new(u - 18, -Up - 27), new(u + 18, -Up - 27)), wall.Lit(Palette.Gold)[0], 2);
                // Garments hang 11 apart and their hems reach 7 to each side, so neighbours
                // overlap by 3 and the later one lies in front. The outer hems end at 18, just
                // within the pane's 19.
                foreach (var (x, ramp) in new[] { (-11f, Palette.Red), (0f, Palette.Sky), (11f, Palette.Green) })
                {
                    art.Solid(Shape.Smooth(u + x - 3, -Up - 26, u + x + 3, -Up - 26, u + x + 4, -Up - 16, u + x + 7, -Up - 3, u + x - 7, -Up - 3, u + x - 4, -Up - 16), wall.Lit(ramp), 0.8f, 0.8f);
                }
            }
        }

        wall.Ledge(art, u - 25, u + 25, Up - 5, Up, 5, Palette.White);
    }
}
