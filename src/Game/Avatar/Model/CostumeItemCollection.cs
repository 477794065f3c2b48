using Model;

namespace Marrowby;

/// <summary>The clothes in the cabin. Asking for a costume never owned adds an entry with none of it.</summary>
public class CostumeItemCollection : List<CostumeItemModel>
{
    public CostumeItemCollection()
    {
    }

    /// <summary>Throws when the tables lack a costume or its colour.</summary>
    public CostumeItemCollection(List<Data.CostumeItem> costumes)
        : base(costumes.Select(costume => new CostumeItemModel(costume)))
    {
    }

    public CostumeItemModel FindByMstCostume(MstCostume mstCostume)
    {
        var item = Find(item => item.MstCostume == mstCostume);
        if (item is null)
        {
            item = new CostumeItemModel(mstCostume);
            Add(item);
        }

        return item;
    }
}
