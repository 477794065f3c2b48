namespace Marrowby.Engine;

public sealed partial class SceneObject
{
    private static readonly Component[] NoComponents = [];
    private Component[] components = NoComponents;
    private int componentCount;

    /// <summary>The components in the order in which they were added.</summary>
    public ReadOnlySpan<Component> Components => components.AsSpan(0, componentCount);

    /// <summary>Adds a component. Its creation hook runs inside this call if the object is active.</summary>
    public T AddComponent<T>() where T : Component, new() => (T)Attach(new T());

    public Component AddComponent(Type type) => Attach((Component)Activator.CreateInstance(type)!);

    private Component Attach(Component component)
    {
        Equip(component);
        Lifecycle.Refresh(component);
        return component;
    }

    /// <summary>Puts a component on without running anything: copies and templates fill its fields first.</summary>
    internal void Equip(Component component)
    {
        DemandAlive();
        component.Object = this;
        component.Kind = ComponentKind.Of(component.GetType());
        if (component.Name.Length == 0)
        {
            component.Name = Name;
        }

        if (componentCount == components.Length)
        {
            Array.Resize(ref components, Math.Max(2, componentCount * 2));
        }

        components[componentCount++] = component;
    }

    internal void Forget(Component component)
    {
        var index = Array.IndexOf(components, component, 0, componentCount);
        if (index < 0)
        {
            return;
        }
        // Makes a fresh array, because a caller may be looping over the present one.
        var rest = new Component[componentCount - 1];
        Array.Copy(components, rest, index);
        Array.Copy(components, index + 1, rest, index, rest.Length - index);
        components = rest;
        componentCount = rest.Length;
    }

    /// <summary>The first component of a class or interface on this node.</summary>
    public T? GetComponent<T>() where T : class
    {
        for (var i = 0; i < componentCount; i++)
        {
            if (components[i] is T found)
            {
                return found;
            }
        }

        return null;
    }

    public Component? GetComponent(Type type)
    {
        for (var i = 0; i < componentCount; i++)
        {
            if (type.IsInstanceOfType(components[i]))
            {
                return components[i];
            }
        }

        return null;
    }

    /// <summary>The component, added if there is none.</summary>
    public T NeedComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    public List<T> GetComponents<T>() where T : class
    {
        var found = new List<T>();
        GetComponents(found);
        return found;
    }

    /// <summary>Adds the components found to a list of the caller's.</summary>
    public void GetComponents<T>(List<T> found) where T : class
    {
        for (var i = 0; i < componentCount; i++)
        {
            if (components[i] is T one)
            {
                found.Add(one);
            }
        }
    }

    /// <summary>The first one on this node or below, depth first, a node before its children.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
        {
            return null;
        }

        if (GetComponent<T>() is { } own)
        {
            return own;
        }

        for (var i = 0; i < childCount; i++)
        {
            if (children[i].GetComponentInChildren<T>(includeInactive) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found;
    }

    public void GetComponentsInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
        {
            return;
        }

        GetComponents(found);
        for (var i = 0; i < childCount; i++)
        {
            children[i].GetComponentsInChildren(found, includeInactive);
        }
    }

    /// <summary>The nearest one on this node or above it.</summary>
    public T? GetComponentInParent<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node.GetComponent<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Calls an operation by name on every component of this node that has it.</summary>
    public void SendMessage(string operation, object? argument = null, bool requireReceiver = false)
    {
        if (!IsActive)
        {
            return;
        }

        var heard = false;
        foreach (var component in Components)
        {
            if (component.IsDestroyed || !Messages.Has(component.GetType(), operation))
            {
                continue;
            }

            heard = true;
            try { Messages.Call(component, operation, argument); }
            catch (Exception e) { Log.Exception(e, component); }
        }

        if (!heard && requireReceiver)
        {
            Log.Error($"'{operation}' was sent to '{Path}', and no component there has it.", this);
        }
    }

    /// <summary>Calls the named operation on the components of this node and of every active node below it.</summary>
    public void BroadcastMessage(string operation, object? argument = null)
    {
        SendMessage(operation, argument);
        foreach (var child in Children)
        {
            if (child.IsAlive())
            {
                child.BroadcastMessage(operation, argument);
            }
        }
    }
}
