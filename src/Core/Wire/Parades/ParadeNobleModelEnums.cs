namespace Marrowby;

/// <summary>What ParadeNobleModel names on the wire. ParadeNobleModel derives from this, so that its own name leads there too.</summary>
public abstract class ParadeNobleModelEnums
{
    public enum AngryReason
    {
        Change = 0,
        Reduce = 1,
    }
}
