/*
 * Hangs a tape measure round the neck: two marked ends of unequal length in front and a plain loop
 * behind.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>The tailor's tape, always at hand and never where it should be.</summary>
public sealed record TapeMeasure(Material Tape) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        pattern.Add("collar", View.Front, b => { End(b, -1, -34); End(b, 1, -62); });
        pattern.Add("collar", View.Back, b => b.Solid(Tape, Stroke.Along(Curve.Open((-30, -166), (0, -150), (30, -166)), _ => 11), 2.8f,
            3));
    }

    private void End(Brush b, float side, float bottom)
    {
        var tape = Stroke.Along(Curve.Open((side * 26, -160), (side * 27, -110), (side * 24 - 5, bottom)), _ => 11);
        b.Solid(Tape, tape, 2.8f, 3);
        b.Inside(tape, () =>
        {
            // Marks are laid out for the longer end, the last at y = -33; the clip drops those
            // below the shorter end, which stops at -62.
            for (int y = -150; y < -30; y += 9)
            {
                b.Line(Curve.Open((side * 26 - 8, y), (side * 26 - 1, y)), Tape.Line.Thin(0.8f), 2.4f);
            }
        });
    }
}
