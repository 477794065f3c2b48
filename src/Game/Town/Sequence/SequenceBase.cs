using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// A scripted scene in the town: a wedding, a new level. <see cref="Flow"/> is the script. It may yield a nested routine, a
/// <see cref="float"/> of seconds or a condition to wait for, another sequence to play in between, or <see cref="SequenceStop"/>
/// to break off. All else is passed over within the same frame.
/// </summary>
public abstract class SequenceBase : Component
{
    private static readonly SequenceStopTag stopTag = new();
    private static readonly IWait nothing = new WaitUntil(static () => true);

    /// <summary>The script has come to its end.</summary>
    public Action? onSequenceFinish;

    /// <summary>The script has broken off.</summary>
    public Action? onSequenceStop;

    private bool stopped;
    private bool flowStarted;
    private bool flowEnded;

    public bool IsFlowStarted => flowStarted;

    public bool IsFlowEnded => flowEnded;

    /// <summary>
    /// Of several, lower ones play first: weddings 1, what follows them 2, retirements 3, that of the head 4, a new rank 5, a new
    /// level 6.
    /// </summary>
    protected internal virtual int Priority => SequenceManager.UsualPriority;

    protected SequenceStopTag SequenceStop => stopTag;

    /// <param name="validInterrupt">Others may play between two steps.</param>
    public Routine StartFlow(bool validInterrupt) => StartRoutine(Play(validInterrupt));

    protected abstract IEnumerator Flow();

    /// <summary>Begins something, and waits until it calls back.</summary>
    protected internal static IEnumerator Await(Action<Action> begin)
    {
        var done = new Deferred<Unit>();
        begin(() => done.Resolve(default));
        yield return done.AsYield();
    }

    private IEnumerator Play(bool validInterrupt)
    {
        flowStarted = true;
        Debug.Log("Start: " + Object.Name);
        var flow = Flow();
        while (Advance(flow))
        {
            while (ErrorHandler.Showing)
            {
                yield return null;
            }

            if (validInterrupt && SequenceManager.Instance.TryInterrupt() is { } interruption)
            {
                yield return interruption;
            }

            if (flow.Current is SequenceStopTag)
            {
                stopped = true;
                break;
            }

            yield return WaitOf(flow.Current, validInterrupt);
        }

        (flow as IDisposable)?.Dispose();
        Debug.Log((stopped ? "Stop: " : "Finish: ") + Object.Name);
        (stopped ? onSequenceStop : onSequenceFinish)?.Invoke();
        flowEnded = true;
    }

    /// <summary>A script that fails has broken off: the ones behind it still get their turn.</summary>
    private bool Advance(IEnumerator flow)
    {
        try
        {
            return flow.MoveNext();
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e, this);
            stopped = true;
            return false;
        }
    }

    private object? WaitOf(object? step, bool validInterrupt)
    {
        switch (step)
        {
            case IEnumerator routine:
                return StartRoutine(routine);
            case float seconds:
                return new WaitForSeconds(seconds);
            case SequenceBase sequence:
                return StartRoutine(sequence.Play(validInterrupt));
            case Routine:
                Debug.LogError("A sequence yields a nested routine, a float of seconds or SequenceStop, but no started routine.");
                return null;
            case IWait or WaitForSeconds or WaitForEndOfFrame:
                return step;
            default:
                return nothing;
        }
    }

    protected sealed class SequenceStopTag;
}
