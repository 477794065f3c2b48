/*
 * Prints a repeated pattern on a shape: On clips to the shape, lays lines or marks over its
 * bounding box, and lets the clip cut off what sticks out. Checks are rings and stripes drawn over
 * each other in thinner ink, while dots and sprigs fill rows through Mark. Step sets the spacing
 * for all kinds and must be above zero, or the loops never end.
 */
namespace Marrowby.ContentBuilder.People;

public enum PrintKind { Stripes, Rings, Dots, Checks, Sprigs }

/// <summary>A pattern woven into or printed on a cloth.</summary>
public sealed record Print(PrintKind Kind, Material Dye, float Step = 22)
{
    /// <summary>Covers a shape; the lines follow the body a little.</summary>
    public void On(Brush b, SKPath shape) => b.Inside(shape, () =>
    {
        var box = shape.Bounds;
        if (Kind is PrintKind.Rings or PrintKind.Checks)
        {
            for (float y = box.Top + Step * 0.6f; y < box.Bottom + 6; y += Step)
            {
                b.Line(Curve.Open((box.Left, y - 2), (box.MidX, y + 5), (box.Right, y)),
                    Dye.Base.Thin(Kind == PrintKind.Checks ? 0.55f : 1), Step * 0.32f);
            }
        }

        if (Kind is PrintKind.Stripes or PrintKind.Checks)
        {
            // The stripes spread towards the bottom. A Step of 22 gives six of them; the limit is
            // 1.01 because added fractions may land just past 1.
            for (float t = -1; t <= 1.01f; t += Step / 60)
            {
                b.Line(Curve.Open((box.MidX + t * box.Width * 0.36f, box.Top), (box.MidX + t * box.Width * 0.52f, box.Bottom)),
                    Dye.Base.Thin(Kind == PrintKind.Checks ? 0.55f : 1), Step * 0.3f);
            }
        }

        if (Kind is not (PrintKind.Dots or PrintKind.Sprigs))
        {
            return;
        }

        int row = 0;
        for (float y = box.Top + Step * 0.5f; y < box.Bottom + 8; y += Step * 0.8f, row++)
        {
            // Odd rows start half a step further right, which is 11 for a Step of 22.
            for (float x = box.MidX - box.Width / 2 + row % 2 * Step / 2; x < box.Right; x += Step)
            {
                Mark(b, x, y);
            }
        }
    });

    private void Mark(Brush b, float x, float y)
    {
        if (Kind == PrintKind.Dots)
        {
            b.Fill(Curve.Oval(x, y, 3.4f, 3.6f), Dye.Base);
        }
        else
        {
            foreach (var (right, down) in new[] { (3, 0), (0, 3), (-3, 0), (0, -3) })
            {
                b.Fill(Curve.Oval(x + right, y + down, 2.3f, 2.3f), Dye.Base);
            }

            b.Fill(Curve.Oval(x, y, 1.6f, 1.6f), "#F7C948");
        }
    }
}
