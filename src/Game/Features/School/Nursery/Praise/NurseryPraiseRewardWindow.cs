/*
 * Shows what a praise summary holds, with the totals and a row for each child. A subclass hands
 * its request to Load, which hides the rewards and turns a loading icon until the answer comes.
 * Success sets Summary, from which a subclass can tell whether there is anything to give out.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What praise has brought each child, and the town.</summary>
public abstract class NurseryPraiseRewardWindow : WindowUI
{
    [Authored("Who has praised how often.")]
    private Label summaryLabel = null!;

    [Authored]
    private NurseryPraiseRewards rewards = null!;

    [Authored("A child.")]
    private Prefab listItemPrefab = null!;

    [Authored("Holds them.")]
    private Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject loadingIconPosition = null!;

    /// <summary>None until the server has answered.</summary>
    protected NurseryPraiseSummaryModel? Summary { get; private set; }

    /// <summary>The text gets who it was, and how often.</summary>
    protected void Load(Promise<NurseryPraiseSummaryModel> request, string text, object who)
    {
        rewards.Object.SetActive(false);
        var loading = LoadingIcon.InstantiateTo(loadingIconPosition);
        request.WithLock().AddTo(this).ToldIfRefused().Done(summary =>
        {
            Summary = summary;
            loading.Destroy();
            // The first argument is a nickname or, for a whole page, the number of praisers; the
            // second is the count.
            summaryLabel.Text = string.Format(Localization.Get(text), who, summary.PraiseCount);
            rewards.Show(summary);
            // The rows must exist before the grid is laid out and the scroll position reset.
            summary.Details.ForEach(detail => listItemPrefab.InstantiateTo<NurseryPraiseRewardListItem>(grid.Object).Initialize(detail));
            grid.Reposition();
            scrollView.ResetPosition();
        });
    }
}
