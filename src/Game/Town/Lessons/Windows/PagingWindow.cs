using Marrowby.Engine;

namespace Marrowby;

/// <summary>Pages side by side, turned by arrows or by a swipe. It can be closed from the last one on.</summary>
public abstract class PagingWindow : TutorialBaseWindow
{
    [Authored("Holds the pages.")]
    protected Container grid = null!;

    [Authored("Brings one of them into the middle.")]
    private SnapToChild snapper = null!;

    [Authored("Which page of how many.")]
    protected Label pageNumberLabel = null!;

    [Authored("Leads to the page before.")]
    protected SceneObject leftPager = null!;

    [Authored("Leads to the next page.")]
    protected SceneObject rightPager = null!;

    [Authored]
    protected Label title = null!;

    [Authored("Turns the pages.")]
    protected ScrollView scrollView = null!;

    [Authored]
    protected SceneObject closeButton = null!;

    private int currentPage = 1;

    protected int PageCount => grid.Object.ChildCount;

    public void OnTapLeftPager() => Turn(-1);

    public void OnTapRightPager() => Turn(1);

    /// <summary>One page back. On the first one it closes a window that has a way out by now; otherwise it asks whether to end the game.</summary>
    public override bool OnEscapeKeyPress(bool animation)
    {
        if (disableBackButton || IsAnimating)
        {
            return false;
        }

        if (currentPage > 1)
        {
            Turn(-1);
        }
        else if (MayLeave || closeButton.IsActiveSelf)
        {
            OnCloseButtonClicked();
        }
        else
        {
            ApplicationExit.ConfirmExit();
        }

        return true;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        snapper.ChildCentered = OnSliderOnCenter;
    }

    /// <summary>A page comes into the middle.</summary>
    protected virtual void OnSliderOnCenter(SceneObject page)
    {
        currentPage = page.SiblingIndex + 1;
        UpdatePageNumberLabel();
        UpdatePager();
    }

    protected virtual void UpdatePageNumberLabel() => pageNumberLabel.Text = $"{currentPage}/{PageCount}";

    protected virtual void UpdatePager()
    {
        leftPager.SetActive(currentPage > 1);
        rightPager.SetActive(currentPage < PageCount);
        if (currentPage >= PageCount)
        {
            closeButton.SetActive(true);
        }
    }

    /// <summary>Lays the pages out. A single one doesn't move.</summary>
    protected void ShowPages()
    {
        grid.Reposition();
        scrollView.ResetPosition();
        scrollView.Enabled = PageCount > 1;
        UpdatePageNumberLabel();
        UpdatePager();
    }

    private void Turn(int step)
    {
        var next = currentPage - 1 + step;
        if (next >= 0 && next < PageCount)
        {
            snapper.CenterOn(grid.Object.GetChild(next));
        }
    }
}
