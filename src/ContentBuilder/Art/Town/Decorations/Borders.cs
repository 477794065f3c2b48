/*
 * Builds the sprite of a border tile from two drawing functions, one for the post and one for the
 * span. Sprite paints the post and its shadow once and the span four ways, once towards each side,
 * as separate joints. The spans are composed from shared helpers (Rail, Along, Cane, Bars,
 * Masonry), which take the vector from the post's foot to the edge and choose light and painting
 * order from its signs. The table All gives the kinds by keyword, and DecorationBook merges it
 * into its own register, so a keyword here must not occur there.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// Fences, hedges and walls: a post in the middle of the tile, and a half span towards each side that shows while a neighbour
/// of the same kind stands there.
/// </summary>
/// <param name="Post">Stands alone, with its foot at 0, 0.</param>
/// <param name="Span">Runs from the post's foot at 0, 0 to a point on the tile's edge.</param>
public sealed record Border(Action<Art> Post, Action<Art, SKPoint> Span)
{
    /// <summary>
    /// Post and Span draw around 0, 0, so the origin is moved to the tile's middle for them. The
    /// shadows are painted outside that shift and add the middle themselves.
    /// </summary>
    public Sprite Sprite()
    {
        var middle = Iso.At(0.5f, 0.5f);
        SKRect room = new(-90, -80, 90, 90);
        return new(Picture.Draw(room, art =>
        {
            using (art.At(middle))
            {
                Post(art);
            }
        }, 2, 3))
        {
            Shadow = Picture.Draw(room, art => art.Fill(Shape.Ellipse(middle.X + 5, middle.Y + 1.4f, 13, 5), Palette.Shadow.Alpha(0.26f), 2), 0),
            Joints = Edges.Each(side => Picture.Draw(room, art =>
            {
                // Middle gives the side's centre in tile units and Iso.At turns it into pixels.
                // What Span receives is the difference from the post's foot, not a place on the
                // canvas.
                var (x, y) = side.Middle();
                var end = Iso.At(x, y);
                // Two pixels over the edge, or a seam would show.
                var way = new SKPoint((end.X - middle.X) * 1.04f, (end.Y - middle.Y) * 1.04f);
                // The span's shadow is part of the joint, so it comes and goes with the span. It
                // goes first to lie beneath, and is moved 5 to the right like the post's shadow so
                // that the two run together.
                art.Line(Shape.Lines(false, new(middle.X + 5, middle.Y + 2), new(middle.X + way.X + 5, middle.Y + way.Y + 2)), Palette.Shadow.Alpha(0.2f), 6, 1.6f);
                using (art.At(middle))
                {
                    Span(art, way);
                }
            }, 2, 5 + (int)side)),
        };
    }

    /// <summary>Rails that run away from the sun's side are shaded.</summary>
    static Ramp Lit(Ramp ramp, SKPoint to) => to.X * to.Y > 0 ? ramp : ramp.Shaded(0.35f);

    /// <summary>
    /// Three strokes, one over the other, make a round rail. With width 4.6 the dark one is 5.6
    /// wide and the body 4, which leaves an edge of 0.8 on both sides; the highlight is about 1.3
    /// wide and sits 1.1 higher. The rail keeps its height above the ground line, as both ends are
    /// lifted by up.
    /// </summary>
    static void Rail(Art art, Ramp ramp, SKPoint to, float up, float width)
    {
        var r = Lit(ramp, to);
        var line = Shape.Lines(false, new(0, -up), new(to.X, to.Y - up));
        art.Line(line, r[-0.8f], width + 1);
        art.Line(line, r[0], width - 0.6f);
        art.Line(line.Moved(0, -width * 0.24f), r[0.5f], width * 0.28f);
    }

    /// <summary>
    /// The foot reaches 1.5 below y, and the top narrows over the last 3 pixels to a point at y -
    /// high.
    /// </summary>
    static void Stake(Art art, Ramp ramp, float width, float high, float x = 0, float y = 0) =>
        art.Solid(Shape.Poly(1.5f, x - width, y + 1.5f, x + width, y + 1.5f, x + width * 0.95f, y - high + 3, x, y - high, x - width * 0.95f, y - high + 3), ramp, 0.7f, 0.8f);

    /// <summary>Pickets at equal steps along a span; the last one belongs to the neighbour.</summary>
    static void Along(SKPoint to, int count, Action<float, float, int> one)
    {
        // A span with negative y runs up the screen, away from the viewer, so it is walked from
        // the far end and nearer pieces cover farther ones. The index still counts from the post
        // outwards.
        foreach (var i in to.Y < 0 ? Enumerable.Range(1, count).Reverse() : Enumerable.Range(1, count))
        {
            // Pieces stand in the middle of equal steps: three of them at 1/6, 1/2 and 5/6 of the
            // way. Half a step stays free at the edge, and the neighbour's span adds the other
            // half.
            one(to.X * (i - 0.5f) / count, to.Y * (i - 0.5f) / count, i);
        }
    }

    /// <summary>
    /// The lower clump comes first so that the upper one overlaps it, and blossoms go on last.
    /// </summary>
    static Border Hedge(Ramp leaf, Ramp? blossom) => new(
        art => { Foliage.Clump(art, 0, -10, 15, 12, leaf); Foliage.Clump(art, 0, -19, 13, 10, leaf, 0.12f); Bloom(art, 0, -18, blossom); },
        (art, to) => Along(to, 2, (x, y, i) => { Foliage.Clump(art, x, y - 9, 13, 11, leaf, -0.05f); Foliage.Clump(art, x, y - 17, 12, 9, leaf, 0.1f); Bloom(art, x, y - 16, blossom); }));

    /// <summary>
    /// A null ramp means a plain hedge and draws nothing, which lets both hedges share one recipe.
    /// </summary>
    static void Bloom(Art art, float x, float y, Ramp? blossom)
    {
        if (blossom is not { } petal)
        {
            return;
        }

        foreach (var (dx, dy) in new[] { (-6f, 2f), (5f, -3f), (2f, 7f) })
        {
            art.Fill(Shape.Circle(x + dx, y + dy, 3.6f), petal[-0.3f]);
            art.Fill(Shape.Circle(x + dx - 0.6f, y + dy - 0.7f, 2.4f), petal[0.3f]);
        }
    }

    static readonly Ramp bamboo = Palette.Leaf.Toward(Palette.Straw, 0.65f).Tint(0.1f);

    public static readonly IReadOnlyDictionary<string, Border> All = new Dictionary<string, Border>
    {
        ["wood_fence"] = new(art => Stake(art, Palette.Wood, 4, 28), (art, to) => { Rail(art, Palette.Wood, to, 9, 4.6f); Rail(art, Palette.Wood, to, 19, 4.6f); }),
        ["white_fence"] = new(art => { Stake(art, Palette.White, 4.2f, 31); art.Fill(Shape.Circle(0, -32, 2.8f), Palette.White[-0.3f]); }, (art, to) =>
        {
            // Rails before pickets, so that the pickets stand in front of them.
            Rail(art, Palette.White, to, 9, 3.4f);
            Rail(art, Palette.White, to, 19, 3.4f);
            Along(to, 3, (x, y, _) => Stake(art, Lit(Palette.White, to), 3, 26, x, y));
        }),
        ["hedge"] = Hedge(Palette.Leaf, null),
        ["rose_hedge"] = Hedge(Palette.Leaf.Tint(-0.1f), Palette.Warning.Toward(Palette.Blossom, 0.25f)),
        ["stone_wall"] = new(art => Solids.Box(art, -0.13f, -0.13f, 0.26f, 0.26f, 0, 28, Palette.Stone), (art, to) => Masonry(art, to, Palette.Stone)),
        ["iron_fence"] = new(art => { Stake(art, Palette.Iron, 3, 34); art.Solid(Shape.Circle(0, -35, 4), Palette.Iron, 1, 0.8f); }, (art, to) => Bars(art, to, Palette.Iron, Palette.Iron)),
        ["rope_fence"] = new(art => { Stake(art, Palette.Wood, 4.4f, 26); art.Line(Shape.Ellipse(0, -18, 5, 2.4f), Palette.Straw[-0.2f], 3); }, (art, to) =>
        {
            // Each rope sinks by 7 on its way to the edge: from 18 to 11, and from 9 to 2.
            foreach (var up in new[] { 18f, 9f })
            {
                // Two halves of one slack rope meet at the edge.
                var rope = Shape.Curve(0, -up, to.X * 0.35f, to.Y * 0.35f - up + 4, to.X * 0.7f, to.Y * 0.7f - up + 6.4f, to.X, to.Y - up + 7);
                art.Line(rope, Palette.Straw[-1], 4.4f);
                art.Line(rope, Palette.Straw[0.1f], 2.8f);
            }
        }),
        ["bamboo_fence"] = new(art => Cane(art, 0, 0, 36, 4.4f), (art, to) =>
        {
            // Canes alternate between 31 and 28 high, beginning with 31 next to the post. Here the
            // rails follow the canes and so cross in front of them.
            Along(to, 4, (x, y, i) => Cane(art, x, y, 28 + i % 2 * 3, 3.2f));
            foreach (var up in new[] { 10f, 21f })
            {
                Rail(art, bamboo.Tint(-0.15f), to, up, 3.4f);
            }
        }),
        ["gold_fence"] = new(art => { Solids.Box(art, -0.09f, -0.09f, 0.18f, 0.18f, 0, 26, Palette.White); art.Solid(Shape.Circle(0, -33, 6), Palette.Gold); }, (art, to) => Bars(art, to, Palette.Gold, Palette.Gold)),
    };

    static void Cane(Art art, float x, float y, float high, float width)
    {
        art.Line(Shape.Lines(false, new(x, y), new(x, y - high)), bamboo[-0.9f], width + 1.6f);
        art.Line(Shape.Lines(false, new(x - 0.4f, y), new(x - 0.4f, y - high)), bamboo[0.15f], width - 0.4f);
        // Knots sit at 7, 17 and 27 up the cane for the heights used here, 28 to 36.
        for (var v = 7f; v < high; v += 10)
        {
            art.Line(Shape.Lines(false, new(x - width * 0.5f, y - v), new(x + width * 0.5f, y - v)), bamboo[-0.8f], 1.3f);
        }
    }

    static void Bars(Art art, SKPoint to, Ramp bar, Ramp tip)
    {
        Along(to, 4, (x, y, i) =>
        {
            // Bars rise towards the edge along a quarter of a sine: about 26.5, 27.8, 28.7 and 29.
            // Two such spans meeting at an edge form one low arch between posts.
            var high = 25 + MathF.Sin(i / 4f * MathF.PI / 2) * 4;
            art.Line(Shape.Lines(false, new(x, y), new(x, y - high)), Lit(bar, to)[-0.5f], 3);
            art.Line(Shape.Lines(false, new(x - 0.5f, y), new(x - 0.5f, y - high)), Lit(bar, to)[0.4f], 1.2f);
            art.Solid(Shape.Leaf(x, y - high + 3, 9, 6, -90), Lit(tip, to), 0.8f, 0.6f);
        });
        Rail(art, bar, to, 7, 2.8f);
        Rail(art, bar, to, 20, 2.8f);
    }

    static void Masonry(Art art, SKPoint to, Ramp stone)
    {
        const float high = 21;
        // The face is laid out from its left end. A span to the right starts at the post; one to
        // the left starts at its outer end, so to = (-32, 16) gives a foot at (-34, 19) and a
        // length of 32.
        var face = new Facade(to.X * to.Y > 0 ? Side.Left : Side.Right, to.X > 0 ? new(-2, 3) : new(to.X - 2, to.Y + 3), MathF.Abs(to.X), high);
        // The top surface is the face's upper edge pushed back by 8 across and 4 up, to the right
        // for a left face and to the left for a right one.
        SKPoint a = face.At(0, high), b = face.At(face.Length, high), back = new(to.X * to.Y > 0 ? 8 : -8, -4);
        art.Fill(Shape.Lines(true, a, b, new(b.X + back.X, b.Y + back.Y), new(a.X + back.X, a.Y + back.Y)), stone[0.5f]);
        // From here to the end of the method, coordinates lie in the wall's own plane, so the top
        // has to be painted before this.
        using var plane = art.In(face.Plane());
        art.Fill(Shape.Box(0, -high, face.Length, 0), face.Lit(stone)[-0.3f]);
        using (art.In(Shape.Box(0, -high, face.Length, 0)))
        {
            WallArt.Stones(art, face, face.Lit(stone), 0, high, 1);
        }
    }
}
