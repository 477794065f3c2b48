using System.Numerics;

namespace Marrowby.Engine;

/// <summary>How a sprite fills a rectangle that isn't of its natural size.</summary>
public enum SpriteFit
{
    /// <summary>Drawn out as a whole.</summary>
    Stretched,
    /// <summary>The border keeps its size, only what lies between is drawn out.</summary>
    Sliced,
    /// <summary>Repeated at its natural size from the upper left corner, the last ones cut.</summary>
    Tiled,
}

/// <summary>Turns sprites into corners and triangles.</summary>
public static class SpriteShape
{
    /// <summary>The sprite at its natural size around its pivot.</summary>
    public static void Add(this Geometry geometry, Sprite sprite, in Matrix3x2 place, uint color, bool flipX = false, bool flipY = false)
    {
        var (box, texture) = (sprite.Picture, sprite.TexturePlace);
        if (flipX)
        {
            box = box with { Left = -box.Right, Right = -box.Left };
            (texture.X, texture.Z) = (texture.Z, texture.X);
        }

        if (flipY)
        {
            box = box with { Bottom = -box.Top, Top = -box.Bottom };
            (texture.Y, texture.W) = (texture.W, texture.Y);
        }

        geometry.AddQuad(place, box, texture, color);
    }

    /// <summary>The sprite in a rectangle; its margin reaches beyond.</summary>
    public static void Add(this Geometry geometry, Sprite sprite, in Matrix3x2 place, in Box box, SpriteFit fit, uint color) =>
        geometry.Add(sprite, place, box, Everything, fit, color);

    /// <summary>
    /// The same, but only what lies within <paramref name="part"/> is drawn: so bars fill by a value. The margin still
    /// reaches beyond at the sides where the part ends with the rectangle.
    /// </summary>
    public static void Add(this Geometry geometry, Sprite sprite, in Matrix3x2 place, in Box box, in Box part, SpriteFit fit, uint color)
    {
        var margin = sprite.Margin;
        var whole = new Box(box.Left - margin, box.Bottom - margin, box.Right + margin, box.Top + margin);
        var shown = margin == 0 ? part : new Box(
            part.Left <= box.Left ? whole.Left : part.Left, part.Bottom <= box.Bottom ? whole.Bottom : part.Bottom,
            part.Right >= box.Right ? whole.Right : part.Right, part.Top >= box.Top ? whole.Top : part.Top);
        switch (fit)
        {
            case SpriteFit.Sliced when sprite.HasBorder: AddSliced(geometry, sprite, place, whole, shown, color); break;
            case SpriteFit.Tiled: AddTiled(geometry, sprite, place, box, shown, color); break;
            default: AddCut(geometry, place, whole, sprite.TexturePlace, shown, color); break;
        }
    }

    private static readonly Box Everything = new(float.NegativeInfinity, float.NegativeInfinity, float.PositiveInfinity, float.PositiveInfinity);

    private static void AddSliced(Geometry geometry, Sprite sprite, in Matrix3x2 place, in Box box, in Box shown, uint color)
    {
        var texture = sprite.TexturePlace;
        var perPixel = new Vector2((texture.Z - texture.X) / sprite.Area.Width, (texture.W - texture.Y) / sprite.Area.Height);
        var border = sprite.Border;
        // A rectangle smaller than its borders gets them smaller, all by the same share, so that round corners stay round.
        var share = MathF.Min(box.Width / MathF.Max(border.Width, 0.001f), box.Height / MathF.Max(border.Height, 0.001f)) * sprite.PixelsPerUnit;
        var scale = MathF.Min(1, share) / sprite.PixelsPerUnit;
        Span<float> x = [box.Left, box.Left + border.Left * scale, box.Right - border.Right * scale, box.Right];
        Span<float> y = [box.Top, box.Top - border.Top * scale, box.Bottom + border.Bottom * scale, box.Bottom];
        Span<float> u = [texture.X, texture.X + border.Left * perPixel.X, texture.Z - border.Right * perPixel.X, texture.Z];
        Span<float> v = [texture.Y, texture.Y + border.Top * perPixel.Y, texture.W - border.Bottom * perPixel.Y, texture.W];
        // Squeezed into a narrow gap, the middle would be blurred with what lies around it.
        float middle = (u[1] + u[2]) / 2, reach = MathF.Min((u[2] - u[1]) / 2, (x[2] - x[1]) * sprite.PixelsPerUnit * perPixel.X);
        // From top to bottom the colours may change, so there only the lowest gaps show less than the whole middle.
        float centre = (v[1] + v[2]) / 2, rise = (y[1] - y[2]) * sprite.PixelsPerUnit * perPixel.Y;
        var isLow = rise < (v[2] - v[1]) / 4;
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var (left, right) = column == 1 ? (middle - reach, middle + reach) : (u[column], u[column + 1]);
                var (top, bottom) = row == 1 && isLow ? (centre - rise / 2, centre + rise / 2) : (v[row], v[row + 1]);
                AddCut(geometry, place, new Box(x[column], y[row + 1], x[column + 1], y[row]), new Vector4(left, top, right, bottom), shown, color);
            }
        }
    }

    private static void AddTiled(Geometry geometry, Sprite sprite, in Matrix3x2 place, in Box box, in Box shown, uint color)
    {
        const int most = 4096;
        var size = new Vector2(sprite.Picture.Width, sprite.Picture.Height);
        if (size.X <= 0 || size.Y <= 0 || box.Width / size.X * (box.Height / size.Y) > most)
        {
            return;
        }

        var cut = box.Cut(shown);
        for (var top = box.Top; top > box.Bottom; top -= size.Y)
        {
            for (var left = box.Left; left < box.Right; left += size.X)
            {
                AddCut(geometry, place, new Box(left, top - size.Y, left + size.X, top), sprite.TexturePlace, cut, color);
            }
        }
    }

    private static void AddCut(Geometry geometry, in Matrix3x2 place, in Box box, in Vector4 texture, in Box shown, uint color)
    {
        var cut = box.Cut(shown);
        if (cut.Left >= cut.Right || cut.Bottom >= cut.Top)
        {
            return;
        }

        if (cut == box)
        {
            geometry.AddQuad(place, box, texture, color);
            return;
        }

        float u = (texture.Z - texture.X) / box.Width, v = (texture.W - texture.Y) / box.Height;
        geometry.AddQuad(place, cut, new Vector4(
            texture.X + (cut.Left - box.Left) * u, texture.Y + (box.Top - cut.Top) * v,
            texture.Z - (box.Right - cut.Right) * u, texture.W - (cut.Bottom - box.Bottom) * v), color);
    }
}
