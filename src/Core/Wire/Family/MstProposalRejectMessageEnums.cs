namespace Model;

/// <summary>What MstProposalRejectMessage names on the wire. MstProposalRejectMessage derives from this, so that its own name leads there too.</summary>
public abstract class MstProposalRejectMessageEnums
{
    public enum Categories
    {
        Selectable = 0,
        Marry = 1,
    }
}
