#nullable disable // What the document leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A pack of crystals in the platform's store.</summary>
public struct MstInAppProduct
{
    public int id;
    public int platform;
    public string productId;
    public int amount;
    public int bonusAmount;
    public int price;
    public bool enabled;
    public string assetPath;
    public string iosAttributionCode;
    public string androidAttributionCode;
    public string conversionSku;
    public Model.MstInAppProductEnums.Category category;
}

/// <summary>Sale values of an item or costume: stall, shopping cart, balloon.</summary>
public struct MstProduct
{
    public int id;
    public string productType;
    public int productId;
    public int kioskMinMoney;
    public int kioskMaxMoney;
    public int kioskDefaultMoney;
    public int shoppingCartMoney;
    public int balloonRankPoint;
    public int balloonPoint;
    public int balloonExpPoint;
    public int balloonMoney;
    public int balloonRequiredLevel;
    public bool shoppingCartFlg;
    public KioskSellStyle kioskSellStyle;
}

/// <summary>An entry of the field shop.</summary>
public struct MstShop
{
    public int id;
    public int purchasableId;
    public Model.MstShopEnums.Categories category;
    public int mstSeriesId;
    public int displayOrder;
    public int? iconDisplayLevel;
    public bool isGift;
    public string description;
    public string imagePath;
    public GameTime? startAt;
    public GameTime? endAt;
    public MstShopConfig[] configs;
    public bool playable;
    public bool connectable;
    public Model.MstShopEnums.SubCategories subCategory;
    public bool recommendation;
}

/// <summary>Price and number allowed from a level on.</summary>
public struct MstShopConfig
{
    public int requiredLevel;
    public int displayLevel;
    public int allowedAmount;
    public int? money;
    public int? crystal;
}

/// <summary>A family of decorations.</summary>
public struct MstSeries
{
    public int id;
    public string name;
}

/// <summary>Terms of the shopping carts, in seconds.</summary>
public struct MstShoppingCart
{
    public int firstFreeRentalSpan;
    public int freeRentalSpan;
    public int returningSpan;
    public int freeRentalRecoverSpan;
    public MstShoppingCartSetting[] settings;
}

/// <summary>One rental offer.</summary>
public struct MstShoppingCartSetting
{
    public int id;
    public int price;
    public int extendPrice;
    public int span;
}
