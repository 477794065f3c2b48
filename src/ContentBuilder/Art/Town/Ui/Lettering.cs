/*
 * Draws centred, left or right aligned text onto a canvas in one shared bold typeface, with an
 * optional outline laid beneath the fill.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Text for the mock-ups; the game sets its own.</summary>
public static class Lettering
{
    static readonly SKTypeface face = SKTypeface.FromFamilyName("Noto Sans CJK JP", SKFontStyle.Bold);

    public static void Text(this SKCanvas canvas, string text, float x, float y, float size, SKColor colour, SKTextAlign align = SKTextAlign.Center, SKColor? outline = null, float width = 4)
    {
        using var font = new SKFont(face, size) { Subpixel = true, Edging = SKFontEdging.Antialias };
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        // The stroke goes first and is centred on the glyph edge, so the fill covers its inner
        // half: width 4 leaves about 2 around the letters, shifted down by 1.
        if (outline is { } o)
        {
            using var pen = new SKPaint { IsAntialias = true, Color = o, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round };
            canvas.DrawText(text, x, y + 1, align, font, pen);
        }

        canvas.DrawText(text, x, y, align, font, paint);
    }
}
