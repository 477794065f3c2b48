/*
 * Draws the fair's atlas pictures: a tile of the pier, a lamp, gift bags, a ticket and a string of
 * flags. FeaturePictures calls All for the "fair" bundle, and each call paints the pictures anew.
 * Planks, Bags and Bunting paint from back to front, so a later shape hides what lies beneath it
 * and the order of their steps matters. Planks and Bunting share the flag colours.
 */
using Marrowby.ContentBuilder.Town;
using Ramp = Marrowby.ContentBuilder.Town.Ramp;

namespace Marrowby.ContentBuilder;

/// <summary>The pier on which the games of luck stand, and the trimmings of their screens.</summary>
public static class FairPictures
{
    /// <summary>Tiles from the shore to the pier's front.</summary>
    private const int Depth = 4;

    /// <summary>
    /// Planks takes the first three by plain index, so the list needs at least three colours.
    /// Bunting wraps round by remainder, so its sixth flag is red again.
    /// </summary>
    private static readonly Ramp[] gay = [Palette.Red, Palette.Gold, Palette.Sky, Palette.Green, Palette.Blossom];

    public static IEnumerable<AtlasPicture> All() =>
    [
        Picture.Draw(new(-300, -60, 100, 220), Planks, 0).ToAtlas("Fair/pier", 1.5f),
        Picture.Draw(new(-80, -140, 80, 40), Yard.Lamp).ToAtlas("Fair/lamp", 1.5f),
        Picture.Draw(new(-60, -90, 60, 40), Bags).ToAtlas("Fair/bags", 1.5f),
        Icon.Draw(Icon.Ticket).ToAtlas("Fair/ticket", 1),
        Picture.Draw(new(-170, -20, 170, 70), Bunting, 1.4f).ToAtlas("Fair/bunting", 1.5f),
    ];

    /// <summary>One tile of the pier's length, with its share of the railing. The next one covers its right side.</summary>
    private static void Planks(Art art)
    {
        var wood = Palette.Wood.Toward(Palette.Path, 0.5f);
        var foot = Iso.At(0.5f, Depth - 0.08f);
        art.Fill(Shape.Ellipse(foot.X, foot.Y + 36, 15, 6), SKColors.White.Alpha(0.45f));
        art.Solid(Shape.Box(foot.X - 6, foot.Y, foot.X + 6, foot.Y + 37, 4), Palette.Wood.Tint(-0.25f));
        // A hundredth of a tile too wide, so that no gap opens where the next tile joins.
        Solids.Box(art, 0, 0, 1.01f, Depth, -11, 0, Palette.Wood);
        using (art.In(Iso.Ground(0, 0)))
        {
            art.Fill(Shape.Box(-1, 0, 65, Depth * 64, 0), wood[-0.55f]);
            for (var i = 0; i < 4; i++)
            {
                // Four boards of 16 fill the tile's 64, with 1.2 of the dark ground showing
                // between neighbours. The remainder scatters the joints without chance: 40, 137,
                // 64 and 161.
                float left = (i * 16) + 0.6f, joint = 40 + (i * 97 % 170);
                art.Fill(Shape.Box(left, 1, left + 14.8f, joint - 0.6f, 1.5f), wood[art.Dice.Between(0, 0.3f)]);
                art.Fill(Shape.Box(left, joint + 0.6f, left + 14.8f, (Depth * 64) - 1, 1.5f), wood[art.Dice.Between(0, 0.3f)]);
            }
        }

        SKPoint from = Iso.At(0, Depth - 0.08f, 22), to = Iso.At(1, Depth - 0.08f, 22);
        // A straight line between the posts plus a sag, which is 0 at both ends and 5 at t = 0.5.
        SKPoint Rope(float t) => new(from.X + ((to.X - from.X) * t), from.Y + ((to.Y - from.Y) * t) + (20 * t * (1 - t)));
        art.Line(Shape.Smooth([.. Enumerable.Range(0, 7).Select(i => Rope(i / 6f))], false), Palette.Cream[-0.5f], 2.4f);
        for (var i = 0; i < 3; i++)
        {
            SKPoint a = Rope(0.14f + (i * 0.26f)), b = Rope(0.34f + (i * 0.26f));
            art.Solid(Shape.Lines(true, a, b, new((a.X + b.X) / 2, b.Y + 10)), gay[i], 0.4f, 0.6f);
        }

        // The posts come last to cover the ends of the rope.
        foreach (var post in new[] { from, to })
        {
            art.Solid(Shape.Box(post.X - 3.5f, post.Y - 4, post.X + 3.5f, post.Y + 23, 3), Palette.White);
        }
    }

    /// <summary>What the stall puts out during a sale.</summary>
    private static void Bags(Art art)
    {
        foreach (var (x, y, gift) in new (float, float, Action<Art>)[] { (-8, -46, Icon.BlueGift), (-34, -34, Icon.RedGift), (-6, -26, Icon.GreenGift) })
        {
            using (art.At(x, y, 36 / Icon.Size))
            {
                gift(art);
            }
        }
    }

    /// <summary>A string of flags, hung at both ends.</summary>
    private static void Bunting(Art art)
    {
        // y grows downwards: the string sags by 24 in its middle, where the flag's tip reaches
        // about 52, still inside the picture's 70.
        static SKPoint At(float t) => new(-156 + (312 * t), 96 * t * (1 - t));
        art.Line(Shape.Smooth([.. Enumerable.Range(0, 13).Select(i => At(i / 12f))], false), Palette.Wood[-0.4f], 2.4f);
        for (var i = 0; i < 9; i++)
        {
            SKPoint a = At((i + 0.12f) / 9), b = At((i + 0.88f) / 9);
            art.Solid(Shape.Lines(true, a, b, new((a.X + b.X) / 2, ((a.Y + b.Y) / 2) + 28)), gay[i % gay.Length], 0.5f);
        }
    }
}
