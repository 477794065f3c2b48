using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A city as a destination: how far it is, how it wants its guests dressed, and how good a friend it is.</summary>
public class TradeCitySummaryView : Component
{
    [Authored]
    private TradeCityPlate cityPlate = null!;

    [Authored]
    private Label timeLabel = null!;

    [Authored]
    private Label dressCodeLevelLabel = null!;

    [Authored]
    private TradeCityFriendshipStepSlider friendshipStepSlider = null!;

    [Authored]
    private SceneObject friendship = null!;

    [Authored]
    private SceneObject dressCode = null!;

    /// <summary>Tells of a city as seen from where the ship lies: way, clothes, friendship.</summary>
    public void Setup(TradeShipModel tradeShip, MstCity mstCity)
    {
        if (tradeShip.CityOf(mstCity) is { } city)
        {
            Setup(tradeShip, city, Game.Mst.OceanRoutes.Find(route => route.FromMstCity == tradeShip.CurrentCity?.MstCity && route.ToMstCity == mstCity));
        }
        else
        {
            SetupForUnavailable(mstCity);
        }
    }

    private void Setup(TradeShipModel tradeShip, TradeShipCityModel city, MstOceanRoute? mstOceanRoute)
    {
        cityPlate.Show(city.MstCity);
        timeLabel.Text = mstOceanRoute is null ? "-" : GameTimeHelper.GetHourMiniteText((int)mstOceanRoute.RequiredMinutes(tradeShip).TotalSeconds);
        dressCodeLevelLabel.Text = city.MstCity.DressCode.ToString();
        friendshipStepSlider.Initialize(city.FriendshipLevel);
        dressCode.SetActive(!city.MstCity.IsHome);
        friendship.SetActive(!city.MstCity.IsHome);
    }

    private void SetupForUnavailable(MstCity mstCity)
    {
        cityPlate.Show(mstCity);
        timeLabel.Text = "-";
        dressCode.SetActive(false);
        friendship.SetActive(false);
    }
}
