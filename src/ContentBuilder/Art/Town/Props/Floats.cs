/*
 * Paints a car in two passes around its rider: call DrawBehind, then draw the rider, then call
 * DrawBefore. What differs from car to car lies in the two colours and in the Back and Bow
 * actions, which the passes run with the origin moved to their place on the deck. Sign and Shell
 * are building blocks for those actions. An instance holds no drawing state, so the shared ones in
 * All can be used again and again.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// The cars on which nobles ride in a parade, driving to the lower left; the middle of each is at 0, 0. The rider sits between
/// what is drawn behind and what is drawn before.
/// </summary>
public sealed record ParadeFloat(Ramp Colour, Ramp Trim)
{
    /// <summary>
    /// Half the width and half the length of the car, in tiles. The trim and the bunting are
    /// measured from these too.
    /// </summary>
    const float w = 0.4f, half = 0.66f;

    /// <summary>The back of the seat, and what rises over it.</summary>
    public required Action<Art> Back { get; init; }

    /// <summary>Stands at the bow.</summary>
    public required Action<Art> Bow { get; init; }

    /// <summary>
    /// Looked up by name. The actions draw around 0, 0 as the foot of the thing, since the passes
    /// have already moved the canvas.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, ParadeFloat> All = new Dictionary<string, ParadeFloat>
    {
        ["MinisterCar"] = new(Palette.Green, Palette.Wood) { Back = a => Sign(a, Icon.Book, 44), Bow = a => Sign(a, Icon.GoldBar, 30) },
        ["QueenCar"] = new(Palette.White, Palette.Blossom) { Back = a => Shell(a, Palette.Blossom), Bow = a => { new Bush(Palette.Leaf) { Size = 15, Blossom = Palette.Red }.Draw(a); } },
        ["PrincessCar"] = new(Palette.Blossom, Palette.Gold) { Back = a => Shell(a, Palette.White), Bow = a => Sign(a, Icon.Love, 34) },
        ["PrinceCar"] = new(Palette.Sky, Palette.White)
        {
            Back = a => Sign(a, Icon.Star, 46),
            Bow = a =>
            {
                using (a.At(0, 0, 0.9f))
                {
                    Play.RockingHorse(a);
                }
            }
        },
        ["KingCar"] = new(Palette.Red, Palette.Gold)
        {
            Back = a =>
            {
                Shell(a, Palette.Red);
                // The crown spans from -98 to -54, so it overlaps the shell's upper edge at -66
                // and must follow it.
                using (a.At(-22, -98, 44 / Icon.Size))
                {
                    Icon.Crown(a);
                }
            },
            Bow = a =>
            {
                using (a.At(0, 0, 1.1f)) using (a.Cast(Palette.Gold))
                {
                    Animals.Hen(a);
                }
            }
        },
        ["Prince2Car"] = new(Palette.Plum, Palette.Gold) { Back = a => Sign(a, Icon.Anchor, 46), Bow = a => Sign(a, Icon.Fish, 32) },
    };

    static void Sign(Art art, Action<Art> icon, float size)
    {
        art.Line(Shape.Lines(false, new(0, 0), new(0, -34)), Palette.Gold[-0.7f], 5);
        art.Line(Shape.Lines(false, new(-0.6f, 0), new(-0.6f, -34)), Palette.Gold[0.4f], 2.6f);
        // The lower 28 percent of the icon hangs below the pole's top at -34 and hides its end. A
        // size of 44 reaches from about -66 to -22.
        using (art.At(-size / 2, -34 - size * 0.72f, size / Icon.Size))
        {
            icon(art);
        }
    }

    static void Shell(Art art, Ramp ramp)
    {
        // Lowers y by half of x, so that the shell stands across the car instead of facing the
        // viewer flat.
        using var plane = art.In(new SKMatrix(1, 0, 0, 0.5f, 1, 0, 0, 0, 1));
        var shell = Shape.Smooth(-16, 0, -28, -30, -24, -52, -12, -62, 0, -66, 12, -62, 24, -52, 28, -30, 16, 0);
        art.Solid(shell, ramp);
        using (art.In(shell))
        {
            for (var i = -2; i <= 2; i++)
            {
                // The ribs fan out from the foot. The outer ones end at 22, -62, beyond the
                // shell's curve, so they are drawn within its shape; the gold edge painted
                // afterwards covers their ends.
                art.Line(Shape.Curve(i * 3, 0, i * 8, -34, i * 11, -62), ramp[-0.6f].Alpha(0.8f), 2.2f);
            }
        }

        art.Line(shell, Palette.Gold[0.1f], 2.6f);
    }

    public void DrawBehind(Art art)
    {
        foreach (var y in new[] { -0.44f, 0.44f })
        {
            // The wheels on the far side come first, so the body hides their upper parts.
            Stalls.Wheel(art, Iso.At(-w, y), 10, Palette.Wood);
        }

        Solids.Box(art, -w, -half, 2 * w, 2 * half, 9, 20, Colour);
        Solids.Box(art, -w - 0.02f, -half - 0.02f, 2 * w + 0.04f, 2 * half + 0.04f, 20, 24, Trim);
        // The back stands at -0.48, behind the seat that starts at -0.42. The seat is painted
        // after it and covers its foot.
        using (art.At(Iso.At(0, -0.48f, 24)))
        {
            Back(art);
        }

        Solids.Box(art, -0.26f, -0.42f, 0.52f, 0.36f, 24, 38, Colour.Tint(0.15f));
    }

    /// <summary>Bunting, the bow and the near wheels.</summary>
    public void DrawBefore(Art art)
    {
        // The bow is nearer to the viewer than the seat and the rider, so it belongs to the second
        // pass.
        using (art.At(Iso.At(0, 0.46f, 24)))
        {
            Bow(art);
        }

        // Starts at the near corner and runs back along the car for 1.36 * 64 = 87.04 units. It
        // lies at height 20, the lower edge of the trim, from which the flags hang 11 units to the
        // bottom of the body.
        var side = new Facade(Side.Right, Iso.At(w + 0.02f, half + 0.02f, 20), (2 * half + 0.04f) * 64, 0);
        using (art.In(side.Plane()))
        {
            for (var i = 0; i < 6; i++)
            {
                float u = side.Length * i / 6, v = side.Length * (i + 1) / 6;
                art.Solid(Shape.Smooth(u, 0, v, 0, (u + v) / 2, 11), (i % 2 == 0 ? Trim : Palette.Cream).Shaded(0.2f), 0.6f, 0.8f);
            }
        }

        var front = new Facade(Side.Left, Iso.At(-w - 0.02f, half + 0.02f, 20), (2 * w + 0.04f) * 64, 0);
        using (art.In(front.Plane()))
        {
            for (var i = 0; i < 4; i++)
            {
                float u = front.Length * i / 4, v = front.Length * (i + 1) / 4;
                // The last of the four flags is cream and meets the side's first one, in the trim
                // colour, at the shared corner, so the colours keep alternating around it. An odd
                // number here would break that.
                art.Solid(Shape.Smooth(u, 0, v, 0, (u + v) / 2, 11), i % 2 == 0 ? Trim : Palette.Cream, 0.6f, 0.8f);
            }
        }

        foreach (var y in new[] { -0.44f, 0.4f })
        {
            var foot = Iso.At(w, y);
            // The slope is the opposite of the shell's, because these wheels lie along the car's
            // side. The matrix is undone after each wheel, so the second isn't skewed twice.
            using var plane = art.In(new SKMatrix(1, 0, foot.X, -0.5f, 1, foot.Y, 0, 0, 1));
            art.Solid(Shape.Circle(0, -10, 10), Palette.Wood, 0.7f);
            art.Solid(Shape.Circle(0, -10, 7), Palette.Cream, 0.6f, 0.6f);
            for (var i = 0; i < 3; i++)
            {
                // Three lines through the hub, 1.05 radians or about 60 degrees apart, make six
                // spokes.
                art.Line(Shape.Lines(false, new(-7 * MathF.Cos(i * 1.05f), -10 - 7 * MathF.Sin(i * 1.05f)), new(7 * MathF.Cos(i * 1.05f), -10 + 7 * MathF.Sin(i * 1.05f))), Palette.Wood[-0.2f], 2);
            }

            art.Fill(Shape.Circle(0, -10, 2.4f), Palette.Gold[0.2f]);
        }
    }
}
