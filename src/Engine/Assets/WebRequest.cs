using System.Net;
using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// Fetches one address. Routines can wait for it; its state changes on the main thread only. The cached form keeps
/// bundles by version: what is there already comes from disk.
/// </summary>
public sealed class WebRequest : IWait, IDisposable
{
    /// <summary>Silence after which a connection counts as dead.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    /// <summary>So often it is asked again when no answer comes, each time after a longer pause. An answer that refuses is final.</summary>
    private const int MostRetries = 10;

    private static readonly TimeSpan RetryPause = TimeSpan.FromSeconds(1);

    /// <summary>Bytes to begin with: where the length is unknown, and at most, because it may be wrong.</summary>
    private const int FirstRoom = 64 << 10, MostRoom = 64 << 20;

    private static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        ConnectTimeout = TimeSpan.FromSeconds(15),
        Proxy = new RemoteProxy(),
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    private readonly CancellationTokenSource stop = new();
    private float progress;

    private WebRequest(string address) => Address = address;

    public string Address { get; }
    public bool IsDone { get; private set; }

    /// <summary>0 to 1; stays at 0 while the length is unknown.</summary>
    public float Progress => IsDone ? 1 : progress;

    /// <summary>None after a success.</summary>
    public string? Error { get; private set; }
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>
    /// The bundle that was asked for; the caller must close it. Null if the request failed or the bundle is damaged.
    /// </summary>
    public Bundle? Bundle { get; private set; }

    public static WebRequest Get(string address)
    {
        var request = new WebRequest(address);
        _ = request.Run(() => request.Fetch());
        return request;
    }

    /// <summary>Gets a bundle without the cache.</summary>
    public static WebRequest GetBundle(string address)
    {
        var request = new WebRequest(address);
        _ = request.Run(async () =>
        {
            await request.Fetch();
            request.Bundle = await Bundle.OpenAsync(address, request.Bytes);
        });
        return request;
    }

    /// <summary>Gets a bundle from the cache when it holds this version, else from the network, and keeps it.</summary>
    public static WebRequest GetBundle(string address, Hash128 version)
    {
        var request = new WebRequest(address);
        _ = request.Run(() => version == Hash128.Unfinished ? request.FetchUnfinished() : request.FetchCached(version));
        return request;
    }

    private async Task Run(Func<Task> work)
    {
        try { await work(); }
        catch (OperationCanceledException) when (stop.IsCancellationRequested) { Error = "Aborted"; }
        catch (OperationCanceledException) { Error = "Request timeout"; }
        catch (HttpRequestException e) { Error = e.StatusCode is { } status ? $"{(int)status} {status}" : e.Message; }
        catch (Exception e) when (e is IOException or UriFormatException or InvalidOperationException or NotSupportedException) { Error = e.Message; }
        catch (BundleException e) { Log.Warning(e.Message); }

        if (stop.IsCancellationRequested)
        {
            Bundle?.Dispose();
        }

        IsDone = true;
    }

    /// <param name="isUnfinished">The host is silent until it has the file, so silence is no failure.</param>
    private async Task Fetch(bool isUnfinished = false)
    {
        for (var retries = 0; ;)
        {
            try
            {
                await FetchOnce();
                return;
            }
            catch (OperationCanceledException) when (isUnfinished && !stop.IsCancellationRequested)
            {
                continue;
            }
            catch (Exception e) when (retries < MostRetries && !stop.IsCancellationRequested
                && e is HttpRequestException { StatusCode: null } or IOException or OperationCanceledException)
            {
                Log.Warning($"'{Address}' did not arrive and is fetched again: {e.Message}");
            }

            await Task.Delay(RetryPause * ++retries, EngineTimeProvider.Instance, stop.Token);
        }
    }

    private async Task FetchOnce()
    {
        Bytes = await OutsideWork.Track(Task.Run(async () =>
        {
            using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
            silence.CancelAfter(LongestSilence);
            using var response = await Client.GetAsync(Address, HttpCompletionOption.ResponseHeadersRead, silence.Token);
            response.EnsureSuccessStatusCode();
            var length = response.Content.Headers.ContentLength;
            await using var stream = await response.Content.ReadAsStreamAsync(silence.Token);
            // Most hosts tell the length, and then nothing has to be copied.
            var all = GC.AllocateUninitializedArray<byte>((int)Math.Clamp(length ?? FirstRoom, 1, MostRoom));
            var count = 0;
            while (true)
            {
                if (count == all.Length && count != length)
                {
                    Array.Resize(ref all, count * 2);
                }

                if (await stream.ReadAsync(all.AsMemory(count), silence.Token) is not (> 0 and var more))
                {
                    break;
                }

                count += more;
                silence.CancelAfter(LongestSilence);
                if (length > 0)
                {
                    progress = (float)count / length.Value;
                }
            }

            return count == all.Length ? all : all[..count];
        }));
    }

    private async Task FetchCached(Hash128 version)
    {
        if (BundleCache.Find(Address, version) is { } kept)
        {
            try
            {
                Bundle = await OutsideWork.Track(Task.Run(() => OpenKept(kept, version)));
                return;
            }
            catch (Exception e) when (e is BundleException or IOException or UnauthorizedAccessException)
            {
                Log.Warning($"A bundle kept on disk is damaged and fetched anew: {e.Message}");
                BundleCache.Remove(Address, version);
            }
        }

        await FetchWhole(version);
        string? stored = null;
        try { stored = await OutsideWork.Track(Task.Run(() => BundleCache.Store(Address, version, Bytes))); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"A bundle could not be kept on disk: {e.Message}"); }

        try { Bundle = await (stored is null ? Bundle.OpenAsync(Address, Bytes) : Bundle.OpenAsync(stored)); }
        catch (BundleException)
        {
            BundleCache.Remove(Address, version);
            throw;
        }

        if (stored is not null)
        {
            Bytes = [];
        }
    }

    /// <summary>The host answers when the bundle is finished, however long that takes.</summary>
    private async Task FetchUnfinished()
    {
        await Fetch(isUnfinished: true);
        Bundle = await Bundle.OpenAsync(Address, Bytes);
        Bytes = [];
    }

    private static Bundle OpenKept(string path, Hash128 version)
    {
        // An archive can look whole and hold a damaged picture.
        using (var file = File.OpenRead(path))
        {
            if (Hash128.Of(file) != version)
            {
                throw new BundleException($"'{Path.GetFileName(path)}' is not what was stored.");
            }
        }

        return Bundle.Open(path);
    }

    /// <summary>Fetches until the data is what its version says; damage on the way is forgiven once.</summary>
    private async Task FetchWhole(Hash128 version)
    {
        for (var isLast = false; ; isLast = true)
        {
            await Fetch();
            if (await OutsideWork.Track(Task.Run(() => Hash128.Of(Bytes))) == version)
            {
                return;
            }

            if (isLast)
            {
                throw new BundleException($"'{Address}' is not the version that was promised.");
            }

            Log.Warning($"'{Address}' arrived damaged and is fetched again.");
        }
    }

    /// <summary>Stops the request if it is still running. A bundle that was taken stays open.</summary>
    public void Dispose()
    {
        stop.Cancel();
        Bytes = [];
    }
}
