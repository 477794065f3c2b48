/*
 * Gives the achievement categories fixed numbers inside an abstract class that exists to be
 * derived from, so that the nested enum can also be reached through the deriving type's name.
 */
namespace Model;

/// <summary>What MstAchievement names on the wire. MstAchievement derives from this, so that its own name leads there too.</summary>
public abstract class MstAchievementEnums
{
    /// <summary>
    /// Zero is a real category, so a record whose category is left out reads as SendProposal. Keep
    /// existing numbers when adding entries.
    /// </summary>
    public enum Categories
    {
        SendProposal = 0,
        ReceiveProposal = 1,
        ArrangeMarriage = 2,
        PraiseChild = 3,
        InheritFamily = 4,
        AdoptAvatar = 5,
        RemoveWeed = 6,
        CompleteKingOrder = 7,
        CompleteOrder = 8,
        CollectRecipe = 9,
        VisitNeighbor = 10,
        KioskRevenue = 11,
        TapLand = 12,
        ExpandFacility = 13,
        AttendSchool = 14,
        PlayRoulette = 15,
        PurchaseFriendCart = 16,
        NeighborTreeChopDown = 17,
        CompletePrincessOrder = 18,
        TotalLoginDay = 19,
        PassUniversity = 20,
        LocationMatching = 21,
        TradeVoyageSuccess = 22,
        TradeParty = 23,
        TradeEnhanceSuccess = 24,
        GaraponGacha = 25,
        GaraponRecycle = 26,
    }
}
