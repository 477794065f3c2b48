/*
 * Maps the category of a facility to the name of a movement set, which FamilyMember uses at work
 * and on the way there.
 */
using Model;

namespace Marrowby;

/// <summary>With which movements and tools people work at each kind of facility.</summary>
public static class WorkMoves
{
    /// <summary>
    /// A category not named here gets the manufacturer's set, so a new one works without an entry.
    /// </summary>
    public static string SetFor(FacilityCategory category) => category switch
    {
        FacilityCategory.Field => "Watering",
        FacilityCategory.Poultry or FacilityCategory.Pasture or FacilityCategory.Sheepfold or FacilityCategory.Stable => "Feed",
        FacilityCategory.Mountain => "GoMountain",
        FacilityCategory.Sea => "GoSea",
        FacilityCategory.Mine => "GoMine",
        FacilityCategory.FeedMill => "WorkingFeedMill",
        FacilityCategory.Blacksmith or FacilityCategory.Smelter => "WorkingSmithy",
        _ => "WorkingManufacturer",
    };
}
