/*
 * Lists the tutorials that the manager can find for the player and opens one again when its button
 * is tapped. Initialize fills the page with a button for each, and each button keeps its own
 * tutorial.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>All that has been explained to the player, to be read again.</summary>
public class SupplementalTutorialAgainView : WindowPage
{
    [Authored("An explanation.")]
    private Prefab againButton = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored("Nothing has been explained yet.")]
    private SceneObject emptyLabel = null!;

    /// <param name="speechLebel">What the butler says beside the list.</param>
    public void Initialize(Label? speechLebel)
    {
        var tutorials = TutorialManager.Instance;
        // A lookup may give null, and OfType drops those while keeping the sorted order. Three
        // models of which one isn't found give two buttons.
        var seen = tutorials.GetSortedSupplementalTutorialModels().Select(model => tutorials.FindSupplementalTutorial(model.category)).OfType<SupplementalTutorial>().ToList();
        seen.ForEach(tutorial => againButton.InstantiateTo<SupplementalTutorialAgainButton>(grid.Object).Initialize(tutorial));
        emptyLabel.SetActive(seen.Count == 0);
        // The grid is arranged after the buttons are in it, and the scroll position is reset after
        // that, when the content has its final layout.
        grid.Reposition();
        scrollView.ResetPosition();
        // The default words serve both when there is no guest and when the guest has no message
        // for this page. The menu restores its own words when it resumes.
        speechLebel?.Text = ButlerMenuWindow.Guest?.tutorialMessage ?? Localization.Get("ButlerMenu.SupplementalTutorialAgain.Message");
    }
}

/// <summary>Shows one explanation again. That changes nothing.</summary>
public class SupplementalTutorialAgainButton : Component
{
    [Authored]
    private Label buttonLabel = null!;

    private SupplementalTutorial supplementalTutorial = null!;

    public void Initialize(SupplementalTutorial tutorial) => (supplementalTutorial, buttonLabel.Text) = (tutorial, tutorial.title);

    public void OnButtonTap() => supplementalTutorial.ShowOnly();
}
