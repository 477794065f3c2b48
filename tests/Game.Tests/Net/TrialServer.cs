using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Marrowby.Tests;

/// <summary>What a client sent, as it stood on the wire.</summary>
public sealed record TrialRequest(string Method, string Path, Dictionary<string, string> Headers, string Body);

/// <summary>
/// What the trial server sends back; <see cref="Missing"/> bytes at the end are promised and never come. Of an answer to HEAD, and
/// of 304, only the length of the body is told.
/// </summary>
public sealed record TrialAnswer(int Status, string Body = "", string Headers = "")
{
    /// <summary>Closes the connection without a word.</summary>
    public static readonly TrialAnswer None = new(0);

    public int Missing { get; init; }

    /// <summary>A body that is no text.</summary>
    public byte[]? Bytes { get; init; }

    /// <summary>What the answer waits for.</summary>
    public Task After { get; init; } = Task.CompletedTask;
}

/// <summary>A server on a real socket that answers whatever a test wants, right or wrong.</summary>
public sealed class TrialServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly List<TrialRequest> requests = [];

    public TrialServer(Func<TrialRequest, TrialAnswer> answer)
    {
        Answer = answer;
        listener.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";
        _ = Task.Run(Listen);
    }

    public string Address { get; }

    public Func<TrialRequest, TrialAnswer> Answer { get; set; }

    /// <summary>Everything received so far, in order.</summary>
    public List<TrialRequest> Requests
    {
        get
        {
            lock (requests)
            {
                return [.. requests];
            }
        }
    }

    public void Dispose() => listener.Dispose();

    private async Task Listen()
    {
        try
        {
            while (true)
            {
                _ = Serve(await listener.AcceptTcpClientAsync());
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private async Task Serve(TcpClient client)
    {
        using var _ = client;
        await using var stream = client.GetStream();
        if (await Read(stream) is not { } request)
        {
            return;
        }

        TrialAnswer answer;
        lock (requests)
        {
            requests.Add(request);
            answer = Answer(request);
        }

        if (answer == TrialAnswer.None)
        {
            return;
        }

        await answer.After;
        var body = answer.Bytes ?? Encoding.UTF8.GetBytes(answer.Body);
        var head = $"HTTP/1.1 {answer.Status} Trial\r\nConnection: close\r\nContent-Length: {body.Length + answer.Missing}\r\n{answer.Headers}\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(head));
        if (request.Method != "HEAD" && answer.Status != 304)
        {
            await stream.WriteAsync(body);
        }
    }

    private static async Task<TrialRequest?> Read(NetworkStream stream)
    {
        var received = new List<byte>();
        var part = new byte[4096];
        while (true)
        {
            var text = Encoding.Latin1.GetString([.. received]);
            var end = text.IndexOf("\r\n\r\n", StringComparison.Ordinal);
            if (end >= 0)
            {
                var lines = text[..end].Split("\r\n");
                var headers = lines.Skip(1).Select(l => l.Split(": ", 2)).ToDictionary(h => h[0], h => h[1], StringComparer.OrdinalIgnoreCase);
                var body = text[(end + 4)..];
                if (body.Length >= int.Parse(headers.GetValueOrDefault("Content-Length", "0")))
                {
                    var first = lines[0].Split(' ');
                    return new TrialRequest(first[0], first[1], headers, body);
                }
            }

            var count = await stream.ReadAsync(part);
            if (count == 0)
            {
                return null;
            }

            received.AddRange(part.AsSpan(0, count));
        }
    }
}
