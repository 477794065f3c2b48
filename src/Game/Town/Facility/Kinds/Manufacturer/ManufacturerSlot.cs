using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that is being made in a workshop. The player hears when it is ready.</summary>
public class ManufacturerSlot : FacilitySlot
{
    public ManufacturerFacility? Manufacturer => Facility as ManufacturerFacility;

    public override void Initialize(UtilityFacilityBase facility, FacilitySlotModel? facilitySlotModel)
    {
        base.Initialize(facility, facilitySlotModel);
        if (IsUtilizing)
        {
            SetNotification();
        }
    }

    public override void OnUtilize(MstItemRecipe mstItemRecipe, AvatarModel avatarModel)
    {
        base.OnUtilize(mstItemRecipe, avatarModel);
        SetNotification();
    }

    public override void OnChopTime(int needCrystal, Action<int, Vector3> applyMethod)
    {
        LocalNotificationManager.CancelNotification(NotificationID);
        base.OnChopTime(needCrystal, applyMethod);
    }

    protected virtual string? ProductName => ProducingItem?.Name;

    private int NotificationID => NotificationModel.ManufacturerNotificationID + unchecked((int)SlotModel!.id);

    /// <summary>Does nothing for what was ready before the town was loaded: a player who looks elsewhere would hear of every single piece.</summary>
    private void SetNotification()
    {
        if (SceneContext.IsHome && SlotModel!.endAt > GameTime.Now)
        {
            LocalNotificationManager.SetNotification(
                NotificationModel.Type.Manufacturer,
                string.Format(Localization.Get("Manufacturer.Notification"), ProductName),
                (int)(SlotModel.endAt - GameTime.Now).TotalSeconds,
                NotificationID);
        }
    }
}
