/*
 * Draws one row for a friend's parade and the button that shows how the family stands to it.
 * Initialize keeps the model and the click callback and draws the friend once. UpdateView reads
 * the rest from the same model again, so the list can redraw a row after a change of members
 * without a new request. ParadeParticipateButton turns the state and the member count into one of
 * three views.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A friend's parade.</summary>
public class ParadeParticipationItem : ParadeFriendItem
{
    [Authored]
    private ParadeFaceIcon nobleIcon = null!;

    [Authored]
    private Label nobleNameLabel = null!;

    [Authored]
    private Label elapsedTimeLabel = null!;

    [Authored]
    private Label averageTimeLabel = null!;

    [Authored]
    private ParadeParticipateButton participateButton = null!;

    private ParadeParticipationSummaryModel participation = null!;
    private Action<ParadeParticipationSummaryModel> onClick = null!;

    public void Initialize(ParadeParticipationSummaryModel participation, Action<ParadeParticipationSummaryModel> onClick)
    {
        (this.participation, this.onClick) = (participation, onClick);
        ShowUser(participation.Parade.User);
        UpdateView();
    }

    /// <summary>
    /// Expects Initialize to have set the participation. The times are taken at the moment of the
    /// call and don't run on by themselves.
    /// </summary>
    public void UpdateView()
    {
        var parade = participation.Parade;
        nobleIcon.Initialize(parade.NobleType);
        nobleNameLabel.Text = ParadeNobleModel.ToAvatarModel(parade.NobleType)!.name;
        // The cast drops parts of a second: 90.9 seconds count as 90.
        elapsedTimeLabel.Text = GameTimeHelper.GetHourMiniteText((int)parade.ElapsedTime.TotalSeconds);
        // Without a parade held there is no average, so a dash stands where a time of zero would
        // mislead.
        averageTimeLabel.Text = parade.Summary.TotalCount == 0 ? "-" : GameTimeHelper.GetHourMiniteText((int)parade.Summary.AverageTime.TotalSeconds);
        participateButton.UpdateView(participation);
    }

    public void OnClicked() => onClick(participation);
}

/// <summary>Joins, changes who has joined, or tells that it is over.</summary>
public class ParadeParticipateButton : Component
{
    [Authored]
    private SceneObject participateView = null!;

    [Authored]
    private SceneObject reassignView = null!;

    [Authored]
    private SceneObject completedView = null!;

    [Authored]
    private ParadeSeatAvailabilityLabel availabilityLabel = null!;

    /// <summary>
    /// Shows exactly one of the three views. Being over wins whatever the count; otherwise 0
    /// members show participateView, and 2 show reassignView.
    /// </summary>
    public void UpdateView(ParadeParticipationSummaryModel participation)
    {
        var (isOver, count) = (participation.IsOver, participation.Members.Count);
        completedView.SetActive(isOver);
        participateView.SetActive(!isOver && count == 0);
        reassignView.SetActive(!isOver && count > 0);
        // A parade that is over offers no seats, whatever its AvailableCount still says.
        availabilityLabel.Initialize(count, isOver ? 0 : participation.Parade.AvailableCount, showCommonNumber: true);
    }
}
