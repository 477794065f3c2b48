/*
 * Builds button signs by joining, cutting and clipping simple shapes, and paints them in cream
 * with a darker edge. The table ties a name to a builder and a ramp; it stores the builder, not a
 * path, so a path is made anew whenever the builder is called. Lines go through Thick first, which
 * turns them into areas that can be joined or cut like the other shapes. The order within a chain
 * matters, since a cut only removes what has been joined before it. Skin.Round shows the usual
 * route: it scales the 48-unit box, calls the builder and hands the path to Draw.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Plain shapes for buttons, each one path in a box of 48 x 48.</summary>
public static partial class Pictogram
{
    /// <summary>
    /// The names are keys of their own and need not match the method: "tree" is FamilyTree,
    /// "ribbon" is Bookmark and "note sheet" is Tasks. Where a method has overloads, as Plus has,
    /// the Func type picks the one without parameters.
    /// </summary>
    public static readonly (string Name, Func<SKPath> Path, Ramp Colour)[] All =
    [
        ("home", Home, Palette.Orange), ("shop", Shop, Palette.Green), ("friends", Friends, Palette.Sky), ("letter", Letter, Palette.Blossom.Tint(-0.3f)),
        ("gear", Gear, Palette.Frame), ("map", Map, Palette.Green), ("hammer", Hammer, Palette.Orange), ("leaf", Leaf, Palette.Green),
        ("sickle", Sickle, Palette.Gold.Tint(-0.25f)), ("basket", Basket, Palette.Frame), ("clock", Clock, Palette.Sky), ("heart", Heart, Palette.Warning),
        ("ring", Ring, Palette.Plum), ("ship", Ship, Palette.Sky), ("star", Star, Palette.Gold.Tint(-0.25f)), ("info", Info, Palette.Blue),
        ("back", Back, Palette.Orange), ("close", Close, Palette.Frame), ("plus", Plus, Palette.Green), ("lock", Lock, Palette.Frame),
        ("next", Next, Palette.Orange), ("check", Check, Palette.Green), ("search", Search, Palette.Sky), ("sort", Sort, Palette.Frame), ("bin", Bin, Palette.Warning),
        ("truck", Truck, Palette.Green), ("note", Note, Palette.Plum), ("bell", Bell, Palette.Gold.Tint(-0.25f)), ("pencil", Pencil, Palette.Orange), ("copy", Copy, Palette.Sky),
        ("gift", Gift, Palette.Warning), ("calendar", Calendar, Palette.Warning), ("tree", FamilyTree, Palette.Green), ("ribbon", Bookmark, Palette.Plum), ("menu", Menu, Palette.Frame),
        ("question", Question, Palette.Sky), ("talk", Talk, Palette.Sky), ("plot", Plot, Palette.Green), ("horn", Horn, Palette.Orange), ("bolt", Bolt, Palette.Orange),
        ("book", Book, Palette.Blue), ("shirt", Shirt, Palette.Plum), ("cow", Cow, Palette.Frame), ("apple", Apple, Palette.Warning), ("lamp", Lamp, Palette.Gold.Tint(-0.25f)),
        ("chest", Chest, Palette.Frame), ("male", Male, Palette.Blue), ("female", Female, Palette.Blossom.Tint(-0.45f)), ("drop", Drop, Palette.Sky), ("shield", Shield, Palette.Frame),
        ("cap", Cap, Palette.Blue), ("door", Door, Palette.Frame), ("meet", Meet, Palette.Orange), ("note sheet", Tasks, Palette.Orange), ("no", No, Palette.Warning),
        ("turn", Turn, Palette.Sky), ("flame", Flame, Palette.Orange),
    ];

    /// <summary>Cream, slightly raised over the button's colour.</summary>
    public static void Draw(Art art, SKPath path, Ramp on)
    {
        // Painted first, so that only the strip 2.6 below the sign stays visible as its thickness
        // once the cream lies on top.
        art.Fill(path.Moved(0, 2.6f), on[-1]);
        art.Line(path, on[-1].Alpha(0.85f), 2.6f);
        // Goes last and hides the inner half of the 2.6 line, which leaves a rim of 1.3. The
        // gradient is fixed to y 4 to 44 of the box, not to the path's own bounds, so signs of
        // different height share the same light.
        art.Fill(path, new(0, 4), new(0, 44), SKColors.White, Palette.Cream[0], Palette.Cream[-0.45f]);
    }

    static SKPath Home() => Shape.Poly(3, 24, 4, 45, 23, 39, 26, 39, 43, 9, 43, 9, 26, 3, 23).Minus(Window.Arch(19, 27, 29, 44, true));

    static SKPath Shop()
    {
        var hem = Shape.Poly(2, 8, 6, 40, 6, 45, 19, 3, 19);
        // The scallops sit at x 8.2, 18.7, 29.2 and 39.7. Their radius of 5.3 is just over half
        // the step of 10.5, so neighbours overlap by 0.1 and the hem spans 2.9 to 45, the width of
        // the awning.
        for (var i = 0; i < 4; i++)
        {
            hem = hem.Plus(Shape.Ellipse(8.2f + i * 10.5f, 19, 5.3f, 5.6f));
        }

        // The second cut ends at 44, past the wall's foot at 43, so the door is open at the bottom
        // while the window stays enclosed.
        return hem.Plus(Shape.Box(8, 20, 40, 43, 2)).Minus(Shape.Box(13, 28, 23, 37, 1.5f)).Minus(Shape.Box(27, 28, 35, 44, 1.5f));
    }

    /// <summary>
    /// The person behind is cut with the front one's shape and its 3.6 stroke before the front one
    /// is added. That leaves a gap of 1.8 between them; without it the union would melt both into
    /// one blob.
    /// </summary>
    static SKPath Friends() => Person(32, 3, 0.9f).Minus(Thick(Person(17, 0, 1), 3.6f).Plus(Person(17, 0, 1))).Plus(Person(17, 0, 1));

    /// <summary>
    /// The scale s acts on the head's radius and the widths only, while up lifts the whole figure.
    /// With x 32 and s 0.9 the shoulders run from 20.3 to 43.7.
    /// </summary>
    static SKPath Person(float x, float up, float s) => Shape.Circle(x, 15 - up, 8.4f * s)
        .Plus(Shape.Smooth(x - 13 * s, 42 - up, x - 11 * s, 29 - up, x, 25 - up, x + 11 * s, 29 - up, x + 13 * s, 42 - up, x, 43 - up));

    static SKPath Letter() => Shape.Box(3, 10, 45, 39, 4).Minus(Thick(Shape.Lines(false, new(4, 13), new(24, 27), new(44, 13)), 3));

    /// <summary>
    /// Clipping a nearly round star to the crossed bars leaves the teeth, out to 21.5. The disc of
    /// 15 then fills the middle, and the hub is cut last so that the disc can't close it again.
    /// </summary>
    static SKPath Gear() => Shape.Star(24, 24, 21.5f, 21.5f, 12).Within(Teeth()).Plus(Shape.Circle(24, 24, 15)).Minus(Shape.Circle(24, 24, 6.4f));

    static SKPath Teeth()
    {
        var all = new SKPath();
        // A bar runs right across the centre and so makes two opposite teeth: four bars at 0, 45,
        // 90 and 135 degrees give eight.
        for (var i = 0; i < 4; i++)
        {
            all = all.Plus(Shape.Turn(Shape.Box(18.6f, 0, 29.4f, 48, 2), i * 45, 24, 24));
        }

        return all;
    }

    /// <summary>
    /// The two long cuts lie at x 17 and 31, where the outline bends, and read as folds. Move them
    /// together with those corners.
    /// </summary>
    static SKPath Map() => Shape.Poly(1.5f, 3, 11, 17, 6, 31, 11, 45, 6, 45, 37, 31, 42, 17, 37, 3, 42)
        .Minus(Thick(Shape.Lines(false, new(17, 8), new(17, 36)), 2)).Minus(Thick(Shape.Lines(false, new(31, 12), new(31, 40)), 2))
        .Minus(Thick(Shape.Lines(false, new(21, 20), new(27, 27)), 2.6f)).Minus(Thick(Shape.Lines(false, new(27, 20), new(21, 27)), 2.6f));

    static SKPath Hammer() => Shape.Turn(Shape.Box(20, 16, 28, 47, 3.5f).Plus(Shape.Smooth(7, 10, 14, 3, 36, 3, 41, 6, 41, 16, 36, 18, 14, 17)), 38, 24, 24);

    static SKPath Leaf() => Shape.Leaf(7, 41, 50, 34, -45, 0.5f).Minus(Thick(Shape.Curve(12, 36, 22, 26, 33, 15), 2.6f));

    static SKPath Sickle() => Shape.Smooth(15, 31, 33, 29, 38, 18, 29, 7, 14, 5, 28, 1, 43, 9, 45, 23, 35, 36, 20, 38).Plus(Thick(Shape.Lines(false, new(8, 42), new(18, 34)), 8));

    static SKPath Basket() => Thick(Shape.Curve(9, 22, 14, 6, 34, 6, 39, 22), 4.4f).Plus(Shape.Poly(3, 3, 20, 45, 20, 39, 43, 9, 43))
        .Minus(Thick(Shape.Lines(false, new(17, 27), new(18, 37)), 3)).Minus(Thick(Shape.Lines(false, new(24, 27), new(24, 37)), 3)).Minus(Thick(Shape.Lines(false, new(31, 27), new(30, 37)), 3));

    static SKPath Clock() => Shape.Circle(24, 24, 20.5f).Minus(Thick(Shape.Lines(false, new(24, 12), new(24, 25), new(32, 30)), 4.4f));

    static SKPath Heart() => Icon.Heart(24, 24, 21);

    /// <summary>
    /// The stone's tip at y 22 ends just above the hole, whose top is at 31 - 8.6 = 22.4, so it
    /// joins the band without poking into the opening.
    /// </summary>
    static SKPath Ring() => Shape.Circle(24, 31, 14.5f).Minus(Shape.Circle(24, 31, 8.6f)).Plus(Shape.Poly(1, 16, 5, 32, 5, 36, 11, 24, 22, 12, 11));

    static SKPath Ship() => Shape.Smooth(5, 33, 24, 35, 43, 33, 36, 44, 12, 44).Plus(Shape.Poly(2, 26, 4, 41, 28, 26, 29)).Plus(Shape.Poly(2, 22, 9, 22, 29, 8, 28));

    static SKPath Star() => Shape.Star(24, 25.5f, 22, 11, 5, 4);

    static SKPath Info() => Shape.Circle(24, 10, 5.4f).Plus(Shape.Poly(2, 16, 19, 29, 19, 29, 37, 33, 37, 33, 43, 15, 43, 15, 37, 19, 37, 19, 25, 16, 25));

    static SKPath Back() => Shape.Poly(2.5f, 3, 24, 22, 6, 22, 16, 44, 16, 44, 32, 22, 32, 22, 42);

    static SKPath Close() => Plus(45);
    static SKPath Plus() => Plus(0);
    /// <summary>
    /// Two bars, 11 wide and 40 long, cross at the box's centre; turned by 45 degrees about that
    /// point they become the closing cross.
    /// </summary>
    static SKPath Plus(float turn) => Shape.Turn(Shape.Box(18.5f, 4, 29.5f, 44, 4).Plus(Shape.Box(4, 18.5f, 44, 29.5f, 4)), turn, 24, 24);

    static SKPath Lock() => Thick(Shape.Curve(14, 24, 14, 10, 24, 5, 34, 10, 34, 24), 5.4f).Plus(Shape.Box(7, 21, 41, 44, 5))
        .Minus(Shape.Circle(24, 30, 4)).Minus(Shape.Box(22, 30, 26, 38, 1.5f));

    /// <summary>
    /// Gives the area that a round-ended stroke would cover. Half the width goes to either side and
    /// also past open ends, so a line of width 8 ending at 42 reaches 46.
    /// </summary>
    static SKPath Thick(SKPath line, float width)
    {
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        return pen.GetFillPath(line)!;
    }
}
