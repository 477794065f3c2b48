/*
 * Draws two building parts in isometric view: a round tower and the sails of a windmill. The tower
 * is painted from the ground up as stone foot, wall, painted rings and loose stones, then its
 * fixtures, its hat, and last whatever the fixtures lay over the hat. Wall, stones and fixtures
 * share the taper from RadiusAt, and one angle formula places stones, fixtures and entrance alike.
 * The sails are drawn in a sheared plane and report empty ground shapes.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>A round tower, straight or tapering, under a pointed hat. Radii are tiles, heights pixels.</summary>
public sealed record Tower(float X, float Y, float Radius, float Height) : Part
{
    /// <summary>
    /// Equal to Radius unless set, which makes a straight tower. A copy made with a new Radius
    /// keeps the old TopRadius, so change both.
    /// </summary>
    public float TopRadius { get; init; } = Radius;

    /// <summary>How high it stands above the ground.</summary>
    public float Lift { get; init; }
    public Ramp Colour { get; init; } = Palette.Plaster;
    public Roof Roof { get; init; } = new(Palette.Red, 70);

    /// <summary>Places run 0..1 around the visible half, from the left rim to the right.</summary>
    public Fixture[] Fixtures { get; init; } = [];

    /// <summary>Glazed or painted, without stones in the wall.</summary>
    public bool Smooth { get; init; }

    /// <summary>Painted rings, as lighthouses have them.</summary>
    public Ramp? Bands { get; init; }

    /// <summary>A circle on the ground is this much wider on the screen than its radius in tiles.</summary>
    const float wide = Iso.HalfWidth * 1.4142f;

    public override void Draw(Art art)
    {
        using var lifted = art.At(0, -Lift);
        // Drums and stones are drawn around the origin and need this shift. Wall and Hat add X and
        // Y themselves, so calling them in here would move their work twice.
        using (art.At(Iso.At(X, Y)))
        {
            Solids.Drum(art, Radius * wide + 3, 0, 15, Palette.Stone, Radius * wide + 2);
            Solids.Drum(art, RadiusAt(15) * wide, 15, Height, Colour, TopRadius * wide);
            if (Bands is { } ring)
            {
                // At a Height of 156 rings start at 34 and 80, while 126 fails the test. Each is
                // 22 tall, so more than 8 pixels of plain wall stay above the last one.
                for (var z = 34f; z < Height - 30; z += 46)
                {
                    Solids.Drum(art, RadiusAt(z) * wide, z, z + 22, ring, RadiusAt(z + 22) * wide);
                }
            }

            for (var i = 0; i < 9; i++)
            {
                Stone(art, i / 8f, 2);
            }

            for (var i = 0; i < (Smooth ? 0 : 12); i++)
            {
                Stone(art, art.Dice.Between(0.08f, 0.92f), art.Dice.Between(26, Height - 30));
            }
        }

        foreach (var f in Fixtures)
        {
            f.Draw(art, Wall(f));
        }

        Hat(art);
        // A second pass, because the hat would cover anything the fixtures put in front of its rim
        // earlier.
        foreach (var f in Fixtures)
        {
            f.DrawOver(art, Wall(f));
        }
    }

    public override (SKPoint, SKPoint)? Entrance
    {
        get
        {
            // The first door decides: if it is raised, or the tower is lifted, there is no
            // entrance, even when another door follows.
            if (Lift > 0 || Fixtures.OfType<Door>().FirstOrDefault() is not { Up: 0 } door)
            {
                return null;
            }

            // Place 0 is 135 degrees, 0.5 is 45 and 1 is -45. The formula must agree with Wall, or
            // the entrance leaves the painted door.
            var (sin, cos) = MathF.SinCos((135 - 180 * door.Place) * MathF.PI / 180);
            return Doorway(X + Radius * cos, Y + Radius * sin, cos, sin);
        }
    }

    Facade Wall(Fixture f)
    {
        // Takes the radius at the fixture's own height, so that a high window sits on the tapered
        // wall and not in front of it.
        float turn = 135 - 180 * f.Place, r = RadiusAt(f.Up);
        return new(turn, Iso.At(X + r * MathF.Cos(turn * MathF.PI / 180), Y + r * MathF.Sin(turn * MathF.PI / 180)), 0, Height);
    }

    /// <summary>
    /// A straight blend: from 0.8 to 0.56 over 156 pixels it gives 0.68 at 78. Height is the
    /// divisor and must not be zero.
    /// </summary>
    float RadiusAt(float height) => Radius + (TopRadius - Radius) * height / Height;

    /// <summary>One stone that follows the curve of the wall.</summary>
    void Stone(Art art, float place, float v)
    {
        // Dividing by Radius turns a half width in tiles into an angle, and the extra 0.02 lifts
        // the stone just off the wall.
        float turn = (135 - 180 * place) * MathF.PI / 180, r = RadiusAt(v) + 0.02f, half = art.Dice.Between(0.07f, 0.1f) / Radius;
        var lit = new Facade(135 - 180 * place, default, 0, 0);
        SKPoint P(float a, float h) => Iso.At(r * MathF.Cos(a), r * MathF.Sin(a), h);
        // A v below 8 marks the foot row, whose stones are taller, opaque and pure stone in
        // colour; those higher up are tinted toward the wall.
        var high = v < 8 ? 12 : 9f;
        var stone = Shape.Poly(3, [P(turn + half, v), P(turn - half, v), P(turn - half, v + high), P(turn + half, v + high)]);
        art.Fill(stone, lit.Lit(v < 8 ? Palette.Stone : Colour.Toward(Palette.Stone, 0.55f))[art.Dice.Between(-0.12f, 0.3f)].Alpha(v < 8 ? 1 : 0.75f));
    }

    void Hat(Art art)
    {
        float rim = TopRadius + Roof.Overhang, foot = Height - 6, peak = Height + Roof.Height;
        SKPoint At(float s, float t)
        {
            // The sweep runs from 140 to -50 degrees, 5 past each rim. Flare makes the slope
            // hollow: at 0.4, halfway in, the hat has reached 0.4 of its rise, not 0.5.
            float a = (140 - 190 * s) * MathF.PI / 180, bend = t * (1 - Roof.Flare) + t * t * Roof.Flare, r = rim * (1 - t);
            return Iso.At(X + r * MathF.Cos(a), Y + r * MathF.Sin(a), foot + (peak - foot) * bend);
        }

        var sheet = new Sheet(At, rim * 64 * 3.4f, Roof.Height * 1.15f, Roof.Ramp) { Turn = s => 0.22f - 0.75f * s * s };
        var c = Iso.At(X, Y, foot);
        float w = rim * wide;
        // The underside goes first, so that the hat's sheet covers all but its lower edge.
        art.Fill(Shape.Ellipse(c.X, c.Y + 4, w - 1, w / 2), Roof.Trim.Shaded()[-0.8f]);
        Covers.Lay(art, sheet, Roof.Cover);
        var tip = Iso.At(X, Y, peak);
        art.Solid(Shape.Circle(tip.X, tip.Y - 2, 5), Palette.Gold);
    }

    public override (SKPath, SKPath) Ground(Sun sun)
    {
        var r = Radius * wide;
        var p = Iso.At(X, Y);
        return (Shape.Ellipse(p.X, p.Y, r, r / 2), sun.Cast(p, r, r * 0.6f, Height + Roof.Height * 0.6f));
    }
}

/// <summary>A windmill's four sails, turning in front of a wall that looks to the lower left.</summary>
public sealed record Sails(float X, float Y, float Up) : Part
{
    public float Length { get; init; } = 98;
    public float Turn { get; init; } = 18;
    public Ramp Cloth { get; init; } = Palette.Cream;

    public override void Draw(Art art)
    {
        var hub = Iso.At(X, Y, Up);
        // Adds half of x to y, so a point 98 to the right of the hub drops 49. Each sail is turned
        // inside this plane, which keeps the circle they sweep flat against the wall.
        using var plane = art.In(new SKMatrix(1, 0, hub.X, 0.5f, 1, hub.Y, 0, 0, 1));
        for (var i = 0; i < 4; i++)
        {
            using (art.At(0, 0, 1, Turn + i * 90))
            {
                art.Solid(Shape.Poly(2, 18, 1, Length, 1, Length, 22, 18, 17), Cloth, 0.5f);
                for (var k = 1; k < 5; k++)
                {
                    // The sail's edge widens from 17 to 22 over five steps, so a bar of length 17
                    // + k ends right on it.
                    art.Line(Shape.Lines(false, new(18 + k * (Length - 18) / 5, 1), new(18 + k * (Length - 18) / 5, 17 + k)), Palette.Wood[-0.1f], 2);
                }

                art.Line(Shape.Lines(false, new(18, 10), new(Length, 12)), Palette.Wood[-0.1f], 1.8f);
                art.Line(Shape.Lines(false, new(0, 0), new(Length + 3, 0)), Palette.Wood[-0.6f], 6);
                art.Line(Shape.Lines(false, new(0, -0.8f), new(Length + 2, -0.8f)), Palette.Wood[0.2f], 3);
            }
        }

        art.Solid(Shape.Circle(0, 0, 9), Palette.Wood.Tint(-0.2f));
        art.Fill(Shape.Circle(-1, -1, 3.4f), Palette.Gold[0.2f]);
    }

    public override (SKPath, SKPath) Ground(Sun sun) => (new SKPath(), new SKPath());
}
