/*
 * Shows the card fitted into its holder and shares it with the link given to Initialize. The
 * Twitter button first has the card written to a file and sends its path along, the LINE button
 * sends text alone, and the Facebook button just opens a page. Share puts the link into the
 * configured message, and the result comes back to Tell, which writes success into the note and
 * opens a window for a failure.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar's card, and the ways to pass it on with the link by which other players can propose to the avatar.</summary>
public class MarriagePictureConfirmWindow : WindowUI
{
    [Authored("The room for the card.")]
    private Widget holder = null!;

    [Authored]
    private MarriagePictureView pictureView = null!;

    [Authored("Tells what has been done with the link.")]
    private Label noteLabel = null!;

    [Authored("Pass the card on to other players.")]
    private SceneObject shareButtons = null!;

    [Authored("Leads to the game's page.")]
    private SceneObject pageButton = null!;

    private AvatarModel avatar = null!;
    private string url = "";

    public void Initialize(AvatarModel avatar, string url)
    {
        (this.avatar, this.url) = (avatar, url);
        pictureView.Initialize(avatar);
        pictureView.SetTargetSize(holder.Width, holder.Height);
        shareButtons.SetActive(Deployment.IsServerShared);
        pageButton.SetActive(OfficialSite.IsThere);
        noteLabel.SetActive(Deployment.IsServerShared);
        noteLabel.Text = Localization.Get("MarriagePictureConfirmWindow." + (OfficialSite.IsThere ? "Copied" : "Copied.Neighbours"));
    }

    public void OnFullPictureButton()
    {
        // Position and scale of the small card become the starting point of the large one, which
        // therefore seems to grow out of it.
        var place = Object.ToLocal(pictureView.Object.Position);
        UIManager.Instance.PresentUI<MarriagePictureFullScreen>(screen => screen.Initialize(avatar, new Vector2(place.X, place.Y), pictureView.Scale));
    }

    public void OnTwitterButton() => pictureView.CaptureImage(path =>
    {
        if (path is null)
        {
            // Without a file nothing is shared, and the player gets the same message as for a
            // failed share.
            Tell("Twitter", ShareResult.Failed);
        }
        else
        {
            Share("Twitter", Game.Config.UrlProposal.twitterMessage, path);
        }
    });

    public void OnLINEButton() => Share("LINE", Game.Config.UrlProposal.lineMessage, null);

    public void OnFacebookButton() => SocialNetworkHelper.OpenFacebookPage();

    private void Share(string service, string message, string? picture) =>
        Platform.Sharing.Share(service, string.Format(message, url), picture, result => Tell(service, result));

    /// <summary>No other program opens on a desktop, so success needs a word too.</summary>
    private void Tell(string service, ShareResult result)
    {
        const string texts = "MarriagePictureConfirmWindow.";
        // Capturing and sharing answer through callbacks, and the window may be closed before they
        // do.
        if (AlreadyDestroyed())
        {
            return;
        }

        if (result == ShareResult.Done)
        {
            noteLabel.Text = Localization.Get($"{texts}Done.{service}");
        }
        else
        {
            // A service that isn't available has a text of its own, for LINE the key ending in
            // "Error.LINE.NotAvailable". Other failures share one text.
            ConfirmWindow.GenerateOK(Localization.Get(result == ShareResult.NotAvailable ? $"{texts}Error.{service}.NotAvailable" : texts + "Error"));
        }
    }
}
