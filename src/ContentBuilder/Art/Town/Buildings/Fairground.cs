/*
 * Builds the structures for the town's events and offers them by name through All. Every entry is
 * a function, so a Building is put together anew at each call, and its drawing lambdas run only
 * when it is painted. Fixed things go into Parts or Ground, animated ones into Moving as a
 * function of a phase, and Spots names points that belong to the building. Noticeboards share
 * Board and differ in the painter they pass. The names of ParadeFloat.All are added to the same
 * dictionary, so one that repeats a name listed here makes the initialisation of this class throw.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What stands in town for its events: the railway, the balloon port, parades and games of luck.</summary>
public static class Fairground
{
    /// <summary>By name; cars and vehicles have their anchor in their middle, everything else in its back corner.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Building>> All = new Dictionary<string, Func<Building>>(
    [
        new("Station", () => Station), new("Train", () => Train(false)), new("TrainAway", () => Train(true)),
        new("BalloonPort", () => BalloonPort), new("Balloon", () => Balloon),
        new("Garapon", () => Lottery), new("GaraponTruck", () => Truck(false)), new("GaraponTruckAway", () => Truck(true)),
        new("Roulette", () => Roulette), new("SlotMachine", () => SlotMachine), new("LuckyBagShop", () => LuckyBags),
        new("RankingBoard", () => Board(Icon.GoldTrophy, Places)), new("AssistanceBoard", () => Board(Icon.Love, Friends)), new("EventBoard", () => Board(Icon.Star, Posters)),
        new("CostumeDonation", () => CostumeDonation), new("ParadeFootStool", () => FootStool), new("ParadeGate", () => ParadeGate), new("ParadeRankingBoard", () => Board(Icon.Crown, Places)),
        new("CrystalMushroom", () => Mushroom(Palette.Sky.Toward(Palette.Blossom, 0.18f), true)), new("Mushroom", () => Mushroom(Palette.Red, false)), new("TradeHarbor", () => TradeHarbor),
        .. ParadeFloat.All.Select(f => KeyValuePair.Create(f.Key, () => Car(f.Value))),
    ]);

    /// <summary>The platform lies along the rails, which run to the lower left at its right side.</summary>
    static Building Station => new(4, 4)
    {
        Floor = Floor.None,
        Ground = art =>
        {
            // Paves three of the four columns only; the rails run through the last one, at x =
            // 3.5.
            Floors.Draw(art, 3, 4, Floor.Paving);
            // Needs the prefix Town, as plain Places is the method further down. The track passes
            // the four tiles by 0.4 at both ends.
            Town.Places.Rails(art, 3.5f, -0.4f, 4.4f);
            // The platform is 7 high, and the bench and the post clock stand on it with Up = 7;
            // change these together.
            Solids.Box(art, 2.2f, 0.05f, 0.82f, 3.9f, 0, 7, Palette.Stone.Tint(0.2f));
        },
        Parts =
        [
            new Block(0.4f, 0.5f, 1.7f, 2.3f, 84)
            {
                Walls = Walls.Brick, Colour = Palette.Brick.Tint(0.25f), Corners = Palette.White, Roof = new(Palette.Green, 74) { Form = RoofForm.Hip, Trim = Palette.White },
                Left = [new Door(0.5f) { Colour = Palette.Green }, new Window(0.16f), new Window(0.84f)],
                Right = [new Door(0.5f) { Colour = Palette.Green, Width = 36 }, new Window(0.2f) { Flowers = Palette.Red }, new Window(0.8f) { Flowers = Palette.Red }, new Clock(0.5f, 72)],
            },
            new Shelter(2.3f, 0.5f, 0.6f, 2.6f, 72) { Posts = Palette.Green, Roof = new(Palette.Green.Tint(0.15f), 16) { Gable = Side.Left, Overhang = 0.1f, Trim = Palette.White }, Inside = [new Prop(2.45f, 1.4f, Yard.Bench) { Up = 7 }] },
            new Prop(0.7f, 3.3f, art => Wild.Signpost(art, Icon.Letter)) { Radius = 6, Height = 44 },
            new Prop(2.5f, 3.5f, Lights.PostClock) { Radius = 6, Height = 80, Up = 7 },
            new Prop(1.6f, 3.3f, art => Yard.Crate(art, Palette.Blossom)),
        ],
    };

    /// <summary>
    /// Three vehicles in a row from y = -2.7 to 0. For a departing train each y is mirrored to -y -
    /// 2.7, which keeps the same stretch but puts the engine at the other end: 0 becomes -2.7, and
    /// -1.36 becomes -1.34. Order then sorts them again from back to front, since mirroring
    /// reverses the list. The smoke spot lies 0.46 beyond the engine's middle in the direction of
    /// travel, at 0.46 or -3.16.
    /// </summary>
    static Building Train(bool away) => new(1, 1)
    {
        Floor = Floor.None,
        Parts = [.. new[] { -2.7f, -1.36f, 0f }.Select((y, i) => away ? -y - 2.7f : y).Order().Select(y => new Prop(0, y, art =>
        {
            // Comparing floats exactly works here because the engine's y is either the literal 0
            // or 0 mirrored, which gives just -2.7f. A change to the list of places has to be
            // repeated here and in the smoke spot.
            if (y == (away ? -2.7f : 0))
            {
                Railway.Engine(art, away);
            }
            else
            {
                // The middle wagon is red. The tolerance is there because its y is -1.36 one way
                // and -1.34 the other; the last wagon, at -2.7 or 0, is far outside it.
                Railway.Wagon(art, MathF.Abs(y + 1.35f) < 0.1f ? Palette.Red : Palette.Sky);
            }
        }) { Radius = 30, Height = 50 })],
        Spots = new() { ["smoke"] = Iso.At(0, away ? -2.7f - 0.46f : 0.46f, 72) },
    };

    /// <summary>
    /// A landing deck 9 pixels high; whatever stands on it has Up = 9, and the balloon's spot
    /// floats 3 above that.
    /// </summary>
    static Building BalloonPort => new(3, 3)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Step(0.3f, 0.3f, 2.4f, 0, 9) { Stone = Palette.Wood },
            new Prop(1.5f, 1.5f, art =>
            {
                // Twice as wide as high, as a circle looks when it lies on the ground.
                art.Line(Shape.Ellipse(0, 0, 70, 35), Palette.Red[0.1f], 6);
                art.Line(Shape.Ellipse(0, 0, 54, 27), Palette.Cream[0.2f], 5);
                // Lays a flat drawing on the ground: x runs to the lower right and y to the lower
                // left, each falling half as much as it goes sideways. The second step centres the
                // star, shrinking 48 units to 40.
                using (art.In(new SKMatrix(1, -1, 0, 0.5f, 0.5f, 0, 0, 0, 1)))
                using (art.At(-20, -20, 40 / 48f))
                {
                    // First throws when no pictogram has this name, and does so only when the port
                    // is painted.
                    art.Fill(Pictogram.All.First(p => p.Name == "star").Path(), Palette.Gold[0.1f]);
                }
            }) { Up = 9 },
            .. new[] { (0.5f, 0.5f), (2.5f, 0.5f), (0.5f, 2.5f), (2.5f, 2.5f) }.Select(p => new Prop(p.Item1, p.Item2, art => { Solids.Drum(art, 5, 0, 22, Palette.Red); art.Solid(Shape.Circle(0, -24, 5), Palette.Gold); }) { Up = 9 }),
            new Prop(0.8f, 2.2f, art => Yard.Crate(art, Palette.Orange)) { Up = 9 }, new Prop(2.3f, 1.2f, art => Yard.Sack(art)) { Up = 9 }, new Prop(2.5f, 1.6f, art => Yard.Sack(art, Palette.Gold)) { Up = 9 },
        ],
        Spots = new() { ["balloon"] = Iso.At(1.5f, 1.5f, 12) },
    };

    static Building Balloon => new(1, 1)
    {
        Floor = Floor.None,
        Parts = [new Prop(0, 0, art =>
        {
            using (art.At(0, 0, 1.35f))
            {
                Harbour.Balloon(art, Palette.Sky, Palette.Cream);
            }
        }) { Radius = 16, Crown = 60, Height = 150 }],
    };

    /// <summary>
    /// A prize booth with a drum on the table before it. The table is 20 high and the drum, in
    /// Moving, has the same x and y with Up = 20, so both must be shifted together. The prop in
    /// Shade paints nothing; its Radius and Height merely describe the drum's bulk at that place.
    /// </summary>
    static Building Lottery => new(3, 2)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Shelter(0.3f, 0.25f, 2.4f, 0.8f, 96)
            {
                Posts = Palette.Red, Roof = new(Palette.Red, 30) { Form = RoofForm.Hip, Cover = Cover.Cloth, Overhang = 0.16f, Flare = 0 },
                Inside =
                [
                    new Prop(1.5f, 0.4f, art =>
                    {
                        foreach (var up in new[] { 10f, 38f })
                        {
                            // Each board is 4 thick, so the shelves' tops are at 14 and 42, the
                            // heights at which the prizes are placed.
                            Solids.Box(art, -1.05f, -0.1f, 2.1f, 0.24f, up, up + 4, Palette.Wood);
                        }

                        // The loop below reads exactly eight entries: a shorter list would throw,
                        // and further ones would not be shown.
                        Action<Art>[] prizes = [Icon.RedGift, Icon.Crystal, Icon.GoldTrophy, Icon.BlueGift, Icon.Hat, Icon.GreenGift, Icon.Crown, Icon.StarCandy];
                        for (var i = 0; i < 8; i++)
                        {
                            // The first four prizes go on the upper shelf and the rest on the
                            // lower, at x = -0.8, -0.3, 0.2 and 0.7. Prize 5, for example, has 5 %
                            // 4 = 1 and stands at -0.3 on the lower one. All this is measured from
                            // the prop's own place.
                            var p = Iso.At(-0.8f + i % 4 * 0.5f, 0.02f, i < 4 ? 42 : 14);
                            using (art.At(p.X - 12, p.Y - 21, 24 / Icon.Size))
                            {
                                prizes[i](art);
                            }
                        }
                    }) { Radius = 30, Height = 60 },
                ],
            },
            new Crest(1.5f, 0.65f, 122, Icon.Bell) { Size = 48 },
            new Prop(1.5f, 1.4f, art => Solids.Box(art, -0.5f, -0.3f, 1f, 0.6f, 0, 20, Palette.Red.Tint(0.2f))) { Radius = 30, Height = 20 },
        ],
        Moving = [new("turn", 8, 0.08f, phase => new Prop(1.5f, 1.4f, art => Fair.LotteryDrum(art, phase)) { Up = 20 }) { Rest = true }],
        Shade = [new Prop(1.5f, 1.4f, _ => { }) { Radius = 24, Height = 80 }],
        Spots = new() { ["prize"] = Iso.At(1.5f, 1.75f, 30), ["host"] = Iso.At(0.6f, 1.5f), ["host2"] = Iso.At(2.4f, 1.5f) },
    };

    static Building Truck(bool away) => new(1, 1) { Floor = Floor.None, Parts = [new Prop(0, 0, art => Post.Truck(art, away, false, Palette.Green)) { Radius = 32, Height = 50 }] };

    /// <summary>
    /// Stand and wheel are separate so that only the wheel is painted per phase; they share the
    /// place (1, 0.95) and would come apart if one moved alone. The pots stand nearer to the viewer
    /// than the wheel and are therefore listed in Front.
    /// </summary>
    static Building Roulette => new(2, 2)
    {
        Floor = Floor.Paving,
        Parts = [new Prop(1, 0.95f, Fair.WheelStand) { Radius = 42, Height = 120 }],
        Moving = [new("spin", 4, 0.06f, phase => new Prop(1, 0.95f, art => Fair.Wheel(art, phase * 2)) { }) { Rest = true }],
        Front = [new Prop(0.4f, 1.65f, art => Yard.Pot(art, Palette.Gold)), new Prop(1.65f, 1.6f, art => Yard.Pot(art, Palette.Blossom))],
    };

    /// <summary>
    /// As with the roulette, the reels are painted apart from the cabinet and need the very same
    /// place.
    /// </summary>
    static Building SlotMachine => new(2, 2)
    {
        Floor = Floor.Paving,
        Parts = [new Prop(1, 0.9f, Fair.SlotMachine) { Radius = 34, Height = 96 }],
        Moving = [new("reels", 4, 0.07f, phase => new Prop(1, 0.9f, art => Fair.Reels(art, phase))) { Rest = true }],
    };

    static Building LuckyBags => Monuments.Stall(Palette.Red, Palette.White, Icon.RedGift, [Icon.RedGift, Icon.BlueGift, Icon.GreenGift, Icon.RedGift], true);

    /// <summary>A list of the best, each with a medal.</summary>
    static void Places(Art art, float length)
    {
        // The origin is the board's lower left, so heights are negative. The sheet follows the
        // board's length with 10 pixels free at either side.
        art.Solid(Shape.Box(10, -76, length - 10, -26, 2), Palette.Cream, 0.3f, 0.8f);
        Ramp[] medals = [Palette.Gold, Palette.Steel, Palette.Orange.Toward(Palette.Wood, 0.5f)];
        for (var i = 0; i < 3; i++)
        {
            art.Solid(Shape.Circle(20, -67 + i * 16, 6), medals[i], 0.8f, 0.8f);
            // Each rank's line is 10 shorter than the one above: on a board 100 long they end at
            // 80, 70 and 60.
            art.Line(Shape.Lines(false, new(32, -67 + i * 16), new(length - 20 - i * 10, -67 + i * 16)), Palette.Frame[0.2f], 4);
        }
    }

    /// <summary>
    /// The cards have fixed places and ignore length; the rightmost ends at 72 + 24 = 96, so a
    /// shorter board would not hold them.
    /// </summary>
    static void Friends(Art art, float length)
    {
        (float, float, Ramp, Ramp)[] cards = [(12, -76, Palette.Sky, Palette.Wood), (42, -74, Palette.Blossom, Palette.Straw), (72, -77, Palette.Green, Palette.Red), (26, -50, Palette.Gold, Palette.Iron), (60, -49, Palette.Plum, Palette.Orange)];
        foreach (var (x, y, back, hair) in cards)
        {
            art.Solid(Shape.Box(x, y, x + 24, y + 23, 2), Palette.White, 0.3f, 0.8f);
            art.Fill(Shape.Box(x + 2, y + 2, x + 22, y + 18, 1), back.Tint(0.4f)[0.3f]);
            art.Fill(Shape.Circle(x + 12, y + 10, 6.4f), hair[0]);
            // The face sits 2 lower than the hair and is smaller, so nearly 4 pixels of hair
            // remain above the forehead.
            art.Fill(Shape.Ellipse(x + 12, y + 12, 5, 4.6f), Palette.Path[0.5f]);
        }
    }

    /// <summary>
    /// Fixed places again, whatever the length: the last poster ends at 69 + 25 = 94.
    /// </summary>
    static void Posters(Art art, float length)
    {
        foreach (var (x, y, w, h, ramp, icon) in new (float, float, float, float, Ramp, Action<Art>)[] { (9, -78, 28, 44, Palette.Sky, Icon.Cake), (40, -74, 26, 36, Palette.Gold, Icon.Love), (69, -78, 25, 42, Palette.Blossom, Icon.MusicBox) })
        {
            art.Solid(Shape.Box(x, y, x + w, y + h, 2), ramp.Tint(0.25f), 0.4f, 0.8f);
            // Centres an icon 24 wide near the top of the poster. The narrowest poster is 25 wide,
            // so a slimmer one would need a smaller icon.
            using (art.At(x + w / 2 - 12, y + 5, 24 / Icon.Size))
            {
                icon(art);
            }

            art.Line(Shape.Lines(false, new(x + 6, y + h - 7), new(x + w - 6, y + h - 7)), ramp[-0.7f], 2.6f);
        }
    }

    /// <summary>
    /// The notices also decide what stands in front: boards that pass Places get a podium, others
    /// two flower pots. Delegates to the same static method compare equal, so the test works for
    /// every caller that passes the method itself; wrapped in a lambda it would no longer match and
    /// the podium would be lost.
    /// </summary>
    static Building Board(Action<Art> crest, Action<Art, float> notices) => new(2, 2)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Noticeboard(0.2f, 0.6f, 1.6f) { Crest = crest, Notices = notices },
            .. notices == Places ? new Part[] { new Prop(1.1f, 1.45f, Fair.Podium) { Radius = 30, Height = 30 } } : [new Prop(0.3f, 1.2f, art => Yard.Pot(art, Palette.Gold)), new Prop(1.75f, 1.2f, art => Yard.Pot(art, Palette.Blossom))],
        ],
    };

    static Building CostumeDonation => new(2, 1)
    {
        Parts = [new Prop(1, 0.4f, Fair.ClothesRail) { Radius = 34, Height = 70 }, new Prop(0.45f, 0.82f, art => Yard.Crate(art, Palette.Blossom)), new Prop(1.6f, 0.82f, art => Yard.Crate(art, Palette.Sky))],
    };

    /// <summary>Three tiles of red carpet, where a parade stops.</summary>
    static Building FootStool => new(1, 3)
    {
        Floor = Floor.None,
        Ground = art =>
        {
            // The gold base is 6 high, and the carpet and its stripes are drawn at height 6 to lie
            // on top of it. The carpet begins 0.07 further in and leaves a gold edge.
            Solids.Box(art, 0.06f, 0.06f, 0.88f, 2.88f, 0, 6, Palette.Gold);
            art.Fill(Shape.Lines(true, Iso.At(0.13f, 0.13f, 6), Iso.At(0.87f, 0.13f, 6), Iso.At(0.87f, 2.87f, 6), Iso.At(0.13f, 2.87f, 6)), Palette.Red[0.15f]);
            foreach (var x in new[] { 0.22f, 0.78f })
            {
                art.Line(Shape.Lines(false, Iso.At(x, 0.16f, 6), Iso.At(x, 2.84f, 6)), Palette.Gold[0.2f], 2.4f);
            }
        },
        Parts = [.. new[] { (0.1f, 0.1f), (0.9f, 0.1f) }.Select(p => new Prop(p.Item1, p.Item2, art => Ornaments.Flag(art, Palette.Plum)) { Radius = 4, Height = 40 })],
        Spots = new() { ["reward"] = Iso.At(0.5f, 1.5f, 40) },
    };

    static Building ParadeGate => new(3, 1)
    {
        Floor = Floor.Paving,
        Parts =
        [
            new Archway(0.12f, 0.2f, 2.76f, 0.6f, 118) { Stone = Palette.White.Toward(Palette.Blossom, 0.12f), Trim = Palette.Gold },
            new Prop(1.5f, 0.5f, art =>
            {
                // Moves the crown left and up, so that it stands over the arch's middle and not to
                // the right of it.
                using (art.At(-26, -50, 0.54f))
                {
                    Icon.Crown(art);
                }
            }) { Up = 122 },
        ],
        Moving = [new("flags", 4, 0.16f, phase => new Prop(1.5f, 0.5f, art =>
        {
            // Measured from the prop at x = 1.5, so the flags stand at 0.3 and 2.7, at the arch's
            // height of 118. Both get the same phase and wave together.
            foreach (var x in new[] { -1.2f, 1.2f })
            {
                var p = Iso.At(x, 0);
                using (art.At(p))
                {
                    Ornaments.Flag(art, x < 0 ? Palette.Red : Palette.Sky, phase, 1.1f);
                }
            }
        }) { Up = 118 })],
    };

    /// <summary>
    /// One big toadstool with a small companion on either side. With crystals the left companion is
    /// a cluster in the cap's colour instead of a toadstool; the right one is the same in both
    /// cases.
    /// </summary>
    static Building Mushroom(Ramp cap, bool crystals) => new(1, 1)
    {
        Floor = Floor.None,
        Parts =
        [
            new Prop(0.5f, 0.5f, art => Wild.Toadstool(art, cap, 2.5f)) { Radius = 26, Height = 60 },
            .. crystals ? new Part[] { new Prop(0.24f, 0.72f, art =>
            {
                using (art.At(0, 0, 0.62f))
                {
                    Wild.Crystals(art, cap);
                }
            }) } : [new Prop(0.22f, 0.72f, art => Wild.Toadstool(art, cap, 0.9f))],
            new Prop(0.82f, 0.66f, art => Wild.Toadstool(art, cap, 0.9f)),
        ],
    };

    /// <summary>The trade ship's own berth.</summary>
    static Building TradeHarbor => new(3, 2)
    {
        Floor = Floor.Paving,
        Ground = art => Shore.Quay(art, 3, 2),
        Parts =
        [
            new Shelter(0.3f, 0.15f, 1.2f, 1f, 62) { Roof = new(Palette.Sky, 34) { Form = RoofForm.Hip, Trim = Palette.White }, Inside = [new Prop(0.9f, 0.55f, Works.BarrelStack) { Radius = 30, Height = 34 }] },
            new Prop(2.3f, 1.1f, Shore.Crane) { Radius = 20, Height = 90 },
            new Prop(0.5f, 1.45f, art => Yard.Crate(art, Palette.Orange)), new Prop(0.9f, 1.5f, art => Yard.Crate(art, Palette.Green)),
            new Prop(0.3f, 1.7f, Shore.Bollard), new Prop(1.5f, 1.7f, Shore.Bollard), new Prop(2.7f, 1.7f, Shore.Bollard),
        ],
    };

    /// <summary>
    /// A float is painted in two halves, DrawBehind in Parts and DrawBefore in Front, so that a
    /// rider at the seat can come between them. Both halves use the same origin and must keep it to
    /// fit together.
    /// </summary>
    static Building Car(ParadeFloat car) => new(1, 1)
    {
        Floor = Floor.None,
        Parts = [new Prop(0, 0, car.DrawBehind) { Radius = 40, Height = 44 }],
        Front = [new Prop(0, 0, car.DrawBefore)],
        Spots = new() { ["seat"] = Iso.At(0, -0.2f, 36) },
    };
}
