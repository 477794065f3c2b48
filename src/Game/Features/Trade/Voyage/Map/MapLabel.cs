/*
 * Shows a city's name beside its icon and marks the home harbour.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The name of a city.</summary>
public class MapLabel : WorldMapObject
{
    [Authored]
    private Label label = null!;

    [Authored("Marks the player's own harbour.")]
    private SceneObject homeSign = null!;

    public MapCityIcon CityIcon { get; private set; } = null!;

    public void Initialize(MapCityIcon icon, string text)
    {
        label.Text = text;
        homeSign.SetActive(icon.MstCity.IsHome);
        // Taken once, so the icon must already be in its place.
        Position = icon.Position + icon.LabelOffset;
        CityIcon = icon;
    }
}
