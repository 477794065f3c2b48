/*
 * Plain data of one campaign for beginners, where the category tells whether it is about levels or
 * ranks.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>Faster progress up to a level or rank.</summary>
public class OprBeginnerSupport
{
    public int id;
    public OprBeginnerSupportCategory category;
    public GameTime startAt;
    public GameTime endAt;
    public int upperLimit;
    public float pointRatio;
    public string description;
}

public enum OprBeginnerSupportCategory
{
    /// <summary>
    /// An answer without a category reads as this one, because 0 is the default.
    /// </summary>
    Level = 0,
    Rank = 1,
}
