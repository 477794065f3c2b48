/*
 * Renders contact sheets to PNG files: the item icons in one grid, and on another the interface
 * pieces with their slice lines, the pictograms and the sample settings window. Items and Ui work
 * out a layout and hand a drawing callback to Save, which owns the surface, runs the callback once
 * and writes the file.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Overview sheets of the catalogue, for judging by eye.</summary>
public static class Sheets
{
    public static void Items(string file)
    {
        const int columns = 20, stepX = 104, stepY = 120;
        // Rounds up, so a part-filled last row still gets its height: 41 items give 60 / 20 = 3
        // rows, 40 give 59 / 20 = 2.
        var rows = (ItemCatalog.All.Length + columns - 1) / columns;
        Save(file, columns * stepX + 16, rows * stepY + 14, canvas =>
        {
            canvas.Clear(Palette.Cream.Base);
            for (var i = 0; i < ItemCatalog.All.Length; i++)
            {
                var (name, icon) = ItemCatalog.All[i];
                float x = 17 + i % columns * stepX, y = 10 + i / columns * stepY;
                Icon.Draw(icon).Place(canvas, new(x, y));
                canvas.Text(name.Replace('_', ' '), x + 48, y + 108, 11, Palette.Ink);
            }
        });
    }

    /// <summary>Every piece in its source size with its slice lengths (left, top, right, bottom), and stretched beside it.</summary>
    public static void Ui(string file)
    {
        Save(file, 1280, 1120, canvas =>
        {
            canvas.Clear(Hue.Mix(Palette.Grass.Base, Palette.GrassLight, 0.6f));
            float x = 24, y = 30, row = 0;
            foreach (var (name, piece) in Skin.All)
            {
                var s = piece.Slice;
                var sliced = s != default;
                // Adds 56 to the width and 26 to the height, but leaves the short side alone when
                // the other is over 1.3 times as long: 40x40 becomes 96x66, while 100x40 becomes
                // 156x40.
                var big = new SKSize(piece.Width + (piece.Height > piece.Width * 1.3f ? 0 : 56), piece.Height + (piece.Width > piece.Height * 1.3f ? 0 : 26));
                if (!sliced)
                {
                    // Minus 18 cancels the gap added below, so a piece without slices takes up
                    // only its own width.
                    big = new(-18, piece.Height);
                }

                var width = Math.Max(piece.Width + 18 + big.Width, 112) + 26;
                // Wraps before drawing. row holds the tallest piece so far without its captions,
                // and the extra 50 makes room for those two lines.
                if (x + width > 1275)
                {
                    (x, y, row) = (24, y + row + 50, 0);
                }

                piece.Draw(canvas, x, y);
                if (sliced)
                {
                    Guides(canvas, x, y, piece);
                    piece.Draw(canvas, SKRect.Create(x + piece.Width + 18, y, big.Width, big.Height));
                }

                var below = y + Math.Max(piece.Height, big.Height);
                canvas.Text(name, x, below + 19, 12.5f, Palette.Ink, SKTextAlign.Left);
                canvas.Text($"{piece.Width}x{piece.Height}" + (sliced ? $"  slice {s.Left} {s.Top} {s.Right} {s.Bottom}" : "  fixed"), x, below + 33, 10.5f, Palette.Ink.Alpha(0.8f), SKTextAlign.Left);
                x += width;
                row = Math.Max(row, below - y);
            }

            y += row + 54;
            for (var i = 0; i < Pictogram.All.Length; i++)
            {
                var (name, path, colour) = Pictogram.All[i];
                float px = 14 + i % 7 * 92, py = y + i / 7 * 92;
                Skin.Round(colour, path).Draw(canvas, px + 10, py);
                canvas.Text(name, px + 40, py + 78, 12.5f, Palette.Ink);
            }

            Hud.Settings(canvas, 700, y + 8);
        });
    }

    static void Guides(SKCanvas canvas, float x, float y, Piece piece)
    {
        using var pen = new SKPaint { Color = Palette.Plum.Deep, StrokeWidth = 1, PathEffect = SKPathEffect.CreateDash([3, 3], 0) };
        var s = piece.Slice;
        foreach (var at in new[] { s.Left, piece.Width - s.Right })
        {
            // Either slice brings out both lines; if one of them is zero, its line falls on the
            // piece's own edge.
            if (s.Left + s.Right > 0)
            {
                canvas.DrawLine(x + at, y - 7, x + at, y + piece.Height + 4, pen);
            }
        }

        foreach (var at in new[] { s.Top, piece.Height - s.Bottom })
        {
            if (s.Top + s.Bottom > 0)
            {
                canvas.DrawLine(x - 7, y + at, x + piece.Width + 4, y + at, pen);
            }
        }
    }

    public static void Save(string file, int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        // Runs before the snapshot, so the callback must have finished painting when it returns,
        // and must not keep the canvas, which goes with the surface. If it throws, no file is
        // written.
        draw(surface.Canvas);
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }
}
