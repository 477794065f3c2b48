/*
 * Composes four 4 by 4 places from parts at tile coordinates, each Building made anew when its
 * property is read. The hill and the mine are stacks of terraces in which each level starts at the
 * height where the one below ends (0, 48, 98, 136 on the hill; 0, 62, 128, 196 in the mine), and a
 * prop standing on a level repeats that height in Up. Change a terrace's top and the levels and
 * props above it must follow. Trail and Rails paint the ground that leads to the cave and the mine
 * gate.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Where the family goes out to gather: hill, shore and mine, and the harbour beside them.</summary>
public static class Places
{
    /// <summary>
    /// Everything scales from the one height: a pine of 110 gets a spread of 35.2 and four skirts,
    /// while one of exactly 100 still has three. The prop's own Height is only 0.7 of the tree, 77
    /// for the pine of 110.
    /// </summary>
    static Prop Pine(float x, float y, float height, float up = 0) => new(x, y, new Conifer(Palette.Pine) { Height = height, Spread = height * 0.32f, Skirts = height > 100 ? 4 : 3 }.Draw) { Up = up, Radius = 14, Height = height * 0.7f };
    /// <summary>
    /// Size scales the drawing and the prop's bounds together, so 1.5 gives a radius of 18 and a
    /// height of 39. Leaving out the cap colour means red.
    /// </summary>
    static Prop Toadstool(float x, float y, float size, float up = 0, Ramp? cap = null) => new(x, y, art => Wild.Toadstool(art, cap ?? Palette.Red, size)) { Up = up, Radius = 12 * size, Height = 26 * size };

    /// <summary>The mushroom hill.</summary>
    public static Building Mountain => new(4, 4)
    {
        Ground = art => Trail(art, (2.3f, 3.6f), (2.2f, 3.4f), (1.95f, 3.1f)),
        Parts =
        [
            Pine(0.45f, 1.2f, 96), Pine(1.3f, 0.4f, 110),
            new Terrace(1.85f, 1.85f, 1.42f, 0, 48) { Turf = forest, Seed = 2 },
            Pine(0.85f, 1.5f, 100, 48), Pine(1.55f, 0.85f, 112, 48), Pine(2.45f, 0.95f, 104, 48),
            new Terrace(1.75f, 1.7f, 0.86f, 48, 98) { Turf = forest.Tint(0.1f), Seed = 4, Corners = 12 },
            Pine(1.4f, 1.3f, 108, 98), Pine(2f, 1.3f, 92, 98),
            new Terrace(1.68f, 1.6f, 0.4f, 98, 136) { Turf = forest.Tint(0.2f), Seed = 3, Corners = 9 },
            Pine(1.66f, 1.56f, 92, 136),
            Toadstool(1.3f, 2.2f, 1.3f, 98), Toadstool(2.3f, 1.75f, 1f, 98, Palette.Orange),
            new Prop(2.05f, 3.02f, Wild.CaveMouth) { Radius = 4, Height = 4 },
            Toadstool(0.95f, 2.6f, 1.5f, 48, Palette.Orange), Pine(2.95f, 1.9f, 92, 48), Toadstool(2.7f, 2.35f, 1.1f, 48, Palette.Plum),
            Pine(0.42f, 2.75f, 88), Pine(3.55f, 2.6f, 80),
            Toadstool(0.75f, 3.3f, 1.7f), Toadstool(1.2f, 3.62f, 1f, 0, Palette.Orange), Toadstool(2.75f, 3.66f, 1.1f, 0, Palette.Orange),
            new Prop(3.42f, 3.3f, art => Wild.Signpost(art, Icon.Feather)) { Radius = 6, Height = 44 },
        ],
        Moving = [new("smoke", 8, 0.14f, phase => new Prop(2.05f, 3.02f, art => Fire.Smoke(art, phase)) { Up = 40 }) { Working = true, Airy = true }],
    };

    /// <summary>
    /// Mountain tints this by 0.1 and 0.2 for the upper terraces, so the turf changes step by step
    /// towards the top. It may stand below its user because Mountain is a property evaluated on
    /// demand; a static field initialised above it would read it before it was set.
    /// </summary>
    static readonly Ramp forest = Palette.Grass.Toward(Palette.Leaf, 0.55f);

    /// <summary>The mine, its rails running out into the day.</summary>
    public static Building Mine => new(4, 4)
    {
        Ground = art => Rails(art, 2.1f, 2.9f, 4f),
        Parts =
        [
            new Terrace(0.95f, 1.25f, 0.66f, 0, 104) { Rock = ore, Turf = null, Seed = 9, Corners = 8, Slope = 0.3f, Uneven = 0.26f },
            new Terrace(1.98f, 1.75f, 1.36f, 0, 62) { Rock = ore, Turf = null, Seed = 7, Corners = 12, Slope = 0.16f, Uneven = 0.2f },
            new Terrace(1.9f, 1.45f, 0.92f, 62, 128) { Rock = ore.Tint(0.05f), Turf = null, Seed = 5, Corners = 9, Slope = 0.24f, Uneven = 0.28f },
            new Prop(2.85f, 1.7f, art => Wild.Crystals(art, Palette.Blossom)) { Up = 62 },
            new Terrace(1.62f, 1.2f, 0.46f, 128, 196) { Rock = ore.Tint(0.1f), Turf = Palette.Grass, Seed = 3, Corners = 8, Slope = 0.5f, Uneven = 0.26f },
            new Prop(1.6f, 1.18f, new Conifer(Palette.Pine) { Height = 62, Spread = 22, Skirts = 3 }.Draw) { Up = 196 },
            new Prop(2.3f, 1.8f, new Bush(Palette.Leaf) { Size = 14 }.Draw) { Up = 128 },
            new Prop(2.1f, 2.86f, Wild.MineGate) { Radius = 4, Height = 4 },
            new Prop(0.85f, 2.85f, art => Wild.Crystals(art, Palette.Sky)) { Radius = 14, Height = 30 },
            new Prop(3.45f, 2.3f, art => Wild.Crystals(art, Palette.Gold)) { Radius = 14, Height = 30 },
            new Prop(2.36f, 3.5f, art => Works.OreCart(art, Palette.Gold)) { Radius = 22 },
            new Prop(1.2f, 3.45f, Works.CoalHeap) { Radius = 16, Height = 12 },
            new Prop(3.2f, 3.1f, Yard.Barrel),
            new Prop(1.66f, 3.72f, art => Wild.Signpost(art, Icon.Pickaxe)) { Radius = 6, Height = 44 },
        ],
        Moving = [new("dust", 8, 0.12f, phase => new Prop(2.25f, 2.8f, art => Fire.Smoke(art, phase)) { Up = 14 }) { Working = true, Airy = true }],
    };

    /// <summary>
    /// Shared by the mine's terraces, the upper two tinted by 0.05 and 0.1 as they rise. Those
    /// terraces set Turf to null except the topmost, which is grassed and carries the conifer at
    /// 196.
    /// </summary>
    static readonly Ramp ore = Palette.Stone.Toward(Palette.Iron, 0.22f);

    /// <summary>Sand, shells and a jetty; the water beyond belongs to the river.</summary>
    public static Building Sea => new(4, 4)
    {
        Floor = Floor.None,
        Ground = art => Shore.Beach(art, 4, 4, 3.75f),
        Parts =
        [
            new Prop(0.6f, 0.7f, art => Wild.Palm(art, 1)) { Radius = 24, Height = 90 },
            new Prop(1.15f, 0.4f, art => Wild.Palm(art, 0.76f)) { Radius = 20, Height = 70 },
            new Block(2.1f, 0.35f, 1.35f, 1.05f, 66)
            {
                Walls = Walls.Planks, Colour = Palette.Sky.Tint(0.35f), Plinth = 0,
                Roof = new(Palette.Straw, 54) { Cover = Cover.Thatch, Gable = Side.Left },
                Left = [new Door(0.5f) { Colour = Palette.White, Surround = Palette.Wood, Height = 40 }, new Plaque(0.5f, 78, Icon.Fish) { Size = 26 }],
                Right = [new Window(0.5f, 26) { Arched = false, Height = 22 }],
            },
            new Prop(0.85f, 2.1f, art => Stalls.Parasol(art, Palette.Red, Palette.Cream)) { Radius = 40, Height = 80 },
            new Prop(3.35f, 2.1f, art => Works.Rack(art, Palette.Steel, fish: true)) { Radius = 28, Height = 50 },
            new Prop(1.55f, 3, art => Shore.Shells(art)) { Radius = 2, Height = 2 },
            new Prop(2.3f, 3.1f, art => Harbour.Jetty(art, 1.75f)) { Radius = 4, Height = 4 },
            new Prop(0.5f, 3.1f, art => Yard.Crate(art, Palette.Sky)),
            new Prop(0, 4, art => new Rock(20).Draw(art)) { Radius = 20, Height = 20 }, new Prop(4, 4, art => new Rock(17).Draw(art)) { Radius = 17, Height = 17 },
        ],
    };

    /// <summary>Where the trading ship lies.</summary>
    public static Building Harbor => new(4, 4)
    {
        Floor = Floor.Paving,
        Ground = art => Shore.Quay(art, 4, 4),
        Parts =
        [
            new Block(0.35f, 0.4f, 1.9f, 1.35f, 92)
            {
                // Chimney and dormer places are fractions of the ridge, which runs along x here
                // because the gable is left at its default, the right side. The dormer is at x =
                // 0.35 + 1.9 * 0.5 = 1.3, straight above the door, and the chimney at 0.35 + 1.9 *
                // 0.85 = 1.965.
                Walls = Walls.Brick, Colour = Palette.Brick.Tint(0.3f), Corners = Palette.White,
                Roof = new(Palette.Blue, 78) { Trim = Palette.White, Dormers = [0.5f], Chimney = 0.85f },
                Left = [new Door(0.5f) { Colour = Palette.Blue, Width = 36 }, new Window(0.16f), new Window(0.84f)],
                Right = [new Window(0.5f) { Flowers = Palette.Gold }, new HangingSign(0.1f, 86, Icon.Anchor)],
            },
            new Tower(3.15f, 0.85f, 0.42f, 128)
            {
                TopRadius = 0.32f, Colour = Palette.White, Smooth = true, Bands = Palette.Red,
                Roof = new(Palette.Red, 42) { Overhang = 0.08f },
                Fixtures = [new Door(0.36f) { Colour = Palette.Blue, Height = 38, Width = 22 }, new Lamp(0.4f, 104)],
            },
            new Prop(2.55f, 3, Shore.Crane) { Radius = 20, Height = 90 },
            new Prop(0.6f, 2.5f, art => Works.BarrelStack(art)) { Radius = 30, Height = 34 },
            new Prop(1.5f, 2.95f, art => Yard.Crate(art, Palette.Orange)),
            new Prop(1.8f, 3.2f, art => Yard.Crate(art, Palette.Red)),
            new Prop(3.5f, 2.75f, art => Yard.Sack(art)),
            new Prop(0.4f, 3.6f, art => Shore.Bollard(art)), new Prop(1.7f, 3.6f, art => Shore.Bollard(art)), new Prop(3.4f, 3.6f, art => Shore.Bollard(art)),
        ],
    };

    /// <summary>A trodden path through the given tiles.</summary>
    static void Trail(Art art, params (float X, float Y)[] points)
    {
        // Tiles become screen points before smoothing, so the widths and distances below are in
        // screen units and not in tiles.
        var way = Shape.Smooth([.. points.Select(p => Iso.At(p.X, p.Y))], false);
        // Six units wider than the path laid over it, which leaves a darker border of three on
        // either side.
        art.Line(way, Palette.Path[-0.7f].Alpha(0.8f), 46, 1);
        art.Line(way, Palette.Path[0.05f], 40, 1);
        using var measure = new SKPathMeasure(way);
        // Stones start 8 units in and follow every 15, at 8, 23, 38 and so on; a path of 8 units
        // or less gets none.
        for (var d = 8f; d < measure.Length; d += 15)
        {
            var p = measure.GetPosition(d);
            // Each stone is scattered off the centre line, less up and down than sideways, and is
            // about half as high as it is wide, to lie flat in the slanted view.
            art.Fill(Shape.Blob(art.Dice, p.X + art.Dice.Wobble(16), p.Y + art.Dice.Wobble(6), 8, 4.4f), Palette.Stone[art.Dice.Between(0, 0.4f)]);
        }
    }

    /// <summary>
    /// A railway track along y, centred on x; the fence part of the same name is something else.
    /// The mine passes x 2.1 to line up with its gate, and 4 as the end so that the track runs to
    /// the edge of the footprint.
    /// </summary>
    internal static void Rails(Art art, float x, float from, float to)
    {
        // Sleepers go down first, so that the rails lie on top. From 2.9 to 4 there are seven, the
        // last at 3.86, since the end itself is excluded.
        for (var y = from; y < to; y += 0.16f)
        {
            art.Line(Shape.Lines(false, Iso.At(x - 0.24f, y), Iso.At(x + 0.24f, y)), Palette.DarkWood[-0.2f], 6);
        }

        // The rails are 0.3 of a tile apart and the sleepers 0.48 long, so each sleeper sticks out
        // 0.09 beyond either rail.
        foreach (var side in new[] { -0.15f, 0.15f })
        {
            var rail = Shape.Lines(false, Iso.At(x + side, from), Iso.At(x + side, to));
            art.Line(rail, Palette.Iron[-0.8f], 4);
            // A thinner, lighter line shifted up by 1.4 makes the lit top of the rail; the dark
            // one beneath stays visible as its side.
            art.Line(rail.Moved(0, -1.4f), Palette.Iron[0.5f], 2);
        }
    }
}
