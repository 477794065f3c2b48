using System.Net;
using System.Net.Http.Headers;
using System.Security.Authentication;
using Marrowby;
using Marrowby.Engine;

namespace Quorrel;

/// <summary>
/// The connections to all servers. Everything here runs on worker threads; certificates are checked by the platform.
/// </summary>
internal static class WebClient
{
    public static readonly TimeSpan DefaultTimeout = TimeSpan.FromSeconds(100);

    /// <summary>The machine's proxy, which is no way to a server on the machine itself.</summary>
    public static readonly IWebProxy Proxy = new RemoteProxy();

    private static readonly HttpClient client = Connect();

    /// <summary>For files. One server may be both game server and content host, and pictures that it is still painting must not hold up the game.</summary>
    private static readonly HttpClient fileClient = Connect();

    private static readonly HttpMethod[] methods =
        [HttpMethod.Get, HttpMethod.Head, HttpMethod.Post, HttpMethod.Put, HttpMethod.Delete, HttpMethod.Patch];

    /// <summary>Answers of plain GETs, kept on disk. None until the folder is known.</summary>
    public static WebCache? Cache { get; set; }

    private static HttpClient Connect() => new(new SocketsHttpHandler
    {
        UseCookies = false,
        Proxy = Proxy,
        MaxConnectionsPerServer = 4,
        ConnectTimeout = TimeSpan.FromSeconds(10),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan, // Each request brings its own.
    };

    /// <summary>
    /// Sends a request and reads its answer to the end. Never throws, except <see cref="AuthenticationException"/> when
    /// the server can't prove who it is: that is no matter of trying again.
    /// </summary>
    public static async Task<WebAnswer> Send(WebCall call, CancellationToken cancel)
    {
        var kept = call.UsesCache && call.Method == HTTPMethods.Get && call.Body is null ? Cache?.Find(call.Url) : null;
        try
        {
            using var message = new HttpRequestMessage(methods[(int)call.Method], call.Url);
            message.Headers.ConnectionClose = true;
            message.Content = new ByteArrayContent(call.Body ?? []);
            foreach (var (name, value) in call.Headers)
            {
                if (!message.Headers.TryAddWithoutValidation(name, value))
                {
                    message.Content.Headers.Remove(name);
                    message.Content.Headers.TryAddWithoutValidation(name, value);
                }
            }

            kept?.AskForNews(message.Headers);
            using var response = await (call.IsFile ? fileClient : client).SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel);
            var body = HasBody(call.Method, response.StatusCode) ? await Read(response.Content, call, cancel) : [];
            if (kept is not null && response.StatusCode == HttpStatusCode.NotModified)
            {
                body = kept.Body;
                Cache?.Touch(call.Url);
            }
            else if (call.UsesCache && call.Method == HTTPMethods.Get && call.Body is null && response.StatusCode == HttpStatusCode.OK)
            {
                Cache?.Keep(call.Url, response.Headers, response.Content.Headers, body);
            }

            return new WebAnswer
            {
                Status = (int)response.StatusCode,
                Reason = response.ReasonPhrase ?? "",
                Headers = Collect(response.Headers, response.Content.Headers),
                Body = body,
            };
        }
        catch (HttpRequestException e) when (e.InnerException is AuthenticationException broken)
        {
            throw broken;
        }
        catch (Exception e)
        {
            return new WebAnswer { Failure = e };
        }
    }

    /// <summary>Some answers only tell the length that a body would have.</summary>
    private static bool HasBody(HTTPMethods method, HttpStatusCode status) =>
        method != HTTPMethods.Head && status is not (HttpStatusCode.NoContent or HttpStatusCode.NotModified);

    private static async Task<byte[]> Read(HttpContent content, WebCall call, CancellationToken cancel)
    {
        var length = content.Headers.ContentLength;
        await using var stream = await content.ReadAsStreamAsync(cancel);
        if (length is null or > int.MaxValue)
        {
            using var whole = new MemoryStream();
            await stream.CopyToAsync(whole, cancel);
            return whole.ToArray();
        }

        var body = new byte[(int)length];
        for (var done = 0; done < body.Length;)
        {
            var count = await stream.ReadAsync(body.AsMemory(done), cancel);
            if (count == 0)
            {
                throw new EndOfStreamException("The answer broke off.");
            }

            done += count;
            call.Progress = (float)done / body.Length;
        }

        return body;
    }

    private static Dictionary<string, List<string>> Collect(params ReadOnlySpan<HttpHeaders> groups)
    {
        var all = new Dictionary<string, List<string>>();
        foreach (var group in groups)
        {
            foreach (var (name, values) in group.NonValidated)
            {
                all[name.ToLowerInvariant()] = [.. values];
            }
        }

        return all;
    }
}

/// <summary>One sending of a request, as the workers need it.</summary>
internal sealed class WebCall
{
    private float progress;

    public required Uri Url { get; init; }

    public required HTTPMethods Method { get; init; }

    public required KeyValuePair<string, string>[] Headers { get; init; }

    public byte[]? Body { get; init; }

    public bool UsesCache { get; init; }

    /// <inheritdoc cref="HTTPRequest.IsFile"/>
    public bool IsFile { get; init; }

    /// <summary>The share of the body that has arrived.</summary>
    public float Progress
    {
        get => Volatile.Read(ref progress);
        set => Volatile.Write(ref progress, value);
    }
}
