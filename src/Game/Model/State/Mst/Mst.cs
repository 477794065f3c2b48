/*
 * Converts the deserialized master-data document into typed rows, which the row types' static
 * finders then search through Game.Mst. The constructor does all the work: ToModels maps each
 * record array in order, and MstTable adds a lookup by id where rows are fetched that way. Some
 * rows take finished tables as arguments, so the assignments must keep their order. Those tables
 * are passed in because Game.Mst can't yet return an object whose constructor is still running.
 * MstApi creates the instance once the document is unpacked, and an exception from any row means
 * that no instance comes out.
 */
using Marrowby;

namespace Model;

/// <summary>
/// All tables of the game. Built once from a document, whole or not at all, and never changed. Lists keep the document's
/// order; where several rows fit a question, the first one holds.
/// </summary>
public sealed class Mst
{
    /// <summary>
    /// Throws when a table is missing, or when a route, order or friendship names a city that doesn't exist. A row may
    /// need the tables before it.
    /// </summary>
    public Mst(Data.Mst data, string revision)
    {
        Revision = revision;
        // ToModels names a missing array after its property, so a document without this one fails
        // with "The master data lacks achievements." MstTable then copies the rows and indexes
        // them by id.
        Achievements = new(data.achievements.ToModels(row => new MstAchievement(row)));
        AvatarTraits = new(data.avatarTraits.ToModels(row => new MstAvatarTrait(row)));
        AvatarTraitColors = new(data.avatarTraitColors.ToModels(row => new MstAvatarTraitColor(row)));
        CostumeColors = new(data.costumeColors.ToModels(row => new MstCostumeColor(row)));
        // Reads CostumeColors while the rows are made, so that table must be assigned first;
        // before its assignment the property is still null.
        Costumes = new(data.costumes.ToModels(row => new MstCostume(row, CostumeColors)));
        Facilities = new(data.facilities.ToModels(row => new MstFacility(row)));
        FacilityExpansions = new(data.facilityExpansions.ToModels(row => new MstFacilityExpansion(row)));
        FacilityDrops = new(data.facilityDrops.ToModels(row => new MstFacilityDrop(row)));
        FacilityConstructions = new(data.facilityConstructions.ToModels(row => new MstFacilityConstruction(row)));
        // Kept as a plain list, with no index by id.
        InAppProducts = data.inAppProducts.ToModels(row => new MstInAppProduct(row));
        Items = new(data.items.ToModels(row => new MstItem(row)));
        ItemRecipes = new(data.itemRecipes.ToModels(row => new MstItemRecipe(row)));
        // Document order matters here: LevelForExpPoint takes the first row whose limit is not
        // below the experience. With limits 10 and 30, an experience of 11 gets the second row,
        // which works only if the limits ascend.
        Levels = data.levels.ToModels(row => new MstLevel(row));
        LevelupActivations = data.levelupActivations.ToModels(row => new MstLevelupActivation(row));
        LevelupRewards = data.levelupRewards.ToModels(row => new MstLevelupReward(row));
        LoginBonusRewards = data.loginBonusRewards.ToModels(row => new MstLoginBonusReward(row));
        Obstacles = new(data.obstacles.ToModels(row => new MstObstacle(row)));
        ObstacleDrops = new(data.obstacleDrops.ToModels(row => new MstObstacleDrop(row)));
        Products = new(data.products.ToModels(row => new MstProduct(row)));
        ProposalRejectMessages = new(data.proposalRejectMessages.ToModels(row => new MstProposalRejectMessage(row)));
        // RankForPoint takes the first row whose RangeMax reaches the points and falls back to the
        // last row, so the rows must ascend and there must be at least one.
        Ranks = new(data.ranks.ToModels(row => new MstRank(row)));
        RankupActivations = data.rankupActivations.ToModels(row => new MstRankupActivation(row));
        RankupRewards = data.rankupRewards.ToModels(row => new MstRankupReward(row));
        Shops = new(data.shops.ToModels(row => new MstShop(row)));
        SkillPoints = data.skillPoints.ToModels(row => new MstSkillPoint(row));
        // Groups the list from the line above, so it must follow it. The groups share their row
        // objects with SkillPoints and keep their order. A skill type without rows gets no key, so
        // indexing by it throws.
        SkillPointsByType = SkillPoints.GroupBy(row => row.SkillType).ToDictionary(rows => rows.Key, rows => rows.ToList());
        SkillCurriculums = new(data.skillCurriculums.ToModels(row => new MstSkillCurriculum(row)));
        Tutors = MstTutor.Generate();
        Universities = new(data.universities.ToModels(row => new MstUniversity(row)));
        UntappedLands = new(data.untappedLands.ToModels(row => new MstUntappedLand(row)));
        Cities = new(data.cities.ToModels(row => new MstCity(row)));
        // Routes look up their cities during construction, so Cities must be complete by now.
        OceanRoutes = new(data.oceanRoutes.ToModels(row => new MstOceanRoute(row, Cities)));
        CityProducts = new(data.cityProducts.ToModels(row => new MstCityProduct(row)));
        CitySouvenirs = new(data.citySouvenirs.ToModels(row => new MstCitySouvenir(row)));
        CityLevels = new(data.cityLevels.ToModels(row => new MstCityLevel(row)));
        // Needs four finished tables, the last of them CitySouvenirs, so this can't move above any
        // of those assignments.
        CityFriendshipActivations = new(data.cityFriendshipActivations.ToModels(
            row => new MstCityFriendshipActivation(row, Cities, OceanRoutes, CityProducts, CitySouvenirs)));
        TradeShipGrades = new(data.tradeShipGrades.ToModels(row => new MstTradeShipGrade(row)));
        TradeShipUpgrades = new(data.tradeShipUpgrades.ToModels(row => new MstTradeShipUpgrade(row)));
        VoyageEventDetails = new(data.voyageEventDetails.ToModels(row => new MstVoyageEventDetail(row)));
        // Takes Cities too, to resolve the city that an order names.
        CityOrderSheets = new(data.cityOrderSheets.ToModels(row => new MstCityOrderSheet(row, Cities)));
        EnhanceProducts = new(data.enhanceProducts.ToModels(row => new MstEnhanceProduct(row)));
        EnhanceTools = new(data.enhanceTools.ToModels(row => new MstEnhanceTool(row)));
        Pirates = new(data.pirates.ToModels(row => new MstPirate(row)));
        Series = data.series.ToModels(row => new MstSeries(row));
        SocialMissions = data.socialMissions.ToModels(row => new SocialMissionModel(row));
        // A single record and not an array, so it goes straight to its model and the check in
        // ToModels for a missing array doesn't cover it. The same holds for the other settings
        // that are built with a plain constructor call.
        Config = new GameConfig(data.config);
        PrincessOrderSetting = new MstPrincessOrderSetting(data.princessOrderSetting);
        ShoppingCart = new MstShoppingCart(data.shoppingCart);
        UntappedLandSetting = new MstUntappedLandSetting(data.untappedLandSetting);
        // The only setting here that takes a table, so it must come after Items.
        TradeSetting = new MstTradeSetting(data.tradeSetting, Items);
        LayoutSettings = data.layoutSettings.ToModels(row => new MstLayoutSetting(row));
        Talismans = data.talismans.ToModels(row => new MstTalisman(row));
        // The type arguments are spelled out because List is invariant: inferred ones would give a
        // List of MstGaraponPoint, which can't be assigned to a list of the interface.
        GaraponPoints = data.garaponPoints.ToModels<Data.MstGaraponPoint, IMstGaraponPoint>(row => new MstGaraponPoint(row));
    }

    /// <summary>The name of the document's state.</summary>
    public string Revision { get; }

    /// <summary>
    /// Treat this and the other tables as read-only. MstTable fills its id index only in its
    /// constructor, so a row added later would be in the list but not be found by id.
    /// </summary>
    public MstTable<MstAchievement> Achievements { get; }

    public MstTable<MstAvatarTrait> AvatarTraits { get; }

    public MstTable<MstAvatarTraitColor> AvatarTraitColors { get; }

    public MstTable<MstCostume> Costumes { get; }

    public MstTable<MstCostumeColor> CostumeColors { get; }

    public MstTable<MstFacility> Facilities { get; }

    public MstTable<MstFacilityExpansion> FacilityExpansions { get; }

    public MstTable<MstFacilityDrop> FacilityDrops { get; }

    public MstTable<MstFacilityConstruction> FacilityConstructions { get; }

    public List<MstInAppProduct> InAppProducts { get; }

    /// <summary>
    /// MstItem.FindById reads this table, and through it recipes, rewards and prices turn their
    /// item ids into rows.
    /// </summary>
    public MstTable<MstItem> Items { get; }

    /// <summary>
    /// Searched by id through the index, but by product, facility or required level through a scan
    /// of the rows.
    /// </summary>
    public MstTable<MstItemRecipe> ItemRecipes { get; }

    public List<MstLevel> Levels { get; }

    /// <summary>
    /// A level may have several rows or none; FindAllByLevel gathers them and returns an empty list
    /// for none.
    /// </summary>
    public List<MstLevelupActivation> LevelupActivations { get; }

    /// <summary>
    /// CheckRewarded looks at the rows of all levels up to the given one, FindAllByLevel only at
    /// those of that exact level.
    /// </summary>
    public List<MstLevelupReward> LevelupRewards { get; }

    public List<MstLoginBonusReward> LoginBonusRewards { get; }

    public MstTable<MstObstacle> Obstacles { get; }

    public MstTable<MstObstacleDrop> ObstacleDrops { get; }

    public MstTable<MstProduct> Products { get; }

    public MstTable<MstProposalRejectMessage> ProposalRejectMessages { get; }

    /// <summary>
    /// UserRankLimit takes the highest Level from these rows, and so throws if there are none.
    /// </summary>
    public MstTable<MstRank> Ranks { get; }

    public List<MstRankupActivation> RankupActivations { get; }

    public List<MstRankupReward> RankupRewards { get; }

    public MstTable<MstShop> Shops { get; }

    public MstTable<MstSkillCurriculum> SkillCurriculums { get; }

    /// <summary>
    /// The same rows as in SkillPointsByType, ungrouped and in document order.
    /// </summary>
    public List<MstSkillPoint> SkillPoints { get; }

    /// <summary>The rows by level, for sums over a whole family.</summary>
    public Dictionary<Skill.Type, List<MstSkillPoint>> SkillPointsByType { get; }

    /// <summary>The document has none: they are always the same four.</summary>
    public List<MstTutor> Tutors { get; }

    public MstTable<MstUniversity> Universities { get; }

    public MstTable<MstUntappedLand> UntappedLands { get; }

    public MstTable<MstCity> Cities { get; }

    public MstTable<MstOceanRoute> OceanRoutes { get; }

    public MstTable<MstCityProduct> CityProducts { get; }

    public MstTable<MstCityLevel> CityLevels { get; }

    public MstTable<MstCityFriendshipActivation> CityFriendshipActivations { get; }

    public MstTable<MstTradeShipGrade> TradeShipGrades { get; }

    public MstTable<MstTradeShipUpgrade> TradeShipUpgrades { get; }

    public MstTable<MstVoyageEventDetail> VoyageEventDetails { get; }

    public MstTable<MstCityOrderSheet> CityOrderSheets { get; }

    public MstTable<MstCitySouvenir> CitySouvenirs { get; }

    public MstTable<MstEnhanceProduct> EnhanceProducts { get; }

    public MstTable<MstEnhanceTool> EnhanceTools { get; }

    public MstTable<MstPirate> Pirates { get; }

    public List<MstSeries> Series { get; }

    public List<SocialMissionModel> SocialMissions { get; }

    public GameConfig Config { get; }

    public MstPrincessOrderSetting PrincessOrderSetting { get; }

    public MstShoppingCart ShoppingCart { get; }

    public MstUntappedLandSetting UntappedLandSetting { get; }

    public MstTradeSetting TradeSetting { get; }

    public List<MstLayoutSetting> LayoutSettings { get; }

    /// <summary>
    /// MstTalisman.FindById scans this list from the start, so of two rows with one id the first is
    /// returned.
    /// </summary>
    public List<MstTalisman> Talismans { get; }

    public List<IMstGaraponPoint> GaraponPoints { get; }
}
