namespace Marrowby;

/// <summary>What ParadeMemberModel names on the wire. ParadeMemberModel derives from this, so that its own name leads there too.</summary>
public abstract class ParadeMemberModelEnums
{
    public enum Ordinality
    {
        Mandatory = 0,
        Optional = 1,
    }

    public enum Origin
    {
        Local = 0,
        Foreign = 1,
    }
}
