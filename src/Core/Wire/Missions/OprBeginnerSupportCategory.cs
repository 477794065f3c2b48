namespace Marrowby;

/// <summary>What beginners gain faster.</summary>
public enum OprBeginnerSupportCategory
{
    Level = 0,
    Rank = 1,
}
