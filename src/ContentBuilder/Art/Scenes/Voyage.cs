/*
 * Paints the pictures of a voyage and of harbour towns by layering shapes from back to front on
 * one canvas. A caller picks an entry of All, or calls Port with an isle, and both go through
 * Paint, which lays sky and sea, runs the scene's own drawing, adds a front swell and returns the
 * finished image. The scene helpers work in picture units and share the Art passed to them, with
 * its canvas and its Dice, while the weather held by the instance gives sky, water and swell their
 * look. Order of calls is depth: what is drawn later covers what came before.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>What befalls a ship on its way, each a picture of 480 x 270.</summary>
public sealed class Voyage(Weather weather) : Scenery(weather.Low)
{
    /// <summary>
    /// Picture units, in which all coordinates here are given. Paint multiplies them by
    /// Picture.Scale for the pixels of the image, so a change here moves the edges of the scene but
    /// not the things placed in it by number.
    /// </summary>
    public const int Width = 480, Height = 270;

    /// <summary>Height of the horizon.</summary>
    const float horizon = 150;

    /// <summary>By the names of the client's voyage events, with Fine for days without any, Result for a good end, and Sea behind all screens of the ship.</summary>
    public static readonly IReadOnlyDictionary<string, Func<SKImage>> All = new Dictionary<string, Func<SKImage>>
    {
        ["Sea"] = () => Paint(Weather.Fine, (sea, art) => sea.Gulls(art, 372, 74)),
        ["Fine"] = () => Paint(Weather.Fine, (sea, art) => { sea.Gulls(art, 372, 74); sea.Sailing(art, 236, 230, 1.1f); }),
        ["FairWind"] = () => Paint(Weather.Fine, (sea, art) => { sea.Sailing(art, 216, 230, 1.1f, -7); Gusts(art, 0.95f); }),
        ["FairWindFail"] = () => Paint(Weather.Calm, (sea, art) => { sea.Vessel(art, 240, 230, 1.1f, 0, new Hull { Rig = Rig.Slack }); }),
        ["Whale"] = () => Paint(Weather.Fine, (sea, art) =>
        {
            sea.Sailing(art, 128, 214, 0.9f);
            using (art.At(332, 214, 1.15f))
            {
                // Placed at the default point, because art.At has already moved and scaled the
                // canvas to where the whale belongs.
                WorldMap.Whale.Place(art.Canvas, default, 1, true);
            }

            sea.Gulls(art, 250, 66);
        }),
        ["Dolphins"] = () => Paint(Weather.Fine, (sea, art) =>
        {
            sea.Sailing(art, 312, 206, 1, -4);
            // The turn goes from -24 at the left over -4 to 24 at the right, so the three read as
            // stages of one leap.
            foreach (var (x, y, size, turn) in new[] { (70f, 196f, 0.8f, -24f), (150f, 214f, 1f, -4f), (214f, 232f, 0.86f, 24f) })
            {
                Dolphin(art, x, y, size, turn);
            }
        }),
        ["Fog"] = () => Paint(Weather.Calm, (sea, art) => { sea.Vessel(art, 240, 222, 1.08f, 0, new Hull { Rig = Rig.Slack }); Fog(art); }),
        ["Storm"] = () => Paint(Weather.Dark, (sea, art) => { Lightning(art, 372, 40); sea.Sailing(art, 226, 214, 1.15f, 14); Rain(art); }),
        ["Typhoon"] = () => Paint(Weather.Dark, (sea, art) => { sea.Spout(art, 356); sea.Sailing(art, 150, 226, 1.05f, 12); Rain(art); }),
        ["Pirate"] = () => Paint(Weather.Evening, (sea, art) =>
        {
            // The pirate keeps the default direction and the own ship passes true for right, so
            // they are drawn facing opposite ways, with the smoke and its ball in the gap between
            // x 136 and 360.
            sea.Vessel(art, 360, 196, 1.05f, 3, Hull.Pirate);
            sea.Smoke(art, 262, 150);
            sea.Sailing(art, 136, 232, 1.15f, -4, true);
        }),
        ["OutOfFuel"] = () => Paint(Weather.Calm, (sea, art) =>
        {
            sea.Vessel(art, 214, 226, 1.08f, 0, new Hull { Rig = Rig.Furled });
            // The drum is handed over as an action, not drawn at once, because Afloat must first
            // move and turn the canvas and afterwards lay water over it.
            sea.Afloat(art, 350, 222, () => Solids.Drum(art, 15, 0, 26, Palette.Wood), -24);
            sea.Afloat(art, 398, 240, () => Solids.Drum(art, 15, 0, 26, Palette.Wood), 64);
        }),
        ["AutoFuelCharge"] = () => Paint(Weather.Fine, (sea, art) =>
        {
            sea.Sailing(art, 168, 222, 1.06f);
            sea.Vessel(art, 356, 232, 0.8f, 0, new Hull { Stripe = Palette.Green, Rig = Rig.Furled, Cargo = true });
        }),
        ["BrokenShip"] = () => Paint(Weather.Calm, (sea, art) =>
        {
            sea.Vessel(art, 334, 200, 0.85f, 0, new Hull { Stripe = Palette.Green, Crest = Icon.Hammer });
            sea.Vessel(art, 156, 234, 1.08f, 9, new Hull { Rig = Rig.Broken });
        }),
        ["Retire"] = () => Paint(Weather.Evening, (sea, art) => { sea.Shore(art, 30); sea.Vessel(art, 318, 232, 1.08f, 2, new Hull { Rig = Rig.Torn }); }),
        ["Complete"] = () => Paint(Weather.Fine, (sea, art) => { sea.Shore(art, 0); sea.Sailing(art, 330, 226, 1.15f, -3); Confetti(art); }),
        ["Result"] = () => Paint(Weather.Fine, (sea, art) => { Rainbow(art); sea.Gulls(art, 110, 90); sea.Sailing(art, 240, 232, 1.12f, -5); Confetti(art); }),
    };

    /// <summary>
    /// Each call makes its own surface, Art and Voyage, so no picture depends on which others were
    /// painted before. The image returned belongs to the caller, who has to dispose it.
    /// </summary>
    static SKImage Paint(Weather weather, Action<Voyage, Art> scene)
    {
        const float scale = Picture.Scale;
        using var surface = SKSurface.Create(new SKImageInfo((int)(Width * scale), (int)(Height * scale)));
        // With the canvas scaled once here, all drawing after it can stay in units of 480 x 270.
        surface.Canvas.Scale(scale);
        var art = new Art(surface.Canvas, 3);
        var sea = new Voyage(weather);
        sea.Heaven(art);
        scene(sea, art);
        // Comes after the scene, so this nearest swell also covers the lower ends of rain, fog and
        // hulls that reach down to it.
        sea.Wave(art, 256, 1.5f, 5);
        // The snapshot stays valid after the surface is disposed at the end of this method.
        return surface.Snapshot();
    }

    /// <summary>The harbour town of an isle, with its own ship at the quay.</summary>
    public static SKImage Port(WorldMap.Isle isle) => Paint(Weather.Fine, (sea, art) =>
    {
        var hill = Shape.Smooth(-80, 150, 40, 108, 180, 92, 330, 98, 450, 120, 580, 150, 580, 214, -80, 214);
        art.Fill(hill, new(0, 92), new(0, 200), sea.Far(Palette.GrassLight, 0.15f), Palette.Grass.Base);
        foreach (var (x, y, size) in new[] { (24f, 132f, 0.42f), (70f, 118f, 0.36f), (330f, 108f, 0.34f), (398f, 120f, 0.4f), (452f, 138f, 0.46f) })
        {
            // The trees at x 70 and 398 are leafy, the others conifers. The choice hangs on the
            // exact x in the table above, so moving one of those two turns it into a conifer
            // unless this test is changed too.
            sea.Tree(art, x is 70 or 398 ? new Tree(Palette.Leaf) : new Conifer(Palette.Pine), x, y, size, 0.15f);
        }
        // The town stands on the quay as on the map, only nearer.
        foreach (var (make, x, y) in isle.Town)
        {
            // Offsets on the map are spread by 1.15 across and pressed to 0.8 in height around
            // (196, 178): a building at (20, -10) lands at (219, 170). Houses are drawn in the
            // order of isle.Town, so later ones cover earlier ones.
            sea.House(art, make(), 196 + x * 1.15f, 178 + y * 0.8f, 0.42f, 0);
        }

        var wall = Shape.Box(-10, 196, Width + 10, 222);
        art.Fill(wall, new(0, 196), new(0, 222), Palette.Stone[0.1f], Palette.Stone[-0.7f]);
        using (art.In(wall))
        {
            for (var row = 0; row < 2; row++)
            {
                // Starts at -1 because the second row is shifted by 13, about half a stone of 27.
                // Its first stone then begins at -14, still left of the wall's edge at -10, and
                // the clip cuts off what sticks out.
                for (var i = -1; i < 20; i++)
                {
                    art.Line(Shape.Box(i * 27 + row * 13, 198 + row * 12, i * 27 + 27 + row * 13, 210 + row * 12, 3), Palette.Stone[-0.8f].Alpha(0.55f), 1.3f);
                }
            }
        }

        art.Fill(Shape.Box(-10, 190, Width + 10, 199), new(0, 190), new(0, 199), Palette.Stone[0.6f], Palette.Stone[0.2f]);
        art.Line(Shape.Lines(false, new(-10, 199.5f), new(Width + 10, 199.5f)), Palette.Stone[-1], 1.6f);
        sea.Wave(art, 224, 0.6f, 4);
        sea.Wave(art, 238, 1, 2);
        foreach (var x in new[] { 40f, 120f, 210f })
        {
            using (art.At(x, 195))
            {
                Solids.Drum(art, 5, 0, 11, Palette.DarkWood);
            }
        }

        foreach (var (x, ramp) in new[] { (66f, Palette.Wood), (82f, Palette.Sky), (74f, Palette.Wood) })
        {
            // The barrel at 74, midway between 66 and 82, is set 20 higher and comes last in the
            // table, so it seems to rest on the other two.
            using (art.At(x, x == 74 ? 174 : 194))
            {
                Solids.Drum(art, 8.5f, 0, 15, ramp);
            }
        }

        sea.Vessel(art, 382, 240, 0.94f, -2, new Hull { Stripe = isle.Colour, Crest = isle.Emblem });
    });

    /// <summary>
    /// Sky, glow and clouds come first, then the water from the horizon down, which hides any part
    /// of a cloud hanging below it. The swells follow last.
    /// </summary>
    void Heaven(Art art)
    {
        var all = Shape.Box(0, 0, Width, Height);
        art.Fill(all, new(0, 0), new(0, horizon), weather.High, weather.Low);
        if (!weather.Gloomy)
        {
            art.Glow(all, new(70, 20), 260, Hue.Hex(0xFFFBEE).Alpha(0.85f), Hue.Hex(0xFFFBEE).Alpha(0.25f), Hue.Hex(0xFFFBEE).Alpha(0));
        }

        foreach (var (x, y, size) in new[] { (60f, 74f, 0.5f), (270f, 48f, 0.62f), (430f, 92f, 0.5f), (160f, 118f, 0.28f) })
        {
            if (weather.Gloomy)
            {
                // Gloomy weather uses the same four places as the fair clouds, but higher and
                // larger: (270, 48) at 0.62 becomes (270, 28) at about 1.05.
                Gloom(art, x, y - 20, size * 1.7f);
            }
            else
            {
                Cloud(art, x, y, size);
            }
        }

        // The top of the water takes in 35% of the sky's low colour, so that sea and sky come
        // close to each other at the horizon.
        art.Fill(Shape.Box(0, horizon, Width, Height), new(0, horizon), new(0, Height), Hue.Mix(weather.Sea[0.4f], weather.Low, 0.35f), weather.Sea[0], weather.Sea[-0.35f]);
        art.Line(Shape.Lines(false, new(0, horizon), new(Width, horizon)), Palette.Foam.Alpha(0.5f), 1.4f);
        for (var i = 0; i < 5; i++)
        {
            // Drawn from far to near, with growing size and gaps: y is 162, 170.4, 185.6, 207.6
            // and 236.4, while size rises from 0.3 to 1.18. The reverse order would let far water
            // cover near crests.
            Wave(art, horizon + 12 + i * i * 3.4f + i * 5, 0.3f + i * 0.22f, i);
        }
    }

    static void Gloom(Art art, float x, float y, float size)
    {
        using var here = art.At(x, y, size);
        var puff = Shape.Cloud(art.Dice, 0, 0, 84, 30, 11);
        art.Fill(puff, new(0, -34), new(0, 34), Hue.Hex(0x8795B4), Hue.Hex(0x4C5A85));
    }

    /// <summary>A line of swell with foam on its crests, and the water before it.</summary>
    void Wave(Art art, float y, float size, int seed)
    {
        // Height grows straight with size but the distance between crests only with its root: 68
        // at size 1, still about 44 at size 0.3.
        float high = weather.Swell * size, step = 52 * MathF.Sqrt(size) + 16;
        var dice = new Dice(seed + 3);
        // The array fixes the random heights and leans, since Body reads them twice and both
        // outlines must have the same crests. The row covers the whole width for any seed: at size
        // 1 and seed 2 it has 11 crests, with X from -114 to 566.
        var crests = Enumerable.Range(-1, (int)(Width / step) + 4).Select(i => (X: i * step - seed * 23 % step, High: high * dice.Between(0.45f, 1.15f), Lean: dice.Between(0.36f, 0.5f))).ToArray();
        SKPath Body(float drop)
        {
            var b = new SKPathBuilder();
            // Each crest gives two points, a trough at X and a peak further right by Lean. A
            // positive drop lowers the peaks by its full amount but the troughs by only 0.4.
            b.AddPath(Shape.Curve([.. crests.SelectMany(c => new[] { c.X, y + high * 0.5f + (drop > 0 ? 0.4f : 0), c.X + step * c.Lean, y + high * 0.5f - c.High + drop })]), SKPathAddMode.Append);
            b.LineTo(Width + step * 3, Height + 20);
            b.LineTo(-step * 3, Height + 20);
            b.Close();
            return b.Detach();
        }

        var body = Body(0);
        // The last colour is fully transparent, so the wave melts into the water already painted
        // below it and leaves no hard edge.
        art.Fill(body, new(0, y - high * 0.6f), new(0, y + 34 * size + high + 8), weather.Sea[0.42f - size * 0.2f], weather.Sea[0.05f - size * 0.25f], weather.Sea[-0.1f - size * 0.25f].Alpha(0));
        // Foam is what remains of the body when a copy with lowered peaks is taken away: a strip
        // thick on the crests and thin in the troughs. The cap on alpha matters for the front
        // swell, where size 1.5 would give 1.05.
        art.Fill(body.Minus(Body(1.4f + 2.2f * size + high * 0.12f)), Palette.Foam.Alpha(Math.Min(1, 0.6f + size * 0.3f)));
        for (var i = 0; i < 9; i++)
        {
            // These dashes use the shared art.Dice, not the wave's own, so they do not follow from
            // the seed as the crests do.
            float x = art.Dice.Between(0, Width), w = art.Dice.Between(5, 13) * (0.5f + size), dy = 8 * size + high * 0.6f;
            art.Line(Shape.Curve(x - w, y + dy + 1.6f * size, x, y + dy, x + w, y + dy + 1.6f * size), Palette.Foam.Alpha(0.5f), 1.3f * (0.5f + size));
        }
    }

    void Sailing(Art art, float x, float y, float size, float lean = 0, bool right = false) => Vessel(art, x, y, size, lean, new Hull(), right);

    /// <summary>A ship in the swell, its water line at y.</summary>
    void Vessel(Art art, float x, float y, float size, float lean, Hull hull, bool right = false)
    {
        // The hull is drawn upright into a picture of its own, which is then leaned, mirrored and
        // clipped as a whole. Parts outside this frame have no room in it.
        var ship = Picture.Draw(new(-130, -190, 130, 40), hull.Draw);
        // Water laps over the foot of the hull.
        using var here = art.At(x, y, size);
        float[] lap = [-90, 0, -66, -6, -44, -1, -20, -5, 6, 0, 34, -5, 58, 0, 82, -6, 100, 0];
        var above = new SKPathBuilder();
        above.AddPath(Shape.Curve(lap), SKPathAddMode.Append);
        // Joins the ends of the water line around a wide box above it. The closed shape is the
        // part of the ship left visible, and whatever lies under the line is cut off.
        foreach (var (ax, ay) in new[] { (200f, 0f), (200f, -300f), (-200f, -300f), (-200f, 0f) })
        {
            above.LineTo(ax, ay);
        }

        above.Close();
        art.Fill(Shape.Ellipse(0, 6, 86, 11), weather.Sea.Deep.Alpha(0.4f), 4);
        // The clip is set before the lean, so the ship tilts while its water line stays level.
        // Swapped, the water would tilt with the ship.
        using (art.In(above.Detach())) using (art.At(0, 0, 1, lean))
        {
            ship.Place(art.Canvas, default, 1, right);
        }

        // Leaves out the first and last point, two numbers each, so the foam runs from x -66 to 82
        // and not out to the ends of the clip line at -90 and 100.
        art.Line(Shape.Curve(lap[2..^2]), Palette.Foam, 3.4f);
        art.Line(Shape.Curve(-56, 8, -24, 5, 12, 9, 48, 5), Palette.Foam.Alpha(0.6f), 2.2f);
    }

    void Afloat(Art art, float x, float y, Action thing, float turn)
    {
        using (art.At(x, y, 0.9f, turn))
        {
            thing();
        }

        // Drawn outside the block above, so the water lies level whatever the turn of the thing.
        // It hides the lower part without a clip and fades out downwards, for y 222 between 218
        // and 242.
        art.Fill(Shape.Smooth(x - 26, y, x, y - 5, x + 26, y, x + 18, y + 22, x - 18, y + 22), new(0, y - 4), new(0, y + 20), weather.Sea[0], weather.Sea[-0.15f].Alpha(0));
        art.Line(Shape.Curve(x - 26, y, x - 12, y - 4, x, y - 1, x + 12, y - 5, x + 26, y), Palette.Foam, 2.2f);
    }

    /// <summary>A shore with some houses at the left, with a quay towards the ship.</summary>
    void Shore(Art art, float haze)
    {
        var hill = Shape.Smooth(-60, 130, 30, 112, 120, 118, 206, 152, 236, 176, 180, 186, -60, 196);
        // Haze is given in percent: 30 becomes 0.3 for all colours and buildings of the shore, and
        // 0 leaves them clear.
        var far = haze / 100;
        art.Fill(hill.Moved(3, 5), weather.Sea.Deep.Alpha(0.4f), 3);
        art.Fill(hill, new(0, 110), new(0, 186), Far(Palette.GrassLight, far), Far(Palette.Grass.Base, far));
        art.Line(hill, Far(Palette.Soil.Base, far), 3);
        Tree(art, new Conifer(Palette.Pine), 16, 128, 0.3f, far);
        Tree(art, new Tree(Palette.Leaf), 112, 134, 0.3f, far);
        House(art, TownBuildings.Windmill, 44, 150, 0.34f, far);
        House(art, TownBuildings.FamilyHouse, 96, 164, 0.36f, far);
        House(art, Monuments.Lighthouse, 178, 168, 0.4f, far);
        using (art.At(196, 172, 0.6f))
        {
            // Mirrors the jetty so that it points right, to the ship. The flip must stay within
            // this block, or the ship drawn next would be mirrored as well.
            art.Canvas.Scale(-1, 1);
            Harbour.Jetty(art, 1.8f);
        }
    }

    void Gulls(Art art, float x, float y)
    {
        foreach (var (dx, dy, size) in new[] { (0f, 0f, 1f), (34f, -16f, 0.8f), (60f, 8f, 0.65f) })
        {
            using (art.At(x + dx, y + dy, size))
            {
                // The same curve in ink, 5.4 wide, lies under the white one of 3, which leaves a
                // rim of 1.2 on either side.
                art.Line(Shape.Curve(-18, -5, -9, -10, 0, 0, 9, -10, 18, -5), Palette.Ink.Alpha(0.8f), 5.4f);
                art.Line(Shape.Curve(-18, -5, -9, -10, 0, 0, 9, -10, 18, -5), SKColors.White, 3);
            }
        }
    }

    static void Gusts(Art art, float alpha)
    {
        foreach (var (x, y, size) in new[] { (330f, 76f, 1f), (368f, 128f, 0.8f), (300f, 186f, 0.7f), (60f, 120f, 0.66f) })
        {
            using (art.At(x, y, size))
            {
                // One curve serves both lines below, the wide blue one giving the white one an
                // edge against a bright sky. All three strokes scale with alpha, so a gust fades
                // as a whole.
                var gust = Shape.Curve(104, 6, 50, 0, 0, 4, -34, 2, -50, -12, -38, -24, -24, -16, -30, -8);
                art.Line(gust, Palette.Sky[-0.2f].Alpha(0.5f * alpha), 7);
                art.Line(gust, SKColors.White.Alpha(alpha), 4);
                art.Line(Shape.Curve(90, 18, 40, 14, 4, 18), SKColors.White.Alpha(alpha * 0.8f), 3);
            }
        }
    }

    /// <summary>In the middle of a leap to the left, with the spray of where it left the water.</summary>
    static void Dolphin(Art art, float x, float y, float size, float turn)
    {
        foreach (var (dx, dy, r) in new[] { (26f, 2f, 7f), (36f, 4f, 5f), (18f, 5f, 5f), (30f, -9f, 3f), (40f, -5f, 2.4f) })
        {
            // The spray is drawn outside the turned block and scaled by hand, so it stays on the
            // water at y however the body is turned. It lies to the right, behind the leap.
            art.Fill(Shape.Circle(x + dx * size, y + dy * size, r * size), Palette.Foam.Alpha(0.9f));
        }

        var skin = Palette.Blue.Toward(Palette.Glass, 0.6f);
        // Lifts the body by 22 units of its own size above y, which is the height of the water and
        // not of the dolphin.
        using (art.At(x, y - 22 * size, size, turn))
        using (art.Edged(Hue.Outline(skin.Base), new SKRect(-80, -60, 80, 60), 1.8f))
        {
            // Tail and back fin come before the body, which covers their roots. The flipper comes
            // after it, as it lies on the near side.
            art.Solid(Shape.Smooth(30, 4, 50, -6, 56, 4, 46, 10, 50, 22, 36, 14), skin.Tint(-0.15f), 0.8f);
            art.Solid(Shape.Smooth(2, -16, 14, -34, 20, -30, 18, -12), skin.Tint(-0.15f), 0.8f);
            var body = Shape.Smooth(-52, 4, -40, -2, -34, -12, -12, -20, 14, -16, 36, 2, 40, 10, 14, 8, -14, 10, -36, 10);
            art.Solid(body, skin);
            using (art.In(body))
            {
                // The pale belly is drawn larger than needed, and the clip to the body gives it
                // its lower edge.
                art.Fill(Shape.Smooth(-54, 6, -30, 4, 0, 3, 30, 9, 20, 22, -44, 20), Palette.Foam);
            }

            art.Solid(Shape.Smooth(-12, 4, 2, 4, 6, 22, -4, 18), skin.Tint(-0.1f), 0.8f);
            art.Fill(Shape.Circle(-30, -3, 2.6f), Palette.Ink);
            art.Line(Shape.Curve(-50, 5, -42, 5, -36, 2), Palette.Ink.Alpha(0.7f), 1.5f);
        }
    }

    static void Fog(Art art)
    {
        foreach (var (x, y, wide, high, alpha) in new[] { (120f, 120f, 260f, 34f, 0.7f), (380f, 150f, 240f, 30f, 0.75f), (210f, 186f, 300f, 30f, 0.7f), (420f, 214f, 220f, 26f, 0.65f), (90f, 232f, 260f, 30f, 0.7f), (330f, 90f, 220f, 26f, 0.55f) })
        {
            // The table's wide is halved here but high is used as it stands, so 260 and 34 go in
            // as 130 and 34.
            art.Fill(Shape.Ellipse(x, y, wide * 0.5f, high), SKColors.White.Alpha(alpha), 16);
        }

        art.Fill(Shape.Box(-10, -10, Width + 10, Height + 10), SKColors.White.Alpha(0.2f));
    }

    static void Rain(Art art)
    {
        for (var i = 0; i < 90; i++)
        {
            // Streaks slant to the left by 0.4 of their length, up to 10.4 units, so x starts as
            // far out as 520 to keep the right edge from staying dry.
            float x = art.Dice.Between(-20, Width + 40), y = art.Dice.Between(-10, Height), length = art.Dice.Between(12, 26);
            art.Line(Shape.Lines(false, new(x, y), new(x - length * 0.4f, y + length)), Palette.Foam.Alpha(0.45f), 1.5f);
        }
    }

    static void Lightning(Art art, float x, float y)
    {
        // The lowest point is 96 below y, so with y at 40 the bolt ends at 136, just above the
        // horizon.
        var bolt = Shape.Poly(1, x, y, x + 18, y, x + 6, y + 36, x + 20, y + 34, x - 12, y + 96, x - 2, y + 52, x - 16, y + 54);
        art.Fill(bolt, Palette.Gold.Base.Alpha(0.8f), 10);
        art.Line(bolt, Palette.Ink, 3.4f);
        art.Solid(bolt, Palette.Gold.Tint(0.3f), 0.5f, 0);
    }

    /// <summary>A waterspout.</summary>
    void Spout(Art art, float x)
    {
        // Half the width of the funnel at k, which runs from 0 at the water to 1 at the top: 14,
        // then about 37 at 0.5, and 84. Mid gives the swaying middle line for the same k, from y
        // 186 up to 6.
        float Wide(float k) => 14 + 70 * MathF.Pow(k, 1.6f);
        SKPoint Mid(float k) => new(x + 20 * MathF.Sin(k * 4), 186 - k * 180);
        // Goes up the left side and back down the right, so the outline runs around once without
        // crossing itself.
        var funnel = Shape.Smooth([.. Enumerable.Range(0, 9).Select(i => new SKPoint(Mid(i / 8f).X - Wide(i / 8f), Mid(i / 8f).Y)), .. Enumerable.Range(0, 9).Select(i => new SKPoint(Mid(1 - i / 8f).X + Wide(1 - i / 8f), Mid(1 - i / 8f).Y))], true);
        art.Line(funnel, Hue.Shade(Palette.Blue.Deep, 0.8f).Alpha(0.6f), 4);
        art.Fill(funnel, new(x - 60, 0), new(x + 70, 0), Hue.Hex(0xB6C5DC), Hue.Hex(0x7486B0), Hue.Hex(0x53628F));
        using (art.In(funnel))
        {
            for (var i = 0; i < 13; i++)
            {
                var k = i / 12f;
                SKPoint m = Mid(k);
                float w = Wide(k);
                // The bands reach 1.1 times the half width on both sides, so they meet the
                // funnel's edge everywhere, and the clip trims the rest.
                art.Line(Shape.Curve(m.X - w * 1.1f, m.Y - 4, m.X - w * 0.4f, m.Y + w * 0.2f + 3, m.X + w * 0.5f, m.Y + w * 0.16f, m.X + w * 1.1f, m.Y - 9), (i % 2 == 0 ? Palette.Foam : Hue.Hex(0x465382)).Alpha(0.55f), 2.4f + k * 4);
            }
        }

        for (var i = 0; i < 12; i++)
        {
            var a = i / 12f * MathF.Tau;
            // Twelve puffs on a flat ring, 36 wide and 9 high to each side, around the foot at y
            // 186. They come last to hide where the funnel meets the sea.
            art.Fill(Shape.Circle(x + MathF.Cos(a) * 36, 186 + MathF.Sin(a) * 9, art.Dice.Between(6, 11)), Palette.Foam.Alpha(0.85f), 0.8f);
        }
    }

    void Smoke(Art art, float x, float y)
    {
        foreach (var (dx, dy, r) in new[] { (28f, 6f, 13f), (10f, -4f, 17f), (-10f, 6f, 12f) })
        {
            art.Solid(Shape.Cloud(art.Dice, x + dx, y + dy, r, r * 0.9f, 7), Palette.Stone.Tint(0.4f), 0.6f);
        }

        // The ball flies to the left, away from the puffs, and the two short strokes trail at its
        // right. With x at 262 it is at 218.
        art.Solid(Shape.Circle(x - 44, y + 2, 6), Palette.Iron);
        foreach (var dy in new[] { -4f, 3f })
        {
            art.Line(Shape.Lines(false, new(x - 34, y + 2 + dy), new(x - 22, y + 2 + dy)), Palette.White[0], 2);
        }
    }

    static void Rainbow(Art art)
    {
        SKColor[] bands = [Palette.Red[0.2f], Palette.Orange[0.2f], Palette.Gold[0.2f], Palette.Green[0.2f], Palette.Sky[0.2f], Palette.Plum[0.3f]];
        using (art.In(Shape.Box(0, 0, Width, horizon)))
        {
            for (var i = 0; i < bands.Length; i++)
            {
                // The centre lies 20 below the horizon and the clip ends at the horizon, so just
                // the arch shows. Bands are 8 apart but 8.4 wide, and the small overlap keeps gaps
                // from opening between them.
                art.Line(Shape.Ellipse(240, horizon + 20, 206 - i * 8, 150 - i * 8), bands[i].Alpha(0.6f), 8.4f);
            }
        }
    }

    static void Confetti(Art art)
    {
        for (var i = 0; i < 54; i++)
        {
            float x = art.Dice.Between(8, Width - 8), y = art.Dice.Between(4, 140);
            using (art.At(x, y, art.Dice.Between(0.7f, 1.2f), art.Dice.Between(0, 180)))
            {
                // Every third piece is a disc, 18 of the 54, and the others are small strips. The
                // turn set above is seen on the strips alone.
                art.Fill(i % 3 == 0 ? Shape.Circle(0, 0, 2.6f) : Shape.Box(-4, -2, 4, 2, 1), art.Dice.Pick(Palette.Red, Palette.Gold, Palette.Sky, Palette.Green, Palette.Blossom)[0.15f]);
            }
        }
    }
}
