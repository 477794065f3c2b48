/*
 * Draws a pleated ruff as one flat oval with a scalloped rim, then adds the fold lines. Both views
 * share Draw and differ only in the centre.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Starched pleats, round as a plate.</summary>
public sealed record Ruff(Material Cloth) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("collar", view, b => Draw(b, view == View.Front ? -4.4f : 2.4f));
        }
    }

    private void Draw(Brush b, float x)
    {
        // Dividing by 19 without reaching a full turn avoids a second pleat on top of the first.
        var pleats = Enumerable.Range(0, 19).Select(i => i * MathF.Tau / 19)
            .Select(turn => Curve.Oval(x + 62 * MathF.Cos(turn), -150 + 18 * MathF.Sin(turn), 13, 11));
        b.Solid(Cloth, Curve.Union([Curve.Oval(x, -150, 66, 20), .. pleats]), 3.4f, 7);
        for (int i = 0; i < 11; i++)
        {
            // The folds run from 0.04 to 0.96 of a half turn, so their sines are positive and they
            // stay on the lower, nearer half.
            float turn = MathF.PI * (0.04f + i * 0.092f), c = MathF.Cos(turn), s = MathF.Sin(turn);
            b.Line(Curve.Open((x + 34 * c, -152 + 6 * s), (x + 66 * c, -148 + 24 * s)), Cloth.Shade, 4.4f);
        }
    }
}
