/*
 * Lays the slides of one set side by side under a grid and moves that grid left by one slide width
 * per page. An InitializeFor method picks the set and the child, and Initialize creates the slides
 * and shows the first. A tap, a flick or a confirmed gender starts the slide through
 * OnTapRightPager; OnSliderFinished then raises currentPage and UpdateView brings labels and
 * buttons in line. The gender page hides the pager and ignores flicks, so that only the answer
 * leads on from it.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells a piece of the gifted child's story, slide by slide. There is no way back, and only the last slide closes it.</summary>
public class GiftedSlideWindow : WindowUI
{
    /// <summary>Long enough that the second of two quick taps falls within it: the button that closes comes where the one that leads on was.</summary>
    private const float slideSeconds = 0.35f;

    private readonly List<GiftedSlideContent> slideContents = [];

    [Authored]
    private Label titleLabel = null!;

    [Authored("Holds the slides side by side, and is moved.")]
    private SceneObject grid = null!;

    [Authored("From one slide to the next.")]
    private float slideWidth = 720;

    [Authored]
    private Label pageNumberLabel = null!;

    [Authored]
    private SceneObject rightPagerButton = null!;

    [Authored]
    private SceneObject closeObject = null!;

    [Authored("The knight brings the child.")]
    private List<Prefab> entrySet = [];

    [Authored]
    private List<Prefab> howToPlaySet = [];

    [Authored("Is it a boy or a girl?")]
    private List<Prefab> genderSet = [];

    [Authored("The prince has come.")]
    private List<Prefab> visitSet = [];

    [Authored("The knight fetches it.")]
    private List<Prefab> awaySet = [];

    [Authored("The butler looks after them.")]
    private List<Prefab> awayButlerSet = [];

    [Authored("It is back.")]
    private List<Prefab> returnSet = [];

    /// <summary>
    /// Counts from 1: the current slide is at currentPage - 1, and slideContents[currentPage] is
    /// already the next one.
    /// </summary>
    private int currentPage = 1;
    private bool isSliding;

    /// <summary>The player has chosen, and said yes to it.</summary>
    public Action<AvatarModel.Gender>? onSelectGender { get; set; }

    /// <summary>Just before the window closes.</summary>
    public Action? onOkButtonClicked { get; set; }

    /// <summary>
    /// Needs at least one slide, so the set given to Initialize must not be empty.
    /// </summary>
    private GiftedSlideContent Current => slideContents[currentPage - 1];

    public void InitializeForEntry() => Initialize(entrySet, null);

    public void InitializeForGender() => Initialize(genderSet, null);

    public void InitializeForHowToPlay() => Initialize(howToPlaySet, null);

    public void InitializeForVisit() => Initialize(visitSet, Game.User.Gifted.Avatar);

    public void InitializeForAway() => Initialize(awaySet, Game.User.Gifted.Avatar);

    public void InitializeForAwayButler(AvatarModel? gifted) => Initialize(awayButlerSet, gifted);

    public void InitializeForReturn(AvatarModel gifted) => Initialize(returnSet, gifted);

    /// <summary>The next page counts once it has arrived, so that none goes by unread.</summary>
    public void OnTapRightPager()
    {
        // currentPage doesn't rise until the slide has arrived, so a tap in between would aim at
        // the same slide again. On the last page nothing happens.
        if (!isSliding && currentPage < slideContents.Count)
        {
            isSliding = true;
            titleLabel.Text = slideContents[currentPage].Title;
            // With a width of 720, leaving page 1 moves the grid to -720, where the second slide
            // stands, and leaving page 2 moves it to -1440.
            TweenPosition.Begin(grid, slideSeconds, new Vector3(-currentPage * slideWidth, 0, 0)).Finished.Set(OnSliderFinished);
        }
    }

    public void OnFlick(UIFlick.Direction direction)
    {
        if (direction == UIFlick.Direction.Left && !Current.GenderPage)
        {
            OnTapRightPager();
        }
    }

    public void OnOkButtonClicked()
    {
        onOkButtonClicked?.Invoke();
        Close();
    }

    private void Initialize(List<Prefab> set, AvatarModel? gifted)
    {
        foreach (var template in set)
        {
            var slide = template.InstantiateTo<GiftedSlideContent>(grid);
            // The count before the slide is added is its index, which gives 0, 720, 1440 and so on
            // for a width of 720.
            slide.Object.LocalPosition = new Vector3(slideContents.Count * slideWidth, 0, 0);
            slide.Initialize(gifted, SelectGender);
            slideContents.Add(slide);
        }

        UpdateView();
    }

    private void OnSliderFinished()
    {
        isSliding = false;
        currentPage++;
        UpdateView();
    }

    private void UpdateView()
    {
        var isLast = currentPage == slideContents.Count;
        titleLabel.Text = Current.Title;
        pageNumberLabel.Text = slideContents.Count > 1 ? $"{currentPage}/{slideContents.Count}" : "";
        rightPagerButton.SetActive(!isLast && !Current.GenderPage);
        closeObject.SetActive(isLast);
        Current.Show();
    }

    /// <summary>
    /// The listener hears the choice before the page moves, and only after a yes. If the gender
    /// page is the last one, OnTapRightPager does nothing and the close button remains the way out.
    /// </summary>
    private void SelectGender(AvatarModel.Gender gender) => ConfirmWindow.GenerateYesNo(Localization.Get($"Gifted.Comfirm.Gender.{gender}")).onOK = _ =>
    {
        onSelectGender?.Invoke(gender);
        OnTapRightPager();
    };
}
