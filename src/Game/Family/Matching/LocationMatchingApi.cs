using Marrowby;

namespace Api;

/// <summary>People who play nearby.</summary>
public sealed class LocationMatchingApi : ServerApi
{
    private const string path = "/api/location_matchings";

    /// <summary>Whether players can be brought together now.</summary>
    public static Promise<SocketServerStatus> SocketServerStatus() => Get<SocketServerStatus>(path + "/socket_server_status");
}
