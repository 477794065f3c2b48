/*
 * Adds the number of beds, the bonus beds and a countdown to the plain tab. SetCount and SetActive
 * both end in UpdateVisual, which shows or hides the countdown; OnUpdate then runs it while it is
 * visible and reports its end through onBonusExpandFinish.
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

    /// <summary>
    /// Without the bonus, which is added where the text is made.
    /// </summary>
    private int countMax;
    private int shownSeconds;

    /// <summary>The spare room has been given back.</summary>
    public Action? onBonusExpandFinish { get; set; }

    /// <param name="max">The beds of the house itself.</param>
    public void SetCount(int count, int max)
    {
        // Set first, because SetCount redraws the text at once and reads it.
        countMax = max;
        SetCount(count);
    }

    public void PlayExpandEffect() => effect.Show();

    protected override void UpdateVisual()
    {
        base.UpdateVisual();
        // Zero until the count is known, away from home, or when the expansion has run out; zero
        // also hides the countdown.
        var bonus = avatarCount is not null && SceneContext.IsHome && Game.User.IsHouseExpanded ? Game.Config.HouseBonusExpansion.amount : 0;
        countLabel.Text = avatarCount is { } count ? CountText(count, bonus) : Localization.Get("AvatarListView.AdultTab.CountNotSet");
        RemainTime.SetActive(bonus > 0);
        // No remaining time from zero up equals -1, so the next OnUpdate writes the label anew.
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
            // This hides RemainTime, so the next OnUpdate stops at its first check and the end is
            // reported once.
            UpdateVisual();
            onBonusExpandFinish?.Invoke();
            return;
        }

        var seconds = GameTimeHelper.SubtractSeconds(Game.User.HouseExpandUntil!.Value, GameTime.Now);
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            remainTimeLabel.Text = RemainTimeText(seconds);
        }
    }

    /// <summary>Colours only stand out on the chosen tab.</summary>
    private string CountText(int count, int bonus)
    {
        var look = isEnabled ? "" : ".Invalid";
        // With 10 beds and a bonus of 2, a count of 11 stays plain, and 12 gets the look of a full
        // house.
        var countText = count < countMax + bonus ? $"{count}" : string.Format(Localization.Get("AvatarListView.AdultTab.FullCount" + look), count);
        return bonus > 0
            ? string.Format(Localization.Get("AvatarListView.AdultTab.ExpandedCount" + look), countText, countMax, bonus)
            : string.Format(Localization.Get("AvatarListView.AdultTab.Count"), countText, countMax);
    }

    private static string RemainTimeText(int seconds) =>
        string.Format(Localization.Get("AvatarListView.AdultTab.BonusExpansion.RemainingTime"), GameTimeHelper.GetDateText(seconds));
}
