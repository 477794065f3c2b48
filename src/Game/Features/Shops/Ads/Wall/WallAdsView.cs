/*
 * Opens the offer page when the view appears and hides it when the view goes. Initialize shows the
 * empty note if there is no service; otherwise it asks the platform for the advertising id, builds
 * the address from it and the user code, and has SetupWebView create the page over webViewRect.
 * ShowWebView and HideWebView act on that page, and do nothing before it exists.
 */
using System.Net;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The page of an outside service that gives crystals for small tasks. The game only tells it who the player is; without such a
/// service the wall is empty.
/// </summary>
public class WallAdsView : NavigationUI
{
    [Authored("The room that the page fills.")]
    private Widget webViewRect = null!;

    [Authored("There is no service.")]
    private SceneObject emptyNote = null!;

    [Authored("Seen where the page is not: it may have opened in a browser.")]
    private SceneObject browserNote = null!;

    [Authored("Never seen on the production server.")]
    private WallAdsUrlDisplay wallAdsUrlDisplay = null!;

    private WebViewHandler? webViewHandler;

    private static bool HasService => AppConfig.IsJapanese && OfficialSite.OfferWallURL.Length > 0;

    /// <summary>A page lies above everything, so it must go before its window does.</summary>
    public static void HideWebViews(NavigationController views)
    {
        // Goes through the window's stack of views, as WallAdsWindow closes as a whole and the
        // walls in it have to be hidden with it.
        foreach (var wall in views.UIs.OfType<WallAdsView>())
        {
            wall.HideWebView();
        }
    }

    /// <summary>
    /// The digest is made from the raw user code, not the encoded one: "ab/1" is sent as
    /// user_id=ab%2F1, while Crypt gets "ab/1". A null or empty advertising id leaves out dpid
    /// altogether.
    /// </summary>
    public static string ConstructURL(string userCode, string? advertisingId) =>
        $"{OfficialSite.OfferWallURL}?user_id={WebUtility.UrlEncode(userCode)}&crypt={NativeConfig.OfferWall.Crypt(userCode)}"
        + (string.IsNullOrEmpty(advertisingId) ? "" : $"&dpid={WebUtility.UrlEncode(advertisingId)}");

    public void ShowWebView() => webViewHandler?.IsVisible = true;

    public void HideWebView() => webViewHandler?.IsVisible = false;

    protected override void OnAppear()
    {
        base.OnAppear();
        Initialize();
    }

    protected override void WillDisappear()
    {
        base.WillDisappear();
        HideWebView();
    }

    private void Initialize()
    {
        emptyNote.SetActive(!HasService);
        if (!HasService)
        {
            return;
        }

        var loading = LoadingIcon.InstantiateTo(webViewRect.Object);
        Platform.AdIdentifier.GetAdvertisingId(advertisingId =>
        {
            // The id arrives by callback, perhaps after the view has been closed; no page may then
            // be created, since nothing would hide it.
            if (this.IsAlive() && navigation is not null)
            {
                loading.Destroy();
                browserNote.SetActive(true);
                SetupWebView(ConstructURL(Game.User.UserCode, advertisingId));
                ShowWebView();
            }
        });
    }

    private void SetupWebView(string url)
    {
        wallAdsUrlDisplay.Object.SetActive(AppConfig.Environment.Current != AppEnvironment.Option.Production);
        wallAdsUrlDisplay.Url = url;
        webViewHandler = WebViewHandler.GenerateTo(webViewRect.Object);
        // The handler and the margins are set before loading, so that early messages are heard and
        // the page opens in its place.
        webViewHandler.onMessage = message => wallAdsUrlDisplay.Url = message;
        webViewHandler.SetMarginsFromCorners(UIManager.ScreenCorners(webViewRect));
        webViewHandler.LoadURL(url);
    }
}
