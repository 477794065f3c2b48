using Marrowby;

namespace Quorrel;

/// <summary>Addresses tell what they hold by their file extension, both ways.</summary>
public static class HTTPHelper
{
    /// <summary>
    /// AbsolutePath leaves out the query, so /a.json?v=2 gives Json; case counts, so .JSON gives
    /// Undefined.
    /// </summary>
    public static MimeTypes MimeTypeFromUri(Uri url) => Path.GetExtension(url.AbsolutePath) switch
    {
        ".html" => MimeTypes.Html,
        ".json" => MimeTypes.Json,
        ".mpac" => MimeTypes.MsgPack,
        ".txt" => MimeTypes.Text,
        _ => MimeTypes.Undefined,
    };

    public static string MimeToContentType(MimeTypes type) => type switch
    {
        MimeTypes.Text => "text/plain",
        MimeTypes.Html => "text/html",
        MimeTypes.Json => "application/json",
        MimeTypes.MsgPack => "application/msgpack",
        _ => "*/*",
    };

    /// <summary>
    /// Drops parameters first: "application/json; charset=utf-8" becomes Json.
    /// </summary>
    public static MimeTypes ContentToMimeType(string contentType) => contentType.Split(';')[0] switch
    {
        "text/html" => MimeTypes.Html,
        "application/json" => MimeTypes.Json,
        "application/msgpack" => MimeTypes.MsgPack,
        "text/plain" => MimeTypes.Text,
        _ => MimeTypes.Undefined,
    };

    /// <summary>
    /// Relies on the enum's order, where Get and Head come before Post.
    /// </summary>
    public static bool IsWrite(this HTTPMethods method) => method >= HTTPMethods.Post;
}
