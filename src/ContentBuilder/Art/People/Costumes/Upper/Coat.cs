/*
 * Draws an open coat: two front halves with lapels and buttons, a whole back with a slit, and long
 * sleeves made by Sleeves. The outer edges come from the shoulder, waist and hip of the build,
 * while the front opening has fixed numbers.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A knee-long coat with lapels, worn open over whatever is below.</summary>
public sealed record Coat(Material Cloth, Material Lapels, Material Buttons) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        float s = build.Shoulder + 4, h = build.Hip + 6;
        // side is -1 or 1 and mirrors the outer edge. The inner edge is chosen by sign instead,
        // because the opening is not centred on zero: at y = -70 it runs from -30 to 8, so its
        // middle is -11.
        SKPath Half(float side) => Curve.Closed(Corner(side * 20, -165), (side * (s - 7), -152), (side * (s + 2), -116),
            (side * (build.Waist + 6), -58), (side * (h + 4), -6), Corner(side * (h + 15), 52), (side * 36, 58),
            Corner(side < 0 ? -30 : 16, 56), (side < 0 ? -26 : 10, -20), (side < 0 ? -30 : 8, -70));
        pattern.Add("tops", View.Front, 'C', b =>
        {
            foreach (float side in new[] { -1f, 1f })
            {
                b.Solid(Cloth, Half(side));
                // Lapel and buttons hang on this inner edge; it has to agree with the numbers
                // inside Half.
                float edge = side < 0 ? -30 : 10;
                var lapel = Curve.Closed(Corner(side * 19, -167), Corner(side * 33 + (side < 0 ? -4 : 0), -130),
                    Corner(edge + side * 12, -120), Corner(edge, -66), Corner(side < 0 ? -24 : 12, -130));
                b.Patch(Lapels, lapel);
                // Gives three buttons on each half, at y = -52, -30 and -8.
                for (int y = -52; y < 10; y += 22)
                {
                    b.Patch(Buttons, Curve.Oval(edge + side * 11, y, 4.6f, 4.6f), 2);
                }
            }

            b.Line(Curve.Open((26, -22), (38, -19), (50, -23)), Cloth.Line.Thin(0.8f), 3.4f);
        });
        pattern.Add("tops", View.Back, 'C', b =>
        {
            // Uses nearly the same measures as Half, so front and back keep a matching silhouette;
            // change them together.
            var back = Curve.Closed((-18, -165), (-s + 7, -152), (-s - 2, -116), (-build.Waist - 5, -58), (-h - 4, -6), Corner(-h - 15, 52),
                (0, 62), Corner(h + 15, 52), (h + 4, -6), (build.Waist + 5, -58), (s + 2, -116), (s - 7, -152), (18, -165));
            b.Solid(Cloth, back);
            b.Line(Build.Middle(View.Back, -150, -30), Cloth.Line.Thin(0.5f), 2.6f);
            b.Line(Build.Middle(View.Back, -14, 58), Cloth.Line, 3.4f);
            b.Patch(Buttons, Curve.Oval(-6, -36, 4.6f, 4.6f), 2);
            b.Patch(Buttons, Curve.Oval(28, -36, 4.6f, 4.6f), 2);
        });
        Sleeves.Cut(pattern, Sleeve.Long, Cloth, Lapels);
    }
}
