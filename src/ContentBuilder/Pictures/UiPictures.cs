using Marrowby.ContentBuilder.Scenes;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The skin of all screens: frames, buttons, pictograms.</summary>
public static class UiPictures
{
    /// <summary>Large things need fewer pixels for each unit of the screen than letters do.</summary>
    private const float StageScale = 1.5f;

    private static readonly string[] common = ["coin", "crystal", "star", "heart", "crown", "hourglass", "sickle", "basket"];

    /// <summary>What screens may ask for by name, without painting it.</summary>
    public static IEnumerable<string> Names =>
    [
        .. Town.Skin.All.Select(piece => $"Ui/{piece.Name.Replace(' ', '-')}"), .. Pictogram.All.SelectMany(sign => new[] { $"Round/{sign.Name.Replace(' ', '-')}", $"Sign/{sign.Name.Replace(' ', '-')}" }),
        .. common.Select(name => $"Icon/{name}"), .. Town.Emblems.All.Keys, .. NamedSigns.All.Keys, .. StageProps.All.Keys.Select(name => $"Stage/{name}"),
    ];

    public static Recipe Recipe() => new("ui", Sources.Ui + Sources.Scenes + Sources.Bundles, () =>
    {
        var draft = new BundleDraft("resources/ui.bundle");
        draft.AddPictures("ui", [.. Skin(), .. Signs(), .. CommonIcons(), .. Emblems(), .. ByRole(), .. NamedSigns.All.Select(sign => IconPictures.Item(sign.Key, sign.Value))]);
        return [draft];
    });

    /// <summary>Pieces of the games and of the sea.</summary>
    public static Recipe Stage() => new("stage", Sources.Ui + Sources.Town + Sources.Bundles, () =>
    {
        var draft = new BundleDraft("resources/stage.bundle");
        draft.AddPictures("stage", [.. StageProps.All.Select(piece => piece.Value().ToAtlas($"Stage/{piece.Key}", StageScale))]);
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

    /// <summary>Pieces of the skin that screens exchange while they run, by the names of their roles.</summary>
    private static IEnumerable<AtlasPicture> ByRole()
    {
        var pieces = Town.Skin.All.ToDictionary(piece => piece.Name, piece => piece.Piece);
        foreach (var (role, piece) in new[] { ("AffirmationSmallButton", "green normal"), ("SubSmallButton", "plain normal"), ("Ribbon1", "ribbon"), ("Ribbon3", "ribbon feast") })
        {
            yield return Sprite(role, pieces[piece]);
        }
    }
}
