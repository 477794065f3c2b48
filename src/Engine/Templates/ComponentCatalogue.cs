using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Marrowby.Engine;

/// <summary>
/// The component classes that templates may name, from the engine and from the assemblies that the game adds. Only their names
/// are read beforehand: loading thousands of classes to find a few hundred takes time and memory.
/// </summary>
public static class ComponentCatalogue
{
    private static readonly Dictionary<string, Entry> Classes = [];
    private static readonly HashSet<Assembly> Added = [];

    /// <summary>A class, and an earlier one of the same name.</summary>
    private sealed record Entry(Module Module, int Token, Entry? Earlier);

    static ComponentCatalogue() => Add(typeof(Component).Assembly);

    public static unsafe void Add(Assembly assembly)
    {
        if (!Added.Add(assembly))
        {
            return;
        }

        if (!assembly.TryGetRawMetadata(out var bytes, out var length))
        {
            throw new ArgumentException($"{assembly.FullName} was not built by a compiler.");
        }

        var metadata = new MetadataReader(bytes, length);
        foreach (var handle in metadata.TypeDefinitions)
        {
            var type = metadata.GetTypeDefinition(handle);
            if (type.Attributes.HasFlag(TypeAttributes.Abstract) || metadata.StringComparer.StartsWith(type.Name, "<"))
            {
                continue;
            }

            var name = metadata.GetString(type.Name);
            Classes[name] = new(assembly.ManifestModule, MetadataTokens.GetToken(handle), Classes.GetValueOrDefault(name));
        }
    }

    public static Type? Find(string name) => Find(name, typeof(Component));

    /// <summary>A class of code that belongs to animator states.</summary>
    public static Type? FindBehaviour(string name) => Find(name, typeof(StateBehaviour));

    /// <summary>Whether the class brings a node of its own.</summary>
    public static bool IsElement(Type type) => type.IsDefined(typeof(ElementAttribute), true);

    private static Type? Find(string name, Type kind)
    {
        for (var entry = Classes.GetValueOrDefault(name); entry is not null; entry = entry.Earlier)
        {
            if (entry.Module.ResolveType(entry.Token) is { IsGenericTypeDefinition: false } type && type.IsSubclassOf(kind))
            {
                return type;
            }
        }

        return null;
    }
}
