using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>The clothes in the cabin. Asking for a costume never owned adds an entry with none of it.</summary>
public class CostumeItemCollection : List<CostumeItemModel>
{
    public CostumeItemCollection()
    {
    }

    /// <summary>Throws when the tables lack a costume or its colour.</summary>
    public CostumeItemCollection(List<Data.CostumeItem> costumes)
        : base(costumes.Select(static costume => new CostumeItemModel(costume)))
    {
    }

    /// <summary>All that takes room in the cabin. Default clothes don't.</summary>
    public int TotalAmount => this.Sum(static item => item.MstCostume.IsDefaultCostume ? 0 : item.TotalAmount);

    /// <summary>What is there to be given away. The entries are the same objects.</summary>
    public CostumeItemCollection Avilable
    {
        get
        {
            var available = new CostumeItemCollection();
            available.AddRange(FindAll(static item => item is { TotalAmount: > 0, MstCostume.IsDefaultCostume: false }));
            return available;
        }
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

    /// <summary>Throws for a colour in which the costume isn't made.</summary>
    public int AmountOfColor(MstCostume costume, MstCostumeColor costumeColor) =>
        FindByMstCostume(costume).AmountOfColor(costumeColor);

    /// <inheritdoc cref="AmountOfColor"/>
    public void IncreaseAmount(MstCostume mstCostume, MstCostumeColor mstColor, int amount) =>
        FindByMstCostume(mstCostume).IncreaseAmount(mstColor, amount);

    /// <inheritdoc cref="AmountOfColor"/>
    public void DecreaseAmount(MstCostume mstCostume, MstCostumeColor mstColor, int amount) =>
        FindByMstCostume(mstCostume).DecreaseAmount(mstColor, amount);

    /// <summary>So many more fit into the player's cabin.</summary>
    public bool CanObtain(int amount) => (Game.User.Facilities.CostumeCabin?.Capacity ?? 0) - TotalAmount >= amount;

    /// <summary>A copy whose amounts can be changed freely.</summary>
    public CostumeItemCollection Clone()
    {
        var clone = new CostumeItemCollection();
        clone.AddRange(this.Select(static item => item.Clone()));
        return clone;
    }

    /// <summary>Takes the clothes from the server anew.</summary>
    public Promise<Unit> Reload() => CostumeApi.Index()
        .Done(costumes =>
        {
            var items = new CostumeItemCollection(costumes);
            Clear();
            AddRange(items);
        })
        .AsUnit();

    /// <summary>
    /// Exchanges the avatar's clothes for others from here. The avatar itself still wears the old ones when the promise
    /// resolves; the caller dresses it.
    /// </summary>
    public Promise<Unit> ChangeCostume(AvatarModel avatar, MstCostume mstCostume, MstCostumeColor mstColor) =>
        CostumeApi.ChangeCostume(avatar, mstCostume, mstColor).Done(_ =>
        {
            IncreaseAmount(avatar.costume.Mst, avatar.costume.Color, 1);
            DecreaseAmount(mstCostume, mstColor, 1);
        });
}
