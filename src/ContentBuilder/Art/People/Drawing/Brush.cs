namespace Marrowby.ContentBuilder.People;

/// <summary>
/// Paints a part, one plate at a time. A plate keeps the paint of one channel: its own inks are laid on, all other inks
/// wipe away what they cover. Recoloured plates therefore add up to the finished picture without seams.
/// </summary>
public sealed class Brush(SKCanvas canvas, Channel plate)
{
    private readonly HashSet<Channel> used = [];

    public IReadOnlySet<Channel> Used => used;

    /// <summary>The pixels touched so far.</summary>
    public SKRect Covered { get; private set; } = SKRect.Empty;

    public void Fill(SKPath path, Ink ink, float blur = 0)
    {
        using var paint = Paint(ink, blur);
        Put(path, paint, blur * 3);
    }

    public void Line(SKPath path, Ink ink, float width, float blur = 0)
    {
        using var paint = Paint(ink, blur);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        Put(path, paint, width / 2 + blur * 3);
    }

    /// <summary>An ink line that swells and runs out like one drawn with a soft pen.</summary>
    public void Pen(Ink ink, float width, params Knot[] through) => Fill(Stroke.Swelling(width, through), ink);

    /// <summary>A soft round patch of colour, such as a blush.</summary>
    public void Glow(float x, float y, float radiusX, float radiusY, Ink ink)
    {
        using var paint = Paint(ink, 0);
        var full = paint.Color;
        paint.Color = SKColors.Black;
        paint.Shader = SKShader.CreateRadialGradient(default, 1,
            [full, full.WithAlpha((byte)(full.Alpha * 0.72f)), full.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp,
            SKMatrix.CreateScale(radiusX, radiusY).PostConcat(SKMatrix.CreateTranslation(x, y)));
        Put(Curve.Oval(x, y, radiusX, radiusY), paint, 0);
    }

    /// <summary>A colour that is full at the first height (or side) and gone at the second.</summary>
    public void Fade(SKPath path, Ink ink, SKPoint full, SKPoint gone)
    {
        using var paint = Paint(ink, 0);
        var colour = paint.Color;
        paint.Color = SKColors.Black;
        paint.Shader = SKShader.CreateLinearGradient(full, gone, [colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp);
        Put(path, paint, 0);
    }

    public void Inside(SKPath border, Action paint) => Clipped(border, SKClipOperation.Intersect, paint);

    public void Outside(SKPath border, Action paint) => Clipped(border, SKClipOperation.Difference, paint);

    /// <summary>Paints something whose own origin lies elsewhere.</summary>
    public void At(float x, float y, Action paint)
    {
        canvas.Save();
        canvas.Translate(x, y);
        paint();
        canvas.Restore();
    }

    /// <summary>Paints something the other way round.</summary>
    public void Mirrored(bool isMirrored, Action paint)
    {
        canvas.Save();
        if (isMirrored)
        {
            canvas.Scale(-1, 1);
        }

        paint();
        canvas.Restore();
    }

    /// <summary>Paints something turned around a point.</summary>
    public void Turned(float x, float y, float degrees, Action paint)
    {
        canvas.Save();
        canvas.RotateDegrees(degrees, x, y);
        paint();
        canvas.Restore();
    }

    private void Put(SKPath path, SKPaint paint, float margin)
    {
        canvas.DrawPath(path, paint);
        var box = canvas.TotalMatrix.MapRect(SKRect.Inflate(path.Bounds, margin, margin));
        box.Intersect(canvas.DeviceClipBounds);
        if (!box.IsEmpty)
        {
            Covered = Covered.IsEmpty ? box : SKRect.Union(Covered, box);
        }
    }

    private void Clipped(SKPath border, SKClipOperation keep, Action paint)
    {
        canvas.Save();
        canvas.ClipPath(border, keep, true);
        paint();
        canvas.Restore();
    }

    private SKPaint Paint(Ink ink, float blur)
    {
        used.Add(ink.Channel);
        byte alpha = (byte)MathF.Round(255 * ink.Alpha);
        bool wipes = ink.Channel != plate;
        return new SKPaint
        {
            IsAntialias = true,
            BlendMode = wipes ? SKBlendMode.DstOut : SKBlendMode.SrcOver,
            Color = wipes ? SKColors.Black.WithAlpha(alpha) : Plate.Code(ink).WithAlpha(alpha),
            MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
        };
    }
}
