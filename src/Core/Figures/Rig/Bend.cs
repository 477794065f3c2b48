namespace Marrowby.Figures;

/// <summary>
/// Where a bone is, compared with a figure that stands still. Turn rolls it forward, in degrees; Ahead is the way the figure
/// faces, Out is away from the middle of the body, Up is up.
/// <para>A hand is placed from the middle of the hips: (Ahead: 12, Up: 100) is before the chest, Out: 54 beside the body. Its
/// Turn is that of the thing it holds. A foot is placed from where it stands.</para>
/// </summary>
public readonly record struct Bend(float Turn = 0, float Ahead = 0, float Up = 0, float Out = 0, float ScaleX = 1, float ScaleY = 1)
{
    public static readonly Bend None = new(0), HangingHand = new(Up: 32, Out: 56);

    /// <summary>0 lets the elbow point back and down, 1 out to the side.</summary>
    public float Elbow { get; init; }
}
