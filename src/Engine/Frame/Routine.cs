/*
 * Runs iterators step by step across frames. Routines.Start takes the first step at once; after
 * that RunDue resumes what is due, and RunEndOfFrame resumes those that wait for the end of the
 * frame. Step moves the innermost iterator until Goes finds something that must be waited for.
 * However a routine ends, Release disposes its iterators and wakes the routines that wait for it,
 * while its entry stays in the shared list until Tidy removes it outside of a pass.
 */
using System.Collections;

namespace Marrowby.Engine;

/// <summary>
/// A stepwise routine over an iterator. It may yield null (next frame), <see cref="WaitForSeconds"/>,
/// <see cref="WaitForEndOfFrame"/>, an iterator (a nested routine), an <see cref="IWait"/> (another routine's handle, a
/// load), or a task. What is done already does not cost a frame.
/// </summary>
public sealed class Routine : IWait
{
    /// <summary>A routine that only ever finds finished waits still lets the frame go on.</summary>
    private const int MostStepsAtOnce = 10_000;

    /// <summary>
    /// Nested iterators, the innermost on top; only the top one is moved.
    /// </summary>
    private readonly Stack<IEnumerator> steps = new(2);
    private List<Routine>? followers;
    private object? waitsFor;
    private double due;
    /// <summary>
    /// The frame of the latest step, by which IsDue refuses a second one in the same frame.
    /// </summary>
    private long frame;
    private bool isStepping;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        this.steps.Push(steps);
        // The compiler names an iterator's class after its method, in angle brackets:
        // "<Blink>d__5" gives "Blink". Other class names are kept whole.
        var name = steps.GetType().Name;
        var end = name.IndexOf('>');
        Name = name.StartsWith('<') && end > 1 ? name[1..end] : name;
    }

    public Component Owner { get; }

    /// <summary>The operation it came from, by which it can be stopped.</summary>
    public string Name { get; internal set; }

    /// <summary>Run to its end, failed, or stopped.</summary>
    public bool IsDone { get; private set; }

    internal bool WaitsForEndOfFrame => waitsFor is WaitForEndOfFrame;

    public void Stop()
    {
        if (IsDone)
        {
            return;
        }

        IsDone = true;
        // An iterator can't be released while it runs; then Step does it right after.
        if (!isStepping)
        {
            Release();
        }
    }

    internal bool IsDue()
    {
        // A routine started by an update hook has already taken its first step when RunDue comes
        // round in the same frame; without this check it would take two.
        if (frame == FrameClock.Count)
        {
            return false;
        }

        return waitsFor switch
        {
            null => true,
            WaitForSeconds => FrameClock.Time >= due,
            WaitForEndOfFrame => false,
            Routine routine => routine.IsDone,
            IWait wait => IsOver(wait),
            Task task => task.IsCompleted,
            _ => true,
        };
    }

    /// <summary>
    /// A wait that throws when asked ends the routine, since it would otherwise throw again in
    /// every frame.
    /// </summary>
    private bool IsOver(IWait wait)
    {
        try { return wait.IsDone; }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
            Stop();
            return false;
        }
    }

    internal void Step()
    {
        if (IsDone || isStepping)
        {
            return;
        }

        isStepping = true;
        waitsFor = null;
        try
        {
            // If the limit is reached, waitsFor is still null, so the routine is due again in the
            // next frame.
            for (var i = 0; i < MostStepsAtOnce && !IsDone; i++)
            {
                var top = steps.Peek();
                if (!top.MoveNext())
                {
                    // The outer iterator goes on in the same frame, as the loop continues with
                    // what is now on top.
                    steps.Pop();
                    (top as IDisposable)?.Dispose();
                    if (steps.Count == 0)
                    {
                        IsDone = true;
                    }

                    continue;
                }

                // The iterator may have stopped its own routine during MoveNext; what it yielded
                // then no longer matters.
                if (IsDone || !Goes(top.Current))
                {
                    break;
                }
            }
        }
        catch (Exception e)
        {
            // An exception in a nested iterator ends the whole routine; the outer iterators are
            // disposed and can't catch it.
            IsDone = true;
            Log.Exception(e, Owner);
        }
        finally
        {
            isStepping = false;
            frame = FrameClock.Count;
            if (IsDone)
            {
                Release();
            }
        }
    }

    /// <summary>Takes what was yielded; true if the routine can go on at once.</summary>
    private bool Goes(object? yielded)
    {
        switch (yielded)
        {
            case null:
                return false;
            case IEnumerator nested:
                steps.Push(nested);
                return true;
            case WaitForSeconds seconds:
                // At time 2.0 a wait of 0.5 ends in the first frame whose time is at least 2.5.
                // Even a wait of zero costs a frame.
                due = FrameClock.Time + seconds.Seconds;
                break;
            case Routine routine:
                if (routine.IsDone)
                {
                    return true;
                }

                (routine.followers ??= []).Add(this);
                break;
            case IWait wait:
                if (wait.IsDone)
                {
                    return true;
                }

                break;
            // A failed or cancelled task counts as completed too, and the routine goes on.
            case Task task:
                if (task.IsCompleted)
                {
                    return true;
                }

                break;
        }

        // Objects of an unknown kind land here as well; IsDue lets them pass in the next frame.
        waitsFor = yielded;
        return false;
    }

    private void Release()
    {
        // Disposing from the inside out runs the pending finally blocks in the order in which
        // nested calls would unwind.
        while (this.steps.TryPop(out var steps))
        {
            try { (steps as IDisposable)?.Dispose(); }
            catch (Exception e) { Log.Exception(e, Owner); }
        }

        Routines.Forget(this);
        if (this.followers is null)
        {
            return;
        }

        // Followers go on at once, whether this routine finished, failed or was stopped. Waiting
        // for RunDue could cost a frame for those that stand earlier in the list.
        var followers = this.followers;
        this.followers = null;
        foreach (var follower in followers)
        {
            if (follower.waitsFor == this)
            {
                follower.Step();
            }
        }
    }
}

/// <summary>All running routines, in the order in which they were started; they resume in that order.</summary>
internal static class Routines
{
    private static readonly List<Routine> All = [];
    /// <summary>
    /// How many passes are walking the list, and how many ended routines it may still hold.
    /// </summary>
    private static int passes, ended;

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        All.Add(routine);
        // Counted before the first step, because the routine may end within it and Forget then
        // takes the count back.
        owner.RoutineCount++;
        routine.Step();
        return routine;
    }

    public static void StopAll(Component owner, string? name = null)
    {
        if (owner.RoutineCount == 0)
        {
            return;
        }

        // Stop removes nothing from the list, so the indices hold here and in a pass that may be
        // under way.
        for (var i = 0; i < All.Count; i++)
        {
            if (All[i].Owner == owner && (name is null || All[i].Name == name))
            {
                All[i].Stop();
            }
        }
    }

    public static void RunDue()
    {
        passes++;
        // Routines started during the pass are left out; Start has already given them their step
        // for this frame.
        for (int i = 0, count = All.Count; i < count; i++)
        {
            if (!All[i].IsDone && All[i].IsDue())
            {
                All[i].Step();
            }
        }

        passes--;
        Tidy();
    }

    public static void RunEndOfFrame()
    {
        passes++;
        for (int i = 0, count = All.Count; i < count; i++)
        {
            if (!All[i].IsDone && All[i].WaitsForEndOfFrame)
            {
                All[i].Step();
            }
        }

        passes--;
        Tidy();
    }

    public static void Forget(Routine routine)
    {
        routine.Owner.RoutineCount--;
        ended++;
    }

    private static void Tidy()
    {
        if (passes > 0 || ended == 0)
        {
            return;
        }

        All.RemoveAll(static r => r.IsDone);
        ended = 0;
    }

    public static void Clear()
    {
        // Works on a copy, since stopping a routine can run finally blocks and followers that
        // start new ones.
        foreach (var routine in All.ToArray())
        {
            routine.Stop();
        }

        All.Clear();
    }
}
