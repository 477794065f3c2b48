namespace Marrowby;

/// <summary>What RankingModel names on the wire. RankingModel derives from this, so that its own name leads there too.</summary>
public abstract class RankingModelEnums
{
    public enum Situations
    {
        Upper = 0,
        Same = 1,
        Lower = 2,
        None = 3,
    }
}
