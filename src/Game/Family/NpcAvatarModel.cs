#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A marriage candidate that the server made up.</summary>
public class NpcAvatarModel : AvatarModel
{
    /// <summary>Sent back to propose.</summary>
    public string hashCode;

    public Relationship relationship;
    public int rankLevel;
    public bool rare;

    public enum Relationship
    {
        weirdo = 0,
        dreamboat = 1,
        attractive = 2,
        pleasing = 3,
        unsavory = 4,
        newComer = 5,
        intelligent = 6,
        vital = 7,
        charming = 8,
    }
}
