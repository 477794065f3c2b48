using System.Drawing;
using System.Numerics;
using SkiaSharp;

namespace Marrowby.Engine;

/// <summary>Marks how a letter is slanted or thickened where the font has no cut of its own.</summary>
[Flags]
internal enum GlyphStyle : byte { None = 0, Bold = 1, Italic = 2 }

/// <summary>
/// A letter ready to be drawn. Lengths are pixels; left and top count from its place on the line, y upwards. Some have
/// colours of their own.
/// </summary>
internal readonly record struct GlyphPicture(Texture? Page, Vector4 Place, int Left, int Top, int Width, int Height, bool IsColored = false);

/// <summary>
/// Draws letters when they are first needed, at the very size in pixels at which they will show, and keeps them on common
/// pages. When there are too many, all start afresh: then <see cref="Version"/> rises, and callers that kept corners must
/// make them anew.
/// </summary>
public static class GlyphCache
{
    private readonly record struct Key(int Face, ushort Glyph, ushort Size, ushort Rim, GlyphStyle Style);

    private sealed class Page : IDisposable
    {
        public readonly bool IsColored;
        public readonly Texture Texture;
        public readonly SKSurface Surface;
        public int X, Y, RowHeight;

        public unsafe Page(bool isColored)
        {
            IsColored = isColored;
            Texture = new Texture(PageSide, PageSide, isColored ? TextureFormat.Rgba32 : TextureFormat.Mask8, "Letters");
            var pixels = Texture.DemandReadable();
            Surface = SKSurface.Create(new SKImageInfo(PageSide, PageSide, isColored ? SKColorType.Rgba8888 : SKColorType.Alpha8, SKAlphaType.Premul), (nint)pixels.Memory, pixels.Stride);
        }

        /// <summary>Room for a letter, or false when the page is full. Letters of alike height stand in a row.</summary>
        public bool Place(int width, int height, out int x, out int y)
        {
            if (X + width + Gap > PageSide)
            {
                (X, Y, RowHeight) = (0, Y + RowHeight, 0);
            }

            (x, y) = (X, Y);
            if (Y + height + Gap > PageSide)
            {
                return false;
            }

            X += width + Gap;
            RowHeight = Math.Max(RowHeight, height + Gap);
            return true;
        }

        public void Dispose() => Surface.Dispose();
    }

    private const int PageSide = 1024, Gap = 1, MostPages = 24;

    /// <summary>Sizes are kept in quarters of a pixel, rims in eighths.</summary>
    private const float SizeSteps = 4, RimSteps = 8;

    private static readonly Dictionary<Key, GlyphPicture> Known = [];
    private static readonly List<Page> Pages = [];

    /// <summary>Rises when all letters lost their places.</summary>
    public static int Version { get; private set; }

    /// <summary>Letters drawn so far; stands still in a steady scene.</summary>
    public static int Count => Known.Count;

    /// <summary>The size at which letters are really drawn for a wanted one.</summary>
    internal static float Step(float pixels) => Math.Clamp(MathF.Round(pixels * SizeSteps), 4, 1600) / SizeSteps;

    internal static GlyphPicture Get(FontFace face, ushort glyph, float pixels, float rim, GlyphStyle style)
    {
        var key = new Key(face.Number, glyph, (ushort)(Step(pixels) * SizeSteps), (ushort)Math.Clamp(rim * RimSteps + 0.5f, 0, 800), style);
        if (!Known.TryGetValue(key, out var picture))
        {
            Known[key] = picture = Draw(face, key);
        }

        return picture;
    }

    private static GlyphPicture Draw(FontFace face, Key key)
    {
        using var font = face.NewFont(key.Size / SizeSteps);
        font.Embolden = key.Style.HasFlag(GlyphStyle.Bold);
        if (key.Style.HasFlag(GlyphStyle.Italic))
        {
            font.SkewX = -0.21f;
        }

        using var outline = font.GetGlyphPath(key.Glyph);
        var isColored = outline is null || outline.IsEmpty;
        var rim = key.Rim / RimSteps;
        var bounds = isColored ? Measure(font, key.Glyph) : outline!.TightBounds;
        // Signs with colours of their own get no outline.
        if (bounds.IsEmpty || isColored && rim > 0)
        {
            return default;
        }

        bounds.Inflate(rim, rim);
        int left = (int)MathF.Floor(bounds.Left), top = (int)MathF.Floor(bounds.Top);
        int width = (int)MathF.Ceiling(bounds.Right) - left, height = (int)MathF.Ceiling(bounds.Bottom) - top;
        if (width >= PageSide || height >= PageSide)
        {
            return default;
        }

        var page = FindRoom(isColored, width, height, out var x, out var y);

        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        if (rim > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = rim * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }

        var canvas = page.Surface.Canvas;
        canvas.Save();
        canvas.ClipRect(new SKRect(x, y, x + width, y + height));
        canvas.Translate(x - left, y - top);
        if (isColored)
        {
            DrawColored(canvas, font, key.Glyph, paint);
        }
        else
        {
            canvas.DrawPath(outline!, paint);
        }

        canvas.Restore();
        page.Texture.MarkAdded(new Rectangle(x, y, width, height));
        var place = new Vector4(x, y, x + width, y + height) / PageSide;
        return new GlyphPicture(page.Texture, place, left, -top, width, height, isColored);
    }

    private static SKRect Measure(SKFont font, ushort glyph)
    {
        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths([glyph], default, bounds, null);
        return bounds[0];
    }

    private static void DrawColored(SKCanvas canvas, SKFont font, ushort glyph, SKPaint paint)
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([glyph], font);
        using var blob = builder.Build();
        if (blob is not null)
        {
            canvas.DrawText(blob, 0, 0, paint);
        }
    }

    private static Page FindRoom(bool isColored, int width, int height, out int x, out int y)
    {
        foreach (var page in Pages)
        {
            if (page.IsColored == isColored && page.Place(width, height, out x, out y))
            {
                return page;
            }
        }

        if (Pages.Count == MostPages)
        {
            // What is on the screen still shows the old pages; they are freed after the last reference to them is gone.
            foreach (var page in Pages)
            {
                page.Dispose();
            }

            Pages.Clear();
            Known.Clear();
            Version++;
        }

        Pages.Add(new Page(isColored));
        Pages[^1].Place(width, height, out x, out y);
        return Pages[^1];
    }
}
