namespace Marrowby.Engine;

/// <summary>
/// Components that want one of the frame hooks, in the order in which they came to life. They may come and go while the
/// list runs: newcomers wait for the next run. No allocation in a steady frame.
/// </summary>
internal sealed class HookList(HookList.Hook hook)
{
    public enum Hook { Fixed, Update, Late, Pause }

    private Component?[] _items = new Component?[64];
    private int _count, _holes;
    private bool _running;

    public void Add(Component component)
    {
        if (Slot(component) >= 0) return;
        if (_count == _items.Length) Array.Resize(ref _items, _count * 2);
        Slot(component) = _count;
        _items[_count++] = component;
    }

    public void Remove(Component component)
    {
        ref var slot = ref Slot(component);
        if (slot < 0) return;
        _items[slot] = null;
        slot = -1;
        _holes++;
    }

    public void Run(bool paused = false)
    {
        _running = true;
        var count = _count;
        for (var i = 0; i < count; i++)
        {
            if (_items[i] is not { } component) continue;
            try
            {
                switch (hook)
                {
                    case Hook.Fixed: if (component.WasStarted) component.OnFixedUpdate(); break;
                    case Hook.Update: component.OnUpdate(); break;
                    case Hook.Late: component.OnLateUpdate(); break;
                    case Hook.Pause: component.OnApplicationPause(paused); break;
                }
            }
            catch (Exception e) { Log.Exception(e, component); }
        }
        _running = false;
        Close();
    }

    private void Close()
    {
        if (_running || _holes <= 32 && _holes * 4 <= _count) return;
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            if (_items[i] is not { } component) continue;
            _items[kept] = component;
            Slot(component) = kept++;
        }
        Array.Clear(_items, kept, _count - kept);
        _count = kept;
        _holes = 0;
    }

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
