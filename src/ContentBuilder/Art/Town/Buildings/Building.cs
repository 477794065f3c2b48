namespace Marrowby.ContentBuilder.Town;

/// <summary>One piece of a building: a block, a tower, a shelter or something in the yard.</summary>
public abstract record Part
{
    public abstract void Draw(Art art);

    /// <summary>What it covers on the ground, and the shadow it throws.</summary>
    public abstract (SKPath Foot, SKPath Shadow) Ground(Sun sun);

    /// <summary>Where smoke leaves it, if it has a chimney.</summary>
    public virtual SKPoint? Smoke => null;

    /// <summary>Where people go in, and where they stand before it.</summary>
    public virtual (SKPoint Sill, SKPoint Step)? Entrance => null;

    /// <summary>A door at a place of the footprint, and the way out of it.</summary>
    protected static (SKPoint, SKPoint) Doorway(float x, float y, float outX, float outY) => (Iso.At(x, y), Iso.At(x + outX * 0.45f, y + outY * 0.45f));
}

/// <summary>A part that moves: how it looks at any moment of its round, 0 to 1.</summary>
public sealed record Moving(string Name, int Frames, float Seconds, Func<float, Part> At)
{
    public bool Behind { get; init; }
    public bool Working { get; init; }

    /// <summary>Always shows, but stays at its first picture while no avatar uses the building.</summary>
    public bool Rest { get; init; }

    /// <summary>Steam, smoke and light have no outline.</summary>
    public bool Airy { get; init; }
}

/// <summary>Anything of the yard at a place of the footprint.</summary>
public sealed record Prop(float X, float Y, Action<Art> Thing) : Part
{
    /// <summary>Of its foot; 0 if it only stands on what throws a shadow of its own.</summary>
    public float Radius { get; init; } = 11;
    public float Height { get; init; } = 22;
    public float Scale { get; init; } = 1;

    /// <summary>For trees and lamps: how far the upper part spreads.</summary>
    public float? Crown { get; init; }

    /// <summary>How high it stands above the ground, on a roof or a table.</summary>
    public float Up { get; init; }

    public override void Draw(Art art)
    {
        using var here = art.At(Iso.At(X, Y, Up), Scale);
        Thing(art);
    }

    public override (SKPath, SKPath) Ground(Sun sun)
    {
        if (Up > 0 || Radius == 0)
        {
            return (new SKPath(), new SKPath());
        }

        var p = Iso.At(X, Y);
        return (Shape.Ellipse(p.X, p.Y, Radius * Scale * 0.9f, Radius * Scale * 0.45f), sun.Cast(p, Radius * Scale * 0.8f, (Crown ?? Radius) * Scale, Height * Scale));
    }
}

/// <summary>The shadow of something that hangs in the air over a place of the footprint.</summary>
public sealed record Hanging(float X, float Y, float Height, float Radius) : Part
{
    public override void Draw(Art art)
    {
    }

    public override (SKPath, SKPath) Ground(Sun sun) => (new SKPath(), sun.Cast(Iso.At(X, Y), 0, Radius, Height));
}

/// <summary>What stands under the picture on the ground.</summary>
public enum Floor { None, Yard, Paving }

/// <summary>A building on its footprint of Width x Depth tiles; the footprint's back corner is the anchor.</summary>
public sealed record Building(int Width, int Depth)
{
    /// <summary>From back to front, as they are painted.</summary>
    public required Part[] Parts { get; init; }
    /// <summary>Parts that throw a shadow without being drawn: what moves is tall, too.</summary>
    public Part[] Shade { get; init; } = [];

    /// <summary>What covers everything that walks about inside: the near side of a fence.</summary>
    public Part[] Front { get; init; } = [];
    public Moving[] Moving { get; init; } = [];

    /// <summary>Named points that others look for; smoke finds its own chimney.</summary>
    public Dictionary<string, SKPoint> Spots { get; init; } = [];
    public Floor Floor { get; init; } = Floor.Yard;

    /// <summary>Paints what lies on the ground, over the floor or instead of it.</summary>
    public Action<Art>? Ground { get; init; }
    public int Seed { get; init; } = 1;

    public Sprite Draw()
    {
        var room = new SKRect(-Depth * 64 - 160, -340, Width * 64 + 160, (Width + Depth) * 32 + 60);
        Picture Shadow(bool flipped) => Picture.Draw(room, art =>
        {
            var ground = Parts.Concat(Front).Concat(Shade).Select(p => p.Ground(new Sun(flipped))).ToArray();
            Sun.Paint(art, ground.Select(g => g.Shadow), ground.Select(g => g.Foot));
        }, 0);
        return new(Picture.Draw(room, art => Paint(art, room, Parts), 2, Seed))
        {
            Shadow = Shadow(false),
            FlippedShadow = Shadow(true),
            Floor = Floor == Floor.None && Ground is null ? null : Picture.Draw(room, art =>
            {
                if (Floor != Floor.None)
                {
                    Floors.Draw(art, Width, Depth, Floor);
                }

                Ground?.Invoke(art);
            }, 0, Seed),
            Front = Front.Length == 0 ? null : Picture.Draw(room, art => Paint(art, room, Front), 2, Seed),
            Motions = [.. Moving.Select(m => new Motion(m.Name, [.. Enumerable.Range(0, m.Frames).Select(i => Picture.Draw(room, m.At(i / (float)m.Frames).Draw, m.Airy ? 0 : 2, Seed))], m.Seconds) { Behind = m.Behind, Working = m.Working, Rest = m.Rest })],
            Spots = AllSpots(),
        };
    }

    Dictionary<string, SKPoint> AllSpots()
    {
        var all = new Dictionary<string, SKPoint>();
        foreach (var (i, smoke) in Parts.Select(p => p.Smoke).OfType<SKPoint>().Index())
        {
            all[i == 0 ? "smoke" : $"smoke{i + 1}"] = smoke;
        }

        if (Parts.Select(p => p.Entrance).FirstOrDefault(e => e is not null) is { } entrance)
        {
            (all["door"], all["step"]) = entrance;
        }

        foreach (var (name, point) in Spots)
        {
            all[name] = point;
        }

        return all;
    }

    static void Paint(Art art, SKRect room, Part[] parts)
    {
        parts[0].Draw(art);
        // What stands before the main block gets a thin line of its own, or roof melts into roof.
        foreach (var part in parts.Skip(1))
        {
            using (art.Edged(Hue.Shade(Palette.Ink, 0.4f), Art.Extent(room, art.Dice, part.Draw)))
            {
                part.Draw(art);
            }
        }
    }
}
