using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Opens the choice of the server to those whom the server lets: the first finger draws up to the right, then down to the right,
/// the second one down to the left, then up to the left, and both are lifted.
/// </summary>
public class AdminEventHandler : Component
{
    private const float leastDistance = 50;

    private States finger0State;
    private States finger1State;

    public enum States
    {
        Nil = 0,
        TR = 1,
        BR = 2,
        BL = 3,
        TL = 4,
    }

    public static States FindNewStateTop(States state, float angle) => (state, angle) switch
    {
        (States.Nil, >= 0 and < 90) => States.TR,
        (States.TR, >= 90 and < 180) => States.BR,
        _ => state,
    };

    public static States FindNewStateBottom(States state, float angle) => (state, angle) switch
    {
        (States.Nil, >= 180 and < 270) => States.BL,
        (States.BL, >= 270 and < 360) => States.TL,
        _ => state,
    };

    /// <summary>Where a finger has gone since it went down, as on a compass: right is 90.</summary>
    public static float AngleForFinger(int index)
    {
        var finger = FingerTable.Get(index);
        return AngleOf(finger.Position - finger.StartPosition);
    }

    /// <summary>Straight up is 360, not 0.</summary>
    public static float AngleOf(Vector2 way)
    {
        var angle = MathF.Atan2(-way.Y, -way.X) * 57.29578f + 90;
        return 360 - (angle < 0 ? angle + 360 : angle);
    }

    public static void AdminMode() => UIManager.Instance.PresentUI<TitleEnvSwitchWindow>();

    protected override void OnUpdate()
    {
        if (IsDrawing(0) && IsDrawing(1))
        {
            finger0State = FindNewStateTop(finger0State, AngleForFinger(0));
            finger1State = FindNewStateBottom(finger1State, AngleForFinger(1));
            return;
        }

        if (finger0State == States.BR && finger1State == States.TL)
        {
            Game.CheckAccess().AddTo(this).Done(static _ => AdminMode());
        }

        finger0State = finger1State = States.Nil;
    }

    private static bool IsDrawing(int index) => FingerTable.Get(index) is { IsDown: true, DistanceFromStart: >= leastDistance };
}
