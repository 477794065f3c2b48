namespace Marrowby;

/// <summary>How long a person's pictures are kept after the last figure that showed them is gone.</summary>
public readonly record struct AtlasCacheLevel(AtlasCacheLevel.Depth depth, AtlasCacheLevel.Priority priority)
{
    public enum Depth
    {
        NoCache = 0,
        Memory = 1,
        MemoryAndDisk = 2,
    }

    public enum Priority
    {
        Secondary = 0,
        Primary = 1,
    }
}

/// <summary>What a screen asks for when it doesn't want the usual pictures of a person.</summary>
public sealed class AtlasOption(AtlasCacheLevel level, bool forceAdult)
{
    /// <summary>For looks that are only tried on.</summary>
    public static AtlasOption NoCache => new(default, forceAdult: false);

    public static AtlasOption ForceAdultNoCache => new(default, forceAdult: true);

    public AtlasCacheLevel Level { get; } = level;

    /// <summary>Shows a baby as it will look one day.</summary>
    public bool IsForceAdult { get; } = forceAdult;
}
