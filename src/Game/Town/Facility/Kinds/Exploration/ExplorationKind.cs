using Model;

namespace Marrowby;

/// <summary>What is different at the mountain, the sea and the mine.</summary>
/// <param name="Animation">How people move there.</param>
/// <param name="Title">Above the window while they are away.</param>
/// <param name="StartSound">Heard when they set out.</param>
public sealed record ExplorationKind(
    string Animation, NotificationModel.Type NotificationType, int NotificationId, string NotificationText, string Title, string StartSound)
{
    private static readonly ExplorationKind mountain = new(
        "GoMountain", NotificationModel.Type.Mountain, 12000, "Mountain.Notification", "ExplorationWindow.MountainTitle", "se_etc_mount");

    private static readonly ExplorationKind sea = new(
        "GoSea", NotificationModel.Type.Sea, 13000, "Sea.Notification", "ExplorationWindow.SeaTitle", "se_etc_see");

    private static readonly ExplorationKind mine = new(
        "GoMine", NotificationModel.Type.Mine, 11000, "Mine.Notification", "ExplorationWindow.MineTitle", "se_etc_mine");

    /// <summary>Throws for a facility without explorers.</summary>
    public static ExplorationKind Of(FacilityCategory category) => category switch
    {
        FacilityCategory.Mountain => mountain,
        FacilityCategory.Sea => sea,
        FacilityCategory.Mine => mine,
        _ => throw new InvalidOperationException("海・山・採掘場以外では使わないでください"),
    };
}
