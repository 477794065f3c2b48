/*
 * Builds the chart's objects and keeps them for reuse. Initialize has to run first, and once,
 * because it fills the cities and lanes that the lookups search. The Put methods and ShowRoute
 * return what is already there, or make it and remember it: ships and typhoons by a tag, city
 * icons by city, labels by icon and paths by lane. Only ships and typhoons can be taken away
 * again.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The chart with all that lies on it. Each thing is made when it is first asked for; its controller says what to show.</summary>
public class WorldMapView : BaseUI
{
    [Authored]
    private Prefab routeDotPrefab = null!;

    [Authored("Dots of a route on which the ship can sail from where it is.")]
    private Color nearRoute;

    [Authored("Dots of the other open ones.")]
    private Color farRoute;

    [Authored]
    private Prefab cityIconPrefab = null!;

    [Authored]
    private Prefab shipIconPrefab = null!;

    [Authored]
    private Prefab typhoonPrefab = null!;

    [Authored]
    private Prefab labelPrefab = null!;

    [Authored]
    private WorldMapProperty mapProperty = null!;

    [Authored]
    private SceneObject cityRoot = null!;

    [Authored]
    private SceneObject shipRoot = null!;

    [Authored]
    private SceneObject typhoonRoot = null!;

    [Authored]
    private SceneObject labelRoot = null!;

    private readonly List<MapLabel> labels = [];
    private readonly List<WorldMapRoutePath> routePathes = [];
    private readonly Dictionary<string, MapShipIcon> shipIcons = [];
    private readonly Dictionary<string, MapTyphoon> typhoons = [];

    public List<MapCityIcon> CityIcons { get; } = [];

    /// <summary>
    /// A fresh list on each read, so changing it doesn't touch the chart.
    /// </summary>
    public List<MapShipIcon> ShipIcons => [.. shipIcons.Values];

    /// <summary>A new chart within a screen.</summary>
    public static WorldMapView Within(BaseUI owner, SceneObject mapRoot)
    {
        var view = UIManager.Instance.GenerateUI<WorldMapView>();
        Util.Reparent(mapRoot, view.Object);
        owner.AddChild(view, false);
        return view;
    }

    /// <summary>The chart was loaded before the trade window opened.</summary>
    public void Initialize() => mapProperty.Initialize(SeaChart.Current);

    /// <summary>
    /// First throws if the chart has no lane with this id.
    /// </summary>
    public BezierPath FindBezierCurve(MstOceanRoute route) => mapProperty.Curves.First(lane => lane.mstOceanRouteCurveId == route.OceanRouteCurveId).bezierCurve;

    public OceanRouteCurve GenerateOceanRouteCurve(MstOceanRoute route) => new(route, FindBezierCurve(route));

    /// <summary>Null for a route to a city that takes no part in the trade.</summary>
    public WorldMapRoutePath? ShowRoute(MstOceanRoute route)
    {
        // Found by lane, not by route: there and back share one curve, so the second of the two
        // gets the path that the first one drew.
        var path = routePathes.Find(drawn => drawn.MstOceanRoute.OceanRouteCurveId == route.OceanRouteCurveId);
        if (path is null && route.IsAvailable)
        {
            // The path goes on the object that carries the curve, since it reads the curve from
            // its own object.
            routePathes.Add(path = FindBezierCurve(route).Object.AddComponent<WorldMapRoutePath>());
            path.Initialize(route);
            path.ShowRoute(routeDotPrefab);
        }

        return path;
    }

    /// <summary>These routes stand out from the others.</summary>
    public void MarkRoutes(IEnumerable<MstOceanRoute> routes)
    {
        // Compared by lane, so a path drawn for the way out also lights up for the way back. Paths
        // outside the set fall back to the far colour.
        var near = routes.Select(static route => route.OceanRouteCurveId).ToHashSet();
        routePathes.ForEach(path => path.Color = near.Contains(path.MstOceanRoute.OceanRouteCurveId) ? nearRoute : farRoute);
    }

    public MapCityIcon PutCityIcon(MstCity city)
    {
        if (CityIcons.Find(known => known.MstCity == city) is not { } icon)
        {
            CityIcons.Add(icon = cityIconPrefab.InstantiateTo<MapCityIcon>(cityRoot));
            icon.Initialize(city);
            // Set only on making; a city without a mark on the chart makes First throw.
            icon.Position = mapProperty.Cities.First(mark => mark.mstCityId == city.Id).Position;
        }

        return icon;
    }

    public MapLabel PutIconLabel(MapCityIcon icon, string text)
    {
        // An icon that has its label keeps the old text; the one passed in counts only on making.
        if (labels.Find(known => known.CityIcon == icon) is not { } label)
        {
            labels.Add(label = labelPrefab.InstantiateTo<MapLabel>(labelRoot));
            label.Initialize(icon, text);

            // Names keep their size, however small the chart is shown.
            label.Object.LocalScale /= Object.Parent!.LocalScale.X;
        }

        return label;
    }

    public MapShipIcon PutShipIcon(string tag) => Put(shipIcons, tag, shipIconPrefab, shipRoot);

    public void DeleteShipIcon(string tag) => Delete(shipIcons, tag);

    public MapTyphoon PutTyphoon(string tag) => Put(typhoons, tag, typhoonPrefab, typhoonRoot);

    public void DeleteTyphoon(string tag) => Delete(typhoons, tag);

    /// <summary>
    /// The assignment stores the new object under its tag and yields it as well, so a second call
    /// with the same tag makes nothing.
    /// </summary>
    private static T Put<T>(Dictionary<string, T> things, string tag, Prefab template, SceneObject layer)
        where T : WorldMapObject => things.TryGetValue(tag, out var known) ? known : things[tag] = template.InstantiateTo<T>(layer);

    private static void Delete<T>(Dictionary<string, T> things, string tag)
        where T : WorldMapObject
    {
        // An unknown tag is passed over, so callers may delete without asking first. The entry
        // goes together with the object, and the next Put makes a new one.
        if (things.Remove(tag, out var thing))
        {
            thing.Object.Destroy();
        }
    }
}
