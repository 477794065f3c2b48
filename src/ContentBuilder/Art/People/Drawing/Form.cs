namespace Marrowby.ContentBuilder.People;

/// <summary>The common way to paint a body: outline, base, light from the upper left, shade at the lower right.</summary>
public static class Form
{
    /// <summary>The whole of a shape. Inside the seam, where it is joined to its neighbour, the outline is thin and light.</summary>
    public static void Solid(this Brush brush, Material material, SKPath path, float outline = 3.6f, float depth = 9, SKPath? seam = null,
        float sink = 1)
    {
        if (seam is null)
        {
            brush.Outline(material, path, outline);
        }
        else
        {
            brush.Outside(seam, () => brush.Outline(material, path, outline));
            brush.Inside(seam, () => brush.Line(path, material.Line.Thin(0.85f), outline * 1.45f));
        }

        brush.Volume(material, path, depth, sink);
    }

    /// <summary>The outline lies outside the shape and is a little heavier away from the light.</summary>
    public static void Outline(this Brush brush, Material material, SKPath path, float width = 3.6f)
    {
        brush.Line(path, material.Line, width * 2);
        brush.Line(path.Moved(width * 0.22f, width * 0.3f), material.Line, width * 2);
    }

    /// <summary>Light and shade. Sink is the share of shade at the bottom: 0 for a shape that goes on below its edge.</summary>
    public static void Volume(this Brush brush, Material material, SKPath path, float depth = 9, float sink = 1)
    {
        brush.Fill(path, material.Base);
        brush.Inside(path, () =>
        {
            brush.Fill(Around(path.Moved(-depth * 0.75f, -depth * sink)), material.Shade, depth * 0.16f);
            brush.Fill(Around(path.Moved(depth * 0.45f, depth * 0.6f * sink)), material.Light.Thin(0.8f), depth * 0.2f);
        });
    }

    /// <summary>A flat piece on a surface, such as a pocket or a cuff: a thin line and little depth.</summary>
    public static void Patch(this Brush brush, Material material, SKPath path, float depth = 4)
    {
        brush.Line(path, material.Line.Thin(0.8f), 3.6f);
        brush.Volume(material, path, depth);
    }

    /// <summary>Everything but the shape.</summary>
    public static SKPath Around(SKPath path) => new(path) { FillType = SKPathFillType.InverseWinding };
}
