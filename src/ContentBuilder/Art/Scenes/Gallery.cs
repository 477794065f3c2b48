using Picture = Marrowby.ContentBuilder.Town.Picture;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>
/// All painted scenes by path, in units of a screen that is 640 high: title and loading screen, the sea chart with its cities,
/// and what ships meet. Scenes fill their whole picture, from its upper left corner; isles lie around their middle.
/// </summary>
public static class Gallery
{
    /// <summary>What fills the screen while the game starts, painted with so many pixels for each unit.</summary>
    public static readonly IReadOnlyDictionary<string, Func<float, SKImage>> Opening = new Dictionary<string, Func<float, SKImage>>
    {
        ["Scene/Title"] = scale => Storybook.Morning(scale * 640 / Storybook.Height),
        ["Scene/Loading"] = scale => Storybook.Evening(scale * 640 / Storybook.Height),
    };

    public static readonly IReadOnlyDictionary<string, Func<Picture>> All = Named().ToDictionary(p => p.Path, p => p.Make);

    static IEnumerable<(string Path, Func<Picture> Make)> Named()
    {
        yield return ("Trade/WorldMap/Sea", () => new(WorldMap.Sea(Picture.Scale), default));
        yield return ("Trade/WorldMap/Typhoon", () => WorldMap.Typhoon);
        foreach (var (name, paint) in Voyage.All)
        {
            yield return ($"Trade/VoyageEvent/Textures/{name}", () => new(paint(), default));
        }

        foreach (var (isle, i) in WorldMap.Isles.Select((isle, i) => (isle, i + 1)))
        {
            var map = new Lazy<Picture>(isle.Draw);
            yield return ($"Trade/City/{isle.City}", () => map.Value);
            yield return ($"Trade/CityMenu/{isle.City}", () => new(Voyage.Port(isle), default));
            // Cities are numbered in the order of the isles.
            yield return ($"Trade/Icons/TradeCity/CityIcon{i:000}", () => map.Value);
            yield return ($"Trade/Icons/TradeCity/City{i:000}", () => isle.Flag);
        }
    }
}
