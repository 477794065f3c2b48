using Marrowby.Engine;

namespace Marrowby;

/// <summary>Sets the network up, and clears it away when the game stops what it was doing.</summary>
public static class NetworkManager
{
    private static readonly TimeSpan longestKept = TimeSpan.FromDays(7);
    private const long mostKept = 100 << 20;

    private static SailsIO? sails;

    /// <summary>Called once, before any request.</summary>
    public static void Initialize()
    {
        PrepareCache();
        SetGlobalCallbacks();
    }

    /// <summary>Drops the client of the room server, if there is one, and makes a new one that is not yet connected.</summary>
    public static SailsIO CreateSailsInstance(int userId)
    {
        sails?.Disconnect();
        return sails = new SailsIO(new Uri(SocketConfig.BaseUrl), new() { ["userId"] = userId.ToString() }, ServerApi.AccessToken);
    }

    /// <summary>Drops everything under way; nothing calls back any more. The player stays signed in.</summary>
    public static void Reset()
    {
        ServerApi.Clear();
        HTTPConnectionPool.ClearConnections();
        NetworkTimeoutHandler.DisposeIfExists();
        sails?.Disconnect();
    }

    private static void PrepareCache()
    {
        var cache = WebClient.Cache = new WebCache(Path.Combine(DataPath.InternalCachePath, "web"));
        Background.Run(
            () =>
            {
                cache.Clean(longestKept, mostKept);
                return true;
            },
            static _ => { },
            static e => Log.Warning($"The cache of answers could not be cleaned: {e.Message}"));
    }

    private static void SetGlobalCallbacks() => ServerApi.Initialize(ServerErrorHandler.Execute, NetworkTimeoutHandler.Execute);
}
