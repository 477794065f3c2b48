/*
 * Shows the stall of whoever owns the current town, and at home opens two further pages on top of
 * itself. Initialize fills the products view and, only at home, fetches the bookmarks that the
 * slide page needs.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The baskets of the town's stall. At home it also leads to the stalls of bookmarks, and to who has bought what.</summary>
public class KioskView : KioskPage
{
    [Authored]
    private Label titleLabel = null!;

    [Authored("What a tap on a basket does.")]
    private Label hintLabel = null!;

    [Authored]
    private Button bookmarkKioskButton = null!;

    [Authored]
    private Button historyButton = null!;

    [Authored]
    private KioskProductsView kioskView = null!;

    private List<FriendModel> bookmarks = [];

    public void Initialize(FacilityModel kioskFacility)
    {
        var owner = IngameController.Instance!.User;
        titleLabel.Text = TitleOf(owner.Nickname);
        hintLabel.Text = Localization.Get(SceneContext.IsHome ? "Kiosk.Hint.Home" : "Kiosk.Hint.Guest");
        kioskView.Initialize(kioskFacility, owner.Id);
        bookmarkKioskButton.Object.SetActive(SceneContext.IsHome);
        historyButton.Object.SetActive(SceneContext.IsHome);
        if (SceneContext.IsHome)
        {
            // Off until the bookmarks are there, so that an empty list means that there are none
            // and not that they are still loading.
            bookmarkKioskButton.Enabled = false;
            FriendModel.Bookmarks().AddTo(this).Done(all => (bookmarks, bookmarkKioskButton.Enabled) = (all ?? [], true));
        }
    }

    public void OpenBookmarkKiosk()
    {
        // The slide page needs at least one bookmark, so a message takes its place.
        if (bookmarks.Count == 0)
        {
            ButlerMessagePopup.Generate(
                Localization.Get("Kiosk.ButlerMessagePopup.NoBookmark"), null, Localization.Get("Kiosk.ButlerMessagePopup.BookmarkComment"));
        }
        else if (IsOnTop)
        {
            Push<KioskSlideView>().Initialize(bookmarks);
        }
    }

    public void OpneKioskHistory()
    {
        // Once another page lies on top, a further tap pushes nothing.
        if (IsOnTop)
        {
            Push<KioskHistoryView>().Initialize();
        }
    }
}
