namespace Marrowby.ContentBuilder.Town;

/// <summary>What windows are furnished with: sheets, wells, bubbles, bars.</summary>
public static partial class Skin
{
    /// <summary>The quiet button beside a coloured one; its letters are ink.</summary>
    public static readonly Ramp Plain = new(Hue.Mix(Palette.Cream.Base, Palette.Cream.Deep, 0.16f), Hue.Mix(Palette.Cream.Deep, Palette.Frame.Base, 0.25f));

    /// <summary>A list row, a tile, a day: anything that lies loosely on an inset.</summary>
    public static Piece Card(bool chosen = false) => new(56, 56, art =>
    {
        art.Fill(Shape.Box(0.5f, 2, 55.5f, 58, 12), Palette.Frame.Deep.Alpha(0.22f), 1.2f);
        art.Fill(Shape.Box(0, 0, 56, 56, 12), new(0, 0), new(0, 56), Palette.Cream[0.75f], Palette.Cream[0.25f]);
        art.Line(Shape.Box(0.6f, 0.6f, 55.4f, 55.4f, 11.5f), Palette.Cream[-0.85f], 1.2f);
        if (!chosen)
        {
            return;
        }

        art.Line(Shape.Box(1, 1, 55, 55, 11), Palette.Gold[-0.9f], 6);
        art.Line(Shape.Box(1, 1, 55, 55, 11), Palette.Gold[0.1f], 3.8f);
    })
    { Slice = (18, 18, 18, 18) };

    /// <summary>An empty place that waits for something: a drop target, a free seat, a locked slot.</summary>
    public static readonly Piece Well = new(56, 56, art =>
    {
        var hole = Shape.Box(0, 0, 56, 56, 13);
        art.Fill(hole, Hue.Mix(Palette.Cream.Deep, Palette.Frame.Base, 0.12f));
        using (art.In(hole))
        {
            art.Line(Shape.Box(-1, -1, 57, 60, 14), Palette.Frame.Deep.Alpha(0.4f), 5, 1.6f);
        }

        art.Line(Shape.Box(0.7f, 0.7f, 55.3f, 55.3f, 12.4f), Palette.Frame[-0.1f].Alpha(0.4f), 1.4f);
    })
    { Slice = (18, 18, 18, 18) };

    /// <summary>A place to type in.</summary>
    public static readonly Piece Entry = new(64, 44, art =>
    {
        art.Fill(Shape.Box(0, 0, 64, 44, 12), Palette.Frame[-0.2f]);
        var paper = Shape.Box(2, 2, 62, 42, 10.5f);
        art.Fill(paper, SKColors.White);
        using (art.In(paper))
        {
            art.Line(Shape.Box(1, 1, 63, 50, 12), Palette.Frame.Deep.Alpha(0.3f), 4, 1.5f);
        }
    })
    { Slice = (18, 18, 18, 18) };

    /// <summary>A light bubble over the field, with things to press in it; the dark tooltip only explains.</summary>
    public static readonly Piece Pop = new(72, 72, art =>
    {
        art.Fill(Shape.Box(1, 4, 71, 76, 20), Palette.Shadow.Alpha(0.3f), 2);
        Framed(art, 0, 0, 72, 72, 20, Palette.Frame, 4.5f);
        art.Fill(Shape.Box(4.5f, 4.5f, 67.5f, 67.5f, 16), Palette.Cream.Base);
    })
    { Slice = (24, 24, 24, 24) };

    /// <summary>Set it under a light bubble, five pixels into it.</summary>
    public static readonly Piece PopTail = new(34, 22, art =>
    {
        var tail = Shape.Poly(3, 1, 0, 33, 0, 17, 21);
        art.Fill(tail.Moved(0, 3), Palette.Shadow.Alpha(0.25f), 1.5f);
        art.Fill(tail, Palette.Frame[-0.3f]);
        art.Line(Shape.Lines(false, new(1, 1), new(17, 21), new(33, 1)), line, 2);
        art.Fill(Shape.Poly(2, 6, -2, 28, -2, 17, 13), Palette.Cream.Base);
        art.Fill(Shape.Box(5, -4, 29, 0.6f), Palette.Cream.Base);
    });

    /// <summary>A dark pill for a time or a number that lies on a picture.</summary>
    public static readonly Piece Chip = new(40, 24, art => art.Fill(Shape.Box(0, 0, 40, 24, 12), Hue.Shade(Palette.Ink, 0.2f).Alpha(0.86f))) { Slice = (13, 11, 13, 11) };

    /// <summary>A slim gauge for cells and rows.</summary>
    public static readonly Piece BarTrack = new(32, 14, art =>
    {
        art.Fill(Shape.Box(0, 0, 32, 14, 7), line);
        art.Fill(Shape.Box(1.5f, 1.5f, 30.5f, 12.5f, 5.5f), Hue.Mix(Palette.Ink, Palette.Frame.Base, 0.55f));
    })
    { Slice = (9, 6, 9, 6) };

    public static Piece BarFill(Ramp colour) => new(24, 10, art =>
    {
        art.Fill(Shape.Box(0, 0, 24, 10, 5), new(0, 0), new(0, 10), colour[0.45f], colour[0], colour[-0.3f]);
        art.Fill(Shape.Box(3, 1.6f, 21, 4.2f, 1.3f), SKColors.White.Alpha(0.5f));
    })
    { Slice = (6, 4, 6, 4) };

    /// <summary>The beam across the top of a full screen.</summary>
    public static readonly Piece Beam = new(64, 64, art =>
    {
        art.Fill(Shape.Box(-8, 6, 72, 68), Palette.Shadow.Alpha(0.3f), 3);
        art.Fill(Shape.Box(-8, -8, 72, 64), new(0, 0), new(0, 64), Palette.Frame[0.35f], Palette.Frame[0.05f], Palette.Frame[-0.3f]);
        art.Line(Shape.Lines(false, new(-8, 56), new(72, 56)), Palette.Frame[0.6f].Alpha(0.55f), 1.6f);
        art.Line(Shape.Lines(false, new(-8, 63), new(72, 63)), line, 2.4f);
    })
    { Slice = (8, 20, 8, 20) };

    /// <summary>A desk on the lower edge of a panel, drawn in front of the person who serves there.</summary>
    public static readonly Piece Desk = new(64, 64, art =>
    {
        using (art.In(Shape.Box(0, 8, 64, 64)))
        {
            art.Fill(Shape.Box(3, -20, 61, 64, 12), new(0, 8), new(0, 64), Palette.Frame[0.2f], Palette.Frame[-0.05f], Palette.Frame[-0.35f]);
        }

        art.Fill(Shape.Box(3, 12, 61, 17), Palette.Frame.Deep.Alpha(0.35f), 1.5f);
        art.Fill(Shape.Box(0, 0, 64, 13, 6), new(0, 0), new(0, 13), Palette.Frame[0.6f], Palette.Frame[0.2f]);
        art.Line(Shape.Box(0.8f, 0.8f, 63.2f, 12.2f, 5.4f), line, 1.6f);
    })
    { Slice = (18, 20, 18, 18) };

    /// <summary>A tab on the left edge of a panel.</summary>
    public static Piece SideTab(bool open) => new(64, 56, art =>
    {
        var wood = open ? Palette.Cream : Palette.Frame.Toward(Palette.Straw, 0.25f);
        var tab = Shape.Box(0, 1, 90, 55, 16);
        using (art.In(Shape.Box(-6, -6, 64, 62)))
        {
            art.Fill(tab.Moved(0, 3), Palette.Shadow.Alpha(0.25f), 1.5f);
            art.Fill(tab, new(0, 0), new(0, 56), wood[0.25f], wood[0], wood[open ? 0 : -0.25f]);
            art.Line(Shape.Box(2.5f, 3.5f, 90, 52.5f, 13.5f), wood[0.7f].Alpha(0.7f), 1.4f);
            art.Line(tab, line, 2);
        }
    })
    { Slice = (22, 22, 8, 22) };

    /// <summary>A written sheet on a board, held by a pin of its own.</summary>
    public static Piece Sheet(Ramp paper, bool chosen = false) => new(72, 72, art =>
    {
        art.Fill(Shape.Box(2, 4, 72, 75, 7), Palette.Frame.Deep.Alpha(0.45f), 2);
        art.Fill(Shape.Box(0, 0, 72, 72, 7), new(0, 0), new(0, 72), paper[0.5f], paper[0.05f]);
        art.Line(Shape.Box(0.6f, 0.6f, 71.4f, 71.4f, 6.5f), paper[-0.8f], 1.4f);
        if (!chosen)
        {
            return;
        }

        art.Line(Shape.Box(0, 0, 72, 72, 7), Palette.Gold[-0.9f], 7);
        art.Line(Shape.Box(0, 0, 72, 72, 7), Palette.Gold[0.1f], 4.4f);
    })
    { Slice = (16, 16, 16, 16) };

    /// <summary>Cork in a well: order boards, notices.</summary>
    public static readonly Piece Cork = new(96, 96, art =>
    {
        var board = Shape.Box(0, 0, 96, 96, 12);
        art.Fill(board, Palette.Soil.Toward(Palette.Straw, 0.35f)[0.05f]);
        using (art.In(board))
        {
            art.Line(Shape.Box(-2, -2, 98, 100, 13), Palette.Frame.Deep.Alpha(0.6f), 9, 3);
        }

        art.Line(board, line, 2);
    })
    { Slice = (20, 20, 20, 20) };

    static (string, Piece)[] Papers =>
    [
        ("card", Card()), ("card chosen", Card(true)), ("well", Well), ("entry", Entry), ("pop", Pop), ("pop tail", PopTail), ("chip", Chip),
        ("bar track", BarTrack), ("bar fill", BarFill(Palette.Green)), ("beam", Beam), ("desk", Desk), ("side tab open", SideTab(true)), ("side tab closed", SideTab(false)),
        ("sheet", Sheet(Palette.White)), ("sheet chosen", Sheet(Palette.White, true)), ("cork", Cork),
        ("ribbon sea", RibbonOf(Palette.Blue)), ("ribbon feast", RibbonOf(Palette.Plum)), ("ribbon love", RibbonOf(Palette.Blossom.Tint(-0.45f))),
    ];
}
