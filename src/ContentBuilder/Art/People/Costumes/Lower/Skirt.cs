/*
 * Draws a skirt with optional print, panel, frills, border and apron. Cut works out the half width
 * of the hem once and shares it with the lining and both views. Draw then paints the cloth, puts
 * folds, panel, frills and border inside its outline in that order, and closes with a waistband or
 * apron over the top edge.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A gathered skirt. The hem is a height in body space: 30 shows the knees, 110 the shoes.</summary>
public sealed record Skirt(Material Cloth, float Hem = 100) : IGarment
{
    public Print? Print { get; init; }
    public Material? Border { get; init; }
    public Material? Apron { get; init; }

    /// <summary>How wide the hem swings out; a robe has less than 1, a ball gown more.</summary>
    public float Flare { get; init; } = 1;

    /// <summary>Frills, counted from the hem.</summary>
    public int Frills { get; init; }

    public Material Frill { get; init; } = Material.Trim;

    public bool IsTorn { get; init; }

    /// <summary>What shows where the skirt opens in front.</summary>
    public Material? Panel { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        // Half the width of the hem, growing with its depth: a Hip of 50, a Hem of 100 and a Flare
        // of 1 give 50 + 16 + 24 = 90.
        float flare = (build.Hip + 16 + (Hem + 20) * 0.2f) * Flare;
        var inside = Curve.Closed((-flare + 8, Hem - 16), (0, Hem - 26), (flare - 8, Hem - 14), (0, Hem - 2));
        // The far inside of the hem, needed only in front, where it goes on the back layer; it is
        // 8 narrower at each side than the skirt.
        pattern.Add("skirt", View.Front, 'B', b => b.Solid(Cloth, inside, 3, 14));
        foreach (var view in Views.Both)
        {
            pattern.Add("skirt", view, b => Draw(b, view, build, flare));
        }
    }

    /// <summary>
    /// The inset lifts only the points of the hem and leaves waist and hips alone. With a Hem of
    /// 100 the middle lies at 107, or at 91 for an inset of 16.
    /// </summary>
    private SKPath Shape(Build build, float flare, float inset = 0) => Curve.Closed(
        Corner(-build.Waist - 3, Build.WaistY - 4), (0, Build.WaistY + 3), Corner(build.Waist + 3, Build.WaistY - 4),
        (build.Hip + 12, -16), Corner(flare, Hem - 4 - inset), (flare * 0.72f, Hem + 3 - inset), (flare * 0.36f, Hem + 2 - inset),
        (0, Hem + 7 - inset),
        (-flare * 0.36f, Hem + 2 - inset), (-flare * 0.72f, Hem + 3 - inset), Corner(-flare, Hem - 6 - inset), (-build.Hip - 12, -18));

    private void Draw(Brush b, View view, Build build, float flare)
    {
        // A torn outline also serves as the clip below, so folds, frills and border end at the
        // same ragged edge.
        var shape = IsTorn ? Shape(build, flare).Torn(Hem + 8, 15) : Shape(build, flare);
        b.Solid(Cloth, shape, 3.6f, 11);
        Print?.On(b, shape);
        b.Inside(shape, () =>
        {
            foreach (float at in new[] { -0.6f, -0.2f, 0.2f, 0.58f })
            {
                // Folds fan out from the waist: for -0.6, with a Waist of 30 and a flare of 90,
                // the top is at -21.6 and the foot near -55. They run to Hem + 12, below the
                // cloth, and the clip cuts them.
                float foot = at * flare * 1.02f, top = at * build.Waist * 1.2f;
                b.Fill(Curve.Closed(Corner(top, Build.WaistY + 6), (foot * 0.85f - 3, Hem * 0.45f), Corner(foot - 8, Hem + 12),
                    Corner(foot + 9, Hem + 12), (foot * 0.85f + 6, Hem * 0.45f)), Cloth.Shade.Thin(0.9f), 0.8f);
                b.Pen(Cloth.Light, 6, (foot + 20, Hem - 6), (foot * 0.8f + 17, Hem * 0.5f), (top + 10, -16));
            }

            // The panel covers the folds but precedes frills and border, so those run across it.
            if (Panel is { } panel && view == View.Front)
            {
                float x = Build.MiddleX(view, -20);
                var opening = Curve.Closed(Corner(x - 6, Build.WaistY), Corner(x + 8, Build.WaistY), (x + 24, 20),
                    Corner(x + 44 * Flare, Hem + 12), Corner(x - 38 * Flare, Hem + 12), (x - 20, 20));
                b.Solid(panel, opening, 3, 8);
            }

            // Works from the highest frill down, so each lower one covers the foot of the one
            // above. Three frills on a Hem of 100 are drawn at 42, 69 and 96; zero draws none.
            for (int i = Frills - 1; i >= 0; i--)
            {
                DrawFrill(b, flare, Hem - 4 - i * 27);
            }

            if (Border is not { } border)
            {
                // Leaves only this callback; the waistband or apron is still drawn.
                return;
            }

            // What lies outside a skirt with its hem 16 higher, but inside the real one, is the
            // strip for the border.
            var band = Form.Around(Shape(build, flare, 16));
            b.Inside(band, () => { b.Fill(shape, border.Base); b.Fill(Form.Around(shape.Moved(-9, -4)), border.Shade, 2); });
            b.Line(Shape(build, flare, 16), border.Line.Thin(0.6f), 2.4f);
        });
        if (Apron is { } apron)
        {
            DrawApron(b, view, build, apron);
        }
        else
        {
            b.Patch(Cloth, Waistband(build));
        }
    }

    private void DrawFrill(Brush b, float flare, float y)
    {
        // Nine ovals stand a quarter of the flare apart and are 0.32 of it wide, so they overlap
        // and merge into one scalloped edge. The middle one hangs 5 lower than the outer two.
        var waves = Enumerable.Range(0, 9).Select(i => (X: (i - 4) / 4f * flare, Y: y + 3 - 5 * MathF.Abs((i - 4) / 4f)))
            .Select(p => Curve.Oval(p.X, p.Y, flare * 0.16f, 13));
        b.Solid(Frill, Curve.Union([Stroke.Along(Curve.Open((-flare - 6, y - 12), (0, y - 5), (flare + 6, y - 12)), _ => 14), .. waves]),
            2.8f, 5);
    }

    private static SKPath Waistband(Build build) => Curve.Closed(
        Corner(-build.Waist - 4, Build.WaistY - 9), (0, Build.WaistY - 2), Corner(build.Waist + 4, Build.WaistY - 9),
        Corner(build.Waist + 6, Build.WaistY + 4), (0, Build.WaistY + 11), Corner(-build.Waist - 6, Build.WaistY + 4));

    private void DrawApron(Brush b, View view, Build build, Material cloth)
    {
        // The apron's hem follows the skirt's, 26 higher, so the cloth shows below it.
        float x = Build.MiddleX(view, -20), hem = Hem - 26;
        if (view == View.Front)
        {
            var panel = Curve.Closed(Corner(x - 26, Build.WaistY), Corner(x + 30, Build.WaistY), (x + 42, 0), (x + 47, hem - 10),
                (x + 40, hem + 2), (x + 24, hem + 4), (x + 8, hem + 9), (x - 10, hem + 5), (x - 28, hem + 6), (x - 42, hem - 2),
                (x - 44, hem - 16), (x - 37, 0));
            b.Solid(cloth, panel, 2.6f, 7);
            b.Pen(cloth.Shade, 5, (x - 6, hem), (x - 5, 20), (x - 3, -26));
            b.Patch(cloth, Curve.Closed(Corner(x + 8, 2), Corner(x + 32, 2), (x + 32, 22), (x + 20, 28), (x + 8, 22)));
        }

        // The band covers the top of the panel and goes all round; from behind, only it and the
        // bow are seen.
        b.Patch(cloth, Waistband(build));
        if (view == View.Front)
        {
            return;
        }

        Bow.Draw(b, cloth, x, -38, 1);
    }
}
