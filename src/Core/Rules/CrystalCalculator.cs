namespace Marrowby;

/// <summary>
/// What it costs to have something at once. Client and server both ask here, so the price shown is the price taken. The
/// arithmetic is single precision on purpose: it decides some prices at the edge.
/// </summary>
public static class CrystalCalculator
{
    /// <summary>Ends a wait: work, an order, the ship's journey, a course, a stay.</summary>
    public static int ReduceTime(int seconds) => seconds < 0 ? 0 : (int)MathF.Ceiling(MathF.Sqrt(Minutes(seconds) * 0.5f));

    /// <summary>Ends a business train's journey.</summary>
    public static int ReduceBusinessTime(int seconds) => seconds < 0 ? 0 : (int)MathF.Ceiling(MathF.Sqrt(Minutes(seconds)));

    /// <summary>Ends a noble's anger.</summary>
    public static int ReduceParadeNobleAngryTime(int seconds) => ReduceBusinessTime(seconds);

    /// <summary>Proposes to a computer-run candidate, by the number of the candidate's relationship.</summary>
    public static int ProposalTo(int relationship) => relationship switch
    {
        1 => 150,
        0 or 2 or 5 => 100,
        6 or 7 or 8 => 80,
        3 => 30,
        4 => 10,
        _ => 0,
    };

    /// <summary>Calls a party of explorers home; each further one is cheaper.</summary>
    public static int ExploreReduceTime(int seconds, int members)
    {
        var price = (float)ReduceTime(seconds);
        return (int)MathF.Floor(members switch
        {
            1 => price,
            2 => price * 1.8f,
            3 => price * 2.5f,
            4 => price * 3.1f,
            _ => price * 3.6f,
        });
    }

    /// <summary>Finishes a construction of which <paramref name="remaining"/> of <paramref name="total"/> work is left.</summary>
    public static int BuildReduceTime(int remaining, int total, int multiplier) =>
        total < 1 ? 0 : (int)MathF.Ceiling(multiplier * ((float)remaining / total));

    /// <summary>Tries a proposal again that failed with that compatibility.</summary>
    public static int ProposalRetry(int compatibility) => compatibility switch
    {
        >= 0 => 0,
        >= -10 => 5,
        >= -20 => 10,
        >= -30 => 15,
        >= -40 => 20,
        _ => 30,
    };

    /// <summary>More room in the house, bought before the last has run out.</summary>
    public static int EarlyRenewal(int price, double rate) => (int)Math.Round(price * rate, MidpointRounding.ToEven);

    /// <summary>Pieces of a trade city's goods that local money does not buy.</summary>
    public static int TradeCityCoinShop(int amount, int price) => amount * Math.Max((int)MathF.Floor(MathF.Sqrt(price)), 1);

    private static float Minutes(int seconds) => MathF.Ceiling(seconds / 60f);
}
