using Marrowby.Engine;

namespace Marrowby;

/// <summary>The parade that comes through the town. Its troops take the road.</summary>
public abstract class ParadeManager : EventManager
{
    /// <summary>Those of the town who cheer.</summary>
    public abstract int MembersCount { get; }

    /// <summary>Whether somebody may stay on the tile.</summary>
    public abstract bool CanStandTile(GridUV uv);

    /// <summary>Whether somebody may step onto the tile now.</summary>
    public abstract bool IsWalkableTile(GridUV uv);

    /// <summary>Whether the way over the tile is as good as without the parade.</summary>
    public abstract bool IsPassableTile(GridUV uv);
}
