/*
 * Draws trousers as two legs cut from the leg's path and a seat that joins them, with optional
 * patch and braces. Length is a fraction of that path and also decides which details a leg gets.
 * Legs and seat go to the "btms" part, but the braces to "tops".
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Trousers; a length of 0.55 ends at the knee.</summary>
public sealed record Trousers(Material Cloth, float Length = 0.93f) : IGarment
{
    public bool Braces { get; init; }
    public Material? Patch { get; init; }
    public bool IsTorn { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                pattern.Add("btms", view, side, b =>
                {
                    // The width starts at 53 and is least, 46, where t is about 0.65.
                    var leg = Stroke.Part(Leg.Way, 0, Length, t => 53 - 7 * MathF.Sin(t * 2.4f), _ => 0);
                    b.Solid(Cloth, IsTorn ? leg.Torn(Length * Leg.Ankle) : leg);
                    if (Length > 0.7f)
                    {
                        b.Pen(Cloth.Shade, 5, (-8, 66), (6, 72), (20, 68));
                    }

                    // Short, untorn legs get a cuff around their end: a Length of 0.55 puts it
                    // from 0.47 to 0.57.
                    if (Length < 0.7f && !IsTorn)
                    {
                        b.Solid(Cloth, Stroke.Part(Leg.Way, Length - 0.08f, Length + 0.02f, _ => 51, _ => 0), 3,
                            4);
                    }

                    if (Patch is { } patch && side == 'R')
                    {
                        b.Patch(patch, Curve.Closed(Corner(-16, 52), Corner(6, 49), Corner(9, 70), Corner(-13, 73)));
                    }
                });
            }

            pattern.Add("btms", view, 'C', b => Seat(b, build));
            if (Braces)
            {
                pattern.Add("tops", view, 'C', b => DrawBraces(b, build, view));
            }
        }
    }

    private void Seat(Brush b, Build build)
    {
        float w = build.Waist + 2, h = build.Hip + 2;
        var seat = Curve.Closed(Corner(-w, -46), (0, -40), Corner(w, -46), (h, -10), Corner(h, 16), (26, 18), Corner(2, 12), (-24, 14),
            Corner(-h, 12), (-h, -12));
        // The outline is kept out of the area below y = 2, so no line parts the seat from the
        // legs; the volume after it still fills the whole seat.
        b.Outside(Curve.Closed(Corner(-90, 2), Corner(90, 2), Corner(90, 60), Corner(-90, 60)), () => b.Outline(Cloth, seat));
        b.Volume(Cloth, seat, sink: 0);
        b.Pen(Cloth.Line.Thin(0.8f), 3.4f, (0, -12), (-3, 2), (1, 16));
    }

    private void DrawBraces(Brush b, Build build, View view)
    {
        float x = Build.MiddleX(view, -80);
        foreach (float side in new[] { -1f, 1f })
        {
            // Straps start 30 to each side at the shoulders and end 25 from the middle in front,
            // but only 12 behind.
            var strap = Stroke.Along(Curve.Open((side * 30, -154), (x + side * 26, -100),
                (x + side * (view == View.Front ? 25 : 12), -20)), _ => 10);
            // The clip to the trunk keeps the straps from sticking out beyond the body.
            b.Inside(build.Trunk(view, 5), () => b.Patch(Cloth, strap));
        }

        // Comes after the straps to cover their lower ends at y = -20.
        b.Patch(Cloth, Curve.Closed(Corner(-build.Waist - 4, -30), (0, -23), Corner(build.Waist + 4, -30), Corner(build.Hip + 5, 8),
            (0, 15), Corner(-build.Hip - 5, 6)));
    }
}
