/*
 * Writes a summary's experience and gifted points into labels, for list items and reward windows
 * alike.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What praise brings the town.</summary>
public class NurseryPraiseRewards : Component
{
    [Authored]
    private Label expPointAmountLabel = null!;

    [Authored]
    private Label giftedPointAmountLabel = null!;

    [Authored("Shown only when there are some.")]
    private SceneObject giftedPointObject = null!;

    public void Show(NurseryPraiseSummaryModel summary)
    {
        // The reward windows hide this object while they wait, so it is switched on here.
        Object.SetActive(true);
        expPointAmountLabel.Text = summary.ExpPoint.ToString();
        giftedPointAmountLabel.Text = summary.GiftedPoint.ToString();
        giftedPointObject.SetActive(summary.GiftedPoint > 0);
    }
}
