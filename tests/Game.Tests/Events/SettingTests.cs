using Marrowby.Engine;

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

        name.Value = "  ";
        Player.Tap("nameChangeButton");
        Player.Tap("とじる");
        Player.WaitForEnd("とじる");
        Assert.Equal(Game.User.Nickname, name.Value);

        name.Value = "ひなげし";
        Player.Tap("nameChangeButton");
        Player.Tap("とじる");
        Player.WaitForEnd("とじる");
        Assert.Equal("ひなげし", Game.User.Nickname);

        Player.Tap("soundButton");
        Player.Tap("bgmToggle");
        Assert.True(BgmManager.Instance.IsMute);
        Player.Tap("playingBgmButton");
        Player.Tap("DropDownListItem");
        Player.WaitForEnd("DropDownListItem");
        Close<SoundSettingWindow>();

        var notices = new List<string>();
        Platform.Notifications = new DesktopNotifications((_, text) => notices.Add(text));
        LocalNotificationManager.SetNotification(NotificationModel.Type.Egg, "An egg", 300, 1);
        Player.Tap("notificationButton");
        var window = Wait<NotificationSettingWindow>();
        var rows = window.Object.GetComponentsInChildren<NotificationSettingItem>();
        Assert.Equal((int)NotificationModel.Type.TypeCount, rows.Count);
        var reset = Player.WaitFor("resetButton").GetComponent<Button>()!;
        window.OnAllOffButton();
        Assert.True(reset.Enabled);
        Player.Tap("closeButton");
        Player.Tap("保存する");
        Player.WaitUntil(() => !window.IsAlive(), "The end of the window");
        Assert.False(Game.User.notification.Check(NotificationModel.Type.Crops));

        // What was to be announced before isn't, until the player wants it again.
        Platform.Notifications.SetFocus(false);
        Host.Skip(TimeSpan.FromMinutes(6));
        Assert.Empty(notices);
        LocalNotificationManager.SetNotification(NotificationModel.Type.Egg, "Another egg", 300, 1);
        Game.User.notification.Set(NotificationModel.Type.Egg, true);
        LocalNotificationManager.ApplySettings();
        Host.Skip(TimeSpan.FromMinutes(6));
        Assert.Equal(["Another egg"], notices);

        IngameController.Instance!.Restart();
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        WaitForTown();
        Assert.Equal(("ひなげし", false), (Game.User.Nickname, Game.User.notification.Check(NotificationModel.Type.Crops)));
        Assert.Empty(Complaints);
    }

    private T Wait<T>()
        where T : BaseUI
    {
        Player.WaitUntil(static () => UIManager.Instance.RootNavigationController.AllTopUI is T or WindowUI, typeof(T).Name);
        return Player.WaitFor(typeof(T).Name).GetComponent<T>()!;
    }

    private void Close<T>()
        where T : WindowUI
    {
        Player.Tap("closeButton");
        Player.WaitForEnd(typeof(T).Name);
    }
}
