/*
 * Lays out slides made from prefabs and lets the player turn them one at a time. Initialize must
 * come first, since it creates the slides and fetches the SnapToChild that turning needs. Arrows
 * and swipes only ask that component to centre a slide; its callback then sets the page and
 * refreshes the view.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Slides side by side, turned by arrows or by a swipe. Its button shows from the last one on.</summary>
public class SlidableView : BaseUI
{
    private readonly Subject<Unit> onOk = new();

    [Authored("Holds the slides, and brings one of them into the middle.")]
    private Container grid = null!;

    [Authored("Which slide of how many.")]
    private Label pageNumberLabel = null!;

    [Authored]
    private SceneObject leftPager = null!;

    [Authored]
    private SceneObject rightPager = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private SceneObject okButton = null!;

    private SnapToChild centerOnChild = null!;
    /// <summary>
    /// Counts from 1, while child indices count from 0.
    /// </summary>
    private int currentPage = 1;
    private int sliderCount;

    public Observable<Unit> OnOk => onOk;

    /// <summary>Gives the slides in their order.</summary>
    public IReadOnlyList<T> Initialize<T>(IReadOnlyList<Prefab> sliderContents)
        where T : Component
    {
        var slides = sliderContents.Select(content => content.InstantiateTo<T>(grid.Object)).ToList();
        grid.Reposition();
        scrollView.ResetPosition();
        Setup(slides.Count);
        return slides;
    }

    public void OnTapLeftPager() => TurnTo(currentPage - 1);

    public void OnTapRightPager() => TurnTo(currentPage + 1);

    /// <summary>
    /// A swipe to the left brings the next slide, any other direction the previous one.
    /// </summary>
    public void OnFlick(UIFlick.Direction direction) => TurnTo(currentPage + (direction == UIFlick.Direction.Left ? 1 : -1));

    public void OnOKButton() => onOk.OnNext(Unit.Default);

    private void Setup(int sliderCount)
    {
        this.sliderCount = sliderCount;
        centerOnChild = grid.Object.GetComponent<SnapToChild>()!;
        centerOnChild.ChildCentered = OnSliderOnCenter;
        // Hidden before UpdateView, which keeps the button visible if it finds it so.
        okButton.SetActive(false);
        scrollView.Enabled = sliderCount > 1;
        UpdateView();
    }

    private void OnSliderOnCenter(SceneObject centerObject)
    {
        // Relies on the grid holding nothing but the slides, in page order.
        currentPage = centerObject.SiblingIndex + 1;
        UpdateView();
    }

    private void UpdateView()
    {
        pageNumberLabel.Text = $"{currentPage}/{sliderCount}";
        leftPager.SetActive(currentPage > 1);
        rightPager.SetActive(currentPage < sliderCount);
        // Once shown it stays: of 3 slides, it appears at 3/3 and remains on going back to 2/3. A
        // single slide shows it at once.
        okButton.SetActive(okButton.IsActiveSelf || currentPage >= sliderCount);
    }

    private void TurnTo(int page)
    {
        // Swipes aren't blocked at the ends, so a page of 0 or past the last is ignored here.
        if (page >= 1 && page <= sliderCount)
        {
            centerOnChild.CenterOn(grid.Object.GetChild(page - 1));
        }
    }
}
