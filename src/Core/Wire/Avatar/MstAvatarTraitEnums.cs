namespace Model;

/// <summary>What MstAvatarTrait names on the wire. MstAvatarTrait derives from this, so that its own name leads there too.</summary>
public abstract class MstAvatarTraitEnums
{
    public enum Categories
    {
        Face = 0,
        Eye = 1,
        Mouth = 2,
        FrontHair = 3,
        BackHair = 4,
        EyeBrow = 5,
        Beard = 6,
    }
}
