using Marrowby;

namespace Api;

public sealed class PollingApi : ServerApi
{
    private const string path = "/api/polling";

    /// <summary>What has changed in the player's town since the given time.</summary>
    public static Promise<Data.PollingResult> Index(GameTime lastRequestedAt) =>
        Get<Data.PollingResult>(path, new HTTPForm { { "requested_at", lastRequestedAt.ToString("R") } });
}
