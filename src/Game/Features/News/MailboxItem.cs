/*
 * Draws one letter as a row and passes taps on. The row holds the letter itself and reads its
 * state anew at each UpdateView. That is why OnTap calls the listener first and draws afterwards:
 * what opening the letter changed in the model is then visible.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A letter in the list: from when it is, whether it was opened, and what is attached.</summary>
public class MailboxItem : Component
{
    [Authored]
    private SceneObject unreadSprite = null!;

    [Authored]
    private SceneObject alreadyReadSprite = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label sentAtLabel = null!;

    [Authored]
    private SceneObject itemExistSprite = null!;

    [Authored]
    private SceneObject itemNothingSprite = null!;

    [Authored]
    private SceneObject moneyExistSprite = null!;

    [Authored]
    private SceneObject moneyNothingSprite = null!;

    [Authored]
    private SceneObject crystalExistSprite = null!;

    [Authored]
    private SceneObject crystalNothingSprite = null!;

    [Authored]
    private SceneObject decoExistSprite = null!;

    [Authored]
    private SceneObject decoNothingSprite = null!;

    /// <summary>
    /// Null until Initialize, which must come before UpdateView or a tap.
    /// </summary>
    private LetterModel mailboxModel = null!;

    public Action<LetterModel>? OnTapListener { get; set; }

    public void Initialize(LetterModel model)
    {
        mailboxModel = model;
        UpdateView();
    }

    public void UpdateView()
    {
        titleLabel.Text = mailboxModel.Title;
        // Counts full periods of 24 hours, not calendar days, and cuts off the rest: 23 hours give
        // 0 and read as today, 47 hours give 1. A time slightly in the future also reads as today.
        var days = (int)(GameTime.Now - mailboxModel.SendAt).TotalDays;
        sentAtLabel.Text = days < 1
            ? Localization.Get("MailBoxItem.SendAt.Today.Text")
            : string.Format(Localization.Get("MailBoxItem.SendAt.BeforeMoreThanOneDay.Text"), days);
        ActivePresent();
    }

    /// <summary>Opened, it is a read letter at once.</summary>
    public void OnTap()
    {
        OnTapListener?.Invoke(mailboxModel);
        UpdateView();
    }

    /// <summary>
    /// Every state has a pair of sprites, passed with the one for "yes" first.
    /// </summary>
    private void ActivePresent()
    {
        Choose(alreadyReadSprite, unreadSprite, mailboxModel.AlreadyReceived);
        Choose(itemExistSprite, itemNothingSprite, mailboxModel.ContainsItem);
        Choose(moneyExistSprite, moneyNothingSprite, mailboxModel.ContainsMoney);
        Choose(crystalExistSprite, crystalNothingSprite, mailboxModel.ContainsCrystal);
        Choose(decoExistSprite, decoNothingSprite, mailboxModel.ContainsDecoration);
    }

    /// <summary>
    /// Sets both sprites each time, so exactly one of the pair is active whatever was shown before.
    /// </summary>
    private static void Choose(SceneObject yes, SceneObject no, bool isYes)
    {
        yes.SetActive(isYes);
        no.SetActive(!isYes);
    }
}
