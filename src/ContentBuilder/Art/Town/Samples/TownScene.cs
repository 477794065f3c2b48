/*
 * Composes a town view in tile coordinates and saves it as a PNG with the interface on top. Draw
 * paints the ground and roads straight away, while Buildings, Farm, Nature and Waterside only
 * collect entries in things through Put. Passes over that list then paint floors, shadows and
 * depth-sorted bodies, followed by the floating things, the light and the HUD. The list is not
 * emptied afterwards, so a new picture needs a new instance.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>A mock screenshot: the field, the sprites by depth, the HUD and one window.</summary>
public sealed class TownScene
{
    const int width = 1280, height = 720;
    const float zoom = 0.66f;

    sealed record Placed(Sprite Sprite, SKPoint At, float Depth, bool Flip);

    readonly List<Placed> things = [];

    static bool Road(int x, int y) => (y == 9 && x >= -8) || (x == 9 && y is >= 3 and < 15) || (x is >= 8 and <= 10 && y is >= 8 and <= 10);
    /// <summary>
    /// Integer division makes the shore step down: water starts at y = 15 up to x = 11, at y = 16
    /// for x = 12 to 14, and so on, one tile per three.
    /// </summary>
    static bool Water(int x, int y) => y > 14 + Math.Max(0, x - 9) / 3;

    public void Draw(string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var canvas = surface.Canvas;
        var middle = Iso.At(8, 8);
        // Solved so that tile (8, 8) lands on pixel (430, 380): a scene point p ends up at origin
        // + p * zoom, which is why Translate must come before Scale below.
        var origin = new SKPoint(430 - middle.X * zoom, 380 - middle.Y * zoom);
        canvas.DrawImage(new Field(Water).Paint(width, height, origin, zoom), 0, 0, SKSamplingOptions.Default);
        canvas.Save();
        canvas.Translate(origin);
        canvas.Scale(zoom);
        Roads(canvas);
        Buildings();
        Farm();
        Nature();
        Waterside();
        // Floors and shadows get full passes of their own before the bodies, so that one thing's
        // shadow cannot darken another's body. Either may be null and is then skipped.
        foreach (var t in things)
        {
            t.Sprite.Floor?.Place(canvas, t.At, 1, t.Flip);
        }

        foreach (var t in things)
        {
            (t.Flip ? t.Sprite.FlippedShadow : t.Sprite.Shadow)?.Place(canvas, t.At, 1, t.Flip);
        }

        // OrderBy is stable, so equal depths keep the order in which they were put. The first
        // frame of a motion is painted along with its body, so that things in front cover both.
        foreach (var t in things.OrderBy(t => t.Depth))
        {
            t.Sprite.Body.Place(canvas, t.At, 1, t.Flip);
            foreach (var motion in t.Sprite.Motions)
            {
                motion.Frames[0].Place(canvas, t.At, 1, t.Flip);
            }
        }

        Air(canvas);
        canvas.Restore();
        // Works in screen pixels, hence after Restore; the HUD comes later so that the veil does
        // not tint it.
        Sunlight(canvas);
        Hud.Draw(canvas, width, height);
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>
    /// Adds half the footprint's width plus depth to the sort key: 3 by 2 at (5, 5) gets 10 + 2.5 =
    /// 12.5. Dividing by 2f keeps the half.
    /// </summary>
    void Put(Building building, float x, float y) => Put(building.Draw(), x, y, (building.Width + building.Depth) / 2f);

    /// <param name="depth">How far in front of its anchor a thing counts as standing, in tiles.</param>
    void Put(Sprite sprite, float x, float y, float depth = 0, bool flip = false) => things.Add(new(sprite, Iso.At(x, y), x + y + depth, flip));

    void Buildings()
    {
        Put(TownBuildings.Windmill, 1, 5.3f);
        Put(TownBuildings.FamilyHouse, 5, 5);
        Put(TownBuildings.Bakery, 11.5f, 5.7f);
        Put(TownBuildings.Smithy, 15.2f, 10.3f);
        Put(TownBuildings.Church, 8, -0.3f);
        Put(TownBuildings.MarketStall, 7, 10);
        Put(TownBuildings.Well, 10, 9.9f);
        var lamp = Sprite.Standing(Yard.Lamp, 5, 7, 76);
        foreach (var (x, y) in new[] { (8.9f, 5.2f), (10.9f, 7.95f), (4f, 8.85f) })
        {
            Put(lamp, x, y);
        }
    }

    void Farm()
    {
        Crop[] crops = [new(Growth.Grain, Palette.Leaf, Palette.Straw), new(Growth.Root, Palette.Leaf, Palette.Orange), new(Growth.Head, Palette.Leaf, Palette.Leaf.Toward(Palette.Cream, 0.5f))];
        for (var i = 0; i < 3; i++)
        {
            for (var stage = 0; stage < 3; stage++)
            {
                // Growth runs along x and the kind of crop along y: the third crop's last stage
                // stands at (5.6, 12.4) with depth 19.
                Put(crops[i].Sprite(stage + 1, 4 + i), 3.6f + stage, 10.4f + i, 1);
            }
        }

        Ramp[] petals = [Palette.Red, Palette.Gold, Palette.Blossom];
        for (var i = 0; i < 3; i++)
        {
            Put(new Crop(Growth.Flower, Palette.Leaf, petals[i]).Sprite(Crop.Ripe, 8), 12.6f + i, 14.2f, 1);
        }

        Put(Sprite.Standing(Yard.Scarecrow, 5, 14, 50), 7.1f, 12.2f);
        Pen(10.7f, 11.2f, 3, 2);
    }

    void Pen(float x, float y, int w, int d)
    {
        Put(Sprite.Plain(new(-d * 64 - 20, -20, w * 64 + 20, (w + d) * 32 + 20), _ => { }, art => Floors.Draw(art, w, d, Floor.Yard)), x, y);
        var fence = new Fence(Palette.Wood);
        Sprite right = fence.Sprite(true), left = fence.Sprite(false);
        for (var i = 0; i < w; i++)
        {
            // The offsets keep animals between the back and front rails. Measured from the pen's
            // corner, the back piece at i = 1 sorts at 1.3, the cow at 1.1 + 1.35 = 2.45 and the
            // front piece at 3.6.
            Put(right, x + i, y, 0.3f);
            Put(right, x + i, y + d, 0.6f);
        }

        for (var i = 0; i < d; i++)
        {
            Put(left, x, y + i, 0.3f);
            Put(left, x + w, y + i, 0.6f);
        }

        Put(Sprite.Standing(Yard.HayBale, 14, 16, 20), x + 0.55f, y + 0.4f);
        Put(Sprite.Standing(Yard.Trough, 14, 16, 10), x + 2.3f, y + 0.35f);
        void Animal(Action<Art> animal, float ax, float ay, bool flip = false) =>
            Put(Sprite.Standing(art =>
            {
                using (art.At(0, 0, 1.25f))
                {
                    animal(art);
                }
            }, 16, 18, 20), x + ax, y + ay, 0, flip);
        Animal(Animals.Sheep, 1.75f, 0.45f);
        Animal(Animals.Sheep, 2.55f, 1.15f, true);
        Animal(Animals.Cow, 1.1f, 1.35f);
        Animal(art => Animals.Hen(art), 0.35f, 1.7f);
        Animal(art => Animals.Hen(art, Palette.Wood), 2.05f, 1.55f, true);
    }

    void Nature()
    {
        var apple = new Tree(Palette.Leaf) { Fruit = Palette.Red }.Sprite(1);
        var orange = new Tree(Palette.Leaf) { Fruit = Palette.Orange }.Sprite(2);
        var cherry = new Tree(Palette.Blossom.Tint(0.2f)) { Blossom = Palette.White }.Sprite(3);
        var pine = new Conifer(Palette.Pine).Sprite(4);
        var fir = new Conifer(Palette.Pine) { Height = 112, Spread = 36, Skirts = 3 }.Sprite(5);
        foreach (var (tree, x, y) in new[]
        {
            (apple, 7.1f, 3.6f), (orange, 5.6f, 3.5f), (cherry, 4.2f, 4f), (apple, 16f, 8f), (cherry, 15.2f, 5.2f), (apple, 2.6f, 9.9f), (cherry, 12.1f, 3.9f), (orange, 18f, 8.3f),
            (pine, 6.2f, -0.4f), (fir, 7f, 0.4f), (pine, 4.6f, 0.6f), (fir, 3.6f, 1.2f), (pine, 0.2f, 3.6f), (fir, -0.6f, 4.4f), (pine, 11.6f, 0.2f), (fir, 19.6f, 7.6f), (fir, 2.6f, 1.6f),
        })
        {
            // One sprite serves several places, and the order of the list matters only between
            // equal depths.
            Put(tree, x, y);
        }

        Put(new Rock(26).Sprite(8), 7.5f, 13.5f);
        Put(new Rock(16).Sprite(9), 8.1f, 13.8f);
        Put(new Bush(Palette.Leaf) { Blossom = Palette.Blossom }.Sprite(7), 10.6f, 4.4f);
        Put(new Bush(Palette.Leaf).Sprite(6), 14.5f, 10.6f);
    }

    void Waterside()
    {
        SKRect small = new(-60, -60, 60, 30);
        // These points are set by hand to suit Water and the road's end at y = 14, so moving the
        // shore means moving them too. The jetty sorts at 9.1 + 14.4 + 1.5 = 25 and the cat at
        // 26.6, so the cat is painted over it.
        Put(Sprite.Plain(new(-200, -60, 100, 200), art => Harbour.Jetty(art)), 9.1f, 14.4f, 1.5f);
        Put(Sprite.Plain(small, Animals.Cat), 9.5f, 16.5f, 0.6f);
        foreach (var (x, y) in new[] { (8.5f, 17.2f), (9.2f, 18.2f) })
        {
            Put(Sprite.Plain(small, Animals.Duck, art => Harbour.Wash(art, 16)), x, y);
        }

        Put(Sprite.Plain(new(-90, -140, 90, 40), art => Harbour.Boat(art, Palette.Red), art => Harbour.Wash(art, 52)), 12.4f, 19);
        Put(Sprite.Plain(small, Harbour.Reeds), 13.5f, 16.3f);
        Put(Sprite.Plain(small, Harbour.Reeds, seed: 3), 5.6f, 15.2f);
        Put(Sprite.Plain(small, Harbour.Lilies), 7.6f, 16.2f);
    }

    static void Roads(SKCanvas canvas)
    {
        var tiles = new PathTiles(Palette.Path);
        var pictures = Enumerable.Range(0, 16).Select(tiles.Draw).ToArray();
        for (var y = -12; y < 30; y++)
        {
            for (var x = -12; x < 30; x++)
            {
                // One bit for each tile of a 2 by 2 block, with the picture placed at the block's
                // centre. Along the road, (5, 9) gives 1 + 2 = 3 and (5, 8) gives 4 + 8 = 12, so
                // two rows of pictures make up one road.
                var mask = (Road(x, y) ? 1 : 0) | (Road(x + 1, y) ? 2 : 0) | (Road(x, y + 1) ? 4 : 0) | (Road(x + 1, y + 1) ? 8 : 0);
                if (mask > 0)
                {
                    pictures[mask].Place(canvas, Iso.At(x + 0.5f, y + 0.5f));
                }
            }
        }
    }

    /// <summary>What floats above everything.</summary>
    static void Air(SKCanvas canvas)
    {
        // Painted directly instead of being put in things, so no sorted body can cover it. The
        // points are fixed and do not follow a building that is moved.
        Picture.Draw(new(-40, -90, 60, 20), Harbour.Smoke, 0).Place(canvas, Iso.At(5.8f, 6.3f, 222));
        Picture.Draw(new(-80, -210, 80, 20), art => Harbour.Balloon(art, Palette.Red, Palette.Cream)).Place(canvas, Iso.At(7.9f, 4.3f, 110));
    }

    /// <summary>A veil over the whole view, warm at the upper left and cool at the lower right: one stretched picture in the game.</summary>
    static void Sunlight(SKCanvas canvas)
    {
        SKColor sun = Hue.Hex(0xFFE79A), shade = Palette.Shadow;
        using var warm = SKShader.CreateRadialGradient(new(120, -60), 980, [sun.Alpha(0.14f), sun.Alpha(0)], SKShaderTileMode.Clamp);
        // Clear up to half the radius, 490 pixels from its centre, then rising. The lower right
        // corner is about 859 away, where the alpha has reached about 0.105 of the possible 0.14.
        using var cool = SKShader.CreateRadialGradient(new(width * 0.42f, height * 0.4f), 980, [shade.Alpha(0), shade.Alpha(0.14f)], [0.5f, 1], SKShaderTileMode.Clamp);
        foreach (var shader in new[] { warm, cool })
        {
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawPaint(paint);
        }
    }
}
