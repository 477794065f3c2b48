/*
 * Paints a boulder around 0, 0, with lengths scaled from Size. Draw calls Facets for the stone,
 * then sets grass tufts over its foot. Facets can also be called alone for a stone without grass,
 * as Wilderness.Stone does for its small second rock.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>A boulder of three facets: lit top, sunny left, shady right.</summary>
public sealed record Rock(float Size)
{
    public Ramp Stone { get; init; } = Palette.Stone;
    public bool Moss { get; init; } = true;

    /// <summary>
    /// The type is written Town.Sprite because the plain name in this expression would mean this
    /// method.
    /// </summary>
    public Sprite Sprite(int seed = 1) => Town.Sprite.Standing(Draw, Size * 0.9f, Size * 0.85f, Size * 0.75f, seed);

    public void Draw(Art art)
    {
        Facets(art);
        Foliage.Tuft(art, -Size * 0.7f, Size * 0.16f, Palette.Grass, 8);
        Foliage.Tuft(art, Size * 0.5f, Size * 0.26f, Palette.Grass, 7);
    }

    public void Facets(Art art)
    {
        // One wobble serves the crest of the outline and the corner where both facets meet, so the
        // ridge stays under the crest whatever is rolled.
        float s = Size, w = art.Dice.Wobble(0.12f);
        var whole = Shape.Poly(s * 0.16f, -s, -s * 0.08f, -s * 0.86f, -s * 0.62f, -s * (0.3f + w), -s * 1.02f, s * 0.38f, -s * 0.94f, s * 0.92f, -s * 0.46f, s, s * 0.02f, s * 0.42f, s * 0.26f, -s * 0.35f, s * 0.24f);
        art.Fill(whole, Stone[-0.05f]);
        // The facets overshoot on purpose, to 1.3 s where the outline ends at s; this scope trims
        // them to the stone.
        using (art.In(whole))
        {
            art.Fill(Shape.Poly(s * 0.1f, s * (0.14f + w), -s * 0.52f, s * 1.3f, -s * 0.8f, s * 1.3f, s * 0.5f, s * 0.1f, s * 0.5f), Stone.Shaded()[-0.3f]);
            art.Fill(Shape.Poly(s * 0.12f, -s * 0.84f, -s * 0.6f, -s * 0.3f, -s * 1.2f, s * 0.5f, -s * 1.1f, s * 0.8f, -s * 0.62f, s * (0.14f + w), -s * 0.5f), Stone[0.5f]);
            if (Moss)
            {
                art.Fill(Shape.Cloud(art.Dice, -s * 0.15f, -s * 0.98f, s * 0.5f, s * 0.22f, 9), Palette.Grass[0.05f]);
            }

            art.Line(Shape.Curve(-s * 0.5f, -s * 0.3f, -s * 0.36f, -s * 0.16f, -s * 0.42f, s * 0.02f), Stone[-0.9f].Alpha(0.7f), 1.4f);
            art.Fill(Shape.Box(-s * 1.2f, -s * 0.1f, s * 1.2f, s * 0.4f), new(0, -s * 0.1f), new(0, s * 0.3f), Palette.Shadow.Alpha(0), Palette.Shadow.Alpha(0.3f));
        }
    }
}
