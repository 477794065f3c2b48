/*
 * Paints the two eyebrows and registers them with one further shape for each mood in
 * Expressions.Eyes. Draw chooses between no brows, tufts of hair and the plain strokes made by
 * One; the same numbers for tilt and raise steer both painted kinds.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Tilt lifts the ends at the nose: positive looks worried, negative cross.</summary>
public sealed record Brows(float Thickness = 8, float Arch = 3, float Tilt = 0, float Raise = 0)
{
    public void Cut(Pattern pattern)
    {
        pattern.Add("eyebrow", View.Front, Draw);
        foreach (var (name, mood) in Expressions.Eyes)
        {
            // The mood's offsets are added to this person's own brows here, and the copy keeps
            // IsMissing and IsBushy.
            pattern.AddShape("eyebrow", name, View.Front, null, mood.Brows(this).Draw);
        }
    }

    public bool IsMissing { get; init; }

    /// <summary>Brows so thick that they fall over the eyes.</summary>
    public bool IsBushy { get; init; }

    public void Draw(Brush b)
    {
        if (IsMissing)
        {
            return;
        }

        if (IsBushy)
        {
            b.Turned(-64, -100, -Tilt, () => b.At(0, -Raise, () => new Hairdo(null,
                new(17, (-40, -96), (-58, -112), (-86, -108), (-108, -82)), new(18, (-40, -94), (-56, -104), (-80, -98), (-100, -66)),
                new(15, (-40, -92), (-52, -98), (-68, -90), (-82, -68))).Draw(b)));
            b.Turned(26, -100, Tilt, () => b.At(0, -Raise, () => new Hairdo(null,
                new(19, (-2, -98), (22, -118), (60, -112), (92, -80)), new(20, (-2, -96), (20, -108), (54, -100), (80, -62)),
                new(16, (-2, -94), (14, -100), (36, -92), (54, -68))).Draw(b)));
            return;
        }

        One(b, -64, -1, 0.82f);
        One(b, 26, 1, 1);
    }

    /// <summary>
    /// Side is -1 for the far brow and 1 for the near one, so x - side * 19 is the end at the nose.
    /// A tilt of 8 puts that end at y -118 and the other at -102.
    /// </summary>
    private void One(Brush b, float x, float side, float length)
    {
        float y = -110 - Raise;
        var line = Curve.Open((x - side * 19 * length, y - Tilt), (x - side * 3, y - 6 - Arch), (x + side * 21 * length, y + Tilt));
        // The sine starts late and stops early, so a thickness of 8 is about 4.6 at the nose and
        // 1.5 at the temple.
        b.Fill(Stroke.Along(line, t => Thickness * MathF.Pow(MathF.Sin(MathF.PI * (0.13f + 0.85f * t)), 0.6f)),
            Material.Hair.Line.Thin(0.92f));
    }
}
