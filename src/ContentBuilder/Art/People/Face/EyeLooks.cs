/*
 * Paints the eyes that replace the ordinary open eye, such as a closed lid, a spiral or a star.
 * Eyes.Place calls Draw with the origin already moved to the middle of the eye, and only for looks
 * other than Open, which has no case here. Lid serves both the shut and the smiling eye.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

public enum EyeLook { Open, Shut, Smiling, Pinched, Dot, Spiral, Heart, Star, Button }

/// <summary>Eyes that are a sign rather than an eye, each drawn around its own middle.</summary>
public static class EyeLooks
{
    private static readonly Ink Lash = "#4A2C38";

    public static void Draw(Brush b, Eyes eyes, bool far)
    {
        // Multiplying x by side makes it grow towards the temple in either eye; the far eye is
        // also drawn smaller.
        float side = far ? -1 : 1, size = far ? 0.84f : 1, half = eyes.Width * size / 2;
        switch (eyes.Look)
        {
            case EyeLook.Shut: Lid(b, half, -9, side, eyes.Lashes); break;
            case EyeLook.Smiling: Lid(b, half, 12, side, eyes.Lashes); break;
            case EyeLook.Pinched:
                // The tip points to the nose, so the pair looks like > <.
                b.Fill(Stroke.Along(Curve.Open(Corner(side * half * 0.8f, -12), Corner(side * half * -0.8f, 4),
                    Corner(side * half * 0.8f, 18)), _ => 6), Lash);
                break;
            case EyeLook.Dot: b.Fill(Curve.Oval(0, 4, 7, 9), Lash); break;
            case EyeLook.Spiral:
                // Fifteen knots 0.9 radians apart make two turns, while the radius grows from 3 to
                // 21.9 in the near eye. Side is left out, so both eyes wind the same way.
                var coil = Enumerable.Range(0, 15).Select(i => (Turn: i * 0.9f, Far: size * (3 + i * 1.35f)))
                    .Select(p => (Knot)(p.Far * MathF.Cos(p.Turn), 2 + p.Far * MathF.Sin(p.Turn)));
                b.Line(Curve.Open([.. coil]), Lash, 4.4f);
                break;
            case EyeLook.Heart: b.Solid("#E8566B", Stuff.Heart(0, 2, 23 * size), 3, 6); break;
            case EyeLook.Star: b.Solid("#F7C948", Stuff.Star(0, 2, 26 * size), 3, 6); break;
            case EyeLook.Button:
                b.Solid("#7A5A4E", Curve.Oval(0, 4, 14 * size, 14), 2.8f, 5);
                foreach (int x in new[] { -3, 3 })
                {
                    b.Fill(Curve.Oval(x, 4, 1.7f, 1.9f), "#FFF1D6");
                }

                break;
        }
    }

    /// <summary>
    /// A positive bow arches upward, a negative one sags: 12 puts the ends at y 8.8 and the middle
    /// at -3.2, and -9 puts them at 0.4 and 9.4.
    /// </summary>
    private static void Lid(Brush b, float half, float bow, float side, int lashes)
    {
        float y = 4 + bow * 0.4f, up = bow > 0 ? -1 : 1;
        b.Fill(Stroke.Swelling(7.5f, (-half, y), (0, y - bow), (half, y)), Lash);
        for (int i = 0; i < lashes; i++)
        {
            // Lashes start 2 inside the temple end and step 8 inward; lift makes their roots
            // follow the bend of the lid.
            float root = side * (half - 2 - 8 * i), lift = bow > 0 ? 1 + 5 * i : -1 - 4 * i;
            b.Fill(Stroke.Tapering(4, (root, y - lift), (root + side * 6, y - lift + 2 * up), (root + side * 10, y - lift + 7 * up)), Lash);
        }
    }
}
