namespace Marrowby.ContentBuilder.Town;

/// <summary>Pictures that follow each other without end, all around the anchor of the thing they belong to.</summary>
/// <param name="Seconds">How long each picture stays.</param>
public sealed record Motion(string Name, IReadOnlyList<Picture> Frames, float Seconds)
{
    /// <summary>Lies under the body instead of on it.</summary>
    public bool Behind { get; init; }

    /// <summary>Shows only while an avatar works here.</summary>
    public bool Working { get; init; }

    /// <summary>Always shows, but moves only while an avatar works here.</summary>
    public bool Rest { get; init; }
}
