using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowby.Engine;

/// <summary>Operations called by name: template bindings, clip events and messages. Looked up once a class.</summary>
public static class Messages
{
    private static readonly ConcurrentDictionary<(Type, string), MethodInfo?> Found = new();

    public static bool Has(Type type, string operation) => Find(type, operation) is not null;

    /// <summary>The operation of that name with the fewest parameters, public or not, inherited ones too; or null.</summary>
    public static MethodInfo? Find(Type type, string operation) => Found.GetOrAdd((type, operation), static key =>
    {
        for (var t = key.Item1; t is not null && t != typeof(EngineObject); t = t.BaseType)
        {
            var best = t.GetMember(key.Item2, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Cast<MethodInfo>().Where(static m => !m.IsGenericMethodDefinition).MinBy(static m => m.GetParameters().Length);
            if (best is not null)
            {
                return best;
            }
        }

        return null;
    });

    /// <summary>Calls the operation; an argument is handed over if it takes one. Throws what the operation throws.</summary>
    public static object? Call(object target, string operation, object? argument)
    {
        var method = Find(target.GetType(), operation) ?? throw new MissingMethodException(target.GetType().Name, operation);
        var takes = method.GetParameters();
        var given = takes.Length == 0 ? null : new object?[takes.Length];
        for (var i = 0; i < takes.Length; i++)
        {
            given![i] = i == 0 && argument is not null ? Fit(argument, takes[i].ParameterType) : takes[i].HasDefaultValue ? takes[i].DefaultValue : null;
        }

        return method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, given, null);
    }

    private static object Fit(object value, Type type)
    {
        if (type.IsInstanceOfType(value))
        {
            return value;
        }

        var wanted = Nullable.GetUnderlyingType(type) ?? type;
        if (value is string text && wanted.IsEnum)
        {
            return Enum.Parse(wanted, text);
        }

        return value is IConvertible ? Convert.ChangeType(value, wanted, System.Globalization.CultureInfo.InvariantCulture) : value;
    }
}
