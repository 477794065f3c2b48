/*
 * Lays dots along the curve that sits on the same object, and recolours them together. ShowRoute
 * adds dots on each call without clearing, and Color reaches only dots that already exist, so it
 * has to be set after ShowRoute.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The dots along a lane.</summary>
public class WorldMapRoutePath : WorldMapObject
{
    private const int dotDistance = 30;

    private readonly List<Picture> dots = [];

    public BezierPath Curve => GetComponent<BezierPath>()!;

    public MstOceanRoute MstOceanRoute { get; private set; } = null!;

    /// <summary>The colour of its dots.</summary>
    public Color Color
    {
        set => dots.ForEach(dot => dot.Color = value);
    }

    public void Initialize(MstOceanRoute route) => MstOceanRoute = route;

    public void ShowRoute(Prefab dot)
    {
        var curve = Curve;
        for (var sailed = 0; sailed < curve.Length; sailed += dotDistance)
        {
            dots.Add(dot.InstantiateTo<Picture>(Object));
            // On a curve 100 long the dots fall at 0, 30, 60 and 90, thus at shares 0, 0.3, 0.6
            // and 0.9.
            dots[^1].Object.LocalPosition = new Vector3(curve.LocalPointAt(sailed / curve.Length), 0);
        }
    }
}
