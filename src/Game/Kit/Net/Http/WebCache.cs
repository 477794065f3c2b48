using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using Marrowby;
using Newtonsoft.Json;

namespace Quorrel;

/// <summary>
/// Answers kept on disk, one file each, with the marks by which a server tells whether they are still good. The server
/// is asked every time, so nothing here is ever stale. A file that can't be read or written counts as not there.
/// </summary>
internal sealed class WebCache(string folder)
{
    private const string extension = ".web";

    /// <summary>Deletes what the game didn't ask for in a week, then the oldest until the rest fits, and drafts that were cut off.</summary>
    public void Clean(TimeSpan longest, long mostBytes)
    {
        if (!Directory.Exists(folder))
        {
            return;
        }

        var files = new DirectoryInfo(folder).GetFiles().OrderByDescending(f => f.LastWriteTimeUtc);
        var total = 0L;
        foreach (var file in files)
        {
            total += file.Length;
            if (file.Extension != extension || total > mostBytes || file.LastWriteTimeUtc < DeviceClock.UtcNow - longest)
            {
                Try(file.Delete);
            }
        }
    }

    public WebCacheEntry? Find(Uri url)
    {
        var path = PathOf(url);
        if (!File.Exists(path))
        {
            return null;
        }

        try
        {
            using var file = File.OpenRead(path);
            using var reader = new BinaryReader(file);
            var marks = JsonConvert.DeserializeObject<WebCacheMarks>(reader.ReadString());
            var body = reader.ReadBytes(reader.ReadInt32());
            return marks is null || file.Position != file.Length ? null : new WebCacheEntry(marks, body);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException or FormatException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Keeps an answer that the server has marked and doesn't forbid to keep.</summary>
    public void Keep(Uri url, HttpResponseHeaders headers, HttpContentHeaders content, byte[] body)
    {
        if (headers.CacheControl?.NoStore == true || (headers.ETag is null && content.LastModified is null)
            || !AvailableStorageChecker.HasRoomForCopies)
        {
            return;
        }

        Try(() =>
        {
            Directory.CreateDirectory(folder);
            var draft = Path.Combine(folder, Path.GetRandomFileName());
            using (var writer = new BinaryWriter(File.Create(draft)))
            {
                writer.Write(JsonConvert.SerializeObject(new WebCacheMarks(headers.ETag?.ToString(), content.LastModified)));
                writer.Write(body.Length);
                writer.Write(body);
            }

            File.Move(draft, PathOf(url), overwrite: true);
        });
    }

    /// <summary>The entry is still wanted, so it stays.</summary>
    public void Touch(Uri url) => Try(() => File.SetLastWriteTimeUtc(PathOf(url), DeviceClock.UtcNow.UtcDateTime));

    private static void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The cache only saves time. Without it everything is fetched again.
        }
    }

    /// <summary>The server on this machine takes another port each time, so only the path of its address counts.</summary>
    private string PathOf(Uri url)
    {
        var address = url.IsLoopback ? url.PathAndQuery : url.AbsoluteUri;
        return Path.Combine(folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address)))[..32] + extension);
    }
}

/// <summary>How the server knows an answer again.</summary>
internal sealed record WebCacheMarks(string? ETag, DateTimeOffset? LastModified);

internal sealed record WebCacheEntry(WebCacheMarks Marks, byte[] Body)
{
    public void AskForNews(HttpRequestHeaders headers)
    {
        if (Marks.ETag is not null)
        {
            headers.TryAddWithoutValidation("If-None-Match", Marks.ETag);
        }

        headers.IfModifiedSince = Marks.LastModified;
    }
}
