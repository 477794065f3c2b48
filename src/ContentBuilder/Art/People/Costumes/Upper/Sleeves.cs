/*
 * Draws the arms of a garment in four shapes, or none. Cut registers one drawing for each view and
 * side, four in all, and Draw picks the shape by the sleeve kind. A sleeve is a tube along Arm.Way
 * joined to a round shoulder. Cloth and print go on first, then any folds, then the cuff, so the
 * cuff covers the tube's end and carries no print.
 */
namespace Marrowby.ContentBuilder.People;

public enum Sleeve { None, Long, Rolled, Puffed, Wide }

public static class Sleeves
{
    public static void Cut(Pattern pattern, Sleeve sleeve, Material cloth, Material? cuff, Print? print = null)
    {
        if (sleeve == Sleeve.None)
        {
            return;
        }

        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                pattern.Add("tops", view, side, b => Draw(b, side, sleeve, cloth, cuff ?? cloth, print));
            }
        }
    }

    private static void Draw(Brush b, char side, Sleeve sleeve, Material cloth, Material cuff, Print? print)
    {
        var way = Arm.Way;
        var seam = side == 'R' ? Arm.Seam : null;
        SKPath Tube(float from, float to, Func<float, float> width) => Stroke.Part(way, from, to, width, _ => 0);
        // United into one path before painting, so cloth and print treat shoulder and tube as a
        // single shape.
        SKPath Shoulder(SKPath tube, float size = 20) => Curve.Union(tube, Curve.Oval(0, 0, size, size));

        void Cloth(SKPath shape, float depth)
        {
            b.Solid(cloth, shape, 3.6f, depth, seam);
            print?.On(b, shape);
        }

        switch (sleeve)
        {
            case Sleeve.Long:
                // Narrows from 42 at t = 0 to about 40 at 0.97; the cuff starts at 0.84 and so
                // overlaps it.
                Cloth(Shoulder(Tube(0, 0.97f, t => 42 - 2 * t)), 8);
                b.Pen(cloth.Shade, 5, (6, 36), (16, 42), (24, 40));
                b.Solid(cuff, Tube(0.84f, 1.02f, _ => 41), 3, 5);
                break;
            case Sleeve.Rolled:
                Cloth(Shoulder(Tube(0, 0.4f, t => 42 + 4 * t)), 8);
                b.Solid(cuff, Tube(0.3f, 0.44f, _ => 47), 3, 5);
                break;
            case Sleeve.Puffed:
                // Half a sine wave: 42 at t = 0, 58 at 0.195 and 42 again at 0.39, so the divisor
                // must match the tube's end.
                Cloth(Shoulder(Tube(0, 0.39f, t => 42 + 16 * MathF.Sin(t / 0.39f * MathF.PI)), 25), 9);
                b.Pen(cloth.Shade, 4.5f, (-9, 36), (-10, 24), (-6, 14));
                b.Pen(cloth.Shade, 4.5f, (4, 38), (5, 24), (4, 14));
                b.Pen(cloth.Shade, 4.5f, (15, 36), (18, 25), (14, 16));
                b.Solid(cuff, Tube(0.34f, 0.44f, _ => 42), 3, 5);
                break;
            case Sleeve.Wide:
                // Squaring t moves the swell towards the hand: the width peaks at 52 near t =
                // 0.71, not halfway.
                Cloth(Shoulder(Tube(0, 0.92f, t => 40 + 12 * MathF.Sin(t * t * MathF.PI))), 9);
                b.Pen(cloth.Shade, 5, (-3, 78), (-4, 62), (0, 48));
                b.Pen(cloth.Shade, 5, (8, 78), (12, 62), (11, 50));
                b.Solid(cuff, Tube(0.87f, 1.01f, _ => 36), 3, 5);
                break;
        }
    }
}
