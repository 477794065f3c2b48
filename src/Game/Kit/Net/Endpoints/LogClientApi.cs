using Marrowby;
using R3;

namespace Api;

/// <summary>Lines that the client wants in the server's log.</summary>
public sealed class LogClientApi : ServerApi
{
    public static Promise<Unit> Create(string key, string value) =>
        Post("/api/log_clients", new HTTPForm { { "key", key }, { "value", value } }).Select(static _ => Unit.Default);
}
