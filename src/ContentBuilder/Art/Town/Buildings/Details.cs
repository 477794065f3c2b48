/*
 * Holds small fittings for house walls, and a water wheel that stands beside one. Flat things
 * (Vent, CreamBand, CandyPole) are drawn in the wall's plane and lean with it; Lamp and
 * PaperLantern only ask the wall for a point and are painted upright around it, in the same
 * colours on every wall. WaterWheel is a Part that knows no Facade and builds the slant of a lower
 * right wall by itself. Within each Draw later strokes cover earlier ones, so the order of calls
 * is part of the picture.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Slats that let the smoke out.</summary>
public sealed record Vent(float Place, float Up) : Fixture(Place, Up)
{
    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        var frame = Shape.Box(u - 13, -Up - 20, u + 13, -Up, 2);
        art.Solid(frame, wall.Lit(Palette.Wood), 0.5f);
        art.Fill(Shape.Box(u - 10, -Up - 17, u + 10, -Up - 3), Hue.Shade(Palette.DarkWood.Deep, 1));
        for (var i = 0; i < 4; i++)
        {
            // The slats lie at 15, 11, 7 and 3 above the foot, and each drops one pixel towards
            // the right.
            art.Line(Shape.Lines(false, new(u - 10, -Up - 15 + i * 4), new(u + 10, -Up - 14 + i * 4)), wall.Lit(Palette.Wood)[0.2f], 2);
        }
    }
}

/// <summary>A lighthouse's window, shining day and night.</summary>
public sealed record Lamp(float Place, float Up) : Fixture(Place, Up)
{
    protected override void Draw(Art art, Facade wall, float u)
    {
        var c = wall.At(u, Up);
        // The glow comes first so that the iron frame and the pane stay sharp on top of it.
        art.Fill(Shape.Circle(c.X, c.Y, 24), Palette.Gold[0.6f].Alpha(0.4f), 8);
        art.Solid(Shape.Box(c.X - 11, c.Y - 10, c.X + 11, c.Y + 9, 4), Palette.Iron, 0.6f);
        art.Fill(Shape.Box(c.X - 8, c.Y - 7, c.X + 8, c.Y + 6, 2.5f), new(c.X, c.Y - 7), new(c.X, c.Y + 6), Palette.Gold[0.85f], Palette.Gold[0.1f]);
        art.Line(Shape.Lines(false, new(c.X, c.Y - 7), new(c.X, c.Y + 6)), Palette.Iron[0], 1.6f);
    }
}

/// <summary>A piped border of cream around the house.</summary>
public sealed record CreamBand(float Up) : Fixture(0, Up)
{
    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane(2));
        // Starts at half a step, so the row is even when Length is a multiple of 10: 60 gives six
        // blobs from 5 to 55. With a radius of 6 neighbours overlap by 2 pixels and leave no gap.
        // The fixture's own u plays no part.
        for (var x = 5f; x < wall.Length; x += 10)
        {
            art.Fill(Shape.Circle(x + 1, -Up + 2, 6), Palette.Shadow.Alpha(0.2f), 1);
            art.Solid(Shape.Circle(x, -Up, 6), wall.Lit(Palette.White), 0.9f, 0.8f);
        }
    }
}

/// <summary>A sugar stick as a corner post.</summary>
public sealed record CandyPole(float Place) : Fixture(Place, 0)
{
    public Ramp Stripe { get; init; } = Palette.Red;

    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane(3));
        var pole = Shape.Box(u - 5, -wall.Height + 2, u + 5, 0, 3);
        art.Solid(pole, wall.Lit(Palette.White), 0.9f);
        using (art.In(pole))
        {
            // Runs 10 past the wall's height because the stripes slant: the last one may lie
            // partly above the pole, and stopping earlier could leave its top bare. The clip cuts
            // off what sticks out there and at the sides.
            for (var y = 0f; y < wall.Height + 10; y += 13)
            {
                art.Line(Shape.Lines(false, new(u - 8, -y + 4), new(u + 8, -y - 5)), wall.Lit(Stripe)[0.05f], 5.4f);
            }
        }

        // Drawn after the clip has closed, so the outline keeps its full width and the stripes
        // don't cover it.
        art.Line(pole, wall.Lit(Stripe)[-1].Alpha(0.5f), 1);
    }
}

/// <summary>A red paper lantern under the eave.</summary>
public sealed record PaperLantern(float Place, float Up) : Fixture(Place, Up)
{
    public Ramp Paper { get; init; } = Palette.Red;

    protected override void Draw(Art art, Facade wall, float u)
    {
        var c = wall.At(u, Up, 9);
        art.Fill(Shape.Circle(c.X, c.Y, 18), Palette.Gold[0.6f].Alpha(0.22f), 6);
        art.Line(Shape.Lines(false, new(c.X, c.Y - 22), new(c.X, c.Y - 12)), Palette.Iron[-0.5f], 1.6f);
        Paint(art, c.X, c.Y, Paper);
    }

    /// <summary>
    /// Needs no wall: x and y are the lantern's middle on the canvas, and size scales everything
    /// around it. The body reaches 12 up and down, the caps 14.
    /// </summary>
    public static void Paint(Art art, float x, float y, Ramp paper, float size = 1)
    {
        using var here = art.At(x, y, size);
        art.Solid(Shape.Smooth(-9, 0, -7, -9, 0, -12, 7, -9, 9, 0, 7, 9, 0, 12, -7, 9), paper, 1, 0.8f);
        foreach (var h in new[] { -5f, 0f, 5f })
        {
            // Ribs get shorter away from the middle to follow the paper's curve: half a rib is 8.4
            // at h = 0 and 7.4 at h = 5 or -5.
            art.Line(Shape.Curve(-8.4f + MathF.Abs(h) * 0.2f, h - 0.6f, 0, h + 1.8f, 8.4f - MathF.Abs(h) * 0.2f, h - 0.6f), paper[-0.5f].Alpha(0.6f), 1);
        }

        art.Fill(Shape.Ellipse(-2, 0, 3.4f, 6), Palette.Gold[0.6f].Alpha(0.5f), 1);
        art.Solid(Shape.Box(-4.4f, -14, 4.4f, -10.4f, 1), new Ramp(Palette.Ink, Palette.Ink), 0.3f, 0.6f);
        art.Solid(Shape.Box(-4.4f, 10.4f, 4.4f, 14, 1), new Ramp(Palette.Ink, Palette.Ink), 0.3f, 0.6f);
    }
}

/// <summary>A paddle wheel beside a wall that looks to the lower right.</summary>
public sealed record WaterWheel(float X, float Y, float Up) : Part
{
    public float Radius { get; init; } = 43;
    /// <summary>
    /// In degrees. Spokes and boards repeat every 45, so a turn of 45 looks the same as none.
    /// </summary>
    public float Turn { get; init; }

    public override void Draw(Art art)
    {
        var hub = Iso.At(X, Y, Up);
        var wood = Palette.Wood.Shaded(0.3f);
        // The far rim goes first, then the boards, then the near rim over both.
        foreach (var (outward, near) in new[] { (0f, false), (0.2f, true) })
        {
            // 0.2 outward gives 12.8 and 6.4 pixels, the same numbers that span the boards below;
            // change them together.
            var c = new SKPoint(hub.X + outward * 64, hub.Y + outward * 32);
            using var plane = art.In(new SKMatrix(1, 0, c.X, -0.5f, 1, c.Y, 0, 0, 1));
            for (var i = 0; i < 4; i++)
            {
                float a = (Turn + i * 45) * MathF.PI / 180;
                SKPoint p = new(MathF.Cos(a) * Radius, MathF.Sin(a) * Radius);
                art.Line(Shape.Lines(false, new(-p.X, -p.Y), p), wood[-0.7f], 4.4f);
                art.Line(Shape.Lines(false, new(-p.X, -p.Y), p), wood[near ? 0.2f : -0.2f], 2.4f);
            }

            art.Line(Shape.Circle(0, 0, Radius * 0.84f), wood[-0.8f], 7);
            art.Line(Shape.Circle(0, 0, Radius * 0.84f), wood[near ? 0.25f : -0.2f], 4);
            art.Solid(Shape.Circle(0, 0, 7), Palette.Iron, 0.8f);
            if (near)
            {
                continue;
            }
            // The boards between the two rims.
            using (art.In(new SKMatrix(1, 0, 0, 0.5f, 1, 0, 0, 0, 1)))
            {
                for (var i = 0; i < 8; i++)
                {
                    // The inner matrix cancels the wheel's slant, so y has to take off half of x
                    // by hand to meet the rim. With Turn 0 the first board starts at (43, -21.5)
                    // and ends on the near side at (55.8, -15.1).
                    float a = (Turn + i * 45) * MathF.PI / 180, x = MathF.Cos(a) * Radius, y = MathF.Sin(a) * Radius - MathF.Cos(a) * Radius * 0.5f;
                    art.Solid(Shape.Poly(1, x, y, x + 12.8f, y + 6.4f, x + 12.8f + MathF.Cos(a) * -9, y + 6.4f - MathF.Sin(a) * 9 + MathF.Cos(a) * 4.5f, x - MathF.Cos(a) * 9, y - MathF.Sin(a) * 9 + MathF.Cos(a) * 4.5f), wood.Tint(0.1f), 0.6f, 0.8f);
                }
            }
        }
    }

    public override (SKPath, SKPath) Ground(Sun sun) => (new SKPath(), new SKPath());
}
