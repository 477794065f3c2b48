/*
 * Paints a rounded frame with a transparent middle and packs it as the single picture of an atlas
 * bundle. Paint draws at twice the nominal size, 96 pixels square, and Recipe gives the border in
 * those same pixels: 40 on each side, which leaves 16 between the corners.
 */
namespace Marrowby.ContentBuilder;

/// <summary>The golden rim around what the keyboard has chosen: Ui/focus. Everything inside it stays clear.</summary>
public static class FocusRim
{
    private const int Scale = 2, Size = 48, Corner = 20, Line = 4;

    public static Recipe Recipe() => new("focus", Sources.Bundles + $"{Scale} {Size} {Corner} {Line}", () =>
    {
        var draft = new BundleDraft("resources/focus.bundle");
        draft.AddAtlas("Focus", [new AtlasPicture("Ui/focus", Paint(), Scale) { Border = (Corner * Scale, Corner * Scale, Corner * Scale, Corner * Scale) }]);
        return [draft];
    });

    private static SKImage Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size * Scale, Size * Scale, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(Scale);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };
        foreach (var (colour, width) in new[] { (new SKColor(0xB8, 0x82, 0x1E), Line), (new SKColor(0xF7, 0xC9, 0x48), Line - 1.6f) })
        {
            (paint.Color, paint.StrokeWidth) = (colour, width);
            // The path runs half a line inside the edge, so the wide stroke just touches it and
            // its outer radius is 20. The narrower, lighter stroke leaves 0.8 of the dark one on
            // both sides.
            surface.Canvas.DrawRoundRect(SKRect.Create(Line / 2f, Line / 2f, Size - Line, Size - Line), Corner - 2, Corner - 2, paint);
        }

        return surface.Snapshot();
    }
}
