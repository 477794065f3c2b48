using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the system tells of the voyage while the player looks elsewhere. The ids are those of the voyage and its events.</summary>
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
            LocalNotificationManager.SetNotification(type, Localization.Get(key), (int)coming.RemainedStartTime.TotalSeconds, coming.Id);
        }

        if (!voyage.IsArrival)
        {
            var city = voyage.VoyageEvents.Exists(static e => e.IsRetire) ? Game.Mst.Cities[0] : voyage.ToCity;
            var text = string.Format(Localization.Get("Voyage.Complete.Notification"), city.Name);
            LocalNotificationManager.SetNotification(NotificationModel.Type.VoyageArrival, text, (int)(voyage.ArrivalAt - GameTime.Now).TotalSeconds, voyage.Id);
        }
    }

    private void ClearNotification()
    {
        tradeShip.Voyage.VoyageEvents.ForEach(static e => LocalNotificationManager.CancelNotification(e.Id));
        LocalNotificationManager.CancelNotification(tradeShip.Voyage.Id);
    }
}
