using System.Numerics;

namespace Marrowby;

/// <summary>The knight who hosts the parades, beside their stage.</summary>
public class ParadeKnightControl : ParadeAvatarControl
{
    /// <summary>Called for a tap on the knight. It goes before the trigger that the knight had at the head of the troops.</summary>
    public new Action<bool, ParadeKnightControl>? extraTapTrigger;

    public void PutToParadeStage()
    {
        Position = FarmRoot.ParadeGuide.WaitPointPath[^1];
        Stand();
    }

    public void RunToParadeStage(Action? onArrived) => RunOn(0, onArrived);

    public override void OnTap(bool isHome)
    {
        if (extraTapTrigger is { } trigger)
        {
            trigger(isHome, this);
        }
        else
        {
            base.OnTap(isHome);
        }
    }

    private void RunOn(int point, Action? onArrived)
    {
        var path = FarmRoot.ParadeGuide.WaitPointPath;
        if (point < path.Count)
        {
            RunToTarget(new Vector3(path[point], 0), () => RunOn(point + 1, onArrived));
            return;
        }

        Stand();
        onArrived?.Invoke();
    }

    private void Stand()
    {
        SetDirection(isFront: true, isLeft: true);
        ChangeAnimation(AnimationRequest.Parade.Idle(0, 1, 0));
        AttachRandomIdleChange();
    }
}
