using System.Reflection;

namespace Marrowby.Engine;

/// <summary>An operation of a component, called by name.</summary>
[AuthoredRecord]
public sealed class EventBinding
{
    private Component? target;
    private string operation = "";
    private object? argument;

    public EventBinding() { }

    public EventBinding(Component target, string operation, object? argument = null)
    {
        this.target = target;
        this.operation = operation;
        this.argument = argument;
    }

    public Component? Target => target;
    public string Operation => operation;
    public object? Argument => argument;

    // Made at the first call, so that a gesture that reports every frame costs no more than a call.
    private Action<object?>? call;

    internal void Call(object? argument)
    {
        if (!target.IsAlive())
        {
            return;
        }

        call ??= MakeCall(target, operation);
        call(this.argument ?? argument);
    }

    private static Action<object?> MakeCall(Component target, string operation)
    {
        var method = Messages.Find(target.GetType(), operation);
        if (method is { IsStatic: false } && method.ReturnType == typeof(void))
        {
            var takes = method.GetParameters();
            if (takes.Length == 0)
            {
                var plain = method.CreateDelegate<Action>(target);
                return _ => plain();
            }

            if (takes is [{ ParameterType: { IsValueType: false, IsByRef: false } type }] && type != typeof(string))
            {
                return (Action<object?>)MakeTyped.MakeGenericMethod(type).Invoke(null, [target, method])!;
            }
        }

        return argument => Messages.Call(target, operation, argument);
    }

    private static readonly MethodInfo MakeTyped = typeof(EventBinding).GetMethod(nameof(MakeTypedCall), BindingFlags.Static | BindingFlags.NonPublic)!;

    private static Action<object?> MakeTypedCall<T>(Component target, MethodInfo method) where T : class
    {
        var typed = method.CreateDelegate<Action<T?>>(target);
        return argument => typed((T?)argument);
    }
}

/// <summary>
/// Who hears of an event: operations bound by templates first, then callbacks of code in the order in which they were
/// added. Each is guarded, so that one that fails doesn't keep the others from hearing. Copies of the owner take the
/// bindings along, not the callbacks.
/// </summary>
[AuthoredRecord]
public sealed class EventList
{
    private List<EventBinding> bindings = [];
    private Action? callbacks;
    private Action<object?>? listeners;

    public IReadOnlyList<EventBinding> Bindings => bindings;
    public bool IsEmpty => bindings.Count == 0 && callbacks is null && listeners is null;

    public void Add(Action callback) => callbacks += callback;

    /// <summary>Adds a callback that takes what the event brings (a held time, a chosen value).</summary>
    public void Add(Action<object?> callback) => listeners += callback;

    public void Bind(Component target, string operation, object? argument = null) => bindings.Add(new EventBinding(target, operation, argument));

    /// <summary>Removes one of the callbacks equal to this one.</summary>
    public void Remove(Action callback) => callbacks -= callback;

    /// <inheritdoc cref="Remove(Action)"/>
    public void Remove(Action<object?> callback) => listeners -= callback;

    /// <summary>Replaces everything, bindings of the template too.</summary>
    public void Set(Action callback)
    {
        Clear();
        Add(callback);
    }

    public void Clear()
    {
        bindings = [];
        callbacks = null;
        listeners = null;
    }

    public void Invoke(EngineObject? sender = null, object? argument = null)
    {
        // The lists as they are now: a callback may change them.
        var (bindings, callbacks, listeners) = (this.bindings, this.callbacks, this.listeners);
        for (var i = 0; i < bindings.Count; i++)
        {
            try { bindings[i].Call(argument); }
            catch (Exception e) { Log.Exception(e, sender); }
        }

        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try { callback(); }
            catch (Exception e) { Log.Exception(e, sender); }
        }

        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(argument); }
            catch (Exception e) { Log.Exception(e, sender); }
        }
    }

    /// <summary>
    /// Reads "OnDeliver" or "OnChoose(3)" from a template: the operation of the nearest component above that has it.
    /// Several stand between semicolons.
    /// </summary>
    internal static object Read(string text, TemplateBuilder context)
    {
        var list = new EventList();
        // Pictures of screens are drawn without the classes that answer.
        if (context.Library.ShowsSamples)
        {
            return list;
        }

        foreach (var call in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var open = call.IndexOf('(');
            var operation = open < 0 ? call : call[..open];
            object? argument = open < 0 ? null : call[(open + 1)..].TrimEnd(')');
            var from = context.Component;
            context.Later(() => list.Bind(Find(from.Object, operation) ?? throw new FormatException($"Nothing above '{from.Object.Name}' has an operation '{operation}'."), operation, argument));
        }

        return list;
    }

    private static Component? Find(SceneObject node, string operation)
    {
        for (var at = node; at is not null; at = at.Parent)
        {
            foreach (var component in at.Components)
            {
                if (Messages.Has(component.GetType(), operation))
                {
                    return component;
                }
            }
        }

        return null;
    }
}
