/*
 * Sends the player's notice settings as one form: the silent hours first, then a field for each
 * kind.
 */
using Marrowby;
using R3;

namespace Api;

public sealed class NotificationApi : ServerApi
{
    public static Promise<Unit> UpdateNotification(Data.Notification data, List<Data.NotificationParam> kinds)
    {
        var form = new HTTPForm
        {
            { "silent_flg", Text(data.silentFlg) },
            { "silent_start_hour", data.silentStartHour },
            { "silent_end_hour", data.silentEndHour },
        };
        foreach (var kind in kinds)
        {
            // The switch is read only now, so the form carries its latest value.
            form.Add(kind.key, Text(kind.getter()));
        }

        return Patch("/api/user/notification", form).AsUnit();
    }

    /// <summary>
    /// ToString would give True and False with capitals.
    /// </summary>
    private static string Text(bool value) => value ? "true" : "false";
}
