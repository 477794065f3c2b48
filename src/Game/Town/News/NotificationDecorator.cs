/*
 * Turns a kind of facility into what a notice about it needs: the setting that allows it, the
 * localized message and the number it is scheduled under. Pens and expeditions each have three
 * parallel switches, whose results fit the parameters of LocalNotificationManager.SetNotification.
 * A new kind needs an arm in all three of its group, or the one left out throws.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Words and numbers of notices. Throws for kinds of facilities that announce nothing.</summary>
public static class NotificationDecorator
{
    /// <summary>
    /// The member's name ends the key, so Egg asks for NotificationSettingWindow.SettingItem.Egg;
    /// renaming a member changes the text that is looked up. TypeCount itself and values above it
    /// throw.
    /// </summary>
    public static string SettingTitleText(NotificationModel.Type type) => type < NotificationModel.Type.TypeCount
        ? Localization.Get("NotificationSettingWindow.SettingItem." + type)
        : throw new ArgumentOutOfRangeException(nameof(type), "未登録のTypeがある");

    // ---- Pens

    public static NotificationModel.Type StockFarmType(FacilityCategory category) => category switch
    {
        FacilityCategory.Poultry => NotificationModel.Type.Egg,
        FacilityCategory.Pasture => NotificationModel.Type.Milk,
        FacilityCategory.Sheepfold => NotificationModel.Type.Wool,
        _ => throw NoStockFarm(),
    };

    /// <summary>
    /// The switch picks only the key, and an unfit category throws before any text is looked up.
    /// </summary>
    public static string StockFarmMessage(FacilityCategory category) => Localization.Get(category switch
    {
        FacilityCategory.Poultry => "StockFarm.Chicken.Notification",
        FacilityCategory.Pasture => "StockFarm.Cow.Notification",
        FacilityCategory.Sheepfold => "StockFarm.Seep.Notification",
        _ => throw NoStockFarm(),
    });

    /// <summary>
    /// The number belongs to the category, not to a single building: a second notice for Poultry
    /// replaces one that still waits.
    /// </summary>
    public static int StockFarmId(FacilityCategory category) => category switch
    {
        FacilityCategory.Poultry => NotificationModel.EggNotificationID,
        FacilityCategory.Pasture => NotificationModel.MilkNotificationID,
        FacilityCategory.Sheepfold => NotificationModel.WoolNotificationID,
        _ => throw NoStockFarm(),
    };

    // ---- Expeditions

    public static NotificationModel.Type ExplorerType(FacilityCategory category) => category switch
    {
        FacilityCategory.Mountain => NotificationModel.Type.Mountain,
        FacilityCategory.Sea => NotificationModel.Type.Sea,
        FacilityCategory.Mine => NotificationModel.Type.Mine,
        _ => throw NoExpedition(),
    };

    public static string ExplorerMessage(FacilityCategory category) => Localization.Get(category switch
    {
        FacilityCategory.Mountain => "Mountain.Notification",
        FacilityCategory.Sea => "Sea.Notification",
        FacilityCategory.Mine => "Mine.Notification",
        _ => throw NoExpedition(),
    });

    /// <summary>
    /// Scheduling and cancelling must use the same number, so take it from here for both.
    /// </summary>
    public static int ExplorerId(FacilityCategory category) => category switch
    {
        FacilityCategory.Mountain => NotificationModel.MountainNotificationID,
        FacilityCategory.Sea => NotificationModel.SeaNotificationID,
        FacilityCategory.Mine => NotificationModel.MineNotificationID,
        _ => throw NoExpedition(),
    };

    /// <summary>
    /// Returns the exception instead of throwing it, so that a switch arm can throw it as an
    /// expression. The parameter's name is a literal because this method has no such parameter.
    /// </summary>
    private static ArgumentOutOfRangeException NoStockFarm() => new("category", "牧場以外では使わないでください");

    private static ArgumentOutOfRangeException NoExpedition() => new("category", "海・山・採掘場以外では使わないでください");
}
