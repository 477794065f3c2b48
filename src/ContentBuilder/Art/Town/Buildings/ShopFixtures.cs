/*
 * Draws the things fixed to a building's wall, from awnings and shop windows to ivy and clocks. A
 * fixture has a place along the wall and a height, and its draw methods receive the facade and u,
 * the position along it in pixels. Flat things are drawn inside wall.Plane(), where y is negative
 * upwards; things that stand off the wall take screen points from wall.At(u, height, distance
 * out). wall.Lit adapts a colour to the side the wall is on. Awning uses both ways: its shadow
 * lies in the plane, its cloth outside it.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>A sloping cloth over a window or door.</summary>
public sealed record Awning(float Place, float Up) : Fixture(Place, Up)
{
    public float Width { get; init; } = 60;
    public float Reach { get; init; } = 24;
    public Ramp Cloth { get; init; } = Palette.Red;

    /// <summary>
    /// Paints just the shadow, flat on the wall from 4 to 24 pixels below Up; the cloth itself
    /// follows in DrawOver.
    /// </summary>
    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        wall.Shadow(art, Shape.Box(u - Width / 2, -Up + 4, u + Width / 2, -Up + 24, 3), 5, 6, 0.3f);
    }

    protected override void DrawOver(Art art, Facade wall, float u)
    {
        // At t = 1 the cloth touches the wall at Up; at t = 0 its front edge hangs 18 lower and
        // Reach pixels out. s runs from half a width left of u to half a width right, as Sheet
        // expects.
        var sheet = new Sheet((s, t) => wall.At(u + (s - 0.5f) * Width, Up - 18 * (1 - t), Reach * (1 - t)), Width, Reach, wall.Lit(Cloth));
        using var edge = art.Edged(Hue.Outline(Cloth.Base), 1.1f, 700);
        Covers.Lay(art, sheet, Cover.Cloth);
    }
}

/// <summary>A wide pane with the goods on show.</summary>
public sealed record ShopWindow(float Place, float Up = 30) : Fixture(Place, Up)
{
    public float Width { get; init; } = 46;
    public float Height { get; init; } = 32;
    public Ramp Goods { get; init; } = Palette.Straw;

    /// <summary>
    /// Layers shadow, frame, pane, goods and glint, then adds the sill. The frame shows 4 pixels at
    /// the sides and top and 3 below the pane.
    /// </summary>
    protected override void Draw(Art art, Facade wall, float u)
    {
        float w = Width / 2;
        using (art.In(wall.Plane()))
        {
            var frame = Shape.Box(u - w - 4, -Up - Height - 4, u + w + 4, -Up + 3, 3);
            var pane = Shape.Box(u - w, -Up - Height, u + w, -Up, 2);
            wall.Shadow(art, frame);
            art.Solid(frame, wall.Lit(Palette.Wood), 0.6f);
            art.Fill(pane, new(u, -Up - Height), new(u, -Up), wall.Lit(Palette.DarkWood)[-0.5f], wall.Lit(Palette.Gold)[-0.15f]);
            // The clip to the pane cuts the shelves and the slanting glint at the glass edge.
            using (art.In(pane))
            {
                for (var row = 0; row < 2; row++)
                {
                    // The shelves are 0.48 of the height apart: at height 32 the second lies 15.36
                    // above the first, near the middle of the pane.
                    var y = -Up - 2 - row * Height * 0.48f;
                    art.Line(Shape.Lines(false, new(u - w, y), new(u + w, y)), wall.Lit(Palette.Wood)[0.2f], 2.4f);
                    for (var i = 0; i < 5; i++)
                    {
                        // The spacing follows Width: at 46 the five goods stand 36 / 4.2 = 8.6
                        // pixels apart and the last ends just inside the pane. Their lower edge is
                        // 1 pixel above the shelf line, so they seem to rest on it.
                        art.Solid(Shape.Ellipse(u - w + 6 + i * (Width - 10) / 4.2f, y - 4.6f, 4.4f, 3.6f), wall.Lit(Goods).Tint(art.Dice.Wobble(0.3f)), 0.8f, 0.7f);
                    }
                }

                art.Fill(Shape.Poly(0, u, -Up - Height, u + 12, -Up - Height, u - 8, -Up, u - 20, -Up), SKColors.White.Alpha(0.18f));
            }
        }

        // Called after the plane has closed, since Ledge takes heights counted upwards, not the
        // negative y used inside the plane.
        wall.Ledge(art, u - w - 6, u + w + 6, Up - 6, Up - 1, 6, Palette.Wood);
    }
}

/// <summary>A plaque with a picture, hung from an iron arm.</summary>
public sealed record HangingSign(float Place, float Up, Action<Art> Icon) : Fixture(Place, Up)
{
    /// <summary>
    /// Drawn in screen points, so the plaque faces the viewer and does not slant with the wall. It
    /// hangs 18 out on an arm of 30, and its chains end 2 pixels inside the disc, which is drawn
    /// over them.
    /// </summary>
    protected override void DrawOver(Art art, Facade wall, float u)
    {
        SKPoint root = wall.At(u, Up), tip = wall.At(u, Up, 30);
        var iron = Palette.Iron;
        art.Line(Shape.Lines(false, root, tip), iron[-0.7f], 3.2f);
        art.Line(Shape.Curve(root.X, root.Y + 12, (root.X + tip.X) / 2, (root.Y + tip.Y) / 2 + 5, tip.X, tip.Y), iron[-0.5f], 1.8f);
        var c = wall.At(u, Up - 20, 18);
        using var edge = art.Edged(Hue.Outline(Palette.Wood.Base), 1.2f, 700);
        art.Line(Shape.Lines(false, new(c.X - 7, c.Y - 18), new(c.X - 7, c.Y - 10)), iron[-0.4f], 1.4f);
        art.Line(Shape.Lines(false, new(c.X + 7, c.Y - 18), new(c.X + 7, c.Y - 10)), iron[-0.4f], 1.4f);
        art.Solid(Shape.Ellipse(c.X, c.Y + 3, 16.5f, 15), Palette.Wood, 0.7f);
        art.Fill(Shape.Ellipse(c.X, c.Y + 3, 13, 11.6f), Palette.Cream[0.1f]);
        // Places a picture of 22 pixels so that its middle falls on c.Y + 3, the middle of the
        // plaque.
        using (art.At(c.X - 11, c.Y - 8, 22 / 96f))
        {
            Icon(art);
        }
    }
}

/// <summary>A smith's fire under a brick arch.</summary>
public sealed record Hearth(float Place, float Up = 0) : Fixture(Place, Up)
{
    /// <summary>
    /// The brick arch is 7 wider on each side and 8 higher than the mouth drawn over it, which
    /// leaves the rim. The fire's colours skip wall.Lit, so it glows alike on either side of a
    /// house, while the bricks and the slab follow the wall's light.
    /// </summary>
    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        var mouth = Window.Arch(u - 24, -54, u + 24, 0, true);
        art.Solid(Window.Arch(u - 31, -62, u + 31, 0, true), wall.Lit(Palette.Brick), 0.6f);
        art.Glow(mouth, new(u, -12), 46, Palette.Gold[0.7f], Palette.Orange[0], Palette.Red[-0.6f], Hue.Shade(Palette.Red.Deep, 1.4f));
        using (art.In(mouth))
        {
            art.Fill(Shape.Smooth(u - 16, -6, u - 12, -24, u - 6, -17, u, -38, u + 6, -18, u + 13, -26, u + 16, -6), Palette.Orange[0.15f]);
            art.Fill(Shape.Smooth(u - 9, -6, u - 4, -17, u, -25, u + 5, -15, u + 9, -6), Palette.Gold[0.5f]);
            // The slab comes last and covers the lowest 8 pixels, hiding the flames' feet at 6.
            art.Fill(Shape.Box(u - 24, -8, u + 24, 0), wall.Lit(Palette.Stone)[-0.4f]);
        }
    }
}

public sealed record Ivy(float Place, float Up = 0) : Fixture(Place, Up)
{
    public float Width { get; init; } = 26;
    public float Height { get; init; } = 60;

    /// <summary>
    /// Leaves are placed from the foot up, so higher ones overlap lower ones. They are set on
    /// points 1.5 off the wall, outside its plane, and so are not slanted.
    /// </summary>
    protected override void Draw(Art art, Facade wall, float u)
    {
        var leaf = Palette.Leaf.Toward(wall.Lit(Palette.Leaf), 0.5f).Tint(0.12f);
        // One leaf for 42 square pixels: 26 by 60 gives 1560 / 42 = 37. An area below 42 gives
        // none, and the loop with its division by count is skipped.
        var count = (int)(Width * Height / 42);
        for (var i = 0; i < count; i++)
        {
            // Widest at the foot, thinning towards the top.
            float k = i / (float)count, v = Up + k * Height, spread = Width / 2 * (1 - k * 0.7f);
            var p = wall.At(u + art.Dice.Between(-spread, spread), v, 1.5f);
            // A darker, larger leaf 1.4 lower serves as the shadow. It takes its own random turn,
            // so it does not match the leaf above exactly.
            art.Fill(Shape.Leaf(p.X, p.Y + 1.4f, 8.5f, 7, 70 + art.Dice.Wobble(60)), leaf[-1].Alpha(0.6f));
            art.Fill(Shape.Leaf(p.X, p.Y, 8, 6.4f, 70 + art.Dice.Wobble(60)), leaf[art.Dice.Between(-0.5f, 0.35f)]);
        }
    }
}

public sealed record Lantern(float Place, float Up = 52) : Fixture(Place, Up)
{
    /// <summary>
    /// The halo goes first, behind the lamp. The arm runs from 8 above Up on the wall to the lamp 7
    /// pixels out, and the iron cap, drawn last, hides its end and the top of the glass.
    /// </summary>
    protected override void Draw(Art art, Facade wall, float u)
    {
        SKPoint root = wall.At(u, Up + 8), c = wall.At(u, Up, 7);
        art.Fill(Shape.Circle(c.X, c.Y, 15), Palette.Gold[0.6f].Alpha(0.3f), 5);
        art.Line(Shape.Lines(false, root, new(c.X, c.Y - 8)), Palette.Iron[-0.6f], 2);
        art.Solid(Shape.Poly(1, c.X - 4, c.Y - 6, c.X + 4, c.Y - 6, c.X + 3, c.Y + 5, c.X - 3, c.Y + 5), Palette.Gold.Tint(0.5f), 0.5f);
        art.Solid(Shape.Poly(1, c.X - 6, c.Y - 5, c.X + 6, c.Y - 5, c.X, c.Y - 11), Palette.Iron, 0.5f);
    }
}

public sealed record Clock(float Place, float Up) : Fixture(Place, Up)
{
    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        wall.Shadow(art, Shape.Circle(u, -Up, 15));
        art.Solid(Shape.Circle(u, -Up, 15), wall.Lit(Palette.Gold), 0.8f);
        art.Fill(Shape.Circle(u, -Up, 11.5f), wall.Lit(Palette.White)[0]);
        art.Line(Shape.Lines(false, new(u + 1, -Up - 8), new(u, -Up), new(u + 6, -Up + 2)), Palette.Ink, 2.2f);
        for (var i = 0; i < 4; i++)
        {
            // Quarter turns put the four marks right, below, left and above the middle, 9.4 out
            // and so inside the face of radius 11.5.
            art.Fill(Shape.Circle(u + 9.4f * MathF.Cos(i * MathF.PI / 2), -Up + 9.4f * MathF.Sin(i * MathF.PI / 2), 1.1f), Palette.Ink);
        }
    }
}

/// <summary>A moulding along the whole wall.</summary>
public sealed record Band(float Up) : Fixture(0, Up)
{
    public Ramp Colour { get; init; } = Palette.Stone;

    /// <summary>
    /// Ignores u and runs the whole length, with 1 pixel more at both ends so that bands on
    /// neighbouring walls meet at the corner.
    /// </summary>
    protected override void Draw(Art art, Facade wall, float u) => wall.Ledge(art, -1, wall.Length + 1, Up, Up + 6, 4, Colour);
}
