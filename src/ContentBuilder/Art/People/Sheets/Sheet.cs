/*
 * Gives the sample sheets their common canvas work: Save makes the bitmap, lets the caller's
 * action draw on it and writes the PNG, while the other methods are helpers to call from within
 * such an action. Nothing is kept between calls.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>A sample picture that is drawn and saved in one go.</summary>
public static class Sheet
{
    public static void Save(string path, int width, int height, Action<SKCanvas> draw)
    {
        using var pixels = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var canvas = new SKCanvas(pixels);
        draw(canvas);
        // The file is created only after drawing has succeeded, so an exception in draw leaves an
        // earlier picture untouched.
        using var file = File.Create(path);
        pixels.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>
    /// Each call makes a new paint, so a caller may change it, as Meadow does with the stroke of
    /// its blades.
    /// </summary>
    public static SKPaint Paint(Rgb colour, byte alpha = 255) =>
        new() { IsAntialias = true, Color = new SKColor(colour.R, colour.G, colour.B, alpha) };

    /// <summary>A soft meadow that lets the figures stand out.</summary>
    public static void Meadow(SKCanvas canvas, SKRect area, float horizon)
    {
        Gradient(canvas, new(area.Left, area.Top, area.Right, horizon), "#BFE3F2", "#FFF4DC");
        canvas.DrawOval(area.Width * 0.12f, horizon + 40, 340, 90, Paint("#CBE3B4"));
        canvas.DrawOval(area.Width * 0.9f, horizon + 34, 380, 90, Paint("#CBE3B4"));
        // Painted after the ovals to hide their lower parts: the first is centred 40 below the
        // horizon with a radius of 90, so a hill 50 high remains.
        Gradient(canvas, new(area.Left, horizon, area.Right, area.Bottom), "#B4D98C", "#8CC468");
        // The fixed seed puts the grass in the same places at each call, so two sheets can be
        // compared.
        var random = new Random(7);
        using var blade = Paint("#6FAE50", 150);
        blade.StrokeWidth = 2.2f;
        blade.StrokeCap = SKStrokeCap.Round;
        // One tuft for every 9 units of width: an area 900 wide gets 100.
        for (int i = 0; i < area.Width / 9; i++)
        {
            float x = area.Left + random.NextSingle() * area.Width, y = horizon + 10 + random.NextSingle() * (area.Bottom - horizon - 14);
            canvas.DrawLine(x, y, x - 3, y - 7, blade);
            canvas.DrawLine(x, y, x + 3, y - 6, blade);
            // Tufts 0, 7, 14 and so on get a flower, cream for an even i and yellow for an odd
            // one.
            if (i % 7 == 0)
            {
                canvas.DrawCircle(x + 9, y - 4, 2.6f, Paint(i % 2 == 0 ? "#FFF6E4" : "#F7C948"));
            }
        }
    }

    public static void Label(SKCanvas canvas, string text, float x, float y, float size = 15)
    {
        using var font = new SKFont(SKTypeface.FromFamilyName("DejaVu Sans"), size);
        using var paint = Paint("#5B4A6E");
        // x is the middle of the text and y its baseline.
        canvas.DrawText(text, x, y, SKTextAlign.Center, font, paint);
    }

    private static void Gradient(SKCanvas canvas, SKRect area, string top, string bottom)
    {
        SKColor[] colours = [SKColor.Parse(top), SKColor.Parse(bottom)];
        using var paint = new SKPaint();
        paint.Shader = SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Bottom), colours, SKShaderTileMode.Clamp);
        canvas.DrawRect(area, paint);
    }
}
