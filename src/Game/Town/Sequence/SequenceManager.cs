using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Plays the scripted scenes of the town one at a time. Those that interrupt play before the next one begins and between the
/// steps of the one that plays.
/// </summary>
public class SequenceManager : SingletonBehaviour<SequenceManager>
{
    public const int UsualPriority = 100;

    private readonly List<SequenceBase> sequenceList = [];
    private readonly List<SequenceBase> interruptList = [];
    private SequenceBase? currentSequence;
    private SequenceBase? currentInterruptSequence;

    /// <summary>A run begins; the town belongs to its scenes until <see cref="onFinishGlobal"/>.</summary>
    public Action? onStartGlobal;

    public Action? onFinishGlobal;

    /// <summary>A run of scenes goes on.</summary>
    public bool IsStarted { get; set; }

    /// <summary>Nothing plays or waits.</summary>
    public bool Empty => sequenceList.Count == 0 && interruptList.Count == 0;

    public static int GetPriority(SequenceBase? sequence) => sequence?.Priority ?? UsualPriority;

    /// <summary>Calls each callback whose owner still exists.</summary>
    public static void TryCall(Action? callback)
    {
        foreach (var one in Delegate.EnumerateInvocationList(callback))
        {
            if (IsCallbackInvokeable(one))
            {
                one();
            }
        }
    }

    /// <summary>Puts a new scene into the queue. Fill it, then call <see cref="StartSequence"/>.</summary>
    public T Generate<T>(bool isSetTop = false, bool isUpdateCurrent = false)
        where T : SequenceBase, new()
    {
        var sequence = Make<T>("Sequence");
        if (isSetTop)
        {
            sequenceList.Insert(0, sequence);
            currentSequence = isUpdateCurrent ? sequence : currentSequence;
        }
        else
        {
            sequenceList.Add(sequence);
        }

        return sequence;
    }

    /// <summary>Puts a new scene into the queue of those that don't wait for the others. Fill it, then call <see cref="StartSequence"/>.</summary>
    public T Interrupt<T>()
        where T : SequenceBase, new()
    {
        var sequence = Make<T>("InterruptSequence");
        interruptList.Add(sequence);
        return sequence;
    }

    /// <summary>
    /// Plays what waits. Without anything to play it calls back at once; while a run goes on it does nothing, because what waits
    /// joins that run.
    /// </summary>
    public void StartSequence(Action? onFinish = null)
    {
        if (IsStarted || currentSequence.IsAlive())
        {
            return;
        }

        if (Empty)
        {
            TryCall(onFinish);
        }
        else if (sequenceList.Count > 0 || !currentInterruptSequence.IsAlive())
        {
            IsStarted = true;
            StartRoutine(Run(onFinish));
        }
    }

    /// <summary>Plays those that interrupt, if there are any and none plays already. What comes back can be waited for.</summary>
    public Routine? TryInterrupt() =>
        interruptList.Count > 0 && !currentInterruptSequence.IsAlive() ? StartRoutine(RunInterrupts()) : null;

    /// <summary>Whether such a scene waits or plays. Those that interrupt don't count.</summary>
    public bool Exists<T>(Predicate<T>? pred = null)
        where T : SequenceBase => sequenceList.Exists(sequence => sequence is T wanted && pred?.Invoke(wanted) != false);

    /// <summary>Equal ones keep their order.</summary>
    public void Adjust()
    {
        var sorted = sequenceList.OrderBy(GetPriority).ToList();
        sequenceList.Clear();
        sequenceList.AddRange(sorted);
    }

    private static bool IsCallbackInvokeable(Action callback) => callback.Target is not EngineObject { IsDestroyed: true };

    private T Make<T>(string name)
        where T : SequenceBase, new() => new SceneObject($"{name} ({typeof(T).Name})", Object).AddComponent<T>();

    /// <summary>Goes on until nothing waits, because what is put into either queue meanwhile isn't started by anything else.</summary>
    private IEnumerator Run(Action? onFinish)
    {
        Adjust();
        TryCall(onStartGlobal);
        while (true)
        {
            sequenceList.RemoveAll(static sequence => !sequence.IsAlive());
            if (TryInterrupt() is { } interruption)
            {
                yield return interruption;
            }
            else if (sequenceList.Count > 0)
            {
                var sequence = currentSequence = sequenceList[0];
                yield return Play(sequence, true);
                sequenceList.Remove(sequence);
                sequence.Alive()?.Object.Destroy();
                currentSequence = null;
            }
            else if (interruptList.Count > 0)
            {
                // One that began in the midst of the last scene still plays.
                yield return null;
            }
            else
            {
                break;
            }
        }

        IsStarted = false;
        TryCall(onFinish);
        TryCall(onFinishGlobal);
    }

    private IEnumerator RunInterrupts()
    {
        while (interruptList.Count > 0)
        {
            var sequence = currentInterruptSequence = interruptList[0];
            yield return Play(sequence, false);
            interruptList.Remove(sequence);
            sequence.Alive()?.Object.Destroy();
            currentInterruptSequence = null;
        }
    }

    private static IEnumerator Play(SequenceBase sequence, bool validInterrupt)
    {
        if (sequence.IsAlive() && !sequence.IsFlowStarted)
        {
            sequence.StartFlow(validInterrupt);
        }

        while (sequence.IsAlive() && !sequence.IsFlowEnded)
        {
            yield return null;
        }
    }
}
