using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowby.Engine;

/// <summary>Rank of a component class within the late phase; lower ranks run first.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LateRankAttribute(int rank) : Attribute
{
    public int Rank { get; } = rank;
}

/// <summary>The order of the late phase.</summary>
public static class LateRanks
{
    public const int Ordinary = 0;
    public const int Cameras = 100;
    public const int FigureOrder = 200;
    public const int Panels = 300;
    public const int FiguresInScreens = 400;
    public const int SharedCounters = 500;
    public const int Sounds = 600;
}

/// <summary>What the engine knows of a component class: which hooks it really has, so that idle components cost nothing.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> All = new();

    public readonly bool Updates, LateUpdates, FixedUpdates, Pauses;
    public readonly int LateRank;

    private ComponentKind(Type type)
    {
        Updates = Has(type, nameof(Component.OnUpdate));
        LateUpdates = Has(type, nameof(Component.OnLateUpdate));
        FixedUpdates = Has(type, nameof(Component.OnFixedUpdate));
        Pauses = Has(type, nameof(Component.OnApplicationPause));
        LateRank = type.GetCustomAttribute<LateRankAttribute>()?.Rank ?? LateRanks.Ordinary;
    }

    public static ComponentKind Of(Type type) => All.GetOrAdd(type, static t => new ComponentKind(t));

    private static bool Has(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);
}
