#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>The next town for a random visit.</summary>
public class NeighborMatching
{
    /// <summary>The town's owner.</summary>
    public int userId;

    /// <summary>The most visit points the player can hold.</summary>
    public int maxVisitPoint;

    /// <summary>The visit points the player holds now.</summary>
    public int currentVisitPoint;

    /// <summary>Seconds until the next visit point comes back.</summary>
    public int recoverSecond;
}

/// <summary>What the visitor wants.</summary>
public class VisitingShopperRequest
{
    public int id;
    public int mstProductId;

    /// <summary>The colour, for a costume product.</summary>
    public int? mstCostumeColorId;

    public int amount;
}
