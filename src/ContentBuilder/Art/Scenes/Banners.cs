/*
 * Paints event banners by name from a table that gives each one its colours and a scene. Paint
 * looks up the entry, lays sky, clouds and meadow, runs the scene, covers the left side with a
 * coloured wave and sets the two lines of text on it. A scene receives the Banners object, for the
 * building helpers that rest on Scenery, and the Art to draw on; the static helpers below add
 * people, icons, confetti and glints. What is drawn later lies on top, so the order matters both
 * in Paint and within each scene.
 */
using Marrowby.ContentBuilder.People;
using Marrowby.ContentBuilder.Town;
using Ramp = Marrowby.ContentBuilder.Town.Ramp;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>
/// What announces events and offers: a small scene at the right, and two lines of text at the left that each edition has in its
/// own words. Their keys are Banner.NAME.Title and Banner.NAME.Text.
/// </summary>
public sealed class Banners(SKColor air) : Scenery(air)
{
    /// <summary>
    /// The units of every coordinate here, whatever the number of pixels: a scale of 2 gives an
    /// image of 1280 by 400.
    /// </summary>
    public const int Width = 640, Height = 200;

    /// <summary>
    /// Where the sky's gradient ends and the meadow's edge begins. y grows downwards, so ground -
    /// 22 is a higher point of the hill.
    /// </summary>
    const float ground = 166;

    /// <param name="IsBadge">Lies small on another banner: one sign, and letters over the whole width.</param>
    sealed record Look(Ramp Colour, SKColor High, SKColor Low, Action<Banners, Art> Scene, bool IsBadge = false);

    /// <summary>
    /// These must stay above the table: static fields are initialised in the order of the text, and
    /// each Look copies its colours while the table is built.
    /// </summary>
    static readonly SKColor day = Palette.Sky[0.35f], noon = Hue.Mix(Palette.Foam, Palette.Cream.Base, 0.45f), dusk = Hue.Hex(0x5E5FA8), glow = Hue.Hex(0xFFC9A0);

    /// <summary>
    /// The scenes are lambdas, so nothing is drawn until Paint asks for it. Except on a badge, the
    /// wave later covers the left up to about x = 300, so what should be seen has to stand to the
    /// right of that.
    /// </summary>
    static readonly IReadOnlyDictionary<string, Look> all = new Dictionary<string, Look>
    {
        ["parade"] = new(Palette.Red, day, noon, (b, art) =>
        {
            // The gate comes first so that the confetti and the court lie in front of it.
            b.Stand(art, Fairground.All["ParadeGate"], 560, 176, 0.62f);
            Confetti(art);
            // Each person gets an x and a moment of the clip; different moments keep the raised
            // arms from moving in step.
            People(art, (Court.Minister, 344, 0.2f), (Court.Princess, 404, 0.9f), (Court.King, 470, 0.1f), (Court.Queen, 536, 0.6f), (Court.Prince, 598, 1.2f));
        }),
        ["business"] = new(Palette.Green, day, noon, (b, art) =>
        {
            b.Stand(art, Fairground.All["Station"], 560, 186, 0.5f);
            b.Stand(art, Fairground.All["Train"], 492, 176, 0.66f);
            People(art, (Townsfolk.Stationmaster, 352, 0.4f));
        }),
        ["balloon"] = new(Palette.Sky, day, noon, (b, art) =>
        {
            b.Stand(art, Fairground.All["BalloonPort"], 420, 190, 0.6f);
            b.Thing(art, Fairground.All["Balloon"]().Draw(), 548, 150, 0.82f, 0);
            // The same balloon again, at 0.26 instead of 0.82, so that it seems far away.
            b.Thing(art, Fairground.All["Balloon"]().Draw(), 360, 62, 0.26f, 0.3f);
            People(art, (Followers.KingFollower01, 470, 0.2f));
        }),
        ["gifted"] = new(Palette.Blue, dusk, glow, (b, art) =>
        {
            b.Stand(art, () => Monuments.Castle, 578, 168, 0.5f, 0.35f);
            People(art, (Court.Knight, 440, 0.1f), (Family.Girl, 516, 0.4f), (Family.Boy, 366, 0.2f));
        }),
        ["garapon"] = new(Palette.Plum, Hue.Hex(0xF7A9C0), noon, (b, art) =>
        {
            b.Stand(art, Fairground.All["Garapon"], 478, 186, 0.74f);
            Confetti(art);
            People(art, (Hostesses.Maron, 366, 0.2f), (Hostesses.Caron, 590, 0.9f));
        }),
        ["roulette_garden"] = new(Palette.Leaf, day, noon, (b, art) =>
        {
            b.Stand(art, () => Monuments.HangingGarden, 580, 170, 0.4f, 0.1f);
            b.Stand(art, Fairground.All["Roulette"], 480, 188, 0.7f);
            b.Stand(art, () => Monuments.Greenhouse, 368, 178, 0.5f);
        }),
        ["roulette_festival"] = new(Palette.Plum, dusk, glow, (b, art) =>
        {
            b.Stand(art, () => Rides.FerrisWheel, 370, 168, 0.46f, 0.1f);
            b.Stand(art, Fairground.All["Roulette"], 480, 188, 0.7f);
            b.Stand(art, () => Rides.Carousel, 590, 176, 0.46f);
            Confetti(art);
        }),
        ["ticket_roulette"] = new(Palette.Green, Hue.Hex(0xBFE28A), noon, (b, art) =>
        {
            b.Stand(art, Fairground.All["Roulette"], 476, 188, 0.78f);
            Things(art, (Icon.Bouquet, 336, 96, 0.62f), (Icon.WeddingCake, 566, 106, 0.66f), (Icon.Honey, 590, 36, 0.5f), (Icon.GreenGift, 352, 36, 0.5f));
            Confetti(art);
        }),
        ["slot_machine"] = new(Palette.Red, Hue.Hex(0xA88BD4), glow, (b, art) =>
        {
            b.Stand(art, Fairground.All["SlotMachine"], 474, 188, 0.82f);
            Things(art, (Icon.Dress, 344, 78, 0.8f), (Icon.Hat, 562, 92, 0.74f), (Icon.Scissors, 586, 30, 0.42f), (Icon.Thread, 352, 26, 0.42f));
        }),
        ["lucky_bag"] = new(Palette.Warning, Hue.Hex(0xFFB0A0), noon, (b, art) =>
        {
            b.Stand(art, Fairground.All["LuckyBagShop"], 470, 186, 0.72f);
            People(art, (Townsfolk.MarketWoman, 594, 0.3f));
            using (art.At(314, 96, 0.9f))
            {
                // LuckyBag also takes a colour and so does not fit the list of Things; it is
                // placed by hand, and the shift ends with the using block.
                Icon.LuckyBag(art, Palette.Red);
            }
        }),
        ["calendar"] = new(Palette.Green, day, noon, (_, art) =>
        {
            People(art, (Household.Maid, 566, 0.3f));
            Things(art, (Icon.Crystal, 330, 88, 0.8f), (Icon.Coin, 408, 96, 0.72f), (Icon.RedGift, 470, 84, 0.84f), (Icon.Strawberry, 372, 26, 0.5f), (Icon.GoldRing, 452, 22, 0.5f));
        }),
        ["panel_mission"] = new(Palette.Sky, day, noon, (_, art) =>
        {
            People(art, (Household.Butler, 574, 0.4f));
            for (var i = 0; i < 9; i++)
            {
                // Three panels to a row, 52 apart: i = 5 lands at x = 352 + 2 * 52 = 456, y = 16 +
                // 52 = 68. A panel is 100 * 0.48 = 48 wide, which leaves a gap of 4.
                using (art.At(352 + i % 3 * 52, 16 + i / 3 * 52, 0.48f))
                {
                    // Golden are the top row, the middle and the lower left. The condition below
                    // repeats the same numbers to choose the star, so both have to change
                    // together.
                    art.Solid(Shape.Box(-2, -2, 98, 98, 12), i is 0 or 1 or 2 or 4 or 6 ? Palette.Gold : Palette.Cream, 0.5f, 2);
                    if (i is 0 or 1 or 2 or 4 or 6)
                    {
                        Icon.Star(art);
                    }
                    else
                    {
                        Icon.Scissors(art);
                    }
                }
            }
        }),
        ["crystal_sale"] = new(Palette.Blue, Hue.Hex(0x7DC4EE), noon, (_, art) =>
        {
            using (art.At(396, 12, 1.7f))
            {
                Icon.Crystals(art, 4, 3);
            }

            Things(art, (Icon.Crystal, 330, 92, 0.8f), (Icon.Crystal, 566, 100, 0.72f));
            Glints(art);
        }),
        ["king_trend"] = new(Palette.Plum, dusk, glow, (_, art) => Things(art, (Icon.Crown, 16, 28, 1.4f)), IsBadge: true),
        ["costume_donation"] = new(Palette.Blossom, Hue.Hex(0xFFC2CE), noon, (b, art) =>
        {
            b.Stand(art, Fairground.All["CostumeDonation"], 480, 186, 0.8f);
            Things(art, (Icon.Dress, 334, 84, 0.84f), (Icon.Hat, 574, 98, 0.7f));
        }),
        ["invitation"] = new(Palette.Orange, day, noon, (_, art) => People(art, (Family.YoungMan, 356, 0.4f), (Family.YoungWoman, 428, 0.2f), (Family.Father, 500, 0.8f), (Family.Girl, 566, 0.4f))),
        ["order_fever"] = new(Palette.Red, Hue.Hex(0xFFC27A), noon, (b, art) =>
        {
            b.Stand(art, () => Services.OrderBoard, 410, 184, 0.78f);
            art.Canvas.Save();
            Town.Picture.Draw(new(-320, -320, 320, 200), a => Post.Truck(a, false, true)).Place(art.Canvas, new(548, 172), 0.94f);
            art.Canvas.Restore();
        }),
        ["trade"] = new(Palette.Blue, day, noon, (_, art) =>
        {
            // The sea starts at 140, above the meadow's highest point at 166 - 22 = 144, and so
            // covers the grass that Paint has already laid.
            art.Fill(Shape.Box(0, 140, Width, Height), new(0, 140), new(0, Height), Palette.Water[0.3f], Palette.Water[-0.3f]);
            using (art.At(520, 172, 1.02f))
            {
                Town.Picture.Draw(new(-130, -190, 130, 40), new Hull().Draw).Place(art.Canvas, default);
            }

            // Drawn after the ship, so that the foam can cross its hull. Each pair is the middle
            // of a ripple 60 wide with a crest on either side.
            foreach (var (x, y) in new[] { (330f, 160f), (420f, 182f), (600f, 186f) })
            {
                art.Line(Shape.Curve(x - 30, y, x - 14, y - 5, x, y, x + 14, y - 5, x + 30, y), Palette.Foam, 3);
            }

            People(art, (Townsfolk.SeaCaptain, 372, 0.3f));
        }),
        ["welcome"] = new(Palette.Green, day, noon, (b, art) =>
        {
            b.Stand(art, () => TownBuildings.FamilyHouse, 590, 170, 0.5f, 0.1f);
            b.Stand(art, () => TownBuildings.Windmill, 350, 158, 0.44f, 0.2f);
            People(art, (Family.Grandfather, 388, 0.3f), (Family.Mother, 450, 0.9f), (Family.Boy, 510, 0.2f));
        }),
    };

    /// <summary>
    /// CatalogueSheets.Banner goes through these names, so a new entry in the table appears on its
    /// sheet without further work.
    /// </summary>
    public static IEnumerable<string> Names => all.Keys;

    /// <param name="face">Heavy and rounded; it needs the letters of both lines.</param>
    public static SKImage Paint(string name, SKTypeface face, string title, string text, float scale)
    {
        // A name that is not in the table throws here, before any surface is made.
        var look = all[name];
        using var surface = SKSurface.Create(new SKImageInfo((int)(Width * scale), (int)(Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        // From here on everything is drawn in banner units, and the canvas turns them into pixels.
        surface.Canvas.Scale(scale);
        var art = new Art(surface.Canvas, 7);
        var card = Shape.Box(1, 1, Width - 1, Height - 1, 18);
        using (art.In(card))
        {
            // The scenery's air is the low colour of the sky, the tone that the horizon has behind
            // the buildings.
            var banners = new Banners(look.Low);
            art.Fill(card, new(0, 0), new(0, ground), look.High, look.Low);
            // The clouds come before the meadow and the scene, so buildings stand in front of
            // them.
            foreach (var (x, y, size) in new[] { (300f, 44f, 0.42f), (604f, 62f, 0.5f) })
            {
                Cloud(art, x, y, size);
            }

            // The shape runs well past the banner on three sides; the clip to the card trims it,
            // so no edge of it shows.
            art.Fill(Shape.Smooth(-40, ground, 160, ground - 16, 420, ground - 22, 700, ground - 8, 700, 260, -40, 260), new(0, ground - 20), new(0, Height), Palette.GrassLight, Palette.Grass.Base);
            look.Scene(banners, art);
            // The words lie on a wave of the event's colour.
            var wave = look.IsBadge ? Shape.Box(-20, -20, Width + 20, Height + 20) : Shape.Smooth(-40, -40, 270, -40, 292, 40, 274, 104, 300, 170, 280, 250, -40, 250);
            // A pale copy, 7 to the right and 2 down, goes under the wave and peeps out as a
            // bright seam along its right edge.
            art.Fill(Shape.Moved(wave, 7, 2), SKColors.White.Alpha(0.55f));
            art.Fill(wave, new(0, 0), new(0, Height), look.Colour[0.3f], look.Colour[-0.25f]);
            if (look.IsBadge)
            {
                // On a badge the wave fills the whole card and has just covered the scene, so the
                // scene is drawn a second time on top.
                look.Scene(banners, art);
                // Centred on 392 with a room of 440, the words stay between 172 and 612, to the
                // right of the crown.
                Letters(art, face, title, 392, 92, 76, 440, look.Colour);
                Letters(art, face, text, 392, 164, 48, 440, null);
            }
            else
            {
                // A room of 244 around 142 spans 20 to 264, just as wide as the dark plate under
                // the second line. That line has only 226, which leaves 9 free at each end of the
                // plate.
                Letters(art, face, title, 142, 88, 46, 244, look.Colour);
                art.Fill(Shape.Box(20, 122, 264, 158, 18), look.Colour[-0.75f].Alpha(0.75f));
                Letters(art, face, text, 142, 147, 21, 226, null);
            }
        }

        art.Line(Shape.Box(2.5f, 2.5f, Width - 2.5f, Height - 2.5f, 16), SKColors.White.Alpha(0.7f), 3);
        return surface.Snapshot();
    }

    /// <summary>Centred, and smaller when the words are many; with a rim of the ground's deep tone when one is given.</summary>
    static void Letters(Art art, SKTypeface face, string text, float x, float y, float size, float room, Ramp? rim)
    {
        using var font = new SKFont(face, size) { Subpixel = true };
        // The text is measured at full size and shrunk only if it is wider than the room: at size
        // 46 with a room of 244, a width of 305 gives 46 * 244 / 305 = 36.8. A width of zero
        // divides to infinity, and Min then keeps the full size.
        font.Size = Math.Min(size, size * room / font.MeasureText(text));
        // Measured again, because the size may have just changed; half the new width to the left
        // of x centres the line. y is the baseline.
        var letters = font.GetTextPath(text, new SKPoint(x - font.MeasureText(text) / 2, y));
        if (rim is { } ramp)
        {
            // Both strokes go under the filling, which hides their inner half: about 4.5 of the
            // rim stays visible around each letter, and the copy 3 lower thickens it at the foot.
            art.Line(Shape.Moved(letters, 0, 3), ramp[-1.1f], 10);
            art.Line(letters, ramp[-1], 9);
        }

        // The gradient runs from one letter size above the baseline down to it. Without a rim both
        // ends are white, so the letters are plain.
        art.Fill(letters, new(0, y - size), new(0, y), SKColors.White, rim is null ? SKColors.White : Palette.Cream[0.1f]);
    }

    /// <summary>
    /// Takes a function so that the building is made only when its banner is painted.
    /// </summary>
    void Stand(Art art, Func<Building> building, float x, float y, float size, float haze = 0) => House(art, building(), x, y, size, haze);

    static void People(Art art, params (Person Person, float X, float At)[] people)
    {
        foreach (var (person, x, at) in people)
        {
            var clip = person.Beard == Beard.Endless ? Everyday.Idle : Feelings.Wave; // A raised arm would lie on the beard.
            // Whatever the person usually holds is taken away, leaving the hands free for the
            // pose. All figures share the same 192 and 150, so a scene chooses only the place and
            // the moment.
            Storybook.Figure(art, person with { Holds = null }, x, 192, 150, clip.At(at), false);
        }
    }

    static void Things(Art art, params (Action<Art> Icon, float X, float Y, float Size)[] things)
    {
        foreach (var (icon, x, y, size) in things)
        {
            // Each icon is first made into a picture and then placed at its own size; later
            // entries of the list cover earlier ones.
            Icon.Draw(icon).Place(art.Canvas, new(x, y), size);
        }
    }

    static void Confetti(Art art)
    {
        for (var i = 0; i < 40; i++)
        {
            // The scraps keep to x from 300 to 632 and y from 4 to 110, clear of the wave and
            // mostly above the figures.
            using (art.At(art.Dice.Between(300, Width - 8), art.Dice.Between(4, 110), art.Dice.Between(0.7f, 1.2f), art.Dice.Between(0, 180)))
            {
                // Every third scrap is round, 14 of the 40; the others are small strips.
                art.Fill(i % 3 == 0 ? Shape.Circle(0, 0, 2.8f) : Shape.Box(-4.4f, -2.2f, 4.4f, 2.2f, 1), art.Dice.Pick(Palette.Red, Palette.Gold, Palette.Sky, Palette.Green, Palette.Blossom)[0.15f]);
            }
        }
    }

    static void Glints(Art art)
    {
        foreach (var (x, y, r) in new[] { (330f, 40f, 12f), (596f, 50f, 14f), (372f, 150f, 8f), (560f, 24f, 8f) })
        {
            // Four points with an inner radius of about a quarter of the outer one make a narrow
            // sparkle: r = 12 gives 3.12.
            art.Fill(Shape.Star(x, y, r, r * 0.26f, 4, 0.4f), SKColors.White);
        }
    }
}
