/*
 * Calls one kind of hook on its components, in the order in which they were added. Each component
 * stores its own index in the list, so Add and Remove need no search. Remove leaves a hole, which
 * Run skips, and Close shifts the rest together after a run once there are enough holes.
 */
namespace Marrowby.Engine;

/// <summary>
/// Components that want one of the frame hooks, in the order in which they came to life. They may come and go while the
/// list runs: newcomers wait for the next run. No allocation in a steady frame.
/// </summary>
internal sealed class HookList(HookList.Hook hook)
{
    public enum Hook { Fixed, Update, Late, Pause }

    private Component?[] items = new Component?[64];
    private int count, holes;
    private bool running;

    public void Add(Component component)
    {
        if (Slot(component) >= 0)
        {
            return;
        }

        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
        }

        Slot(component) = count;
        items[count++] = component;
    }

    public void Remove(Component component)
    {
        ref var slot = ref Slot(component);
        if (slot < 0)
        {
            return;
        }

        // Only blanked, not shifted, since Run may be walking the array by index at this moment.
        items[slot] = null;
        slot = -1;
        holes++;
    }

    public void Run(bool paused = false)
    {
        running = true;
        // The bound is taken once, which leaves newcomers out, but the array field is read anew at
        // each step because Add may replace it with a larger one.
        var count = this.count;
        for (var i = 0; i < count; i++)
        {
            if (items[i] is not { } component)
            {
                continue;
            }

            try
            {
                switch (hook)
                {
                    case Hook.Fixed:
                        // Fixed steps come before the start hooks in a frame, so a new component
                        // can get here unstarted.
                        if (component.WasStarted)
                        {
                            component.OnFixedUpdate();
                        }

                        break;
                    case Hook.Update: component.OnUpdate(); break;
                    case Hook.Late: component.OnLateUpdate(); break;
                    case Hook.Pause: component.OnApplicationPause(paused); break;
                }
            }
            catch (Exception e) { Log.Exception(e, component); }
        }

        running = false;
        Close();
    }

    private void Close()
    {
        // Holes stay while they are at most 32 and at most a quarter of the slots: of 40 slots, 10
        // holes stay and 11 are closed.
        if (running || holes <= 32 && holes * 4 <= count)
        {
            return;
        }

        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (items[i] is not { } component)
            {
                continue;
            }

            items[kept] = component;
            Slot(component) = kept++;
        }

        Array.Clear(items, kept, count - kept);
        count = kept;
        holes = 0;
    }

    /// <summary>
    /// Returned by reference so that callers can write the index too. Negative means not in the
    /// list.
    /// </summary>
    private ref int Slot(Component component)
    {
        switch (hook)
        {
            case Hook.Fixed: return ref component.FixedSlot;
            case Hook.Update: return ref component.UpdateSlot;
            case Hook.Late: return ref component.LateSlot;
            default: return ref component.PauseSlot;
        }
    }
}
