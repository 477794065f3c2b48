/*
 * Walks through the bookmarked stalls with a single products view that is filled anew at each
 * step. Both arrows go through SlideView, which moves the index round the ring; name and page then
 * change at once, while baskets and head follow with the server's answer.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The stalls of the player's bookmarks, one after the other. After the last comes the first.</summary>
public class KioskSlideView : KioskPage
{
    [Authored("The head of the family whose stall it is.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private SceneObject leftButton = null!;

    [Authored]
    private SceneObject rightButton = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored("Which stall of how many.")]
    private Label pageLabel = null!;

    [Authored]
    private KioskProductsView showView = null!;

    [Authored("Lets the baskets come in from the side.")]
    private Animator slider = null!;

    private List<FriendModel> bookmarks = [];
    /// <summary>
    /// Index of the stall shown, starting at 0, and not a count; the page label adds 1.
    /// </summary>
    private int bookmarkCount;

    /// <summary>Needs at least one.</summary>
    public void Initialize(List<FriendModel> bookmarks)
    {
        this.bookmarks = bookmarks;
        leftButton.SetActive(bookmarks.Count > 1);
        rightButton.SetActive(bookmarks.Count > 1);
        showView.OnOwnerKnown = head => iconView.GenerateIcon(head ?? DummyAvatarModelFactory.Create(DummyType.Minister, 1)!);
        CreateKioskView();
    }

    public void SlideLeft() => SlideView(-1, "FromLeft");

    public void SlideRight() => SlideView(1, "FromRight");

    public void VisitNeighbor() => Visit(bookmarks[bookmarkCount].User.Id);

    private void SlideView(int step, string motion)
    {
        // Adding the count keeps the sum from going below zero: of 5 stalls, left from 0 gives (0
        // - 1 + 5) % 5 = 4, and right from 4 gives 10 % 5 = 0.
        bookmarkCount = (bookmarkCount + step + bookmarks.Count) % bookmarks.Count;
        CreateKioskView();
        slider.Play(motion);
    }

    private void CreateKioskView()
    {
        var owner = bookmarks[bookmarkCount].User;
        titleLabel.Text = TitleOf(owner.Nickname);
        pageLabel.Text = string.Format(Localization.Get("Common.Pager.PageText"), bookmarkCount + 1, bookmarks.Count);
        // The former owner's head must not stay beside the new name while the answer is awaited.
        iconView.ReleaseIcon();
        showView.Initialize(null, owner.Id);
    }
}
