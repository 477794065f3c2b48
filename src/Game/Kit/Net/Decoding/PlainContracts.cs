using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace Marrowby;

/// <summary>
/// Sets the members of records by reflection. The library would compile two methods for each member, which takes longer than an
/// answer with a few hundred values.
/// </summary>
internal sealed class PlainContracts : DefaultContractResolver
{
    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
}
