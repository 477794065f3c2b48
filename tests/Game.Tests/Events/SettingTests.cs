/*
 * Changes name, music and notices in the settings windows, then looks at Game.User, at the list of
 * music or at the notices that were heard. Each test enters the town first, and most changes go
 * through a window that must be closed and confirmed before they count. The last test writes to
 * the notification model directly. Wait and Close find a window by the name of its class.
 */
using Model;

namespace Marrowby.Tests;

/// <summary>The settings: what is set stays set, here and on the server.</summary>
public sealed class SettingTests : FlowTest
{
    [Fact]
    public void NameNoticesAndMusicAreKept()
    {
        Enter();
        UIManager.Instance.PresentUI<SettingWindow>();
        var name = Player.WaitFor("nameInput").GetComponent<TextInput>()!;
        Assert.Equal(Game.User.Nickname, name.Value);
        Player.Tap("nameChangeButton");
        Assert.True(name.HasFocus);

        // A name of two spaces is refused: a dialog answers, and once it is closed the field shows
        // the old nickname again.
        name.Value = "  ";
        Player.Tap("nameChangeButton");
        Player.Tap(Localization.Get("Common.Button.Close"));
        // The next dialog has a button with the same text, so this one must be gone before the
        // test looks for that text again.
        Player.WaitForEnd(Localization.Get("Common.Button.Close"));
        Assert.Equal(Game.User.Nickname, name.Value);

        name.Value = "ひなげし";
        Player.Tap("nameChangeButton");
        Player.Tap(Localization.Get("Common.Button.Close"));
        Player.WaitForEnd(Localization.Get("Common.Button.Close"));
        Assert.Equal("ひなげし", Game.User.Nickname);

        Player.Tap("soundButton");
        Player.Tap("bgmToggle");
        Assert.True(BgmManager.Instance.IsMute);
        Player.Tap("playingBgmButton");
        Player.Tap("DropDownListItem");
        Player.WaitForEnd("DropDownListItem");
        Close<SoundSettingWindow>();

        Player.Tap("notificationButton");
        var window = Wait<NotificationSettingWindow>();
        var rows = window.Object.GetComponentsInChildren<NotificationSettingItem>();
        // TypeCount serves as the number of kinds here, and the window must show one row for each.
        Assert.Equal((int)NotificationModel.Type.TypeCount, rows.Count);
        var reset = Player.WaitFor("resetButton").GetComponent<Button>()!;
        window.OnAllOffButton();
        Assert.True(reset.Enabled);
        Player.Tap("closeButton");
        Player.Tap(Localization.Get("NotificationSettingWindow.Close.OK"));
        Player.WaitUntil(() => !window.IsAlive(), "The end of the window");
        Assert.False(Game.User.notification.Check(NotificationModel.Type.Crops));

        IngameController.Instance!.Restart();
        // The old town still counts as loaded right after Restart. Without this wait, WaitForTown
        // could be content with the town that is about to go.
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        WaitForTown();
        Assert.Equal(("ひなげし", false), (Game.User.Nickname, Game.User.notification.Check(NotificationModel.Type.Crops)));
        Assert.Empty(Complaints);
    }

    /// <summary>He reaches no higher rank, whose music would begin by itself.</summary>
    [Fact]
    public void AKingFindsHisOwnMusicAgain()
    {
        Enter();
        // Several ranks may be of the king's category; the one with the lowest level is taken.
        var king = Game.Mst.Ranks.Where(static rank => rank.Category == MstRank.Categories.King).MinBy(static rank => rank.Level)!;
        Game.User.Rank = king;
        UIManager.Instance.PresentUI<SoundSettingWindow>();
        Player.Tap("playingBgmButton");
        Player.WaitFor("DropDownListItem");
        var offered = Scenes.FindFirst<DropDownList>()!.Object.GetComponentsInChildren<Label>().Select(static label => label.Text).ToList();
        // The music of the player's own rank stands at the end of the list.
        Assert.Equal(SoundSettingWindow.CreateRankBgmNameText(king), offered[^1]);
        Assert.Equal(16, offered.Count);

        // One step back closes the list alone.
        Player.Press(Key.Escape);
        Player.WaitForEnd("DropDownListItem");
        Assert.IsType<SoundSettingWindow>(UIManager.Instance.RootNavigationController.TopUI);
    }

    [Fact]
    public void NewSettingsCountForWhatIsUnderWay()
    {
        Enter();
        var notices = HearNotices();
        // Both notices are due in 600 seconds, and the 11 minutes skipped below are 660, so each
        // would be heard unless the settings forbid it.
        LocalNotificationManager.SetNotification(NotificationModel.Type.Mine, "mine", 600, 1);
        LocalNotificationManager.SetNotification(NotificationModel.Type.Sea, "sea", 600, 2);

        // The sample player has everything switched off, and changes it again and again before the time has come.
        Save(isMineWanted: true, isSilent: false);
        Save(isMineWanted: false, isSilent: true);
        // The silence is lifted again but the mine stays unwanted, so only the sea's notice may
        // come. What the silent save held back has to return.
        Save(isMineWanted: false, isSilent: false);
        Host.Skip(TimeSpan.FromMinutes(11));
        Assert.Equal(["sea"], notices);

        void Save(bool isMineWanted, bool isSilent)
        {
            UIManager.Instance.PresentUI<NotificationSettingWindow>().Initialize();
            var window = Wait<NotificationSettingWindow>();
            Host.RunFor(1);
            window.OnToggleNortification(NotificationModel.Type.Sea, true);
            window.OnToggleNortification(NotificationModel.Type.Mine, isMineWanted);
            // The hours are 0 and 0 in each save, so only the flag makes the difference.
            window.OnChangeTime(new NotificationModel(Game.User.notification) { SilentFlg = isSilent, SilentStartHour = 0, SilentEndHour = 0 });
            Player.Tap("closeButton");
            Player.Tap(Localization.Get("NotificationSettingWindow.Close.OK"));
            Player.WaitUntil(() => !window.IsAlive(), "The end of the window");
        }
    }

    /// <summary>As when the first crop is finished for crystals and the next one ripens at night.</summary>
    [Fact]
    public void ANoticeThatMovesIntoTheSilentHoursIsNotHeardAtItsOldTime()
    {
        Enter();
        var notices = HearNotices();
        var settings = Game.User.notification;
        settings.Set(NotificationModel.Type.Mine, true);
        // The silent hour is the one three hours ahead. At 22:15 that is hour 1, with silence from
        // 1 to 2; the remainder by 24 turns an end of 24 into 0.
        var night = GameTime.Now.AddHours(3).Hour;
        (settings.SilentFlg, settings.SilentStartHour, settings.SilentEndHour) = (true, night, (night + 1) % 24);
        LocalNotificationManager.SetNotification(NotificationModel.Type.Mine, "old", 600, 1);
        LocalNotificationManager.SetNotification(NotificationModel.Type.Mine, "heard", 600, 2);
        // It has the same type and last number as "old" and so takes its place, though it falls
        // into the silent hour itself. "heard" has another number and stays.
        LocalNotificationManager.SetNotification(NotificationModel.Type.Mine, "night", 3 * 3600, 1);
        Host.Skip(TimeSpan.FromMinutes(11));
        Assert.Equal(["heard"], notices);
    }

    private T Wait<T>()
        where T : BaseUI
    {
        // Any WindowUI on top ends this wait as well; it is the search by name below that finds
        // the right window.
        Player.WaitUntil(static () => UIManager.Instance.RootNavigationController.AllTopUI is T or WindowUI, typeof(T).Name);
        return Player.WaitFor(typeof(T).Name).GetComponent<T>()!;
    }

    private void Close<T>()
        where T : WindowUI
    {
        Player.Tap("closeButton");
        // Other windows have a closeButton too, so the next step must not begin while this one is
        // still there.
        Player.WaitForEnd(typeof(T).Name);
    }
}
