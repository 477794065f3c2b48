using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace Marrowby;

/// <summary>
/// Sets the members of records by reflection. The library would compile two methods for each member, which takes longer than an
/// answer with a few hundred values.
/// </summary>
internal sealed class PlainContracts : DefaultContractResolver
{
    /// <summary>Works out ahead how types are read, with all that they hold. Any thread.</summary>
    public void Prepare(params ReadOnlySpan<Type> types)
    {
        var left = new Stack<Type?>(types.ToArray());
        var known = new HashSet<Type>();
        while (left.TryPop(out var type))
        {
            if (type is null || !known.Add(type))
            {
                continue;
            }

            switch (ResolveContract(type))
            {
                case JsonObjectContract record:
                    foreach (var property in record.Properties)
                    {
                        left.Push(property.Ignored ? null : property.PropertyType);
                    }

                    break;
                case JsonArrayContract list:
                    left.Push(list.CollectionItemType);
                    break;
                case JsonDictionaryContract table:
                    left.Push(table.DictionaryValueType);
                    break;
            }
        }
    }

    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
}
