/*
 * Fills one row from a praise summary and passes its clicks on. The same class serves both row
 * prefabs of NurseryPraiseContents, so the parts that only some prefabs have are optional and
 * skipped when null.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A visitor who has praised the children.</summary>
public class NurseryPraiseListItem : Component
{
    [Authored("The head of his family.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label userNameLabel = null!;

    [Authored]
    private Label praiseCountLabel = null!;

    [Authored]
    private NurseryPraiseRewards rewards = null!;

    [Authored("Until when they can be taken.", Optional = true)]
    private Label? timeLimitLabel;

    [Authored("What the children have gained.", Optional = true)]
    private AbilityGainView? gainView;

    private NurseryPraiseSummaryModel summary = null!;

    public Action<int>? onGotoOtherButtonClicked { get; set; }

    public void Initialize(NurseryPraiseSummaryModel summary)
    {
        this.summary = summary;
        // Without a head the icon is left as the prefab has it.
        if (summary.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }

        userNameLabel.Text = UserDecorator.FamilyName(summary.UserNickname);
        praiseCountLabel.Text = string.Format(Localization.Get("NurseryPraiseListItem.PraiseCount.Text"), summary.PraiseCount);
        rewards.Show(summary);
        gainView?.Show(summary.Gain);
        // When the label is missing, nothing is assigned and the time isn't formatted either.
        timeLimitLabel?.Text = summary.ExpiresAt.ToString("M/d H:mm");
    }

    public void OnOtherHouseButtonClicked() => onGotoOtherButtonClicked?.Invoke(summary.UserId);

    public void OnSummaryRewardClicked()
    {
        var window = UIManager.Instance.PresentUI<NurseryPraiseUniqueRewardWindow>();
        window.Initialize(summary);
        // Read at the click and not in Initialize, because the list sets the handler only after it
        // has initialized the row.
        window.onOtherHouseButtonClicked = onGotoOtherButtonClicked;
    }
}
