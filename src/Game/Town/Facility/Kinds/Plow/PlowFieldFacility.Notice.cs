using Marrowby.Engine;

namespace Marrowby;

// The player hears of the next crop that is ripe.
public partial class PlowFieldFacility
{
    private static readonly EndTimes endAtList = new(
        static seconds => LocalNotificationManager.SetNotification(NotificationModel.Type.Crops, Localization.Get("Crops.Notification"), seconds, NotificationModel.CropsNotificationID),
        static () => LocalNotificationManager.CancelNotification(NotificationModel.CropsNotificationID));

    public void SetNotification(GameTime endAt)
    {
        if (SceneContext.IsHome)
        {
            endAtList.Add(endAt);
        }
    }

    public override void OnCollected()
    {
        base.OnCollected();
        endAtList.AnnounceNext();
    }

    /// <summary>The crop of this field is finished early.</summary>
    public void CancelNotification() => endAtList.Remove(FacilitySlot.SlotModel!.endAt);
}
