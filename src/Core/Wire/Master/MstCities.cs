/*
 * Describes trading cities and what hangs on them as plain rows without methods. MstCity is the
 * hub: products, levels, friendship activations, order sheets and souvenirs point to it by
 * mstCityId, while an ocean route names two cities. Refining has no city id and meets cities only
 * through MstEnhanceCategory. The structs are copied on assignment, but the sealed classes are
 * shared, so a change to one is seen by every holder.
 */
#nullable disable // What the document leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A trading city.</summary>
public struct MstCity
{
    public int id;
    public string name;
    public string description;
    public string assetPath;
    /// <summary>
    /// Text, unlike the whole-number prices of this row, so it has to be parsed before any
    /// reckoning.
    /// </summary>
    public string moneyRate;
    public int skillDiscountBase;
    public int dressCode;
    public string keyword;
    /// <summary>
    /// The same enum as MstEnhanceProduct.category, which lets a city be matched with refinements
    /// without an id.
    /// </summary>
    public MstEnhanceCategory enhanceCategory;
    public int partyBasePrice;
    public int partyAdditionalPrice;
    public int partyBaseCrystal;
    public int partyAdditionalCrystal;
    public int partyRecommendedMaxAge;
    public int partyRecommendedMinAge;
    public string oceanRouteOpenDescription;
    public bool activation;
    public string cityMenuAssetPath;
    public bool canMoneyTrade;
}

/// <summary>A way between two cities.</summary>
public struct MstOceanRoute
{
    public int id;
    public int fromMstCityId;
    public int toMstCityId;
    public int distance;
    public int mstOceanRouteCurveId;
    public bool reverse;
    public int rewardTalkingPoint;
    public int rewardVoyagingPoint;
}

/// <summary>Something that a city sells.</summary>
public struct MstCityProduct
{
    public int id;
    public int mstCityId;
    public Model.MstCityProductEnums.Category category;
    /// <summary>
    /// Does not name its table as mstCityId does; read it together with category.
    /// </summary>
    public int productId;
    public int localPrice;
    public bool topDisplay;
    public int requiredTalkingLevel;
    public Model.MstCityProductEnums.Payment payment;
}

/// <summary>A friendship level of a city.</summary>
public struct MstCityLevel
{
    public int id;
    public int mstCityId;
    public int level;
    public int rangeMin;
    public int rangeMax;
    public int friendshipDiscountBase;
}

/// <summary>What friendship with a city opens.</summary>
public struct MstCityFriendshipActivation
{
    public int id;
    public int mstCityId;
    public int requiredLevel;
    public int activationId;
    public Model.MstCityFriendshipActivationEnums.ActivationType activationType;
    public string assetPath;
}

/// <summary>The terms of a city's order.</summary>
public sealed class MstCityOrderSheet
{
    public int id;
    public int mstCityId;
    public int rewardFriendshipPoint;
    public int rewardTrustPoint;
    public int rewardMoney;
    public int compensationMoney;
    public int requiredTrust;
    public int requiredFreeContainers;
    public MstCityOrderVolume volume;
    public int timeLimit;
}

/// <summary>An order that a city placed.</summary>
public struct MstCityOrder
{
    public int id;
    /// <summary>
    /// Leads to the terms: reward, compensation and time limit stand in the sheet, not here. The
    /// sheet's mstCityId is a separate value from destinationMstCityId below.
    /// </summary>
    public int mstCityOrderSheetId;
    public int destinationMstCityId;
    public MstCityOrderRequest[] requests;
}

/// <summary>One line of a city's order.</summary>
public struct MstCityOrderRequest
{
    public Model.MstCityProductEnums.Category category;
    public int productId;
    /// <summary>
    /// No value when the line names no sub-product, which stays distinct from an id of 0.
    /// </summary>
    public int? productSubId;
    public int amount;
}

/// <summary>A souvenir for trust or crystals.</summary>
public sealed class MstCitySouvenir
{
    public int id;
    public int mstCityId;
    public MstCitySouvenirCategory category;
    public int productId;
    public int crystalAmount;
    public bool topDisplay;
}

/// <summary>What an item can be refined into.</summary>
public sealed class MstEnhanceProduct
{
    public int id;
    /// <summary>
    /// Both this and resultMstItemId are item ids, so one row is a single step from one item to
    /// another.
    /// </summary>
    public int baseMstItemId;
    public int resultMstItemId;
    public MstEnhanceCategory category;
}

/// <summary>An aid that makes refining succeed more often.</summary>
public sealed class MstEnhanceTool
{
    public int id;
    public int useMstItemId;
    public int bonusSuccessProbability;
    /// <summary>
    /// Ties the aid to one MstEnhanceProduct row; an aid for two refinements needs two rows.
    /// </summary>
    public int mstEnhanceProductId;
}
