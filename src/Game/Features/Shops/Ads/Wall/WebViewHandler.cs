using System.Drawing;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A web page that lives as long as its object.</summary>
public class WebViewHandler : Component
{
    private readonly IWebView webView = Platform.NewWebView();

    /// <summary>Hears what the page's scripts send.</summary>
    public Action<string>? onMessage { get; set; }

    public bool IsVisible
    {
        get => webView.IsVisible;
        set => webView.IsVisible = value;
    }

    public static WebViewHandler GenerateTo(SceneObject parent) => new SceneObject(nameof(WebViewHandler), parent).AddComponent<WebViewHandler>();

    /// <summary>What is no address on the web names a page in the player's folder.</summary>
    public static string EncodeURL(string source) =>
        (IsOnWeb(source) ? source : new Uri(Path.Join(DataPath.InternalFilesPath, WithoutQuery(source))).AbsoluteUri + source[WithoutQuery(source).Length..])
        .Replace(" ", "%20", StringComparison.Ordinal);

    /// <summary>For logs: the query holds the digest by which the service knows the player.</summary>
    public static string WithoutQuery(string url) => url.Split('?')[0];

    /// <summary>From the sides of the window to a rectangle whose corners count from the lower left.</summary>
    public static (int Left, int Top, int Right, int Bottom) Margins(Vector3[] corners, Size screen) => (
        corners.Min(static corner => (int)MathF.Round(corner.X)),
        corners.Min(corner => (int)MathF.Round(screen.Height - corner.Y)),
        corners.Min(corner => (int)MathF.Round(screen.Width - corner.X)),
        corners.Min(static corner => (int)MathF.Round(corner.Y)));

    /// <summary>A page that ships with the program is first copied to the player's folder, with its picture.</summary>
    public void LoadURL(string url)
    {
        if (IsOnWeb(url) || CopyPage(WithoutQuery(url)))
        {
            webView.Load(EncodeURL(url));
        }
    }

    public void SetMarginsFromCorners(Vector3[] screenCorners)
    {
        var (left, top, right, bottom) = Margins(screenCorners, Host.Current!.PixelSize);
        webView.SetMargins(left, top, right, bottom);
    }

    protected override void OnCreated()
    {
        Own(webView);
        webView.Failed += LogError;
        webView.MessageReceived += message =>
        {
            onMessage?.Invoke(message);
            Debug.Log($"CallFromJS[{message}]");
        };
    }

    private static bool IsOnWeb(string url) => url.StartsWith("http", StringComparison.Ordinal);

    private static void LogError(string error) => Debug.Log($"CallOnError[{WithoutQuery(error)}]");

    /// <summary>Only a plain name is taken, so that nothing else in the player's folder can be overwritten. A page needs no picture.</summary>
    private static bool CopyPage(string page)
    {
        if (Path.GetExtension(page) != ".html" || Path.GetFileName(page) != page)
        {
            LogError(page);
            return false;
        }

        try
        {
            var picture = Path.ChangeExtension(page, ".jpg");
            foreach (var name in File.Exists(Path.Join(Folders.Shipped, picture)) ? [picture, page] : new[] { page })
            {
                File.Copy(Path.Join(Folders.Shipped, name), Path.Join(DataPath.InternalFilesPath, name), overwrite: true);
            }

            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogError(e.Message);
            return false;
        }
    }
}
