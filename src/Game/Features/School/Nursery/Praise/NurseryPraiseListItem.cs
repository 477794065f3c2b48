/*
 * Shows one visitor's praise and passes a tap on the house button on with the visitor's id.
 * Subclasses supply the key of the count text and extend Initialize, calling the base first so
 * that Summary is set.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A visitor who has praised the children.</summary>
public abstract class NurseryPraiseListItem : Component
{
    [Authored("The head of the friend's family.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label userNameLabel = null!;

    [Authored]
    private Label praiseCountLabel = null!;

    [Authored]
    private NurseryPraiseRewards rewards = null!;

    public Action<int>? onGotoOtherButtonClicked { get; set; }

    /// <summary>
    /// Null until Initialize has run, so the buttons depend on it.
    /// </summary>
    protected NurseryPraiseSummaryModel Summary { get; private set; } = null!;

    /// <summary>The key of the text that tells how often the friend has praised.</summary>
    protected abstract string PraiseCountText { get; }

    public virtual void Initialize(NurseryPraiseSummaryModel summary)
    {
        Summary = summary;
        // Without a head avatar no icon is made, but the rest is filled.
        if (summary.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }

        userNameLabel.Text = UserDecorator.FamilyName(summary.UserNickname);
        praiseCountLabel.Text = string.Format(Localization.Get(PraiseCountText), summary.PraiseCount);
        rewards.Show(summary);
    }

    public void OnOtherHouseButtonClicked() => onGotoOtherButtonClicked?.Invoke(Summary.UserId);
}
