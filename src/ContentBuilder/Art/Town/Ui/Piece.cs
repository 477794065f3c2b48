namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// A part of the UI skin as a nine-slice source: the corners keep their size, the middle stretches.
/// Sizes and slice lengths are pixels at scale 1.
/// </summary>
public sealed record Piece(float Width, float Height, Action<Art> Paint)
{
    /// <summary>Slice lengths from the left, top, right and bottom; all 0 for a piece of fixed size.</summary>
    public (int Left, int Top, int Right, int Bottom) Slice { get; init; }

    /// <summary>Room around the piece for its shadow and outline.</summary>
    public const int Margin = 6;

    SKImage? image;

    public SKImage Image => image ??= Rasterise();

    public void Draw(SKCanvas canvas, float x, float y) => Draw(canvas, SKRect.Create(x, y, Width, Height));

    public void Draw(SKCanvas canvas, SKRect to)
    {
        const int s = (int)Picture.Scale;
        to.Inflate(Margin, Margin);
        canvas.Save();
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(1f / s);
        var dest = SKRect.Create(0, 0, to.Width * s, to.Height * s);
        if (Slice == default)
        {
            canvas.DrawImage(Image, dest, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        else
        {
            canvas.DrawImageNinePatch(Image, new SKRectI((Slice.Left + Margin) * s, (Slice.Top + Margin) * s, Image.Width - (Slice.Right + Margin) * s, Image.Height - (Slice.Bottom + Margin) * s), dest, SKFilterMode.Linear);
        }

        canvas.Restore();
    }

    SKImage Rasterise()
    {
        const int s = (int)Picture.Scale;
        using var surface = SKSurface.Create(new SKImageInfo((int)(Width + 2 * Margin) * s, (int)(Height + 2 * Margin) * s));
        surface.Canvas.Scale(s);
        surface.Canvas.Translate(Margin, Margin);
        Paint(new Art(surface.Canvas));
        return surface.Snapshot();
    }
}
