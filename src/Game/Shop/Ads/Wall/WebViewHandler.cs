using System.Drawing;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A web page that lives as long as its object.</summary>
public class WebViewHandler : Component
{
    private readonly IWebView webView = Platform.NewWebView();

    public bool IsVisible
    {
        get => webView.IsVisible;
        set => webView.IsVisible = value;
    }

    public static WebViewHandler GenerateTo(SceneObject parent) => new SceneObject(nameof(WebViewHandler), parent).AddComponent<WebViewHandler>();

    public static string EncodeURL(string source) => source.Replace(" ", "%20", StringComparison.Ordinal);

    /// <summary>From the sides of the window to a rectangle whose corners count from the lower left.</summary>
    public static (int Left, int Top, int Right, int Bottom) Margins(Vector3[] corners, Size screen) => (
        corners.Min(static corner => (int)MathF.Round(corner.X)),
        corners.Min(corner => (int)MathF.Round(screen.Height - corner.Y)),
        corners.Min(corner => (int)MathF.Round(screen.Width - corner.X)),
        corners.Min(static corner => (int)MathF.Round(corner.Y)));

    public void LoadURL(string url) => webView.Load(EncodeURL(url));

    public void SetMarginsFromCorners(Vector3[] screenCorners)
    {
        var (left, top, right, bottom) = Margins(screenCorners, Host.Current!.PixelSize);
        webView.SetMargins(left, top, right, bottom);
    }

    protected override void OnCreated()
    {
        Own(webView);
        webView.MessageReceived += static message => Debug.Log($"CallFromJS[{message}]");

        // The query holds the digest by which the service knows the player.
        webView.Failed += static error => Debug.Log($"CallOnError[{error.Split('?')[0]}]");
    }
}
