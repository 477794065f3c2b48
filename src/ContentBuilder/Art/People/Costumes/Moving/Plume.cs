/*
 * Draws two moving toppings for hats, a feather plume and a propeller. Both give the pattern a
 * callback that gets a time t and works out the pose from it alone, so no state passes between
 * frames. The plume is mirrored in the back view and placed at X and Y, while the propeller uses
 * fixed coordinates.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A bush of feathers that nods on top of a helmet.</summary>
public sealed record Plume(Material Feathers, float X = 14, float Y = -222) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddFrames("hat", view, null, 6, 120, (b, t) =>
                b.Mirrored(view == View.Back, () => b.At(X, Y, () => Draw(b, MathF.Sin(t * MathF.Tau)))));
        }
    }

    private void Draw(Brush b, float sway)
    {
        // Shifts by up to 9 either way. Tips multiply it most and the roots not at all, so the
        // feathers bend from a fixed foot: a tip at 86 swings to 98.6.
        float s = 9 * sway;
        SKPath[] locks =
        [
            Curve.Closed(Corner(-8, 6), (-26, -52), (8 + s * 0.5f, -104), (58 + s, -112), Corner(86 + s * 1.4f, -82), (48 + s, -74),
                (18, -34), Corner(10, 8)),
            Curve.Closed(Corner(-4, 6), (4, -50), (52 + s * 0.6f, -92), (104 + s * 1.2f, -76), Corner(122 + s * 1.6f, -34), (84 + s, -46),
                (34, -22), Corner(12, 10)),
            Curve.Closed(Corner(-2, 6), (22, -36), (72 + s * 0.6f, -52), (112 + s, -18), Corner(116 + s * 1.3f, 30), (82 + s * 0.6f, 0),
                (36, 0), Corner(8, 12)),
        ];
        // Outlining the union first gives the bush one heavy contour; the locks then get thinner
        // lines of their own.
        b.Outline(Feathers, Curve.Union(locks), 3.6f);
        // Painted in reverse, so the first lock ends up on top.
        foreach (var tuft in locks.Reverse())
        {
            b.Line(tuft, Feathers.Line.Thin(0.6f), 3);
            b.Volume(Feathers, tuft, 11);
        }

        b.Pen(Feathers.Light, 6, (2, -20), (18 + s * 0.3f, -70), (52 + s, -94));
        b.Pen(Feathers.Light, 5, (14, -14), (50 + s * 0.3f, -58), (92 + s, -58));
        b.Solid("#F4C23F", Curve.Oval(2, 4, 13, 10), 3.2f, 4);
    }
}

/// <summary>A whirligig on a cap.</summary>
public sealed record Propeller(Material Blades) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddFrames("hat", view, null, 4, 60, (b, t) =>
            {
                // The cosine narrows the blades as they turn: reach is 66 at t = 0, nothing at
                // 0.5, and negative after that, when they have changed sides. Lean is greatest
                // halfway and lifts one blade while lowering the other.
                float reach = 66 * MathF.Cos(t * MathF.PI), lean = 9 * MathF.Sin(t * MathF.PI);
                b.Pole("#F4C23F", -268, -232, 9, 4);
                foreach (int side in new[] { -1, 1 })
                {
                    b.Solid(side > 0 ? Blades : "#FDFBF6", Curve.Closed(Corner(4, -270), (4 + side * reach * 0.5f, -284 - side * lean),
                        (4 + side * reach, -272 - side * lean), (4 + side * reach * 0.5f, -260 - side * lean)), 3.2f, 5);
                }

                // The hub comes last to hide where the blades meet at x = 4.
                b.Solid("#F4C23F", Curve.Oval(4, -271, 9, 8), 3, 3);
            });
        }
    }
}
