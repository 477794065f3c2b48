/*
 * Paints simple solids face by face, with edge lines last so that no fill covers them. Box takes a
 * place on the ground and projects its corners through Iso, whereas Drum and Hoop draw around 0, 0
 * and rely on the caller to position the canvas. Heights go up as negative y, and the round shapes
 * use ellipses half as high as wide to match the 2:1 ground.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Boxes and round bodies standing on the field, their faces shaded by the one sun.</summary>
public static class Solids
{
    /// <summary>Ground measures in tiles, heights in pixels.</summary>
    public static void Box(Art art, float x, float y, float width, float depth, float low, float high, Ramp ramp)
    {
        // Larger x and y lie lower on the screen, so the faces at right and front are the ones
        // seen, along with the top.
        float right = x + width, front = y + depth;
        SKPoint P(float a, float b, float z) => Iso.At(a, b, z);
        var shady = ramp.Shaded();
        art.Fill(Shape.Lines(true, P(right, front, low), P(right, y, low), P(right, y, high), P(right, front, high)), P(right, y, high), P(right, front, low), shady[0.05f], shady[-0.3f]);
        art.Fill(Shape.Lines(true, P(x, front, low), P(right, front, low), P(right, front, high), P(x, front, high)), P(x, front, high), P(right, front, low), ramp[0.12f], ramp[-0.25f]);
        art.Fill(Shape.Lines(true, P(x, y, high), P(right, y, high), P(right, front, high), P(x, front, high)), ramp[0.42f]);
        art.Line(Shape.Lines(false, P(x, front, high), P(right, front, high), P(right, y, high)), ramp[0.8f].Alpha(0.8f), 1.1f);
        art.Line(Shape.Lines(false, P(right, front, high), P(right, front, low)), ramp[-0.7f].Alpha(0.5f), 0.9f);
    }

    /// <summary>A round body around 0, 0 of the canvas; a different top radius makes it taper.</summary>
    public static void Drum(Art art, float radius, float low, float high, Ramp ramp, float? topRadius = null, float bulge = 0)
    {
        // The control points add bulge a second time because a quadratic curve gets only halfway
        // to its control. With radii 20 and 16 and bulge 3, the control is at 24 and the side
        // passes through mid, 21.
        float r = radius, t = topRadius ?? radius, mid = (r + t) / 2 + bulge, half = -(low + high) / 2;
        var b = new SKPathBuilder();
        b.MoveTo(-r, -low);
        b.QuadTo(-mid - bulge, half, -t, -high);
        b.LineTo(t, -high);
        b.QuadTo(mid + bulge, half, r, -low);
        // Follows the near half of the foot ellipse from right to left, starting where the side
        // ended, so the outline stays one contour.
        b.ArcTo(new SKRect(-r, -low - r / 2, r, -low + r / 2), 0, 180, false);
        b.Close();
        var side = b.Detach();
        // The brightest stop lies left of the middle and the shading deepens to the right, away
        // from the sun.
        art.Fill(side, new(-mid, 0), new(mid, 0), ramp[0.1f], ramp[0.28f], ramp[0], ramp.Shaded(0.3f)[-0.08f], ramp.Shaded(0.55f)[-0.18f], ramp.Shaded(0.75f)[-0.35f]);
        art.Fill(Shape.Ellipse(0, -high, t, t / 2), new(-t, 0), new(t, 0), ramp[0.55f], ramp[0.25f]);
        art.Line(Shape.Ellipse(0, -high, t, t / 2), ramp[-0.6f].Alpha(0.5f), 0.9f);
    }

    /// <summary>A hoop around a drum at one height.</summary>
    public static void Hoop(Art art, float radius, float height, Ramp ramp, float width = 2.6f)
    {
        var b = new SKPathBuilder();
        // Covers 2 to 178 degrees, the near half, as the far half would be hidden behind the drum.
        b.AddArc(new SKRect(-radius, -height - radius / 2, radius, -height + radius / 2), 2, 176);
        var hoop = b.Detach();
        art.Line(hoop, ramp[-0.35f], width);
        art.Line(hoop.Moved(-0.6f, -0.7f), ramp[0.3f].Alpha(0.7f), width * 0.3f);
    }
}
