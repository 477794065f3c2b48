/*
 * Offers web pages, the takeover of an account and the clearing of caches from the title. OnAppear
 * shows what this server has and keeps three buttons disabled until the environment has been
 * updated. The social takeover goes from the confirmation through SocialNetworkHelper's Initialize
 * and SocialLogin to LinkDevice, which returns to the title on success. Clearing runs as a routine
 * that holds a lock until the caches have been gone through.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Pages, account and caches, without a game. What needs the server waits until it has answered.</summary>
public class TitleSettingView : BaseUI
{
    /// <summary>
    /// Seconds under the lock before the first cache is cleared.
    /// </summary>
    private const float clearWaitTime = 3;
    /// <summary>
    /// Seconds for which a page's button stays disabled before the browser opens.
    /// </summary>
    private const float openWaitTime = 0.6f;

    [Authored("Leads to the official site.")]
    private Button webSiteButton = null!;

    [Authored("Leads to the support.")]
    private Button contactButton = null!;

    [Authored("Takes over an account by its codes.")]
    private Button modelChangeButton = null!;

    [Authored]
    private Label facebookLabel = null!;

    [Authored("Takes over the account of a social network.")]
    private Button facebookButton = null!;

    public void OnOfficialSiteButton() => WebPage.Ask(() => StartRoutine(OpenURLRoutine(OfficialSite.WhatsNewURL, webSiteButton)));

    public void OnContactButton() => WebPage.Ask(() => StartRoutine(OpenURLRoutine(OfficialSite.ContactURL, contactButton)));

    public void OnModelChangeButton() => UIManager.Instance.PresentUI<TitleCodeInputWindow>().Initialize();

    public void OnCacheClearButton() => AttentionConfirmWindow.GenerateOKCancel(
        Localization.Get("TitleSettingView.CacheClear.Message"),
        Localization.Get("TitleSettingView.CacheClear.AttentionMessage")).onOK = _ => StartRoutine(CacheClear());

    public void OnFacebookButton() =>
        ConfirmWindow.GenerateYesNo(Localization.Get("SocialLinks.Link.ModelChange.Title")).onOK = _ => OnTitleFacebookButton();

    /// <summary>The screen stays locked until the network has answered, whatever it says.</summary>
    public void OnTitleFacebookButton() =>
        SocialNetworkHelper.Initialize(() => SocialNetworkHelper.SocialLogin().WithLock(UIManager.LockType.Normal).AddTo(this).Done(LinkDevice));

    /// <summary>
    /// A refusal also ends the session with the network, so that no login remains without a linked
    /// account. On success the flag is saved before the player can return to the title.
    /// </summary>
    public void LinkDevice(string accessToken) => Api.GameApi.LinkDeviceForFacebook(accessToken)
        .WithLock(UIManager.LockType.Normal)
        .AddTo(this)
        .Conflict(static message =>
        {
            ConfirmWindow.GenerateOK(message);
            SocialNetworkHelper.Logout();
        })
        .Done(static _ =>
        {
            SocialLinksUtil.SaveLinkFlag();
            ConfirmWindow.GenerateOK(Localization.Get("SocialLinks.LinkDevice.Success")).Then(SceneController.ReturnToTitle);
        });

    protected override void OnAppear()
    {
        base.OnAppear();
        // Done on every appearance, and undone only when the update below succeeds. The official
        // site's button isn't among them, as its page doesn't depend on that answer.
        contactButton.Enabled = modelChangeButton.Enabled = facebookButton.Enabled = false;
        webSiteButton.Object.SetActive(OfficialSite.IsThere);
        contactButton.Object.SetActive(OfficialSite.IsThere);
        modelChangeButton.Object.SetActive(Deployment.IsServerShared);
        facebookButton.Object.SetActive(SocialNetworkHelper.IsThere);
        facebookLabel.Text = Localization.Get("TitleSettingView.Facebook.Label.Link");
        Game.UpdateAppEnvironment(true).AddTo(this).Done(_ => contactButton.Enabled = modelChangeButton.Enabled = facebookButton.Enabled = true);
    }

    /// <summary>The page takes a moment to appear: a second tap would open it twice.</summary>
    private static IEnumerator OpenURLRoutine(string url, Button button)
    {
        // After a tap the button is off for 0.6 seconds, then comes on again just before the
        // browser opens.
        button.Enabled = false;
        yield return new WaitForSeconds(openWaitTime);
        button.Enabled = true;
        Platform.Browser.Open(url);
    }

    /// <summary>Throws away everything that can be fetched again.</summary>
    private IEnumerator CacheClear()
    {
        // Taken before the first wait, so that nothing can be tapped while the caches are going.
        var watched = UIManager.Instance.LockWhile(this, UIManager.LockType.Normal);
        yield return new WaitForSeconds(clearWaitTime);
        // The method needs a delegate type before ToEnumerator can be called on it as an
        // extension. The routine then waits for its promise, and each later step for the one
        // before.
        Func<Promise<R3.Unit[]>> bundles = AssetBundleLoader.Instance.ClearCache;
        yield return bundles.ToEnumerator();
        yield return AtlasManager.Instance.ClearAllLocalCache();
        yield return AvatarIconManager.Instance.CacheAllClear();
        yield return MstCaching.CleaningYield();
        // This one isn't waited for: it runs on another thread, and the closing message may come
        // before it ends.
        OutsideWork.Track(Task.Run(static () => WebClient.Cache?.Clean(TimeSpan.Zero, 0)));
        // The lock goes before the message comes, so that the player can answer it.
        watched.Dispose();
        ConfirmWindow.GenerateOK(Localization.Get("TitleSettingView.Confirm.Message"));
    }
}
