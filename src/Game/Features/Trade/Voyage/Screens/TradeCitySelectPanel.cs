/*
 * Shows a city's summary with either a button to sail there or the reason it can't be chosen. The
 * owner hands its two callbacks to Initialize, then calls SetMstCity for each city tapped. That
 * call weighs the city against the ship's state at that moment and doesn't watch it, so it must be
 * called again once the ship's plans change.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Tells of the city that was tapped on the chart, and offers to sail there or says why the ship can't.</summary>
public class TradeCitySelectPanel : BaseUI
{
    [Authored]
    private Button decideButton = null!;

    [Authored]
    private Button detailButton = null!;

    [Authored("Why it can't be chosen.")]
    private Label noticeLabel = null!;

    [Authored]
    private TradeCitySummaryView summaryView = null!;

    private Action? onDecide;
    private Action? onDetail;

    public Button DecideButton => decideButton;

    public void Initialize(Action onDecide, Action onDetail) => (this.onDecide, this.onDetail) = (onDecide, onDetail);

    public void SetMstCity(MstCity city)
    {
        detailButton.SetActive(!city.IsHome);
        SetupDecideButton(city);
        summaryView.Setup(Game.User.TradeShip, city);
    }

    public void OnDecide() => onDecide?.Invoke();

    public void OnDetail() => onDetail?.Invoke();

    private void SetupDecideButton(MstCity city)
    {
        var ship = Game.User.TradeShip;
        // The first match wins: being there already, or being bound there, is told before the
        // route is tested. Null means the city can be chosen. The tutorial's restriction is named
        // only for a city that failed that test.
        var reason = city == ship.CurrentCity?.MstCity ? TradeDecorator.Text("WorldMap.SelectCurrentCity")
            : city == ship.DestinationCity ? TradeDecorator.Text("WorldMap.SelectDestinationCity")
            : ship.IsAvailableCityAsNextDistination(city) ? null
            : ship.Tutorial.RestrictOceanRouteToHilminer ? TradeDecorator.Text("WorldMap.FirstVoyage")
            : $"{TradeDecorator.Text("WorldMap.SelectNotOceanRoute")}\n{WayTo(city)}";
        if (reason is null)
        {
            ActivateDecideButton();
        }
        else
        {
            DeactivateDecideButton(reason);
        }
    }

    /// <summary>
    /// Names the city that opens the way if the ship finds one, and otherwise falls back to general
    /// advice.
    /// </summary>
    private static string WayTo(MstCity city) => Game.User.TradeShip.CityThatOpensWayTo(city) is { } friend
        ? TradeDecorator.Text("WorldMap.SelectNotOceanRoute.Friendship", friend.Name)
        : TradeDecorator.Text("WorldMap.SelectNotOceanRoute.Around");

    private void ActivateDecideButton()
    {
        decideButton.SetActive(true);
        noticeLabel.SetActive(false);
    }

    private void DeactivateDecideButton(string text)
    {
        decideButton.SetActive(false);
        noticeLabel.SetActive(true);
        noticeLabel.Text = text;
    }
}
