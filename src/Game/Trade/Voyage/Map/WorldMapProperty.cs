using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The painted sea, with a mark for each city and a curve for each lane where the chart says they lie.</summary>
public class WorldMapProperty : Component
{
    public const string ChartPath = "Trade/WorldMap/Chart";

    [Authored]
    private SpriteIcon mainTexture = null!;

    public static Vector2 Size { get; private set; }

    public List<WorldMapCityProperty> Cities { get; } = [];

    public List<WorldMapCurveProperty> Curves { get; } = [];

    /// <summary>The chart and the ways of typhoons count from the upper left corner, downwards.</summary>
    public static Vector2 FromCorner(float x, float y) => new(x - (Size.X / 2), (Size.Y / 2) - y);

    public void Initialize(TextAsset chartData)
    {
        var chart = chartData.Read<Chart>();
        Size = new Vector2(chart.Size[0], chart.Size[1]);
        mainTexture.Sprite.Size = Size;
        mainTexture.Load("Trade/WorldMap/Sea");
        foreach (var city in chart.Cities)
        {
            Cities.Add(new WorldMapCityProperty(city.Id, FromCorner(city.At[0], city.At[1])));
        }

        foreach (var lane in chart.Curves)
        {
            // A knot has a handle on either side, and the two outer ones lead nowhere.
            float[][] knots = [lane.Points[0], .. lane.Points, lane.Points[^1]];
            var curve = new SceneObject($"Curve{lane.Id}", Object).AddComponent<BezierPath>();
            curve.Points = [.. knots.Select(static point => FromCorner(point[0], point[1])).SelectMany(static point => new[] { point.X, point.Y })];
            Curves.Add(new WorldMapCurveProperty(lane.Id, curve));
        }
    }

    private sealed record Chart(float[] Size, Chart.City[] Cities, Chart.Lane[] Curves)
    {
        public sealed record City(int Id, float[] At);

        public sealed record Lane(int Id, float[][] Points);
    }
}

public sealed record WorldMapCityProperty(int mstCityId, Vector2 Position);

public sealed record WorldMapCurveProperty(int mstOceanRouteCurveId, BezierPath bezierCurve);
