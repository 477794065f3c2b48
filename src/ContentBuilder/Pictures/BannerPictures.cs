/*
 * Makes one recipe for each edition, which paints all banners with that edition's words and font
 * and encodes them as PNG. Editions and text tables are paired by position, so both lists must
 * have the same order. The words are looked up when the recipe is created, so missing ones are
 * reported even before it runs.
 */
using Marrowby.ContentBuilder.Scenes;

namespace Marrowby.ContentBuilder;

/// <summary>Banners as the content host serves them: assets/images/banner/parade.png, in each edition's own words.</summary>
public static class BannerPictures
{
    public const string Folder = "assets/images/banner/";

    private const float Scale = 1.5f;

    public static IEnumerable<Recipe> Recipes(IReadOnlyList<TextTable> texts, string cache, Faults faults) => Edition.All.Zip(texts).Select(e =>
    {
        var words = Banners.Names.Select(name => (Name: name, Title: Find(e.Second, $"Banner.{name}.Title", faults), Text: Find(e.Second, $"Banner.{name}.Text", faults))).ToArray();
        return new Recipe($"banners {e.First.Name}", Sources.Scenes + Sources.Bundles + string.Join('\n', words), () =>
        {
            using var face = Fonts.Heaviest(cache, e.First.Name);
            return words.Select(banner =>
            {
                using var picture = Banners.Paint(banner.Name, face, banner.Title, banner.Text, Scale);
                using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
                // ToArray paints all banners while the font is still open; a lazy sequence would
                // use it after its disposal.
                return new BundleDraft(FileOf(banner.Name), png.ToArray());
            }).ToArray();
        })
        { IsHeavy = true, Offers = [.. Banners.Names.Select(FileOf)] };

        string FileOf(string name) => $"{e.First.Name}/{Folder}{name}.png";
    });

    private static string Find(TextTable texts, string key, Faults faults)
    {
        if (texts.Find(key) is { } text)
        {
            return text;
        }

        // The key stands in for the text, so the banner is still painted.
        faults.Add(new(texts.Name), $"the banner text {key} is missing");
        return key;
    }
}
