using Marrowby.Engine;
using Model;

namespace Marrowby;

// The player hears of the next crop that is ripe.
public partial class PlowFieldFacility
{
    private static readonly EndTimes endTimes = new(
        static () => FacilityManager.Instance.CollectSlotModel(FacilityCategory.Field),
        static seconds => LocalNotificationManager.SetNotification(NotificationModel.Type.Crops, Localization.Get("Crops.Notification"), seconds, NotificationModel.CropsNotificationID),
        static () => LocalNotificationManager.CancelNotification(NotificationModel.CropsNotificationID));

    /// <summary>Something has begun to grow or is off a field, or the player turns to something else.</summary>
    public static void SetNotification()
    {
        if (SceneContext.IsHome)
        {
            endTimes.AnnounceNext();
        }
    }

    public override void OnCollected()
    {
        base.OnCollected();
        SetNotification();
    }
}
