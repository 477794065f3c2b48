/*
 * Describes small food workshops as Building values with a footprint of two by two tiles. Each
 * property builds a new description on every read, from a house, tower or shelter with its wall
 * fixtures, plus loose props around it. Positions are in tiles and Up is in pixels, so things that
 * stand on a roof or a grill carry heights worked out from the part below them, and have to be
 * changed with it. Smoke and steam live apart from the parts in Moving, where a function of the
 * phase supplies the prop to draw.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The small workshops on two by two tiles, most of them kitchens.</summary>
public static class Kitchens
{
    /// <summary>
    /// The prop is rebuilt for each phase it is asked for, so the plume can change while x, y and
    /// up stay fixed. up is where the plume starts and height is passed on to Fire.Steam.
    /// </summary>
    static Moving Steam(float x, float y, float up, float height = 36, float width = 9) =>
        new("steam", 8, 0.12f, phase => new Prop(x, y, art => Fire.Steam(art, phase, height, width)) { Up = up }) { Working = true, Airy = true };

    public static Building PopcornMaker => new(2, 2)
    {
        Parts =
        [
            new Shelter(0.45f, 0.5f, 1.1f, 0.8f, 102)
            {
                // The posts end at 102 and the roof adds 30, so the peak is at 132 and the crest
                // at 130 sits on it. Cart and crest share the point (1, 0.9), the middle of the
                // shelter; move them together.
                Posts = Palette.Gold,
                Roof = new(Palette.Red, 30) { Form = RoofForm.Hip, Cover = Cover.Cloth, Overhang = 0.17f, Flare = 0 },
                Inside = [new Prop(1, 0.9f, Stalls.PopcornCart) { Radius = 44, Height = 60 }],
            },
            new Crest(1, 0.9f, 130, Icon.PlainPopcorn) { Size = 54 },
            new Prop(0.45f, 1.62f, art => Yard.Sack(art, Palette.Gold)),
            new Prop(0.75f, 1.72f, art => Yard.Crate(art, Palette.Gold)),
        ],
    };

    /// <summary>
    /// The skewers lie at Up 32 because the grill is 32 high, and are spaced 0.24 tiles apart
    /// across it. The smoke starts at 38, just above them. A change to the grill's height must
    /// reach all of these.
    /// </summary>
    public static Building BbqGrill => new(2, 2)
    {
        Parts =
        [
            new Prop(1.62f, 0.4f, Yard.Logs) { Radius = 16 },
            new Prop(0.42f, 0.6f, art => Stalls.Parasol(art, Palette.Orange, Palette.Cream)) { Radius = 40, Height = 80 },
            new Prop(1.02f, 1.06f, Cookware.Grill) { Radius = 34, Height = 32 },
            new Prop(0.74f, 1.04f, art => Cookware.Skewer(art, Palette.Red, Palette.Gold, Palette.Green, Palette.Red)) { Up = 32 },
            new Prop(0.98f, 1.04f, art => Cookware.Skewer(art, Palette.Gold, Palette.Wood, Palette.Gold, Palette.Wood)) { Up = 32 },
            new Prop(1.22f, 1.04f, art => Cookware.Skewer(art, Palette.Green, Palette.Plum, Palette.Red, Palette.Gold)) { Up = 32 },
            new Prop(0.42f, 1.6f, art => Yard.Crate(art, Palette.Red)),
        ],
        Moving = [new("smoke", 8, 0.12f, phase => new Prop(1.05f, 1, art => Fire.Steam(art, phase, 52, 16)) { Up = 38 }) { Working = true, Airy = true }],
    };

    public static Building Oven => new(2, 2)
    {
        Parts =
        [
            new Prop(0.9f, 0.9f, Cookware.DomeOven) { Radius = 50, Height = 70 },
            new Prop(1.7f, 1.1f, Yard.Logs) { Radius = 16 },
            new Prop(0.5f, 1.66f, art => Yard.Crate(art, Palette.Straw)),
            new Prop(1.5f, 1.5f, Stalls.Peel) { Radius = 4, Height = 40 },
        ],
        Moving = [new("smoke", 8, 0.14f, phase => new Prop(0.9f, 0.9f, art =>
        {
            // The prop shares the oven's position, and this offset, 16 to the right and 102 up in
            // screen pixels, moves the smoke from the oven's foot to above the 70 high dome.
            using (art.At(16, -102))
            {
                Fire.Smoke(art, phase);
            }
        })) { Working = true, Airy = true }],
    };

    /// <summary>The stand is an orange.</summary>
    public static Building Juicer => new(2, 2)
    {
        Parts =
        [
            new Tower(0.95f, 0.95f, 0.62f, 62)
            {
                // The body and the roof are both 62 high, so the fruit's top is at 124. The prop
                // with the leaves and stalk starts at 122, sunk by 2 so that it looks grown on.
                TopRadius = 0.64f, Colour = Palette.Cream,
                Roof = new(Palette.Orange, 62) { Overhang = 0.12f, Flare = -0.95f, Cover = Cover.Peel },
                Fixtures = [new Hatch(0.3f, 28) { Width = 38, Height = 26, Counter = Palette.Green, Goods = Icon.Juice }, new Plaque(0.72f, 34, Icon.Lemon) { Frame = Palette.Green }],
            },
            new Prop(0.95f, 0.95f, art => { art.Solid(Shape.Leaf(2, 0, 34, 22, -28), Palette.Leaf); art.Solid(Shape.Leaf(0, 0, 26, 18, -150), Palette.Leaf.Tint(0.15f)); art.Line(Shape.Curve(0, 2, 1, -6, 5, -12), Palette.Wood[-0.3f], 5); }) { Up = 122 },
            new Prop(0.4f, 1.66f, art => Yard.Crate(art, Palette.Orange)),
            new Prop(0.72f, 1.8f, art => Yard.Crate(art, Palette.Red)),
            new Prop(1.72f, 1.2f, art => Yard.Crate(art, Palette.Gold)),
        ],
    };

    /// <summary>The house is a jam jar under its cloth.</summary>
    public static Building JamMaker => new(2, 2)
    {
        Parts =
        [
            new Tower(0.95f, 0.95f, 0.6f, 88)
            {
                // Equal radii at foot and top give the straight sides of a jar, and the low cloth
                // roof reaches past them like a tied cover.
                TopRadius = 0.6f, Colour = Palette.Red.Tint(0.25f), Smooth = true,
                Roof = new(Palette.Blossom, 30) { Overhang = 0.13f, Flare = -0.9f, Cover = Cover.Cloth },
                Fixtures = [new Door(0.3f) { Colour = Palette.Wood, Surround = Palette.Cream }, new Plaque(0.7f, 48, Icon.Strawberry) { Size = 40, Frame = Palette.Cream }],
            },
            new Prop(0.42f, 1.64f, art => Yard.Crate(art, Palette.Red)),
            new Prop(1.7f, 1.16f, art => Yard.Crate(art, Palette.Plum)),
            new Prop(1.5f, 1.62f, art =>
            {
                // Icon.AppleJam takes nothing but the canvas, so its place on the crate-sized prop
                // has to be set around the call.
                using (art.At(-14, -28, 0.3f))
                {
                    Icon.AppleJam(art);
                }
            }) { Radius = 10, Height = 20 },
        ],
    };

    public static Building RiceCooker => new(2, 2)
    {
        Parts =
        [
            new Shelter(0.32f, 0.2f, 1.36f, 0.9f, 92)
            {
                // The stove stands under the roof and the steam rises from one side of it.
                // Starting at 50 with a height of 26, the plume ends at 76, below the eave at 92;
                // a taller one would run into the thatch.
                Posts = Palette.DarkWood,
                Roof = new(Palette.Straw, 46) { Cover = Cover.Thatch, Overhang = 0.14f },
                Inside = [new Prop(1, 0.95f, Cookware.RiceStove) { Radius = 40 }],
            },
            new Prop(0.38f, 1.68f, art => Stalls.RiceBale(art)) { Radius = 14 },
            new Prop(1.72f, 1.62f, art => Stalls.RiceBale(art)) { Radius = 14 },
        ],
        Moving = [Steam(0.72f, 0.95f, 50, 26, 7)],
    };

    public static Building SoupFactory => new(2, 2)
    {
        Parts =
        [
            new Block(0.28f, 0.28f, 1.44f, 1.3f, 76)
            {
                // The cauldron stands on the roof at the middle of the house. Walls of 76 and a
                // roof of 44 peak at 120, and the pot starts at 104, so the tip of the roof is
                // hidden inside it. The steam uses the same x and y and begins 58 above the pot's
                // foot; the three must move together.
                Walls = Walls.Stone, Colour = Palette.Stone.Toward(Palette.Plaster, 0.4f),
                Roof = new(Palette.Green, 44) { Form = RoofForm.Hip, Trim = Palette.White },
                Left = [new Hatch(0.33f) { Goods = Icon.Soup }, new Door(0.8f) { Colour = Palette.Red }],
                Right = [new Window(0.5f) { Flowers = Palette.Gold }],
            },
            new Prop(1, 0.92f, art => Cookware.Cauldron(art, Palette.Iron, Palette.Orange, 1.3f)) { Up = 104 },
            new Prop(1.72f, 1.72f, art => Yard.Crate(art, Palette.Orange)),
        ],
        Moving = [Steam(1, 0.92f, 162, 44, 14)],
    };

    public static Building SauceMaker => new(2, 2)
    {
        Parts =
        [
            new Block(0.26f, 0.24f, 1.4f, 0.95f, 80)
            {
                // The house is just 0.95 deep and ends at y 1.19, which leaves the front of the
                // plot for the two vats, with the crate between them.
                Walls = Walls.Timber, Roof = new(Palette.Red.Toward(Palette.Brick, 0.4f), 62) { Trim = Palette.DarkWood },
                Left = [new Window(0.26f) { Arched = false }, new Door(0.72f) { Colour = Palette.DarkWood }],
                Right = [new HangingSign(0.2f, 76, Icon.Ketchup)],
            },
            new Prop(0.52f, 1.52f, art => Cookware.Vat(art, Palette.Leaf, 0.78f)) { Radius = 22, Height = 40 },
            new Prop(1.66f, 1.5f, art => Cookware.Vat(art, Palette.Red, 0.78f)) { Radius = 22, Height = 40 },
            new Prop(1.13f, 1.74f, art => Yard.Crate(art, Palette.Red)),
        ],
    };

    public static Building IceCreammaker => new(2, 2)
    {
        Parts =
        [
            new Block(0.3f, 0.3f, 1.4f, 1.3f, 76)
            {
                // The awning repeats the hatch's Place of 0.36 so that it hangs right over it;
                // shift both together. The big crest stands over the middle of the house at 106,
                // which is 10 below the roof's peak at 116, so it seems stuck into the icing.
                Colour = Palette.Plaster.Toward(Palette.Blossom, 0.4f), Corners = Palette.White,
                Roof = new(Palette.Sky.Tint(0.45f), 40) { Form = RoofForm.Hip, Trim = Palette.White, Cover = Cover.Icing },
                Left = [new Hatch(0.36f) { Counter = Palette.White, Goods = Icon.StrawberryIce }, new Awning(0.36f, 82) { Cloth = Palette.Blossom, Width = 56 }, new Door(0.82f) { Colour = Palette.Sky, Surround = Palette.White }],
                Right = [new Plaque(0.5f, 44, Icon.LemonSorbet) { Frame = Palette.Blossom }],
            },
            new Crest(1, 0.95f, 106, Icon.StrawberryIce) { Size = 82 },
        ],
    };

    public static Building Fryer => new(2, 2)
    {
        Parts =
        [
            new Block(0.28f, 0.28f, 1.44f, 1.24f, 74)
            {
                // The gable faces left, to the front, where the house ends at y 1.52. The crest is
                // placed at y 1.5 and height 98, between the wall top at 74 and the peak at 124,
                // so it shows in front of the gable.
                Walls = Walls.Planks, Colour = Palette.Gold.Tint(0.1f), Plinth = 10,
                Roof = new(Palette.Red, 50) { Gable = Side.Left, Trim = Palette.Gold, Chimney = 0.25f },
                Left = [new Hatch(0.34f) { Counter = Palette.Red, Goods = Icon.FrenchFries }, new Door(0.8f) { Colour = Palette.Red, Surround = Palette.Cream }],
                Right = [new Window(0.5f) { Arched = false }, new HangingSign(0.1f, 72, Icon.Doughnut)],
            },
            new Crest(1.05f, 1.5f, 98, Icon.FrenchFries) { Size = 50 },
            new Prop(1.76f, 1.66f, art => Yard.Barrel(art)),
        ],
    };
}
