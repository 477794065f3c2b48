/*
 * Gathers the game's tables as arrays of rows, beside single settings objects such as GameConfig.
 * Rows refer to each other by id, not by reference, so a reader joins the tables itself, for
 * example a MstCityProduct to its MstCity through mstCityId. Nothing is initialised here: an array
 * that the document omits is null, not empty. Copying the struct copies only the references, so
 * both copies share the same arrays.
 */
#nullable disable // What the document leaves out stays null.

namespace Data;

/// <summary>
/// The master data: every table and setting of the game in one document. The revision is its checksum, so the order
/// of the members is also the order in which they are written.
/// </summary>
public struct Mst
{
    public MstAchievement[] achievements;
    /// <summary>
    /// Shares the Categories enum with avatarTraitColors, so shapes and colours of the same part
    /// are matched by category.
    /// </summary>
    public MstAvatarTrait[] avatarTraits;
    public MstAvatarTraitColor[] avatarTraitColors;
    public MstCostume[] costumes;
    public MstCostumeColor[] costumeColors;
    public MstFacility[] facilities;
    public MstFacilityExpansion[] facilityExpansions;
    public MstFacilityDrop[] facilityDrops;
    public MstFacilityConstruction[] facilityConstructions;
    public MstInAppProduct[] inAppProducts;
    public MstItem[] items;
    public MstItemRecipe[] itemRecipes;
    public MstLevel[] levels;
    public MstLevelupActivation[] levelupActivations;
    public MstLevelupReward[] levelupRewards;
    public MstLoginBonusReward[] loginBonusRewards;
    public MstObstacle[] obstacles;
    public MstObstacleDrop[] obstacleDrops;
    public MstProduct[] products;
    public MstProposalRejectMessage[] proposalRejectMessages;
    public MstRank[] ranks;
    public MstRankupActivation[] rankupActivations;
    public MstRankupReward[] rankupRewards;
    public MstShop[] shops;
    public MstSeries[] series;
    public MstSkillCurriculum[] skillCurriculums;
    /// <summary>
    /// These rows have no id; one is identified by its skill type and level together.
    /// </summary>
    public MstSkillPoint[] skillPoints;
    public MstUniversity[] universities;
    public MstUntappedLand[] untappedLands;
    public MstCity[] cities;
    public MstOceanRoute[] oceanRoutes;
    public MstCityProduct[] cityProducts;
    public MstCityLevel[] cityLevels;
    public MstCityFriendshipActivation[] cityFriendshipActivations;
    public MstVoyageEventDetail[] voyageEventDetails;
    public MstCityOrderSheet[] cityOrderSheets;
    public MstCitySouvenir[] citySouvenirs;
    public MstEnhanceProduct[] enhanceProducts;
    public MstEnhanceTool[] enhanceTools;
    public MstPirate[] pirates;
    public MstSocialMission[] socialMissions;
    /// <summary>
    /// A class, so it is null when the document omits it; the defaults inside GameConfig apply only
    /// once an instance is created.
    /// </summary>
    public GameConfig config;
    public MstPrincessOrderSetting princessOrderSetting;
    public MstShoppingCart shoppingCart;
    public MstUntappedLandSetting untappedLandSetting;
    public MstTradeSetting tradeSetting;
    public MstTradeShipGrade[] tradeShipGrades;
    public MstTradeShipUpgrade[] tradeShipUpgrades;
    public MstLayoutSetting[] layoutSettings;
    public MstTalisman[] talismans;
    public MstGaraponPoint[] garaponPoints;
}
