using SkiaSharp;

namespace Marrowby.ContentBuilder.People;

/// <summary>A hair style: the hair that lies on the skull, and tufts over it, the lowest first. All in head space.</summary>
public sealed record Hairdo(SKPath? Cap, params Tuft[] Tufts)
{
    private static readonly Ink ShadowOnSkin = "#A2476B";

    /// <summary>The face without the eyes, which hair does not darken.</summary>
    private static readonly SKPath SkinBelow = Head.Plain
        .Op(Curve.Oval(Eyes.FarX, Eyes.Y, 21, 31), SKPathOp.Difference).Op(Curve.Oval(Eyes.NearX, Eyes.Y, 25, 31), SKPathOp.Difference);

    /// <summary>Off for hair that hangs behind the head.</summary>
    public bool ShadesFace { get; init; } = true;

    public void CutFront(Pattern pattern) => pattern.Add("hair", View.Front, 'F', Draw);

    public void Draw(Brush b)
    {
        var hair = Material.Hair;
        var tufts = Tufts.Select(l => l.Shape()).ToArray();
        var whole = Curve.Union(Cap is null ? tufts : [Cap, .. tufts]);
        if (ShadesFace)
        {
            b.Inside(SkinBelow, () => b.Fill(whole.Moved(5, 10), ShadowOnSkin.Thin(0.28f), 1.5f));
        }
        b.Outline(hair, whole, 3.4f);
        if (Cap != null)
        {
            b.Volume(hair, Cap, 12);
        }
        for (int i = 0; i < tufts.Length; i++)
        {
            Draw(b, Tufts[i], tufts[i]);
        }
    }

    private static void Draw(Brush b, Tuft tuft, SKPath shape)
    {
        var hair = Material.Hair;
        b.Line(shape, hair.Line.Thin(0.5f), 2.4f);
        b.Fill(shape, hair.Base);
        b.Inside(shape, () =>
        {
            b.Fill(Form.Around(shape.Moved(-6, -7)), hair.Shade.Thin(0.9f), 2);
            b.Fill(tuft.Strand(0.3f, 1, 0.35f, 6), hair.Shade.Thin(0.7f));
            b.Fill(tuft.Strand(0.14f, 0.6f, -0.45f, tuft.Width * 0.16f), hair.Light);
            b.Fill(tuft.Strand(0.2f, 0.48f, 0.05f, tuft.Width * 0.1f), hair.Light);
        });
    }
}
