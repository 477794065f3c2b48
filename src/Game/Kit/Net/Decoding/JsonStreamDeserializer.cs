using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>
/// Reads answers straight into records and models, off the main thread. Keys are the names of public members, letter
/// for letter or else whatever the case; unknown ones are passed over. Objects and lists that a constructor made are
/// filled, not replaced.
/// </summary>
public static class JsonStreamDeserializer
{
    private static readonly PlainContracts contracts = new();

    private static readonly JsonSerializer serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        ContractResolver = contracts,
        Culture = CultureInfo.InvariantCulture,
        DateParseHandling = DateParseHandling.None,
        MaxDepth = null, // An old family's tree goes deeper than any limit, with two levels for each generation.
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore, // The declared type alone decides what is built.
    });

    /// <inheritdoc cref="PlainContracts.Prepare"/>
    public static void Prepare(params ReadOnlySpan<Type> types) => contracts.Prepare(types);

    /// <summary>One of the two callbacks runs on the main thread, in a later frame.</summary>
    public static void Deserialize<T>(byte[]? bytes, Action<T> onComplete, Action<Exception> onException) =>
        Background.Run(() => Read<T>(bytes), onComplete, onException);

    /// <summary>
    /// Reads the first value of the text and leaves the rest. Nothing at all gives null, and fails where the type can't
    /// be null.
    /// </summary>
    public static T Read<T>(byte[]? bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        using var reader = new JsonTextReader(new StreamReader(new MemoryStream(bytes), Encoding.UTF8));
        var value = serializer.Deserialize(reader, typeof(T));
        return value is null && default(T) is not null
            ? throw new JsonSerializationException($"The answer is empty where a {typeof(T).Name} belongs.")
            : (T)value!;
    }
}
