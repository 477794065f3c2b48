/*
 * Shows the help count, the time left and the state of a train that is away. BusinessSummaryView
 * sets the values every frame, so the two setters compare with the last value and rewrite a label
 * only when it differs.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A train that is away, on the HUD. It writes only what has changed.</summary>
public class BusinessSummaryPanel : Component
{
    [Authored]
    private Label helpCountLabel = null!;

    [Authored]
    private Label timeLabel = null!;

    [Authored("How things stand, in the words of the train's places.")]
    private BusinessRemainCategoryObjects summaryState = null!;

    /// <summary>
    /// Starts at -1, which neither a count nor a time clamped at 0 can be, so that even a first
    /// value of 0 is written.
    /// </summary>
    private int helpCount = -1, time = -1;

    public int HelpCount
    {
        set
        {
            if (helpCount != value)
            {
                // Stores the new value and writes it in one expression; the stored value is what
                // the next call compares with.
                helpCountLabel.Text = BusinessTexts.Of("BusinessSummaryPanel.HelpCount.Text", helpCount = value);
            }
        }
    }

    /// <summary>Seconds until it is back.</summary>
    public int Time
    {
        set
        {
            if (time != value)
            {
                timeLabel.Text = GameTimeHelper.GetHHMMSSTimeText(time = value);
            }
        }
    }

    /// <summary>
    /// Turns the state into its distance from Swift, so Swift itself gives 0. Unlike the setters,
    /// it passes on every call. The seconds may be negative here, since the view clamps only the
    /// time it shows.
    /// </summary>
    public void UpdateSummaryState(int remainSeconds) => summaryState.Show(EvtBusiness.Setting.State.Swift - EvtBusiness.CheckStateByTime(remainSeconds));
}
