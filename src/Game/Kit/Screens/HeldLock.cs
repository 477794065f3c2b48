using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A lock that ends when its holder disposes it, and at the latest when the object it sits on is switched off or destroyed:
/// then the routine that was to end it has ended, too.
/// </summary>
public sealed class HeldLock : Component, IDisposable
{
    private Action? free;

    /// <summary>The owner's object must be active.</summary>
    /// <param name="free">Ends the lock. Called once.</param>
    public static HeldLock On(Component owner, Action free)
    {
        var held = owner.Object.AddComponent<HeldLock>();
        held.free = free;
        return held;
    }

    public void Dispose()
    {
        var end = free;
        free = null;
        end?.Invoke();
        if (!IsDestroyed)
        {
            Destroy();
        }
    }

    protected override void OnDisabled() => Dispose();
}
