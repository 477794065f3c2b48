/*
 * Paints the animals of the town in layers from far to near. Motions takes a drawing that accepts
 * a Gesture and renders it once per gesture into the pictures of the Idle, Walk and Hungry
 * motions. Sheep, Cow and Pig share Legs and Eyes; Hen has its own legs and single eye, and Duck
 * and Cat take no gesture. In the walking animals the legs are drawn first against fixed ground,
 * and the rest then follows in a space raised by Lift. A Step of exactly 0 means standing and is
 * tested for wherever a foot or the back would rise.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What an animal is doing at one moment.</summary>
/// <param name="Step">Where its legs are in their round, 0 to 1; 0 stands.</param>
/// <param name="Nod">How far its head hangs, in pixels.</param>
public readonly record struct Gesture(float Step = 0, float Nod = 0, bool Blink = false)
{
    /// <summary>
    /// Goes from -1 to 1 over a round: 0 when standing, 1 at Step 0.25, -1 at 0.75.
    /// </summary>
    public float Swing => MathF.Sin(Step * MathF.Tau);

    /// <summary>The back rises when the legs pass each other.</summary>
    public float Lift => Step == 0 ? 0 : 1.4f * MathF.Abs(MathF.Cos(Step * MathF.Tau));
}

/// <summary>Farm animals, looking to the lower left, feet at 0, 0.</summary>
public static class Animals
{
    /// <summary>The pictures an animal's states are made of; hungry ones look at the ground.</summary>
    public static IEnumerable<Motion> Motions(Action<Art, Gesture> animal, float size = 1.25f)
    {
        // Pictures are drawn here, not on later use, since the collection is filled at once. But
        // Motions is an iterator, so nothing happens until it is enumerated, and enumerating it
        // again draws everything again. The scale works from 0, 0, which keeps the feet in place.
        Motion Make(string name, float seconds, params Gesture[] gestures) =>
            new(name, [.. gestures.Select(g => Picture.Draw(new(-70, -90, 70, 30), art =>
            {
                using (art.At(0, 0, size))
                {
                    animal(art, g);
                }
            }, 2, 3))], seconds);
        // new() is a gesture of zeros, so the animal stands with its head up and its eyes open.
        yield return Make("Idle", 0.5f, new(), new(), new(0, 0.8f), new(0, 0.8f, true));
        // Six steps from about 0.127 to 0.96; none is 0, which would count as standing. The nod
        // repeats 0.5, 1, 0, so the head dips twice in a round.
        yield return Make("Walk", 0.14f, [.. Enumerable.Range(1, 6).Select(i => new Gesture(i / 6f - 0.04f, i % 3 * 0.5f))]);
        yield return Make("Hungry", 0.45f, new(0, 4), new(0, 5.5f), new(0, 4), new(0, 5.5f, true));
    }

    /// <summary>
    /// These short forms draw the animal standing still.
    /// </summary>
    public static void Sheep(Art art) => Sheep(art, default);
    public static void Cow(Art art) => Cow(art, default);
    public static void Pig(Art art) => Pig(art, default);
    public static void Hen(Art art, Ramp? feathers = null) => Hen(art, default, feathers);

    public static void Sheep(Art art, Gesture now)
    {
        var wool = Palette.White;
        var face = Palette.Stone.Toward(Palette.DarkWood, 0.55f);
        // Legs must come before the raised space below: it lifts their upper ends itself and keeps
        // the feet on the ground.
        Legs(art, face, -9, -3, 7, 13, 9, now);
        // Lasts to the end of the method, so body, wool and head rise together.
        using var risen = art.At(0, -now.Lift);
        art.Fill(Shape.Cloud(art.Dice, 1, -19, 19, 14, 11, 0.15f), wool[-0.45f]);
        art.Fill(Shape.Cloud(art.Dice, -0.5f, -20.5f, 17, 12, 10, 0.15f), wool[0]);
        art.Fill(Shape.Cloud(art.Dice, -4, -24, 10, 6.5f, 8, 0.15f), SKColors.White);
        foreach (var (x, y) in new[] { (4f, -18f), (10f, -22f), (0f, -13f) })
        {
            art.Line(Shape.Curve(x - 3, y, x, y + 2, x + 3, y), wool[-0.6f], 1.3f);
        }

        // The head has its own origin inside the raised space, and a positive Nod moves it down.
        // With Nod 4 it hangs at -20 instead of -24.
        using (art.At(-16, -24 + now.Nod))
        {
            art.Fill(Shape.Leaf(4, -4, 9, 6, 15), face[-0.2f]);
            art.Fill(Shape.Leaf(-4, -4, 8, 5, 170), face[0]);
            art.Solid(Shape.Smooth(-6, -5, 0, -8, 6, -5, 5, 4, 0, 8, -5, 5), face, 0.8f, 0.8f);
            art.Fill(Shape.Cloud(art.Dice, 0.5f, -8, 7, 4.5f, 7), wool[0.2f]);
            Eyes(art, -3, 2.6f, -0.5f, now.Blink);
        }
    }

    public static void Cow(Art art, Gesture now)
    {
        var hide = Palette.White;
        Legs(art, hide, -15, -8, 10, 17, 14, now);
        using var risen = art.At(0, -now.Lift);
        var body = Shape.Smooth(-20, -34, 0, -38, 20, -36, 25, -26, 20, -13, 0, -10, -18, -13, -23, -24);
        art.Solid(body, hide);
        // The patches reach past the hide, so they are cut to the body's outline.
        using (art.In(body))
        {
            foreach (var (x, y, r) in new[] { (6f, -34f, 10f), (22f, -20f, 8f), (-12f, -17f, 7f) })
            {
                art.Fill(Shape.Blob(art.Dice, x, y, r, r * 0.8f, 0.2f), Palette.DarkWood[0.1f]);
            }
        }

        art.Fill(Shape.Ellipse(6, -10, 6, 4), Palette.Blossom[0]);
        art.Line(Shape.Curve(24, -32, 30, -26, 28, -16), hide[-0.5f], 2.4f);
        art.Fill(Shape.Circle(28, -15, 3), Palette.DarkWood[0]);
        using (art.At(-24, -36 + now.Nod))
        {
            // Ears and horns are mirrored by s and painted before the head, which covers their
            // roots.
            foreach (var s in new[] { -1, 1 })
            {
                art.Fill(Shape.Leaf(s * 7, -5, 10, 7, s > 0 ? 8 : 172), s > 0 ? Palette.DarkWood[0] : hide[-0.3f]);
                art.Line(Shape.Curve(s * 5, -9, s * 8, -13, s * 6, -16), Palette.Cream[-0.4f], 3);
            }

            art.Solid(Shape.Smooth(-9, -8, 0, -11, 9, -8, 8, 3, 6, 10, -6, 10, -8, 3), hide, 0.8f, 0.9f);
            art.Fill(Shape.Smooth(1, -11, 9, -9, 8, 1, 2, -2), Palette.DarkWood[0.1f]);
            art.Solid(Shape.Ellipse(0, 8, 9, 5.6f), Palette.Blossom.Tint(0.2f), 0.6f, 0.8f);
            art.Fill(Shape.Ellipse(-3, 7.5f, 1.1f, 1.6f), Palette.Blossom[-1]);
            art.Fill(Shape.Ellipse(3, 7.5f, 1.1f, 1.6f), Palette.Blossom[-1]);
            Eyes(art, -4, 4, -2, now.Blink);
        }
    }

    /// <summary>
    /// The extra optional parameter keeps this from being passed to Motions directly as the others
    /// can; it needs a lambda.
    /// </summary>
    public static void Hen(Art art, Gesture now, Ramp? feathers = null)
    {
        var hen = feathers ?? Palette.White;
        foreach (var (x, side) in new[] { (-2f, 1), (3f, -1) })
        {
            // side is opposite for the two legs, so one foot goes forward as the other goes back,
            // by up to 3. A foot rises by up to 2.4 while the cosine has the sign of its side; the
            // other stays down.
            float foot = x + 3 * side * now.Swing, up = Math.Max(0, side * MathF.Cos(now.Step * MathF.Tau)) * (now.Step == 0 ? 0 : 2.4f);
            art.Line(Shape.Curve(x, -6, (x + foot) / 2, -2 - up, foot, -up, foot - 3, 1.5f - up), Palette.Orange[-0.1f], 1.6f);
        }

        // The hen's head is part of its body outline, so a nod tips the whole bird: Nod 4 lowers
        // it by 1.2 and turns it by -8.8.
        using var risen = art.At(0, -now.Lift + now.Nod * 0.3f, 1, -now.Nod * 2.2f);
        art.Solid(Shape.Smooth(-11, -21, -6, -22, -1, -15, 8, -17, 15, -24, 15, -13, 8, -5, -3, -4, -10, -10), hen, 1, 0.8f);
        art.Solid(Shape.Smooth(-1, -14, 6, -15, 10, -11, 4, -7, -1, -9), hen.Tint(-0.12f), 0.6f, 0.8f);
        foreach (var (x, y) in new[] { (-10f, -23.5f), (-7f, -25f), (-4.6f, -23.5f) })
        {
            art.Fill(Shape.Circle(x, y, 2.3f), Palette.Red[0]);
        }

        art.Fill(Shape.Poly(0.6f, -11, -19.5f, -16, -17.5f, -11, -15.5f), Palette.Orange[0.1f]);
        art.Fill(Shape.Ellipse(-10, -13.8f, 1.7f, 2.6f), Palette.Red[0]);
        if (now.Blink)
        {
            art.Line(Shape.Lines(false, new(-9.4f, -18.4f), new(-6.6f, -18.4f)), Palette.Ink, 1.2f);
        }
        else
        {
            art.Fill(Shape.Circle(-8, -18.6f, 1.3f), Palette.Ink);
        }
    }

    public static void Pig(Art art, Gesture now)
    {
        var skin = Palette.Blossom.Tint(0.15f);
        Legs(art, skin, -10, -4, 7, 12, 7, now);
        using var risen = art.At(0, -now.Lift);
        art.Line(Shape.Curve(17, -19, 22, -22, 20, -26, 23, -26), skin[-0.4f], 1.8f);
        art.Solid(Shape.Smooth(-16, -22, 0, -27, 15, -23, 18, -14, 12, -5, -2, -3, -14, -6), skin);
        // The pig's head hangs low already, so it takes only part of the nod: 5.5 becomes 3.3.
        using (art.At(-15, -17 + now.Nod * 0.6f))
        {
            art.Fill(Shape.Poly(1.5f, -8, -6, -7, -14, -1, -9), skin[-0.2f]);
            art.Fill(Shape.Poly(1.5f, 8, -6, 8, -14, 1, -9), skin[-0.35f]);
            art.Solid(Shape.Ellipse(0, -1, 9.5f, 8.8f), skin, 0.7f, 0.8f);
            art.Solid(Shape.Ellipse(-1, 2.5f, 4.8f, 3.6f), skin.Tint(-0.25f), 0.5f, 0.8f);
            art.Fill(Shape.Ellipse(-2.6f, 2.5f, 0.8f, 1.3f), skin[-1]);
            art.Fill(Shape.Ellipse(0.8f, 2.5f, 0.8f, 1.3f), skin[-1]);
            Eyes(art, -4.6f, 3.6f, -3.4f, now.Blink);
        }
    }

    /// <summary>Swims; its waterline is at 0.</summary>
    public static void Duck(Art art)
    {
        art.Solid(Shape.Smooth(-13, -8, -4, -12, 10, -12, 19, -17, 16, -4, 6, 1, -8, 1), Palette.White, 1, 0.8f);
        art.Solid(Shape.Smooth(-2, -9, 6, -11, 13, -9, 6, -3), Palette.White.Tint(-0.2f), 0.6f, 0.8f);
        art.Solid(Shape.Circle(-10, -17, 6.4f), Palette.Green.Tint(-0.35f), 0.9f, 0.8f);
        art.Solid(Shape.Smooth(-15, -17, -22, -15.5f, -15, -13.5f), Palette.Orange, 0.6f, 0.8f);
        art.Fill(Shape.Circle(-12, -18.6f, 1.2f), SKColors.White);
    }

    /// <summary>Sits with its back to the town and waits for fish.</summary>
    public static void Cat(Art art)
    {
        var fur = Palette.Orange.Toward(Palette.Straw, 0.35f);
        // The same curve twice, 6 wide in dark and 3.8 in fur, leaves an edge of 1.1 on both
        // sides. The body comes after and hides the root of the tail.
        art.Line(Shape.Curve(6, -2, 16, -3, 18, -12, 13, -17), fur[-0.9f], 6);
        art.Line(Shape.Curve(6, -2, 16, -3, 18, -12, 13, -17), fur[-0.1f], 3.8f);
        art.Solid(Shape.Smooth(-9, -2, -8, -14, 0, -21, 8, -14, 9, -2, 0, 1), fur, 1, 0.8f);
        art.Fill(Shape.Poly(1, -8, -24, -8, -35, -1, -29), fur[0.1f]);
        art.Fill(Shape.Poly(1, 8, -24, 8, -35, 1, -29), fur[-0.25f]);
        art.Solid(Shape.Ellipse(0, -23.5f, 9, 7.6f), fur, 0.9f, 0.8f);
        foreach (var y in new[] { -16f, -11f, -6f })
        {
            art.Line(Shape.Curve(-4, y, 0, y + 1.4f, 4, y), fur[-0.7f], 1.8f);
        }
    }

    /// <summary>
    /// Takes the x of four legs: a and b at the head end, c and d behind, with b and d on the far
    /// side. Far legs are painted first, darker and ending a little higher. Legs with the same side
    /// swing together, which pairs a with d and b with c.
    /// </summary>
    static void Legs(Art art, Ramp ramp, float a, float b, float c, float d, float length, Gesture now)
    {
        // Opposite legs go together.
        foreach (var (x, back, side) in new[] { (b, true, -1), (d, true, 1), (a, false, 1), (c, false, -1) })
        {
            // The swing grows with the leg's length: at full swing a sheep's 9 gives 2.88, a cow's
            // 14 gives 4.48. Without the test for 0 a standing animal would hold one pair of feet
            // 2.4 up, as the cosine of 0 is 1.
            float foot = x + now.Swing * side * length * 0.32f, up = now.Step == 0 ? 0 : Math.Max(0, side * MathF.Cos(now.Step * MathF.Tau)) * 2.4f;
            // The upper end follows the body's Lift while the foot doesn't, so the leg stretches
            // instead of leaving the ground.
            art.Line(Shape.Lines(false, new(x, -length - now.Lift), new(foot, (back ? -3 : -0.5f) - up)), ramp[back ? -0.55f : -0.1f], 4.6f);
            art.Line(Shape.Lines(false, new(foot, (back ? -2.5f : 0) - up), new(foot, (back ? -2.4f : 0.1f) - up)), Palette.Ink.Alpha(0.8f), 4.4f);
        }
    }

    static void Eyes(Art art, float left, float right, float y, bool blink)
    {
        foreach (var x in new[] { left, right })
        {
            // A closed eye is a short sagging line and skips the pupil and its glint.
            if (blink)
            {
                art.Line(Shape.Curve(x - 1.6f, y, x, y + 0.9f, x + 1.6f, y), Hue.Shade(Palette.Ink, 0.6f), 1.1f);
                continue;
            }

            art.Fill(Shape.Ellipse(x, y, 1.5f, 1.9f), Hue.Shade(Palette.Ink, 0.6f));
            art.Fill(Shape.Circle(x - 0.4f, y - 0.7f, 0.6f), SKColors.White);
        }
    }
}
