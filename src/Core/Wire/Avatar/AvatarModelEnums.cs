namespace Marrowby;

/// <summary>What AvatarModel names on the wire. AvatarModel derives from this, so that its own name leads there too.</summary>
public abstract class AvatarModelEnums
{
    public enum Gender
    {
        Male = 0,
        Female = 1,
    }
}
