namespace Marrowby;

/// <summary>Points and waits of work in town that client and server count alike.</summary>
public static class TownRules
{
    /// <summary>Rank points for a building that is opened, and for a piece of land.</summary>
    public const int PointsForOpening = 10;

    /// <summary>Rank points for each weed, obstacle and neighbour's tree that is cleared.</summary>
    public const int PointsForClearing = 1;

    /// <summary>Fruits of a tree's life; then it withers.</summary>
    public const int FruitsOfALife = 15;

    public const int MostExplorers = 5;
    public const int ExplorationSeconds = 3600;

    /// <summary>Hours that the ship with the patterns lies in port, and those that it is at sea.</summary>
    public const int HoursInPort = 8, HoursAtSea = 1;
}
