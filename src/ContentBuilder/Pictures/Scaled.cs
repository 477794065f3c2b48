/*
 * Resizes a finished picture or paints a new one from units, both on a fresh surface whose
 * snapshot is returned; a picture already at the wanted scale skips that and keeps its own image.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>Brings painted pictures to the size in which they are kept.</summary>
public static class Scaled
{
    private static readonly SKSamplingOptions Fine = new(SKCubicResampler.Mitchell), Coarse = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <param name="scale">Pixels for each unit.</param>
    public static AtlasPicture ToAtlas(this Picture picture, string name, float scale)
    {
        float factor = scale / Picture.Scale;
        if (factor == 1)
        {
            return new(name, picture.Image, scale) { Pivot = picture.Anchor };
        }

        // Rounded up so that a part of a pixel at the edge is kept: at factor 0.75, 101 pixels
        // become 76.
        var size = new SKImageInfo((int)MathF.Ceiling(picture.Image.Width * factor), (int)MathF.Ceiling(picture.Image.Height * factor), SKColorType.Rgba8888, SKAlphaType.Premul);
        return new(name, Draw(size, canvas =>
        {
            canvas.Scale(factor);
            // The cubic filter reads only a few neighbouring pixels, so at half size or less it
            // would skip some; mipmaps average them first.
            canvas.DrawImage(picture.Image, 0, 0, factor > 0.5f ? Fine : Coarse);
        }), scale)
        { Pivot = new(picture.Anchor.X * factor, picture.Anchor.Y * factor) };
    }

    /// <summary>Paints a box of so many units.</summary>
    public static SKImage Draw(float width, float height, float scale, Action<SKCanvas> paint) =>
        Draw(new((int)(width * scale), (int)(height * scale), SKColorType.Rgba8888, SKAlphaType.Premul), canvas =>
        {
            // The painter works in units; the pixel size above drops fractions.
            canvas.Scale(scale);
            paint(canvas);
        });

    private static SKImage Draw(SKImageInfo size, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(size);
        paint(surface.Canvas);
        return surface.Snapshot();
    }
}
