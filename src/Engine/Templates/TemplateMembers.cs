using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowby.Engine;

/// <summary>
/// What a template can set on a component: its public properties, and its authored fields under their names without a
/// leading underscore. Upper and lower case don't matter.
/// </summary>
internal sealed class TemplateMember
{
    private static readonly ConcurrentDictionary<(Type, string), TemplateMember?> Known = new();

    public required string Name { get; init; }
    public required Type Type { get; init; }
    public required MemberInfo Member { get; init; }
    public AuthoredAttribute? Authored { get; init; }
    public string? Names { get; init; }

    public void Set(object target, object? value)
    {
        if (Member is PropertyInfo property)
        {
            property.SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
        else
        {
            ((FieldInfo)Member).SetValue(target, value);
        }
    }

    public object? Get(object target) => Member is PropertyInfo property ? property.GetValue(target) : ((FieldInfo)Member).GetValue(target);

    /// <summary>The member of that name, or null. Only what is asked for is looked up: a class has far more.</summary>
    public static TemplateMember? Find(Type type, string name) => Known.GetOrAdd((type, name.ToLowerInvariant()), static key =>
    {
        var (owner, wanted) = key;
        var field = Array.FindLast(Copier.AuthoredFields(owner), f => string.Equals(NameOf(f), wanted, StringComparison.OrdinalIgnoreCase));
        var authored = field?.GetCustomAttribute<AuthoredAttribute>();
        var names = field?.GetCustomAttribute<NamesAttribute>()?.Kind;
        if (PropertyOf(owner, wanted) is { } property && (field is null || Reaches(property, field)))
        {
            return new()
            {
                Name = property.Name,
                Type = property.PropertyType,
                Member = property,
                Authored = authored,
                Names = property.GetCustomAttribute<NamesAttribute>()?.Kind ?? names,
            };
        }

        return field is null ? null : new() { Name = NameOf(field), Type = field.FieldType, Member = field, Authored = authored, Names = names };
    });

    /// <summary>The members of a type that a template must or may fill, inherited ones first.</summary>
    public static IEnumerable<TemplateMember> AuthoredOf(Type type)
    {
        foreach (var field in Copier.AuthoredFields(type))
        {
            if (!field.Name.StartsWith('<') && Find(type, NameOf(field)) is { } member)
            {
                yield return member;
            }
        }
    }

    private static string NameOf(FieldInfo field) => field.Name.TrimStart('_');

    private static PropertyInfo? PropertyOf(Type type, string name)
    {
        foreach (var found in type.GetMember(name, MemberTypes.Property, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase))
        {
            if (found is PropertyInfo { SetMethod.IsPublic: true } property && property.DeclaringType != typeof(EngineObject) && property.GetIndexParameters().Length == 0)
            {
                return property;
            }
        }

        return null;
    }

    /// <summary>
    /// Whether the property stands for the authored field. One of another class does not, nor one that keeps a value of its own:
    /// the field would stay empty.
    /// </summary>
    private static bool Reaches(PropertyInfo property, FieldInfo field) => property.DeclaringType == field.DeclaringType
        && field.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is null;
}
