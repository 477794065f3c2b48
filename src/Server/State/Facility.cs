using System.Text.Json.Serialization;

namespace Marrowby.Server;

/// <summary>A building, field, pen, tree or ornament that a household owns, as saved and as sent.</summary>
public sealed class Facility
{
    public int Id { get; set; }

    public int MstFacilityId { get; set; }

    public int? AssignedAvatarId { get; set; }

    /// <summary>The next step of growing; none when it is as large as can be.</summary>
    public int? MstFacilityExpansionId { get; set; }

    /// <summary>Room of a store, animals of a pen.</summary>
    public int? Capacity { get; set; }

    public FacilityModelEnums.Direction Direction { get; set; }

    public int? U { get; set; }

    public int? V { get; set; }

    /// <summary>Fruits picked from a tree.</summary>
    public int TotalCollected { get; set; }

    public int? MstFacilityDropId { get; set; }

    public GameTime? OperationalAt { get; set; }

    /// <summary>Opened; for a tree: still standing.</summary>
    public bool Activated { get; set; }

    /// <summary>Since when it lies in storage, without a place; none while it stands.</summary>
    public GameTime? StoredAt { get; set; }

    /// <summary>When it was last taken out of there.</summary>
    public GameTime? TakenAt { get; set; }

    public List<Slot> Slots { get; set; } = [];

    public List<Builder> Builders { get; set; } = [];

    public List<Explorer> Explorers { get; set; } = [];

    [JsonIgnore]
    public bool IsPlaced => U is not null;
}

/// <summary>One piece of work, from its start until the product is taken away.</summary>
public sealed class Slot
{
    public long Id { get; set; }

    public int FacilityId { get; set; }

    /// <summary>None for fruit: it ripens by itself.</summary>
    public int? AvatarId { get; set; }

    public int SlotNumber { get; set; }

    public int MstItemRecipeId { get; set; }

    public GameTime StartAt { get; set; }

    public GameTime EndAt { get; set; }

    public bool Completed { get; set; }

    public SlotSupplement? Supplement { get; set; }
}

public sealed class SlotSupplement
{
    public int MstCostumeColorId { get; set; }
}

public sealed class Builder
{
    public int AvatarId { get; set; }

    public int FacilityId { get; set; }

    public GameTime StartAt { get; set; }

    public GameTime EndAt { get; set; }

    public double Velocity { get; set; }

    /// <summary>The avatar has gone home. Builders stay on record until the building is opened: without them it looks untouched.</summary>
    public bool Released { get; set; }
}

public sealed class Explorer
{
    public int Id { get; set; }

    public int AvatarId { get; set; }

    public int FacilityId { get; set; }

    public int MstItemRecipeId { get; set; }

    public int? MstFacilityDropId { get; set; }

    public bool ObtainReceipt { get; set; }

    public bool DropReceipt { get; set; }

    public bool UseTool { get; set; }

    public GameTime ReturnAt { get; set; }

    /// <summary>The avatar is home and has its skill points.</summary>
    public bool Released { get; set; }
}

/// <summary>How many pieces of one kind lie in storage; the client knows them by number, not one by one.</summary>
public sealed record StoredFacility(int Id, int MstFacilityId, int Amount, GameTime CreatedAt, GameTime UpdatedAt);
