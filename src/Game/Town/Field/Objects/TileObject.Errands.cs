using System.Numerics;

namespace Marrowby;

// How people come to an object, stay there and go away again.
public partial class TileObject
{
    /// <summary>People vanish into it, and grow out of its door.</summary>
    public virtual bool HasDoor => false;

    /// <summary>Avatars here don't follow the player's taps.</summary>
    public virtual bool HoldsAvatars => false;

    /// <summary>It goes away when the work is done.</summary>
    public virtual bool IsBuildingSite => false;

    /// <summary>Where a servant who helps here stands; null without one.</summary>
    public virtual Vector2? ServantPlace => null;

    /// <summary>What they do here.</summary>
    public virtual ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.Invalid;

    /// <summary>How they go home.</summary>
    public virtual ComStatus GetDepartureCommand(AvatarControl control) => ComStatus.LeaveFacility;

    /// <summary>How they go on once they are out.</summary>
    public virtual ComStatus GetWayHomeCommand(AvatarControl control) => ComStatus.ReturnWalk;

    /// <summary>Whether an avatar that leaves for a point is still within the object.</summary>
    public virtual bool IsInside(AvatarControl control, Vector2 nextPoint) => FarmRoot.Territory.GetAttribute(control.GetGridPoint())?.TileObj == this;
}
