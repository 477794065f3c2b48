using Marrowby.Engine;

namespace Marrowby;

/// <summary>His praise has brought something that hasn't been taken yet.</summary>
public class NurseryPraiseUnreceivedListItem : NurseryPraiseListItem
{
    [Authored("Until when it can be taken.")]
    private Label timeLimitLabel = null!;

    protected override string PraiseCountText => "NurseryPraiseUnreceivedListItem.PraiseCount.Text";

    public override void Initialize(NurseryPraiseSummaryModel summary)
    {
        base.Initialize(summary);
        timeLimitLabel.Text = summary.ExpiresAt.ToString("M/d H:mm");
    }
}
