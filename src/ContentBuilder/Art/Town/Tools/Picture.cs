namespace Marrowby.ContentBuilder.Town;

/// <summary>A rasterised drawing at twice the field's scale, and the pixel of it that sits on the anchor point.</summary>
public sealed record Picture(SKImage Image, SKPoint Anchor)
{
    public const float Scale = 2;

    /// <summary>What the drawing covers around its anchor, in scale-1 pixels.</summary>
    public SKRect Bounds => SKRect.Create(-Anchor.X / Scale, -Anchor.Y / Scale, Image.Width / Scale, Image.Height / Scale);

    /// <summary>Draws, outlines and trims. Coordinates are scale-1 pixels with the anchor at 0, 0.</summary>
    public static Picture Draw(SKRect room, Action<Art> draw, float outline = 2, int seed = 1)
    {
        // Whole pixels keep the anchor where it is.
        var needed = Art.Extent(room, new Dice(seed), draw);
        room = new SKRect(MathF.Floor(needed.Left), MathF.Floor(needed.Top), MathF.Ceiling(needed.Right), MathF.Ceiling(needed.Bottom));
        using var bitmap = new SKBitmap(new SKImageInfo((int)(room.Width * Scale), (int)(room.Height * Scale), SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (var surface = SKSurface.Create(bitmap.Info.WithAlphaType(SKAlphaType.Premul)))
        {
            surface.Canvas.Scale(Scale);
            surface.Canvas.Translate(-room.Left, -room.Top);
            draw(new Art(surface.Canvas, seed));
            surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        }

        if (outline > 0)
        {
            Outline.Add(bitmap, outline * Scale);
        }

        var used = UsedPart(bitmap);
        using var part = new SKBitmap();
        bitmap.ExtractSubset(part, used);
        return new(ToImage(part), new(-room.Left * Scale - used.Left, -room.Top * Scale - used.Top));
    }

    /// <summary>Premultiplied, or smooth scaling would pull dark fringes out of the transparent pixels.</summary>
    public static SKImage ToImage(SKBitmap bitmap)
    {
        using var ready = new SKBitmap(bitmap.Info.WithAlphaType(SKAlphaType.Premul));
        using (var pixels = bitmap.PeekPixels())
        {
            pixels.ReadPixels(ready.Info, ready.GetPixels(), ready.RowBytes);
        }

        return SKImage.FromBitmap(ready);
    }

    /// <summary>Draws the picture into a scene with its anchor at a point; flip mirrors it for the other facing.</summary>
    public void Place(SKCanvas canvas, SKPoint at, float scale = 1, bool flip = false, float alpha = 1)
    {
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.Scale((flip ? -1 : 1) * scale / Scale, scale / Scale);
        using var paint = new SKPaint { Color = SKColors.White.Alpha(alpha) };
        canvas.DrawImage(Image, -Anchor.X, -Anchor.Y, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        canvas.Restore();
    }

    static SKRectI UsedPart(SKBitmap bitmap)
    {
        int w = bitmap.Width, h = bitmap.Height, left = w, top = h, right = 0, bottom = 0;
        var pixels = bitmap.Pixels;
        for (var y = 0; y < h; y++)
        {
            for (var x = 0; x < w; x++)
            {
                if (pixels[y * w + x].Alpha > 2)
                {
                    left = Math.Min(left, x); right = Math.Max(right, x);
                    top = Math.Min(top, y); bottom = Math.Max(bottom, y);
                }
            }
        }

        return right < left ? new(0, 0, 1, 1) : new(Math.Max(0, left - 2), Math.Max(0, top - 2), Math.Min(w, right + 3), Math.Min(h, bottom + 3));
    }
}
