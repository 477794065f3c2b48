/*
 * Shows and hides the event plates and the object that holds them. The SetActive method of each
 * event records what is wanted, then UpdateEventSummaries works out what shows, and CloseUp lays
 * out the grid and turns the whole object off when neither summaries nor the guest's plate is
 * active. The parade, balloon and business plates keep the wish in their own active flag, while
 * the guest's is kept in isGiftedWanted.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What is going on in the town: parade, balloon, trains, a gifted guest. Each event fills its own plate.</summary>
public class EventSummary : Component
{
    [Authored("Holds the plates of all events but the guest's.")]
    private SceneObject summaries = null!;

    [Authored("Closes the gaps between the plates.")]
    private Container grid = null!;

    [Authored]
    private SceneObject paradeSummary = null!;

    [Authored]
    private SceneObject balloonSummary = null!;

    [Authored]
    private SceneObject businessSummary = null!;

    [Authored]
    private SceneObject giftedSummary = null!;

    /// <summary>
    /// Kept apart from the plate's own flag, since the plate is also hidden during layout editing
    /// and has to come back afterwards.
    /// </summary>
    private bool isGiftedWanted;

    public SceneObject ParadeSummary => paradeSummary;

    public SceneObject BalloonSummary => balloonSummary;

    public SceneObject BusinessSummary => businessSummary;

    public SceneObject GiftedSummary => giftedSummary;

    public void UpdateEventSummaries()
    {
        // The plates' own flags are asked, because they hold even while summaries is off;
        // otherwise hidden summaries could never come back.
        summaries.SetActive(SceneContext.IsHome && !Game.User.InTutorial
            && (balloonSummary.IsActiveSelf || businessSummary.IsActiveSelf || paradeSummary.IsActiveSelf));
        giftedSummary.SetActive(SceneContext.IsHome && isGiftedWanted);
        CloseUp();
    }

    public void SetActiveBalloonSummary(bool isActive) => SetActive(balloonSummary, isActive);

    public void SetActiveBusinessSummary(bool isActive) => SetActive(businessSummary, isActive);

    public void SetActiveParadeSummary(bool isActive) => SetActive(paradeSummary, isActive);

    public void SetActiveGiftedSummary(bool enable)
    {
        isGiftedWanted = enable;
        UpdateEventSummaries();
    }

    /// <summary>Nothing but the tools is shown while the town is rearranged.</summary>
    public void SetActiveLayoutEdit(bool isActive)
    {
        summaries.SetActive(!isActive);
        giftedSummary.SetActive(!isActive && isGiftedWanted);
        CloseUp();
    }

    /// <summary>What is empty leaves no gap.</summary>
    private void CloseUp()
    {
        grid.Reposition();
        Object.SetActive(summaries.IsActiveSelf || giftedSummary.IsActiveSelf);
    }

    private void SetActive(SceneObject summary, bool isActive)
    {
        summary.SetActive(isActive);
        UpdateEventSummaries();
    }
}
