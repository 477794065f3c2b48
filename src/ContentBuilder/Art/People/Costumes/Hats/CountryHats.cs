/*
 * Draws working people's hats, one method for each, with tops near y = -240; y grows downwards.
 * The methods share one signature, with cloth for the hat and band for its trimming, and keep
 * nothing between calls. Hats with a one-sided part turn it by view, either with Mirrored or with
 * a sign. Parts are painted from back to front, so the order of the calls decides which raw edges
 * are covered. Scarf and Bandana hand their outline to Print for the dots, and Scarf borrows its
 * knot from Bow.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>What is worn in fields, kitchens and workshops.</summary>
public static partial class HatCut
{
    public static void Straw(Brush b, View view, Material cloth, Material band)
    {
        var brim = Curve.Closed((-156, -132), (-96, -172), (0, -180), (98, -168), (154, -124), (106, -104), (0, -118), (-110, -108));
        b.Solid(cloth, brim, 3.6f, 8);
        b.Inside(brim, () =>
        {
            for (int i = 1; i < 4; i++)
            {
                // The clip keeps these rings on the brim. They shrink towards the crown, reaching
                // 141, 128 and 115 to each side.
                b.Line(Curve.Oval(0, -143, 154 - i * 13, 38 - i * 5, 2), cloth.Shade.Thin(0.7f), 2.4f);
            }
        });
        var crown = Curve.Closed(Corner(-109, -144), (-108, -192), (-72, -234), (2, -246), (80, -232), (114, -188),
            Corner(117, -138), (0, -122));
        b.Solid(cloth, crown, 3.6f, 12);
        b.Inside(crown, () =>
        {
            // Eight rows, from -236 to -131, sag in the middle to follow the round crown. The clip
            // cuts their ends and those of the ribbon, which reach past the crown.
            for (int y = -236; y < -120; y += 15)
            {
                b.Line(Curve.Open((-114, y), (0, y + 16), (118, y + 3)), cloth.Shade.Thin(0.7f), 2.4f);
            }

            b.Patch(band, Stroke.Along(Curve.Open((-118, -156), (0, -134), (124, -150)), _ => 26), 5);
        });
    }

    /// <summary>A straw hat that blooms.</summary>
    public static void FlowerStraw(Brush b, View view, Material cloth, Material band)
    {
        // Straw gets a green ribbon here, since band is the colour of the first, third and last
        // flower.
        Straw(b, view, cloth, "#6FB04A");
        foreach (var (x, y, petals) in new[] { (-84f, -156f, band), (-38f, -142f, (Material)"#FFF1D6"), (8f, -136f, band), (54f, -142f, (Material)"#F7C948"), (96f, -154f, band) })
        {
            b.Flower(petals, x, y, 17);
        }
    }

    public static void Cap(Brush b, View view, Material cloth, Material band)
    {
        // The middle seam bends to the left in front and to the right from behind, by 24 at its
        // foot.
        float ahead = view == View.Front ? -1 : 1;
        b.Solid(cloth, Curve.Closed((-110, -138), (-116, -186), (-64, -228), (10, -238), (82, -224), (120, -178),
            (112, -132), (0, -144)), 3.6f, 13);
        b.Pen(cloth.Line.Thin(0.5f), 3, (4, -230), (ahead * 20, -190), (ahead * 24, -148));
        b.Pen(cloth.Line.Thin(0.5f), 3, (8, -230), (62, -200), (92, -148));
        b.Pen(cloth.Line.Thin(0.5f), 3, (0, -230), (-54, -204), (-84, -152));
        b.Solid(cloth, Curve.Oval(6, -236, 9, 6), 3, 3);
        // The peak is left out from behind, where the head would hide it.
        if (view == View.Front)
        {
            b.Solid(band, Curve.Closed((-124, -126), (-112, -152), (-30, -162), (50, -150), (34, -132), (-36, -126),
                (-100, -108)), 3.6f, 6);
        }
    }

    public static void Cook(Brush b, View view, Material cloth, Material band)
    {
        // The puffs and the straight foot are joined into one outline, so no lines show where they
        // overlap.
        SKPath[] puffs = [Curve.Oval(-66, -214, 58, 48), Curve.Oval(66, -214, 60, 50), Curve.Oval(0, -236, 64, 52)];
        b.Solid(cloth, Curve.Union([.. puffs, Curve.Closed(Corner(-98, -190), Corner(102, -190), Corner(100, -150),
            Corner(-96, -150))]), 3.6f, 14);
        foreach (float x in new[] { -50f, -14, 24, 58 })
        {
            // The pleats fan out upwards: the one that starts at 58 ends at 69.6.
            b.Pen(cloth.Shade, 7, (x, -168), (x * 1.05f, -196), (x * 1.2f, -222));
        }

        b.Solid(band, Curve.Closed(Corner(-108, -172), (0, -160), Corner(112, -168), Corner(114, -130), (0, -122),
            Corner(-110, -134)), 3.6f, 8);
    }

    public static void MobCap(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed((-104, -146), (-116, -186), (-68, -230), (4, -240), (76, -228), (120, -180),
            (110, -140), (0, -150)), 3.6f, 13);
        foreach (float x in new[] { -70f, -34, 6, 46, 82 })
        {
            b.Pen(cloth.Shade, 6, (x, -154), (x * 0.95f, -176), (x * 0.8f, -198));
        }

        for (int i = 0; i < 9; i++)
        {
            // Nine ruffles lie 26.6 apart and are 32 wide, so they overlap. The sine lifts them
            // into an arch: by 0 at both ends and by 12 in the middle, where i is 4.
            b.Solid(cloth, Curve.Oval(-106 + i * 26.6f, -130 - 12 * MathF.Sin(i / 8f * MathF.PI), 16, 15), 3, 5);
        }

        b.Patch(band, Stroke.Along(Curve.Open((-111, -151), (0, -168), (116, -147)), _ => 12), 4);
    }

    public static void Scarf(Brush b, View view, Material cloth, Material band)
    {
        // From the front the outline runs back along the face and leaves it open; from behind it
        // is closed and carries the knot.
        if (view == View.Front)
        {
            var scarf = Curve.Closed(Corner(-108, -62), (-116, -130), (-84, -196), (0, -224), (86, -200), (120, -134), Corner(112, -50),
                (92, -96), (60, -138), (-12, -152), (-72, -134), (-96, -96));
            b.Solid(cloth, scarf, 3.6f, 12);
            new Print(PrintKind.Dots, band, 26).On(b, scarf);
            return;
        }

        var back = Curve.Closed((0, -224), (86, -200), (118, -134), (96, -60), Corner(20, -2), (-70, -50), (-114, -120), (-84, -196));
        b.Solid(cloth, back, 3.6f, 12);
        new Print(PrintKind.Dots, band, 26).On(b, back);
        Bow.Draw(b, cloth, 10, -30, 0.9f);
    }

    /// <summary>A long pointed cap that has flopped over; the pompom hangs at the side.</summary>
    public static void Nightcap(Brush b, View view, Material cloth, Material band)
    {
        // The tip hangs to one side, so it is mirrored to stay at the same ear from behind.
        b.Mirrored(view == View.Back, () =>
        {
            b.Solid(cloth, Curve.Closed((-104, -150), (-92, -214), (-20, -252), (70, -246), (146, -200), (164, -130), Corner(158, -86),
                (134, -120), (104, -160),
                (0, -156)), 3.6f, 13);
            b.Pen(cloth.Shade, 7, (60, -236), (110, -206), (134, -150));
            b.Solid(band, Curve.Oval(157, -72, 20, 20), 3.4f, 7);
        });
        // The band stands outside the mirrored part and is drawn the same in both views. It must
        // follow the cap to cover its lower edge.
        b.Solid(band, Stroke.Along(Curve.Open((-108, -142), (0, -160), (112, -138)), _ => 30), 3.4f, 7);
    }

    public static void Sailor(Brush b, View view, Material cloth, Material band)
    {
        // The ribbons hang on the side away from ahead: to the right in front and to the left from
        // behind. They come first, so that the cap covers their upper ends.
        float ahead = view == View.Front ? -1 : 1;
        b.Solid(band, Curve.Closed(Corner(-ahead * 84, -150), Corner(-ahead * 104, -146), (-ahead * 128, -104), Corner(-ahead * 134, -70),
            Corner(-ahead * 112, -84)), 3, 4);
        b.Solid(cloth, Curve.Closed((-110, -160), (-126, -196), (-84, -226), (4, -236), (92, -224), (134, -190), (114, -156), (0, -168)),
            3.6f, 11);
        b.Solid(cloth, Stroke.Along(Curve.Open((-108, -150), (0, -170), (112, -146)), _ => 32), 3.4f, 6);
        b.Patch(band, Stroke.Along(Curve.Open((-108, -146), (0, -166), (112, -142)), _ => 11), 3);
        if (view == View.Front)
        {
            b.Solid(band, Curve.Oval(4, -238, 13, 10), 3, 4);
        }
    }

    /// <summary>A kerchief knotted over the head.</summary>
    public static void Bandana(Brush b, View view, Material cloth, Material band)
    {
        // The knot and its ends are drawn before the wrap, which overlaps them where they are tied
        // on.
        b.Mirrored(view == View.Back, () =>
        {
            b.Solid(cloth, Curve.Closed(Corner(104, -128), (128, -112), Corner(144, -86), (132, -84), Corner(116, -96), (124, -70),
                Corner(112, -58), (100, -92)), 3.2f, 5);
            b.Solid(cloth, Curve.Oval(108, -122, 12, 11), 3.2f, 4);
        });
        var wrap = Curve.Closed((-110, -130), (-114, -178), (-62, -222), (6, -230), (74, -218), (118, -172), (112, -122), (0, -150));
        b.Solid(cloth, wrap, 3.6f, 12);
        new Print(PrintKind.Dots, band, 28).On(b, wrap);
        b.Inside(wrap, () => b.Line(Curve.Open((-112, -140), (0, -160), (114, -132)), cloth.Shade, 6));
    }

    /// <summary>An iron pot with a brim.</summary>
    public static void Kettle(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed((-98, -150), (-90, -210), (-50, -240), (4, -250), (62, -238), (100, -206), (106, -146), (0, -160)),
            3.6f, 14);
        b.Line(Curve.Open((2, -248), (view == View.Front ? -12 : 14, -200), (view == View.Front ? -16 : 20, -152)), cloth.Line.Thin(0.6f),
            3.4f);
        // The brim comes after the pot and covers its lower edge.
        b.Solid(cloth, Curve.Closed((-142, -128), (-90, -160), (0, -170), (94, -156), (148, -120), (96, -114), (0, -130), (-96, -118)),
            3.6f, 8);
        b.Patch(band, Stroke.Along(Curve.Open((-102, -158), (0, -172), (108, -154)), _ => 10), 3);
    }

    /// <summary>A flat round brim and a low crown: clergymen, ferrymen and travellers.</summary>
    public static void Round(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed((-158, -134), (-96, -168), (0, -176), (100, -164), (158, -126), (104, -110), (0, -124), (-106, -114)),
            3.6f, 8);
        b.Solid(cloth, Curve.Closed(Corner(-104, -146), (-102, -190), (-60, -220), (2, -228), (70, -218), (108, -186), Corner(112, -140),
            (0, -126)), 3.6f, 12);
        // The clip is a plain block wider than the crown, so the ribbon may stand out a little at
        // the sides, where in Straw it is cut at the crown.
        b.Inside(Curve.Closed((-120, -240), (130, -240), (130, -120), (0, -120), (-120, -124)), () =>
            b.Patch(band, Stroke.Along(Curve.Open((-116, -156), (0, -136), (122, -150)), _ => 17), 4));
    }
}
