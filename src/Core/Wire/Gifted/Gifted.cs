#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The player's gifted knight.</summary>
public class Gifted
{
    public int id;
    public int userId;
    public int avatarId;
    public int evtGiftedId;

    /// <summary>The knight's points; point rewards fall due by it.</summary>
    public int point;

    public int ranking;
    public bool princeRewardReceived;

    /// <summary>The gifted avatar has come home; set after marrying, adopting or refusing.</summary>
    public bool returnedHome;

    /// <summary>When the gifted avatar goes away.</summary>
    public GameTime? awayAt;

    /// <summary>Event rewards already received.</summary>
    public int[] receivedEvtRewardIds;

    public bool isReceivedDailyReward;
}

/// <summary>One item of the daily reward.</summary>
public class ResponseGiftedDailyReward
{
    public int mstItemId;
    public int amount;
}
