/*
 * Paints the stretch of sea that a view shows, and the plants and duck of the pond. Paint works
 * from the bottom up: streaks, islets, rocks, then the pond. Streaks and rocks are scattered
 * through Cells and sifted by field.Offshore, whereas islets and pond have fixed places.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>What lies in the sea before the town: streaks of deeper and lighter water, rocks, an islet or two.</summary>
public sealed class Sea(Field field)
{
    /// <summary>In pixels of the field, far from where ships come in.</summary>
    private static readonly (float X, float Y, float Size, int Palms)[] Islets = [(-1290, 3020, 1.2f, 2), (210, 3890, 0.8f, 1)];

    public void Paint(Art art, SKRect view)
    {
        Streaks(art, view);
        foreach (var (x, y, size, palms) in Islets)
        {
            // The box doesn't grow with size: the outer ring, 158, becomes about 190 at size 1.2,
            // so a much larger islet needs a larger box.
            if (view.IntersectsWith(new(x - 260, y - 260, x + 260, y + 120)))
            {
                using (art.At(x, y, size))
                {
                    Islet(art, palms);
                }
            }
        }

        Rocks(art, view);
        Pond(art);
    }

    private static void Pond(Art art)
    {
        float u = TownMap.Pond.U, v = TownMap.Pond.V;
        foreach (var (row, column, thing) in new (float, float, Action<Art>)[]
        {
            (1.5f, 2f, Harbour.Lilies), (2.2f, 4.1f, Harbour.Lilies), (0.75f, 1.2f, Harbour.Reeds), (0.7f, 1.7f, Harbour.Reeds), (2.9f, 5.2f, Harbour.Reeds), (2.2f, 1.1f, art => Animals.Duck(art)),
        })
        {
            // Iso.At takes the column first: lilies at row 1.5, column 2 go to Iso.At(82, 25.5).
            using (art.At(Iso.At(v + column, u + row)))
            {
                thing(art);
            }
        }
    }

    private void Streaks(Art art, SKRect view)
    {
        const float cell = 150;
        foreach (var (x, y, dice) in Cells(view, cell, 260))
        {
            // A pick above 0.66 leaves the cell empty, one below 0.36 gives deep water, and the
            // rest the lighter tone. The widest streak, 170, is tested up to 204 to each side.
            float wide = dice.Between(60, 170), pick = dice.Next();
            // Neither end may reach the land.
            if (pick > 0.66f || new[] { -1.2f, -0.6f, 0, 0.6f, 1.2f }.Any(end => field.Offshore(x + end * wide, y - wide * 0.2f) < 25))
            {
                continue;
            }

            var tone = pick < 0.36f ? Palette.Water.Deep.Alpha(0.2f) : Hue.Mix(Palette.Water.Base, Palette.Foam, 0.25f).Alpha(0.26f);
            art.Fill(Shape.Cloud(dice, x, y, wide, wide * 0.22f, 9, 0.16f), tone, 5);
        }
    }

    private void Rocks(Art art, SKRect view)
    {
        foreach (var (x, y, dice) in Cells(view, 210, 70))
        {
            float off = field.Offshore(x, y - 17);
            // A single draw decides: from 26 to 39.9 offshore a rock stays if it is at most 0.3,
            // farther out only if at most 0.035.
            if (off < 26 || off > 39.9f && dice.Next() > 0.035f || off <= 39.9f && dice.Next() > 0.3f)
            {
                continue;
            }

            float size = dice.Between(9, 20);
            using (art.At(x, y))
            {
                Harbour.Wash(art, size * 1.4f);
                if (dice.Chance(0.4f))
                {
                    using (art.At(size * 1.2f, 5))
                    {
                        new Rock(size * 0.5f) { Moss = false }.Facets(art);
                    }
                }

                new Rock(size) { Moss = size > 14 }.Facets(art);
            }
        }
    }

    private static void Islet(Art art, int palms)
    {
        var sand = Palette.Path.Toward(Palette.Cream, 0.35f);
        // Each ring starts from a fresh Dice(4), so that all wobble alike and nest; with one
        // shared dice their outlines would differ.
        SKPath Ring(float wide) => Shape.Cloud(new Dice(4), 0, 0, wide, wide * 0.46f, 13, 0.08f);
        art.Fill(Ring(158), Hue.Mix(Palette.Water.Base, Palette.Foam, 0.18f).Alpha(0.8f), 7);
        art.Fill(Ring(136), Hue.Mix(Palette.Water.Base, Palette.Foam, 0.42f), 2);
        art.Line(Ring(124), Palette.Foam, 4);
        art.Fill(Ring(122), sand[-0.4f]);
        art.Fill(Ring(117), sand[0.05f]);
        art.Fill(Ring(76).Moved(-6, -8), Palette.Grass[-0.4f].Alpha(0.8f), 1);
        art.Fill(Ring(72).Moved(-6, -9), Palette.Grass[0.05f]);
        using (art.At(58, -12))
        {
            new Rock(19).Draw(art);
        }

        // Each further palm stands 46 to the left, 8 lower and smaller: the second is at (-50, 0)
        // with scale 0.82. A seventh would have a scale below zero.
        for (int i = 0; i < palms; i++)
        {
            art.Fill(Shape.Ellipse(32 + i * -46, -2 + i * 8, 42, 15), Palette.Shadow.Alpha(0.22f), 3);
            using (art.At(-4 + i * -46, -8 + i * 8))
            {
                Wild.Palm(art, 1 - i * 0.18f);
            }
        }

        using (art.At(-64, 22))
        {
            Shore.Shells(art);
        }

        foreach (var (x, y) in new[] { (-34f, -18f), (20f, -24f), (4f, 10f) })
        {
            Foliage.Tuft(art, x, y, Palette.Grass, 12, 5);
        }
    }

    /// <summary>One point in each cell of a view with dice of its own, so that neighbouring pictures agree.</summary>
    private static IEnumerable<(float X, float Y, Dice Dice)> Cells(SKRect view, float cell, float reach)
    {
        // The reach takes in cells outside the view whose things may extend into it. With Left 0,
        // cell 150 and reach 260, i starts at -2.
        for (int j = (int)MathF.Floor((view.Top - reach) / cell); j <= (view.Bottom + reach) / cell; j++)
        {
            for (int i = (int)MathF.Floor((view.Left - reach) / cell); i <= (view.Right + reach) / cell; i++)
            {
                var dice = new Dice(i * 7919 + j * 104729 + 77);
                // The place uses the first two draws and the caller goes on with the same dice, so
                // what it draws must not depend on the view.
                yield return ((i + dice.Next()) * cell, (j + dice.Next()) * cell, dice);
            }
        }
    }
}
