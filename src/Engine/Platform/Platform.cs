namespace Marrowby.Engine;

/// <summary>
/// What the system around the program offers. Each service has a version that works on any desktop; a port to another system
/// replaces them before the game starts. Answers always come later, on the main thread.
/// </summary>
public static class Platform
{
    public static IBrowser Browser { get; set; } = new SystemBrowser();
    public static IClipboard Clipboard { get; set; } = new SystemClipboard();
    public static INotifications Notifications { get; set; } = new DesktopNotifications();
    public static IPushMessages Push { get; set; } = new NoPushMessages();
    public static IPermissions Permissions { get; set; } = new DesktopPermissions();

    /// <summary>Where the device is: always the middle of Tokyo, unless a port puts a real service here.</summary>
    public static ILocation Location { get; set; } = new FixedLocation(35.6812f, 139.7671f);
    public static ISharing Sharing { get; set; } = new LocalSharing(Clipboard);
    public static ISocialNetwork SocialNetwork { get; set; } = new LocalSocialNetwork();
    public static IAttribution Attribution { get; set; } = new NoMeasurement();
    public static IAnalytics Analytics { get; set; } = new NoMeasurement();
    public static IAdIdentifier AdIdentifier { get; set; } = new NoMeasurement();

    /// <summary>None until the program has said what is for sale.</summary>
    public static IStore? Store { get; set; }

    /// <summary>Where players can leave a review; empty: nowhere.</summary>
    public static string ReviewPage { get; set; } = "";
    public static void OpenReviewPage() => Browser.Open(ReviewPage);

    public static Func<IWebView> NewWebView { get; set; } = static () => new BrowserWebView(Browser);
}
