/*
 * Draws outdoor tools in layers on the given brush, with the grip at the origin, y growing
 * downwards and the working end mostly to the left. Within a method the order of calls decides
 * what is in front, and handles, blades and bands overlap on purpose so that no gap shows at a
 * joint. PouringCan builds on WateringCan; the others stand alone. PropBox makes the picture keys
 * from the method names, so a rename also changes a key.
 */
using static Marrowby.ContentBuilder.People.Knot;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>Tools for field, forest, shore and mine. The origin is the place of the grip.</summary>
public static class FieldTools
{
    public static void WateringCan(Brush b)
    {
        // The handle passes close to the origin, and its ends at y 20 and 30 are hidden by the
        // body painted later.
        b.Wire(Steel, 7, (-30, 20), (-22, -2), (4, -8), (28, 6), (30, 30));
        b.Solid(Steel, Curve.Closed(Corner(-26, 52), (-50, 34), Corner(-76, -4), Corner(-84, 4), (-62, 46), Corner(-26, 74)), 3.2f, 4);
        b.Solid(Brass, Curve.Closed(Corner(-68, -16), (-90, -6), Corner(-98, 14), Corner(-88, 12), Corner(-70, -4)), 3.2f, 4);
        // Painted after the spout, whose root at x -26 reaches behind the body's left side near
        // -33.
        b.Solid(Steel, Curve.Closed(Corner(-32, 20), (0, 14), Corner(33, 20), Corner(37, 76), (0, 85), Corner(-35, 76)), 3.4f, 10);
        b.Patch(Red, Curve.Closed(Corner(-34, 42), (0, 48), Corner(35, 42), Corner(36, 56), (0, 62), Corner(-35, 56)));
    }

    public static void PouringCan(Brush b)
    {
        // Reuses the full can, so a change there shows here too. Only the drops are added, and
        // they must stay near the rose around x -98 if the spout is moved.
        WateringCan(b);
        foreach (var (x, y) in new[] { (-100, 6), (-110, 24), (-94, 26), (-104, 46), (-116, 48), (-98, 64) })
        {
            b.Solid(Water, Curve.Oval(x, y, 3.6f, 6, 14), 1.8f, 2);
        }
    }

    public static void Sickle(Brush b)
    {
        b.Solid(Steel, Curve.Closed(Corner(5, -24), (8, -58), (-20, -88), (-58, -82), Corner(-78, -54), (-56, -68), (-26, -66), (-8, -48),
            Corner(-6, -22)), 3.2f, 5);
        // The handle starts at y -26 and overlaps the blade's root, which ends at about -23; the
        // brass band then covers the joint from -30 to -21.
        b.Pole(Wood, -26, 34, 12);
        b.Patch(Brass, Box(-7, -30, 7, -21, 2), 2);
    }

    public static void Hoe(Brush b)
    {
        b.Pole(Wood, -172, 96);
        // The blade's socket spans y -182 to -164 and is painted over the handle's top at -172.
        b.Solid(Steel, Curve.Closed(Corner(9, -182), Corner(7, -164), (-26, -160), Corner(-52, -138), Corner(-60, -150), (-40, -176)),
            3.2f, 6);
    }

    public static void Axe(Brush b)
    {
        // A closed outline instead of a pole, because the handle bends and widens towards its
        // lower end.
        b.Solid(Wood, Curve.Closed(Corner(-5, -120), Corner(6, -120), (4, -40), (8, 30), Corner(6, 58), Corner(-8, 58), (-5, 20),
            (-6, -40)), 3, 4);
        b.Solid(Steel, Curve.Closed(Corner(12, -122), Corner(12, -92), (-14, -88), Corner(-54, -66), (-62, -104), Corner(-54, -138),
            (-16, -120)), 3.4f, 9);
        // The highlight follows the cutting edge a little inside it: x -59 against -62 at the
        // widest point.
        b.Pen(Steel.Light, 5, (-56, -76), (-59, -104), (-54, -128));
    }

    public static void Pickaxe(Brush b)
    {
        b.Pole(Wood, -138, 62, 11);
        b.Solid(Iron, Curve.Closed(Corner(-84, -96), (-44, -138), (0, -150), (46, -140), Corner(86, -104), (44, -122), (0, -128),
            (-44, -118)),
            3.4f, 6);
        // Covers the crossing of handle and head, so it has to come last.
        b.Patch(Iron, Box(-12, -152, 12, -124, 4), 4);
    }

    /// <summary>The rod leans forward; line, float and all.</summary>
    public static void FishingRod(Brush b)
    {
        // The tip at (-150, -236) is also where the line starts, so both points must be changed
        // together.
        b.Wire(Wood, 5, (6, 44), (-26, -60), (-84, -170), (-150, -236));
        b.Wire(DarkWood, 9, (6, 46), (-4, 6), (-10, -18));
        b.Solid(Brass, Curve.Oval(6, 22, 10, 10), 3, 4);
        b.Line(Curve.Open((-150, -236), (-172, -120), (-170, 60)), ((Ink)"#FFFFFF").Thin(0.85f), 2.4f);
        // The float's top at y 56 covers the end of the line at 60.
        b.Solid(Red, Curve.Oval(-170, 66, 8, 10), 2.6f, 4);
        // Paints the lower part of the float white; the oval ends at y 76, exactly where the red
        // one does.
        b.Fill(Curve.Oval(-170, 72, 7, 4), White.Base);
    }

    /// <summary>The rod on the way home, its line wound up.</summary>
    public static void WoundRod(Brush b)
    {
        // Built like FishingRod but with its own, straighter points, so a change to the rod's
        // thickness or reel has to be made in both.
        b.Wire(Wood, 5, (0, 50), (0, -60), (-4, -170), (-14, -250));
        b.Wire(DarkWood, 9, (0, 52), (0, 12), (0, -18));
        b.Solid(Brass, Curve.Oval(14, 22, 10, 10), 3, 4);
        b.Solid(Red, Curve.Oval(4, -84, 7, 9), 2.6f, 3);
    }

    /// <summary>It fires a cork on a string. The hares are said to laugh.</summary>
    public static void Popgun(Brush b)
    {
        b.Solid(Red, Curve.Closed(Corner(-118, -24), Corner(-10, -17), Corner(-10, 5), Corner(-118, -5)), 3.2f, 5);
        b.Solid(Gold, Curve.Closed(Corner(-118, -28), Corner(-118, -2), Corner(-142, 5), Corner(-142, -37)), 3.2f, 5);
        b.Solid(Gold, Box(-66, -24, -54, 2, 2), 2.6f, 3);
        // The stock starts at x -46 and is painted over the barrel's rear end at -10, which would
        // otherwise show as a cut edge.
        b.Solid(Wood, Curve.Closed(Corner(-46, -4), Corner(0, -16), (30, -8), Corner(72, 4), Corner(66, 42), (30, 18), (0, 12),
            Corner(-46, 8)),
            3.4f, 8);
        // The string starts just inside the muzzle and ends at x -168, within the cork from -178
        // to -160, which is painted next and hides that end.
        b.Line(Curve.Open((-140, -14), (-152, 16), (-168, -2)), Red.Base, 5);
        b.Solid("#D8A66B", Box(-178, -16, -160, 2, 4), 3, 4);
    }

    public static void FeedBucket(Brush b)
    {
        b.Wire(Iron, 4, (-30, 22), (-20, -4), (0, -12), (20, -4), (30, 22));
        // The feed is a whole oval from y 8 to 32. The bucket's front, painted next with its rim
        // dipping to 30, hides the lower part, so the bucket looks filled.
        b.Solid("#F3D27A", Curve.Oval(0, 20, 29, 12), 3, 4);
        b.Solid(Wood, Curve.Closed(Corner(-34, 20), (0, 30), Corner(34, 20), Corner(26, 74), (0, 80), Corner(-26, 74)), 3.4f, 9);
        b.Patch(Iron, Curve.Closed(Corner(-32, 34), (0, 43), Corner(32, 34), Corner(30, 43), (0, 52), Corner(-30, 43)), 3);
    }

    public static void Shovel(Brush b)
    {
        b.Pole(Wood, -40, 118);
        b.Solid(Steel, Curve.Closed(Corner(-20, 106), (0, 100), Corner(20, 106), (22, 140), Corner(0, 170), (-22, 140)), 3.2f, 7);
        // The crossbar covers the shaft's upper end at y -40.
        b.Solid(Wood, Box(-17, -50, 17, -38, 5), 3, 4);
    }

    public static void Turnip(Brush b)
    {
        // The leaves surround the origin, so the turnip hangs from the hand by them. The root
        // comes next and covers their lower ends.
        b.Solid(Green, Curve.Closed(Corner(-3, 14), (-24, -10), Corner(-26, -26), (-6, -8), Corner(2, -34), (8, -8), Corner(26, -24),
            (20, -2)), 3, 5);
        b.Solid("#F3E3F0", Curve.Closed((-26, 26), (0, 10), (26, 26), (14, 50), Corner(0, 70), (-14, 50)), 3.4f, 8);
        b.Pen(((Material)"#D98AB8").Base.Thin(0.7f), 9, (-18, 22), (0, 15), (18, 22));
    }
}
