using System.Globalization;
using Marrowby;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using SocketIO;

namespace Quorrel;

/// <summary>
/// JSON of the room server. Messages carry the name of their class, by which the receivers tell them apart. They come
/// from other players, so no name builds anything but one of these messages.
/// </summary>
internal static class SailsJson
{
    private static readonly JsonSerializerSettings settings = new()
    {
        Culture = CultureInfo.InvariantCulture,
        DateParseHandling = DateParseHandling.None,
        NullValueHandling = NullValueHandling.Ignore,
        TypeNameHandling = TypeNameHandling.Auto,
        SerializationBinder = new MessageNames(),
    };

    private static readonly JsonSerializerSettings plain = new()
    {
        Culture = CultureInfo.InvariantCulture,
        DateParseHandling = DateParseHandling.None,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
    };

    /// <summary>The one argument of an event, as compact text.</summary>
    public static string Encode(object argument) => JsonConvert.SerializeObject(argument, typeof(object), settings);

    /// <summary>Reads a publication: names decide the class of its data.</summary>
    public static T? Decode<T>(string text) => JsonConvert.DeserializeObject<T>(text, settings);

    /// <summary>Reads an answer, whose class is known.</summary>
    public static T? DecodePlain<T>(string text) => JsonConvert.DeserializeObject<T>(text, plain);

    private sealed class MessageNames : ISerializationBinder
    {
        private const string module = "Marrowby";

        private static readonly Dictionary<string, Type> messages = typeof(SocketEvent).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(SocketEvent)))
            .ToDictionary(NameOf);

        public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
        {
            assemblyName = module;
            typeName = NameOf(serializedType);
        }

        public Type BindToType(string? assemblyName, string typeName) =>
            messages.GetValueOrDefault(typeName, typeof(SocketEvent));

        /// <summary>Only the messages of rooms as such have a family name.</summary>
        private static string NameOf(Type type) =>
            type.Namespace == typeof(AppConfig).Namespace ? type.Name : type.FullName!;
    }
}
