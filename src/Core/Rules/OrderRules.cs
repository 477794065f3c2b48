namespace Marrowby;

/// <summary>Where orders hang on the board.</summary>
public static class OrderRules
{
    /// <summary>Hours for which a king's order stays open.</summary>
    public const int KingStaysHours = 4;

    /// <summary>The rank at which the princess gets to know a town.</summary>
    public const int PrincessRank = 11;

    private const int FirstPlaces = 3;
    private const int LastPlaces = 7;
    private const int RanksPerClass = 5;

    /// <summary>Places open by rank: three at first, one more with each of the next four classes.</summary>
    public static int PlacesAt(int rankLevel) => Math.Min(FirstPlaces + ((rankLevel - 1) / RanksPerClass), LastPlaces);
}
