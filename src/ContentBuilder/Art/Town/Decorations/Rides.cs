namespace Marrowby.ContentBuilder.Town;

/// <summary>Things that turn at the fair.</summary>
public static class Rides
{
    static readonly Ramp[] gay = [Palette.Red, Palette.Gold, Palette.Sky, Palette.Green, Palette.Blossom, Palette.Orange, Palette.Plum.Tint(0.2f), Palette.Cream];

    public static Building Carousel => new(3, 3)
    {
        Floor = Floor.Paving,
        Parts = [new Prop(1.5f, 1.5f, art => { Solids.Drum(art, 96, 0, 6, Palette.White); Solids.Drum(art, 90, 6, 14, Palette.Red.Tint(0.1f)); art.Fill(Shape.Ellipse(0, -14, 86, 43), Palette.Wood[0.35f]); art.Line(Shape.Ellipse(0, -14, 60, 30), Palette.Wood[-0.4f].Alpha(0.5f), 1.6f); }) { Radius = 96, Height = 110 }],
        // Eight horses: after an eighth of a turn everything looks the same but for their colours, so half a turn is painted.
        Moving = [new("ride", 8, 0.16f, phase => new Prop(1.5f, 1.5f, art => Horses(art, phase))) { Rest = true }],
        Front = [new Prop(1.5f, 1.5f, Canopy)],
    };

    static void Horses(Art art, float phase)
    {
        void One(int i)
        {
            float a = (i + phase * 4) * MathF.PI / 4, x = MathF.Cos(a) * 68, y = MathF.Sin(a) * 34 - 14, lift = 10 + 6 * MathF.Sin(a * 2 + i * 1.7f);
            art.Line(Shape.Lines(false, new(x, y), new(x, y - 84)), Palette.Gold[-0.6f], 3.6f);
            art.Line(Shape.Lines(false, new(x - 0.5f, y), new(x - 0.5f, y - 84)), Palette.Gold[0.5f], 1.6f);
            art.Canvas.Save();
            art.Canvas.Translate(x, y - lift);
            // They gallop against the clock: at the near side to the right.
            art.Canvas.Scale(MathF.Sin(a) > 0 ? 0.9f : -0.9f, 0.9f);
            Horse(art, i % 2 == 0 ? Palette.White : Palette.Wood.Tint(0.2f), gay[i / 2 * 2 % 4 + i % 2]);
            art.Canvas.Restore();
        }

        foreach (var i in Enumerable.Range(0, 8).Where(i => MathF.Sin((i + phase * 4) * MathF.PI / 4) <= 0).OrderBy(i => MathF.Sin((i + phase * 4) * MathF.PI / 4)))
        {
            One(i);
        }

        Solids.Drum(art, 24, 14, 92, Palette.Cream);
        for (var i = 0; i < 5; i++)
        {
            float k = ((i + phase * 2) % 5 / 5 * 2 - 1) * 0.94f, x = k * 24, y = -58 + MathF.Sqrt(1 - k * k) * 12;
            art.Solid(Shape.Ellipse(x, y, 6.4f * MathF.Sqrt(1 - k * k) + 0.6f, 16), Palette.Sky.Tint(0.3f), 0.5f, 0.8f);
        }

        Solids.Hoop(art, 24.4f, 22, Palette.Gold, 5);
        foreach (var i in Enumerable.Range(0, 8).Where(i => MathF.Sin((i + phase * 4) * MathF.PI / 4) > 0).OrderBy(i => MathF.Sin((i + phase * 4) * MathF.PI / 4)))
        {
            One(i);
        }
    }

    static void Horse(Art art, Ramp hide, Ramp saddle)
    {
        foreach (var (x, foot) in new[] { (-9f, -15f), (-6f, -2f), (9f, 16f), (7f, 4f) })
        {
            art.Line(Shape.Curve(x, -8, (x + foot) / 2, -2, foot, 5), hide[-0.4f], 4);
        }

        art.Line(Shape.Curve(14, -16, 23, -16, 24, -4), saddle[0], 4);
        art.Solid(Shape.Smooth(-14, -18, 0, -16, 13, -20, 16, -10, 0, -5, -13, -8), hide, 0.9f, 0.8f);
        art.Solid(Shape.Smooth(-12, -16, -17, -32, -23, -31, -29, -24, -25, -21, -18, -23, -10, -8), hide, 0.9f, 0.8f);
        art.Line(Shape.Curve(-16, -34, -11, -28, -8, -18), saddle[0], 4);
        art.Solid(Shape.Smooth(-5, -19, 6, -20, 7, -11, -5, -10), saddle, 0.8f, 0.8f);
        art.Fill(Shape.Circle(-22, -27.6f, 1.3f), Palette.Ink);
    }

    static void Canopy(Art art)
    {
        const float r = 100, rim = -98, top = -150;
        SKPoint At(float turn, float t) => new(MathF.Cos(turn) * r * t, rim + MathF.Sin(turn) * r * 0.5f * t + (top - rim) * (1 - MathF.Pow(t, 1.4f)));
        const int gores = 16;
        foreach (var i in Enumerable.Range(0, gores).OrderBy(i => MathF.Sin((i + 0.5f) * MathF.Tau / gores)))
        {
            float from = i * MathF.Tau / gores, to = (i + 1) * MathF.Tau / gores, mid = (from + to) / 2;
            var ramp = (i % 2 == 0 ? Palette.Red : Palette.Cream).Tint(-MathF.Cos(mid) * 0.16f);
            art.Fill(Shape.Lines(true, [At(0, 0), .. Enumerable.Range(1, 6).Select(k => At(from, k / 6f)), .. Enumerable.Range(0, 6).Select(k => At(to, 1 - k / 6f))]), ramp[MathF.Cos(mid) > 0.3f ? -0.2f : 0.05f]);
            if (MathF.Sin(mid) < -0.25f)
            {
                continue;
            }

            SKPoint a = At(from, 1), b = At(to, 1);
            art.Solid(Shape.Smooth(a.X, a.Y - 1, b.X, b.Y - 1, b.X, b.Y + 8, (a.X + b.X) / 2, (a.Y + b.Y) / 2 + 16, a.X, a.Y + 8), (i % 2 == 0 ? Palette.Gold : Palette.Red).Tint(-MathF.Cos(mid) * 0.16f), 0.6f, 0.8f);
            art.Fill(Shape.Circle((a.X + b.X) / 2, (a.Y + b.Y) / 2 + 5, 2.4f), Palette.Cream[0.4f]);
        }

        using (art.At(0, top + 4))
        {
            Ornaments.Flag(art, Palette.Gold, 0.15f, 0.9f);
        }
    }

    public static Building FerrisWheel
    {
        get
        {
            const float r = 118, hub = 146;
            SKPoint centre = Iso.At(2, 2, hub);
            // The wheel stands in the plane that looks to the lower left.
            SKPoint At(float a, float k = 1, float dy = 0) => new(centre.X + MathF.Cos(a) * r * k + dy * -9, centre.Y + MathF.Cos(a) * r * k * 0.5f + MathF.Sin(a) * r * k + dy * 4.5f);
            void Legs(Art art, float side)
            {
                var (x, y) = (2f, 2f + side * 0.34f);
                foreach (var spread in new[] { -0.95f, 0.95f })
                {
                    SKPoint foot = Iso.At(x + spread, y), head = Iso.At(x, 2 + side * 0.16f, hub);
                    art.Line(Shape.Lines(false, foot, head), Palette.Blue[-0.9f], 10);
                    art.Line(Shape.Lines(false, new(foot.X - 1, foot.Y), new(head.X - 1, head.Y)), Palette.Blue[0.25f], 6.4f);
                }

                SKPoint l = Shape.Between(Iso.At(x - 0.95f, y), Iso.At(x, 2 + side * 0.16f, hub), 0.36f), q = Shape.Between(Iso.At(x + 0.95f, y), Iso.At(x, 2 + side * 0.16f, hub), 0.36f);
                art.Line(Shape.Lines(false, l, q), Palette.Blue[-0.4f], 5);
            }

            void Wheel(Art art, float phase)
            {
                foreach (var layer in new[] { -1f, 1f })
                {
                    for (var i = 0; i < 8; i++)
                    {
                        float a = (i + phase) * MathF.PI / 4;
                        art.Line(Shape.Lines(false, At(a, 0.04f, layer), At(a, 1, layer)), Palette.White[-0.7f], 4);
                        art.Line(Shape.Lines(false, At(a, 0.04f, layer), At(a, 1, layer)), Palette.White[0.1f], 2.2f);
                    }

                    foreach (var k in new[] { 1f, 0.62f })
                    {
                        var ring = Shape.Smooth([.. Enumerable.Range(0, 28).Select(i => At(i * MathF.Tau / 28, k, layer))], true);
                        art.Line(ring, Palette.Red[-0.8f], 6);
                        art.Line(ring, Palette.Red[0.2f], 3.6f);
                    }
                }

                for (var i = 0; i < 8; i++)
                {
                    var p = At((i + phase) * MathF.PI / 4);
                    var colour = gay[i % 2 == 0 ? 1 : 2];
                    using var here = art.At(p.X, p.Y + 4);
                    art.Line(Shape.Lines(false, new(0, -6), new(0, 4)), Palette.Iron[-0.3f], 3);
                    art.Solid(Shape.Smooth(-15, 18, 15, 18, 12, 32, 0, 36, -12, 32), colour);
                    foreach (var x in new[] { -12f, 12f })
                    {
                        art.Line(Shape.Lines(false, new(x, 2), new(x, 19)), Palette.White[-0.3f], 2.4f);
                    }

                    art.Solid(Shape.Smooth(-18, 5, 0, -7, 18, 5, 0, 9), colour.Tint(0.1f), 0.9f);
                    art.Line(Shape.Lines(false, new(-14, 19), new(14, 19)), Palette.White[0.2f], 2.6f);
                }

                art.Solid(Shape.Circle(centre.X, centre.Y, 12), Palette.Gold);
                art.Solid(Shape.Star(centre.X, centre.Y, 8, 4, 5, 1), Palette.Sky, 0.7f, 0.8f);
            }

            return new(4, 4)
            {
                Floor = Floor.Paving,
                Parts =
                [
                    new Prop(0, 0, art => Legs(art, -1)),
                    new Prop(3.35f, 1.2f, art => Stalls.Parasol(art, Palette.Green, Palette.Cream)) { Radius = 40, Height = 80 },
                ],
                // An eighth of a turn brings the next gondola; the colours take turns, so two of them are painted.
                Moving = [new("ride", 10, 0.14f, phase => new Prop(0, 0, art => Wheel(art, phase * 2))) { Rest = true }],
                Front =
                [
                    new Prop(0, 0, art => Legs(art, 1)),
                    new Prop(2, 2.75f, art => { Solids.Box(art, -0.5f, -0.2f, 1f, 0.4f, 0, 9, Palette.Wood); Solids.Box(art, -0.5f, 0.2f, 1f, 0.16f, 0, 4, Palette.Wood); }) { Radius = 30, Height = 10 },
                    new Prop(0.7f, 3.3f, art => Lights.NoticePillar(art)) { Radius = 20, Height = 70 },
                    new Prop(3.2f, 3.3f, Yard.Lamp) { Radius = 7, Height = 60 },
                ],
                Shade = [new Prop(2, 2, _ => { }) { Radius = 30, Crown = 70, Height = 170 }],
            };
        }
    }
}
