namespace Marrowby;

/// <summary>Shapes and colours that a member of the family has or had.</summary>
public class AvatarTraitsBundle
{
    public int[] mstAvatarTraitIds = [];
    public int[] mstAvatarTraitColorIds = [];
}
