using Model;

namespace Marrowby;

/// <summary>
/// The facilities of a town, in order and by kind. Only the operations written out here keep both alike; the plain list
/// operations change the order alone.
/// </summary>
public class FacilityCollection : List<FacilityModel>
{
    private readonly Dictionary<int, List<FacilityModel>> dictionary = [];

    public FacilityCollection()
    {
    }

    public FacilityCollection(IEnumerable<FacilityModel> models)
        : base(models) => CreateDictionary(this);

    public FacilityModel? Silo => FindByCategory(FacilityCategory.Silo);

    public FacilityModel? Barn => FindByCategory(FacilityCategory.Barn);

    public FacilityModel? Church => FindByCategory(FacilityCategory.Church);

    public FacilityModel? CostumeCabin => FindByCategory(FacilityCategory.CostumeCabin);

    public FacilityModel? Kiosk => FindByCategory(FacilityCategory.Kiosk);

    public FacilityModel? OrderBoard => FindByCategory(FacilityCategory.Board);

    public FacilityModel? Workshop => FindByCategory(FacilityCategory.Workshop);

    public FacilityModel? MyHouse => FindByCategory(FacilityCategory.House);

    public FacilityModel? University => FindByCategory(FacilityCategory.University);

    public void CreateDictionary(IEnumerable<FacilityModel> models)
    {
        dictionary.Clear();
        foreach (var model in models)
        {
            GetOrCreateFacilities(model.mstFacilityId).Add(model);
        }
    }

    /// <summary>All facilities of a kind.</summary>
    public List<FacilityModel> GetOrCreateFacilities(int mstFacilityId)
    {
        if (!dictionary.TryGetValue(mstFacilityId, out var facilities))
        {
            dictionary[mstFacilityId] = facilities = [];
        }

        return facilities;
    }

    /// <summary>Puts the facility at the end, and nowhere else. Null is ignored.</summary>
    public new void Add(FacilityModel? model)
    {
        if (model is null)
        {
            return;
        }

        Remove(model);
        GetOrCreateFacilities(model.mstFacilityId).Add(model);
        base.Add(model);
    }

    public new void AddRange(IEnumerable<FacilityModel> models)
    {
        foreach (var model in models)
        {
            Add(model);
        }
    }

    /// <summary>Removes all that have the facility's id; one without id only leaves the order. Null is ignored.</summary>
    public new void Remove(FacilityModel? model)
    {
        if (model is null)
        {
            return;
        }

        if (model.IsNew)
        {
            base.Remove(model);
            return;
        }

        GetOrCreateFacilities(model.mstFacilityId).Remove(model);
        RemoveAll(other => other.id == model.id);
    }

    public new void Clear()
    {
        base.Clear();
        dictionary.Clear();
    }

    public int AmountOfFacility(int mstFacilityID) => GetOrCreateFacilities(mstFacilityID).Count;

    /// <summary>One of that kind that isn't on the field.</summary>
    public FacilityModel? FindUnset(int mstFacilityId) => Find(model => model.mstFacilityId == mstFacilityId && model.IsUnseted);

    private FacilityModel? FindByCategory(FacilityCategory category) =>
        Find(model => model.MstFacility.Category == category);
}
