namespace Marrowby.ContentBuilder;

/// <summary>How some bundles are made. They are made again when the inputs, any text that tells of all they depend on, change.</summary>
public sealed record Recipe(string Name, string Inputs, Func<IEnumerable<BundleDraft>> Make)
{
    /// <summary>Takes so much memory that only a few of its kind may be made at once.</summary>
    public bool IsHeavy { get; init; }

    /// <summary>
    /// Everything that the content host offers of it, known before it is made: the client fetches that when it needs it, so the
    /// game may open earlier.
    /// </summary>
    public IReadOnlyList<string> Offers { get; init; } = [];

    /// <summary>The game can't open without it. A recipe that also offers something has to say so.</summary>
    public bool IsShipped { get => field || Offers.Count == 0; init; }

    /// <summary>Ships with the game, but title and prologue neither show nor play it: the game may open before it is made.</summary>
    public bool IsForTown { get; init; }

    /// <summary>Painted or composed by code: hours may pass between a change there and the need to see it.</summary>
    public bool IsPainted => Inputs.Contains(Sources.Town) || Inputs.Contains(Sources.People) || Inputs.Contains(Sources.Ground) || Inputs.Contains(Sources.Sound);
}
