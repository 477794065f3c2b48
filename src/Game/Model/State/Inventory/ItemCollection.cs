using Model;

namespace Marrowby;

/// <summary>
/// The player's belongings, an entry an item. Asking for an item never owned adds an entry with none of it.
/// </summary>
public class ItemCollection : List<ItemModel>
{
    public ItemCollection()
    {
    }

    public ItemCollection(IEnumerable<ItemModel> models)
        : base(models)
    {
    }

    /// <summary>Puts the entry at the end, and nowhere else. Null is ignored.</summary>
    public new void Add(ItemModel? model)
    {
        if (model is not null)
        {
            base.Remove(model);
            base.Add(model);
        }
    }

    /// <summary>Null is ignored.</summary>
    public new void Remove(ItemModel? model)
    {
        if (model is not null)
        {
            base.Remove(model);
        }
    }

    public ItemModel FindByMstID(int mstItemID)
    {
        foreach (var item in this)
        {
            if (item.mstItemId == mstItemID)
            {
                return item;
            }
        }

        var ungained = new ItemModel { mstItemId = mstItemID, isUngained = true };
        Add(ungained);
        return ungained;
    }

    public int AmountOfItem(int mstItemId) => FindByMstID(mstItemId).amount;

    public void ObtainItem(int mstItemId, int amount) => FindByMstID(mstItemId).IncreaseAmount(amount);

    /// <summary>Takes all or nothing; too few is an error of the caller.</summary>
    public void UseItem(int mstItemID, int amount)
    {
        var item = FindByMstID(mstItemID);
        if (item.IsEnough(amount))
        {
            item.DecreaseAmount(amount);
        }
        else
        {
            Debug.LogError("item is not enough !");
        }
    }

    /// <summary>All ingredients are there.</summary>
    public bool IsEnough(MstItemRecipe mstItemRecipe) =>
        mstItemRecipe.Ingredients.TrueForAll(ingredient => FindByMstID(ingredient.MstItemId).IsEnough(ingredient.Amount));

    /// <summary>There is room for more in the place where the item is kept: the barn, or for everything else the silo.</summary>
    public bool CanObtain(MstItem mstItem, int amount)
    {
        var facilities = Game.User.Facilities;
        return mstItem.Stored == ItemStoreType.InBarn
            ? facilities.Barn!.Capacity >= amount + BarnCount()
            : facilities.Silo!.Capacity >= amount + SiloCount();
    }

    public ItemCollection BarnItems() => TypeSort(ItemsIn(ItemStoreType.InBarn));

    public ItemCollection SiloItems() => TypeSort(ItemsIn(ItemStoreType.InSilo));

    public int BarnCount() => CountIn(ItemStoreType.InBarn);

    public int SiloCount() => CountIn(ItemStoreType.InSilo);

    public ItemCollection WorkshopItems() => new(FindAll(IsInWorkshop));

    /// <summary>Counts patterns, however many there are of each.</summary>
    public int WorkshopCount() => this.Count(IsInWorkshop);

    /// <summary>By kind, then by id. Other kinds are left out. Without argument, all belongings.</summary>
    public ItemCollection TypeSort(IEnumerable<ItemModel>? items) => new((items ?? this)
        .Where(item => DisplayOrder(item) >= 0)
        .OrderBy(DisplayOrder)
        .ThenBy(item => item.mstItemId));

    /// <summary>A copy to try changes on.</summary>
    public ItemCollection Clone() => new(ConvertAll(item => new ItemModel
    {
        id = item.id,
        amount = item.amount,
        mstItemId = item.mstItemId,
        isUngained = item.isUngained,
    }));

    /// <summary>Below 0 for what isn't shown, also for an item that the tables lack.</summary>
    private static int DisplayOrder(ItemModel item) => Array.IndexOf(StorageRules.Kinds, item.Mst?.Type);

    private static bool IsInWorkshop(ItemModel item) =>
        item.Mst?.Stored is ItemStoreType.InCostumeCabin or ItemStoreType.InEvtCostumeCabin;

    private List<ItemModel> ItemsIn(ItemStoreType store) => FindAll(item => item.Mst?.Stored == store);

    private int CountIn(ItemStoreType store)
    {
        var count = 0;
        foreach (var item in this)
        {
            if (item.amount > 0 && item.Mst?.Stored == store && DisplayOrder(item) >= 0)
            {
                count += item.amount;
            }
        }

        return count;
    }
}
