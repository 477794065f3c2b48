using Marrowby.Engine;

namespace Marrowby;

/// <summary>Slides of a step. Closing it ends the step.</summary>
public class SlidableWindow : PagingWindow
{
    /// <summary>Without pages it only shows its title, and can be closed at once.</summary>
    public void Initialize(string title, List<SceneObject> sliderContents)
    {
        this.title.Text = title;
        closeButton.SetActive(false);
        foreach (var page in sliderContents)
        {
            Util.InstantiateTo(grid.Object, page);
        }

        ShowPages();
    }

    protected override void OnGone() => TutorialManager.Instance.CompleteOneStep();
}
