/*
 * Prints contact sheets of the game's pictures, each in a cell with its name below. The public
 * methods turn their tables into pairs of a path and a function that makes the picture, and Print
 * makes, shrinks and lays them out. The chart alone goes round Print, since it is a single picture
 * that fills its file.
 */
using Marrowby.ContentBuilder.Town;
using Catalogue = Marrowby.ContentBuilder.Town.Catalogue;
using Picture = Marrowby.ContentBuilder.Town.Picture;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>Everything that has a path, in rows with its name.</summary>
public static class CatalogueSheets
{
    /// <summary>What stands on the field.</summary>
    public static void Things(string file) => Print(file, Catalogue.Things.Select(t => (t.Key, (Func<Picture>)(() => Showcase.Of(t.Value(), true)))), Showcase.Width, Showcase.Height);

    /// <summary>Crops, fruit, carts and ships, awards and emblems.</summary>
    public static void Pictures(string file) => Print(file, Catalogue.Pictures.Where(p => !ItemCatalog.All.Any(i => p.Key == $"Icons/Item/{i.Name}")).Select(p => (p.Key, p.Value)), 110, 100);

    /// <summary>
    /// The opening scenes take a scale, unlike the rest; half a pixel for each unit is enough for
    /// cells of 300 by 170.
    /// </summary>
    public static void Scenes(string file) => Print(file,
        [.. Gallery.Opening.Select(p => (p.Key, (Func<Picture>)(() => new(p.Value(0.5f), default)))), .. Gallery.All.Select(p => (p.Key, p.Value))], 300, 170);

    /// <summary>The sea chart with all its lanes.</summary>
    public static void Chart(string file)
    {
        using var picture = WorldMap.Draw(1);
        using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>
    /// The lambda puts off the drawing until one of Print's workers asks for it, so that only a few
    /// large pictures exist at once.
    /// </summary>
    public static void Signs(string file) => Print(file, NamedSigns.All.Keys.Select(name => (name, (Func<Picture>)(() => NamedSigns.Draw(name)))), 110, 100);

    public static void Stage(string file) => Print(file, StageProps.All.Select(p => (p.Key, p.Value)), 270, 270);

    /// <summary>Banners with their names for words.</summary>
    public static void Banner(string file) => Print(file, Banners.Names.Select(name => (name, (Func<Picture>)(() => new(Banners.Paint(name, SKTypeface.Default, name, "one line of words", Picture.Scale), default)))), Banners.Width, Banners.Height);

    static void Print(string file, IEnumerable<(string Path, Func<Picture> Make)> pictures, float width, float height)
    {
        const int across = 2000, gap = 10, line = 16;
        // Pictures are large; only their small copies are kept.
        var made = pictures.AsParallel().AsOrdered().WithDegreeOfParallelism(4).Select(p => (p.Path, Picture: Shrink(p.Make(), width, height))).ToArray();
        // Rounded down across and up downwards: cells 110 wide give 2000 / 120 = 16 columns, and
        // 33 pictures need (33 + 15) / 16 = 3 rows. A cell wider than 1990 would leave no column
        // and make the division throw.
        int columns = (int)(across / (width + gap)), rows = (made.Length + columns - 1) / columns;
        Sheets.Save(file, across, (int)(rows * (height + gap + line)) + gap, canvas =>
        {
            canvas.Clear(Hue.Mix(Palette.Grass.Base, Palette.Cream.Base, 0.7f));
            for (int i = 0; i < made.Length; i++)
            {
                var (path, picture) = made[i];
                float x = gap + i % columns * (width + gap), y = gap + i / columns * (height + gap + line);
                // A picture smaller than its cell is centred in it both ways.
                canvas.DrawImage(picture, x + (width - picture.Width) / 2, y + (height - picture.Height) / 2, SKSamplingOptions.Default);
                // Only the part after the last slash is printed. Without a slash LastIndexOf gives
                // -1, so the text starts at 0 and is the whole name.
                canvas.Text(path[(path.LastIndexOf('/') + 1)..], x + width / 2, y + height + 11, 11, Palette.Ink);
            }
        });
    }

    static SKImage Shrink(Picture picture, float width, float height)
    {
        var bounds = picture.Bounds;
        // The tighter side decides, and the 1 prevents enlarging: 400 by 200 in a cell of 110 by
        // 100 gets 0.275 and becomes 110 by 55.
        float size = Math.Min(1, Math.Min(width / bounds.Width, height / bounds.Height));
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(bounds.Width * size), (int)MathF.Ceiling(bounds.Height * size), SKColorType.Rgba8888, SKAlphaType.Premul));
        // Bounds may start left of or above zero, so the picture is shifted back to the corner: a
        // left edge of -320 at size 0.25 moves it by 80.
        picture.Place(surface.Canvas, new(-bounds.Left * size, -bounds.Top * size), size);
        return surface.Snapshot();
    }
}
