#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Model;

/// <summary>
/// The events announced or running. Answers are read straight into it; an event that the server doesn't send is null.
/// </summary>
public class Evt
{
    public EvtKingOrderFever kingOrderFever;
    public EvtOrderFever orderFever;
    public EvtExpOrderFever expFever;
    public EvtNewComer newComer;
    public EvtCostumePatternLineup costumePatternLineup;
    public EvtBalloon balloon;
    public EvtBusiness business;
    public EvtParade parade;
    public EvtGifted gifted;
    public EvtCollaboration collaboration;
    public EvtSlotMachine slotMachine;
    public EvtLoginBonus loginBonus;
    public EvtLuckyBagSale luckyBagSale;
    public EvtCostumeDonation costumeDonation;
    public EvtWallAd wallAd;
    public EvtManipulateTrait manipulateTrait;
    public EvtInvitation invitation;

    public bool IsKingOrderFever => kingOrderFever is { IsFever: true };

    public bool IsOrderFever => orderFever is { IsFever: true };

    public bool IsExpOrderFever => expFever is { IsFever: true };

    public bool IsNewComer => newComer is { IsNewComer: true };

    public bool IsBalloonEvent => balloon is { IsActive: true };

    public bool IsCollaboration => collaboration is { IsActive: true };

    public bool IsCostumeDonation => costumeDonation is { IsActive: true };

    public bool IsLuckyBagShopOpen => luckyBagSale is { IsActive: true };

    public bool IsWallAd => wallAd is { IsActive: true };

    public bool IsManipulateTrait => manipulateTrait is { IsActive: true };

    public bool IsInvitationEvent => invitation is { IsActive: true };

    /// <summary>The coins of an order, with the fever.</summary>
    public int GetCampaignMoney(int money) => IsOrderFever ? FeverRules.Raise(money, orderFever.multiplier) : money;

    /// <summary>The rank points of an order, with the fever.</summary>
    public int GetCampaignRankPoint(int rankPoint) =>
        IsKingOrderFever ? FeverRules.Raise(rankPoint, kingOrderFever.multiplier) : rankPoint;

    /// <summary>The experience of an order, with the fever.</summary>
    public int GetCampaignExpPoint(int expPoint) => IsExpOrderFever ? FeverRules.Raise(expPoint, expFever.multiplier) : expPoint;
}
