/*
 * Ties the chart, the panel of the chosen city and the hint to one piece of state, the selected
 * city. A tap on an icon sets it and fills the panel, and HideSummary clears it again. Deciding
 * sends the city to the ship's controller, and only on success are the panel, the map and the
 * destination pin drawn anew. Initialize must run before a city is selected or scrolled to, as it
 * creates the map's controller.
 */
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The chart on which the player chooses where the ship sails next.</summary>
public class TradeSelectCityView : NavigationUI
{
    [Authored]
    private ChartScrollView scrollView = null!;

    [Authored]
    private SceneObject mapRoot = null!;

    [Authored]
    private TradeCitySelectPanel citySelectPanel = null!;

    [Authored("Says what to do while no city is chosen.")]
    private SceneObject hint = null!;

    [Authored("The order that the ship carries.")]
    private TradeShipCityOrderSheetElementInMap element = null!;

    private WorldMapViewController mapViewController = null!;
    /// <summary>
    /// Null while no city is chosen. The hint, the panel's two callbacks and the check for a
    /// repeated tap go by it.
    /// </summary>
    private MstCity? selectedMstCity;

    public WorldMapView WorldMapView { get; private set; } = null!;

    private static TradeShipModel Ship => Game.User.TradeShip;

    public void Initialize()
    {
        WorldMapView = WorldMapView.Within(this, mapRoot);
        mapViewController = new WorldMapViewController(WorldMapView, OnSelectCity, null);
        mapViewController.ScrollViewFocusToMyShipOrMyCity(scrollView);
        citySelectPanel.SyncStateOnEnable = true;
        citySelectPanel.Initialize(OnDecide, OnDetail);
        Ship.CityOrder.Subscribe(element.Show).AddTo(this);
        ApplyDistinationPin();
    }

    public void ScrollToCity(MstCity city) => mapViewController.ScrollViewScrollToCity(scrollView, city);

    public void OnSelectCity(MapCityIcon icon)
    {
        if (icon.MstCity == selectedMstCity)
        {
            return;
        }

        selectedMstCity = icon.MstCity;
        citySelectPanel.SetMstCity(selectedMstCity);
        // An open panel at rest only changes its content; one that is closed or still moving is
        // told to open.
        if (!citySelectPanel.IsOpen || citySelectPanel.IsAnimating)
        {
            citySelectPanel.Open();
        }

        hint.SetActive(false);
        mapViewController.SelectCity(selectedMstCity);
    }

    public void HideSummary()
    {
        if (citySelectPanel is { IsOpen: true, IsAnimating: false })
        {
            // Cleared before ShowHint, which reads it. It also lets a tap on the same city open
            // the panel again, as OnSelectCity ignores the city that is still selected.
            selectedMstCity = null;
            mapViewController.UnselectCity();
            citySelectPanel.Close();
            ShowHint();
        }
    }

    protected override void WillAppear()
    {
        base.WillAppear();
        ApplyDistinationPin();
    }

    private void ApplyDistinationPin()
    {
        // WillAppear may come before Initialize has made the controller; then the pin is skipped
        // and only the hint is set.
        mapViewController?.ShowDestinationPin(Ship.DestinationCity);
        ShowHint();
    }

    private void ShowHint() => hint.SetActive(selectedMstCity is null && Ship.DestinationCity is null);

    private void OnDecide()
    {
        if (selectedMstCity is not { } city)
        {
            return;
        }

        // The callback works with the local city, so it shows the one that was sent even if the
        // selection has been cleared meanwhile. SetMstCity runs again to weigh that city against
        // the ship's new plan.
        TradeManager.ShipController.SelectDestination(city).AddTo(this).Conflict(static reason => ConfirmWindow.GenerateOK(reason)).Done(_ =>
        {
            citySelectPanel.SetMstCity(city);
            mapViewController.Refresh();
            ApplyDistinationPin();
        });
    }

    private void OnDetail()
    {
        if (selectedMstCity is { } city)
        {
            // The ship's own record of the city is passed only if the city is among the available
            // ones; otherwise the detail screen gets null.
            TradeCityDetailView.Open(GetComponentInParent<TradeWindow>()!.LocalNavigation!, city, Ship.AvailableCities.Contains(city) ? Ship.CityOf(city) : null);
        }
    }
}
