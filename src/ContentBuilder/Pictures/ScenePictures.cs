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
            foreach (var (path, paint) in Gallery.Opening) draft.AddAlone(new(path, paint(Scale), Scale));
            using var face = Fonts.Heaviest(cache);
            draft.AddAlone(Logo.Draw(face).ToAtlas("Scene/Logo", Picture.Scale));
            return [draft];
        }) { IsHeavy = true };
        yield return Table("Trade/WorldMap", path => path.EndsWith("/Sea") ? SeaScale : Scale);
        yield return Table("Trade/Icons/TradeCity", _ => Scale);
        yield return Table("Trade/City", _ => Scale);
        foreach (var (path, paint) in Gallery.All)
            if (path.StartsWith("Trade/VoyageEvent/") || path.StartsWith("Trade/CityMenu/")) yield return IconPictures.Single(path, Sources.Scenes, paint, Scale);
    }

    /// <summary>All pictures of a folder in one bundle.</summary>
    private static Recipe Table(string folder, Func<string, float> scaleOf) => new(folder, Sources.Scenes + Sources.Bundles, () =>
    {
        var draft = new BundleDraft($"{ContentBuild.Downloads}{folder.ToLowerInvariant()}.vbundle");
        draft.AddTable(folder[(folder.LastIndexOf('/') + 1)..].ToLowerInvariant(),
            [.. Gallery.All.Where(p => p.Key.StartsWith(folder + "/")).Select(p => Flat(p.Value(), p.Key[(folder.Length + 1)..], scaleOf(p.Key)))]);
        return [draft];
    });

    /// <summary>Scenes are laid out by their middle; an isle keeps its own.</summary>
    private static AtlasPicture Flat(Picture picture, string name, float scale)
    {
        var sprite = picture.ToAtlas(name, scale);
        return picture.Anchor == default ? sprite with { Pivot = null } : sprite;
    }
}
