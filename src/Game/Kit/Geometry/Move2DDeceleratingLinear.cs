using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Covers the same share of what is left of the way in every 1/30 second of real time since the target was set, however
/// often it is stepped.
/// </summary>
public class Move2DDeceleratingLinear : Move2DBase
{
    private const double tick = 1 / 30.0;

    private readonly float decrementRate;
    private double startTime;
    private Vector2 startPos;
    private Vector2 targetDir;
    private float distance;

    public Move2DDeceleratingLinear(SceneObject transform, float decrementRate, Mode mode)
        : base(transform, mode)
    {
        this.decrementRate = decrementRate;
    }

    public float DecrementRate => decrementRate;

    public override void SetTarget(Vector2 target)
    {
        base.SetTarget(target);
        startTime = FrameClock.RealTime;
        startPos = Position;
        var way = target - startPos;
        distance = way.Length();
        targetDir = distance > 0 ? way / distance : Vector2.Zero;
    }

    public override void Update()
    {
        if (!IsArrivedTarget)
        {
            var ticks = (float)((FrameClock.RealTime - startTime) * speedScale / tick);
            var position = startPos + targetDir * DistanceFromStart(ticks);
            velocity = position - Position;
            Position = position;
        }

        if (IsArrivedTarget)
        {
            Position = target;
        }
    }

    /// <summary>How far it has come after so many thirtieths of a second.</summary>
    public float DistanceFromStart(float ticks) => distance * (1 - MathF.Pow(1 - decrementRate, ticks));
}
