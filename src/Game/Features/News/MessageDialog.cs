/*
 * Shows one letter, collects what is attached and offers to delete it or follow its link.
 * Initialize stores the letter and, if it wasn't received yet, starts PresentRecieve, which asks
 * the server and hands out the gifts on its answer. OnStarted draws the text, but only if
 * Initialize has run before. While drawing, UpdateView takes the link out of the text and keeps it
 * in mailboxUrl for OnWebButton.
 */
using System.Text.RegularExpressions;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>An open letter. The first time it gives what is attached; a link in it becomes a button.</summary>
public partial class MessageDialog : WindowUI
{
    private const int OKButtonSpriteWidth = 280;
    private const int OKButtonSpriteWidthWithWebButton = 155;

    [Authored]
    private Label bodyLabel = null!;

    [Authored("Leads to the page that the letter tells of.")]
    private SceneObject webButtonObject = null!;

    [Authored]
    private Widget okButtonSprite = null!;

    private LetterModel mailboxModel = null!;
    /// <summary>
    /// Stays empty for a letter without a link, whose web button is hidden.
    /// </summary>
    private string mailboxUrl = "";

    /// <summary>The player has thrown the letter away.</summary>
    public Action? OnDeleteListener { get; set; }

    public void Initialize(LetterModel model)
    {
        mailboxModel = model;
        if (!model.AlreadyReceived)
        {
            PresentRecieve();
        }
    }

    public void OnOKButton() => navigation?.Back(true);

    /// <summary>
    /// Nothing happens until the player confirms. Then the letter is destroyed, the listener can
    /// take it off its list, and the dialog goes back.
    /// </summary>
    public void OnDeleteButton() => ConfirmWindow.GenerateYesNo(Localization.Get("MessageDialog.Message")).onOK = _ =>
    {
        mailboxModel.Destroy();
        OnDeleteListener?.Invoke();
        navigation?.Back(true);
    };

    public void OnWebButton()
    {
        // The word "wall", in upper or lower case, stands for a screen of the game; other text is
        // opened in the browser.
        if (mailboxUrl.Equals("wall", StringComparison.OrdinalIgnoreCase))
        {
            FeatureScreens.Present("WallAdsWindow");
        }
        else
        {
            Platform.Browser.Open(mailboxUrl);
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (mailboxModel is not null)
        {
            UpdateView();
        }
    }

    /// <summary>From the first opening tag to the last closing one, over several lines.</summary>
    [GeneratedRegex("<link>(.*)</link>", RegexOptions.Singleline)]
    private static partial Regex LinkTag();

    private void UpdateView()
    {
        var body = mailboxModel.Message;
        // Holds the link with its tags, or an empty string if there is none, so its length tells
        // whether the button is needed. The tags and outer spaces are then stripped: " wall "
        // between the tags leaves "wall".
        var link = SearchLinkTag(body);
        if (link.Length > 0)
        {
            body = body.Replace(link, "");
            mailboxUrl = link.Replace("<link>", "").Replace("</link>", "").Trim();
        }

        bodyLabel.Text = body;
        AdjustButtonsLayout(link.Length > 0);
    }

    private static string SearchLinkTag(string matchString) => LinkTag().Match(matchString).Value;

    /// <summary>Alone, the button that closes is wide.</summary>
    private void AdjustButtonsLayout(bool isDisplayWebButton)
    {
        okButtonSprite.Width = isDisplayWebButton ? OKButtonSpriteWidthWithWebButton : OKButtonSpriteWidth;
        webButtonObject.SetActive(isDisplayWebButton);
    }

    // ---- What is attached

    /// <summary>The letter counts as read before the answer, so that the mailbox doesn't call any more.</summary>
    private void PresentRecieve()
    {
        var popularity = Game.User.popularity;
        // Never falls below zero: 1 becomes 0, and 0 stays 0.
        popularity.unreadLetterCount = Math.Max(0, popularity.unreadLetterCount - 1);
        // The gifts come from the letter in the answer, and the handler uses nothing of the
        // dialog.
        mailboxModel.Receive().WithLock().Done(static letter =>
        {
            // The four checks are independent, as one letter may carry several kinds of gift. A
            // missing amount of decorations or items counts as 0.
            if (letter.ContainsDecoration)
            {
                Presents.GainDecoration(letter.MstDecoration!.Id, letter.MstDecorationAmount ?? 0);
            }

            if (letter.ContainsItem)
            {
                Presents.GainItem(letter.MstItem!, letter.MstItemAmount ?? 0);
            }

            if (letter.ContainsMoney)
            {
                Presents.GainMoney(letter.Money!.Value);
            }

            if (letter.ContainsCrystal)
            {
                Presents.GainCrystal(letter.Crystal!.Value);
            }
        });
    }
}
