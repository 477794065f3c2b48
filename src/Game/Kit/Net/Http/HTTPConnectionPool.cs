using Marrowby.Engine;

namespace Quorrel;

/// <summary>The requests on their way, so that all can be dropped together.</summary>
public static class HTTPConnectionPool
{
    private static readonly HashSet<HTTPRequest> requests = [];

    public static int Count => requests.Count;

    public static void Add(HTTPRequest request)
    {
        if (!requests.Add(request))
        {
            Log.Warning("Tried to add Request: " + request.FullUrl() + " but already existed.");
        }
    }

    public static void Remove(HTTPRequest request)
    {
        if (!requests.Remove(request))
        {
            Log.Warning("Tried to remove Request: " + request.FullUrl() + " but was not found.");
        }
    }

    /// <summary>Counts a request that waits to be sent again as on its way, so that it is dropped with the others.</summary>
    internal static void Hold(HTTPRequest request) => requests.Add(request);

    /// <summary>Lets go of a request that was given up, on its way or not.</summary>
    internal static void Forget(HTTPRequest request) => requests.Remove(request);

    /// <summary>Drops every request on its way; none of them calls back.</summary>
    public static void ClearConnections()
    {
        var dropped = requests.ToArray();
        requests.Clear();
        foreach (var request in dropped)
        {
            request.Dispose();
        }
    }
}
