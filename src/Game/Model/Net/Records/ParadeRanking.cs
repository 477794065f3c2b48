#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>A page of the parade ranking.</summary>
public class ParadeRanking
{
    /// <summary>The number of pages, for the pager.</summary>
    public int max;

    /// <summary>This page's number, for the pager.</summary>
    public int current;

    /// <summary>The page's lines.</summary>
    public List<ParadeRankingRecord> rankings;
}

/// <summary>A line of the parade ranking.</summary>
public class ParadeRankingRecord
{
    public int totalPoint;
    public int rankNum;
    public int averageTime;

    /// <summary>The player's finished visits.</summary>
    public int totalCount;

    public UserProfile player;
}
