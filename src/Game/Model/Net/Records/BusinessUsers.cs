#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>A player who helped.</summary>
public class BusinessAssistanceUser
{
    /// <summary>How often the player assisted.</summary>
    public int assistCount;

    public UserProfile user;
    public bool isThanked;
    public int rankNumber;
}

/// <summary>Thanks from another player.</summary>
public class BusinessThankReward
{
    /// <summary>The player who thanked.</summary>
    public UserProfile user;

    public int assistPoint;
}

/// <summary>A line of a train ranking.</summary>
public class BusinessRanking
{
    public int point;
    public int rankNumber;
    public UserProfile user;
}
