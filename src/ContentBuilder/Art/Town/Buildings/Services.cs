/*
 * Builds the buildings the town shares as lists of parts, with named spots where other pictures
 * are hung or stood later. The properties that build one here make a new Building at each read, so
 * changing a returned one does not alter the next. Noticeboard and Portico are parts of their own:
 * Draw paints them from back to front, and Ground gives their footprint and the shadow they cast.
 * One footprint unit is 64 pixels along a wall, which is why widths are multiplied by 64 before a
 * Facade is made.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What the whole town uses: orders, letters, stalls, carts and the university.</summary>
public static class Services
{
    /// <summary>Twelve places for order sheets; the sheets are pictures of their own and hang at the spots "sheet0" to "sheet11".</summary>
    public static Building OrderBoard => new(2, 1)
    {
        Parts = [new Noticeboard(0.2f, 0.5f, 1.6f), new Prop(0.24f, 0.84f, new Bush(Palette.Leaf) { Size = 11, Blossom = Palette.Gold }.Draw), new Prop(1.8f, 0.84f, art => Yard.Crate(art, Palette.Red)) { Scale = 0.8f }],
        Spots = Enumerable.Range(0, 12).ToDictionary(i => $"sheet{i}", Noticeboard.Sheet),
    };

    /// <summary>
    /// The "unread" spot uses the same ground point as the box but is lifted to 66, which leaves 22
    /// pixels above the box's height of 44.
    /// </summary>
    public static Building Mailbox => new(1, 1)
    {
        Floor = Floor.None,
        Parts = [new Prop(0.5f, 0.5f, Post.Box) { Radius = 13, Height = 44 }, new Prop(0.26f, 0.66f, new Bush(Palette.Leaf) { Size = 9, Blossom = Palette.Blossom }.Draw)],
        Spots = new() { ["unread"] = Iso.At(0.5f, 0.5f, 66) },
    };

    public static Building Kiosk => TownBuildings.MarketStall;

    /// <summary>Carts wait here for the next shopper; they stand at "cart0" to "cart2".</summary>
    public static Building ShoppingCart => new(2, 2)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Shelter(0.22f, 0.2f, 1.56f, 0.72f, 78)
            {
                Posts = Palette.White, Roof = new(Palette.Sky, 34) { Cover = Cover.Cloth, Form = RoofForm.Hip, Overhang = 0.14f, Flare = 0 },
                Inside = [new Prop(1f, 0.42f, Yard.Bench) { Radius = 20, Height = 20 }],
            },
            new Prop(0.3f, 1.62f, art => Wild.Signpost(art, Icon.Basket)) { Radius = 6, Height = 44 },
        ],
        Spots = new() { ["cart0"] = Iso.At(0.62f, 1.3f), ["cart1"] = Iso.At(1.12f, 1.3f), ["cart2"] = Iso.At(1.62f, 1.3f) },
    };

    /// <summary>
    /// The front window columns stand in two pairs with a gap between them, where the portico
    /// covers the middle of the wall. The portico starts at 2.05 while the block ends at 0.35 + 1.8
    /// = 2.15, so the two overlap a little and no gap shows. The flag shares the tower's ground
    /// point, and its 302 is the tower's 236 plus the roof's 66: change these together or the flag
    /// leaves the tip.
    /// </summary>
    public static Building University
    {
        get
        {
            Ramp wall = Palette.Plaster.Toward(Palette.White, 0.4f), roof = Palette.Green.Toward(Palette.Sky, 0.5f);
            // Stacks two windows at one place along the wall, the upper at 84, so that the storeys
            // line up on both sides of the band at 70.
            Fixture[] Column(float place) => [new Window(place) { Height = 32 }, new Window(place, 84)];
            return new(4, 4)
            {
                Floor = Floor.Paving,
                Parts =
                [
                    new Block(0.35f, 0.35f, 3.3f, 1.8f, 134)
                    {
                        Walls = Walls.Brick, Colour = Palette.Brick.Tint(0.3f), Corners = Palette.White, Roof = new(roof, 92) { Form = RoofForm.Hip, Trim = Palette.White },
                        Left = [.. Column(0.1f), .. Column(0.24f), .. Column(0.76f), .. Column(0.9f), new Band(70) { Colour = Palette.White }],
                        Right = [.. Column(0.3f), .. Column(0.7f), new Band(70) { Colour = Palette.White }],
                    },
                    new Tower(2f, 1.35f, 0.52f, 236)
                    {
                        TopRadius = 0.5f, Colour = wall, Smooth = true, Roof = new(roof, 66) { Overhang = 0.1f, Flare = -0.7f, Trim = Palette.Gold },
                        Fixtures = [new Window(0.32f, 186) { Width = 18 }, new Window(0.68f, 186) { Width = 18 }],
                    },
                    new Portico(1.3f, 2.05f, 1.4f, 0.7f, 104) { Roof = roof },
                    new Prop(0.62f, 2.95f, art => Wild.Topiary(art)) { Radius = 13, Height = 46 }, new Prop(3.4f, 2.95f, art => Wild.Topiary(art)) { Radius = 13, Height = 46 },
                    new Prop(1.1f, 3.45f, Yard.Lamp) { Radius = 7, Height = 60 }, new Prop(2.95f, 3.45f, Yard.Lamp) { Radius = 7, Height = 60 },
                ],
                Moving = [new("flag", 4, 0.16f, phase => new Prop(2f, 1.35f, art => Ornaments.Flag(art, Palette.Blue, phase, 1.2f)) { Up = 302 })],
            };
        }
    }
}

/// <summary>A roofed board for notices, looking to the lower left.</summary>
internal sealed record Noticeboard(float X, float Y, float Width) : Part
{
    public Action<Art> Crest { get; init; } = Icon.Letter;

    /// <summary>Hangs on the board for good; it is told the board's width.</summary>
    public Action<Art, float>? Notices { get; init; }

    /// <summary>
    /// Lower and upper edge of the board in pixels above the ground. Sheet, the posts, the roof and
    /// the crest are measured from high, so they move with it.
    /// </summary>
    const float low = 20, high = 92;

    /// <summary>Where a sheet's middle hangs: three rows of four, below the eaves.</summary>
    public static SKPoint Sheet(int index) => new Facade(Side.Left, Iso.At(0.2f, 0.5f), 1.6f * 64, high).At(15.5f + index % 4 * 23.8f, high - 27 - index / 4 * 17.5f, 3);

    /// <summary>
    /// Paints posts, board, notices, roof and crest in that order, so the eaves lie over the
    /// board's top edge and the crest over the roof.
    /// </summary>
    public override void Draw(Art art)
    {
        var wall = new Facade(Side.Left, Iso.At(X, Y), Width * 64, high);
        foreach (var u in new[] { 4f, wall.Length - 4 })
        {
            // A wide dark line with a narrower light one over it, shifted slightly left, leaves a
            // dark rim that makes the post look round.
            art.Line(Shape.Lines(false, wall.At(u, 0), wall.At(u, high + 4)), Palette.Wood[-0.9f], 10);
            art.Line(Shape.Lines(false, wall.At(u, 0), wall.At(u, high + 4)).Moved(-0.6f, 0), Palette.Wood[0.15f], 7);
        }

        // Inside the wall's plane x runs along the wall and y is negative upwards, so the board
        // reaches from -92 to -20.
        using (art.In(wall.Plane(2)))
        {
            var board = Shape.Box(0, -high, wall.Length, -low, 4);
            art.Solid(board, Palette.Wood, 0.6f);
            var cork = Shape.Box(5, -high + 5, wall.Length - 5, -low - 5, 2);
            art.Fill(cork, new(0, -high), new(0, -low), Palette.Straw.Toward(Palette.Wood, 0.55f)[-0.15f], Palette.Straw.Toward(Palette.Wood, 0.55f)[0.1f]);
            // The eaves' shadow is clipped to the cork, so it does not spill onto the wooden
            // frame.
            using (art.In(cork))
            {
                art.Line(Shape.Lines(false, new(0, -high + 6), new(wall.Length, -high + 6)), Palette.Shadow.Alpha(0.35f), 8, 2);
            }

            // Called while the plane is still open: the notices are drawn in wall coordinates,
            // with y = 0 at the ground, and slant with the board.
            Notices?.Invoke(art, wall.Length);
        }

        new RoofShape(X - 0.02f, Y - 0.13f, Width + 0.04f, 0.26f, high + 6, new Roof(Palette.Red, 22) { Overhang = 0.09f }).Draw(art);
        var crest = wall.At(wall.Length / 2, high + 32, 6);
        art.Solid(Shape.Circle(crest.X, crest.Y, 15), Palette.Gold, 0.8f);
        // Scales the picture to 22 pixels and starts it 11 left of and above the crest's middle,
        // which centres it on the disc.
        using (art.At(crest.X - 11, crest.Y - 11, 22 / Icon.Size))
        {
            Crest(art);
        }
    }

    /// <summary>
    /// The footprint is a strip 0.1 deep around the board's line. The shadow comes from a line at
    /// 116, between the roof's foot at 98 and its top at 120.
    /// </summary>
    public override (SKPath, SKPath) Ground(Sun sun) =>
        (Shape.Lines(true, Iso.At(X, Y - 0.05f), Iso.At(X + Width, Y - 0.05f), Iso.At(X + Width, Y + 0.05f), Iso.At(X, Y + 0.05f)), sun.Cast((X, Y, high + 24), (X + Width, Y, high + 24)));
}

/// <summary>Columns under a gable, with steps before them.</summary>
internal sealed record Portico(float X, float Y, float Width, float Depth, float Height) : Part
{
    public Ramp Roof { get; init; } = Palette.Blue;

    /// <summary>
    /// Works from the back to the front and from the ground up: steps, rear wall with door,
    /// columns, beam, gable, roof. A different order would let the rear wall cover the columns.
    /// </summary>
    public override void Draw(Art art)
    {
        // The lowest and widest step comes first. Step 2 fills heights 0 to 5, step 1 5 to 10 and
        // step 0 10 to 15, so the floor lies at 15, where the rear wall and the columns start.
        for (var i = 2; i >= 0; i--)
        {
            Solids.Box(art, X - 0.08f * i, Y, Width + 0.16f * i, Depth + 0.1f * i, (2 - i) * 5, (3 - i) * 5, Palette.Stone.Tint(0.2f));
        }

        var back = new Facade(Side.Left, Iso.At(X, Y, 15), Width * 64, Height - 15);
        using (art.In(back.Plane()))
        {
            art.Fill(Shape.Box(0, -Height + 15, back.Length, 0), Palette.Plaster[-0.45f]);
            var door = Window.Arch(back.Length / 2 - 19, -56, back.Length / 2 + 19, 0, true);
            art.Solid(door, Palette.Blue, 0.6f);
            art.Line(Shape.Lines(false, new(back.Length / 2, -56), new(back.Length / 2, 0)), Palette.Blue[-1], 2);
            foreach (var side in new[] { -5f, 5f })
            {
                art.Fill(Shape.Circle(back.Length / 2 + side, -24, 2.2f), Palette.Gold[0.2f]);
            }
        }

        foreach (var k in new[] { 0.08f, 0.36f, 0.64f, 0.92f })
        {
            using (art.At(Iso.At(X + Width * k, Y + Depth - 0.08f, 15)))
            {
                Solids.Drum(art, 8, 0, 5, Palette.White);
                // Heights here count from the floor at 15. The capital ends at Height - 16, so on
                // the ground's scale it stops at Height - 1, just under the beam.
                Solids.Drum(art, 6, 5, Height - 22, Palette.White, 5.2f);
                Solids.Drum(art, 8, Height - 22, Height - 16, Palette.White);
            }
        }

        Solids.Box(art, X - 0.04f, Y, Width + 0.08f, Depth + 0.02f, Height, Height + 10, Palette.White);
        var shape = new RoofShape(X, Y, Width, Depth, Height + 10, new Roof(Roof, 46) { Gable = Side.Left, Trim = Palette.White, Overhang = 0.08f });
        // GableOver gives heights from the ground, but this facade stands on the beam, so Height +
        // 10 is taken off. The null check is waived because the roof was made with its gable on
        // this same side; change both sides together.
        var gable = new Facade(Side.Left, Iso.At(X, Y + Depth, Height + 10), Width * 64, 0, u => shape.GableOver(Side.Left)!(u) - Height - 10);
        using (art.In(gable.Plane()))
        {
            art.Fill(gable.Outline(), Palette.White[-0.1f]);
            using (art.At(gable.Length / 2 - 13, -32, 26 / Icon.Size))
            {
                Icon.Book(art);
            }
        }

        // The roof comes after the gable, so its trim and overhang lie over the gable's edges.
        shape.Draw(art);
    }

    public override (SKPath, SKPath) Ground(Sun sun) =>
        (Shape.Lines(true, Iso.At(X, Y), Iso.At(X + Width, Y), Iso.At(X + Width, Y + Depth), Iso.At(X, Y + Depth)), sun.Cast((X, Y, Height), (X + Width, Y, Height), (X + Width, Y + Depth, Height), (X, Y + Depth, Height)));
}
