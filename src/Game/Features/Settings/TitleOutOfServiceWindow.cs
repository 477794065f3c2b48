/*
 * Keeps the account's details and shows them for the player to read or copy. GenerateInfoText
 * makes the text for both the label and the clipboard, so the two agree. The contact code isn't in
 * that text: it only goes into the address of the contact form.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows a player who is locked out how the support finds the account.</summary>
public class TitleOutOfServiceWindow : WindowUI
{
    [Authored]
    private Label descriptionLabel = null!;

    [Authored]
    private Button copyButton = null!;

    /// <summary>
    /// These five are set together, so either all are filled or all are null.
    /// </summary>
    private string? userCode;
    private string? userName;
    private string? linkingCode;
    private string? passCode;
    private string? contactCode;

    /// <summary>All of them or none: half of an account is of no use.</summary>
    public void Initialize(string userCode, string userName, string linkingCode, string passCode, string contactCode)
    {
        // One empty value is enough to store nothing. The view is still updated below, so the
        // description appears in any case.
        if (!Array.Exists([userCode, userName, linkingCode, passCode, contactCode], string.IsNullOrEmpty))
        {
            (this.userCode, this.userName, this.linkingCode, this.passCode, this.contactCode) = (userCode, userName, linkingCode, passCode, contactCode);
        }

        UpdateView();
    }

    public void UpdateView()
    {
        var (description, info) = (Localization.Get("TitleOutOfServiceWindow.Description"), GenerateInfoText());
        // Without details there are no blank lines after the description, and no button to copy
        // nothing.
        descriptionLabel.Text = info.Length > 0 ? $"{description}\n\n{info}" : description;
        copyButton.Object.SetActive(info.Length > 0);
    }

    public string GenerateInfoText()
    {
        var text = "";
        AppendInfo(ref text, "TitleOutOfServiceWindow.MyID", userCode);
        AppendInfo(ref text, "TitleOutOfServiceWindow.UserName", userName);
        AppendInfo(ref text, "TitleOutOfServiceWindow.ModelChangeCode", linkingCode);
        AppendInfo(ref text, "TitleOutOfServiceWindow.PassCode", passCode);
        return text;
    }

    public void OnCopyButton()
    {
        Platform.Clipboard.Text = GenerateInfoText();
        ConfirmWindow.GenerateOK(Localization.Get("TitleOutOfServiceWindow.Info.Copy"));
    }

    public void OnContactButtion() => WebPage.Ask(OpenContact);

    /// <summary>
    /// With the codes, the form already knows who asks. Otherwise the plain contact page opens.
    /// </summary>
    public void OpenContact() => Platform.Browser.Open(userCode is not null && userName is not null && contactCode is not null
        ? WebPage.Contact(userCode, userName, contactCode)
        : OfficialSite.ContactURL);

    public void OnOKButtion() => Close();

    private static void AppendInfo(ref string text, string key, string? val)
    {
        if (!string.IsNullOrEmpty(val))
        {
            // The line break goes before each entry but the first, so the text has none at its
            // end. An entry without a value leaves no empty line.
            text += (text.Length > 0 ? "\n" : "") + string.Format(Localization.Get(key), val);
        }
    }
}
