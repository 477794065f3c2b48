using Marrowby;

namespace Model;

/// <summary>A saved arrangement of the town, with what its facilities held when it was saved.</summary>
public class LayoutModel(Data.Layout data)
{
    /// <summary>A list of the caller's own.</summary>
    public List<LayoutPosition> CopiedPositions => [.. data.positions];

    /// <summary>The facility is owned but not placed there.</summary>
    public bool ContainsInStocks(int facilityId) => data.stocks.Exists(stock => stock.facilityId == facilityId);

    /// <summary>What is owned but not placed there.</summary>
    /// <summary>Empty until the player names the plan.</summary>
    public string? Name => data.name;

    public int LayoutNumber => data.layoutNumber;

    /// <summary>The town looks like this plan.</summary>
    public bool Active => data.active;

    public List<LayoutStock> FindStocks(int mstFacilityId) => data.stocks.FindAll(stock => stock.mstFacilityId == mstFacilityId);

    public List<LayoutSlot> FindSlots(int facilityId) => data.slots.FindAll(slot => slot.facilityId == facilityId);

    public LayoutTreeFacility? FindTreeFacility(int facilityId) => data.treeFacilities.Find(tree => tree.facilityId == facilityId);

    public LayoutAnimalFacility? FindAnimalFacility(int facilityId) => data.animalFacilities.Find(pen => pen.facilityId == facilityId);
}
