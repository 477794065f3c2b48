using System.Reflection;

namespace Marrowby.Engine;

/// <summary>The component classes that templates may name, from the engine and from the assemblies that the game adds.</summary>
public static class ComponentCatalogue
{
    private static readonly Dictionary<string, Type> Types = [];
    private static readonly Dictionary<string, Type> Behaviours = [];
    private static readonly HashSet<Assembly> Added = [];

    static ComponentCatalogue() => Add(typeof(Component).Assembly);

    public static void Add(Assembly assembly)
    {
        if (!Added.Add(assembly)) return;
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || type.IsGenericTypeDefinition) continue;
            if (type.IsSubclassOf(typeof(Component))) Types[type.Name] = type;
            else if (type.IsSubclassOf(typeof(StateBehaviour))) Behaviours[type.Name] = type;
        }
    }

    public static Type? Find(string name) => Types.GetValueOrDefault(name);

    /// <summary>A class of code that belongs to animator states.</summary>
    public static Type? FindBehaviour(string name) => Behaviours.GetValueOrDefault(name);

    /// <summary>Whether the class brings a node of its own.</summary>
    public static bool IsElement(Type type) => type.IsDefined(typeof(ElementAttribute), true);
}
