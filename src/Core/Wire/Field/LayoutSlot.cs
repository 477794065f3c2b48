namespace Marrowby;

/// <summary>A production slot as it was when the layout was saved.</summary>
public struct LayoutSlot
{
    public long id;
    public int facilityId;
    public int? avatarId;
    public int slotNumber;
    public int mstItemRecipeId;
    public GameTime startAt;
    public GameTime endAt;
    public bool completed;
}

/// <summary>The state of a fruit tree in a layout.</summary>
public class LayoutTreeFacility
{
    public int facilityId;
    public bool activated;
    public int totalCollected;
}

/// <summary>How many animals a pen of a layout holds.</summary>
public class LayoutAnimalFacility
{
    public int facilityId;
    public int capacity;
}
