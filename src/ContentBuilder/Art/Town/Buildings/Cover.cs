namespace Marrowby.ContentBuilder.Town;

/// <summary>What a roof is laid with.</summary>
public enum Cover { Tiles, Shingles, Thatch, Cloth }

public static class Covers
{
    public static void Lay(Art art, Sheet sheet, Cover cover)
    {
        art.Fill(sheet.Outline(), sheet.Ramp[-0.45f]);
        switch (cover)
        {
            case Cover.Tiles: Rows(art, sheet, 17, 15, 0.55f, 0.16f); break;
            case Cover.Shingles: Rows(art, sheet, 20, 14, 0.12f, 0.16f); break;
            case Cover.Thatch: Rows(art, sheet, 8, 30, 0.2f, 0.3f); Strands(art, sheet); break;
            case Cover.Cloth: Cloth(art, sheet); break;
        }
        Sunlight(art, sheet);
    }

    /// <summary>
    /// Overlapping rows, laid from the eave upwards like a real roof, each casting a small shadow on the one below.
    /// Round is how far the lower edge bows, ragged how unevenly the pieces hang, both in rows.
    /// </summary>
    static void Rows(Art art, Sheet sheet, float width, float height, float round, float ragged)
    {
        var rows = Math.Max(3, (int)MathF.Round(sheet.Slope / height));
        var count = Math.Max(3, (int)MathF.Round(sheet.Length / width));
        for (var r = 0; r < rows; r++)
        {
            float low = r / (float)rows, high = Math.Min(1, (r + 1.4f) / rows);
            var tiles = new List<(SKPath Path, float Tone)>();
            for (var i = r % 2 == 0 ? 0 : -1; i < count; i++)
            {
                var shift = r % 2 == 0 ? 0 : 0.5f;
                float s0 = Math.Clamp((i + shift) / count, 0, 1), s1 = Math.Clamp((i + shift + 1) / count, 0, 1);
                if (s1 - s0 < 0.2f / count) continue;
                var sag = low - art.Dice.Between(0.02f, ragged) / rows;
                var tone = art.Dice.Wobble(0.13f) + (art.Dice.Chance(0.1f) ? art.Dice.Pick(-0.24f, 0.26f) : 0);
                tiles.Add((Tile(sheet, s0, s1, sag, high, round / rows), tone + sheet.Turn((s0 + s1) / 2) + 0.16f * low - 0.04f));
            }
            foreach (var (path, _) in tiles) art.Fill(path.Moved(0.8f, 2.6f), Hue.Shade(sheet.Ramp.Deep, 0.35f).Alpha(0.6f), 0.5f);
            foreach (var (path, tone) in tiles)
            {
                art.Fill(path, sheet.Ramp[tone]);
                using (art.In(path))
                    art.Line(path.Moved(0.9f, -1.6f), sheet.Ramp[tone + 0.42f].Alpha(0.8f), 1.5f);
                art.Line(path, sheet.Ramp[-0.8f].Alpha(0.45f), 0.8f);
            }
        }
    }

    static SKPath Tile(Sheet sheet, float s0, float s1, float low, float high, float round)
    {
        var b = new SKPathBuilder();
        float gap = (s1 - s0) * 0.04f;
        s0 += gap; s1 -= gap;
        b.MoveTo(sheet.At(s0, high));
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
        var stripes = Math.Max(3, (int)MathF.Round(sheet.Length / 15) | 1);
        var white = Palette.Cream.Toward(sheet.Ramp, 0.08f);
        if (sheet.Shady) white = white.Shaded(0.45f);
        for (var i = 0; i < stripes; i++)
        {
            float s0 = i / (float)stripes, s1 = (i + 1) / (float)stripes;
            var ramp = i % 2 == 0 ? sheet.Ramp : white;
            SKPoint a = sheet.At(s0, 0), b = sheet.At(s1, 0);
            var hem = new SKPathBuilder();
            hem.MoveTo(a);
            hem.CubicTo(a.X, a.Y + 13, b.X, b.Y + 13, b.X, b.Y);
            hem.Close();
            var flap = hem.Detach();
            art.Fill(flap, ramp[-0.3f]);
            art.Line(flap, ramp[-0.9f].Alpha(0.5f), 0.8f);
            art.Fill(Shape.Lines(true, a, b, sheet.At(s1, 0.5f), sheet.At(s1, 1), sheet.At(s0, 1), sheet.At(s0, 0.5f)), sheet.At(s0, 1), a, ramp[0.25f], ramp[-0.08f]);
        }
        art.Line(sheet.Along(0).Moved(0, -0.8f), Hue.Sunlit(sheet.Ramp.Base, 0.8f).Alpha(0.7f), 1.4f);
    }

    static void Sunlight(Art art, Sheet sheet)
    {
        using (art.In(sheet.Outline()))
        {
            art.Fill(sheet.Outline(), sheet.At(0, 1), sheet.At(0.7f, 0.1f), Hue.Hex(0xFFE9A8).Alpha(0.3f), Hue.Hex(0xFFE9A8).Alpha(0));
            art.Fill(sheet.Outline(), sheet.At(1, 0), sheet.At(0.75f, 0.55f), Palette.Shadow.Alpha(0.16f), Palette.Shadow.Alpha(0));
        }
    }
}
