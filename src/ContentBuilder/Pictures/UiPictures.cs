using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The skin of all screens: frames, buttons, pictograms.</summary>
public static class UiPictures
{
    public static Recipe Recipe() => new("ui", Sources.Town + Sources.Bundles, () =>
    {
        var draft = new BundleDraft("resources/ui.bundle");
        draft.AddPictures("ui", [.. Skin(), .. Signs(), .. CommonIcons(), .. Emblems()]);
        return [draft];
    });

    /// <summary>Frames, buttons and marks: Ui/panel, Ui/green-pressed.</summary>
    private static IEnumerable<AtlasPicture> Skin() => Town.Skin.All.Select(piece => Sprite($"Ui/{piece.Name.Replace(' ', '-')}", piece.Piece));

    private static AtlasPicture Sprite(string name, Piece piece)
    {
        const float scale = Picture.Scale;
        var s = piece.Slice;
        return new(name, piece.Image, scale)
        {
            Border = s == default ? default : ((s.Left + Piece.Margin) * scale, (s.Top + Piece.Margin) * scale, (s.Right + Piece.Margin) * scale, (s.Bottom + Piece.Margin) * scale),
            Margin = Piece.Margin * scale,
        };
    }

    /// <summary>Each pictogram as a round button, Round/home, and white, to be given any colour: Sign/home.</summary>
    private static IEnumerable<AtlasPicture> Signs()
    {
        foreach (var (name, path, colour) in Pictogram.All)
        {
            string word = name.Replace(' ', '-');
            yield return Sprite($"Round/{word}", Town.Skin.Round(colour, path));
            yield return new($"Sign/{word}", Scaled.Draw(48, 48, Picture.Scale, canvas => new Art(canvas).Fill(path(), SKColors.White)), Picture.Scale);
        }
    }

    /// <summary>Pictures that screens show before anything was downloaded: Icon/coin.</summary>
    private static IEnumerable<AtlasPicture> CommonIcons()
    {
        string[] names = ["coin", "crystal", "star", "heart", "crown", "hourglass", "sickle", "basket",
            "fish", "feather", "pickaxe", "smiths_hammer", "veggie_soup", "scissors", "letter", "rope"];
        return names.Select(name => IconPictures.Item($"Icon/{name}", ItemCatalog.Find(name)));
    }

    /// <summary>Crests, stars and medals, by the names that their screens know.</summary>
    private static IEnumerable<AtlasPicture> Emblems() => Town.Emblems.All.Select(emblem => IconPictures.Item(emblem.Key, emblem.Value));
}
