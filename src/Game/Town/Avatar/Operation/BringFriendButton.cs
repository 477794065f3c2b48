/*
 * Counts down the time in which a visitor can be brought, and disables the button when it is over.
 * Initialize starts the count; OnUpdate goes on with it until it drops the schedule.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets the butler bring a person who might marry a member of the family, as long as there is a visitor.</summary>
public class BringFriendButton : Component
{
    [Authored]
    private Button button = null!;

    [Authored("Shown with the time that is left.")]
    private SceneObject bringFriendTimer = null!;

    [Authored("The time that is left.")]
    private Label bringFriendTimerLabel = null!;

    private NpcSpouseScheduleModel? schedule;
    private int shown;

    /// <summary>
    /// With -1 as the number shown, the first update writes the label whatever time is left.
    /// </summary>
    public void Initialize(NpcSpouseScheduleModel? schedule)
    {
        (this.schedule, shown) = (schedule, -1);
        bringFriendTimer.SetActive(schedule is not null);
        button.Enabled = schedule is not null;
    }

    protected override void OnUpdate()
    {
        if (schedule?.VisibleUntil is not { } until)
        {
            return;
        }

        // The cast cuts off fractions, so 0.9 seconds left count as 0 and already end the offer.
        var seconds = (int)(until - GameTime.Now).TotalSeconds;
        if (seconds != shown)
        {
            shown = seconds;
            bringFriendTimerLabel.Text = GameTimeHelper.GetHHMMSSTimeText(Math.Max(seconds, 0), false);
        }

        if (seconds <= 0)
        {
            button.Enabled = false;
            schedule = null;
        }
    }
}
