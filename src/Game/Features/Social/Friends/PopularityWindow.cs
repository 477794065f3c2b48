/*
 * Shows a user's numbers of friends, bookmarks and visitors under a title with the nickname. The
 * labels are written once, in Initialize, and don't follow later changes.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What makes a town popular.</summary>
public class PopularityWindow : WindowUI
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label friendCountLabel = null!;

    [Authored("Players who have put a bookmark on the town.")]
    private Label bookmarkedCountLabel = null!;

    [Authored]
    private Label visitorCountLabel = null!;

    public void Initialize(UserModel user)
    {
        var popularity = user.popularity;
        titleLabel.Text = string.Format(Localization.Get("PopularityWindow.Title"), user.Nickname);
        // The invariant culture groups digits alike in all languages: 12345 becomes "12,345", and
        // 0 stays "0".
        friendCountLabel.Text = popularity.friendCount.ToString("#,0", CultureInfo.InvariantCulture);
        bookmarkedCountLabel.Text = popularity.bookmarkedCount.ToString("#,0", CultureInfo.InvariantCulture);
        visitorCountLabel.Text = popularity.visitorCount.ToString("#,0", CultureInfo.InvariantCulture);
    }
}
