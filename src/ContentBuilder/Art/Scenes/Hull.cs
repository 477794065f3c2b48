/*
 * Paints a sailing ship in side view, with options for colours, cargo, sail emblem and the state
 * of its rigging. Draw works from back to front, so masts and sails come first and the hull covers
 * their feet. It calls Mast for the poles, and Mast calls Cloth for the sails. Cloth and Draw both
 * read Rig and Crest, so a change to either property shows in several places. Heights are
 * negative, since y grows downward from the water line.
 */
using Marrowby.ContentBuilder.Town;
using Ramp = Marrowby.ContentBuilder.Town.Ramp;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>
/// Full and Slack add the jib; Furled rolls the square sails up under their yards; Torn cuts pieces
/// out of them. Broken does the same as Torn, and also snaps the right mast and opens a hole in the
/// hull.
/// </summary>
public enum Rig { Full, Slack, Furled, Torn, Broken }

/// <summary>A trader seen from the side, bow to the left; the water line is at 0.</summary>
public sealed record Hull
{
    public Ramp Wood { get; init; } = Palette.Wood;
    public Ramp Stripe { get; init; } = Palette.Red;
    public Ramp Sail { get; init; } = Palette.Cream;
    public Rig Rig { get; init; } = Rig.Full;
    /// <summary>
    /// Null has two effects: the sails get stripes, and the hull gets a funnel. When set, the
    /// emblem goes on the large sail of the main mast and the other sails stay plain.
    /// </summary>
    public Action<Art>? Crest { get; init; }
    public bool Cargo { get; init; }

    public static Hull Pirate => new() { Wood = Palette.DarkWood, Stripe = Palette.Plum, Sail = Palette.Iron, Crest = Icon.Bones };

    public void Draw(Art art)
    {
        // At 40 the mast is under Mast's limit of 50, so a broken one is a bare stump ending at
        // -68.
        Mast(art, 34, Rig == Rig.Broken ? 40 : 112, 0.86f, false);
        if (Rig == Rig.Broken)
        {
            // The top hangs over the side.
            using (art.At(36, -66, 1, 58))
            {
                // 60 passes the limit of 50, so this piece carries one sail, and the size of 0.6
                // narrows it.
                Mast(art, 0, 60, 0.6f, false);
            }
        }

        if (Rig is Rig.Full or Rig.Slack)
        {
            // The jib comes before the main mast, which therefore stands in front of it.
            var jib = Rig == Rig.Full ? Shape.Smooth(-26, -118, -50, -74, -86, -44, -58, -42, -30, -46) : Shape.Smooth(-26, -112, -34, -74, -60, -46, -44, -40, -28, -44);
            art.Solid(jib, Sail.Tint(-0.1f), 0.8f);
        }

        Mast(art, -20, 138, 1, true);
        // A wide dark line under a narrower light one leaves a dark edge. Masts, yards and the
        // rail are made the same way.
        art.Line(Shape.Lines(false, new(-62, -34), new(-100, -52)), Wood[-0.9f], 6);
        art.Line(Shape.Lines(false, new(-62, -35), new(-99, -52.6f)), Wood[0.2f], 3.4f);
        if (Cargo)
        {
            // Three drums stand below and two lie over the gaps between them. The lower row comes
            // first so that the upper one overlaps it.
            foreach (var (x, y, ramp) in new[] { (-30f, -34f, Palette.Sky), (-6f, -34f, Palette.Wood), (18f, -34f, Palette.Sky), (-17f, -56f, Palette.Wood), (8f, -56f, Palette.Sky) })
            {
                using (art.At(x, y))
                {
                    Solids.Drum(art, 12, 0, 20, ramp);
                }
            }
        }

        if (Crest is null)
        {
            // The player's own, and others that burn coal.
            art.Solid(Shape.Box(70, -112, 84, -68, 2), Palette.Iron, 0.8f);
            art.Solid(Shape.Box(69, -104, 85, -96, 2), Stripe, 0.8f);
        }

        var cabin = Shape.Poly(3, 38, -66, 84, -72, 86, -30, 38, -28);
        art.Solid(cabin, Wood.Tint(0.12f), 0.7f);
        foreach (var x in new[] { 48f, 66f })
        {
            art.Solid(Shape.Box(x, -58, x + 11, -44, 3), Palette.Gold, 0.5f, 0.8f);
            art.Fill(Shape.Box(x + 2, -56, x + 9, -46, 2), Palette.Glass[0.3f]);
        }

        art.Solid(Shape.Poly(3, 34, -72, 90, -79, 90, -70, 34, -63), Stripe, 0.7f);
        var body = Shape.Smooth(-78, -44, -44, -32, -6, -27, 36, -30, 88, -46, 84, -20, 70, 8, -42, 8, -64, -12);
        art.Solid(body, Wood, 1.1f);
        // The stripe and planks run past both ends of the hull, and this clip cuts them to its
        // outline.
        using (art.In(body))
        {
            art.Fill(Shape.Smooth(-90, -15, 0, -8, 96, -17, 80, 14, -60, 14), Stripe[-0.1f]);
            foreach (var lift in new[] { 0f, 11f })
            {
                art.Line(Shape.Curve(-84, -30 + lift, 0, -16 + lift, 92, -32 + lift), Wood[-0.75f], 1.6f);
            }

            foreach (var x in new[] { -34f, -10f, 14f, 38f })
            {
                // Portholes rise towards the ends as the deck does: at x = -10 the middle is at
                // -19.8, at x = 38 at about -22.
                art.Fill(Shape.Circle(x, -19 - MathF.Abs(x) * 0.08f, 5), Palette.Gold[-0.1f]);
                art.Fill(Shape.Circle(x, -19 - MathF.Abs(x) * 0.08f, 3.2f), Hue.Shade(Palette.Ink, 0.8f));
            }

            if (Rig == Rig.Broken)
            {
                art.Fill(Shape.Poly(1, 50, -12, 58, -20, 62, -12, 70, -16, 66, -4, 72, 2, 60, 0, 54, 4, 56, -6), Hue.Shade(Palette.Ink, 0.7f));
            }
        }

        // These are the first five points of the body's upper edge, so change both together. The
        // rail is drawn after the clip has ended, or half its width would be cut off.
        art.Line(Shape.Curve(-78, -44, -44, -32, -6, -27, 36, -30, 88, -46), Wood[-0.9f], 6);
        art.Line(Shape.Curve(-78, -45, -44, -33, -6, -28, 36, -31, 88, -47), Wood[0.45f], 3.4f);
    }

    /// <summary>
    /// The pole rises by high from the deck at -28. The size narrows the sails but not the pole,
    /// and main lets the lower sail carry the crest.
    /// </summary>
    void Mast(Art art, float x, float high, float size, bool main)
    {
        using var here = art.At(x, -28);
        art.Line(Shape.Lines(false, new(0, 6), new(0, -high)), Wood[-0.9f], 6.6f);
        art.Line(Shape.Lines(false, new(-0.7f, 6), new(-0.7f, -high)), Wood[0.15f], 4);
        if (high < 50)
        {
            return;
        }

        // Low and top are shares of the mast's height. On the main mast of 138 the lower sail runs
        // from -82.8 to -27.6 with a half width of 40, the upper from about -127 to -87 with 28.8.
        foreach (var (low, top, wide) in main || size > 0.8f ? new[] { (0.2f, 0.6f, 1f), (0.63f, 0.92f, 0.72f) } : [(0.3f, 0.9f, 0.9f)])
        {
            Cloth(art, -high * top, -high * low, 40 * wide * size, main && wide == 1);
        }

        art.Solid(Shape.Smooth(1, -high - 12, 14, -high - 14, 26, -high - 8, 14, -high - 4, 1, -high - 1), Stripe, 0.8f, 0.8f);
        art.Fill(Shape.Circle(0, -high - 13, 2.8f), Palette.Gold[0.1f]);
    }

    /// <summary>A square sail that the wind, coming from the right, swells to the left.</summary>
    void Cloth(Art art, float top, float low, float half, bool crest)
    {
        var yard = Shape.Lines(false, new(-half, top + 2), new(half, top - 2));
        if (Rig == Rig.Furled)
        {
            art.Solid(Shape.Smooth(-half + 2, top + 2, 0, top - 1, half - 2, top - 2, half - 5, top + 8, half * 0.4f, top + 11, 0, top + 8, -half * 0.4f, top + 13, -half + 4, top + 10), Sail, 0.8f);
            foreach (var k in new[] { -0.6f, 0f, 0.6f })
            {
                art.Line(Shape.Curve(half * k - 1, top - 3, half * k + 2, top + 5, half * k - 1, top + 11), Wood[-0.4f], 2);
            }
        }
        else
        {
            // Belly moves the middle of the left edge out by its full amount and that of the right
            // edge in by half, so the sail leans to the left.
            float belly = Rig == Rig.Slack ? 1 : 13, foot = Rig == Rig.Slack ? low - 6 : low;
            var cloth = Shape.Smooth(-half, top, 0, top - 1, half, top - 3, half - belly * 0.5f, (top + foot) / 2, half - 1, foot, 0, foot - 5, -half - 1, foot + 2, -half - belly, (top + foot) / 2);
            if (Rig is Rig.Torn or Rig.Broken)
            {
                // The first cut reaches 4 below the foot, so it opens the lower edge; the second
                // is a hole inside. Cutting before the clip keeps stripes and crest out of the
                // gaps.
                cloth = cloth.Minus(Shape.Poly(1, half * 0.1f, foot + 4, half * 0.3f, foot - 20, half * 0.42f, foot - 8, half * 0.7f, foot - 24, half * 0.74f, foot + 4)).Minus(Shape.Poly(1, -half * 0.6f, top + 12, -half * 0.3f, top + 16, -half * 0.46f, top + 24));
            }

            art.Solid(cloth, Sail, 0.9f);
            using (art.In(cloth))
            {
                if (Crest is null)
                {
                    foreach (var k in new[] { 0.16f, 0.66f })
                    {
                        // For a sail from -82.8 to -27.6 the bands start at about -74 and -46.4,
                        // each 9.4 high.
                        float y = top + (low - top) * k, h = (low - top) * 0.17f;
                        art.Fill(Shape.Smooth(-half - 20, y + 2, 0, y, half + 8, y - 2, half + 8, y + h - 2, 0, y + h, -half - 20, y + h + 2), Stripe[0.05f].Alpha(0.92f));
                    }
                }
                else if (crest)
                {
                    // The scale makes the icon 1.1 half widths wide, and half the belly shifts it
                    // left with the swollen cloth.
                    using (art.At(-half * 0.56f - belly * 0.5f, (top + low) / 2 - half * 0.56f, half * 1.1f / Icon.Size))
                    {
                        Crest(art);
                    }
                }
            }
        }

        art.Line(yard, Wood[-0.9f], 5.6f);
        art.Line(yard, Wood[0.1f], 3);
    }
}
