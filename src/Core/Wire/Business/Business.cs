#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>What changes during the train event.</summary>
public class BusinessPolling
{
    /// <summary>Players helping now.</summary>
    public int helperAmount;

    public GameTime endAt;

    /// <summary>The player's place in the point ranking.</summary>
    public int? currentRanking;

    public int? currentAssistRanking;

    /// <summary>Thank rewards are waiting.</summary>
    public bool unreceivedThankRewards;

    /// <summary>The player can thank assistants now.</summary>
    public bool canThank;
}

/// <summary>What a departure earns.</summary>
public class BusinessDepartureReward
{
    public int money;
    public int rankPoint;
    public int expPoint;
    public int businessPoint;
}

/// <summary>What the best helper earns.</summary>
public class BusinessMvpReward
{
    public int rankPoint;
    public int gainedFriendSupportPoint;

    /// <summary>Friend support points after the gain.</summary>
    public int resultFriendSupportPoint;
}

/// <summary>The event-wide fever.</summary>
public class BusinessFever
{
    public int id;

    /// <summary>The point multiplier during the fever.</summary>
    public float magnification;

    public int currentPoint;
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>None, gold rush or super gold rush.</summary>
    public BusinessFeverState state;

    /// <summary>Fevers started so far.</summary>
    public int startedCount;
}
