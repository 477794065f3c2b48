#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>What a retirement brings.</summary>
public struct AvatarRetireResult
{
    /// <summary>Rank points gained by the retirement or by handing the headship down.</summary>
    public int increaseRankPoint;

    /// <summary>What the clothes brought, when they were sold for want of room; else 0.</summary>
    public int costumeMoney;
}

/// <summary>What talismans add to an avatar.</summary>
public class AvatarTalismanEffect
{
    public int avatarId;
    public int vitality;
    public int intelligence;
    public int charm;
}

/// <summary>A visit of computer-run marriage candidates.</summary>
public struct NpcSpouseSchedule
{
    public int id;

    /// <summary>The user's avatar for whom computer-run spouse candidates come.</summary>
    public int avatarId;

    /// <summary>From when the candidates may show.</summary>
    public GameTime visibleAt;

    /// <summary>
    /// Until when they show; no value before they are shown. No value and visibleAt reached: they can be shown; a
    /// value not yet passed: visible; a value passed: expired.
    /// </summary>
    public GameTime? visibleUntil;

    public bool candidatesCreated;
}
