using Model;

namespace Marrowby;

/// <summary>What is different at the mountain, the sea and the mine.</summary>
/// <param name="Animation">How people move there.</param>
/// <param name="Title">Above the window while they are away.</param>
/// <param name="StartSound">Heard when they set out.</param>
public sealed record ExplorationKind(string Animation, string Title, string StartSound)
{
    private static readonly ExplorationKind mountain = new("GoMountain", "ExplorationWindow.MountainTitle", "se_etc_mount");
    private static readonly ExplorationKind sea = new("GoSea", "ExplorationWindow.SeaTitle", "se_etc_see");
    private static readonly ExplorationKind mine = new("GoMine", "ExplorationWindow.MineTitle", "se_etc_mine");

    /// <summary>Throws for a facility without explorers.</summary>
    public static ExplorationKind Of(FacilityCategory category) => category switch
    {
        FacilityCategory.Mountain => mountain,
        FacilityCategory.Sea => sea,
        FacilityCategory.Mine => mine,
        _ => throw new InvalidOperationException("海・山・採掘場以外では使わないでください"),
    };
}
