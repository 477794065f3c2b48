using Marrowby;

namespace Model;

/// <summary>An article of the field shop: a facility, an animal for a pen, a tree or a decoration.</summary>
public sealed class MstShop(Data.MstShop data) : MstShopEnums, IIdentifiedModel
{
    private MstFacility? facility;

    public int Id => data.id;

    /// <summary>The facility sold; for an animal, the pen into which it goes.</summary>
    public int PurchasableId => data.purchasableId;

    public Categories Category => data.category;

    public int MstSeriesId => data.mstSeriesId;

    /// <summary>Larger comes first.</summary>
    public int DisplayOrder => data.displayOrder;

    /// <summary>The level from which it shows; null for always.</summary>
    public int? IconDisplayLevel => data.iconDisplayLevel;

    /// <summary>Only given, never sold.</summary>
    public bool IsGift => data.isGift;

    public string Description => data.description;

    public string ImagePath => data.imagePath;

    public GameTime? StartAt => data.startAt;

    public GameTime? EndAt => data.endAt;

    /// <summary>Steps with rising required level and allowed amount.</summary>
    public List<MstShopConfig> Configs { get; } = data.configs.ToModels(config => new MstShopConfig(config));

    /// <summary>Avatars play with it.</summary>
    public bool Playable => data.playable;

    public bool Connectable => data.connectable;

    public SubCategories SubCategory => data.subCategory;

    public bool IsRecommendation => data.recommendation;

    public MstFacility? MstFacility => facility ??= Model.MstFacility.FindByID(PurchasableId);

    /// <summary>An animal has its name from the pen.</summary>
    public string Name => Category == Categories.Animal ? MstFacility!.SlotConfig.name : MstFacility!.Name;

    public bool IsDecoration => Category == Categories.Decoration;

    /// <summary>What the sisters at the drum give for one; 0 when they don't take it.</summary>
    public int RecyclePoint => MstFacility?.MstGaraponPoint?.Point ?? 0;

    public static MstShop? FindByID(int id) => Game.Mst.Shops.FindById(id);

    /// <summary>The article that sells a facility, never an animal for it.</summary>
    public static MstShop? FindByFacilityID(int facilityId) =>
        Game.Mst.Shops.Find(row => row.PurchasableId == facilityId && row.Category != Categories.Animal);

    public static List<MstShop> CollectDecoration() => Game.Mst.Shops.FindAll(row => row.IsDecoration);

    public static List<MstShop> FindAllAvailableByCategory(Categories category) =>
        Game.Mst.Shops.FindAll(row => row.Category == category && row.IsAvailable());

    /// <summary>The articles of which exactly this level unlocks one or more pieces.</summary>
    public static List<MstShop> FindAllByRequiredLevel(int requiredLevel) =>
        Game.Mst.Shops.FindAll(row => row.Configs.Exists(config => config.RequiredLevel == requiredLevel));

    public static List<MstShop> FindAllWIthoutDecoration() => Game.Mst.Shops.FindAll(row => !row.IsDecoration);

    /// <summary>The step that prices the next piece; the last one goes on for ever. Null when the article has none.</summary>
    public MstShopConfig? CurrentShopConfig(int havingAmount) =>
        Configs.Find(config => config.AllowedAmount > havingAmount) ?? Configs.LastOrDefault();

    public int Price(int havingAmount) => CurrentShopConfig(havingAmount)?.Money ?? 0;

    public int Crystal(int havingAmount) => CurrentShopConfig(havingAmount)?.Crystal ?? 0;

    public bool IsCrystalOnly(int havingAmount) => CurrentShopConfig(havingAmount) is { Money: null, Crystal: not null };

    /// <summary>How many a player of that level may own.</summary>
    public int AllowedAmount(int userLevel) => ShopRules.AllowedAmount(data.configs, userLevel);

    public bool CanPurchase(int userLevel, int currentAmount) => currentAmount < AllowedAmount(userLevel);

    public bool IsLimitedByTime() => StartAt.HasValue || EndAt.HasValue;

    /// <summary>On sale now: the start belongs to the sale, the end doesn't.</summary>
    public bool IsAvailable() => !IsLimitedByTime() || ShopRules.IsOnSale(data, GameTime.Now);
}
