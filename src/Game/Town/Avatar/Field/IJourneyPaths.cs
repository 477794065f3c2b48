namespace Marrowby;

/// <summary>A facility from which a way leads out of the town, and another one back. Both count from its own place.</summary>
public interface IJourneyPaths
{
    Path2D? GotoLocalPath { get; }

    Path2D? ReturnLocalPath { get; }
}

/// <summary>Where people take a cart to go shopping.</summary>
public interface ICartStation : IJourneyPaths
{
    /// <summary>Null for an avatar without one.</summary>
    ICart? GetAssignedCart(AvatarModel avatar);
}

public interface ICart
{
    /// <summary>Where it stands in the station, from the station's place.</summary>
    System.Numerics.Vector2 LocalPosition { get; }

    /// <summary>Its avatar takes it.</summary>
    void OnAvatarArrived();

    /// <summary>Its avatar brings it back.</summary>
    void OnAvatarReturned();
}
