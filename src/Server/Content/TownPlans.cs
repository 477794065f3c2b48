using Data;

namespace Marrowby.Server;

/// <summary>The authored beginnings of a household.</summary>
public sealed class TownPlans
{
    /// <summary>The empty town in front of the prologue.</summary>
    public required TownPlan BrandNew { get; set; }

    /// <summary>A household of some weeks.</summary>
    public required TownPlan Established { get; set; }
}

/// <summary>The size of the ground in tiles.</summary>
public sealed class MapPlan
{
    public int TileUCount { get; set; }

    public int TileVCount { get; set; }
}

/// <summary>A household as the content describes it.</summary>
public sealed class TownPlan
{
    public required User User { get; set; }

    public List<Avatar> Avatars { get; set; } = [];

    public List<Facility> Facilities { get; set; } = [];

    public List<PlannedFacility> StoredFacilities { get; set; } = [];

    public List<PlannedItem> Items { get; set; } = [];

    public List<CostumeItem> Costumes { get; set; } = [];

    public List<Order> Orders { get; set; } = [];

    public List<Basket> KioskProducts { get; set; } = [];

    public List<RemovedObstacle> Obstacles { get; set; } = [];

    public List<TappedLand> Lands { get; set; } = [];

    public List<Weed> Weeds { get; set; } = [];

    /// <summary>None: the wreck with which every town begins.</summary>
    public Ship? Ship { get; set; }

    /// <summary>People whom the first-run tutorial offers as head of the family.</summary>
    public List<Avatar> HeadAvatarCandidates { get; set; } = [];

    /// <summary>Who lives with the head from the start.</summary>
    public List<Avatar> Relatives { get; set; } = [];

    public List<Avatar> SpouseAvatarCandidates { get; set; } = [];
}

public sealed class PlannedItem
{
    public int MstItemId { get; set; }

    public int Amount { get; set; }
}

public sealed class PlannedFacility
{
    public int MstFacilityId { get; set; }

    public int Amount { get; set; }
}
