using Marrowby.ContentBuilder.Town;
using Picture = Marrowby.ContentBuilder.Town.Picture;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>
/// All painted scenes by path, in units of a screen that is 640 high: title and loading screen, the sea chart with its cities,
/// and what ships meet. Scenes fill their whole picture, from its upper left corner; isles lie around their middle.
/// </summary>
public static class Gallery
{
    public static readonly IReadOnlyDictionary<string, Func<Picture>> All = Named().ToDictionary(p => p.Path, p => p.Make);

    static IEnumerable<(string Path, Func<Picture> Make)> Named()
    {
        const float screen = 640f / Storybook.Height * Picture.Scale;
        yield return ("Scene/Title", () => new(Storybook.Morning(screen), default));
        yield return ("Scene/TitleGround", () => new(Storybook.Morning(screen, false), default));
        yield return ("Scene/Loading", () => new(Storybook.Evening(screen), default));
        yield return ("Scene/LoadingGround", () => new(Storybook.Evening(screen, false), default));
        yield return ("Trade/WorldMap/Sea", () => new(WorldMap.Sea(Picture.Scale), default));
        yield return ("Trade/WorldMap/Typhoon", () => WorldMap.Typhoon);
        yield return ("Trade/WorldMap/Whale", () => WorldMap.Whale);
        foreach (var (name, paint) in Voyage.All) yield return ($"Trade/VoyageEvent/Textures/{name}", () => new(paint(), default));
        foreach (var (isle, i) in WorldMap.Isles.Select((isle, i) => (isle, i + 1)))
        {
            yield return ($"Trade/City/{isle.City}", isle.Draw);
            yield return ($"Trade/CityMenu/{isle.City}", () => new(Voyage.Port(isle), default));
            // Cities are numbered in the order of the isles.
            yield return ($"Trade/Icons/TradeCity/CityIcon{i:000}", isle.Draw);
            yield return ($"Trade/Icons/TradeCity/City{i:000}", () => isle.Flag);
        }
    }
}
