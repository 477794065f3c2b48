/*
 * Adds a picture and optional lines to the crystal confirmation. Initialize sets the price, the
 * texts and the picture, and hides the amount. The setters can change single parts afterwards, and
 * the text lines pass through Show, which hides a label that has no text.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks for crystals with a picture of what they are for, and up to three more lines.</summary>
public class CommonIconCrystalRequestConfirmWindow : CrystalRequestConfirmWindow
{
    [Authored("One more line.")]
    private Label noticeMessageLabel = null!;

    [Authored("What it is about.")]
    private SpriteIcon icon = null!;

    [Authored("Lies behind the picture of a pattern.")]
    private SpriteIcon costumePatternBgIcon = null!;

    [Authored("Holds the lines.")]
    private Container labelGrid = null!;

    [Authored("Nobody is skilled enough.")]
    private Label skillPoorLabel = null!;

    [Authored("How many there are.")]
    private Label decorationItemAmountLabel = null!;

    public void Initialize(
        CrystalRequest crystalRequest, string iconPath, string message, string? skillPoorLabel = null, string? noticeMessage = null)
    {
        // The setter of the base class puts the price on the button, or hides it below 1.
        CrystalRequest = crystalRequest;
        UpdateView(message, Localization.Get("UI.Ingame.Common.Confirm.DiamondUse.Yes"), Localization.Get("UI.Ingame.Common.Confirm.DiamondUse.No"));
        SetSkillPoorLabel(skillPoorLabel);
        SetNoticeMessage(noticeMessage);
        // An amount is shown only by a call of SetItemAmountLabel after this method; an earlier
        // one is undone here.
        decorationItemAmountLabel.Object.SetActive(false);
        labelGrid.Reposition();
        SetIcon(iconPath);
    }

    public void SetSkillPoorLabel(string? text) => Show(skillPoorLabel, text);

    public void SetNoticeMessage(string? text) => Show(noticeMessageLabel, text);

    /// <summary>
    /// An amount of 0 is shown as "0", since that text is not empty.
    /// </summary>
    public void SetItemAmountLabel(int amount) => Show(decorationItemAmountLabel, amount.ToString());

    public void SetIcon(string path) => icon.Load(path);

    /// <summary>
    /// The background is switched on here, so a caller without a pattern simply leaves this call
    /// out.
    /// </summary>
    public void SetCostumePatternBgIcon(string path)
    {
        costumePatternBgIcon.Object.SetActive(true);
        costumePatternBgIcon.Load(path);
    }

    private static void Show(Label label, string? text)
    {
        label.Text = text ?? "";
        label.Object.SetActive(!string.IsNullOrEmpty(text));
    }
}
