namespace Marrowby.Engine;

/// <summary>What is known of a piece of the picture from one frame to the next.</summary>
internal struct SeenPiece
{
    /// <summary>Stands for all that it looks like.</summary>
    public ulong Look;

    /// <summary>Pixels from the lower left corner.</summary>
    public Box Place;

    /// <summary>Its number among the pieces of its painter; -1 for the background.</summary>
    public int Number;

    /// <summary>When it came or last moved, by the frame clock.</summary>
    public double Since;

    /// <summary>It is in the picture of what stands still.</summary>
    public bool IsStill;

    /// <summary>Something moves behind it, so it must wait until then to be in that picture.</summary>
    public double RestlessUntil;
}
