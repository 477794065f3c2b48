/*
 * Decides which one-time explanations are due when the player's level or town rank rises, and
 * reports those that have been seen. Two fixed tables pair a threshold with a category, and
 * FindBetween picks the rows that a rise has crossed. The university is the exception: its rank
 * comes from the game's configuration, so it is checked separately. Nothing here remembers what
 * was already shown; callers get the categories and call Complete for each one seen.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A one-time explanation that the player has seen.</summary>
public class SupplementalTutorialModel
{
    /// <summary>From this level on the player is told of felling dead trees in other towns.</summary>
    public const int SHOW_NEIGHBOR_TREE_CHOP_DOWN_LEVEL = 12;

    /// <summary>From this town rank on the maid of the nursery is there.</summary>
    public const int SHOW_MAID_APPEARED_RANK = 13;

    /// <summary>What happens before something is explained.</summary>
    public static readonly Dictionary<Categories, ActionCategory> CATEGORY_ACTION_DIC = new()
    {
        [Categories.MaidAppeared] = ActionCategory.ChaseCamera,
        [Categories.University] = ActionCategory.ChaseCamera,
    };

    /// <summary>What a new level brings that needs words.</summary>
    public static readonly (int Level, Categories Category)[] SHOW_SUPPLEMENT_TUTORIAL_IN_LEVELUP =
    [
        (5, Categories.MoveFacility), (12, Categories.ActivateMine), (12, Categories.ActivateTree), (20, Categories.AvatarSkill),
    ];

    /// <summary>What a new town rank brings that needs words.</summary>
    public static readonly (int Rank, Categories Category)[] SHOW_SUPPLEMENT_TUTORIAL_IN_RANKUP =
    [
        (7, Categories.ActivateWorkshop), (9, Categories.ActivateSchool), (11, Categories.ActivateUntappedLand), (13, Categories.MaidAppeared), (26, Categories.Viscount),
    ];

    /// <summary>
    /// Holds MyHouseTap, the value 0, until something else is set.
    /// </summary>
    public Categories category;

    public enum ActionCategory
    {
        /// <summary>The camera goes to what is new.</summary>
        ChaseCamera = 0,
    }

    /// <summary>
    /// Complete sends these as numbers, so a value must keep its meaning: give a new category an
    /// unused number and don't renumber the rest.
    /// </summary>
    public enum Categories
    {
        MyHouseTap = 0,
        GetAdoptive = 1,
        AvatarInventoryOver = 2,
        AvatarAgonied = 3,
        ProposeNeighbor = 4,
        AvatarMarry = 5,
        InheritanceFamiliy = 6,
        AvatarRetire = 7,
        ActivateWorkshop = 8,
        ActivateNursery = 9,
        ActivateSchool = 10,
        AvatarPregnancy = 11,
        DNAReferenceTap = 12,
        ChildAppearance = 13,
        AvatarSkill = 14,
        ActivateMine = 15,
        ActivateHarbor = 16,
        GetExclusionTool = 17,
        ActivateKiosk = 18,
        GotoNeighbor = 19,
        ActivateUntappedLand = 20,
        ActivateTree = 21,
        TreeWithered = 22,
        InventoryTap = 23,
        AvatarRebel = 24,
        OpenFriend = 25,
        MoveFacility = 26,
        WorkshopTap = 27,
        Achievement = 28,
        ShoppingCartTap = 29,
        NeighborTreeChopDown = 30,
        BalloonTap = 31,
        /// <summary>
        /// Found in the rank table and in CATEGORY_ACTION_DIC, so a camera move goes with it.
        /// </summary>
        MaidAppeared = 32,
        FianceSelected = 33,
        ForceBirthAvatar = 34,
        Viscount = 35,
        PrincessOrder = 36,
        PrincessOrderUseCrystal = 37,
        /// <summary>
        /// Missing from the rank table on purpose of its configured rank; FindAllRankUpTutorial
        /// adds it.
        /// </summary>
        Business = 38,
        SlotMachine = 39,
        BusinessFriendSupport = 40,
        University = 41,
        TicketRoulette = 42,
        BringFriend = 43,
        MyHouseBonusExpansion = 44,
        Parade = 45,
        ParadeCheer = 46,
        ParadeHonoraryCostume = 47,
        ParadeAngryNoble = 48,
        ParadePenalty = 49,
        ParadeKingTrend = 50,
        BusinessKingTrend = 51,
        LuckyBag = 52,
        CostumeDonation = 53,
        RouletteSale = 54,
        TradeCityOrder = 55,
        TradeCityProductPlanting = 56,
        TradeCityProductUnopened = 57,
        TradeCoinTransaction = 58,
        TradeEnhance = 59,
        TradeExchange = 60,
        TradeImprove = 61,
        TradeParty = 62,
        TradeRetire = 63,
        TradeSouvenirShop = 64,
        TradeDressCodeShortage = 65,
        TradeCanvasFacility = 66,
        TradeEncountNextHappening = 67,
        Layouts = 68,
        FriendNursery = 69,
        BusinessThank = 70,
        Garapon = 71,
    }

    public Categories Category => category;

    /// <summary>
    /// Going from level 4 to 12 gives MoveFacility, ActivateMine and ActivateTree; going on from 12
    /// to 13 gives nothing.
    /// </summary>
    public static List<Categories> FindAllLevelUpTutorial(int beforeLevel, int afterLevel) =>
        FindBetween(SHOW_SUPPLEMENT_TUTORIAL_IN_LEVELUP, beforeLevel, afterLevel);

    public static List<Categories> FindAllRankUpTutorial(int beforeRank, int afterRank)
    {
        // A new list on each call, so adding to it below leaves the table alone.
        var found = FindBetween(SHOW_SUPPLEMENT_TUTORIAL_IN_RANKUP, beforeRank, afterRank);
        var university = Game.Config.University.requiredRank;
        // The same bounds as in FindBetween, so the university is found just once as the rank
        // climbs past its threshold.
        if (beforeRank < university && university <= afterRank)
        {
            // Goes to the end whatever its rank: if 8 were required, a rise from 6 to 9 would give
            // ActivateWorkshop, ActivateSchool, University.
            found.Add(Categories.University);
        }

        return found;
    }

    /// <summary>Tells the server that the player has seen it, without waiting for the answer.</summary>
    public static void Complete(Categories category) => Api.SupplementalTutorialApi.Complete(category);

    /// <summary>
    /// The old value is excluded and the new one included, so successive rises neither repeat nor
    /// skip a row. Equal or falling values give an empty list. Results keep the order of the table,
    /// which also settles the order of rows with the same threshold.
    /// </summary>
    private static List<Categories> FindBetween((int At, Categories Category)[] table, int before, int after) =>
        [.. table.Where(row => before < row.At && row.At <= after).Select(static row => row.Category)];
}
