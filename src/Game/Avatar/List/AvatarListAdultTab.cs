/*
 * Writes the count of workers against the beds, and counts down the time left of a bonus
 * expansion. UpdateVisual sets the texts and shows the countdown only at home with a bonus;
 * OnUpdate then runs it, and when the expansion ends refreshes the tab and tells the listener.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The tab of those who work: how many beds they take, and how long the butler's spare room is still theirs.</summary>
public class AvatarListAdultTab : AvatarListTab
{
    [Authored("Shown while there is a spare room.")]
    private SceneObject RemainTime = null!;

    [Authored("How long it stays.")]
    private Label remainTimeLabel = null!;

    [Authored("Shown when there are more beds.")]
    private Effect effect = null!;

    private int countMax;
    private int shownSeconds;

    /// <summary>The spare room has been given back.</summary>
    public Action? onBonusExpandFinish { get; set; }

    /// <param name="max">The beds of the house itself.</param>
    public void SetCount(int count, int max)
    {
        countMax = max;
        SetCount(count);
    }

    public void PlayExpandEffect() => effect.Show();

    protected override void UpdateVisual()
    {
        var bonus = SceneContext.IsHome && Game.User.IsHouseExpanded ? Game.Config.HouseBonusExpansion.amount : 0;
        // The bonus counts as room: with 5 beds and a bonus of 2, six people give the plain number
        // and seven the text for a full house.
        var countText = avatarCount < countMax + bonus ? $"{avatarCount}" : string.Format(Localization.Get("AvatarListView.AdultTab.FullCount"), avatarCount);
        countLabel.Text = string.Format(
            Localization.Get(bonus > 0 ? "AvatarListView.AdultTab.ExpandedCount" : "AvatarListView.AdultTab.Count"), countText, countMax, bonus);
        RemainTime.SetActive(bonus > 0);
        // No real remaining time is expected to equal this, so the next update writes the label
        // afresh.
        shownSeconds = -1;
    }

    protected override void OnUpdate()
    {
        if (!RemainTime.IsActiveSelf)
        {
            return;
        }

        if (!Game.User.IsHouseExpanded)
        {
            // With the expansion over, this hides RemainTime, so later updates stop at the first
            // check and the listener is called once for each expiry.
            UpdateVisual();
            onBonusExpandFinish?.Invoke();
            return;
        }

        // The end time is read without a null check, which relies on the house being expanded, as
        // tested above. The label is rewritten only when the second changes.
        var seconds = GameTimeHelper.SubtractSeconds(Game.User.HouseExpandUntil!.Value, GameTime.Now);
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            remainTimeLabel.Text = RemainTimeText(seconds);
        }
    }

    private static string RemainTimeText(int seconds) =>
        string.Format(Localization.Get("AvatarListView.AdultTab.BonusExpansion.RemainingTime"), GameTimeHelper.GetDateText(seconds));
}
