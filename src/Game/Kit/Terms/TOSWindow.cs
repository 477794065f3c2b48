using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The terms of service as they stand now. The player can agree once they are there and the window has come to rest; closing
/// means agreeing. A player who refuses goes back to the title.
/// </summary>
public class TOSWindow : WindowUI
{
    [Authored]
    private ScrollView scrollView = null!;

    [Authored("The terms.")]
    private Label text = null!;

    [Authored("Agrees.")]
    private Button okButton = null!;

    [Authored("Leads to the page about the player's data.")]
    private SceneObject privacyButton = null!;

    private bool animated;
    private string? terms;

    public void OnAgreeButton() => Close();

    public void OnDisagreeButton() => ErrorHandler.Screens.ReturnToTitle();

    public void OnLinkButton() => Platform.Browser.Open(OfficialSite.PrivacyPolicyURL);

    /// <summary>Going back is refusing.</summary>
    public override bool OnEscapeKeyPress(bool animation)
    {
        if (disableBackButton || IsAnimating)
        {
            return false;
        }

        OnDisagreeButton();
        return true;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        privacyButton.SetActive(OfficialSite.IsThere);
        StartRoutine(Load());
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        animated = true;
    }

    private IEnumerator Load()
    {
        okButton.Enabled = false;
        var request = new HTTPRequest(new Uri(OfficialSite.TermOfServiceURL), HTTPMethods.Get, null, Receive, Fail);
        Object.Own(request);
        request.Send();
        while (terms is null)
        {
            yield return null;
        }

        text.Text = terms;
        scrollView.ResetPosition();
        while (!animated)
        {
            yield return null;
        }

        okButton.Enabled = true;
    }

    private void Receive(HTTPResponse answer) => terms = answer.DataAsText ?? "";

    private static void Fail(HTTPErrorResponse answer) =>
        throw new InvalidOperationException("Failed to load" + answer.Request.FullUrl());
}
