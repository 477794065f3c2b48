/*
 * Presents the city to which a new route leads, and lights it up on a sea chart. Initialize fills
 * the labels at once, but the isles are placed only when the chart has loaded. Each city of the
 * chart then gets a CutinCityIconPosition, and the one that matches the route's city gives its
 * position to the highlight and is hidden.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A new route: the isle to which it leads rises from the chart, with what is said of it.</summary>
public class CutinActivateOceanRoute : CutinWindowBase
{
    [Authored]
    private SpriteIcon worldMapSprite = null!;

    [Authored]
    private Label cityNameLabel = null!;

    [Authored]
    private Label cityDescription = null!;

    [Authored("Shines where the city lies.")]
    private SceneObject newCity = null!;

    [Authored]
    private SpriteIcon cityIcon = null!;

    [Authored]
    private Prefab cityIconPositionPrefab = null!;

    public void Initialize(MstOceanRoute newOceanRoute)
    {
        var city = newOceanRoute.ToMstCity;
        ReceiveSettings(CutinType.LevelUp);
        (cityNameLabel.Text, cityDescription.Text) = (city.Name, city.OceanRouteOpenDescription);
        // If there is no current city the pattern doesn't match, and the description stays as it
        // is.
        if (Game.User.TradeShip is { Tutorial.RestrictOceanRouteToHilminer: true, CurrentCity.MstCity.IsHome: false })
        {
            // The first voyage leads home before anywhere else.
            cityDescription.Text += " " + TradeDecorator.Text("WorldMap.FirstVoyage");
        }

        worldMapSprite.Load("Trade/WorldMap/Sea");
        cityIcon.Load(city.MapCityIconPath);
        // Stays hidden until the chart has given its position, and for good if the city isn't on
        // the chart.
        newCity.SetActive(false);
        SeaChart.Load().AddTo(this).Done(_ =>
        {
            foreach (var place in SeaChart.Current.Cities)
            {
                var mark = cityIconPositionPrefab.InstantiateTo<CutinCityIconPosition>(worldMapSprite.Object);
                // Scales from chart units to those of the sprite: with an extent of 1600 and a
                // sprite 800 wide, an x of 400 becomes 400 * 800 / 1600 = 200.
                mark.Initialize(place.Id, SeaChart.Current.FromCorner(place.At[0], place.At[1]) * worldMapSprite.Sprite.Size / SeaChart.Current.Extent);
                if (mark.MstCityId == city.Id)
                {
                    newCity.LocalPosition = mark.Object.LocalPosition;
                    newCity.SetActive(true);
                    mark.SetActive(false);
                }
            }
        });
    }
}

/// <summary>A small isle on the chart of that cut-in.</summary>
public class CutinCityIconPosition : Component
{
    [Authored]
    private SpriteIcon isle = null!;

    public int MstCityId { get; private set; }

    public void Initialize(int mstCityId, Vector2 place)
    {
        (MstCityId, Object.LocalPosition) = (mstCityId, new Vector3(place, 0));
        isle.Load(Game.Mst.Cities.FetchById(mstCityId).MapCityIconPath);
    }
}
