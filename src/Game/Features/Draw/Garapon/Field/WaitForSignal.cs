using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Lets a routine wait until a stream has given something or has ended.</summary>
internal sealed class WaitForSignal : IWait
{
    /// <param name="signal">Completes by itself, at the latest with the component that emits it.</param>
    public WaitForSignal(Observable<Unit> signal) => signal.Take(1).Subscribe(static _ => { }, _ => IsDone = true);

    public bool IsDone { get; private set; }
}
