/*
 * Paints the leafy masses, grass and flowers that the plants and hills around it are made of.
 * Crown spreads a ring of clumps over a dark core and calls Clump for each, while Tuft and Flower
 * stand by themselves. Shapes are random through art.Dice, and overlap is settled purely by
 * drawing order.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Leaves as clustered clouds in four tones: deep at the lower right, sunlit at the upper left.</summary>
public static class Foliage
{
    public static void Clump(Art art, float x, float y, float rx, float ry, Ramp leaf, float tone = 0)
    {
        // Wider clumps get more bumps within limits: rx 12 gives 7, 25 gives 9 and 40 gives 13.
        var bumps = Math.Clamp((int)(rx / 2.6f), 7, 13);
        void Layer(float dx, float dy, float size, float shade) =>
            art.Fill(Shape.Cloud(art.Dice, x + dx * rx, y + dy * ry, rx * size, ry * size, bumps, 0.13f), leaf[tone + shade]);
        // Each layer is smaller, lighter and further to the upper left, so this order leaves the
        // darker tones showing at the lower right.
        Layer(0, 0, 1, -0.85f);
        Layer(-0.07f, -0.09f, 0.9f, -0.38f);
        Layer(-0.16f, -0.2f, 0.7f, 0);
        Layer(-0.27f, -0.36f, 0.42f, 0.26f);
        // A few loose leaves keep the tones from looking cut out.
        for (var i = 0; i < rx / 2.4f; i++)
        {
            float angle = art.Dice.Between(0, MathF.Tau), r = art.Dice.Between(0.45f, 0.9f);
            // Both cosine and sine are negative at the upper left, where lit peaks at about 0.42;
            // at the lower right it is -0.42.
            float lit = -(MathF.Cos(angle) + MathF.Sin(angle)) * 0.3f;
            var dab = Shape.Leaf(x + MathF.Cos(angle) * rx * r, y + MathF.Sin(angle) * ry * r, 6, 4, art.Dice.Between(20, 160));
            art.Fill(dab, leaf[Math.Clamp(tone + lit + art.Dice.Pick(-0.12f, 0.22f), -0.9f, 0.6f)]);
        }
    }

    /// <summary>A crown of clumps, back to front, uneven in size so that no tree looks turned on a lathe.</summary>
    public static void Crown(Art art, float x, float y, float rx, float ry, Ramp leaf, int clumps = 8) =>
        art.Sunswept(new(x - rx, y - ry, x + rx, y + ry), 0.8f, () =>
        {
            // The dark core fills the gaps that show between the clumps.
            art.Fill(Shape.Cloud(art.Dice, x, y, rx * 0.8f, ry * 0.8f, 12), leaf[-0.95f]);
            var places = new List<(float X, float Y, float Size)> { (-0.06f, -0.16f, 0.5f), (0.12f, 0.2f, 0.42f) };
            for (var i = 0; i < clumps; i++)
            {
                var angle = (i + 0.3f + art.Dice.Wobble(0.3f)) * MathF.Tau / clumps;
                var size = art.Dice.Between(0.33f, 0.5f);
                // The distance shrinks as the size grows, so sideways a clump ends near 1.02 of rx
                // whatever its size.
                places.Add((MathF.Cos(angle) * (1.02f - size), MathF.Sin(angle) * (0.98f - size) + 0.04f, size));
            }

            foreach (var (px, py, size) in places.OrderBy(p => p.Y + p.Size * 0.4f))
            {
                Clump(art, x + px * rx, y + py * ry, rx * size, ry * size * 0.94f, leaf, 0.16f - (px + py) * 0.16f);
            }
        });

    /// <summary>Three to five blades of grass.</summary>
    public static void Tuft(Art art, float x, float y, Ramp leaf, float height = 9, int blades = 4)
    {
        for (var i = 0; i < blades; i++)
        {
            // Lean is centred on zero: four blades get -0.375, -0.125, 0.125 and 0.375.
            var lean = (i - (blades - 1) / 2f) / blades;
            art.Fill(Shape.Leaf(x + lean * 7, y, height * art.Dice.Between(0.75f, 1.1f), 3.4f, -90 + lean * 95, 0.3f), leaf[art.Dice.Between(-0.45f, 0.25f)]);
        }
    }

    public static void Flower(Art art, float x, float y, float size, Ramp petal, int petals = 5)
    {
        for (var i = 0; i < petals; i++)
        {
            var angle = i * MathF.Tau / petals - 1.3f;
            art.Fill(Shape.Circle(x + MathF.Cos(angle) * size * 0.55f, y + MathF.Sin(angle) * size * 0.5f, size * 0.46f), petal[0.15f - MathF.Sin(angle) * 0.3f]);
        }

        // The gold middle comes last to cover the inner ends of the petals.
        art.Fill(Shape.Circle(x, y, size * 0.3f), Palette.Gold[0.1f]);
    }
}
