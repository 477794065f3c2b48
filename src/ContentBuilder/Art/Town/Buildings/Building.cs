namespace Marrowby.ContentBuilder.Town;

/// <summary>One piece of a building: a block, a tower, a shelter or something in the yard.</summary>
public abstract record Part
{
    public abstract void Draw(Art art);

    /// <summary>What it covers on the ground, and the shadow it throws.</summary>
    public abstract (SKPath Foot, SKPath Shadow) Ground(Sun sun);
}

/// <summary>Anything of the yard at a place of the footprint.</summary>
public sealed record Prop(float X, float Y, Action<Art> Thing) : Part
{
    public float Radius { get; init; } = 11;
    public float Height { get; init; } = 22;
    public float Scale { get; init; } = 1;

    public override void Draw(Art art)
    {
        using var here = art.At(Iso.At(X, Y), Scale);
        Thing(art);
    }

    public override (SKPath, SKPath) Ground(Sun sun)
    {
        var p = Iso.At(X, Y);
        return (Shape.Ellipse(p.X, p.Y, Radius * Scale * 0.9f, Radius * Scale * 0.45f), sun.Cast(p, Radius * Scale * 0.8f, Radius * Scale, Height * Scale));
    }
}

/// <summary>What stands under the picture on the ground.</summary>
public enum Floor { None, Yard, Paving }

/// <summary>A building on its footprint of Width x Depth tiles; the footprint's back corner is the anchor.</summary>
public sealed record Building(int Width, int Depth)
{
    /// <summary>From back to front, as they are painted.</summary>
    public required Part[] Parts { get; init; }
    public Floor Floor { get; init; } = Floor.Yard;
    public int Seed { get; init; } = 1;

    public Sprite Draw()
    {
        var room = new SKRect(-Depth * 64 - 160, -340, Width * 64 + 160, (Width + Depth) * 32 + 60);
        Picture Shadow(bool flipped) => Picture.Draw(room, art =>
        {
            var ground = Parts.Select(p => p.Ground(new Sun(flipped))).ToArray();
            Sun.Paint(art, ground.Select(g => g.Shadow), ground.Select(g => g.Foot));
        }, 0);
        return new(Picture.Draw(room, Paint, 2, Seed))
        {
            Shadow = Shadow(false),
            FlippedShadow = Shadow(true),
            Floor = Floor == Floor.None ? null : Picture.Draw(room, art => Floors.Draw(art, Width, Depth, Floor), 0, Seed),
        };
    }

    void Paint(Art art)
    {
        Parts[0].Draw(art);
        // What stands before the main block gets a thin line of its own, or roof melts into roof.
        foreach (var part in Parts.Skip(1))
            using (art.Edged(Hue.Shade(Palette.Ink, 0.4f), 1, 700))
                part.Draw(art);
    }
}
