/*
 * Paints two wide pictures of the town, a morning for the title and an evening for loading. Both
 * go through Paint, which sets up the surface so that scenes can use the coordinates of the middle
 * 1280 by 720. Title and Homeward then paint from far to near: sky, clouds, hills, houses, the
 * near ground and at last the family. Under gives the outline of a hill, and Grass and Way fill
 * it. Figure is public, as other pictures of people use it too.
 */
using Marrowby.ContentBuilder.People;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>
/// The painted town on its hill, for the title and the loading screen. The middle 1280 x 720 are always seen; the sides fill
/// wider windows.
/// </summary>
public sealed class Storybook(SKColor air) : Scenery(air)
{
    public const int Width = 1280, Height = 720, Side = 240;

    /// <summary>
    /// The picture runs from -240 to 1520, 1760 units in all.
    /// </summary>
    const int left = -Side, right = Width + Side;

    /// <summary>The title.</summary>
    public static SKImage Morning(float scale) => Paint(new(Hue.Mix(Palette.Sky[0.6f], Palette.Foam, 0.55f)), scale, (book, art) => book.Title(art));

    /// <summary>The loading screen.</summary>
    public static SKImage Evening(float scale) => Paint(new(Hue.Hex(0xFBE3C4)), scale, (book, art) => book.Homeward(art));

    /// <summary>
    /// The scale multiplies pixels, not the scene: 1 gives 1760 by 720 and 2 gives 3520 by 1440.
    /// The caller owns the image that comes back.
    /// </summary>
    static SKImage Paint(Storybook book, float scale, Action<Storybook, Art> scene)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)((right - left) * scale), (int)(Height * scale)));
        surface.Canvas.Scale(scale);
        // Moves x = 0 to the left edge of the part that is always seen. It comes after the
        // scaling, so Side counts in scene units.
        surface.Canvas.Translate(Side, 0);
        scene(book, new Art(surface.Canvas, 11));
        return surface.Snapshot();
    }

    /// <summary>The family waits at both sides of the way into town; the middle is free for the one thing to press.</summary>
    void Title(Art art)
    {
        Sky(art, Palette.Sky[0.2f], Hue.Mix(Palette.Sky[0.3f], Palette.Foam, 0.5f), Hue.Mix(Palette.Foam, Palette.Cream.Base, 0.3f));
        foreach (var (x, y, size) in new[] { (-150f, 120f, 0.8f), (120f, 196f, 1.05f), (1150f, 150f, 1.3f), (946f, 262f, 0.55f), (352f, 282f, 0.5f), (1430f, 240f, 0.7f) })
        {
            Cloud(art, x, y, size);
        }

        FarHills(art);
        var hill = Under(-60, 452, 90, 408, 300, 384, 520, 370, 700, 366, 900, 378, 1110, 404, 1340, 450);
        Grass(art, hill, 366, 0.6f, 0.16f);
        using (art.In(hill))
        {
            // The way widens from 16 to 80 as it comes nearer. Its last points lie below the
            // meadow's edge, and the meadow covers them, so the path seems to go on behind the
            // rise.
            Way(art, 0.14f, (650, 396, 16), (628, 424, 22), (668, 462, 34), (640, 520, 58), (640, 580, 80));
        }

        // The houses stand on the hill and must come before the meadow, which lies in front of
        // them.
        Houses(art);
        var meadow = Under(-60, 540, 140, 520, 380, 528, 640, 542, 900, 528, 1140, 518, 1340, 540);
        Grass(art, meadow, 518, 1.1f, 0);
        using (art.In(meadow))
        {
            // Starts above the meadow's edge, near 542 in the middle, so that the clip gives it a
            // clean end there.
            Way(art, 0, (640, 530, 62), (632, 580, 92), (648, 650, 150), (640, 740, 220));
        }

        foreach (var (x, y, size) in new[] { (-130f, 600f, 1.1f), (1420f, 596f, 1.1f), (-40f, 566f, 0.8f), (1330f, 562f, 0.8f) })
        {
            Tree(art, new Tree(Palette.Leaf) { Fruit = size > 1 ? Palette.Red : Palette.Orange }, x, y, size, 0);
        }

        foreach (var (x, y) in new[] { (-200f, 640f), (20f, 590f), (1270f, 588f), (1490f, 640f) })
        {
            // The sprite is made with y, so bushes at different heights can differ in shape.
            Thing(art, new Bush(Palette.Leaf) { Blossom = Palette.Blossom }.Sprite((int)y), x, y, 1, 0);
        }

        art.Fill(Shape.Box(left, 600, right, Height), new(0, 600), new(0, Height), Palette.Grass.Deep.Alpha(0), Palette.Grass.Deep.Alpha(0.35f));
        Waiting(art);
    }

    static void Waiting(Art art)
    {
        // A still picture needs moments picked from the movements. Different times keep the family
        // from standing all alike.
        Pose rest = Everyday.Idle.At(0), breath = Everyday.Idle.At(1.6f), wave = Feelings.Wave.At(0.2f);
        // Those on the left look right and those on the right look left, with the space from 374
        // to 904 left free. The baby comes last, as it stands nearest, between two grown-ups.
        foreach (var (person, x, y, pose, looksRight) in new (Person, float, float, Pose, bool)[]
        {
            (Family.Grandfather, 74, 662, rest, true), (Family.Grandmother, 172, 668, breath, true), (Family.Mother, 282, 664, rest, true), (Family.Boy, 374, 690, Feelings.Happy.At(0.36f), true),
            (Family.YoungWoman, 1194, 662, wave, false), (Family.YoungMan, 1090, 668, breath, false), (Family.Father, 988, 664, rest, false), (Family.Girl, 904, 688, Feelings.Wave.At(0.1f), false),
            (Family.Baby, 228, 704, Everyday.Totter.At(0), true),
        })
        {
            Figure(art, person, x, y, 232, pose, looksRight);
        }
    }

    /// <summary>Limbs are drawn without smoothing, as in the game, so a figure is painted twice as large and scaled down.</summary>
    public static void Figure(Art art, Person person, float x, float y, float tall, Pose pose, bool looksRight)
    {
        // Sharp is twice the pixels per unit of the canvas at this moment. The surface reaches 1.5
        // times the height above the feet, 0.1 below them, and one height to each side. At scale
        // 1, a figure of 232 gets 928 by 742 pixels.
        float sharp = 2 * Math.Abs(art.Canvas.TotalMatrix.ScaleX), wide = tall, high = tall * 1.5f, foot = tall * 0.1f;
        using var surface = SKSurface.Create(new SKImageInfo((int)(wide * 2 * sharp), (int)((high + foot) * sharp), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(sharp);
        surface.Canvas.Translate(wide, high);
        // The doll looks left by itself. Mirroring after the move turns it about its feet, so it
        // keeps its place.
        if (looksRight)
        {
            surface.Canvas.Scale(-1, 1);
        }

        // The second value is kept at 1 or more: 232 / 500 * 2 would give 0.928.
        new Doll(person, Math.Max(1, tall / 500 * sharp)).Draw(surface.Canvas, 0, 0, tall / 500, pose);
        using var figure = surface.Snapshot();
        // The margins are taken off again here, so the feet land on x, y. Any change to wide, high
        // or foot must keep this rectangle and the move above in step.
        art.Canvas.DrawImage(figure, SKRect.Create(x - wide, y - high, wide * 2, high + foot), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// <summary>Evening: everybody walks home along the ridge.</summary>
    void Homeward(Art art)
    {
        Sky(art, Hue.Hex(0x7FC3E6), Hue.Hex(0xC9E7EC), Hue.Hex(0xFFF0CF), Hue.Hex(0xFFDDB0));
        foreach (var (x, y, size) in new[] { (-140f, 170f, 0.9f), (300f, 120f, 1.2f), (720f, 196f, 0.7f), (1010f, 84f, 0.8f), (1420f, 150f, 1f) })
        {
            Cloud(art, x, y, size);
        }

        FarHills(art);
        // This hill and its buildings are hazy and stand behind the ridge, where the family's
        // house and the near trees have no haze.
        var hill = Under(-60, 420, 160, 396, 420, 400, 700, 424, 980, 402, 1340, 380);
        Grass(art, hill, 390, 0.6f, 0.16f);
        House(art, TownBuildings.Windmill, 206, 446, 0.56f, 0.22f);
        House(art, TownBuildings.Dairy, 420, 446, 0.46f, 0.22f);
        Tree(art, new Tree(Palette.Leaf), 330, 420, 0.42f, 0.22f);
        House(art, TownBuildings.Church, 620, 446, 0.5f, 0.2f);
        Tree(art, new Tree(Palette.Leaf) { Height = 160, Spread = 32, Slim = 1.9f }, 742, 430, 0.5f, 0.18f);
        Tree(art, new Conifer(Palette.Pine), 70, 430, 0.5f, 0.24f);
        Tree(art, new Tree(Palette.Leaf.Toward(Palette.Orange, 0.85f)) { Height = 150, Spread = 60 }, 812, 452, 0.6f, 0.12f);
        House(art, TownBuildings.Smithy, -110, 452, 0.5f, 0.22f);
        var ridge = Under(-60, 500, 160, 486, 420, 480, 700, 484, 980, 476, 1340, 486);
        Grass(art, ridge, 478, 1.1f, 0);
        Tree(art, new Tree(Palette.Blossom.Tint(0.2f)) { Blossom = Palette.White }, 880, 510, 0.95f, 0);
        Tree(art, new Tree(Palette.Leaf) { Fruit = Palette.Red }, 1330, 540, 1, 0);
        Tree(art, new Conifer(Palette.Pine), 1450, 560, 1, 0);
        House(art, TownBuildings.FamilyHouse, 1092, 584, 1.02f, 0);
        using (art.In(ridge))
        {
            // Goes from beyond the left edge to the door side of the house at 1092, and ends at x
            // = 1040.
            Way(art, 0, (left - 40, 546, 42), (-40, 548, 42), (300, 545, 46), (620, 545, 46), (900, 552, 46), (1040, 560, 40));
        }

        (Person, float, float)[] line =
        [
            (Family.Grandfather, 88, 0), (Family.Grandmother, 186, 0.5f), (Family.Father, 300, 0.15f), (Family.Mother, 402, 0.6f), (Family.Girl, 496, 0.1f), (Family.YoungWoman, 596, 0.7f),
            (Family.YoungMan, 702, 0.2f), (Family.Boy, 800, 0.66f),
        ];
        // Each step picks another moment of the same walk, 0.5 giving 0.42, so that they do not
        // march in time.
        foreach (var (person, x, step) in line)
        {
            // The feet at 566 are just inside the lower edge of the way, which is at 568 where it
            // is 46 wide.
            Figure(art, person, x, 566, 206, Everyday.Walk.At(step * 0.84f), true);
        }

        // Darkens the ground below 560, in front of the family. The thin warm tint after it must
        // stay last, to lie over the whole picture.
        art.Fill(Shape.Box(left, 560, right, Height), new(0, 560), new(0, 640), Palette.Grass.Deep.Alpha(0), Hue.Mix(Palette.Grass.Deep, Palette.Ink, 0.25f).Alpha(0.95f));
        art.Fill(Shape.Box(left, 0, right, Height), Hue.Hex(0xFFC27A).Alpha(0.06f));
    }

    /// <summary>
    /// Later things cover earlier ones, so the order matters where they overlap. Haze falls from
    /// 0.3 for the far trees to 0.05 for the near houses and lamps, while their sizes grow.
    /// </summary>
    void Houses(Art art)
    {
        Tree(art, new Conifer(Palette.Pine), 70, 418, 0.42f, 0.3f);
        foreach (var (x, y, size) in new[] { (-190f, 470f, 0.6f), (-150f, 452f, 0.5f), (-90f, 462f, 0.56f), (1350f, 456f, 0.5f), (1400f, 470f, 0.6f), (1460f, 462f, 0.54f) })
        {
            Tree(art, new Conifer(Palette.Pine), x, y, size, 0.24f);
        }

        Tree(art, new Conifer(Palette.Pine), 110, 424, 0.5f, 0.26f);
        Tree(art, new Conifer(Palette.Pine), 1224, 428, 0.5f, 0.28f);
        Tree(art, new Conifer(Palette.Pine), 1180, 420, 0.4f, 0.3f);
        House(art, TownBuildings.Windmill, 1080, 436, 0.52f, 0.24f);
        Tree(art, new Tree(Palette.Leaf), 506, 398, 0.36f, 0.24f);
        Tree(art, new Tree(Palette.Leaf) { Height = 160, Spread = 32, Slim = 1.9f }, 744, 402, 0.4f, 0.24f);
        Tree(art, new Tree(Palette.Leaf) { Height = 160, Spread = 32, Slim = 1.9f }, 768, 406, 0.34f, 0.24f);
        House(art, TownBuildings.Church, 606, 424, 0.5f, 0.2f);
        House(art, TownBuildings.School, 316, 430, 0.44f, 0.2f);
        Tree(art, new Tree(Palette.Leaf) { Fruit = Palette.Red }, 196, 436, 0.5f, 0.14f);
        House(art, TownBuildings.Dairy, 862, 444, 0.5f, 0.14f);
        House(art, TownBuildings.Tailor, 480, 448, 0.52f, 0.14f);
        Tree(art, new Tree(Palette.Blossom.Tint(0.2f)) { Blossom = Palette.White }, 750, 452, 0.5f, 0.1f);
        Tree(art, new Tree(Palette.Leaf) { Fruit = Palette.Orange }, 1152, 474, 0.6f, 0.06f);
        House(art, TownBuildings.FamilyHouse, 330, 510, 0.66f, 0.05f);
        House(art, TownBuildings.Bakery, 962, 514, 0.64f, 0.05f);
        Tree(art, new Tree(Palette.Blossom.Tint(0.2f)) { Blossom = Palette.White }, 146, 482, 0.62f, 0.06f);
        Thing(art, Sprite.Standing(Yard.Lamp, 5, 7, 76), 560, 494, 0.62f, 0.05f);
        Thing(art, Sprite.Standing(Yard.Lamp, 5, 7, 76), 734, 500, 0.62f, 0.05f);
    }

    static void Sky(Art art, params SKColor[] down)
    {
        // The colours are spread from the top down to 400, behind the hills. The glow after it is
        // the light of a low sun at the upper left.
        art.Fill(Shape.Box(left, 0, right, Height), new(0, 0), new(0, 400), down);
        art.Glow(Shape.Box(left, 0, right, Height), new(190, 30), 760, Hue.Hex(0xFFFBEE).Alpha(0.85f), Hue.Hex(0xFFFBEE).Alpha(0.3f), Hue.Hex(0xFFFBEE).Alpha(0));
    }

    /// <summary>Everything under a soft line of hills.</summary>
    static SKPath Under(params float[] line)
    {
        // The line is pairs of x and y from left to right, with at least one pair. A first height
        // of 452 adds points at -300, 466 and -180, 444 before it; the end gets two more at 1460
        // and 1580. Given x values should therefore stay between -180 and 1460.
        var b = new SKPathBuilder();
        // The line goes on at both ends, rising and falling a little.
        float[] whole = [left - 60, line[1] + 14, left + 60, line[1] - 8, .. line, right - 60, line[^1] - 10, right + 60, line[^1] + 12];
        // The curve is left open, so the next lines go on from its last point, down and back below
        // the picture. These edges lie 60 outside, where an outline cannot be seen.
        b.AddPath(Shape.Curve(whole), SKPathAddMode.Append);
        b.LineTo(right + 60, Height + 60);
        b.LineTo(left - 60, Height + 60);
        b.Close();
        return b.Detach();
    }

    void FarHills(Art art)
    {
        // The far range takes 0.78 to 0.86 of the air colour and the nearer one 0.5, which sets
        // them apart in depth.
        var blue = Under(-60, 318, 120, 282, 300, 312, 470, 276, 660, 314, 860, 270, 1060, 306, 1340, 278);
        art.Fill(blue, new(0, 270), new(0, 400), Far(Palette.Pine[0.4f], 0.78f), Far(Palette.Pine[0.2f], 0.86f));
        var near = Under(-60, 360, 100, 330, 330, 364, 560, 340, 760, 362, 980, 326, 1340, 358);
        art.Fill(near, new(0, 330), new(0, 440), Far(Palette.GrassLight, 0.5f), Far(Palette.Grass.Base, 0.5f));
        using (art.In(near))
        {
            foreach (var (x, y, w, crop) in new[] { (20f, 356f, 120f, Palette.Straw), (1010f, 344f, 130f, Palette.Straw), (1156f, 352f, 130f, Palette.Leaf) })
            {
                var field = Shape.Poly(8, x, y + 6, x + w, y, x + w + 20, y + 20, x + 10, y + 28);
                art.Fill(field, Far(crop.Base, 0.42f));
                using (art.In(field))
                {
                    for (var k = 1; k < 7; k++)
                    {
                        // Six furrows divide the field into seven strips. They run past its lower
                        // edge, and the clip trims them.
                        art.Line(Shape.Lines(false, new(x + k * w / 7, y), new(x + 12 + k * w / 7, y + 32)), Far(crop[-0.5f], 0.5f), 2);
                    }
                }
            }

            for (var i = 0; i < 15; i++)
            {
                // The dice are one running sequence shared with Cloud and Way. A draw added,
                // removed or moved here changes what is scattered later.
                float x = 170 + i * 58 + art.Dice.Wobble(24), y = 360 + art.Dice.Wobble(8), r = art.Dice.Between(7, 12);
                art.Fill(Shape.Cloud(art.Dice, x, y - r, r, r * 1.1f, 7), Far(Palette.Leaf[-0.2f], 0.5f));
            }
        }
    }

    /// <summary>The field's own grass, laid over a hill.</summary>
    void Grass(Art art, SKPath hill, float top, float scale, float haze)
    {
        using (art.In(hill))
        {
            // The image starts at the left edge, so 640 - left, which is 880, is the middle of the
            // scene counted from there.
            art.Canvas.DrawImage(new Field((_, _) => false).Paint(right - left, Height, new(640 - left, 200), scale), left, 0, SKSamplingOptions.Default);
            if (haze > 0)
            {
                // The haze covers the grass before the light band and the edge line are added, so
                // they stay clear of it.
                art.Fill(Shape.Box(left, 0, right, Height), Air.Alpha(haze));
            }

            art.Fill(Shape.Box(left, 0, right, Height), new(0, top), new(0, top + 90), Palette.GrassLight.Alpha(0.7f), Palette.GrassLight.Alpha(0));
            // The clip is still on, so the inner half of this line shows, as a light rim along the
            // top of the hill.
            art.Line(hill, Far(Palette.GrassLight, 0.35f).Alpha(0.9f), 5, 1.2f);
        }
    }

    /// <summary>A footpath by its middle points and widths.</summary>
    void Way(Art art, float haze, params (float X, float Y, float Wide)[] along)
    {
        // A way that runs across the picture is wide in height, and flat as the ground.
        var across = Math.Abs(along[^1].X - along[0].X) > Math.Abs(along[^1].Y - along[0].Y);
        // For a way running across, the side moves y; otherwise it moves x. More is added at both
        // sides.
        SKPoint Edge((float X, float Y, float Wide) p, float side, float more) => across ? new(p.X, p.Y + side * (p.Wide * 0.5f + more)) : new(p.X + side * (p.Wide / 2 + more), p.Y);
        // Goes along one side and back along the other to close the shape. Where the way is 62
        // wide, the three fills are 70, 62 and 54, which leaves a grassy rim and a darker edge
        // around the light middle.
        SKPath Band(float more) => Shape.Smooth([.. along.Select(p => Edge(p, -1, more)), .. along.Reverse().Select(p => Edge(p, 1, more))], true);
        art.Fill(Band(4), Far(Hue.Mix(Palette.Grass.Base, Palette.Grass.Deep, 0.6f), haze).Alpha(0.55f), 1);
        art.Fill(Band(0), Far(Palette.Path[-0.35f], haze));
        art.Fill(Band(-4), Far(Palette.Path[0], haze));
        using (art.In(Band(-5)))
        {
            for (var i = 0; i < 70; i++)
            {
                // Whole-number division shares the 70 stones among the pieces between points. With
                // five points, stones 0 to 17 fall in the first piece and 53 to 69 in the last.
                // There must be at least two points, or the index goes below zero.
                var p = along[Math.Min(along.Length - 2, i * (along.Length - 1) / 70)];
                var q = along[Math.Min(along.Length - 1, i * (along.Length - 1) / 70 + 1)];
                // Width is taken at the stone's place, so stones shrink with distance: 5 at a
                // width of 80, but 1.8 at 16.
                float k = art.Dice.Next(), wide = p.Wide + (q.Wide - p.Wide) * k, size = wide * 0.05f + 1;
                var off = art.Dice.Between(-0.5f, 0.5f) * wide;
                // The offset goes across the way, and is at most half its width, while k moves the
                // stone along it.
                float x = p.X + (q.X - p.X) * k + (across ? 0 : off), y = p.Y + (q.Y - p.Y) * k + (across ? off : 0);
                art.Fill(Shape.Ellipse(x, y, size * 1.7f, size), Far(Palette.Path[art.Dice.Pick(0.5f, -0.25f, 0.3f)], haze).Alpha(0.85f));
            }
        }
    }
}
