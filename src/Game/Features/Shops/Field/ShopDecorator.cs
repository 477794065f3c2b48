using Model;

namespace Marrowby;

/// <summary>Lists of the decorations that the player holds, and the prices of many pieces at once.</summary>
public static class ShopDecorator
{
    public enum SortType
    {
        /// <summary>What was handled last comes first.</summary>
        Use = 0,

        /// <summary>What came first comes first.</summary>
        Get = 1,
        GetDesc = 2,
        Default = 3,
    }

    /// <summary>Of the shop's store. Like the next one it lasts as long as the program.</summary>
    public static SortInfo sortInfo { get; set; } = new();

    /// <summary>Of what can be recycled.</summary>
    public static SortInfo recycleSortInfo { get; set; } = new();

    /// <summary>The decorations in store, or those that the edited layout has no place for.</summary>
    public static List<MstShop> GetSortedList(SortInfo? info = null)
    {
        info ??= sortInfo;
        var stored = Game.User.StoredFacilities;
        var held = IngameController.Layout?.EditTarget is { } layout
            ? Game.Mst.Shops.Where(row => layout.FindStocks(row.PurchasableId).Count > 0)
            : stored.Select(static entry => MstShop.FindByFacilityID(entry.mstFacilityId)).OfType<MstShop>().Distinct();
        var rows = held.Where(row => GroupOf(row, info) is not null && (info.seriesId < 0 || row.MstSeriesId == info.seriesId)).OrderBy(row => GroupOf(row, info)).ToList();
        return info.type switch
        {
            SortType.Use => [.. rows.OrderByDescending(row => EntryOf(row)?.updatedAt)],
            SortType.Get => [.. rows.OrderBy(row => EntryOf(row)?.createdAt)],
            SortType.GetDesc => [.. rows.OrderByDescending(row => EntryOf(row)?.createdAt)],
            _ => [.. rows.OrderBy(static row => row.Id)],
        };

        StoredFacilityModel? EntryOf(MstShop row) => stored.Find(entry => entry.mstFacilityId == row.PurchasableId);
    }

    /// <summary>Those of them that are worth points.</summary>
    public static List<MstShop> GetSortedRecycleList(SortInfo info) => GetSortedList(info).FindAll(static row => row.MstFacility?.MstGaraponPoint?.Point > 0);

    /// <summary>The series of what lies in store.</summary>
    public static List<MstSeries> GetHavingMstSeriesList() =>
    [
        .. Game.Mst.Shops.Where(static row => Game.User.StoredFacilities.AmountOfFacility(row.PurchasableId) > 0)
            .Select(static row => Game.Mst.Series.Find(series => series.Id == row.MstSeriesId)).OfType<MstSeries>().Distinct(),
    ];

    /// <summary>All pieces cost what the next one costs. -1 when coins can't pay for it.</summary>
    public static int CalcBulkMoneyPrice(int amount, MstShop shop) => Times(amount, shop.Price(ShopContent.HavingAmount(shop)));

    /// <summary>The price of so many pieces in crystals; all cost what the next one costs.</summary>
    public static int CalcBulkCrystalPrice(int amount, MstShop shop) => Times(amount, shop.Crystal(ShopContent.HavingAmount(shop)));

    /// <summary>What is paid: coins where they will do.</summary>
    public static (int Price, bool IsCrystal) CalcBulkPrice(int amount, MstShop shop) =>
        CalcBulkMoneyPrice(amount, shop) is >= 0 and var money ? (money, false) : (CalcBulkCrystalPrice(amount, shop), true);

    private static int Times(int amount, int price) => price < 1 ? -1 : amount * price;

    /// <summary>The place of its kind in a list; null when that kind isn't wanted.</summary>
    private static int? GroupOf(MstShop row, SortInfo info) => row.SubCategory switch
    {
        MstShop.SubCategories.Trophy => info.isTrophy ? 1 : null,
        MstShop.SubCategories.Fence => info.isFence ? 2 : null,
        MstShop.SubCategories.Road => info.isFloor ? 3 : null,
        _ => info.isDeco && row.IsDecoration ? 0 : null,
    };

    /// <summary>Which decorations a list shows, and in which order.</summary>
    public class SortInfo
    {
        public bool isDeco = true;
        public bool isTrophy = true;
        public bool isFloor = true;
        public bool isFence = true;
        public SortType type = SortType.Default;

        /// <summary>Below 0: all.</summary>
        public int seriesId = -1;

        /// <summary>Cards with names instead of small pictures.</summary>
        public bool isDetailScroll = true;

        /// <summary>Takes over everything but the size of the cards.</summary>
        public void Update(SortInfo other) =>
            (type, seriesId, isDeco, isTrophy, isFloor, isFence) = (other.type, other.seriesId, other.isDeco, other.isTrophy, other.isFloor, other.isFence);
    }
}
