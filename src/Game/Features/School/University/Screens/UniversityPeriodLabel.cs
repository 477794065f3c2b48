/*
 * Shows the current period of the universities and the places taken. ShowCurrentPeriod reads it
 * all afresh and can be called at each redraw; ShowExpansion only plays the animation, so a new
 * capacity needs the former as well.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Whether the universities recruit or grade now, and between which hours; and how many of the town's places are taken.</summary>
public class UniversityPeriodLabel : Component
{
    [Authored]
    private Label periodTitleLabel = null!;

    [Authored]
    private Label periodLabel = null!;

    [Authored]
    private Label entryCountLabel = null!;

    [Authored("Greets one more place.")]
    private Animator expandingAnimator = null!;

    public void ShowCurrentPeriod()
    {
        var universities = IngameController.Instance!.Universities;
        // The count is written even if there is no university, when title and hours are blank.
        // Grading runs from the end of entry to enrolment.
        entryCountLabel.Text = string.Format(
            Localization.Get("SelectUniversityView.EntryCount"), universities.AllEntries().Count, Game.User.Facilities.University!.Capacity);
        (periodTitleLabel.Text, periodLabel.Text) = universities.LastUniversity() switch
        {
            null => ("", ""),
            { CanEntry: true } open => Period("University.Period.Title.Recruiting", open.entryStartAt, open.entryEndAt),
            var closed => Period("University.Period.Title.Grading", closed.entryEndAt, closed.enrollAt),
        };
    }

    public void ShowExpansion() => expandingAnimator.Play("Start", normalizedTime: 0);

    /// <summary>
    /// Only the hour is shown: a period from 9:30 to 21:00 gives 9 and 21.
    /// </summary>
    private static (string, string) Period(string title, GameTime from, GameTime to) =>
        (Localization.Get(title), string.Format(Localization.Get("SelectUniversityView.Period"), from.DateTimeOffset.Hour, to.DateTimeOffset.Hour));
}
