using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The painted sea, with a mark for each city and a curve for each lane where the chart says they lie.</summary>
public class WorldMapProperty : Component
{
    [Authored]
    private SpriteIcon mainTexture = null!;

    public List<WorldMapCityProperty> Cities { get; } = [];

    public List<WorldMapCurveProperty> Curves { get; } = [];

    public void Initialize(SeaChart chart)
    {
        mainTexture.Sprite.Size = chart.Extent;
        mainTexture.Load("Trade/WorldMap/Sea");
        foreach (var city in chart.Cities)
        {
            Cities.Add(new WorldMapCityProperty(city.Id, chart.FromCorner(city.At[0], city.At[1])));
        }

        foreach (var lane in chart.Curves)
        {
            // A knot has a handle on either side, and the two outer ones lead nowhere.
            float[][] knots = [lane.Points[0], .. lane.Points, lane.Points[^1]];
            var curve = new SceneObject($"Curve{lane.Id}", Object).AddComponent<BezierPath>();
            curve.Points = [.. knots.Select(point => chart.FromCorner(point[0], point[1])).SelectMany(static point => new[] { point.X, point.Y })];
            Curves.Add(new WorldMapCurveProperty(lane.Id, curve));
        }
    }
}

public sealed record WorldMapCityProperty(int mstCityId, Vector2 Position);

public sealed record WorldMapCurveProperty(int mstOceanRouteCurveId, BezierPath bezierCurve);
