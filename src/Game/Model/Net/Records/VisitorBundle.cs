#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A visitor walking through the town.</summary>
public class VisitingUser
{
    /// <summary>The visitor's user id.</summary>
    public int id;

    /// <summary>The visitor's family name.</summary>
    public string nickname;

    /// <summary>The visitor family's generation number.</summary>
    public int generationNumber;

    /// <summary>The visitor's town rank.</summary>
    public int mstRankId;

    /// <summary>The avatar that walks through the town.</summary>
    public AvatarModel avatar;
}

/// <summary>A visitor who wants to buy.</summary>
public class VisitingShopper : VisitingUser
{
    /// <summary>What the shopper asks to buy.</summary>
    public VisitingShopperRequest cart;
}

/// <summary>All visitors of the town.</summary>
public class VisitorBundle
{
    /// <summary>Visitors walking in the town.</summary>
    public List<VisitingUser> visitors;

    /// <summary>Visitors who want to buy.</summary>
    public List<VisitingShopper> shoppers;

    /// <summary>Visitors cutting trees.</summary>
    public List<Chopper> choppers;
}
