namespace Marrowby;

/// <summary>A better ring for a proposal depends on whom it is for. Its item's price in crystals is the price of the ring.</summary>
public static class ProposalRings
{
    /// <summary>The ring's keyword among the items.</summary>
    /// <param name="relationship">How the other one is introduced.</param>
    public static string KeywordFor(string relationship) => relationship switch
    {
        "dreamboat" => "dreamboat_ring",
        "pleasing" => "pleasing_ring",
        "unsavory" => "unsavory_ring",
        "intelligent" or "vital" or "charming" => "speciality_ring",
        _ => "attractive_ring",
    };
}
