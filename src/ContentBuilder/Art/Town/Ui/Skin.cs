/*
 * Describes the parts of the interface as pieces: a size, slice lengths and an action that paints
 * them from back to front. The actions run only when Piece.Image is first asked for, and Piece
 * moves the origin in by its margin, so (0, 0) is the piece's own corner and shadows or strokes
 * may reach up to 6 outside. A piece held in a field keeps its rendered image, whereas the methods
 * return a new piece on each call that renders again, so callers should hold on to the result.
 * Framed, Groove and Bubble hold the painting that several pieces share. Details that must not
 * stretch belong inside the slice lengths.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// The skin's list runs through these values and puts the lower-cased name into the entry's name,
/// as in "green pressed". Renaming or adding a member therefore changes the atlas.
/// </summary>
public enum ButtonState { Normal, Pressed, Disabled }

/// <summary>The UI skin: cream paper in wooden frames, buttons like glazed sweets.</summary>
public static partial class Skin
{
    /// <summary>
    /// The dark edge that frames, tabs, tracks and thumbs share. It is read when a piece paints,
    /// not when the piece is created.
    /// </summary>
    static readonly SKColor line = Hue.Shade(Palette.Frame.Deep, 0.25f);

    public static readonly Piece Panel = new(96, 96, art =>
    {
        // The shadow reaches y 99, which is 3 below the piece and inside the margin.
        art.Fill(Shape.Box(1, 4, 95, 99, 20), Palette.Shadow.Alpha(0.28f), 2);
        // Framed fills the whole box with wood, so the cream must follow it. The cream starts at
        // 7, the frame's width, and covers the inner half of the frame's inner line; change both
        // numbers together.
        Framed(art, 0, 0, 96, 96, 20, Palette.Frame, 7);
        art.Fill(Shape.Box(7, 7, 89, 89, 14), Palette.Cream.Base);
        art.Line(Shape.Box(10.5f, 10.5f, 85.5f, 85.5f, 11), Palette.Cream.Deep.Alpha(0.75f), 1.4f);
        art.Line(Shape.Curve(14, 8.5f, 48, 8.5f, 82, 8.5f), Palette.Shadow.Alpha(0.12f), 3, 0.8f);
    })
    { Slice = (32, 32, 32, 32) };

    /// <summary>A sheet on a panel: lists, descriptions, grids.</summary>
    public static readonly Piece Inset = new(48, 48, art =>
    {
        art.Fill(Shape.Box(0, 0, 48, 48, 10), Hue.Mix(Palette.Cream.Base, Palette.Cream.Deep, 0.42f));
        art.Line(Shape.Curve(6, 2, 24, 1.5f, 42, 2), Palette.Frame.Deep.Alpha(0.35f), 2.4f, 0.7f);
        art.Line(Shape.Box(0.6f, 0.6f, 47.4f, 47.4f, 10), Palette.Cream[-1].Alpha(0.9f), 1.2f);
    })
    { Slice = (16, 16, 16, 16) };

    public static readonly Piece Ribbon = RibbonOf(Palette.Red);

    /// <summary>The title's ribbon; its folded ends stay as they are. Its colour tells the part of the game.</summary>
    public static Piece RibbonOf(Ramp ramp) => new(160, 50, art =>
    {
        // Both tails come from one set of numbers, measured from the middle at x 80: X(78) is 158
        // on the right and 2 on the left. Tail and fold start 50 from the middle, at 30 and 130,
        // and so stay within the 40 at either end that keeps its width.
        foreach (var side in new[] { -1, 1 })
        {
            float X(float x) => 80 + side * x;
            art.Fill(Shape.Poly(2, X(78), 12, X(50), 12, X(50), 50, X(78), 50, X(68), 31).Moved(0, 2), Palette.Shadow.Alpha(0.3f), 1.5f);
            art.Solid(Shape.Poly(2, X(80), 11, X(50), 11, X(50), 48, X(80), 48, X(69), 30), ramp.Tint(-0.35f), 0.5f);
            art.Line(Shape.Poly(2, X(80), 11, X(50), 11, X(50), 48, X(80), 48, X(69), 30), Hue.Outline(ramp.Base), 2);
            // The dark triangle spans 50 to 62 from the middle and ends under the face's edge at
            // 142, so the tail seems to fold behind the face.
            art.Fill(Shape.Poly(0.5f, X(50), 48, X(62), 48, X(62), 41), Hue.Shade(ramp.Deep, 0.9f));
        }

        // Painted after the tails to cover their inner ends.
        var face = Shape.Box(18, 1, 142, 42, 6);
        art.Fill(face.Moved(0, 3), Palette.Shadow.Alpha(0.3f), 1.2f);
        art.Fill(face, new(0, 1), new(0, 42), ramp[0.28f], ramp[0], ramp[-0.25f]);
        art.Line(Shape.Lines(false, new(24, 6.5f), new(136, 6.5f)), ramp[0.75f].Alpha(0.8f), 1.6f);
        art.Line(Shape.Lines(false, new(24, 36.5f), new(136, 36.5f)), Palette.Gold[0.2f].Alpha(0.9f), 1.6f);
        art.Line(face, Hue.Outline(ramp.Base), 2);
    })
    { Slice = (40, 0, 40, 0) };

    public static Piece Button(Ramp colour, ButtonState state = ButtonState.Normal) => new(72, 46, art =>
    {
        // A disabled button keeps a trace of its own colour, since the ramp is only drawn toward
        // grey with a weight of 0.82. Later steps use this ramp and not the colour passed in.
        var ramp = state == ButtonState.Disabled ? colour.Toward(new(Hue.Mix(Palette.Cream.Deep, Palette.Stone.Base, 0.5f), Palette.Stone.Deep), 0.82f) : colour;
        // Pressing lowers the top but leaves the foot at 46, so the button keeps its place. The
        // normal face spans y 2 to 39 and shows 7 of the dark body beneath; the pressed one spans
        // 6 to 42.5 and shows 3.5.
        float down = state == ButtonState.Pressed ? 4 : 0, lip = state == ButtonState.Pressed ? 1.5f : 5;
        if (state != ButtonState.Pressed)
        {
            art.Fill(Shape.Box(1, 5, 71, 49, 16), Palette.Shadow.Alpha(0.28f), 1.6f);
        }

        art.Fill(Shape.Box(0, down, 72, 46, 16), ramp[-1]);
        var face = Shape.Box(2, down + 2, 70, 44 - lip, 14);
        art.Fill(face, new(0, down), new(0, 44 - lip), ramp[state == ButtonState.Pressed ? -0.25f : 0.3f], ramp[0], ramp[-0.22f]);
        // A disabled button still has its shadow and raised face but gets no gloss, which sets it
        // apart from a normal one beyond the colour.
        if (state == ButtonState.Normal)
        {
            art.Fill(Shape.Box(6, 4.5f, 66, 18, 9), new(0, 4), new(0, 18), SKColors.White.Alpha(0.5f), SKColors.White.Alpha(0.06f));
            art.Line(Shape.Box(2.8f, 2.8f, 69.2f, 43.2f - lip, 13), ramp[0.8f].Alpha(0.55f), 1.2f);
        }

        art.Line(Shape.Box(0, down, 72, 46, 16), Hue.Outline(ramp.Base), 2);
    })
    { Slice = (22, 20, 22, 22) };

    public static Piece Tab(bool open) => new(72, 40, art =>
    {
        var wood = open ? Palette.Cream : Palette.Frame.Toward(Palette.Straw, 0.25f);
        var tab = Shape.Smooth(0, 44, 3, 12, 16, 1, 56, 1, 69, 12, 72, 44);
        // The tab's outline runs on to y 44 and is clipped at 40, so no line closes the foot and
        // an open tab can run into the sheet below. The other sides of the clip lie 6 outside, the
        // size of Piece.Margin, to spare the outline there.
        using (art.In(Shape.Box(-6, -6, 78, 40)))
        {
            art.Fill(tab, new(0, 0), new(0, 40), wood[0.2f], wood[open ? 0 : -0.2f]);
            art.Line(Shape.Curve(8, 14, 18, 5, 54, 5, 64, 14), wood[0.8f].Alpha(0.8f), 1.6f);
            art.Line(tab, line, 2);
        }
    })
    { Slice = (24, 20, 24, 12) };

    public static Piece Cell(bool chosen = false) => new(76, 76, art =>
    {
        art.Fill(Shape.Box(0, 0, 76, 76, 13), Hue.Mix(Palette.Cream.Deep, Palette.Frame.Base, 0.22f));
        art.Fill(Shape.Box(2.5f, 2.5f, 73.5f, 73.5f, 11), new(0, 2), new(0, 74), Palette.Cream[-0.32f], Palette.Cream[0.1f]);
        art.Line(Shape.Curve(9, 5, 38, 4.5f, 67, 5), Palette.Frame.Deep.Alpha(0.22f), 3, 1);
        // The plain cell is finished here; the chosen one adds a gold ring on top.
        if (!chosen)
        {
            return;
        }

        // Two strokes on the same box: the 6 wide one shows 1.1 on either side of the 3.8 wide one
        // as a dark edge. It reaches 2 outside the cell, which the margin takes up.
        art.Line(Shape.Box(1, 1, 75, 75, 12), Palette.Gold[-0.9f], 6);
        art.Line(Shape.Box(1, 1, 75, 75, 12), Palette.Gold[0.1f], 3.8f);
    })
    { Slice = (20, 20, 20, 20) };

    public static readonly Piece GaugeTrack = new(64, 24, art =>
    {
        art.Fill(Shape.Box(0, 0, 64, 24, 12), line);
        art.Fill(Shape.Box(2, 2, 62, 22, 10), new(0, 2), new(0, 22), Hue.Mix(Palette.Ink, Palette.Frame.Base, 0.3f), Hue.Mix(Palette.Ink, Palette.Frame.Base, 0.7f));
    })
    { Slice = (14, 10, 14, 10) };

    public static Piece GaugeFill(Ramp colour) => new(40, 18, art =>
    {
        // The corner of 9 is half the height, so the ends are half circles. They lie within the
        // slices of 12, and a longer bar stretches only its straight part.
        art.Fill(Shape.Box(0, 0, 40, 18, 9), new(0, 0), new(0, 18), colour[0.45f], colour[0], colour[-0.4f]);
        art.Fill(Shape.Box(4, 2.5f, 36, 7.5f, 2.5f), SKColors.White.Alpha(0.5f));
    })
    { Slice = (12, 8, 12, 8) };

    /// <summary>The plate behind a coin or crystal count.</summary>
    public static readonly Piece Counter = new(64, 34, art =>
    {
        art.Fill(Shape.Box(1, 3, 63, 37, 17), Palette.Shadow.Alpha(0.28f), 1.5f);
        // Paints the full plate in wood; the cream that follows is inset by the same 3.5 as the
        // frame's width.
        Framed(art, 0, 0, 64, 34, 17, Palette.Frame, 3.5f);
        art.Fill(Shape.Box(3.5f, 3.5f, 60.5f, 30.5f, 13.5f), new(0, 3), new(0, 31), Palette.Cream[-0.2f], Palette.Cream[0.15f]);
    })
    { Slice = (22, 16, 22, 16) };

    /// <summary>
    /// Has no slices, so Piece scales the image as a whole and the disc stays round only in a
    /// square target.
    /// </summary>
    public static readonly Piece Badge = new(26, 26, art =>
    {
        art.Fill(Shape.Circle(13, 14.5f, 13), Palette.Shadow.Alpha(0.35f), 1);
        art.Fill(Shape.Circle(13, 13, 13), Palette.Cream.Base);
        art.Solid(Shape.Circle(13, 13, 10.6f), Palette.Warning, 0.7f, 0);
    });

    public static readonly Piece LevelStar = new(68, 68, art =>
    {
        art.Fill(Shape.Star(34, 38, 35, 27, 10, 6), Palette.Shadow.Alpha(0.3f), 2);
        // The points reach 35 from the centre at 34, so the star goes slightly over its box and
        // relies on the margin.
        art.Solid(Shape.Star(34, 34, 35, 27.5f, 10, 6), Palette.Gold);
        art.Line(Shape.Star(34, 34, 35, 27.5f, 10, 6), Hue.Outline(Palette.Gold.Base), 2);
        // Lies 1 lower and is 1 larger than the blue disc. Both have their top at 13.5, so the
        // dark rim grows from nothing there to 2 at the bottom.
        art.Fill(Shape.Circle(34, 35, 21.5f), Palette.Gold[-0.8f]);
        art.Fill(Shape.Circle(34, 34, 20.5f), new(0, 12), new(0, 56), Palette.Sky[0.35f], Palette.Sky[-0.35f]);
        art.Fill(Shape.Ellipse(30, 23, 11, 4.5f, -18), SKColors.White.Alpha(0.35f));
    });

    public static readonly Piece Tooltip = new(48, 44, art => Bubble(art, 48, 44, 12, Palette.Ink, Palette.Cream.Deep)) { Slice = (16, 16, 16, 16) };

    /// <summary>Set it under or over a tooltip's edge, two pixels into it.</summary>
    public static readonly Piece TooltipTail = new(20, 14, art =>
    {
        art.Fill(Shape.Poly(1, 0, 0, 20, 0, 10, 13), Palette.Ink);
        // An open line: the top stays without an edge, so that the tail merges with the tooltip it
        // is set into.
        art.Line(Shape.Lines(false, new(0, 1), new(10, 13), new(20, 1)), Palette.Cream.Deep, 2);
    });

    /// <summary>
    /// The bubble itself is only 50 high; the rest is room for the tail, which spans x 24 to 40 and
    /// y 47 to 63. The left slice of 46 and the bottom one of 28 enclose it, so it keeps its shape
    /// and its distance from the left when the bubble grows.
    /// </summary>
    public static readonly Piece Speech = new(80, 64, art => Bubble(art, 80, 50, 22, SKColors.White, line, Shape.Smooth(24, 47, 40, 47, 36, 54, 24, 63, 28, 54)))
    { Slice = (46, 24, 30, 28) };

    public static Piece CheckBox(bool on) => new(32, 32, art =>
    {
        Framed(art, 0, 0, 32, 32, 9, Palette.Frame, 3.5f);
        art.Fill(Shape.Box(3.5f, 3.5f, 28.5f, 28.5f, 6), new(0, 3), new(0, 29), Palette.Cream[-0.35f], Palette.Cream[0.1f]);
        if (!on)
        {
            return;
        }

        // The wider dark stroke goes first and leaves 1.45 on either side of the green one.
        art.Line(Shape.Curve(8, 16, 14, 23, 26, 6), Palette.Green[-1], 7.5f);
        art.Line(Shape.Curve(8, 16, 14, 23, 26, 6), Palette.Green[0.15f], 4.6f);
    });

    public static readonly Piece SliderTrack = new(48, 14, art => Groove(art, 48, 14)) { Slice = (10, 6, 10, 6) };
    /// <summary>
    /// Drawn separately instead of turning the track that runs across, because Groove puts its
    /// shade along the top edge whatever the direction.
    /// </summary>
    public static readonly Piece ScrollTrack = new(16, 48, art => Groove(art, 16, 48)) { Slice = (7, 10, 7, 10) };
    public static readonly Piece ScrollTrackAcross = new(48, 16, art => Groove(art, 48, 16)) { Slice = (10, 7, 10, 7) };

    public static readonly Piece SliderKnob = new(32, 32, art =>
    {
        art.Fill(Shape.Circle(16, 18, 15.5f), Palette.Shadow.Alpha(0.35f), 1.5f);
        art.Solid(Shape.Circle(16, 16, 15), Palette.Orange, 0.9f);
        art.Line(Shape.Circle(16, 16, 15), Hue.Outline(Palette.Orange.Base), 2);
        art.Shine(11, 9, 5, 2.6f);
    });

    public static readonly Piece ScrollThumb = new(16, 40, art =>
    {
        // The light runs across the thumb from left to right; the thumb for sideways scrolling has
        // it from top to bottom. Neither gradient follows the long side, along which the piece
        // stretches.
        art.Fill(Shape.Box(1, 0, 15, 40, 7), new(0, 0), new(16, 0), Palette.Frame[0.45f], Palette.Frame[0], Palette.Frame[-0.3f]);
        art.Line(Shape.Lines(false, new(5, 7), new(5, 33)), Palette.Frame[0.8f].Alpha(0.7f), 2);
        art.Line(Shape.Box(1, 0, 15, 40, 7), line, 1.6f);
    })
    { Slice = (7, 12, 7, 12) };

    public static readonly Piece ScrollThumbAcross = new(40, 16, art =>
    {
        art.Fill(Shape.Box(0, 1, 40, 15, 7), new(0, 0), new(0, 16), Palette.Frame[0.45f], Palette.Frame[0], Palette.Frame[-0.3f]);
        art.Line(Shape.Lines(false, new(7, 5), new(33, 5)), Palette.Frame[0.8f].Alpha(0.7f), 2);
        art.Line(Shape.Box(0, 1, 40, 15, 7), line, 1.6f);
    })
    { Slice = (12, 7, 12, 7) };

    /// <summary>A round menu button with a pictogram.</summary>
    public static Piece Round(Ramp colour, Func<SKPath> pictogram, float size = 60) => new(size, size, art =>
    {
        // What follows is laid out for a diameter of 60 and scaled to size. The margin doesn't
        // grow with it: at size 90 the factor is 1.5, and the shadow's 4 below the disc become 6,
        // the whole margin.
        using var scale = art.At(0, 0, size / 60);
        art.Fill(Shape.Circle(30, 34, 30), Palette.Shadow.Alpha(0.32f), 1.8f);
        art.Fill(Shape.Circle(30, 30, 30), Hue.Outline(colour.Base));
        art.Fill(Shape.Circle(30, 30, 28), new(0, 2), new(0, 58), Palette.Cream[0.4f], Palette.Cream[-0.6f]);
        // Sits under a face that is 1.4 smaller and 1.4 higher. Their tops meet at y 5.4, and at
        // the bottom 2.8 of the deep colour shows as a lip.
        art.Fill(Shape.Circle(30, 30, 24.6f), colour[-0.95f]);
        art.Fill(Shape.Circle(30, 28.6f, 23.2f), new(0, 6), new(0, 52), colour[0.35f], colour[0], colour[-0.25f]);
        art.Fill(Shape.Ellipse(30, 15, 15, 7), new(0, 7), new(0, 22), SKColors.White.Alpha(0.5f), SKColors.White.Alpha(0.05f));
        // Shrinks the pictogram's box of 48 to 32 and centres it at (30, 29). The f in 48f
        // matters: whole numbers would divide to 0.
        using (art.At(30 - 16, 29 - 16, 32 / 48f))
        {
            Pictogram.Draw(art, pictogram(), colour);
        }
    });

    /// <summary>Every piece by name, as it goes into the atlas.</summary>
    public static (string Name, Piece Piece)[] All =>
    [
        ("panel", Panel), ("inset", Inset), ("ribbon", Ribbon), ("cell", Cell()), ("cell chosen", Cell(true)), ("level star", LevelStar),
        .. from colour in new[] { ("green", Palette.Green), ("orange", Palette.Orange), ("blue", Palette.Sky), ("red", Palette.Warning), ("plain", Plain) }
           from state in Enum.GetValues<ButtonState>()
           select ($"{colour.Item1} {state.ToString().ToLowerInvariant()}", Button(colour.Item2, state)),
        ("tab open", Tab(true)), ("tab closed", Tab(false)), ("gauge track", GaugeTrack), ("gauge fill", GaugeFill(Palette.Green)), ("counter", Counter), ("badge", Badge),
        ("tooltip", Tooltip), ("tooltip tail", TooltipTail), ("speech", Speech), ("check off", CheckBox(false)), ("check on", CheckBox(true)),
        ("slider track", SliderTrack), ("slider knob", SliderKnob), ("scroll track", ScrollTrack), ("scroll thumb", ScrollThumb),
        ("scroll track across", ScrollTrackAcross), ("scroll thumb across", ScrollThumbAcross),
        .. Papers, .. Marks, .. Frames, .. Branches,
    ];

    /// <summary>
    /// Right and bottom are edges, not sizes. Insets reduce the corner by the same amount to keep
    /// the bands even, so width should stay below corner: the panel's 20 and 7 leave 13 for the
    /// inner line.
    /// </summary>
    static void Framed(Art art, float x, float y, float right, float bottom, float corner, Ramp wood, float width)
    {
        art.Fill(Shape.Box(x, y, right, bottom, corner), new(x, y), new(x, bottom), wood[0.3f], wood[0], wood[-0.35f]);
        art.Line(Shape.Box(x + 2, y + 2, right - 2, bottom - 2, corner - 2), wood[0.6f].Alpha(0.6f), 1.2f);
        art.Line(Shape.Box(x, y, right, bottom, corner), line, 2);
        art.Line(Shape.Box(x + width, y + width, right - width, bottom - width, corner - width), line.Alpha(0.8f), 1.4f);
    }

    static void Groove(Art art, float width, float height)
    {
        // Half the shorter side makes the ends round in either direction: 7 for 48 x 14 and 8 for
        // 16 x 48.
        var r = Math.Min(width, height) / 2;
        art.Fill(Shape.Box(0, 0, width, height, r), line);
        art.Fill(Shape.Box(1.6f, 1.6f, width - 1.6f, height - 1.6f, r - 1.6f), Palette.Cream[-1]);
        // Starts at 4 where the layer before starts at 1.6, so a strip of 2.4 stays visible at the
        // top as the groove's shade.
        art.Fill(Shape.Box(1.6f, 4, width - 1.6f, height - 1.6f, r - 1.6f), Palette.Cream[-0.6f]);
    }

    static void Bubble(Art art, float width, float height, float corner, SKColor fill, SKColor edge, SKPath? tail = null)
    {
        var whole = Shape.Box(0, 0, width, height, corner);
        if (tail is not null)
        {
            // Joined before painting, so shadow, fill and edge go round bubble and tail as one
            // shape. The tail has to overlap the box, as the speech bubble's does from y 47 to 50;
            // otherwise an edge would run between them.
            whole = whole.Plus(tail);
        }

        art.Fill(whole.Moved(0, 3), Palette.Shadow.Alpha(0.28f), 1.6f);
        art.Fill(whole, fill);
        art.Line(whole, edge, 2);
    }
}
