namespace Marrowby.Figures;

/// <summary>Where an arm is held. It decides what covers what.</summary>
[Flags]
public enum Hold { Beside = 1, Before = 2, Behind = 4, Anywhere = Beside | Before | Behind }

/// <summary>A posed figure: the bend of every bone, what its face shows and what its hands do.</summary>
public sealed class Pose
{
    private const float Flank = 46;

    private static readonly Bend[] Usual = [.. Enum.GetValues<Bone>().Select(bone => bone is Bone.HandL or Bone.HandR ? Bend.HangingHand : Bend.None)];

    /// <summary>By bone.</summary>
    private readonly Bend[] bends = [.. Usual];

    /// <summary>How long the animation has been playing; moving pieces go by it.</summary>
    public float Seconds { get; init; }

    /// <summary>How long one round of the animation takes; 0 when it isn't known.</summary>
    public float Round { get; init; }

    /// <summary>The expression of eyes and brows, and that of the mouth; empty for the usual face.</summary>
    public string Eyes { get; set; } = "";

    public string Mouth { get; set; } = "";

    /// <summary>A sign of feeling beside the head.</summary>
    public string Mark { get; set; } = "";

    /// <summary>What the hands hold. A hand that is not named holds what belongs to the figure's looks.</summary>
    public Dictionary<Bone, string> Things { get; } = [];

    public Dictionary<Bone, Hand> Hands { get; } = [];

    public Bend this[Bone bone]
    {
        get => bends[(int)bone];
        set => bends[(int)bone] = value;
    }

    public Hold HoldOf(Bone hand) => this[hand] is var bend && bend.Out > Flank ? Hold.Beside : bend.Ahead < 0 ? Hold.Behind : Hold.Before;
}
