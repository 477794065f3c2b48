using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The dots along a lane.</summary>
public class WorldMapRoutePath : WorldMapObject
{
    private const int dotDistance = 30;

    public BezierPath Curve => GetComponent<BezierPath>()!;

    public MstOceanRoute MstOceanRoute { get; private set; } = null!;

    public void Initialize(MstOceanRoute route) => MstOceanRoute = route;

    public void ShowRoute(Prefab dot)
    {
        var curve = Curve;
        for (var sailed = 0; sailed < curve.Length; sailed += dotDistance)
        {
            dot.InstantiateTo(Object).LocalPosition = new Vector3(curve.LocalPointAt(sailed / curve.Length), 0);
        }
    }
}
