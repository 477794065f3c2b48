namespace Marrowby;

/// <summary>Requests in order: the first is on its way, the others wait until it is answered.</summary>
public sealed class ApiRequestQueue
{
    private readonly List<ApiRequest> queue = [];

    public void Enqueue(ApiRequest req)
    {
        queue.Add(req);
        if (queue.Count == 1)
        {
            SendNextInQueue();
        }
    }

    public void SendNextInQueue()
    {
        if (queue.Count > 0)
        {
            queue[0].Send();
        }
    }

    public void DequeueAndSendNext()
    {
        if (queue.Count > 0)
        {
            queue.RemoveAt(0);
        }

        SendNextInQueue();
    }

    public bool Exists(HTTPRequest req) => queue.Exists(queued => ReferenceEquals(queued, req));

    public bool IsFirst(HTTPRequest req) => queue.Count > 0 && ReferenceEquals(queue[0], req);

    /// <summary>Whether something waits that would change what the server keeps.</summary>
    public bool HasWrites => queue.Exists(static queued => queued.Method.IsWrite());

    /// <summary>Forgets them all. What is on its way stays there.</summary>
    public void Clear() => queue.Clear();
}
