/*
 * Describes the workshops as data, in the same way as the town's other buildings: blocks with
 * fixtures on their left and right walls, props around them, and moving parts for some. A moving
 * part is given as a function from a phase to a new part, so animation needs no stored state.
 * Smoke, fire and haze are marked Working and Airy, while the mill's wheel is not. Each property
 * builds a new Building on every read, and positions are tiles written by hand, so parts that
 * touch must be moved together.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The large workshops on three by three tiles.</summary>
public static class Workshops
{
    /// <summary>
    /// Wraps the smoke drawing in a prop for each phase, with up as the height it starts from. The
    /// smelter uses it at 172, above the furnace standing on the same spot.
    /// </summary>
    static Moving Smoke(float x, float y, float up) =>
        new("smoke", 8, 0.14f, phase => new Prop(x, y, art => Fire.Smoke(art, phase)) { Up = up }) { Working = true, Airy = true };

    /// <summary>Canes are pressed by a wheel in the mill race.</summary>
    public static Building SugarMill => new(3, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.3f, 2.1f, 1.9f, 90)
            {
                // The plaque at 118 is above the 90 pixel wall and depends on the left gable. The
                // wheel hangs at 2.5, just outside the right wall at 2.4, with the mill race
                // beyond it. A full phase turns it 45 degrees, so the loop closes smoothly only if
                // the wheel looks the same after an eighth of a turn.
                Colour = Palette.White, Walls = Walls.Timber, Beams = Palette.Blue,
                Roof = new(Palette.Sky.Toward(Palette.White, 0.35f), 84) { Gable = Side.Left, Trim = Palette.White, Chimney = 0.3f },
                Left = [new Window(0.2f) { Flowers = Palette.Blossom }, new Door(0.7f) { Colour = Palette.Blue, Surround = Palette.White }, new Plaque(0.46f, 118, Icon.Sugar) { Frame = Palette.Blue }],
            },
            new Prop(2.62f, 1.35f, art => Works.MillRace(art)) { Radius = 4, Height = 4 },
            new Prop(0.5f, 2.62f, Works.CaneBundle) { Radius = 16 },
            new Prop(1.1f, 2.7f, art => Yard.Sack(art, Palette.White)),
            new Prop(1.38f, 2.78f, art => Yard.Sack(art, Palette.White)),
        ],
        Moving = [new("wheel", 6, 0.12f, phase => new WaterWheel(2.5f, 1.3f, 44) { Turn = phase * 45 })],
    };

    /// <summary>A furnace as tall as the church, always hungry.</summary>
    public static Building Smelter => new(3, 3)
    {
        Parts =
        [
            new Block(1.35f, 0.3f, 1.35f, 1.5f, 74)
            {
                // WallArt tints the bricks from Colour, so it is set along with Walls. The house
                // starts at 1.35 to leave room for the furnace at 0.95, 1.15. Furnace, smoke and
                // fire repeat that position and have to move as one.
                Walls = Walls.Brick, Colour = Palette.Brick.Tint(0.1f),
                Roof = new(Palette.Iron.Toward(Palette.Blue, 0.3f), 54) { Cover = Cover.Shingles },
                Left = [new Door(0.66f) { Colour = Palette.DarkWood }], Right = [new Window(0.5f) { Arched = false }, new HangingSign(0.08f, 72, Icon.GoldBar)],
            },
            new Prop(0.95f, 1.15f, Works.Furnace) { Radius = 52, Height = 130 },
            new Prop(0.55f, 2.4f, art => Works.OreCart(art, Palette.Gold)) { Radius = 22 },
            new Prop(2.3f, 2.4f, art => Works.Ingots(art)) { Radius = 18, Height = 14 },
            new Prop(1.45f, 2.66f, art => Works.CoalHeap(art)) { Radius = 16, Height = 12 },
        ],
        Moving = [Smoke(0.95f, 1.15f, 172), new("fire", 4, 0.14f, phase => new Prop(0.95f, 1.15f, art => Works.FurnaceFire(art, phase))) { Working = true, Airy = true }],
    };

    /// <summary>
    /// The haze starts at 2.14, just in front of the right wall at 2.1, and at 84, the height of
    /// the two vents. Changing the block's width or the vents means changing the haze too.
    /// </summary>
    public static Building SmokedFactory => new(3, 3)
    {
        Parts =
        [
            new Block(0.4f, 0.35f, 1.7f, 1.5f, 118)
            {
                // Setting Corners to null makes WallArt skip the corner stones, so the planks run
                // to the edge. Door and plaque share the middle of the front, and the plaque at 98
                // stays below the wall's top at 118.
                Walls = Walls.Planks, Colour = Palette.DarkWood.Tint(0.2f), Corners = null,
                Roof = new(Palette.Wood.Toward(Palette.Brick, 0.35f), 72) { Cover = Cover.Shingles, Gable = Side.Left, Trim = Palette.DarkWood, Chimney = 0.5f },
                Left = [new Door(0.5f) { Colour = Palette.Red, Width = 34 }, new Plaque(0.5f, 98, Icon.SmokedFish) { Size = 36 }],
                Right = [new Vent(0.3f, 84), new Vent(0.7f, 84), new Window(0.5f) { Arched = false }],
            },
            new Prop(2.45f, 1.1f, art => Works.Rack(art, Palette.Orange.Toward(Palette.Wood, 0.35f), fish: true)) { Radius = 30, Height = 50 },
            new Prop(2.45f, 2.3f, Yard.Logs) { Radius = 16 },
            new Prop(0.55f, 2.4f, Yard.Barrel),
            new Prop(0.85f, 2.6f, art => Yard.Crate(art, Palette.Sky)),
        ],
        Moving = [new("haze", 8, 0.16f, phase => new Prop(2.14f, 1.3f, art => Fire.Steam(art, phase, 50, 12)) { Up = 84 }) { Working = true, Airy = true }],
    };

    /// <summary>
    /// Two tiers and a crest, all centred on 1.45, 1.35. The upper tier is lifted to 108, which is
    /// below the lower roof's peak at 80 + 46 = 126, so it sinks into the icing and does not float.
    /// Its own roof peaks at 108 + 26 + 26 = 160, and the crest at 152 reaches into that tip. A
    /// change to one height runs through all of these.
    /// </summary>
    public static Building CakeFactory => new(3, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.3f, 2.3f, 2.1f, 80)
            {
                // A plinth of 12 makes a single row of stones in WallArt, while the upper tier
                // sets 0 because it does not touch the ground. The cream band is at 74 on both
                // walls, so it runs unbroken around the corner.
                Colour = Palette.Straw.Tint(0.45f), Corners = Palette.White, Plinth = 12,
                Roof = new(Palette.Blossom, 46) { Form = RoofForm.Hip, Cover = Cover.Icing, Trim = Palette.White },
                Left = [new ShopWindow(0.3f) { Goods = Palette.Blossom }, new Awning(0.3f, 82) { Cloth = Palette.Sky }, new Door(0.76f) { Colour = Palette.DarkWood, Surround = Palette.White }, new CreamBand(74)],
                Right = [new Window(0.3f) { Flowers = Palette.Red }, new Window(0.7f) { Flowers = Palette.Red }, new CreamBand(74)],
            },
            new Block(0.95f, 0.9f, 1f, 0.9f, 26)
            {
                Colour = Palette.Straw.Tint(0.45f), Plinth = 0, Lift = 108,
                Roof = new(Palette.White, 26) { Form = RoofForm.Hip, Cover = Cover.Icing, Overhang = 0.08f, Trim = Palette.White },
            },
            new Crest(1.45f, 1.35f, 152, Icon.Strawberry) { Size = 50 },
            new Prop(0.6f, 2.72f, art => Yard.Pot(art, Palette.Blossom)),
            new Prop(2.82f, 2.2f, art => Yard.Pot(art, Palette.Red)),
        ],
    };

    /// <summary>
    /// The rack is the drawing the smoked factory uses, with fish turned off and a pale straw
    /// colour. It stands at 2.5, in front of the wall that ends at 2.1.
    /// </summary>
    public static Building NoodleFactory => new(3, 3)
    {
        Parts =
        [
            new Block(0.35f, 0.35f, 2.2f, 1.75f, 82)
            {
                // Beams has an effect here because the walls are timber. Door and noren share
                // place 0.5 and belong together, and the lantern at 0.32 fits between the door and
                // the left window.
                Walls = Walls.Timber, Beams = Palette.Red.Toward(Palette.DarkWood, 0.35f), Colour = Palette.Cream,
                Roof = new(Palette.Green.Toward(Palette.Sky, 0.5f), 78) { Flare = 0.5f, Overhang = 0.24f, Trim = Palette.Red.Toward(Palette.DarkWood, 0.3f), Chimney = 0.75f },
                Left = [new Door(0.5f) { Colour = Palette.DarkWood, Width = 34 }, new Noren(0.5f, 54) { Cloth = Palette.Red }, new Window(0.18f) { Arched = false }, new Window(0.84f) { Arched = false }, new Lantern(0.32f, 46)],
                Right = [new Plaque(0.5f, 48, Icon.Ramen) { Size = 40, Frame = Palette.Red }],
            },
            new Prop(0.65f, 2.5f, art => Works.Rack(art, Palette.Cream.Toward(Palette.Gold, 0.3f), fish: false)) { Radius = 30, Height = 46 },
            new Prop(2.3f, 2.62f, art => Yard.Sack(art, Palette.White)),
            new Prop(2.55f, 2.4f, art => Yard.Sack(art)),
        ],
    };

    /// <summary>
    /// The lollipops stand clear of the block, two before the front wall at 2.25 and one beside the
    /// wall at 2.5. The middle one is drawn at 0.8 of the size and is given a lower Height to
    /// match.
    /// </summary>
    public static Building Confectionary => new(3, 3)
    {
        Parts =
        [
            new Block(0.35f, 0.35f, 2.15f, 1.9f, 88)
            {
                // The left wall has a pole at each end and the right wall one at its far end, so
                // the near corner they share gets a single pole. The plaque at 126 is above the 88
                // pixel wall and needs the left gable.
                Colour = Palette.Blossom.Tint(0.55f), Corners = Palette.White,
                Roof = new(Palette.Plum.Tint(0.3f), 88) { Gable = Side.Left, Trim = Palette.White, Flare = 0.4f },
                Left = [new CandyPole(0.04f), new CandyPole(0.96f), new ShopWindow(0.3f) { Goods = Palette.Sky }, new Awning(0.3f, 84) { Cloth = Palette.Plum.Tint(0.2f) }, new Door(0.73f) { Colour = Palette.Blossom, Surround = Palette.White }, new Plaque(0.5f, 126, Icon.Candy) { Size = 36, Frame = Palette.White }],
                Right = [new Window(0.32f) { Flowers = Palette.Gold }, new Window(0.7f) { Flowers = Palette.Gold }, new CandyPole(0.96f)],
            },
            new Prop(0.45f, 2.66f, art => Works.Lollipop(art, Palette.Red)) { Radius = 6, Height = 40 },
            new Prop(0.85f, 2.78f, art => Works.Lollipop(art, Palette.Sky, 0.8f)) { Radius = 6, Height = 30 },
            new Prop(2.78f, 2.1f, art => Works.Lollipop(art, Palette.Green)) { Radius = 6, Height = 40 },
        ],
    };

    /// <summary>
    /// The block is only 1.4 deep and ends at 1.7, which leaves the front of the plot free for the
    /// still, the barrel stack and a single barrel.
    /// </summary>
    public static Building Brewery => new(3, 3)
    {
        Parts =
        [
            new Block(0.3f, 0.3f, 2.2f, 1.4f, 104)
            {
                // The door is large, 40 by 54, and sits left of the middle at 0.45, so the windows
                // at 0.14 and 0.8 are not evenly spaced around it. Keep that in mind when widening
                // any of them.
                Walls = Walls.Brick, Colour = Palette.Brick.Tint(0.2f), Corners = Palette.Cream,
                Roof = new(Palette.DarkWood.Toward(Palette.Plum, 0.3f), 74) { Cover = Cover.Shingles, Chimney = 0.22f, Dormers = [0.62f] },
                Left = [new Window(0.14f) { Arched = true }, new Door(0.45f) { Colour = Palette.Green, Width = 40, Height = 54 }, new Window(0.8f)],
                Right = [new Window(0.5f), new HangingSign(0.12f, 92, Icon.PlumSoda)],
            },
            new Prop(0.62f, 2.2f, Cookware.Still) { Radius = 26, Height = 70 },
            new Prop(2.1f, 2.24f, art => Works.BarrelStack(art)) { Radius = 30, Height = 34 },
            new Prop(1.35f, 2.66f, Yard.Barrel),
        ],
    };

    /// <summary>
    /// Crates and rice bale stand beyond the front wall, which ends at 2.2, and below the hatch
    /// side of the building, so they do not cover the lanterns on the right wall.
    /// </summary>
    public static Building SushiFactory => new(3, 3)
    {
        Parts =
        [
            new Block(0.35f, 0.35f, 2.25f, 1.85f, 84)
            {
                // Door and noren share place 0.74 and must move together. The lanterns at 0.12 and
                // 0.88 are equally far from the plaque at 0.5, so shifting one alone upsets the
                // balance of the wall.
                Walls = Walls.Planks, Colour = Palette.Wood.Tint(0.25f), Beams = Palette.DarkWood,
                Roof = new(Palette.Blue.Toward(Palette.Iron, 0.35f), 72) { Flare = 0.45f, Overhang = 0.22f, Trim = Palette.DarkWood },
                Left = [new Hatch(0.28f) { Goods = Icon.FishSushi, Counter = Palette.Red }, new Door(0.74f) { Colour = Palette.DarkWood, Width = 34 }, new Noren(0.74f, 54) { Cloth = Palette.Blue }],
                Right = [new Plaque(0.5f, 50, Icon.Tuna) { Size = 44, Frame = Palette.Blue }, new PaperLantern(0.12f, 58), new PaperLantern(0.88f, 58)],
            },
            new Prop(0.55f, 2.56f, art => Yard.Crate(art, Palette.Sky)),
            new Prop(0.95f, 2.72f, art => Yard.Crate(art, Palette.Orange)),
            new Prop(2.5f, 2.6f, art => Stalls.RiceBale(art)) { Radius = 14 },
        ],
    };
}
