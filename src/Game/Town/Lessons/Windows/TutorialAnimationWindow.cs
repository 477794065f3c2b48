using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows how something is done. It can be closed when that was seen once, which ends the step.</summary>
public class TutorialAnimationWindow : TutorialBaseWindow
{
    [Authored]
    private Label title = null!;

    [Authored("Where the animation plays.")]
    private SceneObject grid = null!;

    [Authored]
    private SceneObject closeButton = null!;

    private SceneObject? animationObj;

    /// <summary>Without an animation it can be closed at once.</summary>
    public void Initialize(string title, SceneObject? animationPrefab)
    {
        this.title.Text = title;
        if (animationPrefab is null)
        {
            return;
        }

        animationObj = Util.InstantiateTo(grid, animationPrefab);
        animationObj.GetComponent<TutorialAnimation>()!.animationEnd = AnimationEnd;
        animationObj.SetActive(false);
        closeButton.SetActive(false);
    }

    public void AnimationEnd() => closeButton.SetActive(true);

    public override bool OnEscapeKeyPress(bool animation)
    {
        if (disableBackButton || IsAnimating || !closeButton.IsActiveSelf)
        {
            return false;
        }

        OnCloseButtonClicked();
        return true;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        animationObj?.SetActive(true);
    }

    protected override void OnGone() => TutorialManager.Instance.CompleteOneStep();
}
