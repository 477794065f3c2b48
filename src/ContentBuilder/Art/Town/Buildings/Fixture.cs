/*
 * Paints windows and doors onto building walls and supplies the arch and glass shapes that other
 * wall pieces reuse. The public methods of Fixture turn Place into u, a pixel distance along the
 * wall, and hand it to the protected overload that a subclass overrides. Flat work happens inside
 * art.In(wall.Plane()), where the ground is y = 0 and heights are negative. Sills, troughs and
 * steps stick out, so they are painted after that scope closes, through wall.Ledge and wall.At,
 * which take heights as positive numbers. Later strokes cover earlier ones, so the order of
 * statements is the order of layers.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Something mounted on a wall. Place is 0..1 along the wall from its left end, Up is pixels above the ground.</summary>
public abstract record Fixture(float Place, float Up)
{
    /// <summary>
    /// Place is scaled here so that subclasses work in wall pixels: Place 0.5 on a wall 120 long
    /// gives u = 60, the centre line of the fixture.
    /// </summary>
    public void Draw(Art art, Facade wall) => Draw(art, wall, Place * wall.Length);

    /// <summary>For what sticks out so far that it hides a part of the eave.</summary>
    public void DrawOver(Art art, Facade wall) => DrawOver(art, wall, Place * wall.Length);

    /// <summary>
    /// Both hooks are empty instead of abstract, so a subclass overrides just the pass it paints in
    /// and the other pass draws nothing.
    /// </summary>
    protected virtual void Draw(Art art, Facade wall, float u) { }
    protected virtual void DrawOver(Art art, Facade wall, float u) { }
}

public sealed record Window(float Place, float Up = 34) : Fixture(Place, Up)
{
    public float Width { get; init; } = 22;
    public float Height { get; init; } = 30;
    /// <summary>
    /// Null means no shutters; the same holds for Flowers, where null also brings back the plain
    /// sill.
    /// </summary>
    public Ramp? Shutters { get; init; }
    public Ramp? Flowers { get; init; }
    public Ramp Frame { get; init; } = Palette.White;
    public bool Arched { get; init; } = true;

    /// <summary>Stained glass instead of curtains.</summary>
    public bool Stained { get; init; }

    protected override void Draw(Art art, Facade wall, float u)
    {
        // w is half the width. With the defaults, Up 34 and Height 30, top is -64 and the sill
        // line lies at -34.
        float w = Width / 2, top = -Up - Height;
        var frame = wall.Lit(Frame);
        using (art.In(wall.Plane()))
        {
            if (Shutters is { } colour)
            {
                foreach (var side in new[] { -1, 1 })
                {
                    var s = wall.Lit(colour);
                    // near is the edge beside the frame and far the outer one. For side -1 far is
                    // the smaller x, which is why the boxes and lines below sort the two with Min
                    // and Max. At width 22 the right leaf runs from u + 14 to u + 24.45.
                    float near = u + side * (w + 3), far = near + side * w * 0.95f;
                    var leaf = Shape.Box(Math.Min(near, far), top + (Arched ? 4 : 0), Math.Max(near, far), -Up, 2);
                    wall.Shadow(art, leaf, 2, 2.5f);
                    art.Solid(leaf, s, 0.5f, 0.9f);
                    // Three slats split the leaf into quarters: at Height 30 they lie 11, 17 and
                    // 23 below top.
                    for (var i = 1; i < 4; i++)
                    {
                        var y = top + 5 + i * (Height - 6) / 4;
                        art.Line(Shape.Lines(false, new(Math.Min(near, far) + 2.5f, y), new(Math.Max(near, far) - 2.5f, y)), s[-0.6f].Alpha(0.7f), 1.2f);
                    }
                }
            }

            // The frame is a larger arch painted whole; the glass then covers its middle, leaving
            // a rim of 3.5 at the sides and top and 2 at the bottom.
            var outer = Arch(u - w - 3.5f, top - 3.5f, u + w + 3.5f, -Up + 2, Arched);
            var inner = Arch(u - w, top, u + w, -Up, Arched);
            wall.Shadow(art, outer, 2, 2.5f);
            art.Solid(outer, frame, 0.4f, 0.9f);
            Glass(art, wall, inner);
            if (Stained)
            {
                Panes(art, wall, inner, u, top);
            }
            else
            {
                using (art.In(inner))
                {
                    // A curtain on each side makes it somebody's home.
                    foreach (var side in new[] { -1, 1 })
                    {
                        // The curtain starts 2 outside the pane and relies on the clip to cut it
                        // flush with the frame.
                        art.Fill(Shape.Smooth(u + side * (w + 2), top - 2, u + side * w * 0.1f, top - 2, u + side * w * 0.55f, top + Height * 0.5f, u + side * (w + 2), -Up - 4), wall.Lit(Palette.Cream)[0.2f].Alpha(0.85f));
                    }

                    art.Line(Shape.Lines(false, new(u, top), new(u, -Up)), frame[0], 2.4f);
                    art.Line(Shape.Lines(false, new(u - w, top + Height * 0.48f), new(u + w, top + Height * 0.48f)), frame[0], 2.2f);
                    art.Line(Shape.Lines(false, new(u - w, top), new(u + w, top)), Palette.Shadow.Alpha(0.35f), 5, 1);
                }
            }
        }

        // The trough takes the place of the sill, and both end at about the height Up. They come
        // after the frame so that they overlap its lower edge.
        if (Flowers is { } blossom)
        {
            FlowerTrough(art, wall, u, w + 5, Up, blossom);
        }
        else
        {
            wall.Ledge(art, u - w - 5, u + w + 5, Up - 4.5f, Up, 4, Frame);
        }
    }

    void Panes(Art art, Facade wall, SKPath inner, float u, float top)
    {
        using var clip = art.In(inner);
        Ramp[] colours = [Palette.Sky, Palette.Gold, Palette.Red, Palette.Green, Palette.Blossom];
        // Rows are 8 high and start while r * 8 is below Height, so Height 30 gives four rows and
        // the last reaches 32; the clip trims the overhang and the arched corners.
        for (var r = 0; r * 8 < Height; r++)
        {
            for (var c = 0; c < 3; c++)
            {
                float x = u - Width / 2 + c * Width / 3, y = top + r * 8;
                // The index moves by 3 per column and by 2 per row, modulo 5, so panes that share
                // an edge differ in colour: row 0 is Sky, Green, Gold and row 1 is Red, Sky,
                // Green. The 0.8 inset lets the dark glass show through as leading.
                art.Fill(Shape.Box(x + 0.8f, y + 0.8f, x + Width / 3 - 0.8f, y + 7.2f, 1), wall.Lit(colours[(r * 2 + c * 3) % 5])[0.25f]);
            }
        }
    }

    public static void Glass(Art art, Facade wall, SKPath pane)
    {
        // The gradient and the streak follow the pane's own bounds, so one method serves arched
        // windows and the round pane in a door.
        var b = pane.TightBounds;
        var glass = wall.Lit(Palette.Glass);
        art.Fill(pane, new(b.Left, b.Top), new(b.Right, b.Bottom), glass[-0.75f], glass[-0.35f], glass[0.1f]);
        using (art.In(pane))
        {
            // The slanted streak reaches 4 past both sides of the pane, so it must be painted
            // inside the clip.
            art.Fill(Shape.Poly(0, b.Left + b.Width * 0.62f, b.Top, b.Right + 4, b.Top, b.Left + b.Width * 0.3f, b.Bottom, b.Left - 4, b.Bottom), SKColors.White.Alpha(0.2f));
        }
    }

    static void FlowerTrough(Art art, Facade wall, float u, float w, float up, Ramp blossom)
    {
        wall.Ledge(art, u - w, u + w, up - 9, up - 1, 8, Palette.Wood);
        for (var i = 0; i < 9; i++)
        {
            // Leaves sit in the middle of nine equal slots, with chance only in their height, so
            // the trough has no bare stretch. The blossoms below use six slots and a reach of 6
            // instead of 5, which puts them in front.
            var p = wall.At(u - w + 2 + (i + 0.5f) * (2 * w - 4) / 9, up + art.Dice.Between(0, 4), 5);
            art.Fill(Shape.Cloud(art.Dice, p.X, p.Y, 4.2f, 3.6f, 6), wall.Lit(Palette.Leaf)[art.Dice.Between(-0.4f, 0.2f)]);
        }

        for (var i = 0; i < 6; i++)
        {
            var p = wall.At(u - w + 3 + (i + 0.5f) * (2 * w - 6) / 6, up + art.Dice.Between(1, 7), 6);
            art.Fill(Shape.Cloud(art.Dice, p.X, p.Y, 3.1f, 3, 5), wall.Lit(blossom)[art.Dice.Between(-0.2f, 0.3f)]);
            art.Fill(Shape.Circle(p.X - 0.4f, p.Y - 0.4f, 1), wall.Lit(Palette.Gold)[0.4f]);
        }
    }

    public static SKPath Arch(float left, float top, float right, float bottom, bool arched)
    {
        if (!arched)
        {
            return Shape.Box(left, top, right, bottom, 2);
        }

        var b = new SKPathBuilder();
        // The sides run straight up to top + bow and the curves close over them. A 22 wide window
        // has a bow of 7.92, so the shape must be taller than that to keep its straight sides.
        var bow = (right - left) * 0.36f;
        b.MoveTo(left, bottom);
        b.LineTo(left, top + bow);
        b.CubicTo(left, top + bow * 0.2f, left + (right - left) * 0.25f, top, (left + right) / 2, top);
        b.CubicTo(right - (right - left) * 0.25f, top, right, top + bow * 0.2f, right, top + bow);
        b.LineTo(right, bottom);
        b.Close();
        return b.Detach();
    }
}

public sealed record Door(float Place, float Up = 0) : Fixture(Place, Up)
{
    public float Width { get; init; } = 28;
    public float Height { get; init; } = 46;
    public Ramp Colour { get; init; } = Palette.Green;
    public Ramp Surround { get; init; } = Palette.Stone;

    protected override void Draw(Art art, Facade wall, float u)
    {
        // foot matches the height of the step drawn last. Raising the top of the door by it keeps
        // the full Height visible above the step.
        float w = Width / 2, foot = 5;
        var colour = wall.Lit(Colour);
        using (art.In(wall.Plane()))
        {
            var outer = Window.Arch(u - w - 5, -Height - foot - 5, u + w + 5, 0, true);
            var inner = Window.Arch(u - w, -Height - foot, u + w, 0, true);
            wall.Shadow(art, outer, 2.5f, 3);
            art.Solid(outer, wall.Lit(Surround), 0.5f);
            art.Solid(inner, colour, 0.5f);
            using (art.In(inner))
            {
                for (var i = 1; i < 4; i++)
                {
                    art.Line(Shape.Lines(false, new(u - w + i * Width / 4, -Height - 10), new(u - w + i * Width / 4, 0)), colour[-0.75f].Alpha(0.7f), 1.2f);
                }

                // The arch used for the shade ends at 20, below the ground, so its bottom stroke
                // falls outside the clip and only the sides and top are darkened.
                art.Line(Window.Arch(u - w, -Height - foot, u + w, 20, true), Palette.Shadow.Alpha(0.35f), 5, 1.2f);
            }

            var pane = Shape.Circle(u, -Height * 0.76f, 5.2f);
            // The dark disc of radius 7 must come before the 5.2 pane, so that a ring of 1.8
            // remains around the glass.
            art.Fill(Shape.Circle(u, -Height * 0.76f, 7), colour[-0.55f]);
            Window.Glass(art, wall, pane);
            art.Fill(Shape.Circle(u + w * 0.55f, -Height * 0.4f, 2.3f), wall.Lit(Palette.Gold)[0.1f]);
            art.Fill(Shape.Circle(u + w * 0.55f - 0.6f, -Height * 0.4f - 0.6f, 0.9f), SKColors.White.Alpha(0.9f));
        }

        wall.Ledge(art, u - w - 7, u + w + 7, 0, 5, 11, Palette.Stone);
    }
}
