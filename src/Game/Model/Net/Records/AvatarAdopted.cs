#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A child taken in.</summary>
public class AvatarAdopted
{
    /// <summary>The new time of the last adoption; the user model stores it in its timer.</summary>
    public GameTime lastAdoptedAt;

    /// <summary>The adopted child, added to the family.</summary>
    public AvatarModel avatar;
}
