/*
 * Looks up the present environment's room address at each use, and throws when none is set.
 */
namespace Marrowby;

/// <summary>Where players meet.</summary>
public static class SocketConfig
{
    public static string BaseUrl => Deployment.Find(static server => server.Rooms);
}
