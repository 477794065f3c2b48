#nullable disable // What the document leaves out stays null.

namespace Data;

/// <summary>What an order of the board asks and pays.</summary>
public struct MstOrder
{
    public int id;
    public Model.MstOrderEnums.Categories category;
    public int lowerLevel;
    public int upperLevel;
    public int money;
    public int expPoint;
    public int rankPoint;
    public int inactiveUntilSec;
    public string title;
    public MstOrderItem[] requiredItems;
}

/// <summary>One item that an order asks for.</summary>
public struct MstOrderItem
{
    public int id;
    public int mstOrderId;
    public int mstItemId;
    public int amount;
}

/// <summary>Rules of the princess's orders.</summary>
public struct MstPrincessOrderSetting
{
    public int reduceEnjoyment;
    public int failSecond;
    public int recoverSecond;
    public int activateLimitCount;
    public int minEnjoyment;
    public int maxEnjoyment;
    public int addEnjoymentBase;
    public double rewardRankPointCoef;
}
