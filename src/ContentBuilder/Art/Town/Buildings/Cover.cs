/*
 * Paints the surface of one roof sheet in a chosen material. Lay puts down a dark ground, hands
 * over to the painter of the material and finishes with light and shade over the whole sheet.
 * Places on a sheet are given as two shares: the first runs along the eave, the second from the
 * eave at 0 up to the top at 1. The painters draw their irregularities from the dice of the Art,
 * so adding or removing a throw changes what is drawn after it.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What a roof is laid with.</summary>
public enum Cover { Tiles, Shingles, Thatch, Cloth, Icing, Peel, Night }

public static class Covers
{
    public static void Lay(Art art, Sheet sheet, Cover cover)
    {
        // Shows through the gaps between tiles or shingles, so it has to be darker than they are.
        art.Fill(sheet.Outline(), sheet.Ramp[-0.45f]);
        switch (cover)
        {
            case Cover.Tiles: Rows(art, sheet, 17, 15, 0.55f, 0.16f); break;
            case Cover.Shingles: Rows(art, sheet, 20, 14, 0.12f, 0.16f); break;
            // Thatch is long, ragged rows with single straws on top; the straws need the rows
            // beneath them.
            case Cover.Thatch: Rows(art, sheet, 8, 30, 0.2f, 0.3f); Strands(art, sheet); break;
            case Cover.Cloth: Cloth(art, sheet); break;
            case Cover.Icing: Icing(art, sheet); break;
            case Cover.Peel: Peel(art, sheet); break;
            case Cover.Night: Night(art, sheet); break;
        }

        // Last, so that the light lies evenly over whatever material was laid.
        Sunlight(art, sheet);
    }

    /// <summary>
    /// Overlapping rows, laid from the eave upwards like a real roof, each casting a small shadow on the one below.
    /// Round is how far the lower edge bows, ragged how unevenly the pieces hang, both in rows.
    /// </summary>
    static void Rows(Art art, Sheet sheet, float width, float height, float round, float ragged)
    {
        // At least three rows and three pieces, however small the sheet. A slope of 100 with a
        // height of 15 gives 7 rows, which then stretch to fill it exactly.
        var rows = Math.Max(3, (int)MathF.Round(sheet.Slope / height));
        var count = Math.Max(3, (int)MathF.Round(sheet.Length / width));
        for (var r = 0; r < rows; r++)
        {
            // Each row reaches 0.4 of a row under the next one, so uneven edges leave no holes;
            // the top row is held at 1.
            float low = r / (float)rows, high = Math.Min(1, (r + 1.4f) / rows);
            var tiles = new List<(SKPath Path, float Tone)>();
            // Odd rows are shifted by half a piece and start one earlier to fill the edge. With 10
            // pieces, the first of them runs from -0.05 to 0.05 and is cut to 0 to 0.05.
            for (var i = r % 2 == 0 ? 0 : -1; i < count; i++)
            {
                var shift = r % 2 == 0 ? 0 : 0.5f;
                float s0 = Math.Clamp((i + shift) / count, 0, 1), s1 = Math.Clamp((i + shift + 1) / count, 0, 1);
                if (s1 - s0 < 0.2f / count)
                {
                    continue;
                }

                // Lets the piece hang below its row by a random share of a row, in the lowest row
                // over the eave.
                var sag = low - art.Dice.Between(0.02f, ragged) / rows;
                // About one piece in ten stands out clearly darker or lighter than the rest.
                var tone = art.Dice.Wobble(0.13f) + (art.Dice.Chance(0.1f) ? art.Dice.Pick(-0.24f, 0.26f) : 0);
                tiles.Add((Tile(sheet, s0, s1, sag, high, round / rows), tone + sheet.Turn((s0 + s1) / 2) + 0.16f * low - 0.04f));
            }

            // The shadows of the whole row come before its pieces, or a piece would darken the
            // neighbour already laid.
            foreach (var (path, _) in tiles)
            {
                art.Fill(path.Moved(0.8f, 2.6f), Hue.Shade(sheet.Ramp.Deep, 0.35f).Alpha(0.6f), 0.5f);
            }

            foreach (var (path, tone) in tiles)
            {
                art.Fill(path, sheet.Ramp[tone]);
                using (art.In(path))
                {
                    // A copy moved up and to the right, clipped to the piece, leaves light only
                    // along some of its edges.
                    art.Line(path.Moved(0.9f, -1.6f), sheet.Ramp[tone + 0.42f].Alpha(0.8f), 1.5f);
                }

                art.Line(path, sheet.Ramp[-0.8f].Alpha(0.45f), 0.8f);
            }
        }
    }

    static SKPath Tile(Sheet sheet, float s0, float s1, float low, float high, float round)
    {
        var b = new SKPathBuilder();
        // Taken off on both sides, so neighbours stand 8 percent of a piece apart.
        float gap = (s1 - s0) * 0.04f;
        s0 += gap; s1 -= gap;
        b.MoveTo(sheet.At(s0, high));
        // The sides end higher than the middle by the roundness, and the two curves join them
        // through the lowest point in the middle.
        b.LineTo(sheet.At(s0, low + round));
        b.CubicTo(sheet.At(s0 + (s1 - s0) * 0.05f, low), sheet.At(s0 + (s1 - s0) * 0.25f, low - round * 0.1f), sheet.At((s0 + s1) / 2, low - round * 0.1f));
        b.CubicTo(sheet.At(s0 + (s1 - s0) * 0.75f, low - round * 0.1f), sheet.At(s0 + (s1 - s0) * 0.95f, low), sheet.At(s1, low + round));
        b.LineTo(sheet.At(s1, high));
        b.Close();
        return b.Detach();
    }

    /// <summary>Combed straw over the bundles.</summary>
    static void Strands(Art art, Sheet sheet)
    {
        // One straw for every 4 pixels of length, 25 on a sheet of 100. They start no higher than
        // 0.85 and are at most 0.13 long, so they stay below the top.
        for (var i = 0; i < sheet.Length / 4; i++)
        {
            float s = art.Dice.Next(), from = art.Dice.Between(0.02f, 0.85f);
            art.Line(Shape.Lines(false, sheet.At(s, from), sheet.At(s + art.Dice.Wobble(0.01f), from + art.Dice.Between(0.06f, 0.13f))),
                sheet.Ramp[art.Dice.Pick(0.6f, -0.5f) + sheet.Turn(s)].Alpha(0.6f), 1.5f);
        }
    }

    /// <summary>A striped awning with a scalloped hem.</summary>
    static void Cloth(Art art, Sheet sheet)
    {
        // The last bit makes the number odd, so that both outer stripes have the sheet's own
        // colour: 90 / 15 = 6 becomes 7.
        var stripes = Math.Max(3, (int)MathF.Round(sheet.Length / 15) | 1);
        var white = Palette.Cream.Toward(sheet.Ramp, 0.08f);
        // The white does not come from the sheet, so on the shady side it has to be darkened here.
        if (sheet.Shady)
        {
            white = white.Shaded(0.45f);
        }

        for (var i = 0; i < stripes; i++)
        {
            float s0 = i / (float)stripes, s1 = (i + 1) / (float)stripes;
            var ramp = i % 2 == 0 ? sheet.Ramp : white;
            SKPoint a = sheet.At(s0, 0), b = sheet.At(s1, 0);
            var hem = new SKPathBuilder();
            hem.MoveTo(a);
            // The control points lie 13 pixels below the eave, which makes the scallop hang about
            // 10 pixels deep in its middle.
            hem.CubicTo(a.X, a.Y + 13, b.X, b.Y + 13, b.X, b.Y);
            hem.Close();
            var flap = hem.Detach();
            art.Fill(flap, ramp[-0.3f]);
            art.Line(flap, ramp[-0.9f].Alpha(0.5f), 0.8f);
            // The corners at 0.5 let the stripe follow a sheet that bends halfway up.
            art.Fill(Shape.Lines(true, a, b, sheet.At(s1, 0.5f), sheet.At(s1, 1), sheet.At(s0, 1), sheet.At(s0, 0.5f)), sheet.At(s0, 1), a, ramp[0.25f], ramp[-0.08f]);
        }

        art.Line(sheet.Along(0).Moved(0, -0.8f), Hue.Sunlit(sheet.Ramp.Base, 0.8f).Alpha(0.7f), 1.4f);
    }

    /// <summary>Poured sugar: it runs over the eave in drops, and something colourful stuck to it.</summary>
    static void Icing(Art art, Sheet sheet)
    {
        var ramp = sheet.Ramp;
        art.Fill(sheet.Outline(), sheet.At(0, 1), sheet.At(0.8f, 0), ramp[0.4f], ramp[0], ramp[-0.2f]);
        var drops = Math.Max(3, (int)(sheet.Length / 19));
        for (var i = 0; i < drops; i++)
        {
            // The drops share the eave evenly and start slightly above it, so they seem to flow
            // out of the icing.
            SKPoint a = sheet.At(i / (float)drops, 0.02f), b = sheet.At((i + 1f) / drops, 0.02f);
            var low = art.Dice.Between(8, 17);
            var drop = Shape.Smooth(a.X, a.Y - 5, b.X, b.Y - 5, b.X - 1, b.Y + low * 0.4f, (a.X + b.X) / 2, (a.Y + b.Y) / 2 + low, a.X + 1, a.Y + low * 0.4f);
            art.Fill(drop.Moved(1.4f, 3), Palette.Shadow.Alpha(0.25f), 1);
            art.Fill(drop, ramp[-0.12f]);
            // The lighter copy is moved up and to the left, which leaves a darker rim at the lower
            // right.
            art.Fill(drop.Moved(-1.2f, -2), ramp[0.15f]);
        }

        Ramp[] sprinkles = [Palette.Red, Palette.Gold, Palette.Sky, Palette.Green, Palette.White];
        // One sprinkle for each 420 square pixels: 100 x 84 gives 20.
        for (var i = 0; i < sheet.Length * sheet.Slope / 420; i++)
        {
            var p = sheet.At(art.Dice.Between(0.06f, 0.94f), art.Dice.Between(0.1f, 0.9f));
            // Half a turn is enough, as a line looks the same from either end. The shorter reach
            // in y flattens the sprinkles to the slope.
            float a = art.Dice.Between(0, MathF.PI);
            art.Line(Shape.Lines(false, new(p.X - 3 * MathF.Cos(a), p.Y - 2 * MathF.Sin(a)), new(p.X + 3 * MathF.Cos(a), p.Y + 2 * MathF.Sin(a))), sprinkles[i % 5][sheet.Shady ? -0.2f : 0.1f], 3.2f);
        }
    }

    /// <summary>The dimpled skin of an orange.</summary>
    static void Peel(Art art, Sheet sheet)
    {
        art.Fill(sheet.Outline(), sheet.Ramp[0]);
        using (art.In(sheet.Outline()))
        {
            for (var i = 0; i < 10; i++)
            {
                // Ten upright strips, each shaded by how far the sheet turns there. Each overlaps
                // the next by a tenth to hide the seams; the last one runs past the edge, which
                // the clip cuts off.
                art.Fill(Shape.Lines(true, sheet.At(i / 10f, 0), sheet.At((i + 1.1f) / 10, 0), sheet.At((i + 1.1f) / 10, 0.5f), sheet.At((i + 1.1f) / 10, 1), sheet.At(i / 10f, 1), sheet.At(i / 10f, 0.5f)), sheet.Ramp[sheet.Turn((i + 0.5f) / 10) * 0.8f], 2);
            }

            for (var i = 0; i < sheet.Length * sheet.Slope / 260; i++)
            {
                float s = art.Dice.Next(), t = art.Dice.Next() * 0.9f;
                var p = sheet.At(s, t);
                art.Fill(Shape.Circle(p.X, p.Y, 1.5f), sheet.Ramp[sheet.Turn(s) * 0.8f - 0.4f]);
            }
        }
    }

    /// <summary>A painted sky with its stars, and the slit that a telescope looks out of.</summary>
    static void Night(Art art, Sheet sheet)
    {
        art.Fill(sheet.Outline(), sheet.At(0, 0), sheet.At(1, 0), sheet.Ramp[0.25f], sheet.Ramp[-0.1f], sheet.Ramp[-0.6f]);
        for (var i = 0; i < 22; i++)
        {
            // Multiples wrapped round spread the stars without dice, so each sheet has the same
            // sky. They stay within 0.06 to 0.94 and 0.08 to 0.86; star 2 is at about 0.42 and
            // 0.82.
            var p = sheet.At(0.06f + i * 0.618f % 0.88f, 0.08f + i * 0.37f % 0.78f);
            art.Fill(Shape.Star(p.X, p.Y, i % 4 == 0 ? 7 : 3.6f, i % 4 == 0 ? 3 : 1.5f, 5, 0.5f), Palette.Gold[0.45f]);
        }

        // After the stars, so that none shines inside the opening.
        art.Fill(Shape.Lines(true, sheet.At(0.3f, 0.2f), sheet.At(0.46f, 0.2f), sheet.At(0.46f, 0.9f), sheet.At(0.3f, 0.9f)), Hue.Shade(sheet.Ramp.Deep, 1));
        art.Line(Shape.Lines(true, sheet.At(0.3f, 0.2f), sheet.At(0.46f, 0.2f), sheet.At(0.46f, 0.9f), sheet.At(0.3f, 0.9f)), Palette.White[-0.1f], 3);
    }

    static void Sunlight(Art art, Sheet sheet)
    {
        using (art.In(sheet.Outline()))
        {
            // A warm glow from the upper start of the sheet and a shade from the opposite lower
            // corner; both fade to nothing, so the middle keeps its colours.
            art.Fill(sheet.Outline(), sheet.At(0, 1), sheet.At(0.7f, 0.1f), Hue.Hex(0xFFE9A8).Alpha(0.3f), Hue.Hex(0xFFE9A8).Alpha(0));
            art.Fill(sheet.Outline(), sheet.At(1, 0), sheet.At(0.75f, 0.55f), Palette.Shadow.Alpha(0.16f), Palette.Shadow.Alpha(0));
        }
    }
}
