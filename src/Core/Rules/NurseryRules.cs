namespace Marrowby;

/// <summary>How children take praise. A headstrong child likes it longer and tires of it sooner.</summary>
public static class NurseryRules
{
    /// <summary>Praise raises no ability beyond this.</summary>
    public const int AbilityLimit = 70;

    private const int MoodSteps = 11;
    private const int LastSeconds = 5;

    /// <summary>Praises that please before the child has had enough.</summary>
    public static int PleasureCount(int personality) => personality switch
    {
        <= 0 => 0,
        < 10 => 1,
        _ => Math.Min(personality / 10, 10),
    };

    /// <summary>Further praises that it bears before it gets angry.</summary>
    public static int AngerCount(int personality) => personality <= 0 ? 0 : MoodSteps - PleasureCount(personality);

    /// <summary>Seconds after the last praise until it is glad of one again.</summary>
    public static int RecoverSeconds(int personality) => personality switch
    {
        <= 0 => 0,
        < 90 => 300 + (90 * (personality / 10)),
        < 100 => 1100,
        _ => 1200,
    };

    /// <summary>
    /// Whether a child is taught by a tutor who comes now. One whose time is as good as over goes home: it may have set off before the player
    /// asked, since countdowns end within their last second.
    /// </summary>
    public static bool StaysForTutor(GameTime returnAt, GameTime comesAt) => returnAt > comesAt.AddSeconds(LastSeconds);

    /// <summary>What lessons or praise make of an ability. They lift it up to the limit and never lower it.</summary>
    public static int Raise(int ability, int by) => ability >= AbilityLimit ? ability : Math.Min(ability + by, AbilityLimit);
}
