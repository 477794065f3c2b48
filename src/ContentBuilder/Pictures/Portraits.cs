/*
 * Yields a recipe for each costume look whose leader picture has a painter, holding one bundle of
 * colours and one for the leader, and then a recipe for each thumbnail outside the costume folder.
 * Names are worked out while the sequence is enumerated; pictures are painted when a recipe's
 * delegate runs.
 */
using Data;
using Marrowby.ContentBuilder.People;

namespace Marrowby.ContentBuilder;

/// <summary>Small pictures of clothes and features, from which people are put together.</summary>
public static class Portraits
{
    private const string Clothes = "Thumbnail/Costume/", Leader = "_leader_thumb";

    /// <summary>Of a costume there is its first look, and a table of the colours it is sold in; a feature has a bundle of its own.</summary>
    public static IEnumerable<Recipe> Recipes(Mst mst)
    {
        var dyes = mst.costumeColors.ToDictionary(colour => colour.id, colour => int.Parse(colour.imagePath));
        // A male costume with image path 12 gets the key m0012; costumes that share gender and
        // number form one group.
        foreach (var costume in mst.costumes.GroupBy(c => $"{(c.gender == AvatarModelEnums.Gender.Male ? 'm' : 'f')}{int.Parse(c.imagePath):0000}"))
        {
            string root = $"{Clothes}{costume.Key}/{costume.Key}", leader = root + Leader;
            if (!Thumbnails.All.ContainsKey(leader))
            {
                continue;
            }

            // Colours follow the order of their ids, but the name carries the dye number: id 3
            // with image path 7 ends in _07_thumb. An id missing from the colour table throws.
            string[] colours = [.. costume.SelectMany(c => c.colors).Distinct().Order().Select(id => $"{root}_{dyes[id]:00}_thumb")];
            yield return new($"thumbnail {costume.Key}", Sources.People + Sources.Bundles + string.Join(' ', colours), () => [Table(root + "_thumb", colours), Single(leader)])
            {
                Offers = [IconPictures.FileOf(root + "_thumb"), IconPictures.FileOf(leader)],
            };
        }

        foreach (string path in Thumbnails.All.Keys.Where(path => !path.StartsWith(Clothes)))
        {
            yield return new($"thumbnail {NameOf(path)}", Sources.People + Sources.Bundles, () => [Single(path)]) { Offers = [IconPictures.FileOf(path)] };
        }
    }

    private static BundleDraft Table(string path, string[] pictures)
    {
        var draft = new BundleDraft(IconPictures.FileOf(path));
        draft.AddTable(NameOf(path), [.. pictures.Select(Paint)]);
        return draft;
    }

    private static BundleDraft Single(string path)
    {
        var draft = new BundleDraft(IconPictures.FileOf(path));
        draft.AddAtlas("thumb", [Paint(path)]);
        return draft;
    }

    /// <summary>
    /// A path without a painter throws here, so each colour in the data needs its entry in
    /// Thumbnails.All.
    /// </summary>
    private static AtlasPicture Paint(string path) => new(NameOf(path), Thumbnails.All[path](), Thumbnails.Scale);

    private static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];
}
