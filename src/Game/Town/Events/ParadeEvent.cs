namespace Marrowby;

/// <summary>The parade, as far as the town has to make room for it.</summary>
public abstract class ParadeEvent : EventManager
{
    /// <summary>Those of the town who cheer.</summary>
    public abstract int MembersCount { get; }

    /// <summary>It marches, so the town can't be rearranged now.</summary>
    public abstract bool IsMarching { get; }

    /// <summary>False where the troops march.</summary>
    public abstract bool CanStandTile(GridUV uv);

    /// <summary>Whether people may step on a tile at this moment.</summary>
    public abstract bool IsWalkableTile(GridUV uv);

    /// <summary>Whether people may cross a tile between the troops.</summary>
    public abstract bool IsPassableTile(GridUV uv);
}
