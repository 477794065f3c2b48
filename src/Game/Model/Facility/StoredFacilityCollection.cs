/*
 * Keeps the count of stored facilities as a list with one entry for each mstFacilityId. Increases
 * go through GetOrCreate, which adds a missing entry, while decreases drop an entry once nothing
 * is left of it. Adding directly to the list skips that lookup, and a second entry of a kind would
 * be missed by Find, which stops at the first.
 */
namespace Marrowby;

/// <summary>What lies in storage, an entry a kind.</summary>
public class StoredFacilityCollection : List<StoredFacilityModel>
{
    public StoredFacilityCollection()
    {
    }

    public StoredFacilityCollection(IEnumerable<StoredFacilityModel> models)
        : base(models)
    {
    }

    public List<StoredFacilityModel> DecoFacilities => FindAll(model => model.MstFacility.IsDecoration);

    public List<StoredFacilityModel> TreeFacilities => FindAll(model => model.MstFacility.IsTree);

    /// <summary>Marks the entry as new, whether it was there or not.</summary>
    public StoredFacilityModel GetOrCreate(int mstFacilityId)
    {
        var model = Find(mstFacilityId);
        if (model is null)
        {
            model = new StoredFacilityModel { mstFacilityId = mstFacilityId };
            Add(model);
        }

        // Both times are set even on an entry that was found, so a kind stored again counts as
        // newly created.
        model.createdAt = model.updatedAt = GameTime.Now;
        return model;
    }

    public void IncreaseAmount(int mstFacilityId, int amount) => GetOrCreate(mstFacilityId).amount += amount;

    public void IncreaseAmount(StoredFacilityModel? model)
    {
        if (model is not null)
        {
            IncreaseAmount(model.mstFacilityId, model.amount);
        }
    }

    /// <summary>An entry without amount leaves. What isn't stored stays so.</summary>
    public void DecreaseAmount(int mstFacilityId, int amount)
    {
        var model = Find(mstFacilityId);
        if (model is null)
        {
            return;
        }

        model.amount -= amount;
        model.updatedAt = GameTime.Now;
        // Taking 5 from 3 leaves -2, so the entry goes and the shortfall isn't carried over.
        if (model.amount < 1)
        {
            Remove(model);
        }
    }

    public void DecreaseAmount(StoredFacilityModel? model)
    {
        if (model is not null)
        {
            DecreaseAmount(model.mstFacilityId, model.amount);
        }
    }

    public int AmountOfFacility(int mstFacilityId) => Find(mstFacilityId)?.amount ?? 0;

    public int AmountOfAllFacility()
    {
        var amount = 0;
        foreach (var model in this)
        {
            amount += model.amount;
        }

        return amount;
    }

    /// <summary>
    /// The entries are copied too, with kind and amount but without id or times.
    /// </summary>
    public StoredFacilityCollection Clone() => new(this.Select(model => model.Clone()));

    private StoredFacilityModel? Find(int mstFacilityId) => Find(model => model.mstFacilityId == mstFacilityId);
}
