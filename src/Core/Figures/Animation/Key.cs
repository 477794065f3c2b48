namespace Marrowby.Figures;

/// <summary>
/// One drawing of an animation table: the bends of the bones that matter at a time (0 to 1 of the clip), and what the face
/// shows and the hands do from then on. Empty text brings back the usual face or an empty hand.
/// </summary>
public sealed record Key(float Time)
{
    public Dictionary<Bone, Bend> Bends { get; init; } = [];

    public string? Eyes { get; init; }
    public string? Mouth { get; init; }
    public string? Effect { get; init; }

    /// <summary>What the near hand holds.</summary>
    public string? Holds { get; init; }

    /// <summary>What the far hand holds.</summary>
    public string? HoldsFar { get; init; }

    /// <summary>Hands close around what they hold, unless they are told otherwise.</summary>
    public Hand? Near { get; init; }

    public Hand? Far { get; init; }

    public Bend this[Bone bone]
    {
        get => Bends[bone];
        init => Bends[bone] = value;
    }
}
