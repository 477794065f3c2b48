/*
 * Builds the fenced pens and the stable as Building values, made anew on each property read. Pen
 * assembles the fenced ones: Meadow paints the ground, the back Rails share a list with the yard's
 * parts, and the front Rails go into Front with whatever stands outside the fence. The stable has
 * no fence and fills in its Building directly. Stall and HenDoor are wall fixtures painted in the
 * wall's own plane, where y is 0 at the foot and negative going up.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Fenced ground for animals. The animals are sprites of their own and walk inside.</summary>
public static class Pens
{
    /// <summary>A pen's fence is drawn in two halves, so that animals can walk between them: the back with the body, the front over all.</summary>
    static Building Pen(int width, int depth, Fence fence, Ramp ground, Part[] yard, params Part[] front) => new(width, depth)
    {
        Floor = Floor.None,
        Ground = art => Meadow(art, width, depth, ground),
        Parts = [new Rails(fence, width, depth, false), .. yard],
        Front = [new Rails(fence, width, depth, true), .. front],
    };

    /// <summary>
    /// Patches are painted in the ground plane at 64 units a tile, but tufts at screen points from
    /// Iso.At, outside that plane, so that they stand upright. Both counts grow with the area: a 3
    /// by 3 pen gets 27 patches and 36 tufts.
    /// </summary>
    static void Meadow(Art art, int width, int depth, Ramp ground)
    {
        // Pen sets Floor.None, so the yard floor is laid here. It has to come before the grass,
        // which stops 10 units short of the edge and leaves a rim of yard showing.
        Floors.Draw(art, width, depth, Floor.Yard);
        if (ground == Palette.Path)
        {
            return;
        }

        using (art.In(Iso.Ground(0, 0)))
        {
            art.Fill(Shape.Box(10, 10, width * 64 - 10, depth * 64 - 10, 22), ground[-0.1f], 2);
            for (var i = 0; i < width * depth * 3; i++)
            {
                art.Fill(Shape.Blob(art.Dice, art.Dice.Between(20, width * 64 - 20), art.Dice.Between(20, depth * 64 - 20), 11, 9, 0.2f), ground[art.Dice.Pick(0.16f, -0.3f)].Alpha(0.8f), 1);
            }
        }

        for (var i = 0; i < width * depth * 4; i++)
        {
            var p = Iso.At(art.Dice.Between(0.25f, width - 0.25f), art.Dice.Between(0.25f, depth - 0.25f));
            Foliage.Tuft(art, p.X, p.Y, ground, 7, 3);
        }
    }

    public static Building Poultry => Pen(2, 2, new Fence(Palette.White) { Pickets = true }, Palette.Path,
        [
            new Block(0.24f, 0.22f, 0.9f, 0.7f, 40)
            {
                // The gable must face left, because HenDoor paints its heart above the top of the
                // left wall. That door is centred at x = 0.24 + 0.9 / 2 = 0.69, so the ramp stands
                // at x 0.7; move the two together.
                Walls = Walls.Planks, Colour = Palette.Red.Toward(Palette.Wood, 0.2f), Plinth = 0, Lift = 14,
                Roof = new(Palette.Straw, 38) { Cover = Cover.Thatch, Gable = Side.Left, Overhang = 0.1f },
                Left = [new HenDoor(0.5f)],
            },
            new Prop(0.7f, 1.12f, Farm.Ramp) { Radius = 4, Height = 4 },
            new Prop(1.6f, 0.42f, art => Farm.Nest(art)) { Radius = 14, Height = 8 },
        ]);

    public static Building Pasture => Pen(3, 3, new Fence(Palette.Wood), Palette.Grass,
        [
            new Shelter(0.3f, 0.25f, 1.3f, 0.62f, 62) { Roof = new(Palette.Red, 36) { Overhang = 0.12f }, Inside = [new Prop(0.7f, 0.5f, Yard.HayBale) { Radius = 15 }] },
            new Prop(2.45f, 0.4f, Yard.Trough) { Radius = 15, Height = 12 },
        ],
        new Prop(1.1f, 3.04f, art => Farm.MilkChurn(art)));

    /// <summary>
    /// Props inside a shelter use the pen's tiles, not the shelter's: the bale at x 1.8 lies
    /// between 1.35 and 2.65. The basket at y 3.04 is beyond the front rails at 2.94, hence its
    /// place in the front list.
    /// </summary>
    public static Building Sheepfold => Pen(3, 3, new Fence(Palette.Wood.Toward(Palette.Stone, 0.35f)), Palette.Grass.Tint(0.12f),
        [
            new Shelter(1.35f, 0.25f, 1.3f, 0.62f, 60) { Roof = new(Palette.Blue, 36) { Overhang = 0.12f, Cover = Cover.Shingles }, Inside = [new Prop(1.8f, 0.5f, Yard.HayBale) { Radius = 15 }] },
            new Prop(0.45f, 0.6f, Yard.Trough) { Radius = 15, Height = 12 },
        ],
        new Prop(1.1f, 3.04f, art => Farm.WoolBasket(art)));

    /// <summary>The horses look over their half doors.</summary>
    public static Building Stable => new(3, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.3f, 2.35f, 1.4f, 86)
            {
                Walls = Walls.Planks, Colour = Palette.Wood.Tint(0.15f), Corners = Palette.White,
                Roof = new(Palette.Green.Toward(Palette.Sky, 0.35f), 76) { Trim = Palette.White, Dormers = [0.5f] },
                Left = [new Stall(0.18f, Palette.Wood), new Stall(0.5f, Palette.DarkWood), new Stall(0.82f, Palette.Cream.Toward(Palette.Wood, 0.25f))],
                Right = [new Window(0.5f) { Arched = false }, new HangingSign(0.14f, 80, Icon.Horseshoe)],
            },
            new Prop(0.55f, 2.35f, Yard.HayBale) { Radius = 15 },
            new Prop(1.05f, 2.62f, Yard.HayBale) { Radius = 15 },
            new Prop(2.3f, 2.4f, Yard.Trough) { Radius = 15, Height = 12 },
        ],
    };
}

/// <summary>A fence around a whole footprint; its back half or its front half.</summary>
internal sealed record Rails(Fence Fence, int Width, int Depth, bool Front) : Part
{
    const float inset = 0.06f;

    /// <summary>
    /// Either half is two runs that meet in a corner. In a 3 by 3 pen each run is 2.88 long; the
    /// back ones meet at (0.06, 0.06), the front ones at (2.94, 2.94).
    /// </summary>
    public override void Draw(Art art)
    {
        using (art.At(Iso.At(inset, Front ? Depth - inset : inset)))
        {
            Fence.Draw(art, true, Width - 2 * inset);
        }

        using (art.At(Iso.At(Front ? Width - inset : inset, inset)))
        {
            Fence.Draw(art, false, Depth - 2 * inset);
        }
    }

    public override (SKPath, SKPath) Ground(Sun sun) => (new SKPath(), new SKPath());
}

/// <summary>A half door with a horse behind it.</summary>
public sealed record Stall(float Place, Ramp Horse) : Fixture(Place, 0)
{
    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        var opening = Window.Arch(u - 16, -60, u + 16, 0, true);
        art.Solid(Window.Arch(u - 20, -65, u + 20, 0, true), wall.Lit(Palette.White), 0.5f);
        art.Fill(opening, Hue.Shade(Palette.DarkWood.Deep, 1.1f));
        using (art.In(opening))
        {
            Farm.HorseHead(art, u, -30, Horse);
        }

        // The door follows the horse, so that it hides the neck below -28. It is one unit wider
        // than the opening on either side, which leaves no dark gap.
        var door = Shape.Box(u - 17, -28, u + 17, 0, 2);
        wall.Shadow(art, door, 1, -3, 0.3f);
        art.Solid(door, wall.Lit(Palette.Red), 0.5f);
        art.Line(Shape.Lines(false, new(u - 15, -26), new(u + 15, -2)), wall.Lit(Palette.White)[0], 3);
        art.Line(Shape.Lines(false, new(u + 15, -26), new(u - 15, -2)), wall.Lit(Palette.White)[0], 3);
        art.Line(Shape.Box(u - 16, -27, u + 16, -1, 1), wall.Lit(Palette.White)[0], 2.4f);
    }
}

/// <summary>A round hole for hens.</summary>
public sealed record HenDoor(float Place) : Fixture(Place, 0)
{
    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        art.Solid(Window.Arch(u - 13, -29, u + 13, 0, true), wall.Lit(Palette.White), 0.5f);
        art.Fill(Window.Arch(u - 9, -24, u + 9, 0, true), Hue.Shade(Palette.DarkWood.Deep, 1.1f));
        // Needs a gable above the wall: with a wall of 40 the heart sits at -54.
        art.Fill(Heart(u, -wall.Height - 14, 6), wall.Lit(Palette.White)[0]);
    }

    static SKPath Heart(float x, float y, float r) => Icon.Heart(x, y, r);
}
