using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Lets the system tell the player what has happened in the town behind the player's back. What it has shown is gone when the player is
/// back.
/// </summary>
public class LocalNotificationManager : SingletonBehaviour<LocalNotificationManager>
{
    /// <summary>Titles every message.</summary>
    private static string appName = "";

    public void Initialize(string appName) => LocalNotificationManager.appName = appName;

    /// <summary>After so many seconds. One with the same number that still waits is replaced.</summary>
    public static void SetNotification(string message, int fireDateSecond, int id) => Platform.Notifications.Schedule(fireDateSecond, id, appName, message);

    /// <summary>Announces something that the player wants to hear of, unless it falls into the silent hours.</summary>
    public static void SetNotification(NotificationModel.Type type, string message, int fireDateSecond, int id)
    {
        if (Game.User.notification.Check(type) && !NotificationModel.CheckSilentTime(fireDateSecond))
        {
            SetNotification(message, fireDateSecond, id);
        }
    }

    public static void CancelNotification(int id) => Platform.Notifications.Cancel(id);

    public static void CancelAllNotification() => Platform.Notifications.CancelAll();

    protected override void SingleAwake()
    {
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
}
