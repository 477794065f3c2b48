/*
 * Brings a chart in line with the trade state. The constructor lays out the sea, calls Refresh,
 * and sets up the typhoons once; Refresh may be called again when the state changes, since the
 * view hands back what it already made. Between refreshes the player's ship and the typhoons move
 * by their own tickers, while a ship that is met stays where it was put. Clicks on activated
 * cities and on the ship go out through the two callbacks, either of which may be null.
 */
using System.Globalization;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Fills a chart from the state of the trade: cities, open routes, the ship, whom it meets, and typhoons.</summary>
public class WorldMapViewController
{
    public const string MyShip = "MyShip";
    public const string RepairShip = "RepairShip";
    public const string PirateShip = "PirateShip";

    private readonly WorldMapView view;
    private readonly Action<MapCityIcon>? onCityClick;
    private readonly Action? onMyShipClick;
    /// <summary>
    /// Holds the typhoons now shown; each leaves the list when it has faded.
    /// </summary>
    private readonly List<MapTyphoonController> typhoonControllers = [];
    private MyShipIconController? myShipController;
    private TargetableShipIconController? repaireShipController;
    private TargetableShipIconController? pirateShipController;

    public WorldMapViewController(WorldMapView view, Action<MapCityIcon>? onCityClick, Action? onMyShipClick)
    {
        (this.view, this.onCityClick, this.onMyShipClick) = (view, onCityClick, onMyShipClick);
        view.Initialize();
        Refresh();
        ApplyTyphoon();
    }

    /// <summary>A ship that is being towed home is on no route.</summary>
    public bool IsShowMyShip => !Ship.IsVoyaging || !Ship.Voyage.IsRetiring.CurrentValue;

    /// <summary>The chart shows it still on its way to where it is already.</summary>
    public bool IsMyShipBehind => myShipController is { IsBehind: true };

    private static TradeShipModel Ship => Game.User.TradeShip;

    public void Refresh()
    {
        ShowCity();
        ShowRoutes();
        ShowMyShip();
        // Without a voyage there is no event, so both calls below get null and take the strangers'
        // ships away.
        var met = Ship.IsVoyaging ? Ship.Voyage.CurrentEvent : null;
        ApplyVoyageEventShip(ref repaireShipController, RepairShip, met is { IsBrokenShip: true } ? TradeShipResources.RepairShipAssetPath : null);
        ApplyVoyageEventShip(ref pirateShipController, PirateShip, met is { IsPirate: true } ? met.WorldMapAssetPath : null);
    }

    /// <summary>
    /// Null matches no icon, so it clears the selection.
    /// </summary>
    public void SelectCity(MstCity? city) => view.CityIcons.ForEach(icon => icon.IsSelected = icon.MstCity == city);

    public void UnselectCity() => SelectCity(null);

    public void ShowDestinationPin(MstCity? city) => view.CityIcons.ForEach(icon => icon.IsDestination = icon.MstCity == city);

    public void ResetDestinationPin() => ShowDestinationPin(null);

    public SceneObject GetCityPosition(MstCity city) => view.PutCityIcon(city).Object;

    public SceneObject GetMyShipPosition() => view.PutShipIcon(MyShip).Object;

    /// <summary>
    /// When the ship isn't shown there is no controller, and the home city takes its place.
    /// </summary>
    public void ScrollViewFocusToMyShipOrMyCity(ChartScrollView scrollView) =>
        scrollView.JumpTo(myShipController?.Position ?? view.CityIcons.First(static icon => icon.MstCity.IsHome).Position);

    public void ScrollViewScrollToCity(ChartScrollView scrollView, MstCity city) => scrollView.GlideToPlace(view.PutCityIcon(city).Position);

    private static void OnNotActivatedCityClicked(MapCityIcon icon) =>
        PopupMessageNotifier.Instance.NoticeMessageOnUI(TradeDecorator.Text("WorldMap.NotActivatedCity.OnTap"), icon.Object.Position, AwakeSeType.SeType.Normal);

    private void OnCityClicked(MapCityIcon icon) => onCityClick?.Invoke(icon);

    private void OnMyShipClicked() => onMyShipClick?.Invoke();

    private void ShowCity()
    {
        var reachable = Ship.AvailableCities;
        foreach (var city in Game.Mst.Cities)
        {
            var icon = view.PutCityIcon(city);
            icon.IsReachable = city.Activation && reachable.Contains(city);
            // A city that isn't activated can still be tapped, but that only brings up a notice;
            // onCityClick doesn't hear of it.
            icon.OnClick = city.Activation ? OnCityClicked : OnNotActivatedCityClicked;
            view.PutIconLabel(icon, city.Name);
        }
    }

    /// <summary>All that are open; those that the ship can take next, or is on, stand out.</summary>
    private void ShowRoutes()
    {
        var open = Ship.AvailableOceanRoutes;
        open.ForEach(route => view.ShowRoute(route));
        // Comes after the drawing, because only drawn paths get a colour. Under way, the sailed
        // route alone stands out; in port, the open routes that start from the current city do.
        view.MarkRoutes(Ship is { IsVoyaging: true, Voyage.MstOceanRoute: { } sailed } ? [sailed] : open.Where(static route => route.FromMstCity == Ship.CurrentCity.MstCity));
    }

    private void ShowMyShip()
    {
        // The icon is reused under the same tag, so the old ticker has to stop before a new
        // controller drives it.
        myShipController?.Dispose();
        myShipController = null;

        // After turning back it lies at home, where the route that it gave up doesn't end.
        var voyage = !Ship.IsVoyaging && Ship.Voyage.IsRetiredComplete ? TradeShipVoyageModel.Default : Ship.Voyage;
        // A ship being towed home, or one without a route, loses its icon; myShipController then
        // stays null, which IsMyShipBehind and the scrolling allow for.
        if (IsShowMyShip && voyage.MstOceanRoute is { } route)
        {
            myShipController = new MyShipIconController(view.PutShipIcon(MyShip), Ship, view.GenerateOceanRouteCurve(route), OnMyShipClicked);
        }
        else
        {
            view.DeleteShipIcon(MyShip);
        }
    }

    /// <param name="assetPath">Its look; null when it isn't there.</param>
    private void ApplyVoyageEventShip(ref TargetableShipIconController? controller, string tag, string? assetPath)
    {
        if (assetPath is not null && Ship.Voyage.MstOceanRoute is { } route)
        {
            // An existing controller is kept across refreshes, so place and look are set only when
            // the ship first shows. It gets the player's own model, because the stranger is placed
            // by the player's progress.
            controller ??= new TargetableShipIconController(view.PutShipIcon(tag), assetPath, Ship, view.GenerateOceanRouteCurve(route));
        }
        else
        {
            controller = null;
            view.DeleteShipIcon(tag);
        }
    }

    private void ApplyTyphoon()
    {
        // One still to come waits, one under way shows at once without its entrance, and one that
        // is neither is left out.
        foreach (var typhoon in Game.Ag.Typhoons)
        {
            if (typhoon.StartAt > GameTime.Now)
            {
                WaitGenerateTyphoon(typhoon);
            }
            else if (typhoon.IsActive)
            {
                GenerateTyphoon(typhoon, startAnimation: false);
            }
        }
    }

    /// <summary>
    /// The ticks do nothing; the typhoon is made when the stream completes. The wait is bound to
    /// the view and ends with it.
    /// </summary>
    private void WaitGenerateTyphoon(AgTyphoon typhoon) =>
        PennyrootObservable.EverySecondUntil(typhoon.StartAt).Subscribe(static _ => { }, _ => GenerateTyphoon(typhoon, startAnimation: true)).AddTo(view);

    private void GenerateTyphoon(AgTyphoon typhoon, bool startAnimation)
    {
        var tag = typhoon.Id.ToString(CultureInfo.InvariantCulture);
        // The callback runs after the fade; it drops the controller, then the object under the
        // typhoon's tag.
        typhoonControllers.Add(new MapTyphoonController(view.PutTyphoon(tag), typhoon, startAnimation, ended =>
        {
            typhoonControllers.Remove(ended);
            view.DeleteTyphoon(tag);
        }));
    }
}
