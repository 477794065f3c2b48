using Marrowby.Engine;

namespace Marrowby;

/// <summary>Slides of a step. Closing it ends the step.</summary>
public class SlidableWindow : PagingWindow
{
    private List<SceneObject> sliderContents = [];

    /// <summary>Without pages it only shows its title, and can be closed at once.</summary>
    public void Initialize(string title, List<SceneObject> sliderContents)
    {
        this.title.Text = title;
        this.sliderContents = sliderContents;
        closeButton.SetActive(false);
        foreach (var page in sliderContents)
        {
            Util.InstantiateTo(grid.Object, page);
        }

        ShowPages();
    }

    public override bool OnEscapeKeyPress(bool animation)
    {
        if (sliderContents.Count != 1 || disableBackButton || IsAnimating)
        {
            return base.OnEscapeKeyPress(animation);
        }

        OnCloseButtonClicked();
        return true;
    }

    protected override void OnGone() => TutorialManager.Instance.CompleteOneStep();
}
