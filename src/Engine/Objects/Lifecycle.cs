namespace Marrowby.Engine;

/// <summary>
/// Runs creation, enabling, disabling and destruction. Every hook is guarded: one that fails is logged and the others
/// still run. Hooks may switch off or destroy their own object; what follows looks at the state as it is then.
/// </summary>
internal static class Lifecycle
{
    private static readonly List<(EngineObject Target, double Due)> Doomed = [];
    private static readonly List<Component> StartQueue = [];

    /// <summary>Brings a whole tree in line with its active flags: first all creation, then all enabling.</summary>
    public static void Refresh(SceneObject node)
    {
        if (node.IsActive)
        {
            Create(node);
        }

        if (!node.IsDestroyed)
        {
            Switch(node);
        }
    }

    public static void Refresh(Component component)
    {
        if (!component.Object.IsInScene)
        {
            return;
        }

        Create(component);
        Switch(component);
    }

    private static void Create(SceneObject node)
    {
        foreach (var component in node.Components)
        {
            Create(component);
        }

        if (node.IsDestroyed || !node.IsActive)
        {
            return;
        }

        foreach (var child in node.Children)
        {
            if (child.IsActive && child.Parent == node)
            {
                Create(child);
            }
        }
    }

    private static void Create(Component component)
    {
        if (component.WasCreated || component.IsDestroyed || !component.Object.IsActive)
        {
            return;
        }

        component.WasCreated = true;
        try { component.OnCreated(); }
        catch (Exception e) { Log.Exception(e, component); }
    }

    private static void Switch(SceneObject node)
    {
        foreach (var component in node.Components)
        {
            Switch(component);
        }

        if (node.IsDestroyed)
        {
            return;
        }

        foreach (var child in node.Children)
        {
            if (child.Parent == node)
            {
                Switch(child);
            }
        }
    }

    private static void Switch(Component component)
    {
        if (!component.Object.IsActive)
        {
            Routines.StopAll(component);
        }

        var run = component.IsActiveAndEnabled && component.WasCreated;
        if (run == component.IsRunning)
        {
            return;
        }

        component.IsRunning = run;
        try
        {
            if (run)
            {
                EngineLoop.Register(component);
                if (!component.WasStarted && !component.IsStartQueued)
                {
                    component.IsStartQueued = true;
                    StartQueue.Add(component);
                }

                component.OnEnabled();
            }
            else
            {
                EngineLoop.Unregister(component);
                component.OnDisabled();
            }
        }
        catch (Exception e) { Log.Exception(e, component); }
    }

    /// <summary>Start hooks of all that came to life since the last frame. Those that sleep again wait for their next time.</summary>
    public static void RunStarts()
    {
        // Start hooks may bring others to life: those start in the same frame, before any update.
        for (var i = 0; i < StartQueue.Count; i++)
        {
            var component = StartQueue[i];
            component.IsStartQueued = false;
            if (!component.IsRunning || component.WasStarted)
            {
                continue;
            }

            component.WasStarted = true;
            try { component.OnStarted(); }
            catch (Exception e) { Log.Exception(e, component); }
        }

        StartQueue.Clear();
    }

    public static void DestroyLater(EngineObject target, float seconds = 0)
    {
        if (!target.IsDestroyed)
        {
            Doomed.Add((target, seconds <= 0 ? 0 : FrameClock.Time + seconds));
        }
    }

    /// <summary>Calls back for each node that goes at the end of this frame.</summary>
    public static void EachGoing(Action<SceneObject> act)
    {
        foreach (var (target, due) in Doomed)
        {
            if (target is SceneObject { IsDestroyed: false } node && due <= FrameClock.Time)
            {
                act(node);
            }
        }
    }

    public static void RunDestructions()
    {
        var kept = 0;
        for (var i = 0; i < Doomed.Count; i++)
        {
            var (target, due) = Doomed[i];
            if (target.IsDestroyed)
            {
                continue;
            }

            if (due > FrameClock.Time)
            {
                Doomed[kept++] = Doomed[i];
            }
            else if (target is SceneObject node)
            {
                node.DestroyNow();
            }
            else
            {
                ((Component)target).DestroyNow();
            }
        }

        Doomed.RemoveRange(kept, Doomed.Count - kept);
    }

    /// <summary>The last hooks of a component, then everything that hangs on it.</summary>
    public static void End(Component component)
    {
        if (component.IsDestroyed)
        {
            return;
        }

        Routines.StopAll(component);
        if (component.IsRunning)
        {
            component.IsRunning = false;
            EngineLoop.Unregister(component);
            try { component.OnDisabled(); }
            catch (Exception e) { Log.Exception(e, component); }
        }

        if (component.WasCreated)
        {
            try { component.OnDestroyed(); }
            catch (Exception e) { Log.Exception(e, component); }
        }

        component.Release();
    }

    public static void Clear()
    {
        Doomed.Clear();
        StartQueue.Clear();
    }
}
