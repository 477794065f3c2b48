using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowby.Engine;

/// <summary>
/// What a template can set on a component: its public properties, and its authored fields under their names without a
/// leading underscore. Upper and lower case don't matter.
/// </summary>
internal sealed class TemplateMember
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, TemplateMember>> Known = new();

    public required string Name { get; init; }
    public required Type Type { get; init; }
    public required MemberInfo Member { get; init; }
    public AuthoredAttribute? Authored { get; init; }
    public string? Names { get; init; }

    public void Set(object target, object? value)
    {
        if (Member is PropertyInfo property) property.SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
        else ((FieldInfo)Member).SetValue(target, value);
    }

    public object? Get(object target) => Member is PropertyInfo property ? property.GetValue(target) : ((FieldInfo)Member).GetValue(target);

    public static Dictionary<string, TemplateMember> Of(Type type) => Known.GetOrAdd(type, static t =>
    {
        var found = new Dictionary<string, TemplateMember>(StringComparer.OrdinalIgnoreCase);
        foreach (var field in Copier.AuthoredFields(t))
        {
            if (field.Name.StartsWith('<')) continue;
            var name = field.Name.TrimStart('_');
            found[name] = new()
            {
                Name = name, Type = field.FieldType, Member = field, Authored = field.GetCustomAttribute<AuthoredAttribute>(),
                Names = field.GetCustomAttribute<NamesAttribute>()?.Kind,
            };
        }
        foreach (var property in t.GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            if (property.SetMethod is not { IsPublic: true } || property.GetIndexParameters().Length > 0) continue;
            if (property.DeclaringType == typeof(EngineObject)) continue;
            var field = found.GetValueOrDefault(property.Name);
            found[property.Name] = new()
            {
                Name = property.Name, Type = property.PropertyType, Member = property, Authored = field?.Authored,
                Names = property.GetCustomAttribute<NamesAttribute>()?.Kind ?? field?.Names,
            };
        }
        return found;
    });
}
