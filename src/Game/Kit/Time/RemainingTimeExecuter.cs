using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Ticks all registered counters once a second while it runs. Its operations do nothing in a scene without one.
/// </summary>
public class RemainingTimeExecuter : SingletonBehaviour<RemainingTimeExecuter>
{
    private static readonly WaitForSeconds oneSecond = new(1);

    private readonly List<RemainingCounter> counters = [];
    private readonly List<RemainingCounter> pass = [];

    public static bool IsRunning => Exist && Instance.Enabled;

    public static void StartTimer(RemainingCounter counter)
    {
        if (Exist && !Instance.counters.Contains(counter))
        {
            Instance.counters.Add(counter);
        }
    }

    /// <summary>Forgets the counter, if there is one, without a word to it.</summary>
    public static void StopTimer(RemainingCounter? counter)
    {
        if (Exist && counter is not null)
        {
            Instance.counters.Remove(counter);
        }
    }

    /// <summary>The first tick comes a second later.</summary>
    public static void StartExecuter()
    {
        if (Exist)
        {
            Instance.StopAllRoutines();
            Instance.Enabled = true;
            Instance.StartRoutine(Instance.Execute());
        }
    }

    /// <summary>The counters stay registered and wait.</summary>
    public static void StopExecuter()
    {
        if (Exist)
        {
            Instance.Enabled = false;
            Instance.StopAllRoutines();
        }
    }

    /// <summary>
    /// One tick of every counter that is registered now, in the order of registration; those that have completed leave.
    /// Callbacks may register and remove counters: a removed one still gets this tick, a new one the next. A callback that
    /// fails is reported and does not hold up the others.
    /// </summary>
    public void CheckCompleteAll()
    {
        if (!Enabled)
        {
            return;
        }

        pass.AddRange(counters);
        foreach (var counter in pass)
        {
            try
            {
                counter.CheckComplete();
            }
            catch (Exception e)
            {
                Debug.LogException(e, this);
            }

            if (counter.IsCompleted())
            {
                counters.Remove(counter);
            }
        }

        pass.Clear();
    }

    protected override void SingleAwake() => Enabled = false;

    private IEnumerator Execute()
    {
        while (Enabled)
        {
            yield return oneSecond;
            CheckCompleteAll();
        }
    }
}
