/*
 * Draws the two main kinds of building parts, a walled block and an open shelter on posts, and
 * works out the ground they cover and the shadow they throw. A Building calls Draw for the picture
 * and Ground for the shadow, and asks for Smoke and Entrance to find its named points. Block
 * builds its roof shape first, since the gables decide the form of the walls. There is no depth
 * test, so the order of painting alone decides what covers what.
 */
namespace Marrowby.ContentBuilder.Town;

public enum Walls { Plaster, Timber, Stone, Planks, Brick }

/// <summary>A box of a building with its own walls and roof. Ground measures are tiles, heights pixels.</summary>
public sealed record Block(float X, float Y, float Width, float Depth, float Height) : Part
{
    public Walls Walls { get; init; } = Walls.Plaster;
    public Ramp Colour { get; init; } = Palette.Plaster;
    public Ramp Beams { get; init; } = Palette.DarkWood;
    public float Plinth { get; init; } = 14;

    /// <summary>How high it stands above the ground, on another block.</summary>
    public float Lift { get; init; }

    /// <summary>Dressed stones up the corners.</summary>
    public Ramp? Corners { get; init; }
    public Roof Roof { get; init; } = new(Palette.Red, 90);

    /// <summary>What hangs on the sunny left and on the shady right wall.</summary>
    public Fixture[] Left { get; init; } = [];
    public Fixture[] Right { get; init; } = [];

    public override void Draw(Art art)
    {
        // Moves all that follows, roof and fixtures included; Smoke has no canvas and takes the
        // lift off by itself.
        using var lifted = art.At(0, -Lift);
        var roof = new RoofShape(X, Y, Width, Depth, Height, Roof);
        // The left wall runs from the left corner to the near one, the right wall from the near
        // corner to the back. Places on the two walls therefore count in opposite senses along the
        // footprint, which Entrance has to allow for.
        Facade left = new(Side.Left, Iso.At(X, Y + Depth), Width * Iso.HalfWidth, Height, roof.GableOver(Side.Left));
        Facade right = new(Side.Right, Iso.At(X + Width, Y + Depth), Depth * Iso.HalfWidth, Height, roof.GableOver(Side.Right));
        foreach (var wall in new[] { right, left })
        {
            WallArt.Draw(art, wall, this);
            // After the wall, so the roof's shadow falls on its surface, but before the fixtures.
            roof.CastOn(art, wall);
        }
        // The corner catches the light.
        art.Line(Shape.Lines(false, right.At(0, 2), right.At(0, Height - 4)), Hue.Sunlit(Colour.Base, 0.7f).Alpha(0.55f), 1.6f);
        // Fixtures are drawn in two passes: Draw before the roof, which may cover them, and
        // DrawOver after it for what has to show in front of the eaves.
        foreach (var fixture in Right)
        {
            fixture.Draw(art, right);
        }

        foreach (var fixture in Left)
        {
            fixture.Draw(art, left);
        }

        roof.Draw(art);
        foreach (var fixture in Right)
        {
            fixture.DrawOver(art, right);
        }

        foreach (var fixture in Left)
        {
            fixture.DrawOver(art, left);
        }
    }

    /// <summary>
    /// The chimney is measured on the block as if it stood on the ground, so the lift is subtracted
    /// here. Without a chimney there is no smoke.
    /// </summary>
    public override SKPoint? Smoke => new RoofShape(X, Y, Width, Depth, Height, Roof).ChimneyTop is { } top ? new(top.X, top.Y - Lift) : null;

    public override (SKPoint, SKPoint)? Entrance
    {
        get
        {
            if (Lift > 0)
            {
                return null;
            }

            // Only the first door of each wall is looked at, and it counts only at ground level;
            // the left wall goes first. A block of 3 x 2 tiles at (0, 0) with a left door at 0.5
            // has its sill at (1.5, 2) and the step at (1.5, 2.45).
            if (Left.OfType<Door>().FirstOrDefault() is { Up: 0 } left)
            {
                return Doorway(X + Width * left.Place, Y + Depth, 0, 1);
            }

            // This wall counts from the near corner, hence 1 - Place: at 0.25 of a depth of 2 the
            // door is at 1.5.
            return Right.OfType<Door>().FirstOrDefault() is { Up: 0 } right ? Doorway(X + Width, Y + Depth * (1 - right.Place), 1, 0) : null;
        }
    }

    public override (SKPath, SKPath) Ground(Sun sun)
    {
        // A lifted block rests on another one and adds neither foot nor shadow.
        if (Lift > 0)
        {
            return (new SKPath(), new SKPath());
        }

        float x1 = X + Width, y1 = Y + Depth, top = Height + Roof.Height * 0.86f;
        // The points that the roof adds to the shadow: one over the middle for a hip, else the two
        // ends of the ridge, which runs towards the side with the gable.
        var ridge = Roof.Form == RoofForm.Hip ? new[] { (X + Width / 2, Y + Depth / 2, top) }
            : Roof.Gable == Side.Right ? [(X, Y + Depth / 2, top), (x1, Y + Depth / 2, top)] : [(X + Width / 2, Y, top), (X + Width / 2, y1, top)];
        return (Shape.Lines(true, Iso.At(X, Y), Iso.At(x1, Y), Iso.At(x1, y1), Iso.At(X, y1)),
                sun.Cast([(X, Y, Height), (x1, Y, Height), (x1, y1, Height), (X, y1, Height), .. ridge]));
    }
}

/// <summary>A roof on posts with something beneath: a forge, a stall, a well.</summary>
public sealed record Shelter(float X, float Y, float Width, float Depth, float Height) : Part
{
    public Roof Roof { get; init; } = new(Palette.Red, 40);
    public Ramp Posts { get; init; } = Palette.Wood;
    public Part[] Inside { get; init; } = [];

    /// <summary>One post under each end of the ridge instead of one at each corner.</summary>
    public bool Narrow { get; init; }

    public override void Draw(Art art)
    {
        const float t = 0.05f;
        // Moves both remaining posts to the middle of the depth, so they stand under the ridge's
        // ends.
        float inset = Narrow ? Depth / 2 : 0;
        // t is half a post's thickness in tiles. Narrow posts go up into the roof, by 24 pixels
        // for the default height of 40; corner posts go in by 4, so no gap shows under the eaves.
        void Post(float x, float y) => Solids.Box(art, x - t, y - t, 2 * t, 2 * t, 0, Height + (Narrow ? Roof.Height * 0.6f : 4), Posts);
        Post(X, Y + inset);
        if (!Narrow)
        {
            Post(X + Width, Y);
        }

        if (!Narrow)
        {
            Post(X, Y + Depth);
        }

        foreach (var part in Inside)
        {
            part.Draw(art);
        }

        // The near post comes after the things inside because it stands in front of them; the roof
        // then covers the tops of all posts.
        Post(X + Width, Y + Depth - inset);
        new RoofShape(X, Y, Width, Depth, Height, Roof).Draw(art);
    }

    public override (SKPath, SKPath) Ground(Sun sun)
    {
        // The roof throws its shadow as a flat sheet at half its height; posts and contents add
        // nothing to it.
        float x1 = X + Width, y1 = Y + Depth, top = Height + Roof.Height * 0.5f;
        return (Shape.Lines(true, Iso.At(X, Y), Iso.At(x1, Y), Iso.At(x1, y1), Iso.At(X, y1)), sun.Cast((X, Y, top), (x1, Y, top), (x1, y1, top), (X, y1, top)));
    }
}
