namespace Marrowby;

/// <summary>The player's parade with all that belongs to it.</summary>
public class ParadeBundleModel
{
    /// <summary>A new bundle without a parade.</summary>
    public static ParadeBundleModel EmptyBundle => new();
}
