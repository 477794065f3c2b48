/*
 * Schedules one notification for each event still to come and one for the arrival, and cancels
 * them by the same ids. CreateVoyageObservers sets them after its timers. Clearing takes the ids
 * from the voyage as it stands, so Change clears before it sends its request, while the old events
 * are still in the model.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the system tells of the voyage while the player looks elsewhere.</summary>
public partial class TradeVoyageController
{
    private void SetNotification()
    {
        var voyage = tradeShip.Voyage;

        // The arrival has a notification of its own.
        foreach (var coming in voyage.VoyageEvents.Where(static e => !e.IsStarted && !e.IsComplete))
        {
            var (type, key) = coming.IsBrokenShip || coming.IsOutOfFuel
                ? (NotificationModel.Type.VoyageImpossible, "Voyage.Impossible.Notification")
                : (NotificationModel.Type.VoyageEvent, "Voyage.Happening.Notification");
            // The cast drops the fraction, so 90.7 seconds become 90. Base plus event id is what
            // ClearNotification cancels by.
            LocalNotificationManager.SetNotification(type, Localization.Get(key), (int)coming.RemainedStartTime.TotalSeconds, NotificationModel.VoyageEventNotificationID + coming.Id);
        }

        if (!voyage.IsArrival)
        {
            // One retire event is enough to name the first city of the list instead of ToCity.
            var city = voyage.VoyageEvents.Exists(static e => e.IsRetire) ? Game.Mst.Cities[0] : voyage.ToCity;
            var text = string.Format(Localization.Get("Voyage.Complete.Notification"), city.Name);
            LocalNotificationManager.SetNotification(NotificationModel.Type.VoyageArrival, text, (int)(voyage.ArrivalAt - GameTime.Now).TotalSeconds, NotificationModel.VoyageNotificationID + voyage.Id);
        }
    }

    private void ClearNotification()
    {
        // Goes through started and completed events too, since an event may have started after its
        // notification was set.
        tradeShip.Voyage.VoyageEvents.ForEach(static e => LocalNotificationManager.CancelNotification(NotificationModel.VoyageEventNotificationID + e.Id));
        LocalNotificationManager.CancelNotification(NotificationModel.VoyageNotificationID + tradeShip.Voyage.Id);
    }
}
