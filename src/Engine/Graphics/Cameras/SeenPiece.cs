namespace Marrowby.Engine;

/// <summary>What is known of a piece of the picture from one frame to the next.</summary>
internal struct SeenPiece
{
    /// <summary>Stands for all that it looks like.</summary>
    public ulong Look;

    /// <summary>Pixels from the lower left corner.</summary>
    public Box Place;

    /// <summary>When it came or last moved, by the frame clock.</summary>
    public double Since;
}
