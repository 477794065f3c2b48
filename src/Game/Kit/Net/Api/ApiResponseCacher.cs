namespace Marrowby;

/// <summary>
/// Keeps documents as they were decoded, so that "not modified" costs nothing. Only documents: they are read and never
/// changed. Other answers go into the hands of screens that change them, and are decoded anew.
/// </summary>
public sealed class ApiResponseCacher
{
    private readonly Dictionary<string, object?> stash = [];

    public bool Cachable(HTTPResponse res) =>
        IsPlainDocument(res.Request) && res is not HTTPErrorResponse && res.Request.IsCacheEnabled;

    public bool AddIfAble(HTTPResponse res, object? value)
    {
        if (!Cachable(res))
        {
            return false;
        }

        stash[res.Request.Url.ToString()] = value;
        return true;
    }

    /// <summary>The server says "not modified" of something kept here.</summary>
    public bool Exists(HTTPResponse res) =>
        res.StatusCode == HTTPStatusCodes.NotModified && IsPlainDocument(res.Request) && stash.ContainsKey(res.Request.Url.ToString());

    public T? Find<T>(HTTPResponse res) => Exists(res) ? (T?)stash[res.Request.Url.ToString()] : default;

    public void Clear() => stash.Clear();

    private static bool IsPlainDocument(HTTPRequest request) =>
        request is { Method: HTTPMethods.Get, Form: null, MimeType: MimeTypes.MsgPack };
}
