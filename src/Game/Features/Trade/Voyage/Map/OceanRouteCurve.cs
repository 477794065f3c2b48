using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Where on the chart a ship is that has sailed some share of a route. There and back share one curve.</summary>
public class OceanRouteCurve(MstOceanRoute mstOceanRoute, BezierPath curve)
{
    private const float lookAhead = 0.01f;

    public MstOceanRoute Route => mstOceanRoute;

    public float Length => curve.Length;

    /// <summary>Beyond the ends it stays at them.</summary>
    public Vector2 Evalute(float progress) => curve.LocalPointAt(Math.Clamp(mstOceanRoute.Reverse ? 1 - progress : progress, 0, 1));

    /// <summary>Where the bow points; nowhere at the end.</summary>
    public Vector2 Gradient(float progress)
    {
        var ahead = Evalute(Math.Clamp(progress + lookAhead, 0, 1)) - Evalute(progress);
        return ahead == Vector2.Zero ? ahead : Vector2.Normalize(ahead);
    }
}
