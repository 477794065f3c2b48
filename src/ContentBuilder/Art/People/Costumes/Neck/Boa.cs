/*
 * Builds a feather boa from many copies of one tuft: nine around the neck in each view and three
 * on each arm piece. Cut chooses the places and Draw stamps the tufts there.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Feathers around the neck and down over the arms.</summary>
public sealed record Boa(Material Feathers) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        float s = build.Shoulder + 8;
        foreach (var view in Views.Both)
        {
            pattern.Add("collar", view, b => Draw(b, (-s, -112), (s, -110), (-s + 4, -134), (s - 3, -134), (-30, -152), (30, -152),
                (0, -144),
                (-15, -138), (16, -138)));
            pattern.Add("tops", view, 'L', b => Draw(b, (4, 8), (-12, -6), (8, -12)));
            pattern.Add("tops", view, 'R', b => Draw(b, (-4, 8), (12, -6), (-8, -12)));
        }
    }

    private void Draw(Brush b, params (float X, float Y)[] tufts)
    {
        // Each tuft is drawn with its own outline, so later entries overlap earlier ones; the neck
        // list therefore runs from the shoulders inwards.
        foreach (var (x, y) in tufts)
        {
            b.Solid(Feathers, Curve.Closed((x - 21, y), (x - 12, y - 15), (x + 9, y - 17), (x + 21, y - 3), (x + 12, y + 15),
                (x - 9, y + 17)), 3, 7);
        }
    }
}
