using System.Diagnostics.CodeAnalysis;

namespace Marrowby.Engine;

/// <summary>Everything with a life of its own: scene objects, components and assets.</summary>
public abstract class EngineObject
{
    public string Name { get; set; } = "";

    /// <summary>True from the moment the destruction is carried out; references may outlive it.</summary>
    public bool IsDestroyed { get; private protected set; }

    private protected void MarkDestroyed() => IsDestroyed = true;

    /// <summary>Call before using an object that must still exist.</summary>
    protected void DemandAlive()
    {
        if (IsDestroyed)
        {
            throw new ObjectDisposedException($"{GetType().Name} '{Name}'");
        }
    }

    public override string ToString() => IsDestroyed ? $"{Name} ({GetType().Name}, destroyed)" : $"{Name} ({GetType().Name})";
}

public static class Liveness
{
    /// <summary>
    /// False for null and for destroyed objects. Test this before using an object that other code may have destroyed.
    /// </summary>
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? it) => it is not null && !it.IsDestroyed;

    /// <summary>The object itself while it lives, else null: lets <c>?.</c> and <c>??</c> respect destruction.</summary>
    public static T? Alive<T>(this T? it) where T : EngineObject => it is not null && !it.IsDestroyed ? it : null;
}
