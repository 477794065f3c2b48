namespace Marrowby.ContentBuilder.Town;

/// <summary>A canvas with the few strokes everything here is painted with.</summary>
public sealed class Art(SKCanvas canvas, Dice dice)
{
    public Art(SKCanvas canvas, int seed = 1) : this(canvas, new Dice(seed)) { }

    public SKCanvas Canvas { get; } = canvas;
    public Dice Dice { get; } = dice;

    /// <summary>
    /// What a drawing will cover within a room, found by drawing it very small: layers and pictures then need not be larger than
    /// what is in them, which saves most of the time that painting takes.
    /// </summary>
    public static SKRect Extent(SKRect room, Dice dice, Action<Art> draw)
    {
        const float scale = 1 / 8f, spare = 2 / scale;
        using var bitmap = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(room.Width * scale), (int)MathF.Ceiling(room.Height * scale), SKColorType.Alpha8, SKAlphaType.Premul));
        using (var small = new SKCanvas(bitmap))
        {
            small.Scale(scale);
            small.Translate(-room.Left, -room.Top);
            draw(new Art(small, dice.Copy()));
        }

        var pixels = bitmap.GetPixelSpan();
        int left = bitmap.Width, top = bitmap.Height, right = -1, bottom = -1;
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                if (pixels[y * bitmap.RowBytes + x] > 0)
                {
                    (left, right, top, bottom) = (Math.Min(left, x), Math.Max(right, x), Math.Min(top, y), y);
                }
            }
        }

        if (right < 0)
        {
            return SKRect.Create(room.Left, room.Top, 8, 8);
        }

        var covered = new SKRect(room.Left + left / scale - spare, room.Top + top / scale - spare, room.Left + (right + 1) / scale + spare, room.Top + (bottom + 1) / scale + spare);
        covered.Intersect(room);
        return covered;
    }

    public void Fill(SKPath path, SKColor colour, float blur = 0)
    {
        using var paint = Paint(colour, blur);
        Canvas.DrawPath(path, paint);
    }

    public void Fill(SKPath path, SKPoint from, SKPoint to, params SKColor[] colours)
    {
        using var shader = SKShader.CreateLinearGradient(from, to, colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawPath(path, paint);
    }

    public void Glow(SKPath path, SKPoint centre, float radius, params SKColor[] colours)
    {
        using var shader = SKShader.CreateRadialGradient(centre, radius, colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawPath(path, paint);
    }

    public void Line(SKPath path, SKColor colour, float width, float blur = 0)
    {
        using var paint = Paint(colour, blur);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        Canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// The everyday fill: a shape with volume. Light from the upper left, a soft core shadow at the lower right,
    /// a thin sunlit rim, and a fine inner edge in the material's own deep tone.
    /// </summary>
    public void Solid(SKPath path, Ramp ramp, float volume = 1, float edge = 1)
    {
        var b = path.TightBounds;
        var size = Math.Min(b.Width, b.Height);
        Fill(path, new(b.Left, b.Top), new(b.Left + b.Width * 0.75f, b.Bottom), ramp[0.3f * volume], ramp[0], ramp[-0.25f * volume]);
        using (In(path))
        {
            var dark = path.Minus(path.Moved(-size * 0.13f, -size * 0.15f));
            Fill(dark, Hue.Shade(ramp.Deep, 0.25f).Alpha(0.42f * volume), size * 0.045f);
            var rim = path.Minus(path.Moved(size * 0.035f + 0.5f, size * 0.045f + 0.7f));
            Fill(rim, ramp[0.85f].Alpha(0.75f * volume), 0.25f);
        }

        if (edge > 0)
        {
            Line(path, Hue.Shade(ramp.Deep, 0.3f).Alpha(0.7f), edge);
        }
    }

    /// <summary>A wet or polished glint.</summary>
    public void Shine(float x, float y, float rx, float ry, float degrees = -35, float strength = 0.75f) =>
        Fill(Shape.Ellipse(x, y, rx, ry, degrees), SKColors.White.Alpha(strength), 0.3f);

    /// <summary>Everything painted inside looks cast or carved from one material: only its lights and shades remain.</summary>
    public Scope Cast(Ramp material)
    {
        byte[] full = [.. Enumerable.Range(0, 256).Select(i => (byte)i)], r = new byte[256], g = new byte[256], b = new byte[256];
        for (var i = 0; i < 256; i++)
        {
            var tone = material[MathF.Pow(i / 255f, 1.15f) * 2f - 1.08f];
            (r[i], g[i], b[i]) = (tone.Red, tone.Green, tone.Blue);
        }

        float[] light = [0.3f, 0.59f, 0.11f, 0, 0];
        using var grey = SKColorFilter.CreateColorMatrix([.. light, .. light, .. light, 0, 0, 0, 1, 0]);
        using var tones = SKColorFilter.CreateTable(full, r, g, b);
        using var both = SKColorFilter.CreateCompose(tones, grey);
        using var paint = new SKPaint { ColorFilter = both };
        Canvas.SaveLayer(paint);
        return new(Canvas);
    }

    public Scope In(SKPath clip)
    {
        Canvas.Save();
        Canvas.ClipPath(clip, SKClipOperation.Intersect, true);
        return new(Canvas);
    }

    public Scope In(SKMatrix plane)
    {
        Canvas.Save();
        Canvas.Concat(plane);
        return new(Canvas);
    }

    public Scope At(float x, float y, float scale = 1, float degrees = 0)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        if (degrees != 0)
        {
            Canvas.RotateDegrees(degrees);
        }

        if (scale != 1)
        {
            Canvas.Scale(scale);
        }

        return new(Canvas);
    }

    /// <summary>
    /// What is drawn inside gets one thin line around it all: for things that overlap others of their own colour.
    /// The line is half clear, so that the outline of the whole picture does not take it for a fill and grow fat.
    /// </summary>
    public Scope Edged(SKColor colour, float width = 1, float room = 130) => Edged(colour, new SKRect(-room, -room, room, room), width);

    public Scope Edged(SKColor colour, SKRect room, float width = 1)
    {
        using var tint = SKColorFilter.CreateBlendMode(colour.Alpha(0.49f), SKBlendMode.SrcIn);
        // Eight shifted copies make the same rim as Skia's dilate filter in a tenth of the time.
        var ring = Enumerable.Range(0, 8).Select(i => SKImageFilter.CreateOffset(width * MathF.Cos(i * MathF.PI / 4), width * MathF.Sin(i * MathF.PI / 4), null));
        using var line = SKImageFilter.CreateColorFilter(tint, SKImageFilter.CreateMerge([.. ring]));
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateMerge(line, null!) };
        var depth = Canvas.Save();
        Canvas.ClipRect(room);
        Canvas.SaveLayer(paint);
        return new(Canvas, depth);
    }

    /// <summary>Lays one sweep of light over everything painted inside: warm at the upper left, cool at the lower right.</summary>
    public void Sunswept(SKRect box, float strength, Action paint)
    {
        Canvas.SaveLayer(null);
        paint();
        SKPoint from = new(box.Left, box.Top), to = new(box.Left + box.Width * 0.8f, box.Bottom);
        // Shade multiplies, so the colours stay full; a veil of violet would turn leaves grey.
        Veil(from, to, SKColors.White, Hue.Mix(SKColors.White, Hue.Hex(0x9CA6EE), strength), SKBlendMode.Modulate, box);
        Veil(from, to, Hue.Hex(0xFFF07A).Alpha(0.45f * strength), Hue.Hex(0xFFF07A).Alpha(0), SKBlendMode.SrcATop, box);
        Canvas.Restore();
    }

    void Veil(SKPoint from, SKPoint to, SKColor start, SKColor end, SKBlendMode mode, SKRect box)
    {
        float[] places = mode == SKBlendMode.Modulate ? [0.4f, 1] : [0, 0.55f];
        using var shader = SKShader.CreateLinearGradient(from, to, [start, end], places, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        Canvas.DrawRect(SKRect.Inflate(box, 40, 40), paint);
    }

    public Scope At(SKPoint p, float scale = 1) => At(p.X, p.Y, scale);

    static SKPaint Paint(SKColor colour, float blur) => new()
    {
        IsAntialias = true,
        Color = colour,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    public readonly struct Scope(SKCanvas canvas, int depth = 0) : IDisposable
    {
        public void Dispose()
        {
            if (depth > 0)
            {
                canvas.RestoreToCount(depth);
            }
            else
            {
                canvas.Restore();
            }
        }
    }
}
