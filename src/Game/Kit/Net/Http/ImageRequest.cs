using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Fetches a picture of the content host. It is decoded off the main thread, and kept on disk until the server has a new
/// one. A picture that can't be had or read is no error: its place stays empty.
/// </summary>
public sealed class ImageRequest : AssetHTTPRequest
{
    public ImageRequest(Uri url, Action<Texture> onSuccess, Action<HTTPErrorResponse>? onError = null)
        : base(url, null, null)
    {
        EnableCache();
        this.onSuccess = response => Background.Run(
            () => Texture.Decode(url.AbsolutePath, response.Data ?? []),
            texture =>
            {
                if (!IsDisposed)
                {
                    onSuccess(texture);
                }
            },
            e => Log.Warning($"{url}: {e.Message}"));
        this.onError = onError;
    }
}
