#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The noble a parade receives.</summary>
public class ParadeNoble
{
    /// <summary>The noble visit's id.</summary>
    public int id;

    public int paradeId;
    public ParadeNobleType nobleType;

    /// <summary>When the visit began.</summary>
    public GameTime startedAt;

    /// <summary>What the noble asks for now.</summary>
    public ParadeNobleDemand demand;

    /// <summary>The reception of the event that applies.</summary>
    public int evtParadeReceptionId;

    /// <summary>The noble has been angered as often as allowed.</summary>
    public bool isAngryCountMax;

    /// <summary>When the noble became angry.</summary>
    public GameTime? angryStartedAt;

    /// <summary>Until when the noble stays angry.</summary>
    public GameTime? angryUntil;

    /// <summary>What angered it: a changed demand or a reduced demand.</summary>
    public ParadeNobleModelEnums.AngryReason angryReason;

    public ParadeNobleDelivery[] friendDeliveries;
}

/// <summary>What the noble asks for: an item, or else a costume in a colour.</summary>
public class ParadeNobleDemand
{
    public int id;
    public int paradeNobleId;

    /// <summary>Parade points for fulfilling it.</summary>
    public int paradePoint;

    /// <summary>Rank points for fulfilling it.</summary>
    public int rankPoint;

    /// <summary>Experience for fulfilling it; not read by the client.</summary>
    public int exp;

    /// <summary>Money for fulfilling it.</summary>
    public int money;

    public int? mstItemId;
    public int? mstCostumeId;

    /// <summary>The colour of that costume.</summary>
    public int? mstCostumeColorId;

    /// <summary>How many are demanded; the remainder is this minus deliveredAmount.</summary>
    public int requiredAmount;

    public int deliveredAmount;

    /// <summary>The player has asked friends for help.</summary>
    public bool helpRequested;

    /// <summary>When the demand expires.</summary>
    public GameTime expireAt;
}

/// <summary>A delivery by a friend.</summary>
public class ParadeNobleDelivery
{
    public int id;
}

/// <summary>How a noble's visit ended.</summary>
public class ParadeNobleResult
{
    /// <summary>Members who took part.</summary>
    public int membersCount;

    public int rankPoint;

    /// <summary>Experience gained; not read by the client.</summary>
    public int exp;

    public int money;
    public int cheerPoint;
    public int timeBonusPoint;
    public int trendPoint;

    /// <summary>Time the visit took.</summary>
    public int elapsedTime;

    /// <summary>The grade of the visit.</summary>
    public ParadeNobleResultModelEnums.Grade grade;

    /// <summary>The parade ended with it. That can be any noble's visit, when the time ran out while the town still cheered.</summary>
    public bool isLast;

    public int totalTime;

    /// <summary>The average time per visit.</summary>
    public int averageTime;

    /// <summary>The noble that was received.</summary>
    public ParadeNobleType nobleType;
}
