using LocalDataBase;
using Model;
using SQLite;

namespace Marrowby;

/// <summary>The "new" badge of an article of the field shop.</summary>
public class ShopRecord : SqliteRecodeBase<ShopRecord>
{
    /// <summary>The id of the shop's row, not of what it sells.</summary>
    [Indexed]
    public int itemId { get; set; }

    /// <summary>The badge is off until the article is recorded again.</summary>
    public bool showedNewIcon { get; set; }

    /// <summary>How long the badge shows; never when null.</summary>
    public string? endAt { get; set; }

    public static ShopRecord? FindByItemId(int itemId) => DataService.FindBy<ShopRecord>(nameof(itemId), itemId);
}

/// <summary>
/// Articles are new for a day when a level unlocks more of them or when the player gets one, until the player buys it or can't
/// own more.
/// </summary>
public class ShopStorage : BaseSQLiteStorage<ShopRecord>
{
    private const int badgeHours = 24;

    // Screens ask for every cell that they show, so the table is read once after each change.
    private static Dictionary<int, ShopRecord>? tableChach;
    private static bool isRefresh;

    public static ShopRecord FindOrCreate(int itemId) => ShopRecord.FindByItemId(itemId) ?? Stored(new ShopRecord { itemId = itemId });

    /// <summary>The article is new from now on.</summary>
    public static void Record(MstShop shop) => Change(shop.Id, static record =>
    {
        record.endAt = EndOfBadge();
        record.showedNewIcon = false;
    });

    public static void HideNewIcon(MstShop shop) => Change(shop.Id, static record => record.showedNewIcon = true);

    public static bool ShouldShowNewIcon(MstShop shop)
    {
        if (tableChach is null || isRefresh)
        {
            tableChach = ShopRecord.Table.ToDictionary(static record => record.itemId);
            isRefresh = false;
        }

        return tableChach.GetValueOrDefault(shop.Id) is { showedNewIcon: false, endAt: { } endAt } && GameTime.Parse(endAt) > GameTime.Now;
    }

    public static bool ShouldShowNewIconExists(List<MstShop> shops) => shops.Exists(ShouldShowNewIcon);

    /// <summary>What the player's level has unlocked is new, unless the player owns as much of it as is allowed.</summary>
    public static void Restore(UserModel user)
    {
        isRefresh = true;
        if (user.Level == 1)
        {
            return;
        }

        Transaction.Execute(() =>
        {
            foreach (var shop in MstShop.FindAllByRequiredLevel(user.Level))
            {
                Change(shop.Id, record =>
                {
                    record.endAt = EndOfBadge();
                    record.showedNewIcon = AmountOf(shop, user) >= shop.AllowedAmount(user.Level);
                });
            }
        });
    }

    /// <summary>The player has risen: what the new levels unlock is new. Badges of decorations stay, all others go.</summary>
    public static void Refresh(int beforeLevel, int afterLevel)
    {
        if (beforeLevel <= 0 || beforeLevel >= afterLevel)
        {
            return;
        }

        Transaction.Execute(() =>
        {
            var known = ShopRecord.Table.ToDictionary(static record => record.itemId);
            foreach (var shop in MstShop.FindAllWIthoutDecoration())
            {
                known.GetValueOrDefault(shop.Id)?.Delete();
            }

            isRefresh = true;
            for (var level = beforeLevel + 1; level <= afterLevel; level++)
            {
                MstShop.FindAllByRequiredLevel(level).ForEach(Record);
            }
        });
    }

    private static void Change(int itemId, Action<ShopRecord> change)
    {
        var record = FindOrCreate(itemId);
        change(record);
        record.Save();
        isRefresh = true;
    }

    private static string EndOfBadge() => GameTime.Now.AddHours(badgeHours).ToString();

    /// <summary>Animals count by the room that their pens have for them.</summary>
    private static int AmountOf(MstShop shop, UserModel user) => shop.Category == MstShopEnums.Categories.Animal
        ? user.Facilities.GetOrCreateFacilities(shop.PurchasableId).Sum(static pen => pen.Capacity)
        : user.AmountOfHavingFacility(shop.PurchasableId);
}
