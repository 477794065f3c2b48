/*
 * Fills three labels from a talisman's master record when the base class calls UpdateView inside
 * Initialize.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A charm, and the day on which it loses its power.</summary>
public class TalismanDetailUI : DetailUI<MstTalisman>
{
    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored]
    private Label timeLabel = null!;

    protected override void UpdateView(MstTalisman mst)
    {
        nameLabel.Text = mst.Name;
        descriptionLabel.Text = mst.Description;
        // The expiry is formatted first, then TermText makes the final wording from it and the
        // record.
        timeLabel.Text = InventoryTalisman.TermText(mst, GameTimeHelper.GetYYYYMMDDTimeText(mst.ExpiresAt));
    }
}
