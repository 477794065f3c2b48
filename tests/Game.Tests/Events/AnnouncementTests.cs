/*
 * Walks through the news window from the list to a notice and back, and tests the rule by which
 * news open by themselves. CanDisplayAnnouncement weighs the start times of the news against the
 * date of the last look, which the preferences keep for each player. Entering the town refreshes
 * that date.
 */
namespace Marrowby.Tests;

/// <summary>News in their window, and when it opens by itself.</summary>
public sealed class AnnouncementTests : FlowTest
{
    [Fact]
    public void ANoticeIsReadAndTheListIsThereAgain()
    {
        Enter();

        // The news that opened by themselves are gone with the next frame.
        Player.WaitForEnd("AnnouncementBannerListItem");
        UIManager.Instance.PresentUI<AnnouncementWindow>();
        var first = Player.WaitFor("AnnouncementBannerListItem").GetComponent<AnnouncementBannerListItem>()!;
        Player.Tap("AnnouncementBannerListItem");
        Player.WaitFor("withBannerDescription");
        Assert.False(Player.Sees("AnnouncementBannerListItem"));
        Player.Tap("backButton");
        // The very item seen before becomes active again, so the list was hidden and not rebuilt.
        Player.WaitUntil(() => first.Object.IsActive, "The list");
        Player.Tap("occasionTab");
        Player.WaitFor(Localization.Get("Opr.News.balloon.Title"));
        Player.Tap("AnnouncementBannerListItem");
        Player.Tap("goToSeeButton");
        Player.WaitUntil(static () => IngameCamera.Instance.Object.Position.X < 0, "The way to the balloon");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void NewsOpenByThemselvesWhenTheyAreNewOrAfterSixHours()
    {
        Enter();
        // A negative number gives a start in the future, and such news don't open.
        AnnouncementModel News(double hoursAgo) => new(new Data.Announcement { title = "", imagePath = "", startAt = GameTime.Now.AddHours(-hoursAgo) });
        bool Opens(params AnnouncementModel[] news) => AnnouncementModel.CanDisplayAnnouncement([.. news]);

        Assert.False(Opens());
        Assert.False(Opens(News(1)));
        Player.Host.RunFor(10);
        // These are five seconds old and the last look was at least ten seconds ago, so they count
        // as new.
        Assert.True(Opens(News(5d / 3600)));
        Assert.False(Opens(News(1), News(-1)));
        // Seven hours exceed the six, so even news from 100 hours ago open again.
        Preferences.SetString(AppConfig.PlayerPrefsKeyPrefix + "Checked Announcement Date" + Game.User.Id, GameTime.Now.AddHours(-7).ToString());
        Assert.True(Opens(News(100)));
    }
}
