using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Waits for a condition, asked once a frame, but not longer than the time-out, in seconds of engine time. It starts at
/// once; another routine may wait for it.
/// </summary>
public class TimeoutWait : IWait
{
    private readonly Func<bool> condition;
    private readonly float timeout;
    private readonly Action? onTimeout;
    private readonly Routine routine;

    public TimeoutWait(Component runnner, Func<bool> condition, float timeout, Action? onTimeout = null)
    {
        this.condition = condition;
        this.timeout = timeout;
        this.onTimeout = onTimeout;
        routine = runnner.StartRoutine(Wait());
    }

    public bool IsDone => routine.IsDone;

    private IEnumerator Wait()
    {
        var startTime = FrameClock.Time;
        while (true)
        {
            if (FrameClock.Time - startTime > timeout)
            {
                onTimeout?.Invoke();
                yield break;
            }

            if (condition())
            {
                yield break;
            }

            yield return null;
        }
    }
}
