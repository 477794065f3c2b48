using Newtonsoft.Json;

namespace Marrowby;

/// <summary>
/// Everything about servers and outside services that an operator decides: addresses, keys, pages. The program itself
/// brings none of it along, except for the game server on the player's own machine, which it starts.
/// </summary>
public sealed class Deployment
{
    private bool isLocalServerShared;

    public static Deployment Current { get; set; } = new();

    public AppEnvironment.Option DefaultEnvironment { get; init; } = AppEnvironment.Option.Local;

    public Dictionary<AppEnvironment.Option, ServerSettings> Servers { get; init; } = [];

    /// <summary>Ending of host names at which content comes from a delivery network, compressed.</summary>
    public string DeliveryNetwork { get; init; } = "";

    public string AppStoreUrl { get; init; } = "";

    public string PlayStoreUrl { get; init; } = "";

    public string CommunityUrl { get; init; } = "";

    public string TwitterUrl { get; init; } = "";

    /// <summary>Shares the text that follows it with a friend.</summary>
    public string ShareTextUrl { get; init; } = "";

    public string OfferWallUrl { get; init; } = "";

    public string OfferWallKey { get; init; } = "";

    public string PushSenderId { get; init; } = "";

    public string StorePublicKey { get; init; } = "";

    public string VideoAdMediaId { get; init; } = "";

    /// <summary>Names the game to the social network.</summary>
    public string SocialAppId { get; init; } = "";

    /// <summary>The makers' page there, and how such pages are addressed: "{0}" is the page.</summary>
    public string SocialPageId { get; init; } = "";

    /// <inheritdoc cref="SocialPageId"/>
    public string SocialPageUrl { get; init; } = "{0}";

    /// <summary>Names the game to the service that counts installs.</summary>
    public AttributionHelper.AttributionSetting AttributionRelease { get; init; } = new();

    /// <summary>How installs are counted on all servers but production and staging.</summary>
    public AttributionHelper.AttributionSetting AttributionTest { get; init; } = new();

    /// <summary>What the attribution service calls the end of the tutorial, a purchase, a new level and level 10.</summary>
    public int[] ConversionPoints { get; init; } = [0, 0, 0, 0];

    /// <summary>Reads a settings file. Throws <see cref="InvalidDataException"/> when it makes no sense.</summary>
    public static Deployment Load(string path)
    {
        try
        {
            return JsonConvert.DeserializeObject<Deployment>(File.ReadAllText(path), new JsonSerializerSettings
            {
                MissingMemberHandling = MissingMemberHandling.Error,
            }) ?? throw new InvalidDataException($"{path} is empty.");
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{path}: {e.Message}", e);
        }
    }

    /// <summary>
    /// Whether other players and other computers can reach the server, so that a town can move and friends can be invited. False
    /// for the server that the game runs for itself alone.
    /// </summary>
    public static bool IsServerShared => AppConfig.Environment.Current != AppEnvironment.Option.Local || Current.isLocalServerShared;

    /// <summary>Enters the server that runs for this game alone, or one that several have joined.</summary>
    public void UseLocalServer(string address, string sharedSecret, bool isShared = false)
    {
        isLocalServerShared = isShared;
        Servers[AppEnvironment.Option.Local] = new ServerSettings
        {
            Api = address,
            SharedSecret = sharedSecret,
            Content = address,
            Rooms = address,
            Site = address,
        };
    }

    /// <summary>The setting of the present environment. Throws when that environment has none.</summary>
    internal static string Find(Func<ServerSettings, string?> setting, string failure = "No Environment Dedfined!") =>
        Current.Servers.TryGetValue(AppConfig.Environment.Current, out var server) && setting(server) is { Length: > 0 } value
            ? value
            : throw new InvalidOperationException(failure);
}
