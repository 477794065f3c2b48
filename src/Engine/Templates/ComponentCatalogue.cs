using System.Reflection;

namespace Marrowby.Engine;

/// <summary>The component classes that templates may name, from the engine and from the assemblies that the game adds.</summary>
public static class ComponentCatalogue
{
    private static readonly Dictionary<string, Type> Types = [];
    private static readonly HashSet<Assembly> Added = [];

    static ComponentCatalogue() => Add(typeof(Component).Assembly);

    public static void Add(Assembly assembly)
    {
        if (!Added.Add(assembly)) return;
        foreach (var type in assembly.GetTypes())
            if (type is { IsAbstract: false, IsGenericTypeDefinition: false } && type.IsSubclassOf(typeof(Component)))
                Types[type.Name] = type;
    }

    public static Type? Find(string name) => Types.GetValueOrDefault(name);

    /// <summary>Whether the class brings a node of its own.</summary>
    public static bool IsElement(Type type) => type.IsDefined(typeof(ElementAttribute), true);
}
