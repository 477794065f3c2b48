using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>Which picture of the town art goes into which atlas, and under which name.</summary>
public static class TownPictures
{
    /// <summary>Pixels for each unit of the screen. Units are 1/640 of its height, so icons stay sharp on a full HD screen.</summary>
    private const float IconScale = 1.5f;

    public static IEnumerable<Recipe> Recipes()
    {
        string inputs = Sources.Town + Sources.Bundles;
        yield return new("ui", inputs, () => One("resources/ui.bundle", draft => draft.AddAtlas("Ui", [.. Skin(), .. Signs(), .. CommonIcons()])));
        yield return new("item icons", inputs, () => One("assetbundles/icons/item.vbundle", draft =>
            draft.AddTable("item", [.. ItemCatalog.All.Select(icon => Icon(icon.Name, icon.Icon))])));
    }

    private static IEnumerable<BundleDraft> One(string file, Action<BundleDraft> fill)
    {
        var draft = new BundleDraft(file);
        fill(draft);
        return [draft];
    }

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
        string[] names = ["coin", "crystal", "star", "heart", "crown", "hourglass"];
        return ItemCatalog.All.Where(i => names.Contains(i.Name)).Select(i => Icon($"Icon/{i.Name}", i.Icon));
    }

    private static AtlasPicture Icon(string name, Action<Art> icon)
    {
        var whole = Town.Icon.Draw(icon);
        return new(name, Scaled.Draw(Town.Icon.Size, Town.Icon.Size, IconScale, canvas => whole.Place(canvas, default)), IconScale);
    }
}
