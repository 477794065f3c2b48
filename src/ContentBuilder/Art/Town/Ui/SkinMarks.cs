/*
 * Draws the small marks that show a state or point at something, such as switches, dots, stars,
 * stamps and pins. Each is a Piece made of a size and a drawing action, whose strokes cover one
 * another in order, so shadows come before bodies. Marks that vary by state or colour are methods
 * that build a new Piece at each call; the others are static fields shared by their users. Marks
 * pairs them with names, as Papers and Branches do for their own groups.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Small marks of one size: they tell a state at a glance.</summary>
public static partial class Skin
{
    /// <summary>
    /// Both states have the same size and groove; only the ramp and the knob's place differ, so one
    /// can replace the other without moving its surroundings.
    /// </summary>
    public static Piece Switch(bool on) => new(64, 36, art =>
    {
        var ramp = on ? Palette.Green : new Ramp(Hue.Mix(Palette.Cream.Deep, Palette.Stone.Base, 0.4f), Palette.Stone.Deep);
        art.Fill(Shape.Box(0, 0, 64, 36, 18), Hue.Outline(ramp.Base));
        // Inset by 2 so the outline colour below stays visible as a rim. The ramp runs from -0.5
        // at the top to 0.1 at the bottom, the opposite way to BarFill, so it reads as a groove.
        art.Fill(Shape.Box(2, 2, 62, 34, 16), new(0, 2), new(0, 34), ramp[-0.5f], ramp[0.1f]);
        // The knob's radius is 16, so 18 and 46 each leave 2 to the nearer end: 18 - 16 = 2 and 46
        // + 16 = 62 of 64.
        var x = on ? 46 : 18;
        art.Fill(Shape.Circle(x, 20, 16), Palette.Shadow.Alpha(0.35f), 1.4f);
        art.Fill(Shape.Circle(x, 18, 16), Hue.Outline(Palette.Cream.Deep));
        art.Fill(Shape.Circle(x, 18, 14.4f), new(0, 3), new(0, 33), SKColors.White, Palette.Cream[-0.35f]);
    });

    /// <summary>
    /// The outer disc fills the piece in both states and the inner one leaves a ring of 1.8, so a
    /// row of dots keeps its spacing when the page changes.
    /// </summary>
    public static Piece PageDot(bool on) => new(14, 14, art =>
    {
        art.Fill(Shape.Circle(7, 7, 7), on ? Palette.Frame[-1] : Palette.Frame[0.1f].Alpha(0.65f));
        art.Fill(Shape.Circle(7, 7, 5.2f), on ? Palette.Orange[0.1f] : Palette.Cream[-0.5f]);
    });

    /// <summary>The label of something new, hot or on sale, on the corner of what it belongs to.</summary>
    public static Piece Tag(Ramp colour) => new(44, 24, art =>
    {
        art.Fill(Shape.Box(0.5f, 2.5f, 43.5f, 26, 9), Palette.Shadow.Alpha(0.35f), 1);
        // The corner radius of 9 lies within the Slice margins of 14 and 11; a larger radius than
        // these would bring the curve into the middle part.
        art.Fill(Shape.Box(0, 0, 44, 24, 9), Palette.Cream[0.4f]);
        art.Fill(Shape.Box(2.4f, 2.4f, 41.6f, 21.6f, 7), new(0, 2), new(0, 22), colour[0.25f], colour[-0.2f]);
    })
    { Slice = (14, 11, 14, 11) };

    /// <summary>One of three stars of a skill, one of five of a rank.</summary>
    public static Piece Pip(bool on) => new(20, 20, art =>
    {
        var star = Shape.Star(10, 10.8f, 9.6f, 5.2f, 5, 3);
        // Drawn before the fill, which covers the inner half of the line: of its width of 2.2 only
        // 1.1 shows outside the star.
        art.Line(star, on ? Palette.Gold[-1] : Palette.Cream[-1], 2.2f);
        // An unlit star gets the same colour at both ends of the gradient, so it looks flat beside
        // a lit one.
        art.Fill(star, new(4, 1), new(14, 20), on ? Palette.Gold[0.6f] : Palette.Cream[-0.55f], on ? Palette.Gold[-0.2f] : Palette.Cream[-0.55f]);
    });

    /// <summary>The town's rank: a shield in the rank's colour, its stars below.</summary>
    public static Piece Rank(Ramp colour, int stars) => new(68, 72, art =>
    {
        var shield = Shape.Smooth(34, 2, 48, 7, 62, 8, 62, 30, 54, 48, 34, 62, 14, 48, 6, 30, 6, 8, 20, 7);
        art.Fill(shield.Moved(0, 4), Palette.Shadow.Alpha(0.3f), 2);
        art.Solid(shield, Palette.Gold);
        art.Line(shield, Hue.Outline(Palette.Gold.Base), 2);
        var inner = Shape.Smooth(34, 8, 46, 12, 56, 13, 56, 30, 49, 44, 34, 55, 19, 44, 12, 30, 12, 13, 22, 12);
        art.Fill(inner, new(10, 8), new(58, 56), colour[0.3f], colour[0], colour[-0.45f]);
        art.Line(inner, colour[-1].Alpha(0.8f), 1.6f);
        // The crown is drawn in its icon's own units; the transform ends with this block, so the
        // stars below are again placed in units of the piece.
        using (art.At(17, 12, 0.36f))
        {
            Icon.Crown(art);
        }

        // Five stars are drawn whatever the rank, and the first ones up to the count are gold: 3
        // lights i = 0, 1 and 2. Zero or less lights none, and more than five looks like five.
        for (var i = 0; i < 5; i++)
        {
            // The outer stars sit higher than the middle one: y runs 57.8, 59.4, 61, 59.4, 57.8.
            // The step of 12 is less than two radii of 7.4, so a later star can cover the edge of
            // the one before.
            var star = Shape.Star(10 + i * 12, 61 + MathF.Abs(i - 2) * -1.6f, 7.4f, 4, 5, 2);
            art.Line(star, Hue.Outline(Palette.Gold.Base), 3.4f);
            art.Fill(star, i < stars ? Palette.Gold[0.45f] : Hue.Mix(Palette.Frame.Deep, Palette.Frame.Base, 0.3f));
        }
    });

    /// <summary>Pressed over what has been received.</summary>
    public static readonly Piece Stamp = new(64, 64, art =>
    {
        var ink = Palette.Warning[-0.15f].Alpha(0.92f);
        // Moves 0, 0 to the middle of the piece and tilts it; being a using declaration, it holds
        // until the action ends, so rings and tick tilt together.
        using var tilt = art.At(32, 32, 1, -12);
        art.Line(Shape.Circle(0, 0, 28), ink, 4);
        art.Line(Shape.Circle(0, 0, 22.5f), ink, 1.6f);
        art.Line(Shape.Curve(-11, 1, -3, 9, 13, -10), ink, 6.5f);
    });

    /// <summary>Lies around a day or a prize worth waiting for.</summary>
    public static readonly Piece Wreath = new(88, 88, art =>
    {
        foreach (var side in new[] { -1, 1 })
        {
            for (var i = 0; i < 8; i++)
            {
                // With y downwards, 90 degrees is the bottom. Side 1 goes from 76 up the right to
                // -50, side -1 mirrors it from 104 to 230, which leaves the wreath open for 80
                // degrees at the top.
                var angle = (90 - side * (14 + i * 18)) * MathF.PI / 180;
                // The leaves' direction follows the circle upwards on either side; the two leaves
                // of a pair then spread from it by 24 and 26 degrees.
                float x = 44 + MathF.Cos(angle) * 37, y = 44 + MathF.Sin(angle) * 37, turn = angle * 180 / MathF.PI - side * 90;
                art.Solid(Shape.Leaf(x, y, 18, 9, turn - side * 24), Palette.Leaf.Toward(Palette.Gold, 0.3f), 0.6f, 1);
                art.Solid(Shape.Leaf(x, y, 15, 8, turn + side * 26), Palette.Leaf, 0.6f, 1);
            }
        }

        // The bow comes last and covers the gap of 28 degrees between the lowest leaves.
        art.Solid(Shape.Smooth(44, 80, 32, 74, 30, 86, 44, 82, 58, 86, 56, 74), Palette.Red, 0.8f, 1);
    });

    public static readonly Piece Pin = new(24, 28, art =>
    {
        art.Fill(Shape.Ellipse(14, 22, 8, 4), Palette.Frame.Deep.Alpha(0.4f), 1.2f);
        art.Solid(Shape.Circle(12, 11, 9.5f), Palette.Red);
        art.Line(Shape.Circle(12, 11, 9.5f), Hue.Outline(Palette.Red.Base), 1.8f);
        art.Shine(8.5f, 7, 3.2f, 2);
    });

    /// <summary>Where a journey goes: its point stands on the place.</summary>
    public static readonly Piece Goal = new(44, 58, art =>
    {
        art.Fill(Shape.Ellipse(24, 55, 10, 4), Palette.Shadow.Alpha(0.4f), 1.4f);
        // The lowest point, 22, 55, is what must stand on the place; moving it shifts the goal for
        // whoever positions the piece.
        var drop = Shape.Smooth(22, 1, 37, 7, 42, 21, 35, 36, 22, 55, 9, 36, 2, 21, 7, 7);
        art.Solid(drop, Palette.Red);
        art.Line(drop, Hue.Outline(Palette.Red.Base), 2.2f);
        art.Fill(Shape.Circle(22, 21, 12), Palette.Red[-0.8f]);
        // Smaller by 0.6 and higher by 0.6, so both discs touch at the top, y = 9, and the dark
        // one shows as a rim of 1.2 at the bottom.
        art.Fill(Shape.Circle(22, 20.4f, 11.4f), Palette.Cream[0.4f]);
        art.Solid(Icon.Heart(22, 21, 8), Palette.Gold, 0.7f);
    });

    /// <summary>The round frame on a dialog's upper edge that shows what it is about.</summary>
    public static readonly Piece Medal = new(116, 116, art =>
    {
        art.Fill(Shape.Circle(58, 62, 58), Palette.Shadow.Alpha(0.3f), 2.4f);
        art.Fill(Shape.Circle(58, 58, 58), new(0, 0), new(0, 116), Palette.Frame[0.3f], Palette.Frame[0], Palette.Frame[-0.35f]);
        art.Line(Shape.Circle(58, 58, 57), line, 2);
        art.Line(Shape.Circle(58, 58, 54), Palette.Frame[0.6f].Alpha(0.6f), 1.4f);
        art.Fill(Shape.Circle(58, 58, 50.5f), line);
        // The light's middle lies up and to the left of the disc's. Its reach of 74 exceeds the
        // farthest edge, about 70 away, so the last colour is not quite reached.
        art.Glow(Shape.Circle(58, 58, 49), new(48, 40), 74, Palette.Cream[0.9f], Hue.Mix(Palette.Foam, Palette.Sky[0.6f], 0.35f));
    });

    /// <summary>Points at what to press next.</summary>
    public static readonly Piece Hand = new(52, 60, art =>
    {
        var hand = Shape.Smooth(13, 4, 20, 3, 23, 10, 24, 25, 32, 24, 40, 27, 46, 32, 47, 42, 42, 55, 20, 56, 12, 46, 4, 36, 5, 30, 12, 32, 13, 14);
        art.Fill(hand.Moved(2, 4), Palette.Shadow.Alpha(0.35f), 2);
        art.Solid(hand, Palette.White);
        art.Line(hand, Palette.Ink, 2.6f);
        foreach (var x in new[] { 24f, 32, 40 })
        {
            art.Line(Shape.Curve(x, 27, x + 0.6f, 35), Palette.Ink.Alpha(0.75f), 2.2f);
        }

        // The first number is the corner rounding, followed by four points. The cuff is drawn over
        // the wrist and runs to 62, past the piece's height of 60.
        art.Solid(Shape.Poly(5, 15, 50, 45, 50, 44, 62, 17, 62), Palette.Sky);
        art.Line(Shape.Poly(5, 15, 50, 45, 50, 44, 62, 17, 62), Palette.Ink, 2.4f);
    });

    /// <summary>A soft light behind a reward, or around a button that has something to collect.</summary>
    public static readonly Piece Glow = new(96, 96, art =>
        art.Glow(Shape.Circle(48, 48, 48), new(48, 48), 48, Hue.Hex(0xFFF6C8).Alpha(0.95f), Palette.Gold[0.4f].Alpha(0.6f), Palette.Gold[0.3f].Alpha(0)));

    /// <summary>A ray of light from its left end; a wheel of them shines behind a celebration.</summary>
    public static readonly Piece Ray = new(310, 60, art =>
    {
        // The triangle opens by about 11 degrees from its tip at 0, 30, the point to turn it
        // around when building a wheel.
        var ray = Shape.Lines(true, new(0, 30), new(310, 0), new(310, 60));
        art.Glow(ray, new(0, 30), 310, Hue.Hex(0xFFE9B0).Alpha(0.62f), Hue.Hex(0xFFD9A0).Alpha(0.22f), Hue.Hex(0xFFD9A0).Alpha(0));
    });

    /// <summary>Thrown into the air, in any colour.</summary>
    public static readonly Piece Confetti = new(10, 6, art => art.Fill(Shape.Box(0, 0, 10, 6, 1.5f), SKColors.White));

    /// <summary>
    /// Evaluated anew at each read: the methods build new pieces, while the fields give the same
    /// ones. Marks with a state are listed once for each state.
    /// </summary>
    static (string, Piece)[] Marks =>
    [
        ("switch off", Switch(false)), ("switch on", Switch(true)), ("page dot off", PageDot(false)), ("page dot on", PageDot(true)),
        ("tag new", Tag(Palette.Orange)), ("tag hot", Tag(Palette.Warning)), ("pip off", Pip(false)), ("pip on", Pip(true)), ("rank", Rank(Palette.Blue, 3)),
        ("stamp", Stamp), ("wreath", Wreath), ("pin", Pin), ("goal", Goal), ("medal", Medal), ("hand", Hand), ("glow", Glow),
        ("ray", Ray), ("confetti", Confetti),
    ];
}
