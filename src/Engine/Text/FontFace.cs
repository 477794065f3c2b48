using SkiaSharp;

namespace Marrowby.Engine;

/// <summary>One font file: which letters it has and how wide they are. Used on the main thread only.</summary>
internal sealed class FontFace
{
    private static int _lastNumber;

    private readonly SKTypeface _typeface;
    private readonly SKFont _ruler;
    private readonly Dictionary<ushort, float> _advances = [];

    public FontFace(SKTypeface typeface)
    {
        _typeface = typeface;
        _ruler = NewFont(1000);
    }

    public readonly int Number = Interlocked.Increment(ref _lastNumber);

    public ushort Glyph(int character) => _ruler.GetGlyph(character);

    /// <summary>How far the next letter stands from this one, as a share of the font size.</summary>
    public float Advance(ushort glyph)
    {
        if (_advances.TryGetValue(glyph, out var advance)) return advance;
        Span<float> widths = stackalloc float[1];
        _ruler.GetGlyphWidths([glyph], widths, default, null);
        return _advances[glyph] = MathF.Round(widths[0]) / 1000;
    }

    /// <summary>A font for drawing outlines; letters keep their true shape at any size.</summary>
    public SKFont NewFont(float size) => new(_typeface, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true, Edging = SKFontEdging.Antialias };
}
