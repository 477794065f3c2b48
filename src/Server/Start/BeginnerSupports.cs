namespace Marrowby.Server;

/// <summary>Beginners get on faster: they gain more experience up to a level, and more rank points up to a rank.</summary>
internal static class BeginnerSupports
{
    private const string Name = "beginnerSupports";

    /// <summary>No client plays for so long without asking again.</summary>
    private static readonly TimeSpan Span = TimeSpan.FromDays(365);

    /// <summary>What the clients hear of. It never ends: whoever has outgrown it gets nothing from it.</summary>
    public static object Of(Call call) => Plans(call).Select((plan, index) => new
    {
        id = index + 1,
        plan.Category,
        startAt = call.Now - Span,
        endAt = call.Now + Span,
        plan.UpperLimit,
        plan.PointRatio,
        description = call.World.Content.Texts[plan.Description],
    });

    public static int RaiseExp(Call call, int points) => Raise(call, OprBeginnerSupportCategory.Level, call.Home.User.Status.level, points);

    public static int RaiseRankPoints(Call call, int points) => Raise(call, OprBeginnerSupportCategory.Rank, call.Master.RankOf(call.Home.User).level, points);

    private static int Raise(Call call, OprBeginnerSupportCategory category, int level, int points) =>
        !call.Home.InTutorial && Plans(call).Where(plan => plan.Category == category && plan.UpperLimit > level).MinBy(static plan => plan.UpperLimit) is { } plan
            ? FeverRules.Raise(points, plan.PointRatio)
            : points;

    private static List<Plan> Plans(Call call) => call.World.Content.Events.Record<List<Plan>>(Name);

    private sealed record Plan(OprBeginnerSupportCategory Category, int UpperLimit, float PointRatio, string Description);
}
