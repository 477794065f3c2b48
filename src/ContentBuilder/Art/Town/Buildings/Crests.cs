/*
 * Draws the signs and openings that show what a shop sells. The three fixtures get a Facade and a
 * place u along it, draw in the wall's plane, where x is u and y is minus the height, and take
 * most colours through Lit to suit that wall. Crest is a Part instead and starts from a point of
 * Iso.At. Pictures arrive as Action<Art> and are scaled from Icon.Size to the wanted size.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// Big signs of what a house makes: painted like the item's icon, standing on the roof or hanging on the wall, so that a child
/// finds the shop without reading.
/// </summary>
/// <param name="Up">Height of the picture's foot.</param>
public sealed record Crest(float X, float Y, float Up, Action<Art> Icon) : Part
{
    public float Size { get; init; } = 62;

    public override void Draw(Art art)
    {
        var p = Iso.At(X, Y, Up);
        // Icon is the record's own property here, so the class must be written Town.Icon. The
        // picture is centred on p and sinks a little below it: at Size 62 it starts 31 pixels to
        // the left and 58.28 above, which leaves 3.72 under the foot.
        using (art.At(p.X - Size / 2, p.Y - Size * 0.94f, Size / Town.Icon.Size))
        {
            Icon(art);
        }
    }

    public override (SKPath, SKPath) Ground(Sun sun) => (new SKPath(), new SKPath());
}

/// <summary>A painted board flat on the wall.</summary>
public sealed record Plaque(float Place, float Up, Action<Art> Icon) : Fixture(Place, Up)
{
    public float Size { get; init; } = 30;
    public Ramp Frame { get; init; } = Palette.Wood;

    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        var board = Shape.Ellipse(u, -Up, Size * 0.62f, Size * 0.58f);
        wall.Shadow(art, board);
        art.Solid(board, wall.Lit(Frame), 0.7f);
        // Smaller than the board, so a rim of Frame stays visible: at Size 30 the half widths are
        // 18.6 and 15.3, a rim of 3.3 pixels.
        art.Fill(Shape.Ellipse(u, -Up, Size * 0.51f, Size * 0.47f), wall.Lit(Palette.Cream)[0.1f]);
        using (art.At(u - Size * 0.4f, -Up - Size * 0.4f, Size * 0.8f / Town.Icon.Size))
        {
            Icon(art);
        }
    }
}

/// <summary>A short divided curtain over a door, as noodle and fish shops have it.</summary>
public sealed record Noren(float Place, float Up = 50) : Fixture(Place, Up)
{
    public float Width { get; init; } = 44;
    public Ramp Cloth { get; init; } = Palette.Blue;

    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane(3));
        var cloth = wall.Lit(Cloth);
        const int flaps = 3;
        for (var i = 0; i < flaps; i++)
        {
            // The flaps share Width evenly and each gives up 1.4 pixels for the slit: 44 / 3 is a
            // step of 14.67 and a flap of 13.27.
            float left = u - Width / 2 + i * Width / flaps, right = left + Width / flaps - 1.4f;
            var flap = Shape.Smooth(left, -Up - 1, right, -Up - 1, right - 0.6f, -Up + 11, right + 0.6f, -Up + 22, (left + right) / 2, -Up + 24, left - 0.4f, -Up + 22, left + 0.8f, -Up + 11);
            wall.Shadow(art, flap, 1.6f, 2.4f);
            art.Solid(flap, cloth, 0.7f, 0.8f);
            art.Fill(Shape.Circle((left + right) / 2, -Up + 11, 4), wall.Lit(Palette.Cream)[0].Alpha(0.95f));
        }

        // The rod follows the flaps to cover their upper edges.
        art.Line(Shape.Lines(false, new(u - Width / 2 - 4, -Up - 1), new(u + Width / 2 + 4, -Up - 1)), wall.Lit(Palette.Wood)[-0.6f], 4);
        art.Line(Shape.Lines(false, new(u - Width / 2 - 4, -Up - 2), new(u + Width / 2 + 4, -Up - 2)), wall.Lit(Palette.Wood)[0.3f], 1.8f);
    }
}

/// <summary>A hatch with a counter, where the shop sells over the street.</summary>
public sealed record Hatch(float Place, float Up = 30) : Fixture(Place, Up)
{
    public float Width { get; init; } = 46;
    public float Height { get; init; } = 30;
    public Ramp Counter { get; init; } = Palette.Wood;
    public Action<Art>? Goods { get; init; }

    protected override void Draw(Art art, Facade wall, float u)
    {
        float w = Width / 2;
        using (art.In(wall.Plane()))
        {
            var opening = Shape.Box(u - w, -Up - Height, u + w, -Up, 3);
            art.Solid(Shape.Box(u - w - 4, -Up - Height - 4, u + w + 4, -Up + 2, 4), wall.Lit(Counter), 0.5f);
            art.Fill(opening, new(u, -Up - Height), new(u, -Up), Hue.Shade(Palette.DarkWood.Deep, 0.8f), wall.Lit(Palette.Gold)[-0.35f]);
            using (art.In(opening))
            {
                art.Line(Shape.Lines(false, new(u - w, -Up - Height + 1), new(u + w, -Up - Height + 1)), Palette.Shadow.Alpha(0.4f), 9, 2);
                for (var i = 0; i < 3; i++)
                {
                    // The feet meet the shelf below only near the default Height: at 30 the jars
                    // end 16.5 - 5 = 11.5 above the sill and the shelf lies at 11.4.
                    art.Solid(Shape.Ellipse(u - w + 9 + i * (Width - 18) / 2, -Up - Height * 0.55f, 4.4f, 5), wall.Lit(i % 2 == 0 ? Palette.Red : Palette.Sky), 0.8f, 0.7f);
                }

                art.Line(Shape.Lines(false, new(u - w, -Up - Height * 0.38f), new(u + w, -Up - Height * 0.38f)), wall.Lit(Palette.Wood)[0.1f], 2);
            }
        }

        // Ledge opens the wall's plane itself, so the plane above has to be closed first or the
        // slant would apply twice.
        wall.Ledge(art, u - w - 7, u + w + 7, Up - 5, Up, 11, Counter);
        if (Goods is { } goods)
        {
            for (var i = 0; i < 3; i++)
            {
                // About the middle of the ledge, which is 11 deep; At gives a canvas point, so the
                // goods stand upright.
                var p = wall.At(u - w * 0.62f + i * w * 0.62f, Up, 6);
                using (art.At(p.X - 8, p.Y - 15, 16 / Icon.Size))
                {
                    goods(art);
                }
            }
        }
    }
}
