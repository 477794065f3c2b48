using Model;

namespace Marrowby;

/// <summary>
/// The facilities of the town on the screen: makes their objects, knows those on the field, and keeps the player's data in
/// step with them.
/// </summary>
public partial class FacilityManager : SingletonBehaviour<FacilityManager>
{
    // Those on the field in the order in which they were put there, mock-ups while they stand.
    private readonly List<FacilityBase> facilities = [];

    /// <summary>Facilities of the town shown, which may be a neighbour's.</summary>
    private readonly FacilityCollection facilityCollection = [];

    /// <summary>None before it stands.</summary>
    public MyHouseFacility? MyHouse => Find<MyHouseFacility>();

    public FacilityBase? School => FindByCategory(FacilityCategory.School);

    public FacilityBase? Nursery => FindByCategory(FacilityCategory.Nursery);

    public void PutToField(FacilityBase facility)
    {
        facilities.Add(facility);
        FarmRoot.Instance.Put(facility);
    }

    public void RemoveFromField(FacilityBase facility)
    {
        facilities.Remove(facility);
        FarmRoot.Instance.Remove(facility);
    }

    // ---- What the player owns

    public void AddToCollection(FacilityModel model)
    {
        facilityCollection.Add(model);
        Game.User.AddFacility(model);
    }

    /// <summary>In other towns the player's own facilities stay, because theirs may have the ids of the neighbour's.</summary>
    public void RemoveFromCollection(FacilityModel model)
    {
        facilityCollection.Remove(model);
        if (SceneContext.IsHome)
        {
            Game.User.Facilities.Remove(model);
        }
    }

    /// <summary>Placed out of storage.</summary>
    public void SetToCollection(FacilityModel model)
    {
        facilityCollection.Add(model);
        Game.User.SetFacility(model);
    }

    /// <summary>Put back into storage.</summary>
    public void UnsetFromCollection(FacilityModel model)
    {
        facilityCollection.Remove(model);
        Game.User.UnsetFacility(model);
    }

    /// <summary>The player has been given decorations; they lie in storage.</summary>
    public void AddPresentDecoration(int mstFacilityId, int amount) => Game.User.StoredFacilities.IncreaseAmount(mstFacilityId, amount);

    // ---- Finding

    public FacilityBase? Find(Predicate<FacilityBase> pred) => facilities.Find(pred);

    private FacilityBase? FindByCategory(FacilityCategory category) => facilities.Find(facility => facility.MstData?.Category == category);

    public List<FacilityBase> FindAll(Predicate<FacilityBase> pred) => facilities.FindAll(pred);

    /// <summary>The first one of a kind.</summary>
    public T? Find<T>()
        where T : class
    {
        foreach (var facility in facilities)
        {
            if (facility is T found)
            {
                return found;
            }
        }

        return null;
    }

    public List<T> FindAll<T>(Predicate<T>? pred = null)
        where T : class
    {
        var found = new List<T>();
        foreach (var facility in facilities)
        {
            if (facility is T one && pred?.Invoke(one) != false)
            {
                found.Add(one);
            }
        }

        return found;
    }

    public FacilityModel? FindModelById(int facilityId) => facilityCollection.Find(model => model.id == facilityId);

    public FacilityModel? FindModelByMstFacilityId(int mstFacilityId) => facilityCollection.Find(model => model.mstFacilityId == mstFacilityId);

    /// <summary>Everything that is made, or waits to be fetched, at the facilities of a kind.</summary>
    public List<FacilitySlotModel> CollectSlotModel(FacilityCategory category)
    {
        var slots = new List<FacilitySlotModel>();
        foreach (var model in facilityCollection)
        {
            if (model.MstFacility.Category == category)
            {
                slots.AddRange(model.slots);
            }
        }

        return slots;
    }

    /// <summary>
    /// Whether a facility fits on a tile: all of its footprint must be free plain ground, where the facility itself doesn't
    /// count. Without an object it is taken to face front.
    /// </summary>
    public static bool IsPutable(MstFacility mstFacility, GridUV uv, FacilityBase? facility)
    {
        var size = facility?.GetGridSize() ?? new GridUV(mstFacility.SizeU, mstFacility.SizeV);
        for (var u = uv.u; u < uv.u + size.u; u++)
        {
            for (var v = uv.v; v < uv.v + size.v; v++)
            {
                if (FarmRoot.Territory.GetAttribute(u, v)?.GetTileType(facility) != TerritoryTileType.PLAIN)
                {
                    return false;
                }
            }
        }

        return true;
    }
}
