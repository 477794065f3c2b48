/*
 * Shows how one examinee stands and counts down to the end of the intake. SetEntry stores the
 * university and entry, hooks into the update runner and restarts the countdown; it must come
 * before UpdateView, which relies on both. After that the view is redrawn when the runner has
 * fetched new numbers, when the page asks for it after a gift, and, for the times and the
 * concentration alone, whenever the counter progresses.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An examinee's concentration, the place among the others, and the time until the doors close.</summary>
public class UniversityEntryScore : Component
{
    [Authored]
    private UniversityNameView universityName = null!;

    [Authored]
    private Label examineeCountLabel = null!;

    [Authored]
    private Label concentrationLabel = null!;

    [Authored]
    private Bar concentrationBar = null!;

    [Authored("Until the examinee loses the next point.")]
    private Label concentrationRemainTimeLabel = null!;

    [Authored]
    private JudgeScore judgeScore = null!;

    [Authored]
    private Label remainTimeLabel = null!;

    [Authored]
    private Bar remainTimeSlider = null!;

    [Authored("Shown while the university recruits.")]
    private List<SceneObject> recruitingObjects = [];

    [Authored("Shown while it grades.")]
    private SceneObject aggregatingObj = null!;

    [Authored]
    private UniversityUpdateRunner updateRunner = null!;

    private readonly RemainingTimeTexts texts = new();
    private readonly RemainingCounter counter = new();
    private UniversityModel? university;
    private UniversityEntryModel universityEntry = null!;

    /// <summary>The doors have closed while the player looked.</summary>
    public Action? OnFinish { get; set; }

    public void SetEntry(UniversityModel university, UniversityEntryModel entry, bool isOpen)
    {
        (this.university, universityEntry) = (university, entry);
        // Assigned rather than added, so repeated calls of SetEntry still leave a single handler.
        updateRunner.onUpdateEnd = UpdateView;
        universityName.Show(university.MstUniversity);
        SetEntryActive(isOpen);
        SetRemainingTimer(isOpen);
        UpdateView();
    }

    public void UpdateView()
    {
        examineeCountLabel.Text = university!.entryCount.ToString();
        judgeScore.AdjustJudgePosition(university, universityEntry);
        UpdateRemainTimes();
    }

    /// <summary>
    /// The executer would otherwise go on calling into a view that is gone.
    /// </summary>
    protected override void OnDestroyed() => RemainingTimeExecuter.StopTimer(counter);

    private void SetEntryActive(bool enable)
    {
        recruitingObjects.ForEach(part => part.SetActive(enable));
        aggregatingObj.SetActive(!enable);
    }

    private void SetRemainingTimer(bool runs)
    {
        // SetEntry may come again while a countdown runs, so the old one is stopped before the
        // counter gets new times.
        RemainingTimeExecuter.StopTimer(counter);
        // Needed even when the timer doesn't run, since UpdateRemainTimes reads the counter either
        // way.
        counter.Initialize(university!.entryStartAt, university.entryEndAt);
        // OnFinish is copied into the counter here, so it has to be assigned before SetEntry; a
        // later change has no effect until the next call.
        if (runs)
        {
            (counter.OnProgress, counter.OnCompleted) = (UpdateRemainTimes, OnFinish);
            RemainingTimeExecuter.StartTimer(counter);
        }
    }

    private void UpdateRemainTimes()
    {
        UpdateConcentrationLabel();
        UpdateConcentrationRemainTimeView();
        texts.Show(counter, remainTimeLabel, remainTimeSlider, null);
    }

    private void UpdateConcentrationLabel()
    {
        var concentration = university!.CurrentConcentration(universityEntry);
        concentrationLabel.Text = concentration.ToString();
        // The cast keeps the fraction: 30 of 100 fills the bar to 0.3, where dividing whole
        // numbers would give 0.
        concentrationBar.Value = concentration / (float)Game.Config.University.concentrationMax;
    }

    private void UpdateConcentrationRemainTimeView() => concentrationRemainTimeLabel.Text = string.Format(
        Localization.Get("UniversityEntryScore.ConcentrationDown"), GameTimeHelper.GetTimeText(university!.ConcentrationDownRemainingTime(universityEntry)));
}
