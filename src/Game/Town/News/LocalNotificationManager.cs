using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Lets the system tell the player what has happened in the town behind the player's back. What it has shown is gone when the player is
/// back.
/// </summary>
public class LocalNotificationManager : SingletonBehaviour<LocalNotificationManager>
{
    /// <summary>All that is to come, by number, whether the player wants to hear of it or not.</summary>
    private static readonly Dictionary<int, Notice> notices = [];

    /// <summary>Titles every message.</summary>
    private static string appName = "";

    public void Initialize(string appName) => LocalNotificationManager.appName = appName;

    /// <summary>After so many seconds. One with the same number that still waits is replaced.</summary>
    public static void SetNotification(string message, int fireDateSecond, int id) => Platform.Notifications.Schedule(fireDateSecond, id, appName, message);

    /// <summary>
    /// Announces something that the player wants to hear of, unless it falls into the silent hours. One with the same number that still waits
    /// is out of date in either case.
    /// </summary>
    public static void SetNotification(NotificationModel.Type type, string message, int fireDateSecond, int id)
    {
        DropPast();
        notices[id] = new Notice(type, message, GameTime.Now.AddSeconds(fireDateSecond));
        AnnounceIfWanted(type, message, fireDateSecond, id);
    }

    /// <summary>Lets new settings count for what was begun before them, too.</summary>
    public static void FollowSettings()
    {
        DropPast();
        foreach (var (id, notice) in notices)
        {
            AnnounceIfWanted(notice.Type, notice.Message, (int)(notice.At - GameTime.Now).TotalSeconds, id);
        }
    }

    public static void CancelNotification(int id)
    {
        notices.Remove(id);
        Platform.Notifications.Cancel(id);
    }

    public static void CancelAllNotification()
    {
        notices.Clear();
        Platform.Notifications.CancelAll();
    }

    protected override void SingleAwake()
    {
        notices.Clear();
        Platform.Notifications.ClearShown();
        Platform.Notifications.SetFocus(true);
    }

    protected override void OnApplicationPause(bool paused)
    {
        Platform.Notifications.SetFocus(!paused);
        if (!paused)
        {
            Platform.Notifications.ClearShown();
        }
    }

    private static void DropPast()
    {
        foreach (var (id, notice) in notices)
        {
            if (notice.At <= GameTime.Now)
            {
                notices.Remove(id);
            }
        }
    }

    private static void AnnounceIfWanted(NotificationModel.Type type, string message, int seconds, int id)
    {
        if (Game.User.notification.Check(type) && !NotificationModel.CheckSilentTime(seconds))
        {
            SetNotification(message, seconds, id);
        }
        else
        {
            Platform.Notifications.Cancel(id);
        }
    }

    private sealed record Notice(NotificationModel.Type Type, string Message, GameTime At);
}
