namespace Marrowby.Engine;

/// <summary>
/// A piece of behaviour on a scene object. Hooks in their order: <see cref="OnCreated"/> (inside the call that adds or
/// copies, or at the first activation), <see cref="OnEnabled"/> (at every activation), <see cref="OnStarted"/> (once, before
/// the first frame hook, never inside the creating call), <see cref="OnFixedUpdate"/>, <see cref="OnUpdate"/> and
/// <see cref="OnLateUpdate"/> each frame, <see cref="OnDisabled"/>, <see cref="OnDestroyed"/>.
/// A hook that fails is logged; the frame goes on.
/// </summary>
public abstract class Component : EngineObject
{
    internal ComponentKind Kind = null!;
    internal bool WasCreated, IsRunning, WasStarted, IsStartQueued;
    internal int RoutineCount;
    internal int UpdateSlot = -1, LateSlot = -1, FixedSlot = -1, PauseSlot = -1;
    private bool enabled = true;
    private List<IDisposable>? owned;

    /// <summary>The scene object this component sits on.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>The component's own switch; it runs only while its object is active too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
            {
                return;
            }

            enabled = value;
            if (IsDestroyed || Object is null)
            {
                return;
            }

            Lifecycle.Refresh(this);
            if (!Object.IsActive)
            {
                OnSwitchedAsleep();
            }
        }
    }

    /// <summary>It was switched on or off while its object sleeps, of which no other hook tells.</summary>
    private protected virtual void OnSwitchedAsleep() { }

    public bool IsActiveAndEnabled => enabled && !IsDestroyed && Object is not null && Object.IsActive;

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnStarted() { }
    protected internal virtual void OnFixedUpdate() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    /// <summary>The application goes to sleep (true) or comes back (false).</summary>
    protected internal virtual void OnApplicationPause(bool paused) { }

    /// <summary>Called on the copy after its authored fields have been filled, before any hook.</summary>
    protected internal virtual void OnCopied(Component source) { }

    // ---- Short cuts to the object

    public T? GetComponent<T>() where T : class => Object.GetComponent<T>();
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class => Object.GetComponentInChildren<T>(includeInactive);
    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class => Object.GetComponentsInChildren<T>(includeInactive);
    public T? GetComponentInParent<T>() where T : class => Object.GetComponentInParent<T>();

    // ---- Routines

    /// <summary>
    /// Starts a stepwise routine. Its first step runs inside this call. It ends with this component or when the
    /// object is deactivated. Throws on an inactive or destroyed object.
    /// </summary>
    public Routine StartRoutine(System.Collections.IEnumerator steps)
    {
        DemandAlive();
        if (!Object.IsActive)
        {
            throw new InvalidOperationException($"A routine can't start on '{Object.Name}': the object is inactive.");
        }

        return Routines.Start(this, steps);
    }

    /// <summary>Starts the routine that the operation <paramref name="operation"/> of this component returns.</summary>
    public Routine StartRoutine(string operation, object? argument = null)
    {
        var steps = Messages.Call(this, operation, argument) as System.Collections.IEnumerator
            ?? throw new MissingMethodException(GetType().Name, operation);
        var routine = StartRoutine(steps);
        routine.Name = operation;
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();
    public void StopRoutine(string operation) => Routines.StopAll(this, operation);
    public void StopAllRoutines() => Routines.StopAll(this);

    /// <summary>Calls an operation of this component by name after a time; nothing happens if the component is gone by then.</summary>
    public void InvokeLater(string operation, float seconds) => Routines.Start(this, CallLater(operation, seconds));

    private System.Collections.IEnumerator CallLater(string operation, float seconds)
    {
        yield return new WaitForSeconds(seconds);
        Messages.Call(this, operation, null);
    }

    // ---- Ownership and end

    /// <summary>Disposes of <paramref name="it"/> together with this component; at once if the component is gone already.</summary>
    public void Own(IDisposable it)
    {
        if (IsDestroyed)
        {
            it.Dispose();
        }
        else
        {
            (owned ??= []).Add(it);
        }
    }

    /// <summary>Removes the component at the end of the frame.</summary>
    public void Destroy() => Lifecycle.DestroyLater(this);

    /// <summary>Removes the component at once.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
        {
            return;
        }

        Lifecycle.End(this);
        Object.Forget(this);
    }

    internal void Release()
    {
        MarkDestroyed();
        if (owned is null)
        {
            return;
        }
        // The last one taken is the first one freed, and one failure does not keep the others.
        for (var i = owned.Count - 1; i >= 0; i--)
        {
            try { owned[i].Dispose(); }
            catch (Exception e) { Log.Exception(e, this); }
        }

        owned = null;
    }
}

public static class OwnershipExtensions
{
    /// <summary>Ties a subscription to a component's life.</summary>
    public static T AddTo<T>(this T it, Component owner) where T : IDisposable
    {
        owner.Own(it);
        return it;
    }

    /// <summary>Ties a subscription to a scene object's life.</summary>
    public static T AddTo<T>(this T it, SceneObject owner) where T : IDisposable
    {
        owner.Own(it);
        return it;
    }
}
