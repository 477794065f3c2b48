using SkiaSharp;

namespace Marrowby.Engine;

/// <summary>One font file: which letters it has and how wide they are. Used on the main thread only.</summary>
internal sealed class FontFace
{
    private static int lastNumber;

    private readonly SKTypeface typeface;
    private readonly SKFont ruler;
    private readonly Dictionary<ushort, float> advances = [];

    public FontFace(SKTypeface typeface)
    {
        this.typeface = typeface;
        ruler = NewFont(1000);
    }

    public readonly int Number = Interlocked.Increment(ref lastNumber);

    public ushort Glyph(int character) => ruler.GetGlyph(character);

    /// <summary>How far the next letter stands from this one, as a share of the font size.</summary>
    public float Advance(ushort glyph)
    {
        if (advances.TryGetValue(glyph, out var advance))
        {
            return advance;
        }

        Span<float> widths = stackalloc float[1];
        ruler.GetGlyphWidths([glyph], widths, default, null);
        return advances[glyph] = MathF.Round(widths[0]) / 1000;
    }

    /// <summary>A font for drawing outlines; letters keep their true shape at any size.</summary>
    public SKFont NewFont(float size) => new(typeface, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true, Edging = SKFontEdging.Antialias };
}
