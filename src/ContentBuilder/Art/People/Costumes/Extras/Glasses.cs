/*
 * Draws eyewear on the front view, in one of two ways. Cut sends a monocle or a patch to One,
 * which is told the side and draws for a single eye; the other kinds go to Pair, which draws the
 * bridge, a side piece and both lenses in one go. A lens is built from the glass up, and Frame
 * closes it last so that the rim covers the edge of the fill and the glare.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

public enum GlassCut { Round, HalfMoon, Thick, Dark, Monocle, Patch }

/// <summary>What is worn before the eyes. Monocle and patch stay with their eye when the figure is mirrored.</summary>
public sealed record Glasses(Material Rim, GlassCut Kind = GlassCut.Round) : IGarment
{
    private static readonly Ink Glare = "#FFFFFF";

    public void Cut(Pattern pattern, Build build)
    {
        if (Kind is GlassCut.Monocle or GlassCut.Patch)
        {
            pattern.AddSided("glass", View.Front, null, One);
        }
        else
        {
            pattern.Add("glass", View.Front, Pair);
        }
    }

    private void Pair(Brush b)
    {
        b.Line(Curve.Open((-40, -74), (-22, -82), (-4, -74)), Rim.Line, 5);
        b.Line(Curve.Open((54, -74), (80, -80), (98, -82)), Rim.Line, 5);
        // The far lens is 25 to each side and the near one 30. One repeats these numbers, so
        // change both together.
        foreach (var (x, width) in new[] { (Eyes.FarX - 1, 25f), (Eyes.NearX + 1, 30f) })
        {
            if (Kind == GlassCut.HalfMoon)
            {
                var half = Curve.Closed(Corner(x - width, -64), Corner(x + width, -64), (x + width * 0.7f, -44), (x, -37),
                    (x - width * 0.7f, -44));
                // Half-moons are finished here and skip the slanted glare of the full lenses.
                b.Fill(half, Glare.Thin(0.25f));
                Frame(b, half);
                continue;
            }

            var lens = Curve.Oval(x, Eyes.Y + 2, width, 30);
            if (Kind == GlassCut.Thick)
            {
                b.Fill(lens, "#E4F0F4");
                // The rings go from large to small: on the near lens they reach 24.3, 16.2 and 8.1
                // to each side.
                for (int i = 3; i > 0; i--)
                {
                    b.Line(Curve.Oval(x + 1, Eyes.Y + 3, width * i * 0.27f, 8.4f * i), ((Ink)"#9BB7C6").Thin(0.9f),
                        2.6f);
                }
            }

            if (Kind == GlassCut.Dark)
            {
                b.Fill(lens, "#3D3350");
            }

            b.Inside(lens, () => b.Fill(Curve.Closed(Corner(x - 26, -70), Corner(x - 8, -104), Corner(x + 2, -104), Corner(x - 18, -60)),
                Glare.Thin(Kind == GlassCut.Round ? 0.4f : 0.55f)));
            Frame(b, lens);
        }
    }

    private void One(Brush b, float side)
    {
        float x = side > 0 ? Eyes.NearX + 1 : Eyes.FarX - 1, width = side > 0 ? 30 : 25;
        if (Kind == GlassCut.Patch)
        {
            b.Line(Curve.Open((-96, -96), (-20, -112), (98, -92)), Rim.Line, 8);
            b.Solid(Rim, Curve.Closed((x - width, -92), (x, -104), (x + width, -92), (x + width * 0.9f, -58), (x, -38),
                (x - width * 0.9f, -58)), 3.2f, 8);
            return;
        }

        var lens = Curve.Oval(x, Eyes.Y + 2, width, 30);
        b.Inside(lens, () => b.Fill(Curve.Closed(Corner(x - 26, -70), Corner(x - 8, -104), Corner(x + 2, -104), Corner(x - 18, -60)),
            Glare.Thin(0.45f)));
        Frame(b, lens);
        b.Line(Curve.Open((x + width * 0.6f, -48), (x + width + 6, -10), (x + width - 8, 20)), Rim.Line, 3);
    }

    private void Frame(Brush b, SkiaSharp.SKPath lens)
    {
        // The wider line lies below the narrower one, so 1.8 of Rim.Line shows on both sides of
        // Rim.Base.
        b.Line(lens, Rim.Line, 6.4f);
        b.Line(lens, Rim.Base, 2.8f);
    }
}
