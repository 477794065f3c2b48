/*
 * Builds and paints sailing ships from a few measures: a ship is an immutable record, with
 * ready-made kinds and trade grades that differ in their settings. Draw turns positions along the
 * keel into screen points through one local function, which combines Width, Sheer and the
 * direction of travel. It paints the hull from the flanks up to the deck, then the cabin, bowsprit
 * and patches, and last the masts and funnel sorted by depth. Mast, Chimney and Patches do their
 * work at points that Draw hands them, so they follow the hull when its shape changes.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// Sailing ships that keep to the tiles: the bow looks to the lower left, or, seen from behind, to the upper right. The middle of
/// the waterline is at 0, 0. Length and beam are tiles.
/// </summary>
public sealed record Ship(float Length, float Beam)
{
    public Ramp Hull { get; init; } = Palette.Wood;
    public Ramp Stripe { get; init; } = Palette.Red;
    public Ramp Sail { get; init; } = Palette.Cream;
    /// <summary>
    /// Mast number Masts / 2, rounded down, is the main one and bears the crest: the only mast of
    /// one, the second of two or of three.
    /// </summary>
    public int Masts { get; init; } = 2;
    /// <summary>
    /// Height of the flank amidships, from waterline to deck. Stripe, planks, windows and patches
    /// are fractions of it, and Sheer adds to it towards the ends.
    /// </summary>
    public float Side { get; init; } = 24;
    public Action<Art>? Crest { get; init; }

    /// <summary>Where its funnel stands, -1 at the stern and 1 at the bow; none for a ship that burns no coal.</summary>
    public float? Funnel { get; init; }

    /// <summary>0 for a sound ship, 1 for torn sails, 2 for one that hardly floats.</summary>
    public int Wear { get; init; }

    /// <summary>
    /// Like the other ready-made ships, this is a new record on each read; a variant can be made
    /// with a with expression.
    /// </summary>
    public static Ship Trader => new(2.5f, 0.86f) { Crest = Icon.Scissors, Stripe = Palette.Blue };
    public static Ship FishingBoat => new(1.2f, 0.5f) { Masts = 1, Side = 13, Stripe = Palette.Sky, Crest = Icon.Fish };

    public static Ship Pirate => new(2.4f, 0.84f) { Hull = Palette.DarkWood, Sail = Palette.Iron, Stripe = Palette.Plum, Crest = Icon.Bones };
    public static Ship Workshop => new(1.8f, 0.7f) { Masts = 1, Stripe = Palette.Green, Crest = Icon.Hammer };

    /// <summary>The trade fleet's grades, from a small trader to a galleon.</summary>
    public static Ship Grade(int grade) => new(1.7f + grade * 0.28f, 0.62f + grade * 0.08f)
    {
        Masts = grade < 2 ? 1 : grade < 4 ? 2 : 3,
        Side = 17 + grade * 3,
        Funnel = grade < 2 ? -0.55f : grade < 4 ? -0.24f : -0.72f,
        Stripe = grade switch { 0 => Palette.Red, 1 => Palette.Green, 2 => Palette.Blue, 3 => Palette.Plum, _ => Palette.Gold },
        Sail = grade < 4 ? Palette.Cream : Palette.White,
        Hull = grade < 3 ? Palette.Wood : Palette.DarkWood,
        Crest = grade < 4 ? Icon.Love : Icon.Crown,
    };

    /// <summary>
    /// Paints the ship around the middle of its waterline. The steps must keep their order, since
    /// there is no depth test: each covers part of what came before.
    /// </summary>
    public void Draw(Art art, bool away)
    {
        // way turns the keel around: at 1 the bow lies towards the lower left, at -1 towards the
        // upper right. Positions along the ship can thus be given from stern to bow in both views.
        float way = away ? -1 : 1, half = Length / 2, b = Beam / 2;
        // Along the keel: k is -1 at the stern and 1 at the bow.
        SKPoint P(float k, float side, float up) => Iso.At(side * b * Width(k), k * half * way, up + Sheer(k));
        // Fifteen points from stern to bow along one flank, the sign of side choosing which. grow
        // pulls the line towards the keel; with 0.82 the hull is narrower at the water than at the
        // deck.
        SKPoint[] Line(float side, float up, float grow = 1) => [.. Enumerable.Range(0, 15).Select(i => P(-1 + i / 7f, side * grow, up))];
        var near = Shape.Lines(true, [.. Line(1, Side), .. Line(1, 0, 0.82f).Reverse()]);
        art.Solid(near, Hull.Shaded(0.3f), 0.5f);
        using (art.In(near))
        {
            art.Fill(Shape.Lines(true, [.. Line(1, Side * 0.36f), .. Line(1, -4).Reverse()]), Stripe.Shaded(0.3f)[0]);
            foreach (var up in new[] { 0.36f, 0.66f })
            {
                art.Line(Shape.Lines(false, Line(1, Side * up)), Hull[-0.9f], 1.6f);
            }

            // Spreads the ports over 1.3 of the keel's range of 2, starting at -0.7. A length of
            // 2.5 gives five of them, 0.26 apart, from -0.7 to 0.34. Ships of length 2 or less get
            // none.
            for (var i = 0; i < Length * 2; i++)
            {
                var p = P(-0.7f + i * 1.3f / (Length * 2), 0.96f, Side * 0.52f);
                if (Length > 2)
                {
                    art.Fill(Shape.Ellipse(p.X, p.Y, 4, 3.6f), Palette.Gold[-0.3f]);
                    art.Fill(Shape.Ellipse(p.X, p.Y, 2.6f, 2.4f), Hue.Shade(Palette.Ink, 0.8f));
                }
            }
        }

        if (away)
        {
            var stern = Shape.Lines(true, P(-1, -1, Side), P(-1, 1, Side), P(-1, 0.8f, 0), P(-1, -0.8f, 0));
            art.Solid(stern, Hull, 0.5f);
            // Town.Side has to be spelled out because Side alone means the height of this ship's
            // flank. For a Trader the stern is about 47 wide, and its windows are centred at about
            // 14 and 33, evenly about the middle.
            using (art.In(new Facade(Town.Side.Left, P(-1, -1, 0), 2 * b * 64 * Width(-1), Side).Plane()))
            {
                for (var i = 0; i < 2; i++)
                {
                    var u = b * 64 * Width(-1) * (0.6f + i * 0.8f);
                    art.Solid(Shape.Box(u - 5, -Side * 0.84f, u + 5, -Side * 0.42f, 2), Palette.Gold, 0.6f, 0.8f);
                    art.Fill(Shape.Box(u - 3, -Side * 0.78f, u + 3, -Side * 0.48f, 1), Palette.Glass[0.4f]);
                }
            }
        }
        else
        {
            // The far flank shows as far as the bow turns it to the viewer.
            var bow = Shape.Lines(true, [.. Enumerable.Range(0, 8).Select(i => P(i / 7f, -1, Side)), .. Enumerable.Range(0, 8).Select(i => P(1 - i / 7f, -0.82f, 0))]);
            art.Solid(bow, Hull, 0.6f);
            using (art.In(bow))
            {
                art.Fill(Shape.Lines(true, [.. Enumerable.Range(0, 8).Select(i => P(i / 7f, -1, Side * 0.36f)), .. Enumerable.Range(0, 8).Select(i => P(1 - i / 7f, -0.9f, -4))]), Stripe[0.05f]);
            }

            // The near flank goes on again, over the edge of the bow just painted, and so its
            // stripe and upper seam are repeated on it.
            art.Solid(near, Hull.Shaded(0.3f), 0.5f, 0);
            using (art.In(near))
            {
                art.Fill(Shape.Lines(true, [.. Line(1, Side * 0.36f), .. Line(1, -4).Reverse()]), Stripe.Shaded(0.3f)[0]);
                art.Line(Shape.Lines(false, Line(1, Side * 0.66f)), Hull[-0.9f], 1.6f);
            }
        }

        var deck = Shape.Lines(true, [.. Line(1, Side), .. Line(-1, Side).Reverse()]);
        art.Solid(deck, Palette.Wood.Tint(0.3f), 0.3f);
        using (art.In(deck))
        {
            // The seams are fractions of the deck's width, from -0.84 to 0.84, and go through the
            // same mapping as the hull, so they turn with the ship.
            for (var i = -3; i <= 3; i++)
            {
                art.Line(Shape.Lines(false, P(-1, i * 0.28f, Side), P(1, i * 0.28f, Side)), Palette.Wood[-0.4f].Alpha(0.6f), 1.2f);
            }
        }

        if (Length > 2)
        {
            // The cabin belongs at the stern, which lies at the positive end of y when the ship
            // sails away and at the negative end otherwise. Its roof, painted next, juts out by
            // 0.04 at both ends.
            Solids.Box(art, -b * 0.6f, away ? half - 0.6f : -half + 0.14f, b * 1.2f, 0.42f, Side + 3, Side + 21, Hull.Tint(0.15f));
            Solids.Box(art, -b * 0.66f, away ? half - 0.64f : -half + 0.1f, b * 1.32f, 0.5f, Side + 21, Side + 25, Stripe);
        }

        art.Line(deck, Hull[-0.9f], 5.4f);
        art.Line(deck.Moved(0, -1), Hull[0.45f], 3);
        if (!away)
        {
            // The bowsprit grows with the ship: at length 2.5 it ends 20 to the left of the bow
            // and 8 higher. From behind it is left out.
            SKPoint tip = P(1, 0, Side), end = new(tip.X - 20 * Length * 0.4f, tip.Y + 10 * Length * 0.4f - 18);
            art.Line(Shape.Lines(false, tip, end), Hull[-0.8f], 5);
            art.Line(Shape.Lines(false, tip, end), Hull[0.3f], 2.6f);
        }

        if (Wear > 0)
        {
            Patches(art, P);
        }

        // Masts are gathered with their place on the keel and painted later, since a funnel may
        // have to come between them. Their size shrinks away from the middle: a mast at 0.6 has
        // 0.82 of full size.
        var standing = Enumerable.Range(0, Masts).Select(i => (At: Place(i), Draw: (Action)(() => Mast(art, P(Place(i), 0, Side), away, i == Masts / 2, 1 - MathF.Abs(Place(i)) * 0.3f))));
        if (Funnel is { } k)
        {
            standing = standing.Append((k, () => Chimney(art, P(k, 0.5f, Side))));
        }

        // Sorts from far to near. With masts at -0.5, 0.05 and 0.6 and a funnel at -0.72, the
        // funnel comes first when the ship is coming and last when it sails away.
        foreach (var (_, draw) in standing.OrderBy(thing => thing.At * way))
        {
            draw();
        }
    }

    void Chimney(Art art, SKPoint foot)
    {
        using var here = art.At(foot);
        float high = 24 + Length * 9;
        Solids.Drum(art, 7.5f, 0, high, Palette.Iron);
        Solids.Hoop(art, 7.5f, high - 7, Stripe, 6);
        art.Fill(Shape.Ellipse(0, -high, 5.5f, 2.7f), Hue.Shade(Palette.Ink, 0.8f));
    }

    /// <summary>Boards nailed over the holes in the near flank.</summary>
    void Patches(Art art, Func<float, float, float, SKPoint> at)
    {
        // Wear 1 gives one patch with a single board. Wear 2 gives three, each with a dark hole
        // and two boards crossed 46 apart; the hole must be painted before its boards.
        foreach (var (k, turn) in Wear > 1 ? new[] { (-0.55f, 18f), (0.02f, -14f), (0.5f, 24f) } : [(-0.1f, 16f)])
        {
            var p = at(k, 0.98f, Side * 0.55f);
            if (Wear > 1)
            {
                art.Fill(Shape.Blob(art.Dice, p.X, p.Y, Side * 0.42f, Side * 0.3f, 0.3f, 7), Hue.Shade(Palette.Ink, 0.8f));
            }

            foreach (var lean in Wear > 1 ? new[] { turn, turn - 46 } : [turn])
            {
                using (art.At(p.X, p.Y, 1, lean))
                {
                    art.Solid(Shape.Box(-Side * 0.5f, -2.4f, Side * 0.5f, 2.4f, 1), Palette.Straw.Toward(Palette.Wood, 0.4f), 0.5f, 0.9f);
                }
            }
        }
    }

    /// <summary>Where the wind has torn a cloth that lies between -1 and 1 across and 0 and 1 down.</summary>
    static readonly (float U, float V, float Wide, float High)[] tears = [(0.45f, 1, 0.3f, 0.5f), (-0.35f, 0.4f, 0.16f, 0.2f), (-0.8f, 1, 0.24f, 0.36f), (0.05f, 0.75f, 0.12f, 0.16f), (0.8f, 0.4f, 0.2f, 0.24f)];

    /// <summary>
    /// Spreads the masts evenly from -0.5 to 0.6, so three stand at -0.5, 0.05 and 0.6. A single
    /// mast needs its own case, because the divisor would be zero.
    /// </summary>
    float Place(int mast) => Masts == 1 ? 0.06f : -0.5f + mast * 1.1f / (Masts - 1);
    /// <summary>
    /// Share of the full beam at k. The stern keeps 0.86 and widens to 1 amidships; forward of that
    /// a quarter circle closes to 0 at the bow, with 0.8 at k = 0.6. Max keeps the root valid
    /// should rounding push k just past 1.
    /// </summary>
    static float Width(float k) => k < 0 ? 0.86f + 0.14f * (1 + k) : MathF.Sqrt(Math.Max(0, 1 - k * k));
    /// <summary>
    /// Lifts both ends of the hull, growing with the square of the distance from the middle. With
    /// Side at 24 it is 10.8 at bow and stern, and it raises the waterline points as well as the
    /// deck.
    /// </summary>
    float Sheer(float k) => k * k * Side * 0.45f;

    void Mast(Art art, SKPoint foot, bool away, bool main, float size)
    {
        using var here = art.At(foot);
        // Height comes from the ship's length and sail width from its beam, both scaled by size. A
        // Trader's mast of size 0.82 is about 99 high, and its lower sail reaches about 37 to
        // either side.
        float high = (46 + Length * 30) * size, w = Beam * 52 * size;
        art.Line(Shape.Lines(false, new(0, 0), new(0, -high)), Palette.Wood[-0.9f], 6.4f);
        art.Line(Shape.Lines(false, new(-0.7f, 0), new(-0.7f, -high)), Palette.Wood[0.2f], 3.8f);
        var belly = away ? -1 : 1;
        // Ships longer than 1.5 carry a wide lower sail and a narrower upper one; shorter ones
        // have a single tall sail. low and top are fractions of the mast's height.
        foreach (var (low, top, wide) in Length > 1.5f ? new[] { (0.16f, 0.58f, 1f), (0.6f, 0.9f, 0.74f) } : [(0.2f, 0.88f, 1f)])
        {
            // The yard lies across the ship; the cloth swells towards the bow.
            float a = w * wide, y0 = -high * top, y1 = -high * low;
            // Maps the cloth, with u from -1 to 1 across and v from 0 at the yard to 1 at the
            // foot, onto the screen. The slope of 0.5 lays it across the ship, and the sine swells
            // it towards the bow, strongest near v = 0.5 and weaker at the side edges.
            SKPoint At(float u, float v) => new(u * a - belly * 11 * MathF.Sin(v * MathF.PI * 0.8f + 0.3f) * (1 - u * u * 0.4f), y0 + (y1 - y0) * v + u * a * 0.5f + belly * 5 * MathF.Sin(v * MathF.PI * 0.8f + 0.3f));
            // Runs along the top, down the right, back along the foot and up the left. The later
            // runs start at 1 so that corners are not doubled, and the foot is lifted by up to 0.1
            // in its middle.
            var cloth = Shape.Lines(true, [.. Enumerable.Range(0, 9).Select(i => At(-1 + i / 4f, 0)), .. Enumerable.Range(1, 8).Select(i => At(1, i / 8f)), .. Enumerable.Range(1, 8).Select(i => At(1 - i / 4f, 1 - 0.1f * MathF.Sin(i / 8f * MathF.PI))), .. Enumerable.Range(1, 7).Select(i => At(-1, 1 - i / 8f))]);
            // A wreck has lost its upper sail; leaving the loop here drops the yard as well.
            if (Wear > 1 && wide < 1)
            {
                continue;
            }

            // Takes no tears for wear 0, the first two for wear 1, and the whole table of five for
            // wear 2.
            foreach (var (u, v, across, down) in tears.Take(Wear * 2 + (Wear > 1 ? 1 : 0)))
            {
                // The tears are cut from the shape itself, so the fill and the outline painted
                // below both follow the torn edge.
                cloth = cloth.Minus(Shape.Lines(true, At(u - across, v), At(u - across * 0.2f, v - down * 0.5f), At(u + across * 0.1f, v - down), At(u + across * 0.5f, v - down * 0.3f), At(u + across, v), At(u, v + down * 0.3f)));
            }

            art.Solid(cloth, away ? Sail.Tint(-0.14f) : Sail, 0.8f);
            using (art.In(cloth))
            {
                // A sign between two bands would be some country's flag.
                foreach (var v in main && wide == 1 && Crest is not null ? new[] { 0.72f } : [0.12f, 0.72f])
                {
                    art.Fill(Shape.Lines(true, [.. Enumerable.Range(0, 9).Select(i => At(-1 + i / 4f, v)), .. Enumerable.Range(0, 9).Select(i => At(1 - i / 4f, v + 0.15f))]), Stripe[away ? -0.1f : 0.1f].Alpha(0.92f));
                }
            }

            art.Line(cloth, Sail[-1].Alpha(0.7f), 1);
            // The crest shows only on the main mast's large sail, with the bow towards the viewer.
            // It fills a square of 0.6 a around the sail's middle, skewed by the same half slope
            // as the yard.
            if (main && !away && wide == 1 && Crest is { } crest)
            {
                var c = At(0, 0.5f);
                using (art.In(new SKMatrix(1, 0, c.X, 0.5f, 1, c.Y, 0, 0, 1)))
                using (art.At(-a * 0.3f, -a * 0.3f, a * 0.6f / Icon.Size))
                {
                    crest(art);
                }
            }

            // Painted after the cloth so that the yard covers its upper edge; it is 0.06 longer
            // than the sail on either side.
            art.Line(Shape.Lines(false, new(-a * 1.06f, y0 - a * 0.53f), new(a * 1.06f, y0 + a * 0.53f)), Palette.Wood[-0.6f], 4);
        }

        art.Solid(Shape.Poly(1, 0, -high - 12, 18, -high - 8, 0, -high - 1), Stripe, 0.8f, 0.8f);
        art.Fill(Shape.Circle(0, -high - 13, 2.6f), Palette.Gold[0.1f]);
    }
}
