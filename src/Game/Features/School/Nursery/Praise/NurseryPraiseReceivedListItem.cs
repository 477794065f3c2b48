/*
 * Adds the children's summed gain to a praise item, and on a tap opens a window that fetches the
 * details by the summary's id.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Praise that was taken already. What each child has gained can be read again.</summary>
public class NurseryPraiseReceivedListItem : NurseryPraiseListItem
{
    [Authored("What the children have gained together.")]
    private AbilityGainView gainView = null!;

    protected override string PraiseCountText => "NurseryPraiseReceivedListItem.PraiseCount.Text";

    public override void Initialize(NurseryPraiseSummaryModel summary)
    {
        base.Initialize(summary);
        gainView.Show(summary.Gain);
    }

    public void OnSummaryRewardClicked()
    {
        var window = UIManager.Instance.PresentUI<NurseryPraiseUniqueRewardWindow>();
        window.Initialize(Summary);
        // The same callback as the item's own house button, so both lead to the visitor alike.
        window.onOtherHouseButtonClicked = onGotoOtherButtonClicked;
    }
}
