/*
 * Adds to a praise item the time until which it can be taken.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Praise whose gains haven't been taken yet.</summary>
public class NurseryPraiseUnreceivedListItem : NurseryPraiseListItem
{
    [Authored("Until when it can be taken.")]
    private Label timeLimitLabel = null!;

    protected override string PraiseCountText => "NurseryPraiseUnreceivedListItem.PraiseCount.Text";

    public override void Initialize(NurseryPraiseSummaryModel summary)
    {
        base.Initialize(summary);
        // Month, day and 24-hour time; the year is left out.
        timeLimitLabel.Text = summary.ExpiresAt.ToString("M/d H:mm");
    }
}
