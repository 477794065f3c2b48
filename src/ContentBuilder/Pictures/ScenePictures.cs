using System.Text.Json;
using Marrowby.ContentBuilder.Scenes;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>Painted scenes: title and loading screen with the game's name, and everything of the trade by sea.</summary>
public static class ScenePictures
{
    /// <summary>Wide scenes are soft and need fewer pixels than what stands before them.</summary>
    private const float Scale = 1.5f, SeaScale = 1;

    public static IEnumerable<Recipe> Recipes(string cache)
    {
        yield return new("opening", Sources.Scenes + Sources.Bundles, () =>
        {
            var draft = new BundleDraft("resources/opening.bundle");
            using var face = Fonts.Heaviest(cache);
            draft.AddPictures("scenes", [.. Gallery.Opening.Select(scene => new AtlasPicture(scene.Key, scene.Value(Scale), Scale)), Logo.Draw(face).ToAtlas("Scene/Logo", Picture.Scale)]);
            return [draft];
        })
        { IsHeavy = true };
        yield return Table("Trade/WorldMap", path => path.EndsWith("/Sea") ? SeaScale : Scale, draft => draft.Add("Data", "Chart", ".json", Chart()));
        yield return Table("Trade/Icons/TradeCity", _ => Scale);
        yield return Table("Trade/City", _ => Scale);
        foreach (var (path, paint) in Gallery.All)
        {
            if (path.StartsWith("Trade/VoyageEvent/") || path.StartsWith("Trade/CityMenu/"))
            {
                yield return IconPictures.Single(path, Sources.Scenes, paint, Scale);
            }
        }
    }

    /// <summary>All pictures of a folder in one bundle.</summary>
    private static Recipe Table(string folder, Func<string, float> scaleOf, Action<BundleDraft>? more = null) => new(folder, Sources.Scenes + Sources.Bundles, () =>
    {
        var draft = new BundleDraft(IconPictures.FileOf(folder));
        draft.AddTable(folder[(folder.LastIndexOf('/') + 1)..].ToLowerInvariant(),
            [.. Gallery.All.Where(p => p.Key.StartsWith(folder + "/")).Select(p => Flat(p.Value(), p.Key[(folder.Length + 1)..], scaleOf(p.Key)))], "scenes");
        more?.Invoke(draft);
        return [draft];
    })
    { Offers = [IconPictures.FileOf(folder)] };

    /// <summary>Where the isles lie on the sea and how the lanes run, in units from its upper left corner.</summary>
    private static byte[] Chart() => JsonSerializer.SerializeToUtf8Bytes(new
    {
        size = new[] { WorldMap.Width, WorldMap.Height },
        cities = WorldMap.Isles.Select((isle, i) => new { id = i + 1, at = new[] { isle.X, isle.Y } }),
        curves = WorldMap.Lanes.Select(lane => new { id = lane.Number, points = lane.Curve.Select(p => new[] { p.X, p.Y }) }),
    });

    /// <summary>Scenes are laid out by their middle; an isle keeps its own.</summary>
    private static AtlasPicture Flat(Picture picture, string name, float scale)
    {
        var sprite = picture.ToAtlas(name, scale);
        return picture.Anchor == default ? sprite with { Pivot = null } : sprite;
    }
}
