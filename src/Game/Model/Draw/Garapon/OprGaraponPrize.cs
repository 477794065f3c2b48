using Marrowby;

namespace Model;

/// <summary>Something that the drum can give: coins, an item or a decoration.</summary>
public interface IOprGaraponPrize
{
    int Id { get; }

    /// <summary>Of a record that holds several things, the first of coins, item and decoration.</summary>
    OprGaraponPrize.Categories Category { get; }

    int Money { get; }

    MstItem? MstItem { get; }

    int ItemAmount { get; }

    MstFacility? MstDecorationFacility { get; }

    int DecorationFacilityAmount { get; }

    GaraponRarity Rarity { get; }

    /// <summary>Empty for a prize that is nothing.</summary>
    string ImagePath { get; }
}

/// <inheritdoc cref="IOprGaraponPrize"/>
public sealed class OprGaraponPrize(Data.OprGaraponPrize data) : IOprGaraponPrize
{
    public enum Categories
    {
        None = 0,
        Money = 1,
        Item = 2,
        Facility = 3,
    }

    public int Id => data.id;

    public Categories Category =>
        Money > 0 ? Categories.Money
        : MstItem is not null && ItemAmount > 0 ? Categories.Item
        : MstDecorationFacility is not null && DecorationFacilityAmount > 0 ? Categories.Facility
        : Categories.None;

    public int Money => data.money;

    public MstItem? MstItem { get; } = data.mstItemId < 1 ? null : MstItem.FindById(data.mstItemId);

    public int ItemAmount => data.itemAmount;

    public MstFacility? MstDecorationFacility { get; } = data.mstDecorationFacilityId < 1 ? null : MstFacility.FindByID(data.mstDecorationFacilityId);

    public int DecorationFacilityAmount => data.decorationFacilityAmount;

    public GaraponRarity Rarity => data.rarity;

    public string ImagePath => Category switch
    {
        Categories.Money => MstItemAndAmount.CoinDummy(Money).MstItem!.ImagePath,
        Categories.Item => MstItem!.ImagePath,
        Categories.Facility => MstShop.FindByFacilityID(MstDecorationFacility!.Id)?.ImagePath ?? "",
        _ => "",
    };

    /// <summary>Null while the prizes aren't loaded, and for one that the campaign no longer has.</summary>
    public static IOprGaraponPrize? Find(int id) => Game.Opr.Garapon.Prizes?.FirstOrDefault(prize => prize.Id == id);

    internal static InvalidOperationException NoPrize() => new("有効な景品が指定されていません");
}
