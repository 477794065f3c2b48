/*
 * Gathers the decorations into one table from keyword to a function that draws the sprite. Small
 * helpers (Thing, Between, Arch, Pond, Flow) wrap a drawing in a Building with its size in tiles,
 * its parts and whatever moves; larger pieces come ready from other classes. The private table
 * buildings holds the recipes, and All joins it with the pavings, borders and flowerbeds.
 * Catalogue then registers the entries of All under the decoration folder. A keyword must be
 * unique across the four sources.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Every decoration by its keyword, the last part of its path in the facility table.</summary>
public static class DecorationBook
{
    /// <summary>A single thing in the middle of its tiles; width runs to the lower right, depth to the lower left.</summary>
    static Building Thing(Action<Art> draw, float radius = 12, float height = 26, int width = 1, int depth = 1, float? crown = null, Floor floor = Floor.None, Moving[]? moving = null, Part[]? front = null) => new(width, depth)
    {
        Floor = floor,
        Moving = moving ?? [],
        Front = front ?? [],
        Parts = [new Prop(width / 2f, depth / 2f, draw) { Radius = radius, Height = height, Crown = crown }],
    };

    /// <summary>What is hung between two posts or bends from one foot to another, over two tiles.</summary>
    /// <param name="reach">From the middle to each foot, in tiles.</param>
    /// <param name="hung">How high and how wide it is at places between the feet, -1 to 1.</param>
    static Building Between(Action<Art> draw, float reach, float posts, params (float Place, float Height, float Radius)[] hung) => Thing(draw, 0, 0, 2, 1) with
    {
        Shade = [new Prop(1 - reach, 0.5f, _ => { }) { Radius = 5, Height = posts }, new Prop(1 + reach, 0.5f, _ => { }) { Radius = 5, Height = posts }, .. hung.Select(h => new Hanging(1 + reach * h.Place, 0.5f, h.Height, h.Radius))],
    };

    /// <summary>
    /// The shade follows the bow in 19 steps of 10 degrees. The cosine gives the place between the
    /// feet, from 1 to -1, and the sine the height: 34 at both ends, where it meets the posts' own
    /// height of 34, and 34 + 52 = 86 at the top. Between turns a place into tiles as 1 + 0.72 *
    /// place, so the bow runs from 1.72 to 0.28. These numbers feed the shade alone, so a change to
    /// the drawn arch has to be matched here by hand.
    /// </summary>
    static Building Arch(Action<Art> draw) => Between(draw, 0.72f, 34, [.. Enumerable.Range(0, 19).Select(i => MathF.PI * i / 18).Select(turn => (MathF.Cos(turn), 34 + MathF.Sin(turn) * 52, 11f))]);

    /// <summary>
    /// The small stone lies farther back, at y -6, so it is painted before the large one at y 2
    /// that partly hides it.
    /// </summary>
    static Building Rock => Thing(art =>
    {
        using (art.At(18, -6))
        {
            new Rock(13) { Moss = false }.Facets(art);
        }

        using (art.At(-4, 2))
        {
            new Rock(24).Draw(art);
        }
    }, 24, 18);

    /// <summary>Water that runs day and night.</summary>
    static Moving[] Flow(float x, float y, Action<Art, float> water) => [new("water", 6, 0.12f, phase => new Prop(x, y, art => water(art, phase))) { Airy = true }];

    /// <summary>
    /// The basin is a still part and the water a looping one, laid over it. Thing puts the basin at
    /// half the width and half the depth, and Flow has to be given that same point: 1, 1 on two by
    /// two tiles, 1.5, 1.5 on three by three. Otherwise the water would run beside its basin.
    /// </summary>
    static Building Fountain => Thing(Waters.Fountain, 56, 40, 2, 2, floor: Floor.Paving, moving: Flow(1, 1, Waters.FountainWater));
    static Building BigFountain => Thing(art => Waters.Tiered(art, Palette.Stone, null), 88, 70, 3, 3, floor: Floor.Paving, moving: Flow(1.5f, 1.5f, Waters.TieredJet));
    /// <summary>
    /// The same tiers as the big fountain, told apart by white stone, the swans, 10 more in height
    /// and another water loop.
    /// </summary>
    static Building RoyalFountain => Thing(art => Waters.Tiered(art, Palette.White, Waters.GoldSwans), 88, 80, 3, 3, floor: Floor.Paving, moving: Flow(1.5f, 1.5f, Waters.TieredWater));

    /// <summary>
    /// The water belongs to the ground, so the parts stand on top of it. Reeds keep to the left end
    /// of the pond whatever its size, 0.4 tiles short of the depth: at 1.6 for depth 2 and 2.6 for
    /// depth 3. With no things passed, the reeds are the one part.
    /// </summary>
    static Building Pond(int width, int depth, params Part[] things) => new(width, depth)
    {
        Floor = Floor.None,
        Ground = art => Waters.Pond(art, width, depth),
        Parts = [new Prop(0.28f, depth - 0.4f, Harbour.Reeds) { Radius = 2, Height = 4, Scale = 0.8f }, .. things],
    };

    /// <summary>
    /// The flower is drawn at 0, 0 and the prop carries its place. Radius and height of 1 treat it
    /// as something almost flat.
    /// </summary>
    static Prop Lotus(float x, float y, float size, Ramp petal) => new(x, y, art => Waters.Lotus(art, 0, 0, size, petal)) { Radius = 1, Height = 1 };

    /// <summary>
    /// One prop at the tile origin holds the whole flock, and the ducks find their own places
    /// through Iso.At. The x and y in the list are therefore tiles counted from the pond's corner.
    /// </summary>
    static Moving Ducks => new("ducks", 8, 0.25f, phase => new Prop(0, 0, art =>
    {
        // The third number shifts a duck within the loop, so the three do not swim in step.
        foreach (var (x, y, shift) in new[] { (0.95f, 0.75f, 0f), (1.25f, 1.2f, 0.4f), (0.7f, 1.3f, 0.7f) })
        {
            // Drift and bob are sines over a full turn of the phase, so the loop closes without a
            // jump. A duck drifts 0.05 tiles to either side and bobs by 1.2 pixels.
            var p = Iso.At(x + 0.05f * MathF.Sin((phase + shift) * MathF.Tau), y);
            // The ring of foam follows the drift but not the bob, so it stays on the water while
            // the duck rises and sinks.
            art.Line(Shape.Ellipse(p.X, p.Y + 1, 17, 5.4f), Palette.Foam.Alpha(0.45f), 1.8f);
            using (art.At(p.X, p.Y + 1.2f * MathF.Sin((phase + shift) * MathF.Tau)))
            {
                Animals.Duck(art);
            }
        }
    }));

    /// <summary>
    /// Three logs lie around the fire, and the corner nearest the viewer, at 1.5, 1.5, is left open
    /// so that nothing hides the flames. Log draws one direction; the second and third log mirror
    /// the canvas first. The embers are a still part, while the flame is a loop at the same point,
    /// 1, 1.
    /// </summary>
    static Building CampFire => new(2, 2)
    {
        Parts =
        [
            new Prop(0.5f, 0.62f, art => Log(art)) { Radius = 20, Height = 10 }, new Prop(1.5f, 0.62f, art => { art.Canvas.Scale(-1, 1); Log(art); }) { Radius = 20, Height = 10 },
            new Prop(1, 1, art => Fire.Camp(art, 1.3f)) { Radius = 28, Height = 8 },
            new Prop(0.5f, 1.5f, art => { art.Canvas.Scale(-1, 1); Log(art); }) { Radius = 20, Height = 10 },
        ],
        Moving = [new("fire", 6, 0.1f, phase => new Prop(1, 1, art =>
        {
            // The glow goes before the flame so that it lies behind it.
            art.Fill(Shape.Circle(0, -14, 42), Palette.Gold[0.5f].Alpha(0.18f), 14);
            using (art.At(0, -5))
            {
                Fire.Flame(art, 32, 48, phase);
            }
        })) { Airy = true }],
    };

    /// <summary>
    /// The log rises from lower left to upper right by 20 over 40, the slope of a tile's edge. Body
    /// and highlight are moved up by 1 and 5 against the dark stroke, which leaves the dark showing
    /// below. The pale oval with its ring covers the round cap at the near end as the sawn face.
    /// </summary>
    static void Log(Art art)
    {
        art.Line(Shape.Lines(false, new(-20, -5), new(20, -25)), Palette.Wood[-0.9f], 17);
        art.Line(Shape.Lines(false, new(-20, -6), new(20, -26)), Palette.Wood[-0.2f], 14);
        art.Line(Shape.Lines(false, new(-20, -10), new(20, -30)), Palette.Wood[0.25f], 4);
        art.Fill(Shape.Ellipse(-21, -5.6f, 6.6f, 7.6f), Palette.Wood[0.6f]);
        art.Line(Shape.Ellipse(-21, -5.6f, 3.4f, 4), Palette.Wood[-0.1f], 1.3f);
    }

    /// <summary>
    /// The values are functions, so filling this table builds nothing, and a Building is made when
    /// its sprite is asked for. It has to stand above All, because static fields are set in the
    /// order they are written and All reads this one at once. Swing and seesaw pass an empty
    /// drawing, since their looping part paints the whole thing; the radius and height they give
    /// Thing still describe the still part.
    /// </summary>
    static readonly Dictionary<string, Func<Building>> buildings = new()
    {
        ["potted_flower"] = () => Thing(Garden.BigPot, 14, 34),
        ["herb_planter"] = () => Thing(Garden.HerbPlanter, 20, 18),
        ["flower_cart"] = () => Thing(Garden.FlowerCart, 26, 34, 1, 2),
        ["flower_arch"] = () => Arch(Garden.FlowerArch),
        ["topiary_rabbit"] = () => Thing(Garden.Rabbit, 15, 40),
        ["topiary_swan"] = () => Thing(Garden.Swan, 17, 36),
        ["rainbow_bed"] = () => Flowerbeds.Rainbow,
        ["small_rock"] = () => Rock,
        ["bush"] = () => Thing(new Bush(Palette.Leaf) { Size = 25, Blossom = Palette.Blossom }.Draw, 24, 18),
        ["barrel"] = () => Thing(art =>
        {
            // Yard pieces are enlarged here to stand alone as a decoration. The radius and height
            // passed to Thing are not scaled along, so they have to be chosen for the enlarged
            // size.
            using (art.At(0, 0, 1.15f))
            {
                Yard.Barrel(art);
            }
        }),
        ["crate"] = () => Thing(art =>
        {
            using (art.At(0, 0, 1.3f))
            {
                Yard.Crate(art, Palette.Red);
            }
        }, 16, 18),
        ["sack"] = () => Thing(art =>
        {
            // The white sack stands farther back, at y -2, and is painted first so that the other
            // overlaps it.
            using (art.At(-9, -2))
            {
                Yard.Sack(art, Palette.White);
            }

            using (art.At(8, 3))
            {
                Yard.Sack(art);
            }
        }, 18, 22),
        ["hay_bale"] = () => Thing(art =>
        {
            using (art.At(0, 0, 1.25f))
            {
                Yard.HayBale(art);
            }
        }, 20, 22),
        ["log_pile"] = () => Thing(Yard.Logs, 20, 24),
        ["scarecrow"] = () => Thing(Yard.Scarecrow, 6, 50, crown: 14),
        ["beehive"] = () => Thing(art =>
        {
            using (art.At(0, 0, 1.15f))
            {
                Yard.Beehive(art);
            }
        }, 14, 34),
        ["trough"] = () => Thing(art =>
        {
            using (art.At(0, 0, 1.2f))
            {
                Yard.Trough(art);
            }
        }, 18, 12),
        ["anvil"] = () => Thing(Yard.Anvil, 14, 24),
        ["well"] = () => TownBuildings.Well,
        ["signpost"] = () => Thing(Signpost, 6, 56, crown: 12),
        ["wheelbarrow"] = () => Thing(Garden.Wheelbarrow, 20, 22),
        ["oil_lamp"] = () => Thing(Yard.Lamp, 7, 74, crown: 9),
        ["double_lamp"] = () => Thing(Lights.Double, 8, 62, crown: 16),
        ["lantern_post"] = () => Thing(Lights.PaperPost, 7, 62, crown: 11),
        ["bench"] = () => Thing(art =>
        {
            // At 1.7 times its size the bench fills more than one tile, hence the two tiles of
            // width.
            using (art.At(0, 0, 1.7f))
            {
                Yard.Bench(art);
            }
        }, 30, 24, 2, 1),
        ["swing"] = () => Thing(_ => { }, 34, 30, 2, 1, moving: [new("swing", 8, 0.14f, phase => new Prop(1, 0.5f, art => Leisure.Swing(art, phase))) { Rest = true }]),
        ["seesaw"] = () => Thing(_ => { }, 26, 14, 2, 1, moving: [new("seesaw", 8, 0.14f, phase => new Prop(1, 0.5f, art => Leisure.Seesaw(art, phase))) { Rest = true }]),
        ["sandbox"] = () => Thing(Leisure.Sandbox, 60, 8, 2, 2),
        ["picnic_mat"] = () => Thing(Leisure.PicnicMat, 8, 4, 2, 2),
        ["hammock"] = () => Between(Leisure.Hammock, 0.8f, 58, (-0.5f, 26, 14), (0, 18, 20), (0.5f, 26, 14)),
        ["slide"] = () => Thing(art => { using (art.At(-14, 5, 1.5f)) { art.Canvas.Scale(-1, 1); Play.Slide(art, Palette.Sky); } }, 22, 40, 2, 1),
        ["tree_house"] = () => Thing(Leisure.TreeHouse, 26, 110, 2, 2, 60),
        ["music_stage"] = () => Thing(Leisure.Stage, 70, 50, 2, 3),
        ["camp_fire"] = () => CampFire,
        ["fountain"] = () => Fountain,
        ["big_fountain"] = () => BigFountain,
        ["royal_fountain"] = () => RoyalFountain,
        ["pond"] = () => Pond(2, 2, Lotus(1.25f, 0.85f, 0.8f, Palette.Blossom)),
        ["lotus_pond"] = () => Pond(2, 3, Lotus(0.7f, 0.8f, 1, Palette.Blossom), Lotus(1.3f, 1.3f, 1.1f, Palette.White), Lotus(0.75f, 1.85f, 0.9f, Palette.Blossom), Lotus(1.3f, 2.3f, 0.8f, Palette.Blossom.Toward(Palette.Plum, 0.3f))),
        ["duck_pond"] = () => Pond(2, 2) with { Moving = [Ducks] },
        ["wood_bridge"] = () => Thing(Waters.Bridge, 60, 20, 3, 1),
        ["rowboat"] = () => Thing(Waters.Rowboat, 40, 14, 2, 1),
        ["anchor"] = () => Thing(Waters.OldAnchor, 16, 40),
        ["lighthouse"] = () => Monuments.Lighthouse,
        ["reeds"] = () => Thing(Harbour.Reeds, 12, 12),
        ["clock_tower"] = () => Monuments.ClockTower,
        ["post_clock"] = () => Thing(Lights.PostClock, 9, 74, crown: 16),
        ["market_tent"] = () => Monuments.MarketTent,
        ["cafe_table"] = () => Thing(Leisure.CafeTable, 22, 60, crown: 32),
        ["notice_pillar"] = () => Thing(Lights.NoticePillar, 18, 64),
        ["bird_bath"] = () => Thing(Garden.BirdBath, 12, 34, crown: 16),
        ["garden_gnome"] = () => Thing(Garden.Gnome, 11, 40),
        ["weather_cock"] = () => Thing(Lights.WeatherCock, 8, 70, crown: 16),
        ["gazebo"] = () => Monuments.Gazebo,
        ["greenhouse"] = () => Monuments.Greenhouse,
        ["stone_lantern"] = () => Thing(Lights.StoneLantern, 14, 56),
        ["maple_tree"] = () => Thing(ParkTrees.Maple, 12, 62, crown: 40),
        ["pine_tree"] = () => Thing(ParkTrees.ChristmasFir, 12, 84, crown: 34),
        ["blossom_tree"] = () => Thing(ParkTrees.Blossom, 12, 64, crown: 42),
        ["willow"] = () => Thing(ParkTrees.Willow, 12, 56, crown: 42),
        ["birch"] = () => Thing(ParkTrees.Birch, 10, 72, crown: 30),
        ["hot_air_balloon"] = () => Monuments.Balloon,
        ["carousel"] = () => Rides.Carousel,
        ["ferris_wheel"] = () => Rides.FerrisWheel,
        ["candy_stall"] = () => Monuments.CandyStall,
        ["paper_lanterns"] = () => Between(Lights.PaperString, 0.82f, 84, (-0.8f, 58, 9), (-0.4f, 46, 9), (0, 42, 9), (0.4f, 46, 9), (0.8f, 58, 9)),
        ["taiko_drum"] = () => Thing(Leisure.Taiko, 20, 46),
        ["snowman"] = () => Thing(Leisure.Snowman, 20, 60),
        ["birthday_arch"] = () => Arch(Garden.BirthdayArch),
        ["teddy_chair"] = () => Thing(Leisure.TeddyChair, 18, 34),
        ["statue_founder"] = () => Thing(Statues.Founder, 22, 70),
        ["statue_chicken"] = () => Thing(Statues.Hen, 20, 56),
        ["statue_farmer"] = () => Thing(Statues.Farmer, 22, 70),
        ["statue_cow"] = () => Thing(Statues.Cow, 26, 52),
        ["statue_lovers"] = () => Thing(Statues.Lovers, 24, 66),
        ["statue_mermaid"] = () => Thing(Statues.Mermaid, 24, 50),
        ["sun_dial"] = () => Thing(Statues.SunDial, 20, 36),
        ["statue_lion"] = () => Thing(Statues.Lion, 24, 60),
        ["triumph_arch"] = () => Monuments.TriumphArch,
        ["statue_horse"] = () => Thing(Statues.Horse, 34, 74, 1, 2),
        ["obelisk"] = () => Thing(Statues.Obelisk, 20, 110),
        ["statue_dragon"] = () => Thing(Statues.Dragon, 60, 80, 2, 2),
        ["gold_cockerel"] = () => Thing(Statues.GoldHen, 20, 66),
        ["family_monument"] = () => Thing(Statues.FamilyGroup, 50, 70, 2, 2),
        ["ice_palace"] = () => Monuments.IcePalace,
        ["star_observatory"] = () => Monuments.Observatory,
        ["hanging_garden"] = () => Monuments.HangingGarden,
        ["gold_gate"] = () => Monuments.GoldGate,
        ["little_castle"] = () => Monuments.Castle,
        ["kings_throne"] = () => Monuments.Throne,
    };

    /// <summary>
    /// The post is 64 high, with a narrower light stroke over a dark one that remains as its edge.
    /// Boards follow, and the grass comes last.
    /// </summary>
    static void Signpost(Art art)
    {
        art.Line(Shape.Lines(false, new(0, 2), new(0, -64)), Palette.Wood[-0.8f], 7);
        art.Line(Shape.Lines(false, new(-0.8f, 2), new(-0.8f, -64)), Palette.Wood[0.2f], 4.4f);
        // A side of -1 turns a board to the left and 1 to the right; the heights are the middle of
        // each board, 16 apart.
        foreach (var (y, side, ramp, icon) in new (float, int, Ramp, Action<Art>)[] { (-54, -1, Palette.Sky, Icon.Fish), (-38, 1, Palette.Green, Icon.Mushroom), (-22, -1, Palette.Red, Icon.Letter) })
        {
            // Multiplying x by side mirrors the arrow: for 1 it runs from -8 to its tip at 32, for
            // -1 from 8 to -32. The side * 2 in y lowers the tip of a right board and raises that
            // of a left one, so the boards slope the same way.
            art.Solid(Shape.Poly(2, side * -8, y - 7, side * 24, y - 7 + side * 2, side * 32, y + side * 2, side * 24, y + 7 + side * 2, side * -8, y + 7), ramp.Toward(Palette.Wood, 0.25f), 0.6f, 0.9f);
            // The icon is scaled to 12 pixels across. Taking off half of that centres it on side *
            // 13 and on the board's height. It is moved but not mirrored, so it reads the right
            // way round on both sides.
            using (art.At(side * 13 - 6, y - 6 + side, 12 / Icon.Size))
            {
                icon(art);
            }
        }

        // Painted last so that the grass covers the post's foot.
        Foliage.Tuft(art, -5, 4, Palette.Grass, 10);
    }

    /// <summary>
    /// Brings four sources to one shape, keyword and sprite function. Buildings and beds are
    /// wrapped so that making and drawing wait for the call; pavings and borders pass their own
    /// Sprite method. A keyword found in two sources makes ToDictionary throw while the class is
    /// being set up, which stops Catalogue as well. A new entry in one of the sources shows up here
    /// without further work.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Sprite>> All = buildings.Select(b => (b.Key, Make: (Func<Sprite>)(() => b.Value().Draw())))
        .Concat(Paving.All.Select(p => (p.Key, (Func<Sprite>)p.Value.Sprite)))
        .Concat(Border.All.Select(p => (p.Key, (Func<Sprite>)p.Value.Sprite)))
        .Concat(Flowerbeds.Names.Select(name => (name, (Func<Sprite>)(() => Flowerbeds.Bed(name).Draw()))))
        .ToDictionary(b => b.Item1, b => b.Item2);
}
