/*
 * Draws ornamental trees with their foot at 0, 0, each as a method that paints straight onto the
 * given art. Willow and Birch assemble their own trunks, crowns and details from Foliage, with
 * later parts covering earlier ones. The others set up a Tree or Conifer with colours and sizes
 * and let it draw itself.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Trees that are planted for their looks.</summary>
public static class ParkTrees
{
    public static void Willow(Art art)
    {
        var leaf = Palette.Leaf.Toward(Palette.Gold, 0.22f).Tint(0.08f);
        Tree.Trunk(art, -66, 9);
        Foliage.Crown(art, 0, -92, 46, 30, leaf);
        art.Sunswept(new(-60, -110, 60, -10), 0.7f, () =>
        {
            // Steps of 0.618 taken modulo 1 scatter k evenly from -1 to 1 without rows: it starts
            // -1, 0.24, -0.53. Before the wobble, a strand at the side hangs from -74 to -6 and
            // one in the middle from -100 to -66.
            for (var i = 0; i < 34; i++)
            {
                // Curtains hang lowest at the sides.
                float k = i * 0.618f % 1 * 2 - 1, x = k * 52, top = -100 + MathF.Abs(k) * 26, length = 34 + MathF.Abs(k) * 34 + art.Dice.Wobble(10);
                var strand = Shape.Curve(x * 0.86f, top, x * 1.02f, top + length * 0.4f, x * 1.06f + art.Dice.Wobble(3), top + length);
                // The wide dark line leaves an edge around the lighter one on top, which keeps
                // neighbouring strands apart.
                art.Line(strand, leaf[-0.6f + k * -0.2f], 6);
                art.Line(strand, leaf[art.Dice.Between(-0.1f, 0.35f) - k * 0.2f], 3.6f);
                for (var n = 1; n < 5; n++)
                {
                    art.Fill(Shape.Leaf(x * (0.86f + n * 0.05f), top + length * n / 5, 9, 4, n % 2 == 0 ? 58 : 122), leaf[art.Dice.Between(-0.2f, 0.4f)]);
                }
            }
        });
    }

    public static void Birch(Art art)
    {
        var bark = Palette.White;
        // The shorter stem comes first, so the taller one stands in front of it.
        foreach (var (x, lean, top, width) in new[] { (6f, 10f, -96f, 6f), (-4f, -7f, -112f, 7.4f) })
        {
            var trunk = Shape.Smooth(x - width * 0.5f + lean, top, x + width * 0.5f + lean, top, x + width * 0.7f, -20, x + width * 1.5f, 1, x, 4, x - width * 1.5f, 0, x - width * 0.7f, -20);
            art.Solid(trunk, bark);
            using (art.In(trunk))
            {
                // Marks climb from the foot to the top, and y / top grows to 1 on the way, so they
                // follow the lean. The clip cuts them at the bark's edge.
                for (var y = -8f; y > top; y -= art.Dice.Between(8, 14))
                {
                    var side = art.Dice.Pick(-1, 1);
                    art.Fill(Shape.Ellipse(x + lean * y / top + side * width * 0.4f, y, width * 0.55f, 1.7f), Palette.Iron[-0.6f]);
                }
            }
        }

        var leaf = Palette.Leaf.Toward(Palette.Gold, 0.3f).Tint(0.1f);
        // The crowns sit near the tops of the two stems, at 16 and -11, again the rear one first.
        Foliage.Crown(art, 14, -98, 30, 32, leaf, 6);
        Foliage.Crown(art, -9, -114, 34, 36, leaf.Tint(0.05f), 7);
    }

    public static void Maple(Art art)
    {
        var leaf = Palette.Orange.Toward(Palette.Red, 0.45f);
        new Tree(leaf) { Height = 126, Spread = 52, Slim = 0.84f }.Draw(art);
        // Single leaves lying around the foot, drawn after the tree so that they are not hidden by
        // its trunk.
        foreach (var (x, y) in new[] { (-24f, 4f), (16f, 7f), (28f, 0f), (-10f, 9f) })
        {
            art.Solid(Shape.Star(x, y, 5, 2.2f, 5, 0.6f), leaf.Tint(0.1f), 0.8f, 0.6f);
        }
    }

    public static void ChristmasFir(Art art)
    {
        new Conifer(Palette.Pine) { Height = 150, Spread = 46 }.Draw(art);
    }

    public static void Blossom(Art art) => new Tree(Palette.Blossom.Tint(0.2f)) { Blossom = Palette.White, Height = 130, Spread = 56 }.Draw(art);
}
