using System.Text.Json.Nodes;
using Marrowby.ContentBuilder.People;

namespace Marrowby.ContentBuilder;

/// <summary>
/// The pieces of a figure, not yet coloured, so that one print serves all colours. Every figure is printed twice: large for
/// windows, and small, its name ending in _field, for the many who walk about in the town.
/// </summary>
public sealed record PrintedFigure(string Suffix, float Scale, IReadOnlyList<Piece> Pieces)
{
    /// <summary>Pixels for each unit; a grown-up has 500 units.</summary>
    private const float Large = 1.4f, Small = 0.44f;

    private const string OfSmall = "_field";

    /// <summary>Ends of the names of its prints.</summary>
    public static readonly string[] Suffixes = ["", OfSmall];

    public static IEnumerable<PrintedFigure> Print(Pattern pattern, float size = 1)
    {
        foreach (var (suffix, scale) in new[] { ("", Large * size), (OfSmall, Small) })
        {
            yield return new(suffix, scale, [.. pattern.Pictures().Select(p => Piece.Print(p, Slots.MiddleOf(p.Slot), scale)).Where(p => p.Plates.Count > 0)]);
        }
    }

    /// <summary>
    /// Finished pictures. A plate whose colour belongs to another trait, such as the lids of an eye, stays a picture of its own,
    /// PIECE.FaceColor: the client dyes it and adds it when it puts the person together.
    /// </summary>
    public AtlasPicture[] Coloured(Dye dye, Func<string, string> nameOf) => [.. Pieces.SelectMany(piece =>
    {
        string name = nameOf(piece.Key);
        var known = piece with { Plates = [.. piece.Plates.Where(p => dye.Knows(p.Channel))] };
        return piece.Plates.Except(known.Plates).Select(plate => (Name: $"{name}.{plate.Channel}", plate.Pixels))
            .Prepend((name, known.Plates.Count > 0 ? known.Coloured(dye) : new SKBitmap(piece.Plates[0].Pixels.Info, SKBitmapAllocFlags.ZeroPixels)))
            .Select(picture => new AtlasPicture(picture.Item1, SKImage.FromBitmap(picture.Item2), Scale));
    })];
}

public static class PictureTables
{
    /// <summary>
    /// Adds pictures together with the table, a BindAsset, by which the client finds them: in one texture, or with the pages
    /// that they go onto when they are seen.
    /// </summary>
    public static void AddTable(this BundleDraft draft, string name, IReadOnlyList<AtlasPicture> pictures, string? pages = null)
    {
        if (pages is not null)
        {
            draft.AddPictures(pages, pictures);
        }
        else if (pictures.Count > 0)
        {
            draft.AddAtlas(name, pictures);
        }

        draft.Add("BindAsset", name, new() { ["objects"] = new JsonArray([.. pictures.Select(p => JsonValue.Create(p.Name))]) });
    }
}
