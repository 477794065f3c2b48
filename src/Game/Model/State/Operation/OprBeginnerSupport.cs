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

    public static OprBeginnerSupport CurrentExpSupport =>
        Current(OprBeginnerSupportCategory.Level, Game.User.Level);

    public static OprBeginnerSupport CurrentRankSupport =>
        Current(OprBeginnerSupportCategory.Rank, Game.User.Rank.Level);

    /// <summary>The points with a support, if there is one. Lessons count on the plain amounts.</summary>
    public static int Raise(int amount, OprBeginnerSupport support) =>
        support is null || Game.User.InTutorial ? amount : FeverRules.Raise(amount, support.pointRatio);

    /// <summary>Of the supports still open, the one that ends first. Null when the player has outgrown them.</summary>
    private static OprBeginnerSupport Current(OprBeginnerSupportCategory category, int level) => Game.Opr.BeginnerSupports
        .Where(support => support.category == category
            && support.upperLimit > level
            && Period.IsNow(support.startAt, support.endAt))
        .MinBy(support => support.upperLimit);
}
